// Moves a player from one club to another, whatever the reason.
#pragma once

#include "core/DateTime.h"
#include "transfers/Transfer.h"

#include <optional>

enum class ePlayerSquadStatus;

namespace TransferPlayer {
// Club 0 is none; the value is a fee or one of TransferBid's amounts that are no fee. Nothing for a player on
// loan who can't be moved so.
std::optional<Transfer> transferPlayer(int playerID, short clubFromID, short clubToID, int value, int wages,
                                       DateTime contractExpiry, ePlayerSquadStatus squadStatus,
                                       bool refreshClub);
void TrackTransferEvent(int playerID, short clubFromID, short clubToID, int value); // before he moves
} // namespace TransferPlayer
