// The rule book of a match: periods, pitch, speeds, waiting times, and what an option of the man on the ball
// is worth.
#pragma once

#include "engine/ball/v3d.h"

#include <array>

// How much each option of a man on the ball counts. His role shifts some of them.
struct DecisionWeights {
    float cross = 800;
    float clear = 565;
    float clearPanic = 65;
    float pass = 60;
    float backPass = 1600;
    float longBall = 1;
    float spaceBall = 12.5f;
    float hold = 20000;
    float standOff = 200;
    float catching = 1;
    float punch = 1;
    float dribble = 1200;
    float shoot = 1200;

    // In force until the first man on the ball of a match has decided
    static constexpr DecisionWeights atKickOff() {
        DecisionWeights weights;
        weights.cross = 1500;
        weights.pass = 120;
        weights.backPass = 3000;
        weights.longBall = 0.3f;
        weights.dribble = 2600;
        return weights;
    }
};

namespace cMatchSetup {

struct cPeriods { // ends, by the match clock
    float halfTime = 2700;
    float fullTime = 5400;
    float etHalfTime = 6300;
    float etFullTime = 7200;
};
struct cDimensions {               // metres
    v2d penaltyarea{16.5f, 40.3f}; // depth, width
    v3d goal{2, 7.32f, 2.44f};
    float post = 0.05f;
    float wall = 9.15f; // how far opponents stay away from a free kick,
    float cornerwall = 9.15f;
    float penwall = 9.15f; // and from the centre spot at a kick-off
    float cornerarc = 0.915f;
    v3d tunnel{0, -41.7f, 0};
};
struct cKick { // speeds in m/s
    cRange touch{0, 5};
    cRange roll{5, 12};
    cRange place{15, 22};
    cRange pass{20, 33};
    cRange fastPass{25, 36};
    cRange strike{25, 36};
    cRange drive{25, 36};
    cRange head{9, 17};
};
struct cTimings { // seconds
    cRange goalKickReturn{7, 12};
    cRange cornerReturn{3, 3};
    cRange throwInReturn{3, 8};
    float subStoppageTime = 40; // what the referee adds
    float goalStoppageTime = 30;
    float redCardStoppageTime = 30;
};

inline constexpr cPeriods periods{};
inline constexpr cDimensions dimensions{};
inline constexpr cKick kick{};
inline constexpr cTimings timings{};

constexpr int NUM_STARTING_PLAYERS = 11;
constexpr int NUM_SUB_PLAYERS = 7;
constexpr int NUM_SUBS_PERMITTED = 3;
constexpr float CLEAR_PANIC_CHANCE = 0.3f;
constexpr float MIN_FRESHNESS = 0.82f; // kept after a minute's full work, without any stamina
constexpr float MAX_FRESHNESS = 0.85f; // and with all of it
constexpr float FRESHNESS_UPDATE_TICK = 60;
constexpr float ENERGY_DRIBBLE_THRESHOLD = 0.8f; // a more tired man dribbles less
constexpr float ENERGY_DRIBBLE_IMPACT = 0.5f;
constexpr float ENERGY_TOP_SPEED_IMPACT = 0.8f;

// The default weights, shifted for a playing style (core/PlayerConstants.h); others keep the default
DecisionWeights ModDecisionWeights(int role);

} // namespace cMatchSetup

// From where which shot is tried, and how far it may go astray
namespace aiDefines {
constexpr float maxHeightKick = 0.2f;
constexpr float maxHeightVolley = 1.2f;
constexpr float maxDistTapIn = 2;
constexpr float outPostTapIn = 1;
constexpr float inPostAimTapIn = 1;
constexpr float maxDistPlaced = 20;
constexpr float maxShotDist = 28;
constexpr float maxShotWidth = 15;
constexpr float maxHeaderDist = 12;
constexpr float maxHeaderWidth = 9;
constexpr float narrowShotDist = 2;
constexpr float narrowShotAllowedWidth = 8;
constexpr float neverShootNarrowDist = 0.3f;
constexpr float maxShotErrH = 0.3926991f;  // pi / 8
constexpr float maxShotErrV = 0.19634955f; // pi / 16
constexpr float maxHeadedShotErrV = 0.5235988f;
} // namespace aiDefines

// How fast people move, in m/s
namespace movements {
constexpr float walk = 2;
constexpr float jog = 6;
constexpr float sprint = 12;
constexpr float back = -5;
} // namespace movements
