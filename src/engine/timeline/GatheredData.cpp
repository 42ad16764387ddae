// Who attacks, and the looks at the pitch that the decisions of a state share.
#include "engine/timeline/cMatch.h"

#include <iterator>

namespace {
constexpr float FRESH_FOR = 0.5f;
constexpr float KEPT_FOR = 60; // the match may have to begin again at a moment before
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
    const auto later = gatheredData.upper_bound(matchTime);
    if (later != gatheredData.begin()) {
        auto& [time, data] = *std::prev(later);
        if (matchTime - time < FRESH_FOR) return data;
    }
    cMatchGatheredData& data = gatheredData.emplace_hint(later, matchTime, cMatchGatheredData())->second;
    data.PopulateMatchData(*this, matchTime);
    gatheredData.erase(gatheredData.begin(), gatheredData.lower_bound(simTime - KEPT_FOR));
    return data;
}
