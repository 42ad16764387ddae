#include "screens/matchday/live/MatchOnStage.h"

#include "competitions/Fixture.h"
#include "competitions/matchday/MatchInHand.h"
#include "competitions/matchday/UserMatch.h"
#include "core/Translation.h"
#include "engine/timeline/cMatch.h"
#include "game/AudioController.h"
#include "game/Game.h"
#include "game/LoadingPanel.h"
#include "game/ModalController.h"
#include "game/UI.h"
#include "matchview/live/LiveMatch.h"
#include "matchview/live/LivePicture.h"
#include "online/CareerEvents.h"
#include "screens/matchday/live/MatchAim.h"
#include "screens/matchday/live/MatchOverlay.h"
#include "screens/matchday/live/MatchOverview.h"
#include "screens/matchday/live/MatchTactics.h"
#include "screens/matchday/live/MatchVoices.h"
#include "shop/PitchAdverts.h"
#include "ui/Frame.h"
#include "ui/Stage.h"

#include <memory>

namespace {

// The match knows what it decides in the career.
class DecidingMatch : public CareerHost<LiveMatch> {
  public:
    explicit DecidingMatch(const Fixture& fixture) : fixture(fixture) {}

    Side GetTrophyCutSceneTeam() const override {
        if (!fixture.finalCompetitionFixture) return NO_SIDE;
        LiveScores atTheEnd = UserMatch::elsewhere; // a goal in the last minute elsewhere counts, too
        atTheEnd.UpdateLiveScore(LiveScores::WholeMatch);
        for (const LiveTableOutput& row : atTheEnd.table) {
            if (!fixture.IsForClub(row.clubID)) continue;
            const bool isFirst = &row == &atTheEnd.table.front();
            return !isFirst ? NO_SIDE : row.clubID == fixture.homeClubId() ? HOME : AWAY;
        }
        return Winner();
    }

  private:
    const Fixture& fixture;
};

class ShownMatch;
ShownMatch* shownMatch = nullptr;
bool isPersonAway = false; // a match that begins now waits for him

// The menus wait behind it.
void makeRoom(bool forMatch) {
    forMatch ? LoadingPanel::Hide() : LoadingPanel::Cover();
    for (const char* layer : {"Screens", "TopBar"}) ui::stage()[layer].shown(!forMatch);
    AudioController::LoadBackgroundMusic(forMatch ? AudioController::MATCH_BACKGROUND
                                                  : AudioController::MENU_BACKGROUND);
}

class ShownMatch : public MatchWatcher {
  public:
    ShownMatch(const SeFixtureInfoData& input, const Fixture& fixture, ui::Element& place)
        : place(place), live(begun(input, fixture)), picture(*live, fixture),
          overlay(place, *live, fixture, picture.kits),
          overview(place["Overview"], *live, UserMatch::elsewhere, picture.kits), tactics(place, *live),
          voices(place["Commentary"], *live, picture.kits), aim(place, *live) {
        live->watcher = this;
        place["Outro/Continue"].enabled(true).onClick([this] {
            this->place["Outro/Continue"].enabled(false);
            isLeft = true;
        });
        place["Picture"].onClick([this] { tap(); });
        place["Controls/Sound"].set("on", voices.HasSound()).onClick([this] {
            voices.ToggleSound();
            this->place["Controls/Sound"].set("on", voices.HasSound());
        });
        shownMatch = this;
        makeRoom(true);
        place.shown(true);
    }
    ~ShownMatch() override { // also when the match breaks off
        live->watcher = nullptr;
        shownMatch = nullptr;
        makeRoom(false);
        place.shown(false); // the next match finds its stadium half built
    }

    bool isLeft = false; // the person has gone on

    void Frame(float seconds) {
        const bool isAwaited = matchview::MatchScene::shown->isAwaited && !live->IsRushing();
        live->isHeld =
            isAwaited || isPersonAway || ModalController::IsModalDisplayed() || place["Settings"].shown();
        live->Frame(seconds);
        const int minute = live->IsDecided() ? LiveScores::WholeMatch : live->ClockMinute();
        if (UserMatch::elsewhere.UpdateLiveScore(minute)) overview.Refresh();
        picture.Update();
        showAdverts(seconds);
        overlay.Draw();
        aim.Draw(seconds);
        voices.Update(seconds);
        if (isOverviewShown()) overview.Draw(seconds);
        tactics.DrawReset();
        place["Overview"].shown(isOverviewShown());
        if (!live->matchOutroStarted) return;
        adverts.MatchEnded();
        // A cup is lifted first.
        outroIn -= live->timeScale > 0 ? seconds : 0;
        if (!isOver && outroIn <= 0 && (!live->ShowsScene() || live->IsRushing())) {
            isOver = true;
            overlay.ShowMatchOver();
        }
    }

    const cMatch& Match() const { return *live->match; }
    void Pause() { live->PauseGame(); }
    bool IsDecided() const { return live->IsDecided(); }
    bool LeaveDecided() { return isLeft = live->IsDecided(); }

    bool RunTo(int state, float before) {
        const MatchSettings chosen = live->settings;
        live->settings.replaysEnabled = MatchSettings::Disabled;
        live->cutScenes->Stop();
        CutScenes* const scenes = std::exchange(live->cutScenes, nullptr); // they begin when somebody watches
        awaited = state;
        live->isHeld = false;
        live->debugSpeedThrough = true; // each frame is 0.8 s of the match, whatever happens in it
        while (awaited != 0 && !live->matchOutroStarted) {
            live->Frame(0.001f);
            live->UnPauseGame();
            if (live->tacticsOpen) live->ConfirmTactics(nullptr);
        }
        live->debugSpeedThrough = false;
        live->cutScenes = scenes;
        live->settings = chosen;
        live->settings.speedLevel = 0; // as it happens
        if (std::exchange(awaited, 0) != 0) return false;
        live->matchOutroStarted = false; // the last frame may have gone past the end
        live->ShowFrom(reachedAt - before);
        return true;
    }

    void Press(ui::Key key) {
        if (place["Settings/Close"].click()) return;
        if (aim.IsAiming()) {
            place[key == ui::Key::Continue ? "Aiming/Confirm" : "Aiming/Cancel"].click();
            return;
        }
        if (key == ui::Key::Continue) {
            for (const char* button : {"Outro/Continue", "Tactics/Confirm", "Skip"}) {
                if (place[button].click()) return;
            }
            return;
        }
        if (!place["Tactics/Cancel"].click()) live->TogglePause();
    }

    // --- What happens in the match
    void StateReached(const cState& state) override {
        tactics.StateReached(state.time);
        voices.StateReached(state);
        const int reached = state.now.engineState;
        if (reached == awaited) {
            awaited = 0;
            reachedAt = state.time;
        }
        const bool isNews =
            reached == engineStates::GOAL
            || (reached >= engineStates::YELLOW_CARD && reached <= engineStates::SECOND_YELLOW_CARD);
        if (isNews) overview.Refresh();
    }
    void TimeJumped() override { picture.TimeJumped(); }
    void ReplayStarts() override { picture.ReplayStarts(); }
    void Wipe() override { place["Curtain"].play("wipe"); }
    void TacticsOpen() override {
        tactics.Open();
        place["Picture"].shown(false);
    }
    void TacticsClosed() override {
        tactics.Close();
        place["Picture"].shown(true);
    }

  private:
    ui::Element& place;
    std::unique_ptr<LiveMatch> live;
    LivePicture picture;
    MatchOverlay overlay;
    MatchOverview overview;
    MatchTactics tactics;
    MatchVoices voices;
    MatchAim aim;
    PitchAdverts adverts;
    float outroIn = 1;
    int awaited = 0; // the state of play that a tour wants to see
    float reachedAt = 0;
    bool isOver = false;

    static std::unique_ptr<LiveMatch> begun(const SeFixtureInfoData& input, const Fixture& fixture) {
        auto live = std::make_unique<DecidingMatch>(fixture);
        live->Begin(input);
        return live;
    }

    // Whoever hurries, or looks from above, doesn't read them.
    void showAdverts(float seconds) {
        const MatchSettings& chosen = live->settings;
        const bool isReadable = live->timeScale == 1 && chosen.currentCameraMode == 0;
        if (!live->IsRushing() && !live->tacticsOpen && !live->matchOutroStarted
            && chosen.currentMatchView == MatchSettings::View_3D)
            adverts.Watch(isReadable ? seconds : 0, live->IsQuick());
        matchview::MatchScene::shown->advert = adverts.Shown();
    }

    bool isOverviewShown() const {
        if (live->tacticsOpen || aim.IsAiming() || place.find("Settings")->shown()) return false;
        return live->matchPaused || live->ShowsStatistics();
    }

    // A finger on the picture skips what can be skipped, and otherwise stops the match.
    void tap() {
        if (place["Settings/Close"].click()) return;
        if (live->tacticsOpen || live->IsRushing()) return;
        if (live->skipButtonShown)
            live->SkipButtonPressed();
        else if (!live->HasButtonJustGone())
            live->TogglePause();
    }
};

// Above the screens and their bar, below menus and dialogs
void putAboveBar(ui::Element& place) {
    ui::Element& stage = ui::stage();
    place.moveTo(stage.count() - 1);
    for (int layer = 0; layer < stage.count(); ++layer) {
        if (stage.child(layer).name() == "TopBar") return place.moveTo(layer + 1);
    }
}

Routine show(SeFixtureInfoData input, std::function<void(const cMatch&)> over) {
    constexpr double longestStep = 0.25; // a window that hung doesn't rush the match
    const MatchInHand& hand = *Game::instance->matchInHand;
    if (hand.SkipMatch) AnalyticsLogger::LogEvent("matchskipped");
    AnalyticsLogger::LogEvent("matchstart", CareerEvents::About({"clubName"}));
    ModalController::CloseAllModals();
    ui::Element& place = ui::stage()["Match"].look("match/Match");
    putAboveBar(place);
    ShownMatch match(input, *hand.g_matchday_nextfix, place);
    for (double last = Scheduler::Time(); !match.isLeft;) {
        co_await NextFrame();
        const double now = Scheduler::Time();
        match.Frame(static_cast<float>(std::min(now - last, longestStep)));
        last = now;
    }
    over(match.Match());
}

} // namespace

bool MatchOnStage::RunTo(int state, float before) {
    return shownMatch && shownMatch->RunTo(state, before);
}

void MatchOnStage::Rest(bool isAway) {
    isPersonAway = isAway;
    if (shownMatch && isAway) shownMatch->Pause(); // where he finds the play again
}

bool MatchOnStage::AsksBeforeLeaving() {
    using Translation::GetText;
    if (!shownMatch || shownMatch->IsDecided()) return false;
    ModalController::CloseAllModals(); // he may have closed it twice
    ModalController::ShowConfirmModal(GetText("exit"), GetText("match-begins-anew"), GetText("exit"),
                                      ui::quit);
    return true;
}

void MatchOnStage::Offer() {
    UserMatch::stage = show;
    UserMatch::leaveDecided = [] { return shownMatch && shownMatch->LeaveDecided(); };
    UI::takeKey = [](ui::Key key) {
        if (shownMatch) shownMatch->Press(key);
        return shownMatch != nullptr;
    };
}
