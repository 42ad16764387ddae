#include "competitions/GameHealthCheck.h"

#include "competitions/Season.h"
#include "competitions/continental/ContinentalComp.h"
#include "competitions/leagues/ChosenLeague.h"
#include "game/ModalController.h"
#include "platform/Log.h"
#include "support/SmallWorld.h"
#include "world/LeagueData.h"

#include <numeric>

namespace {

class HealthCheck : public SmallWorld {
  protected:
    HealthCheck() {
        GameHealthCheck::state = {};
        Debug::OnError([this](Debug::Level, const std::string& fault) { faults.push_back(fault); });
    }
    ~HealthCheck() override {
        Debug::OnError({});
        ModalController::CloseAllModals();
    }

    std::vector<std::string> FaultsOfToday() {
        GameHealthCheck::DailyHealthCheck();
        return Faults();
    }
    std::vector<std::string> Faults() {
        Debug::DeliverErrors();
        return std::exchange(faults, {});
    }

    static ContinentalComp Competition(int id, int clubs) {
        ContinentalComp competition;
        competition.competitionid = id;
        competition.clubs.resize(clubs);
        std::iota(competition.clubs.begin(), competition.clubs.end(), short{1});
        return competition;
    }

  private:
    std::vector<std::string> faults;
};

using Texts = std::vector<std::string>;

TEST_F(HealthCheck, AListOfClubsHoldsNobodyTwice) {
    EXPECT_TRUE(GameHealthCheck::CheckClubsList({}));
    EXPECT_TRUE(GameHealthCheck::CheckClubsList({3, 5, 4}));
    EXPECT_FALSE(GameHealthCheck::CheckClubsList({3, 5, 3}));
    EXPECT_FALSE(GameHealthCheck::CheckClubsList({3, 0, 5}));
}

TEST_F(HealthCheck, AFailureIsToldEveryDayUntilItIsMadeGood) {
    ContinentalComp competition = Competition(CopaLibertadores, 0);
    competition.groups.resize(1);
    competition.groups[0].clubid = {7, 8, 9};
    auto& successes = GameHealthCheck::state.ContinentalGroupStageSuccess;
    successes[CopaLibertadores] = GameHealthCheck::CheckGroupStageCreatedFully(competition);
    successes[AfcChampionsLeague] = false;
    successes[NorthCentralAmerican] = true;

    const std::string second = "Continental comp id = 3 has failed to generated group stage";
    EXPECT_EQ(FaultsOfToday(),
              Texts({"Continental comp id = 2 - Group stage checks failed, not enough teams found in group",
                     second}));
    EXPECT_TRUE(ModalController::IsModalDisplayed());
    EXPECT_EQ(FaultsOfToday(),
              Texts({"Continental comp id = 2 has failed to generated group stage", second}));

    competition.groups[0].clubid.push_back(10);
    successes[CopaLibertadores] = GameHealthCheck::CheckGroupStageCreatedFully(competition);
    EXPECT_EQ(FaultsOfToday(), Texts({second}));
}

TEST_F(HealthCheck, OnlyFullFieldsAreDrawn) {
    EXPECT_TRUE(GameHealthCheck::RunContinentalGroupStageChecks(Competition(UefaEuropaLeague, 48)));
    EXPECT_TRUE(GameHealthCheck::RunContinentalGroupStageChecks(Competition(CopaLibertadores, 5)));
    EXPECT_TRUE(GameHealthCheck::RunContinetalKnockoutChecks(Competition(CopaSudamerica, 32)));
    EXPECT_TRUE(GameHealthCheck::RunContinetalKnockoutChecks(Competition(CopaSudamerica, 0)));
    EXPECT_EQ(Faults(), Texts());
    EXPECT_FALSE(GameHealthCheck::RunContinentalGroupStageChecks(Competition(UefaChampionsLeague, 31)));
    EXPECT_FALSE(GameHealthCheck::RunContinetalKnockoutChecks(Competition(CopaSudamerica, 24)));
    EXPECT_EQ(Faults(), Texts({"Continental comp id = 0 - Group stage club count is incorrect",
                               "Continental comp id = 4 - Knockout stage club count is invalid"}));
}

TEST_F(HealthCheck, PlayoffsJoinWinnersOfQualifiersAndThoseWhoWaitForThem) {
    const auto isSound = [](int competition, int clubs) {
        ContinentalComp drawn;
        drawn.competitionid = competition;
        drawn.qualifiers.InCup = Competition(competition, clubs).clubs;
        return GameHealthCheck::RunContinentalPlayoffChecks(drawn);
    };
    EXPECT_TRUE(isSound(UefaChampionsLeague, 12));
    EXPECT_FALSE(isSound(UefaChampionsLeague, 11));
    EXPECT_TRUE(isSound(UefaEuropaLeague, 30));
    EXPECT_FALSE(isSound(UefaEuropaLeague, 0));
}

TEST_F(HealthCheck, ALeagueMustHaveAllItsClubs) {
    LeagueData& data = Game::instance->g_LeagueData[7];
    data.NumTeams = 4;
    ChosenLeague league;
    league.LeagueDataID = 7;
    Season& season = *Game::instance->g_season;
    const auto isSound = [&](std::initializer_list<short> clubs) {
        std::ranges::copy(clubs, league.ClubID.begin());
        season.Leagues = {league};
        return GameHealthCheck::CheckLeaguesInSeason(season);
    };
    EXPECT_TRUE(isSound({12, 40, 9, 7}));
    EXPECT_FALSE(isSound({12, 40, 12, 7}));
    GameHealthCheck::state.SeasonCreatedSuccessfully = isSound({12, 40, 0, 7});
    EXPECT_EQ(FaultsOfToday(),
              Texts({"League id = 7 - league object does not have the right number of clubs"}));
    EXPECT_EQ(FaultsOfToday(), Texts({"Season has failed to generate on 11 Sep 2020"}));
}

} // namespace
