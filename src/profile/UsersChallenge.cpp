#include "profile/UsersChallenge.h"

#include "career/Game.h"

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

int ChallengeController::ApplyMoraleLimitation(int morale) {
    if (!HasChallengeLimitation(ChallengeLimitations::SadPlayers)) return morale;
    return static_cast<int>(Running()->Limitation.LimitationValue);
}
