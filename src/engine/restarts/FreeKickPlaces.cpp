// How both sides wait for a free kick into the box: a second man at the ball, a line of attackers, markers.
#include "engine/restarts/RestartMoves.h"

#include <algorithm>

using namespace restarts;

namespace {

constexpr float WALK = 4;

float signOf(float x) {
    return x < 0 ? -1.0f : 1.0f;
}

} // namespace

float cTeam::freekickFormations(std::string_view type, const v3d& kickPos, const v3d& formationPoint,
                                float time) {
    constexpr float attackFrom = 15;
    const auto direction = static_cast<float>(goalDirection);
    const float x = kickPos.x * direction;
    cFormation::cFormationOptions options{.destOffside = true, .speed = 4};
    v3d point = formationPoint;
    if (type == "wide") return wideFreeKickPositioning(kickPos, time);
    if (type == "indirect" && x < attackFrom) {
        options.freeKick = true;
    } else {
        options.pullScale = 1;
        point = {45 * direction, 0, 0};
        if (cPlayer* keeper = otherTeam->teamPos.find(1))
            keeper->move({50.5f * direction, -0.25f * signOf(kickPos.y), 0}, 1, WALK, 0);
        time = std::max(time, buildFreekickCentre(kickPos));
        time = std::max(time, buildFreekickLine(kickPos));
        match.nextTeamInPlay = match.teamInPlay;
        match.nextPlayerOnBall = match.playerOnBall;
        otherTeam->markPlayers(time, true);
    }
    time = std::max(time, formationToBallPos(point, homeAway, options));
    cFormation::cFormationOptions others{.speed = 4};
    for (int num : match.engineStateInfo.get(key::wallPlayers)) {
        if (const cPlayer* player = otherTeam->players.find(num))
            others.playersToIgnore.push_back(player->teamPos);
    }
    time = std::max(time, otherTeam->formationToBallPos(point, homeAway, others));
    time = std::max(time, otherTeam->fixEncroachment(kickPos, cMatchSetup::dimensions.wall, ""));
    if (x > 0) otherTeam->fixDeepDefenders(kickPos, time);
    match.adjustRunSpeeds(time);
    return time;
}

// The second man at the ball, two who stay back, and one opponent who waits for a counter-attack.
float cTeam::buildFreekickCentre(const v3d& kickPos) {
    constexpr int lastOutfielder = 10;
    cRand& rand = match.rand;
    float longest = SHORTEST;
    const auto send = [&](cTeam& side, int position, const v3d& to, float spread) -> cPlayer* {
        cPlayer* player = side.teamPos.find(position);
        if (!player || player->hasRun()) return nullptr;
        const v3d around = rand.randXY(spread);
        longest = std::max(longest, player->move(to + around, 1, WALK, 0));
        return player;
    };
    match.freeKickSidekick = -1;
    const v3d beside = kickPos + v3d{-3.5f * signOf(kickPos.x), -3 * signOf(kickPos.y), 0};
    for (int position = 2; position <= lastOutfielder; ++position) {
        if (const cPlayer* sidekick = send(*this, position, beside, 1.5f)) {
            match.freeKickSidekick = sidekick->playerNum;
            break;
        }
    }
    send(*this, 2, {0, -5, 0}, 3.75f);
    send(*this, 3, {0, 5, 0}, 3.75f);
    for (int position = numStarting; position >= 2; --position) {
        if (send(*otherTeam, position, {}, 2.75f)) break;
    }
    return longest;
}

v3d cTeam::getFreeKickLineStart(const v3d& kickPos) {
    constexpr float inside = 10, nearest = 36;
    v3d start = kickPos + otherTeam->getWallOffset(kickPos);
    start.y += kickPos.y > 0 ? -inside : inside;
    if (std::abs(start.x) < nearest) start.x = nearest * static_cast<float>(goalDirection);
    return start;
}

float cTeam::buildFreekickLine(const v3d& kickPos) {
    // From one man to the next, along the attack and across the pitch
    constexpr std::array<v2d, 10> steps{{{0.1f, 3},
                                         {-0.15f, 2.5f},
                                         {0.1f, 2.5f},
                                         {0.35f, 3},
                                         {-0.25f, 2.5f},
                                         {0.2f, 3},
                                         {-0.15f, 2},
                                         {0.1f, 4},
                                         {-0.2f, 2.5f},
                                         {-0.25f, 2}}};
    constexpr float spread = 1.75f, staysBack = 0.25f, run = 10;
    constexpr int firstAttacker = 6;
    cRand& rand = match.rand;
    std::size_t index = rand.Next() % steps.size();
    const float across = kickPos.y > 0 ? -1.0f : 1.0f;
    const auto direction = static_cast<float>(goalDirection);
    const bool isKicked = match.engineState == engineStates::FREE_KICK;
    v3d place = getFreeKickLineStart(kickPos);
    float longest = SHORTEST;
    for (int position = numStarting; position >= firstAttacker; --position) {
        cPlayer* player = teamPos.find(position);
        if (!player || player->hasRun()) continue;
        v3d spot = place + rand.randXY(spread);
        if (isKicked && rand.Float() > staysBack) {
            spot += v3d{15 * direction, -8 * across, 0};
            rand.Float();
        }
        longest = std::max(longest, player->move(spot, 1, isKicked ? run : WALK, 0));
        place += v3d{steps[index].x * direction, steps[index].y * across, 0};
        index = (index + 1) % steps.size();
    }
    return longest;
}
