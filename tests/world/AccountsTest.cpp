#include "TwoClubLeague.h"
#include "club/SponsorDeal.h"
#include "competitions/FixtureTable.h"
#include "competitions/Season.h"
#include "inbox/Message.h"
#include "inbox/Messages.h"
#include "profile/UsersChallenge.h"
#include "support/BegunCareer.h"
#include "world/Bookkeeping.h"
#include "world/Economy.h"

using namespace Constants;

namespace {

constexpr double TicketPrice = 20'971'520'000'000 / 1.4e12; // of two clubs rated 80

class ClubAccounts : public TwoClubLeague {
  protected:
    ClubAccounts() {
        for (int id : Club::GetPlayers(Own)->players) Player::Get(id).ContractWage = 3'000;
    }
    static void ScheduleMatch() {
        const DateTime time = Game::instance->CurrentDate.addDays(7);
        const FixtureRef match = Game::instance->g_fixtures->Add({.clubId = {Own, Opponent}, .Time = time});
        Game::instance->g_season->Schedule.AddFixture(match, time);
    }
};

class Sponsorship : public TwoClubLeague {
  protected:
    // What the clock does at midnight and at one o'clock on Saturdays.
    static int PaymentsOfDeal(int sponsor, int weeks) {
        Game& game = *Game::instance;
        User().CurrentSponsor.GenerateSponsor(sponsor);
        User().DateSponsorTaken = game.CurrentDate;
        User().PaySponsorMoney();
        int payments = 1;
        const DateTime end = game.CurrentDate.addDays(7 * weeks);
        for (game.CurrentDate = game.CurrentDate.date().addDays(1); game.CurrentDate < end;
             game.CurrentDate = game.CurrentDate.addDays(1)) {
            if (User().ShouldPaySponsorMoney()) {
                User().PaySponsorMoney();
                ++payments;
            }
            if (game.CurrentDate.dayOfWeek() == DayOfWeek::Saturday) User().CheckSponsorContract();
        }
        EXPECT_EQ(User().CurrentSponsor.ID, 0);
        return payments;
    }
};

class SeasonOfAccounts : public BegunCareer {
  protected:
    SeasonOfAccounts() : BegunCareer("ENG") {}
};

} // namespace

TEST_F(ClubAccounts, AWeekCostsWagesAndUpkeepAndSellsShirts) {
    ScheduleMatch();
    User().WeeklyBalanceSheetUpdate();
    ASSERT_EQ(User().BalanceSheets.size(), 2);
    EXPECT_EQ(User().CurrentBalanceSheet, 1);
    const BalanceSheet& week = User().BalanceSheets[1]; // one percent more upkeep, two more sales
    EXPECT_EQ(week.PlayerWages, 33'000);
    EXPECT_EQ(week.StaffWages, 11'000);
    EXPECT_NEAR(week.TrainingGround, 660, 0.01);
    EXPECT_NEAR(week.YouthAcademy, 990, 0.01);
    EXPECT_NEAR(week.Administration, 495, 0.01);
    EXPECT_NEAR(week.Overheads, 429, 0.01);
    const double gate = TicketPrice * 30'000;
    EXPECT_NEAR(week.Merchandise, gate * 0.17 * 0.6, 1);
    EXPECT_NEAR(week.Hospitality, gate * 0.17 * 0.4, 1);
    EXPECT_NEAR(week.OtherIncome, gate * 0.08, 1);
    EXPECT_NEAR(User().Balance, gate * (0.17 + 0.08) - 46'574, 1);
}

TEST_F(ClubAccounts, ARichSeasonPaysATenthOfTheLastWeek) {
    ScheduleMatch();
    User().BalanceSheets[0].GateReceipts = 1'600'000;
    User().BalanceSheets[0].Sponsor = 500'000; // isn't taxed
    User().WeeklyBalanceSheetUpdate();
    EXPECT_NEAR(User().BalanceSheets[1].Administration, 495 + 160'000, 0.01);
}

TEST_F(ClubAccounts, AfterTheLastMatchNextSeasonsTicketsAreSoldOnceInEqualParts) {
    Game::instance->CurrentDate = DateTime(2021, 6, 5, 1); // nine Saturdays before the first of August
    for (int week = 1; week <= 9; ++week) {
        User().WeeklyBalanceSheetUpdate();
        EXPECT_NEAR(User().BalanceSheets[week].SeasonTicketReceipts, 2 * 63'000 / 9.0, 1);
        Game::instance->CurrentDate = Game::instance->CurrentDate.addDays(7);
    }
    EXPECT_NEAR(User().UnsoldSeasonTickets(), 0, 1);
    const BalanceSheet& week = User().BalanceSheets[1];
    EXPECT_EQ(week.TVRevenue, 961'538);
    EXPECT_EQ(week.OtherIncome, 0);
}

TEST_F(ClubAccounts, AChallengeWithoutTicketMoneyBringsNoneAtHome) {
    Game::ChallengeMode = true;
    Game::instance->UsersChallenge->CurrentChallenge.emplace().Limitation.Type =
        ChallengeLimitations::NoTicketMoney;
    for (const int type : {CONST_COMPETITION_TYPE_LEAGUE, CONST_COMPETITION_TYPE_CUP})
        EXPECT_EQ(Bookkeeping::Match(Own, type, 30'000).GateReceipts, 0);
    EXPECT_GT(Bookkeeping::Match(Opponent, CONST_COMPETITION_TYPE_CUP, 30'000).GateReceipts, 0);
    Game::ChallengeMode = false;
}

TEST_F(ClubAccounts, TheGateIsTheHostsInTheLeagueAndIsSharedInACup) {
    User().TvMoney = 70'000;
    const auto play = [](short host, int competition) {
        return Bookkeeping::Match(host, competition, 30'000);
    };
    EXPECT_GT(play(Own, CONST_COMPETITION_TYPE_LEAGUE).GateReceipts, 0);
    EXPECT_EQ(play(Opponent, CONST_COMPETITION_TYPE_LEAGUE).GateReceipts, 0);
    for (const short host : {Own, Opponent}) {
        EXPECT_EQ(play(host, CONST_COMPETITION_TYPE_CUP).GateReceipts,
                  Economy::CalcClubTicketPrice(host, true) * 30'000 / 2);
        EXPECT_EQ(play(host, CONST_COMPETITION_TYPE_LEAGUE).TVRevenue, 70'000);
    }
}

TEST_F(ClubAccounts, AManagerWithoutAClubHasNone) {
    User().ClubID = 0;
    User().WeeklyBalanceSheetUpdate();
    EXPECT_EQ(User().Balance, 0);
    EXPECT_EQ(User().BalanceSheets.size(), 1);
}

TEST_F(ClubAccounts, TheLastDayOfAMonthIsLoggedOnce) {
    for (int day : {30, 31, 31}) {
        Game::instance->CurrentDate = DateTime(2021, 1, day);
        User().Balance += 100;
        User().UpdateBalanceLog();
    }
    ASSERT_EQ(User().BalanceLog.size(), 1);
    EXPECT_EQ(User().BalanceLog.at(1), 200);
}

TEST_F(ClubAccounts, TransfersAreBookedOnceOnEachSide) {
    User().SoldPlayer(1, 5'000'000);
    User().BoughtPlayer(2, 2'000'000, 50'000);
    EXPECT_EQ(User().Balance, 2'950'000);
    EXPECT_EQ(User().BalanceSheets[0].TransfersIn, 5'000'000);
    EXPECT_EQ(User().BalanceSheets[0].TransfersOut, 2'050'000);
}

TEST_F(SeasonOfAccounts, ANewSeasonTaxesTheProfitAndBringsSeasonTickets) {
    ManagedClub& club = Game::CurrentManagedClub();
    BalanceSheet profit;
    profit.GateReceipts = 5'000'000;
    profit.PlayerWages = 3'000'000;
    club.BalanceSheets = {BalanceSheet{}, profit};
    club.CurrentBalanceSheet = 1;
    club.Balance = 10'000'000;
    club.NewSeason();
    EXPECT_EQ(club.StartBalance, 9'800'000);
    ASSERT_EQ(club.BalanceSheets.size(), 1);
    const int tickets = Economy::CalcSeasonTicketSales(club.ClubID);
    const BalanceSheet& first = club.BalanceSheets[0];
    EXPECT_EQ(first.SeasonTicketReceipts, tickets);
    EXPECT_TRUE(first.CashInjection == tickets * 6 / 4 || first.CashInjection == tickets * 7 / 4);
    EXPECT_EQ(club.Balance, 9'800'000 + tickets + first.CashInjection);

    club.NewSeason(); // before the first week is over the owner gives nothing
    EXPECT_EQ(club.BalanceSheets[0].CashInjection, 0);
}

// --- Sponsors

TEST_F(SeasonOfAccounts, EachSponsorPaysInTheMonthsInWhichHeIsExpected) {
    ManagedClub& club = Game::CurrentManagedClub();
    DateTime& today = TheGame().CurrentDate;
    club.GenerateSponsors();
    for (const Sponsor& offer : club.AvailableSponsors) {
        today = DateTime(2020, 8, 31);
        club.CurrentSponsor = {};
        const double had = club.Balance;
        SponsorDeal::SignDeal(offer);
        for (int year = 0; year < 3; ++year) {
            for (const BalanceSheet& month : Economy::GetComingMonths(12)) {
                const double before = club.Balance;
                for (; today < month.Date.addMonths(1); today = today.addDays(1)) {
                    if (club.ShouldPaySponsorMoney()) club.PaySponsorMoney();
                }
                EXPECT_NEAR(club.Balance - before, month.Sponsor, 1)
                    << offer.ID << ": " << month.Date.month();
            }
        }
        const double promised = 1.0 * offer.GetPerSeasonAmount() * offer.Seasons;
        const int pence = 12 * offer.Seasons; // instalments are whole pounds
        EXPECT_NEAR(club.Balance - had, promised, pence) << offer.ID;
    }
}

TEST_F(Sponsorship, HisEndIsAnnouncedAndThenTold) {
    std::vector<std::pair<MessageID, DateTime>> letters;
    Messages::onCreate = [&](const Message& letter) {
        letters.emplace_back(letter.TemplateID, Game::instance->CurrentDate.date());
    };
    Game& game = *Game::instance;
    game.CurrentDate = DateTime(2020, 8, 3, 9);
    User().CurrentSponsor.GenerateSponsor(2);
    User().DateSponsorTaken = game.CurrentDate;
    for (game.CurrentDate = DateTime(2020, 8, 4); game.CurrentDate < DateTime(2021, 9, 1);
         game.CurrentDate = game.CurrentDate.addDays(1))
        User().FollowSponsorContract();
    Messages::onCreate = {};
    EXPECT_EQ(letters, (std::vector<std::pair<MessageID, DateTime>>{
                           {MessageID::Sponsor_Deal_Ending, DateTime(2021, 7, 6)},
                           {MessageID::Sponsor_Deal_Ended, DateTime(2021, 8, 4)}}));
}

TEST_F(Sponsorship, OffersDifferInLengthAndInstalments) {
    Rate(Own, 92); // 60 million a season
    Sponsor monthly, lumpSum;
    monthly.GenerateSponsor(2);
    EXPECT_EQ(monthly.PerSeasonAmount, 76 * 600'000);
    EXPECT_EQ(monthly.PaymentMethod, Sponsor::PaymentType::MONTHLY);
    Game::instance->Random.SetSeed(1);
    lumpSum.GenerateSponsor(3);
    EXPECT_NEAR(lumpSum.PerSeasonAmount, 81 * 600'000 * 0.6, 4);
    EXPECT_EQ(lumpSum.PaymentMethod, Sponsor::PaymentType::ANNUAL);
    for (int id = 1; id <= 8; ++id) {
        monthly.GenerateSponsor(id);
        EXPECT_EQ(monthly.Seasons, id == 1 || id == 2 || id == 5 || id == 6 ? 1 : 2) << id;
    }
    EXPECT_EQ(SponsorData::GetName(9), "UNKNOWN");
}

TEST_F(Sponsorship, PaysAsOftenAsItHasSeasonsOrMonths) {
    Rate(Own, 92);
    Game::instance->CurrentDate = DateTime(2020, 12, 30, 9); // later months have no such day
    EXPECT_EQ(PaymentsOfDeal(3, 110), 2);
    EXPECT_NEAR(User().Balance, 2 * 81 * 600'000 * 0.6, 12);
    EXPECT_EQ(User().BalanceSheets[0].Sponsor, User().Balance);
    Game::instance->CurrentDate = DateTime(2020, 12, 30, 9);
    EXPECT_EQ(PaymentsOfDeal(1, 60), 1);
    Game::instance->CurrentDate = DateTime(2020, 12, 30, 9);
    EXPECT_EQ(PaymentsOfDeal(2, 60), 12);
}
