// Where a whole side goes at the set moments of a match: to the kick-off, to the scorer, to the tunnel.
#include "engine/restarts/RestartMoves.h"

#include <algorithm>
#include <limits>

using namespace restarts;

namespace {

constexpr float CIRCLE = cMatchSetup::dimensions.penwall;

v3d outOfCircle(v3d pos, int goalDirection) {
    if (pos.lengthSquared() >= CIRCLE * CIRCLE) return pos;
    if (pos.lengthSquared() == 0) pos.x = static_cast<float>(-goalDirection);
    return v3d::normScale(pos, CIRCLE);
}

float paceOf(cRand& rand, int speed) {
    constexpr std::array<std::string_view, 4> paces{"", "walk", "jog", "sprint"};
    return cRun::randSpeed(rand, paces[speed]);
}

} // namespace

std::array<int, 2> cTeam::returnPlayersToKickOffPositions(const KickOffReturn& how, float* time) {
    constexpr float anywhere = 1000, turnsFrom = 0.5f, turnTime = 15;
    const FormationPoints shape = formationToOwnHalf(formationMetres);
    const std::array<int, 2> nearest = getClosestPlayers({}, {}, {}, &shape, anywhere);
    const bool kicksOff = how.teamInPlay == homeAway;
    float longest = 0;
    for (const auto& [num, player] : players) {
        v3d target = outOfCircle(getFormationPos(player->teamPos - 1, shape), goalDirection);
        if (kicksOff && num == nearest[0])
            target = how.keepKicker ? player->getPosition(0) : v3d{static_cast<float>(-goalDirection), 0, 0};
        if (player->hasRun() || player->getIndyType(0) == indyTypes::OCCUPIED) continue;

        const bool hasToWalk = v3d::distXY(player->startPosition, target) > turnsFrom;
        if (how.speed > 0) {
            const float pace = paceOf(match.rand, how.speed);
            longest = std::max(longest, sendTo(*player, target, pace, SHORTEST));
            if (hasToWalk) turnAlongRun(*player, turnTime);
        } else {
            player->move(target, 0, 0, 0);
            if (how.keepUnmoved) player->playerMoved(false);
        }
        player->runFromFormation = true;
        if (how.faceBall) {
            const v3d end = player->run.endPosition();
            player->rot.append(std::atan2(-end.x, end.y), 0, 0, 1, 0, 0);
        }
    }
    if (time) *time = longest;
    return nearest;
}

float cTeam::returnPlayersToTunnel() {
    constexpr float mouth = 3, farTouchline = 34, intoTunnel = 8, brakes = 100, turnTime = 5;
    float longest = SHORTEST;
    for (const auto& [num, player] : players) {
        v3d target = cPlaces::tunnel;
        const v3d start = player->startPosition;
        if (v3d::distXY(start, target) < mouth || start.y < farTouchline) target.y -= intoTunnel;
        if (v3d::distXY(start, target) <= mouth) continue;
        const float pace = cRun::randSpeed(match.rand, "walk");
        longest = std::max(longest, player->move(target, 1, pace, 0, brakes));
        turnAlongRun(*player, turnTime);
    }
    return longest;
}

float cTeam::standstill(std::span<const int> ignore, float extraDistance) {
    constexpr float braking = 6, beyondLines = 2;
    float longest = SHORTEST;
    for (const auto& [position, player] : teamPos) {
        if (player->hasRun() || std::ranges::find(ignore, player->playerNum) != ignore.end()) continue;
        const v3d vel = player->startVelocity;
        const float speed = vel.length();
        v3d stop = player->startPosition;
        if (speed > 0) stop += vel * ((speed * speed / braking + extraDistance) / speed);
        longest = std::max(longest, player->move(clampToPitch(stop, -beyondLines), 1, 0, 0));
        player->runFromFormation = true;
    }
    return longest;
}

// --- Who comes on takes the place that the interrupted restart wants

FormationPoints cTeam::getSubOnPositions() {
    const EngineState state = match.engineStateInfo.get(key::preInstEs);
    const Info info = match.engineStateInfo.get(key::preInstEsi);
    v3d point = match.ball.getPosition(0);
    switch (state) {
    case engineStates::KICK_OFF_PREPARE:
        return formationToOwnHalf(formationMetres);
    case engineStates::CORNER_RUN_DOWN:
    case engineStates::CORNER_PREPARE:
    case engineStates::CORNER_MOVE_TO_FLAG:
        point = cPlaces::penaltySpot[match.team(match.teamInPlay).attackedEnd()];
        break;
    case engineStates::THROW_IN_PREPARE:
    case engineStates::THROW_IN_RETRIEVE:
        point = info.get(key::pPos);
        break;
    case engineStates::GOAL_KICK_PREPARE:
    case engineStates::GOAL_KICK_RETURN:
        point = {};
        break;
    case engineStates::FREE_KICK_PLAYER_SELECT:
        point = info.get(key::foulPos);
        break;
    default:
        break;
    }
    return formationToPos(pitchPos(v3d::flattenZ(point)), match.teamInPlay, 0);
}

// --- A goal

namespace {

constexpr std::array<v3d, 6> CELEBRATION_POINTS{{{49.5f, 36.5f, 0},
                                                 {49.5f, -36.5f, 0},
                                                 {27, 36.5f, 0},
                                                 {27, -36.5f, 0},
                                                 {49.5f, 24, 0},
                                                 {49.5f, -24, 0}}};

struct Celebration {
    cMatch& match;
    cPlayer* celebrator; // null: an own goal, or he has left the pitch
    v3d point;
    float sprint;
    celebTypes type;
    flourishTypes flourish;
    float end = 5; // of his run

    v3d choosePoint(bool isShootout, int direction);
    void runScorer();
    void slide(const v3d& from);
    void wheelAway(const v3d& from);
    std::vector<cPlayer*> joining(cTeam& side, bool isShootout);
    void join(cPlayer& mate, std::span<const v3d> way, float step);
};

v3d Celebration::choosePoint(bool isShootout, int direction) {
    v3d best = CELEBRATION_POINTS.back();
    if (isShootout) {
        const float side = match.rand.Float() < 0.5f ? 1.0f : -1.0f;
        best = v3d{48.5f, side * 19.5f, 0} + match.rand.randXY(2);
    } else if (celebrator) {
        const v3d from = celebrator->startPosition;
        const auto distance = [&](v3d place) {
            place.x *= static_cast<float>(direction);
            return v3d::distSquaredXY(place, from);
        };
        best = *std::ranges::max_element(CELEBRATION_POINTS, {}, distance);
    }
    best.x *= static_cast<float>(direction);
    return best;
}

void Celebration::slide(const v3d& from) {
    constexpr float shortOf = 8, speed = 8, deceleration = 4;
    sendTo(*celebrator, v3d::distanceFrom(point, shortOf, from), speed, 0);
    const float slideStart = celebrator->run.stop;
    celebrator->run.slowToStop(deceleration, 1);
    celebrator->AddPlayerAnimation({.animationID = PlayerAnimation::CELEBRATION,
                                    .time = match.time + slideStart,
                                    .celebrationType = type});
}

void Celebration::wheelAway(const v3d& from) {
    constexpr float share = 0.7f, shortOf = 3, speed = 7, deceleration = 4, flourishBeforeEnd = 0.5f;
    sendTo(*celebrator, from + (point - from) * share, sprint - 3, 0);
    const float armsUp = celebrator->run.stop;
    celebrator->run.append(v3d::distanceFrom(point, shortOf, from), speed, celebrator->maxiAccel, 1, 0);
    celebrator->run.slowToStop(deceleration, 1);
    celebrator->AddPlayerAnimation(
        {.animationID = PlayerAnimation::CELEBRATION, .time = match.time + armsUp, .celebrationType = type});
    celebrator->AddPlayerAnimation({.animationID = PlayerAnimation::FLOURISH,
                                    .time = match.time + celebrator->run.stop - flourishBeforeEnd,
                                    .celebrationType = static_cast<celebTypes>(flourish)});
}

// A keeper who has dived gets up, and the others come to him.
void Celebration::runScorer() {
    if (celebrator->getIndyType(0) != indyTypes::DIVING) {
        const v3d from = celebrator->getPosition(0);
        const bool slides = type == celebTypes::KNEE_SLIDE || type == celebTypes::CHEST_SLIDE;
        slides ? slide(from) : wheelAway(from);
        turnAlongRun(*celebrator, 15);
    }
    end = celebrator->run.stop;
}

// The nearest ones; after a shoot-out nearly everybody.
std::vector<cPlayer*> Celebration::joining(cTeam& side, bool isShootout) {
    constexpr int fewest = 3, everybody = 10;
    const v3d from = celebrator ? celebrator->getPosition(0) : point;
    std::vector<std::pair<cPlayer*, float>> mates;
    for (const auto& [position, player] : side.teamPos) {
        if (player == celebrator || (player->isIndependent(0) && player->isOnGround(0))) continue;
        mates.emplace_back(player, v3d::distSquaredXY(player->getPosition(0), from));
    }
    const std::size_t count = isShootout ? everybody : fewest + match.rand.Next() % 4;
    while (mates.size() > count)
        mates.erase(std::ranges::max_element(mates, {}, [](auto& mate) { return mate.second; }));
    std::vector<cPlayer*> result;
    for (const auto& [player, distance] : mates) result.push_back(player);
    return result;
}

void Celebration::join(cPlayer& mate, std::span<const v3d> way, float step) {
    constexpr float braking = 5, reaction = 0.2f, slowest = 0.1f, finalBraking = 10;
    cRand& rand = match.rand;
    const auto arms = cSoccerEngine::GetRandomBackgroundFlourish(rand);
    const bool later = rand.Float() < 0.4f;
    const float moment = rand.Float();
    mate.AddPlayerAnimation({.animationID = PlayerAnimation::BACKRGOUND_FLOURISH,
                             .time = match.time + (later ? end * moment : 3 * moment - 1),
                             .celebrationType = static_cast<celebTypes>(arms)});

    const v3d start = mate.startPosition;
    const float spread = std::clamp((v3d::distXY(start, point) - 3) / 3, 1.0f, 5.0f);
    v3d offset = v3d::normScale(v3d::flattenZ(start - point), spread);
    offset += rand.randXY(1.5f);
    cRun run = cRun::runToStop(start, mate.startVelocity, braking);
    if (run.stop > reaction || run.stop == 0) run.chopEnd(reaction);
    for (std::size_t i = 0; i < way.size(); ++i) {
        const v3d next = way[i] + offset;
        const float pace = std::max(slowest, 0.8f * v3d::distXY(run.endPosition(), next) / step);
        run.append(next, std::min({sprint, pace, mate.maxiSpeed}), mate.maxiAccel, 1, 0);
        const float legEnd = reaction + step * static_cast<float>(i + 1);
        if (run.stop > legEnd) run.chopEnd(legEnd);
    }
    run.slowToStop(finalBraking, 1);
    mate.run = std::move(run);
    mate.playerMoved(true);

    const float angle = cRot::vectorToAngle(start, point);
    turnTo(mate, angle);
    mate.rot.combine(cRot::constRot(angle, 0, 15));
}

} // namespace

float cTeam::celebrateGoal(Info goal) {
    constexpr float afterRun = 2, waypoints = 7;
    cRand& rand = match.rand;
    const float sprint = cRun::randSpeed(rand, "sprint");
    cRun::randSpeed(rand, "jog");
    const celebTypes type = cSoccerEngine::GetRandomCelebration(rand);
    const flourishTypes flourish = cSoccerEngine::GetRandomFlourish(rand);
    const bool isShootout = goal.has(key::shootout);
    Celebration party{match, players.find(goal.get(key::celebrator)), {}, sprint, type, flourish};
    party.point = party.choosePoint(isShootout, goal.get(key::goalDirection, goalDirection));
    goal.set(key::celebType, type);
    goal.set(key::celebCount, 0);
    goal.set(key::celebPoint, party.point);
    if (party.celebrator) {
        goal.set(key::runStartPoint, party.celebrator->getPosition(0));
        party.runScorer();
        CELEBRATE_END_TIME = party.end + afterRun;
    }

    const std::vector<cPlayer*> mates = party.joining(*this, isShootout);
    const float step = std::max(SHORTEST, CELEBRATE_END_TIME / waypoints);
    std::array<v3d, 7> way{};
    for (std::size_t i = 0; i < way.size() && party.celebrator; ++i)
        way[i] =
            party.celebrator->run.position(step * static_cast<float>(i + 1) + CELEBRATE_START_DELAY_TIME);
    for (cPlayer* mate : mates) party.join(*mate, way, step);
    return std::clamp(party.end + 4, 6.0f, 11.0f);
}
