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

#include <array>
#include <source_location>
#include <stdexcept>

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
        won = lost = match; // until there is a better one
        for (const ClubScheduleInfo& each : Club::GetSchedule(user)) {
            const int lead =
                each.HomeClubID == user ? each.HomeScore - each.AwayScore : each.AwayScore - each.HomeScore;
            if (each.Played && lead > 0) won = each.Fixture;
            if (each.Played && lead < 0) lost = each.Fixture;
        }
    }

    std::string failures;

    // One that fails doesn't keep the others from coming.
    template <class Message>
    void send(Message message, std::source_location where = std::source_location::current()) {
        try {
            message();
        } catch (const std::exception& error) {
            failures += fmt::format("MockInbox.cpp, line {}: {}\n", where.line(), error.what());
        }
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
        send([&] { Mail::NewAppointment(user, 2'500'000); });
        send([&] { Mail::NewAppointment(user, -40'000); });
        send([&] { Mail::NewAppointment(user, 0); });
        for (int variant : {0, 1, 2, 3}) send([&] { Mail::BoardStatement(variant); });
        send([&] { Mail::BoardHappyWithResult(won); });
        send([&] { Mail::BoardUnhappyWithResult(lost); });
        for (int variant : {0, 1})
            send([&] { Mail::BudgetAllocatedForSeason(date, 900'000, 300'000, date, variant); });
        send([&] { Mail::TraitBudgetAllocated(900'000, 300'000); });
        send([&] { Mail::ChairmanInvests(user, 10'555.75); });
        send([&] { Mail::RandevLowBalance(); });
        send([&] { Mail::ChairmanSignsPlayer(player); });
        send([&] { Mail::StadiumExpansionCompletion(); });
        send([&] { Mail::SponsorDealSingleSeasonLumpSum(3, date, 500'000); });
        send([&] { Mail::SponsorDealSingleSeasonMonthly(3, date, 11, 40'000, date); });
        send([&] { Mail::SponsorDealMultiSeasonLumpSum(3, date, 500'000, date); });
        send([&] { Mail::SponsorDealMultiSeasonMonthly(3, date, 40'000, 23); });
        send([&] { Mail::SponsorDealSecondSeason(3, 500'000); });
        send([&] { Mail::SponsorDealEnding(3, date); });
        send([&] { Mail::SponsorDealEnded(3); });
        send([&] { Mail::NewJobsAvailable(); });
        send([&] { Mail::JobApplicationOffer(other); });
        send([&] { Mail::JobApplicationRejected(other); });
        send([&] { Mail::JobOfferRejected(other); });
    }

    void sendAboutSeason() {
        const FirstFixtureDetails first{date, other, "home", league, League};
        send([&] { Mail::FixtureListPublished("2021/2022", {first, first}); });
        send([&] { Mail::NewSeasonWorldNewsMessage(date); });
        send([&] {
            Mail::SendScheduled({MessageID::Season_Starting_Soon,
                                 {.Club = {.ClubId = user, .ClubId2 = other, .MessageDate = date}},
                                 date});
        });
        send([&] {
            Mail::SendScheduled({MessageID::Season_Finished,
                                 {.Club = {.SeasonID = "2020/2021",
                                           .PrizeMoney = 1'000'000,
                                           .LeaguePosition = 3,
                                           .MessageDate = date}},
                                 date});
        });
        send([&] { Mail::CompsPromoted(); });
        send([&] { Mail::CompsRelegated(); });
        send([&] { Mail::CompsWonLeague(other, league); });
        const std::vector<int> three = {player, stranger, player};
        for (AwardType award : {AwardType::ClubPlayerMonth, AwardType::ClubPlayerYear,
                                AwardType::WorldPlayerYear, AwardType::WorldGKYear})
            send([&] { Mail::PlayerAward(award, three); });
        for (AwardType award :
             {AwardType::LeaguePlayerMonth, AwardType::LeaguePlayerYear, AwardType::LeagueYoungPlayerYear,
              AwardType::LeagueGoldenBoot, AwardType::LeagueGoldenGlove, AwardType::LeaguePlaymaker})
            send([&] { Mail::PlayerAward(award, three, static_cast<short>(league)); });
        for (int own : {0, 1, 4}) {
            send([&] { Mail::TeamAward(AwardType::LeagueTeamMonth, own, League, league); });
            send([&] { Mail::TeamAward(AwardType::LeagueTeamYear, own, League, league); });
        }
        send([&] { Mail::TeamAward(AwardType::ContiTeamYear, 2, Continental, 1); });
        send([&] { Mail::TopPlayersList(AwardType::Zava50); });
        send([&] { Mail::TopPlayersList(AwardType::ZaDoU19); });
    }

    void sendAboutCups() {
        Cup bye = cupIn(0);
        send([&] { Mail::CupByeRecieved(bye); });
        bye.TeamsLeftToJoin.clear();
        send([&] { Mail::CupByeRecieved(bye); });
        const int rounds = cupIn(0).NumRounds();
        for (int round = rounds - 4; round < rounds; ++round) {
            send([&] { Mail::CupDrawn(match, cupIn(round)); });
            send([&] { Mail::CupProgress(won, 80'000, cupIn(round - 1)); });
        }
        send([&] { Mail::CupKnockedOut(lost); });
        send([&] { Mail::CupKnockedOut(lost, true); });
        send([&] { Mail::CupFinalWon(won, 2'000'000); });
        send([&] { Mail::CupFinalLost(lost); });
        send([&] { Mail::CupFinalResult(won); });
        send([&] { Mail::CompsPlayoffsReached(match); });
        send([&] { Mail::CompsNextRound(won); });
        send([&] { Mail::CompsNextRound(won, true); });
        send([&] { Mail::CompsStayedUp(won); });
        send([&] { Mail::ContiCupRoundDrawn(1); });
        for (int clubs : {2, 4, 8, 16}) {
            send([&] { Mail::ContiCupDrawn(match, clubs); });
            send([&] { Mail::ContiCupProgress(won, 2'000'000, clubs); });
            send([&] { Mail::ContiCupProgress(won, 0, clubs); });
        }
        send([&] { Mail::ContiGroupDrawn(1, {other, user, other}); });
        for (int place : {1, 3, 4}) send([&] { Mail::ContiGroupFinished(0, place); });
        send([&] { Mail::ContiCupFinalWon(1, won, 9'000'000); });
        send([&] { Mail::ContiCupFinalResult(1, won); });
        send([&] { Mail::CWCDraw(date, date, other); });
        send([&] { Mail::NotInCWCDraw({other, user, other, user}, date, date); });
        send([&] { Mail::CWCSchedule(date, date); });
        send([&] { Mail::NotInCWCSchedule(date, date); });
        send([&] { Mail::CWCSemiFinalWon(won, match); });
        send([&] { Mail::CWCSemiFinalLost(lost, match, 500'000); });
        send([&] { Mail::NotInCWCSemiFinal(match); });
        send([&] { Mail::CWCFinalWon(won, 900'000); });
        send([&] { Mail::CWCFinalLost(lost, 900'000); });
        send([&] { Mail::NotInCWCFinal(won); });
    }

    void sendAboutMatches() {
        send([&] { Mail::ScoutNextOpposition(match, 1); });
        for (int id = int(MessageID::Randev_BigGame_1_RivalsA);
             id <= int(MessageID::Randev_BigGame_8_GenericB); ++id)
            send([&] { Mail::RandevBigGame(static_cast<MessageID>(id), match, player); });
        for (int id = int(MessageID::Randev_Positive_Report_A);
             id <= int(MessageID::Randev_Negative_Report_J); ++id)
            send([&] { Mail::RandevPlayerReport(static_cast<MessageID>(id), player); });
        send([&] { Mail::PlayersLowFitness({player, stranger}); });
        send([&] { Mail::PlayerInjuredFromLastMatch(player, Injury{.length = 9, .type = 101}, other); });
        send([&] { Mail::PlayerInjuredFromTraining(player, 30, 102); });
        send([&] { Mail::PlayerLongTermInjured(player, 90, 103); });
        for (int matches : {1, 3})
            send([&] { Mail::PlayerBannedFromLastMatch(player, matches, league, League, other); });
    }

    void sendAboutPlayers() {
        send([&] { Mail::ContractExpiry({player}); });
        send([&] { Mail::ContractExpiry({player, stranger}); });
        send([&] { Mail::PlayerLeavesFreeAgent(player); });
        send([&] { Mail::PlayerReleased(player); });
        send([&] { Mail::PlayerRetired(player, user); });
        send([&] { Mail::PlayerRetiringSoon({player}); });
        send([&] { Mail::PlayerRetiringSoon({player, player}); });
        for (int line : {0, 1, 2, 3}) send([&] { Mail::PlayerShortage(line); });
        send([&] { Mail::TransferCausedLineupChange(player); });
        send([&] { Mail::YouthPromotion(player); });
        for (int type : {0, 1, 2, 3}) {
            const int staff = anyStaff(type);
            const TransferBid bid{.clubIdFrom = user, .clubIdTo = other, .playerId = staff, .amount = 90'000};
            send([&] { Mail::StaffTransferBidRejected(bid); });
            send([&] { Mail::StaffTransferContractNegotiations(bid); });
            send([&] { Mail::StaffTransferCompleted(bid); });
            send([&] { Mail::StaffTransferBrokeDown(staff, eBidStatus::NEGOTIATIONS_BROKE_DOWN, 90'000); });
            send([&] { Mail::StaffTransferReleased(staff, user, 90'000); });
        }
    }

    void sendAboutTransfers() {
        const TransferBid bid{
            .clubIdFrom = user, .clubIdTo = other, .playerId = stranger, .date = date, .amount = 4'000'000};
        const TransferBid sale{
            .clubIdFrom = other, .clubIdTo = user, .playerId = player, .date = date, .amount = 4'000'000};
        for (int variant : {0, 1}) {
            send([&] { Mail::TransferBidSent(bid, variant); });
            send([&] { Mail::TransferBidRecieved(sale, variant); });
        }
        for (const TransferBid& each : {bid, sale}) {
            send([&] { Mail::TransferBidAccepted(each); });
            send([&] { Mail::TransferBidRejected(each, 0); });
            send([&] { Mail::TransferBidRejected(each, 6'000'000); });
            send([&] { Mail::TransferContractAccepted(each); });
            send([&] { Mail::TransferContractCancelled(each); });
            send([&] { Mail::TransferShortlistBidRecieved(each); });
        }
        for (int status = 0; status <= static_cast<int>(eBidStatus::PLAYER_REJECTED_RETIRING_SOON);
             ++status) {
            TransferBid refused = bid;
            refused.processed = static_cast<eBidStatus>(status);
            send([&] { Mail::TransferBidAcceptedPlayerRejected(refused); });
            send([&] { Mail::TransferBidRejected(refused); });
            send([&] { Mail::TransferBidWithdrawn(refused, refused.processed); });
        }
        for (bool own : {false, true}) send([&] { Mail::TransferBidWithdrawn(bid, own); });
        send([&] { Mail::TransferContractNegotiations(stranger, bid); });
        send([&] { Mail::TransferContractReceived(bid); });
        for (int reason = 0; reason < static_cast<int>(eContractRejectReason::Accepted); ++reason) {
            send([&] {
                Mail::TransferContractRejected(bid, 12'000, static_cast<eContractRejectReason>(reason),
                                               other);
            });
            send([&] {
                Mail::TransferContractRejected(bid, 12'000, static_cast<eContractRejectReason>(reason), 0);
            });
        }
        send([&] { Mail::TransferContractWithdrawn(bid); });
        TransferBid renewal = sale;
        renewal.amount = TransferBid::NEW_CONTRACT_AMOUNT;
        renewal.clubIdFrom = user;
        send([&] { Mail::TransferRenewedContractAccepted(renewal); });
        send([&] { Mail::TransferRenewedContractFailedFunds(renewal); });
        send([&] { Mail::TransferRenewedContractWithdrawn(renewal); });
        send([&] { Mail::TransferFailedLackOfFunds(bid); });
        send([&] { Mail::TransferFailedLackOfFunds(stranger, other, user); });
        send([&] { Mail::TransferShortlistBidRejected(bid); });
        send([&] { Mail::TransferShortlistBidCompleted(bid); });
        send([&] { Mail::TransferShortlistBidCancelled(bid); });
        TransferBid freeAgent = bid;
        freeAgent.clubIdTo = 0;
        for (const TransferBid& each : {bid, freeAgent}) {
            send([&] { Mail::UnmanagedTransferBidPlaced(each); });
            send([&] { Mail::UnmanagedTransferBidRejected(each); });
            send([&] { Mail::UnmanagedTransferCompleted(each); });
            send([&] { Mail::UnmanagedTransferCancelled(each); });
        }
    }

    void sendAboutLoans() {
        LoanBid bid{.clubidfrom = user, .clubidto = other, .playerid = stranger, .date = date};
        const Transfer loan{
            .ClubIDOld = other, .ClubIDNew = user, .PlayersIn = stranger, .LoanEndDate = date};
        send([&] { Mail::LoanBidSent(stranger, bid); });
        send([&] { Mail::LoanBidRecieved(other, player); });
        send([&] { Mail::LoanBidAccepted(bid, date); });
        send([&] { Mail::LoanBidAcceptedPlayerDeciding(bid); });
        for (eBidStatus status :
             {eBidStatus::LOAN_BID_REJECTED, eBidStatus::PLAYER_REJECTED_UPSET,
              eBidStatus::CLUB_REJECTED_SELL_TO_RIVALS, eBidStatus::REJECTED_CLUB_RATING}) {
            bid.processed = status;
            send([&] { Mail::LoanBidRejected(bid); });
        }
        send([&] { Mail::LoanBidWithdrawn(bid); });
        send([&] { Mail::LoanContractWithdrawn(bid); });
        send([&] { Mail::LoanContractCancelled(bid); });
        send([&] { Mail::LoanContractAccepted(bid, loan); });
        send([&] { Mail::UnmanagedTransferBidRejected(bid); });
        for (int variant : {0, 1}) send([&] { Mail::PlayerBackFromLoan(player, loan, variant); });
        send([&] { Mail::LoanedOutPlayers({loan, loan}); });
        const PendingTransfer pending{
            .clubIdOld = other, .clubIdNew = user, .amount = 9'000, .playerId = stranger, .date = date};
        send([&] { Mail::IncomingPendingTransferCreated(stranger, other, date); });
        send([&] { Mail::OutgoingPendingTransferCreated(player, other, date); });
        send([&] { Mail::PendingTransferCompleted(pending); });
        send([&] { Mail::PendingTransferFallenThrough(pending); });
        send([&] { Mail::PendingTransferCancelled(pending); });
        send([&] {
            Mail::SendScheduled({MessageID::Incoming_Pending_Transfer_Reminder,
                                 {.Player = {.PlayerId = stranger, .MessageDate = date}},
                                 date});
        });
        for (int variant : {0, 1, 2}) send([&] { Mail::TransferWindowClosingSoon(date, variant); });
        for (int variant : {0, 1}) send([&] { Mail::TransferWindowOpenSoon(date, variant); });
    }

    void sendConcerns() {
        const auto status = static_cast<float>(ePlayerSquadStatus::Backup);
        PlayerPromise promise{.Kind = PromiseKind::SquadStatusTooLow, .Amount = status};
        for (int effect = 1;
             effect <= static_cast<int>(ResponseEffectID::Concern_RefuseRequestAndLowerSquadStatus); ++effect)
            promise.Options.push_back({static_cast<ResponseEffectID>(effect), status});
        send([&] { Mail::ConcernSquadStatusNotNeeded(player, promise); });
        send([&] { Mail::ConcernSquadStatusTooLow(player, promise); });
        send([&] { Mail::ConcernSquadStatusBelowExpected(player, promise); });
        send([&] { Mail::ConcernSquadStatusGameTimeHigh(player, promise); });
        for (int level : {0, 1, 2, 3, 4}) send([&] { Mail::ConcernGameTimeLow(player, level, promise); });
        send([&] { Mail::ConcernRequestedSquadStatusBrokenPromise(player, promise); });
        promise.Amount = static_cast<float>(Game::instance->g_season->FindCurrentSeasonID());
        for (PromiseResponseOption& option : promise.Options) option.Value = promise.Amount;
        send([&] { Mail::ConcernClubStatusLow(player, promise); });
        send([&] { Mail::ConcernTransferRequest(player, promise); });
        send([&] { Mail::ConcernContractWage(player, promise); });
        send([&] { Mail::ConcernSquadStatusBrokenPromise(player); });
        send([&] { Mail::ConcernGameTimeBrokenPromise(player, promise); });
        send([&] { Mail::ConcernClubStatusBrokenPromise(player, promise); });
        send([&] { Mail::ConcernTransferRequestBrokenPromise(player, promise); });
        send([&] { Mail::ConcernContractWageBrokenPromise(player, promise); });
    }

  private:
    short user = Game::GetCurrentUserClubID(), other = 0;
    int league = Club::GetLeagueDataId(user);
    int player = Club::GetPlayers(user)->Item(5), stranger = 0;
    FixtureRef match, won, lost; // the next one, and the last with such a result
    DateTime date{2021, 5, 22};
};

} // namespace

std::string MockInbox::SendAll() {
    constexpr std::array groups = {&Sender::sendAboutClub,    &Sender::sendAboutSeason,
                                   &Sender::sendAboutCups,    &Sender::sendAboutMatches,
                                   &Sender::sendAboutPlayers, &Sender::sendAboutTransfers,
                                   &Sender::sendAboutLoans,   &Sender::sendConcerns};
    Sender sender;
    for (const auto group : groups) sender.send([&] { (sender.*group)(); });
    return sender.failures;
}
