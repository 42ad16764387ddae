// Looks for players of the whole world: by name, by what they should be like, or among those whose clubs
// would let them go. Clubs are found by name, too.
#include "career/Game.h"
#include "core/Money.h"
#include "core/PositionText.h"
#include "core/ScreenIds.h"
#include "core/Text.h"
#include "core/Translation.h"
#include "data/CountryData.h"
#include "players/PlayerData.h"
#include "transfers/PlayerSearch.h"
#include "transfers/Transfers.h"
#include "ui/ImageController.h"
#include "ui/Screen.h"
#include "ui/UI.h"
#include "ui/parts/MarketTables.h"
#include "world/Club.h"
#include "world/ClubFigures.h"
#include "world/LeagueData.h"

#include <fmt/format.h>

#include <algorithm>
#include <limits>

using namespace Constants;
using Translation::GetText;

namespace {

constexpr int MostRows = 100;
constexpr int MostClubs = 30;
constexpr int FewestLetters = 2;
constexpr int YoungestAge = 15, OldestAge = 35; // that can be asked for
constexpr int Values[] = {100'000,   250'000,    500'000,    1'000'000,  2'500'000,
                          5'000'000, 10'000'000, 20'000'000, 35'000'000, 60'000'000};
constexpr int Any = std::numeric_limits<int>::max();

constexpr struct {
    eTransferSearchStatus status;
    const char* textKey;
} Statuses[] = {{eTransferSearchStatus::Any, "all"},
                {eTransferSearchStatus::Listed, "for-sale"},
                {eTransferSearchStatus::LoanListed, "on-loan-list"},
                {eTransferSearchStatus::FreeAgent, "free-agent"},
                {eTransferSearchStatus::NotListed, "not-listed"}};

PlayerSearch Everybody() {
    PlayerSearch search;
    search.minAge = 0;
    search.maxAge = search.maxVal = search.maxContractMonths = Any;
    search.TransferSearchStatus = eTransferSearchStatus::Any;
    search.ContractSearchStatus = SearchEnquiry::All;
    return search;
}

// Of which there are enough players to look for, by name
std::vector<int> CommonNationalities() {
    constexpr int enough = 25;
    Dictionary<int, int> players;
    for (const auto& [id, player] : Game::instance->g_PlayerData) ++players[player.CountryDataID];
    std::vector<int> countries;
    for (const auto& [country, count] : players) {
        if (count >= enough) countries.push_back(country);
    }
    std::ranges::stable_sort(countries, [](int a, int b) {
        return CompareNames(CountryData::GetName(a), CountryData::GetName(b)) < 0;
    });
    return countries;
}

std::vector<short> FindClubs(const std::string& text) {
    std::vector<short> found;
    for (const auto& [id, club] : Game::instance->g_ClubData) {
        if (id != 0 && ToLower(RemoveDiacritics(club.Name)).find(text) != std::string::npos)
            found.push_back(static_cast<short>(id));
        if (static_cast<int>(found.size()) == MostClubs) break;
    }
    return found;
}

class PlayerSearchScreen : public Screen {
  public:
    using Screen::Screen;

    void Draw(const ScreenOptions& options) override {
        if (IsEntered()) Reset();
        nationalities = CommonNationalities();
        if (const auto* name = options.get<std::string>()) screen["Name"].input(*name);
        if (const bool* forSale = options.get<bool>())
            wanted.TransferSearchStatus =
                *forSale ? eTransferSearchStatus::Listed : eTransferSearchStatus::LoanListed;
        screen["Name"].text(GetText("search-club-player")).onChange([this] { Search(); });
        screen["Reset"].onClick([this] {
            Reset();
            DrawCriteria();
            Search();
        });
        DrawCriteria();
        Search();
    }

  private:
    PlayerSearch wanted = Everybody();
    SortTable<int> table = MakePlayerTable();
    std::vector<int> nationalities;

    void Reset() {
        wanted = Everybody();
        wanted.interestedOnly = true; // who comes first wants to come
        wanted.TransferSearchStatus = eTransferSearchStatus::Listed;
        screen["Name"].input("");
    }

    void Search() {
        wanted.searchString = ToLower(RemoveDiacritics(screen["Name"].input()));
        const bool isByName = static_cast<int>(wanted.searchString.size()) >= FewestLetters;
        std::vector<int> players = isByName ? wanted.SearchByName() : wanted.Search();
        const std::size_t found = players.size();
        if (found > MostRows) players.resize(MostRows);
        table.Show(screen["Players"], std::move(players));
        screen["Count"].text(found > MostRows
                                 ? GetText("most-valuable-shown", {{"Number", std::to_string(MostRows)}})
                                 : GetText("players-found", {{"Number", std::to_string(found)}}));
        screen["Nothing"].text(GetText("gn-No-Results")).shown(found == 0);
        DrawClubs(isByName ? FindClubs(wanted.searchString) : std::vector<short>());
    }

    void DrawClubs(const std::vector<short>& clubs) {
        screen["Clubs"].shown(!clubs.empty());
        for (auto [row, club] : ui::rowsOf(screen["Clubs/Rows"], clubs)) {
            row["Badge"].picture(ImageController::Club(club));
            row["Name"].text(Club::GetName(club));
            row["League"].text(LeagueData::GetName(Club::GetLeagueDataId(club)));
            row.onClick([club = club] { UI::DrawClubScreen(club); });
        }
    }

    // --- Criteria

    // A list whose first line means any
    void Offer(const char* name, const std::string& any, std::vector<std::string> texts, int chosen,
               std::function<void(int)> take) {
        texts.insert(texts.begin(), any);
        ui::Element& list = screen["Criteria"][name];
        list.options(std::move(texts)).chosen(chosen).onChange([this, &list, take = std::move(take)] {
            take(list.chosen() - 1);
            screen["Name"].input("");
            DrawCriteria();
            Search();
        });
    }

    void OfferIds(const char* name, const std::string& any, const std::vector<int>& ids,
                  std::string (*nameOf)(int), int& member) {
        std::vector<std::string> texts;
        for (const int id : ids) texts.push_back(nameOf(id));
        const auto found = std::ranges::find(ids, member);
        Offer(name, any, std::move(texts), found == ids.end() ? 0 : static_cast<int>(found - ids.begin()) + 1,
              [ids, &member](int line) { member = line < 0 ? 0 : ids.at(line); });
    }

    void DrawCriteria() {
        DrawStatus();
        DrawPositions();
        DrawAges();
        DrawValues();
        DrawPlaces();
        DrawContract();
    }

    void DrawStatus() {
        std::vector<std::string> names;
        int chosen = 0;
        for (const auto& [status, key] : Statuses) {
            if (status == wanted.TransferSearchStatus) chosen = static_cast<int>(names.size());
            names.push_back(GetText(key));
        }
        screen["Status"].options(names).chosen(chosen).onChange([this] {
            wanted.TransferSearchStatus = Statuses[screen["Status"].chosen()].status;
            screen["Name"].input("");
            Search();
        });
        screen["Interested"].text(GetText("interested")).selected(wanted.interestedOnly).onClick([this] {
            wanted.interestedOnly = !wanted.interestedOnly;
            screen["Interested"].selected(wanted.interestedOnly);
            screen["Name"].input("");
            Search();
        });
    }

    // Several can be wanted: each tap takes one in or out.
    void DrawPositions() {
        const std::vector<int> positions = GetAllPlayerPositions();
        std::vector<std::string> names, marks = {""}, chosen;
        for (const int position : positions) {
            names.push_back(Helpers::GetPlayerPositionString(position));
            const bool isWanted = std::ranges::count(wanted.selectedPositions, position) > 0;
            marks.push_back(isWanted ? "✓" : "");
            if (isWanted) chosen.push_back(names.back());
        }
        const std::string any = GetText("position") + ": " + GetText("any");
        Offer("Position", any, names, chosen.empty() ? 0 : -1, [this, positions](int line) {
            if (line < 0) return wanted.selectedPositions.clear();
            const int position = positions.at(line);
            if (std::erase(wanted.selectedPositions, position) == 0)
                wanted.selectedPositions.push_back(position);
        });
        ui::Element& list = screen["Criteria/Position"].set("notes", marks);
        if (!chosen.empty()) list.text(fmt::format("{}", fmt::join(chosen, ", ")));
    }

    static void AddLimits(std::vector<std::string>& from, std::vector<std::string>& upTo,
                          const std::string& amount) {
        from.push_back(GetText("from-amount", {{"Amount", amount}}));
        upTo.push_back(GetText("up-to-amount", {{"Amount", amount}}));
    }

    void DrawAges() {
        std::vector<std::string> from, upTo;
        for (int age = YoungestAge; age <= OldestAge; ++age) AddLimits(from, upTo, std::to_string(age));
        Offer("MinAge", GetText("age-from"), from, wanted.minAge == 0 ? 0 : wanted.minAge - YoungestAge + 1,
              [this](int line) {
                  wanted.minAge = line < 0 ? 0 : YoungestAge + line;
                  if (wanted.maxAge < wanted.minAge) wanted.maxAge = Any;
              });
        Offer("MaxAge", GetText("age-up-to"), upTo,
              wanted.maxAge == Any ? 0 : wanted.maxAge - YoungestAge + 1, [this](int line) {
                  wanted.maxAge = line < 0 ? Any : YoungestAge + line;
                  if (wanted.minAge > wanted.maxAge) wanted.minAge = 0;
              });
    }

    void DrawValues() {
        std::vector<std::string> from, upTo;
        for (const int value : Values) AddLimits(from, upTo, Helpers::GetValueText(value));
        const auto lineOf = [](int value) {
            const auto found = std::ranges::find(Values, value);
            return found == std::end(Values) ? 0 : static_cast<int>(found - std::begin(Values)) + 1;
        };
        Offer("MinValue", GetText("value-from"), from, lineOf(wanted.minVal), [this](int line) {
            wanted.minVal = line < 0 ? 0 : Values[line];
            if (wanted.maxVal < wanted.minVal) wanted.maxVal = Any;
        });
        Offer("MaxValue", GetText("value-up-to"), upTo, lineOf(wanted.maxVal), [this](int line) {
            wanted.maxVal = line < 0 ? Any : Values[line];
            if (wanted.minVal > wanted.maxVal) wanted.minVal = 0;
        });
    }

    void DrawPlaces() {
        const Game& game = *Game::instance;
        std::vector<int> playable, leagues;
        for (const auto& [id, country] : game.g_CountryData) {
            if (country.Popular && !game.getLeagueIDsForAssoc(id).empty()) playable.push_back(id);
        }
        if (wanted.countryID != 0) {
            for (const int league : game.getLeagueIDsForAssoc(wanted.countryID)) leagues.push_back(league);
        }
        if (!std::ranges::count(leagues, wanted.leagueID)) wanted.leagueID = 0; // of another country
        OfferIds("Nationality", GetText("nationality") + ": " + GetText("any"), nationalities,
                 CountryData::GetName, wanted.natID);
        OfferIds("Country", GetText("country"), playable, CountryData::GetName, wanted.countryID);
        OfferIds("League", GetText("league"), leagues, LeagueData::GetName, wanted.leagueID);
        screen["Criteria/League"].enabled(!leagues.empty());
    }

    void DrawContract() {
        constexpr int months[] = {3, 6, 12, 18, 24};
        std::vector<std::string> texts;
        for (int step = 1; step < static_cast<int>(SearchEnquiry::All); ++step)
            texts.push_back(Translation::GetContractSearchEnquiryString(static_cast<SearchEnquiry>(step)));
        const bool isAny = wanted.ContractSearchStatus == SearchEnquiry::All;
        Offer("Contract", GetText("contract") + ": " + GetText("any"), texts,
              isAny ? 0 : static_cast<int>(wanted.ContractSearchStatus), [this, months](int line) {
                  wanted.ContractSearchStatus =
                      line < 0 ? SearchEnquiry::All : static_cast<SearchEnquiry>(line + 1);
                  wanted.maxContractMonths = line < 0 ? Any : months[line];
              });
    }
};

const ScreenIs<PlayerSearchScreen> marketSearch(TRANSFER_PLAYER_SEARCH_SCREEN, "screens/PlayerSearch",
                                                "player-search");
const ScreenIs<PlayerSearchScreen> worldSearch(SEARCH_SCREEN, "screens/PlayerSearch", "player-search");

} // namespace
