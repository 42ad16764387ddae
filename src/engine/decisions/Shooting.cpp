#include "engine/people/cPlayer.h"
#include "engine/pitch/Lines.h"
#include "engine/timeline/cMatch.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr float SIX_SECONDS = 6; // for which a shot is followed

// A shot from the moment it is struck
struct Shot {
    cPlayer& shooter;
    cMatch& match = shooter.match;
    cTeam& others = *shooter.team.otherTeam;
    specialShotTypes kind;
    int goalDirection;
    v3d ball = match.ball.getPosition(0);
    v3d goal = cPlaces::goal[goalDirection > 0];
    v3d toGoal = goal - ball;
    float dist = toGoal.length();
    bool steep = std::abs(toGoal.y) < std::abs(toGoal.x) * 2.7474774f; // within 70 degrees of straight ahead

    bool isOpenPlay() const { return kind == specialShotTypes::OPEN_PLAY; }
    bool isPenalty() const { return kind == specialShotTypes::PEN; }
};

// What the defence leaves him decides how well he aims: 1 under pressure, 0.1 with time to spare
float hurry(const Shot& shot) {
    const actions before = shot.match.prevAction;
    const bool hadTime = before == actions::DRIBBLE || before == actions::CONTROL
                         || before == actions::HOLD_BALL || before == actions::STANDOFF;
    cPlayer* keeper = shot.others.teamPos.find(1);
    if (hadTime || !keeper) return 0.1f;
    const float field = shot.others.firstToPoint(shot.ball, std::array{keeper->playerNum}, 0).time;
    const float goal = 3 * keeper->getInterceptPointTime(shot.ball, 0);
    return 1 - 1.5f * (std::clamp(std::min(field, goal), 0.2f, 0.8f) - 0.2f);
}

// A miss that people will remember is a near one.
v3d nearMiss(cRand& rand, v3d target) {
    target.z = std::max(target.z, 0.0f);
    if (std::abs(target.y) > POST + 1) target.y = std::copysign(POST + 0.1f + rand.Float(), target.y);
    if (target.z > BAR + 1) target.z = BAR + 0.1f + 2 * rand.Float();
    return target;
}

v3d forcedMiss(cRand& rand, v3d target, float goalLine) {
    if (rand.Float() > 0.5f) {
        target = {goalLine, target.y, 2.52f + 0.5f * rand.Float()};
    } else {
        const float wide = 3.8f + 0.5f * rand.Float();
        target = {goalLine, wide, 3 * rand.Float()};
    }
    if (rand.Float() > 0.5f) target.y = -target.y;
    return target;
}

std::optional<v3d> curlOf(const Shot& shot, shotTypes type, const v3d& target) {
    if (shot.dist <= 18 || type == shotTypes::HEADER || shot.match.host.switches.noShotCurl)
        return std::nullopt;
    const float bend = 0.6f * shot.shooter.attributes.finishing * shot.match.rand.Float();
    const auto direction = static_cast<float>(shot.goalDirection);
    if (shot.kind == specialShotTypes::FREE_KICK) {
        return v3d{15 * (bend - std::copysign(0.6f, shot.ball.y * direction)), 0, 0};
    }
    const float side = std::copysign(1.0f, (shot.steep ? target.y : shot.ball.y) * direction);
    return v3d{15 * side * (bend + 0.4f), 0, 0};
}

// Into the goal, or off the woodwork inwards
bool isOnTarget(const std::optional<cCollisionInfo>& collision, float direction) {
    if (!collision) return false;
    if (collision->hitBoundary) return collision->boundaryInfo.line == cCollisionInfo::GOAL;
    const bool goesIn = collision->vel.x * direction > 0 && collision->pVel.x * direction > 0;
    const bool offBar = collision->postIndex == meConst::KEY_postsBar;
    return goesIn && (offBar ? collision->pVel.z < 0 : collision->pVel.y * collision->pPos.y < 0);
}

PlayerAnimation animationFor(cPlayer& shooter, float height) {
    using enum PlayerAnimation;
    if (height > shooter.height()) return HEADER;
    if (height > 0.6f) return STANDING_HEADER;
    if (height > 0.3f) return VOLLEY;
    return shooter.match.rand.Float() > 0.5f ? KICK_FOLLOWTHROUGH : SHOOT;
}

void showShot(const Shot& shot, const v3d& target) {
    cPlayer& shooter = shot.shooter;
    cPlayerAnimation kick;
    kick.animationID = animationFor(shooter, shot.ball.z);
    kick.time = shot.match.time;
    kick.mirror = shooter.chooseFoot(shot.ball, shot.goal, 0) == Foot::LEFT;
    kick.targetPos = target;
    kick.contactPos = shot.ball;
    shooter.AddPlayerAnimation(kick);
    const float facing = cRot::vectorToAngle(shooter.getPosition(0), target);
    shooter.rot = cRot::moveTo(shooter.rot.angle(0), facing, shooter.rot.angvel(0), 0, 0, 6, 60);
}

void feelsIt(const Shot& shot, bool onTarget) {
    cForm& form = shot.shooter.form;
    const bool easy = shot.dist < 10 && (shot.dist < 4 || shot.steep);
    if (onTarget)
        form.AddWin(forward, formEvents::shotOnTarget);
    else if (easy)
        form.AddLoss(forward, formEvents::shotEasyMiss);
    else
        form.AddWin(forward, formEvents::shotNotOnTarget);
}

// Somebody throws himself in the way.
cPlayResult blocked(const Shot& shot, cPlayer& blocker, int sample, Info info) {
    const v3d point = shot.match.ball.posList[sample];
    const float time = std::max(static_cast<float>(sample) * meConst::gTimeStep, 0.01f);
    const float top = blocker.maxSpeed(true);
    blocker.removeRun();
    const bool inTime = blocker.isKeeper() || v3d::distXY(blocker.getPosition(0), point) / time <= top + 2;
    blocker.move(point, inTime ? 2 : 1, top, time);
    cPlayResult result{time,           engineStates::INTERCEPT, info, blocker.team.homeAway,
                       actions::SHOOT, blocker.playerNum};
    info.set(key::type, "tackle");
    if (!blocker.isKeeper()) {
        info.set(key::interceptVel, v3d{});
        info.set(key::shotBlocked, true);
        return result;
    }
    const cMatch& match = shot.match;
    info.set(key::players, {cPlayerID{match.playerOnBall, match.teamInPlay},
                            cPlayerID{match.prevPlayerOnBall, match.prevTeamInPlay}});
    info.set(key::shotPos, shot.ball);
    blocker.run.slowToStop(18, 0.01f);
    blocker.setIndependent(indyTypes::DIVING, 0, 0);
    result.engineState = engineStates::KEEPER_MAKING_SAVE;
    return result;
}

} // namespace

cPlayResult cPlayer::shoot(const Info& options) {
    Shot shot{.shooter = *this,
              .kind = options.get(key::specialType, specialShotTypes::OPEN_PLAY),
              .goalDirection = options.get(key::goalDirection, team.goalDirection)};
    const shotTypes type = selectShotType(0);
    cShotAimRes aim = shot.kind == specialShotTypes::FREE_KICK
                          ? selectFreekickAim(shot.goalDirection)
                          : selectShotAim(shot.goalDirection, shot.toGoal, shot.dist, type, shot.kind);
    if (const v3d* wanted = options.find(key::aimedAt)) { // he strays from it as he would from his own aim
        aim.pos = *wanted + aim.pos - aim.aimPos;
        // Left alone he puts a penalty anywhere into a corner: the spot that no keeper reaches isn't safe.
        constexpr float corner = 1.4f; // metres across
        if (shot.isPenalty()) aim.pos.y += corner * (match.rand.Float() - 0.5f);
        aim.pos.z = std::max(aim.pos.z, 0.1f);
        aim.aimPos = *wanted;
    }
    if (shot.isOpenPlay()) aim.pos = nearMiss(match.rand, v3d::Lerp(aim.aimPos, aim.pos, 0.6f * hurry(shot)));
    if (match.host.switches.noShotError) aim.pos = aim.aimPos;
    const bool mustMiss =
        (match.host.switches.shotsMiss || team.teamInfo.shotsMiss) && !options.get(key::shootout);
    if (mustMiss || options.get(key::forceMiss)) aim.pos = forcedMiss(match.rand, aim.pos, shot.goal.x);

    if (!match.engineStateInfo) match.engineStateInfo = {{key::type, "shot"}};
    match.engineStateInfo.set(key::aimPos, aim.aimPos);
    match.engineStateInfo.set(key::shotType, aim.shotType);
    match.engineStateInfo.set(key::shotTaker, this);

    const float angle = getShotAngle(shot.dist, aim.pos - shot.ball);
    v3d target = aim.pos;
    const p3d flight = calcKick({.target = target,
                                 .speedRange = {aim.speed, aim.speed},
                                 .launchAngle = angle,
                                 .curl = curlOf(shot, type, aim.pos),
                                 .friction = 0.1f,
                                 .airFriction = 0.1f});
    match.ball.kick(flight, false, false);
    flight.genPoints(match.ball, SIX_SECONDS, meConst::gTimeStep);
    const std::vector<int> samples = p3d::prunePoints(match.ball, match.ball.posListLength);
    const auto collision =
        p3d::collidePoints(match.ball, match.ball.posListLength, true, meConst::gTimeStep, 0);
    const bool onTarget = isOnTarget(collision, static_cast<float>(shot.goalDirection));
    feelsIt(shot, onTarget);

    std::vector<int> ignored = options.get(key::ignorePlayers);
    if (mustMiss) ignored.push_back(shot.others.getKeeperNum()); // nor does he meet it before
    const cInterception block =
        shot.others.shotCheckInterception({.posList = match.ball.posList,
                                           .idxList = samples,
                                           .first = static_cast<int>(samples.size()) - 1,
                                           .flatTolerance = 0.5f,
                                           .ignore = ignored});
    showShot(shot, aim.pos);
    const bool goesOut =
        collision && collision->hitBoundary && collision->boundaryInfo.line != cCollisionInfo::GOAL;
    Info info{{key::shotBlocked, false}};
    cPlayResult result =
        block.player && !goesOut && !shot.isPenalty()
            ? blocked(shot, *block.player, samples[block.index], info)
        : collision ? reachesGoal(*collision, aim.pos, shot.goalDirection, shot.isPenalty(), onTarget)
                    : interceptFreeBallNew(flight, {});
    if (!result.engineStateInfo.has(key::shotBlocked)) result.engineStateInfo.set(key::shotBlocked, false);
    result.engineStateInfo.set(key::shotOnTarget, onTarget);
    if (shot.isPenalty()) result.engineStateInfo.set(key::shotInfo, goalTypes::PENALTY);
    result.action = actions::SHOOT;
    return result;
}

// Nobody but the keeper is left.
cPlayResult cPlayer::reachesGoal(const cCollisionInfo& collision, const v3d& target, int goalDirection,
                                 bool penalty, bool onTarget) {
    cTeam& others = *team.otherTeam;
    if (cPlayer* keeper = others.teamPos.find(1)) {
        const bool charges = others.keeperCharging >= 1 && match.rand.Float() < 0.5f;
        const bool isNear = v3d::dist(keeper->getPosition(0), match.ball.getPosition(0)) <= 3;
        // He might push a ball that must miss into his own goal.
        const bool nobodyScores = match.host.switches.shotsMiss || others.teamInfo.shotsMiss;
        const bool tries = (charges || !isNear) && (!nobodyScores || match.currentPeriod == cMatch::Shootout);
        cPlayResult save;
        if (tries && keeper->checkDive(*this, collision, save, goalDirection, target, penalty, onTarget))
            return save;
    }
    const DeadBall dead = createDeadBallEngineStateInfo(collision);
    if (dead.engineState == engineStates::OUT_OF_PLAY) {
        AddPlayerAnimation(PlayerAnimation::GET_UPSET, match.time + collision.t);
    }
    return {collision.t, dead.engineState, dead.engineStateInfo, team.homeAway, actions::SHOOT, playerNum};
}

cPlayer::DeadBall cPlayer::createDeadBallEngineStateInfo(const cCollisionInfo& collision) {
    using enum engineStates::Code;
    const bool goal = collision.boundaryInfo.line == cCollisionInfo::GOAL;
    const EngineState state = !collision.hitBoundary ? HITTING_POST : goal ? GOAL : OUT_OF_PLAY;
    std::array<cPlayerID, 2> onBall = {cPlayerID{match.playerOnBall, match.teamInPlay},
                                       cPlayerID{match.prevPlayerOnBall, match.prevTeamInPlay}};
    const bool rebound = match.engineState == KEEPER_MAKING_SAVE || match.engineState == HITTING_POST;
    if (rebound) onBall = match.engineStateInfo.get(key::players, onBall);
    const cTeam& defending = match.team(otherTeam(match.whoseGoal(collision.pPos.x > 0)));
    return {state, Info{{key::type, "deadBall"},
                        {key::pVel, collision.pVel},
                        {key::pPos, collision.pPos},
                        {key::boundaryInfo, collision.boundaryInfo},
                        {key::post, collision.postIndex},
                        {key::keeper, defending.getKeeperNum()},
                        {key::players, onBall}}};
}
