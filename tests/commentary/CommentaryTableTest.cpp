// The table of lines by condition
#include "commentary/cMakeCommentary.h"
#include "core/Translation.h"
#include "platform/Files.h"

#include <gtest/gtest.h>

#include <set>

namespace {

// What nobody can tell in a live match: goals are announced in their own way, and these bits are never set.
constexpr std::array<int, 6> neverSet{0, -1, 32, 256, 8 | 32 | 1024 | 4096 | ~0xffff, 2};

bool canBeHeard(std::size_t group, const cEditCommentary& row) {
    return !row.isOff() && neverSet[group] != -1 && !(row.flags & neverSet[group]);
}

TEST(CommentaryTable, GivesEveryLineItsConditionAndItsText) {
    constexpr std::array<std::array<int, 3>, 6> sizes{
        {{156, 18, 127}, {203, 43, 169}, {274, 38, 190}, {147, 30, 128}, {157, 70, 120}, {145, 5, 103}}};
    const cMakeCommentary table = cMakeCommentary::Load();
    const CommentaryGroups groups = table.Group();
    std::set<std::string> keys;
    for (std::size_t group = 0; group < groups.size(); ++group) {
        const auto [rows, conditions, lines] = sizes[group];
        EXPECT_EQ(std::ssize(table.rows[group]), rows);
        EXPECT_EQ(std::ssize(groups[group]), conditions);
        int count = 0;
        for (const cNewComm& entry : groups[group]) count += static_cast<int>(entry.keys.size());
        EXPECT_EQ(count, lines);
        for (const cEditCommentary& row : table.rows[group]) {
            EXPECT_TRUE(keys.insert(row.key).second) << row.key << " stands there twice";
            EXPECT_NE(Translation::Exists(row.key), !row.text.empty()) << row.key << " needs one text";
            EXPECT_TRUE(row.text.empty() || !canBeHeard(group, row)) << row.key << " isn't translated";
        }
    }
}

TEST(CommentaryTable, CanBeWrittenAgain) {
    EXPECT_EQ(cMakeCommentary::Load().Table(), Files::ReadResource("match/commentary.tsv"));
}

TEST(CommentaryTable, GathersRowsOfOneConditionAndSkipsThoseSwitchedOff) {
    const auto [save, goal, shot, miss, pass, foul] = cMakeCommentary::Parse("Save\t+Dive -Catch\ta\n"
                                                                             "Save\t*\tb\n"
                                                                             "Save\t+OFF\tc\tdraft\n"
                                                                             "Save\t+Dive -Catch\td\n")
                                                          .Group();
    ASSERT_EQ(save.size(), 2u);
    EXPECT_EQ(save[0].keys, (std::vector<std::string>{"a", "d"}));
    EXPECT_TRUE(save[0].fits(2) && !save[0].fits(6) && !save[0].fits(0));
    EXPECT_TRUE(save[1].fits(0) && save[1].fits(127));
    EXPECT_THROW(cMakeCommentary::Parse("Save\t+Fly\ta\n"), std::runtime_error);
}

} // namespace
