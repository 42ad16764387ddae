#include "engine/restarts/RestartMoves.h"

#include <algorithm>

v3d cTeam::getFreeKickNearPost(const v3d& ball, float yOffset, int direction) {
    const int end = direction > 0;
    v3d post = ball.y > 0 ? cPlaces::backPost[end] : cPlaces::frontPost[end];
    post.y += ball.y > 0 ? yOffset : -yOffset;
    return post;
}

v3d cTeam::getWallOffset(const v3d& kickPos) {
    constexpr float outsidePost = 1;
    const v3d post = getFreeKickNearPost(kickPos, outsidePost, otherTeam->goalDirection);
    return v3d::normScale(v3d::flattenZ(post - kickPos), cMatchSetup::dimensions.wall);
}

// The last men of the line-up stand in it, without the keeper and the most advanced one, who waits for a
// counter-attack.
float cTeam::buildWall(const v3d& kickPos, int count, std::vector<int>& wallPlayers) {
    constexpr float overlap = 1.2f, spacing = 0.75f, behindGoalLine = 52.5f;
    constexpr float quarterTurn = 1.5707964f;
    const v3d offset = getWallOffset(kickPos);
    const bool turnsRight = (otherTeam->goalDirection < 0) == (kickPos.y > 0);
    const v3d sideways = v3d::normalize(v3d::rotateXY(offset, turnsRight ? -quarterTurn : quarterTurn));
    const v3d start = v3d::flattenZ(kickPos) + offset - sideways * overlap;

    const auto advance = [&](const PlayerMap::Entry& entry) {
        return entry.player->getPosition(0).x * static_cast<float>(goalDirection);
    };
    const auto mostAdvanced = std::ranges::max_element(teamPos, {}, advance);
    std::vector<cPlayer*> wall;
    for (const auto& [position, player] : teamPos) {
        const bool stays = player->isKeeper() || player == mostAdvanced->player || player->isIndependent(0);
        if (!stays) wall.push_back(player);
    }
    if (static_cast<int>(wall.size()) > count) wall.erase(wall.begin(), wall.end() - count);

    float time = 0;
    for (std::size_t i = 0; i < wall.size(); ++i) {
        const v3d spot = start + sideways * (static_cast<float>(i) * spacing);
        if (std::abs(spot.x) >= behindGoalLine) continue;
        time = std::max(time, wall[i]->moveAndRotate(spot, 1, cRun::jogSpeed, 0));
        wallPlayers.push_back(wall[i]->playerNum);
    }
    return time;
}

void cTeam::freezeWall(const v3d& kickPos, bool jump) {
    constexpr float standing = 10, beforeKick = 0.3f, jumpSpread = 0.25f;
    for (int num : match.engineStateInfo.get(key::wallPlayers)) {
        cPlayer* player = players.find(num);
        if (!player) continue;
        player->playerMoved(false);
        restarts::standAt(*player, player->getPosition(0), standing);
        restarts::turnTowards(*player, kickPos);
        if (!jump) continue;
        const float draw = match.rand.Float();
        player->AddPlayerAnimation(PlayerAnimation::WALL_JUMP,
                                   match.time - beforeKick + (draw - 0.5f) * jumpSpread);
    }
}
