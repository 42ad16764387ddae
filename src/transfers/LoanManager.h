// Bids to borrow players, and the loans that come of them.
#pragma once

#include "core/DateTime.h"
#include "platform/Fields.h"
#include "transfers/TransferBid.h"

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
    short duration = 0; // as chosen in the offer; he returns with the season
    std::optional<ContractInfo> contract;
    FIELDS(clubidfrom, clubidto, playerid, date, monthlyfee, processed, duration, contract)

    bool IsOpen() const { return processed == eBidStatus::UNPROCESSED || processed == eBidStatus::ACCEPTED; }
};

class LoanManager {
  public:
    std::vector<LoanBid> loanBids; // in the order in which they were placed
    FIELDS(loanBids)

    bool HasMadeLoanBid(int playerID, short clubID) const;
    int getUnprocessedLoanBidCountForPlayer(int playerId) const;
    int GetLoanPlayerParentClubID(int playerid) const; // -1 when he isn't on loan

    static void SetupPreGameLoans(); // gives the loans of the world data their return dates
    static void SetupLoanReturnTransfer(Transfer& loan);
    static void loanedOutForClubContractRenewals(const PlayerContractHelper& helper);
};
