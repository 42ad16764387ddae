// Messages about the club, its board, its money and staff, and about seasons and awards.
#include "club/SeasonJudge.h"
#include "competitions/Season.h"
#include "core/CompetitionConstants.h"
#include "game/Game.h"
#include "game/TasklistManager.h"
#include "inbox/Message.h"
#include "inbox/MessageManager.h"
#include "inbox/Messages.h"
#include "persistence/SQLiteService.h"
#include "transfers/TransferBid.h"
#include "world/Club.h"
#include "world/ManagedClub.h"

#include <algorithm>

namespace {

const Dictionary<AwardType, MessageID> AwardMessages = {
    {AwardType::ClubPlayerMonth, MessageID::Club_Player_Month},
    {AwardType::LeaguePlayerMonth, MessageID::League_Player_Month},
    {AwardType::LeagueTeamMonth, MessageID::League_Team_Month},
    {AwardType::ClubPlayerYear, MessageID::Club_Player_Year},
    {AwardType::LeaguePlayerYear, MessageID::League_Player_Year},
    {AwardType::LeagueYoungPlayerYear, MessageID::League_Young_Player_Year},
    {AwardType::LeagueGoldenBoot, MessageID::League_Golden_Boot},
    {AwardType::LeagueGoldenGlove, MessageID::League_Golden_Glove},
    {AwardType::LeaguePlaymaker, MessageID::League_Playmaker},
    {AwardType::LeagueTeamYear, MessageID::League_Team_Year},
    {AwardType::ContiTeamYear, MessageID::Conti_Team_Year},
    {AwardType::WorldPlayerYear, MessageID::World_Player_Year},
    {AwardType::WorldGKYear, MessageID::World_Goalkeeper_Year},
    {AwardType::Zava50, MessageID::Zava50},
    {AwardType::ZaDoU19, MessageID::ZaDo_Best_U19}};

} // namespace

void MessageManager::NewAppointment(short clubID, int balance) {
    // Two lines for a usual career, the third for a challenge
    MessageTemplate letter = Messages::GetTemplate(MessageID::New_Appointment);
    if (letter.TextStrings.empty()) return;
    std::vector<std::string>& lines = letter.TextStrings.front().value;
    if (Game::ChallengeMode) {
        lines.erase(lines.begin(), lines.begin() + std::min<std::ptrdiff_t>(2, std::ssize(lines)));
    } else if (lines.size() > 2) {
        lines.erase(lines.begin() + 2);
        if (SeasonJudge::IsOver(clubID))
            lines[1] = "mail-new-appointment-summer";
        else if (balance <= 0)
            lines[1] = balance < 0 ? "mail-new-appointment-debt" : "mail-new-appointment-broke";
    }
    Messages::Create(std::move(letter), {.Club = {.ClubId = clubID, .Balance = balance}});
}

void MessageManager::BoardStatement(int variant) {
    Messages::Create(MessageID::Board_Statement, ClubMessage{}, variant);
}

void MessageManager::BoardHappyWithResult(FixtureRef fixture) {
    Messages::Create(MessageID::Board_Happy_With_Result, fixture);
}

void MessageManager::BoardUnhappyWithResult(FixtureRef fixture) {
    Messages::Create(MessageID::Board_Unhappy_With_Result, fixture);
}

void MessageManager::BudgetAllocatedForSeason(DateTime windowEnd, int tvRevenue, int seasonTickets,
                                              DateTime date, int variant) {
    Messages::Create(MessageID::Budget_Allocated_For_Season,
                     ClubMessage{.BudgetData = {.TVRevenue = tvRevenue,
                                                .SeasonTicketRevenue = 1.0 * seasonTickets,
                                                .Date = windowEnd},
                                 .MessageDate = date},
                     variant);
}

void MessageManager::TraitBudgetAllocated(int tvRevenue, int seasonTickets) {
    Messages::Create(
        MessageID::Trait_Budget_Allocated,
        ClubMessage{.BudgetData = {.TVRevenue = tvRevenue, .SeasonTicketRevenue = 1.0 * seasonTickets}});
}

void MessageManager::ChairmanInvests(short clubID, double amount) {
    Messages::Create(MessageID::Chairman_Invests, ClubMessage{.ClubId = clubID, .PrizeMoney = toInt(amount)});
}

void MessageManager::RandevLowBalance() {
    MessageTemplate letter = Messages::GetTemplate(MessageID::Randev_Low_Balance);
    if (Game::CurrentManagedClub().CurrentSponsor.ID == 0) { // the quickest money there is
        letter.StringToUse = 1;
        letter.ButtonTypes.front() = {"choose-sponsor", MessageButtonType::Sponsors_Screen};
    }
    Messages::Create(std::move(letter), {});
}

// Whoever comes on the same day comes in the same letter.
void MessageManager::ChairmanSignsPlayer(int playerID) {
    std::vector<Message>& inbox = Game::CurrentManagedClub().messages;
    const auto today = std::ranges::find_if(inbox, [](const Message& letter) {
        return letter.TemplateID == MessageID::Chairman_Signs_Player
               && letter.Date.date() == Game::instance->CurrentDate.date();
    });
    Message letter{.Player = {.PlayerId = playerID}};
    if (today != inbox.end()) {
        letter.Players = std::move(today->Players);
        inbox.erase(today);
    }
    letter.Players.push_back(letter.Player);
    const bool areSeveral = letter.Players.size() > 1;
    Messages::Create(MessageID::Chairman_Signs_Player, std::move(letter), areSeveral);
}

void MessageManager::StadiumExpansionCompletion() {
    Messages::Create(MessageID::Stadium_Expansion_Completion);
}

void MessageManager::SponsorDealSingleSeasonLumpSum(int sponsorID, DateTime contractEnd, int amount) {
    Messages::Create(MessageID::Sponsor_Deal_Single_Season_Lump_Sum,
                     ClubMessage{.Balance = amount, .MessageDate = contractEnd, .SponsorID = sponsorID});
}

void MessageManager::SponsorDealSingleSeasonMonthly(int sponsorID, DateTime contractEnd, int remainingMonths,
                                                    int amount, DateTime payday) {
    Messages::Create(MessageID::Sponsor_Deal_Single_Season_Monthly,
                     ClubMessage{.Balance = amount,
                                 .MessageDate = contractEnd,
                                 .ExtraMessageDate = payday,
                                 .SponsorID = sponsorID,
                                 .MonthsRemaining = remainingMonths});
}

void MessageManager::SponsorDealMultiSeasonLumpSum(int sponsorID, DateTime contractEnd, int amount,
                                                   DateTime nextPayment) {
    Messages::Create(MessageID::Sponsor_Deal_Multi_Season_Lump_Sum,
                     ClubMessage{.Balance = amount,
                                 .MessageDate = contractEnd,
                                 .ExtraMessageDate = nextPayment,
                                 .SponsorID = sponsorID});
}

void MessageManager::SponsorDealMultiSeasonMonthly(int sponsorID, DateTime contractEnd, int amount,
                                                   int remainingMonths) {
    Messages::Create(MessageID::Sponsor_Deal_Multi_Season_Monthly,
                     ClubMessage{.Balance = amount,
                                 .MessageDate = contractEnd,
                                 .SponsorID = sponsorID,
                                 .MonthsRemaining = remainingMonths});
}

void MessageManager::SponsorDealSecondSeason(int sponsorID, int amount) {
    Messages::Create(MessageID::Second_Season_Sponsor_Msg,
                     ClubMessage{.Balance = amount, .SponsorID = sponsorID});
}

void MessageManager::SponsorDealEnding(int sponsorID, DateTime end) {
    Messages::Create(MessageID::Sponsor_Deal_Ending, ClubMessage{.MessageDate = end, .SponsorID = sponsorID});
}

void MessageManager::SponsorDealEnded(int sponsorID) {
    Messages::Create(MessageID::Sponsor_Deal_Ended, ClubMessage{.SponsorID = sponsorID});
}

void MessageManager::NewJobsAvailable() {
    Messages::Create(MessageID::New_Jobs_Available);
}
void MessageManager::JobApplicationOffer(short clubID) {
    Messages::Create(MessageID::Job_Offer, ClubMessage{.ClubId = clubID});
}
void MessageManager::JobApplicationRejected(short clubID) {
    Messages::Create(MessageID::Job_Application_Rejected, ClubMessage{.ClubId = clubID});
}

void MessageManager::JobOfferRejected(short clubID) {
    Messages::Create(MessageID::Job_Offer_Rejected, ClubMessage{.ClubId2 = clubID});
}

void MessageManager::FixtureListPublished(const std::string& seasonID,
                                          const std::vector<FirstFixtureDetails>& important) {
    Message message{.Club = {.SeasonID = seasonID}};
    for (const FirstFixtureDetails& fixture : important) {
        message.Matches.push_back({.MessageImportantFixture = fixture});
    }
    Messages::Create(MessageID::Fixture_List_Published, std::move(message));
}

void MessageManager::NewSeasonWorldNewsMessage(DateTime firstFixture) {
    Messages::Create(MessageID::World_News_Season_Starting,
                     ClubMessage{.CompetitionID = Club::GetLeagueDataId(Game::GetCurrentUserClubID()),
                                 .CompetitionType = Constants::CONST_COMPETITION_TYPE_LEAGUE,
                                 .MessageDate = firstFixture});
}

void MessageManager::CompsPromoted() {
    Messages::Create(MessageID::Comps_Promoted);
}
void MessageManager::CompsRelegated() {
    Messages::Create(MessageID::Comps_Relegated);
}

void MessageManager::CompsWonLeague(short champion, int leagueID) {
    MessageTemplate letter = Messages::GetTemplate(MessageID::Comps_Won_League);
    if (champion == Game::GetCurrentUserClubID()) letter.Type = Message::Both;
    Messages::Create(std::move(letter), {.Club = {.ClubId = champion,
                                                  .CompetitionID = leagueID,
                                                  .CompetitionType = Constants::CONST_COMPETITION_TYPE_LEAGUE,
                                                  .LeagueID = static_cast<short>(leagueID)}});
}

void MessageManager::PlayerAward(AwardType award, const std::vector<int>& nominees, short leagueID) {
    Message message{.Player = {.PlayerId = nominees.at(0)},
                    .Club = {.LeagueID = leagueID, .AwardType = award}};
    for (int player : nominees) message.Players.push_back({.PlayerId = player});
    Messages::Create(AwardMessages.at(award), std::move(message));
    if (award == AwardType::ClubPlayerMonth) Messages::CreateTaskForNewest(TaskType::PlayerMonthAward);
}

void MessageManager::TeamAward(AwardType award, int ownPlayers, int competitionType, int competitionID) {
    const bool league = competitionType == Constants::CONST_COMPETITION_TYPE_LEAGUE;
    Messages::Create(AwardMessages.at(award),
                     {.OwnPlayerCount = ownPlayers,
                      .CompetitionID = competitionID,
                      .CompetitionType = competitionType,
                      .LeagueID = static_cast<short>(league ? competitionID : 0),
                      .SeasonID = SQLiteService::GetSeasonOfAwards(competitionType, competitionID),
                      .AwardType = award});
}

void MessageManager::TopPlayersList(AwardType list) {
    Messages::Create(AwardMessages.at(list), {.AwardType = list});
}

void MessageManager::StaffTransferBidRejected(const TransferBid& bid) {
    Messages::Create(MessageID::Staff_Transfer_Bid_Rejected, PlayerMessage{.PlayerId = bid.playerId,
                                                                           .MessageTransfer = bid,
                                                                           .Status = bid.processed,
                                                                           .ClubID = bid.clubIdTo});
}

void MessageManager::StaffTransferContractNegotiations(const TransferBid& bid) {
    Messages::Create(
        MessageID::Staff_Transfer_Contract_Negotiations,
        PlayerMessage{.PlayerId = bid.playerId, .MessageTransfer = bid, .ClubID = bid.clubIdFrom});
}

void MessageManager::StaffTransferCompleted(const TransferBid& bid) {
    Messages::Create(MessageID::Staff_Transfer_Completed, PlayerMessage{.PlayerId = bid.playerId,
                                                                        .MessageTransfer = bid,
                                                                        .ClubFromID = bid.clubIdTo,
                                                                        .ClubToID = bid.clubIdFrom});
}

void MessageManager::StaffTransferBrokeDown(int staffID, eBidStatus reason, int fee) {
    Messages::Create(
        MessageID::Staff_Transfer_Broke_Down,
        PlayerMessage{.PlayerId = staffID, .MessageTransfer = TransferBid{.amount = fee}, .Status = reason});
}

void MessageManager::StaffTransferReleased(int staffID, short clubID, int fee) {
    Messages::Create(
        MessageID::Staff_Transfer_Released,
        PlayerMessage{.PlayerId = staffID, .MessageTransfer = TransferBid{.amount = fee}, .ClubID = clubID});
}

void MessageManager::SendScheduled(const ScheduledMessage& scheduled) {
    Message message = scheduled.content;
    if (scheduled.id == MessageID::Season_Starting_Soon) {
        // Since the letter was put by, the match may have made way for a continental night.
        const std::optional<FirstFixtureDetails> first = Season::GetFirstFixtureDetails(message.Club.ClubId);
        if (first && first->Date > Game::instance->CurrentDate) message.Club.MessageDate = first->Date;
    }
    Messages::Create(scheduled.id, std::move(message));
}
