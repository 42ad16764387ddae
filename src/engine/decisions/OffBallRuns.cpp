#include "engine/people/cPlayer.h"
#include "engine/timeline/cMatch.h"

#include "engine/NotBuilt.h"

auto cPlayer::SelectOffBallDecision(float interval) -> void {
    notBuilt();
}

auto cPlayer::SelectAttackingPlan(float interval) -> void {
    notBuilt();
}

auto cPlayer::SelectDefendingPlan(float interval) -> void {
    notBuilt();
}

auto cPlayer::GetFollowFormationScore(bool attacking) -> void {
    notBuilt();
}

auto cPlayer::GetPeelAwayScore(float interval) -> void {
    notBuilt();
}

auto cPlayer::GetBetweenLinesScore(float interval) -> void {
    notBuilt();
}

auto cPlayer::GetShowForPassScore(float interval) -> void {
    notBuilt();
}

auto cPlayer::GetSupportScore(float interval) -> void {
    notBuilt();
}

auto cPlayer::GetMidfieldRunScore(float interval) -> void {
    notBuilt();
}

auto cPlayer::GetRunIntoBoxScore(float interval) -> void {
    notBuilt();
}

auto cPlayer::DetermineMarkingPriority(float interval) -> void {
    notBuilt();
}

auto cPlayer::RandomPointInCircle(float radius, float xSize, int noiseIndex1, int noiseIndex2) -> v2d {
    notBuilt();
}

auto cPlayer::HasRoleValidForIntoBoxRun() const -> bool {
    notBuilt();
}
