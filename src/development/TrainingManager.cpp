#include "development/TrainingManager.h"

#include "club/Facilities.h"
#include "club/FacilityManager.h"
#include "core/TrainingConfig.h"
#include "development/Training.h"
#include "game/Game.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "profile/UserManagerProfileController.h"

#include <algorithm>

using UserManagerProfileController::ApplyTrait;

namespace {

constexpr int LeastFitnessIncrease = 2;
constexpr int MostFitnessIncrease = 10;

bool IsDrill(TrainingSession session) {
    return session >= TrainingSession::ATTACKING;
}

int Discounted(int cost) {
    return static_cast<int>(ApplyTrait(ManagerTraitArea::TrainingDiscount, cost));
}

} // namespace

// --- The week

bool TrainingManager::IsTrainingAvailable() const {
    return GetDaysToNextTraining() < 1;
}

int TrainingManager::GetDaysToNextTraining() const {
    return (LastSessionDate.addDays(Training::DAYS_BETWEEN_TRAINING) - Game::instance->CurrentDate).days();
}

void TrainingManager::StartWeek() {
    LastSessionDate = Game::instance->CurrentDate;
    TrainingCreditCost = Discounted(TrainingCreditStartCost);
    UsedRewardAd = false;
}

void TrainingManager::RaiseExtraCost() {
    TrainingCreditCost = Discounted(2 * TrainingCreditCost);
}

// --- The plan

int TrainingManager::GetSessionCap() const {
    const int level = Facilities::GetFacilityLevel(FacilityManager::Training);
    return std::min(Facilities::GetUpgradeIncrease(FacilitiesConstants::TRAINING_DRILLS, level), NumSlots);
}

int TrainingManager::GetSessionCount() const {
    return static_cast<int>(std::ranges::count_if(Sessions, IsDrill));
}

bool TrainingManager::SessionAtLimit(TrainingSession session) const {
    return std::ranges::count(Sessions, session) + (HasTraitSlot() && ManagerTraitSession == session)
           >= TrainingConfig::SessionLimit;
}

bool TrainingManager::HasTraitSlot() const {
    return UserManagerProfileController::UserHasTrait(ManagerTraitArea::TrainingSlot);
}

bool TrainingManager::HasDrillBeenSelected() const {
    return GetSessionCount() > 0 || (HasTraitSlot() && IsDrill(ManagerTraitSession));
}

TrainingSession* TrainingManager::FindFreeSlot() {
    for (int slot = 0; slot < GetSessionCap(); ++slot) {
        if (!IsDrill(Sessions[slot])) return &Sessions[slot];
    }
    return HasTraitSlot() && !IsDrill(ManagerTraitSession) ? &ManagerTraitSession : nullptr;
}

const char* TrainingManager::AddSession(TrainingSession session) {
    if (!IsTrainingAvailable()) return "days-until-next-training";
    TrainingSession* slot = FindFreeSlot();
    if (!slot) return "at-session-cap";
    if (SessionAtLimit(session)) return "at-session-limit";
    *slot = session;
    return nullptr;
}

const char* TrainingManager::RemoveSession(int slot) {
    if (!IsTrainingAvailable()) return "days-until-next-training";
    if (IsDrill(Sessions.at(slot))) Sessions[slot] = TrainingSession::AVAILABLE;
    return nullptr;
}

const char* TrainingManager::RemoveTraitSession() {
    if (!IsTrainingAvailable()) return "days-until-next-training";
    ManagerTraitSession = TrainingSession::AVAILABLE;
    return nullptr;
}

void TrainingManager::SetDrillsAvailable() {
    for (int slot = 0; slot < GetSessionCap(); ++slot) {
        if (Sessions[slot] == TrainingSession::LOCKED) Sessions[slot] = TrainingSession::AVAILABLE;
    }
}

void TrainingManager::ResetSessions() {
    constexpr int OpenSlots = 3; // the training ground decides how many of them count
    Sessions.assign(NumSlots, TrainingSession::LOCKED);
    std::fill_n(Sessions.begin(), OpenSlots, TrainingSession::AVAILABLE);
}

// --- What it gives

TrainingManager::SessionAmounts TrainingManager::GetIncreaseAmounts() const {
    SessionAmounts amounts{};
    const auto add = [&](TrainingSession session, int times) {
        if (IsDrill(session))
            amounts[static_cast<int>(session) - static_cast<int>(TrainingSession::ATTACKING)] += times;
    };
    for (const TrainingSession session : Sessions) add(session, 1);
    if (HasTraitSlot()) add(ManagerTraitSession, GetTraitSessionWeight());
    return amounts;
}

int TrainingManager::GetTraitSessionWeight() const {
    return UserManagerProfileController::GetCurrentTraitLevel(ManagerTraitArea::TrainingSlot) + 1;
}

int TrainingManager::GetFitnessIncrease() const {
    int increase = LeastFitnessIncrease;
    for (const TrainingSession session : Sessions) increase += Training::GetSessionFitnessIncrease(session);
    if (HasTraitSlot()) increase += Training::GetSessionFitnessIncrease(ManagerTraitSession);
    return std::min(increase, MostFitnessIncrease);
}

void TrainingManager::AddImprovedPlayer(int playerID) {
    if (Player::GetRatingState(playerID) != PlayerRatingState::INCREASING) return;
    const DateTime now = Game::instance->CurrentDate;
    ImprovedPlayers.removeIf(
        [&](int player, DateTime date) { return player == playerID || date < now.addMonths(-1); });
    ImprovedPlayers[playerID] = now;
}

void TrainingManager::Remember(TrainingPlayerChanges changes) {
    const DateTime oldest = changes.TrainingDate.addDays(-31);
    std::erase_if(PlayerChanges, [&](const auto& run) { return run.TrainingDate < oldest; });
    PlayerChanges.push_back(std::move(changes));
}

double TrainingManager::GetGainOfMonth(int playerID) const {
    const DateTime oldest = Game::instance->CurrentDate.addDays(-31);
    double gain = 0;
    for (const auto& [date, players] : PlayerChanges) {
        if (date >= oldest) gain += players.get(playerID);
    }
    return gain;
}
