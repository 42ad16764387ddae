// A match without sides: a ball, and whoever a test puts on the pitch.
#pragma once

#include "engine/people/MatchWorld.h"
#include "engine/people/cPerson.h"

#include <gtest/gtest.h>

struct BareMatch : MatchWorld {
    int states = 0;

    BareMatch() { ball.initState(); }
    void generateState() override {
        ++states;
        nextStateTime += 1;
    }
    cTeam* homeTeam() override { return nullptr; }
};

#define EXPECT_AT(point, ...)                                                                                \
    do {                                                                                                     \
        const v3d is = point;                                                                                \
        const v3d expected __VA_ARGS__;                                                                      \
        EXPECT_NEAR(v3d::dist(is, expected), 0, 0.005)                                                       \
            << is.ToString() << " instead of " << expected.ToString();                                       \
    } while (false)
