#include "players/condition/PlayerBoosts.h"

#include "competitions/Fixture.h"
#include "competitions/continental/ContinentalComp.h"
#include "core/CompetitionConstants.h"
#include "core/Dictionary.h"
#include "core/Text.h"
#include "game/Game.h"
#include "game/UI.h"
#include "online/AnalyticsLogger.h"
#include "online/CustomerDataController.h"
#include "online/RemoteConfig.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/condition/InjuredPlayers.h"
#include "players/condition/PlayerStatusInfo.h"
#include "players/mood/PlayerTeamCohesion.h"
#include "profile/Achievements.h"
#include "shop/AdsController.h"

#include <algorithm>
#include <cmath>

using namespace Constants;
using namespace PlayerBoosts;

namespace {

std::string NameOf(BoostType boost) { // as the analytics service knows it
    constexpr const char* names[] = {"", "Fitness", "Morale", "Chemistry", "Suspension", "Heal"};
    return names[static_cast<int>(boost)];
}

int RoundUp(double number) {
    return static_cast<int>(std::ceil(number));
}

// --- What they do

void Refresh(int playerID, int boosts) {
    byte& fitness = Player::GetStatus(playerID)->fitness;
    fitness = static_cast<byte>(std::min(100, fitness + boosts * GetFitnessPoints()));
}

void ShortenInjury(int playerID, int boosts) {
    Game::instance->g_injuredPlayers->ReduceInjuryLength(playerID, -DaysOfInjury * boosts);
}

void ShortenBan(int playerID, int matches, int competitionType, int competitionID = -1) {
    Dictionary<int, int>* bans =
        Player::GetBans(Game::GetCurrentUserClubAssociation(), competitionType, competitionID);
    int* left = bans ? bans->find(playerID) : nullptr;
    if (left && (*left -= matches) < 1) bans->remove(playerID);
}

void ShortenEveryBan(int playerID, int matches) {
    ShortenBan(playerID, matches, CONST_COMPETITION_TYPE_LEAGUE);
    for (int id : Game::instance->g_continentalCompetitions.keys())
        ShortenBan(playerID, matches, CONST_COMPETITION_TYPE_CONTINENTAL, id);
}

const Dictionary<BoostType, Achievement> Rewarded = {{BoostType::Fitness, Achievement::FitnessBoost},
                                                     {BoostType::Morale, Achievement::MoraleBoost},
                                                     {BoostType::Suspension, Achievement::SuspensionBoost},
                                                     {BoostType::Injury, Achievement::InjuryBoost}};

void Give(int playerID, BoostType boost, int amount) {
    switch (boost) {
    case BoostType::None:
        return;
    case BoostType::Fitness:
        return Refresh(playerID, amount);
    case BoostType::Morale:
        return Player::Get(playerID).IncrementMoraleBoost(static_cast<byte>(amount));
    case BoostType::Chemistry:
        return Player::GetTeamCohesion(playerID).Boost(static_cast<float>(amount * CohesionPoints));
    case BoostType::Suspension:
        return ShortenEveryBan(playerID, amount);
    case BoostType::Injury:
        Refresh(playerID, amount);
        return ShortenInjury(playerID, amount);
    }
}

void GiveOne(int playerID, BoostType boost, int /*amount*/ = 1) {
    if (boost == BoostType::Injury) return ShortenInjury(playerID, 1);
    if (boost != BoostType::Suspension) return Give(playerID, boost, 1);
    const FixtureRef next = Game::instance->GetNextFixture(Game::GetCurrentUserClubID())->fixture;
    ShortenBan(playerID, 1, next->competitiontype, next->competitionid);
}

void Pay(int playerID, BoostType boost, int amount, decltype(Give)* give, std::function<void()> whenGiven) {
    amount = std::min(amount, GetNumberNeeded(playerID, boost));
    if (amount == 0) return;
    CustomerDataController::ConsumeItem(amount, 0, [=, whenGiven = std::move(whenGiven)] {
        give(playerID, boost, amount);
        AnalyticsLogger::LogEvent("boost" + NameOf(boost));
        if (const Achievement* achievement = Rewarded.find(boost))
            Achievements::SetAchievementCompletedLocally(*achievement);
        UI::RefreshScreen();
        whenGiven();
    });
}

} // namespace

int PlayerBoosts::GetFitnessPoints() {
    return std::max(1, RemoteConfig::GetRemoteConfigValue("FitnessBoostRestoreAmount", 10));
}

int PlayerBoosts::GetNumberNeeded(int playerID, BoostType boost) {
    switch (boost) {
    case BoostType::None:
        return 0;
    case BoostType::Fitness:
        return RoundUp((100.0 - Player::GetFitness(playerID)) / GetFitnessPoints());
    case BoostType::Morale:
        return 10 - Player::GetMorale(playerID);
    case BoostType::Chemistry:
        return RoundUp(Player::GetTeamCohesion(playerID).GetMissing() / CohesionPoints);
    case BoostType::Suspension:
        return Player::GetBanForNextMatch(playerID, Game::GetCurrentUserClubID());
    case BoostType::Injury:
        return Player::IsInjured(playerID) ? RoundUp(Player::getInjuryDaysLeft(playerID) / DaysOfInjury) : 0;
    }
    return 0;
}

void PlayerBoosts::Buy(int playerID, BoostType boost, int amount, std::function<void()> whenGiven) {
    Pay(playerID, boost, amount, Give, std::move(whenGiven));
}

void PlayerBoosts::BuyOne(int playerID, BoostType boost, std::function<void()> whenGiven) {
    Pay(playerID, boost, 1, GiveOne, std::move(whenGiven));
}

void PlayerBoosts::EarnOne(int playerID, BoostType boost, std::function<void()> whenGiven) {
    if (GetNumberNeeded(playerID, boost) == 0) return;
    AdsController::ShowRewardVideo([=, whenGiven = std::move(whenGiven)] {
        GiveOne(playerID, boost);
        AnalyticsLogger::LogEvent("adreward_boost" + ToLower(NameOf(boost)));
        UI::RefreshScreen();
        whenGiven();
    });
}
