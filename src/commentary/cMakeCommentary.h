// The lines about saves, goals, shots, misses, passes and fouls, and under which condition each fits:
// resources/match/commentary.tsv, a row for each. What is said stands in the texts of the language, under the
// line's key. Rows that are switched off are drafts and keep their text here.
#pragma once

#include <array>
#include <span>
#include <string>
#include <string_view>
#include <vector>

enum class CommentaryGroup { Save, Goal, Shot, Miss, Pass, Foul };

struct cEditCommentary {
    int flags = 0; // bits that must be set
    int mask = 0;  // bits that are looked at; bit 0 switches the row off
    std::string key;
    std::string text; // of a draft

    bool isOff() const { return mask & 1; }
};

// Some lines of one condition
struct cNewComm {
    int flags = 0;
    int mask = 0; // 0 with flags 0: fits everything
    std::vector<std::string> keys;

    bool fits(int situation) const { return (situation & mask) == flags; }
};
using CommentaryGroups = std::array<std::vector<cNewComm>, 6>; // by CommentaryGroup

// To be read, changed and written again by whoever edits the lines
class cMakeCommentary {
  public:
    std::array<std::vector<cEditCommentary>, 6> rows; // by CommentaryGroup

    static cMakeCommentary Load(); // what the game comes with
    static cMakeCommentary
    Parse(std::string_view table);  // throws std::runtime_error with the line it can't read
    std::string Table() const;      // as it stands in the file
    CommentaryGroups Group() const; // rows of one condition together, in their order

    static std::string_view NameOf(CommentaryGroup group);
    static std::span<const std::string_view> FlagNames(CommentaryGroup group); // bit 0 first, "OFF"
};
