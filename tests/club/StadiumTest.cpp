#include "club/Stadium.h"

#include "club/Facilities.h"
#include "club/FacilityManager.h"
#include "club/SponsorDeal.h"
#include "club/StadiumStaticData.h"
#include "development/Scouting.h"
#include "persistence/SaveGame.h"
#include "support/BegunCareer.h"
#include "support/OwnAccount.h"
#include "support/OwnDevice.h"
#include "world/StadiumData.h"

namespace {

int Size() {
    return StadiumData::GetSize(Club::GetStadiumDataID(Game::CurrentManagedClubId()));
}

class Building : public BegunCareer {
  protected:
    Building() : BegunCareer("ENG") {}

    // A stand that can still grow
    static const StadiumPiece& LowStand() {
        StadiumPiece& stand = Game::instance->g_StadiumPieces->at(2);
        stand.pieceLevel = 3;
        return stand;
    }
    static void Wait(int days) {
        Game::instance->CurrentDate = Game::instance->CurrentDate.addDays(days);
        Stadium::ProcessStadiumUpgrade();
    }
};

TEST_F(Building, AStandIsPaidClosedAndOpensWithMoreSeats) {
    ManagedClub& club = Game::CurrentManagedClub();
    const StadiumPiece& stand = LowStand();
    const int size = Size(), before = StadiumStaticData::GetStadiumPieceCapacity(3, 2),
              more = Stadium::GetCapacityDifference(stand, 5);
    const double cost = Stadium::GetStandCost(stand, 5);
    ASSERT_GT(more, 0);

    club.Balance = cost - 1;
    EXPECT_FALSE(Stadium::UpgradePiece(2, 5));
    EXPECT_EQ(club.Balance, cost - 1);
    EXPECT_FALSE(stand.underConstruction);

    club.Balance = cost;
    const double booked = club.currentBalanceSheet().OtherOutgoings;
    EXPECT_TRUE(Stadium::UpgradePiece(2, 5));
    EXPECT_EQ(club.Balance, 0);
    EXPECT_EQ(club.currentBalanceSheet().OtherOutgoings, booked + cost);
    EXPECT_EQ(Game::instance->g_BuildingSeats, before);
    EXPECT_EQ(Size(), size);
    EXPECT_FALSE(Stadium::PieceIsUpgradable(Game::instance->g_StadiumPieces->at(4), 8)); // one at a time
    EXPECT_EQ(Stadium::GetFinishCost(), 30 * 25);                                        // 210 days

    Wait(209);
    EXPECT_EQ(Size(), size);
    EXPECT_EQ(Stadium::GetFinishCost(), 0); // less than a week
    Wait(1);
    EXPECT_EQ(Size(), size + more);
    EXPECT_EQ(Game::instance->g_BuildingSeats, 0);
    EXPECT_FALSE(Stadium::GetUnderConstructionPiece());
}

TEST_F(Building, OneStandASeasonIsOpened) {
    const StadiumPiece& stand = LowStand();
    const int size = Size(), more = Stadium::GetCapacityDifference(stand, Stadium::MAX_STAND_LEVEL);
    const int most = Stadium::GetCapacityAfter(3);
    EXPECT_EQ(Stadium::GetCapacityAfter(1), Stadium::GetCapacityWith(1));
    Game::CurrentManagedClub().Balance = 1e9;
    ASSERT_TRUE(Stadium::UpgradePiece(2, Stadium::MAX_STAND_LEVEL));
    EXPECT_EQ(Stadium::GetCapacityAfter(1), size + more) << "this year there is time for this one alone";
    EXPECT_EQ(Stadium::GetCapacityAfter(3), most) << "it counts once";
}

TEST_F(Building, ACornerIsNoHigherThanTheStandsBesideIt) {
    std::array<StadiumPiece, 8>& pieces = *TheGame().g_StadiumPieces;
    pieces[1].pieceLevel = 0;
    pieces[0].pieceLevel = 8;
    for (const auto& [neighbour, highest] : {std::pair{0, 0}, {1, 0}, {2, 2}, {5, 5}}) {
        pieces[2].pieceLevel = neighbour;
        for (int level = 1; level <= Stadium::MAX_STAND_LEVEL; ++level)
            EXPECT_EQ(Stadium::PieceIsUpgradable(pieces[1], level), level > 1 && level <= highest) << level;
    }
}

TEST_F(Building, AnotherClubsStadiumBeginsAsItWas) {
    const StadiumPiece& stand = LowStand();
    Game::CurrentManagedClub().Balance = 1e9;
    ASSERT_TRUE(Stadium::UpgradePiece(stand.pieceLocation, 4));
    Game::instance->g_AddedStadiumSeats = 5000;
    Stadium::TakeOver(Game::CurrentManagedClubId());
    EXPECT_EQ(Size(), StadiumData::GetSizeOrig(Club::GetStadiumDataID(Game::CurrentManagedClubId())));
    EXPECT_EQ(Game::instance->g_BuildingSeats, 0);
    EXPECT_FALSE(Stadium::GetUnderConstructionPiece());
}

TEST_F(Building, FacilitiesRiseByOneLevelEach) {
    ManagedClub& club = Game::CurrentManagedClub();
    constexpr int training = FacilityManager::Training, network = FacilityManager::ScoutingNetwork;
    const double cost = Facilities::GetUpgradeCost(training) + Facilities::GetUpgradeCost(network);
    club.Balance = cost;
    EXPECT_TRUE(Facilities::StartUpgrade(training));
    EXPECT_FALSE(Facilities::StartUpgrade(training));
    EXPECT_TRUE(Facilities::StartUpgrade(network));
    EXPECT_FALSE(Facilities::StartUpgrade(FacilityManager::YouthAcademy)); // no money is left
    EXPECT_EQ(club.Balance, 0);
    EXPECT_EQ(Facilities::GetUnlockCost(training), 4 * 25); // 28 days

    TheGame().CurrentDate = TheGame().CurrentDate.addDays(27);
    Facilities::ProcessUpgrades(); // a whole day remains
    EXPECT_EQ(Facilities::GetFacilityLevel(training), 0);
    TheGame().CurrentDate = TheGame().CurrentDate.addHours(1);
    Facilities::ProcessUpgrades();
    EXPECT_EQ(Facilities::GetFacilityLevel(training), 1);
    EXPECT_EQ(Facilities::GetFacilityLevel(network), 1);
    EXPECT_FALSE(Facilities::GetUnlockInProgress(network));
    EXPECT_EQ(TheGame().g_scouting->Scouts.size(), 2u); // the new one can be sent at once
}

// One of them is bought, for the other one the credits don't reach: it goes on after a break.
TEST_F(Building, WorksGoOnAfterASaveAndAFailedPayment) {
    const EmptyDevice device;
    SignIn(R"({"Credits": 700})");
    SaveGame::currentSlot = 3;
    Game::CurrentManagedClub().Balance = 1e9;
    constexpr int training = FacilityManager::Training;
    const int size = Size(), more = Stadium::GetCapacityDifference(LowStand(), 4);
    ASSERT_TRUE(Stadium::UpgradePiece(2, 4));
    ASSERT_TRUE(Facilities::StartUpgrade(training));
    Facilities::FinishNow(training, [] {}); // four weeks
    Scheduler::RunUntilIdle();
    EXPECT_EQ(Facilities::GetFacilityLevel(training), 1);
    Stadium::FinishNow([] { ADD_FAILURE(); }); // 26 weeks
    Scheduler::RunUntilIdle();
    EXPECT_EQ(Size(), size);
    EXPECT_EQ(CustomerDataController::GetUserCurCreditAmount(), 600);

    Stadium::NextGrassCut();
    Facilities::BuyReset([] {});
    Scheduler::RunUntilIdle();
    EXPECT_EQ(Stadium::GetGrassCut(), 0);
    EXPECT_EQ(Facilities::GetFacilityLevel(training), 0);
    EXPECT_EQ(CustomerDataController::GetUserCurCreditAmount(), 100);

    ASSERT_TRUE(SaveGame::SaveDataReturnResult());
    Stadium::TakeOver(Game::CurrentManagedClubId());
    Start(SaveGame::LoadData(3));
    Scheduler::RunUntilIdle();
    EXPECT_EQ(Size(), size);
    Wait(182);
    EXPECT_EQ(Size(), size + more);
    SaveGame::currentSlot = -1;
}

TEST_F(Building, ASponsorPaysWhenHeSignsAndOnThatDayOfEachMonth) {
    ManagedClub& club = Game::CurrentManagedClub();
    const DateTime today = TheGame().CurrentDate.date();
    TheGame().CurrentDate = today.addHours(9);
    club.CurrentSponsor = {};
    club.GenerateSponsors();
    const double balance = club.Balance;
    const Sponsor monthly = club.AvailableSponsors.at(1), yearly = club.AvailableSponsors.at(6);
    SponsorDeal::SignDeal(monthly);
    EXPECT_EQ(club.Balance, balance + monthly.GetPerSeasonAmount() / 12);
    SponsorDeal::SignDeal(yearly); // one at a time
    EXPECT_EQ(club.CurrentSponsor.ID, monthly.ID);
    int payments = 1;
    for (TheGame().CurrentDate = today; TheGame().CurrentDate <= today.addYears(1);
         TheGame().CurrentDate = TheGame().CurrentDate.addDays(1)) {
        if (!club.ShouldPaySponsorMoney()) continue;
        EXPECT_EQ(TheGame().CurrentDate, today.addMonths(payments++));
        club.PaySponsorMoney();
    }
    EXPECT_EQ(payments, 12);
}

} // namespace
