// Plays many whole matches on all processors and tells what football comes out. Every setting of both sides
// can take several values: all combinations are played, one after the other.
#pragma once

#include "tools/MatchFigures.h"

#include <array>
#include <filesystem>
#include <functional>
#include <span>
#include <stop_token>
#include <string>
#include <string_view>
#include <vector>

class cManyMatches {
  public:
    enum mmTeamSkill { Excellent, Good, Terrible };

    struct Attribute {
        std::string_view key;
        std::string_view title;
        std::vector<std::string_view> values;
        int standard;                             // the value that is used unless others are chosen
        void (*apply)(cInstructions&, int value); // null for the skill
    };
    static const std::array<Attribute, 20>& Attributes();

    int seed = 1; // of the first match; the next one has the next
    int numberOfMatches = 1000;
    std::stop_token stop; // no further match begins once somebody has asked for it
    // After each match, in the order of the seeds: all of the combination so far, and the one that ended
    std::function<void(const MatchFigures& sums, const MatchFigures& last)> matchEnd;
    // Orders that differ from match to match, which count from 0; they come after the chosen ones
    std::function<void(int match, std::array<cInstructions*, 2> orders)> changeOrders;

    cManyMatches();
    // Which values one attribute of a side takes in turn; false for a key or value that doesn't exist
    bool use(Side side, std::string_view key, std::span<const std::string_view> values);
    bool use(std::string_view typed); // "home.width=Narrow,Wide"; the side may be "both"

    MatchFigures play();    // this combination
    bool nextCombination(); // false when all have had their turn: it stands at the first one again

    SeFixtureInfoData fixture(int seed) const;
    std::string genBatchTitleString() const;
    // Writes the figures after each match, and those of each combination, into this folder. They begin
    // afresh.
    void dumpInto(const std::filesystem::path& folder);
    std::string chosen() const; // only what differs from the standard, in one line
    static std::string statistics(const MatchFigures& sums, const MatchFigures& last);

  private:
    struct cUseAttr {
        int step = 0; // the value in use, as an index into `values`
        std::vector<int> values;
        int value() const { return values[step]; }
    };
    std::array<std::array<cUseAttr, 20>, 2> attrs;
};
