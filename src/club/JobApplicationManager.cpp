#include "club/JobApplicationManager.h"

#include "career/Game.h"
#include "core/Translation.h"
#include "ui/ModalController.h"

#include <algorithm>
#include <cmath>

JobApplicationManager::JobApplicationManager(DateTime startDate)
    : nextVacancies(startDate.addMonths(3)), applicationLimit(nextVacancies) {}

// No club looks for a manager yet.
void JobApplicationManager::ProcessVacancies() {}

std::vector<short> JobApplicationManager::GetRandomOffer(float fraction) {
    constexpr int leastRating = 60;
    constexpr int bestFreePlace = 3; // who is first or second keeps his manager
    Game& game = *Game::instance;
    const short own = Game::GetCurrentUserClubID();
    const auto rating = static_cast<float>(std::max(game.ManagedClubProfile.GetManagerRating(), leastRating));
    const float highest = std::round(rating * fraction + rating);
    const float lowest = std::round(rating - rating * fraction);

    const auto wouldHaveHim = [&](short club) {
        const float average = Club::GetAverageRating(club);
        if (average < lowest || average > highest) return false;
        if (Club::AreRivals(own, club) || game.ManagedClubProfile.CareerHistory.contains(club)) return false;
        return Club::GetLeagueDataId(club) == Club::GetLeagueDataId(own)
               || LeagueList::GetLeaguePosition(club) >= bestFreePlace;
    };
    std::vector<short> clubs;
    for (const int association : game.ChosenCountries)
        std::ranges::copy_if(Association::GetClubList(association), std::back_inserter(clubs), wouldHaveHim);
    return clubs;
}

void JobApplicationManager::AddRandomOffer(short clubID, DateTime date) {
    if (!prevClubs.contains(clubID)) prevClubs[clubID] = date;
}

void JobApplicationManager::ConfirmTakeJob(short clubID) {
    using Translation::GetText;
    ModalController::ShowConfirmModal(GetText("confirm"),
                                      GetText("take-control-confirm", {{"Club Name", Club::GetName(clubID)}}),
                                      [clubID] { Game::instance->jobApplicationManager.TakeJob(clubID); });
}

void JobApplicationManager::TakeJob(short clubID) {
    constexpr int gamesOfHalfASeason = 21;
    const short old = Game::GetCurrentUserClubID();
    if (old > 0 && Club::GetNumberOfLeagueGamesPlayed(old) >= gamesOfHalfASeason) midSeasonTakeover = true;
    Game::instance->TakeJobOffer(clubID);
    applicationLimit = applicationLimit.addMonths(3);
}
