// How well a player fits into the user's team: 60 for chemistry, 20 for matches, 20 for training.
#pragma once

#include "game/FixtureRef.h"
#include "platform/Fields.h"

#include <vector>

enum class RGYBCompatibility;

namespace RGYBCodeHelpers {
RGYBCompatibility GetPlayerCompatibilityWithCurrentClub(int playerID); // by the colours of both
}

struct PlayerTeamCohesion {
    float RGYBAmount = 0;
    float MatchAmount = 0;
    float TrainingAmount = 0;
    FIELDS(RGYBAmount, MatchAmount, TrainingAmount)

    int Total() const { return static_cast<int>(RGYBAmount + MatchAmount + TrainingAmount); }
    void SetTransferCohesion(int playerID);
    void SetStartingCohesion(int playerID);
    float GetMissing() const; // of what matches and training can give
    void Boost(float amount); // training first; what doesn't fit there counts for matches
    void AlterTrainingCohesion(float amount);
    void AlterTacticsCohesion(float amount);
    void AlterMatchCohesion(int playerID, const std::vector<FixtureRef>& gamesInLastWeek);
};
