#include "engine/timeline/MatchHost.h"

const PlayerAnimationData& MatchHost::Clips() {
    static const PlayerAnimationData clips;
    return clips;
}

std::span<const FormationPosData> MatchHost::GetFormation(int formationID) {
    const bool known = formationID >= 0 && formationID < FormationData::NumBuiltIn
                       && !FormationData::builtIns[formationID].IsWithdrawn();
    return FormationData::builtIns[known ? formationID : 0].slots;
}
