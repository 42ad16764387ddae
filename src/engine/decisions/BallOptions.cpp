#include "engine/people/cPlayer.h"
#include "engine/timeline/cMatch.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr float QUARTER_TURN = 1.5707964f;
constexpr float WIDE = 29.25f; // from there on the touchline is near

// Where he comes to a halt, and when
struct Halt {
    v3d point;
    float time;

    Halt(cPlayer& player, float interval) {
        const v3d vel = player.getVelocity(interval);
        time = vel.length() / player.maxAccel();
        point = player.getPosition(interval) + vel * (time / 2);
    }
};

bool justTurnedOrStoodOff(actions before) {
    return before == actions::HOLD_BALL || before == actions::STANDOFF || before == actions::TURN;
}

// A tired man runs less with the ball, unless he is one who can't help it.
float energyFactor(cPlayer& player) {
    constexpr float FRESH = cMatchSetup::ENERGY_DRIBBLE_THRESHOLD;
    if (player.energy >= FRESH) return 1;
    float left = player.energy / FRESH;
    const float lazy = player.match.rand.Float();
    if (player.attributes.movement < lazy) left = (1 - left) * player.match.rand.Float();
    return cMatchSetup::ENERGY_DRIBBLE_IMPACT * (1 + left);
}

// The opponents in front of a dribbler, seen in his direction of play
struct Ahead {
    int around = 0; // all of them near him
    int count = 0;
    int close = 0;
    float sum = 0;
    float right = -1000; // the nearest on each side
    float left = 1000;

    void add(const v3d& way) {
        ++around;
        if (way.x <= 0) return;
        ++count;
        sum += way.y;
        if (way.y <= 0) right = std::max(right, way.y);
        if (way.y >= 0) left = std::min(left, way.y);
        if (way.x < 4) ++close;
    }
    float mean() const { return sum / static_cast<float>(count); }
    bool gap() const { return right < -2 && left > 2; }
    float room() const { return 1 - static_cast<float>(around) / 6; }
};

// A sideways move: its turn in quarters, its code, and what it is worth
struct Move {
    float turn;
    int dtype;
    float worth;
};

Move alongTouchline(cPlayer& player, const Ahead& ahead, float y) {
    const float room = ahead.room();
    const float mean = ahead.mean();
    if (std::abs(mean) < 0.25f) {
        return player.preferredFoot == Foot::LEFT ? Move{1, 1, room} : Move{-1, 2, room};
    }
    const float side = y > 0 ? 1.0f : -1.0f;
    if (mean * side > 0) return {0, 0, room};
    const float mood = player.match.rand.Float(); // inside, back, or along the line
    const int inside = side > 0 ? 1 : 2;
    if (mood < 0.4f) return {-side, inside, room};
    if (mood < 0.8f) return {2, 3, room / 4};
    return {side, 3 - inside, room / 2};
}

Move inMidfield(const cPlayer& player, const Ahead& ahead) {
    const float mean = ahead.mean();
    const float room = ahead.room();
    if (std::abs(mean) < 0.5f)
        return player.preferredFoot == Foot::LEFT ? Move{1, 1, room} : Move{-1, 2, room};
    const float side = mean < 0 ? 1.0f : -1.0f;
    const int diagonal = mean < 0 ? 5 : 4;
    const int across = mean < 0 ? 2 : 1;
    return ahead.close == 0 ? Move{side * 2 / 3, diagonal, room} : Move{side, across, room};
}

} // namespace

v3d cPlayer::findBestDribble(float& dribbleScore, int& dtype, float interval) {
    const v3d own = getPosition(interval);
    const v3d place = team.pitchPos(own);
    const v3d forward = place.x > 21.666666f ? v3d::normalize(v3d{52, 0, 0} - place) : v3d{1, 0, 0};
    if (place.x < -13) {
        dribbleScore = 0;
        return team.pitchPos(forward);
    }
    Ahead ahead;
    for (cPlayer* opponent : team.otherTeam->GetPlayersInCircle(own, 4, interval)) {
        const indyTypes busy = opponent->getIndyType(0);
        const bool beaten =
            busy == indyTypes::SLIDING || busy == indyTypes::FALLING || busy == indyTypes::INJURED;
        if (!beaten) ahead.add(team.pitchPos(opponent->getPosition(interval)) - place);
    }
    const bool wide = std::abs(place.y) > WIDE;
    Move move{0, 0, 1};
    if (ahead.count > 0 && !ahead.gap()) {
        move = wide ? alongTouchline(*this, ahead, place.y) : inMidfield(*this, ahead);
    } else if (ahead.count > 0 && wide) {
        const float facing = cRot::pitchAngle(rot.angle(0), team.goalDirection);
        move.worth = ahead.room() * (std::abs(cRot::clamp(facing - QUARTER_TURN)) < QUARTER_TURN / 2 ? 2 : 1);
    }
    dribbleScore = move.worth;
    if (move.dtype != 0) dtype = move.dtype;
    return team.pitchPos(v3d::rotateXY(forward, move.turn * QUARTER_TURN));
}

// Everybody but the keeper may at least run on. True when he has nobody in front of him.
bool cPlayer::getDribbleScore(cDecisionResult& result, bool inRange, const v3d& toGoal, float& highScore,
                              float interval) {
    if (isKeeper()) return false;
    const v3d own = getPosition(interval);
    const auto direction = static_cast<float>(team.goalDirection);
    const float ownGoal = v3d::dist(own, cPlaces::goal[team.dirIndex]);
    const v3d ahead = inRange ? v3d::normScale(toGoal, 3) : v3d{1.5f * direction, 0, 0};
    const auto opponents = team.otherTeam->GetPlayersInCircle(getPosition(interval + 0.4f) + ahead,
                                                              inRange ? 3 : 6.5f, interval);
    const bool tooRisky = ownGoal <= 16 || (ownGoal <= 45 && !opponents.empty());
    if (tooRisky || match.weights.dribble < highScore) {
        result.SetAsCompleted(1, {{key::intent, subPlan::DRIBBLE}, {key::direction, v3d{direction, 0, 0}}});
        return false;
    }

    float nearest = 100;
    for (cPlayer* opponent : opponents)
        nearest = std::min(nearest, v3d::dist(opponent->getPosition(interval), own));
    float factor = opponents.empty() ? 1 : (std::clamp(nearest, 2.5f, 4.5f) - 2.5f) * 0.125f + 0.05f;
    int dtype = 0;
    const v3d way = findBestDribble(factor, dtype, interval);
    if (team.formationMetres[teamPos - 1].x < 20) { // a defender turns back in the end
        factor = std::clamp(factor * (1 - (team.pitchPos(own).x + 1) / 30), 0.0f, 1.0f);
    }
    factor *= energyFactor(*this);
    float score = match.weights.dribble * factor * (1 + 0.05f * attributes.flair);
    if (team.getGoalDifference() > 4) score *= 2;
    result.SetAsCompleted(score,
                          {{key::intent, subPlan::DRIBBLE}, {key::direction, way}, {key::dtype, dtype}});
    highScore = std::max(highScore, score);
    return opponents.empty();
}

namespace {

// Who stands between him and the goal
cPlayer* blockerOf(cPlayer& player, const Halt& halt, float interval) {
    cTeam& others = *player.team.otherTeam;
    cPlayer* keeper = others.teamPos.find(1);
    if (!keeper) return nullptr;
    const v3d way = keeper->blockPos(halt.point, 2.5f);
    if (cPlayer* first = others.firstToPoint(way, std::array{keeper->playerNum}, interval).player) {
        const v3d toGoal = v3d::normalize(cPlaces::goal[player.team.attackedEnd()] - halt.point);
        const v3d toBlocker = v3d::normalize(first->getPosition(interval) - halt.point);
        return v3d::dot(toGoal, toBlocker) < -0.342f ? nullptr : first;
    }
    const std::vector<cPlayer*> near = others.GetPlayersInCircle(way, 10, interval);
    return near.empty() ? nullptr : near.front();
}

// A mate has passed it to him, and he has run with it since.
bool runsWithBackPass(const cPlayer& keeper) {
    const cMatch& match = keeper.match;
    int last = match.historyLength() - 1;
    while (last > 0 && match.stateAt(last).playerWithBall == &keeper) --last;
    return match.stateAt(last).isPass && match.stateAt(last).now.teamInPlay == keeper.team.homeAway;
}

} // namespace

void cPlayer::getStandoffScore(cDecisionResult& result, bool inRange, float& highScore, float interval) {
    if (match.ball.getPosition(interval).z > 0.1f || justTurnedOrStoodOff(match.prevActionTemp)) return;
    const Halt halt(*this, interval);
    if (!cSoccerEngine::isOnPitch(halt.point, 0) || !blockerOf(*this, halt, interval)) return;
    float score = (inRange ? 5.0f : 10.0f) * match.weights.standOff - 500 * team.holdUpCount
                  - 125 * (1 - team.patience);
    const float depth = team.pitchPos(getPosition(interval)).x;
    if (depth < -25) score *= depth < -30 ? 0.5f : 0.8f;
    result.SetAsCompleted(score, {{key::intent, subPlan::STANDOFF},
                                  {key::pos, halt.point},
                                  {key::time, halt.time},
                                  {key::standoff, true}});
    highScore = std::max(highScore, score);
}

void cPlayer::getShotScore(cDecisionResult& result, float& highScore, float interceptTime, float interval) {
    constexpr Arc SHOT_ARC{QUARTER_TURN / 9, QUARTER_TURN / 6};
    const cFootTurnRes footTurn = chooseFootAndTurn(getPosition(interval), cPlaces::goal[team.attackedEnd()],
                                                    SHOT_ARC, interval, PlayerAnimation::SHOOT);
    if (!footTurn.turn.success || footTurn.turn.time >= interceptTime) return;
    const float score = checkShoot(interval);
    const subPlan next = footTurn.turn.time < 0.05f ? subPlan::SHOOT : subPlan::TURN;
    result.SetAsCompleted(
        score, {{key::intent, subPlan::SHOOT}, {key::footTurn, footTurn}, {key::nextIntent, next}});
    highScore = std::max(highScore, score);
}

void cPlayer::getKeeperActionScore(cDecisionResult& result, float interval) {
    const bool isOurs = match.teamInPlay == team.homeAway; // then it may be a back pass: not into his hands
    if (isOurs && (match.playerOnBall != playerNum || runsWithBackPass(*this))) return;
    const bool crowded = team.otherTeam->getClosePlayer2(getPosition(interval), interval, {}).dist < 2;
    Info options{{key::intent, subPlan::CATCH_BALL}};
    if (crowded && match.ball.getPosition(interval).z > 1.5f) {
        options = {{key::intent, subPlan::PUNCH_BALL}, {key::velocity, getPunchVelocity()}};
    }
    result.SetAsCompleted(match.weights.catching * 1000000, options);
}

// As the plan says, or the foot with which he takes dead balls
bool cPlayer::UsingLeftFoot() const {
    const cFootTurnRes* turn = match.planNext ? match.planNext->actionInfo.find(key::footTurn) : nullptr;
    return (turn ? turn->foot : spotKickFoot) == Foot::LEFT;
}

Foot cPlayer::GetPreferredFoot(char foot) {
    return foot == 'b' ? Foot::BOTH : foot == 'l' ? Foot::LEFT : Foot::RIGHT;
}
