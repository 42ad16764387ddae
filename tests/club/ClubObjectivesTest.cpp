#include "club/ClubObjectives.h"

#include "club/ClubConfidence.h"
#include "club/FacilityManager.h"
#include "club/ManagedClubProfile.h"
#include "club/Stadium.h"
#include "competitions/Season.h"
#include "competitions/SeasonLog.h"
#include "competitions/continental/ContinentalComp.h"
#include "core/CompetitionConstants.h"
#include "core/PlayerConstants.h"
#include "development/TrainingRun.h"
#include "platform/Files.h"
#include "platform/Json.h"
#include "players/PlayerCareerStats.h"
#include "world/TwoClubLeague.h"

namespace {

using enum ClubObjectiveSubType;
using enum ClubObjectiveLength;

// The night in which the season of 2021 follows that of 2020.
class Objectives : public TwoClubLeague {
  protected:
    Objectives() {
        Game::instance->CurrentDate = DateTime(2021, 8, 1, 1);
        Game::instance->g_season->SeasonID = "2021/2022";
        LeagueData& league = LeagueData::GetLeagueData(League);
        league.NumPromoted = 2;
        league.NumPlayoffPromoted = 4;
        league.NumRelegated = 3;
    }

    static void EndSeason(int place, bool isPromoted, bool isRelegated) {
        SeasonLog log;
        log.SeasonID = "2020/2021";
        PromotionLog& league = log.Leagues.emplace_back();
        league.AllLeaguePositions.assign(20, Opponent);
        league.AllLeaguePositions[place - 1] = Own;
        if (isPromoted) league.PromotedClubs[1] = Own;
        if (isRelegated) league.RelegatedClubs[0] = Own;
        Game::instance->g_association_seasonlog[Country] = {log};
    }

    static std::string Judge(ClubObjectivesData objective, bool isDue) {
        objective.EndSeasonID = isDue ? 2021 : 2023;
        objective.CompID = League;
        objective.CheckObjectiveComplete();
        return objective.Completed ? "met" : objective.Failed ? "missed" : "running";
    }
};

} // namespace

TEST_F(Objectives, OfALeagueAreJudgedByItsFinalTable) {
    struct {
        ClubObjectiveSubType subType;
        int place;
        bool isPromoted, isRelegated, isDue;
        const char* verdict;
    } const seasons[] = {
        {FinishTopPercent, 5, false, false, true, "met"},
        {FinishTopPercent, 6, false, false, false, "missed"}, // also when there was time left
        {PlayOffsShort, 5, false, false, true, "met"},
        {PlayOffsShort, 6, false, false, true, "missed"},
        {PromotedLong, 3, true, false, false, "met"},
        {PromotedLong, 3, false, false, false, "missed"},
        {AvoidRelegation, 17, false, false, true, "met"},
        {AvoidRelegation, 18, false, true, true, "missed"},
        {MaintainLeagueStatus, 17, false, false, false, "running"},
        {MaintainLeagueStatus, 17, false, false, true, "met"},
        {MaintainLeagueStatus, 18, false, true, false, "missed"},
    };
    for (const auto& [subType, place, isPromoted, isRelegated, isDue, verdict] : seasons) {
        EndSeason(place, isPromoted, isRelegated);
        EXPECT_EQ(Judge({.SubType = subType, .PositionRequired = 5}, isDue), verdict)
            << static_cast<int>(subType) << " at " << place;
    }
}

TEST_F(Objectives, ToWinALeagueWaitForItsChampion) {
    Dictionary<short, short>& honours = LeagueData::GetLeagueData(League).Honours;
    EXPECT_EQ(Judge({.SubType = WinLeagueShort}, true), "running");
    honours[2021] = Opponent;
    EXPECT_EQ(Judge({.SubType = WinLeagueLong}, false), "running");
    EXPECT_EQ(Judge({.SubType = WinLeagueLong}, true), "missed");
    honours[2021] = Own;
    EXPECT_EQ(Judge({.SubType = WinLeagueLong}, false), "met");
}

// Where a season lies within one year, its champion stands under that year.
TEST_F(Objectives, ToWinALeagueKnowTheSeasonsOfOneYear) {
    LeagueData& league = LeagueData::GetLeagueData(League);
    league.SeasonOneStart = 2;
    league.SeasonOneEnd = 11;
    Game::instance->StartDate = DateTime(2020, 2, 1);
    Game::instance->CurrentDate = DateTime(2021, 2, 1, 1);
    league.Honours[2020] = Own;
    EXPECT_EQ(Judge({.SubType = WinLeagueShort}, true), "met");
}

// Two competitions of one continent, of which the first is played by other countries.
TEST_F(Objectives, AbroadAreForACompetitionThatTheClubCanEnter) {
    Game& game = *Game::instance;
    game.g_CountryData[Country].Continent = Constants::CONST_CONTINENT_NORTH_AMERICA;
    for (const int id : {CopaLibertadores, NorthCentralAmerican}) {
        ContinentalComp& competition = game.g_continentalCompetitions[id];
        competition.competitionid = id;
        competition.Status = ContinentalCompStatus::Qualifiers;
        competition.continents = {Constants::CONST_CONTINENT_SOUTH_AMERICA,
                                  Constants::CONST_CONTINENT_NORTH_AMERICA};
        competition.associations = {{id == NorthCentralAmerican ? Country : Country + 1, 4}};
    }
    ClubObjectivesData objective{.ObjType = ClubObjectiveType::Comp, .SubType = QualifyCont};
    objective.SetForClub();
    EXPECT_EQ(objective.CompID, NorthCentralAmerican);
    objective.CheckObjectiveComplete();
    EXPECT_FALSE(objective.Completed);
    game.g_continentalCompetitions.at(NorthCentralAmerican).qualifiers.InCup = {Own};
    objective.CheckObjectiveComplete();
    EXPECT_TRUE(objective.Completed) << "it begins in the first round";
    game.g_continentalCompetitions.remove(NorthCentralAmerican);
    objective.SetForClub();
    EXPECT_FALSE(objective.IsWorthAsking());
}

TEST_F(Objectives, AskForACupOnlyWhileTheClubIsInIt) {
    ContinentalComp& competition = Game::instance->g_continentalCompetitions[UefaChampionsLeague];
    competition.clubs = {Own};
    competition.Status = ContinentalCompStatus::CupStage;
    competition.cup.InCup = {Own};
    const ClubObjectivesData objective{
        .ObjType = ClubObjectiveType::Comp, .SubType = WinContComp, .CompID = UefaChampionsLeague};
    EXPECT_TRUE(objective.IsWorthAsking());
    competition.cup.InCup.clear();
    EXPECT_FALSE(objective.IsWorthAsking());
}

TEST_F(Objectives, ForAnAmountStartFromTheClub) {
    ClubObjectivesData stadium{.ObjType = ClubObjectiveType::Financial,
                               .Length = Long,
                               .SubType = UpgradeStadiumLong,
                               .PercentageAmount = 0.5F};
    stadium.SetForClub();
    EXPECT_EQ(stadium.EndSeasonID, 2024);
    EXPECT_EQ(stadium.AmountNeeded, 75'000);
    stadium.CheckObjectiveComplete();
    EXPECT_FALSE(stadium.Completed || stadium.Failed);
    Game::instance->g_AddedStadiumSeats = 25'000;
    stadium.UpdateObjectiveProgress();
    stadium.CheckObjectiveComplete();
    EXPECT_TRUE(stadium.Completed);

    for (int id : Club::GetPlayers(Own)->players) Player::Get(id).ContractWage = 10'000;
    ClubObjectivesData wages{
        .ObjType = ClubObjectiveType::Financial, .SubType = ReduceWage, .PercentageAmount = 0.5F};
    wages.SetForClub();
    EXPECT_EQ(wages.EndSeasonID, 2022);
    EXPECT_EQ(wages.AmountNeeded, Club::GetWages(Own) * 52 / 2);
    Game::instance->CurrentDate = DateTime(2022, 8, 1, 1);
    wages.CheckObjectiveComplete();
    EXPECT_TRUE(wages.Failed);
}

// In the night in which a season ends contracts run out, and everybody is valued anew.
TEST_F(Objectives, CountWhatTheClubHadWhenTheSeasonEnded) {
    ClubObjectivesData value{.ObjType = ClubObjectiveType::Financial, .SubType = MaintainSquadValue};
    value.SetForClub();
    value.EndSeasonID = 2021;
    value.UpdateObjectiveProgress(true);
    Rate(Own, 60);
    ASSERT_LT(Club::GetSquadValue(Own), value.AmountNeeded);
    value.CheckObjectiveComplete();
    EXPECT_TRUE(value.Completed);
}

TEST_F(Objectives, ForSeveralSeasonsGoUpWithTheClub) {
    ClubObjectivesData title{.ObjType = ClubObjectiveType::Comp, .Length = Long, .SubType = WinLeagueLong};
    title.SetForClub();
    EXPECT_EQ(title.CompID, League);
    Game::instance->g_ClubData.at(Own).LeagueID = League + 1;
    title.UpdateObjectiveProgress();
    EXPECT_EQ(title.CompID, League + 1);
}

TEST_F(Objectives, AreReachedWhenBothAmountsReadTheSame) {
    ClubObjectivesData value{
        .ObjType = ClubObjectiveType::Growth, .SubType = MaintainSquadValue, .AmountNeeded = 28'510'000};
    for (const double now : {27'000'000.0, 28'490'000.0}) {
        value.CurrentAmount = now;
        EXPECT_EQ(value.GetProgress() == 1, value.GetCurrentAmountDisplayText(false) == "£28.5M") << now;
    }
}

TEST_F(Objectives, AreShortAndLongOfEveryKindButOneLongAtATime) {
    const auto count = [](const std::vector<ClubObjectivesData>& objectives, ClubObjectiveType type,
                          ClubObjectiveLength length) {
        return std::ranges::count_if(objectives, [=](const ClubObjectivesData& objective) {
            return objective.ObjType == type && objective.Length == length;
        });
    };
    std::vector<ClubObjectivesData> first =
        ClubObjectives::PopulateClubObjectives(OverallObjective::BattleRelegation, {});
    const std::array types = {ClubObjectiveType::Comp, ClubObjectiveType::Financial,
                              ClubObjectiveType::Growth};
    for (auto type : types) {
        EXPECT_EQ(count(first, type, Short), 1);
        EXPECT_EQ(count(first, type, Long), 1);
    }
    std::erase_if(first, [](const ClubObjectivesData& objective) { return objective.Length == Short; });
    const std::vector<ClubObjectivesData> second =
        ClubObjectives::PopulateClubObjectives(OverallObjective::BattleRelegation, first);
    for (auto type : types) {
        EXPECT_EQ(count(second, type, Short), 1);
        EXPECT_EQ(count(second, type, Long), 0);
    }
}

TEST_F(Objectives, AskForOneThingOnce) {
    for (int i = 0; i < 60; ++i) {
        std::vector<ClubObjectiveSubType> asked;
        for (const ClubObjectivesData& objective :
             ClubObjectives::PopulateClubObjectives(OverallObjective::ChallengeForTitle, {})) {
            EXPECT_EQ(std::ranges::count(asked, objective.SubType), 0);
            asked.push_back(objective.SubType);
        }
    }
}

TEST_F(Objectives, AreNeitherMetNorOutOfReachNorSaidTwice) {
    Game& game = *Game::instance;
    game.FacilityManager->FacilityLevels[FacilityManager::ClubZone] = 5;
    LeagueData::GetLeagueData(League).NumRelegated = 0;
    for (StadiumPiece& piece : *game.g_StadiumPieces) piece.pieceLevel = Stadium::MAX_STAND_LEVEL;
    for (const auto season : {OverallObjective::BattleRelegation, OverallObjective::MidTable}) {
        for (int i = 0; i < 60; ++i) {
            std::vector<std::string> titles;
            for (const ClubObjectivesData& objective : ClubObjectives::PopulateClubObjectives(season, {})) {
                for (const auto senseless : {ClubZoneUpgrade, UpgradeStadiumCapacity, MaxStadiumCapacityShort,
                                             UpgradeStadiumLong, MaxStadiumCapacityLong, AvoidRelegation})
                    EXPECT_NE(objective.SubType, senseless);
                EXPECT_EQ(std::ranges::count(titles, objective.GetTitle()), 0) << objective.GetTitle();
                titles.push_back(objective.GetTitle());
            }
        }
    }
}

TEST_F(Objectives, CountEachPointThatAYoungPlayerRisesInTraining) {
    const auto addRising = [](int yearOfBirth) {
        const int id = Add(Own, Constants::PLAYER_POS_FC, 70);
        Player::Get(id).Potential = 85;
        Player::Get(id).DateOfBirth = DateTime(yearOfBirth, 5, 4);
        return id;
    };
    const auto rating = [](int player) { return static_cast<int>(Player::GetDisplayRatingPrecise(player)); };
    const int talent = addRising(2001), adult = addRising(1996);
    const int before = rating(talent), adultsBefore = rating(adult);
    std::vector<ClubObjectivesData>& asked = Game::instance->ManagedClubProfile->ObjectivesList;
    asked = {{.SubType = YoungPlayerDevelopment, .EndSeasonID = 2023, .AmountNeeded = 5}};
    for (int run = 0; run < 1000 && rating(talent) < before + 5; ++run) {
        EXPECT_EQ(asked[0].CurrentAmount, rating(talent) - before);
        EXPECT_FALSE(asked[0].Completed);
        TrainingRun::Run();
    }
    EXPECT_TRUE(asked[0].Completed);
    EXPECT_GT(rating(adult), adultsBefore);
}

TEST_F(Objectives, CountWhatYoungPlayersPlayForTheClub) {
    const int talent = Add(Own, Constants::PLAYER_POS_FC, 70);
    Player::Get(talent).DateOfBirth = DateTime(2003, 5, 4);
    for (const auto& [club, minutes] : {std::pair{Opponent, 3'000}, {Own, 90}})
        PlayerCareerStats::AddToStats(talent, minutes, club, League, Constants::CONST_COMPETITION_TYPE_LEAGUE,
                                      StatType::MinsPlayed);
    EXPECT_EQ(Club::GetYouthPlayedMinutes("2021/2022"), 90);
}

// One that no rule knows would ask to stay in the league, and never be decided.
TEST_F(Objectives, OfTheCatalogueAskForWhatTheyAre) {
    const auto catalogue = json::Value::parse(Files::ReadResource("ClubObjectivesJson.json"));
    for (const auto& objective :
         json::read<std::vector<ClubObjectivesData>>(catalogue.at("ClubObjectives"))) {
        const bool staysInLeague =
            objective.GetTitle() == ClubObjectivesData{.SubType = MaintainLeagueStatus}.GetTitle();
        EXPECT_EQ(staysInLeague, objective.SubType == MaintainLeagueStatus)
            << static_cast<int>(objective.SubType);
    }
}
