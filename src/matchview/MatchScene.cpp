#include "matchview/MatchScene.h"

namespace matchview {

MatchScene* MatchScene::shown = nullptr;

MatchScene::MatchScene(Place where, CameraMode mode) : direction(mode), place(std::move(where)) {
    crowd.SetCrowdCapacity(place.capacity, place.attendance);
    place.look.stadium.filled = crowd.Capacity();
    place.look.stadium.town = false;
    filming = direction.cameras.currentCam()->shown();
    shown = this;
}

MatchScene::~MatchScene() {
    if (shown == this) shown = nullptr;
}

void MatchScene::update(const MatchMoment& moment) {
    direction.cameras.FitTo(view);
    const bool rests = moment.quickMode && !moment.showsHighlight;
    crowd.SetCrowdSpeed(rests ? 0 : moment.timeScale);
    place.sky.effectSpeed = rests ? 0 : moment.timeScale;
    if (!started || moment.event != lastEvent) direction.UpdateEvents(moment);
    started = true;
    lastEvent = moment.event;
    direction.FilmSetPiece(moment);
    if (!moment.tacticsOpen) direction.UpdateCamera(moment);
    direction.cameras.update(
        {std::max(moment.frameTime, 0.001f), moment.timeScale, moment.tacticsOpen, moment.replayGoalRight});
    if (const MatchCamera* current = direction.cameras.currentCam()) filming = current->shown();
    if (standpoint) filming = ShownCamera{*standpoint, lookAngles(*standpoint, moment.ball), 30}.in(view);
    crowd.update(moment);
    net.update(moment.ball, moment.frameTime * std::min(moment.timeScale, 1.0f));
}

} // namespace matchview
