// What a match was told from outside, picture by picture: how far it should be, and what a person, the
// computer's manager or a setting had changed by then. Another match from the same dice that is told the same
// plays the same.
#pragma once

#include "engine/ball/v3d.h"
#include "engine/team/cTactics.h"
#include "engine/timeline/MatchHost.h"

#include <array>
#include <functional>
#include <optional>
#include <utility>
#include <vector>

class cMatch;
struct PlayerSkill;

// A man is better or worse from here on, because somebody tries it out.
struct SkillChange {
    Side side = HOME;
    int number = 0;
    const PlayerSkill* skill = nullptr;
    float value = 0; // 0 to 1

    void apply(cMatch& match) const;
};

class MatchTape {
  public:
    void note(const cMatch& match, float time); // which the picture is about to reach
    void note(const SkillChange& change) { skills.emplace_back(pictures.size(), change); }
    void prepare(MatchHost& host) const; // before it makes the other match
    void play(cMatch& match, const std::function<void(cMatch&)>& watch) const; // as far as the first one got
    std::optional<float> skillAt(float time, Side side, int number, const PlayerSkill& skill) const;

  private:
    struct Changes {
        cInstructions inst;
        std::array<int, 18> lineUp{};
        bool operator==(const Changes&) const = default;
    };
    struct Wishes { // they stand until somebody changes one
        MatchSwitches switches;
        HighlightMode highlightMode = HighlightMode::NONE;
        bool quickMatchReplaysEnabled = false;
        bool InFastMode = false;
        float aheadTime = 0;
        bool forceSub = false;
        std::array<std::optional<Changes>, 2> changes; // that wait for a dead ball
        std::optional<v3d> aimedAt;
        bool operator==(const Wishes&) const = default;

        void tell(MatchHost& host) const;
    };
    struct Picture {
        float time = 0;
        int wishes = 0;
        bool rollback = false;
        bool operator==(const Picture&) const = default;
    };
    std::vector<Wishes> wishes;
    std::vector<Picture> pictures;
    std::vector<std::pair<std::size_t, SkillChange>> skills; // before which picture
};
