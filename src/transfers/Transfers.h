// The transfer market of the career. Once a day Process settles what is due, answers bids, and lets the clubs
// of each association with an open window buy, lend and sign who has no club.
#pragma once

#include "core/DateTime.h"
#include "core/Dictionary.h"
#include "platform/Fields.h"
#include "transfers/BigPlayers.h"
#include "transfers/PendingTransfer.h"
#include "transfers/RatingBanding.h"
#include "transfers/TransferBidManager.h"
#include "transfers/TransferHistoryManager.h"
#include "transfers/TransferListManager.h"
#include "transfers/TransferTier.h"
#include "transfers/TransferTransactions.h"
#include "transfers/TransferWindowHandler.h"
#include "transfers/TransfersDebug.h"
#include "transfers/UnattachedPlayerManager.h"

#include <vector>

class Transfers {
  public:
    static constexpr int RELEASE_FREE_MAX_RATING = 80;
    static constexpr int TRANSFER_LIST_MAX_RATING = 87;
    static constexpr int TRANSFER_LIST_MAX_RATING_FOR_YOUNG_PLAYERS = 81;
    static constexpr int BANDINGS_PLAYER_YOUNG_AGE = 23;
    static constexpr int MAX_CLUBS_INTERESTED_IN_PLAYER = 5;
    static constexpr int UNMANAGED_BID_RATING_THRESHOLD = 90;     // from here on the world hears of it
    static constexpr int PLAYER_TALK_TO_CLUB_REQUIRED_SCORE = 45; // of Player::ratingForClub
    static constexpr int SMALL_SQUAD = 24;                        // of the user: nobody bids for who is left
    static constexpr int MAX_CLUB_ID = 1499;

    TransferWindowHandler transferWindowHandler;
    TransferTierList transferTierList;
    TransferBidManager bidManager;
    DateTime lastDateTransfersProcessed; // the minimum date: the market has never run
    Dictionary<int, std::vector<short>> playerDataClubsInterested; // by player id
    PendingTransferList pendingTransfers;
    BigPlayers bigPlayers;
    std::vector<short> clubsToRefresh;
    TransferHistoryManager historyManager;
    TransferListManager transferListManager;
    TransferTransactions transferTransactions;
    std::vector<bool> ActiveClubList = std::vector<bool>(MAX_CLUB_ID + 1); // who takes part in the market
    UnattachedPlayerManager unattachedPlayerManager;
    TransfersDebug transfersDebug;
    FIELDS(transferWindowHandler, transferTierList, bidManager, lastDateTransfersProcessed,
           playerDataClubsInterested, pendingTransfers, bigPlayers, clubsToRefresh, historyManager,
           transferListManager, transferTransactions, ActiveClubList, unattachedPlayerManager, transfersDebug)

    static Transfers& GetInstance(); // the running career's

    void initialise(DateTime currentDate);
    void InitProfileLists();                    // on the first day of the user's window
    bool Process();                             // a day of the market; true when the user has got a message
    void SendMessages(int associationId) const; // of a new career
    void TakeJobOffer(short newClubId);

    // --- What the user may do
    bool CanReleasePlayer(int playerID) const;
    void ReleasePlayer(int playerID); // he is a free agent
    void confirmContractOffer(int playerID, ePlayerSquadStatus squadStatus, int wagespw, int signingfee,
                              int contractLength, DateTime contractExpiry);

    // --- Moves that wait for their day
    bool createPendingTransfer(int playerId, short clubIdFrom, short clubIdTo, int amount, DateTime date,
                               const ContractInfo& contract); // false: the user can't pay for him
    void acceptContractOffer(LoanBid& bid);                   // the loan that user and borrower agreed on
    const PendingTransfer* getPendingTransfer(int playerId) const; // null for none
    bool pendingTransferExists(int playerId) const;
    // Agreed: the clubs have shaken hands, or he weighs a new contract. The last two are promised, and nobody
    // else gets them.
    enum class Stage { Stays, Agreed, ToBeLent, Sold };
    Stage StageOf(int playerId) const;
    void AddToRefreshList(short clubId);

    // --- Whom a club wants. Club -1 stands for the free agents.
    std::vector<int> getPlayersForClub(short clubId, const std::vector<short>& clubList,
                                       const RatingBandingGroup* requiredBands, int maxPlayers);
    std::vector<short> PartnerClubs(short managedClubId) const; // who may buy from this club now
    static bool willBuyFromAssociation(int assocId, int partnerAssocId);
    static int CompareClubTo(short club, short compareClub); // 1: the first is the bigger one
    static double RoundedBidAmount(double bidAmount);

    // --- Questions
    bool IsPlayerOnTransferList(int playerid, bool forUIPurposes) const;
    bool IsPlayerOnTransferList(int playerid, short clubid, bool forUIPurposes) const;
    bool isPlayerAvailable(int playerId, short clubId) const; // his club would sell him
    bool managedClubCanReceiveBid() const;
    bool clubSquadCapReached(short clubId) const;
    bool playerOnBlackList(int playerId) const; // he no longer talks to the user
    static DateTime getLastBidDate(int playerId);

    // --- Deals in hand
    bool isPlayerOnInProgressList(int playerId) const; // the user is in talks about him
    void addClubToPlayerInterestedList(int playerId, short clubId);
    void removeClubFromPlayerInterestedList(int playerId, short clubId);

  private:
    enum class Phase { Morning, Afternoon, Late }; // of the window's last day; other days are a morning
    void processAll(bool isLastDay, Phase phase);
    void processPendingTransfers();
    void RemindOfWindow(Phase phase) const;

    // The computer clubs
    void TradeEverywhere(bool isLastDay);
    void AssociationProcessTransfers(short assocId, bool isLastDay);
    void RefillSquads();
    static void setupPlayersWhoWantToMoveToBiggerClub(); // once a window
};
