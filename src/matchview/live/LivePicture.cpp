#include "matchview/live/LivePicture.h"

#include "competitions/Fixture.h"
#include "core/Translation.h"
#include "engine/timeline/cMatch.h"
#include "game/Game.h"
#include "matchview/live/LiveMatch.h"
#include "matchview/live/MatchMoments.h"
#include "ui/ImageController.h"
#include "world/ManagedClub.h"
#include "world/Sponsor.h"

#include <utility>

LivePicture::LivePicture(LiveMatch& live, const Fixture& fixture)
    : kits(fixture), live(live), scene(matchview::MatchScene::PlaceOf(fixture),
                                       static_cast<matchview::CameraMode>(live.settings.currentCameraMode)),
      people(live, view, kits), cutScenes(live, scene, view) {
    live.cutScenes = &cutScenes;
    const int sponsor = Game::CurrentManagedClub().CurrentSponsor.ID;
    for (const std::size_t side : {0, 1}) {
        view.badges[side] = ImageController::Club(fixture.clubId[side]);
        if (fixture.clubId[side] == Game::CurrentManagedClubId())
            view.sponsors[side] = SponsorData::GetLogoFileName(sponsor); // none, none on the shirts
    }
    if (Game::ChallengeMode || Translation::Language() == "de_DE") {
        view.sponsors = {};
        view.maker = "";
    }
    matchview::PitchView::shown = &view;
}

LivePicture::~LivePicture() {
    live.cutScenes = nullptr;
    matchview::PitchView::shown = nullptr;
}

// Nobody hurries while a ball is fetched: the picture stays with the people, and then cuts to the restart.
void LivePicture::Update() {
    const bool cuts = std::exchange(lingers, live.Lingers() && isFilmed) && !lingers;
    if (cuts) TimeJumped();
    if (cutScenes.PlayersVisible()) lingers ? people.Linger() : people.Update();
    cutScenes.Update(live.frameTime);
    if (!lingers) moment = MomentOf(live);
    // From whoever takes a free kick the picture opens at once to those who wait for it.
    const bool isFreeKick = cuts && moment.state == engineStates::FREE_KICK_PREPARE;
    const bool isRestart = isFreeKick || moment.state >= engineStates::OUT_OF_PLAY;
    hasCut = (hasCut || cuts) && isRestart && !lingers && !moment.incident;
    if (hasCut) moment.restart = matchview::flat(moment.ball);
    moment.frameTime = live.frameTime;
    scene.update(moment);
    isFilmed = true;
    if (scene.cutSceneCamera) return;
    clearLens();
    clearSight();
}

// Whoever walks right before a camera would hide what it films, and so would those who limber up beside the
// pitch.
void LivePicture::clearLens() {
    constexpr float room = 3.6f, beside = 9, line = matchview::HalfWidth + 1.5f; // metres
    const matchview::Vec3 lens = matchview::flat(scene.camera().position);
    const cPlayer* onBall = live.match->player({live.match->playerOnBall, live.match->teamInPlay});
    for (int row = 0; row < view.people.size(); ++row) {
        if (onBall && row == MatchPeople::rowOf(*onBall)) continue;
        const matchview::Vec3 at = matchview::flat(view.people.place(row));
        if (matchview::length(at - lens) < (std::abs(at.z) > line ? beside : room)) view.people.hide(row);
    }
}

// Between a camera and those who celebrate before it nobody else walks. Who is in the way when the shot
// begins isn't there, and nobody comes into the picture later.
void LivePicture::clearSight() {
    const auto& cameras = scene.direction.cameras;
    const auto hero = moment.celebrator ? moment.celebrator : moment.scorer;
    if (cameras.currentCamType() != matchview::CameraTypes::GOAL_CUTSCENE || !hero) return away.reset();
    const bool begins = !away;
    if (begins) away.emplace();
    const float far = matchview::length(*hero - scene.camera().position);
    for (int row = 0; row < view.people.size(); ++row) {
        const matchview::Vec3 at = view.people.place(row);
        const bool isMate =
            row < MatchPeople::Referee && (row >= MatchPeople::AwaySquad) == (moment.scoringSide == AWAY);
        const bool isSeen = std::abs(cameras.currentCam()->viewportPoint(at).x - 0.5f) < 0.6f;
        const float room = isMate ? far / 2 : far; // mates come to him, but not right past the lens
        if ((begins || !isSeen) && matchview::length(at - scene.camera().position) < room) away->set(row);
        if (away->test(row)) view.people.hide(row);
    }
}
