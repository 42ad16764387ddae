// How players are today: fitness, injuries and bans.
#include "competitions/Fixture.h"
#include "competitions/continental/ContinentalComp.h"
#include "core/Calendar.h"
#include "core/CompetitionConstants.h"
#include "core/Translation.h"
#include "data/InjuriesData.h"
#include "development/Training.h"
#include "game/Game.h"
#include "platform/Log.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/condition/InjuredPlayers.h"
#include "transfers/Transfers.h"
#include "world/Association.h"
#include "world/Club.h"
#include "world/ManagedClub.h"

#include <algorithm>

namespace {

const InjuredPlayer* CurrentInjury(int playerID) {
    const InjuredPlayer* injury = Game::instance->g_injuredPlayers->Injuries.find(playerID);
    const DateTime now = Game::instance->CurrentDate;
    return injury && injury->Start <= now && !injury->HasEnded(now) ? injury : nullptr;
}

} // namespace

PlayerStatusInfo* Player::GetStatus(int playerID) {
    ManagedClub* club = Game::GetCurrentUserClub();
    if (!club) return nullptr;
    if (PlayerStatusInfo* status = club->PlayerStatus.find(playerID)) return status;
    if (club->ClubID == 0 || GetClubID(playerID) != club->ClubID) return nullptr;
    Debug::LogError("Player::GetStatus() - PlayerStatus was not found for playerid "
                    + std::to_string(playerID));
    PlayerStatusInfo::Init(club->PlayerStatus, playerID, 0, true);
    return club->PlayerStatus.find(playerID);
}

PlayerTeamCohesion& Player::GetTeamCohesion(int playerID) {
    return GetStatus(playerID)->Cohesion;
}

PlayerConcernsPromiseManager* Player::GetPromiseManager(int playerID) {
    PlayerStatusInfo* status = GetStatus(playerID);
    return status ? &status->Concerns.PlayerPromises : nullptr;
}

// --- Fitness

byte Player::GetFitness(int playerID) {
    if (GetClubID(playerID) != Game::GetCurrentUserClubID()) return CalcFitness(playerID);
    const PlayerStatusInfo* status = GetStatus(playerID);
    return status ? status->fitness : 0;
}

byte Player::CalcFitness(int playerID) {
    Game& game = *Game::instance;
    const std::int64_t hour = Helpers::GetEpochSecondsLong(game.CurrentDate);
    const SeededDraw draw(game.Random, ShortSeed(hour + game.Seed + playerID));
    return static_cast<byte>(90 + game.Random.GetRand() % 11);
}

bool Player::NotPlayedInLastFourMatches(int playerID) {
    const auto matches = Club::GetLastNumberOfPlayedFixtures(Game::GetCurrentUserClubID(), 4);
    return matches.empty() || std::ranges::any_of(matches, [&](const ClubScheduleInfo& match) {
               return match.Fixture->GetPlayerShareOfMatch(playerID) == 0;
           });
}

bool Player::IsNotMatchFit(int playerID) {
    return !Get(playerID).IsGoalKeeper() && GetFitness(playerID) <= 90
           && NotPlayedInLastFourMatches(playerID);
}

// --- Injuries and bans

bool Player::IsInjured(int playerID) {
    return Get(playerID).IsInjured();
}

bool Player::GetsHurt(int playerID) {
    constexpr int neverHurt = 125; // fitness, as on the pitch
    return Game::instance->Random.GetRand(100) < neverHurt - GetFitness(playerID);
}

bool Player::WasInjured(int playerID, DateTime date) {
    const InjuredPlayers& all = *Game::instance->g_injuredPlayers;
    const auto covers = [&](const InjuredPlayer& injury) {
        return injury.Start <= date && !injury.HasEnded(date);
    };
    const InjuredPlayer* current = all.Injuries.find(playerID);
    if (current && covers(*current)) return true;
    const std::vector<InjuredPlayer>* ended = all.InjuriesThisSeason.find(playerID);
    return ended && std::ranges::any_of(*ended, covers);
}

std::string Player::getInjuryName(int playerID) {
    const InjuredPlayer* injury = CurrentInjury(playerID);
    return injury ? Translation::GetText(InjuriesData::injuries().at(injury->Type).key) : "UNKNOWN";
}

DateTime Player::getInjuryReturnDate(int playerID) {
    const InjuredPlayer* injury = CurrentInjury(playerID);
    return injury ? injury->End : DateTime::min();
}
double Player::getInjuryDaysLeft(int playerID) {
    return (getInjuryReturnDate(playerID) - Game::instance->CurrentDate).totalDays();
}
bool Player::IsDaysInjuredGreaterThan(int playerID, int days) {
    return IsInjured(playerID) && getInjuryDaysLeft(playerID) > days;
}

bool Player::IsSuspended(int playerID, int assocID, int competitionType, int competitionID) {
    return Get(playerID).IsSuspended(assocID, competitionType, competitionID);
}

bool Player::CanPlay(int playerID, FixtureRef match) {
    return !IsInjured(playerID)
           && !(match
                && IsSuspended(playerID, match->countryid, match->competitiontype, match->competitionid));
}

int Player::getSuspendedNumGames(int playerID, int assocID, int competitionType, int competitionID) {
    const int matches = Get(playerID).MatchesBanned(assocID, competitionType, competitionID);
    return matches > 0 ? matches : -1;
}

int Player::GetBanForNextMatch(int playerID, short clubID) {
    const std::optional<NextFixtureInfo> next = Game::instance->GetNextFixture(clubID);
    if (!next) return 0;
    const int association = GetAssociationID(playerID);
    const Fixture& match = *next->fixture;
    return IsSuspended(playerID, association, match.competitiontype, match.competitionid)
               ? getSuspendedNumGames(playerID, association, match.competitiontype, match.competitionid)
               : 0;
}

Dictionary<int, int>* Player::GetBans(int assocID, int competitionType, int competitionID) {
    using namespace Constants;
    Game& game = *Game::instance;
    if (competitionType == CONST_COMPETITION_TYPE_CONTINENTAL) {
        ContinentalComp* competition = game.g_continentalCompetitions.find(competitionID);
        return competition ? &competition->matchban : nullptr;
    }
    if (assocID == CONST_NO_ASSOCIATION_CODE || assocID == CONST_RESPAWNED_ASSOCIATION_CODE) return nullptr;
    Association* association = game.g_association.find(assocID);
    return association ? &association->MatchBan : nullptr;
}

bool Player::IsResting(int playerID) {
    return GetRestReturnDate(playerID) > Game::instance->CurrentDate;
}
DateTime Player::GetRestReturnDate(int playerID) {
    return Game::instance->g_trainingDrillManager->RestingPlayers.get(playerID);
}
void Player::ReturnFromRest(int playerID) {
    Game::instance->g_trainingDrillManager->RestingPlayers.remove(playerID);
}
