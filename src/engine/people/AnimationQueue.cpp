#include "engine/people/cPlayer.h"
#include "engine/timeline/cMatch.h"

#include <algorithm>

namespace {

constexpr float SHOWN_BY_THEN = 90; // seconds: the picture is never that far behind, not even in a replay

bool goesDown(PlayerAnimation animation) {
    using enum PlayerAnimation;
    return animation == SLIDE_TACKLE || animation == FOULED || animation == FALL_OVER
           || (animation >= FOUL_FALL_ROLL && animation <= FOUL_FALL_KNEES_PROTEST);
}

} // namespace

// The time given is that of the touch; the clip has to begin earlier.
void cPlayer::AddPlayerAnimation(PlayerAnimation anim, float time) {
    cPlayerAnimation animation;
    animation.animationID = anim;
    animation.time = time;
    AddPlayerAnimation(animation);
}

void cPlayer::AddPlayerAnimation(cPlayerAnimation animation) {
    constexpr float moment = 0.01f;
    const PlayerAnimationData& clips = MatchHost::Clips();
    animation.time -= clips.GetAnimationDelay(animation.animationID);
    if (goesDown(animation.animationID)) { // he no longer staggers, or jumps for the ball
        std::erase_if(animationList, [&](const cPlayerAnimation& other) {
            return !IsStateAnimation(other.animationID)
                   && other.time + clips.GetAnimationDelay(other.animationID) > animation.time - moment;
        });
    }
    animation.queuedAt = match.time;
    const float oldest = match.host.switches.keepsAll ? 0 : match.time - SHOWN_BY_THEN;
    std::erase_if(animationList, [&](const cPlayerAnimation& other) {
        const bool same = other.animationID == animation.animationID && other.time == animation.time;
        return same || other.time < oldest;
    });
    animationList.push_back(std::move(animation));
}

const cPlayerAnimation* cPlayer::GetAnimationAtTime(float interval) const {
    const float time = match.time + interval;
    const auto current =
        std::find_if(animationList.begin(), animationList.end(), [&](const cPlayerAnimation& queued) {
            const float length = MatchHost::Clips().GetAnimationLength(queued.animationID);
            return !IsStateAnimation(queued.animationID) && queued.time < time && time < queued.time + length;
        });
    return current == animationList.end() ? nullptr : &*current;
}

bool cPlayer::WillPlayerAnimationsOverlap(std::span<const PlayerAnimation> animations, float time) const {
    const PlayerAnimationData& clips = MatchHost::Clips();
    return std::any_of(animationList.begin(), animationList.end(), [&](const cPlayerAnimation& queued) {
        if (std::find(animations.begin(), animations.end(), queued.animationID) == animations.end())
            return false;
        const float length = clips.GetAnimationLength(queued.animationID);
        return queued.time < time + length && time < queued.time + length;
    });
}

// What was queued for a future that is played again
void cPlayer::RemoveEndAnimations() {
    if (match.historyLength() <= 2) return;
    const float newest = match.stateAt(match.historyLength() - 1).time;
    std::erase_if(animationList,
                  [&](const cPlayerAnimation& animation) { return animation.queuedAt > newest; });
}
