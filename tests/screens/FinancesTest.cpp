#include "screens/finances/Finances.h"

#include "competitions/FixtureTable.h"
#include "competitions/Season.h"
#include "competitions/continental/ContinentalComp.h"
#include "competitions/cups/Cup.h"
#include "core/CompetitionConstants.h"
#include "game/UI.h"
#include "players/Player.h"
#include "players/PlayerCareerStats.h"
#include "players/PlayerData.h"
#include "players/squad/PlayerSquad.h"
#include "support/BegunCareer.h"
#include "ui/Stage.h"
#include "world/Accounts.h"
#include "world/Association.h"
#include "world/Club.h"
#include "world/Economy.h"
#include "world/ManagedClub.h"

using namespace Constants;

namespace {

class Finances : public BegunCareer {
  protected:
    Finances() : BegunCareer("ENG") {
        TheGame().DEBUG_TOOLS_PROCESSING = false; // somebody looks
        UI::SetupUI();
        UI::ClearScreens();
    }
    static ManagedClub& Own() { return Game::CurrentManagedClub(); }
    static ui::Element& Overview(const char* path) {
        UI::ChangeScreen(FINANCE_OVERVIEW_SCREEN);
        return ui::stage()["Screens/Finance/FinanceOverview"][path];
    }
    static ui::Element& Season(const char* path) {
        static ui::Element panel;
        DrawSeasonFinances(panel);
        return panel[path];
    }
    static std::vector<double> Points(const char* graph) {
        return std::get<std::vector<ui::Series>>(Season(graph).get("series"))[0].values;
    }
    static void Played(int player, int minutes, short club = Own().ClubID) {
        PlayerCareerStats::AddToStats(player, minutes, club, 1, CONST_COMPETITION_TYPE_LEAGUE,
                                      StatType::MinsPlayed);
    }
};

} // namespace

TEST_F(Finances, TheSummaryTellsProfitFromLoss) {
    Own().BalanceSheets = {{.PlayerWages = 400'000, .Merchandise = 100'000, .Hospitality = 500'000},
                           {.GateReceipts = 300'000, .TransfersOut = 500'000}};
    Own().CurrentBalanceSheet = 1;
    EXPECT_EQ(Overview("Summary/Weekly/Net").text(), "- £200K");
    EXPECT_FALSE(Overview("Summary/Weekly/Net").selected());
    EXPECT_EQ(Overview("Summary/Season/Income").text(), "£900K");
    EXPECT_EQ(Overview("Summary/Season/Net").text(), "£0");
    EXPECT_FALSE(Overview("Summary/Season/Net").selected()); // nothing earned is no good news
    EXPECT_EQ(Overview("Panels/FinanceAccounts/Income/Rows/4/Season").text(), "£600K");
}

// Whatever moves the club's money stands in a row.
TEST_F(Finances, TheRowsOfASeasonAddUpToItsResult) {
    const auto sumOf = [](const char* side) {
        double sum = 0;
        for (const ui::Series& row : std::get<std::vector<ui::Series>>(Season(side).get("series")))
            sum += row.values.front();
        return sum;
    };
    TheGame().DEBUG_TOOLS_PROCESSING = true; // he looks at nothing else
    for (const DateTime day : {TheGame().CurrentDate, DateTime(2020, 9, 10)}) {
        driver::PlayUntil(day);
        const double result = Points("Balance").back() - Own().StartBalance;
        EXPECT_NEAR(sumOf("Income") - sumOf("Expenditure"), result, 1) << day.month();
    }
}

TEST_F(Finances, ASponsorTakesThePlaceOfTheOffers) {
    EXPECT_TRUE(Overview("Panels/FinanceClubZone/Sponsor/Choose").shown());
    ASSERT_EQ(Own().AvailableSponsors.size(), 8);
    const int offer = Own().AvailableSponsors[1].PerSeasonAmount;
    Overview("");
    EXPECT_EQ(Own().AvailableSponsors[1].PerSeasonAmount, offer); // the same until the next season

    Own().CurrentSponsor = {
        .ID = 2, .PerSeasonAmount = 12'000'000, .Seasons = 1, .PaymentMethod = Sponsor::PaymentType::MONTHLY};
    EXPECT_FALSE(Overview("Panels/FinanceClubZone/Sponsor/Choose").shown());
    EXPECT_EQ(Overview("Panels/FinanceClubZone/Sponsor/Amount").text(), "£12M per season (£1M per month)");
    Own().CurrentSponsor.PaymentMethod = Sponsor::PaymentType::ANNUAL;
    EXPECT_EQ(Overview("Panels/FinanceClubZone/Sponsor/Amount").text(), "£12M per season");
}

TEST_F(Finances, PrizesOfCompetitionsThatTheClubPlays) {
    Cup& cup = *Association::GetAllCups(Own().AssociationID).front();
    for (Cup* each : Association::GetAllCups(Own().AssociationID)) {
        each->InCup.clear();
        each->TeamsLeftToJoin.clear();
    }
    for (auto&& [id, competition] : TheGame().g_continentalCompetitions) {
        competition.clubs.clear();
        competition.cup.InCup.clear();
    }
    cup.InCup = {Own().ClubID};
    Own().DomesticCupPrizeMoney[cup.CupDataID] = 2'000'000'000;
    ui::Element& boxes = Overview("Panels/FinancePrizes/Competitions");
    ASSERT_EQ(boxes.count(), 2);
    EXPECT_EQ(boxes["1/Prize"].text(), "£2bn");
    EXPECT_EQ(boxes["1/Winners"].text(), "£2bn"); // never less than was won

    // Third in a group of the first competition, he goes on in the second one.
    auto& first = TheGame().g_continentalCompetitions.at(UefaChampionsLeague);
    auto& second = TheGame().g_continentalCompetitions.at(UefaEuropaLeague);
    first.clubs = {Own().ClubID};
    first.Status = second.Status = ContinentalCompStatus::CupStage;
    second.cup.InCup = {Own().ClubID, 1};
    second.cup.Turns = {Turn{{}, {TheGame().g_fixtures->Add({.clubId = {Own().ClubID, 1}})}}};
    UI::RefreshScreen();
    EXPECT_EQ(boxes["1/Name"].text(), ContinentalComp::GetName(UefaEuropaLeague));
    second.cup.InCup = {1};
    UI::RefreshScreen();
    EXPECT_EQ(boxes["1/Name"].text(), ContinentalComp::GetName(UefaChampionsLeague)) << "out of both";
}

TEST_F(Finances, TheBalanceIsRecordedThenExpected) {
    Own().StartBalance = -5'000'000;
    Own().Balance = -4'000'000;
    Own().BalanceSheets = {{.Date = TheGame().CurrentDate, .SeasonTicketReceipts = 1'000'000}};
    Own().BalanceLog.clear();
    EXPECT_EQ(Points("Balance").size(), 12);
    EXPECT_EQ(Season("StartBalance").text(), "- £5M");

    for (int month : {8, 9, 10, 11, 12}) Own().BalanceLog[month] = month * 1'000'000.0;
    const std::vector<double> income = Points("Months"), balance = Points("Balance");
    ASSERT_EQ(balance.size(), 12);
    EXPECT_EQ(balance[4], 12'000'000);
    const BalanceSheet rest = Economy::GetComingMonths(1).front(); // of the running month
    EXPECT_NEAR(balance[5], -4'000'000 + Accounts::TotalIncome(rest) - Accounts::TotalExpenditure(rest), 1);

    Own().StartBalance = 8'000'000;
    for (int month = 1; month <= 7; ++month) Own().BalanceLog[month] = 8'000'000.0;
    EXPECT_EQ(Season("ProfitLoss").text(), "£0");
    EXPECT_FALSE(Season("ProfitLoss").selected());
}

// The balance of a month is recorded as its last day begins: whoever comes later has none of it.
TEST_F(Finances, ANewManagersFirstMonthIsTheOneWhoseEndHeSaw) {
    const std::tuple<int, DateTime, int> cases[] = {
        // the day in April on which he came, today, his first month
        {27, DateTime(2021, 5, 2), 4},
        {30, DateTime(2021, 4, 30, 12), 4},
        {30, DateTime(2021, 5, 2), 5}};
    for (const auto& [day, today, month] : cases) {
        TheGame().CurrentDate = today;
        EXPECT_EQ(Accounts::ByMonth({{.Date = DateTime(2021, 4, day, 9)}}).front().Date.month(), month)
            << day;
    }
}

TEST_F(Finances, WhoeverComesInMidSeasonSeesItsEndAndNotAYear) {
    TheGame().CurrentDate = DateTime(2020, 11, 25, 9);
    Own().BalanceSheets = {{.Date = TheGame().CurrentDate, .PrizeMoney = 90'000'000}};
    Own().BalanceLog.clear();
    EXPECT_EQ(Points("Balance").size(), 8);
    EXPECT_EQ(Season("StartBalance/Title").text(), "Balance when you took over");
    EXPECT_EQ(Season("EndBalance/Title").text(), "Balance end of June");
    ui::Element forecast;
    DrawFinanceForecast(forecast);
    const auto lines = std::get<std::vector<ui::Series>>(forecast["Months"].get("series"));
    EXPECT_GT(lines[0].values[0], 90'000'000) << "what came earlier this month belongs to it";
    for (std::size_t month = 0; month < 12; ++month) // the wages are a part of what goes out
        EXPECT_LT(lines[2].values[month], lines[1].values[month]) << month;
}

TEST_F(Finances, TheReviewTellsTheResultOfTheSeasonThatIsOver) {
    Own().StartBalance = 2'000'000;
    Own().Balance = 6'000'000;
    Own().BalanceSheets = {{.Date = DateTime(2020, 7, 4), .PlayerWages = 1'000'000},
                           {.Date = DateTime(2020, 8, 1), .GateReceipts = 2'000'000},
                           {.Date = DateTime(2020, 8, 8), .GateReceipts = 3'000'000}};
    Own().CurrentBalanceSheet = 2;
    Own().BalanceLog.clear();
    for (int month : {7, 8}) Own().BalanceLog[month] = month * 1'000'000.0;
    Own().NewSeason();
    UI::ChangeScreen(END_OF_SEASON_SCREEN);
    ui::Element& panel = ui::stage()["Screens/EndOfSeason/Panels/SeasonFinances"];
    EXPECT_EQ(panel["StartBalance"].text(), "£2M");
    EXPECT_EQ(panel["ProfitLoss"].text(), "£3.6M"); // after tax
    EXPECT_EQ(panel["EndBalance"].text(), "£5.6M");
    EXPECT_EQ(panel["Income"].text(), "£5M");
    EXPECT_EQ(std::get<std::vector<ui::Series>>(panel["Months"].get("series"))[0].values,
              (std::vector<double>{0, 5'000'000}));
}

TEST_F(Finances, AdviceNamesTheCheapestOfThoseWhoPlayLittle) {
    EXPECT_TRUE(GetAdvicePlayers().empty());
    const std::vector<int> squad = Club::GetPlayers(Own().ClubID)->players;
    for (int i = 0; i < 8; ++i) {
        Player::Get(squad[i]).ContractWage = 10'000 - i * 1'000;
        Played(squad[i], 90);
    }
    EXPECT_TRUE(GetAdvicePlayers().empty()); // all play alike
    Played(squad[8], 900);
    EXPECT_EQ(GetAdvicePlayers(), std::vector(squad.rend() - 8, squad.rend() - 2));
    Player::Get(squad[7]).LastTransferDate = TheGame().CurrentDate; // bought in the summer
    EXPECT_EQ(GetAdvicePlayers(), std::vector(squad.rend() - 8, squad.rend() - 2));
    Played(squad[7], 90, Own().ClubID + 1); // bought in the winter
    EXPECT_EQ(GetAdvicePlayers(), std::vector(squad.rend() - 7, squad.rend() - 1));
}
