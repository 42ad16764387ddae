// Every message that the career can send, by its occasion.
#pragma once

#include "club/AwardType.h"
#include "core/DateTime.h"
#include "game/FixtureRef.h"

#include <string>
#include <vector>

class Cup;
struct FirstFixtureDetails;
struct Injury;
struct LoanBid;
struct PendingTransfer;
struct PlayerPromise;
struct ScheduledMessage;
struct Transfer;
struct TransferBid;
enum class eBidStatus;
enum class eContractRejectReason;
enum class MessageID;

namespace MessageManager {
// The club, its board and its money
void NewAppointment(short clubID, int balance);
void BoardStatement(int variant);
void BoardHappyWithResult(FixtureRef fixture);
void BoardUnhappyWithResult(FixtureRef fixture);
void BudgetAllocatedForSeason(DateTime windowEnd, int tvRevenue, int seasonTickets, DateTime date,
                              int variant);
void TraitBudgetAllocated(int tvRevenue, int seasonTickets);
void ChairmanInvests(short clubID, double amount);
void RandevLowBalance();
void ChairmanSignsPlayer(int playerID);
void StadiumExpansionCompletion();

// The shirt sponsor; amounts are what one payment brings
void SponsorDealSingleSeasonLumpSum(int sponsorID, DateTime contractEnd, int amount);
void SponsorDealSingleSeasonMonthly(int sponsorID, DateTime contractEnd, int remainingMonths, int amount,
                                    DateTime payday);
void SponsorDealMultiSeasonLumpSum(int sponsorID, DateTime contractEnd, int amount, DateTime nextPayment);
void SponsorDealMultiSeasonMonthly(int sponsorID, DateTime contractEnd, int amount, int remainingMonths);
void SponsorDealSecondSeason(int sponsorID, int amount);
void SponsorDealEnding(int sponsorID, DateTime end);
void SponsorDealEnded(int sponsorID);

// Other clubs that need a manager
void NewJobsAvailable();
void JobApplicationOffer(short clubID);
void JobApplicationRejected(short clubID);
void JobOfferRejected(short clubID); // the user has turned it down

// The season and the league
void FixtureListPublished(const std::string& seasonID, const std::vector<FirstFixtureDetails>& important);
void NewSeasonWorldNewsMessage(DateTime firstFixture);
void CompsPromoted();
void CompsRelegated();
void CompsWonLeague(short champion, int leagueID);

// Cups
void CupByeRecieved(const Cup& cup);
void CupDrawn(FixtureRef fixture, const Cup& cup);
void CupProgress(FixtureRef fixture, int prizeMoney, const Cup& cup);
void CupKnockedOut(FixtureRef fixture, bool goesOnInOtherCup = false);
void CupFinalWon(FixtureRef fixture, int prizeMoney);
void CupFinalLost(FixtureRef fixture);
void CupFinalResult(FixtureRef fixture);                              // of the user's country
void CompsNextRound(FixtureRef fixture, bool isPlayoffFinal = false); // without prize money
void CompsPlayoffsReached(FixtureRef firstLeg);
void CompsStayedUp(FixtureRef lastLeg);
void ContiCupRoundDrawn(int competitionID);
void ContiCupDrawn(FixtureRef firstLeg, int clubsInRound);
void ContiCupProgress(FixtureRef fixture, int prizeMoney, int clubsInNextRound);
void ContiGroupDrawn(int competitionID, const std::vector<short>& opponents);
void ContiGroupFinished(int competitionID, int place); // from 1
void ContiCupFinalWon(int competitionID, FixtureRef fixture, int prizeMoney);
void ContiCupFinalResult(int competitionID, FixtureRef fixture);

// The club world cup, with and without the user's club
void CWCDraw(DateTime semiFinal, DateTime final, short opponent);
void NotInCWCDraw(const std::vector<short>& clubs, DateTime semiFinal, DateTime final);
void CWCSchedule(DateTime semiFinal, DateTime final);
void NotInCWCSchedule(DateTime semiFinal, DateTime final);
void CWCSemiFinalWon(FixtureRef semiFinal, FixtureRef final);
void CWCSemiFinalLost(FixtureRef semiFinal, FixtureRef final, int prizeMoney);
void NotInCWCSemiFinal(FixtureRef final);
void CWCFinalWon(FixtureRef final, int prizeMoney);
void CWCFinalLost(FixtureRef final, int prizeMoney);
void NotInCWCFinal(FixtureRef final);

// What has waited for its date
void SendScheduled(const ScheduledMessage& scheduled);

// Awards. League 0 stands for the user's club or the world.
void PlayerAward(AwardType award, const std::vector<int>& nominees, short leagueID = 0); // the winner first
void TeamAward(AwardType award, int ownPlayers, int competitionType, int competitionID);
void TopPlayersList(AwardType list);

// Match day
void ScoutNextOpposition(FixtureRef fixture, int formation);
void RandevBigGame(MessageID piece, FixtureRef fixture, int playerID = 0); // what the papers write before it
void RandevPlayerReport(MessageID report, int playerID);                   // how he does in training
void PlayersLowFitness(const std::vector<int>& players);
void PlayerInjuredFromLastMatch(int playerID, const Injury& injury, short opponent);
void PlayerInjuredFromTraining(int playerID, int days, int type);
void PlayerLongTermInjured(int playerID, int days, int type);
void PlayerBannedFromLastMatch(int playerID, int matches, int competitionID, int competitionType,
                               short opponent);

// Players who come and go
void ContractExpiry(const std::vector<int>& players);
void PlayerLeavesFreeAgent(int playerID);
void PlayerReleased(int playerID);
void PlayerRetired(int playerID, short clubID);
void PlayerRetiringSoon(const std::vector<int>& players);
void PlayerShortage(int line); // 0 keepers, 1 defenders, 2 midfielders, 3 forwards
void TransferCausedLineupChange(int playerID);
void YouthPromotion(int playerID);

// Bids that the user's club sends or receives. What has been answered is deleted first: Messages::Delete...
void TransferBidSent(const TransferBid& bid, int variant);     // 0 a new one, 1 raised
void TransferBidRecieved(const TransferBid& bid, int variant); // 0 raised, 1 a new one
void TransferBidAccepted(const TransferBid& bid);
void TransferBidAcceptedPlayerRejected(const TransferBid& bid); // why tells its status
void TransferBidRejected(const TransferBid& bid);               // without a price; why tells its status
void TransferBidRejected(const TransferBid& bid, int suggestedAmount); // 0: without a price
void TransferBidWithdrawn(const TransferBid& bid, eBidStatus reason);  // by the other club
void TransferBidWithdrawn(const TransferBid& bid, bool isManagedClub); // by the user

// Contract talks, with a player who comes and with the club's own
void TransferContractNegotiations(int playerID, const TransferBid& bid); // they are open
void TransferContractReceived(const TransferBid& bid);                   // he thinks about an offer
void TransferContractAccepted(const TransferBid& bid);                   // and the move is made
void TransferContractRejected(const TransferBid& bid, double demandedWages, eContractRejectReason reason,
                              short preferredClub);
void TransferContractWithdrawn(const TransferBid& bid); // the user's offer to the player
void TransferContractCancelled(const TransferBid& bid);
void TransferRenewedContractAccepted(const TransferBid& bid);
void TransferRenewedContractFailedFunds(const TransferBid& bid);
void TransferRenewedContractWithdrawn(const TransferBid& bid);
void TransferFailedLackOfFunds(const TransferBid& bid);
void TransferFailedLackOfFunds(int playerID, short clubFrom, short clubTo); // he was to come later

// Bids between other clubs: for players of the shortlist, and for stars, which are world news
void TransferShortlistBidRecieved(const TransferBid& bid);
void TransferShortlistBidRejected(const TransferBid& bid);
void TransferShortlistBidCompleted(const TransferBid& bid);
void TransferShortlistBidCancelled(const TransferBid& bid);
void UnmanagedTransferBidPlaced(const TransferBid& bid);
void UnmanagedTransferBidRejected(const TransferBid& bid);
void UnmanagedTransferBidRejected(const LoanBid& bid);
void UnmanagedTransferCompleted(const TransferBid& bid);
void UnmanagedTransferCancelled(const TransferBid& bid);

// Loans
void LoanBidSent(int playerID, const LoanBid& bid);
void LoanBidRecieved(short clubFrom, int playerID);
void LoanBidAccepted(const LoanBid& bid, DateTime loanEnd); // he comes
void LoanBidAcceptedPlayerDeciding(const LoanBid& bid);     // the user lets him go
void LoanBidRejected(const LoanBid& bid);                   // why tells its status
void LoanBidWithdrawn(const LoanBid& bid);
void LoanContractWithdrawn(const LoanBid& bid);
void LoanContractCancelled(const LoanBid& bid);
void LoanContractAccepted(const LoanBid& bid, const Transfer& loan);
void PlayerBackFromLoan(int playerID, const Transfer& transfer, int variant); // 0 early, 1 as agreed
void LoanedOutPlayers(const std::vector<Transfer>& loans);

// Moves that wait for their date
void IncomingPendingTransferCreated(int playerID, short clubTo, DateTime date); // clubTo: where he plays now
void OutgoingPendingTransferCreated(int playerID, short clubFrom, DateTime date); // clubFrom: who buys him
void PendingTransferCompleted(const PendingTransfer& pending);
void PendingTransferFallenThrough(const PendingTransfer& pending); // no money
void PendingTransferCancelled(const PendingTransfer& pending);     // he is no longer to be had

// The transfer window
void TransferWindowClosingSoon(DateTime windowEnd, int variant); // in 7, 3 or 1 days
void TransferWindowOpenSoon(DateTime windowStart, int variant);  // in 7 days or 1

// Staff whom the user's club wants, gets or lets go
void StaffTransferBidRejected(const TransferBid& bid);
void StaffTransferContractNegotiations(const TransferBid& bid);
void StaffTransferCompleted(const TransferBid& bid);
void StaffTransferBrokeDown(int staffID, eBidStatus reason, int fee);
void StaffTransferReleased(int staffID, short clubID, int fee);

// What a player complains about; the promise holds the answers that the manager may give
void ConcernSquadStatusNotNeeded(int playerID, const PlayerPromise& promise);
void ConcernSquadStatusTooLow(int playerID, const PlayerPromise& promise);
void ConcernSquadStatusBelowExpected(int playerID, const PlayerPromise& promise);
void ConcernSquadStatusGameTimeHigh(int playerID, const PlayerPromise& promise);
void ConcernGameTimeLow(int playerID, int level, const PlayerPromise& promise); // level 1 to 3
void ConcernClubStatusLow(int playerID, const PlayerPromise& promise);
void ConcernTransferRequest(int playerID, const PlayerPromise& promise);
void ConcernContractWage(int playerID, const PlayerPromise& promise);

// The promises that were broken
void ConcernSquadStatusBrokenPromise(int playerID);
void ConcernRequestedSquadStatusBrokenPromise(int playerID, const PlayerPromise& promise);
void ConcernGameTimeBrokenPromise(int playerID, const PlayerPromise& promise);
void ConcernClubStatusBrokenPromise(int playerID, const PlayerPromise& promise);
void ConcernTransferRequestBrokenPromise(int playerID, const PlayerPromise& promise);
void ConcernContractWageBrokenPromise(int playerID, const PlayerPromise& promise);
} // namespace MessageManager
