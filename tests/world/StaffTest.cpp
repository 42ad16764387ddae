#include "world/Staff.h"
#include "TwoClubLeague.h"
#include "transfers/TransferBid.h"

namespace {

class StaffOfAClub : public TwoClubLeague {
  protected:
    StaffOfAClub() {
        Game::instance->g_ClubData.at(Own).ClubDataID = 7;
        Game::instance->g_ClubData.at(Opponent).ClubDataID = 8;
        Game::instance->Seed = 1;
    }
    static const auto& Attributes(int id) { return Game::instance->g_staffdata_attributes.at(id); }
};

// A coach of the other club, who are a bit smaller than the user's.
class StaffMarket : public TwoClubLeague {
  protected:
    static constexpr int Coach = 1;

    StaffMarket() {
        Game& game = *Game::instance;
        game.g_ClubData.at(Opponent).ClubDataID = 8;
        game.g_staffdata[Coach] = {.Type = Staff::COACH, .Rating = 5, .ClubID = Opponent};
        game.g_staffdata_nextstaffid = 2;
        User().FacilityScore = 9;
        User().Balance = 1'000'000;
    }
    static void PassDays(int days) {
        for (int day = 0; day < days; ++day) {
            Game::instance->CurrentDate = Game::instance->CurrentDate.addDays(1);
            Staff::ProcessTransfers();
        }
    }
    static const TransferBid& Bid(int place = 0) { return Game::instance->g_stafftransferbids.at(place); }
};

} // namespace

TEST_F(StaffOfAClub, StartsWithSixteenWhoAreGoodAtOneThing) {
    using enum Staff::Attributes;
    Staff::GenerateStaff();
    const std::pair<int, std::size_t> sizes[] = {{Staff::COACH, 5},
                                                 {Staff::ASSISTANT_MANAGER, 5},
                                                 {Staff::SCOUT, 3},
                                                 {Staff::PHYSIO, 3},
                                                 {Staff::TYPE_ALL, 16}};
    for (const auto& [type, size] : sizes) EXPECT_EQ(Club::GetStaff(Own, type).size(), size) << type;
    EXPECT_EQ(Game::instance->Random.GetSeed(), 1);

    const auto& keepersCoach = Attributes(0);
    EXPECT_EQ(keepersCoach[GOALKEEPER_COACHING], 5);
    EXPECT_EQ(keepersCoach[PHYSICAL_COACHING], 5);
    for (int weakness : {DEFENSIVE_COACHING, ATTACKING_COACHING, SETPIECE_COACHING})
        EXPECT_LE(keepersCoach[weakness], 2);
    const auto& technical = Attributes(6);
    EXPECT_EQ(technical[TECHNICAL_COACHING], 5);
    EXPECT_EQ(technical[SETPIECE_COACHING], 5);
    const auto& scout = Attributes(10);
    EXPECT_EQ(std::max(scout[JUDGING_PLAYER_ABILITY], scout[JUDGING_PLAYER_POTENTIAL]), 5);
    EXPECT_GE(std::min(scout[JUDGING_PLAYER_ABILITY], scout[JUDGING_PLAYER_POTENTIAL]), 3);
    EXPECT_EQ(Attributes(11), (std::array{0, 0, 0, 0, 0, 0, 0, 0, 0, 5}));

    Staff::GenerateStaffForClub(Own);
    for (int id = 0; id < 16; ++id) EXPECT_EQ(Attributes(id), Attributes(id + 16)) << id;
}

TEST_F(StaffOfAClub, WagesFollowTypeCountryAndDivision) {
    Staff::GenerateStaff();
    EXPECT_EQ(Staff::GetWages(0, Own), 5'000);
    EXPECT_EQ(Staff::GetWages(1, -1), 3'562); // an assistant who takes five percent less
    EXPECT_EQ(Staff::GetWages(2, Own), 5'250);
    EXPECT_EQ(Staff::GetWages(2, 0), 0);
    EXPECT_EQ(Staff::CalculateCompensationFee(0), 52 * 5'000);
    Game::instance->g_CountryData.at(Country).Economy = 3;
    Game::instance->g_LeagueData.at(League).Division = 2;
    EXPECT_EQ(Staff::GetWages(10, Own), 500);
    EXPECT_EQ(Game::instance->Random.GetSeed(), 1);
}

TEST_F(StaffMarket, ACoachComesAfterFourDaysAndIsReplaced) {
    ASSERT_TRUE(Staff::MakeTransferBid(Own, Coach));
    PassDays(1);
    EXPECT_EQ(Bid().processed, eBidStatus::CONSIDERING_TRANSFER);
    PassDays(1);
    EXPECT_EQ(Bid().processed, eBidStatus::NEGOTIATIONS_OPEN_TO_MOVE);
    const int fee = 52 * Staff::GetWages(Coach, Opponent);
    EXPECT_EQ(Bid().amount, fee);
    EXPECT_EQ(Bid().contract->wagesPerWeek, Staff::GetWages(Coach, Own));
    PassDays(1); // the user has time
    Staff::BidConfirmed(Coach, Own);
    PassDays(1);
    EXPECT_EQ(Staff::GetClubID(Coach), Own);
    EXPECT_EQ(User().Balance, 1'000'000 - fee);
    EXPECT_EQ(User().BalanceSheets[0].OtherOutgoings, fee);

    const int physio = Game::instance->g_staffdata_nextstaffid - 1; // the last of a new batch
    EXPECT_EQ(Bid(1).playerId, physio);
    EXPECT_EQ(Bid(1).processed, eBidStatus::CONSIDERING_TRANSFER);
    PassDays(2);
    EXPECT_EQ(Bid(1).processed, eBidStatus::AGREEMENT_REACHED);
    PassDays(1);
    EXPECT_EQ(Staff::GetClubID(physio), Opponent);
}

TEST_F(StaffMarket, AnOfferWaitsAWeek) {
    Staff::MakeTransferBid(Own, Coach);
    PassDays(7);
    EXPECT_EQ(Bid().processed, eBidStatus::NEGOTIATIONS_OPEN_TO_MOVE);
    PassDays(1);
    EXPECT_EQ(Bid().processed, eBidStatus::NEGOTIATIONS_BROKE_DOWN);
}

TEST_F(StaffMarket, NobodyComesForMoneyThatIsNotThere) {
    User().Balance = 10;
    Staff::MakeTransferBid(Own, Coach);
    PassDays(2);
    Staff::BidConfirmed(Coach, Own);
    PassDays(1);
    EXPECT_EQ(Bid().processed, eBidStatus::INSUFFICIENT_FUNDS);
    EXPECT_EQ(Staff::GetClubID(Coach), Opponent);
    EXPECT_EQ(User().Balance, 10);
}

TEST_F(StaffMarket, ABiggerClubIsWorthAMove) {
    Game::instance->g_ClubData.at(Opponent).CurrentFanbase = 60'000;
    ASSERT_EQ(Club::GetSizeOfClub(Opponent), 6);
    for (const auto& [size, answer] : {std::pair{6, eBidStatus::NEGOTIATIONS_OPEN_TO_MOVE},
                                       std::pair{5, eBidStatus::REJECTED_CLUB_RATING}}) {
        Game::instance->g_stafftransferbids.clear();
        User().FacilityScore = size;
        Staff::MakeTransferBid(Own, Coach);
        PassDays(2);
        EXPECT_EQ(Bid().processed, answer) << size;
    }
}

TEST_F(StaffMarket, AReleaseIsPaidButTheLastCoachStays) {
    Game::instance->g_staffdata[2] = {.Type = Staff::COACH, .Rating = 5, .ClubID = Own};
    EXPECT_FALSE(Staff::ReleaseStaff(Own, 2));
    Game::instance->g_staffdata[3] = {.Type = Staff::SCOUT, .Rating = 5, .ClubID = Own};
    EXPECT_FALSE(Staff::ReleaseStaff(Opponent, 3));
    const int fee = 52 * Staff::GetWages(3, Own);
    EXPECT_TRUE(Staff::ReleaseStaff(Own, 3));
    EXPECT_EQ(User().Balance, 1'000'000 - fee);
    EXPECT_EQ(Club::GetStaff(Own, Staff::TYPE_ALL), std::vector{2});
}

TEST_F(StaffMarket, ThereIsRoomForOneAssistant) {
    for (int id : {5, 6})
        Game::instance->g_staffdata[id] = {.Type = Staff::ASSISTANT_MANAGER, .ClubID = Opponent};
    EXPECT_TRUE(Staff::ValidateTransferBid(Own, 5));
    Staff::SetClubID(5, Own);
    EXPECT_FALSE(Staff::MakeTransferBid(Own, 6));
}
