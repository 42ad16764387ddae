#include "screens/scouting/ScoutSearch.h"

#include "club/Facilities.h"
#include "club/FacilityManager.h"
#include "core/CompetitionConstants.h"
#include "core/Money.h"
#include "core/PositionText.h"
#include "core/ScoutingConstants.h"
#include "core/SearchEnquiry.h"
#include "core/Translation.h"
#include "development/Scout.h"
#include "development/Scouting.h"
#include "game/Game.h"
#include "game/TasklistManager.h"
#include "game/UI.h"
#include "online/AnalyticsLogger.h"
#include "players/ability/Attributes.h"
#include "transfers/PlayerSearch.h"
#include "ui/ImageController.h"
#include "ui/ModalStack.h"
#include "ui/parts/Filters.h"
#include "world/Club.h"
#include "world/ClubFigures.h"
#include "world/CountryData.h"
#include "world/LeagueData.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>

using namespace Constants;
using Translation::GetText;

namespace {

constexpr int LowestAge = 15;
constexpr std::array<double, 11> Values = {100'000,
                                           250'000,
                                           500'000,
                                           1'000'000,
                                           2'500'000,
                                           5'000'000,
                                           10'000'000,
                                           20'000'000,
                                           35'000'000,
                                           60'000'000,
                                           ScoutingOptions::TopValue};

int networkLevel() {
    return Facilities::GetFacilityLevel(FacilityManager::ScoutingNetwork);
}

// A tap takes it out, or in while there is room.
bool Toggle(std::vector<int>& chosen, int one, int most) {
    if (std::erase(chosen, one) > 0) return true;
    if (static_cast<int>(chosen.size()) >= most) return false;
    chosen.push_back(one);
    return true;
}

// Where scouts may look; Australia plays in Asia.
std::vector<int> countriesOffered() {
    std::vector<int> continents = Game::instance->g_scouting->GetAvailableSearchNations();
    if (std::ranges::count(continents, CONST_CONTINENT_ASIA)) continents.push_back(CONST_CONTINENT_AUSTRALIA);
    std::vector<int> countries = PlayerSearch::GetCountries();
    std::erase_if(countries,
                  [&](int id) { return !std::ranges::count(continents, CountryData::GetContinent(id)); });
    return countries;
}

void Track(const ScoutingOptions& wanted) {
    const auto age = [](int years) { return years == 0 ? "None" : std::to_string(years); };
    std::string positions;
    for (const int position : wanted.positions)
        positions += Helpers::GetBasicPositionAnalyticString(position);
    constexpr const char* statuses[] = {"None", "NotListed", "LoanListed", "TransferListed", "FreeAgent"};
    AnalyticsLogger::LogEvent("scoutFindPlayers",
                              {{"ageMin", "ageMin_" + age(wanted.age[0])},
                               {"ageMax", "ageMax_" + age(wanted.age[1])},
                               {"position", "position_" + (positions.empty() ? "None" : positions)},
                               {"transferStatus", std::string("transferStatus_")
                                                      + statuses[static_cast<int>(wanted.transferStatus)]}});
}

class ScoutSearchModal {
  public:
    ScoutSearchModal(ui::Element& dialog, int scoutId) : dialog(dialog), scoutId(scoutId) {
        dialog["Tabs"]
            .options({GetText("find-players"), GetText("club"), GetText("league")})
            .chosen(0)
            .onChange([this] {
                place = 0; // clubs and leagues have the same numbers
                draw();
            });
        dialog["Players/Search"].text(GetText("search")).onClick([this] { search(); });
        dialog["Players/Reset"].text(GetText("reset")).onClick([this] { use({}); });
        const ScoutingOptions& last = Game::instance->g_scouting->LastSearch;
        dialog["Players/Previous"]
            .text(GetText("last-search"))
            .enabled(last != ScoutingOptions{})
            .onClick([this, last] { use(last); });
        draw();
    }

  private:
    ui::Element& dialog;
    const int scoutId;
    ScoutingOptions wanted;
    int country = 0; // these: on the pages of clubs and leagues
    int place = 0;   // the club or league

    void use(const ScoutingOptions& options) {
        wanted = options;
        draw();
    }

    void draw() {
        const int page = dialog["Tabs"].chosen();
        dialog["Players"].shown(page == 0);
        dialog["Places"].shown(page != 0);
        page == 0 ? drawPlayersPage() : drawPlacesPage(page == 1);
    }

    // --- Players

    void drawPlayersPage() {
        drawPositions();
        drawCountries();
        drawAges();
        drawValues();
        drawOthers();
    }

    static std::string countOf(const char* textKey, const std::vector<int>& chosen, int most) {
        return fmt::format("{} {}/{}", GetText(textKey), chosen.size(), most);
    }

    void toggle(std::vector<int>& chosen, int one, int most) {
        const bool wasForKeepers = wanted.IsForKeepers();
        if (most == 1 && !std::ranges::count(chosen, one)) chosen.clear(); // the new choice takes its place
        if (!Toggle(chosen, one, most)) return UI::ShowToast(GetText("selected-max-number"));
        if (wanted.IsForKeepers() != wasForKeepers) wanted.attributes.clear(); // theirs are others
        if (&chosen == &wanted.country) {
            wanted.league = 0;
            if (isForFreeAgents()) wanted.transferStatus = TransferStatusScoutTypes::ANY;
        }
        draw();
    }

    // They play in no country: whoever asks for one doesn't ask for the other.
    bool isForFreeAgents() const { return wanted.transferStatus == TransferStatusScoutTypes::FREE_AGENT; }

    void drawPositions() {
        const int most = Scouting::GetPositionsSelectable(networkLevel());
        ui::Element& panel = dialog["Players/Positions"];
        panel["Title"].text(countOf("positions", wanted.positions, most));
        for (auto [row, position] : ui::rowsOf(panel["Rows"], GetAllPlayerPositions())) {
            row.text(Helpers::GetPlayerPositionString(position))
                .selected(std::ranges::count(wanted.positions, position) > 0)
                .onClick([this, position = position, most] { toggle(wanted.positions, position, most); });
        }
    }

    void drawCountries() {
        const int most = Scouting::GetNationsSelectable(networkLevel());
        ui::Element& panel = dialog["Players/Countries"];
        panel["Title"].text(countOf("country", wanted.country, most));
        for (auto [row, id] : ui::rowsOf(panel["Rows"], countriesOffered())) {
            row["Flag"].picture(ImageController::Flag(id));
            row["Name"].text(CountryData::GetName(id));
            row.selected(std::ranges::count(wanted.country, id) > 0).onClick([this, id = id, most] {
                toggle(wanted.country, id, most);
            });
        }
    }

    // A list whose first line means any
    void offer(const char* name, std::vector<std::string> texts, int chosen, std::function<void(int)> take) {
        texts.insert(texts.begin(), GetText("any"));
        ui::Element& list = dialog["Players"][name];
        list.options(std::move(texts)).chosen(chosen).onChange([this, &list, take = std::move(take)] {
            take(list.chosen());
            draw();
        });
    }

    void drawAges() {
        std::vector<std::string> texts;
        for (int age = LowestAge; age <= ScoutingOptions::TopAge; ++age)
            texts.push_back(std::to_string(age) + (age == ScoutingOptions::TopAge ? "+" : ""));
        const auto lineOf = [](int age) { return age == 0 ? 0 : age - LowestAge + 1; };
        const auto ageOf = [](int line) { return line == 0 ? 0 : line + LowestAge - 1; };
        offer("MinAge", texts, lineOf(wanted.age[0]), [this, ageOf](int line) {
            const int oldest = wanted.age[1];
            const bool isAnyAge = line == 0 && (oldest == 0 || oldest >= ScoutingOptions::TopAge);
            if (isAnyAge) return void(wanted.age = {});
            wanted.age[0] = line > 0 ? ageOf(line) : LowestAge;
            if (oldest < wanted.age[0]) wanted.age[1] = ScoutingOptions::TopAge;
        });
        offer("MaxAge", texts, lineOf(wanted.age[1]), [this, ageOf](int line) {
            const bool isAnyAge = line == 0 && wanted.age[0] <= LowestAge;
            wanted.age[1] = line > 0 ? ageOf(line) : isAnyAge ? 0 : ScoutingOptions::TopAge;
            wanted.age[0] = isAnyAge ? 0 : std::clamp(wanted.age[0], LowestAge, wanted.age[1]);
        });
    }

    void drawValues() {
        std::vector<std::string> texts;
        for (const double value : Values)
            texts.push_back(Helpers::GetValueText(value) + (value == Values.back() ? "+" : ""));
        const auto lineOf = [](double value) {
            return value == 0
                       ? 0
                       : static_cast<int>(std::ranges::lower_bound(Values, value) - Values.begin()) + 1;
        };
        const auto valueOf = [](int line) { return line == 0 ? 0 : Values.at(line - 1); };
        offer("MinValue", texts, lineOf(wanted.value[0]), [this, valueOf](int line) {
            wanted.value[0] = valueOf(line);
            if (line > 0 && wanted.value[1] < wanted.value[0]) wanted.value[1] = ScoutingOptions::TopValue;
        });
        offer("MaxValue", texts, lineOf(wanted.value[1]), [this, valueOf](int line) {
            wanted.value[1] = line > 0 || wanted.value[0] == 0 ? valueOf(line) : ScoutingOptions::TopValue;
            wanted.value[0] = std::min(wanted.value[0], wanted.value[1]);
        });
    }

    void offerIds(const char* name, std::vector<FilterOption> options, int& chosen) {
        options.insert(options.begin(), {0, GetText("any"), ""});
        chosen = Helpers::SetFilter(dialog["Players"][name], options, chosen, [this, &chosen](int id) {
            chosen = id;
            draw();
        });
    }

    void drawOthers() {
        std::vector<std::string> contracts, statuses;
        for (int step = 1; step < static_cast<int>(SearchEnquiry::All); ++step)
            contracts.push_back(
                Translation::GetContractSearchEnquiryString(static_cast<SearchEnquiry>(step)));
        const int contract = wanted.contractLength;
        offer("Contract", contracts, contract < static_cast<int>(SearchEnquiry::All) ? contract : 0,
              [this](int line) { wanted.contractLength = line; });
        for (int status = 1; status <= static_cast<int>(TransferStatusScoutTypes::FREE_AGENT); ++status)
            statuses.push_back(TransferStatusText(static_cast<TransferStatusScoutTypes>(status)));
        offer("Status", statuses, static_cast<int>(wanted.transferStatus), [this](int line) {
            wanted.transferStatus = static_cast<TransferStatusScoutTypes>(line);
            if (!isForFreeAgents()) return;
            wanted.country.clear();
            wanted.league = 0;
        });
        drawLeagues();
        drawNationalities();
        drawPurpose();
        drawAttribute();
    }

    void drawLeagues() {
        std::vector<int> leagues;
        for (const int id : wanted.country) {
            for (const int league : Game::instance->getLeagueIDsForAssoc(id)) leagues.push_back(league);
        }
        offerIds("League", Helpers::GetLeagueOptions(leagues), wanted.league);
        dialog["Players/League"].enabled(!leagues.empty());
    }

    void drawNationalities() {
        std::vector<int> countries = PlayerSearch::GetNationalities();
        std::erase_if(countries, [](int id) { return !Game::instance->g_CountryData.at(id).Popular; });
        offerIds("Nationality", Helpers::GetCountryOptions(countries), wanted.nationality);
    }

    void drawPurpose() {
        const std::vector<std::string> purposes = {
            Helpers::GetScoutForString(CONST_SCOUT_FOR_STARTING_LINEUP),
            Helpers::GetScoutForString(CONST_SCOUT_FOR_SQUAD),
            Helpers::GetScoutForString(CONST_SCOUT_FOR_YOUTH_TEAM)};
        offer("Purpose", purposes, wanted.scoutfor.empty() ? 0 : wanted.scoutfor.front() + 1,
              [this](int line) {
                  wanted.scoutfor.clear();
                  if (line > 0) wanted.scoutfor.push_back(line - 1);
              });
    }

    void drawAttribute() {
        const bool isKeeper = wanted.IsForKeepers();
        std::vector<int> attributes = Attributes::GetTechnicalAttributesDisplayOrder(isKeeper);
        for (const auto& more : {Attributes::GetPhysicalAttributesDisplayOrder(isKeeper),
                                 Attributes::GetMentalAttributesDisplayOrder(isKeeper)})
            attributes.insert(attributes.end(), more.begin(), more.end());
        const std::vector<int> known = Scout::GetStrongPoints(PlayerSearch::MaskOf(wanted.positions));
        std::erase_if(attributes, [&](int id) { return !std::ranges::count(known, id); });
        std::erase_if(wanted.attributes, [&](int id) { return !std::ranges::count(known, id); });
        std::vector<std::string> names;
        for (const int id : attributes) names.push_back(Attributes::attributeIdToFullName(id, isKeeper));
        const int none = -1; // 0 is an attribute, too
        const int chosen = wanted.attributes.empty() ? none : wanted.attributes.front();
        const auto found = std::ranges::find(attributes, chosen);
        offer("Attribute", names,
              found == attributes.end() ? 0 : static_cast<int>(found - attributes.begin()) + 1,
              [this, attributes](int line) {
                  wanted.attributes.clear();
                  if (line > 0) wanted.attributes.push_back(attributes[line - 1]);
              });
    }

    int countCriteria() const {
        return !wanted.positions.empty() + (wanted.age[1] > 0) + (wanted.value[1] > 0)
               + (wanted.contractLength > 0) + !wanted.country.empty() + (wanted.league > 0)
               + (wanted.nationality > 0) + !wanted.scoutfor.empty() + !wanted.attributes.empty();
    }

    void search() {
        constexpr int Fewest = 2;
        if (countCriteria() < Fewest) return UI::ShowToast(GetText("select-search-options"));
        const ScoutingOptions options = wanted;
        if (!Game::instance->g_scouting->CreateScoutCountryReport(scoutId, options)) return;
        Game::instance->g_scouting->LastSearch = options;
        Track(options);
        Game::instance->g_taskListManager->RemoveTask(TaskType::ScoutReturned);
        leave();
    }

    static void leave() {
        Game::instance->g_taskListManager->RemoveTask(TaskType::ScoutAvailable);
        ModalController::CloseAllModals();
        UI::RefreshScreen();
    }

    // --- Clubs and leagues

    void drawPlacesPage(bool clubs) {
        ui::Element& page = dialog["Places"];
        country = Helpers::SetFilter(page["Country"], Helpers::GetCountryOptions(countriesOffered()), country,
                                     [this](int id) {
                                         country = id;
                                         draw();
                                     });
        const std::vector<int> places =
            clubs ? clubsOf(country) : Game::instance->getLeagueIDsForAssoc(country);
        if (!std::ranges::count(places, place)) { // they are others now
            place = places.empty() ? 0 : places.front();
            page["Rows"].play("top");
        }
        for (auto [row, id] : ui::rowsOf(page["Rows"], places)) {
            row["Badge"].picture(clubs ? ImageController::Club(id) : ImageController::League(id));
            row["Name"].text(clubs ? Club::GetName(id) : LeagueData::GetName(id));
            row.selected(id == place).onClick([this, id = id] {
                place = id;
                draw();
            });
        }
        page["Stars"].shown(clubs && place != 0);
        if (clubs && place != 0) page["Stars"].value(Helpers::GetSquadStars(static_cast<short>(place)));
        page["Start"].text(GetText("scout-assign")).enabled(place != 0).onClick([this, clubs] {
            send(clubs);
        });
    }

    static std::vector<int> clubsOf(int country) {
        std::vector<int> clubs;
        for (const int league : Game::instance->getLeagueIDsForAssoc(country)) {
            for (const short club : LeagueData::GetLeagueData(league).ClubIDs) {
                if (club != Game::GetCurrentUserClubID()) clubs.push_back(club);
            }
        }
        return clubs;
    }

    void send(bool toClub) {
        Scouting& scouting = *Game::instance->g_scouting;
        const bool isSent = toClub ? scouting.CreateScoutClubReport(scoutId, {.club = place})
                                   : scouting.CreateScoutLeagueReport(scoutId, {.league = place});
        if (isSent) leave();
    }
};

} // namespace

std::string TransferStatusText(TransferStatusScoutTypes status) {
    constexpr const char* keys[] = {"any", "not-listed", "loan-listed", "transfer-listed", "free-agent"};
    return GetText(keys[static_cast<int>(status)]);
}

void ModalController::ShowAssignScoutModal(int scoutId) {
    DisplayModal<ScoutSearchModal>("dialogs/ScoutSearch", GetText("find-players"), scoutId);
}
