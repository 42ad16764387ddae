// What clubs have paid for players, in all the countries of the career.
#include "core/ScreenIds.h"
#include "core/Translation.h"
#include "transfers/TransferSearch.h"
#include "ui/Screen.h"
#include "ui/parts/Filters.h"
#include "ui/parts/MarketTables.h"

#include <algorithm>

using Translation::GetText;

namespace {

constexpr int RowsOfPage = 30;

class WorldTransfers : public Screen {
  public:
    using Screen::Screen;

    void Draw(const ScreenOptions&) override {
        if (IsEntered()) country = league = page = 0;
        drawFilters();
        Find(!IsEntered());
    }

  private:
    int country = 0, league = 0; // 0 for all
    int page = 0;
    std::vector<Transfer> moves;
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
        page = 0;
        drawFilters();
        Find();
    }

    void Find(bool isSameList = false) {
        moves = league != 0    ? TransferSearch::SearchByLeague(league)
                : country != 0 ? TransferSearch::SearchByCountry(country)
                               : TransferSearch::PaidTransfers();
        const int pages = (static_cast<int>(moves.size()) + RowsOfPage - 1) / RowsOfPage;
        page = std::clamp(page, 0, std::max(0, pages - 1));
        std::vector<std::string> numbers;
        for (int i = 1; i <= pages; ++i) numbers.push_back(std::to_string(i) + "/" + std::to_string(pages));
        screen["Page"].options(numbers).chosen(page).shown(pages > 1).onChange([this] {
            page = screen["Page"].chosen();
            DrawPage();
        });
        screen["Nothing"].text(GetText("no-transfers-yet")).shown(moves.empty());
        screen["Panel"].shown(!moves.empty());
        DrawPage(isSameList);
    }

    void DrawPage(bool isSameList = false) {
        const auto first = moves.begin() + std::min<std::size_t>(page * RowsOfPage, moves.size());
        const auto last = moves.end() - first > RowsOfPage ? first + RowsOfPage : moves.end();
        table.Show(screen["Moves"], {first, last}, isSameList, "Date");
    }
};

const ScreenIs<WorldTransfers> worldTransfers(Constants::TRANSFERS_WORLD_SCREEN, "screens/WorldTransfers",
                                              "world-transfers");

} // namespace
