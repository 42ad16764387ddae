#include "profile/UsersChallenge.h"

#include "career/Game.h"
#include "players/Player.h"
#include "world/Club.h"

namespace {

const MainChallenge* Running() {
    if (!Game::ChallengeMode || !Game::instance->UsersChallenge->CurrentChallenge) return nullptr;
    return &*Game::instance->UsersChallenge->CurrentChallenge;
}

} // namespace

bool UsersChallenge::HasChallenge(ChallengeSubType subType) const {
    return Game::ChallengeMode && CurrentChallenge && CurrentChallenge->SubType == subType;
}

// Challenges can't be started yet, so there is no progress to check.
void UsersChallenge::CheckLeagueChallenges() {}
void UsersChallenge::CheckTrophyChallenge() {}
void UsersChallenge::CheckContiChallenge(int) {}
void ChallengeController::CheckDomesticCupChallenge(int) {}

void ChallengeController::CheckTrophyChallenge(short winnerClubID) {
    if (winnerClubID == Game::GetCurrentUserClubID()) Game::instance->UsersChallenge->CheckTrophyChallenge();
}

bool ChallengeController::HasChallengeLimitation(ChallengeLimitations limitation) {
    const MainChallenge* challenge = Running();
    return challenge && challenge->Limitation.Type == limitation;
}

bool ChallengeController::TransferLimitationApplies(int playerID) {
    const MainChallenge* challenge = Running();
    const short club = Game::GetCurrentUserClubID();
    if (!challenge || Player::GetClubIDLoanParent(playerID) == club) return false;
    const ChallengeLimitation& limitation = challenge->Limitation;
    switch (limitation.Type) {
    case ChallengeLimitations::SignUnder:
        return Player::GetAge(playerID) > limitation.LimitationValue;
    case ChallengeLimitations::SignOwnLeague:
        return Player::GetLeagueDataId(playerID) != Club::GetLeagueDataId(club);
    case ChallengeLimitations::SignRating:
        return Player::GetDisplayRating(playerID) > limitation.LimitationValue;
    case ChallengeLimitations::SignHomeGrown:
        return Player::GetCountryDataID(playerID) != Club::GetCountryDataID(club);
    default:
        return false;
    }
}

int ChallengeController::ApplyMoraleLimitation(int morale) {
    if (!HasChallengeLimitation(ChallengeLimitations::SadPlayers)) return morale;
    return static_cast<int>(Running()->Limitation.LimitationValue);
}
