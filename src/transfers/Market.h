// Questions that whoever deals in the market asks in every second line.
#pragma once

#include "game/Game.h"
#include "transfers/Transfers.h"

inline Transfers& Market() {
    return Transfers::GetInstance();
}

inline bool IsUsers(short club) {
    return club != 0 && club == Game::GetCurrentUserClubID();
}

// He could answer his offers until midnight.
inline bool UsersMarketHasShut() {
    return Market().transferWindowHandler.HasJustShut(
        static_cast<short>(Game::GetCurrentUserClubAssociation()));
}
