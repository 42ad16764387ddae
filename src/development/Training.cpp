#include "development/Training.h"

#include "club/Facilities.h"
#include "club/FacilityManager.h"
#include "core/PositionText.h"
#include "core/TrainingConfig.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "players/Player.h"
#include "players/PlayerCareerStats.h"
#include "players/PlayerData.h"
#include "players/PlayerList.h"
#include "players/ability/Attributes.h"
#include "players/ability/PlayerCurve.h"
#include "players/mood/PlayerTeamCohesion.h"
#include "players/squad/PlayerSquad.h"
#include "profile/UserManagerProfileController.h"
#include "world/Club.h"

#include <algorithm>

using namespace FacilitiesConstants;
using namespace TrainingConfig;

namespace {

struct SessionKind {
    const char* name; // text key
    int fitness;      // percent
    Upgrade upgrade;  // that makes it stronger
};

const Dictionary<TrainingSession, SessionKind> Kinds = {
    {TrainingSession::ATTACKING, {"attacking", 2, TRAINING_ATTACKING}},
    {TrainingSession::DEFENDING, {"defending", 2, TRAINING_DEFENDING}},
    {TrainingSession::GOALKEEPING, {"training-type-goalkeeping", 1, TRAINING_GOALKEEPING}},
    {TrainingSession::PHYSICAL, {"attr-type-physical", 5, TRAINING_PHYSICAL}},
    {TrainingSession::TECHNICAL, {"technical", 2, TRAINING_TECHNICAL}},
    {TrainingSession::TACTICAL, {"tactical", 1, TRAINING_TACTICAL}},
};

int Amount(const TrainingManager::SessionAmounts& sessions, TrainingSession type) {
    return sessions[static_cast<int>(type) - static_cast<int>(TrainingSession::ATTACKING)];
}

std::vector<int> UsersSquad() {
    const PlayerSquad* squad = Club::GetPlayers(Game::GetCurrentUserClubID());
    return squad ? squad->players : std::vector<int>{};
}

TrainingPlayer& RecordOf(int playerID) {
    Training::AddTrainingPlayer(playerID);
    return Game::instance->g_trainingDrillManager->TrainingPlayer.at(playerID);
}

// What a week's sessions of a kind make of the base
float EffectOf(const TrainingManager::SessionAmounts& sessions, TrainingSession type) {
    return 1 + Training::GetSessionIncrease(type) * static_cast<float>(Amount(sessions, type)) / 100;
}

// --- Days of development

TrainingSession SessionOfLine(int position) {
    constexpr TrainingSession sessions[] = {TrainingSession::GOALKEEPING, TrainingSession::DEFENDING,
                                            TrainingSession::TECHNICAL, TrainingSession::ATTACKING};
    return sessions[Helpers::GetPlayerBasicPosition(position)];
}

float BaseDays(PlayerRatingState state) {
    return state == PlayerRatingState::INCREASING ? IncreaseDaysAmount
           : state == PlayerRatingState::PEAK     ? DeclineDelayAmount
                                                  : DeclineDecreaseAmount;
}

// Whoever plays learns faster.
float GameTimeBoost(int playerID) {
    constexpr int MinutesOfMatch = 90;
    const int minutes = MinutesOfMatch * Club::GetNumberOfLeagueGamesPlayed(Player::GetClubID(playerID));
    if (minutes <= 0) return 1;
    const double played = PlayerCareerStats::GetCurrentSeasonStats(playerID).GetStat(StatType::MinsPlayed);
    const double share = played * 100 / minutes;
    return share >= YouthGameTimeHighAmount  ? YouthGameTimeHighBoost
           : share >= YouthGameTimeLowAmount ? YouthGameTimeLowBoost
                                             : 1;
}

// What the manager's trait takes off the way, the young make in addition.
float TraitBoost() {
    return static_cast<float>(2
                              - UserManagerProfileController::ApplyTrait(ManagerTraitArea::YouthTraining, 1));
}

float YouthFactor(int playerID) {
    constexpr int OldestYouth = 23;
    if (Player::GetAge(playerID) > OldestYouth) return 1;
    if (Training::debugYouthTraining != Training::YouthGameTime::AsPlayed)
        return Training::debugYouthTraining == Training::YouthGameTime::High ? YouthGameTimeHighBoost
                                                                             : YouthGameTimeLowBoost;
    if (Club::GetNumberOfLeagueGamesPlayed(Player::GetClubID(playerID)) == 0) return 1;
    const float academy = 0.75f + 0.05f * static_cast<float>(Facilities::GetUpgradeLevel(YOUTH_TRAINING));
    return GameTimeBoost(playerID) * academy * TraitBoost();
}

void Book(float days, int playerID, TrainingReportSummary& summary) {
    TrainingPlayer& record = RecordOf(playerID);
    const float beyondTheBase = std::max(days - IncreaseDaysAmount, 0.0f);
    switch (Player::GetRatingState(playerID)) {
    case PlayerRatingState::INCREASING:
        record.DaysIncrease += days;
        record.DeclineDelay += beyondTheBase;
        ++summary.ImprovedPlayersAmount;
        break;
    case PlayerRatingState::PEAK:
        record.DeclineDelay += days;
        ++summary.PlayersAtPeakAmount;
        break;
    case PlayerRatingState::DECLINING:
        record.DeclineDecrease += beyondTheBase;
        ++summary.PlayersPastPeakAmount;
        break;
    }
}

void StrengthenBody(int playerID, const TrainingManager::SessionAmounts& sessions) {
    TrainingPlayer& record = RecordOf(playerID);
    const auto physical = static_cast<float>(Amount(sessions, TrainingSession::PHYSICAL));
    const float gain = PhysicalAttrIncrease * physical * EffectOf(sessions, TrainingSession::PHYSICAL);
    for (const int id : Attributes::GetPhysicalAttributesDisplayOrder(Player::Get(playerID).IsGoalKeeper())) {
        float& alteration = record.attributeAlterations.at(id);
        alteration = std::min(alteration + gain, static_cast<float>(AttributeCap));
    }
}

void Train(int playerID, const TrainingManager::SessionAmounts& sessions, TrainingReportSummary& summary) {
    if (Amount(sessions, TrainingSession::TACTICAL) > 0) {
        const int gain =
            Training::GetPlayerTrainingChemistryIncrease(Training::GetChemistryFactor(sessions), playerID);
        Player::GetTeamCohesion(playerID).AlterTrainingCohesion(static_cast<float>(gain));
    }
    Book(Training::GetTrainingIncrease(playerID, sessions), playerID, summary);
    StrengthenBody(playerID, sessions);
}

int ImproveFitness(const TrainingManager& manager) {
    constexpr int None = -1;
    if (!manager.IsTrainingAvailable()) return None; // an extra run
    PlayerList::ProcessFitness(manager.GetFitnessIncrease());
    return manager.GetFitnessIncrease();
}

} // namespace

// --- A run

void Training::Process() {
    TrainingManager& manager = *Game::instance->g_trainingManager;
    std::vector<int> fit = UsersSquad();
    for (const int id : fit) AddTrainingPlayer(id);
    TrainingReportSummary summary;
    summary.InjuredPlayers = static_cast<int>(std::erase_if(fit, Player::IsInjured));
    summary.FitnessIncrease = ImproveFitness(manager);
    const TrainingManager::SessionAmounts sessions = manager.GetIncreaseAmounts();
    for (const int id : fit) Train(id, sessions, summary);
    manager.LastReportSummary = summary;
    PlayerList::RefreshManagedPlayerCachedRatings();
}

float Training::GetTrainingIncrease(int playerID, const TrainingManager::SessionAmounts& sessions) {
    constexpr float All = 100;
    const TrainingSession session = SessionOfLine(Player::GetPosition(playerID));
    const bool isUnhappy = Player::GetMorale(playerID) <= MoraleLevelDecrease;
    const float morale = isUnhappy ? 1 - static_cast<float>(MoraleDecreasePerc) / All : 1;
    const float capacity = 1 - GetCapacityDecrease() / All;
    return morale * BaseDays(Player::GetRatingState(playerID)) * EffectOf(sessions, session) * capacity
           * YouthFactor(playerID);
}

float Training::GetCapacityDecrease() {
    constexpr float Most = 50;
    const int capacity =
        Facilities::GetTrainingCapacity(Facilities::GetFacilityLevel(FacilityManager::Training));
    const int tooMany = Club::GetNumPlayers(Game::GetCurrentUserClubID()) - capacity;
    return std::clamp(CapacityPenaltyPerc * static_cast<float>(tooMany), 0.0f, Most);
}

float Training::GetChemistryFactor(const TrainingManager::SessionAmounts& sessions) {
    return EffectOf(sessions, TrainingSession::TACTICAL);
}

int Training::GetPlayerTrainingChemistryIncrease(float factor, int playerID) {
    const int total = Player::GetTeamCohesion(playerID).Total();
    return std::clamp(static_cast<int>(static_cast<float>(total) * factor) - total, 1, 20);
}

// --- Types of session

std::string Training::GetSessionName(TrainingSession session) {
    if (session == TrainingSession::AVAILABLE) return Translation::GetText("status-available");
    const SessionKind* kind = Kinds.find(session);
    return kind ? Translation::GetText(kind->name) : "";
}

int Training::GetSessionFitnessIncrease(TrainingSession session) {
    const SessionKind* kind = Kinds.find(session);
    return kind ? kind->fitness : 0;
}

Upgrade Training::GetSessionConstant(TrainingSession session) {
    return Kinds.at(session).upgrade;
}
float Training::GetSessionIncrease(TrainingSession session) {
    return Facilities::GetDrillIncrease(GetSessionConstant(session));
}

// --- Records

void Training::AddTrainingPlayer(int playerID) {
    auto& records = Game::instance->g_trainingDrillManager->TrainingPlayer;
    if (records.contains(playerID)) return;
    const DateTime reference = PlayerCurve::ReferenceDate(Player::Get(playerID));
    records[playerID].DaysIncrease = static_cast<float>((Game::instance->CurrentDate - reference).days());
}

void Training::ApplyTeamChemistryDecrease(int playerID) {
    constexpr float WeeklyShare = 0.01f;
    PlayerTeamCohesion& cohesion = Player::GetTeamCohesion(playerID);
    cohesion.AlterTrainingCohesion(-WeeklyShare * static_cast<float>(cohesion.Total()));
}

// He trains elsewhere, and learns no less than he would here.
void Training::ApplyLoanedOutPlayerIncrease(int playerID) {
    const float here = GetTrainingIncrease(playerID, Game::instance->g_trainingManager->GetIncreaseAmounts());
    TrainingReportSummary forNobody;
    Book(std::max<float>(DAYS_BETWEEN_TRAINING, here), playerID, forNobody);
}

void Training::ApplyFormerPlayersIncrease() {
    const short club = Game::GetCurrentUserClubID();
    for (auto& [id, record] : Game::instance->g_trainingDrillManager->TrainingPlayer) {
        const PlayerData& player = Player::Get(id);
        if (player.ClubId != club && player.LoanParentClubId != club)
            record.DaysIncrease += DAYS_BETWEEN_TRAINING;
    }
}

// --- Injuries, rest, the ground

float Training::GetTrainingInjuryPronePercentage() {
    using namespace UserManagerProfileController;
    float chance = 100 - InjuryChance;
    if (UserHasTrait(ManagerTraitArea::TrainingInjury))
        chance -= static_cast<float>(GetCurrentTraitLevel(ManagerTraitArea::TrainingInjury) + 1);
    return chance * (1 - Facilities::GetInjuryPrevention() / 100);
}

float Training::GetDailyInjuryRisk() {
    constexpr float All = 100;
    return GetTrainingInjuryPronePercentage() * (1 - QuietDays / All);
}

void Training::AddPlayerToRest(int playerID, int days) {
    Game::instance->g_trainingDrillManager->RestingPlayers[playerID] =
        Game::instance->CurrentDate.addDays(days);
}

void Training::ResetTraining() {
    Game::instance->g_trainingManager->ResetSessions();
}
