#include "development/CoachReports.h"

#include "club/Facilities.h"
#include "club/FacilityManager.h"
#include "core/ScoutingConstants.h"
#include "core/Translation.h"
#include "development/Scout.h"
#include "development/Scouting.h"
#include "game/Game.h"
#include "game/UI.h"
#include "online/AnalyticsLogger.h"
#include "online/CustomerDataController.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/squad/PlayerSquad.h"
#include "world/Club.h"

#include <algorithm>

using namespace Constants;
using Translation::GetText;

namespace {

constexpr int DaysToWrite = 30;

// "coach-report-current-good-1"
std::string SentenceKey(const char* about, int description) {
    static const Dictionary<int, const char*> words = {{CONST_SCOUT_REPORT_WORLD_CLASS, "world-class"},
                                                       {CONST_SCOUT_REPORT_EXCELLENT, "excellent"},
                                                       {CONST_SCOUT_REPORT_VERY_GOOD, "very-good"},
                                                       {CONST_SCOUT_REPORT_GOOD, "good"},
                                                       {CONST_SCOUT_REPORT_DECENT, "decent"}};
    const std::string key =
        std::string("coach-report-") + about + "-" + words.get(description, "not-good-enough");
    if (description == CONST_SCOUT_REPORT_WORLD_CLASS) return key;
    return key + "-" + std::to_string(Game::Rand.Int(2));
}

// The best of the user's squad where he plays best; himself where there are too few.
std::vector<int> SimilarPlayers(int playerID) {
    constexpr int Number = 3;
    std::vector<int> similar = Club::GetPlayers(Game::GetCurrentUserClubID())->players;
    const int position = Player::GetPosition(playerID, true);
    std::erase_if(similar, [&](int id) { return !(Player::GetPosition(id) & position); });
    std::ranges::stable_sort(similar, std::greater{}, Player::GetDisplayRating);
    similar.resize(Number, playerID);
    return similar;
}

} // namespace

const CoachReport* CoachReports::Find(int playerID) {
    return Game::instance->g_scouting->CoachReports.find(playerID);
}

bool CoachReports::IsReportInProgress(int playerID) {
    const CoachReport* report = Find(playerID);
    return report && Game::instance->CurrentDate < report->dateend;
}

int CoachReports::GetNumberInProgress() {
    return static_cast<int>(
        std::ranges::count_if(Game::instance->g_scouting->CoachReports.keys(), IsReportInProgress));
}

bool CoachReports::Request(int playerID) {
    if (GetNumberInProgress() >= MaximumInProgress) {
        UI::ShowToast(GetText("coaching-report-maximum-allowed", {{"n", std::to_string(MaximumInProgress)}}));
        return false;
    }
    CoachReport report = GenerateReport(playerID);
    report.lastWords = GetWords(playerID);
    Game::instance->g_scouting->CoachReports[playerID] = std::move(report);
    return true;
}

std::vector<std::string> CoachReports::GetWords(int playerID) {
    const CoachReport* report = Find(playerID);
    if (!report) return {};
    if (IsReportInProgress(playerID)) return report->lastWords;
    return {report->currentAbility, report->potentialAbility};
}

CoachReport CoachReports::GenerateReport(int playerID) {
    const PlayerData& player = Player::Get(playerID);
    const ScoutDescriptions says =
        ScoutDescriptions::Decode(Scout::Coach().AnalysePlayer(playerID).prediction);
    CoachReport report;
    report.datestart = Game::instance->CurrentDate;
    report.dateend = report.datestart.addDays(DaysToWrite);
    const int level = Facilities::GetFacilityLevel(FacilityManager::Training);
    report.CoachingFacilityRating = static_cast<float>(level) * 1.6666666f / 10;
    report.currentAbility = SentenceKey("current", says.rating);
    report.currentRating = Player::GetDisplayRating(playerID);
    // Nothing to add isn't the end: who still grows is not written off, and nobody else is promised more.
    const bool isGrowing = Player::GetRatingState(playerID) == PlayerRatingState::INCREASING;
    if (says.potential != 0 || !isGrowing)
        report.potentialAbility = SentenceKey("potential", isGrowing ? says.potential : 0);
    report.potentialRatingRange = {player.Potential, player.Potential};
    report.similarPlayerIDs = SimilarPlayers(playerID);
    return report;
}

std::string CoachReports::Say(const std::string& ability, int playerID) {
    constexpr int WorldClass = 93;
    if (!Translation::Exists(ability)) return ability; // careers of earlier versions keep the sentence
    const bool isAboveLeague = Player::GetRating(playerID) >= WorldClass;
    return GetText(ability,
                   {{"Player Name", Player::GetSurname(playerID)},
                    {"level", GetText(isAboveLeague ? "coach-report-of-world" : "coach-report-of-league")}});
}

int CoachReports::GetFinishCost(int playerID) {
    const int days = (Find(playerID)->dateend - Game::instance->CurrentDate).days();
    return days < 9 ? 30 : days < 17 ? 60 : 180;
}

void CoachReports::BuyFinish(int playerID, std::function<void()> whenDone) {
    if (!IsReportInProgress(playerID)) return;
    CustomerDataController::ConsumeItem(
        0, GetFinishCost(playerID), [playerID, whenDone = std::move(whenDone)] {
            CoachReport& report = Game::instance->g_scouting->CoachReports.at(playerID);
            report.dateend = Game::instance->CurrentDate;
            whenDone();
        });
}
