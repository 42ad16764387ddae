#include "driver/MatchManager.h"

#include "competitions/Fixture.h"
#include "competitions/matchday/EngineQuick.h"
#include "competitions/matchday/FixtureConverter.h"
#include "competitions/matchday/MatchInHand.h"
#include "competitions/matchday/UserMatch.h"
#include "engine/timeline/HeadlessHost.h"
#include "engine/timeline/cMatch.h"
#include "game/Game.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/condition/PlayerStatusInfo.h"
#include "players/squad/PlayerSquad.h"
#include "tactics/BestSide.h"
#include "tactics/Team.h"
#include "world/Club.h"

#include <algorithm>
#include <functional>
#include <vector>

using enum engineStates::Code;

namespace {

// What the computer's bench does for its side, at the same moments for the user's
class OwnBench : public CareerHost<HeadlessHost> {
  public:
    using CareerHost::CareerHost;
    cMatch* match = nullptr; // once the sides have lined up

    void liveUpdate(const cState& state) override {
        if (!match) return;
        cTeam& side = match->team(match->managedTeam);
        const EngineState now = match->engineState;
        if (now == PLAYER_IN_CONTROL) side.DoLateMatchSubs();
        const bool isHurt = now == INJURY_WITHDRAWAL && state.now.teamInPlay == match->managedTeam;
        if (isHurt || now == END_GOAL_CELEBRATION || now == SENDING_OFF) side.manageAITactics(now);
    }
};

// Who has come since the last match may be better than one of the twenty-five. Keepers are always among them.
void NameTheFirstTeam(short club) {
    std::vector<int> squad = Club::GetPlayers(club)->players;
    const auto worth = [](int id) {
        return Player::GetRatingQuick(id) + (Player::Get(id).IsGoalKeeper() ? 100 : 0);
    };
    std::ranges::stable_sort(squad, std::greater{}, worth);
    for (std::size_t i = 0; i < squad.size(); ++i)
        Player::GetStatus(squad[i])->firstTeam = i < Constants::CONST_NUM_FIRST_TEAM_PLAYERS;
}

// The formation stays as the club knows it.
void SendOutTheBest(MatchInHand& hand, FixtureRef match) {
    const int place = match->awayClubId() == Game::GetCurrentUserClubID();
    const short club = match->clubId[place], opponent = match->clubId[1 - place];
    NameTheFirstTeam(club);
    Team& side = hand.g_tm[place];
    side.formationid = Team::PickFormation(club);
    side.lineup = BestSide::Pick(club, side.formationid, match);
    Team::PickTactics(side, place, false, Club::GetAverageRating(club) - Club::GetAverageRating(opponent));
    side.playerRoles = Team::PickRoles(side.formationid, side.lineup);
}

Routine Lead(SeFixtureInfoData picked, std::function<void(const cMatch&)> over) {
    MatchInHand& hand = *Game::instance->matchInHand;
    const FixtureRef fixture = hand.g_matchday_nextfix;
    if (picked.friendly) { // nothing depends on it
        EngineQuick::PlayFixture(fixture, hand.g_fixtureTime);
        co_return;
    }
    SendOutTheBest(hand, fixture);
    OwnBench bench(picked.seed);
    cMatch match(FixtureConverter::LoadFixtureIntoSE(fixture, hand.g_fixtureTime, picked.seed), bench);
    bench.match = &match;
    bench.Play(match);
    over(match);
}

} // namespace

void driver::LeadMatches() {
    UserMatch::isPlayedUnseen = true;
    UserMatch::stage = Lead;
}
