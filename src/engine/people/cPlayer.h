// A footballer in a match: what he is, where he stands in his side's shape, what he decides and what he does
// with the ball. He lives as long as the match, on the pitch or on the bench.
//
// Times called `interval` are seconds from the engine clock. Every draw comes from match.rand, in the order
// of the rules: a match repeats itself from its seed.
#pragma once

#include "engine/cMatchSetup.h"
#include "engine/decisions/cPlayerDecisions.h"
#include "engine/officials/cInjuries.h"
#include "engine/people/InterceptResults.h"
#include "engine/people/PlayerAnimation.h"
#include "engine/people/TurnResults.h"
#include "engine/people/cForm.h"
#include "engine/people/cPerson.h"
#include "engine/shape/cFormation.h"
#include "engine/shape/cFormationConstants.h"
#include "engine/timeline/PruneUp.h"
#include "engine/timeline/SeFixtureInfo.h"
#include "engine/timeline/cPlayResult.h"

#include <array>
#include <optional>
#include <span>
#include <string_view>
#include <vector>

class cMatch;
class cTeam;
struct cLongBallResult;

// What somebody does in the shape instead of keeping his place
enum class formationActions {
    NONE,
    PRESSURE_POB,
    MARKING,
    HOLDING,
    PRESS_BALL,
    KEEPER_CHARGE,
    MAKE_RUN,
    BREAK_MARKER
};

// Something he does for a while within a state; seconds from its start
enum class playerAction { NONE, DIVING };
struct cPlayerAction {
    playerAction actionType = playerAction::NONE;
    float actionStart = 0;
    float actionEnd = 0;
};

// What a player last decided, as far as he still follows it
struct cKeptDecision {
    eDecisionSet set = eDecisionSet::UNDEFINED; // in force; UNDEFINED for none
    eDecisionSet previousSet = eDecisionSet::UNDEFINED;
    bool makesNew = true;
    int best = -1;
    float time = 0;
    float duration = 0;
    v2d runTarget{};
    bool pitchSpace = true;
};

// His part of a saved state of play: enough to go on from it as if the match had never been anywhere else
struct cPlayerState {
    int playerNum = 0;
    int teamPos = 0;
    cPersonState personState;
    float freshness = 1;
    float startTime = 0;
    float workDone = 0;
    float energy = 1;
    int blockerNum = 0;
    bool standingOff = false;
    float effort = 0;
    cKeptDecision decision;
    std::array<float, 13> formationNoiseValues{};
    float noiseSeedUpdateTime = 0;
    float wideThreat = 0;
    float wideAttackingInfluence = 0;
    std::vector<cPlayerAction> playerActions;
    float formationReactionTime = 0;
    cPerson::RotationData currRotationData;
    cPerson::RotationData prevRotationData;
    std::optional<v3d> formationPosBaseShape;
    v3d lastFormationFromBallPos;
    bool independentRun = false;
    v2d formationNoise;
    v2d prevFormationNoise;
    Tactics::TacticalPos tacticalPos = Tactics::TacticalPos::UNKNOWN;
    Tactics::PlayerRoles tacticalRole = Tactics::PlayerRoles::EMPTY;
};

class cPlayer : public cPerson {
  public:
    // How close an attacker must be marked
    enum class MarkingType { NONE, LOOSE, TIGHT };

    // A possible pair of marker and attacker, kept by both of them
    struct FormationMarking {
        cPlayer* player = nullptr; // the other one
        float distanceToRun = 0;   // at the end of the state; from the defender's place; at its start
        float distanceToFormation = 0;
        float distanceToStart = 0;
        Tactics::PosPriority priority = Tactics::NONE;
    };
    struct FormationOffsetData {
        formationActions formationAction = formationActions::NONE;
        cPlayer* formationActionTargetPlayer = nullptr; // whom he presses or marks
        float markingDistanceScore = 0;
        Tactics::PosPriority markingPriority = Tactics::NONE;
        std::vector<FormationMarking> markingOptions;

        bool IsSet() const { return formationAction != formationActions::NONE; }
        void Clear();
    };

    struct cShotAimRes {
        v3d pos; // with the error
        float speed = 0;
        shotTypes shotType = shotTypes::UNKNOWN;
        v3d aimPos; // without it
        float errorH = 0;
        float errorV = 0;
        float pressure = 0; // 1: opponents crowd the ball
    };
    struct cTackleRes {
        cPlayer* winner = nullptr;
        cPlayer* loser = nullptr;
    };
    struct cPlayerPos {
        cPlayer* player = nullptr;
        v3d pos;
    };
    // What follows a ball that met a line or the frame
    struct DeadBall {
        EngineState engineState = engineStates::NO_STATE;
        Info engineStateInfo;
    };

    static constexpr float maxHeightFoot = 0.4f; // up to where he plays a ball with it, metres
    static constexpr float maxHeightKnee = 0.9f;
    static constexpr float maxHeightChest = 1.6f;

    cMatch& match;
    cTeam& team;
    const int playerNum;             // squad number, from 1
    const SePlayerInfo& playerSetup; // as his club sent him
    SePlayerInfo attributes;         // skills from 0 to 1: what every rule reads
    float shareOfSkills = 1;         // what his place leaves of them
    Foot preferredFoot = Foot::BOTH;
    Foot spotKickFoot = Foot::RIGHT;

    int teamPos = 0;      // 1 the keeper, 2 to 11; changes with the line-up
    int quickTeamPos = 0; // his index in cTeam::quickTeamPos
    int type = defender;  // one of formPlayerTypes
    Tactics::TacticalPos currentTacticalPos = Tactics::TacticalPos::UNKNOWN;
    Tactics::PlayerRoles currentTacticalRole = Tactics::PlayerRoles::EMPTY;

    // He tires slowly (freshness, over the match) and quickly (energy, by every sprint)
    float freshness = 1; // 0.2 to 1
    float workDone = 0;  // 0 to 1
    float energy = 1;    // 0 to 1
    float maximumSpeed = 0;
    float maximumAccel = 0;

    cForm form{*this};
    cConfidence confidence{*this};

    float startTime = 0; // match time at which he came on
    int blockerNum = 0;  // squad number of the opponent in his way, 0 for none
    bool standOff = false;
    std::optional<cTravel> travel;
    v3d stateEndPosition;
    std::vector<cPlayerAction> playerActions;

    // Decisions
    cPlayerDecisions onBallPlayerDecisions{eDecisionSet::ON_BALL};
    cPlayerDecisions attackingPlayerDecisions{eDecisionSet::ATTACKING};
    cPlayerDecisions defendingPlayerDecisions{eDecisionSet::DEFENDING};
    cPlayerDecisions* playerDecisions = nullptr; // the set in force for this state
    eDecisionSet prevDecisionSet = eDecisionSet::UNDEFINED;
    bool makeNewDecision = true;

    // His place in the shape
    v3d formationPosition; // in the side's frame, or on the pitch for a run that says so
    v3d formationPitchPos;
    std::optional<v3d> formationPosBaseShape; // without his own wobble, on the pitch
    v3d lastFormationFromBallPos;
    bool formationPosChanged = false;
    bool willMakeFormationRun = false;
    bool makingIndependentRun = false;
    float formationRunSpeed = 0;
    float formationSpeed = 0;
    float formationReactionTime = 0;
    v2d formationNoise; // metres
    v2d prevFormationNoise;
    std::array<float, 13> formationNoiseValues{}; // 0 to 1
    float noiseSeedUpdateTime = 0;
    float wideAttackingInfluence = 0;
    std::span<const v2d> formationZone;
    FormationOffsetData currentFormationData;
    MarkingType markingRequirement = MarkingType::NONE;
    float startThreat = 0; // how dangerous he is where he stands: 0 to 1, at both ends of the state, and both
    float endThreat = 0;
    float threat = 0;
    float wideThreat = 0; // the share that his distance from the middle leaves; kept while he has the ball
    float threatStartX = 52;

    cRange tempPassType; // how hard a back pass to him would be
    v3d genPos;          // where he starts in the search that is running
    v3d genVel;

    std::vector<cPlayerAnimation> animationList; // in the order in which they were queued

    cPlayer(cMatch& match, cTeam& team, const SePlayerInfo& setup, int playerNum);

    // cPlayer.cpp: his life from state to state
    void initState();    // before he comes on
    void updateSkills(); // to his place
    void prepareNextState(float nextStateInterval, int teamPos);
    cPlayerState saveState() const;
    void loadState(const cPlayerState& state);
    void runToNewRun(float time, float nextTime); // the state's run becomes part of his track
    void update(float liveTime, const cPersonEvent& event) override;
    v3d getPosition(float interval) override;
    v3d getVelocity(float interval) override;
    v3d seenPosition(float interval) override;
    v3d seenVelocity(float interval) override;
    bool isPOB() override;
    bool isNextPOB() override;
    int getPlayerNum() override { return playerNum; }
    cTeam* getTeam() override { return &team; }
    cPlayer* asPlayer() override { return this; }
    void forgetForm() override;
    bool isKeeper() const { return teamPos == 1; }
    float height() const { return attributes.height; }
    float AddAttributeNoise(float value, float attribute, float range, int noiseIndex, float min,
                            float max) const;
    formPlayerTypes getPlayerType() const;
    FormationData::Fit fitIn(FormationPosData cell) const; // measured players have no positions: everywhere
    FormationPosData formationCell() const;                // where his place stands
    Tactics::TacticalPos GetTacticalPos() const;           // from the formation
    Tactics::PlayerRoles GetPlayerRole(bool getNew);
    bool CurrentlyIsOneOfTheseTacticalPos(TacticalPosGroup group) const {
        return group.contains(currentTacticalPos);
    }
    float ratePlayerForRole(std::string_view role) const; // 0 to 1
    float GetThreatLevel(const v3d& playerPos);           // -1 to 1
    bool isOnGround(float interval);

    // Energy.cpp
    static float fitnessToFreshness(float fitness);
    float getFitness() const; // 0 to 100
    void calcFreshness();     // once a minute
    void injuryFreshness(float amount);
    void updateWorkdone(float timeTaken);
    void UpdateEnergy(float timeTaken);
    float maxSpeed(bool useEnergy);
    float maxAccel();
    float GetReactionTime();

    // Reach.cpp: when he can be where
    float getInterceptPointTime(const v3d& point, float interval);
    // The first sample he reaches, as a place in the list; negative: by how much he misses them all
    float interceptPointList(std::span<const int> idxList, std::span<const v3d> posList, int last,
                             float timeStep, float tolerance, float flatTolerance, float speed,
                             float interval, float extraTime);
    std::optional<cPlayResult> sliderInterceptPointList(std::span<const int> idxList,
                                                        std::span<const v3d> posList, int first,
                                                        float timeStep, float tolerance, float speed);
    float interceptPointDive(const v3d& ballPos, float t, float tolerance); // -1: out of reach
    float receiveBallTime(const v3d& ballPos, float minSpeed, float maxSpeed, float interval);
    v3d receiveBallPos(const v3d& ballPos, float minSpeed, float maxSpeed, float interval);
    v3d getBestInterceptPoint(std::span<const v3d> ballPoints, int firstIdx, int lastIdx, float timeStep,
                              float& bestTime);
    float getOffsideError() const;
    cInterceptPointGenSingleResult interceptPointGenSingle(const p3d& projectile, float timeStep,
                                                           float tolerance, bool pruneUp, float interval,
                                                           float extraTime);

    // FreeBallChase.cpp: who gets a kicked ball, and what follows. It ends every kick.
    struct ChaseOptions {
        PruneUp pruneUp = PruneUp::NOBODY;
        bool challenge = true;
        std::vector<cPlayer*> ignore{};
        bool throwin = false;
        float timeStep = meConst::gTimeStep;
        bool backPass = false;
        bool controlling = false;
        float delivery = 0; // how hard it is to read for the opponents, from 0 to 1
    };
    cPlayResult interceptFreeBallNew(const p3d& projectile, const ChaseOptions& options);
    cInterceptPointGenResult interceptPointGen(const p3d& projectile, std::span<cPlayer* const> players,
                                               float timeStep, float tolerance, std::array<bool, 2> canHeader,
                                               PruneUp pruneUp, bool controlling, float interval,
                                               float extraTime);
    void interceptRotate(const v3d& ballStartPos, const v3d& ballEndPos, float arrivalTime);

    // Facing.cpp: where he looks, and how he turns to the ball
    float oldGetRotation(float time);
    void updateRotation(float interval);
    float getRotationToFacePoint(const v3d& point, float time);
    float getRotationToFaceReferee(float time);
    float getRotationToFaceTarget(const v3d& target, float time, bool updateRotType);
    cTurnRes turnToFaceTarget(const v3d& start, const v3d& end, const Arc& kickArc, float interval,
                              cFootTurnRes& footTurn, PlayerAnimation anim);
    void pause(float time, indyTypes type);
    float formationsToPos(const v3d& pos, Side teamInPlay, const cFormation::cFormationOptions& options);

    // AnimationQueue.cpp
    void AddPlayerAnimation(PlayerAnimation anim, float time); // match time
    void AddPlayerAnimation(cPlayerAnimation animation);
    const cPlayerAnimation*
    GetAnimationAtTime(float interval) const; // of the legs, arms or head; null for none
    bool WillPlayerAnimationsOverlap(std::span<const PlayerAnimation> animations, float time) const;
    void RemoveEndAnimations();

    // decisions/OffBallRuns.cpp: what he does while another one has the ball
    void SelectOffBallDecision(float interval);
    void SelectAttackingPlan(float interval);
    void SelectDefendingPlan(float interval);
    void GetFollowFormationScore(bool attacking);
    void GetPeelAwayScore(float interval);
    void GetBetweenLinesScore(float interval);
    void GetShowForPassScore(float interval);
    void GetSupportScore(float interval);
    void GetMidfieldRunScore(float interval);
    void GetRunIntoBoxScore(float interval);
    void DetermineMarkingPriority(float interval);
    v2d RandomPointInCircle(float radius, float xSize, int noiseIndex1, int noiseIndex2);
    bool HasRoleValidForIntoBoxRun() const;

    // decisions/PlanSelection.cpp: what he does with the ball. Scorers share the high score; the order
    // counts.
    cPlan selectPlan(specialShotTypes specialShotType, float interval);
    void scoreOptions(specialShotTypes specialShotType, float interval);
    Info selectAction(specialShotTypes specialShotType);
    cPlayResult selectKeeperAction();
    bool inShootingRange(const v3d& pos, const v3d& toGoal) const;

    // decisions/PassOptions.cpp
    void getBestPassScore(cDecisionResult& result, float& highScore, bool allowTurn,
                          specialShotTypes specialType, float interceptTime, float interval);
    void getBackPassScore(cDecisionResult& result, float& highScore, float interceptTime, float interval);
    void getSpaceBallScore(cDecisionResult& result, float& highScore, float interceptTime, float interval);
    std::optional<cPlayerPos> getBestThrowScore();
    std::vector<cPlayer*> getPlayersInRect(int goalDirection, const v3d& pos, float lowX, float highX,
                                           float lowY, float highY, float interval);

    // decisions/LongBallOptions.cpp: cross, clearance or long ball
    bool getCrossScore(cDecisionResult& result, float& highScore, float interceptTime, float interval);
    Info panicClearance(float interval);
    Info longBallTo(const cLongBallResult& target, float interval);
    // Over the nearer touchline, in the side's frame; none when he looks elsewhere
    std::optional<v3d> clearanceToTouchline(const v3d& place, float facing);
    // Where he can turn to within the time, so many metres away
    Info clearanceUpfield(const v3d& ball, float turnTime, const cRange& length, float interceptTime,
                          float interval);
    void getLongBallScore(cDecisionResult& result, specialShotTypes shotType, float& highScore,
                          float interceptTime, float interval);

    // decisions/BallOptions.cpp: everything but a kick to somebody
    bool getDribbleScore(cDecisionResult& result, bool inRange, const v3d& toGoal, float& highScore,
                         float interval);
    void getStandoffScore(cDecisionResult& result, bool inRange, float& highScore, float interval);
    void getShotScore(cDecisionResult& result, float& highScore, float interceptTime, float interval);
    void getKeeperActionScore(cDecisionResult& result, float interval);
    v3d findBestDribble(float& dribbleScore, int& dtype, float interval);
    bool UsingLeftFoot() const;
    static Foot GetPreferredFoot(char foot);

    // decisions/PlanExecution.cpp: turn in one state, kick in the next
    void runPlan(cPlan& plan, Info actionInfo, float interval);
    cPlayResult orchestrate();
    cPlayResult carryOut(Info info);
    void passPlan(cPlan& plan, const Info& actionInfo, subPlan intent, float interval);
    void shootPlan(cPlan& plan, const Info& actionInfo, subPlan intent, float interval);
    void longKickPlan(cPlan& plan, const Info& actionInfo, subPlan intent, float interval);
    void lineUpForKick(const cFootTurnRes& footTurn, float interval);
    cPlayResult standoff(const Info& info);
    void endPlan();
    bool inControl() const;

    // decisions/Kicks.cpp: from where, how hard and how high to a flight of the ball
    struct Kick {
        v3d& target; // moved a little when it lies on the start
        cRange speedRange;
        float launchAngle = 0;
        std::optional<v3d> curl{}; // in the kick's own frame
        float friction = meConst::BALL_FRICTION;
        float airFriction = meConst::BALL_AIR_FRICTION;
        bool stayFlat = false;
        float interval = 0;
        std::optional<v3d> startPos{}; // else where the ball is
    };
    p3d calcKick(const Kick& kick);
    p3d calcKickFromAngle(float angle, const v3d& start, const v3d& end, std::optional<v3d> curl,
                          float interval);
    p3d calcFreeBall(const v3d& velocity, float gravity, std::optional<v3d> curl = {}, float interval = 0,
                     std::optional<v3d> startPos = {});
    Foot chooseFoot(const v3d& ballPos, const v3d& kickTarget, float interval);
    cFootTurnRes chooseFootAndTurn(const v3d& startPos, const v3d& passDest, const Arc& kickArc,
                                   float interval, PlayerAnimation anim);

    // decisions/Passing.cpp
    struct LongKick {
        v3d target;
        float angle = -1; // negative: from the distance
        float radius = 0; // of the error
        PruneUp pruneUp = PruneUp::NOBODY;
        std::vector<cPlayer*> ignorePlayers{};
        std::optional<v3d> curl{};
        bool clampWidth = false;
        float distLimit = 1000;
        bool throwin = false;
        float delivery = 0; // as in ChaseOptions
    };
    cPlayResult pass(const Info& info);
    cPlayResult longBall(const Info& info);
    cPlayResult longKick(const LongKick& kick);
    cPlayResult spaceBallAlongGround(const Info& info);
    Info crossBall(float xoffset, float interval); // none when he can't
    v3d getCrossCurl(const v3d& passPos, float interval);
    static bool passGoesThroughBox(const v3d& ourGoal, const v3d& passStart, const v3d& passDest);

    // decisions/Shooting.cpp
    cPlayResult shoot(const Info& options);
    cPlayResult reachesGoal(const cCollisionInfo& collision, const v3d& target, int goalDirection,
                            bool penalty, bool onTarget);
    DeadBall createDeadBallEngineStateInfo(const cCollisionInfo& collision);
    float getFlatTolerance() const { return 1 + 0.7f * attributes.marking; }

    // decisions/ShotAim.cpp
    shotTypes selectShotType(float interval);
    cShotAimRes getShotAim(int goalDirection, const v3d& toGoal, float distToGoal, shotTypes shotType,
                           float interval);
    shotAimWidth selectShotSide(const cInterceptors& centre, const cInterceptors& left,
                                const cInterceptors& right);
    cShotAimRes selectShotAim(int goalDirection, const v3d& toGoal, float distToGoal, shotTypes shotType,
                              specialShotTypes specialType);
    cShotAimRes selectFreekickAim(int goalDirection);
    float getShotAngle(float distToGoal, const v3d& toTarget);
    v3d getVecToGoal(float interval);
    float checkShoot(float interval);

    // decisions/BallControl.cpp: the first touch
    Info checkBallControl(cDecisionResult& result, float interval); // none: he plays it first time
    Info controlHeader(float relSpeed, float interval);
    v3d findBestControl(float interval);
    cPlayResult control(const Info& info);
    v3d meetBall(const v3d& ball, float interval);
    std::optional<cPlayResult> getsRidOfIt();
    Info controlClearance();
    PlayerAnimation GetControlAnimation(bool& animate, float contactTime);
    PlayerAnimation ChooseBetweenHighKickAndChest(float time);
    void PlayControlAnimation(float contactTime);
    v3d getOffsetFromBall(float facing, Foot foot, PlayerAnimation animation) const;

    // decisions/Dribbling.cpp
    cPlayResult dribble(const Info& info);
    cPlayResult losesToSlide(cPlayResult slide);
    cPlayResult runsOn(float interval, actions action);
    cPlayResult isChallenged(const cInterception& cut, float time, actions action);
    cPlayResult losesBall(cPlayer& winner, tackleTypes type, float time);
    cPlayResult turnToAngle(const Info& info);
    float getSlowDribbleSpeed();
    float dribbleKickLength() const;
    float dribbleError() const;

    // decisions/Goalkeeping.cpp
    bool checkDive(cPlayer& kicker, const cCollisionInfo& collision, cPlayResult& result, int goalDirection,
                   const v3d& shotTarget, bool penalty, bool shotOnTarget);
    float keeperDive(const v3d& target, float time, v3d& diveVector, bool penalty);
    v3d CalculateDiveVector(const v3d& kickerStart, const v3d& keeperStart, const v3d& divePosition);
    void AddKeeperDiveAnimation(v3d diveVector, float interceptTime, float matchTime);
    std::optional<cPlayResult> processKeeperMakingSave(bool shootout, int goalDirection);
    cPlayResult keeperCatchBall(int goalDirection, bool deflect);
    cPlayResult keeperDeflectBall(float controlTotal, int goalDirection);
    cPlayResult keeperPunchBall(const Info& info);
    v3d getPunchVelocity();
    v3d clampToPenaltyArea(const v3d& point, float margin) const; // his own
    v3d blockPos(const v3d& point, float distance) const;         // on the way to his goal

    // decisions/Tackles.cpp
    cTackleRes tackle(cPlayer& intercept, cPlayer& opposing, const v3d& tacklePos, float timeOffset);
    tackleTypes getTackleType(const cInterception& intercept, const v3d& ballPos, float interval);
    static void createFoulCheck(cPlayer& tackled, cPlayer& tackler, tackleTypes type, Info& info);
    Info checkTackle(cDecisionResult& result, float interval); // none: nothing to rebound
    cPlayResult tackle(const Info& info);
    void fallOver();
    PlayerAnimation GetFoulAnim();
    PlayerAnimation GetTackledAnim();
    PlayerAnimation GetTacklerAnim();

    // officials/FoulCheck.cpp
    struct InjuryCheck {
        bool isInjured = false;
        int injID = 0;
        int injLen = 0; // days
    };
    std::optional<cPlayResult> checkFoul(const cFoul& foul);
    InjuryCheck checkForInjury(const cInjuryProps& props, cPlayer& tackled);
    std::optional<cPlayResult> checkWhistle(); // a foul or an offside before he can act

    // restarts/FreeKickExecution.cpp: "freeKickIndirect", "freeKickWide" or "freeKickDirect"
    std::optional<cPlayResult> freeKick(std::string_view kind, const Info& options);

  private:
    void carryOnRun(float interval);
    void shiftActions(float interval);
    cPlayerDecisions& decisionsOf(eDecisionSet set);
    cKeptDecision keptDecision() const;
    void restore(const cKeptDecision& kept);
};
