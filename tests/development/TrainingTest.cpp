#include "development/Training.h"

#include "club/Facilities.h"
#include "development/TrainingRun.h"

#include "club/FacilityManager.h"
#include "online/CustomerDataController.h"
#include "platform/Json.h"
#include "players/ability/Attributes.h"
#include "players/condition/InjuredPlayers.h"
#include "profile/UserManagerProfileController.h"
#include "support/SmallWorld.h"
#include "world/Club.h"
#include "world/ManagedClub.h"

using namespace Constants;

namespace {

using enum TrainingSession;

class SmallTraining : public SmallWorld {
  protected:
    TrainingManager& manager = *Game::instance->g_trainingManager;
    Dictionary<int, TrainingPlayer>& records = Game::instance->g_trainingDrillManager->TrainingPlayer;

    SmallTraining() { Game::instance->ChosenCountries = {10}; }
    ~SmallTraining() override {
        CustomerDataController::GetUserManagerProfile().erase("UsersObtainedTraits");
        UserManagerProfileController::ReadProfile();
    }

    static void Learn(ManagerTraitArea area, int level) { // from 0
        CustomerDataController::GetUserManagerProfile()["UsersObtainedTraits"] =
            json::Value::array({{{"Area", area}, {"CurrentTraitLevel", level}}});
        UserManagerProfileController::ReadProfile();
    }

    // Rated 70; may reach 85.
    static int AddRising(int positions, int birthYear = 1995) {
        const int id = Add(Own, positions, 70);
        Player::Get(id).Potential = 85;
        Player::Get(id).DateOfBirth = DateTime(birthYear, 5, 4);
        return id;
    }
    static void SetLevel(int level) {
        Game::instance->FacilityManager->FacilityLevels[FacilityManager::Training] = level;
    }
    static float Days(int player, TrainingManager::SessionAmounts sessions = {}) {
        return Training::GetTrainingIncrease(player, sessions);
    }
};

TEST_F(SmallTraining, IsDueAgainOnTheSeventhDay) {
    EXPECT_TRUE(manager.IsTrainingAvailable());
    const DateTime day = Game::instance->CurrentDate = DateTime(2020, 9, 12, 10);
    manager.StartWeek();
    Game::instance->CurrentDate = day.addDays(6);
    EXPECT_FALSE(manager.IsTrainingAvailable());
    Game::instance->CurrentDate = day.addDays(6).addHours(1);
    EXPECT_TRUE(manager.IsTrainingAvailable());
}

TEST_F(SmallTraining, TakesAsManySessionsAsTheGroundOpensAndTwoOfAKind) {
    EXPECT_FALSE(manager.HasDrillBeenSelected());
    EXPECT_EQ(manager.AddSession(PHYSICAL), nullptr);
    EXPECT_EQ(manager.AddSession(PHYSICAL), nullptr);
    EXPECT_STREQ(manager.AddSession(TACTICAL), "at-session-cap");
    SetLevel(4); // four slots
    EXPECT_STREQ(manager.AddSession(PHYSICAL), "at-session-limit");
    EXPECT_EQ(manager.AddSession(TACTICAL), nullptr);
    manager.RemoveSession(1);
    EXPECT_EQ(manager.AddSession(ATTACKING), nullptr);
    EXPECT_EQ(manager.Sessions[1], ATTACKING);
    EXPECT_EQ(manager.GetSessionCount(), 3);
    EXPECT_EQ(manager.GetIncreaseAmounts(), (TrainingManager::SessionAmounts{1, 0, 0, 1, 0, 1}));

    manager.StartWeek(); // now the plan stands
    EXPECT_STREQ(manager.AddSession(DEFENDING), "days-until-next-training");
    manager.RemoveSession(0);
    EXPECT_EQ(manager.GetSessionCount(), 3);
}

TEST_F(SmallTraining, FitnessOfAWeekEndsAtTen) {
    EXPECT_EQ(manager.GetFitnessIncrease(), 2);
    manager.Sessions = {PHYSICAL, PHYSICAL, ATTACKING, ATTACKING, TACTICAL, DEFENDING, DEFENDING};
    EXPECT_EQ(manager.GetFitnessIncrease(), 10);
}

TEST_F(SmallTraining, TheWorkshopMayAssumeHowMuchTheYoungHavePlayed) {
    using enum Training::YouthGameTime;
    const int boy = AddRising(PLAYER_POS_DC, 2001), grown = AddRising(PLAYER_POS_DC);
    for (const auto& [assumed, factor] :
         {std::pair{Low, 1.2f}, {High, 1.5f}, {AsPlayed, 0.75f}}) { // not at all
        Training::debugYouthTraining = assumed;
        EXPECT_FLOAT_EQ(Days(boy), 8 * factor);
        EXPECT_FLOAT_EQ(Days(grown), 8);
    }
}

TEST_F(SmallTraining, TheManagersTraitTeachesTheYoung) {
    const int boy = AddRising(PLAYER_POS_DC, 2001), grown = AddRising(PLAYER_POS_DC);
    const float boysDays = Days(boy), days = Days(grown);
    Learn(ManagerTraitArea::YouthTraining, 4);
    EXPECT_FLOAT_EQ(Days(boy), 1.5f * boysDays);
    EXPECT_FLOAT_EQ(Days(grown), days);
}

TEST_F(SmallTraining, EachExtraRunCostsMoreWhateverHeHasLearned) {
    for (int level = 0; level < 5; ++level) {
        Learn(ManagerTraitArea::TrainingDiscount, level);
        manager.StartWeek();
        for (int run = 0; run < 5; ++run) {
            const int before = manager.TrainingCreditCost;
            manager.RaiseExtraCost();
            EXPECT_GT(manager.TrainingCreditCost, before) << level;
        }
    }
}

TEST_F(SmallTraining, DaysOfDevelopmentFollowSessionsMoodAndCapacity) {
    const int defender = AddRising(PLAYER_POS_DC), forward = AddRising(PLAYER_POS_FC);
    EXPECT_FLOAT_EQ(Days(defender), 8);
    EXPECT_FLOAT_EQ(Days(forward, {2}), 8.8f);
    EXPECT_FLOAT_EQ(Days(defender, {2}), 8); // it isn't his session
    SetLevel(5);                             // three stars for attackers
    EXPECT_FLOAT_EQ(Days(forward, {2}), 8 * 1.4f);
    SetLevel(0);

    Player::Get(defender).Concerns.ContractSquadStatus.Concern = 5;
    Player::Get(defender).Concerns.ClubStatus.Concern = 5;
    ASSERT_LE(Player::GetMorale(defender), 3);
    EXPECT_FLOAT_EQ(Days(defender), 6);

    while (Club::GetNumPlayers(Own) < 30) Add(Own, PLAYER_POS_MC, 60); // the ground takes 24
    EXPECT_FLOAT_EQ(Training::GetCapacityDecrease(), 12);
    EXPECT_FLOAT_EQ(Days(forward), 8 * 0.88f);
    while (Club::GetNumPlayers(Own) < 60) Add(Own, PLAYER_POS_MC, 60);
    EXPECT_FLOAT_EQ(Training::GetCapacityDecrease(), 50);
}

TEST_F(SmallTraining, ARunBooksDaysByTheYearsOfACareer) {
    const int rising = AddRising(PLAYER_POS_FC), atPeak = Add(Own, PLAYER_POS_FC, 80),
              declining = Add(Own, PLAYER_POS_FC, 80), injured = AddRising(PLAYER_POS_FC);
    Player::Get(declining).InDecline = true;
    Injure(injured);
    manager.Sessions = {ATTACKING, ATTACKING, PHYSICAL, PHYSICAL, LOCKED, LOCKED, LOCKED};
    Training::Process();

    const float before = static_cast<float>((Game::instance->CurrentDate - Game::GameStartDate).days());
    EXPECT_FLOAT_EQ(records.at(rising).DaysIncrease, before + 8.8f);
    EXPECT_NEAR(records.at(rising).DeclineDelay, 0.8f, 1e-5);
    EXPECT_FLOAT_EQ(records.at(atPeak).DeclineDelay, 8.8f);
    EXPECT_NEAR(records.at(declining).DeclineDecrease, 0.8f, 1e-5);
    EXPECT_FLOAT_EQ(records.at(injured).DaysIncrease, before);
    EXPECT_FLOAT_EQ(records.at(rising).attributeAlterations[CONST_ATTRIBUTE_PACE], 0.11f);

    const TrainingReportSummary& summary = manager.LastReportSummary;
    EXPECT_EQ(summary.ImprovedPlayersAmount, 1);
    EXPECT_EQ(summary.PlayersAtPeakAmount, 1);
    EXPECT_EQ(summary.PlayersPastPeakAmount, 1);
    EXPECT_EQ(summary.InjuredPlayers, 1);
    EXPECT_EQ(summary.FitnessIncrease, 10);
}

TEST_F(SmallTraining, WhatTheReportExpectsIsWhatTheRunBooks) {
    for (int year = 1985; year < 2003; ++year) AddRising(year % 2 ? PLAYER_POS_FC : PLAYER_POS_GK, year);
    manager.Sessions = {ATTACKING, TACTICAL, LOCKED, LOCKED, LOCKED, LOCKED, LOCKED};
    for (auto& [id, status] : Game::CurrentManagedClub().PlayerStatus) status.fitness = 80;
    const int seed = Game::instance->Random.GetSeed();
    const std::vector<int> squad = Club::GetPlayers(Own)->players;
    const TrainingRun::Report expected = TrainingRun::Expect();
    EXPECT_EQ(Game::instance->Random.GetSeed(), seed);
    EXPECT_EQ(Club::GetPlayers(Own)->players, squad); // in their order
    EXPECT_EQ(Player::GetFitness(1), 80);
    EXPECT_TRUE(manager.IsTrainingAvailable());

    const TrainingRun::Report report = TrainingRun::Run();
    ASSERT_EQ(report.size(), 18u);
    double gained = 0;
    for (std::size_t i = 0; i < report.size(); ++i) {
        const TrainedPlayer& row = report[i];
        EXPECT_EQ(row.PlayerID, expected[i].PlayerID);
        EXPECT_EQ(row.RatingAfter, expected[i].RatingAfter);
        EXPECT_EQ(row.CohesionAfter, expected[i].CohesionAfter);
        EXPECT_EQ(row.FitnessAfter, expected[i].FitnessAfter);
        EXPECT_EQ(static_cast<int>(row.RatingAfter), Player::GetDisplayRating(row.PlayerID)); // as elsewhere
        EXPECT_GT(row.FitnessAfter, 80);
        gained += row.Gain();
    }
    EXPECT_GT(gained, 0);
    EXPECT_FALSE(manager.IsTrainingAvailable());
    EXPECT_EQ(manager.PlayerChanges.size(), 1u);

    const int fitness = Player::GetFitness(1);
    TrainingRun::Run(); // an extra one
    EXPECT_EQ(Player::GetFitness(1), fitness);
    EXPECT_EQ(manager.LastReportSummary.FitnessIncrease, -1);
    for (const TrainedPlayer& row : report) {
        const double rise = Player::GetDisplayRatingPrecise(row.PlayerID) - row.Rating;
        EXPECT_NEAR(manager.GetGainOfMonth(row.PlayerID), rise, 0.001);
    }
    Game::instance->CurrentDate = Game::instance->CurrentDate.addDays(32);
    EXPECT_EQ(manager.GetGainOfMonth(report.front().PlayerID), 0);
}

TEST_F(SmallTraining, NobodyTrainsBeyondHisPotential) {
    const int talent = AddRising(PLAYER_POS_FC, 2003);
    for (int run = 0; run < 1000; ++run) Training::Process();
    EXPECT_EQ(Player::GetRating(talent), 85);
    EXPECT_FLOAT_EQ(records.at(talent).attributeAlterations[CONST_ATTRIBUTE_PACE], 0);
    manager.Sessions[0] = manager.Sessions[1] = PHYSICAL;
    for (int run = 0; run < 200; ++run) Training::Process();
    EXPECT_FLOAT_EQ(records.at(talent).attributeAlterations[CONST_ATTRIBUTE_PACE], 10);
}

TEST_F(SmallTraining, PhysicalSessionsStrengthenTheBodyMoreWithStars) {
    const int player = Add(Own, PLAYER_POS_FC, 80);
    const auto skill = [&](int attribute) {
        return Attributes::GetAttributesForMatchEngine(player).attrs.at(attribute);
    };
    const double pace = skill(CONST_ATTRIBUTE_PACE), finishing = skill(CONST_ATTRIBUTE_FINISHING);
    const auto gainOfAYear = [&] {
        records.remove(player);
        for (int week = 0; week < 52; ++week) Training::Process();
        return skill(CONST_ATTRIBUTE_PACE) - pace;
    };
    EXPECT_NEAR(gainOfAYear(), 0, 1e-5);
    manager.Sessions[0] = manager.Sessions[1] = PHYSICAL;
    const double plain = gainOfAYear();
    EXPECT_GT(plain, 0.1);
    SetLevel(10);
    EXPECT_NEAR(gainOfAYear() / plain, 1.6 / 1.1, 0.01); // 30 % a session instead of 5
    EXPECT_NEAR(skill(CONST_ATTRIBUTE_FINISHING), finishing, 1e-5);
    EXPECT_EQ(Attributes::GetAttributesForDisplay(player).attrsDisplay[CONST_ATTRIBUTE_PACE] / 5,
              static_cast<float>(skill(CONST_ATTRIBUTE_PACE)));
}

TEST_F(SmallTraining, WhoIsLentLearnsNoLessThanOnTheBenchNorThanByTheCalendar) {
    const int benched = AddRising(PLAYER_POS_FC), lent = AddRising(PLAYER_POS_FC);
    Player::Get(lent).LoanParentClubId = std::exchange(Player::Get(lent).ClubId, Opponent);
    Training::AddTrainingPlayer(lent);
    manager.Sessions[0] = manager.Sessions[1] = ATTACKING;
    const auto expectWeek = [&](float here, float there) {
        const float before = records.at(lent).DaysIncrease;
        Training::ApplyLoanedOutPlayerIncrease(lent);
        EXPECT_NEAR(Days(benched, manager.GetIncreaseAmounts()), here, 0.01);
        EXPECT_NEAR(records.at(lent).DaysIncrease - before, there, 0.01);
    };
    expectWeek(8.8f, 8.8f);
    SetLevel(10);
    expectWeek(12.8f, 12.8f);
    SetLevel(0);
    while (Club::GetNumPlayers(Own) < 60) Add(Own, PLAYER_POS_MC, 60);
    expectWeek(4.4f, 7);
}

TEST_F(SmallTraining, WhoeverLeavesGoesOnByTheCalendar) {
    const int sold = AddRising(PLAYER_POS_FC), stays = AddRising(PLAYER_POS_FC);
    for (const int id : {sold, stays}) Training::AddTrainingPlayer(id);
    const float before = records.at(sold).DaysIncrease;
    Player::Get(sold).ClubId = Opponent;
    Training::ApplyFormerPlayersIncrease();
    EXPECT_EQ(records.at(sold).DaysIncrease, before + 7);
    EXPECT_EQ(records.at(stays).DaysIncrease, before);
}

TEST_F(SmallTraining, ADayOfDrillsCostsFitness) {
    TrainingDrillManager& drills = *Game::instance->g_trainingDrillManager;
    using namespace TrainingDrills;
    EXPECT_EQ(drills.getFitnessModPerDay(0), 32); // everybody rests
    drills.TrainingPeriods[0][0] = {SHOOTING, High};
    EXPECT_EQ(drills.getFitnessModPerDay(0), 6);
    EXPECT_EQ(getDrillInjuryChance(REST, High), 0);
    EXPECT_EQ(getDrillName(NumDrills), "");
}

TEST_F(SmallTraining, TheMonthCountsTheDaysThatAreLeft) {
    Game::instance->CurrentDate = DateTime(2020, 9, 28, 7); // a Monday; the last Wednesday is the 30th
    const int injured = AddRising(PLAYER_POS_FC), keeper = Add(Own, PLAYER_POS_GK, 70);
    Game::instance->g_injuredPlayers->Injuries[injured] = {DateTime(2020, 9, 1), DateTime(2020, 9, 30)};
    for (auto& period : Game::instance->g_trainingDrillManager->TrainingPeriods)
        period.fill({TrainingDrills::SHOOTING, TrainingDrills::High});
    using namespace Training;
    EXPECT_NEAR(GetEndOfMonthIncrease(false)[CONST_ATTRIBUTE_FINISHING], 6 * 0.06, 1e-5);
    EXPECT_NEAR(GetEndOfMonthIncreaseForPlayer(injured)[CONST_ATTRIBUTE_FINISHING], 2 * 0.06, 1e-5);
    EXPECT_EQ(GetEndOfMonthIncreaseForPlayer(keeper)[CONST_ATTRIBUTE_FINISHING], 0);
    EXPECT_NEAR(GetEndOfMonthIncreaseForPlayer(keeper)[CONST_ATTRIBUTE_COMPOSURE], 4 * 0.06, 1e-5);
    EXPECT_EQ(GetTrainedAttributes(), TrainingDrills::GetAttributes(TrainingDrills::SHOOTING));
}

TEST_F(SmallTraining, TheHistoryTellsWhatHasChangedEachMonth) {
    const int player = AddRising(PLAYER_POS_FC);
    const auto record = [&](int rating) {
        Player::Get(player).StartRating = Player::Get(player).CacheRating = static_cast<byte>(rating);
        Game::instance->CurrentDate = Game::instance->CurrentDate.addMonths(1);
        manager.History.Record();
    };
    for (const int rating : {70, 70, 76}) record(rating);
    const ManagedPlayer& history = manager.History.Players.at(player);
    ASSERT_EQ(history.Ratings.size(), 2u) << "a month without a change isn't told";
    EXPECT_GT(history.Ratings[1].rating, history.Ratings[0].rating);
    EXPECT_EQ(history.Ratings[1].timestamp, Game::instance->CurrentDate);
    ASSERT_FALSE(history.Attributes.empty());
    EXPECT_GT(history.Attributes.back().attributes.at(0).change, 0);
    PlayerSquad::RemovePlayer(Own, player);
    manager.History.Record();
    EXPECT_FALSE(manager.History.Players.contains(player));
}

} // namespace
