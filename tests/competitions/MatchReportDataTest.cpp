#include "competitions/matchday/MatchReportData.h"

#include "competitions/Fixture.h"
#include "core/MatchConstants.h"

#include <gtest/gtest.h>

using namespace Constants;

namespace {

// Players 1 to 18 at home, 101 to 118 away.
Fixture Match() {
    Fixture match;
    match.fixtureClubs.resize(2);
    for (int slot = 0; slot < 18; ++slot) {
        match.fixtureClubs[0].playerData[slot] = {.playerId = 1 + slot,
                                                  .performance = slot < 11 ? byte(7) : byte(0)};
        match.fixtureClubs[1].playerData[slot] = {.playerId = 101 + slot,
                                                  .performance = slot < 11 ? byte(6) : byte(0)};
    }
    return match;
}

} // namespace

TEST(MatchReportData, TellsTheMatchMinuteByMinute) {
    Fixture match = Match();
    match.addSub(9, 14, 59);
    match.addYellow(3, 59);
    match.addGoal(10, 59, CONST_GOALTYPE_PENALTY);
    match.addAssist(8, 59, 0);
    match.addGoal(102, 11, CONST_GOALTYPE_OWNGOAL);
    match.addSub(8, 15, 70);
    match.addGoal(15, 70, CONST_GOALTYPE_PENALTY); // he has just come on
    const MatchReportData report(match);
    std::vector<int> minutes, kinds, sides;
    for (const MatchReportEvent& event : report.events) {
        minutes.push_back(event.minute);
        kinds.push_back(event.kind);
        sides.push_back(event.side);
    }
    using Event = MatchReportEvent;
    EXPECT_EQ(minutes, (std::vector{12, 60, 60, 60, 60, 71, 71}));
    EXPECT_EQ(kinds, (std::vector<int>{Event::Goal, Event::Goal, Event::Assist, Event::YellowCard, Event::Sub,
                                       Event::Sub, Event::Goal}));
    EXPECT_EQ(sides, (std::vector{1, 0, 0, 0, 0, 0, 0}));
    EXPECT_EQ(report.Count(Event::Goal, 1), 1);
    EXPECT_EQ(report.events[0].SideWhereItCounts(), 0);
    EXPECT_EQ(report.events[1].SideWhereItCounts(), 0);
}

TEST(MatchReportData, KeepsTheOrderOfStoppageTime) {
    Fixture match = Match();
    match.addGoal(10, 89 + 4 * StoppageMinute, CONST_GOALTYPE_OPENPLAY); // the home side comes first
    match.addGoal(102, 89 + StoppageMinute, CONST_GOALTYPE_OPENPLAY);
    match.addGoal(9, 44 + 2 * StoppageMinute, CONST_GOALTYPE_OPENPLAY);
    match.addGoal(104, 45, CONST_GOALTYPE_OPENPLAY);
    match.addYellow(3, 89 + 3 * StoppageMinute);
    match.addSub(10, 14, 89 + 2 * StoppageMinute);
    const MatchReportData report(match);
    EXPECT_EQ(report.players[0][13].minuteOn, "90+2");
    std::string told;
    for (const MatchReportEvent& event : report.events) told += MinuteText(event.minute, event.added) + " ";
    EXPECT_EQ(told, "45+2 46 90+1 90+2 90+3 90+4 ");
}

TEST(MatchReportData, TellsWhatEachPlayerDid) {
    Fixture match = Match();
    match.addGoal(10, 11, CONST_GOALTYPE_OPENPLAY);
    match.addGoal(10, 66, CONST_GOALTYPE_OWNGOAL);
    match.addSub(10, 14, 69);
    const MatchReportData report(match);
    const MatchReportPlayer &scorer = report.players[0][9], &substitute = report.players[0][13];
    EXPECT_EQ(scorer.goals, 1);
    EXPECT_EQ(scorer.ownGoals, 1);
    EXPECT_EQ(scorer.minuteOff, "70");
    EXPECT_EQ(scorer.minuteOn, "");
    EXPECT_EQ(substitute.minuteOn, "70");
}

TEST(MatchReportData, SurvivesMissingDetails) {
    Fixture match;
    match.addGoal(10, 11, CONST_GOALTYPE_OPENPLAY);
    match.addSub(9, 14, 59);
    const MatchReportData report(match);
    EXPECT_TRUE(report.players[0].empty());
    EXPECT_EQ(report.events.size(), 2U);
}
