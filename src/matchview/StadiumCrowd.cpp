#include "matchview/StadiumCrowd.h"

namespace matchview {

void StadiumCrowd::SetCrowdCapacity(int stadiumCapacity, int attendance) {
    const float share =
        stadiumCapacity > 0 ? static_cast<float>(attendance) / static_cast<float>(stadiumCapacity) : 0;
    capacity = std::clamp(share, 0.0f, 1.0f);
    SetCrowdState(HOME, STANDING);
    SetCrowdState(AWAY, STANDING);
}

void StadiumCrowd::SetCrowdState(Team team, Action action) {
    Mood& mood = moods[team];
    if (mood.action != action) mood = {action, mood.action, 0};
}

void StadiumCrowd::update(const MatchMoment& moment) {
    const float seconds = moment.frameTime * std::min(crowdSpeed, 1.0f);
    clock += seconds;
    for (const Team team : {HOME, AWAY}) {
        moods[team].since += seconds;
        UpdateCrowdTeam(team, moment);
    }
}

void StadiumCrowd::UpdateCrowdTeam(Team team, const MatchMoment& moment) {
    constexpr float StandWithin = 34, SitBeyond = 39; // metres to the goal
    if (moment.scoringSide >= 0) // whoever concedes a goal has been sitting: it falls at the other end
        return SetCrowdState(team, moment.scoringSide == team ? CHEERING : DISAPPOINTED);
    const bool attacksRight = (team == HOME) != moment.swappedEnds;
    const float distance = length(moment.ball - Vec3{attacksRight ? HalfLength : -HalfLength, 0, 0});
    const Action action = moods[team].action;
    if (action == SITTING) {
        if (distance < StandWithin && moment.sideInPlay == team) SetCrowdState(team, STANDING);
    } else if (action != STANDING || distance > SitBeyond) {
        SetCrowdState(team, SITTING);
    }
}

} // namespace matchview
