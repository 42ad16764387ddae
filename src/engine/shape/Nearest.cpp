/*
 * Finds which players of a side stand within a circle or nearest to a point. The searches walk
 * either teamPos, asking each player for his position at a given time, or the filled front of
 * quickTeamPos, reading the stored start or end place of the state. Some measure in squares, one
 * along the axes, so a dist in one result can't be compared with that of another search. Where
 * nobody is found, the answer is an empty list, a null player or the number 0.
 */
#include "engine/shape/ShapeMath.h"
#include "engine/shape/cTeam.h"
#include "engine/timeline/cMatch.h"

#include <algorithm>
#include <limits>

using namespace shape;

namespace {

// Larger than a real distance, so the first one measured wins; in getClosestPlayers it also marks
// a candidate not measured yet.
constexpr float ENDLESS = std::numeric_limits<float>::infinity();

const v3d& placeOf(const cPlayer& player, bool startOfState) {
    return startOfState ? player.startPosition : player.stateEndPosition;
}

} // namespace

std::vector<int> cTeam::getPlayersInCircle(const v3d& centre, float radius, std::span<const int> ignore,
                                           float interval) {
    std::vector<int> inside;
    for (const auto& [position, player] : teamPos) {
        if (contains(ignore, player->playerNum)) continue;
        // Height doesn't count here, and a player exactly on the edge is outside.
        if (v3d::distXY(player->getPosition(interval), centre) < radius) inside.push_back(player->playerNum);
    }
    return inside;
}

std::vector<cPlayer*> cTeam::GetPlayersInCircle(const v3d& point, float radius, float interval) {
    std::vector<cPlayer*> inside;
    for (const auto& [position, player] : teamPos) {
        // Comparing squares saves the root; a negative radius would therefore act like a positive
        // one.
        if (v3d::distSquared(player->getPosition(interval), point) < radius * radius)
            inside.push_back(player);
    }
    return inside;
}

int cTeam::CountPlayersInCircle(const v3d& point, float radius, float interval) {
    return static_cast<int>(std::count_if(teamPos.begin(), teamPos.end(), [&](const PlayerMap::Entry& entry) {
        return v3d::distSquared(entry.player->getPosition(interval), point) < radius * radius;
    }));
}

std::vector<cPlayer*> cTeam::GetPlayersInCircleQuick(const v3d& point, float radius, int ignorePos,
                                                     bool startOfState) {
    std::vector<cPlayer*> inside;
    for (cPlayer* player : std::span(quickTeamPos).first(quickTeamLength)) {
        // This is a position in the team, not a player's number; processPlayerInControl passes -1
        // to leave nobody out.
        if (player->teamPos == ignorePos) continue;
        if (v3d::distSquared(placeOf(*player, startOfState), point) < radius * radius)
            inside.push_back(player);
    }
    return inside;
}

cNearest cTeam::GetNearestPlayerQuick(const v3d& point, int ignorePos, bool startOfState) {
    // The limit and the dist handed back are squares, so 100000 reaches about 316 metres.
    cNearest nearest{nullptr, 100000};
    for (cPlayer* player : std::span(quickTeamPos).first(quickTeamLength)) {
        if (player->teamPos == ignorePos) continue;
        const float squared = v3d::distSquared(placeOf(*player, startOfState), point);
        if (squared < nearest.dist) nearest = {player, squared};
    }
    return nearest;
}

// The second one never stands beyond the limit, the closest may.
std::array<int, 2> cTeam::getClosestPlayers(const v3d& pos, std::span<const int> ignore,
                                            const PointsByNumber& overrides, const FormationPoints* positions,
                                            float xLimit) {
    struct Candidate {
        int number = 0;
        float dist = ENDLESS;
        float x = 0; // in the direction of play
    };
    // An override by player number comes first, then the formation point, and without a formation
    // the position at time 0. Team positions count from 1, the points from 0.
    auto placeOfCandidate = [&](const cPlayer& player) -> v3d {
        for (const auto& [number, place] : overrides) {
            if (number == player.playerNum) return place;
        }
        if (!positions) return cached(player.playerNum).getPosition(0);
        const v2d& place = (*positions)[player.teamPos - 1];
        return {place.x, place.y, 0};
    };
    const std::vector<int> candidates = getPlayersOnPitch(ignore);
    // Needs two players left after ignore, since at() throws otherwise.
    Candidate closest{candidates.at(0)}, second{candidates.at(1)};
    for (int number : candidates) {
        const v3d place = placeOfCandidate(cached(number));
        // Turned by goalDirection, x grows towards the opponent's goal for both sides, and so must
        // xLimit.
        const Candidate now{number, v3d::dist(place, pos), place.x * static_cast<float>(goalDirection)};
        if (now.dist < closest.dist) {
            // The old closest moves down only if he was measured and is within the limit. With
            // xLimit 30, a man 8 away at x 35 who is beaten by one 5 away drops out instead of
            // becoming second.
            if (closest.dist < ENDLESS && closest.x <= xLimit) second = closest;
            closest = now;
        } else if (now.dist < second.dist && now.x <= xLimit) {
            second = now;
        }
    }
    return {closest.number, second.number};
}

int cTeam::getClosestPlayerLive(const v3d& pos) {
    const auto nearest = std::min_element(teamPos.begin(), teamPos.end(),
                                          [&](const PlayerMap::Entry& a, const PlayerMap::Entry& b) {
                                              return v3d::distSquared(a.player->livePosition, pos)
                                                     < v3d::distSquared(b.player->livePosition, pos);
                                          });
    // An empty side yields 0, and of equally near players the first in the map wins.
    return nearest == teamPos.end() ? 0 : nearest->player->playerNum;
}

int cTeam::getClosePlayer(const v3d& pos, float t, std::span<const int> ignore) {
    const cPlayer* player = getClosePlayer2(pos, t, ignore).player;
    return player ? player->playerNum : 0;
}

// By the way along both axes, not as the crow flies
cNearest cTeam::getClosePlayer2(const v3d& pos, float t, std::span<const int> ignore) {
    cNearest nearest{nullptr, ENDLESS};
    for (const auto& [position, player] : teamPos) {
        if (contains(ignore, player->playerNum)) continue;
        const v3d way = player->getPosition(t) - pos;
        // A way of 3 by 4 counts as 7, not 5; height is left out.
        const float length = std::abs(way.x) + std::abs(way.y);
        if (length < nearest.dist) nearest = {player, length};
    }
    return nearest;
}

std::vector<int> cTeam::getIndependent(bool useTeamPos) {
    std::vector<int> busy;
    for (const auto& [position, player] : teamPos) {
        // useTeamPos decides whether positions or player numbers come back, so the caller must
        // read the list accordingly.
        if (player->isIndependent(0)) busy.push_back(useTeamPos ? position : player->playerNum);
    }
    return busy;
}
