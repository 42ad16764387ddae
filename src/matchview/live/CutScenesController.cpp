#include "matchview/live/CutScenesController.h"

#include "engine/timeline/cMatch.h"
#include "matchview/live/LiveMatch.h"
#include "matchview/live/SceneScripts.h"
#include "matchview/live/ShowScript.h"

#include <algorithm>

using matchview::SceneScript;

CutScenesController::CutScenesController(LiveMatch& live, matchview::MatchScene& scene,
                                         matchview::PitchView& view)
    : live(live), scene(scene), view(view) {}

void CutScenesController::Start(const Cue& cue) {
    waiting = cue;
    if (cue.delay <= 0) begin(cue);
}

void CutScenesController::begin(const Cue& cue) {
    waiting.reset();
    sequence = matchview::ScriptOf(cue, *live.match);
    time = 0;
    wiped = false;
    playing = true;
    playersVisible = false;
    view.ball.shown = cue.scene == Intro || cue.scene == PenaltyShootout;
    comeBack = cue.scene == Intro || cue.scene == HalfTime;
    for (int row = 0; row < view.people.size(); ++row) {
        view.people.animator(row).PlayMovement();
        view.people.forget(row);
    }
}

void CutScenesController::Stop() {
    waiting.reset();
    if (playing && !comeBack) { // its last picture is what the result stands before
        time = std::max(time, sequence.front().length);
        playing = false;
        return;
    }
    comeBack = true;
    finish();
}

void CutScenesController::finish() {
    if (!playing && playersVisible) return;
    playing = false;
    sequence.clear();
    scene.cutSceneCamera.reset();
    view.trophy.shown = false;
    playersVisible = view.ball.shown = comeBack;
    if (live.watcher) live.watcher->TimeJumped();
}

void CutScenesController::Update(float seconds) {
    if (live.IsResting() && !live.tacticsOpen) seconds = 0;
    if (waiting && (waiting->delay -= seconds) <= 0) begin(Cue(*waiting));
    if (sequence.empty()) return;
    time += seconds;
    const SceneScript& now = sequence.front();
    if (now.wipeBefore > 0 && !wiped && time > now.length - now.wipeBefore) {
        wiped = true;
        live.PlayReplayCameraTransition();
    }
    const bool isLast = sequence.size() == 1;
    if (time > now.length && isLast && !comeBack) {
        playing = false; // what it shows last stays behind the result
    } else if (time > now.length) {
        time -= now.length;
        wiped = false;
        sequence.erase(sequence.begin());
        if (isLast) return finish();
        for (int row = 0; row < view.people.size(); ++row) view.people.forget(row);
    }
    ShowScript(sequence.front(), time, seconds, scene, view);
}
