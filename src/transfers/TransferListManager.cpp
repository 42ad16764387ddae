#include "transfers/TransferListManager.h"

#include "career/Game.h"
#include "players/Player.h"
#include "world/Club.h"

#include <algorithm>

namespace {

bool Contains(const std::vector<int>& players, int player) {
    return std::ranges::find(players, player) != players.end();
}

void RemoveFirst(std::vector<int>& players, int player) {
    if (const auto place = std::ranges::find(players, player); place != players.end()) players.erase(place);
}

// Null for the user's club and for players without a club.
const Club* ComputerClubOf(int playerID) {
    const short club = Player::GetClubID(playerID);
    return club == Game::GetCurrentUserClubID() ? nullptr : Game::instance->g_ClubData.find(club);
}

} // namespace

bool TransferListManager::AddToTransferList(int playerID) {
    if (Contains(transferList, playerID)) return false;
    transferList.push_back(playerID);
    return true;
}

void TransferListManager::RemovePlayerFromTransferList(int playerId) {
    RemoveFirst(transferList, playerId);
}
void TransferListManager::RemovePlayerFromLoanList(int playerId) {
    RemoveFirst(loanList, playerId);
}

void TransferListManager::RemoveFromLists(int playerID) {
    RemovePlayerFromTransferList(playerID);
    RemovePlayerFromLoanList(playerID);
}

bool TransferListManager::IsOnTransferList(int playerID) const {
    if (Player::GetClubID(playerID) == 0) return false;
    const Club* club = ComputerClubOf(playerID);
    return Contains(transferList, playerID) || (club && Contains(club->transferlist, playerID));
}

bool TransferListManager::IsOnLoanList(int playerID) const {
    if (Player::GetClubID(playerID) == 0) return false;
    const Club* club = ComputerClubOf(playerID);
    return Contains(loanList, playerID)
           || (club && Contains(club->profile.loanProfile.loanCandidates, playerID));
}
