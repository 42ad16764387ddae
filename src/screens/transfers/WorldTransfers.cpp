// What clubs have paid for players, in all the countries of the career.
#include "core/ScreenIds.h"
#include "core/Translation.h"
#include "transfers/TransferSearch.h"
#include "ui/Screen.h"
#include "ui/parts/Filters.h"
#include "ui/parts/MarketTables.h"

#include <utility>

using Translation::GetText;

namespace {

constexpr int RowsOfPage = 30;

class WorldTransfers : public Screen {
  public:
    using Screen::Screen;

    void Draw(const ScreenOptions&) override {
        if (IsEntered()) country = league = 0;
        table.SetLength(RowsOfPage, &screen["Page"]);
        drawFilters();
        Find(!IsEntered());
    }

  private:
    int country = 0, league = 0; // 0 for all
    SortTable<Transfer> table = MakeMoveTable();

    void drawFilters() {
        std::vector<FilterOption> countries = Helpers::GetCountryOptions(), leagues;
        if (country != 0) leagues = Helpers::GetLeagueOptions(country);
        countries.insert(countries.begin(), {0, GetText("all"), "icons/world"});
        leagues.insert(leagues.begin(), {0, GetText("all"), "icons/league"});
        Helpers::SetFilter(screen["Country"], countries, country, [this](int id) { Choose(id, 0); });
        Helpers::SetFilter(screen["Competition"], leagues, league, [this](int id) { Choose(country, id); });
        screen["Competition"].enabled(country != 0);
    }

    void Choose(int newCountry, int newLeague) {
        country = newCountry;
        league = newLeague;
        drawFilters();
        Find();
    }

    void Find(bool isSameList = false) {
        std::vector<Transfer> moves = league != 0    ? TransferSearch::SearchByLeague(league)
                                      : country != 0 ? TransferSearch::SearchByCountry(country)
                                                     : TransferSearch::PaidTransfers();
        screen["Nothing"].text(GetText("no-transfers-yet")).shown(moves.empty());
        screen["Panel"].shown(!moves.empty());
        table.Show(screen["Moves"], std::move(moves), isSameList, "Date");
    }
};

const ScreenIs<WorldTransfers> worldTransfers(Constants::TRANSFERS_WORLD_SCREEN, "screens/WorldTransfers",
                                              "world-transfers");

} // namespace
