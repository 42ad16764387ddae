#include "engine/decisions/Receivers.h"

#include "engine/cGameutil.h"
#include "engine/shape/cTeam.h"

#include <algorithm>

namespace {

// By the share of the width, from the left touchline: a side has its left flank at negative y
constexpr float bothFlanks[] = {0, 1, 0.25f, 0.5f, 0.35f, 0, 0.65f, 0, 0.75f, 0.5f, 100, 1};
constexpr float middle[] = {0, 0, 0.25f, 0, 0.35f, 1, 0.65f, 1, 0.75f, 0, 100, 0};
constexpr float leftFlank[] = {0, 1, 0.3f, 1, 0.4f, 0, 100, 0};
constexpr float rightFlank[] = {0, 0, 0.6f, 0, 0.7f, 1, 100, 1};

float at(float y, std::span<const float> curve) {
    return cGameutil::scoreFromArray((y + 39) / 78, curve);
}

bool isPlaymaker(const cPlayer& player) {
    using enum Tactics::PlayerRoles;
    const Tactics::PlayerRoles role = player.currentTacticalRole;
    return role == DEEP_LYING_PLAYMAKER || role == PLAYMAKER || role == ADV_PLAYMAKER;
}

} // namespace

float playmaking(const cPlayer& player) {
    const float wanted = player.team.inst.useplaymaker ? 2 : 1;
    if (player.currentTacticalRole == Tactics::PlayerRoles::BALL_PLAYING_DEF) return wanted;
    if (!isPlaymaker(player)) return 0;
    int playmakers = 0;
    for (const auto& [position, mate] : player.team.teamPos) playmakers += isPlaymaker(*mate);
    return wanted / static_cast<float>(std::max(playmakers, 1));
}

float targeting(const cPlayer& player) {
    const bool is = player.currentTacticalRole == Tactics::PlayerRoles::TARGET_MAN;
    return !is ? 0 : player.team.inst.usetargetman ? 2 : 1;
}

float anywhereScore(float y) {
    return (at(y, bothFlanks) + at(y, middle)) / 2;
}

float flankScore(const cTeam& team, float y, float mixed) {
    switch (team.inst.attackingstyle) {
    case 2:
        return at(y, bothFlanks);
    case 3:
        return at(y, leftFlank);
    case 4:
        return at(y, rightFlank);
    case 5:
        return at(y, middle);
    default:
        return mixed;
    }
}
