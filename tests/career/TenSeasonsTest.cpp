// The whole football world, season after season, on every continent.
#include "club/FacilityManager.h"
#include "club/ManagedClubProfile.h"
#include "club/Stadium.h"
#include "competitions/Season.h"
#include "competitions/continental/ContinentalComp.h"
#include "competitions/cups/Cup.h"
#include "competitions/cups/CupData.h"
#include "competitions/leagues/ChosenLeague.h"
#include "driver/Career.h"
#include "inbox/Message.h"
#include "persistence/CareerHistory.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/squad/PlayerSquad.h"
#include "world/Accounts.h"
#include "world/Association.h"
#include "world/Club.h"
#include "world/LeagueData.h"
#include "world/ManagedClub.h"

#include <gtest/gtest.h>

#include <cmath>
#include <map>

namespace {

using Champions = std::vector<std::string>;

// What the season left behind in the honours of all competitions that are played.
Champions ReadChampions(int year) {
    const Game& game = *Game::instance;
    Champions champions;
    const auto add = [&](const std::string& competition, const Dictionary<short, short>& honours) {
        const short winner = honours.empty() ? short{0} : honours.last().second;
        const bool isOfThisSeason = !honours.empty() && honours.last().first >= year - 1;
        champions.push_back(competition + ": "
                            + (isOfThisSeason && winner != 0 ? Club::GetName(winner) : ""));
    };
    for (int association : game.ChosenCountries) {
        for (const ChosenLeague* league : Association::GetAllLeagues(association)) {
            const LeagueData& data = LeagueData::GetLeagueData(league->LeagueDataID);
            add(data.Name, data.Honours);
        }
        for (const Cup* cup : Association::GetAllCups(association))
            add(cup->Name, game.g_CupData.at(cup->CupDataID).Honours);
    }
    for (const auto& [id, competition] : game.g_continentalCompetitions)
        add(competition.name, competition.Honours);
    return champions;
}

void ExpectSoundWorld() {
    const Game& game = *Game::instance;
    std::map<short, int> leaguesOfClub;
    for (const auto& [id, league] : game.g_LeagueData) {
        EXPECT_EQ(league.ClubIDs.size(), league.NumTeams) << league.Name;
        for (short club : league.ClubIDs) ++leaguesOfClub[club];
    }
    for (const auto& [club, leagues] : leaguesOfClub) {
        EXPECT_EQ(leagues, 1) << Club::GetName(club);
        if (!std::ranges::count(game.ChosenCountries, Club::GetAssociationID(club))) continue;
        const PlayerSquad* squad = Club::GetPlayers(club);
        const auto keepers = std::ranges::count_if(
            squad->players, [](int player) { return Player::Get(player).IsGoalKeeper(); });
        EXPECT_GE(squad->players.size(), 16u) << Club::GetName(club);
        EXPECT_GE(keepers, 1) << Club::GetName(club);
    }
    // Whoever has just come plays on for up to two years more.
    for (const auto& [id, player] : game.g_PlayerData) {
        const bool playsOn = player.ClubId != 0;
        EXPECT_TRUE(!playsOn || player.Age() <= player.RetirementAge() + 2) << id;
    }
    EXPECT_TRUE(std::isfinite(Game::CurrentManagedClub().Balance));
    const DateTime yesterday = game.CurrentDate.addDays(-1);
    for (const FacilityUnlock& works : game.FacilityManager->FacilityUnlocksInProgress)
        EXPECT_GT(works.UnlockDate, yesterday) << "not opened: facility " << works.FacilityID;
    if (const StadiumPiece* stand = Stadium::GetUnderConstructionPiece()) {
        EXPECT_GT(stand->constructionFinish, yesterday) << "not opened";
    }

    const int season = Season::GetStartYear(Season::GetCurrentSeasonID());
    EXPECT_GE(game.ManagedClubProfile->ObjectivesList.size(), 3u);
    for (const ClubObjectivesData& objective : game.ManagedClubProfile->ObjectivesList)
        EXPECT_GT(objective.EndSeasonID, season) << objective.GetTitle();
}

// What has moved on the account stands in the books, and the other way round.
void ExpectTrueBooks() {
    const Accounts::EndedSeason& season = Game::instance->g_history->lastAccounts;
    const BalanceSheet sum = Accounts::SumOf(season.BalanceSheets);
    EXPECT_GT(season.BalanceSheets.size(), 40u);
    EXPECT_NEAR(season.EndBalance - season.StartBalance,
                Accounts::TotalIncome(sum) - Accounts::TotalExpenditure(sum), 1);
}

// His first match in each cup, or that he has none yet
void ExpectAnnouncedCups() {
    const ManagedClub& club = Game::CurrentManagedClub();
    const auto isAbout = [&](const Message& message, const Cup& cup) {
        return (message.TemplateID == MessageID::Cup_Drawn
                || message.TemplateID == MessageID::Cup_Bye_Recieved)
               && message.Match.MessageCup.CupDataID == cup.CupDataID
               && message.Date >= club.BalanceSheets.front().Date.date();
    };
    for (const Cup* cup : Association::GetAllCups(club.AssociationID)) {
        const auto about = [&](const Message& message) { return isAbout(message, *cup); };
        EXPECT_EQ(std::ranges::count_if(club.messages, about), Cup::IsClubInCup(cup->CupDataID, club.ClubID))
            << cup->Name;
    }
}

class TenSeasons : public testing::TestWithParam<const char*> {};

Champions Play(const char* country, int seasons) {
    driver::LoadWorld();
    driver::StartHomeCareer(driver::StrongestClub(country), 7);
    Champions all;
    int leanYears = 0; // that champions began with less ambition than their club has always had
    for (int i = 0; i < seasons; ++i) {
        const int association = Game::GetCurrentUserClubAssociation();
        const int year = Season::GetEndYear(Association::GetCurrentSeasonID(association));
        driver::PlaySeason();
        const Champions champions = ReadChampions(year);
        all.insert(all.end(), champions.begin(), champions.end());
        const short champion = Association::GetTopDivision(association)->Honours.last().second;
        leanYears += Club::GetAmbition(champion) < Club::GetAverageRatingOrig(champion);
        ExpectSoundWorld();
        ExpectTrueBooks();
        ExpectAnnouncedCups();
    }
    EXPECT_LT(leanYears, 10);
    return all;
}

} // namespace

TEST_P(TenSeasons, LeaveASoundWorldWithChampionsEverywhere) {
    for (const std::string& champion : Play(GetParam(), 10)) {
        EXPECT_FALSE(champion.ends_with(": ")) << champion;
    }
}
INSTANTIATE_TEST_SUITE_P(, TenSeasons, testing::Values("ENG", "BRA", "JPN", "USA"));

TEST(Career, RepeatsFromItsSeed) {
    EXPECT_EQ(Play("GER", 2), Play("GER", 2));
}
