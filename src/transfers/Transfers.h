// The transfer market of the career.
#pragma once

#include "core/DateTime.h"
#include "core/Dictionary.h"
#include "platform/Fields.h"
#include "transfers/BigPlayers.h"
#include "transfers/PendingTransfer.h"
#include "transfers/TransferBidManager.h"
#include "transfers/TransferHistoryManager.h"
#include "transfers/TransferListManager.h"
#include "transfers/TransferTier.h"
#include "transfers/TransferTransactions.h"
#include "transfers/TransferWindowHandler.h"
#include "transfers/UnattachedPlayerManager.h"

#include <vector>

class Transfers {
  public:
    static constexpr int RELEASE_FREE_MAX_RATING = 80;
    static constexpr int TRANSFER_LIST_MAX_RATING = 87;
    static constexpr int TRANSFER_LIST_MAX_RATING_FOR_YOUNG_PLAYERS = 81;
    static constexpr int BANDINGS_PLAYER_YOUNG_AGE = 23;
    static constexpr int MAX_CLUB_ID = 1499;

    TransferWindowHandler transferWindowHandler;
    TransferTierList transferTierList;
    TransferBidManager bidManager;
    DateTime lastDateTransfersProcessed; // the minimum date: the market has never run
    Dictionary<int, std::vector<short>> playerDataClubsInterested; // by player id
    PendingTransferList pendingTransfers;
    std::vector<int> transfersInProgress; // players in a deal that involves the user
    BigPlayers bigPlayers;
    std::vector<short> clubsToRefresh;
    TransferHistoryManager historyManager;
    TransferListManager transferListManager;
    TransferTransactions transferTransactions;
    std::vector<bool> ActiveClubList = std::vector<bool>(MAX_CLUB_ID + 1); // who takes part in the market
    UnattachedPlayerManager unattachedPlayerManager;
    FIELDS(transferWindowHandler, transferTierList, bidManager, lastDateTransfersProcessed,
           playerDataClubsInterested, pendingTransfers, transfersInProgress, bigPlayers, clubsToRefresh,
           historyManager, transferListManager, transferTransactions, ActiveClubList, unattachedPlayerManager)

    static Transfers& GetInstance(); // the running career's

    void initialise(DateTime currentDate);
    static void InitProfileLists();
    bool Process();                             // a day of the market; true when the user has got a message
    void SendMessages(int associationId) const; // of a new career
    void TakeJobOffer(short newClubId);

    bool CanReleasePlayer(int playerID); // releases him when that is allowed
    bool IsPlayerOnTransferList(int playerid, bool forUIPurposes) const;
    bool IsPlayerOnTransferList(int playerid, short clubid, bool forUIPurposes) const;
    bool clubSquadCapReached(short clubId) const;
    bool pendingTransferExists(int playerId) const;

    void AddToRefreshList(short clubId);
    bool isPlayerOnInProgressList(int playerId) const;
    void removeClubFromPlayerInterestedList(int playerId, short clubId);
};
