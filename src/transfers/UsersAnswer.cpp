#include "transfers/UsersAnswer.h"

#include "core/Translation.h"
#include "game/Game.h"
#include "game/UI.h"
#include "inbox/Messages.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/condition/PlayerStatusInfo.h"
#include "players/mood/ConcernChecks.h"
#include "players/mood/PlayerHiddenAttributes.h"
#include "players/squad/PlayerSquadStatus.h"
#include "transfers/BidTalks.h"
#include "transfers/LoanManager.h"
#include "transfers/TransferBid.h"
#include "transfers/Transfers.h"
#include "world/Club.h"

#include <algorithm>

using Translation::GetText;

namespace {

TransferBidManager& Bids() {
    return Transfers::GetInstance().bidManager;
}

bool IsWaiting(const TransferBid& bid) {
    return bid.processed != eBidStatus::CLUB_REJECTED_BID_TOO_LOW && bid.processed != eBidStatus::ACCEPTED
           && bid.amount != TransferBid::NEW_CONTRACT_AMOUNT;
}

// Null unless the offer still waits for an answer.
TransferBid* FindWaiting(short club, int player) {
    TransferBid* bid = Bids().UnprocessedBid(player, club);
    return bid && IsWaiting(*bid) ? bid : nullptr;
}

void Tell(const std::string& text) {
    UI::ShowToast(text);
    Messages::RefreshMessages();
}

// What goes through a player's head when another club wants him. The last thought that applies is the one
// that he tells, and each of them keeps him where he is.
struct Mind {
    const PlayerData& player;
    short owner, bidder;
    int mood; // 0 to 100, the same whenever he is asked
    bool isContent = !player.IsTransferWanted();
    int age = player.Age();
    double daysLeft = Player::GetDaysRemainingOnContract(player.PlayerId);
    bool isListed =
        Player::IsOnTransferList(player.PlayerId); // he looks for a club, and not for a bigger one
    bool isStepDown = !isListed && Club::GetAverageRating(bidder) < Club::GetAverageRating(owner);
    bool isStepUp = Club::GetAverageRating(bidder) > Club::GetAverageRating(owner);
};

struct Thought {
    const char* key;
    bool (*applies)(const Mind&);
};

constexpr Thought Thoughts[] = {
    {"trsRes-3",
     [](const Mind& m) {
         return m.isContent && m.mood <= 50 && m.player.SquadStatus == ePlayerSquadStatus::HotProspect
                && m.isStepDown;
     }},
    {"trsRes-4", [](const Mind& m) { return m.isContent && m.age >= 33 && m.mood <= 20; }},
    {"trsRes-5",
     [](const Mind& m) { // who would stop here may play on elsewhere
         const int id = m.player.PlayerId;
         return Player::IsRetiring(id) || (m.bidder != m.owner && BidTalks::StopsBefore(id, m.bidder));
     }},
    {"trsRes-6", [](const Mind& m) { return m.mood <= 20 && m.daysLeft < 365; }},
    {"trsRes-7",
     [](const Mind& m) {
         return m.mood <= 20 && m.daysLeft >= 1095 && !Player::HasConcern(m.player.PlayerId);
     }},
    {"trsRes-8",
     [](const Mind& m) {
         return m.mood <= 50 && m.age <= 25 && m.isStepDown
                && m.player.HiddenAttributes.AmbitionDiscreteValue() == AttributeDiscreteValue::High;
     }},
    {"trsRes-9",
     [](const Mind& m) {
         return m.isContent && m.mood <= 10
                && m.player.HiddenAttributes.LoyaltyDiscreteValue() == AttributeDiscreteValue::High;
     }},
    {"trsRes-10",
     [](const Mind& m) {
         return m.isContent && m.mood <= 10 && m.age <= 23 && m.isStepUp
                && m.player.HiddenAttributes.HandlingPressureDiscreteValue() == AttributeDiscreteValue::Low;
     }},
};

int MoodOf(const PlayerData& player, short owner) {
    RNG& random = Game::instance->Random;
    const SeededDraw draw(random, player.Age() + owner + player.PlayerId);
    return random.GetRand(0, 100);
}

} // namespace

std::vector<TransferBid> UsersAnswer::GetOpenBids(int playerID) {
    std::vector<TransferBid> bids = Bids().getUnprocessedBidForPlayer(playerID);
    std::erase_if(bids, [](const TransferBid& bid) { return !IsWaiting(bid); });
    return bids;
}

const LoanBid* UsersAnswer::GetOpenLoanBid(int playerID, short club) {
    const LoanBid* bid = Bids().loanManager.UnprocessedLoanBid(playerID, club);
    return bid && bid->processed == eBidStatus::UNPROCESSED ? bid : nullptr; // accepted: he thinks
}

UsersAnswer::Stance UsersAnswer::GetStance(const TransferBid& bid) {
    const PlayerData& player = Player::Get(bid.playerId);
    const short owner = player.OwnerClubId();
    const PlayerStatusInfo* status = Player::GetStatus(bid.playerId);
    const bool isGlad = status && ConcernChecks::IsGladToGo(player, *status); // he has no second thoughts
    const Mind mind{player, owner, bid.clubIdFrom, isGlad ? 100 : MoodOf(player, owner)};
    bool willing = mind.isListed
                   || Player::ratingForClub(bid.playerId, bid.clubIdFrom)
                          >= Transfers::PLAYER_TALK_TO_CLUB_REQUIRED_SCORE;
    const char* key = willing ? "trsRes-1" : "trsRes-2";
    for (const Thought& thought : Thoughts) {
        if (!thought.applies(mind)) continue;
        key = thought.key;
        willing = false;
    }
    return {willing, GetText(key, {{"Club Name", Club::GetName(Game::GetCurrentUserClubID())},
                                   {"Bidding Club Name", Club::GetName(bid.clubIdFrom)},
                                   {"Player Name", Player::GetSurname(bid.playerId)}})};
}

bool UsersAnswer::WouldTalkTo(short clubID, int playerID) {
    return GetStance({.clubIdFrom = clubID, .playerId = playerID}).willing;
}

// --- For a fee

void UsersAnswer::Accept(short clubID, int playerID) {
    TransferBid* bid = FindWaiting(clubID, playerID);
    if (!bid) return;
    BidTalks::accept(*bid, false);
    Tell(GetText("bid-accepted"));
}

void UsersAnswer::Reject(short clubID, int playerID) {
    TransferBid* bid = FindWaiting(clubID, playerID);
    if (!bid) return;
    const bool wantedToGo = GetStance(*bid).willing; // who didn't is glad of it
    BidTalks::rejectTransferBid(*bid, eBidStatus::CLUB_REJECTED_NO_REASON_GIVEN, 0);
    if (wantedToGo) Player::RejectTransferOffer(playerID, eBidStatus::CLUB_REJECTED_NO_REASON_GIVEN);
    Tell(GetText("bid-rejected"));
}

bool UsersAnswer::CounterOffer(short clubID, int playerID, int amount) {
    TransferBid* bid = FindWaiting(clubID, playerID);
    if (!bid || amount <= bid->amount) return false;
    BidTalks::rejectTransferBid(*bid, eBidStatus::CLUB_REJECTED_BID_TOO_LOW, amount);
    Player::RejectTransferOffer(playerID, eBidStatus::CLUB_REJECTED_BID_TOO_LOW);
    Tell(GetText("bid-countered"));
    return true;
}

// --- On loan

void UsersAnswer::AcceptLoan(short clubID, int playerID) {
    LoanBid* bid = Bids().loanManager.GetLoanBid(clubID, playerID);
    if (!bid || bid->processed != eBidStatus::UNPROCESSED) return;
    Bids().loanManager.acceptLoanBid(*bid);
    Tell(GetText("bid-accepted"));
}

void UsersAnswer::RejectLoan(short clubID, int playerID) {
    Bids().loanManager.rejectLoanBidForPlayerFromClub(clubID, playerID);
    Tell(GetText("bid-rejected"));
}

bool UsersAnswer::TerminateLoan(int playerID) {
    const bool isOver = LoanManager::TerminatePlayerLoan(playerID);
    Tell(GetText(isOver ? "returned-from-loan" : "loan-recall-not-allowed"));
    return isOver;
}

bool UsersAnswer::RecallFromLoan(int playerID) {
    const bool isOver = LoanManager::RecallPlayerFromLoan(playerID);
    Tell(GetText(isOver ? "returned-from-loan" : "loan-recall-not-allowed"));
    return isOver;
}
