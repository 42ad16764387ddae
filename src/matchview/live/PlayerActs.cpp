// What the match asks a player's body to do besides running and playing the ball.
#include "engine/timeline/cMatch.h"
#include "matchview/MatchMoment.h"
#include "matchview/live/LiveMatch.h"
#include "matchview/live/MatchPeople.h"

#include <algorithm>
#include <cmath>
#include <random>
#include <span>

using enum engineStates::Code;

namespace {

// Only the picture draws from these dice.
int draw(int from, int to) {
    static std::mt19937 dice{std::random_device{}()};
    return std::uniform_int_distribution(from, to)(dice);
}
float drawSeconds(float from, float to) {
    return std::lerp(from, to, static_cast<float>(draw(0, 99)) / 100);
}

struct Pastime {
    int chance;          // in so many of a hundred cases
    int number;          // as the animator counts them; -1: he waits
    float from, to;      // seconds
    bool stands = false; // he ends it when he sets off
};
constexpr Pastime inPlay[] = {
    {60, -1, 3, 9}, {12, 0, 3, 6}, {8, 2, 1.2f, 2}, {12, 3, 2.3f, 2.3f}, {8, 4, 1.6f, 1.6f}};
constexpr Pastime atRest[] = {
    {35, -1, 2, 6},          {22, 0, 4, 9},      {12, 1, 3, 7, true},      {8, 2, 1.2f, 2.4f},
    {8, 3, 2.3f, 2.3f},      {5, 4, 1.6f, 1.6f}, {4, 5, 1.9f, 1.9f, true}, {3, 6, 2.1f, 2.1f, true},
    {3, 7, 2.6f, 2.6f, true}};

const Pastime& drawPastime(std::span<const Pastime> pastimes) {
    int chance = draw(0, 99);
    return *std::ranges::find_if(pastimes, [&](const Pastime& each) { return (chance -= each.chance) < 0; });
}

bool hasSaved(const cMatch& match, float time) {
    constexpr float same = 0.2f; // seconds
    for (int i = match.historyLength() - 1; i >= 0 && match.stateAt(i).time > time - same; --i) {
        const cState& state = match.stateAt(i);
        if (state.now.engineState == KEEPER_MAKING_SAVE && state.time < time + same) return true;
    }
    return false;
}

// Where his hands come when the ball passes them by
v3d tooShort(const v3d& ball, const v3d& keeper) {
    constexpr float missing = 0.5f; // metres
    const v3d way = v3d::flattenZ(ball - keeper);
    return way.length() > missing ? ball - v3d::normScale(way, missing) : ball - way;
}

} // namespace

void MatchPeople::carryOut(cPlayer& player, const cPlayerAnimation& animation) {
    constexpr float throws = 1.5f, rolls = 1.16f; // seconds by which the match begins them early
    constexpr float justNow = 0.2f;               // else he lies there already
    Animator& animator = animatorOf(player);
    const auto dive = [&](Animator::Trigger trigger) {
        constexpr float same = 0.2f; // seconds: the match sends him once to the ball and once when he has it
        const float aside = std::abs(animation.targetPos.y), high = animation.targetPos.z;
        const float length = MatchHost::Clips().GetDiveTime(aside, high), touch = animation.time + length;
        const auto dives = animator.save();
        if (BallTouches::catches(player, touch)
            || (dives && std::abs(live.time - dives->time - touch) < same))
            return;
        animator.SetFloat(Animator::BallSaveX, aside);
        animator.SetFloat(Animator::BallSaveY, high);
        animator.SetFloat(Animator::TouchIn, length);
        v3d ball = BallTouches::freeBall(*live.match, touch);
        if (!hasSaved(*live.match, touch))
            ball = tooShort(ball, player.getPosition(touch - live.match->simTime));
        animator.ballToSave = matchview::fromPitch(ball);
        animator.SetBool(Animator::MirrorAnim, animation.mirror);
        animator.SetTrigger(trigger);
    };
    // The ball leaves his hands, or his boot, when the match says so
    const auto release = [&](Animator::Trigger trigger, float seconds) {
        const float at = animation.time + seconds;
        const v3d ball = BallTouches::seenBall(*live.match, at);
        animator.ballToKick = matchview::fromPitch(ball);
        animator.SetFloat(Animator::TouchIn, std::max(at - live.time, 0.01f));
        animator.SetBool(Animator::MirrorAnim, false); // as it was in his last dive
        animator.SetTrigger(trigger);
    };
    switch (animation.animationID) {
    case PlayerAnimation::DIVE_PREPARE:
        return dive(Animator::DivePrepare);
    case PlayerAnimation::DIVE_START:
        return dive(Animator::StartDive);
    case PlayerAnimation::STANDING_HEADER:
        return animator.SetTrigger(Animator::StandHeader);
    case PlayerAnimation::FOULED:
        if (live.time < animation.time + justNow) animator.SetTrigger(Animator::FallOver);
        return animator.SetBool(Animator::Fouled, true);
    case PlayerAnimation::GET_UP:
    case PlayerAnimation::GET_UP_INJURED:
        return animator.SetBool(Animator::Fouled, false);
    case PlayerAnimation::KEEPER_KICK:
        return release(Animator::Dropkick, MatchHost::Clips().GetAnimationDelay(animation.animationID));
    case PlayerAnimation::KEEPER_THROW:
        return release(Animator::LongThrow, throws);
    case PlayerAnimation::KEEPER_ROLL:
        return release(Animator::ShortThrow, rolls);
    case PlayerAnimation::FALL_OVER:
        return animator.SetTrigger(Animator::FallOver);
    case PlayerAnimation::GET_UPSET:
        return getUpset(player, false);
    case PlayerAnimation::WALL_JUMP:
        return animator.SetTrigger(Animator::Jump);
    case PlayerAnimation::CELEBRATION:
        return celebrate(player, static_cast<int>(animation.celebrationType));
    case PlayerAnimation::FLOURISH:
    case PlayerAnimation::BACKRGOUND_FLOURISH:
        return flourish(player, static_cast<int>(animation.celebrationType),
                        animation.animationID == PlayerAnimation::BACKRGOUND_FLOURISH);
    default:
        return;
    }
}

void MatchPeople::celebrate(cPlayer& player, int type) {
    Animator& animator = animatorOf(player);
    of(player).isCelebrating = true;
    of(player).hasAnimatedLook = false;
    const auto celebration = static_cast<celebTypes>(type);
    if (celebration == celebTypes::KNEE_SLIDE) return animator.SetTrigger(Animator::KneeSlide);
    if (celebration == celebTypes::CHEST_SLIDE) return animator.SetTrigger(Animator::ChestSlide);
    const float variation = static_cast<float>(draw(-5, 4)) / 100;
    const int first = static_cast<int>(celebTypes::ARMS_DOWN);
    const bool varies = celebration <= celebTypes::HANDS_OUT;
    animator.SetFloat(Animator::CelebrateSpeed, static_cast<float>(draw(90, 109)) / 100);
    animator.SetFloat(Animator::CelebrateNum,
                      std::max(static_cast<float>(type - first) + (varies ? variation : 0), 0.0f));
    animator.SetBool(Animator::Trotting, true);
    animator.SetBool(Animator::CelebrateRepeat, true);
}

void MatchPeople::flourish(cPlayer& player, int type, bool inBackground) {
    Animator& animator = animatorOf(player);
    of(player).isCelebrating = true;
    if (!inBackground) of(player).hasAnimatedLook = false;
    animator.SetFloat(Animator::FlourishNum, static_cast<float>(type + 1));
    if (inBackground) return animator.SetBool(Animator::CelebrateBackground, true);
    animator.SetBool(Animator::CelebrateRepeat, false);
    animator.SetTrigger(Animator::DoFlourish);
}

// The whole side is happy, each in his own way and never for long in the same; who stands beside another
// embraces him.
void MatchPeople::rejoice(cPlayer& player) {
    constexpr float near = 1.1f, calm = 2; // metres, m/s
    Shown& now = of(player);
    Animator& animator = animatorOf(player);
    bool embraces = false;
    for (const auto& [number, mate] : player.team.players) {
        embraces |= mate != &player && v3d::distXY(mate->livePosition, player.livePosition) < near;
    }
    embraces &= player.getVelocity(live.liveTime).length() < calm;
    if (animator.GetBool(Animator::Rejoices) && embraces == now.embraces && live.time < now.joyEnds) return;
    now.isCelebrating = true;
    now.embraces = embraces;
    now.joyEnds = live.time + drawSeconds(1.2f, 3.4f);
    animator.SetFloat(Animator::RejoiceNum, embraces ? 0 : static_cast<float>(draw(1, 5)));
    animator.SetBool(Animator::Rejoices, true);
}

// Between the actions nobody stands like a post: hands on the hips, a word to a mate, a sock to pull up.
void MatchPeople::passTime(cPlayer& player) {
    constexpr float strolls = 2, sways = 0.3f, far = 18; // m/s, m/s, metres
    Shown& now = of(player);
    Animator& animator = animatorOf(player);
    const cMatch& match = *live.match;
    const bool rests = match.engineState >= OUT_OF_PLAY;
    const float pace = player.getVelocity(live.liveTime).length();
    const bool isTense = live.IsIn({CORNER_RUN_UP, CORNER, FREE_KICK_RUN_UP, FREE_KICK, PENALTY_RUN_UP});
    const bool isFree = pace < (now.standsStill ? sways : strolls) && !isTense && holder != &player
                        && !player.isNextPOB() && !player.isPOB() && !animator.GetBool(Animator::InWall)
                        && (rests || v3d::distXY(player.livePosition, match.ball.currentPos) > far);
    if (!isFree) {
        now.standsStill = false;
        now.pastimeEnds = live.time + drawSeconds(0.5f, 4);
        return animator.SetBool(Animator::PassesTime, false);
    }
    if (live.time < now.pastimeEnds && now.pastimeEnds < live.time + 10) return;
    const Pastime& next = rests ? drawPastime(atRest) : drawPastime(inPlay);
    now.pastimeEnds = live.time + drawSeconds(next.from, next.to);
    now.standsStill = next.stands;
    animator.SetBool(Animator::PassesTime, next.number >= 0);
    animator.SetFloat(Animator::PastimeNum, static_cast<float>(next.number));
}

void MatchPeople::getUpset(cPlayer& player, bool repeat) {
    Animator& animator = animatorOf(player);
    of(player).isUpset = true;
    animator.SetFloat(Animator::CelebrateSpeed, static_cast<float>(draw(90, 109)) / 100);
    // Alone he throws up his arms; bent double he would bump into a referee with a card.
    animator.SetFloat(Animator::Disappointment, static_cast<float>(draw(0, repeat ? 4 : 1)));
    if (!repeat) {
        animator.SetFloat(Animator::AnimOffset, 0);
        return animator.SetTrigger(Animator::BeUpset);
    }
    const int mood = draw(0, 9); // two in ten take it calmly
    animator.SetBool(Animator::UpsetRepeat, mood < 8);
    animator.SetBool(Animator::MirrorAnim, mood < 4);
    animator.SetFloat(Animator::AnimOffset, static_cast<float>(draw(0, 99)) / 100);
}

void MatchPeople::stopFeeling(cPlayer& player) {
    Shown& now = of(player);
    now.isCelebrating = now.isUpset = false;
    now.hasAnimatedLook = true;
    for (const auto flag : {Animator::CelebrateRepeat, Animator::CelebrateBackground, Animator::Trotting,
                            Animator::UpsetRepeat, Animator::Rejoices})
        animatorOf(player).SetBool(flag, false);
}
