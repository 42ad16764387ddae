// Clubs that want the user as their manager: now and then during a season, and when he has been sacked.
#include "club/JobApplicationManager.h"
#include "core/Calendar.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "game/StartUp.h"
#include "game/TasklistManager.h"
#include "ui/ModalStack.h"
#include "ui/parts/BoardPanels.h"
#include "world/Club.h"

#include <algorithm>
#include <functional>

using Translation::GetText;

namespace {
constexpr std::size_t OffersAtOnce = 3;

// Those nearest to the manager's rating, and no further from it than this fraction
std::vector<short> findCandidates(float furthest, int weakest = 0) {
    constexpr float step = 0.05F;
    std::vector<short> clubs;
    for (float fraction = step; clubs.size() < OffersAtOnce && fraction < furthest; fraction += step) {
        clubs = JobApplicationManager::GetRandomOffer(fraction);
        std::erase_if(clubs, [=](short club) { return Club::GetAverageRating(club) < weakest; });
    }
    return clubs;
}

// For whoever has the best club of all there is only a step down. It is a small one.
std::vector<short> strongestCandidates(float furthest) {
    std::vector<short> clubs = JobApplicationManager::GetRandomOffer(furthest);
    std::ranges::stable_sort(clubs, std::greater{}, [](short club) { return Club::GetAverageRating(club); });
    clubs.resize(std::min(clubs.size(), OffersAtOnce));
    return clubs;
}

std::vector<short> chooseOffers(std::vector<short> candidates) {
    std::vector<short> chosen;
    while (!candidates.empty() && chosen.size() < OffersAtOnce) {
        const int index = Game::instance->Random.GetRand(static_cast<int>(candidates.size()) - 1);
        chosen.push_back(candidates[index]);
        candidates.erase(candidates.begin() + index);
    }
    return chosen;
}

// Three clubs, or none
std::vector<short> findOffers() {
    constexpr int stepDown = 5; // nobody leaves a great club for the third division
    constexpr float hisLike = 0.2F;
    const int own = Club::GetAverageRating(Game::GetCurrentUserClubID());
    std::vector<short> candidates = findCandidates(hisLike, own - stepDown);
    if (candidates.size() < OffersAtOnce) candidates = strongestCandidates(hisLike);
    if (candidates.size() < OffersAtOnce) return {};
    return chooseOffers(candidates);
}

void drawOffers(ui::Element& dialog, const std::vector<short>& clubs) {
    Game& game = *Game::instance;
    for (auto [offer, club] : ui::rowsOf(dialog["Offers"], clubs)) {
        Helpers::SetClubOffer(offer, club);
        offer["ApplyBtn"].text(GetText("accept-offer")).onClick([club] {
            JobApplicationManager::ConfirmTakeJob(club);
        });
        offer["Info"].text(GetText("Squad-Info")).onClick([club] {
            ModalController::ShowOppositionClubModal(club);
        });
        game.jobApplicationManager->AddRandomOffer(club, game.CurrentDate);
    }
}
} // namespace

void ModalController::ShowSackedModal() {
    constexpr float anyClub = 1; // he must find one, and in some countries all are better than he is
    Game& game = *Game::instance;
    const std::string club = Club::GetName(Game::GetCurrentUserClubID());
    ui::Element& dialog =
        DisplayModal("dialogs/JobOffers", GetText("msg-sacked-title", {{"Club Name", club}}));
    Unclosable(dialog); // there is nothing to go back to
    dialog["Message"].text(GetText("msg-sacked-1-1"));
    dialog["ExitButton"].text(GetText("exit")).onClick(StartUp::ExitGame);
    // On one day they are always the same clubs, also after loading the career again.
    game.Random.SetSeed(static_cast<std::int32_t>(Helpers::GetEpochSecondsLong(game.CurrentDate)));
    JobApplicationManager& jobs = *game.jobApplicationManager;
    jobs.offers = chooseOffers(findCandidates(anyClub));
    jobs.offeredAt = game.CurrentDate;
    drawOffers(dialog, jobs.offers);
}

void ModalController::showJobOffersModal() {
    Game& game = *Game::instance;
    JobApplicationManager& jobs = *game.jobApplicationManager;
    jobs.offers = findOffers();
    jobs.offeredAt = game.CurrentDate;
    if (jobs.offers.empty()) return;
    game.g_taskListManager->CreateTask(TaskType::NewJobsAvailable, 1); // where they wait for his answer
    ui::Element& dialog = DisplayModal("dialogs/JobOffers", GetText("msg-job-vacancies-title"));
    dialog["Message"].text(GetText("msg-job-vacancies-text"));
    dialog["ExitButton"].shown(false);
    drawOffers(dialog, jobs.offers);
}

bool ModalController::AskForNewJob() {
    if (!JobApplicationManager::NeedsJob()) return false;
    ShowSackedModal();
    return true;
}
