// A player's standing in his squad. Statuses are compared by rank, never by their number.
#pragma once

#include <string>
#include <vector>

struct PlayerData;

enum class ePlayerSquadStatus {
    None,
    KeyPlayer,
    FirstTeam,
    Rotation,
    Backup,
    HotProspect,
    Youngster,
    NotNeeded
};

namespace PlayerSquadStatus {
enum class Mode { OwnPlayer, TransferBid, LoanBid };

std::string GetStatusString(ePlayerSquadStatus status);
const char* RoleText(const PlayerData& player); // the key of what his club would say of him
int Compare(ePlayerSquadStatus status1, ePlayerSquadStatus status2); // above 0: the first is the better one
ePlayerSquadStatus GetNextWorstSquadStatus(ePlayerSquadStatus status);
std::vector<ePlayerSquadStatus> GetAvailableSquadStatuses(const PlayerData& player, Mode mode);
} // namespace PlayerSquadStatus

// Gives every player of the world his status.
namespace SquadStatusManager {
void InitNewGame();
void SetSquadStatusesForClubPlayers(short clubID);
void SetExpectedSquadStatusesForManagedClub();
void RefreshClub(short clubID);
void RefreshAllClubs();
void RefreshAfterTransfer(short clubTo, short clubFrom);
ePlayerSquadStatus GetExpectedSquadStatusWithinClubForNewPlayer(short clubID, int playerID);
} // namespace SquadStatusManager
