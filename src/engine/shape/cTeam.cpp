#include "engine/shape/cTeam.h"
#include "engine/timeline/cMatch.h"

#include "engine/NotBuilt.h"
#include <algorithm>

cPlayer* PlayerMap::find(int key) const {
    const auto found = std::ranges::find(entries, key, &Entry::key);
    return found == entries.end() ? nullptr : found->player;
}

cPlayer& PlayerMap::at(int key) const {
    if (cPlayer* player = find(key)) return *player;
    throw std::out_of_range("no player " + std::to_string(key) + " on the pitch");
}

void PlayerMap::set(int key, cPlayer& player) {
    const auto found = std::ranges::find(entries, key, &Entry::key);
    if (found == entries.end())
        entries.push_back({key, &player});
    else
        found->player = &player;
}

cTeam::cTeam(cMatch& match, Side side, const SeFixtureInfoTeamData& teamInfo, cSquad& squad)
    : match(match), homeAway(side), teamInfo(teamInfo), squad(squad) {
    for (int number = 1; number < std::ssize(teamInfo.players); ++number) {
        const auto& player = teamInfo.players[number];
        if (player) playerCache.push_back(std::make_unique<cPlayer>(match, *this, *player, number));
    }
}

auto cTeam::initState(int goalDirection) -> void {
    notBuilt();
}

auto cTeam::setGoalDirection(int direction) -> void {
    notBuilt();
}

auto cTeam::setFormation(int formationID) -> void {
    notBuilt();
}

auto cTeam::prepareNextState(float nextStateInterval) -> void {
    notBuilt();
}

auto cTeam::runState() -> void {
    notBuilt();
}

auto cTeam::saveState() const -> cTeamState {
    notBuilt();
}

auto cTeam::loadState(const cTeamState& state) -> void {
    notBuilt();
}

auto cTeam::setMatchState(const cPlayResult& result) -> void {
    notBuilt();
}

auto cTeam::cached(int playerNum) const -> cPlayer& {
    notBuilt();
}

auto cTeam::getKeeperNum() const -> int {
    notBuilt();
}

auto cTeam::GetCaptain() const -> cPlayer* {
    notBuilt();
}

auto cTeam::getGoalDifference() const -> int {
    notBuilt();
}

auto cTeam::IsAttacking() -> bool {
    notBuilt();
}

auto cTeam::getPlayersOnPitch(std::span<const int> ignore) const -> std::vector<int> {
    notBuilt();
}

auto cTeam::allPlayersOffPitch() const -> bool {
    notBuilt();
}
