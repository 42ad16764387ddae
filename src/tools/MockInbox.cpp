#include "tools/MockInbox.h"

#include "competitions/Fixture.h"
#include "competitions/Season.h"
#include "competitions/cups/Cup.h"
#include "core/CompetitionConstants.h"
#include "game/Game.h"
#include "inbox/MessageManager.h"
#include "inbox/Messages.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/squad/PlayerSquad.h"
#include "transfers/TransferBid.h"
#include "world/Association.h"
#include "world/Club.h"
#include "world/Staff.h"

#include <fmt/format.h>

#include <stdexcept>
#include <utility>

namespace {

namespace Mail = MessageManager;
constexpr auto League = Constants::CONST_COMPETITION_TYPE_LEAGUE;
constexpr auto Continental = Constants::CONST_COMPETITION_TYPE_CONTINENTAL;

// What the messages are about: the club's next match, a player of each side, some sums and dates
class Sender {
  public:
    Sender() {
        const auto next = Game::instance->GetNextFixture(user);
        if (!next) throw std::runtime_error("The club has no match ahead of it");
        match = next->fixture;
        other = match->clubId[match->homeClubId() == user];
        stranger = Club::GetPlayers(other)->Item(3);
    }

    static int anyStaff(int type) { // a new club has none yet
        for (const auto& [id, member] : Game::instance->g_staffdata) {
            if (member.Type == type) return id;
        }
        return 0;
    }

    Cup cupIn(int round) const {
        Cup cup = *Association::GetAllCups(Club::GetAssociationID(user)).front();
        cup.CurrentRound = round;
        return cup;
    }

    void sendAboutClub() {
        Mail::NewAppointment(user, 2'500'000);
        Mail::NewAppointment(user, -40'000);
        Mail::NewAppointment(user, 0);
        for (int variant : {0, 1, 2, 3}) Mail::BoardStatement(variant);
        Mail::BoardHappyWithResult(match);
        Mail::BoardUnhappyWithResult(match);
        for (int variant : {0, 1}) Mail::BudgetAllocatedForSeason(date, 900'000, 300'000, date, variant);
        Mail::TraitBudgetAllocated(900'000, 300'000);
        Mail::ChairmanInvests(user, 10'555.75);
        Mail::RandevLowBalance();
        Mail::ChairmanSignsPlayer(player);
        Mail::StadiumExpansionCompletion();
        Mail::SponsorDealSingleSeasonLumpSum(3, date, 500'000);
        Mail::SponsorDealSingleSeasonMonthly(3, date, 11, 40'000, date);
        Mail::SponsorDealMultiSeasonLumpSum(3, date, 500'000, date);
        Mail::SponsorDealMultiSeasonMonthly(3, date, 40'000, 23);
        Mail::SponsorDealSecondSeason(3, 500'000);
        Mail::SponsorDealEnding(3, date);
        Mail::SponsorDealEnded(3);
        Mail::NewJobsAvailable();
        Mail::JobApplicationOffer(other);
        Mail::JobApplicationRejected(other);
        Mail::JobOfferRejected(other);
    }

    void sendAboutSeason() {
        const FirstFixtureDetails first{date, other, "home", league, League};
        Mail::FixtureListPublished("2021/2022", {first, first});
        Mail::NewSeasonWorldNewsMessage(date);
        Mail::SendScheduled({MessageID::Season_Starting_Soon,
                             {.Club = {.ClubId = user, .ClubId2 = other, .MessageDate = date}},
                             date});
        Mail::SeasonFinished("2020/2021", 1'000'000, 3, date);
        Mail::CompsPromoted();
        Mail::CompsRelegated();
        Mail::CompsWonLeague(other, league);
        const std::vector<int> three = {player, stranger, player};
        for (AwardType award : {AwardType::ClubPlayerMonth, AwardType::ClubPlayerYear,
                                AwardType::WorldPlayerYear, AwardType::WorldGKYear})
            Mail::PlayerAward(award, three);
        for (AwardType award :
             {AwardType::LeaguePlayerMonth, AwardType::LeaguePlayerYear, AwardType::LeagueYoungPlayerYear,
              AwardType::LeagueGoldenBoot, AwardType::LeagueGoldenGlove, AwardType::LeaguePlaymaker})
            Mail::PlayerAward(award, three, static_cast<short>(league));
        for (int own : {0, 1, 4}) {
            Mail::TeamAward(AwardType::LeagueTeamMonth, own, League, league);
            Mail::TeamAward(AwardType::LeagueTeamYear, own, League, league);
        }
        Mail::TeamAward(AwardType::ContiTeamYear, 2, Continental, 1);
        Mail::TopPlayersList(AwardType::Zava50);
        Mail::TopPlayersList(AwardType::ZaDoU19);
    }

    void sendAboutCups() {
        Mail::CupByeRecieved(cupIn(0));
        const int rounds = cupIn(0).NumRounds();
        for (int round = rounds - 4; round < rounds; ++round) {
            Mail::CupDrawn(match, cupIn(round));
            Mail::CupProgress(match, 80'000, cupIn(round - 1));
        }
        Mail::CupKnockedOut(match);
        Mail::CupFinalWon(match, 2'000'000);
        Mail::CupFinalLost(match);
        Mail::CupFinalResult(match);
        Mail::CompsPlayoffsReached(match);
        Mail::CompsNextRound(match);
        Mail::CompsNextRound(match, true);
        Mail::ContiCupRoundDrawn(1);
        for (int clubs : {2, 4, 8, 16}) {
            Mail::ContiCupDrawn(match, clubs);
            Mail::ContiCupProgress(match, 2'000'000, clubs);
            Mail::ContiCupProgress(match, 0, clubs);
        }
        Mail::ContiGroupDrawn(1, {other, user, other});
        Mail::ContiGroupFinished(1, true);
        Mail::ContiGroupFinished(1, false);
        Mail::ContiCupFinalWon(1, match, 9'000'000);
        Mail::ContiCupFinalResult(1, match);
        Mail::CWCDraw(date, date, other);
        Mail::NotInCWCDraw({other, user, other, user}, date, date);
        Mail::CWCSchedule(date, date);
        Mail::NotInCWCSchedule(date, date);
        Mail::CWCSemiFinalWon(match, match);
        Mail::CWCSemiFinalLost(match, match, 500'000);
        Mail::NotInCWCSemiFinal(match);
        Mail::CWCFinalWon(match, 900'000);
        Mail::CWCFinalLost(match, 900'000);
        Mail::NotInCWCFinal(match);
    }

    void sendAboutMatches() {
        Mail::ScoutNextOpposition(match, 1);
        for (int id = int(MessageID::Randev_BigGame_1_RivalsA);
             id <= int(MessageID::Randev_BigGame_8_GenericB); ++id)
            Mail::RandevBigGame(static_cast<MessageID>(id), match, player);
        for (int id = int(MessageID::Randev_Positive_Report_A);
             id <= int(MessageID::Randev_Negative_Report_J); ++id)
            Mail::RandevPlayerReport(static_cast<MessageID>(id), player);
        Mail::PlayersLowFitness({player, stranger});
        Mail::PlayerInjuredFromLastMatch(player, Injury{.length = 9, .type = 101}, other);
        Mail::PlayerInjuredFromTraining(player, 30, 102);
        Mail::PlayerLongTermInjured(player, 90, 103);
        for (int matches : {1, 3}) Mail::PlayerBannedFromLastMatch(player, matches, league, League, other);
    }

    void sendAboutPlayers() {
        Mail::ContractExpiry({player, stranger});
        Mail::PlayerLeavesFreeAgent(player);
        Mail::PlayerReleased(player);
        Mail::PlayerRetired(player, user);
        Mail::PlayerRetiringSoon({player});
        Mail::PlayerRetiringSoon({player, player});
        for (int line : {0, 1, 2, 3}) Mail::PlayerShortage(line);
        Mail::TransferCausedLineupChange(player);
        Mail::YouthPromotion(player);
        for (int type : {0, 1, 2, 3}) {
            const int staff = anyStaff(type);
            const TransferBid bid{.clubIdFrom = user, .clubIdTo = other, .playerId = staff, .amount = 90'000};
            Mail::StaffTransferBidRejected(bid);
            Mail::StaffTransferContractNegotiations(bid);
            Mail::StaffTransferCompleted(bid);
            Mail::StaffTransferBrokeDown(staff, eBidStatus::NEGOTIATIONS_BROKE_DOWN, 90'000);
            Mail::StaffTransferReleased(staff, user, 90'000);
        }
    }

    void sendAboutTransfers() {
        const TransferBid bid{
            .clubIdFrom = user, .clubIdTo = other, .playerId = stranger, .date = date, .amount = 4'000'000};
        const TransferBid sale{
            .clubIdFrom = other, .clubIdTo = user, .playerId = player, .date = date, .amount = 4'000'000};
        for (int variant : {0, 1}) {
            Mail::TransferBidSent(bid, variant);
            Mail::TransferBidRecieved(sale, variant);
        }
        for (const TransferBid& each : {bid, sale}) {
            Mail::TransferBidAccepted(each);
            Mail::TransferBidRejected(each, 0);
            Mail::TransferBidRejected(each, 6'000'000);
            Mail::TransferContractAccepted(each);
            Mail::TransferContractCancelled(each);
            Mail::TransferShortlistBidRecieved(each);
        }
        for (int status = 0; status <= static_cast<int>(eBidStatus::PLAYER_REJECTED_RETIRING_SOON);
             ++status) {
            TransferBid refused = bid;
            refused.processed = static_cast<eBidStatus>(status);
            Mail::TransferBidAcceptedPlayerRejected(refused);
            Mail::TransferBidRejected(refused);
            Mail::TransferBidWithdrawn(refused, refused.processed);
        }
        for (bool own : {false, true}) Mail::TransferBidWithdrawn(bid, own);
        Mail::TransferContractNegotiations(stranger, bid);
        Mail::TransferContractReceived(bid);
        for (int reason = 0; reason < static_cast<int>(eContractRejectReason::Accepted); ++reason) {
            Mail::TransferContractRejected(bid, 12'000, static_cast<eContractRejectReason>(reason), other);
            Mail::TransferContractRejected(bid, 12'000, static_cast<eContractRejectReason>(reason), 0);
        }
        Mail::TransferContractWithdrawn(bid);
        TransferBid renewal = sale;
        renewal.amount = TransferBid::NEW_CONTRACT_AMOUNT;
        renewal.clubIdFrom = user;
        Mail::TransferRenewedContractAccepted(renewal);
        Mail::TransferRenewedContractFailedFunds(renewal);
        Mail::TransferRenewedContractWithdrawn(renewal);
        Mail::TransferFailedLackOfFunds(bid);
        Mail::TransferFailedLackOfFunds(stranger, other, user);
        Mail::TransferShortlistBidRejected(bid);
        Mail::TransferShortlistBidCompleted(bid);
        Mail::TransferShortlistBidCancelled(bid);
        TransferBid freeAgent = bid;
        freeAgent.clubIdTo = 0;
        for (const TransferBid& each : {bid, freeAgent}) {
            Mail::UnmanagedTransferBidPlaced(each);
            Mail::UnmanagedTransferBidRejected(each);
            Mail::UnmanagedTransferCompleted(each);
            Mail::UnmanagedTransferCancelled(each);
        }
    }

    void sendAboutLoans() {
        LoanBid bid{.clubidfrom = user, .clubidto = other, .playerid = stranger, .date = date};
        const Transfer loan{
            .ClubIDOld = other, .ClubIDNew = user, .PlayersIn = stranger, .LoanEndDate = date};
        Mail::LoanBidSent(stranger, bid);
        Mail::LoanBidRecieved(other, player);
        Mail::LoanBidAccepted(bid, date);
        Mail::LoanBidAcceptedPlayerDeciding(bid);
        for (eBidStatus status :
             {eBidStatus::LOAN_BID_REJECTED, eBidStatus::PLAYER_REJECTED_UPSET,
              eBidStatus::CLUB_REJECTED_SELL_TO_RIVALS, eBidStatus::REJECTED_CLUB_RATING}) {
            bid.processed = status;
            Mail::LoanBidRejected(bid);
        }
        Mail::LoanBidWithdrawn(bid);
        Mail::LoanContractWithdrawn(bid);
        Mail::LoanContractCancelled(bid);
        Mail::LoanContractAccepted(bid, loan);
        Mail::UnmanagedTransferBidRejected(bid);
        for (int variant : {0, 1}) Mail::PlayerBackFromLoan(player, loan, variant);
        Mail::LoanedOutPlayers({loan, loan});
        const PendingTransfer pending{
            .clubIdOld = other, .clubIdNew = user, .amount = 9'000, .playerId = stranger, .date = date};
        Mail::IncomingPendingTransferCreated(stranger, other, date);
        Mail::OutgoingPendingTransferCreated(player, other, date);
        Mail::PendingTransferCompleted(pending);
        Mail::PendingTransferFallenThrough(pending);
        Mail::PendingTransferCancelled(pending);
        Mail::SendScheduled({MessageID::Incoming_Pending_Transfer_Reminder,
                             {.Player = {.PlayerId = stranger, .MessageDate = date}},
                             date});
        for (int variant : {0, 1, 2}) Mail::TransferWindowClosingSoon(date, variant);
        for (int variant : {0, 1}) Mail::TransferWindowOpenSoon(date, variant);
    }

    void sendConcerns() {
        const auto status = static_cast<float>(ePlayerSquadStatus::Backup);
        PlayerPromise promise{.Kind = PromiseKind::SquadStatusTooLow, .Amount = status};
        for (int effect = 1;
             effect <= static_cast<int>(ResponseEffectID::Concern_RefuseRequestAndLowerSquadStatus); ++effect)
            promise.Options.push_back({static_cast<ResponseEffectID>(effect), status});
        Mail::ConcernSquadStatusNotNeeded(player, promise);
        Mail::ConcernSquadStatusTooLow(player, promise);
        Mail::ConcernSquadStatusBelowExpected(player, promise);
        Mail::ConcernSquadStatusGameTimeHigh(player, promise);
        for (int level : {0, 1, 2, 3, 4}) Mail::ConcernGameTimeLow(player, level, promise);
        Mail::ConcernRequestedSquadStatusBrokenPromise(player, promise);
        promise.Amount = static_cast<float>(Game::instance->g_season->FindCurrentSeasonID());
        for (PromiseResponseOption& option : promise.Options) option.Value = promise.Amount;
        Mail::ConcernClubStatusLow(player, promise);
        Mail::ConcernTransferRequest(player, promise);
        Mail::ConcernContractWage(player, promise);
        Mail::ConcernSquadStatusBrokenPromise(player);
        Mail::ConcernGameTimeBrokenPromise(player, promise);
        Mail::ConcernClubStatusBrokenPromise(player, promise);
        Mail::ConcernTransferRequestBrokenPromise(player, promise);
        Mail::ConcernContractWageBrokenPromise(player, promise);
    }

  private:
    short user = Game::GetCurrentUserClubID(), other = 0;
    int league = Club::GetLeagueDataId(user);
    int player = Club::GetPlayers(user)->Item(5), stranger = 0;
    FixtureRef match;
    DateTime date{2021, 5, 22};
};

} // namespace

std::string MockInbox::SendAll() {
    constexpr std::pair<const char*, void (Sender::*)()> groups[] = {
        {"the club", &Sender::sendAboutClub},   {"the season", &Sender::sendAboutSeason},
        {"cups", &Sender::sendAboutCups},       {"matches", &Sender::sendAboutMatches},
        {"players", &Sender::sendAboutPlayers}, {"transfers", &Sender::sendAboutTransfers},
        {"loans", &Sender::sendAboutLoans},     {"concerns", &Sender::sendConcerns}};
    Sender sender;
    std::string failures;
    for (const auto& [name, send] : groups) {
        try {
            (sender.*send)();
        } catch (const std::exception& error) {
            failures += fmt::format("About {}: {}\n", name, error.what());
        }
    }
    return failures;
}
