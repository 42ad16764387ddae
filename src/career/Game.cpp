#include "career/WholeCareer.h"

#include <chrono>

const DateTime Game::GameStartDate(2020, 7, 1);
std::unique_ptr<Game> Game::instance;
Rand Game::Rand(static_cast<int>(std::chrono::system_clock::now().time_since_epoch().count()));
bool Game::ChallengeMode = false;
bool Game::SaveNextContinue = false;

Game::Game() = default;
Game::Game(const Game& other) = default;
Game& Game::operator=(const Game& other) = default;
Game::~Game() = default;

ManagedClub& Game::CurrentManagedClub() {
    return instance->managedClub.at(0);
}

short Game::CurrentManagedClubId() {
    return CurrentManagedClub().ClubID;
}

ManagedClub* Game::GetCurrentUserClub() {
    return instance && !instance->managedClub.empty() ? &instance->managedClub[0] : nullptr;
}

short Game::GetCurrentUserClubID() {
    if (const ManagedClub* club = GetCurrentUserClub()) return club->ClubID;
    const bool careerIsBeingMade = instance && instance->CurrentDate == instance->StartDate;
    return careerIsBeingMade ? instance->g_startClubID : 0;
}

int Game::GetCurrentUserClubAssociation() {
    if (const ManagedClub* club = GetCurrentUserClub()) return club->AssociationID;
    return Club::GetAssociationID(instance->g_startClubID);
}
