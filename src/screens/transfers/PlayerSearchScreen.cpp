// Looks for players of the whole world: by name, by what they should be like, or among those whose clubs
// would let them go. Clubs are found by name, too.
#include "core/Money.h"
#include "core/Phrases.h"
#include "core/PositionText.h"
#include "core/ScreenIds.h"
#include "core/Text.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "game/UI.h"
#include "players/PlayerData.h"
#include "transfers/PlayerSearch.h"
#include "transfers/Transfers.h"
#include "ui/ImageController.h"
#include "ui/Screen.h"
#include "ui/parts/Filters.h"
#include "ui/parts/MarketTables.h"
#include "ui/parts/NameField.h"
#include "world/Club.h"
#include "world/ClubList.h"
#include "world/ManagedClub.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <functional>
#include <limits>
#include <numeric>
#include <optional>
#include <span>
#include <tuple>
#include <utility>

using namespace Constants;
using Translation::GetText;

namespace {

constexpr int MostRows = 100;
constexpr auto Ages = [] { // that can be asked for
    std::array<int, 21> ages{};
    std::iota(ages.begin(), ages.end(), 15);
    return ages;
}();
constexpr int Ratings[] = {35, 40, 45, 50, 55, 60, 65, 70, 75, 80, 85, 90, 95};
constexpr int Values[] = {100'000,    250'000,    500'000,    750'000,    1'000'000,  1'500'000,
                          2'500'000,  3'500'000,  5'000'000,  7'500'000,  10'000'000, 15'000'000,
                          20'000'000, 25'000'000, 35'000'000, 45'000'000, 60'000'000};
constexpr int Any = std::numeric_limits<int>::max();

constexpr struct {
    eTransferSearchStatus status;
    const char* textKey;
} Statuses[] = {{eTransferSearchStatus::Any, "all"},
                {eTransferSearchStatus::Listed, "for-sale"},
                {eTransferSearchStatus::LoanListed, "on-loan-list"},
                {eTransferSearchStatus::FreeAgent, "free-agent"},
                {eTransferSearchStatus::NotListed, "not-listed"}};

struct Criteria : PlayerSearch {
    int otherMaxVal = Any; // of those who cost a fee while others are asked for, and the other way round
};

Criteria everybody() {
    Criteria search;
    search.minAge = 0;
    search.maxAge = search.maxVal = search.maxRating = search.maxContractMonths = Any;
    search.TransferSearchStatus = eTransferSearchStatus::Any;
    search.ContractSearchStatus = SearchEnquiry::All;
    return search;
}

// Those that somebody has
std::vector<int> knownRoles() {
    std::vector<int> roles = GetAllPlayerDescriptions();
    Dictionary<int, bool> known;
    for (const auto& [id, player] : Game::instance->g_PlayerData) known[player.GetDescription()] = true;
    std::erase_if(roles, [&](int role) { return !known.contains(role); });
    return roles;
}

// Clubs ask up to half as much again. Whoever has next to nothing sees the cheapest.
int highestValueForUser() {
    const double most = Game::CurrentManagedClub().Balance / 1.5;
    const auto tooDear = std::ranges::upper_bound(Values, most);
    return tooDear == std::begin(Values) ? Values[0] : tooDear[-1];
}

std::string nameOfClub(int id) {
    return Club::GetName(static_cast<short>(id));
}

std::vector<int> clubsOf(int league) {
    std::vector<int> clubs;
    for (const auto& [id, club] : Game::instance->g_ClubData) {
        if (league != 0 && Club::GetLeagueDataId(id) == league) clubs.push_back(id);
    }
    std::ranges::stable_sort(
        clubs, [](int a, int b) { return Translation::Compare(nameOfClub(a), nameOfClub(b)) < 0; });
    return clubs;
}

class PlayerSearchScreen : public Screen {
  public:
    using Screen::Screen;

    void Draw(const ScreenOptions& options) override {
        const auto* name = options.get<std::string>();
        const auto* forSale = options.get<bool>();
        const bool isSameList = !IsEntered() && !name && !forSale;
        if (isSameList && UI::g_currentscreen != id) return; // whoever turns to this page has it drawn again
        if (IsEntered()) Reset();
        table.SetLength(MostRows);
        clubTable.SetLength(MostClubsFound);
        nationalities = PlayerSearch::GetNationalities();
        roles = knownRoles();
        if (name) screen["Name"].input(*name);
        if (const auto* asked = options.get<Enquiry>()) {
            std::tie(wanted, laidAside, table, clubTable) =
                std::tie(asked->wanted, asked->laidAside, asked->table, asked->clubTable);
            screen["Name"].input(asked->name);
        }
        if (forSale) takeStatus(*forSale ? eTransferSearchStatus::Listed : eTransferSearchStatus::LoanListed);
        screen["Name"].text(GetText("search-club-player")).onChange([this] { Search(); });
        screen["Reset"].onClick([this] { searchWith([this] { Reset(); }); });
        drawCriteria();
        Search(isSameList);
    }
    ScreenOptions AsItStands() const override {
        return Enquiry{wanted, laidAside, screen["Name"].input(), table, clubTable};
    }

  private:
    struct Enquiry {
        Criteria wanted;
        std::optional<Criteria> laidAside;
        std::string name;
        SortTable<int> table; // in the order that was chosen
        SortTable<short> clubTable;
    };
    Criteria wanted = everybody();
    std::optional<Criteria> laidAside; // while a name is looked for among everybody
    SortTable<int> table = MakePlayerTable();
    SortTable<short> clubTable = MakeClubTable();
    std::vector<int> nationalities, roles;

    void Reset() {
        laidAside.reset();
        wanted = everybody();
        wanted.interestedOnly = true; // who comes first wants to come, and can be paid
        wanted.maxVal = highestValueForUser();
        if (Game::ChallengeMode && wanted.Search().empty()) wanted.maxVal = Any; // its rule may leave nobody
        screen["Name"].input("");
    }

    void layCriteriaAside(bool isByName) {
        if (isByName == laidAside.has_value()) return;
        if (isByName) {
            laidAside = std::exchange(wanted, everybody());
        } else {
            wanted = *std::exchange(laidAside, {});
        }
        drawCriteria();
    }

    // What the person chooses counts beside what he had chosen before, and a name no longer.
    void searchWith(const std::function<void()>& choice) {
        screen["Name"].input("");
        layCriteriaAside(false);
        choice();
        drawCriteria();
        Search();
    }

    void Search(bool isSameList = false) {
        const std::string name = PlainLetters(TypedName(screen["Name"]));
        const bool isByName = !name.empty();
        layCriteriaAside(isByName);
        wanted.searchString = name;
        PlayerSearch asked = wanted;
        if (!haveClubs()) asked.countryID = asked.leagueID = asked.clubID = 0;
        std::vector<int> players = isByName ? asked.SearchByName() : asked.Search();
        const std::size_t found = players.size();
        std::string count = Util::NumberFormatter(found);
        if (found > MostRows) count = std::to_string(MostRows) + "/" + count;
        std::vector<short> clubs = isByName ? ClubList::FindByName(name) : std::vector<short>();
        screen["Clubs"].shown(!clubs.empty());
        table.Show(screen["Players"], std::move(players), isSameList, "Rating");
        clubTable.Show(screen["Clubs"], std::move(clubs), isSameList, "Rating");
        screen["Count"].text(GetText("players-found", {{"Number", count}}));
        screen["Nothing"].text(GetText("gn-No-Results")).shown(found == 0);
    }

    // --- Criteria

    // A list whose first line means any
    void Offer(const char* name, const std::string& any, std::vector<std::string> texts, int chosen,
               std::function<void(int)> take) {
        texts.insert(texts.begin(), any);
        ui::Element& list = screen["Criteria"][name];
        list.options(std::move(texts)).chosen(chosen).onChange([this, &list, take = std::move(take)] {
            searchWith([&take, line = list.chosen() - 1] { take(line); });
        });
    }

    void offerIds(const char* name, const char* anyKey, std::vector<FilterOption> options, int& member) {
        options.insert(options.begin(), {0, GetText(anyKey), ""});
        member = Helpers::SetFilter(screen["Criteria"][name], options, member,
                                    [this, &member](int id) { searchWith([&member, id] { member = id; }); });
    }

    void drawCriteria() {
        drawStatus();
        drawPositions();
        drawRoles();
        drawRanges();
        drawPlaces();
        drawContract();
    }

    // Whoever is borrowed or free may be worth more than there is money: his value has a limit of its own.
    void takeStatus(eTransferSearchStatus status) {
        const auto costsFee = [](eTransferSearchStatus of) {
            return of != eTransferSearchStatus::LoanListed && of != eTransferSearchStatus::FreeAgent;
        };
        if (costsFee(status) != costsFee(wanted.TransferSearchStatus))
            std::swap(wanted.maxVal, wanted.otherMaxVal);
        if (wanted.maxVal < wanted.minVal) wanted.maxVal = Any;
        wanted.TransferSearchStatus = status;
    }

    bool haveClubs() const { return wanted.TransferSearchStatus != eTransferSearchStatus::FreeAgent; }

    void drawStatus() {
        std::vector<std::string> names;
        int chosen = 0;
        for (const auto& [status, key] : Statuses) {
            if (status == wanted.TransferSearchStatus) chosen = static_cast<int>(names.size());
            names.push_back(GetText(key));
        }
        screen["Status"].options(names).chosen(chosen).onChange([this] {
            searchWith([this, line = screen["Status"].chosen()] { takeStatus(Statuses[line].status); });
        });
        const bool isOn = wanted.interestedOnly;
        screen["Interested"].text(GetText("interested")).selected(isOn).onClick([this, isOn] {
            searchWith([this, isOn] { wanted.interestedOnly = !isOn; });
        });
    }

    // Several can be wanted: each tap takes one in or out.
    void drawPositions() {
        constexpr int MostNamed = 4; // there is no room for more
        const std::vector<int> positions = GetAllPlayerPositions();
        std::vector<std::string> names, marks = {""}, chosen;
        for (const int position : positions) {
            names.push_back(Helpers::GetPlayerPositionString(position));
            const bool isWanted = std::ranges::count(wanted.selectedPositions, position) > 0;
            marks.push_back(isWanted ? "✓" : "");
            if (isWanted) chosen.push_back(names.back());
        }
        Offer("Position", GetText("position"), names, chosen.empty() ? 0 : -1,
              [this, positions, shown = wanted.selectedPositions](int line) {
                  wanted.selectedPositions = shown;
                  if (line < 0) return wanted.selectedPositions.clear();
                  const int position = positions.at(line);
                  if (std::erase(wanted.selectedPositions, position) == 0)
                      wanted.selectedPositions.push_back(position);
              });
        ui::Element& list = screen["Criteria/Position"].set("notes", marks).set("several", true);
        if (const int more = static_cast<int>(chosen.size()) - MostNamed; more > 0) {
            chosen.resize(MostNamed);
            chosen.back() += " " + Translation::WithSign("+", std::to_string(more));
        }
        if (!chosen.empty()) list.text(Translation::List(chosen));
    }

    void drawRoles() {
        std::vector<FilterOption> options;
        for (const int role : roles) options.push_back({role, Helpers::GetPlayerDescriptionString(role), ""});
        offerIds("Role", "player-roles", options, wanted.roleID);
    }

    // Two lists with the same steps: from, and up to. One that contradicts the other frees it.
    void offerRange(const std::string& what, const char* fromKey, const char* upToKey,
                    std::span<const int> steps, std::string (*textOf)(int), int& least, int& most) {
        std::vector<std::string> from, upTo;
        for (const int step : steps) {
            from.push_back(GetText("from-amount", {{"Amount", textOf(step)}}));
            upTo.push_back(GetText("up-to-amount", {{"Amount", textOf(step)}}));
        }
        const auto lineOf = [steps](int value) {
            const auto found = std::ranges::find(steps, value);
            return found == steps.end() ? 0 : static_cast<int>(found - steps.begin()) + 1;
        };
        Offer(("Min" + what).c_str(), GetText(fromKey), from, lineOf(least),
              [&least, &most, steps](int line) {
                  least = line < 0 ? 0 : steps[line];
                  if (most < least) most = Any;
              });
        Offer(("Max" + what).c_str(), GetText(upToKey), upTo, lineOf(most), [&least, &most, steps](int line) {
            most = line < 0 ? Any : steps[line];
            if (least > most) least = 0;
        });
    }

    void drawRanges() {
        constexpr auto number = [](int value) { return std::to_string(value); };
        constexpr auto money = [](int value) { return Helpers::GetValueText(value); };
        offerRange("Age", "age-from", "age-up-to", Ages, number, wanted.minAge, wanted.maxAge);
        offerRange("Rating", "rating-from", "rating-up-to", Ratings, number, wanted.minRating,
                   wanted.maxRating);
        offerRange("Value", "value-from", "value-up-to", Values, money, wanted.minVal, wanted.maxVal);
    }

    void drawPlaces() {
        offerIds("Nationality", "nationality", Helpers::GetCountryOptions(nationalities), wanted.natID);
        offerIds("Country", "country", Helpers::GetCountryOptions(PlayerSearch::GetCountries()),
                 wanted.countryID);
        screen["Criteria/Country"].enabled(haveClubs());
        const std::vector<int> leagues = Game::instance->getLeagueIDsForAssoc(wanted.countryID);
        offerIds("League", "league", Helpers::GetLeagueOptions(leagues), wanted.leagueID);
        screen["Criteria/League"].enabled(haveClubs() && !leagues.empty());
        std::vector<FilterOption> clubs;
        for (const int id : clubsOf(wanted.leagueID))
            clubs.push_back({id, nameOfClub(id), ImageController::Club(id)});
        offerIds("Club", "club", clubs, wanted.clubID);
        screen["Criteria/Club"].enabled(haveClubs() && !clubs.empty());
    }

    void drawContract() {
        constexpr int months[] = {3, 6, 12, 18, 24};
        std::vector<std::string> texts;
        for (int step = 1; step < static_cast<int>(SearchEnquiry::All); ++step)
            texts.push_back(Translation::GetContractSearchEnquiryString(static_cast<SearchEnquiry>(step)));
        const bool isAny = wanted.ContractSearchStatus == SearchEnquiry::All;
        Offer("Contract", GetText("contract"), texts,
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
