#include "club/JobApplicationManager.h"

#include "club/ManagedClubProfile.h"
#include "club/ManagerData.h"
#include "competitions/leagues/ChosenLeague.h"
#include "core/Money.h"
#include "core/Phrases.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "game/ModalController.h"
#include "game/TasklistManager.h"
#include "inbox/Message.h"
#include "inbox/MessageManager.h"
#include "inbox/Messages.h"
#include "online/CareerEvents.h"
#include "online/CustomerDataController.h"
#include "world/Association.h"
#include "world/Club.h"
#include "world/LeagueData.h"
#include "world/ManagedClub.h"

#include <algorithm>
#include <cmath>

JobApplicationManager::JobApplicationManager(DateTime startDate)
    : nextVacancies(startDate.addMonths(3)), applicationLimit(nextVacancies) {}

void JobApplicationManager::ProcessVacancies() {
    constexpr int daysOfARound = 42;
    Game& game = *Game::instance;
    if (Game::ChallengeMode || game.CurrentDate <= std::max(nextVacancies, applicationLimit)) return;
    CloseVacancies();
    for (int association : game.ChosenCountries) FindVacancies(association);
    nextVacancies = nextVacancies.addDays(daysOfARound);
    if (currentClubs.empty()) return;
    MessageManager::NewJobsAvailable();
    game.g_taskListManager->CreateTask(TaskType::NewJobsAvailable, 1); // the job offers of the board's screen
}

void JobApplicationManager::CloseVacancies() {
    constexpr int monthsOfRest = 6;
    const DateTime today = Game::instance->CurrentDate;
    for (const auto& [club, association] : currentClubs) AddRandomOffer(static_cast<short>(club), today);
    currentClubs.clear();
    prevClubs.removeIf([&](int club, DateTime since) {
        const bool isForgotten = since.date() < today.addMonths(-monthsOfRest);
        if (isForgotten) std::erase(appliedClubs, club);
        return isForgotten;
    });
}

// Most of them in the user's own country; abroad there are few, and seldom any.
void JobApplicationManager::FindVacancies(int associationID) {
    constexpr int vacanciesAtHome = 4;
    RNG& random = Game::instance->Random;
    int wanted = vacanciesAtHome;
    if (associationID != Game::GetCurrentUserClubAssociation()) {
        const bool isLooking = random.GetRand(0, 100) <= 20;
        wanted = isLooking ? random.GetRand(0, 2) : 0;
    }
    if (wanted == 0) return;
    for (const auto& [id, league] : Game::instance->g_LeagueData) {
        if (league.AssociationID != associationID) continue;
        const std::vector<std::pair<short, int>> clubs = ChosenLeague::GetClubsByValue(id);
        const int ofThisLeague = random.GetRand(0, 2);
        for (int i = 0; i < ofThisLeague && wanted > 0; ++i) {
            if (FindVacancy(clubs, associationID)) --wanted;
        }
    }
}

// The poorest club of a league keeps its manager.
bool JobApplicationManager::FindVacancy(const std::vector<std::pair<short, int>>& clubsByValue,
                                        int associationID) {
    constexpr int tries = 11;
    const int count = static_cast<int>(clubsByValue.size());
    if (count == 0) return false;
    Game& game = *Game::instance;
    for (int i = 0; i < tries; ++i) {
        const short club = clubsByValue[count == 1 ? 0 : game.Random.GetRand(count - 1)].first;
        if (prevClubs.contains(club) || currentClubs.contains(club)
            || game.ManagedClubProfile->CareerHistory.contains(club))
            continue;
        currentClubs[club] = associationID;
        return true;
    }
    return false;
}

void JobApplicationManager::ApplyForJob(int clubID) {
    if (std::ranges::count(appliedClubs, clubID)) return;
    appliedClubs.push_back(clubID);
    const auto club = static_cast<short>(clubID);
    const float rating = Club::GetAverageRatingPrecise(club);
    const auto managerRating = static_cast<float>(Game::instance->ManagedClubProfile->GetManagerRating());
    if (rating > 0 && managerRating >= rating) {
        MessageManager::JobApplicationOffer(club);
    } else {
        MessageManager::JobApplicationRejected(club);
    }
}

std::vector<short> JobApplicationManager::GetRandomOffer(float fraction) {
    constexpr int leastRating = 60;
    constexpr int bestFreePlace = 3; // who is first or second keeps his manager
    Game& game = *Game::instance;
    const short own = Game::GetCurrentUserClubID();
    const auto rating =
        static_cast<float>(std::max(game.ManagedClubProfile->GetManagerRating(), leastRating));
    const float highest = std::round(rating * fraction + rating);
    const float lowest = std::round(rating - rating * fraction);

    const auto wouldHaveHim = [&](short club) {
        const float average = Club::GetAverageRating(club);
        if (average < lowest || average > highest) return false;
        if (Club::AreRivals(own, club) || game.ManagedClubProfile->CareerHistory.contains(club)) return false;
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

bool JobApplicationManager::IsSoughtAfter() {
    constexpr int gamesToBeSeen = 10;
    const ManagedClubProfile& profile = *Game::instance->ManagedClubProfile;
    return Club::GetNumberOfLeagueGamesPlayed(profile.CurrentClubID) > gamesToBeSeen
           && profile.GetSeasonHistory(profile.CurrentSeasonID).GamesPlayed > gamesToBeSeen
           && profile.CurrentClubConfidence.IsBoardContent();
}

std::vector<short> JobApplicationManager::GetOffers() const {
    return Game::instance->CurrentDate < offeredAt.addDays(DaysToAnswer) ? offers : std::vector<short>();
}

bool JobApplicationManager::NeedsJob() {
    const ManagedClub* club = Game::GetCurrentUserClub();
    return club && club->sacked;
}

void JobApplicationManager::ConfirmTakeJob(short clubID) {
    using Translation::GetText;
    ModalController::ShowConfirmModal(GetText("please-confirm"),
                                      GetText("take-control-confirm", {{"Club Name", Club::GetName(clubID)}}),
                                      [clubID] { Game::instance->jobApplicationManager->TakeJob(clubID); });
}

void JobApplicationManager::TakeJob(short clubID) {
    constexpr int gamesOfHalfASeason = 21;
    const short old = Game::GetCurrentUserClubID();
    if (old > 0 && Club::GetNumberOfLeagueGamesPlayed(old) >= gamesOfHalfASeason) midSeasonTakeover = true;
    offers.clear();
    currentClubs.remove(clubID); // it isn't looking for a manager any more
    Game::instance->TakeJobOffer(clubID);
    applicationLimit = applicationLimit.addMonths(3);
}

bool JobApplicationManager::CanTakeOver(short clubID) {
    const Game& game = *Game::instance;
    const JobApplicationManager& jobs = *game.jobApplicationManager;
    const bool hasWritten =
        std::ranges::any_of(Game::CurrentManagedClub().messages, [=](const Message& letter) {
            return letter.TemplateID == MessageID::Job_Offer && letter.Club.ClubId == clubID
                   && !Messages::IsOver(letter);
        });
    const bool hasAsked = hasWritten || std::ranges::count(jobs.GetOffers(), clubID);
    const LeagueData* league = LeagueData::GetLeague(Club::GetLeagueDataId(clubID));
    return !Game::ChallengeMode && !hasAsked && league
           && std::ranges::count(game.ChosenCountries, league->AssociationID)
           && !std::ranges::count(game.g_ManagerData.at(0).CareerHistory, clubID, &CareerEntry::ClubID);
}

void JobApplicationManager::TakeOver(short clubID) {
    using Translation::GetText;
    const int price = Club::GetTakeoverPrice(clubID);
    if (price > CustomerDataController::GetUserCurCreditAmount())
        return CustomerDataController::ShowNotEnoughModal(true);
    const short old = Game::GetCurrentUserClubID();
    const auto take = [=] {
        Game::instance->jobApplicationManager->TakeJob(clubID);
        CareerEvents::LogInGamePurchaseEvent("clubtakeover", price);
    };
    const std::string question =
        Translation::Sentences({GetText("take-control-confirm", {{"Club Name", Club::GetName(clubID)}}),
                                GetText("price-in-credits", {{"Number", Util::NumberFormatter(price)}})});
    ModalController::ShowConfirmModal(GetText("please-confirm"), question, [=] {
        CustomerDataController::ConsumeItem(
            0, price, take,
            {{"clubid", std::to_string(clubID)}, {"clubdataid", std::to_string(Club::GetClubDataID(old))}});
    });
}
