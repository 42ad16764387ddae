// Bids to borrow players, and the loans that come of them. A loan lasts until the borrower's season ends.
#pragma once

#include "core/DateTime.h"
#include "core/Dictionary.h"
#include "platform/Fields.h"
#include "transfers/TransferBid.h"

#include <list>
#include <optional>
#include <vector>

struct PlayerContractHelper;
struct Transfer;

struct LoanBid {
    short clubidfrom = 0; // the club that wants to borrow him
    short clubidto = 0;   // the club that holds him
    int playerid = 0;
    DateTime date;
    int monthlyfee = 0;
    eBidStatus processed = eBidStatus::UNPROCESSED;
    short duration = 0; // months; he returns with the season all the same
    std::optional<ContractInfo> contract;
    FIELDS(clubidfrom, clubidto, playerid, date, monthlyfee, processed, duration, contract)

    bool IsOpen() const { return processed == eBidStatus::UNPROCESSED || processed == eBidStatus::ACCEPTED; }
    bool IsLoanInFromClub(short clubId) const; // open, or agreed between two computer clubs
};

class LoanManager {
  public:
    static constexpr int ACCEPT_LOAN_BID_SCORE = 40; // of Player::ratingForClub

    std::list<LoanBid> loanBids; // in the order in which they were placed; each keeps its address
    FIELDS(loanBids)

    // --- The daily run
    void processLoanBids();
    void DeleteExpiredBids();

    // --- Bids
    bool placeLoanBid(short clubIdFrom, int playerId, int monthlyFee, int duration,
                      std::optional<ContractInfo> contract); // false when the loan isn't possible
    void acceptLoanBid(LoanBid& bid);
    void rejectLoanBidForPlayerFromClub(short clubId, int playerId);
    void RejectAllLoanBidsForPlayer(int playerId); // that nobody has accepted
    void withdrawLoanBid(int playerID, short clubFromID);

    // --- Computer clubs
    void bidForUnmanagedClubListedPlayers(); // for those whom the user would lend
    void MakeLoanBidsForClub(short clubId, const std::vector<short>& partnerAssocs);

    // --- Loans that run
    static void SetupPreGameLoans(); // gives the loans of the world data their return dates
    static void SetupLoanReturnTransfer(Transfer& loan);
    static bool RecallPlayerFromLoan(int playerID); // the user's player comes home; false when he can't
    static bool TerminatePlayerLoan(int playerID);  // the user sends a borrowed player back; likewise
    static void loanedOutForClubContractRenewals(short parentClub, const PlayerContractHelper& helper);

    // --- Questions. Null or -1 for none.
    // What a computer club and its player say to who would borrow him; ACCEPTED_FINALISED: he comes.
    static eBidStatus GetAnswer(short borrower, int playerId);
    static const char* FindObstacle(short borrower, int playerId); // to a loan, as the key of a text
    static bool HasLastYearOfContract(int playerId);               // and is lent to nobody
    static bool HasJustCome(int playerId);                         // within a year: fewer clubs ask for him
    LoanBid* GetLoanBid(short clubID, int playerID);               // the latest, in any state
    const LoanBid* GetLoanBid(short clubID, int playerID) const;
    const LoanBid* UnprocessedLoanBid(int playerId, short clubId = -1) const; // that club bids or holds him
    bool HasMadeLoanBid(int playerID, short clubID) const;
    int GetNumberActiveLoanInBids(short clubId) const;
    int getWaitingLoanBidCountFromClub(short clubId) const; // offers to this club
    int getUnprocessedLoanBidCountForPlayer(int playerId) const;

  private:
    void AnswerUser(LoanBid& bid);
    void rejectLoanBid(LoanBid& bid);
    void forgetLoanBid(const LoanBid& bid); // with its letter
    void Remove(const LoanBid& bid);
    bool unmanagedClubMakeLoanApproach(int playerId, short currentClubId, short approachingClubId);
    static bool EndLoan(int playerID);
};
