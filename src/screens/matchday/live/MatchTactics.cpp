#include "screens/matchday/live/MatchTactics.h"

#include "competitions/matchday/MatchInHand.h"
#include "core/Translation.h"
#include "engine/timeline/cMatch.h"
#include "game/Game.h"
#include "game/ModalController.h"
#include "game/UI.h"
#include "matchview/live/LiveMatch.h"
#include "online/AnalyticsLogger.h"
#include "tactics/TacticsController.h"
#include "ui/Stage.h"

#include <algorithm>

using Translation::GetText;

namespace {

TacticsController& controller() {
    return TacticsController::GetInstance();
}

cTactics asMatchTakesIt() {
    return {controller().GetTacticsReference().inst, controller().GetMatchSlots()};
}

bool hasSub(const cTactics& changes) { // somebody of the bench stands on the pitch
    for (std::size_t squadIndex = 11; squadIndex < changes.lineUp.size(); ++squadIndex) {
        if (changes.lineUp[squadIndex] < 11) return true;
    }
    return false;
}

struct Rest {
    std::string_view reason; // as the match gives it
    const char* title;       // a key of the translation
};
constexpr std::array rests{Rest{"halfTime", "half-time"}, Rest{"extraTime", "extra-time"},
                           Rest{"extraHalfTime", "extra-half-time"}, Rest{"injury", "injury"},
                           Rest{"sendingOff", "sent-off"}};

} // namespace

const char* WhyMatchRests(std::string_view reason, const char* otherwise) {
    const auto* rest = std::ranges::find(rests, reason, &Rest::reason);
    return rest == rests.end() ? otherwise : rest->title;
}

MatchTactics::MatchTactics(ui::Element& match, LiveMatch& live) : bar(match["Tactics"]), live(live) {
    TacticsController::IsMatchTactics = true;
    controller().InitMatchTactics(
        Game::instance->matchInHand->g_tm[static_cast<std::size_t>(live.UserSide())]);
    bar.shown(false);
    bar["Cancel"].text(GetText("cancel")).onClick([this] {
        controller().ModifyTactics(ordered);
        this->live.CloseTactics();
    });
    bar["Reset"].text(GetText("reset")).onClick([] {
        controller().CancelTactics();
        UI::RefreshScreen();
    });
    bar["Confirm"].text(GetText("continue")).onClick([this] {
        if (!controller().IsModified()) { // he may have put back whom he had taken off
            this->live.TakeBackTactics();
            return this->live.CloseTactics();
        }
        const cTactics changes = asMatchTakesIt();
        if (hasSub(changes) && !std::exchange(hasSubstituted, true))
            AnalyticsLogger::LogEvent("matchSubMade");
        this->live.ConfirmTactics(&changes);
    });
}

MatchTactics::~MatchTactics() {
    TacticsController::IsMatchTactics = false;
}

void MatchTactics::Open() {
    mark();
    const bool isForgotten = !live.AwaitsChange(live.UserSide()); // after an injury or a red card
    if (controller().IsModified() && isForgotten)
        live.match->setTeamTactics(asMatchTakesIt(), live.UserSide());
    ordered = controller().GetTacticsReference();
    bar["Title"].text(GetText(WhyMatchRests(live.tacticsBreak, "tactics")));
    bar.shown(true);
    ui::stage()["Screens"].shown(true);
    ui::stage()["TopBar"].shown(true); // keeps its place free for ours
    UI::ChangeScreen(Constants::TACTICS_SCREEN, {}, true);
}

void MatchTactics::Close() {
    ModalController::CloseAllModals();
    bar.shown(false);
    ui::stage()["Screens"].shown(false);
    ui::stage()["TopBar"].shown(false);
}

void MatchTactics::DrawReset() {
    if (bar.shown()) bar["Reset"].enabled(controller().IsModified());
}

void MatchTactics::StateReached(float time) {
    const cSquad& squad = live.match->squad(live.UserSide());
    const cTactics* played = squad.getPrevTimelineEntry(time);
    if (!played || played->time == changedAt) return;
    changedAt = played->time;
    controller().ConfirmedTactics(*played, live.AwaitsChange(live.UserSide()));
}

void MatchTactics::mark() {
    const Side side = live.UserSide();
    const cTeamStats& stats = live.match->matchStats.teams[side];
    const auto marksOf = [&](int number) -> TacticsController::MatchMarks& {
        return controller().Marks[live.match->fixtureInfo.teams[side].players[number]->id];
    };
    for (int number = 1; number <= cSquad::totalPlayers; ++number) {
        if (!live.match->fixtureInfo.teams[side].players[number]) continue;
        marksOf(number).Fitness = static_cast<int>(stats.playerStats[number].fitness);
        marksOf(number).Performance = stats.playerStats[number].performance;
    }
    for (const int number : stats.ycIDs)
        marksOf(number).YellowCardCount = static_cast<int>(stats.ycInfo[number].size());
    for (const int number : stats.rcIDs) {
        marksOf(number).SentOff = true;
        const int player = live.match->fixtureInfo.teams[side].players[number]->id;
        if (controller().IsGoingOff(player)) controller().KeepOn(player); // nobody may come on for him now
    }
    for (const int number : stats.injIDs) {
        marksOf(number).Injured = true;
        if (live.match->squad(side).isOffInjured(number - 1)) marksOf(number).Fitness = 0; // others play on
    }
    for (const cSubStats& sub : stats.sub) marksOf(sub.playerOff).SubbedOff = true;
}
