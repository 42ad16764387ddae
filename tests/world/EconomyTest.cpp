#include "world/Economy.h"

#include "TwoClubLeague.h"
#include "competitions/continental/ContinentalComp.h"
#include "competitions/cups/Cup.h"
#include "profile/UserManagerProfileController.h"
#include "world/ClubFigures.h"

using namespace Constants;

namespace {
class EconomyOfAClub : public TwoClubLeague {
  protected:
    static void Seats(int seats) { Game::instance->g_StadiumData[Own].Size = seats; }
    static int Crowd() {
        Game::instance->Random.SetSeed(1); // 86 of 100 followers come
        return Economy::CalcMatchAttendance(Own, Opponent);
    }
};
} // namespace

TEST_F(EconomyOfAClub, TicketsCostWhatTheTeamAndItsLeagueAreWorth) {
    EXPECT_NEAR(Economy::CalcClubTicketPricePrecise(Own, false), 14.9797, 0.0001); // 80^7 / 1.4e12
    EXPECT_EQ(Economy::CalcClubTicketPrice(Own, true), 14);
    // Three home games; a fifth of 30,000 pay three quarters of 14.
    Game::instance->g_LeagueData.at(League).NumRounds = 6;
    EXPECT_EQ(Economy::CalcSeasonTicketSales(Own), 3 * 63'000);
}

// A price that was cut to whole pounds for it alone cost small clubs a third of their ticket money.
TEST_F(EconomyOfAClub, WhoeverSellsTicketsWellEarnsMoreAtEachClub) {
    using namespace UserManagerProfileController;
    for (const int rating : {40, 60, 80}) {
        Rate(Own, rating);
        SetNewUserProfile("Ada", ManagerType::TacticalManager, true);
        const float usual = Economy::CalcClubTicketPricePrecise(Own, false);
        SetNewUserProfile("Ada", ManagerType::SuitManager, true);
        EXPECT_FLOAT_EQ(Economy::CalcClubTicketPricePrecise(Own, false), usual * 1.02f) << rating;
    }
    SetNewUserProfile("Ada", ManagerType::TacticalManager, true);
}

TEST_F(EconomyOfAClub, ExpectsFollowersAndATenthOfTheLeaguesAverage) {
    EXPECT_EQ(Economy::CalcClubAttendance(Own, false), 35'000 + 3'000);
    EXPECT_EQ(Economy::CalcClubAttendance(Own, false), 38'000);
    EXPECT_EQ(Game::instance->Random.GetSeed(), 282475249); // a draw each time
}

TEST_F(EconomyOfAClub, AMatchFillsNoMoreThanTheOpenSeats) {
    EXPECT_EQ(Crowd(), 34'400 + 1'720);
    Game::instance->g_BuildingSeats = 12'000; // 38,000 are open, a tenth of them is not for the home side
    EXPECT_EQ(Crowd(), 34'200);
    Game::instance->g_BuildingSeats = 0;
    Game::instance->g_ClubData.at(Opponent).CurrentFanbase = 300'000;
    EXPECT_EQ(Crowd(), 34'400 + 8'600); // only 10,000 seats are left for guests
}

TEST_F(EconomyOfAClub, TelevisionPaysTheBestLeagueMost) {
    EXPECT_EQ(Economy::CalcWeeklyTvMoney(Own, false), 50'000'000 / 52);
    Game::instance->g_LeagueData.at(League).Division = 2;
    EXPECT_EQ(Economy::CalcWeeklyTvMoney(0, false), 25'000'000 / 52);
    // A stronger league abroad: (80/90)^18 for the league and (80/90)^6 for the country.
    AddLeague(6, 1, 11).ClubIDs = {3};
    Game::instance->g_ClubPlayer[3];
    Game::instance->g_ClubData[3];
    Add(3, PLAYER_POS_MC, 90);
    EXPECT_NEAR(Economy::CalcWeeklyTvMoney(Own, false), 25'000'000 * 0.0591971 / 52, 2);
    User().ClubID = 0;
    EXPECT_EQ(Economy::CalcWeeklyTvMoney(0, true), -1);
}

TEST_F(EconomyOfAClub, StartsWithHalfAYearsIncome) {
    EXPECT_EQ(Economy::CalcStartBalance(Own), (961'538 * 52 + 14 * 38'000 * 20) / 2);
    const int tickets = Economy::CalcSeasonTicketSales(Own);
    Game::instance->Random.SetSeed(1);          // odd: seven times the season tickets
    EXPECT_GT(Helpers::GetWealthStars(Own), 5); // who looks at a club changes no luck
    EXPECT_EQ(Economy::CalcChairmanInjection(Own), 7 * tickets);
    Game::instance->g_ClubData.at(Own).RichOwners = true;
    Game::instance->Random.SetSeed(1);
    EXPECT_EQ(Economy::CalcChairmanInjection(Own), 49 * tickets);
}

// --- Prizes

TEST_F(EconomyOfAClub, ThePlaceInTheLeagueIsPaidByRatingAndDivision) {
    for (short club : {Own, Opponent}) Rate(club, 99);
    LeagueData& league = Game::instance->g_LeagueData.at(League);
    league.NumTeams = 20;
    EXPECT_EQ(Economy::AwardPrizeMoney4League(1, false), 160'000'000);
    EXPECT_EQ(Economy::AwardPrizeMoney4League(20, false), 8'000'000);
    EXPECT_EQ(User().Balance, 0);
    league.Division = 4;
    EXPECT_EQ(Economy::AwardPrizeMoney4League(11, true), 20'000'000);
    league.Division = 5;
    EXPECT_EQ(Economy::AwardPrizeMoney4League(1, true), 16'000'000);
    EXPECT_EQ(User().Balance, 36'000'000);
    EXPECT_EQ(User().BalanceSheets[0].PrizeMoney, 36'000'000);
}

TEST_F(EconomyOfAClub, EveryRoundOfACupPaysTwiceTheOneBefore) {
    for (short club : {Own, Opponent}) Rate(club, 99);
    Cup cup;
    cup.AssocID = Country;
    cup.CupDataID = 7;
    cup.CupOrderIndex = 1;
    cup.Rounds.resize(6);
    cup.CurrentRound = 4;
    EXPECT_DOUBLE_EQ(Economy::GetPrizeMoney4Cup(cup, 0), 38'000'000 / 32.0);
    EXPECT_DOUBLE_EQ(Economy::GetPrizeMoney4Cup(cup, -1), 19'000'000);
    EXPECT_DOUBLE_EQ(Economy::GetTotalWinningsForCup(cup), 38e6 * 63 / 32);
    cup.CupOrderIndex = 2;
    Economy::AwardPrizeMoney4Cup(cup, 5, true);
    EXPECT_EQ(User().Balance, 19'000'000);
    EXPECT_EQ(User().DomesticCupPrizeMoney.at(7), 19'000'000);
}

TEST_F(EconomyOfAClub, TheWageBillShrinksByThoseWhoseContractsEnd) {
    const DateTime today = Game::instance->CurrentDate;
    for (int id : Club::GetPlayers(Own)->players) {
        Player::Get(id).ContractWage = 1'000;
        Player::Get(id).ContractExpiryDate = id == 1 ? today.addYears(1) : today.addMonths(1);
    }
    const double bill = 11'000 * (4.0 / 3); // a week, with the staff
    const std::vector<double> months = Economy::GetWageProjection(Own, 3, today);
    EXPECT_EQ(months, (std::vector{2 * bill, 5 * bill, 4 * (bill / 11)}));
}

TEST_F(EconomyOfAClub, ContinentalStagesPayByTheirTable) {
    const auto award = [](int competition, const char* stage) {
        return Economy::AwardPrizeMoneyForContinentalCompetition(
            competition, {}, Economy::GetContCupPrizeMoneyIndex(competition, stage));
    };
    EXPECT_EQ(award(ClubWorldCup, "SEMI_FINAL"), 2'500'000);
    EXPECT_EQ(award(NorthCentralAmerican, "GROUP"), 77'000);
    EXPECT_EQ(award(CopaSudamerica, "QUARTER_FINAL"), 69'300);
    EXPECT_EQ(award(CopaSudamerica, "WINNER"), 385'000);
    Economy::AwardPrizeMoneyForGroupMatchForClub(2, 1, UefaEuropaLeague, {});
    Economy::AwardPrizeMoneyForGroupMatchForClub(1, 1, UefaEuropaLeague, {});
    Economy::AwardPrizeMoneyForGroupMatchForClub(0, 1, UefaEuropaLeague, {});
    EXPECT_EQ(User().ContinentalCupPrizeMoney.at(UefaEuropaLeague), 501'600 + 167'200);
    EXPECT_EQ(User().Balance, 2'500'000 + 77'000 + 69'300 + 385'000 + 668'800);

    const int totals[] = {48'598'000, 14'889'600, 9'740'500, 3'465'000, 970'200,
                          4'500'000,  3'465'000,  5'000'000, 0};
    for (int competition = 0; competition < 9; ++competition)
        EXPECT_EQ(Economy::GetTotalContCompWinnings(competition), totals[competition]) << competition;
}
