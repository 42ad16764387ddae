#include "engine/people/ReachModel.h"
#include "engine/people/cPlayer.h"
#include "engine/timeline/cMatch.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr int LAST_SAMPLE = cBall::POS_LIST_SIZE - 2;
constexpr int LATEST_FIND = 400;
constexpr int LONGEST_FIND = 40;    // samples over which a find is followed
constexpr float KEEPER_BONUS = 3;   // metres for which his team-mates leave him the ball
constexpr float KEEPERS_ROAM = 20;  // a modern keeper leaves his area up to there
constexpr float SLOW_BALL = 16;     // m/s that a receiver running forwards waits for
constexpr float FASTEST_TURNER = 6; // m/s at which he still turns to the ball

bool inOwnArea(const cPlayer& keeper, const v3d& point) {
    return cSoccerEngine::inPenaltyArea(point, -keeper.team.goalDirection);
}

float toOwnGoal(const cPlayer& player, const v3d& point) {
    return v3d::distXY(point, cPlaces::goal[player.team.dirIndex]);
}

bool isBelow(const v3d& point) {
    return point.z < cPlayer::maxHeightChest;
}

// Goes along the samples of a kick and asks everybody at each of them.
class Search {
  public:
    float delivery = 0; // of a cross

    Search(cPlayer& searching, std::span<cPlayer* const> candidates, float timeStep, float tolerance,
           std::array<bool, 2> canHeader, bool controlling, float extraTime)
        : searching(searching), candidates(candidates), ball(searching.match.ball), timeStep(timeStep),
          tolerance(tolerance), canHeader(canHeader), controlling(controlling), extraTime(extraTime) {}

    cInterceptPointGenResult run(const p3d& flight, PruneUp pruneUp) {
        FlightSampler sampler(flight, timeStep);
        ball.posList[0] = flight.kickPosition;
        rising = pruneUp;
        const bool startsOutside = !cSoccerEngine::isOnPitch(ball.posList[0], 0);
        for (int i = 1; i <= LAST_SAMPLE; ++i) {
            ball.posList[i] = sampler.next();
            ball.posListLength = i + 1;
            if (ball.posList[i].z <= ball.posList[i - 1].z) rising = PruneUp::NOBODY;
            const bool outside = !cSoccerEngine::isOnPitch(ball.posList[i], 0);
            if (outside && (!startsOutside || i > 1) && leavesPitch(i)) return end(i);
            if (askAll(i)) return end(i);
            if (found.player0 && (i > LATEST_FIND || !alive || i > found.index0 + LONGEST_FIND))
                return end(i);
        }
        found.player0 = searching.match.team(HOME).teamPos.find(1);
        found.index0 = LAST_SAMPLE;
        return end(LAST_SAMPLE);
    }

  private:
    cPlayer& searching;
    std::span<cPlayer* const> candidates;
    cBall& ball;
    float timeStep;
    float tolerance;
    std::array<bool, 2> canHeader;
    bool controlling;
    float extraTime;
    PruneUp rising = PruneUp::NOBODY;
    std::array<float, 2> reachHeight{};
    cInterceptPointGenResult found;
    bool alive = false; // the find still holds at this sample

    cInterceptPointGenResult end(int i) {
        found.index1 = i;
        return std::move(found);
    }

    bool leavesPitch(int i) {
        const std::optional<cCollisionInfo> collision = p3d::collidePoints(ball, i + 1, true, timeStep, 0, i);
        if (collision && !found.player0) found.collInfo = collision;
        return collision.has_value();
    }

    void setReach(int i) {
        const auto& jumps = meConst::JUMP_HEIGHT_LIST;
        const int steps = static_cast<int>(static_cast<float>(i) * timeStep / meConst::gTimeStep);
        const float jump = jumps[std::min<std::size_t>(steps, jumps.size() - 1)];
        for (Side side : bothSides) reachHeight[side] = searching.height() + (canHeader[side] ? jump : 0);
    }

    bool isPlayable(const v3d& point) const {
        const bool awkward =
            controlling && point.z > cPlayer::maxHeightFoot && point.z < cPlayer::maxHeightChest;
        return point.z < searching.height() + OVERHEAD && rising != PruneUp::BOTH && !awkward;
    }

    bool reaches(cPlayer& player, int i) {
        const v3d& point = ball.posList[i];
        const Side side = player.team.homeAway;
        const float sample = static_cast<float>(i);
        const float time = std::max(sample * timeStep + extraTime - lateness(player), 0.0f);
        player.tempInterceptDist = cPerson::OUT_OF_THE_QUESTION;
        return rising != pruneUpOf(side) && point.z <= reachHeight[side]
               && player.interceptPoint(point, time, sample * tolerance, player.genPos, player.genVel);
    }

    // A good cross surprises the opponents, a bad one the mates who don't move well. A keeper hesitates the
    // less, the better he commands his area.
    float lateness(const cPlayer& player) const {
        constexpr float surprise = 0.3f, hesitation = 0.6f; // seconds
        if (delivery == 0) return 0;
        if (&player.team == &searching.team)
            return 2 * surprise * (1 - delivery) * (1 - player.attributes.movement);
        return player.isKeeper() ? hesitation * (1 - player.attributes.commandOfArea) : surprise * delivery;
    }

    bool mayLeaveArea(const cPlayer& player, const v3d& point) const {
        if (!player.isKeeper() || inOwnArea(player, point) || found.player0 == &player) return true;
        return !found.player0 && player.currentTacticalRole == Tactics::PlayerRoles::MODERN_KEEPER
               && toOwnGoal(player, point) < KEEPERS_ROAM;
    }

    // True when the search is over: an opponent gets there, too
    bool askAll(int i) {
        alive = false;
        if (!isPlayable(ball.posList[i])) return false;
        setReach(i);
        found.idxList.push_back(i);
        for (std::size_t n = 0; n < candidates.size(); ++n) {
            cPlayer& player = *candidates[n];
            const bool mate =
                found.player0 && found.player0 != &player && &found.player0->team == &player.team;
            if (mate || !reaches(player, i) || !mayLeaveArea(player, ball.posList[i])) continue;
            if (!found.player0) return take(n, i);
            if (found.player0 == &player)
                alive = true;
            else
                return true;
        }
        return false;
    }

    // The first to reach the ball leaves it to a team-mate who is nearer. True when an opponent contests it.
    bool take(std::size_t n, int i) {
        const v3d& point = ball.posList[i];
        const cTeam& side = candidates[n]->team;
        cPlayer* chosen = candidates[n];
        float closest = v3d::distXY(chosen->genPos, point) - (chosen->isKeeper() ? KEEPER_BONUS : 0);
        float closestOpponent = 0;
        for (cPlayer* player : candidates.subspan(n + 1)) {
            const bool reached = reaches(*player, i);
            if (&player->team != &side)
                found.minInterceptDist = std::max(found.minInterceptDist, player->tempInterceptDist);
            if (!reached || !mayLeaveArea(*player, point)) continue;
            const float dist = v3d::distXY(player->genPos, point);
            if (&player->team == &side && dist < closest) {
                chosen = player;
                closest = dist;
            } else if (&player->team != &side && (!found.player1 || dist < closestOpponent)) {
                found.player1 = player;
                closestOpponent = dist;
            }
        }
        found.player0 = chosen;
        found.index0 = i;
        alive = true;
        return found.player1 != nullptr;
    }
};

void getReady(std::span<cPlayer* const> players, float interval) {
    for (cPlayer* player : players) {
        player->genPos = player->run.position(interval);
        player->genVel = player->run.velocity(interval);
    }
}

// One kick, from the moment it is struck until somebody has the ball or it is dead.
class Chase {
  public:
    Chase(cPlayer& kicker, const p3d& projectile, const cPlayer::ChaseOptions& options)
        : kicker(kicker), match(kicker.match), ball(match.ball), flight(projectile), options(options),
          ignored(options.ignore) {}

    cPlayResult run() {
        while (true) {
            const std::vector<cPlayer*> candidates = everybody();
            getReady(candidates, 0);
            Search search(kicker, candidates, options.timeStep, 0, {true, true}, options.controlling, 0);
            search.delivery = options.delivery;
            const cInterceptPointGenResult found = search.run(flight, options.pruneUp);
            if (!found.player0) {
                if (!turned && turnsFromOwnGoal(*found.collInfo)) continue;
                return leavesPlay(*found.collInfo);
            }
            if (!found.player1) return taken(*found.player0, nullptr, chooseSample(found));
            if (keeperGivesWay(found)) continue;
            const v3d point = ball.posList[found.index0];
            const cPlayer::cTackleRes duel =
                kicker.tackle(*found.player0, *found.player1, point, timeOf(found.index0));
            return taken(*duel.winner, duel.loser, found.index0);
        }
    }

  private:
    cPlayer& kicker;
    cMatch& match;
    cBall& ball;
    p3d flight;
    cPlayer::ChaseOptions options;
    std::vector<cPlayer*> ignored;
    bool turned = false; // away from the kicker's own goal

    float timeOf(int sample) const { return static_cast<float>(sample) * options.timeStep; }

    std::vector<cPlayer*> everybody() const {
        std::vector<cPlayer*> candidates;
        candidates.reserve(2 * cTeam::numStarting);
        for (int position = 1; position <= cTeam::numStarting; ++position) {
            for (const cTeam* team : {&kicker.team, kicker.team.otherTeam}) {
                cPlayer* player = team->teamPos.find(position);
                if (player && std::find(ignored.begin(), ignored.end(), player) == ignored.end()) {
                    candidates.push_back(player);
                }
            }
        }
        return candidates;
    }

    // Nobody kicks the ball into his own goal: it goes across the pitch instead.
    bool turnsFromOwnGoal(const cCollisionInfo& collision) {
        const bool goal = collision.hitBoundary && collision.boundaryInfo.line == cCollisionInfo::GOAL;
        if (!goal || kicker.isKeeper()
            || match.whoseGoal(collision.boundaryInfo.side) == kicker.team.homeAway) {
            return false;
        }
        flight = kicker.calcFreeBall({0, 4, 0}, meConst::BALL_GRAVITY);
        ball.kick(flight, false, false);
        options.backPass = options.controlling = false;
        return turned = true;
    }

    cPlayResult leavesPlay(const cCollisionInfo& collision) {
        cPlayer::DeadBall dead = kicker.createDeadBallEngineStateInfo(collision);
        if (dead.engineState == engineStates::GOAL && collision.t > 0.01f) {
            if (std::optional<cPlayResult> save = savedOnTheLine(collision)) return *save;
        }
        return {std::max(collision.t, 0.01f), dead.engineState, dead.engineStateInfo,
                kicker.team.homeAway,         actions::NONE,    kicker.playerNum};
    }

    std::optional<cPlayResult> savedOnTheLine(const cCollisionInfo& collision) {
        const Side attacking = match.whoseGoal(collision.boundaryInfo.side);
        cPlayer* keeper = match.team(otherTeam(attacking)).teamPos.find(1);
        const float time = collision.t - 0.005f;
        if (!keeper || keeper->isIndependent(0) || !keeper->interceptPoint(collision.pPos, time, 0.5f, 0))
            return {};
        v3d point = collision.pPos;
        point.x -= std::copysign(0.01f, point.x);
        keeper->appendRun(point, 2, 0, time);
        keeper->run.stopAtEnd(50);
        keeper->interceptRotate(flight.kickPosition, point, time);
        return cPlayResult{time,
                           engineStates::PLAYER_IN_CONTROL,
                           {},
                           keeper->team.homeAway,
                           actions::PASS,
                           keeper->playerNum};
    }

    // The receiver doesn't always take the first chance: he lets the ball drop, come to him or slow down.
    int chooseSample(const cInterceptPointGenResult& found) const {
        const cPlayer& receiver = *found.player0;
        const int latest = std::max(found.index0, found.index1 - 1);
        int sample = found.index0;
        if (!receiver.isKeeper() && !isBelow(ball.posList[sample])) {
            const auto low = std::find_if(&ball.posList[sample], &ball.posList[latest] + 1, isBelow);
            if (low <= &ball.posList[latest]) sample = static_cast<int>(low - ball.posList.data());
        }
        if (options.backPass || receiver.isKeeper()) return nearestSample(receiver, sample, latest);
        const bool forwards = flight.kickVelocity.x * static_cast<float>(receiver.team.goalDirection) > 0;
        if (!options.throwin && !forwards) return sample;
        const int last = std::max(sample, found.index1 - 3);
        const float fast = SLOW_BALL * options.timeStep;
        while (sample < last && v3d::dist(ball.posList[sample], ball.posList[sample + 1]) > fast) ++sample;
        return sample;
    }

    int nearestSample(const cPlayer& receiver, int from, int to) const {
        int nearest = from;
        for (int i = from + 1; i < to; ++i) {
            const bool nearer = v3d::distSquared(ball.posList[i], receiver.startPosition)
                                < v3d::distSquared(ball.posList[nearest], receiver.startPosition);
            if (nearer) nearest = i;
        }
        return nearest;
    }

    // Far from his goal a keeper leaves a contested ball to a team-mate who comes in time.
    bool keeperGivesWay(const cInterceptPointGenResult& found) {
        const v3d point = ball.posList[found.index0];
        for (cPlayer* keeper : {found.player0, found.player1}) {
            if (!keeper->isKeeper()) continue;
            const float dist = toOwnGoal(*keeper, point);
            const bool far = dist > 15 || (dist > 8 && match.rand.Float() > keeper->attributes.commandOfArea);
            if (!far) continue;
            const cClosestPlayer mate = keeper->team.firstToPoint(point, std::array{keeper->playerNum}, 0);
            if (!mate.player || mate.time > timeOf(found.index0 + 1)) continue;
            ignored.push_back(keeper);
            return true;
        }
        return false;
    }

    cPlayResult taken(cPlayer& receiver, cPlayer* loser, int sample) {
        const float time = timeOf(sample);
        const v3d point = ball.posList[sample];
        Info info{
            {key::type, "tackle"}, {key::interceptVel, v3d{}}, {key::targetedPlayer, match.kickReceiverTemp}};
        if (options.controlling) receiver.PlayControlAnimation(time);
        receiver.appendRun(point, 2, receiver.maxSpeed(true), time);
        receiver.run.stopAtEnd(50);
        turnTo(receiver, point, time);
        if (loser) {
            if (options.challenge) challenge(*loser, receiver, sample);
            cPlayer::createFoulCheck(*loser, receiver, tackleTypes::FIFTY_FIFTY, info);
            if (match.rand.Float() < 0.2f) info.set(key::fallOver, loser);
        }
        const bool won = &receiver.team != &kicker.team;
        return {std::max(time, 0.01f),  engineStates::PLAYER_IN_CONTROL,          info,
                receiver.team.homeAway, won ? actions::INTERCEPT : actions::PASS, receiver.playerNum};
    }

    void turnTo(cPlayer& player, const v3d& point, float time) {
        if (&player == &kicker)
            player.rot = cRot::rotFromRun(player.run, player.rot.angle(0), 5);
        else
            player.interceptRotate(kicker.getPosition(0), point, time);
    }

    // Who lost the duel comes too, half a metre short, and goes up for a high ball.
    void challenge(cPlayer& loser, cPlayer& receiver, int sample) {
        const float time = timeOf(sample);
        const v3d point = ball.posList[sample];
        const bool descends = sample > 0 && point.z < ball.posList[sample - 1].z;
        if (descends && point.z > loser.height() - 0.2f) {
            cPlayerAnimation header;
            header.animationID = PlayerAnimation::HEADER;
            header.time = match.time + time;
            header.contactPos = point;
            loser.AddPlayerAnimation(header);
        }
        const float busyUntil = loser.isIndependent(0) ? loser.run.stop : 0;
        const v3d ground = v3d::flattenZ(point);
        loser.appendRun(ground, 2, receiver.maxSpeed(true), time);
        loser.run.offsetFromPos(ground, 0.5f, busyUntil, loser.maxAccel());
        if (&loser != &kicker) loser.interceptRotate(kicker.getPosition(0), point, time);
    }
};

} // namespace

cPlayResult cPlayer::interceptFreeBallNew(const p3d& projectile, const ChaseOptions& options) {
    return Chase(*this, projectile, options).run();
}

cInterceptPointGenResult cPlayer::interceptPointGen(const p3d& projectile,
                                                    std::span<cPlayer* const> candidates, float timeStep,
                                                    float tolerance, std::array<bool, 2> canHeader,
                                                    PruneUp pruneUp, bool controlling, float interval,
                                                    float extraTime) {
    getReady(candidates, interval);
    return Search(*this, candidates, timeStep, tolerance, canHeader, controlling, extraTime)
        .run(projectile, pruneUp);
}

void cPlayer::interceptRotate(const v3d& ballStartPos, const v3d& ballEndPos, float arrivalTime) {
    const v3d vel = run.velocity(arrivalTime);
    if (vel.length() >= FASTEST_TURNER) return;
    const v3d own = getPosition(0);
    const v3d way = v3d::normalize(ballEndPos - ballStartPos);
    const bool passesHim = v3d::dot(ballStartPos - own, ballEndPos - own) < -1;
    const bool ballIsFaster = v3d::dot(vel, way) < match.ball.getVelocity(arrivalTime).length();
    const v3d& look = passesHim && ballIsFaster ? ballStartPos : ballEndPos;
    rot = cRot::moveToTime(rot.angle(0), cRot::vectorToAngle(own, look), rot.angvel(0), arrivalTime, 0, 60,
                           120);
}
