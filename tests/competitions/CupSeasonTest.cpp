// Whole seasons of cups on every continent, played by the career itself.
#include "competitions/GameHealthCheck.h"
#include "competitions/Season.h"
#include "competitions/continental/ContinentalComp.h"
#include "competitions/cups/Cup.h"
#include "competitions/cups/CupData.h"
#include "competitions/leagues/ChosenLeague.h"
#include "competitions/leagues/TablePlace.h"
#include "core/CompetitionConstants.h"
#include "support/BegunCareer.h"
#include "world/Association.h"
#include "world/Club.h"
#include "world/LeagueData.h"

#include <set>

namespace {

class CupSeason : public BegunCareer, public testing::WithParamInterface<const char*> {
  protected:
    CupSeason() : BegunCareer(GetParam()) {}

    static void ExpectFullGroups() {
        for (const auto& [id, competition] : TheGame().g_continentalCompetitions) {
            std::set<short> clubs;
            for (const CupGroup& group : competition.groups)
                clubs.insert(group.clubid.begin(), group.clubid.end());
            EXPECT_EQ(clubs.size(), 4 * competition.groups.size()) << competition.name;
            EXPECT_FALSE(clubs.contains(0)) << competition.name;
        }
    }

    // The clubs of the top division, and what the colours of its table tell them
    static std::vector<std::pair<short, TablePlace>> ReadTable() {
        const ChosenLeague& league = *Association::GetAllLeagues(TheGame().ManagedCountry).front();
        std::vector<std::pair<short, TablePlace>> table;
        for (int place = 1; place <= league.NumClubs(); ++place)
            table.emplace_back(league.GetClubAtPos(place - 1), WhatPlaceMeans(league, place));
        return table;
    }
    static bool PlaysWhereItWasTold(short club, TablePlace place) {
        const auto& competitions = TheGame().g_continentalCompetitions;
        const auto isEntered = [club](const auto& each) {
            return each.second.GetStageOf(club) != ContinentalStage::NotEntered;
        };
        switch (place) {
        case TablePlace::Champions:
        case TablePlace::Continental:
            return isEntered(*competitions.begin());
        case TablePlace::SecondContinental:
            return std::ranges::any_of(competitions, isEntered);
        default:
            return true;
        }
    }
};

TEST_P(CupSeason, EverybodyPlaysOnceADayUntilAllCupsAreWon) {
    const Game& game = TheGame();
    driver::PlayUntil(game.StartDate.addMonths(11));
    ExpectFullGroups();
    for (const Cup& cup : game.g_season->Cups) EXPECT_EQ(cup.InCup.size(), 1U) << cup.Name;
    for (const auto& [id, competition] : game.g_continentalCompetitions)
        EXPECT_EQ(competition.cup.InCup.size(), 1U) << competition.name;

    std::set<std::pair<short, DateTime>> days;
    for (const FixtureSet& set : game.g_season->Schedule.schedule) {
        for (FixtureRef match : set.Fixtures) {
            if (match->competitiontype == Constants::CONST_COMPETITION_TYPE_FRIENDLY) continue;
            EXPECT_GE(set.Date.hour(), 12);
            for (short club : match->clubId) {
                const bool isAtHome = match->competitiontype != Constants::CONST_COMPETITION_TYPE_CUP
                                      || Club::GetAssociationID(club) == match->countryid;
                EXPECT_TRUE(club == 0 || isAtHome) << Club::GetName(club);
                EXPECT_TRUE(club == 0 || days.emplace(club, set.Date.date()).second) << Club::GetName(club);
            }
        }
    }

    const auto table = ReadTable();
    driver::PlayUntil(game.StartDate.addMonths(17)); // in the groups of the next season
    EXPECT_EQ(game.NumSeasonsPlayedThisSave, 1);
    ExpectFullGroups();
    EXPECT_NE(std::ranges::count(table, TablePlace::SecondContinental, &std::pair<short, TablePlace>::second),
              0);
    for (const auto& [club, place] : table)
        EXPECT_TRUE(PlaysWhereItWasTold(club, place)) << Club::GetName(club);
    for (const auto& [id, success] : GameHealthCheck::state.ContinentalGroupStageSuccess)
        EXPECT_TRUE(success) << id;
}

TEST_P(CupSeason, FollowsOthersThatHadTheirWinners) {
    const Game& game = TheGame();
    for (const Cup& cup : game.g_season->Cups)
        EXPECT_FALSE(game.g_CupData.at(cup.CupDataID).Honours.empty()) << cup.Name;
    for (const auto& [id, competition] : game.g_continentalCompetitions)
        EXPECT_FALSE(competition.Honours.empty()) << competition.name;
    for (const ChosenLeague& league : game.g_season->Leagues)
        EXPECT_FALSE(LeagueData::GetLeagueData(league.LeagueDataID).Honours.empty())
            << LeagueData::GetName(league.LeagueDataID);
}

INSTANTIATE_TEST_SUITE_P(World, CupSeason, testing::Values("POR", "BRA", "KOR"));

} // namespace
