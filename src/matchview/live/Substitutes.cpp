// Those who don't play: they sit on the bench, and take turns in limbering up beside the far touchline.
#include "engine/timeline/cMatch.h"
#include "matchview/MatchMoment.h"
#include "matchview/live/LiveMatch.h"
#include "matchview/live/MatchMoments.h"
#include "matchview/live/MatchPeople.h"

#include <algorithm>
#include <cmath>

using matchview::Outerwear;
using matchview::Vec3;

namespace {

constexpr int groups = 3;
constexpr float turn = 100;              // seconds of a group's turn
constexpr float jog = 2.5f, rests = 4.5; // m/s, and seconds at each end of the run

struct Place {
    Vec3 at;
    float facing = 0; // degrees; 0 is towards the pitch
    float speed = 0;
};

// From the seat to the run and up and down there, `seconds` after he got up
Place onTheWay(Vec3 seat, Vec3 near, Vec3 far, float seconds) {
    const auto along = [](Vec3 from, Vec3 to, float share) {
        const Vec3 way = to - from;
        return Place{mix(from, to, share), std::atan2(way.x, way.z) / matchview::Radians, jog};
    };
    const float out = matchview::length(near - seat) / jog, run = matchview::length(far - near) / jog;
    if (seconds < out) return along(seat, near, seconds / out);
    float now = std::fmod(seconds - out, 2 * (run + rests));
    if (now < run) return along(near, far, now / run);
    if ((now -= run) < rests) return {far};
    if ((now -= rests) < run) return along(far, near, now / run);
    return {near};
}

// The way back is the way there, backwards, so that he is on his seat when his turn is over.
Place limberUp(Vec3 seat, Vec3 near, Vec3 far, float seconds) {
    if (seconds < turn / 2) return onTheWay(seat, near, far, seconds);
    Place place = onTheWay(seat, near, far, turn - seconds);
    if (place.speed > 0) place.facing += 180;
    return place;
}

// Who has just come off still has some steps to his seat, along the line if he left the pitch far from it.
Place onTheWayBack(Vec3 from, const Place& seat, float seconds) {
    constexpr float near = 12, walks = 1.6f; // metres, m/s
    const Vec3 way = matchview::flat(seat.at - from);
    const float left = matchview::length(way);
    const bool isOff = from.z < -matchview::HalfWidth;
    if ((left > near && !isOff) || left <= walks * seconds) return seat;
    return {matchview::flat(from) + way * (walks * seconds / left),
            std::atan2(way.x, way.z) / matchview::Radians, walks};
}

} // namespace

void MatchPeople::wear(const cPlayer& player, Outerwear over) {
    const int row = rowOf(player);
    if (view.people.look(row).outerwear == over) return;
    matchview::FigureLook look = view.people.look(row);
    look.outerwear = over;
    view.people.dress(row, look);
}

void MatchPeople::waitBeside(cPlayer& player) {
    constexpr float step = 0.85f, middle = 3, fromTouchline = 2.6f, lane = 0.8f;
    const int row = rowOf(player);
    const auto& changes = live.match->matchStats.teams[player.team.homeAway].sub;
    const auto change = std::ranges::find(changes, player.playerNum, &cSubStats::playerOff);
    const bool mayComeOn = player.playerNum > cSquad::numStart && change == changes.end();
    // Who was replaced sits where the other has sat; the first seat is number 12's.
    const int seat = ((change == changes.end() ? player.playerNum : change->playerOn) + 2) % 7;
    const int end = player.team.dirIndex;
    const Vec3 bench = matchview::fromPitch(cPlaces::bench[end].x, cPlaces::bench[end].y, 0);
    Place place{bench + Vec3{step * (static_cast<float>(seat) - middle), 0, 0}};

    const float turns = live.time / turn + static_cast<float>(player.team.homeAway);
    const bool isUp = live.time > turn && mayComeOn && static_cast<int>(turns) % groups == seat % groups;
    if (isUp) {
        const float side = end == 0 ? -1 : 1, z = -matchview::HalfWidth - fromTouchline;
        const float behind = lane * static_cast<float>(seat / groups);
        place = limberUp(place.at, {side * (15 + 2 * behind), 0, z - behind},
                         {side * (29 + 2 * behind), 0, z - behind}, std::fmod(turns, 1.0f) * turn);
    }
    const float seconds = live.frameTime * live.timeScale;
    float& ahead = of(player).aside.z;
    if (!mayComeOn) place = onTheWayBack(view.people.place(row) - Vec3{0, 0, ahead}, place, seconds);
    matchview::FigureState state;
    state.shown = player.team.teamInfo.players[player.playerNum].has_value()
                  && !player.team.squad.isSentOff(player.playerNum - 1)
                  && !player.team.squad.isOffInjured(player.playerNum - 1);
    state.position = place.at;
    state.facing = place.facing;
    state.speed = place.speed;
    wear(player, mayComeOn         ? Outerwear::Bib
                 : place.speed > 0 ? Outerwear::None // until he sits
                                   : Outerwear::Tracksuit);
    Animator& animator = animatorOf(player);
    const bool cheers = !isUp && HappySide(live) == player.team.homeAway;
    constexpr float leap = 0.7f, quick = 5; // metres before his seat, 1 / s
    ahead = matchview::follow(ahead, cheers ? leap : 0, quick, seconds);
    state.position.z += ahead;
    if (cheers) {
        rejoice(player);
    } else if (of(player).isCelebrating) {
        stopFeeling(player);
    }
    animator.SetBool(Animator::OnBench, !isUp && !cheers && place.speed == 0);
    animator.SetBool(Animator::WarmsUp, isUp && place.speed == 0);
    animator.SetFloat(Animator::StartOffset, std::fmod(0.37f * static_cast<float>(row), 1.0f));
    animator.Update(seconds);
    view.people.pose(row, state, seconds);
}
