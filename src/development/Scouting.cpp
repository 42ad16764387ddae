#include "development/Scouting.h"

#include "club/Facilities.h"
#include "club/FacilityManager.h"
#include "core/FacilitiesConfig.h"
#include "core/PlayerConstants.h"
#include "core/PreferenceKeys.h"
#include "core/Translation.h"
#include "development/Scout.h"
#include "development/YouthManager.h"
#include "game/Game.h"
#include "game/TasklistManager.h"
#include "game/UI.h"
#include "online/AnalyticsLogger.h"
#include "online/CareerEvents.h"
#include "online/CustomerDataController.h"
#include "platform/Preferences.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/ability/Attributes.h"
#include "shop/AdsController.h"
#include "world/Club.h"
#include "world/CountryData.h"

#include <algorithm>
#include <ranges>
#include <tuple>

using namespace FacilitiesConfig;
using namespace FacilitiesConstants;
using Translation::GetText;

namespace {

int NetworkLevel() {
    return Facilities::GetFacilityLevel(FacilityManager::ScoutingNetwork);
}

bool Refuse(const char* reasonKey) {
    UI::ShowToast(GetText(reasonKey));
    return false;
}

} // namespace

int ScoutingOptions::PositionMask() const {
    int mask = 0;
    for (const int position : positions) mask |= position;
    return mask;
}
bool ScoutingOptions::IsForKeepers() const {
    return PositionMask() == Constants::PLAYER_POS_GK;
}

// --- What the network gives

int Scouting::GetNoOfScouts(int level) {
    return SCOUT_NO_OF_SCOUTS_BASE_AMOUNT + Facilities::GetUpgradeIncrease(SCOUTING_NO_OF_SCOUTS, level);
}
int Scouting::GetScoutReportReturnTime(int level) {
    return SCOUT_REPORT_RETURN_TIME_BASE_AMOUNT
           - Facilities::GetUpgradeIncrease(SCOUTING_REPORT_RETURN_TIME, level);
}
int Scouting::GetResultsAmount(int level) {
    return SCOUT_RESULTS_RETURNED + Facilities::GetUpgradeIncrease(SCOUTING_RESULTS, level);
}
int Scouting::GetNationsSelectable(int level) {
    return SCOUT_NATION_BASE_AMOUNT + Facilities::GetUpgradeIncrease(SCOUTING_NATIONS, level);
}
int Scouting::GetPositionsSelectable(int level) {
    return SCOUT_POSITION_BASE_AMOUNT + Facilities::GetUpgradeIncrease(SCOUTING_POSITION, level);
}
int Scouting::GetScoutPotentialRange() {
    return SCOUTING_REPORT_RANGE - Facilities::GetUpgradeLevel(SCOUTING_POTENTIAL);
}
int Scouting::GetScoutRatingRange() {
    return SCOUTING_REPORT_RANGE - Facilities::GetUpgradeLevel(SCOUTING_OVERALL);
}

RGYBCompatibility Scouting::GetChemistry(int playerID) {
    return RGYBCodeHelpers::GetCodeCompatibility(Club::GetRGYBCode(Game::GetCurrentUserClubID()),
                                                 Player::GetRGYBCode(playerID));
}

// A scout who isn't sure takes a player's character for one beside it. He always thinks the same of him.
RGYBCompatibility Scouting::JudgeChemistry(int playerID) {
    constexpr int MostStars = 5, ErrorPerStar = 8; // percent
    Game& game = *Game::instance;
    const RGYBCompatibility fit = GetChemistry(playerID);
    const int error = (MostStars - Facilities::GetUpgradeLevel(SCOUTING_COMPATIBILITY)) * ErrorPerStar;
    const SeededDraw draw(game.Random, game.Seed + playerID);
    if (game.Random.GetRand(100) >= error) return fit;
    if (fit != RGYBCompatibility::Medium) return RGYBCompatibility::Medium;
    return game.Random.GetRand(2) == 0 ? RGYBCompatibility::High : RGYBCompatibility::Low;
}

// --- The scouts

// A career's scouts always get the same ids, and with them the same judgement.
void Scouting::Init() {
    Game& game = *Game::instance;
    const int club = Game::GetCurrentUserClubID() != 0 ? Game::GetCurrentUserClubID() : game.g_startClubID;
    const SeededDraw draw(game.Random, game.Seed + club);
    while (static_cast<int>(Scouts.size()) < GetNoOfScouts(NetworkLevel())) {
        const int id = game.Random.GetRand();
        if (!std::ranges::count(Scouts, id)) Scouts.push_back(id);
    }
}

void Scouting::ResetScouts() {
    constexpr int ScoutsWhoStay = 2;
    ScoutingSearch.clear();
    LastSearch = {}; // it may ask for more than they can do now
    if (static_cast<int>(Scouts.size()) > ScoutsWhoStay) Scouts.resize(ScoutsWhoStay);
    Init();
}

const ScoutSearch* Scouting::GetCurrentSearch(int scoutId) const {
    const auto search = std::ranges::find_if(
        ScoutingSearch, [&](const ScoutSearch& any) { return any.staffid == scoutId && any.IsRunning(); });
    return search == ScoutingSearch.end() ? nullptr : &*search;
}
ScoutSearch* Scouting::GetCurrentSearch(int scoutId) {
    return const_cast<ScoutSearch*>(std::as_const(*this).GetCurrentSearch(scoutId));
}

int Scouting::GetAvailableScoutId() const {
    const int places = GetNoOfScouts(NetworkLevel()); // a reset may have left a scout more
    for (const int id : Scouts | std::views::take(places)) {
        if (!GetCurrentSearch(id)) return id;
    }
    return -1;
}

int Scouting::GetBusyScoutAmount() const {
    return static_cast<int>(
        std::ranges::count_if(Scouts, [&](int id) { return GetCurrentSearch(id) != nullptr; }));
}

// --- Assignments

ScoutSearch& Scouting::AddSearch(int scoutId, ScoutAssignmentTypes type) {
    const DateTime now = Game::instance->CurrentDate;
    const auto seconds = (now - DateTime(1970, 1, 1)).ticks / TimeSpan::TicksPerSecond;
    const auto number = static_cast<std::int64_t>(ScoutingSearch.size());
    ScoutSearch& search = ScoutingSearch.emplace_back();
    search.searchid = std::to_string(seconds + number + scoutId);
    search.staffid = scoutId;
    search.type = type;
    search.datestart = now;
    Preferences::Set(Constants::PREFS_ANALYTICS_RUN_SCOUT, 1);
    return search;
}

bool Scouting::StartSearch(int scoutId, ScoutAssignmentTypes type, const ScoutingOptions& options) {
    if (GetCurrentSearch(scoutId)) return false;
    AddSearch(scoutId, type).options = options;
    return true;
}

bool Scouting::CreateScoutCountryReport(int scoutId, const ScoutingOptions& options) {
    return StartSearch(scoutId, ScoutAssignmentTypes::Country, options);
}
bool Scouting::CreateScoutLeagueReport(int scoutId, const ScoutingOptions& options) {
    return StartSearch(scoutId, ScoutAssignmentTypes::League, options);
}
bool Scouting::CreateScoutClubReport(int scoutId, const ScoutingOptions& options) {
    return StartSearch(scoutId, ScoutAssignmentTypes::Club, options);
}

bool Scouting::CreateScoutPlayerReport(int playerID) {
    const int scout = GetAvailableScoutId();
    if (scout == -1) return Refuse("no-available-scouts");
    const short club = Player::GetClubID(playerID);
    const int continent = CountryData::GetContinent(Club::GetCountryDataID(club));
    if (club != 0 && !std::ranges::count(GetAvailableSearchNations(), continent))
        return Refuse("scout-player-invalid");
    AddSearch(scout, ScoutAssignmentTypes::Player).id = {playerID, 0};
    return true;
}

std::vector<int> Scouting::GetAvailableSearchNations() const {
    const int own = CountryData::GetContinent(Club::GetCountryDataID(Game::GetCurrentUserClubID()));
    const std::size_t number = GetNationsSelectable(NetworkLevel());
    std::vector<int> continents = {own};
    for (const int continent : {1, 2, 3, 4, 6}) { // nobody looks in Africa but who is at home there
        if (continents.size() < number && continent != own) continents.push_back(continent);
    }
    return continents;
}

const ScoutSearch* Scouting::IsPlayerBeingScouted(int playerID) const {
    const auto search = std::ranges::find_if(ScoutingSearch, [&](const ScoutSearch& any) {
        return any.IsRunning() && any.type == ScoutAssignmentTypes::Player && any.id[0] == playerID;
    });
    return search == ScoutingSearch.end() ? nullptr : &*search;
}

void Scouting::CallBackFrom(int playerID) {
    std::erase_if(ScoutingSearch, [&](const ScoutSearch& search) {
        return search.IsRunning() && search.type == ScoutAssignmentTypes::Player && search.id[0] == playerID;
    });
}

DateTime Scouting::GetReturnDate(const ScoutSearch& search) const {
    return search.datestart.addDays(GetScoutReportReturnTime(NetworkLevel()));
}

// --- At once

int Scouting::GetFinishCost(const ScoutSearch& search) const {
    constexpr int NearlyThere = 8; // days
    const int cost = search.type == ScoutAssignmentTypes::Country ? SCOUTING_CREDITS_AMOUNT
                                                                  : SCOUTING_PLAYER_CREDITS_AMOUNTS;
    const int days = (GetReturnDate(search) - Game::instance->CurrentDate).days();
    return days < NearlyThere ? cost / 2 : cost;
}

// The search draws the same players again when it is paid for.
bool Scouting::FindsAnybody(const ScoutSearch& search) const {
    if (search.type == ScoutAssignmentTypes::Player) return !Player::Get(search.id[0]).GetRetired();
    RNG& random = Game::instance->Random;
    const SeededDraw draw(random, random.GetSeed());
    return !Scout::OnAssignment(search.staffid, true).FindPlayers(search).empty();
}

void Scouting::BuyFinishReport(const std::string& searchId, int credits, std::function<void()> whenDone) {
    const ScoutSearch* search = GetScoutSearchById(searchId);
    if (!search || !search->IsRunning()) return whenDone(); // he is back already
    if (!FindsAnybody(*search)) {                           // nobody pays for an empty report
        ProcessUncompleteScoutReports(searchId);
        TellOfEmptyReports();
        return whenDone();
    }
    const AnalyticsLogger::Parameters spent = {{"creditsSpent", "creditsSpent_" + std::to_string(credits)}};
    AnalyticsLogger::LogEvent("scoutFindPlayersRushed", spent);
    CustomerDataController::ConsumeItem(
        0, credits,
        [searchId, credits, spent, whenDone = std::move(whenDone)] {
            Scouting& scouting = *Game::instance->g_scouting;
            scouting.ProcessUncompleteScoutReports(searchId);
            const ScoutSearch* report = scouting.GetScoutSearchById(searchId);
            const bool isPlayer = report && report->type == ScoutAssignmentTypes::Player;
            AnalyticsLogger::LogEvent(isPlayer ? "scouting_playerrushed" : "scouting_assignmentrushed",
                                      spent);
            CareerEvents::LogInGamePurchaseEvent("scoutreport", credits);
            whenDone();
        },
        {{"reportid", searchId}});
}

void Scouting::EarnWeek(const std::string& searchId, std::function<void()> whenDone) {
    constexpr int Week = 7;
    AnalyticsLogger::LogEvent("scoutFindPlayersAd");
    AdsController::ShowRewardVideo([searchId, whenDone = std::move(whenDone)] {
        Scouting& scouting = *Game::instance->g_scouting;
        if (ScoutSearch* search = scouting.GetScoutSearchById(searchId))
            search->datestart = search->datestart.addDays(-Week);
        if (scouting.ProcessUncompleteScoutReports()) scouting.TellOfEmptyReports();
        AnalyticsLogger::LogEvent("adReward_scoutreport");
        whenDone();
    });
}

// --- The days

bool Scouting::Process() {
    const bool isAnyBack = ProcessUncompleteScoutReports();
    DeleteOldReports();
    return isAnyBack;
}

bool Scouting::ProcessUncompleteScoutReports(const std::string& searchId) {
    Game& game = *Game::instance;
    const bool isPaid = !searchId.empty();
    bool isAnyBack = false;
    for (ScoutSearch& search : ScoutingSearch) {
        const bool isDue = GetReturnDate(search).date() <= game.CurrentDate;
        if (!search.IsRunning() || !(isDue || (isPaid && search.searchid == searchId))) continue;
        if (!std::ranges::count(Scouts, search.staffid)) continue;
        Scout::OnAssignment(search.staffid, isPaid).Process(search);
        if (!search.results.empty()) game.g_taskListManager->CreateTask(TaskType::ScoutReturned);
        isAnyBack = true;
    }
    return isAnyBack;
}

void Scouting::TellOfEmptyReports() const {
    const bool foundNobody = std::ranges::any_of(ScoutingSearch, [](const ScoutSearch& search) {
        return search.IsReport() && search.results.empty() && search.dateend == Game::instance->CurrentDate;
    });
    if (foundNobody) UI::ShowToast(GetText("scout-found-nobody"));
}

// Whom they showed can be found again then.
void Scouting::DeleteOldReports() {
    constexpr int DaysToKeep = 180;
    const DateTime now = Game::instance->CurrentDate;
    const auto isOld = [now](DateTime date) { return (now - date).days() > DaysToKeep; };
    std::erase_if(ScoutingSearch,
                  [&](const ScoutSearch& search) { return search.IsReport() && isOld(search.dateend); });
    PlayersScouted.removeIf([&](int, const ScoutedAttributesPlayer& known) { return isOld(known.date); });
}

// --- Reports

ScoutSearch* Scouting::GetScoutSearchById(const std::string& searchId) {
    const auto search =
        std::ranges::find(ScoutingSearch.rbegin(), ScoutingSearch.rend(), searchId, &ScoutSearch::searchid);
    return search == ScoutingSearch.rend() ? nullptr : &*search;
}

ScoutSearchPlayer* Scouting::FindPlayerReportWithinScoutReports(int playerID) {
    for (auto search = ScoutingSearch.rbegin(); search != ScoutingSearch.rend(); ++search) {
        if (!search->IsReport()) continue;
        const auto found = std::ranges::find(search->results, playerID, &ScoutSearchPlayer::playerid);
        if (found != search->results.end()) return &*found;
    }
    return nullptr;
}

void Scouting::DeleteCoachReports() {
    constexpr double daysOfSixMonths = 6 * 30.436875;
    const DateTime now = Game::instance->CurrentDate;
    CoachReports.removeIf(
        [&](int, const CoachReport& report) { return (now - report.dateend).days() > daysOfSixMonths; });
}

const ScoutSearchPlayer& Scouting::GetOwnPlayerPotential(int playerID) {
    constexpr int HighestRating = 99;
    const bool isFromAcademy = Game::instance->g_youthManager->GetYouthPredictions(playerID);
    const int level = std::max(isFromAcademy ? Facilities::GetUpgradeLevel(YOUTH_POTENTIAL_REPORT) : 0,
                               Facilities::GetUpgradeLevel(SCOUTING_POTENTIAL));
    const auto estimate = std::ranges::find_if(ScoutingSearch, [&](const ScoutSearch& search) {
        return search.type == ScoutAssignmentTypes::OwnPlayer && search.id[0] == playerID;
    });
    const bool isNew = estimate == ScoutingSearch.end(), isKnown = !isNew && estimate->id[1] >= level;
    if (!isNew && !isKnown) ScoutingSearch.erase(estimate);
    if (!isKnown) {
        ScoutSearch& search = ScoutingSearch.emplace_back();
        search.type = ScoutAssignmentTypes::OwnPlayer;
        search.id = {playerID, level};
        ScoutSearchPlayer& found = search.results.emplace_back();
        found.playerid = playerID;
        std::tie(found.lowerPotential, found.higherPotential) =
            Scout::RangeAround(playerID, Player::Get(playerID).Potential, SCOUTING_REPORT_RANGE - level);
    }
    // He has grown since: what he can do already isn't ahead of him.
    ScoutSearchPlayer& found = (isKnown ? *estimate : ScoutingSearch.back()).results.front();
    found.lowerPotential = std::max(found.lowerPotential, Player::GetDisplayRating(playerID));
    found.higherPotential = std::clamp(found.higherPotential, found.lowerPotential,
                                       std::max(HighestRating, found.lowerPotential));
    return found;
}
