#include "transfers/BidTalks.h"

#include "core/DateText.h"
#include "core/Money.h"
#include "core/PlayerConstants.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "inbox/MessageManager.h"
#include "inbox/Messages.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/contracts/CareerEnd.h"
#include "players/mood/ConcernChecks.h"
#include "players/mood/PlayerPromises.h"
#include "players/squad/PlayerSquad.h"
#include "players/squad/PlayerSquadStatus.h"
#include "transfers/LoanManager.h"
#include "transfers/Market.h"
#include "transfers/TransferBid.h"
#include "transfers/TransferPlayer.h"
#include "world/Club.h"
#include "world/ManagedClub.h"

#include <algorithm>

using namespace Constants;
using namespace BidTalks;
using enum eBidStatus;

namespace {

bool InvolvesUser(const TransferBid& bid) {
    return IsUsers(bid.clubIdFrom) || IsUsers(bid.clubIdTo);
}

TimeSpan Age(const TransferBid& bid) {
    return Game::instance->CurrentDate - bid.date;
}

// The user hears of the players on his shortlist, and the world of the stars.
using Report = void (*)(const TransferBid&);
void Tell(const TransferBid& bid, Report shortlist, Report worldNews) {
    if (Player::IsOnShortList(bid.playerId)) shortlist(bid);
    if (Player::GetRatingQuick(bid.playerId) >= Transfers::UNMANAGED_BID_RATING_THRESHOLD) worldNews(bid);
}

// --- Prices

struct PriceRange {
    double low, high; // times his value
};

PriceRange GetPriceRange(int player, short club) {
    constexpr int lastYear = 366, bestPlayers = 5;
    if (Player::IsTransferBanned(player)) return {2.5, 3.0};
    if ((Player::GetContractExpiryDate(player) - Game::instance->CurrentDate).days() < lastYear)
        return {0.55, 0.8};
    const bool listed = Market().IsPlayerOnTransferList(player, true);
    const PlayerSquad* squad = Club::GetPlayers(club); // the best last
    const int rank = squad ? squad->Count() - 1 - squad->IndexOf(player) : 0;
    if (rank < bestPlayers) return listed ? PriceRange{1.1, 1.4} : PriceRange{1.3, 1.5};
    return listed ? PriceRange{0.65, 0.85} : PriceRange{1.1, 1.35};
}

// The most that a club asks of the user: a little less than the most that his scouts expect.
int HighestPrice(int player) {
    constexpr double surplus = 1.1;
    return Helpers::RoundMonetaryValue(surplus * GetAskingFee(player));
}

// A selling club asks for a little more than it would take, the same little all through a career.
int PriceToName(double required) {
    Game& game = *Game::instance;
    const SeededDraw draw(game.Random, game.Seed);
    const float markUp = static_cast<float>(game.Random.GetRand(1.05, 1.2));
    const float price = markUp * static_cast<float>(required);
    if (price > 1'000'000) return Helpers::toNearestUp(price, 100'000);
    if (price > 100'000) return Helpers::toNearestUp(price, 10'000);
    return std::max(1'000, Helpers::toNearestUp(price, 1'000));
}

// --- What a computer club thinks of the user's bid

bool IsNotable(const PlayerData& player) {
    constexpr int rating = 80, potential = 87;
    return player.GetRatingQuick() > rating || (!player.InDecline && player.Potential > potential);
}

// Another club may take notice of what the user is after.
void InviteRival(const TransferBid& bid) {
    constexpr int recently = 14; // days
    TransferBidManager& bids = Market().bidManager;
    const int player = bid.playerId;
    if (!IsNotable(Player::Get(player)) && Game::instance->Random.GetRand(0, 4) != 0) return;
    if (!bids.canMakeBidForPlayer(player)) return;
    const bool listed = Player::IsOnTransferList(player);
    for (short rival : Player::getInterestedUnmanagedClubsForPlayer(player, bid.clubIdTo, {})) {
        if (BidTalks::GetArrival(player, rival) > Game::instance->CurrentDate) continue; // it can't buy now
        if (bids.clubsHaveHadRivalBids(rival, bid.clubIdFrom, recently)) continue;
        if (!listed && Transfers::CompareClubTo(rival, bid.clubIdTo) <= 0) continue;
        const float price = getRequiredTransferBidAmount(player, rival, Player::GetValue(player), true);
        bids.placeTransferBid(rival, player, price);
        return;
    }
}

// --- Moves

std::optional<Transfer> Move(const TransferBid& bid, const ContractInfo& terms) {
    return TransferPlayer::transferPlayer(bid.playerId, bid.clubIdTo, bid.clubIdFrom, bid.amount,
                                          terms.wagesPerWeek, terms.contractExpiry, terms.squadStatus, true);
}

// Why a move between two computer clubs can't be made today; ACCEPTED_FINALISED when it can.
eBidStatus FindObstacle(const TransferBid& bid) {
    constexpr int longestInjury = 7; // days
    const short association = Club::GetAssociationID(bid.clubIdFrom);
    if (Player::GetClubID(bid.playerId) != bid.clubIdTo) return CLUB_REJECTED_HAD_BETTER_OFFER;
    if (Market().transferWindowHandler.IsAssociationsOutsideOfTransferWindow(association)
        || Player::IsTransferBanned(bid.playerId)) {
        return CLUB_REJECTED_DEADLINE_PASSED;
    }
    return Player::IsDaysInjuredGreaterThan(bid.playerId, longestInjury) ? NEGOTIATIONS_BROKE_DOWN_INJURY
                                                                         : ACCEPTED_FINALISED;
}

void CompleteBetweenComputerClubs(TransferBid& bid) {
    bid.processed = FindObstacle(bid);
    if (bid.processed != ACCEPTED_FINALISED)
        return Tell(bid, MessageManager::TransferShortlistBidCancelled,
                    MessageManager::UnmanagedTransferCancelled);
    TellOfMove(bid);
    Move(bid, DrawTerms(bid.playerId, bid.clubIdFrom));
}

void CompleteRenewal(const TransferBid& bid) {
    const int player = bid.playerId;
    Player::Get(player).CreateNewContract(bid.contract->wagesPerWeek, bid.contract->contractExpiry);
    Market().transferListManager.RemovePlayerFromTransferList(player);
    Player::ChangeBaseMorale(player, 3);
    MessageManager::TransferRenewedContractAccepted(bid);
    Messages::DeleteContractMessagesForPlayer(player);
    ConcernChecks::CheckContractWage(player);
    if (auto* promises = Player::GetPromiseManager(player)) promises->StaysAfterAll();
    ConcernChecks::RunForClub(ConcernType::SquadStatus, Game::GetCurrentUserClubID());
    Game::CurrentManagedClub().PayPlayerSigninFee(bid.contract->signingFee);
}

void BookMove(const TransferBid& bid) {
    ManagedClub& user = Game::CurrentManagedClub();
    if (IsUsers(bid.clubIdTo)) user.SoldPlayer(bid.playerId, bid.amount);
    if (IsUsers(bid.clubIdFrom))
        user.BoughtPlayer(bid.playerId, std::max(0, bid.amount), bid.contract->signingFee);
    user.CheckPositionWarningFlags(Player::GetPosition(bid.playerId));
}

// While the buyer's window is shut, the player waits for it. What comes of the bid.
eBidStatus WaitForWindow(const TransferBid& bid) {
    const short association = Club::GetAssociationID(bid.clubIdFrom);
    const DateTime opening = Market().transferWindowHandler.getNextTransferWindowDate(association);
    if (opening == DateTime::min() || BidTalks::StopsBefore(bid.playerId, bid.clubIdFrom)) {
        MessageManager::TransferBidWithdrawn(bid, CLUB_REJECTED_DEADLINE_PASSED);
        return CLUB_REJECTED_DEADLINE_PASSED;
    }
    const bool agreed = Market().createPendingTransfer(bid.playerId, bid.clubIdTo, bid.clubIdFrom, bid.amount,
                                                       opening, *bid.contract);
    return agreed ? ACCEPTED_FINALISED : INSUFFICIENT_FUNDS;
}

} // namespace

void BidTalks::TellOfMove(const TransferBid& bid) {
    Tell(bid, MessageManager::TransferShortlistBidCompleted, MessageManager::UnmanagedTransferCompleted);
}

// While the market of his new club is shut, he waits for its first day.
DateTime BidTalks::GetArrival(int playerId, short clubId) {
    const DateTime now = Game::instance->CurrentDate;
    const TransferWindowHandler& windows = Market().transferWindowHandler;
    const PlayerData& player = Player::Get(playerId);
    const short owner = player.OwnerClubId();
    const short association = Club::GetAssociationID(clubId);
    if (owner == 0 || owner == clubId || !windows.OpensLater(association)) return now;
    return std::max(now, windows.getNextTransferWindowDate(association));
}

std::string BidTalks::GetWaitText(int playerId, short clubId) {
    const DateTime arrival = GetArrival(playerId, clubId);
    if (arrival <= Game::instance->CurrentDate) return "";
    return Translation::GetText(IsUsers(clubId) ? "comes-later" : "leaves-later",
                                {{"Date", Helpers::GetDateInWords(arrival)}});
}

// Whoever comes before his last season ends plays on at the new club, if he isn't far too old.
bool BidTalks::StopsBefore(int playerId, short clubId) {
    const short owner = Player::Get(playerId).OwnerClubId();
    const int league = Club::GetLeagueDataId(owner != 0 ? owner : clubId);
    const DateTime nextSeason = Player::GetNextContractExpiryDate(league);
    const DateTime arrival = GetArrival(playerId, clubId);
    return owner == clubId || arrival >= nextSeason ? CareerEnd::StopsOn(playerId, nextSeason)
                                                    : CareerEnd::StopsOn(playerId, nextSeason, arrival);
}

eBidStatus BidTalks::FindRefusal(int playerId) {
    const short owner = Player::Get(playerId).OwnerClubId(), user = Game::GetCurrentUserClubID();
    if (Market().playerOnBlackList(playerId)) return PLAYER_REJECTED_UPSET;
    if ((owner != 0 && Player::YearsToRetirement(playerId) <= 0) || StopsBefore(playerId, user))
        return PLAYER_REJECTED_RETIRING_SOON;
    return Club::AreBitterRivals(user, owner) ? CLUB_REJECTED_SELL_TO_RIVALS : ACCEPTED;
}

ContractInfo BidTalks::DrawTerms(int playerId, short clubId) {
    const int years = toInt(Player::Get(playerId).GenerateNewContractLengthForUnmanagedClub(1));
    ContractInfo terms;
    terms.contractLength = static_cast<byte>(years);
    terms.wagesPerWeek = Player::GenerateNewContractWages(playerId, clubId, years);
    terms.contractExpiry = Player::ConvertContractYearsToDate(years, Club::GetLeagueDataId(clubId),
                                                              GetArrival(playerId, clubId));
    return terms;
}

float BidTalks::getRequiredTransferBidAmount(int playerId, short clubFromId, float value, bool fixSeed) {
    Game& game = *Game::instance;
    std::optional<SeededDraw> sameForBidder;
    if (fixSeed) sameForBidder.emplace(game.Random, playerId + clubFromId + game.Seed);
    const int greed = game.Random.GetRand(1, 100);
    const auto [low, high] = GetPriceRange(playerId, Player::GetClubID(playerId));
    return static_cast<float>(Helpers::RoundMonetaryValue((low + greed / 100.0 * (high - low)) * value));
}

float BidTalks::GetAskingFee(int playerId) {
    const PlayerData& player = Player::Get(playerId);
    const short owner = player.OwnerClubId();
    return getRequiredTransferBidAmount(playerId, owner, Player::GetValue(playerId), true);
}

bool BidTalks::IsIndispensable(int playerId) {
    const short club = Player::GetClubID(playerId);
    if (club == 0 || Market().isPlayerAvailable(playerId, club)) return false;
    const int position = Player::GetPosition(playerId);
    const int line = position & PLAYER_POS_GK        ? PLAYER_POS_GK
                     : position & PLAYER_POS_ANY_DEF ? PLAYER_POS_ANY_DEF
                     : position & PLAYER_POS_ANY_MID ? PLAYER_POS_ANY_MID
                                                     : PLAYER_POS_F;
    const auto inLine = std::ranges::count_if(Club::GetPlayers(club)->players,
                                              [&](int id) { return (Player::GetPosition(id) & line) != 0; });
    return inLine <= Club::numberOfPlayersrequiredForPosition(club, position);
}

bool BidTalks::managedClubBalanceSufficient(const TransferBid& bid) {
    const double cost = std::max(0, bid.amount) + 1.0 * (bid.contract ? bid.contract->signingFee : 0);
    return roundHalfEven(Game::CurrentManagedClub().Balance) - cost >= 0;
}

// --- The holding club's answer

namespace {

bool PlayerRejected(const TransferBid& bid) {
    constexpr eBidStatus refusals[] = {CLUB_REJECTED_IMPORTANT_PLAYER,
                                       REJECTED_HAPPY_AT_CLUB,
                                       REJECTED_CLUB_RATING,
                                       REJECTED_MOVE_COUNTRY,
                                       PLAYER_REJECTED_CLUB_RECENT_RESULTS,
                                       PLAYER_REJECTED_UPSET,
                                       PLAYER_REJECTED_RETIRING_SOON};
    return std::ranges::count(refusals, bid.processed) > 0;
}

// Nobody refuses twice a player's value, unless it is the player who won't come.
bool ChairmanSellsAnyway(const TransferBid& bid, eBidStatus reason) {
    constexpr eBidStatus final[] = {REJECTED_HAPPY_AT_CLUB,
                                    REJECTED_CLUB_RATING,
                                    REJECTED_MOVE_COUNTRY,
                                    PLAYER_REJECTED_CLUB_RECENT_RESULTS,
                                    CLUB_REJECTED_NO_MORE_NEGOTIATIONS,
                                    CLUB_REJECTED_NEGOTIATION_UNACCEPTABLE,
                                    CLUB_REJECTED_SELL_TO_RIVALS,
                                    CLUB_REJECTED_DEADLINE_PASSED,
                                    CLUB_REJECTED_HAD_BETTER_OFFER,
                                    PLAYER_REJECTED_UPSET};
    return IsUsers(bid.clubIdFrom) && std::ranges::count(final, reason) == 0
           && static_cast<float>(bid.amount) >= IrresistibleBid * Player::GetValue(bid.playerId);
}

void RefuseBidder(TransferBid& bid, int price) {
    Messages::DeleteTransferBidRecievedForPlayer(bid.playerId, bid.clubIdFrom);
    bid.suggestedAmount = price;
    MessageManager::TransferBidRejected(bid, price);
}

// What it names lies where he expects it.
int PriceForUser(int player, double required) {
    const int least = Helpers::RoundMonetaryValue(GetAskingFee(player)), most = HighestPrice(player);
    return std::clamp(PriceToName(required), least, most);
}

void RefuseUser(TransferBid& bid, double requiredBid) {
    if (PlayerRejected(bid) && bid.processed != CLUB_REJECTED_IMPORTANT_PLAYER) {
        MessageManager::TransferBidAccepted(bid);
        return MessageManager::TransferBidAcceptedPlayerRejected(bid);
    }
    if (requiredBid <= 0) return MessageManager::TransferBidRejected(bid);
    const int price = bid.namedPrice > 0 ? bid.namedPrice : PriceForUser(bid.playerId, requiredBid);
    constexpr float nearlyEnough = 0.3f; // so near a bid must come to be told the price
    const float near = static_cast<float>(price) - static_cast<float>(price) * nearlyEnough;
    if (static_cast<float>(bid.amount) <= near) return MessageManager::TransferBidRejected(bid);
    bid.suggestedAmount = bid.namedPrice = price; // the message tells it
    MessageManager::TransferBidRejected(bid, price);
    bid.suggestedAmount = 0;
}

} // namespace

void BidTalks::accept(TransferBid& bid, bool chairmanAccepts) {
    if (!InvolvesUser(bid)) {
        bid.processed = ACCEPTED_TRANSFER_SOON;
        return;
    }
    bid.processed = ACCEPTED;
    if (IsUsers(bid.clubIdFrom)) {
        MessageManager::TransferBidAccepted(bid);
        MessageManager::TransferContractNegotiations(bid.playerId, bid);
        return;
    }
    Market().bidManager.EndOtherTalks(bid.playerId);
    if (!chairmanAccepts) MessageManager::TransferBidAccepted(bid);
}

void BidTalks::rejectTransferBid(TransferBid& bid, eBidStatus reason, double requiredBid) {
    if (!InvolvesUser(bid)) {
        bid.processed = reason;
        if (reason == CLUB_REJECTED_HAD_BETTER_OFFER) return; // the news is that he is being sold
        return Tell(bid, MessageManager::TransferShortlistBidRejected,
                    MessageManager::UnmanagedTransferBidRejected);
    }
    if (ChairmanSellsAnyway(bid, reason)) return accept(bid, true);
    bid.processed = reason;
    switch (reason) {
    case CLUB_REJECTED_NO_MORE_NEGOTIATIONS:
    case CLUB_REJECTED_NEGOTIATION_UNACCEPTABLE:
        return MessageManager::TransferBidWithdrawn(bid, reason);
    case CLUB_REJECTED_SELL_TO_RIVALS:
        return MessageManager::TransferBidRejected(bid);
    case CLUB_REJECTED_DEADLINE_PASSED:
        Messages::DeleteTransferBidRecievedForPlayer(bid.playerId, bid.clubIdFrom);
        if (Age(bid).days() >= 2 || bid.suggestedAmount != 0) // else he has hardly noticed
            MessageManager::TransferBidWithdrawn(bid, reason);
        return;
    default:
        return IsUsers(bid.clubIdTo) ? RefuseBidder(bid, toInt(requiredBid)) : RefuseUser(bid, requiredBid);
    }
}

// --- The day's decision

namespace {

// A computer club decides at once when it wants to sell; otherwise it waits for better offers.
void AnswerUser(TransferBid& bid) {
    const bool forSale = Market().isPlayerAvailable(bid.playerId, bid.clubIdTo);
    const eBidStatus refusal = FindRefusal(bid.playerId);
    if (refusal != ACCEPTED) return rejectTransferBid(bid, refusal, 0);
    if (IsIndispensable(bid.playerId)) return rejectTransferBid(bid, PLAYER_REJECTED_NO_REPLACEMENT, 0);

    const int most = bid.namedPrice > 0 ? bid.namedPrice : HighestPrice(bid.playerId);
    const float price = std::min(
        getRequiredTransferBidAmount(bid.playerId, bid.clubIdFrom, Player::GetValue(bid.playerId), forSale),
        static_cast<float>(most));
    if (price > static_cast<float>(bid.amount))
        return rejectTransferBid(bid, CLUB_REJECTED_BID_TOO_LOW, price);
    if (!Player::decidesTransfer(bid.playerId, bid.clubIdFrom))
        return rejectTransferBid(bid, REJECTED_CLUB_RATING, 0);
    if (forSale) return accept(bid, false);
    bid.processed = UNMANAGED_CONSIDERING;
    InviteRival(bid);
}

// The user has named his price: the bidder pays it, meets him half-way, or goes.
void AnswerCounterOffer(TransferBid& bid) {
    RNG& random = Game::instance->Random;
    ++bid.negotiationCount;
    const int mood = random.GetRand(0, 3);
    if (mood == 0 || bid.negotiationCount > MostCounterOffers)
        return rejectTransferBid(bid, CLUB_REJECTED_NO_MORE_NEGOTIATIONS, 0);

    const double step = static_cast<double>(bid.suggestedAmount) / bid.amount;
    if (step > HighestRise) return rejectTransferBid(bid, CLUB_REJECTED_NEGOTIATION_UNACCEPTABLE, 0);
    int better = bid.suggestedAmount;
    if (mood != 1 || step > GenerousRise) {
        const double raise = random.GetRand(1.0, std::min(GenerousRise, step));
        better = std::min(bid.suggestedAmount, Helpers::RoundMonetaryValue(raise * bid.amount));
        if (better <= bid.amount) better = bid.amount + (bid.suggestedAmount - bid.amount + 1) / 2;
    }
    Market().bidManager.placeTransferBid(bid.clubIdFrom, bid.playerId, better);
}

void WeighBids(TransferBid& bid, bool isLastDay) {
    constexpr TimeSpan oneDay = TimeSpan::fromDays(1);
    std::vector<TransferBid*> rivals = {&bid};
    for (TransferBid& other : Market().bidManager.transferBids) {
        if (&other == &bid || other.playerId != bid.playerId) continue;
        if (other.processed == ACCEPTED)
            return Market().bidManager.RejectWaitingBids(bid.playerId, CLUB_REJECTED_HAD_BETTER_OFFER);
        if (other.processed != UNPROCESSED && other.processed != UNMANAGED_CONSIDERING) continue;
        if (!isLastDay && (other.processed == UNPROCESSED || Age(other) < oneDay)) return;
        rivals.push_back(&other);
    }

    LoanManager& loans = Market().bidManager.loanManager;
    if (Player::IsOnTransferList(bid.playerId)) {
        loans.RejectAllLoanBidsForPlayer(bid.playerId);
    } else if ((Player::IsOnLoanList(bid.playerId) || Player::Get(bid.playerId).IsLoanedToClub())
               && loans.getUnprocessedLoanBidCountForPlayer(bid.playerId) > 0) {
        for (TransferBid* each : rivals) rejectTransferBid(*each, CLUB_REJECTED_NO_REASON_GIVEN, 0);
        return;
    }
    if (rivals.size() == 1) {
        const bool sells = IsUsers(bid.clubIdFrom) || Game::instance->Random.GetRand(0, 2) != 0;
        return sells ? accept(bid, false) : rejectTransferBid(bid, CLUB_REJECTED_IMPORTANT_PLAYER, 0);
    }
    TransferBid* best = rivals.front(); // of equal offers the latest
    for (TransferBid* each : rivals) {
        if (each->amount >= best->amount) best = each;
    }
    for (TransferBid* each : rivals) {
        if (each != best) rejectTransferBid(*each, CLUB_REJECTED_HAD_BETTER_OFFER, 0);
    }
    accept(*best, false);
}

} // namespace

bool BidTalks::Process(TransferBid& bid, bool isLastDay) {
    switch (bid.processed) {
    case UNPROCESSED:
        if (IsUsers(bid.clubIdTo)) {
            if (UsersMarketHasShut() || Age(bid) >= TransferBidManager::BID_RESPONSE_DEADLINE)
                rejectTransferBid(bid, CLUB_REJECTED_DEADLINE_PASSED, 0);
        } else if (IsUsers(bid.clubIdFrom)) {
            AnswerUser(bid);
        } else {
            bid.processed = UNMANAGED_CONSIDERING;
        }
        return false;
    case ACCEPTED_TRANSFER_SOON:
        bid.processed = ACCEPTED_TRANSFER_NOW;
        return false;
    case ACCEPTED_TRANSFER_NOW:
        CompleteBetweenComputerClubs(bid);
        return true;
    case CLUB_REJECTED_BID_TOO_LOW:
        if (!IsUsers(bid.clubIdTo)) return false;
        UsersMarketHasShut() ? rejectTransferBid(bid, CLUB_REJECTED_DEADLINE_PASSED, 0)
                             : AnswerCounterOffer(bid);
        return false;
    case UNMANAGED_CONSIDERING:
        WeighBids(bid, isLastDay);
        return false;
    default:
        return false;
    }
}

// --- The player's answer

void BidTalks::acceptContractOffer(TransferBid& bid) {
    const bool hasClub = bid.clubIdTo != 0;
    if (!bid.contract) bid.contract = DrawTerms(bid.playerId, bid.clubIdFrom);
    bid.processed = ACCEPTED_FINALISED;
    if (bid.amount == TransferBid::NEW_CONTRACT_AMOUNT) {
        CompleteRenewal(bid);
    } else if (hasClub && Market().transferWindowHandler.OpensLater(Club::GetAssociationID(bid.clubIdFrom))) {
        bid.processed = WaitForWindow(bid);
    } else if (Move(bid, *bid.contract)) {
        MessageManager::TransferContractAccepted(bid);
        BookMove(bid);
    }
}

void BidTalks::rejectContractOffer(TransferBid& bid, eContractRejectReason reason, int demandedWages,
                                   short preferredClub) {
    const bool tooLate = reason == eContractRejectReason::TookTooLong;
    bid.processed = PLAYER_REJECTED_CONTRACT;
    if (!bid.contract) bid.contract.emplace();
    bid.contract->demandedWages = demandedWages;
    MessageManager::TransferContractRejected(
        bid, tooLate ? 0 : demandedWages, reason,
        reason == eContractRejectReason::OtherOffer ? preferredClub : static_cast<short>(0));
}

void BidTalks::TryWithdrawContract(TransferBid& bid) {
    if (bid.processed == ACCEPTED || bid.processed == ACCEPTED_FINALISED
        || bid.processed == PLAYER_REJECTED_CONTRACT)
        return;
    if (Age(bid) <= TransferBidManager::BID_CONTRACT_COMPLETION_DEADLINE) return;
    const bool isLatest = &bid == Market().bidManager.GetTransferBid(bid.clubIdFrom, bid.playerId);
    if (!isLatest || !IsUsers(Player::Get(bid.playerId).OwnerClubId())) return; // he waits for nothing
    const ePlayerSquadStatus promised = bid.contract ? bid.contract->squadStatus : ePlayerSquadStatus::None;
    bid.contract.emplace().squadStatus = promised;
    rejectContractOffer(bid, eContractRejectReason::TookTooLong, 0, 0);
}
