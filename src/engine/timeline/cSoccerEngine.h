// Questions about the pitch, and the ways in which people show joy.
#pragma once

#include "engine/ball/v3d.h"
#include "engine/timeline/codes.h"

class cRand;

namespace cSoccerEngine {
constexpr float pitchLength = 104;
constexpr float pitchWidth = 78;
constexpr float pitchHalfLength = 52;
constexpr float pitchHalfWidth = 39;
constexpr float pitchThirdLength = pitchLength / 3;
constexpr float pitchQuarterLength = 26;

bool isOnPitch(const v3d& pos, float delta);           // that far inside of the lines
bool inPenaltyArea(const v3d& pos, int goalDirection); // that a side with this direction attacks

// One draw each
celebTypes GetRandomCelebration(cRand& rand);
flourishTypes GetRandomFlourish(cRand& rand);
backgroundFlourishTypes GetRandomBackgroundFlourish(cRand& rand);
} // namespace cSoccerEngine
