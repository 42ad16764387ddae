#include "engine/people/cPlayer.h"
#include "engine/timeline/cMatch.h"

#include "engine/NotBuilt.h"

auto cPlayer::AddPlayerAnimation(PlayerAnimation anim, float time) -> void {
    notBuilt();
}

auto cPlayer::AddPlayerAnimation(cPlayerAnimation animation) -> void {
    notBuilt();
}

auto cPlayer::GetAnimationAtTime(float interval) -> cPlayerAnimation* {
    notBuilt();
}

auto cPlayer::WillPlayerAnimationsOverlap(std::span<const PlayerAnimation> animations, float time) const
    -> bool {
    notBuilt();
}

auto cPlayer::RemoveOldAnimations() -> void {
    notBuilt();
}

auto cPlayer::RemoveEndAnimations() -> void {
    notBuilt();
}
