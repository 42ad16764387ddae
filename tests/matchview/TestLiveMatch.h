// A match as a person watches it, between two sides of the tests' own players; the same dice each time.
#pragma once

#include "engine/TestMatch.h"
#include "matchview/live/LiveMatch.h"

struct TestLiveMatch : LiveMatch {
    cRand dice{1};
    TestLiveMatch() { switches.testPlayers = true; }
    float GetRand(float min, float max) override { return dice.minMax(min, max); }
};
