#include "transfers/TransferListManager.h"

#include "game/Game.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/condition/PlayerStatusInfo.h"
#include "players/contracts/CareerEnd.h"
#include "players/mood/ConcernChecks.h"
#include "players/squad/PlayerSquad.h"
#include "transfers/LoanManager.h"
#include "transfers/Market.h"
#include "transfers/TransferBid.h"
#include "transfers/UsersAnswer.h"
#include "world/Club.h"

#include <algorithm>
#include <utility>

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

// Computer clubs lend the user whom their first team doesn't need and who can still learn.
bool IsToBorrow(int player) {
    const PlayerData& record = Player::Get(player);
    return record.ClubId != 0 && !IsUsers(record.ClubId) && record.IsSuitableForLoan()
           && !LoanManager::HasLastYearOfContract(player) && !record.PendingTransferExists
           && !Player::GetFirstTeam(player);
}

// One player, or one step, in seven comes up on a day.
bool IsDrawn() {
    return Game::instance->Random.GetRand(0, 6) == 2;
}

} // namespace

bool TransferListManager::AddToTransferList(int playerID) {
    if (Contains(transferList, playerID)) return false;
    transferList.push_back(playerID);
    if (PlayerStatusInfo* status = Player::GetStatus(playerID))
        status->ForSaleAsAsked = ConcernChecks::WantsToLeave(Player::Get(playerID), *status);
    return true;
}
void TransferListManager::RemovePlayerFromTransferList(int playerId) {
    RemoveFirst(transferList, playerId);
    RestoreMorale(playerId);
}
void TransferListManager::RemovePlayerFromLoanList(int playerId) {
    RemoveFirst(loanList, playerId);
    RestoreMorale(playerId);
}
// Nobody likes to be on offer, and everybody is glad when it is over.
void TransferListManager::RestoreMorale(int playerID) const {
    PlayerStatusInfo* status = Player::GetStatus(playerID);
    if (!status || status->moraleOnOffer == 0) return;
    if (Contains(transferList, playerID) || Contains(loanList, playerID)) return;
    status->morale =
        static_cast<byte>(std::min(10, status->morale + std::exchange(status->moraleOnOffer, 0)));
}
void TransferListManager::RemoveFromLists(int playerID) {
    RemovePlayerFromTransferList(playerID);
    RemovePlayerFromLoanList(playerID);
}

// --- Questions

bool TransferListManager::IsOnTransferList(int playerID) const {
    if (Player::GetClubID(playerID) == 0) return false;
    const Club* club = ComputerClubOf(playerID);
    return Contains(transferList, playerID) || (club && Contains(club->transferlist, playerID));
}
bool TransferListManager::IsOnLoanList(int playerID) const {
    if (Player::GetClubID(playerID) == 0) return false;
    return Contains(loanList, playerID) || IsToBorrow(playerID);
}
bool TransferListManager::isPlayerOnLoanList(int playerId) const {
    const short club = Player::GetClubID(playerId);
    return club != 0 && IsUsers(club) ? Contains(loanList, playerId) : IsToBorrow(playerId);
}

std::vector<int> TransferListManager::loanListByValue() {
    const short user = Game::GetCurrentUserClubID();
    std::vector<int> players;
    for (const auto& [id, player] : Game::instance->g_PlayerData) {
        if (IsToBorrow(id)
            && (user == 0 || LoanManager::GetAnswer(user, id) == eBidStatus::ACCEPTED_FINALISED))
            players.push_back(id);
    }
    return Player::MostValuableFirst(players);
}

// --- The daily run

void TransferListManager::processManagedClubTransferListedPlayers() {
    const short& bids = Market().bidManager.bidsForManagedPlayersThisTurn;
    if (Game::GetCurrentUserClubID() != 0 && Market().managedClubCanReceiveBid()) {
        for (int player : std::vector(transferList)) {
            if (bids >= MANAGED_CLUB_MAX_BIDS_PER_RUN) break;
            if (IsDrawn()) BidForListedPlayer(player);
        }
    }
    if (IsDrawn()) MakeBidForUnmanagedClubNonListedPlayer();
    if (IsDrawn()) Market().bidManager.loanManager.bidForUnmanagedClubListedPlayers();
}

// The clubs that want him bid; where nobody does, those that are good enough for him take a look.
void TransferListManager::BidForListedPlayer(int playerID) {
    constexpr int enough = 25; // percent
    TransferBidManager& bids = Market().bidManager;
    const short user = Game::GetCurrentUserClubID();
    RNG& random = Game::instance->Random;
    if (Player::GetClubID(playerID) != user || Player::IsInjured(playerID)
        || Player::IsTransferBanned(playerID) || bids.HasUnprocessedBid(playerID)
        || !UsersAnswer::WouldTalkTo(user, playerID)) {
        return;
    }
    const std::vector<short> interested = Player::getInterestedUnmanagedClubsForPlayer(playerID, user, {});
    if (!interested.empty()) return bids.FindClubToBidForPlay(playerID, interested, random.GetRand(6));

    std::vector<short> others = Market().PartnerClubs(user);
    const int rating = RatingBandingGroup::MinAverageRating(playerID);
    std::erase_if(others, [&](short club) { return Club::GetAverageRating(club) < rating; });
    Shuffle(others, random);
    for (short club : others) {
        if (bids.tryBidForPlayer(playerID, club) && random.GetRand(100) < enough) return;
    }
}

void TransferListManager::MakeBidForUnmanagedClubNonListedPlayer() {
    const short user = Game::GetCurrentUserClubID();
    const PlayerSquad* squad = Club::GetPlayers(user);
    if (user == 0 || !squad || squad->players.empty()) return;
    const int player = squad->Item(Game::instance->Random.GetRand(squad->Count() - 1)); // never the best one
    if (!Player::Get(player).IsBidable() || CareerEnd::IsInLastSeason(player)) return;
    const std::vector<short> clubs = Player::getInterestedUnmanagedClubsForPlayer(player, user, {});
    if (!clubs.empty()) Market().bidManager.FindClubToBidForPlay(player, clubs, 1);
}
