#include "engine/cMatchSetup.h"

#include "core/PlayerConstants.h"

namespace {

using namespace Constants;

struct RoleFactors {
    int role;
    float cross;
    float clear;
    float pass;
    float backPass;
    float longBall;
    float spaceBall;
    float hold;
    float standOff;
    float dribble;
};

// clang-format off
constexpr RoleFactors FACTORS[] = {
    // role                                cross  clear  pass   back   long   space  hold   standoff dribble
    {CONST_POSITION_DESC_STOPPER,          1,     1.1f,  1,     1,     1,     1,     1,     1.5f,  0.8f},
    {CONST_POSITION_DESC_GENERAL_DEF,      1,     1,     1,     1,     1,     1,     1,     1.5f,  0.8f},
    {CONST_POSITION_DESC_BALL_PLAYING_DEF, 1,     1,     1.2f,  1,     1,     1.1f,  1,     1.5f,  0.9f},
    {CONST_POSITION_DESC_FULLBACK,         1,     1.05f, 1.1f,  1,     1,     1,     1,     1.5f,  1.05f},
    {CONST_POSITION_DESC_WINGBACK,         1,     1,     1.2f,  1,     1,     1.2f,  1,     1.5f,  1.1f},
    {CONST_POSITION_DESC_BALL_WINNING_MID, 1,     1,     1,     1.1f,  1,     0.8f,  1,     1.5f,  1},
    {CONST_POSITION_DESC_DEEP_PLAYMAKER,   1,     1,     1.2f,  1,     1.2f,  1.2f,  1,     1.5f,  1},
    {CONST_POSITION_DESC_BOX_TO_BOX_MID,   1,     1,     1,     1,     1,     1,     1,     1.5f,  1.1f},
    {CONST_POSITION_DESC_GENERAL_MID,      1,     1,     1,     1,     1,     1,     1,     1.5f,  1.1f},
    {CONST_POSITION_DESC_PLAY_MAKER,       1,     1,     1.2f,  1,     1.2f,  1.2f,  1,     1.5f,  1},
    {CONST_POSITION_DESC_WIDE_MID,         1.2f,  1,     1,     1,     1,     1.2f,  1,     1,     1.1f},
    {CONST_POSITION_DESC_WINGER,           1.2f,  1,     1,     0.9f,  1,     1.2f,  1,     1,     1.1f},
    {CONST_POSITION_DESC_ADV_PLAYMAKER,    1,     1,     1.2f,  1,     1.2f,  1.2f,  1,     1,     1.1f},
    {CONST_POSITION_DESC_SUPPORT_STRIKER,  1,     1,     1,     1,     1,     1,     1,     1,     1.1f},
    {CONST_POSITION_DESC_TARGET_MAN,       1,     1,     1,     1,     1,     1,     1.2f,  1.3f,  1},
    {CONST_POSITION_DESC_FINISHER,         1,     1,     1,     1,     1,     1,     1,     1,     1.1f},
    {CONST_POSITION_DESC_WIDE_FWD,         1,     1,     1,     0.9f,  1,     1.2f,  1,     1,     1.1f},
    {CONST_POSITION_DESC_DEEP_FWD,         1,     1,     1.2f,  1,     1,     1.2f,  1,     1.3f,  1.1f},
    {CONST_POSITION_DESC_GENERAL_FWD,      1,     1,     1,     1,     1,     1,     1,     1,     1.1f},
};
// clang-format on

} // namespace

DecisionWeights cMatchSetup::ModDecisionWeights(int role) {
    DecisionWeights weights;
    for (const RoleFactors& factors : FACTORS) {
        if (factors.role != role) continue;
        weights.cross *= factors.cross;
        weights.clear *= factors.clear;
        weights.pass *= factors.pass;
        weights.backPass *= factors.backPass;
        weights.longBall *= factors.longBall;
        weights.spaceBall *= factors.spaceBall;
        weights.hold *= factors.hold;
        weights.standOff *= factors.standOff;
        weights.dribble *= factors.dribble;
    }
    return weights;
}
