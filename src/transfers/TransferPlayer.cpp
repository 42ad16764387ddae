#include "transfers/TransferPlayer.h"

#include "club/ManagedClubProfile.h"
#include "game/Game.h"
#include "online/CareerEvents.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/condition/InjuredPlayers.h"
#include "players/condition/PlayerStatusInfo.h"
#include "players/squad/PlayerSquad.h"
#include "players/squad/PlayerSquadStatus.h"
#include "transfers/TransferBid.h"
#include "transfers/TransferProfile.h"
#include "transfers/TransferTransactionsManager.h"
#include "transfers/Transfers.h"
#include "world/Club.h"
#include "world/ManagedClub.h"

#include <algorithm>

namespace {

constexpr int BigSigningRating = 91;

bool CanLeaveLoanFor(int value) {
    return value == TransferBid::FREE_AGENT_AMOUNT || value == TransferBid::RESPAWN_AMOUNT
           || value == TransferBid::LOAN_RETURN_AMOUNT;
}

// A club that was too slow has nobody to give away: he has left it, or is promised to another one.
bool IsTheirs(const PlayerData& player, short club, int value) {
    return player.ClubId == club && !player.GetRetired()
           && (value == TransferBid::LOAN_RETURN_AMOUNT
               || Transfers::GetInstance().StageOf(player.PlayerId) < Transfers::Stage::ToBeLent);
}

void LeaveSquad(PlayerData& player, int playerID, short club) {
    PlayerSquad::RemovePlayer(club, playerID);
    player.PreviousClubs.push_back(club);
    if (auto* unhappy = Game::instance->g_clubdata_playerswantingbigclubtransfer.find(club)) {
        std::erase(*unhappy, playerID);
    }
}

void ForgetLoan(PlayerData& player) {
    if (!player.IsLoanedToClub()) return;
    Transfers& market = Transfers::GetInstance();
    market.historyManager.EndLoan(player.PlayerId);
    PlayerSquad::RemoveLoanedOutPlayer(player.LoanParentClubId, player.PlayerId);
    player.LoanParentClubId = 0;
    market.pendingTransfers.removePendingTransfer(player.PlayerId);
}

void NoteSigning(int playerID, short clubTo) {
    if (clubTo == Game::GetCurrentUserClubID()) Game::instance->ManagedClubProfile->NoteSigning(playerID);
}

void UpdateUsersRecords(int playerID, short clubFrom, short clubTo, int value) {
    const short userClub = Game::GetCurrentUserClubID();
    ManagedClubProfile& profile = *Game::instance->ManagedClubProfile;
    if (clubTo == userClub && value > profile.RecordSigning.Amount) profile.RecordSigning = {value, playerID};
    if (clubFrom == userClub && value > profile.RecordSigningReceived.Amount) {
        profile.RecordSigningReceived = {value, playerID};
    }
}

// Contract, loan lists and the clubs' books, by the kind of move.
void SignFor(PlayerData& player, int playerID, short clubFrom, short clubTo, int value, int wages,
             DateTime expiry) {
    Dictionary<short, Club>& clubs = Game::instance->g_ClubData;
    switch (value) {
    case TransferBid::LOAN_RETURN_AMOUNT:
        return PlayerSquad::RemoveLoanedOutPlayer(clubTo, playerID);
    case TransferBid::LOAN_AMOUNT:
        return PlayerSquad::AddLoanedOutPlayer(clubFrom, playerID);
    case TransferBid::FREE_AGENT_AMOUNT:
    case TransferBid::RESPAWN_AMOUNT:
        player.CreateNewContract(wages, expiry);
        NoteSigning(playerID, clubTo);
        Transfers::GetInstance().unattachedPlayerManager.RemovePlayer(playerID);
        clubs.at(clubTo).transferTransactionsManager->IncomingPlayerAction(playerID, value);
        return;
    default:
        player.CreateNewContract(wages, expiry);
        NoteSigning(playerID, clubTo);
        if (Club* from = clubs.find(clubFrom))
            from->transferTransactionsManager->OutgoingPlayerAction(playerID, value);
        clubs.at(clubTo).transferTransactionsManager->IncomingPlayerAction(playerID, value);
        UpdateUsersRecords(playerID, clubFrom, clubTo, value);
    }
}

void NoteActivity(int playerID, short clubTo, int value) {
    TransfersDebug& activity = Transfers::GetInstance().transfersDebug;
    switch (value) {
    case TransferBid::LOAN_AMOUNT:
        return activity.LoanMade(playerID, clubTo);
    case TransferBid::RESPAWN_AMOUNT:
        return activity.RespawnAllocated(clubTo);
    case TransferBid::LOAN_RETURN_AMOUNT:
        return;
    default:
        activity.TransferMade(playerID, clubTo);
    }
}

} // namespace

std::optional<Transfer> TransferPlayer::transferPlayer(int playerID, short clubFromID, short clubToID,
                                                       int value, int wages, DateTime contractExpiry,
                                                       ePlayerSquadStatus squadStatus, bool refreshClub) {
    Game& game = *Game::instance;
    Transfers& market = Transfers::GetInstance();
    PlayerData& player = Player::Get(playerID);
    const short userClub = Game::GetCurrentUserClubID(), owner = player.OwnerClubId();
    const bool isUsers = userClub != 0 && (player.ClubId == userClub || owner == userClub);
    if (!IsTheirs(player, clubFromID, value)) return std::nullopt;
    if (player.IsLoanedToClub() && !CanLeaveLoanFor(value)) {
        market.bidManager.RejectBidFromClub(clubToID, playerID, value);
        return std::nullopt;
    }
    if (value == TransferBid::FREE_AGENT_AMOUNT) ForgetLoan(player); // his contract ends before the loan

    TrackTransferEvent(playerID, clubFromID, clubToID, value);
    if (clubToID != 0) NoteActivity(playerID, clubToID, value);
    const Transfer move =
        market.historyManager.AddTransfer(playerID, clubToID, clubFromID, value, game.CurrentDate);
    player.ClubId = clubToID;
    const bool changesOwner = player.OwnerClubId() != owner; // else he is lent, or back

    if (clubFromID != 0) {
        LeaveSquad(player, playerID, clubFromID);
    } else {
        std::erase(game.g_ClubPlayer[0].players, playerID);    // the clubless of the world data
        if (value > 0) value = TransferBid::FREE_AGENT_AMOUNT; // nobody is paid
    }

    if (clubToID != 0) {
        PlayerSquad::AddPlayer(clubToID, playerID);
        SignFor(player, playerID, clubFromID, clubToID, value, wages, contractExpiry);
        if (player.CacheRating >= BigSigningRating) market.bigPlayers.transferStats.AddClub(clubToID);
        game.g_ClubData.at(clubToID).profile->PlayerJoinedClub(playerID, clubToID, refreshClub);
        market.removeClubFromPlayerInterestedList(playerID, clubToID);
    } else if (value == TransferBid::FREE_AGENT_AMOUNT) {
        player.CreateNewContract(0, DateTime::min());
        market.unattachedPlayerManager.freeAgentManager.Add(playerID);
    }
    if (clubFromID != 0)
        game.g_ClubData.at(clubFromID).profile->PlayerLeftClub(playerID, clubFromID, refreshClub);

    const bool joinsUser = userClub != 0 && clubToID == userClub;
    if (joinsUser) {
        player.SquadStatus = squadStatus; // with which his chemistry begins, whatever he was elsewhere
        ManagedClub::AddPlayer(playerID, owner != userClub);
        ePlayerSquadStatus& expected = Player::GetStatus(playerID)->ExpectedSquadStatus;
        if (expected == ePlayerSquadStatus::None) expected = squadStatus;
    }
    SquadStatusManager::RefreshAfterTransfer(clubToID, clubFromID);
    if (changesOwner || owner != userClub) Player::ResetConcerns(playerID);
    if (isUsers && !joinsUser) ManagedClub::RemovePlayer(playerID, value == TransferBid::LOAN_AMOUNT);

    // Injuries are followed in the user's country only.
    const int userCountry = Game::GetCurrentUserClubAssociation();
    if (changesOwner && clubFromID != 0 && clubToID != 0 && Club::GetAssociationID(clubFromID) == userCountry
        && Club::GetAssociationID(clubToID) != userCountry
        && game.g_injuredPlayers->Injuries.contains(playerID)) {
        game.g_injuredPlayers->Recovered(playerID);
    }
    if (clubFromID != 0 && value != TransferBid::RETIRED_AMOUNT) {
        Club::EnsureSquadAdequatePosition(clubFromID, player.GetPosition(true));
    }
    player.Status = ePlayerStatus::NORMAL;

    if (clubFromID != 0) Club::SetSquadNoAvailablity(clubFromID, player.SquadNo, true);
    player.SquadNo = 0;
    if (clubToID != 0 && !joinsUser) player.SquadNo = Player::SetSquadNo(playerID);
    CareerEvents::TrackPlayerTransfer(playerID, clubToID, clubFromID, value);
    return move;
}
