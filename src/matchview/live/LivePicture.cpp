#include "matchview/live/LivePicture.h"

#include "matchview/live/LiveMatch.h"
#include "matchview/live/MatchMoments.h"

LivePicture::LivePicture(LiveMatch& live, const Fixture& fixture)
    : kits(fixture), live(live), scene(matchview::MatchScene::PlaceOf(fixture),
                                       static_cast<matchview::CameraMode>(live.settings.currentCameraMode)),
      people(live, view, kits), cutScenes(live, scene, view) {
    live.cutScenes = &cutScenes;
    matchview::PitchView::shown = &view;
}

LivePicture::~LivePicture() {
    live.cutScenes = nullptr;
    matchview::PitchView::shown = nullptr;
}

void LivePicture::Update() {
    if (cutScenes.PlayersVisible()) people.Update();
    cutScenes.Update(live.frameTime);
    scene.update(MomentOf(live));
}
