#include "inbox/MessageManager.h"

#include "career/Game.h"
#include "core/CompetitionConstants.h"
#include "inbox/Messages.h"

#include <algorithm>

namespace {

void SendClub(MessageID id, ClubMessage club = {}) {
    Messages::Create(id, {.Club = std::move(club)});
}
void SendPlayer(MessageID id, PlayerMessage player) {
    Messages::Create(id, {.Player = std::move(player)});
}

void SendPlayers(MessageID id, const std::vector<int>& players, int variant = -1) {
    Message message{.Club = {.StringToUse = variant}};
    for (int player : players) message.Players.push_back({.PlayerId = player});
    Messages::Create(id, std::move(message));
}

void SendMatch(MessageID id, FixtureRef fixture, MatchMessage match = {}) {
    match.MessageFixture = MessageFixture(*fixture);
    Messages::Create(id, {.Match = std::move(match)});
}

// The texts speak of the final, the semi-final, the quarter-final or any earlier round.
int TextForRound(const Cup& cup, int round) {
    return std::clamp(cup.NumRounds() - 1 - round, 0, 3);
}

ClubMessage ClubWorldCupDates(DateTime semiFinal, DateTime final) {
    return {.CompetitionID = ContinentalCompetitionID::ClubWorldCup,
            .CompetitionType = Constants::CONST_COMPETITION_TYPE_CONTINENTAL,
            .MessageDate = semiFinal,
            .ExtraMessageDate = final};
}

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

void SendConcern(MessageID id, int playerID, std::optional<PlayerPromise> promise = {}) {
    SendPlayer(id, {.PlayerId = playerID, .IsConcernType = true, .PlayerPromise = std::move(promise)});
}

} // namespace

MessageFixture::MessageFixture(const Fixture& fixture)
    : Date(fixture.Time), homeClubId(fixture.homeClubId()), awayClubId(fixture.awayClubId()),
      competitiontype(fixture.competitiontype), competitionid(fixture.competitionid),
      countryid(fixture.countryid), stadiumid(fixture.stadiumid), homeScore(fixture.score[0]),
      awayScore(fixture.score[1]), homePenalties(fixture.penalty[0]), awayPenalties(fixture.penalty[1]) {}

MessageCup::MessageCup(const Cup& cup)
    : CupDataID(cup.CupDataID), AssocID(cup.AssocID), Name(cup.Name), CurrentRound(cup.CurrentRound) {}

void MessageManager::NewAppointment(short clubID, int balance) {
    SendClub(MessageID::New_Appointment, {.ClubId = clubID, .Balance = balance});
}

void MessageManager::BoardStatement(int variant) {
    SendClub(MessageID::Board_Statement, {.StringToUse = variant});
}

void MessageManager::BoardHappyWithResult(FixtureRef fixture) {
    SendMatch(MessageID::Board_Happy_With_Result, fixture);
}

void MessageManager::BoardUnhappyWithResult(FixtureRef fixture) {
    SendMatch(MessageID::Board_Unhappy_With_Result, fixture);
}

void MessageManager::BudgetAllocatedForSeason(DateTime windowEnd, int tvRevenue, int seasonTickets,
                                              DateTime date, int variant) {
    SendClub(MessageID::Budget_Allocated_For_Season,
             {.StringToUse = variant,
              .BudgetData = {.TVRevenue = tvRevenue,
                             .SeasonTicketRevenue = 1.0 * seasonTickets,
                             .Date = windowEnd},
              .MessageDate = date});
}

void MessageManager::TraitBudgetAllocated(int tvRevenue, int seasonTickets) {
    SendClub(MessageID::Trait_Budget_Allocated,
             {.BudgetData = {.TVRevenue = tvRevenue, .SeasonTicketRevenue = 1.0 * seasonTickets}});
}

void MessageManager::ChairmanInvests(short clubID, double amount) {
    SendClub(MessageID::Chairman_Invests, {.ClubId = clubID, .PrizeMoney = toInt(amount)});
}

void MessageManager::RandevLowBalance() {
    SendClub(MessageID::Randev_Low_Balance);
}

void MessageManager::ChairmanSignsPlayer(int playerID) {
    SendPlayer(MessageID::Chairman_Signs_Player, {.PlayerId = playerID});
}

void MessageManager::SponsorDealSecondSeason(int sponsorID, int amount) {
    SendClub(MessageID::Second_Season_Sponsor_Msg, {.Balance = amount, .SponsorID = sponsorID});
}

void MessageManager::NewJobsAvailable() {
    SendClub(MessageID::New_Jobs_Available);
}
void MessageManager::JobApplicationOffer(short clubID) {
    SendClub(MessageID::Job_Offer, {.ClubId = clubID});
}
void MessageManager::JobApplicationRejected(short clubID) {
    SendClub(MessageID::Job_Application_Rejected, {.ClubId = clubID});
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
    SendClub(MessageID::World_News_Season_Starting,
             {.CompetitionID = Club::GetLeagueDataId(Game::GetCurrentUserClubID()),
              .CompetitionType = Constants::CONST_COMPETITION_TYPE_LEAGUE,
              .MessageDate = firstFixture});
}

void MessageManager::SeasonFinished(const std::string& seasonID, int prizeMoney, int position,
                                    DateTime nextSeason) {
    SendClub(MessageID::Season_Finished, {.SeasonID = seasonID,
                                          .PrizeMoney = prizeMoney,
                                          .LeaguePosition = static_cast<byte>(position),
                                          .MessageDate = nextSeason});
}

void MessageManager::CompsPromoted() {
    SendClub(MessageID::Comps_Promoted);
}
void MessageManager::CompsRelegated() {
    SendClub(MessageID::Comps_Relegated);
}

void MessageManager::CompsWonLeague(short champion, int leagueID) {
    SendClub(MessageID::Comps_Won_League, {.ClubId = champion, .LeagueID = static_cast<short>(leagueID)});
}

void MessageManager::CupByeRecieved(const Cup& cup) {
    Messages::Create(MessageID::Cup_Bye_Recieved, {.Match = {.MessageCup = MessageCup(cup)}});
}

void MessageManager::CupDrawn(FixtureRef fixture, const Cup& cup) {
    if (!fixture || fixture->isPlayed) return;
    Message message{.Club = {.StringToUse = TextForRound(cup, cup.CurrentRound)},
                    .Match = {.MessageFixture = MessageFixture(*fixture), .MessageCup = MessageCup(cup)}};
    Messages::Create(MessageID::Cup_Drawn, std::move(message));
}

void MessageManager::CupProgress(FixtureRef fixture, int prizeMoney, const Cup& cup) {
    Message message{.Club = {.StringToUse = TextForRound(cup, cup.CurrentRound + 1)},
                    .Match = {.MessageFixture = MessageFixture(*fixture),
                              .MessageCup = MessageCup(cup),
                              .PrizeMoney = prizeMoney}};
    Messages::Create(MessageID::Cup_Progress, std::move(message));
}

void MessageManager::CupKnockedOut(FixtureRef fixture) {
    SendMatch(MessageID::Cup_Knocked_Out, fixture);
}

void MessageManager::CupFinalWon(FixtureRef fixture, int prizeMoney) {
    SendMatch(MessageID::Cup_Final_Won, fixture, {.PrizeMoney = prizeMoney});
}

void MessageManager::CupFinalLost(FixtureRef fixture) {
    SendMatch(MessageID::Cup_Final_Lost, fixture);
}
void MessageManager::CupFinalResult(FixtureRef fixture) {
    if (fixture->countryid == Game::GetCurrentUserClubAssociation()) {
        SendMatch(MessageID::Cup_Final_Result, fixture);
    }
}

void MessageManager::ContiCupRoundDrawn(int competitionID) {
    SendClub(
        MessageID::Conti_Cup_Round_Drawn,
        {.CompetitionID = competitionID, .CompetitionType = Constants::CONST_COMPETITION_TYPE_CONTINENTAL});
}

void MessageManager::ContiCupFinalWon(int competitionID, FixtureRef fixture, int prizeMoney) {
    SendMatch(MessageID::Conti_Cup_Final_Won, fixture,
              {.PrizeMoney = prizeMoney, .CompetitionID = competitionID});
}

void MessageManager::ContiCupFinalResult(int competitionID, FixtureRef fixture) {
    SendMatch(MessageID::Conti_Cup_Final_Result, fixture, {.CompetitionID = competitionID});
}

void MessageManager::CWCDraw(DateTime semiFinal, DateTime final, short opponent) {
    ClubMessage club = ClubWorldCupDates(semiFinal, final);
    club.ClubId2 = opponent;
    SendClub(MessageID::CWC_Draw, std::move(club));
}

void MessageManager::NotInCWCDraw(const std::vector<short>& clubs, DateTime semiFinal, DateTime final) {
    ClubMessage club = ClubWorldCupDates(semiFinal, final);
    club.ClubIDs = clubs;
    SendClub(MessageID::Not_In_CWC_Draw, std::move(club));
}

void MessageManager::CWCSchedule(DateTime semiFinal, DateTime final) {
    SendClub(MessageID::CWC_Schedule, ClubWorldCupDates(semiFinal, final));
}

void MessageManager::NotInCWCSchedule(DateTime semiFinal, DateTime final) {
    SendClub(MessageID::Not_In_CWC_Schedule, ClubWorldCupDates(semiFinal, final));
}

void MessageManager::CWCSemiFinalWon(FixtureRef semiFinal, FixtureRef final) {
    const bool homeWon = std::pair(semiFinal->score[0], semiFinal->penalty[0])
                         > std::pair(semiFinal->score[1], semiFinal->penalty[1]);
    Message message{.Club = {.ClubId2 = homeWon ? semiFinal->awayClubId() : semiFinal->homeClubId(),
                             .ExtraMessageDate = final->Time,
                             .StadiumID = final->stadiumid},
                    .Match = {.MessageFixture = MessageFixture(*semiFinal)}};
    Messages::Create(MessageID::CWC_Semi_Final_Won, std::move(message));
}

void MessageManager::CWCSemiFinalLost(FixtureRef semiFinal, FixtureRef final, int prizeMoney) {
    Message message{
        .Club = {.PrizeMoney = prizeMoney, .ExtraMessageDate = final->Time, .StadiumID = final->stadiumid},
        .Match = {.MessageFixture = MessageFixture(*semiFinal)}};
    Messages::Create(MessageID::CWC_Semi_Final_Lost, std::move(message));
}

void MessageManager::NotInCWCSemiFinal(FixtureRef final) {
    Message message{.Club = {.ExtraMessageDate = final->Time},
                    .Match = {.MessageFixture = MessageFixture(*final)}};
    Messages::Create(MessageID::Not_In_CWC_Semi_Final, std::move(message));
}

void MessageManager::CWCFinalWon(FixtureRef final, int prizeMoney) {
    SendMatch(MessageID::CWC_Final_Won, final, {.PrizeMoney = prizeMoney});
}

void MessageManager::CWCFinalLost(FixtureRef final, int prizeMoney) {
    SendMatch(MessageID::CWC_Final_Lost, final, {.PrizeMoney = prizeMoney});
}

void MessageManager::NotInCWCFinal(FixtureRef final) {
    SendMatch(MessageID::Not_In_CWC_Final, final);
}

void MessageManager::PlayerAward(AwardType award, const std::vector<int>& nominees, short leagueID) {
    Message message{.Player = {.PlayerId = nominees.at(0)},
                    .Club = {.LeagueID = leagueID, .AwardType = award}};
    for (int player : nominees) message.Players.push_back({.PlayerId = player});
    Messages::Create(AwardMessages.at(award), std::move(message));
}

void MessageManager::TeamAward(AwardType award, int ownPlayers, int competitionType, int competitionID) {
    const bool league = competitionType == Constants::CONST_COMPETITION_TYPE_LEAGUE;
    SendClub(AwardMessages.at(award), {.OwnPlayerCount = ownPlayers,
                                       .CompetitionID = competitionID,
                                       .CompetitionType = competitionType,
                                       .LeagueID = static_cast<short>(league ? competitionID : 0),
                                       .SeasonID = Season::GetCurrentSeasonID(),
                                       .AwardType = award});
}

void MessageManager::TopPlayersList(AwardType list) {
    SendClub(AwardMessages.at(list), {.AwardType = list});
}

void MessageManager::ScoutNextOpposition(FixtureRef fixture, int formation) {
    SendMatch(MessageID::Scout_Next_Opposition, fixture, {.Formation = static_cast<byte>(formation)});
}

void MessageManager::PlayersLowFitness(const std::vector<int>& players) {
    SendPlayers(MessageID::Players_Low_Fitness, players);
}

void MessageManager::PlayerInjuredFromLastMatch(int playerID, const Injury& injury, short opponent) {
    SendPlayer(MessageID::Player_Injured_From_Last_Match,
               {.PlayerId = playerID, .PlayerInjury = injury, .ClubID2 = opponent});
}

void MessageManager::PlayerInjuredFromTraining(int playerID, int days, int type) {
    SendPlayer(MessageID::Player_Injured_From_Training,
               {.PlayerId = playerID, .PlayerInjury = Injury{.length = days, .type = type}});
}

void MessageManager::PlayerLongTermInjured(int playerID, int days, int type) {
    SendPlayer(MessageID::Player_Long_Term_Injured,
               {.PlayerId = playerID, .PlayerInjury = Injury{.length = days, .type = type}});
}

void MessageManager::PlayerBannedFromLastMatch(int playerID, int matches, int competitionID,
                                               int competitionType, short opponent) {
    SendPlayer(MessageID::Player_Banned_From_Last_Match,
               {.PlayerId = playerID,
                .MessageBan = BanMessage{matches, competitionType, competitionID},
                .ClubID = opponent,
                .ClubID2 = opponent});
}

void MessageManager::ContractExpiry(const std::vector<int>& players) {
    SendPlayers(MessageID::Contract_Expiry, players);
}

void MessageManager::LoanedOutPlayers(const std::vector<Transfer>& loans) {
    std::vector<int> players;
    for (const Transfer& loan : loans) players.push_back(loan.PlayersIn);
    SendPlayers(MessageID::Loaned_Out_Players, players);
}

void MessageManager::PlayerLeavesFreeAgent(int playerID) {
    SendPlayer(MessageID::Player_Leaves_Free_Agent,
               {.PlayerId = playerID, .MessageDate = Game::instance->CurrentDate});
}

void MessageManager::PlayerReleased(int playerID) {
    SendPlayer(MessageID::Player_Released, {.PlayerId = playerID});
}

void MessageManager::PlayerRetired(int playerID, short clubID) {
    SendPlayer(MessageID::Player_Retired, {.PlayerId = playerID, .ClubID = clubID});
}

void MessageManager::PlayerRetiringSoon(const std::vector<int>& players) {
    SendPlayers(MessageID::Player_Retiring_Soon, players, players.size() > 1 ? 1 : 0);
}

void MessageManager::TransferCausedLineupChange(int playerID) {
    SendPlayer(MessageID::Transfer_Caused_Lineup_Change, {.PlayerId = playerID});
}

void MessageManager::TransferWindowClosingSoon(DateTime windowEnd, int variant) {
    SendClub(MessageID::Transfer_Window_Closing_Soon, {.StringToUse = variant, .MessageDate = windowEnd});
}

void MessageManager::TransferWindowOpenSoon(DateTime windowStart, int variant) {
    SendClub(MessageID::Transfer_Window_Open_Soon, {.StringToUse = variant, .MessageDate = windowStart});
}

void MessageManager::ConcernSquadStatusNotNeeded(int playerID, const PlayerPromise& promise) {
    SendConcern(MessageID::Concern_SquadStatus_NotNeeded, playerID, promise);
}

void MessageManager::ConcernSquadStatusTooLow(int playerID, const PlayerPromise& promise) {
    SendConcern(MessageID::Concern_SquadStatus_TooLow, playerID, promise);
}

void MessageManager::ConcernSquadStatusBelowExpected(int playerID, const PlayerPromise& promise) {
    SendConcern(MessageID::Concern_SquadStatus_VeryLow, playerID, promise);
}

void MessageManager::ConcernSquadStatusGameTimeHigh(int playerID, const PlayerPromise& promise) {
    SendConcern(MessageID::Concern_SquadStatus_GameTimeHigh, playerID, promise);
}

void MessageManager::ConcernGameTimeLow(int playerID, int level, const PlayerPromise& promise) {
    if (level < 1 || level > 3) return;
    const int first = static_cast<int>(MessageID::Concern_GameTime_TooLow1);
    SendConcern(static_cast<MessageID>(first + level - 1), playerID, promise);
}

void MessageManager::ConcernClubStatusLow(int playerID, const PlayerPromise& promise) {
    SendConcern(MessageID::Concern_ClubStatus_TooLow, playerID, promise);
}

void MessageManager::ConcernTransferRequest(int playerID, const PlayerPromise& promise) {
    SendConcern(MessageID::Concern_ClubStatus_TransferRequest, playerID, promise);
}

void MessageManager::ConcernContractWage(int playerID, const PlayerPromise& promise) {
    SendConcern(MessageID::Concern_Contract_Wage, playerID, promise);
}

void MessageManager::ConcernSquadStatusBrokenPromise(int playerID) {
    SendConcern(MessageID::Concern_SquadStatus_BrokenPromise, playerID);
}

void MessageManager::ConcernRequestedSquadStatusBrokenPromise(int playerID, const PlayerPromise& promise) {
    SendConcern(MessageID::Concern_SquadStatus_BrokenPromise2, playerID, promise);
}

void MessageManager::ConcernGameTimeBrokenPromise(int playerID, const PlayerPromise& promise) {
    SendConcern(MessageID::Concern_GameTime_BrokenPromise, playerID, promise);
}

void MessageManager::ConcernClubStatusBrokenPromise(int playerID, const PlayerPromise& promise) {
    SendConcern(MessageID::Concern_ClubStatus_BrokenPromise, playerID, promise);
}

void MessageManager::ConcernTransferRequestBrokenPromise(int playerID, const PlayerPromise& promise) {
    SendConcern(MessageID::Concern_TransferRequest_BrokenPromise, playerID, promise);
}

void MessageManager::ConcernContractWageBrokenPromise(int playerID, const PlayerPromise& promise) {
    SendConcern(MessageID::Concern_ContractWage_BrokenPromise, playerID, promise);
}

void MessageManager::SendScheduled(const ScheduledMessage& scheduled) {
    Messages::Create(scheduled.id, scheduled.content);
}

void MessageManager::StaffTransferBidRejected(const TransferBid& bid) {
    SendPlayer(
        MessageID::Staff_Transfer_Bid_Rejected,
        {.PlayerId = bid.playerId, .MessageTransfer = bid, .Status = bid.processed, .ClubID = bid.clubIdTo});
}

void MessageManager::StaffTransferContractNegotiations(const TransferBid& bid) {
    SendPlayer(MessageID::Staff_Transfer_Contract_Negotiations,
               {.PlayerId = bid.playerId, .MessageTransfer = bid, .ClubID = bid.clubIdFrom});
}

void MessageManager::StaffTransferCompleted(const TransferBid& bid) {
    SendPlayer(MessageID::Staff_Transfer_Completed, {.PlayerId = bid.playerId,
                                                     .MessageTransfer = bid,
                                                     .ClubFromID = bid.clubIdTo,
                                                     .ClubToID = bid.clubIdFrom});
}

void MessageManager::StaffTransferBrokeDown(int staffID, eBidStatus reason, int fee) {
    SendPlayer(MessageID::Staff_Transfer_Broke_Down,
               {.PlayerId = staffID, .MessageTransfer = TransferBid{.amount = fee}, .Status = reason});
}

void MessageManager::StaffTransferReleased(int staffID, short clubID, int fee) {
    SendPlayer(MessageID::Staff_Transfer_Released,
               {.PlayerId = staffID, .MessageTransfer = TransferBid{.amount = fee}, .ClubID = clubID});
}
