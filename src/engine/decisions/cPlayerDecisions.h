// How a player makes up his mind: each thing he could do is examined, rejected with a reason or given a
// score; the best one wins, now and then not the very best.
#pragma once

#include "engine/timeline/Info.h"
#include "engine/timeline/codes.h"

#include <string_view>
#include <vector>

class cRand;

enum class eDecisionSet { UNDEFINED = -1, ON_BALL, ATTACKING, DEFENDING };

enum class eOnBallDecisions {
    UNKNOWN = -1,
    PASS_FORWARDS,
    PASS_BACKWARDS,
    LONG_BALL,
    DRIBBLE_FORWARDS,
    SHOOT,
    STANDOFF,
    SPACE_BALL,
    CONTROL,
    HOLD_BALL,
    KEEPER_ACTION,
    TACKLE,
    INTERCEPT_SELF
};
enum class eAttackingDecisions {
    UNKNOWN = -1,
    FOLLOW_FORMATION,
    FORWARD_RUN_PEEL_AWAY,
    FORWARD_RUN_BETWEEN_LINES,
    FORWARD_RUN_MIDFIELD,
    RUN_INTO_BOX,
    OVERLAPPING_RUN,
    SHOW_FOR_PASS,
    SUPPORT_PLAYER_ON_BALL
};
enum class eDefensiveDecisions {
    UNKNOWN = -1,
    FOLLOW_FORMATION,
    HOLD_LINE,
    MARK_SPACE,
    MARK_PLAYER,
    PRESSURE_BALL,
    BLOCK_RUN,
    COVER_TEAMMATE,
    TACKLE,
    SLIDE_TACKLE,
    CLEARANCE,
    INTERCEPT,
    SHIELD_BALL,
    BLOCK_SHOT,
    BLOCK_CROSS,
    KEEPER_CHARGE
};
enum class eDecisionState { IGNORED, CONSIDERED, COMPLETED, REJECTED };

struct cDecisionResult {
    int type = -1; // of its set's enumeration
    eDecisionState state = eDecisionState::IGNORED;
    float score = -1;
    Info options;            // with what it would be carried out
    v2d runTarget;           // of a run without the ball,
    bool pitchSpace = true;  // on the pitch, or in the side's frame
    float duration = 0;      // for how long he stays with it
    std::string_view reason; // why it was rejected; of cDecisionConstants

    void SetAsConsidered() { state = eDecisionState::CONSIDERED; }
    void SetAsCompleted(float withScore, Info withOptions = {});
    void Reject(std::string_view why);
};

class cPlayerDecisions {
  public:
    static constexpr float DEFAULT_TIME = -1;

    eDecisionSet decisionSet;
    std::vector<cDecisionResult> results; // one for each member of the set's enumeration
    int bestDecisionIndex = -1;
    bool decisionMade = false;
    float decisionTime = DEFAULT_TIME; // match time
    float decisionDuration = 0;

    explicit cPlayerDecisions(eDecisionSet set);

    void Reset();
    template <class Decision>
    cDecisionResult& operator[](Decision decision) {
        return results[static_cast<int>(decision)];
    }
    bool hasCompleted() const;
    int GetHighestScoringDecision() const; // -1 when there is none
    // Each positive score gets a random part of `skillNoise` on top (one draw each); null when nothing scores
    const cDecisionResult* GetHighestScoringResult(float skillNoise, cRand& rand) const;

    std::string_view nameOf(int type) const; // "Forward Pass", for whoever shows decisions
};

struct cPlan {
    subPlan intent = subPlan::NONE;
    Info actionInfo;
};

namespace cDecisionConstants {
constexpr float FORWARD_RUNS_MINIMUM_ENERGY = 0.4f;
constexpr float SCORE_MAX_FORMATION_RUN = 0;
constexpr float SCORE_MAX_ATT_PEEL_AWAY = 90;
constexpr float SCORE_MAX_ATT_BETWEEN_LINES = 90;
constexpr float SCORE_MAX_ATT_SHOW_FOR_PASS = 50;
constexpr float SCORE_MAX_ATT_SUPPORT_PLAYER = 50;
constexpr float SCORE_MAX_ATT_MIDFIELD_RUN = 50;
constexpr float SCORE_MAX_ATT_INTO_BOX = 70;

constexpr std::string_view REASON_TACKLE_PLAYER_NOT_ON_PITCH =
    "Tackle involves a player that is no longer on the pitch";
constexpr std::string_view REASON_TACKLE_RESTITUTION_LOW = "Restitution too low";
constexpr std::string_view REASON_CONTROL_PREVIOUS_ACTION =
    "Previous action wasn't shoot, long ball, intercept or pass";
constexpr std::string_view REASON_CONTROL_KEEPER_PASS = "Keeper passed to this player";
constexpr std::string_view REASON_CONTROL_COMPOSED = "Too composed to control the ball";
constexpr std::string_view REASON_CONTROL_GROUND = "No need to control the ball low to the ground";
constexpr std::string_view REASON_CONTROL_GOALKEEPER_AIR = "Goalkeeper cannot control the ball in the air";
constexpr std::string_view REASON_NOT_ENOUGH_ENERGY = "Not enough energy.";
constexpr std::string_view REASON_FORWARD_RUN_CLOSE_TO_OFFSIDE =
    "This player is too far up the pitch to make a forward run";
constexpr std::string_view REASON_FORWARD_RUN_OUT_OF_RANGE = "No opposition player close enough";
constexpr std::string_view REASON_FAILED_DICE_ROLL = "Failed random chance dice roll";
constexpr std::string_view REASON_MOVEMENT_ATTRIBUTE_REJECTED =
    "Failed a dice roll based on this players movement attribute";
constexpr std::string_view REASON_PASS_OPTION_TOO_FAR_FROM_BALL =
    "This player is too far away from the ball to make themselves a pass option";
constexpr std::string_view REASON_PASS_OPTION_TOO_CLOSE_TO_BALL =
    "This player is too close to the ball to make themselves a pass option";
constexpr std::string_view REASON_PASS_OPTION_FREE_BALL = "No passing options during a free ball";
constexpr std::string_view REASON_PASS_OPTION_TOO_FAR_FROM_FORMATION =
    "This player is too far away from formation, they need to get back first";
constexpr std::string_view REASON_MIDFIELD_TOO_SPREAD =
    "The average position of your midfield players is too far away from the intended formation shape";
constexpr std::string_view REASON_MIDFIELD_RUN_CHANCE_FAILED = "Failed dice roll for chance to run";
constexpr std::string_view REASON_MIDFIELD_RUN_OUT_OF_POSITION = "Player is too far out of position to run";
constexpr std::string_view REASON_BOX_RUN_FORWARDS_ONLY =
    "Only midifield and forward players can make runs into the box";
constexpr std::string_view REASON_BOX_RUN_DEEP_ROLE =
    "This players role isn't appropriate for making runs into the box";
constexpr std::string_view REASON_BOX_RUN_BALL_NOT_WIDE = "The ball is not in a crossing position";
constexpr std::string_view REASON_BOX_RUN_PLAYER_OFFSIDE =
    "Player must get onside first before making a run into the box";
constexpr std::string_view REASON_BOX_RUN_NOT_ENOUGH_IN_ROW =
    "Not safe for any players from this formation row to get into the box";
constexpr std::string_view REASON_BOX_RUN_MAX_PLAYERS_REACHED =
    "Maximum number of players from my formation row are making runs";
constexpr std::string_view REASON_SUPPORT_ALREADY_CLOSE_PLAYERS =
    "The player with the ball has neaby support";
constexpr std::string_view REASON_SUPPORT_TEAMMATES_TOO_FAR =
    "All players are too far from the player with ball";
constexpr std::string_view REASON_SUPPORT_PLAYER_NOT_CLOSEST =
    "This player is not the best distance or position";
constexpr std::string_view REASON_NO_BETTER_OPTION_THAN_DEFAULT =
    "The best index for run was the same as the default point";
constexpr std::string_view REASON_NO_FWD_PASSES_ALLOWED = "The opposition isn't allowed to pass";
constexpr std::string_view REASON_FK_FWD_PASS_DENIED =
    "No passes allowed beyond 5m into the opposition half, further than this, it failed a 20% dice roll";
constexpr std::string_view REASON_LONG_BALL_TOO_HIGH =
    "Ball is too high off the ground to attempt a long ball";
} // namespace cDecisionConstants
