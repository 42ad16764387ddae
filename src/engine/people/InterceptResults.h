// Answers to the question who gets to the ball, and when.
#pragma once

#include "engine/ball/p3d.h"

#include <optional>
#include <vector>

class cPlayer;

// The first of many to reach a kicked ball. Samples are those of the ball's posList.
struct cInterceptPointGenResult {
    cPlayer* player0 = nullptr; // null: the ball leaves the pitch first
    cPlayer* player1 = nullptr; // an opponent who is there as soon
    int index0 = 0;             // the sample at which player0 was found, and where the search ended
    int index1 = 0;
    std::vector<int> idxList;               // the samples low enough to be played
    std::optional<cCollisionInfo> collInfo; // what the ball met when nobody did
    float minInterceptDist = -10000;        // by how much the nearest opponent could have been farther away
};
struct cInterceptPointGenSingleResult {
    bool hit = false;
    std::vector<int> idxList;
};

// Who of a side cuts a ball's path
struct cInterception {
    cPlayer* player = nullptr;
    int index = -1;  // into the list of samples
    float space = 0; // without one: how much the best of them missed by, negative
};

// Who can cut a straight kick
struct cInterceptor {
    int playerNum;
    v3d point;
    float ratio; // the ball's time there by his own
    float dToPlayer;
    float tToPlayer;
    float dToPoint; // of the ball
    float tToPoint;
};
struct cInterceptors {
    float bestRatio = 0;
    int bestRatioIndex = 0; // into the players who were asked
    std::vector<cInterceptor> interceptors;
};

struct cNearest {
    cPlayer* player = nullptr;
    float dist = 0;
};
struct cClosestPlayer {
    cPlayer* player = nullptr;
    float time = 0;
};
