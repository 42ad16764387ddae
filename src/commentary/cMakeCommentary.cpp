#include "commentary/cMakeCommentary.h"

#include "platform/Files.h"

#include <algorithm>
#include <sstream>
#include <stdexcept>

namespace {

using Names = std::span<const std::string_view>;

constexpr std::array<std::string_view, 7> saveNames{"OFF", "Dive", "Catch", "Bar", "Post", "High", "Corner"};
constexpr std::array<std::string_view, 9> goalNames{"OFF",     "OffPost", "OffBar", "OverKeeper", "Dived",
                                                    "Touched", "Corner",  "Top",    "Fast"};
constexpr std::array<std::string_view, 10> shotNames{"OFF",         "Header",    "LongRange",  "ShortRange",
                                                     "NarrowAngle", "ChestDown", "FirstTouch", "GoalCorner",
                                                     "GoalTop",     "Penalty"};
constexpr std::array<std::string_view, 10> missNames{"OFF",      "OverBar", "Wide",  "HitPost",  "HitBar",
                                                     "NearPost", "NearBar", "Dived", "WrongWay", "Fast"};
constexpr std::array<std::string_view, 23> passNames{
    "OFF",         "high",      "toWing",     "toSpace", "header",        "counterAttack",
    "longPass",    "forward",   "backward",   "square",  "movingForward", "intoPenArea",
    "throughBall", "infield",   "crossfield", "onWing",  "underPressure", "marked",
    "oneTwo",      "bothInBox", "toRunner",   "tackled", "wonChallenge"};
constexpr std::array<std::string_view, 3> foulNames{"OFF", "InArea", "BoxEdge"};

struct Group {
    std::string_view name;
    Names flags;
};
constexpr std::array<Group, 6> groups{{{"Save", saveNames},
                                       {"Goal", goalNames},
                                       {"Shot", shotNames},
                                       {"Miss", missNames},
                                       {"Pass", passNames},
                                       {"Foul", foulNames}}};

int bitOf(Names names, std::string_view name) {
    const auto found = std::ranges::find(names, name);
    if (found == names.end()) throw std::runtime_error("no condition is called " + std::string(name));
    return 1 << (found - names.begin());
}

// "+Dive -Catch": dived, and not caught; "*" fits everything
void readCondition(const std::string& text, Names names, cEditCommentary& row) {
    std::istringstream words(text);
    for (std::string word; words >> word;) {
        if (word == "*") continue;
        if (word[0] != '+' && word[0] != '-') throw std::runtime_error("no condition: " + word);
        const int bit = bitOf(names, std::string_view(word).substr(1));
        row.mask |= bit;
        if (word[0] == '+') row.flags |= bit;
    }
}

std::string conditionOf(const cEditCommentary& row, Names names) {
    std::string text;
    for (int bit = 0; bit < std::ssize(names); ++bit) {
        if (!(row.mask & 1 << bit)) continue;
        if (!text.empty()) text += ' ';
        text += row.flags & 1 << bit ? '+' : '-';
        text += names[bit];
    }
    return text.empty() ? "*" : text;
}

} // namespace

cMakeCommentary cMakeCommentary::Load() {
    return Parse(Files::ReadResource("match/commentary.tsv"));
}

cMakeCommentary cMakeCommentary::Parse(std::string_view table) {
    cMakeCommentary made;
    std::istringstream lines{std::string(table)};
    for (std::string line; std::getline(lines, line);) {
        if (line.empty() || line[0] == '#') continue;
        std::istringstream cells(line);
        std::string name, condition;
        cEditCommentary row;
        std::getline(cells, name, '\t');
        std::getline(cells, condition, '\t');
        std::getline(cells, row.key, '\t');
        std::getline(cells, row.text);
        const auto group = std::ranges::find(groups, name, &Group::name);
        if (group == groups.end() || row.key.empty()) throw std::runtime_error("no commentary: " + line);
        readCondition(condition, group->flags, row);
        made.rows[group - groups.begin()].push_back(std::move(row));
    }
    return made;
}

std::string cMakeCommentary::Table() const {
    std::string table = "# group\tcondition\tkey of the text\tdraft\n";
    for (std::size_t group = 0; group < rows.size(); ++group) {
        for (const cEditCommentary& row : rows[group]) {
            table += std::string(groups[group].name) + '\t' + conditionOf(row, groups[group].flags) + '\t'
                     + row.key;
            if (!row.text.empty()) table += '\t' + row.text;
            table += '\n';
        }
    }
    return table;
}

CommentaryGroups cMakeCommentary::Group() const {
    CommentaryGroups made;
    for (std::size_t group = 0; group < rows.size(); ++group) {
        for (const cEditCommentary& row : rows[group]) {
            if (row.isOff()) continue;
            auto entry = std::ranges::find_if(made[group], [&](const cNewComm& each) {
                return each.flags == row.flags && each.mask == row.mask;
            });
            if (entry == made[group].end()) entry = made[group].insert(entry, {row.flags, row.mask, {}});
            entry->keys.push_back(row.key);
        }
    }
    return made;
}

std::string_view cMakeCommentary::NameOf(CommentaryGroup group) {
    return groups[static_cast<std::size_t>(group)].name;
}

Names cMakeCommentary::FlagNames(CommentaryGroup group) {
    return groups[static_cast<std::size_t>(group)].flags;
}
