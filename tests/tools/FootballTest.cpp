// What comes of many matches must look like football: wide enough for any dice, and too narrow for another
// game.
#include "tools/cManyMatches.h"

#include <gtest/gtest.h>

namespace {

using enum MatchFigures::Count;

TEST(FootballTest, EqualSidesPlayAsPeopleKnowIt) {
    cManyMatches matches;
    matches.numberOfMatches = 16;
    matches.use("both.skill=Good");
    const MatchFigures all = matches.play();
    const auto share = [&](MatchFigures::Count part, MatchFigures::Count whole) {
        return 100 * all.perMatch(part) / all.perMatch(whole);
    };
    const struct {
        const char* what;
        double is, least, most;
    } figures[] = {{"goals", all.perMatch(GOALS), 1.2, 4},
                   {"shots", all.perMatch(SHOTS), 15, 35},
                   {"shots on target in a hundred", share(ON_TARGET, SHOTS), 36, 57},
                   {"corners", all.perMatch(CORNERS), 4, 13},
                   {"throw-ins", all.perMatch(THROWS), 25, 70},
                   {"fouls", all.perMatch(FOULS), 12, 32},
                   {"yellow cards", all.perMatch(YELLOWS), 0.5, 4},
                   {"offsides", all.perMatch(OFFSIDES), 0.3, 6},
                   {"passes that arrive in a hundred", share(COMPLETED, PASSES), 80, 97},
                   {"minutes with the ball in play", all.inPlay / all.played / 60, 50, 80}};
    for (const auto& [what, is, least, most] : figures) {
        EXPECT_GT(is, least) << what;
        EXPECT_LT(is, most) << what;
    }
    EXPECT_EQ(all.broken, 0);
}

TEST(FootballTest, TheBetterSideHasMoreOfEverything) {
    cManyMatches matches;
    matches.numberOfMatches = 6;
    matches.use("home.skill=Terrible");
    matches.use("away.skill=Good");
    const auto [home, away] = matches.play().sides;
    for (const MatchFigures::Count figure : {GOALS, SHOTS, ON_TARGET, COMPLETED, ON_BALL})
        EXPECT_GT(away[figure], home[figure]) << figure;
}

} // namespace
