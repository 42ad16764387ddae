#include "engine/restarts/RestartMoves.h"

#include <algorithm>
#include <cmath>

namespace {

// Where they wait during a shoot-out, by team position: the keepers beside the goal, the others in the centre
// circle
using Places = std::array<v3d, 11>;
constexpr std::array<Places, 2> SHOOTOUT_PLACES{{{{{53, 18, 0},
                                                   {-1, 8, 0},
                                                   {-5, 7, 0},
                                                   {-5, 6.2f, 0},
                                                   {-4.5f, 5.5f, 0},
                                                   {-4.3f, 4.3f, 0},
                                                   {-3, 3.8f, 0},
                                                   {-3.1f, 2, 0},
                                                   {-2.9f, 1, 0},
                                                   {-5.5f, 2.3f, 0},
                                                   {-5.5f, 5.5f, 0}}},
                                                 {{{53, -18, 0},
                                                   {-1, -1, 0},
                                                   {-1.6f, -2.7f, 0},
                                                   {-2.2f, -5.5f, 0},
                                                   {-3, -3.8f, 0},
                                                   {-3.5f, -4.2f, 0},
                                                   {-4.2f, -4.7f, 0},
                                                   {-4.8f, -5, 0},
                                                   {-5, -2.5f, 0},
                                                   {-4.5f, -6.5f, 0},
                                                   {-5, -7, 0}}}}};

} // namespace

cTeam::KickSpots cTeam::getPenaltyBallAndKickerPos(cPlayer& taker, int direction) {
    constexpr float toEdgeOfBox = 5.5f, leastAngle = 0.08726647f, moreAngle = 0.43633232f;
    cRand& rand = match.rand;
    const int end = direction == 0 ? goalDirection : direction;
    const v3d spot = cPlaces::penaltySpot[end > 0];
    const float near = rand.Float();
    const float wide = rand.Float();
    char foot = taker.attributes.foot;
    if (foot == 'b') foot = rand.list({'r', 'l'});
    const float length = toEdgeOfBox * (0.5f + 0.5f * near);
    const float angle = (leastAngle + moreAngle * wide) * (foot == 'r' ? -1.0f : 1.0f);
    const v3d offset{(end < 1 ? length : -length) * std::cos(angle), length * std::sin(angle), 0};
    return {.kicker = spot + offset, .ball = spot};
}

float cTeam::formationToPenalty(cPlayer& taker, int /*playerOnBall*/) {
    constexpr float shortest = 0.01f, distance = cMatchSetup::dimensions.penwall;
    float time = shortest;
    if (cPlayer* keeper = otherTeam->teamPos.find(1))
        time = std::max(time, keeper->move(cPlaces::goal[attackedEnd()], 1, cRun::jogSpeed, 0));
    const v3d spot = getPenaltyBallAndKickerPos(taker, 0).ball;
    for (cTeam* side : {this, otherTeam}) {
        time = std::max(time, side->formationToBallPos(spot, homeAway));
        time = std::max(time, side->fixEncroachment(spot, distance, "pen"));
    }
    return time;
}

int cTeam::getAvailablePenaltyTaker() {
    if (match.managedTeam == homeAway) {
        const cPlayer* chosen = teamPos.find(inst.penaltytaker + 1);
        if (chosen) return chosen->playerNum;
    }
    return getBestPenaltyTaker(0);
}

int cTeam::getBestPenaltyTaker(int rank) {
    std::vector<PlayerMap::Entry> takers(players.begin(), players.end());
    if (rank >= static_cast<int>(takers.size())) return 0;
    std::ranges::stable_sort(takers, std::greater<>{}, [](const PlayerMap::Entry& entry) {
        return entry.player->attributes.penalties;
    });
    return takers[rank].key;
}

cTeam::PointsByNumber cTeam::getShootoutPositions(int direction) {
    PointsByNumber places;
    for (const auto& [num, player] : players) {
        if (player->hasRun()) continue;
        places.emplace_back(num, v3d::pitchPos(static_cast<float>(direction),
                                               SHOOTOUT_PLACES[homeAway][player->teamPos - 1]));
    }
    return places;
}

int cTeam::getShootoutTakerNum(int kick) {
    const auto takers = static_cast<int>(
        std::min(squad.getPlayersOnPitch().size(), otherTeam->squad.getPlayersOnPitch().size()));
    return takers == 0 ? 0 : getBestPenaltyTaker(kick % takers);
}
