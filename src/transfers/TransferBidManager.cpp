#include "transfers/TransferBidManager.h"

#include "game/Game.h"
#include "inbox/MessageManager.h"
#include "inbox/Messages.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "transfers/BidTalks.h"
#include "transfers/ContractTalks.h"
#include "transfers/Market.h"
#include "transfers/TransferBid.h"
#include "transfers/TransferOffer.h"
#include "transfers/TransferPlayer.h"
#include "transfers/UsersAnswer.h"

#include <algorithm>
#include <ranges>
#include <utility>

using enum eBidStatus;

namespace {

template <class Bids>
auto FindOpen(Bids& bids, int player, short club) -> decltype(&bids.front()) {
    for (auto& bid : bids) {
        if (club == -1 ? bid.IsInHand(player)
                       : bid.clubIdFrom == club && bid.isUnprocessedBidForPlayer(player)) {
            return &bid;
        }
    }
    return nullptr;
}

template <class Bids>
auto FindLatest(Bids& bids, int player, short club) -> decltype(&bids.front()) {
    for (auto& bid : std::views::reverse(bids)) {
        if (bid.playerId == player && bid.clubIdFrom == club) return &bid;
    }
    return nullptr;
}

float AskingPrice(int player, short bidder) {
    return BidTalks::getRequiredTransferBidAmount(player, bidder, Player::GetValue(player), true);
}

// His last bid was too low, and now he offers more.
bool IsBetterThan(const TransferBid* last, short owner, double amount) {
    return last && last->clubIdTo == owner && last->processed == CLUB_REJECTED_BID_TOO_LOW
           && amount > last->amount;
}

// Who hears of a bid that was placed.
void Announce(const TransferBid& bid, bool isRaised) {
    TransferBidManager& bids = Market().bidManager;
    if (IsUsers(bid.clubIdFrom)) {
        MessageManager::TransferBidSent(bid, isRaised ? 1 : 0);
        Player::AddToShortList(bid.playerId);
    }
    if (IsUsers(bid.clubIdTo)) {
        ++bids.bidsForManagedPlayersThisTurn;
        Player::Get(bid.playerId).setLastBidDate(Game::instance->CurrentDate);
        MessageManager::TransferBidRecieved(bid, isRaised ? 0 : 1);
    } else if (!IsUsers(bid.clubIdFrom)) {
        if (Player::IsOnShortList(bid.playerId)) MessageManager::TransferShortlistBidRecieved(bid);
        const bool isFreeAgent = bid.clubIdTo == 0; // he is news when he signs
        if (!isFreeAgent && Player::GetRatingQuick(bid.playerId) >= Transfers::UNMANAGED_BID_RATING_THRESHOLD)
            MessageManager::UnmanagedTransferBidPlaced(bid);
    }
}

} // namespace

// --- The daily run

void TransferBidManager::process(bool isLastDay) {
    ForgetLateBids();
    processTransferBids(isLastDay);
    loanManager.processLoanBids();
    processContractOffers();
}

void TransferBidManager::ForgetLateBids() {
    std::erase_if(transferBids, [](const TransferBid& bid) {
        const PlayerData& player = Player::Get(bid.playerId);
        const bool isLate = bid.amount != TransferBid::NEW_CONTRACT_AMOUNT
                            && bid.isUnprocessedBidForPlayer(bid.playerId)
                            && (player.GetRetired() || player.ClubId != bid.clubIdTo);
        if (!isLate) return false;
        if (!IsUsers(bid.clubIdFrom)) return true;
        Messages::DeleteContractMessagesForPlayer(bid.playerId);
        if (player.GetRetired()) {
            TransferBid last = bid;
            last.processed = PLAYER_REJECTED_RETIRING_SOON;
            MessageManager::TransferBidAcceptedPlayerRejected(last);
        } else if (player.ClubId != 0 && player.ClubId != bid.clubIdFrom) // who has none is news already
            MessageManager::TransferContractRejected(bid, 0, eContractRejectReason::OtherOffer,
                                                     player.ClubId);
        return true;
    });
}

// Bids that are placed meanwhile wait for the next run.
void TransferBidManager::processTransferBids(bool isLastDay) {
    std::vector<int> moved;
    auto bid = transferBids.begin();
    for (std::size_t count = transferBids.size(); count > 0; --count, ++bid) {
        if (BidTalks::Process(*bid, isLastDay)) moved.push_back(bid->playerId);
    }
    if (!moved.empty()) ForgetLateBids(); // the user hears of those that were his
    for (int player : moved) {
        const short club = Player::GetClubID(player);
        std::erase_if(transferBids, [&](const TransferBid& late) {
            return late.playerId == player && late.clubIdTo != club;
        });
    }
}

void TransferBidManager::DeleteExpiredBids() {
    const DateTime now = Game::instance->CurrentDate;
    std::erase_if(transferBids, [&](const TransferBid& bid) {
        const bool isRenewal = bid.amount == TransferBid::NEW_CONTRACT_AMOUNT;
        return bid.processed == BID_CANCELLED
               || now - bid.date >= (isRenewal ? OLD_RENEWALS : BID_OLD_TRANSFER_BIDS);
    });
    loanManager.DeleteExpiredBids();
}

// --- Contracts

void TransferBidManager::processContractOffers() {
    for (TransferBid& bid : transferBids) {
        const bool isRenewal = bid.amount == TransferBid::NEW_CONTRACT_AMOUNT;
        if (isRenewal && IsUsers(bid.clubIdTo)) BidTalks::TryWithdrawContract(bid);
        if (bid.processed != ACCEPTED) continue;
        if (!isRenewal && IsUsers(bid.clubIdTo)) {
            BidTalks::acceptContractOffer(bid);
        } else if (!bid.contract) {
            const TimeSpan age = Game::instance->CurrentDate - bid.date;
            if (age > BID_CONTRACT_COMPLETION_DEADLINE)
                BidTalks::rejectContractOffer(bid, eContractRejectReason::TookTooLong, 0, 0);
        } else if (isRenewal) {
            ProcessRenewal(bid);
        } else {
            ProcessCompetition(bid.playerId);
        }
    }
}

// The user offers new terms to his own player.
void TransferBidManager::ProcessRenewal(TransferBid& bid) {
    if (!IsUsers(Player::Get(bid.playerId).OwnerClubId())) {
        bid.processed = PLAYER_REJECTED_CONTRACT; // he has left meanwhile
        bid.contract->demandedWages = 0;
        return;
    }
    const int demand = ContractTalks::GetLeastWage(bid.playerId, bid.contract->contractLength);
    if (bid.contract->wagesPerWeek < demand) return Refuse(bid, demand, eContractRejectReason::Wages);
    if (BidTalks::managedClubBalanceSufficient(bid)) return BidTalks::acceptContractOffer(bid);
    bid.processed = INSUFFICIENT_FUNDS;
    MessageManager::TransferRenewedContractFailedFunds(bid);
}

// Everybody who has agreed with the player's club offers him a contract, and he takes the best paid one.
void TransferBidManager::ProcessCompetition(int playerId) {
    std::vector<TransferBid*> offers;
    TransferBid* best = nullptr;
    int demand = 0;
    eContractRejectReason reason = eContractRejectReason::Accepted;
    for (TransferBid& bid : transferBids) {
        if (bid.playerId != playerId || bid.processed != ACCEPTED) continue;
        if (!bid.contract) bid.contract.emplace(); // who names no terms in time loses him
        offers.push_back(&bid);
        if (IsUsers(bid.clubIdFrom)) {
            demand = ContractTalks::GetLeastWage(playerId, bid.contract->contractLength);
            const bool agreesToRole = Player::WillAcceptSquadStatus(
                Player::Get(playerId), bid.contract->squadStatus, bid.clubIdFrom);
            reason = !agreesToRole                         ? eContractRejectReason::SquadStatus
                     : bid.contract->wagesPerWeek < demand ? eContractRejectReason::Wages
                                                           : eContractRejectReason::Accepted;
            if (reason != eContractRejectReason::Accepted) continue;
        }
        if (!best || bid.contract->wagesPerWeek > best->contract->wagesPerWeek) best = &bid;
    }
    for (TransferBid* bid : offers) {
        const bool isUsers = IsUsers(bid->clubIdFrom);
        if (bid == best && isUsers && !BidTalks::managedClubBalanceSufficient(*bid)) {
            bid->processed = INSUFFICIENT_FUNDS;
            MessageManager::TransferFailedLackOfFunds(*bid);
        } else if (bid == best && isUsers) {
            BidTalks::acceptContractOffer(*bid);
        } else if (bid == best) {
            TransferPlayer::transferPlayer(playerId, bid->clubIdTo, bid->clubIdFrom, bid->amount,
                                           bid->contract->wagesPerWeek, bid->contract->contractExpiry,
                                           bid->contract->squadStatus, true);
            bid->processed = ACCEPTED_FINALISED;
        } else if (!isUsers) {
            bid->processed = PLAYER_REJECTED_CONTRACT;
            bid->contract->demandedWages = 0;
        } else if (best) {
            BidTalks::rejectContractOffer(*bid, eContractRejectReason::OtherOffer, 0, best->clubIdFrom);
        } else {
            Refuse(*bid, demand, reason);
        }
    }
}

// After some rounds the player has had enough.
void TransferBidManager::Refuse(TransferBid& bid, int demand, eContractRejectReason reason) {
    constexpr int mostRounds = 4;
    const int rounds = ++bid.contract->negotiationCount;
    const bool insulted = ContractTalks::IsInsult(bid.contract->wagesPerWeek, demand);
    if (insulted || rounds >= mostRounds) {
        reason = insulted ? eContractRejectReason::Insulted : eContractRejectReason::Negotiations;
        demand = 0;
        if (!Market().playerOnBlackList(bid.playerId)) transferBlackList.push_back(bid.playerId);
    }
    BidTalks::rejectContractOffer(bid, reason, demand, 0);
}

// --- Bidding

bool TransferBidManager::placeTransferBid(short clubIdFrom, int playerId, double amount) {
    const Game& game = *Game::instance;
    const PlayerData& player = Player::Get(playerId);
    TransferBid* bid = UnprocessedBid(playerId, clubIdFrom);
    const bool isRaised = bid && bid->processed == CLUB_REJECTED_BID_TOO_LOW;
    if (player.GetRetired() || (!isRaised && !canMakeBidForPlayer(playerId))
        || Market().getPendingTransfer(playerId)) {
        return false;
    }
    const bool isBetter = IsBetterThan(GetTransferBid(clubIdFrom, playerId), player.ClubId, amount);
    if (isRaised) {
        bid->previousOffer = std::exchange(bid->amount, toInt(amount));
        bid->processed = UNPROCESSED;
        bid->date = game.CurrentDate; // there are two weeks for the answer again
    } else {
        const int namedPrice = IsUsers(clubIdFrom) ? TransferOffer::GetNamedPrice(playerId) : 0;
        bid = &transferBids.emplace_back(TransferBid{.clubIdFrom = clubIdFrom,
                                                     .clubIdTo = player.ClubId,
                                                     .playerId = playerId,
                                                     .date = game.CurrentDate,
                                                     .amount = toInt(amount),
                                                     .namedPrice = namedPrice});
        if (player.ClubId == 0) { // only he has to agree
            bid->processed = ACCEPTED;
            bid->contract = BidTalks::DrawTerms(playerId, clubIdFrom);
        }
    }
    Announce(*bid, isRaised || isBetter);
    if (!isRaised) Market().transfersDebug.TransferBidMade(playerId, clubIdFrom);
    Market().addClubToPlayerInterestedList(playerId, clubIdFrom);
    return true;
}

// Nobody pays for a player who will be free by the day on which he could come, or asks the user for one who
// wants to stay.
bool TransferBidManager::tryBidForPlayer(int playerId, short fromClubId) {
    if (HasUnprocessedBidFromClub(playerId, fromClubId) || clubHasFailedBidForPlayer(playerId, fromClubId)
        || BidTalks::StopsBefore(playerId, fromClubId)
        || BidTalks::GetArrival(playerId, fromClubId) >= Player::GetContractExpiryDate(playerId)
        || (IsUsers(Player::GetClubID(playerId)) && !UsersAnswer::WouldTalkTo(fromClubId, playerId))) {
        return false;
    }
    placeTransferBid(fromClubId, playerId, AskingPrice(playerId, fromClubId));
    return true;
}

void TransferBidManager::FindClubToBidForPlay(int playerId, std::vector<short> clubsInterested, int maxBids) {
    Shuffle(clubsInterested, Game::instance->Random);
    int asked = 0;
    for (short club : clubsInterested) {
        if (tryBidForPlayer(playerId, club) && ++asked == maxBids) return;
    }
}

// --- Ending bids

void TransferBidManager::withdrawTransferBid(int playerID) {
    const TransferBid* open = UnprocessedBid(playerID, Game::GetCurrentUserClubID());
    if (!open) return;
    const TransferBid bid = *open;
    std::erase_if(transferBids, [&](const TransferBid& each) { return &each == open; });
    Messages::DeleteMessagesForWithdrawnBid(playerID);
    if (bid.amount == TransferBid::NEW_CONTRACT_AMOUNT) {
        MessageManager::TransferRenewedContractWithdrawn(bid);
    } else if (bid.processed == PLAYER_REJECTED_CONTRACT || bid.processed == ACCEPTED) {
        MessageManager::TransferContractWithdrawn(bid);
    } else {
        MessageManager::TransferBidWithdrawn(bid, true);
    }
}

void TransferBidManager::removeUnprocessedTransferBids(int playerID, int clubID) {
    std::erase_if(transferBids, [&](const TransferBid& bid) {
        const bool isWaiting =
            bid.processed == UNPROCESSED || bid.processed == CLUB_REJECTED_BID_TOO_LOW; // for a better one
        return isWaiting && bid.isUnprocessedBidForPlayer(playerID)
               && (clubID == 0 || bid.clubIdFrom == clubID);
    });
    Market().transferListManager.RemovePlayerFromLoanList(playerID);
}

// Who is only lent comes back, and goes on talking about his contract.
void TransferBidManager::EndOtherTalks(int playerID) {
    loanManager.RejectAllLoanBidsForPlayer(playerID);
    removeUnprocessedTransferBids(playerID, 0);
    Messages::DeleteQuestionsAbout(playerID);
    if (Market().StageOf(playerID) != Transfers::Stage::Sold) return;
    std::erase_if(transferBids, [=](const TransferBid& bid) {
        return bid.playerId == playerID && bid.amount == TransferBid::NEW_CONTRACT_AMOUNT;
    });
}

// One of them may be at work just now and still be needed: they go when the day's run is over.
void TransferBidManager::EndBids(int playerID) {
    const short owner = Player::Get(playerID).OwnerClubId();
    for (TransferBid& bid : transferBids) {
        const bool isRenewal = bid.amount == TransferBid::NEW_CONTRACT_AMOUNT && bid.clubIdFrom == owner;
        if (!isRenewal && bid.isUnprocessedBidForPlayer(playerID)) bid.processed = BID_CANCELLED;
    }
    for (LoanBid& bid : loanManager.loanBids) {
        if (bid.playerid == playerID && bid.IsOpen()) bid.processed = BID_CANCELLED;
    }
}

void TransferBidManager::RejectWaitingBids(int playerId, eBidStatus reason) {
    for (TransferBid& bid : transferBids) {
        if (bid.playerId == playerId
            && (bid.processed == UNPROCESSED || bid.processed == UNMANAGED_CONSIDERING)) {
            BidTalks::rejectTransferBid(bid, reason, 0);
        }
    }
}

void TransferBidManager::RejectBidFromClub(short clubId, int playerId, int amount) {
    if (amount == TransferBid::LOAN_AMOUNT)
        return loanManager.rejectLoanBidForPlayerFromClub(clubId, playerId);
    if (TransferBid* bid = GetTransferBid(clubId, playerId))
        BidTalks::rejectTransferBid(*bid, CLUB_REJECTED_NO_REASON_GIVEN, 0);
}

// --- Questions

TransferBid* TransferBidManager::UnprocessedBid(int playerId, short clubIdFrom) {
    return FindOpen(transferBids, playerId, clubIdFrom);
}
const TransferBid* TransferBidManager::UnprocessedBid(int playerId, short clubIdFrom) const {
    return FindOpen(transferBids, playerId, clubIdFrom);
}
TransferBid* TransferBidManager::GetTransferBid(short clubID, int playerID) {
    return FindLatest(transferBids, playerID, clubID);
}
const TransferBid* TransferBidManager::GetTransferBid(short clubID, int playerID) const {
    return FindLatest(transferBids, playerID, clubID);
}

std::vector<TransferBid> TransferBidManager::getUnprocessedBidForPlayer(int playerid) const {
    std::vector<TransferBid> open;
    std::ranges::copy_if(transferBids, std::back_inserter(open),
                         [&](const TransferBid& bid) { return bid.isUnprocessedBidForPlayer(playerid); });
    return open;
}

int TransferBidManager::getUnprocessedBidCountForPlayer(int playerid) const {
    return CountBids([&](const TransferBid& bid) { return bid.IsInHand(playerid); });
}
bool TransferBidManager::canMakeBidForPlayer(int playerId) const {
    return getUnprocessedBidCountForPlayer(playerId) < MAX_UNPROCESSED_BIDS_PER_PLAYER;
}
bool TransferBidManager::clubHasFailedBidForPlayer(int playerId, short clubId) const {
    return CountBids([&](const TransferBid& bid) {
               return bid.playerId == playerId && bid.clubIdFrom == clubId
                      && bid.processed >= ACCEPTED_TRANSFER_SOON;
           })
           > 0;
}
bool TransferBidManager::hasImminentTransferBid(int playerID) const {
    return CountBids([&](const TransferBid& bid) {
               return bid.playerId == playerID
                      && (bid.processed == ACCEPTED_TRANSFER_SOON || bid.processed == ACCEPTED_TRANSFER_NOW);
           })
           > 0;
}

bool TransferBidManager::clubsHaveHadRivalBids(short club1Id, short club2Id, int maxDays) const {
    const DateTime now = Game::instance->CurrentDate;
    const auto isRecent = [&](const TransferBid& bid, short club) {
        return bid.clubIdFrom == club && now - bid.date < TimeSpan::fromDays(maxDays);
    };
    for (const TransferBid& bid : transferBids) {
        if (!isRecent(bid, club1Id)) continue;
        for (const TransferBid& rival : transferBids) {
            if (rival.playerId == bid.playerId && isRecent(rival, club2Id)) return true;
        }
    }
    return false;
}

int TransferBidManager::getUnprocessedBidCountFromClub(short clubId) const {
    return CountBids([&](const TransferBid& bid) {
        return bid.clubIdFrom == clubId && (bid.processed == UNPROCESSED || bid.processed == ACCEPTED);
    });
}
int TransferBidManager::getWaitingBidCountFromClub(short clubId) const {
    return CountBids(
        [&](const TransferBid& bid) { return bid.clubIdTo == clubId && bid.processed == UNPROCESSED; });
}
int TransferBidManager::getWaitingContractsCountFromClub(short clubId) const {
    return CountBids([&](const TransferBid& bid) {
        const bool talks = bid.processed == ACCEPTED || bid.processed == PLAYER_REJECTED_CONTRACT;
        return bid.clubIdFrom == clubId && talks && bid.isUnprocessedBidForPlayer(bid.playerId)
               && (!bid.contract || bid.contract->wagesPerWeek <= 0);
    });
}
int TransferBidManager::getManagedClubUnprocessedBids() const {
    return CountBids([](const TransferBid& bid) {
        return IsUsers(bid.clubIdTo)
               && (bid.processed == UNPROCESSED || bid.processed == CLUB_REJECTED_BID_TOO_LOW);
    });
}
