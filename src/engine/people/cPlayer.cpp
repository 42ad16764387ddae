#include "engine/people/cPlayer.h"
#include "engine/timeline/cMatch.h"

#include "engine/NotBuilt.h"

cPlayer::cPlayer(cMatch& match, cTeam& team, const SePlayerInfo& setup, int playerNum)
    : cPerson(match), match(match), team(team), playerNum(playerNum), playerSetup(setup), attributes(setup),
      teamPos(playerNum) {
    personType = personTypes::PLAYER;
}

void cPlayer::FormationOffsetData::Clear() {
    *this = {};
}

auto cPlayer::initState() -> void {
    notBuilt();
}

auto cPlayer::prepareNextState(float nextStateInterval, int teamPos) -> void {
    notBuilt();
}

auto cPlayer::saveState() const -> cPlayerState {
    notBuilt();
}

auto cPlayer::loadState(const cPlayerState& state) -> void {
    notBuilt();
}

auto cPlayer::runToNewRun(float time, float nextTime) -> void {
    notBuilt();
}

auto cPlayer::update(float liveTime, const cPersonEvent& event) -> void {
    notBuilt();
}

auto cPlayer::getPosition(float interval) -> v3d {
    notBuilt();
}

auto cPlayer::getVelocity(float interval) -> v3d {
    notBuilt();
}

auto cPlayer::isPOB() -> bool {
    notBuilt();
}

auto cPlayer::isNextPOB() -> bool {
    notBuilt();
}

auto cPlayer::forgetForm() -> void {
    notBuilt();
}

auto cPlayer::AddAttributeNoise(float value, float attribute, float range, int noiseIndex, float min,
                                float max) const -> float {
    notBuilt();
}

auto cPlayer::getPlayerType() const -> formPlayerTypes {
    notBuilt();
}

auto cPlayer::GetTacticalPos() const -> Tactics::TacticalPos {
    notBuilt();
}

auto cPlayer::GetPlayerRole(bool getNew) -> Tactics::PlayerRoles {
    notBuilt();
}

auto cPlayer::ratePlayerForRole(std::string_view role) const -> float {
    notBuilt();
}

auto cPlayer::GetThreatLevel(const v3d& playerPos) const -> float {
    notBuilt();
}

auto cPlayer::GetClosestOppPlayerDistance() -> cNearest {
    notBuilt();
}

auto cPlayer::isOnGround(float interval) -> bool {
    notBuilt();
}

auto cPlayer::IsPerformingAction(playerAction action, float interval) const -> bool {
    notBuilt();
}
