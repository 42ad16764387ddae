// An offer for a player, and the terms that are offered to him. Offers for staff are kept in the same record.
#pragma once

#include "core/DateTime.h"
#include "core/Numbers.h"
#include "platform/Fields.h"

#include <optional>

enum class ePlayerSquadStatus;

struct ContractInfo {
    int wagesPerWeek = 0;
    int signingFee = 0;
    int demandedWages = -1; // a week; what he asked for when he last turned the terms down, 0 for no demand
    int previousOffer = -1; // the weekly wage of the terms that these replace
    short negotiationCount = 0;
    byte contractLength = 3; // years
    DateTime contractExpiry;
    ePlayerSquadStatus squadStatus{};
    FIELDS(wagesPerWeek, signingFee, demandedWages, previousOffer, negotiationCount, contractLength,
           contractExpiry, squadStatus)
};

// Stored by number. From CONSIDERING_TRANSFER on they are for staff; players share the injury and the
// cancelled bid.
enum class eBidStatus {
    UNPROCESSED,
    ACCEPTED,
    ACCEPTED_FINALISED,
    ACCEPTED_TRANSFER_SOON,
    ACCEPTED_TRANSFER_NOW,
    CLUB_REJECTED_IMPORTANT_PLAYER,
    CLUB_REJECTED_BID_TOO_LOW,
    REJECTED_HAPPY_AT_CLUB,
    REJECTED_CLUB_RATING,
    REJECTED_MOVE_COUNTRY,
    PLAYER_REJECTED_COUNTRY_RATING,
    PLAYER_REJECTED_NO_REPLACEMENT,
    PLAYER_REJECTED_CLUB_RECENT_RESULTS,
    PLAYER_REJECTED_CONTRACT,
    CLUB_REJECTED_DEADLINE_PASSED,
    UNMANAGED_CONSIDERING,
    INSUFFICIENT_FUNDS,
    CLUB_REJECTED_HAD_BETTER_OFFER,
    CLUB_REJECTED_SELL_TO_RIVALS,
    CLUB_REJECTED_NO_REASON_GIVEN,
    CLUB_REJECTED_NO_MORE_NEGOTIATIONS,
    CLUB_REJECTED_NEGOTIATION_UNACCEPTABLE,
    PLAYER_REJECTED_CLUB_RATING_TOO_HIGH,
    PLAYER_REJECTED_UPSET,
    PLAYER_REJECTED_RETIRING_SOON,
    PLAYER_REJECTED_SEEING_OUT_CAREER,
    LOAN_BID_ACCEPTED,
    LOAN_BID_REJECTED,
    LOAN_BID_RECEIVED,
    CONSIDERING_TRANSFER,
    NEGOTIATIONS_OPEN_TO_MOVE,
    NEGOTIATIONS_KEEN_TO_MOVE,
    NEGOTIATIONS_BROKE_DOWN,
    NEGOTIATIONS_BROKE_DOWN_INJURY,
    BID_CANCELLED,
    AGREEMENT_REACHED,
    TOO_MANY_STAFF_TYPE,
    FINALISED,
    RELEASED
};

enum class eContractRejectReason {
    TooLong,
    TooShort,
    Wages,
    Bonuses,
    SquadStatus,
    SigningFee,
    Negotiations,
    Insulted,
    OtherOffer,
    TookTooLong,
    Accepted
};

struct TransferBid {
    // Amounts that are no fee
    static constexpr short LOAN_AMOUNT = -1;
    static constexpr short LOAN_RETURN_AMOUNT = -2;
    static constexpr short RESPAWN_AMOUNT = -3; // a regenerated player is given to a club
    static constexpr short RETIRED_AMOUNT = -4;
    static constexpr short NEW_CONTRACT_AMOUNT = -5; // talks with the club's own player
    static constexpr short FREE_AGENT_AMOUNT = -6;

    short clubIdFrom = 0; // the bidding club
    short clubIdTo = 0;   // the club that holds the player, 0 for none
    int playerId = 0;     // or the staff id
    DateTime date;
    int amount = 0;
    eBidStatus processed = eBidStatus::UNPROCESSED;
    short negotiationCount = 0; // of a staff offer: the type of staff
    std::optional<ContractInfo> contract;
    int suggestedAmount = 0; // the price that the holding club named, 0 for none
    int previousOffer = 0;
    int namedPrice = 0; // what the user was told when he was turned down; it holds when he bids again
    FIELDS(clubIdFrom, clubIdTo, playerId, date, amount, processed, negotiationCount, contract,
           suggestedAmount, previousOffer, namedPrice)

    // Still open: undecided, agreed and not yet carried out, or waiting for an answer to a counter-price or
    // demand.
    bool isUnprocessedBidForPlayer(int player) const;
    // Others have to reckon with it. Who has refused the terms is free, even if he would listen to better
    // ones.
    bool IsInHand(int player) const;
};
