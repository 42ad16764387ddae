// What his years do to a player's looks.
#pragma once

#include "players/Player.h"
#include "players/PlayerData.h"

#include <algorithm>

// 1 is a shaved face: that of a boy, whatever will grow there one day.
inline byte BeardOf(const PlayerData& player) {
    constexpr int grown = 19;
    return Player::GetAge(player.PlayerId) < grown ? 1 : std::clamp<byte>(player.FacialHair, 1, 6);
}
