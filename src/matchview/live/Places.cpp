// Where people are seen. The match reckons with points, which may be late for the ball, outrun every body and
// go through one another.
#include "engine/timeline/cMatch.h"
#include "matchview/MatchMoment.h"
#include "matchview/live/LiveMatch.h"
#include "matchview/live/MatchPeople.h"

#include <algorithm>
#include <cmath>

using matchview::fromPitch;
using matchview::Vec3;
using enum engineStates::Code;

namespace {

// m/s that a body can bear: in a sprint, and across a goal
float topSpeed(const cPlayer& player) {
    return player.isKeeper() ? 8.5f : 10;
}

// How far he must step aside for what is `way` from him, and will come too close within a second. `aside` he
// has stepped already, and stays on that side.
Vec3 letPass(Vec3 way, Vec3 comes, Vec3 aside) {
    constexpr float room = 0.5f, overHead = 2, sees = 1, stands = 0.5f, falls = 5; // metres, s, m/s, m/s2
    const Vec3 along = matchview::flat(comes);
    const float pace = matchview::length(along);
    const float soon = pace > stands ? std::clamp(-dot(way, along) / (pace * pace), 0.0f, sees) : 0;
    const Vec3 passes = way + comes * soon, closest = matchview::flat(passes);
    if (passes.y - falls * soon * soon > overHead || matchview::length(closest) > room) return {};
    const Vec3 across = matchview::direction(pace > stands ? Vec3{along.z, 0, -along.x} : closest);
    const float beside = dot(closest, across);
    return across * (beside + (dot(aside, across) > beside ? room : -room));
}

} // namespace

// The match may hurry him more than a body can bear: then he sets off earlier, and is there for his touch.
v3d MatchPeople::inTime(cPlayer& player) const {
    constexpr float Step = 0.1f, Longest = 0.6f, Put = 20; // seconds; m/s: he is put somewhere else
    const v3d at = player.seenPosition(live.liveTime);
    const float touch = touches.nextOf(player), last = touch < 0 ? Longest : std::min(touch, Longest);
    v3d ahead;
    float most = 0;
    for (float left = last; left > 0; left -= Step) {
        const v3d way = player.seenPosition(live.liveTime + left) - at;
        const float size = way.length(), early = size - topSpeed(player) * left;
        if (early > most && size < Put * left) most = early, ahead = way * (early / size);
    }
    return at + ahead;
}

// All who come on or go off meet at one place. Who comes on waits beside the halfway line, away from the
// fourth official, and who goes off passes him there. Nobody is pushed aside, or back, in less than two
// seconds.
v3d MatchPeople::besideOthers(const cPlayer& player) const {
    constexpr float near = 8, slowly = 2; // metres, seconds
    struct Lane {
        Key<std::vector<int>> whose;
        float first, next; // metres from the halfway line
    };
    const Lane lanes[] = {{key::playersOn, -2, isSeenAsDisc() ? -3.2f : -1.0f}, {key::playersOff, 0, 0.7f}};
    const cMatch& match = *live.match;
    const Info& info = match.engineStateInfo;
    if (!live.IsIn({SUB_START}) || info.get(key::team, NO_SIDE) != player.team.homeAway) return {};
    const float way = v3d::distXY(player.livePosition, cPlaces::subEntrance[player.team.dirIndex]);
    const float left = match.nextStateTime - match.time - live.liveTime;
    const float share =
        std::clamp(std::min({2 - way / near, live.liveTime / slowly, left / slowly}), 0.0f, 1.0f);
    for (const auto& [whose, first, next] : lanes) {
        const std::vector<int> numbers = info.get(whose);
        const auto found = std::ranges::find(numbers, player.playerNum);
        if (found != numbers.end())
            return {share * (first + next * static_cast<float>(found - numbers.begin())), 0, 0};
    }
    return {};
}

// The match counts by the middle of a man who waits for a penalty: his feet stay behind the line, too.
Vec3 MatchPeople::behindArc(const cPlayer& player) const {
    constexpr float arc = 9.15f, feet = 0.7f; // metres
    const v3d* const spot = live.match->engineStateInfo.find(key::kickPos);
    if (!spot || !live.IsIn({PENALTY_RUN_DOWN, PENALTY_RUN_UP, PENALTY})) return {};
    const Vec3 way = matchview::flat(fromPitch(player.livePosition) - fromPitch(*spot));
    const float inside = arc + feet - matchview::length(way);
    return inside > 0 && inside < 2 * feet ? matchview::direction(way) * inside : Vec3{};
}

// The point of somebody's body, seen from above, that is nearest to a place: he may lie
Vec3 MatchPeople::bodyNear(int row, Vec3 at) const {
    const matchview::FigureCast& people = view.people;
    const Vec3 feet = matchview::flat(
        mix(people.ballOfFoot(row, matchview::Left), people.ballOfFoot(row, matchview::Right), 0.5f));
    const Vec3 body = matchview::flat(people.head(row)) - feet;
    return feet + body * std::clamp(dot(at - feet, body) / std::max(dot(body, body), 0.01f), 0.0f, 1.0f);
}

// Everybody steps out of the way of whoever lies there. Who stands or comes is the match's care while it is
// played, but it lets all of them, and the ball, run through an official.
Vec3 MatchPeople::giveWay(int row, Vec3 at) const {
    constexpr float stands = 1.3f; // metres, of his eyes
    const matchview::FigureCast& people = view.people;
    if (people.head(row).y < stands) return {};
    const bool heedsAll = row >= Referee || live.Lingers();
    const Vec3 goes = people.asked(row).velocity(), aside = shown[row].aside;
    Vec3 wanted;
    if (row >= Referee && !holder) wanted = letPass(view.ball.at - at, ballGoes - goes, aside);
    for (int other = 0; other <= Physio; ++other) {
        if (other == row || !people.isShown(other) || (!heedsAll && people.head(other).y > stands)) continue;
        const Vec3 step = letPass(bodyNear(other, at) - at, people.asked(other).velocity() - goes, aside);
        if (matchview::length(step) > matchview::length(wanted)) wanted = step;
    }
    return wanted;
}

// No faster than feet can, and never at once; after a cut he stands there.
Vec3 MatchPeople::stepAside(int row, Vec3 wanted) {
    constexpr float fastest = 4, hurries = 14, pushes = 22; // m/s, 1 / s, m/s2
    Shown& now = shown[row];
    if (!now.at) return now.steps = {}, now.aside = wanted;
    const Vec3 left = wanted - now.aside;
    const float seconds = live.frameTime * live.timeScale;
    now.steps += atMost(atMost(left * hurries, fastest) - now.steps, pushes * seconds);
    now.aside += hurries * seconds < 1 ? now.steps * seconds : atMost(left, fastest * seconds);
    return now.aside;
}

// A side step is part of his run, not on top of it.
Vec3 MatchPeople::keepPace(int row, Vec3 place, float fastest) {
    constexpr float Put = 4; // metres: he is put somewhere else
    std::optional<Vec3>& at = shown[row].at;
    const Vec3 way = place - at.value_or(place);
    const float size = matchview::length(way), most = fastest * live.frameTime * live.timeScale;
    at = size > most && size < most + Put ? *at + way * (most / size) : place;
    return *at;
}

// Where people would run through each other they step aside, and to a ball that they play; while play rests
// nobody stands on a man who has been brought down.
Vec3 MatchPeople::placeOf(const cPlayer& player) {
    const int row = rowOf(player);
    const bool rests = live.match->action == actions::FOUL || live.match->engineState >= OUT_OF_PLAY;
    const Vec3 at = fromPitch(player.livePosition), apart = fromPitch(player.collisionInfo.offset);
    Vec3 wanted = apart + fromPitch(touches.stepOf(player)) + behindArc(player);
    if (rests) wanted += giveWay(row, at + apart);
    return keepPace(row, at + stepAside(row, wanted), topSpeed(player));
}
