#include "engine/restarts/RestartMoves.h"

#include <cmath>

namespace {

// Short, along the ground, to whoever is nearest
cPlayResult playShort(cPlayer& taker) {
    const std::array ignored{taker.playerNum};
    cPlayer* receiver = taker.team.players.find(taker.team.getClosePlayer(taker.getPosition(0), 0, ignored));
    cFootTurnRes turn;
    turn.receiver = receiver ? receiver : &taker;
    turn.receiverPos = turn.receiver->getPosition(0);
    return taker.pass({{key::intent, subPlan::PASS},
                       {key::footTurn, turn},
                       {key::kickSpeed, cMatchSetup::kick.place},
                       {key::alongGround, true}});
}

cPlayResult playIndirect(cPlayer& taker) {
    Info info = taker.selectAction(specialShotTypes::FREE_KICK);
    const subPlan plan = info.get(key::intent);
    if (plan != subPlan::PASS && plan != subPlan::LONG_BALL) return playShort(taker);
    info.set(key::freeKick, true);
    return plan == subPlan::PASS ? taker.pass(info) : taker.longBall(info);
}

cPlayResult playWide(cPlayer& taker) {
    constexpr float fromGoalLine = 13;
    Info cross = taker.crossBall(fromGoalLine, 0);
    if (!cross) return playShort(taker);
    cross.set(key::freeKick, true);
    return taker.longBall(cross);
}

// Where the person wants it: at the goal, or to whoever gets there first
cPlayResult playAimed(cPlayer& taker, const v3d& target, const Info& options) {
    if (std::abs(target.x) >= cSoccerEngine::pitchHalfLength) {
        Info shot = options.copy();
        shot.set(key::specialType, specialShotTypes::FREE_KICK);
        return taker.shoot(shot);
    }
    constexpr float widestError = 5, fromDistance = -1;
    return taker.longBall({{key::passPos, target},
                           {key::angle, fromDistance},
                           {key::radius, widestError * (1 - taker.attributes.freekicks)}});
}

} // namespace

std::optional<cPlayResult> cPlayer::freeKick(std::string_view kind, const Info& options) {
    if (const v3d* target = options.find(key::aimedAt)) return playAimed(*this, *target, options);
    constexpr float widest = 20, farthest = 26;
    const v3d ball = match.ball.getPosition(0);
    const bool isInRange =
        std::abs(ball.y) <= widest && ball.x * static_cast<float>(team.goalDirection) >= farthest;
    if (kind == "freeKickIndirect" || !isInRange) return playIndirect(*this);
    if (kind == "freeKickWide") return playWide(*this);
    if (kind != "freeKickDirect") return std::nullopt;
    Info shot{{key::specialType, specialShotTypes::FREE_KICK}};
    shot.take(key::ignorePlayers, options);
    return shoot(shot);
}
