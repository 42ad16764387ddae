#include "transfers/LoanManager.h"

#include "core/PlayerConstants.h"
#include "game/Game.h"
#include "inbox/MessageManager.h"
#include "inbox/Messages.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/squad/PlayerSquad.h"
#include "players/squad/PlayerSquadStatus.h"
#include "transfers/LoanEnd.h"
#include "transfers/Market.h"
#include "transfers/TransferBid.h"
#include "transfers/TransferPlayer.h"
#include "transfers/TransferProfile.h"
#include "world/Association.h"
#include "world/Club.h"
#include "world/LeagueData.h"

#include <algorithm>
#include <ranges>

using enum eBidStatus;

namespace {

constexpr int LastWeek = 7;

// --- Where a computer club looks for players to borrow

std::vector<short> PossibleLenders(short borrower, const std::vector<short>& partnerAssocs) {
    const int own = Club::GetAssociationID(borrower);
    std::vector<short> clubs = Association::GetTopDivisionClubs(own);
    if (Club::GetDivision(borrower) != 0) return clubs;
    for (short association : partnerAssocs) {
        if (association == own) continue;
        const std::vector<short> abroad = Association::GetTopDivisionClubs(association);
        clubs.insert(clubs.end(), abroad.begin(), abroad.end());
    }
    return clubs;
}

std::vector<int> PlayersToLend(short lender) {
    if (!IsUsers(lender)) return Game::instance->g_ClubData.at(lender).profile->loanProfile.loanCandidates;
    const int open = Market().bidManager.getManagedClubUnprocessedBids();
    if (open > 3 || Club::GetNumPlayers(lender) - open < 22) return {};
    return Market().transferListManager.loanList;
}

const SquadProfilePosition& LineOf(const SquadProfile& squad, const PlayerData& player) {
    const int positions = player.GetPosition(false);
    return positions & Constants::PLAYER_POS_GK        ? squad.Keepers
           : positions & Constants::PLAYER_POS_ANY_DEF ? squad.Defenders
           : positions & Constants::PLAYER_POS_ANY_MID ? squad.Midfielders
                                                       : squad.Forwards;
}

bool AnyPlayersRequired(const SquadProfile& squad) {
    return squad.Keepers.playersRequired || squad.Defenders.playersRequired
           || squad.Midfielders.playersRequired || squad.Forwards.playersRequired;
}

// He would make a weak line better, and isn't out of the club's reach.
bool ShouldMakeBid(const SquadProfile& squad, const PlayerData& player) {
    constexpr int outOfReach = 6;
    const SquadProfilePosition& line = LineOf(squad, player);
    const int better = player.CacheRating - line.topPlayersRatingAverage;
    return line.playersRequired && better > 0 && better < outOfReach;
}

bool LendsTo(short lender, short borrower) {
    const Game& game = *Game::instance;
    return lender != borrower && Club::GetNumPlayers(lender) >= 23
           && (game.CurrentDate - game.getLastLoanDate(lender)) >= TimeSpan::fromDays(LastWeek)
           && !Club::AreBitterRivals(lender, borrower);
}

bool CanBeLent(const PlayerData& player) {
    const int id = player.PlayerId;
    return !player.IsLoanedToClub() && !LoanManager::HasLastYearOfContract(id)
           && !player.PendingTransferExists && !player.IsInjured()
           && Game::instance->CurrentDate - Transfers::getLastBidDate(id) >= TimeSpan::fromDays(LastWeek)
           && !Player::IsOnShortList(id);
}

} // namespace

bool LoanBid::IsLoanInFromClub(short clubId) const {
    return clubidfrom == clubId && (IsOpen() || processed == ACCEPTED_TRANSFER_SOON);
}

// --- The daily run

void LoanManager::processLoanBids() {
    const DateTime now = Game::instance->CurrentDate;
    const bool isOver = UsersMarketHasShut();
    for (auto next = loanBids.begin(); next != loanBids.end();) {
        LoanBid& bid = *next++; // it may go
        if (bid.processed == ACCEPTED && IsUsers(bid.clubidto)) {
            Market().acceptContractOffer(bid);
        } else if (bid.processed == UNPROCESSED && IsUsers(bid.clubidto)) {
            if (isOver || now - bid.date > TransferBidManager::BID_RESPONSE_DEADLINE) forgetLoanBid(bid);
        } else if (bid.processed == UNPROCESSED && IsUsers(bid.clubidfrom)) {
            AnswerUser(bid);
        }
    }
}

void LoanManager::AnswerUser(LoanBid& bid) {
    const bool hasMoved = Player::GetClubID(bid.playerid) != bid.clubidto; // or is back from a loan
    bid.processed = hasMoved ? CLUB_REJECTED_NO_REASON_GIVEN : GetAnswer(bid.clubidfrom, bid.playerid);
    if (bid.processed != ACCEPTED_FINALISED) return MessageManager::LoanBidRejected(bid);
    const ePlayerSquadStatus promised = bid.contract ? bid.contract->squadStatus : ePlayerSquadStatus::None;
    const auto loan =
        TransferPlayer::transferPlayer(bid.playerid, bid.clubidto, bid.clubidfrom, TransferBid::LOAN_AMOUNT,
                                       0, DateTime::min(), promised, true);
    if (loan) MessageManager::LoanBidAccepted(bid, loan->LoanEndDate);
}

// What is agreed may wait for the borrower's market longer than a bid is kept.
void LoanManager::DeleteExpiredBids() {
    const DateTime now = Game::instance->CurrentDate;
    std::erase_if(loanBids, [&](const LoanBid& bid) {
        const bool isOld = now - bid.date >= TransferBidManager::BID_OLD_TRANSFER_BIDS;
        return bid.processed == BID_CANCELLED || (bid.processed != ACCEPTED && isOld);
    });
}

// --- Bids

bool LoanManager::placeLoanBid(short clubIdFrom, int playerId, int monthlyFee, int duration,
                               std::optional<ContractInfo> contract) {
    if (FindObstacle(clubIdFrom, playerId)
        || Market().bidManager.HasUnprocessedBidFromClub(playerId, clubIdFrom)) {
        return false;
    }
    PlayerData& player = Player::Get(playerId);
    const LoanBid& bid = loanBids.emplace_back(LoanBid{.clubidfrom = clubIdFrom,
                                                       .clubidto = player.ClubId,
                                                       .playerid = playerId,
                                                       .date = Game::instance->CurrentDate,
                                                       .monthlyfee = monthlyFee,
                                                       .duration = static_cast<short>(duration),
                                                       .contract = std::move(contract)});
    if (IsUsers(clubIdFrom)) {
        MessageManager::LoanBidSent(playerId, bid);
        Player::AddToShortList(playerId);
    } else if (IsUsers(bid.clubidto)) {
        ++Market().bidManager.bidsForManagedPlayersThisTurn;
        player.setLastBidDate(bid.date);
        MessageManager::LoanBidRecieved(clubIdFrom, playerId);
    }
    Market().transfersDebug.LoanBidMade(playerId, clubIdFrom);
    Market().addClubToPlayerInterestedList(playerId, clubIdFrom);
    return true;
}

// The user lends one of his players.
void LoanManager::acceptLoanBid(LoanBid& bid) {
    bid.processed = ACCEPTED;
    Market().bidManager.EndOtherTalks(bid.playerid);
    MessageManager::LoanBidAcceptedPlayerDeciding(bid);
    Messages::RefreshMessages();
}

void LoanManager::forgetLoanBid(const LoanBid& bid) {
    Messages::DeleteLoanBidReceivedForPlayer(bid.playerid, bid.clubidfrom);
    Remove(bid);
}

void LoanManager::Remove(const LoanBid& bid) {
    std::erase_if(loanBids, [&](const LoanBid& each) { return &each == &bid; });
}

void LoanManager::rejectLoanBid(LoanBid& bid) {
    if (IsUsers(bid.clubidfrom) || IsUsers(bid.clubidto)) {
        bid.processed = LOAN_BID_REJECTED;
        MessageManager::LoanBidRejected(bid);
    }
    forgetLoanBid(bid);
}

void LoanManager::rejectLoanBidForPlayerFromClub(short clubId, int playerId) {
    if (LoanBid* bid = GetLoanBid(clubId, playerId)) rejectLoanBid(*bid);
}

void LoanManager::RejectAllLoanBidsForPlayer(int playerId) {
    for (auto next = loanBids.begin(); next != loanBids.end();) {
        LoanBid& bid = *next++;
        if (bid.playerid == playerId && bid.processed == UNPROCESSED) rejectLoanBid(bid);
    }
}

void LoanManager::withdrawLoanBid(int playerID, short clubFromID) {
    const LoanBid* bid = GetLoanBid(clubFromID, playerID);
    if (!bid) return;
    if (bid->processed == ACCEPTED) {
        MessageManager::LoanContractWithdrawn(*bid);
    } else {
        MessageManager::LoanBidWithdrawn(*bid);
    }
    Remove(*bid);
}

// --- Computer clubs

void LoanManager::bidForUnmanagedClubListedPlayers() {
    const short user = Game::GetCurrentUserClubID();
    const PlayerSquad* squad = Club::GetPlayers(user);
    if (user == 0 || !squad) return;
    for (int player : std::vector(squad->players)) {
        if (!Player::IsOnLoanList(player) || !CanBeLent(Player::Get(player))) continue;
        const std::vector<short> clubs = Player::getInterestedUnmanagedClubsLoanPlayer(player, user, {});
        if (!clubs.empty()) placeLoanBid(clubs.front(), player, 0, 3, {});
    }
}

bool LoanManager::unmanagedClubMakeLoanApproach(int playerId, short currentClubId, short approachingClubId) {
    TransferBidManager& bids = Market().bidManager;
    if (bids.HasUnprocessedBid(playerId) || Player::Get(playerId).IsLoanedToClub()) return false;
    const bool isSettled = Player::YearsToRetirement(playerId) > 1;
    if (!IsUsers(currentClubId)) {
        TransferPlayer::transferPlayer(playerId, currentClubId, approachingClubId, TransferBid::LOAN_AMOUNT,
                                       0, DateTime::min(), ePlayerSquadStatus::None, true);
    } else if (!bids.clubHasFailedBidForPlayer(playerId, approachingClubId)
               && !UnprocessedLoanBid(playerId, approachingClubId) && Market().managedClubCanReceiveBid()) {
        placeLoanBid(approachingClubId, playerId, 0, 3, {});
    }
    return isSettled;
}

void LoanManager::MakeLoanBidsForClub(short clubId, const std::vector<short>& partnerAssocs) {
    SquadProfile& needs = Game::instance->g_ClubData.at(clubId).profile->squadProfile;
    needs.Update();
    if (!AnyPlayersRequired(needs)) return;
    for (short lender : PossibleLenders(clubId, partnerAssocs)) {
        if (!LendsTo(lender, clubId)) continue;
        bool isServed = false;
        for (int id : PlayersToLend(lender)) {
            const PlayerData& player = Player::Get(id);
            if (CanBeLent(player) && ShouldMakeBid(needs, player))
                isServed = unmanagedClubMakeLoanApproach(id, lender, clubId);
        }
        if (isServed) return;
    }
}

// --- Loans that run

void LoanManager::SetupPreGameLoans() {
    for (Transfer& loan : Market().historyManager.transferHistory) {
        if (loan.LoanEndDate != DateTime::min()) continue;
        SetupLoanReturnTransfer(loan);
        PlayerSquad::AddLoanedOutPlayer(loan.ClubIDOld, loan.PlayersIn);
    }
}

void LoanManager::SetupLoanReturnTransfer(Transfer& loan) {
    const DateTime now = Game::instance->CurrentDate;
    loan.LoanEndDate = GetLoanEnd(loan.ClubIDNew, now);
    const bool existedBeforeCareer = loan.Date == DateTime::min();
    if (existedBeforeCareer && loan.LoanEndDate.year() == now.year())
        loan.LoanEndDate = loan.LoanEndDate.addYears(1);
    Market().pendingTransfers.Add({.clubIdOld = loan.ClubIDNew,
                                   .clubIdNew = loan.ClubIDOld,
                                   .amount = TransferBid::LOAN_RETURN_AMOUNT,
                                   .playerId = loan.PlayersIn,
                                   .date = loan.LoanEndDate});
}

// Brings a player back before his time; false when nothing is agreed about his return.
bool LoanManager::EndLoan(int playerID) {
    const PendingTransfer* agreed = Market().getPendingTransfer(playerID);
    if (!agreed || agreed->amount != TransferBid::LOAN_RETURN_AMOUNT) return false;
    const PendingTransfer comesBack = *agreed;
    Market().historyManager.EndLoan(playerID);
    Market().pendingTransfers.removePendingTransfer(playerID);
    comesBack.Process();
    return true;
}

bool LoanManager::RecallPlayerFromLoan(int playerID) {
    return IsUsers(Player::GetClubIDLoanParent(playerID)) && EndLoan(playerID);
}

bool LoanManager::TerminatePlayerLoan(int playerID) {
    const PlayerData& player = Player::Get(playerID);
    return player.IsLoanedToClub() && IsUsers(player.ClubId) && EndLoan(playerID);
}

void LoanManager::loanedOutForClubContractRenewals(short parentClub, const PlayerContractHelper& helper) {
    constexpr int oneYear = 366; // days
    constexpr int oldest = 39;
    constexpr int oddsToLeaveItToTheEnd = 500;
    Game& game = *Game::instance;
    for (int id : Club::GetLoanedOutPlayers(parentClub)) {
        PlayerData& player = Player::Get(id);
        const DateTime expiry = player.ContractExpiryDate;
        if ((expiry - game.CurrentDate).days() > oneYear || player.Age() > oldest) continue;
        const bool renewsAnyway = game.Random.GetRand() % oddsToLeaveItToTheEnd != 0;
        const PendingTransfer* comesBack = Market().getPendingTransfer(id);
        if (!renewsAnyway && helper.isPlayableLeague && comesBack && expiry > comesBack->date) continue;
        player.RenewContractForUnmanagedClub(helper);
    }
}

// --- Questions

eBidStatus LoanManager::GetAnswer(short borrower, int playerId) {
    constexpr int veteran = 34;
    const PlayerData& player = Player::Get(playerId);
    const int yearsLeft = player.RetirementAge() - player.Age();
    const bool isRegular =
        Player::GetFirstTeam(playerId) && (player.Age() < veteran || player.IsGoalKeeper());
    if (isRegular || yearsLeft < 2)
        return yearsLeft <= 0 ? PLAYER_REJECTED_RETIRING_SOON : CLUB_REJECTED_IMPORTANT_PLAYER;
    if (Market().playerOnBlackList(playerId)) return PLAYER_REJECTED_UPSET;
    if (Club::AreBitterRivals(borrower, player.ClubId)) return CLUB_REJECTED_SELL_TO_RIVALS;
    if (Player::ratingForClub(playerId, borrower) < ACCEPT_LOAN_BID_SCORE) return REJECTED_CLUB_RATING;
    const bool isPromised = Market().bidManager.HasUnprocessedBid(playerId) || player.PendingTransferExists;
    return isPromised ? CLUB_REJECTED_NO_REASON_GIVEN : ACCEPTED_FINALISED;
}

const char* LoanManager::FindObstacle(short borrower, int playerId) {
    constexpr int lastDays = 3; // are too few for a loan
    const int association = Club::GetAssociationID(borrower);
    if (Market().transferWindowHandler.DaysToEndOfWindow(association) < lastDays)
        return "loan-window-closing";
    if (HasLastYearOfContract(playerId)) return "loan-last-year";
    return Player::Get(playerId).PendingTransferExists ? "player-in-talks-with-other-club" : nullptr;
}

bool LoanManager::HasLastYearOfContract(int playerId) {
    return Player::Get(playerId).GetYearsRemainingOnContract() <= 1.0f;
}

bool LoanManager::HasJustCome(int playerId) {
    return Game::instance->CurrentDate - Player::Get(playerId).LastTransferDate <= TimeSpan::fromDays(365);
}

LoanBid* LoanManager::GetLoanBid(short clubID, int playerID) {
    for (LoanBid& bid : std::views::reverse(loanBids)) {
        if (bid.playerid == playerID && bid.clubidfrom == clubID) return &bid;
    }
    return nullptr;
}
const LoanBid* LoanManager::GetLoanBid(short clubID, int playerID) const {
    return const_cast<LoanManager*>(this)->GetLoanBid(clubID, playerID);
}

const LoanBid* LoanManager::UnprocessedLoanBid(int playerId, short clubId) const {
    for (const LoanBid& bid : loanBids) {
        const bool isConcerned = clubId == -1 || bid.clubidfrom == clubId || bid.clubidto == clubId;
        if (bid.playerid == playerId && bid.IsOpen() && isConcerned) return &bid;
    }
    return nullptr;
}

bool LoanManager::HasMadeLoanBid(int playerID, short clubID) const {
    return std::ranges::any_of(loanBids, [&](const LoanBid& bid) {
        return bid.playerid == playerID && bid.clubidfrom == clubID && bid.processed == UNPROCESSED;
    });
}
int LoanManager::GetNumberActiveLoanInBids(short clubId) const {
    return static_cast<int>(
        std::ranges::count_if(loanBids, [&](const LoanBid& bid) { return bid.IsLoanInFromClub(clubId); }));
}
int LoanManager::getWaitingLoanBidCountFromClub(short clubId) const {
    return static_cast<int>(std::ranges::count_if(loanBids, [&](const LoanBid& bid) {
        return bid.clubidto == clubId && bid.processed == UNPROCESSED;
    }));
}
int LoanManager::getUnprocessedLoanBidCountForPlayer(int playerId) const {
    return static_cast<int>(std::ranges::count_if(
        loanBids, [&](const LoanBid& bid) { return bid.playerid == playerId && bid.IsOpen(); }));
}
