#include "players/mood/PlayerTeamCohesion.h"

#include "competitions/Fixture.h"
#include "core/RGYBCode.h"
#include "game/Game.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "world/Club.h"

#include <algorithm>

RGYBCompatibility RGYBCodeHelpers::GetPlayerCompatibilityWithCurrentClub(int playerID) {
    const PlayerData& player = Player::Get(playerID);
    return GetCodeCompatibility(player.RGYBCode, Club::GetRGYBCode(player.ClubId));
}

namespace {

constexpr float Most = 20; // for matches, and for training

struct Chemistry {
    float base;
    int penalty; // taken from what a settled player brings along
};

Chemistry ChemistryOf(int playerID) {
    switch (RGYBCodeHelpers::GetPlayerCompatibilityWithCurrentClub(playerID)) {
    case RGYBCompatibility::High:
        return {60, 0};
    case RGYBCompatibility::Medium:
        return {50, -10};
    default:
        return {40, -20};
    }
}

int SettledAmount(ePlayerSquadStatus status) {
    switch (status) {
    case ePlayerSquadStatus::KeyPlayer:
        return 100;
    case ePlayerSquadStatus::FirstTeam:
        return 80;
    case ePlayerSquadStatus::Rotation:
        return 70;
    case ePlayerSquadStatus::Backup:
    case ePlayerSquadStatus::HotProspect:
    case ePlayerSquadStatus::Youngster:
        return 60;
    default:
        return 50;
    }
}

} // namespace

void PlayerTeamCohesion::SetTransferCohesion(int playerID) {
    *this = {.RGYBAmount = ChemistryOf(playerID).base};
}

void PlayerTeamCohesion::SetStartingCohesion(int playerID) {
    const Chemistry chemistry = ChemistryOf(playerID);
    RGYBAmount = chemistry.base;
    const float rest = static_cast<float>(SettledAmount(Player::GetSquadStatus(playerID)) - chemistry.penalty)
                       - chemistry.base;
    if (rest <= 0) return;
    MatchAmount = std::min(Most, static_cast<float>(static_cast<int>(rest * 0.5f)));
    if (rest > MatchAmount) TrainingAmount = std::min(Most, rest - MatchAmount);
}

float PlayerTeamCohesion::GetMissing() const {
    return 2 * Most - TrainingAmount - MatchAmount;
}
void PlayerTeamCohesion::Boost(float amount) {
    const float forTraining = std::min(amount, Most - TrainingAmount);
    AlterTrainingCohesion(forTraining);
    AlterTacticsCohesion(amount - forTraining);
}

void PlayerTeamCohesion::AlterTrainingCohesion(float amount) {
    TrainingAmount = std::clamp(TrainingAmount + amount, 0.0f, Most);
}
void PlayerTeamCohesion::AlterTacticsCohesion(float amount) {
    MatchAmount = std::clamp(MatchAmount + amount, 0.0f, Most);
}

void PlayerTeamCohesion::AlterMatchCohesion(int playerID, const std::vector<FixtureRef>& gamesInLastWeek) {
    if (gamesInLastWeek.empty()) return;
    float played = 0;
    for (FixtureRef fixture : gamesInLastWeek) played += fixture->GetPlayerShareOfMatch(playerID);
    if (played >= 1) {
        AlterTacticsCohesion(4);
    } else if (played == 0) {
        AlterTacticsCohesion(-1);
    }
}
