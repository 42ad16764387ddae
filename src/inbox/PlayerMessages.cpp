// Messages about the user's players: their condition, those who leave, and what they ask for.
#include "game/Game.h"
#include "inbox/Message.h"
#include "inbox/MessageManager.h"
#include "inbox/Messages.h"
#include "players/Player.h"
#include "players/mood/GameTimeConcernsCalculator.h"
#include "world/Club.h"

namespace {

void SendConcern(MessageID id, int playerID, std::optional<PlayerPromise> promise = {}, int variant = -1) {
    Messages::Create(
        id, PlayerMessage{.PlayerId = playerID, .IsConcernType = true, .PlayerPromise = std::move(promise)},
        variant);
}

// The next matches that he will miss
std::vector<MatchMessage> MissedMatches(int playerID) {
    constexpr std::size_t shown = 3;
    const short club = Game::GetCurrentUserClubID();
    const DateTime now = Game::instance->CurrentDate, back = Player::getInjuryReturnDate(playerID);
    std::vector<MatchMessage> missed;
    for (const ClubScheduleInfo& match : Club::GetSchedule(club)) {
        if (match.Date <= now || match.Date >= back || missed.size() == shown) continue;
        const bool home = match.HomeClubID == club;
        missed.push_back({.MessageImportantFixture = {match.Date, match.OpponentID, home ? "home" : "away",
                                                      match.CompetitionID, match.CompetitionType}});
    }
    return missed;
}

void SendInjury(MessageID id, PlayerMessage player) {
    std::vector<MatchMessage> missed = MissedMatches(player.PlayerId);
    Messages::Create(id, Message{.Player = std::move(player), .Matches = std::move(missed)});
}

} // namespace

void MessageManager::PlayersLowFitness(const std::vector<int>& players) {
    Messages::Create(MessageID::Players_Low_Fitness, players, players.size() > 1 ? 1 : 0);
}

void MessageManager::PlayerInjuredFromLastMatch(int playerID, const Injury& injury, short opponent) {
    SendInjury(MessageID::Player_Injured_From_Last_Match,
               PlayerMessage{.PlayerId = playerID, .PlayerInjury = injury, .ClubID2 = opponent});
}

void MessageManager::PlayerInjuredFromTraining(int playerID, int days, int type) {
    SendInjury(MessageID::Player_Injured_From_Training,
               PlayerMessage{.PlayerId = playerID, .PlayerInjury = Injury{.length = days, .type = type}});
}

void MessageManager::PlayerLongTermInjured(int playerID, int days, int type) {
    SendInjury(MessageID::Player_Long_Term_Injured,
               PlayerMessage{.PlayerId = playerID, .PlayerInjury = Injury{.length = days, .type = type}});
}

void MessageManager::PlayerBannedFromLastMatch(int playerID, int matches, int competitionID,
                                               int competitionType, short opponent) {
    Messages::Create(MessageID::Player_Banned_From_Last_Match,
                     PlayerMessage{.PlayerId = playerID,
                                   .MessageBan = BanMessage{matches, competitionType, competitionID},
                                   .ClubID = opponent,
                                   .ClubID2 = opponent});
}

void MessageManager::ContractExpiry(const std::vector<int>& players) {
    Messages::Create(MessageID::Contract_Expiry, players, players.size() > 1 ? 1 : 0);
}

void MessageManager::PlayerLeavesFreeAgent(int playerID) {
    Messages::Create(MessageID::Player_Leaves_Free_Agent,
                     PlayerMessage{.PlayerId = playerID, .MessageDate = Game::instance->CurrentDate});
}

void MessageManager::PlayerReleased(int playerID) {
    Messages::Create(MessageID::Player_Released, PlayerMessage{.PlayerId = playerID});
}

void MessageManager::PlayerRetired(int playerID, short clubID) {
    Messages::Create(MessageID::Player_Retired, PlayerMessage{.PlayerId = playerID, .ClubID = clubID});
}

void MessageManager::PlayerRetiringSoon(const std::vector<int>& players) {
    Messages::Create(MessageID::Player_Retiring_Soon, players, players.size() > 1 ? 1 : 0);
}

void MessageManager::PlayerShortage(int line) {
    Messages::Create(MessageID::Player_Shortage, ClubMessage{}, line);
}

void MessageManager::TransferCausedLineupChange(int playerID) {
    Messages::Create(MessageID::Transfer_Caused_Lineup_Change, PlayerMessage{.PlayerId = playerID});
}

void MessageManager::YouthPromotion(int playerID) {
    Messages::Create(MessageID::Youth_Promotion, PlayerMessage{.PlayerId = playerID});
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
    const auto matches = GameTimeConcernsCalculator::CountMatches(playerID);
    const bool playsNowAndThen = 3 * matches.played > matches.fit; // and wanted to play from the start
    SendConcern(MessageID::Concern_GameTime_BrokenPromise, playerID, promise, playsNowAndThen);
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
