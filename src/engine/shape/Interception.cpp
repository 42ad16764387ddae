#include "engine/shape/ShapeMath.h"
#include "engine/shape/cTeam.h"
#include "engine/timeline/cMatch.h"

#include <algorithm>

using namespace shape;

namespace {

constexpr float NOBODY_ASKED = -100000;
constexpr float NEAR_THE_PATH = 15; // metres: who is asked first
constexpr float NEVER = 10000;      // seconds

// Asks one player after the other; who comes later must be there at least as early.
struct Search {
    const cTeam::PathCheck& path;
    cInterception found{nullptr, -1, NOBODY_ASKED};
    int last = path.first;

    void ask(cPlayer& player, float flatTolerance) {
        const float answer =
            player.interceptPointList(path.idxList, path.posList, last, path.timeStep, path.tolerance,
                                      flatTolerance, path.speed, path.interval, path.extraTime);
        if (answer >= 0) {
            last = static_cast<int>(answer);
            found = {&player, last, 0};
        } else if (!found.player) {
            found.space = std::max(found.space, answer);
        }
    }
};

} // namespace

cInterception cTeam::checkInterception(const PathCheck& path) {
    if (path.first < 0) return {};
    const v3d middle = (path.posList[0] + path.posList[path.idxList[path.first]]) * 0.5f;
    std::array<cPlayer*, numStarting + 1> near, far;
    int nearCount = 0, farCount = 0;
    for (const auto& [position, player] : teamPos) {
        if (contains(path.ignore, player->playerNum)) continue;
        const bool isNear =
            v3d::distSquared(player->getPosition(path.interval), middle) < NEAR_THE_PATH * NEAR_THE_PATH;
        if (isNear)
            near[nearCount++] = player;
        else
            far[farCount++] = player;
    }
    Search search{path};
    while (nearCount > 0) search.ask(*near[--nearCount], path.flatTolerance);
    while (farCount > 0) search.ask(*far[--farCount], path.flatTolerance);
    return search.found;
}

cInterception cTeam::shotCheckInterception(const PathCheck& path) {
    if (path.first < 0) return {};
    Search search{path};
    for (const auto& [position, player] : teamPos) {
        if (!contains(path.ignore, player->playerNum)) search.ask(*player, player->getFlatTolerance());
    }
    return search.found;
}

std::optional<cPlayResult> cTeam::sliderCheckInterception(const PathCheck& path) {
    std::optional<cPlayResult> earliest;
    if (path.first < 0) return earliest;
    for (const auto& [number, player] : players) {
        if (player->getIndyType(0) != indyTypes::SLIDING) continue;
        std::optional<cPlayResult> slide = player->sliderInterceptPointList(
            path.idxList, path.posList, path.first, path.timeStep, path.tolerance, 0);
        if (slide && slide->t < (earliest ? earliest->t : 100)) earliest = std::move(slide);
    }
    return earliest;
}

cClosestPlayer cTeam::firstToPoint(const v3d& point, std::span<const int> ignore, float interval) {
    cClosestPlayer first{nullptr, NEVER};
    for (const auto& [position, player] : teamPos) {
        if (contains(ignore, player->playerNum)) continue;
        const float time = player->getInterceptPointTime(point, interval);
        if (time < first.time) first = {player, time};
    }
    return first;
}

// One steps into a dribbler's way, as far up the pitch as the side presses.
cPlayer* cTeam::block(cPlayer& attacker, float time) {
    const float depth = attacker.team.pitchPos(attacker.getPosition(0)).x;
    if (inst.pressingid == 2 && depth < -10) return nullptr;
    if (inst.pressingid == 1 && depth < 15) return nullptr;

    const v3d point = attacker.getPosition(time == 0 ? 1.7f : time);
    cPlayer* blocker = firstToPoint(point, std::array{getKeeperNum()}, 0).player;
    if (!blocker) return nullptr;
    const float duration = blocker->move(point, 1, blocker->maxSpeed(true), 0);
    const float end = blocker->getRunEndTime();
    if (time > 0 && duration > 0 && duration < time && end > 0.0001f) blocker->run.scale(time / end);
    attacker.blockerNum = blocker->playerNum;
    return blocker;
}

cInterceptors cTeam::getInterceptors(const v3d& start, const v3d& end, std::span<cPlayer* const> candidates,
                                     float minRatio, float interval) {
    cInterceptors result;
    for (std::size_t i = 0; i < candidates.size(); ++i) {
        const v3d at = v3d::flattenZ(candidates[i]->getPosition(interval));
        const cMinPath path = v3d::minPathToLine(at, start, end);
        const float ballTime = path.dStartToIntercept / cMatchSetup::kick.strike.max;
        const float ownTime = path.dPointToIntercept / cRun::sprintSpeed;
        const float ratio = ballTime / ownTime;
        if (ratio > minRatio) {
            result.interceptors.push_back({candidates[i]->playerNum, path.vIntercept, ratio,
                                           path.dPointToIntercept, ownTime, path.dStartToIntercept,
                                           ballTime});
        }
        if (ratio > result.bestRatio) {
            result.bestRatio = ratio;
            result.bestRatioIndex = static_cast<int>(i);
        }
    }
    return result;
}
