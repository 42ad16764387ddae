// What the scouts have learnt about a player; until then, the way to send one.
#include "club/Facilities.h"
#include "club/FacilityManager.h"
#include "core/Phrases.h"
#include "core/PositionText.h"
#include "core/RGYBCode.h"
#include "core/Translation.h"
#include "development/CoachReports.h"
#include "development/Scouting.h"
#include "game/Game.h"
#include "game/ModalController.h"
#include "game/TasklistManager.h"
#include "game/UI.h"
#include "online/AnalyticsLogger.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "screens/squad/ProfilePages.h"
#include "transfers/TransferOffer.h"
#include "ui/parts/ProspectRow.h"
#include "world/Club.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <functional>

using Translation::GetText;

namespace {

bool IsOurs(int playerID) { // also while he is lent
    const PlayerData& player = Player::Get(playerID);
    const short club = Game::GetCurrentUserClubID();
    return player.ClubId == club || player.OwnerClubId() == club;
}

// --- What he is like

std::string sayPositions(int playerID) { // his best one, and the others
    const int best = Player::GetPosition(playerID, true);
    const int others = Player::GetPosition(playerID) & ~best;
    const std::string name = Helpers::GetPlayerPositionString(best);
    return Translation::Titled(
        "position", others ? fmt::format("{} ({})", name, Helpers::GetPlayerPositionString(others)) : name);
}

// Whom he has to compete with, as long as they are here; empty when he is alone.
std::string sayRivals(const CoachReport& report) {
    std::vector<int> players;
    for (const int id : report.similarPlayerIDs) {
        const bool isHere = Player::Find(id) && IsOurs(id);
        if (isHere && std::ranges::count(players, id) == 0) players.push_back(id);
    }
    if (players.size() < 2) return "";
    std::vector<std::string> names;
    for (const int id : players) names.push_back(Player::GetShortName(id));
    return Translation::Titled("coach-report-similar", Translation::List(names));
}

std::vector<std::string> sentences(int playerID) {
    std::vector<std::string> all = TransferOffer::DescribeCharacter(playerID, Player::GetShortName(playerID));
    std::ranges::copy(TransferOffer::DescribeContract(playerID), std::back_inserter(all));
    if (const std::vector<std::string> words = CoachReports::GetWords(playerID); !words.empty()) {
        all.push_back(CoachReports::Say(words[0], playerID));
        if (!words[1].empty() && !ProspectRow::IsPotentialSecret())
            all.push_back(CoachReports::Say(words[1], playerID));
        all.push_back(sayPositions(playerID));
        const std::string rivals = sayRivals(*CoachReports::Find(playerID));
        if (!rivals.empty()) all.push_back(rivals);
    }
    return all;
}

// --- What may become of him

void drawDevelopment(ui::Element& panel, int playerID) {
    constexpr const char* titles[] = {"development-improving", "development-peak", "development-declining"};
    const PlayerRatingState state = Player::GetRatingState(playerID);
    panel["Title"].text(
        GetText(titles[static_cast<int>(state)], {{"Player Name", Player::GetShortName(playerID)}}));
    ProspectRow::SetDevelopment(panel, playerID);
    Scouting& scouting = *Game::instance->g_scouting;
    const ScoutSearchPlayer* seen = IsOurs(playerID) ? &scouting.GetOwnPlayerPotential(playerID)
                                                     : scouting.FindPlayerReportWithinScoutReports(playerID);
    const bool isKnown = seen && ProspectRow::HasPotential(playerID);
    ui::Element& range = panel["Range"].shown(isKnown);
    if (isKnown) ProspectRow::SetPotential(range, playerID, seen->lowerPotential, seen->higherPotential);
}

void drawChemistry(ui::Element& panel, int playerID) {
    constexpr const char* ranges[] = {"60-100", "50-90", "40-80"};
    constexpr const char* sentences[] = {"high-squad-chemistry", "medium-squad-chemistry",
                                         "low-squad-chemistry"};
    const bool isOurs = IsOurs(playerID);
    const RGYBCompatibility fit =
        isOurs ? Scouting::GetChemistry(playerID) : Scouting::JudgeChemistry(playerID);
    panel["Value"].text(ranges[static_cast<int>(fit)]);
    panel["Text"].text(
        isOurs ? GetText(sentences[static_cast<int>(fit)], {{"Player Name", Player::GetShortName(playerID)}})
               : ProspectRow::DescribeChemistry(playerID, fit));
}

void drawTransfer(ui::Element& panel, int playerID) {
    panel.shown(!IsOurs(playerID));
    panel["Text"].text(TransferOffer::DescribeInterest(playerID, Player::GetShortName(playerID)));
    panel["Fee"]
        .text(Translation::Titled("expected-transfer-amount", TransferOffer::GetExpectedFeeText(playerID)))
        .shown(Player::Get(playerID).OwnerClubId() != 0);
}

void drawReport(ui::Element& report, int playerID) {
    for (auto [row, sentence] : ui::rowsOf(report["Sentences"], sentences(playerID))) row.text(sentence);
    report["Network"].value(Facilities::GetFacilityLevel(FacilityManager::ScoutingNetwork));
    drawDevelopment(report["Development"], playerID);
    drawChemistry(report["Chemistry"], playerID);
    drawTransfer(report["Transfer"], playerID);
}

// --- The way to it

// A day that has begun counts.
std::string sayDaysUntil(DateTime end) {
    const int days = static_cast<int>(std::ceil((end - Game::instance->CurrentDate).totalDays()));
    return Translation::Counted("number-of-days", std::max(1, days));
}

void drawWait(ui::Element& panel, int playerID, const ScoutSearch& search) {
    const Scouting& scouting = *Game::instance->g_scouting;
    panel["Title"].text(GetText("scout-report-in-progress"));
    panel["Text"].text(sayDaysUntil(scouting.GetReturnDate(search)));
    const int credits = scouting.GetFinishCost(search);
    panel["Button"]
        .text(fmt::format("{} ({})", GetText("finish"), credits))
        .shown(true)
        .onClick([page = panel.parent()->handle(), playerID, searchId = search.searchid, credits] {
            ModalController::AskForCredits(GetText("scout-report"), credits, GetText("finish"), [=] {
                Game::instance->g_scouting->BuyFinishReport(searchId, credits, [page, playerID] {
                    if (!page) return;
                    ModalController::CloseModal(); // his other pages know more now, too
                    ShowPlayerPage(playerID, ProfilePage::Report);
                });
            });
        });
}

void drawRequest(ui::Element& panel, int playerID) {
    const bool isFree = Player::GetClubID(playerID) == 0;
    panel["Title"].text(GetText("scout-report"));
    panel["Text"].text(isFree ? GetText("free-agent") : Club::GetName(Player::GetClubID(playerID)));
    panel["Button"].text(GetText("request")).shown(true).onClick([page = panel.parent()->handle(), playerID] {
        if (Game::instance->g_scouting->CreateScoutPlayerReport(playerID)) {
            Player::AddToShortList(playerID);
            for (const TaskType settled : {TaskType::ScoutAvailable, TaskType::ScoutReturned})
                Game::instance->g_taskListManager->RemoveTask(settled);
            AnalyticsLogger::LogEvent("scoutingplayer");
            UI::RefreshScreen();
        }
        if (page) DrawPlayerReport(*page.get(), playerID);
    });
}

// Coaches know their players; they only write down what they think: in a month, or today for credits.
std::function<void()> coachStep(ui::Element& page, int playerID) {
    const auto redraw = [page = page.handle(), playerID] {
        if (page) DrawPlayerReport(*page.get(), playerID);
    };
    if (CoachReports::IsReportInProgress(playerID))
        return [playerID, redraw] {
            ModalController::AskForCredits(
                GetText("coach-report-title"), CoachReports::GetFinishCost(playerID),
                GetText("complete-coach-report"), [=] { CoachReports::BuyFinish(playerID, redraw); });
        };
    return [playerID, redraw] {
        CoachReports::Request(playerID);
        redraw();
    };
}

void drawCoachRequest(ui::Element& panel, int playerID) {
    const bool isWaiting = CoachReports::IsReportInProgress(playerID);
    panel["Title"].text(GetText(isWaiting ? "coach-report-in-progress" : "coach-report-title"));
    if (isWaiting) {
        panel["Text"].text(sayDaysUntil(CoachReports::Find(playerID)->dateend));
        panel["Button"].text(
            fmt::format("{} ({})", GetText("complete-coach-report"), CoachReports::GetFinishCost(playerID)));
    } else {
        panel["Text"].text(GetText("get-coach-report"));
        panel["Button"].text(GetText("request"));
    }
    panel["Button"].shown(true).onClick(coachStep(*panel.parent(), playerID));
}

} // namespace

void DrawPlayerReport(ui::Element& page, int playerID) {
    const Scouting& scouting = *Game::instance->g_scouting;
    const bool isOurs = IsOurs(playerID);
    const bool isWaiting = CoachReports::IsReportInProgress(playerID);
    const bool hasCoachReport = !CoachReports::GetWords(playerID).empty();
    const bool isKnown = scouting.PlayersScouted.contains(playerID) || (isOurs && hasCoachReport);
    page["Full"].shown(isKnown);
    ui::Element& way = page["Way"].shown(!isKnown);
    page["Full/Again"] // in place of his last one
        .text(isWaiting ? Translation::Titled("coach-report-in-progress",
                                              sayDaysUntil(CoachReports::Find(playerID)->dateend))
                        : GetText("get-coach-report"))
        .shown(isOurs)
        .onClick(coachStep(page, playerID));
    if (isKnown) return drawReport(page["Full"], playerID);
    if (isOurs) return drawCoachRequest(way, playerID);
    const ScoutSearch* running = scouting.IsPlayerBeingScouted(playerID);
    running ? drawWait(way, playerID, *running) : drawRequest(way, playerID);
}
