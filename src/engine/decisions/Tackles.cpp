#include "engine/timeline/cMatch.h"

#include <algorithm>

using enum engineStates::Code;

namespace {

constexpr float KEEPER_IN_THE_WAY = 0.002f; // what is left of a field player's chance against hands
constexpr float OWN_GOAL_RANGE = 28;

bool isNearOwnGoal(const cPlayer& player, const v3d& pos, float range) {
    return v3d::distXY(pos, cPlaces::goal[player.team.dirIndex]) < range;
}

// Harder sides win more balls; a booked man holds back.
float strengthOf(const cPlayer& player, const v3d& pos) {
    constexpr std::array<float, 4> byStyle{0, 0, 0.07f, 0.13f};
    constexpr float inTheAir = 1.2f, keepersBonus = 0.2f, strengthShare = 0.2f;
    const SePlayerInfo& skills = player.attributes;
    if (player.isKeeper()) return skills.oneOnOnes + keepersBonus;
    const bool isBooked = player.team.squad.getYCs(player.playerNum - 1) > 0;
    const int style = isBooked ? 1 : std::min<int>(player.team.inst.tacklingstyle, 3);
    return byStyle[style] + (pos.z > inTheAir ? skills.aerialAbility : skills.tackling)
           + strengthShare * skills.strength;
}

// Attackers lose most duels in front of a defended goal.
float defendersEdge(const cPlayer& defender) {
    return 0.25f - 0.125f * defender.attributes.tackling * defender.attributes.tackling;
}

} // namespace

cPlayer::cTackleRes cPlayer::tackle(cPlayer& intercept, cPlayer& opposing, const v3d& tacklePos,
                                    float timeOffset) {
    float first = strengthOf(intercept, tacklePos), other = strengthOf(opposing, tacklePos);
    if (opposing.isKeeper())
        first *= KEEPER_IN_THE_WAY;
    else if (isNearOwnGoal(opposing, tacklePos, OWN_GOAL_RANGE))
        first *= defendersEdge(opposing);
    if (intercept.isKeeper())
        other *= KEEPER_IN_THE_WAY;
    else if (isNearOwnGoal(intercept, tacklePos, OWN_GOAL_RANGE))
        other *= defendersEdge(intercept);
    const float draw = match.rand.Float();
    const bool otherWins = draw < other / (first + other) || opposing.isKeeper();
    cPlayer& winner = otherWins ? opposing : intercept;
    const PlayerAnimation animation = winner.GetTackledAnim();
    winner.AddPlayerAnimation(animation, match.time + timeOffset);
    return {&winner, otherWins ? &intercept : &opposing};
}

tackleTypes cPlayer::getTackleType(const cInterception& intercept, const v3d& ballPos, float interval) {
    constexpr float headHeight = 1.3f;
    if (ballPos.z > headHeight) return tackleTypes::HEADER;
    struct Choice {
        tackleTypes type;
        float weight;
    };
    std::array choices{Choice{tackleTypes::CHOP, 0.25f},
                       Choice{tackleTypes::SLIDE, intercept.space > 1 ? 10 : intercept.space + 0.05f},
                       Choice{tackleTypes::CUT_OFF, 0.25f}, Choice{tackleTypes::BARGE, 0.25f}};
    const v3d ball = match.ball.getVelocity(interval);
    const bool isFaster =
        intercept.player
        && v3d::dot(getVelocity(interval), ball) > v3d::dot(intercept.player->getVelocity(interval), ball);
    choices[0].weight *= isFaster ? 6 : 1 / 3.0f;
    choices[3].weight *= isFaster ? 1 / 3.0f : 6;
    float sum = 0;
    for (const Choice& choice : choices) sum += choice.weight;
    float draw = match.rand.Float();
    for (const Choice& choice : choices) {
        draw -= choice.weight / sum;
        if (draw <= 0) return choice.type;
    }
    return choices.back().type;
}

void cPlayer::createFoulCheck(cPlayer& tackled, cPlayer& tackler, tackleTypes type, Info& info) {
    info.set(key::checkFoul, cFoul{&tackled, &tackler, type});
}

namespace {

// A ball that would spring between two points behind the winner turns the other way.
void turnFromOwnGoal(v3d& rebound, const v3d& ball, const v3d& left, const v3d& right) {
    if (v3d::xyDirectionTo(rebound, left - ball) > 0 && v3d::xyDirectionTo(rebound, right - ball) < 0)
        rebound.x = -rebound.x;
}

} // namespace

Info cPlayer::checkTackle(cDecisionResult& result, float interval) {
    constexpr float headHeight = 1.3f, sideways = 1.3962634f, lineRange = 15, goalRange = 25,
                    careful = 0.9f; // so often he turns it away from a line
    result.SetAsConsidered();
    const cFoul foul = match.engineStateInfoTemp.at(key::checkFoul);
    const auto isOnPitch = [](const cPlayer* player) {
        return player && player->team.players.find(player->playerNum);
    };
    if (!isOnPitch(foul.tackler) || !isOnPitch(foul.tackledPlayer)) {
        result.Reject(cDecisionConstants::REASON_TACKLE_PLAYER_NOT_ON_PITCH);
        return {};
    }
    cRand& rand = match.rand;
    const v3d ball = match.ball.getPosition(interval);
    const v3d own = getVelocity(interval);
    const float relative = (match.ball.getVelocity(interval) - own).length();
    if (foul.type == tackleTypes::HEADER || (foul.type == tackleTypes::FIFTY_FIFTY && ball.z > headHeight)) {
        if (!isKeeper()) return controlHeader(relative, interval);
        const Info punch{{key::intent, subPlan::PUNCH_BALL}, {key::velocity, getPunchVelocity()}};
        result.SetAsCompleted(1, punch);
        return punch;
    }
    const float elapsed = interval > 0 ? interval : match.time - match.prevStateTime;
    const float restitution =
        (2 - attributes.control) * std::min(relative / 20, 1.0f) * (1.5f - std::min(elapsed, 1.0f)) - 0.2f;
    if (restitution <= 0) {
        result.Reject(cDecisionConstants::REASON_TACKLE_RESTITUTION_LOW);
        return {};
    }
    const float speed = rand.minMax(7.0f, 15.0f);
    v3d rebound = v3d::rotateXY(v3d::normScale(v3d::flattenZ(own), speed), sideways);
    rebound.z = rand.minMax(2.0f, 4.0f);
    rebound += own;

    const auto d = static_cast<float>(team.goalDirection);
    const bool isByCorner = ball.x * d < lineRange - cSoccerEngine::pitchHalfLength;
    if (isByCorner && rand.Float() < careful)
        turnFromOwnGoal(rebound, ball, {-52 * d, -39 * d, 0}, {-52 * d, 39 * d, 0});
    const bool isByTouchline = std::abs(ball.y) > cSoccerEngine::pitchHalfWidth - lineRange;
    if (isByTouchline && rebound.y * ball.y > 0 && rand.Float() < careful) rebound.y = -rebound.y;
    if (isNearOwnGoal(*this, ball, goalRange))
        turnFromOwnGoal(rebound, ball, {-52 * d, -4.5f * d, 0}, {-52 * d, 4.5f * d, 0});
    const Info plan{{key::intent, subPlan::TACKLE}, {key::velocity, rebound}};
    result.SetAsCompleted(1, plan);
    return plan;
}

cPlayResult cPlayer::tackle(const Info& info) {
    const p3d flight = calcFreeBall(info.at(key::velocity), meConst::BALL_GRAVITY);
    match.ball.setPlayer(nullptr);
    match.ball.kick(flight, false, false);
    cPlayResult result = interceptFreeBallNew(flight, {.timeStep = 2 * meConst::gTimeStep});
    result.action = actions::TACKLE;
    return result;
}

void cPlayer::fallOver() {
    constexpr float shortest = 3.8f, before = 0.15f;
    const PlayerAnimation fall = GetFoulAnim();
    const float duration = std::max(shortest, MatchHost::Clips().GetAnimationLength(fall));
    pause(duration, indyTypes::FALLING);
    rot = cRot::slowToStop(rot.angle(0), rot.angvel(0), cRot::maxAcc);
    rot.combine(cRot::constRot(rot.angle(rot.stop), 0, duration));
    AddPlayerAnimation(fall, match.time - before);
    setIndependent(indyTypes::FALLING, 0, 0);
}

PlayerAnimation cPlayer::GetFoulAnim() {
    const float draw = match.rand.Float();
    return draw < 0.25f   ? PlayerAnimation::FOUL_FALL_ROLL
           : draw < 0.5f  ? PlayerAnimation::FOUL_FALL_KNEES
           : draw < 0.75f ? PlayerAnimation::FOUL_FALL_KNEES_PROTEST
                          : PlayerAnimation::FALL_OVER;
}

PlayerAnimation cPlayer::GetTackledAnim() {
    const float draw = match.rand.Float();
    return draw < 0.3f   ? PlayerAnimation::TACKLE_BARGE
           : draw < 0.6f ? PlayerAnimation::TACKLE
                         : PlayerAnimation::CHOP;
}

PlayerAnimation cPlayer::GetTacklerAnim() {
    return match.rand.Float() < 0.5f ? PlayerAnimation::FOUL_DENY : PlayerAnimation::FOUL_DENY_ANGRY;
}
