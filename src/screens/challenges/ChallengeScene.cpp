#include "screens/challenges/ChallengeScene.h"

#include "competitions/Fixture.h"
#include "competitions/matchday/FixtureConverter.h"
#include "competitions/matchday/MatchInHand.h"
#include "core/CompetitionConstants.h"
#include "game/Game.h"
#include "matchview/FixtureKitHelper.h"
#include "matchview/figures/PlayerModelGenerator.h"
#include "matchview/live/SceneScripts.h"
#include "matchview/live/ShowScript.h"
#include "tactics/Team.h"
#include "ui/ImageController.h"
#include "world/Club.h"
#include "world/ManagedClub.h"
#include "world/StadiumData.h"

namespace {

// A match at home that nobody plays, on a fine afternoon
Fixture fullHouse() {
    const short club = Game::GetCurrentUserClubID();
    Game::instance->matchInHand->g_fixtureTime = Game::instance->CurrentDate.date().addHours(16);
    Fixture fixture;
    fixture.setClubIds(club, club);
    fixture.competitiontype = Constants::CONST_COMPETITION_TYPE_FRIENDLY;
    fixture.attendance = StadiumData::GetSize(fixture.stadiumid);
    return fixture;
}

// His present side; the rows of its people
std::vector<int> dress(matchview::PitchView& view, const Fixture& fixture) {
    const cTactics& tactics = Game::CurrentManagedClub().currentTactics;
    Team team;
    static_cast<cInstructions&>(team) = tactics.inst;
    team.clubid = Game::GetCurrentUserClubID();
    team.lineup = tactics.lineUp;
    const SeededDraw draw(Game::instance->Random, Game::instance->Seed);
    const SeFixtureInfoTeamData side = FixtureConverter::LoadTeamToSE(team, fixture);
    const FixtureKitHelper kits(fixture);
    std::vector<int> rows;
    for (int number = 1; number <= 11; ++number) {
        if (!side.players[number]) continue;
        const bool isKeeper = number == 1;
        const auto type = isKeeper ? PitchPlayerType::HOME_GOALKEEPER : PitchPlayerType::HOME_PLAYER;
        rows.push_back(view.people.add(matchview::GeneratePlayer(*side.players[number], type, kits)));
    }
    if (rows.size() > 1) std::swap(rows[0], rows[1]); // a keeper rarely lifts the cup
    return rows;
}

matchview::SceneScript scriptOf(ChallengeCutScene which, const std::vector<int>& side) {
    return which == ChallengeCutScene::Trophy       ? matchview::LiftTrophy(side)
           : which == ChallengeCutScene::Supporters ? matchview::ThankSupporters(side)
                                                    : matchview::HangHeads(side);
}

} // namespace

ChallengeScene::ChallengeScene(ChallengeCutScene which) : scene(matchview::MatchScene::PlaceOf(fullHouse())) {
    const Fixture fixture = fullHouse();
    script = scriptOf(which, dress(view, fixture));
    view.markers.resize(static_cast<std::size_t>(view.people.size()));
    view.ball.shown = false;
    for (const std::size_t side : {0, 1}) view.badges[side] = ImageController::Club(fixture.clubId[side]);
    matchview::PitchView::shown = &view;
}

ChallengeScene::~ChallengeScene() {
    matchview::PitchView::shown = nullptr;
}

void ChallengeScene::Update(float seconds) {
    time += seconds;
    matchview::ShowScript(script, time, seconds, scene, view);
    matchview::MatchMoment moment;
    moment.frameTime = seconds;
    moment.event = MatchEvent::GOAL_CELEBRATION;
    moment.scoringSide = script.wipeBefore == 0 && !script.roles.empty() ? 0 : -1;
    scene.update(moment);
}
