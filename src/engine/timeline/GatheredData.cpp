// Who attacks, and the looks at the pitch that the decisions of a state share.
#include "engine/timeline/cMatch.h"

#include <algorithm>

namespace {
constexpr float FRESH_FOR = 0.5f;
constexpr float KEPT_FOR = 60;
} // namespace

void cMatch::CalculateAttackers(Side inPlay) {
    if (attackers) return;
    if (inPlay == NO_SIDE) inPlay = nextTeamInPlay;
    if (inPlay == NO_SIDE) inPlay = teamInPlay;
    if (inPlay == NO_SIDE) inPlay = HOME;
    cTeam& side = team(inPlay);
    const auto isInOwnHalf = [&](float interval) {
        return ball.getPosition(interval).x * static_cast<float>(side.goalDirection) < 0;
    };
    const float length = nextStateTime - time;
    const bool changesHands = nextTeamInPlay != NO_SIDE && nextTeamInPlay != teamInPlay;
    const bool isDefending = (changesHands && (isInOwnHalf(0) || (length > 0 && isInOwnHalf(length))))
                             || engineState == engineStates::KEEPER_MAKING_SAVE;
    attackers = isDefending ? side.otherTeam : &side;
    defenders = attackers->otherTeam;
}

cMatchGatheredData& cMatch::GatherMatchData(float matchTime) {
    cMatchGatheredData* found = nullptr;
    for (cMatchGatheredData& data : gatheredData) {
        if (data.time < simTime - KEPT_FOR) data.time = cMatchGatheredData::IS_EMPTY;
        const bool isUsable = data.time != cMatchGatheredData::IS_EMPTY && data.time <= matchTime
                              && matchTime - data.time < FRESH_FOR;
        if (isUsable && (!found || data.time >= found->time)) found = &data;
    }
    if (!found) {
        found = &*std::ranges::min_element(gatheredData, {}, &cMatchGatheredData::time);
        found->PopulateMatchData(*this, matchTime);
    }
    return *found;
}
