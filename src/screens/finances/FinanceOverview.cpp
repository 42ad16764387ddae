// Does the club earn or lose money? The answer stands beside the tabs, which tell on what.
#include "core/Money.h"
#include "core/Phrases.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "screens/finances/Finances.h"
#include "ui/Screen.h"
#include "ui/parts/TabPanels.h"
#include "world/Accounts.h"
#include "world/Club.h"
#include "world/ManagedClub.h"

#include <algorithm>
#include <cmath>

using Helpers::GetLongValueText, Helpers::GetValueTextPrecise;
using Translation::GetText;

namespace {

constexpr TabPanel Tabs[] = {{"FinanceAccounts", "detailed-view", DrawFinanceAccounts},
                             {"FinancePrizes", "prize-money", DrawFinancePrizes},
                             {"FinanceClubZone", "club-zone", DrawFinanceClubZone},
                             {"FinanceWages", "finance-wages", DrawFinanceWages},
                             {"FinanceForecast", "overall-projection", DrawFinanceForecast}};

class FinanceOverview : public Screen {
  public:
    using Screen::Screen;

    void Draw(const ScreenOptions&) override {
        DrawTabPanels(screen, Tabs);
        drawSummary(screen["Summary"]);
    }

  private:
    static void drawSummary(ui::Element& summary) {
        ManagedClub& club = Game::CurrentManagedClub();
        const bool inDebt = club.Balance < 0;
        summary["Balance"]
            .text(Translation::WithSign(inDebt ? "- " : "", GetLongValueText(std::abs(club.Balance))))
            .selected(!inDebt);
        summary["WageBill"].text(
            GetText("amount-per-week", {{"Amount", GetLongValueText(Club::GetWages(club.ClubID))}}));
        LeadsTo(summary["Cash"].text(GetText("cash-injection")), Constants::CASH_SCREEN);

        const BalanceSheet season = Accounts::SumOf(club.BalanceSheets);
        drawPeriod(summary["Weekly"].text(GetText("weekly")), club.currentBalanceSheet());
        drawPeriod(summary["Season"].text(GetText("gn-Season")), season);
    }

    static void drawPeriod(ui::Element& period, const BalanceSheet& sheet) {
        const double income = Accounts::TotalIncome(sheet), spent = Accounts::TotalExpenditure(sheet);
        const double more = std::max({income, spent, 1.0});
        period["Income"].text(GetValueTextPrecise(income)).value(income / more);
        period["Expenditure"].text(GetValueTextPrecise(spent)).value(spent / more);
        period["Net"].text(GetValueTextPrecise(income - spent)).selected(income > spent);
    }
};

const ScreenIs<FinanceOverview> financeOverview(Constants::FINANCE_OVERVIEW_SCREEN, "screens/FinanceOverview",
                                                "overview");
} // namespace
