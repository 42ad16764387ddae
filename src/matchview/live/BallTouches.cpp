#include "matchview/live/BallTouches.h"

#include "engine/timeline/cMatch.h"

#include <algorithm>

namespace {

constexpr float Past = 1.15f, Ahead = 0.8f; // seconds that matter to a body, also when it gets up again

bool playsBall(const cPlayerAnimation& animation) {
    const ClipData* clip = MatchHost::Clips().GetClipDataReference(animation.animationID);
    return clip && clip->makesContact() && !IsStateAnimation(animation.animationID);
}

// A keeper who plays it out of his hands does it with his whole body.
bool holdsOut(const cPlayer& player, float time) {
    using enum PlayerAnimation;
    return player.isKeeper() && std::ranges::any_of(player.animationList, [&](const cPlayerAnimation& each) {
               return each.animationID >= KEEPER_KICK && each.animationID <= KEEPER_ROLL
                      && std::abs(time - each.time - 1) < 1;
           });
}

// A dive has hands of its own.
bool dives(const cPlayer& player, float time) {
    return !BallTouches::catches(player, time)
           && std::ranges::any_of(player.animationList, [&](const cPlayerAnimation& each) {
                  return each.animationID == PlayerAnimation::DIVE_START && std::abs(time - each.time) < 1.5f;
              });
}

bool hasHands(PlayerAnimation animation) {
    return animation >= PlayerAnimation::GK_JUMP_CATCH && animation <= PlayerAnimation::GK_PUNCH;
}

} // namespace

float BallTouches::touchTime(const cPlayerAnimation& animation) {
    return animation.time + MatchHost::Clips().GetAnimationDelay(animation.animationID);
}

void BallTouches::watch(cMatch& match, float time) {
    touches.clear();
    now = time;
    for (int i = match.historyLength() - 1; i >= 0 && match.stateAt(i).time > time - Past; --i) {
        if (match.stateAt(i).time > time + Ahead) continue;
        if (const auto touch = touchOf(match, match.stateAt(i))) touches.push_back(*touch);
    }
}

// Each state of play begins with what somebody does to the ball, if he does anything.
std::optional<BallTouches::Touch> BallTouches::touchOf(cMatch& match, const cState& state) const {
    constexpr float Push = 1, Hard = 12, Slow = 3, Moment = 0.004f; // m/s, seconds
    constexpr float Reach = 1.3f, Low = 0.4f, Chest = 1;            // metres
    const float at = state.time - match.simTime;
    if (match.ball.getPlayer(at - Moment)) return {}; // it leaves hands
    cPlayer* const taker = match.ball.getPlayer(at + Moment);
    cPlayer* const player = taker ? taker : match.player({state.now.playerOnBall, state.now.teamInPlay});
    if (!player) return {};
    const v3d leaves = match.ball.getVelocity(at + Moment), runs = player->getVelocity(at);
    const float push = (leaves - match.ball.getVelocity(at - Moment)).length();
    const v3d ball = match.ball.getPosition(taker ? at - Moment : at), way = ball - player->getPosition(at);
    if ((!taker && push < Push) || v3d::flattenZ(way).length() > Reach) return {};
    Touch touch{player, state.time, ball, runs.length()};
    touch.front = player->getRotation(at);
    const v3d front = cRot::angleToVector(touch.front);
    touch.isLeft = front.x * way.y - front.y * way.x < 0;
    touch.isTaken = taker;
    touch.isHard = (state.isPass || state.action == actions::SHOOT) && push > Hard && ball.z > Low;
    touch.falls = !taker && ball.z > Chest && v3d::flattenZ(leaves - runs).length() < Slow;
    if (!holdsOut(*player, state.time)) touch.step = missing(touch, at);
    if (touch.falls && now > state.time) touch.step = room(match, touch);
    return touch;
}

// The match lets him run on through a ball that falls from his chest: he stays behind it.
v3d BallTouches::room(cMatch& match, const Touch& touch) const {
    constexpr float Trunk = 0.3f, Farthest = 0.8f, Eases = 0.15f; // metres, seconds
    const float then = touch.time - match.simTime, at = now - match.simTime;
    const v3d front = v3d::normalize(v3d::flattenZ(touch.ball - touch.player->getPosition(then)));
    const float gap = v3d::dot(match.ball.getPosition(at) - touch.player->getPosition(at), front);
    const float share = std::min((now - touch.time) / Eases, 1.0f);
    return touch.step * (1 - share) + front * (std::clamp(gap - Trunk, -Farthest, 0.0f) * share);
}

// A leg makes up for a little by itself.
v3d BallTouches::missing(const Touch& touch, float at) {
    constexpr float Leg = 0.08f, High = 1, Farthest = 0.55f, Runs = 3; // metres, m/s
    const ClipData* clip = MatchHost::Clips().GetClipDataReference(wayOf(touch));
    const float facing = touch.speed > Runs ? cRot::vectorToAngle({}, touch.player->getVelocity(at))
                                            : touch.player->getRotation(at);
    const v3d usual = clip->offsetFromBall(facing, touch.isLeft ? Foot::LEFT : Foot::RIGHT);
    const v3d way = v3d::flattenZ(touch.ball - usual - touch.player->getPosition(at));
    const float size = way.length(), spare = touch.isTaken || touch.ball.z > High ? 0 : Leg;
    return size > spare ? way * (std::min(size - spare, Farthest) / size) : v3d{};
}

PlayerAnimation BallTouches::wayOf(const Touch& touch) {
    using enum PlayerAnimation;
    constexpr float Runs = 2;   // m/s: his foot takes the ball along in its stride
    constexpr float Low = 0.8f; // metres: for such a ball he bends down
    constexpr float Leg = 1.4f; // metres: so high it reaches
    const float share = touch.ball.z / touch.player->height();
    if (touch.isTaken) return touch.ball.z < Low ? GK_SCOOP : share < 1 ? GK_CHEST_CATCH : GK_JUMP_CATCH;
    const bool mayPunch = touch.player->isKeeper()
                          && cSoccerEngine::inPenaltyArea(touch.ball, -touch.player->team.goalDirection);
    if (share > 0.92f && mayPunch) return GK_PUNCH;
    if (share > 0.92f) return share > 1.05f ? HEADER : STANDING_HEADER;
    if (touch.isHard) return touch.ball.z < Leg ? VOLLEY : STANDING_HEADER; // no chest shoots
    if (share > 0.60f) return CHEST_CONTROL;
    if (share > 0.44f) return WAIST_CONTROL;
    if (share > 0.20f) return KNEE_CONTROL;
    return touch.speed > Runs ? DRIBBLE : FOOT_CONTROL;
}

std::vector<cPlayerAnimation> BallTouches::actionsOf(const cPlayer& player) const {
    std::vector<cPlayerAnimation> actions = player.animationList;
    std::erase_if(actions, [&](const cPlayerAnimation& each) {
        return hasHands(each.animationID) && dives(player, touchTime(each));
    });
    for (const Touch& touch : touches) {
        if (touch.player != &player || holdsOut(player, touch.time) || dives(player, touch.time)) continue;
        cPlayerAnimation action = takeAction(actions, touch);
        if (touch.isTaken && !hasHands(action.animationID)) action.animationID = wayOf(touch);
        action.contactPos = touch.ball;
        action.time += touch.time - touchTime(action);
        actions.push_back(action);
    }
    return actions;
}

// The match may have thought of several for one touch, or of a trick on the grass for a ball that flies: the
// body does what reaches the ball.
cPlayerAnimation BallTouches::takeAction(std::vector<cPlayerAnimation>& actions, const Touch& touch) const {
    constexpr float Same = 0.2f, Stretches = 0.9f; // seconds, metres
    constexpr float Slides = 0.4f;                 // seconds: nobody stands up to play the ball
    const auto isFor = [&](const cPlayerAnimation& each) {
        const float off = std::abs(touchTime(each) - touch.time);
        const bool isSlide = each.animationID == PlayerAnimation::SLIDE_TACKLE;
        return off < (isSlide ? Slides : Same) && std::ranges::none_of(touches, [&](const Touch& other) {
                   return other.player == touch.player && std::abs(touchTime(each) - other.time) < off;
               });
    };
    cPlayerAnimation best{wayOf(touch), touch.time, touch.time, touch.isLeft};
    float nearest = touch.isHard ? 0 : Stretches;
    std::erase_if(actions, [&](const cPlayerAnimation& each) {
        if (!playsBall(each) || !isFor(each)) return false;
        const float height = MatchHost::Clips().GetClipDataReference(each.animationID)->height;
        const float away = std::abs(height - touch.ball.z);
        if (away <= nearest) nearest = away, best = each;
        return true;
    });
    return best;
}

v3d BallTouches::stepOf(const cPlayer& player) const {
    constexpr float Lasts = 0.5f; // seconds, before and after
    v3d step, behind;
    float weights = 0, falling = 0;
    const auto eased = [](float share) {
        share = std::clamp(share, 0.0f, 1.0f);
        return share * share * (3 - 2 * share);
    };
    for (const Touch& touch : touches) {
        if (touch.player != &player) continue;
        const float since = now - touch.time;
        if (touch.falls && since > 0) {
            falling = eased(2 - since / Lasts), behind = touch.step; // as long as it falls
            continue;
        }
        const float weight = eased(1 - std::abs(since) / Lasts);
        step += touch.step * weight;
        weights += weight;
    }
    return step * (1 / std::max(weights, 1.0f)) + behind * (falling * std::max(1 - weights, 0.0f));
}

float BallTouches::frontOf(const cPlayer& player, float angle) const {
    constexpr float Falls = 0.35f, Turns = 0.3f; // seconds: to his hips, and to face the next touch
    // The match turns a thrower when he lets go; his arms have swung before that.
    const auto thrown = std::ranges::find_if(player.animationList, [&](const cPlayerAnimation& each) {
        return each.animationID == PlayerAnimation::THROW_IN && now >= each.time
               && now < touchTime(each) + Turns;
    });
    if (thrown != player.animationList.end())
        return cRot::vectorToAngle(player.livePosition, thrown->targetPos);
    const float next = nextOf(player);
    const auto falling = std::ranges::find_if(touches, [&](const Touch& touch) {
        return touch.player == &player && touch.falls && now >= touch.time && now < touch.time + Falls;
    });
    return falling == touches.end() || (next >= 0 && next < Turns) ? angle : falling->front;
}

bool BallTouches::catches(const cPlayer& player, float time) {
    constexpr float Same = 0.2f, Arms = 1.25f; // seconds; metres with a step, farther off he dives
    const bool isMeant = std::ranges::any_of(player.animationList, [&](const cPlayerAnimation& each) {
        return hasHands(each.animationID) && each.animationID != PlayerAnimation::GK_PUNCH
               && std::abs(touchTime(each) - time) < Same;
    });
    const v3d keeper = player.newRun.position(time - player.match.simTime);
    return isMeant && v3d::distXY(freeBall(player.match, time), keeper) < Arms;
}

namespace {

// Before a keeper in his run-up, `share` of the way from his hands to his boot
v3d dropped(cPlayer& keeper, float at, float share) {
    constexpr float ahead = 0.34f, hands = 1.05f, boot = 0.32f; // metres
    const v3d front = cRot::angleToVector(keeper.getRotation(at));
    const v3d place = keeper.getPosition(at) + front * (ahead + 0.2f * share);
    return {place.x, place.y, std::lerp(hands, boot, share * share)};
}

} // namespace

v3d BallTouches::seenBall(cMatch& match, float time) {
    constexpr float Joins = 0.35f; // seconds until it flies as the match says
    int state = match.historyLength() - 1;
    while (state > 0 && match.stateAt(state).time > time) --state;
    const auto isDrop = [&](int which) {
        return which >= 0 && which + 1 < match.historyLength()
               && match.stateAt(which).now.engineState == engineStates::KEEPER_KICK_RUN_UP_RELEASE;
    };
    const float at = time - match.simTime;
    const v3d ball = match.ball.getPosition(at);
    const int drop = isDrop(state) ? state : state - 1;
    if (!isDrop(drop)) return ball;
    const float begins = match.stateAt(drop).time, kick = match.stateAt(drop + 1).time;
    const PlayState& play = match.stateAt(drop).now;
    cPlayer& keeper = match.team(play.teamInPlay).cached(play.playerOnBall);
    if (time < kick) return dropped(keeper, at, (time - begins) / (kick - begins));
    const v3d missing =
        dropped(keeper, kick - match.simTime, 1) - match.ball.getPosition(kick - match.simTime);
    const float left = std::max(1 - (time - kick) / Joins, 0.0f);
    return ball + missing * (left * left);
}

v3d BallTouches::freeBall(cMatch& match, float time) {
    constexpr float Step = 0.01f, Longest = 0.4f; // seconds that he has had it by then
    for (float back = 0; back < Longest; back += Step) {
        if (!match.ball.getPlayerAbs(time - back)) return match.ball.getPositionAbs(time - back);
    }
    return match.ball.getPositionAbs(time);
}

float BallTouches::nextOf(const cPlayer& player) const {
    float next = -1;
    for (const Touch& touch : touches) {
        if (touch.player == &player && touch.time >= now) next = touch.time - now; // the soonest stands last
    }
    return next;
}
