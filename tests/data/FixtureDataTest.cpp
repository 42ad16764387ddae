#include "data/FixtureData.h"

#include "inbox/Message.h"
#include "platform/Log.h"

#include <gtest/gtest.h>

#include <map>
#include <set>
#include <string>

using FixtureData::GetFixtureArray;
using FixtureData::Matchday;
using FixtureData::Pairing;
using FixtureData::Template;

namespace FixtureData {
void PrintTo(Pairing match, std::ostream* out) {
    *out << match.home << " v " << match.away;
}
} // namespace FixtureData

namespace {

struct Size {
    int teams;
    int legs;
};

constexpr Size sizes[] = {{4, 1},  {2, 2},  {4, 2},  {8, 2},  {10, 2}, {12, 2}, {14, 2}, {16, 2},
                          {18, 2}, {20, 2}, {22, 2}, {24, 2}, {10, 3}, {12, 3}, {8, 4},  {10, 4}};

class FixtureTemplates : public testing::Test {
  protected:
    void SetUp() override {
        Debug::OnError([this](Debug::Level, const std::string& text) { errors.push_back(text); });
    }
    void TearDown() override { Debug::OnError({}); }

    std::vector<std::string> Errors() {
        Debug::DeliverErrors();
        return std::exchange(errors, {});
    }

  private:
    std::vector<std::string> errors;
};

TEST_F(FixtureTemplates, EveryPairMeetsOnceALegAndNotSoonAgain) {
    for (const auto& [teams, legs] : sizes) {
        SCOPED_TRACE(testing::Message() << teams << " teams, " << legs << " legs");
        const Template& all = GetFixtureArray(teams, legs);
        ASSERT_EQ(static_cast<int>(all.size()), legs * (teams - 1));
        std::map<std::pair<int, int>, int> meetings; // home, away -> times
        std::map<std::set<int>, int> lastMet;
        for (std::size_t day = 0; day < all.size(); ++day) {
            std::set<int> playing;
            for (const auto& [home, away] : all[day]) {
                playing.insert({home, away});
                ++meetings[{home, away}];
                const auto [last, isFirst] = lastMet.insert({{home, away}, static_cast<int>(day)});
                ASSERT_TRUE(isFirst || static_cast<int>(day) - last->second >= teams - 2);
                last->second = static_cast<int>(day);
                ASSERT_LT(std::max(home, away), teams);
            }
            ASSERT_EQ(static_cast<int>(all[day].size()), teams / 2);
            ASSERT_EQ(static_cast<int>(playing.size()), teams);
            if ((day + 1) % (teams - 1) != 0) continue;
            const int leg = static_cast<int>(day + 1) / (teams - 1);
            for (int a = 0; a < teams; ++a) {
                for (int b = a + 1; b < teams; ++b) {
                    const int atHome = meetings[{a, b}], away = meetings[{b, a}];
                    ASSERT_EQ(atHome + away, leg);
                    ASSERT_LE(std::abs(atHome - away), 1);
                }
            }
        }
    }
    EXPECT_TRUE(Errors().empty());
}

// Teams 0 and 1 of a circle alternate all season, in a Berger table nobody does. Nobody plays three times in
// a row at home or away, but for a group of four.
TEST_F(FixtureTemplates, HomeAndAwayMatchesAreSpread) {
    for (const auto& [teams, legs] : sizes) {
        if (teams <= 4) continue;
        SCOPED_TRACE(testing::Message() << teams << " teams, " << legs << " legs");
        std::vector<std::string> venues(teams);
        for (const Matchday& matchday : GetFixtureArray(teams, legs)) {
            for (const auto& [home, away] : matchday) {
                venues[home] += 'H';
                venues[away] += 'A';
            }
        }
        for (int team = 0; team < teams; ++team) {
            EXPECT_EQ(venues[team].find("HHH"), std::string::npos) << team;
            EXPECT_EQ(venues[team].find("AAA"), std::string::npos) << team;
            const bool alternates = teams != 22 && team < 2;
            const bool repeats =
                venues[team].find("HH") != std::string::npos || venues[team].find("AA") != std::string::npos;
            EXPECT_EQ(repeats, !alternates) << team;
        }
    }
}

TEST_F(FixtureTemplates, PairsTeamsInTheAgreedOrder) {
    const Template firstLegOf8 = {{{7, 0}, {5, 2}, {3, 4}, {1, 6}}, {{0, 5}, {2, 3}, {4, 1}, {6, 7}},
                                  {{2, 0}, {4, 5}, {6, 3}, {1, 7}}, {{7, 2}, {0, 4}, {5, 6}, {3, 1}},
                                  {{4, 2}, {6, 0}, {1, 5}, {3, 7}}, {{7, 4}, {2, 6}, {0, 1}, {5, 3}},
                                  {{6, 4}, {1, 2}, {3, 0}, {5, 7}}};
    const Template& of8 = GetFixtureArray(8, 4);
    for (int day = 0; day < 7; ++day) {
        EXPECT_EQ(of8[day], firstLegOf8[day]) << day;
        EXPECT_EQ(of8[14 + day], firstLegOf8[day]) << day; // home again in the third leg
    }
    EXPECT_EQ(of8[7], (Matchday{{0, 7}, {2, 5}, {4, 3}, {6, 1}}));

    EXPECT_EQ(
        GetFixtureArray(20, 2)[1],
        (Matchday{{0, 17}, {2, 15}, {4, 13}, {6, 11}, {8, 9}, {10, 7}, {12, 5}, {14, 3}, {16, 1}, {18, 19}}));
    EXPECT_EQ(GetFixtureArray(4, 2), (Template{{{0, 1}, {2, 3}},
                                               {{3, 0}, {1, 2}},
                                               {{2, 0}, {1, 3}},
                                               {{1, 0}, {3, 2}},
                                               {{0, 3}, {2, 1}},
                                               {{0, 2}, {3, 1}}}));

    const Template& of22 = GetFixtureArray(22, 2);
    EXPECT_EQ(of22[1], (Matchday{{21, 11},
                                 {12, 10},
                                 {13, 9},
                                 {14, 8},
                                 {15, 7},
                                 {16, 6},
                                 {17, 5},
                                 {18, 4},
                                 {19, 3},
                                 {20, 2},
                                 {0, 1}}));
    EXPECT_EQ(of22[21].front(), (Pairing{11, 21})); // the second half begins with the second matchday
}

TEST_F(FixtureTemplates, AnUnknownSizeLogsAnErrorAndGivesAnother) {
    struct {
        Size asked;
        Size given;
    } cases[] = {{{6, 2}, {20, 2}},  {{26, 2}, {20, 2}}, {{2, 1}, {4, 1}},
                 {{18, 4}, {10, 4}}, {{8, 3}, {10, 3}},  {{20, 5}, {20, 2}}};
    for (const auto& [asked, given] : cases) {
        const Template* other = &GetFixtureArray(asked.teams, asked.legs);
        EXPECT_EQ(other, &GetFixtureArray(given.teams, given.legs));
        const auto errors = Errors();
        ASSERT_EQ(errors.size(), 1u);
        EXPECT_EQ(errors[0], "getfixturearray() - could not get a valid fixture data for "
                                 + std::to_string(asked.teams) + " teams playing "
                                 + std::to_string(asked.legs) + " rounds!");
    }
}

} // namespace
