#include "competitions/matchday/UserMatch.h"

#include "competitions/Fixture.h"
#include "competitions/matchday/EngineQuick.h"
#include "competitions/matchday/FixtureConverter.h"
#include "competitions/matchday/MatchInHand.h"
#include "engine/timeline/HeadlessHost.h"
#include "engine/timeline/cMatch.h"
#include "game/Game.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "tactics/FormationData.h"
#include "world/Club.h"

UserMatch::Stage UserMatch::stage;
LiveScores UserMatch::elsewhere;

// A match without a picture, on the worker
static Routine PlayAtOnce(SeFixtureInfoData input, std::function<void(const cMatch&)> over) {
    co_await ToWorker();
    CareerHost<HeadlessHost> host(input.seed);
    cMatch match(input, host);
    host.Play(match);
    over(match);
    co_await ToMain();
}

Routine UserMatch::Play(FixtureRef fixture) {
    const MatchInHand& hand = *Game::instance->matchInHand;
    const SeFixtureInfoData input =
        FixtureConverter::LoadFixtureIntoSE(fixture, hand.g_fixtureTime, hand.g_matchday_saveseed);
    const std::function<void(const cMatch&)> over = [fixture](const cMatch& match) {
        FixtureConverter::SaveFixtureFromSE(fixture, match);
    };
    bool isPlayed = false;
    if (stage) {
        isOnStage = true;
        isPlayed = co_await stage(input, over);
        isOnStage = false;
    } else {
        isPlayed = co_await PlayAtOnce(input, over);
    }
    // A match that broke off has no result: it is drawn, so that the career goes on.
    if (!isPlayed) EngineQuick::PlayFixture(fixture, hand.g_fixtureTime);
}

std::span<const FormationPosData> UserMatch::Formation(int formationID) {
    return FormationData::GetFormation(formationID);
}

int UserMatch::InjuriesOf(int clubID) {
    return Club::GetCurrentInjuryCount(static_cast<short>(clubID));
}

// The computer's manager reads and writes the records of the match in hand.
bool UserMatch::ChangeTactics(Side side, const TacticInfo& stands, TacticAction& orders, int minute,
                              std::array<int, 2> score) {
    MatchInHand& hand = *Game::instance->matchInHand;
    hand.g_tacticinfo = stands;
    hand.g_tacticaction = orders;
    if (Team::ChangeTactics(minute, score[HOME], score[AWAY], side) == 0) return false;
    orders = hand.g_tacticaction;
    return true;
}

int UserMatch::BestSub(Side side, const TacticInfo& stands, int slotOff) {
    MatchInHand& hand = *Game::instance->matchInHand;
    hand.g_tacticinfo = stands;
    hand.g_tacticaction.plyix = stands.plyix;
    return Team::GetBestSub(side, slotOff);
}

int UserMatch::StyleOf(int playerID) {
    return playerID == 0 ? 0 : Player::Get(playerID).GetDescription();
}

float UserMatch::Draw(float min, float max) {
    return static_cast<float>(Game::instance->Random.GetRand(double(min), double(max)));
}
