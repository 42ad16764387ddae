#include "development/Scout.h"

#include "core/ScoutingConstants.h"
#include "development/CoachReports.h"
#include "players/ability/Attributes.h"
#include "world/LeagueData.h"

#include "club/FacilityManager.h"
#include "development/Scouting.h"
#include "development/YouthManager.h"
#include "online/CustomerDataController.h"
#include "players/PlayerData.h"
#include "support/BegunCareer.h"
#include "support/OwnAccount.h"
#include "support/SmallWorld.h"
#include "world/Association.h"
#include "world/CountryData.h"

#include <set>

using namespace Constants;

namespace {

TEST(ScoutsWords, FollowTheQuartersOfABand) {
    const struct {
        int estimate;
        int strength;
    } rows[] = {{78, 2}, {75, 3}, {73, 4}, {70, 5}, {69, -1}, {90, 2}, {94, 1}};
    for (const auto& [estimate, strength] : rows)
        EXPECT_EQ(Scout::GetPlayerRatingRelativeStrength(estimate, 70, 80), strength) << estimate;
    const ScoutDescriptions says{3, 2};
    EXPECT_EQ(says.Encode(), 515);
    EXPECT_EQ(ScoutDescriptions::Decode(515), says);
}

TEST(ScoutsWords, ExpectLessOfOlderPlayers) {
    EXPECT_EQ(Scout::GetMaxPotentialEstimate(88, PLAYER_POS_GK, 24), 99);
    EXPECT_EQ(Scout::GetMaxPotentialEstimate(91, PLAYER_POS_DC, 30), 92);
    EXPECT_EQ(Scout::GetMaxPotentialEstimate(70, PLAYER_POS_GK, 27), 78);
}

class SmallScouting : public SmallWorld {
  protected:
    Game& game = *Game::instance;
    Scouting& scouting = *game.g_scouting;

    SmallScouting() {
        game.ChosenCountries = {10};
        AddSquad(Own);
        scouting.Init();
    }
    void SetLevel(int level) {
        game.FacilityManager->FacilityLevels[FacilityManager::ScoutingNetwork] = level;
    }
};

TEST_F(SmallScouting, AScoutComesBackAfterHisDays) {
    for (const auto& [level, days] : {std::pair{0, 14}, {10, 4}}) {
        SetLevel(level);
        const DateTime start = game.CurrentDate = DateTime(2020, 9, 12, 14);
        const int player = Add(Opponent, PLAYER_POS_MC, 82);
        ASSERT_TRUE(scouting.CreateScoutClubReport(scouting.GetAvailableScoutId(), {.club = Opponent}));
        game.CurrentDate = start.addDays(days).date().addHours(-16);
        EXPECT_FALSE(scouting.Process());
        game.CurrentDate = start.addDays(days).date().addHours(8);
        EXPECT_TRUE(scouting.Process()) << level;
        EXPECT_TRUE(scouting.PlayersScouted.contains(player));
        EXPECT_NE(scouting.FindPlayerReportWithinScoutReports(player), nullptr);
        EXPECT_EQ(scouting.GetBusyScoutAmount(), 0);
    }
}

TEST_F(SmallScouting, NobodyPaysForAnEmptyReport) {
    Add(Opponent, PLAYER_POS_MC, 82);
    const int scout = scouting.GetAvailableScoutId();
    ASSERT_TRUE(scouting.CreateScoutClubReport(scout, {.age = {39, 40}, .club = Opponent}));
    const int credits = CustomerDataController::GetUserCurCreditAmount();
    bool isDone = false;
    scouting.BuyFinishReport(scouting.ScoutingSearch.back().searchid, 50, [&] { isDone = true; });
    EXPECT_TRUE(isDone);
    EXPECT_TRUE(scouting.ScoutingSearch.back().IsReport());
    EXPECT_EQ(CustomerDataController::GetUserCurCreditAmount(), credits);
}

TEST_F(SmallScouting, AReportIsPaidForOnce) {
    SignIn(R"({"Credits": 100})");
    ASSERT_TRUE(scouting.CreateScoutPlayerReport(Add(Opponent, PLAYER_POS_MC, 82)));
    const std::string search = scouting.ScoutingSearch.back().searchid;
    for (int time = 0; time < 2; ++time) {
        scouting.BuyFinishReport(search, 25, [] {});
        Scheduler::RunUntilIdle();
    }
    EXPECT_TRUE(scouting.ScoutingSearch.back().IsReport());
    EXPECT_EQ(CustomerDataController::GetUserCurCreditAmount(), 75);
}

TEST_F(SmallScouting, AnOwnPlayerNeverOutgrowsWhatIsExpectedOfHim) {
    const int talent = Add(Own, PLAYER_POS_MC, 60);
    PlayerData& player = Player::Get(talent);
    player.Potential = 80;
    const int expected = scouting.GetOwnPlayerPotential(talent).lowerPotential;
    ASSERT_GT(expected, Player::GetDisplayRating(talent));
    player.CacheRating = player.StartRating = 80;
    ASSERT_GT(Player::GetDisplayRating(talent), expected);
    EXPECT_EQ(scouting.GetOwnPlayerPotential(talent).lowerPotential, Player::GetDisplayRating(talent));
}

TEST_F(SmallScouting, WhoHasSignedMayBecomeWhatHisScoutSaid) {
    for (int i = 0; i < 8; ++i) {
        const int talent = Add(Opponent, PLAYER_POS_MC, 60);
        Player::Get(talent).Potential = 80;
        ASSERT_TRUE(scouting.CreateScoutPlayerReport(talent));
        scouting.ProcessUncompleteScoutReports(scouting.ScoutingSearch.back().searchid);
        const int said = scouting.FindPlayerReportWithinScoutReports(talent)->higherPotential;
        EXPECT_EQ(scouting.GetOwnPlayerPotential(talent).higherPotential, said);
    }
}

TEST_F(SmallScouting, ABetterNetworkSeesCloserWhoComesFromTheAcademy) {
    const int talent = Add(Own, PLAYER_POS_MC, 60);
    Player::Get(talent).Potential = 70;
    const auto range = [&] {
        const ScoutSearchPlayer& seen = scouting.GetOwnPlayerPotential(talent);
        return seen.higherPotential - seen.lowerPotential;
    };
    EXPECT_EQ(range(), 10);
    SetLevel(10);
    EXPECT_EQ(range(), 5);
}

TEST_F(SmallScouting, ABetterNetworkKnowsWhoFitsIn) {
    const auto mistakes = [&](int level) {
        SetLevel(level);
        return std::ranges::count_if(game.g_PlayerData, [](const auto& player) {
            return Scouting::JudgeChemistry(player.first) != Scouting::GetChemistry(player.first);
        });
    };
    for (int i = 0; i < 60; ++i) Add(Opponent, PLAYER_POS_MC, 70);
    EXPECT_GT(mistakes(0), mistakes(5));
    EXPECT_EQ(mistakes(10), 0);
}

TEST_F(SmallScouting, OldReportsTakeTheirKnowledgeWithThem) {
    const int once = Add(0, PLAYER_POS_MC, 82), again = Add(0, PLAYER_POS_MC, 82);
    const auto scout = [&](int player) {
        ASSERT_TRUE(scouting.CreateScoutPlayerReport(player));
        scouting.ProcessUncompleteScoutReports(scouting.ScoutingSearch.back().searchid);
    };
    scout(once);
    scout(again);
    game.CurrentDate = game.CurrentDate.addDays(100);
    scout(again);
    game.CurrentDate = game.CurrentDate.addDays(80);
    scouting.Process();
    EXPECT_TRUE(scouting.PlayersScouted.contains(once));
    game.CurrentDate = game.CurrentDate.addDays(1);
    scouting.Process();
    EXPECT_FALSE(scouting.PlayersScouted.contains(once));
    EXPECT_TRUE(scouting.PlayersScouted.contains(again));
    EXPECT_EQ(scouting.ScoutingSearch.size(), 1u);
}

TEST_F(SmallScouting, AResetLeavesTwoScoutsWithNothingToTell) {
    SetLevel(8);
    scouting.Init();
    EXPECT_EQ(scouting.Scouts.size(), 5u);
    const std::vector<int> before = scouting.Scouts;
    scouting.CreateScoutClubReport(before[0], {.club = Opponent});
    SetLevel(0);
    scouting.ResetScouts();
    EXPECT_EQ(scouting.Scouts, std::vector(before.begin(), before.begin() + 2));
    EXPECT_TRUE(scouting.ScoutingSearch.empty());
    ASSERT_TRUE(scouting.CreateScoutClubReport(scouting.GetAvailableScoutId(), {.club = Opponent}));
    EXPECT_EQ(scouting.GetAvailableScoutId(), -1); // the network has room for one
}

TEST_F(SmallScouting, EstimatesHoldTheTruthAndEachStarNarrowsThem) {
    const int talent = Add(Opponent, PLAYER_POS_MC, 78);
    Player::Get(talent).Potential = 85;
    const int truth = Attributes::GetShownRating(Player::Get(talent), 85);
    for (int stars = 0; stars <= 5; ++stars) {
        SetLevel(2 * stars);
        for (int look = 0; look < 50; ++look) {
            ScoutSearchPlayer seen{.playerid = talent};
            Scout::SetRatingRange(seen, Player::GetRating(talent));
            EXPECT_LE(seen.lowerRating, Player::GetDisplayRating(talent));
            EXPECT_GE(seen.higherRating, Player::GetDisplayRating(talent));
            Scout::SetPotentialRange(seen, 85);
            EXPECT_LE(seen.lowerPotential, truth);
            EXPECT_GE(seen.higherPotential, truth);
            EXPECT_EQ(seen.higherPotential - seen.lowerPotential, 20 - 2 * stars);
        }
    }
    const Scout scout = Scout::OnAssignment(17, true);
    const ScoutSearchPlayer first = scout.AnalysePlayer(talent), second = scout.AnalysePlayer(talent);
    EXPECT_EQ(first.prediction, second.prediction);
}

TEST_F(SmallScouting, CoachesWriteThreeReportsAtATime) {
    for (int player = 1; player <= 3; ++player) EXPECT_TRUE(CoachReports::Request(player));
    EXPECT_FALSE(CoachReports::Request(4));
    game.CurrentDate = game.CurrentDate.addDays(30);
    EXPECT_TRUE(CoachReports::Request(4));
    EXPECT_FALSE(CoachReports::IsReportInProgress(1));
    // Two keepers: the better one, the other, and himself once more
    EXPECT_EQ(CoachReports::GenerateReport(12).similarPlayerIDs, (std::vector{1, 12, 12}));
    const int defender = Add(Own, PLAYER_POS_D, 60, PLAYER_POS_DC);
    EXPECT_EQ(CoachReports::GenerateReport(defender).similarPlayerIDs, (std::vector{4, 5, 13}));
}

class EnglishScouting : public BegunCareer {
  protected:
    EnglishScouting() : BegunCareer("ENG") {}
};

TEST_F(EnglishScouting, CoachesWriteOffExactlyThoseWhoGrowNoMore) {
    int rising = 0;
    for (const int id : Club::GetPlayers(Game::GetCurrentUserClubID())->players) {
        const bool isRising = Player::GetRatingState(id) == PlayerRatingState::INCREASING;
        rising += isRising;
        const std::string potential = CoachReports::GenerateReport(id).potentialAbility;
        EXPECT_EQ(potential.find("not-good-enough") == std::string::npos, isRising) << Player::GetName(id);
    }
    EXPECT_GT(rising, 0);
}

TEST_F(EnglishScouting, CoachesPraiseTheBenchNotAboveTheRegulars) {
    for (const int id : Club::GetTopPlayers(Game::GetCurrentUserClubID(), 11)) {
        const std::string current = CoachReports::GenerateReport(id).currentAbility;
        EXPECT_EQ(current.find("decent"), std::string::npos) << Player::GetName(id);
    }
}

TEST(NewCareer, ItsScoutsHaveFoundOthersThanTheLastTime) {
    std::set<std::vector<int>> reports;
    for (int career : {1, 2}) {
        driver::LoadWorld();
        driver::StartHomeCareer(driver::StrongestClub("ENG"), career);
        std::vector<int> found;
        for (const ScoutSearch& search : Game::instance->g_scouting->ScoutingSearch) {
            for (const ScoutSearchPlayer& player : search.results) found.push_back(player.playerid);
        }
        reports.insert(found);
    }
    EXPECT_EQ(reports.size(), 2U);
    Game::instance.reset();
}

TEST_F(EnglishScouting, AssignmentsFindWhomTheyWereGiven) {
    Game& game = TheGame();
    Scouting& scouting = *game.g_scouting;
    const int scout = scouting.GetAvailableScoutId();
    ASSERT_NE(scout, -1);
    const int country = CountryData::GetCountryIDFromCode("ESP");
    const int league = Association::GetTopDivision(country)->LeagueID;
    const auto report = [&]() -> const std::vector<ScoutSearchPlayer>& {
        scouting.ProcessUncompleteScoutReports(scouting.ScoutingSearch.back().searchid);
        return scouting.ScoutingSearch.back().results;
    };

    ASSERT_TRUE(scouting.CreateScoutCountryReport(
        scout, {.positions = {PLAYER_POS_DC}, .age = {18, 23}, .country = {country}}));
    EXPECT_FALSE(scouting.CreateScoutCountryReport(scout, {})); // he is out
    ASSERT_EQ(report().size(), 2u);
    for (const ScoutSearchPlayer& found : report()) {
        const PlayerData& player = Player::Get(found.playerid);
        EXPECT_TRUE(player.Position & PLAYER_POS_DC);
        EXPECT_TRUE(player.Age() >= 18 && player.Age() <= 23);
        EXPECT_EQ(Player::GetAssociationID(found.playerid), country);
    }

    ASSERT_TRUE(scouting.CreateScoutLeagueReport(scout, {.league = league}));
    ASSERT_EQ(report().size(), 2u);
    for (const ScoutSearchPlayer& found : report())
        EXPECT_EQ(Player::GetLeagueDataId(found.playerid), league);
    EXPECT_EQ(scouting.GetAvailableScoutId(), scout);
}

// Both kinds have their skills under the same numbers.
TEST_F(EnglishScouting, CreativityIsNoMatterOfKeepers) {
    const Scout scout = Scout::OnAssignment(TheGame().g_scouting->GetAvailableScoutId(), true);
    const auto findKeepers = [&](const std::vector<int>& positions) {
        int keepers = 0, all = 0;
        for (int look = 0; look < 20; ++look) {
            for (const ScoutSearchPlayer& found :
                 scout.FindPlayers({.type = ScoutAssignmentTypes::Country,
                 .options = {.positions = positions, .attributes = {CONST_ATTRIBUTE_CREATIVITY}}})) {
                keepers += Player::Get(found.playerid).IsGoalKeeper();
                ++all;
            }
        }
        EXPECT_GT(all, 0);
        return std::pair(keepers, all - keepers);
    };
    EXPECT_EQ(findKeepers({}).first, 0);
    EXPECT_EQ(findKeepers({PLAYER_POS_GK}).second, 0);
}

} // namespace
