// Two questions that whoever deals in the market asks in every second line.
#pragma once

#include "game/Game.h"
#include "transfers/Transfers.h"

inline Transfers& Market() {
    return Transfers::GetInstance();
}

inline bool IsUsers(short club) {
    return club != 0 && club == Game::GetCurrentUserClubID();
}
