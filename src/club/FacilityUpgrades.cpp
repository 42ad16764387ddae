// How a facility is raised: paid for at once, finished by the calendar, for credits or with the help of
// videos.
#include "club/Facilities.h"
#include "club/FacilityManager.h"
#include "club/FacilityTrees.h"
#include "club/ManagedClubProfile.h"
#include "club/Stadium.h"
#include "core/FacilitiesConfig.h"
#include "development/Scouting.h"
#include "development/Training.h"
#include "development/TrainingManager.h"
#include "game/Game.h"
#include "game/TasklistManager.h"
#include "online/CareerEvents.h"
#include "online/CustomerDataController.h"
#include "persistence/SaveGame.h"
#include "profile/UserManagerProfileController.h"
#include "profile/UsersChallenge.h"
#include "shop/AdsController.h"
#include "world/Club.h"
#include "world/Economy.h"
#include "world/ManagedClub.h"

#include <algorithm>
#include <cmath>

namespace {

// As the analytics service knows them
const Dictionary<int, std::string> AnalyticsNames = {{FacilityManager::ClubZone, "clubZone"},
                                                     {FacilityManager::YouthAcademy, "youth"},
                                                     {FacilityManager::Training, "training"},
                                                     {FacilityManager::ScoutingNetwork, "scout"}};

FacilityUnlock* FindUnlock(int facility) {
    auto& unlocks = Game::instance->FacilityManager->FacilityUnlocksInProgress;
    const auto unlock = std::ranges::find(unlocks, facility, &FacilityUnlock::FacilityID);
    return unlock == unlocks.end() ? nullptr : &*unlock;
}

// What the board has asked for may be done with it.
void CheckObjectives(int facility) {
    using enum ClubObjectiveSubType;
    if (Game::ChallengeMode) return Game::instance->UsersChallenge->CheckFacilityOpChallenges();
    ManagedClubProfile& profile = *Game::instance->ManagedClubProfile;
    if (facility == FacilityManager::ClubZone) {
        for (const auto objective : {ClubZoneUpgrade, ClubZoneUpgradeLong, MaxClubZoneLong})
            profile.CheckObjectiveProgress(objective, 0);
    } else {
        profile.CheckObjectiveProgress(FacilityUpgradeShort, 1);
        profile.CheckObjectiveProgress(FacilityUpgradeLong, 1);
    }
}

void UpgradeFacility(int facility) {
    Game& game = *Game::instance;
    const int top =
        static_cast<int>(FacilitiesConstants::CONST_FACILITY_TECH_TREES.at(facility).Levels.size());
    int& level = game.FacilityManager->FacilityLevels[facility];
    level = std::min(level + 1, top);
    std::erase_if(game.FacilityManager->FacilityUnlocksInProgress,
                  [facility](const FacilityUnlock& unlock) { return unlock.FacilityID == facility; });
    if (facility == FacilityManager::Training) game.g_trainingManager->SetDrillsAvailable();
    if (facility == FacilityManager::ScoutingNetwork) game.g_scouting->Init(); // who comes with it
    CheckObjectives(facility);
    game.g_taskListManager->CreateTask(TaskType::FacilityUpgradeComplete, facility);
    SaveGame::SaveData();
}

bool IsDue(const FacilityUnlock& unlock) {
    return (unlock.UnlockDate - Game::instance->CurrentDate).days() < 1;
}

// A season more of everything that the club zone sells, for three quarters of it
double ClubZoneCost() {
    const double income = 1.0 * Economy::GetNextLevelHospitalityIncome() + Economy::GetNextLevelMerchIncome()
                          + Economy::CalcNextLevelTicketIncome() + Economy::CalcNextLevelTVIncome();
    return 0.75 * income;
}

} // namespace

const FacilityLevel* Facilities::GetNextLevel(int facility) {
    const auto& levels = FacilitiesConstants::CONST_FACILITY_TECH_TREES.at(facility).Levels;
    const auto next = static_cast<std::size_t>(GetFacilityLevel(facility));
    return next < levels.size() ? &levels[next] : nullptr;
}

const FacilityUnlock* Facilities::GetUnlockInProgress(int facility) {
    return FindUnlock(facility);
}

int Facilities::GetDaysToComplete(int level) {
    return 14 * (level + 1);
}

double Facilities::GetUpgradeCost(int facility) {
    const double level = GetFacilityLevel(facility) + 1;
    const double strength = Club::GetAverageRating(Game::CurrentManagedClubId()) / 99.0;
    const double cost =
        facility == FacilityManager::ClubZone
            ? ClubZoneCost()
            : FacilitiesConfig::FACILITY_UPGRADE_COST * std::pow(level, 1.1) * std::pow(strength, 9);
    return std::trunc(
        UserManagerProfileController::ApplyTrait(ManagerTraitArea::StadiumFacilitiesCost, cost));
}

bool Facilities::StartUpgrade(int facility) {
    const FacilityLevel* next = GetNextLevel(facility);
    ManagedClub& club = Game::CurrentManagedClub();
    const double cost = GetUpgradeCost(facility);
    if (!next || FindUnlock(facility) || cost > club.Balance) return false;
    club.Balance -= cost;
    club.currentBalanceSheet().OtherOutgoings += cost;
    const DateTime ready = Game::instance->CurrentDate.addDays(GetDaysToComplete(next->Level));
    Game::instance->FacilityManager->FacilityUnlocksInProgress.push_back({next->Level, facility, ready});

    const std::string level = std::to_string(next->Level);
    const std::string& name = AnalyticsNames.at(facility);
    AnalyticsLogger::LogEvent("facilityUpgrade",
                              CareerEvents::About({"clubName", "currentLeague", "startingLeague", "gameMode"},
                                                  {{"facilityName", "upgrade_" + name + "Level" + level}}));
    AnalyticsLogger::LogEvent(name + "Upgrade",
                              CareerEvents::About({"clubName", "currentLeague", "startingLeague"},
                                                  {{"upgradeLevel", "upgradeLevel_" + level}}));
    return true;
}

int Facilities::GetUnlockCost(int facility) {
    constexpr int creditsForWeek = 25;
    const FacilityUnlock* unlock = FindUnlock(facility);
    if (!unlock) return 0;
    const int weeks = (unlock->UnlockDate - Game::instance->CurrentDate).days() / 7;
    return std::max(1, weeks) * creditsForWeek;
}

void Facilities::FinishNow(int facility, std::function<void()> whenDone) {
    const int credits = GetUnlockCost(facility);
    const std::string club = std::to_string(Club::GetClubDataID(Game::CurrentManagedClubId()));
    CustomerDataController::ConsumeItem(0, credits,
                                        [=, whenDone = std::move(whenDone)] {
                                            if (FindUnlock(facility))
                                                UpgradeFacility(facility); // it may be ready meanwhile
                                            CareerEvents::LogInGamePurchaseEvent("facilityupgrade", credits);
                                            whenDone();
                                        },
                                        {{"clubid", club}});
}

void Facilities::EarnWeek(int facility, std::function<void()> whenDone) {
    AdsController::ShowRewardVideo([facility, whenDone = std::move(whenDone)] {
        if (FacilityUnlock* unlock = FindUnlock(facility)) {
            unlock->UnlockDate = unlock->UnlockDate.addDays(-7);
            if (IsDue(*unlock)) UpgradeFacility(facility);
        }
        AnalyticsLogger::LogEvent("adReward_facilityBuild",
                                  {{"facility", "facility_" + AnalyticsNames.at(facility)}});
        whenDone();
    });
}

void Facilities::ProcessUpgrades() {
    std::vector<int> ready;
    for (const FacilityUnlock& unlock : Game::instance->FacilityManager->FacilityUnlocksInProgress)
        if (IsDue(unlock)) ready.push_back(unlock.FacilityID);
    for (const int facility : ready) UpgradeFacility(facility);
}

void Facilities::ResetFacilities() {
    *Game::instance->FacilityManager = {};
}

void Facilities::BuyReset(std::function<void()> whenDone) {
    const auto reset = [whenDone = std::move(whenDone)] {
        ResetFacilities();
        Stadium::ResetGrassCut();
        Game::instance->g_scouting->ResetScouts();
        Training::ResetTraining();
        std::erase_if(Game::instance->g_taskListManager->Tasklist, [](const TasklistTask& task) {
            return task.Type == TaskType::FacilityUpgradeComplete || task.Type == TaskType::ScoutReturned;
        });
        whenDone();
    };
    CustomerDataController::ConsumeItem(0, ResetPrice, reset);
}
