// A goal, or the ball over a line: the pause, and who restarts.
#include "engine/pitch/Lines.h"
#include "engine/timeline/AfterPlay.h"
#include "engine/timeline/cMatch.h"

#include <algorithm>
#include <cmath>

using enum engineStates::Code;

namespace {

constexpr float ANYWHERE = 1000;

} // namespace

// GOAL_CELEBRATION counts here too, although processOutOfPlay has no case for it and answers with
// an empty result.
bool cMatch::ballOutOfPlay() const {
    return engineState == GOAL || engineState == OUT_OF_PLAY || engineState == GOAL_CELEBRATION
           || engineState == END_GOAL_CELEBRATION || engineState == KICKOFF_RETURN;
}

// After a goal the states follow each other: GOAL, END_GOAL_CELEBRATION, KICKOFF_RETURN, then
// KICK_OFF_PREPARE. Each handler returns the next state and how long the present one lasts.
cPlayResult cMatch::processOutOfPlay() {
    // Nobody holds the ball while the handlers work; carryBallToSpot gives it to the carrier
    // again.
    ball.setPlayer(nullptr);
    planNext.reset(); // of the man who had it
    switch (engineState) {
    case GOAL:
        return afterGoal();
    case END_GOAL_CELEBRATION:
        return afterCelebration();
    case KICKOFF_RETURN:
        return carryBallToSpot();
    case OUT_OF_PLAY:
        return ballLost();
    default:
        return {};
    }
}

// --- After a goal

void flyIntoNet(cMatch& match, const v3d& pos, const v3d& vel) {
    constexpr float longest = 3, step = 0.02f; // seconds
    constexpr float left = 0.2f;               // of its speed back to the pitch
    // The flight is laid out in full first, so that the loop can look ahead in it for the moment
    // the ball is thrown back. If it doesn't turn within 3 seconds, this first flight stands.
    match.ball.kickP3d(pos, vel, true, false);
    for (float time = step; time < longest; time += step) {
        const v3d back = match.ball.getVelocity(time);
        // The product is negative only once the ball moves against its first direction along x.
        // With 20 at the start and -10 now it is -200, and the new flight goes on with -10 * 0.2 =
        // -2.
        if (back.x * vel.x >= 0) continue;
        p3d falls(match, match.ball.getPosition(time), {back.x * left, back.y, back.z});
        // The second flight begins at the turn and not at once, otherwise the way into the net
        // would be lost.
        falls.t += time;
        return match.ball.kick(falls, true, false);
    }
}

cPlayResult cMatch::afterGoal() {
    constexpr float withoutCelebration = 3;
    constexpr int crushed = -2;
    const float ballX = ball.getPosition(0).x;
    // The goal belongs to the side that attacks the end where the ball is. If HOME has
    // goalDirection -1 and the ball lies at x = -53, the product is 53 and HOME has scored.
    const Side scoring = ballX * static_cast<float>(team(HOME).goalDirection) > 0 ? HOME : AWAY;
    cTeam& scorers = team(scoring);
    cTeam& conceding = *scorers.otherTeam;
    if (engineStateInfo.get(key::type) == "deadBall")
        flyIntoNet(*this, engineStateInfo.at(key::pPos), engineStateInfo.get(key::pVel));

    const auto touches = engineStateInfo.get(key::players);
    // touches[0] is the last man on the ball. If he isn't of the scoring side it is an own goal,
    // which has no celebrator and no celebration.
    const bool isTheirs = touches[0].team == scoring;
    // At a goal difference of -2 they still celebrate, at -3 they don't.
    const bool celebrate = isTheirs && scorers.getGoalDifference() >= crushed;
    Info info{{key::type, "celebrate"},
              {key::celebrator, isTheirs ? touches[0].playerNum : 0},
              {key::goalDirection, scorers.goalDirection},
              {key::team, scoring},
              {key::players, touches}};
    if (!isTheirs) info.set(key::owngoal, true);
    engineStateInfo.set(key::celebrate, celebrate);

    // Without a celebration the pause starts from these fixed 3 seconds, and both sides are sent
    // back at a higher speed than after a celebration.
    float pause = withoutCelebration;
    if (celebrate) {
        pause = scorers.celebrateGoal(info);
        const cTeam::KickOffReturn walk{.speed = 1, .teamInPlay = conceding.homeAway};
        scorers.returnPlayersToKickOffPositions(walk);
        conceding.returnPlayersToKickOffPositions(walk);
        adjustRunSpeeds(pause);
    } else {
        scorers.returnPlayersToKickOffPositions({.speed = 2, .teamInPlay = conceding.homeAway});
        conceding.returnPlayersToKickOffPositions({.speed = 3, .teamInPlay = conceding.homeAway});
    }
    // Must come before the stoppage is recorded and the result is built, because it may lengthen
    // the pause.
    const cPlayer* retriever = fetchFromNet(conceding, celebrate, pause);
    referee.recordStoppage(time + pause, cMatchSetup::timings.goalStoppageTime, currentPeriod);
    rememberGoal(scoring, touches);
    // END_GOAL_CELEBRATION exists to send the kick-off taker to the ball. If he is the one who
    // fetches it anyway, that state is skipped.
    const bool kicksOff = retriever && retriever == conceding.getKickoffTaker();
    return {.t = pause,
            .engineState = kicksOff ? KICKOFF_RETURN : END_GOAL_CELEBRATION,
            .engineStateInfo = info,
            .teamInPlay = scoring,
            .playerOnBall = touches[0].playerNum};
}

cPlayer* cMatch::fetchFromNet(cTeam& conceding, bool celebrate, float& pause) {
    // Where the ball will be at the end of the pause, as he has to run there and not to where it
    // is now.
    const v3d lies = ball.getPosition(pause);
    const int number = celebrate ? conceding.getClosePlayer(lies, 0, {}) : conceding.getKeeperNum();
    cPlayer* retriever = conceding.players.find(number);
    if (!retriever) return nullptr;
    retriever->appendRun(lies, 1, cRun::jogSpeed, 0);
    retriever->run.stopAtEnd(BRAKING);
    // Only a celebration waits for him: a pause of 8 seconds with a run that stops at 9.5 becomes
    // 9.5. Otherwise the pause stays as it was.
    if (celebrate) pause = std::max(pause, retriever->run.stop);
    return retriever;
}

// Works on the form of those involved. In a normal goal the last man gains and the keeper in
// position 1 of the other side gets the mark of an own goal; in a real own goal only the last man
// gets that mark, and the mood of the teams stays.
void cMatch::rememberGoal(Side scoring, const std::array<cPlayerID, 2>& touches) {
    constexpr float chance = 0.7f, lift = 0.5f;
    cPlayer* last = player(touches[0]);
    cPlayer* before = player(touches[1]);
    if (touches[0].team == scoring) {
        cTeam& scorers = team(scoring);
        if (last) last->form.updateAddons(formAddonTypes::GOAL);
        if (cPlayer* keeper = scorers.otherTeam->teamPos.find(1))
            keeper->form.updateAddons(formAddonTypes::OWN_GOAL);
        scorers.teamFormAddons(chance, lift);
        team(otherTeam(teamInPlay)).teamFormAddons(chance, -lift);
    } else if (last) {
        last->form.updateAddons(formAddonTypes::OWN_GOAL);
    }
    // Outside of the branches on purpose of the rule: whoever of the scoring side touched the ball
    // before gains as well, even if an opponent turned it in.
    if (before && touches[1].team == scoring) before->form.updateAddons(formAddonTypes::GOAL);
}

// teamInPlay is still the side that scored, so its opponent kicks off. The result leaves it
// unchanged, because carryBallToSpot finds the kicking side in the same way. There must be a
// kick-off taker.
cPlayResult cMatch::afterCelebration() {
    constexpr float earliest = 0.01f;
    cTeam& kicking = *team(teamInPlay).otherTeam;
    cPlayer& taker = *kicking.getKickoffTaker();
    const float duration = kicking.kickerIntercept(taker, {}, earliest);
    for (const Side side : bothSides)
        team(side).returnPlayersToKickOffPositions({.speed = 3, .teamInPlay = kicking.homeAway});
    return {.t = duration,
            .engineState = KICKOFF_RETURN,
            .engineStateInfo = untyped(),
            .teamInPlay = teamInPlay,
            .playerOnBall = taker.playerNum};
}

cPlayResult cMatch::carryBallToSpot() {
    constexpr float behindSpot = 0.85f;
    cTeam& kicking = *team(teamInPlay).otherTeam;
    cPlayer& carrier = *kicking.getKickoffTaker();
    // Read before the ball gets its carrier, so that the new kick goes on from the same place with
    // the same velocity.
    const v3d pos = ball.getPosition(0), vel = ball.getVelocity(0);
    ball.setPlayer(&carrier);
    ball.kickP3d(pos, vel, false, false);
    // He stops on his own side of the centre: with goalDirection 1 at x = -0.85, with -1 at x =
    // 0.85.
    carrier.move({-behindSpot * static_cast<float>(kicking.goalDirection), 0, 0}, 1, cRun::walkSpeed, 0,
                 BRAKING);
    // The state lasts as long as the slowest way back, be it his or that of anybody else, and only
    // then are the runs adjusted to it.
    float duration = carrier.run.stop;
    for (const Side side : bothSides) {
        float longest = 0;
        team(side).returnPlayersToKickOffPositions({.speed = 3, .teamInPlay = kicking.homeAway}, &longest);
        duration = std::max(duration, longest);
    }
    adjustRunSpeeds(duration);
    // Phase 4 stands for the kick-off after a goal; nextPeriod puts the number of the period in
    // the same place.
    return {.t = duration,
            .engineState = KICK_OFF_PREPARE,
            .engineStateInfo = {{key::type, "kickOffPrepare"}, {key::phase, 4}},
            .teamInPlay = kicking.homeAway,
            .playerOnBall = kicking.getKeeperNum()};
}

// --- Over a line

cPlayResult cMatch::ballLost() {
    // Used when the ball isn't dead or the boundary is neither of the two lines: after this moment
    // the keeper of the side in play has the ball.
    constexpr float atOnce = 0.1f;
    const cCollisionInfo::Boundary line = engineStateInfo.get(key::boundaryInfo);
    if (engineStateInfo.get(key::type) == "deadBall") {
        if (line.line == cCollisionInfo::TOUCHLINE) return giveThrowIn();
        if (line.line == cCollisionInfo::GOAL_LINE) return giveGoalKickOrCorner(line.side);
    }
    return {.t = atOnce,
            .engineState = PLAYER_IN_CONTROL,
            .engineStateInfo = untyped(),
            .playerOnBall = team(teamInPlay).getKeeperNum()};
}

cPlayResult cMatch::giveThrowIn() {
    const Side awarded = otherTeam(teamInPlay);
    const float duration = rand.minMax(cMatchSetup::timings.throwInReturn);
    const v3d exit = engineStateInfo.at(key::pPos);
    const std::array ignored{team(awarded).getKeeperNum()};
    // The keeper is left out, so the nearest of the others throws. Taking the first entry needs at
    // least one man to be found.
    const int thrower = team(awarded).getClosestPlayers(exit, ignored, {}, nullptr, ANYWHERE)[0];
    currentSetPiece = eFormationSetPiece::THROW_IN;
    formationParams.Set(team(teamInPlay), duration, exit, awarded);
    adjustRunSpeeds(duration);
    ball.kickP3d(exit, engineStateInfo.get(key::pVel), false, true);
    return {.t = duration,
            .engineState = THROW_IN_RETRIEVE,
            .engineStateInfo = engineStateInfo,
            .teamInPlay = awarded,
            .playerOnBall = thrower};
}

cPlayResult cMatch::giveGoalKickOrCorner(int end) {
    const Side awarded = otherTeam(teamInPlay);
    const v3d exit = engineStateInfo.at(key::pPos);
    cPlayResult result{.engineStateInfo = engineStateInfo, .teamInPlay = awarded};
    // whoseGoal names the side that attacks this end. If HOME attacks end 1 and had the ball when
    // it crossed there, AWAY gets a goal kick; if AWAY had it, HOME gets a corner.
    if (teamInPlay == whoseGoal(end)) {
        result.t = rand.minMax(cMatchSetup::timings.goalKickReturn);
        result.engineState = GOAL_KICK_PREPARE;
        result.playerOnBall = team(awarded).getKeeperNum();
        formationParams.Set(team(teamInPlay), result.t, {}, teamInPlay);
    } else {
        result.t = rand.minMax(cMatchSetup::timings.cornerReturn);
        result.engineState = CORNER_PREPARE;
        result.playerOnBall = team(teamInPlay).getKeeperNum();
        cTeam& attacking = team(awarded);
        formationParams.Set(attacking, result.t, cPlaces::penaltySpot[attacking.attackedEnd()], awarded);
    }
    ball.kickP3d(exit, engineStateInfo.get(key::pVel), std::abs(exit.y) > POST, true);
    engineStateInfo.set(key::cornerIdx, rand.Int(2));
    return result;
}

// The side that attacks the goal line at that end
Side cMatch::whoseGoal(int end) const {
    // An end other than 0 or 1 has no attacker. The caller then finds no match with the side in
    // play and gives a corner.
    if (end != 0 && end != 1) return NO_SIDE;
    return teams[HOME]->attackedEnd() == end ? HOME : AWAY;
}

// --- What the set pieces ask

std::string_view cMatch::getCorner(const v3d& pos) {
    // A coordinate of exactly 0 counts as left or top.
    if (pos.x > 0) return pos.y > 0 ? "bottomRight" : "topRight";
    return pos.y > 0 ? "bottomLeft" : "topLeft";
}

std::string_view cMatch::getFreeKickType(const v3d& pos, const cPlayer& taker, int kickDirection) const {
    constexpr float nearLine = 44, central = 25, crossing = 32, range = 25, skillRange = 5;
    // Turned so that the kicking side attacks towards positive x, which lets one set of limits
    // serve both directions.
    const v3d seen = v3d::pitchPos(static_cast<float>(kickDirection), pos);
    // Too near the goal line or too far to the side for a shot. A kick at (40, 26) is wide, one at
    // (20, 26) indirect.
    if (seen.x >= nearLine || std::abs(seen.y) >= central) return seen.x > crossing ? "wide" : "indirect";
    const float skill = (taker.attributes.longshots + taker.attributes.freekicks) / 2;
    // The better the taker, the farther out he may shoot: from 25 metres before the goal line at
    // skill 0 up to 30 at skill 1. Long shots 0.7 and free kicks 0.5 average 0.6, which allows 28.
    return seen.x > cSoccerEngine::pitchHalfLength - (range + skillRange * skill) ? "direct" : "indirect";
}

v3d cMatch::getKickerPos(const v3d& kickPos, int goalDirection, const cPlayer& taker, float maxRunLength) {
    // In radians, 22.5 to 45 degrees away from the straight line between goal and ball.
    constexpr cRange angles{0.3926991f, 0.7853982f};
    const float length = rand.minMax(maxRunLength / 2, maxRunLength);
    const float angle = rand.minMax(angles.min, angles.max);
    const v3d goal = cPlaces::goal[goalDirection >= 1];
    Foot foot = taker.preferredFoot;
    // The foot is drawn only for a two-footed man, after length and angle. Changing the order of
    // these draws would change a match played from the same dice.
    if (foot == Foot::BOTH) foot = rand.list({Foot::RIGHT, Foot::LEFT});
    // Points from the goal through the ball and beyond, so he starts behind it. The sign of the
    // angle puts left- and right-footed men on opposite sides of that line.
    const v3d back = v3d::normScale(kickPos - goal, length);
    return kickPos + v3d::rotateXY(back, foot == Foot::LEFT ? -angle : angle);
}
