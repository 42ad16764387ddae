#include "tools/MatchFilm.h"

#include "matchview/FixtureKitHelper.h"
#include "matchview/live/LiveMatch.h"
#include "matchview/live/MatchMoments.h"
#include "matchview/live/MatchPeople.h"
#include "tools/MatchUnderStudy.h"

#include <algorithm>
#include <cmath>
#include <utility>

using matchview::CameraTypes;
using matchview::fromPitch;

namespace {

// Nobody plays this one: it only carries the time to the picture.
class Projector : public LiveMatch {
    float GetRand(float min, float /*max*/) override { return min; }
};

} // namespace

MatchFilm::MatchFilm(std::shared_ptr<const MatchStudy> first, const Fixture& fixture,
                     const matchview::MatchScene::Place& place)
    : study(std::move(first)), live(std::make_unique<Projector>()), viewBefore(matchview::PitchView::shown),
      sceneBefore(matchview::MatchScene::shown), scene(place) {
    scene.view = {1230, 820}; // of the editor: it rests at first, and is marked before the window has told it
    lend();
    people = std::make_unique<MatchPeople>(*live, view, FixtureKitHelper(fixture));
    matchview::PitchView::shown = &view;
    auto& cameras = scene.direction.cameras;
    cameras.SetCameraBehaviour(CameraTypes::MATCH_EDITOR, matchview::CameraBehaviour::EDITOR, &target, true);
    cameras.inEditorMode = true;
}

MatchFilm::~MatchFilm() {
    live->match.release(); // it belongs to the study
    matchview::PitchView::shown = viewBefore;
    matchview::MatchScene::shown = sceneBefore;
}

void MatchFilm::lend() {
    live->match.release();
    live->match.reset(&study->played->match);
    live->matchStarted = true;
}

void MatchFilm::Show(std::shared_ptr<const MatchStudy> changed) {
    before = std::exchange(study, std::move(changed));
    lend();
}

void MatchFilm::ShowTime(float time, float seconds, float speed) {
    constexpr float jump = 1; // seconds that nobody takes for play
    cMatch& match = *live->match;
    match.loadStateFromHistory(time);
    match.simTime = match.time;
    const bool isCut = std::abs(time - live->time) > jump;
    live->time = time;
    live->liveTime = std::max(time - match.time, 0.0f);
    live->frameTime = seconds;
    live->timeScale = speed;
    if (isCut) people->TimeJumped();
    people->Update();
    before.reset();
    scene.update(MomentOf(*live));
    scene.direction.cameraRoofShown = false; // the camera may stand behind it
}

matchview::MatchCamera& MatchFilm::camera() {
    return scene.direction.cameras.camera(CameraTypes::MATCH_EDITOR);
}

std::optional<ui::Point> MatchFilm::PlaceOf(float x, float y, float height) {
    const matchview::Vec3 place = fromPitch(x, y, height);
    const matchview::ShownCamera eye = camera().shown();
    if (dot(place - eye.position, matchview::forward(eye.angles)) < 1) return {};
    const auto [across, up] = camera().viewportPoint(place);
    return ui::Point{across, 1 - up};
}
