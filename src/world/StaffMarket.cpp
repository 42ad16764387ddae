// How staff move between clubs: a bid is considered, decided, agreed and carried out, a step a day.
#include "club/ManagerData.h"
#include "game/Game.h"
#include "inbox/MessageManager.h"
#include "transfers/TransferBid.h"
#include "world/Club.h"
#include "world/ManagedClub.h"
#include "world/Staff.h"

#include <algorithm>

namespace {

constexpr TimeSpan WaitsForAnswer = TimeSpan::fromDays(7);

bool IsOpen(const TransferBid& bid) {
    switch (bid.processed) {
    case eBidStatus::UNPROCESSED:
    case eBidStatus::CONSIDERING_TRANSFER:
    case eBidStatus::NEGOTIATIONS_OPEN_TO_MOVE:
    case eBidStatus::NEGOTIATIONS_KEEN_TO_MOVE:
    case eBidStatus::AGREEMENT_REACHED:
        return true;
    default:
        return false;
    }
}

bool IsUsers(int club) {
    return club == Game::GetCurrentUserClubID();
}

// The same answer for a member as long as he is at this club.
bool TossFor(int staffID, short clubID) {
    Game& game = *Game::instance;
    const SeededDraw draw(game.Random, staffID + clubID);
    return game.Random.GetRand() % 2 == 0;
}

void Pay(int fee) {
    ManagedClub& club = Game::CurrentManagedClub();
    club.Balance -= fee;
    club.currentBalanceSheet().OtherOutgoings += fee;
}

void End(TransferBid& bid, eBidStatus status) {
    bid.processed = status;
    if (IsUsers(bid.clubIdFrom)) MessageManager::StaffTransferBrokeDown(bid.playerId, status, bid.amount);
}

// Why he doesn't come, or that he is open to it.
eBidStatus Decide(const TransferBid& bid) {
    const int rating = Staff::GetRating(bid.playerId), size = Club::GetSizeOfClub(bid.clubIdFrom);
    if (bid.clubIdTo < 1)
        return size + 3 >= rating ? eBidStatus::NEGOTIATIONS_OPEN_TO_MOVE : eBidStatus::REJECTED_CLUB_RATING;
    int appeal = size - Club::GetSizeOfClub(bid.clubIdTo) + (size > rating) - (size < rating);
    if (appeal < 0) return eBidStatus::REJECTED_CLUB_RATING;
    appeal -= Staff::HappyAtCurrentClub(bid.playerId, bid.clubIdTo);
    if (appeal < 0) return eBidStatus::REJECTED_HAPPY_AT_CLUB;
    appeal -= !Staff::WillMoveCountry(bid.playerId, bid.clubIdTo, bid.clubIdFrom);
    return appeal < 0 ? eBidStatus::REJECTED_MOVE_COUNTRY : eBidStatus::NEGOTIATIONS_OPEN_TO_MOVE;
}

void ProcessTransferBid(TransferBid& bid) {
    if (bid.processed == eBidStatus::UNPROCESSED) {
        bid.processed = eBidStatus::CONSIDERING_TRANSFER;
        return;
    }
    if (bid.processed != eBidStatus::CONSIDERING_TRANSFER) return;
    bid.processed = Decide(bid);
    const bool agrees = bid.processed == eBidStatus::NEGOTIATIONS_OPEN_TO_MOVE;
    if (agrees) {
        bid.contract.emplace().wagesPerWeek = Staff::CalcWages(bid.playerId, bid.clubIdFrom);
        bid.amount = Staff::CalculateCompensationFee(bid.playerId);
    }
    if (!IsUsers(bid.clubIdFrom)) return;
    if (agrees) {
        MessageManager::StaffTransferContractNegotiations(bid);
    } else {
        MessageManager::StaffTransferBidRejected(bid);
    }
}

void ProcessContractOffer(const TransferBid& offer) {
    const bool negotiating = offer.processed == eBidStatus::NEGOTIATIONS_OPEN_TO_MOVE
                             || offer.processed == eBidStatus::NEGOTIATIONS_KEEN_TO_MOVE;
    TransferBid& bid = *Staff::GetTransferBid(offer.clubIdFrom, offer.playerId);
    if (negotiating && !IsUsers(bid.clubIdFrom)) {
        bid.processed = eBidStatus::AGREEMENT_REACHED;
    } else if (negotiating && Game::instance->CurrentDate - bid.date > WaitsForAnswer) {
        End(bid, eBidStatus::NEGOTIATIONS_BROKE_DOWN);
    } else if (bid.processed == eBidStatus::AGREEMENT_REACHED) {
        const short left = bid.clubIdTo;
        Staff::CompleteTransferToClub(offer.playerId, offer.clubIdFrom);
        if (!IsUsers(offer.clubIdFrom) || left == 0) return;
        // The club that lost him looks for another one.
        Staff::GenerateStaffForClub(left);
        Staff::MakeTransferBid(left, Game::instance->g_staffdata_nextstaffid - 1);
    }
}

} // namespace

bool Staff::ProcessTransfers() {
    Game& game = *Game::instance;
    const std::size_t messages = Game::CurrentManagedClub().messages.size();
    const std::vector<TransferBid> offers = game.g_stafftransferbids;
    for (const TransferBid& offer : offers) {
        if (IsOpen(offer) && GetTransferBid(offer.clubIdFrom, offer.playerId)) ProcessContractOffer(offer);
    }
    const std::size_t count = game.g_stafftransferbids.size();
    for (std::size_t i = 0; i < count; ++i) ProcessTransferBid(game.g_stafftransferbids[i]);
    return Game::CurrentManagedClub().messages.size() != messages;
}

// --- Bids

bool Staff::ValidateTransferBid(short clubID, int staffID) {
    static constexpr int limits[] = {1, MAX_COACHES, MAX_SCOUTS, MAX_PHYSIOS};
    const int type = GetType(staffID);
    return type >= ASSISTANT_MANAGER && type <= PHYSIO
           && static_cast<int>(Club::GetStaff(clubID, type).size()) < limits[type];
}

bool Staff::MakeTransferBid(short clubID, int staffID) {
    if (!ValidateTransferBid(clubID, staffID)) return false;
    Game::instance->g_stafftransferbids.push_back({.clubIdFrom = clubID,
                                                   .clubIdTo = GetClubID(staffID),
                                                   .playerId = staffID,
                                                   .date = Game::instance->CurrentDate,
                                                   .negotiationCount = static_cast<short>(GetType(staffID))});
    return true;
}

TransferBid* Staff::GetTransferBid(short clubID, int staffID) {
    std::vector<TransferBid>& bids = Game::instance->g_stafftransferbids;
    const auto bid = std::ranges::find_if(bids, [&](const TransferBid& b) {
        return b.playerId == staffID && b.clubIdFrom == clubID && IsOpen(b);
    });
    return bid == bids.end() ? nullptr : &*bid;
}

void Staff::BidConfirmed(int staffID, short clubID) {
    if (TransferBid* bid = GetTransferBid(clubID, staffID)) bid->processed = eBidStatus::AGREEMENT_REACHED;
}

bool Staff::WithdrawTransferBid(short clubID, int staffID) {
    TransferBid* bid = GetTransferBid(clubID, staffID);
    if (bid) End(*bid, eBidStatus::BID_CANCELLED);
    return bid != nullptr;
}

void Staff::CompleteTransferToClub(int staffID, short clubID) {
    TransferBid* bid = GetTransferBid(clubID, staffID);
    if (!bid) return;
    const bool ours = IsUsers(clubID);
    if (ours && Game::CurrentManagedClub().Balance < bid->amount)
        return End(*bid, eBidStatus::INSUFFICIENT_FUNDS);
    if (!ValidateTransferBid(clubID, staffID)) return End(*bid, eBidStatus::TOO_MANY_STAFF_TYPE);
    bid->processed = eBidStatus::FINALISED;
    SetClubID(staffID, clubID);
    if (!ours) return;
    Pay(bid->amount);
    MessageManager::StaffTransferCompleted(*bid);
}

bool Staff::HappyAtCurrentClub(int staffID, short clubID) {
    return TossFor(staffID, clubID);
}

bool Staff::WillMoveCountry(int staffID, short clubID, short biddingClubID) {
    if (Club::GetAssociationID(clubID) == Club::GetAssociationID(biddingClubID)) return true;
    if (ManagerData::GetCountryDataID(Club::GetManagerID(biddingClubID)) == GetCountryDataID(staffID))
        return true;
    return TossFor(staffID, clubID);
}

bool Staff::ReleaseStaff(short clubID, int staffID) {
    const bool lastCoach = GetType(staffID) == COACH && Club::GetStaff(clubID, COACH).size() <= MIN_COACHES;
    if (lastCoach || !Exists(staffID) || GetClubID(staffID) != clubID) return false;
    if (IsUsers(clubID)) {
        const int fee = CalculateCompensationFee(staffID);
        Pay(fee);
        Game::instance->g_stafftransferbids.push_back({.clubIdTo = clubID,
                                                       .playerId = staffID,
                                                       .date = Game::instance->CurrentDate,
                                                       .amount = fee,
                                                       .processed = eBidStatus::RELEASED});
        MessageManager::StaffTransferReleased(staffID, clubID, fee);
    }
    SetClubID(staffID, 0);
    return true;
}
