// Messages of the transfer market: bids, contract talks, loans, agreed moves and the window.
#include "game/Game.h"
#include "inbox/MessageManager.h"
#include "inbox/Messages.h"
#include "players/Player.h"
#include "transfers/TransferBid.h"

namespace {

// From is the club that bids, To the one that holds the player. Who counts as "the club" of the text differs.
PlayerMessage About(const TransferBid& bid, short club, short otherClub = -1) {
    return {.PlayerId = bid.playerId,
            .MessageTransfer = bid,
            .ClubID = club,
            .ClubID2 = otherClub,
            .ClubFromID = bid.clubIdFrom,
            .ClubToID = bid.clubIdTo};
}

PlayerMessage FromHolder(const TransferBid& bid) {
    return About(bid, bid.clubIdTo, bid.clubIdFrom);
}
PlayerMessage FromBidder(const TransferBid& bid) {
    return About(bid, bid.clubIdFrom, bid.clubIdTo);
}

PlayerMessage About(const LoanBid& bid, DateTime end = {}) {
    return {.PlayerId = bid.playerid,
            .MessageDate = end,
            .MessageLoan = bid,
            .Status = bid.processed,
            .ClubID = bid.clubidfrom,
            .ClubID2 = bid.clubidto,
            .ClubFromID = bid.clubidfrom,
            .ClubToID = bid.clubidto};
}

PlayerMessage About(const PendingTransfer& move) {
    return {.PlayerId = move.playerId,
            .ClubFromID = move.clubIdNew,
            .ClubToID = move.clubIdOld,
            .MessagePendingTransfer = move};
}

// Nobody makes room for a newcomer by himself: his letter asks for it.
int TextOfArrival(int playerID) {
    enum { Plain, InReserves };
    const bool isOurs = Player::GetClubID(playerID) == Game::GetCurrentUserClubID();
    return isOurs && !Player::GetFirstTeam(playerID) ? InReserves : Plain;
}

// Which text gives which reason; any other reason has the first one.
int TextFor(eBidStatus reason, const Dictionary<eBidStatus, int>& texts) {
    const int* text = texts.find(reason);
    return text ? *text : 0;
}

const Dictionary<eBidStatus, int> PlayersReasons = {{eBidStatus::REJECTED_CLUB_RATING, 1},
                                                    {eBidStatus::PLAYER_REJECTED_UPSET, 2},
                                                    {eBidStatus::PLAYER_REJECTED_RETIRING_SOON, 3}};
const Dictionary<eBidStatus, int> ClubsReasons = {{eBidStatus::CLUB_REJECTED_SELL_TO_RIVALS, 2},
                                                  {eBidStatus::PLAYER_REJECTED_NO_REPLACEMENT, 3},
                                                  {eBidStatus::CLUB_REJECTED_HAD_BETTER_OFFER, 5}};
const Dictionary<eBidStatus, int> EndsOfTalks = {{eBidStatus::CLUB_REJECTED_NO_MORE_NEGOTIATIONS, 1},
                                                 {eBidStatus::CLUB_REJECTED_NEGOTIATION_UNACCEPTABLE, 2},
                                                 {eBidStatus::PLAYER_REJECTED_UPSET, 3}};
const Dictionary<eBidStatus, int> LoanReasons = {{eBidStatus::PLAYER_REJECTED_UPSET, 1},
                                                 {eBidStatus::CLUB_REJECTED_SELL_TO_RIVALS, 2},
                                                 {eBidStatus::REJECTED_CLUB_RATING, 3}};

// Why he turned the terms down; after all but the first two nobody talks any more.
const Dictionary<eContractRejectReason, int> ContractReasons = {
    {eContractRejectReason::Wages, 0},        {eContractRejectReason::SquadStatus, 1},
    {eContractRejectReason::Negotiations, 2}, {eContractRejectReason::Insulted, 3},
    {eContractRejectReason::OtherOffer, 4},   {eContractRejectReason::TookTooLong, 5}};
constexpr int FirstReasonThatEndsTheTalks = 2;

} // namespace

// --- Bids of and for the user's club

void MessageManager::TransferBidSent(const TransferBid& bid, int variant) {
    Messages::Create(MessageID::Transfer_Bid_Sent, FromHolder(bid), variant);
}

void MessageManager::TransferBidRecieved(const TransferBid& bid, int variant) {
    Messages::Create(MessageID::Transfer_Bid_Recieved, About(bid, bid.clubIdFrom, bid.clubIdFrom), variant);
}

void MessageManager::TransferBidAccepted(const TransferBid& bid) {
    Messages::Create(MessageID::Transfer_Bid_Accepted, FromHolder(bid));
}

void MessageManager::TransferBidAcceptedPlayerRejected(const TransferBid& bid) {
    Messages::Create(MessageID::Transfer_Bid_Accepted_Player_Rejected, About(bid, bid.clubIdTo, bid.clubIdTo),
                     TextFor(bid.processed, PlayersReasons));
}

void MessageManager::TransferBidRejected(const TransferBid& bid) {
    Messages::Create(MessageID::Transfer_Bid_Rejected, FromHolder(bid), TextFor(bid.processed, ClubsReasons));
}

void MessageManager::TransferBidRejected(const TransferBid& bid, int suggestedAmount) {
    enum { Plain, UserNamesPrice, OtherClubNamesPrice = 4 };
    const int variant = suggestedAmount == 0                           ? Plain
                        : bid.clubIdTo == Game::CurrentManagedClubId() ? UserNamesPrice
                                                                       : OtherClubNamesPrice;
    PlayerMessage message = FromHolder(bid);
    message.MessageTransfer->suggestedAmount = suggestedAmount;
    Messages::Create(MessageID::Transfer_Bid_Rejected, std::move(message), variant);
}

void MessageManager::TransferBidWithdrawn(const TransferBid& bid, eBidStatus reason) {
    Messages::Create(MessageID::Transfer_Bid_Withdrawn, About(bid, bid.clubIdFrom),
                     TextFor(reason, EndsOfTalks));
}

void MessageManager::TransferBidWithdrawn(const TransferBid& bid, bool isManagedClub) {
    constexpr int byTheUser = 3;
    Messages::Create(MessageID::Transfer_Bid_Withdrawn, About(bid, bid.clubIdFrom),
                     isManagedClub ? byTheUser : -1);
}

// --- Contracts

void MessageManager::TransferContractNegotiations(int playerID, const TransferBid& bid) {
    Messages::Create(
        MessageID::Transfer_Contract_Negotiations,
        PlayerMessage{.PlayerId = playerID, .ClubFromID = bid.clubIdFrom, .ClubToID = bid.clubIdTo});
}

void MessageManager::TransferContractReceived(const TransferBid& bid) {
    Messages::Create(MessageID::Transfer_Contract_Received, About(bid, bid.clubIdFrom));
}

void MessageManager::TransferContractAccepted(const TransferBid& bid) {
    MessageTemplate letter = Messages::GetTemplate(MessageID::Transfer_Contract_Accepted);
    letter.StringToUse = TextOfArrival(bid.playerId);
    if (bid.clubIdTo == Game::GetCurrentUserClubID()) {
        letter.ButtonTypes = {{"faq-5-t", MessageButtonType::Squad_List_Screen},
                              {"finances", MessageButtonType::Finances_Screen}};
    }
    Messages::Create(std::move(letter), {.Player = FromBidder(bid)});
}

void MessageManager::TransferContractRejected(const TransferBid& bid, double demandedWages,
                                              eContractRejectReason reason, short preferredClub) {
    MessageTemplate letter = Messages::GetTemplate(MessageID::Transfer_Contract_Rejected);
    if (const int* text = ContractReasons.find(reason)) {
        letter.StringToUse = *text;
        if (*text >= FirstReasonThatEndsTheTalks) letter.ButtonTypes.clear();
    }
    PlayerMessage player = FromBidder(bid);
    player.Contract = {preferredClub, reason, demandedWages};
    Messages::Create(std::move(letter), {.Player = std::move(player)});
}

void MessageManager::TransferContractWithdrawn(const TransferBid& bid) {
    Messages::Create(MessageID::Transfer_Contract_Withdrawn, About(bid, bid.clubIdFrom));
}

void MessageManager::TransferContractCancelled(const TransferBid& bid) {
    Messages::Create(MessageID::Transfer_Contract_Cancelled, About(bid, bid.clubIdFrom));
}

void MessageManager::TransferRenewedContractAccepted(const TransferBid& bid) {
    PlayerMessage player = About(bid, bid.clubIdFrom);
    player.MessageDate = Player::GetContractExpiryDate(bid.playerId);
    Messages::Create(MessageID::Transfer_Renewed_Contract_Accepted, std::move(player));
}

void MessageManager::TransferRenewedContractFailedFunds(const TransferBid& bid) {
    Messages::Create(MessageID::Transfer_Renewed_Contract_Failed_Funds, About(bid, bid.clubIdFrom));
}

void MessageManager::TransferRenewedContractWithdrawn(const TransferBid& bid) {
    Messages::Create(MessageID::Transfer_Renewed_Contract_Withdrawn, About(bid, bid.clubIdFrom));
}

void MessageManager::TransferFailedLackOfFunds(const TransferBid& bid) {
    Messages::Create(MessageID::Transfer_Failed_Lack_Of_Funds, About(bid, bid.clubIdFrom));
}

void MessageManager::TransferFailedLackOfFunds(int playerID, short clubFrom, short clubTo) {
    Messages::Create(
        MessageID::Transfer_Failed_Lack_Of_Funds,
        PlayerMessage{.PlayerId = playerID, .ClubID = clubFrom, .ClubFromID = clubFrom, .ClubToID = clubTo});
}

// --- Bids between other clubs

void MessageManager::TransferShortlistBidRecieved(const TransferBid& bid) {
    const bool hasClub = Player::GetClubID(bid.playerId) != 0;
    Messages::Create(MessageID::Transfer_Shortlist_Bid_Recieved, About(bid, bid.clubIdFrom), hasClub ? 1 : 0);
}

void MessageManager::TransferShortlistBidRejected(const TransferBid& bid) {
    Messages::Create(MessageID::Transfer_Shortlist_Bid_Rejected, FromHolder(bid));
}

void MessageManager::TransferShortlistBidCompleted(const TransferBid& bid) {
    Messages::Create(MessageID::Transfer_Shortlist_Bid_Completed, FromHolder(bid));
}

void MessageManager::TransferShortlistBidCancelled(const TransferBid& bid) {
    Messages::Create(MessageID::Transfer_Shortlist_Bid_Cancelled, FromBidder(bid));
}

void MessageManager::UnmanagedTransferBidPlaced(const TransferBid& bid) {
    Messages::Create(MessageID::Unmanaged_Transfer_Bid_Placed, FromBidder(bid));
}

void MessageManager::UnmanagedTransferBidRejected(const TransferBid& bid) {
    Messages::Create(MessageID::Unmanaged_Transfer_Bid_Rejected, FromHolder(bid));
}

void MessageManager::UnmanagedTransferBidRejected(const LoanBid& bid) {
    PlayerMessage player = About(bid);
    std::swap(player.ClubID, player.ClubID2);
    Messages::Create(MessageID::Unmanaged_Transfer_Bid_Rejected, std::move(player));
}

void MessageManager::UnmanagedTransferCompleted(const TransferBid& bid) {
    const bool isFreeAgent = bid.clubIdTo == 0;
    Messages::Create(MessageID::Unmanaged_Transfer_Completed, FromBidder(bid), isFreeAgent);
}

void MessageManager::UnmanagedTransferCancelled(const TransferBid& bid) {
    Messages::Create(MessageID::Unmanaged_Transfer_Cancelled, FromBidder(bid));
}

// --- Loans

void MessageManager::LoanBidSent(int playerID, const LoanBid& bid) {
    PlayerMessage player = About(bid);
    player.PlayerId = playerID;
    player.ClubID = bid.clubidto;
    Messages::Create(MessageID::Loan_Bid_Sent, std::move(player));
}

void MessageManager::LoanBidRecieved(short clubFrom, int playerID) {
    Messages::Create(MessageID::Loan_Bid_Recieved,
                     PlayerMessage{.PlayerId = playerID, .ClubID = clubFrom, .ClubFromID = clubFrom});
}

void MessageManager::LoanBidAccepted(const LoanBid& bid, DateTime loanEnd) {
    Messages::Create(MessageID::Loan_Bid_Accepted, About(bid, loanEnd), TextOfArrival(bid.playerid));
}

void MessageManager::LoanBidAcceptedPlayerDeciding(const LoanBid& bid) {
    Messages::Create(MessageID::Loan_Bid_Accepted_Player_Deciding, About(bid));
}

void MessageManager::LoanBidRejected(const LoanBid& bid) {
    Messages::Create(MessageID::Loan_Bid_Rejected, About(bid), TextFor(bid.processed, LoanReasons));
}

void MessageManager::LoanBidWithdrawn(const LoanBid& bid) {
    Messages::Create(MessageID::Loan_Bid_Withdrawn, About(bid));
}

void MessageManager::LoanContractWithdrawn(const LoanBid& bid) {
    Messages::Create(MessageID::Transfer_Contract_Withdrawn, About(bid));
}

void MessageManager::LoanContractCancelled(const LoanBid& bid) {
    Messages::Create(MessageID::Transfer_Contract_Cancelled, About(bid));
}

void MessageManager::LoanContractAccepted(const LoanBid& bid, const Transfer& loan) {
    PlayerMessage player = About(bid, loan.LoanEndDate);
    player.MessageTransferProper = loan;
    Messages::Create(MessageID::Loan_Contract_Accepted, std::move(player));
}

void MessageManager::PlayerBackFromLoan(int playerID, const Transfer& transfer, int variant) {
    Messages::Create(MessageID::Player_Recalled_From_Loan,
                     PlayerMessage{.PlayerId = playerID,
                                   .MessageTransferProper = transfer,
                                   .ClubID = transfer.ClubIDOld,
                                   .ClubID2 = transfer.ClubIDNew,
                                   .ClubFromID = transfer.ClubIDOld,
                                   .ClubToID = transfer.ClubIDNew},
                     variant);
}

void MessageManager::LoanedOutPlayers(const std::vector<Transfer>& loans) {
    std::vector<int> players;
    for (const Transfer& loan : loans) players.push_back(loan.PlayersIn);
    Messages::Create(MessageID::Loaned_Out_Players, players);
}

// --- Moves that wait for their date

void MessageManager::IncomingPendingTransferCreated(int playerID, short clubTo, DateTime date) {
    Messages::Create(MessageID::Incoming_Pending_Transfer_Created,
                     PlayerMessage{.PlayerId = playerID,
                                   .MessageDate = date,
                                   .ClubID = clubTo,
                                   .ClubFromID = Game::CurrentManagedClubId(),
                                   .ClubToID = clubTo});
}

void MessageManager::OutgoingPendingTransferCreated(int playerID, short clubFrom, DateTime date) {
    Messages::Create(MessageID::Outgoing_Pending_Transfer_Created,
                     PlayerMessage{.PlayerId = playerID,
                                   .MessageDate = date,
                                   .ClubID = clubFrom,
                                   .ClubFromID = clubFrom,
                                   .ClubToID = Game::CurrentManagedClubId()});
}

void MessageManager::PendingTransferCompleted(const PendingTransfer& pending) {
    Messages::Create(MessageID::Pending_Transfer_Completed, About(pending), TextOfArrival(pending.playerId));
}

void MessageManager::PendingTransferFallenThrough(const PendingTransfer& pending) {
    Messages::Create(MessageID::Pending_Transfer_Fallen_Through, About(pending));
}

void MessageManager::PendingTransferCancelled(const PendingTransfer& pending) {
    MessageTemplate letter = Messages::GetTemplate(MessageID::Pending_Transfer_Fallen_Through);
    letter.StringToUse = 1;
    letter.ButtonTypes.clear(); // money wouldn't help
    Messages::Create(std::move(letter), {.Player = About(pending)});
}

// --- The window

void MessageManager::TransferWindowClosingSoon(DateTime windowEnd, int variant) {
    Messages::Create(MessageID::Transfer_Window_Closing_Soon, ClubMessage{.MessageDate = windowEnd}, variant);
}

void MessageManager::TransferWindowOpenSoon(DateTime windowStart, int variant) {
    Messages::Create(MessageID::Transfer_Window_Open_Soon, ClubMessage{.MessageDate = windowStart}, variant);
}
