// One side of a match: its players by squad number and by team position, the shape in which it stands, and
// what it does in every state of play. Its rules are sorted by subject; each group names the file that holds
// it.
//
// Team positions count from 1, the keeper. The side frame is the pitch as the side sees it: it attacks +x.
// Times called `interval` are seconds from the engine clock; what a rule returns as a time is how long the
// move takes.
#pragma once

#include "engine/people/cPlayer.h"
#include "engine/shape/cFormation.h"
#include "engine/shape/cSquad.h"
#include "engine/timeline/cPlayResult.h"

#include <array>
#include <memory>
#include <optional>
#include <span>
#include <string_view>
#include <vector>

class cMatch;
struct TacticAction;
struct TacticInfo;

// Players by number, walked in the order in which they were entered: ascending squad numbers, and a man who
// is still walking off last. Draws follow that order.
class PlayerMap {
  public:
    struct Entry {
        int key;
        cPlayer* player;
    };
    cPlayer* find(int key) const; // null when he isn't there
    cPlayer& at(int key) const;   // throws std::out_of_range
    void set(int key, cPlayer& player);
    void clear() { entries.clear(); }
    int size() const { return static_cast<int>(entries.size()); }
    auto begin() const { return entries.begin(); }
    auto end() const { return entries.end(); }

  private:
    std::vector<Entry> entries;
};

// Who takes a dead ball
struct cDeadballPlayerNum {
    int playerNum = 0;
    float time = 0;
    int state = 0; // 1: he has the ball and carries it to the spot; 0: it has still to be fetched
};

// A ball into the space before a running team-mate
struct cSpaceBallResult {
    float score = 0;
    v3d target;
    float error = 0; // radius, metres
    bool alongGround = true;
    cFootTurnRes footTurn;
    cRange speedRange;
};
struct cLongBallResult {
    cPlayer* player = nullptr;
    float score = 0;
    float errorRadius = 0;
    cFootTurnRes footTurn;
};

// Its part of a saved state of play. Beyond the rules of old, a rollback also brings back the side's small
// memories.
struct cTeamState {
    std::vector<cPlayerState> players; // on the pitch, by squad number
    int goalDirection = 1;
    float lastFreshnessUpdate = 0;
    float prevFromX = 0, prevToX = 0;
    float fromX = 0, toX = 0;
    float ballX = 0, prevBallX = 0;
    float patience = 1;
    int keeperCharging = 0;
    float playedSafeCount = 0, holdUpCount = 0;
    int slideDribbleCount = 0;
    float offsideTrapLine = -52, lastOffsideLine = 52;
    float frontLineDistance = 2;
    cFormation::FormationReport formationReport; // eases from state to state
};

class cTeam {
  public:
    using PointsByNumber = std::vector<std::pair<int, v3d>>; // squad number and place, in order

    static constexpr int numStarting = cSquad::numStart;
    static constexpr int totalPlayers = cSquad::totalPlayers;

    cMatch& match;
    const Side homeAway;
    const SeFixtureInfoTeamData& teamInfo;
    cSquad& squad;
    cTeam* otherTeam = nullptr;

    std::vector<std::unique_ptr<cPlayer>> playerCache; // everybody of the squad, for the whole match
    PlayerMap players;                                 // on the pitch, by squad number
    PlayerMap teamPos;                                 // the same ones by team position
    std::array<cPlayer*, 11> quickTeamPos{};
    int quickTeamLength = 0;
    bool teamSetupChanged = true;

    cInstructions inst;           // in force
    cTactics currentStateTactics; // at the start of the state
    int goalDirection = 1;        // the sign of x of the goal it attacks
    int dirIndex = 0;             // 0 for direction 1: its own end in the pairs of cPlaces

    // Shape
    int formationID = 0;
    FormationPoints formation{}; // percent of the pitch
    FormationPoints formationMetres{};
    cFormation::FormationReport formationReport;
    cFormation::FormationLines formationLines;
    float formationFromX = -1, formationToX = -1, formationBallX = -1; // back and front line; -1 none yet
    float prevFormationFromX = -1, prevFormationToX = -1, prevFormationBallX = -1;
    float frontLineDistance = 2;
    bool isInPossession = false;

    // Offside
    float offsideTrapLine = -52;
    float lastOffsideLine = 52;
    float oppStartingOffsideLine = 0;
    static constexpr float offsideError = 1.5f; // how badly a side judges the line, metres
    cPlayer* targettedPassReciever = nullptr;

    // Pressure and marking
    cPlayer* pressuringPlayer = nullptr;
    int closestMarkerSearches = 0;

    // Memories of the last states
    float patience = 1;        // 0 to 1, with the ball
    float playedSafeCount = 0; // fade with every state
    float holdUpCount = 0;
    int slideDribbleCount = 0;
    int keeperCharging = 0; // states for which the keeper still charges
    float lastFreshnessUpdate = 0;
    std::array<bool, 3> runOnce{true, true, true}; // late changes that are still open
    std::size_t reviews = 0;                       // of the tactics, by the clock
    std::vector<float> randomIntervals;

    float CELEBRATE_END_TIME = 3;
    static constexpr float CELEBRATE_START_DELAY_TIME = 0.2f;

    cTeam(cMatch& match, Side side, const SeFixtureInfoTeamData& teamInfo, cSquad& squad);

    // cTeam.cpp: from state to state
    void initState(int goalDirection);
    void setGoalDirection(int direction);
    void changeEnds() { setGoalDirection(-goalDirection); }
    void setFormation(int formationID);
    void prepareNextState(float nextStateInterval);
    void runState(); // hands the state to its handler, below
    cTeamState saveState() const;
    void loadState(const cTeamState& state);
    void setMatchState(const cPlayResult& result); // becomes the match's next state
    cPlayer& cached(int playerNum) const;
    int getKeeperNum() const;
    cPlayer* GetCaptain() const;
    int getGoalDifference() const;
    bool IsAttacking();
    std::vector<int> getPlayersOnPitch(std::span<const int> ignore = {}) const;
    bool allPlayersOffPitch() const;
    v3d pitchPos(const v3d& pos) const {
        return v3d::pitchPos(static_cast<float>(goalDirection), pos);
    }                                                     // both ways
    int attackedEnd() const { return goalDirection > 0; } // index into the pairs of cPlaces

    // TeamLoops.cpp: the same for every player on the pitch
    void StoreStateEndPositions(bool storeBall);
    void RevertFormationRuns();
    void updateTravel(float time);
    void deleteTravels();
    void updateWorkdone(float time);
    void adjustRunSpeeds(float timeTaken);
    void updateRotation(float time);
    void RemoveEndAnimations();
    void teamFormAddons(float chance, float score);
    void setDribbleCount();

    // The handlers of the states. Each ends by writing the match's next state.
    void processPlayerInControl(); // PlayerInControl.cpp
    void processLineup();          // restarts/KickOff.cpp
    void processKickOff();
    void processThrowIn();    // restarts/ThrowIn.cpp
    void processGoalKick();   // restarts/GoalKick.cpp
    void processKeeperKick(); // restarts/KeeperKick.cpp
    void processCornerKick(); // restarts/Corner.cpp
    void processFreeKick();   // restarts/FreeKick.cpp
    void processPenalty();    // restarts/Penalty.cpp
    void processCard();       // officials/Cards.cpp
    void processSendingOff();
    void processInjury();       // officials/InjuryBreak.cpp
    void processInstructions(); // officials/ChangesOfSide.cpp
    void halftimeInstructions(const cSquad::cPendingRes& pending);

    // FormationPlaces.cpp: places relative to the ball at restarts and stoppages
    void formationGridToPercentage(std::span<const FormationPosData> cells);
    static FormationPoints formationToMetres(const FormationPoints& percent);
    v3d getFormationPos(int index, const FormationPoints& points) const;
    struct FormationEdges {
        float fromX, toX, fromY, toY, verticalBias;
    };
    FormationEdges getFormationEdges(const v3d& ball, Side teamInPlay, float bias);
    FormationPoints formationCompress(const FormationPoints& metres, const FormationEdges& edges);
    FormationPoints formationToPos(const v3d& ball, Side teamInPlay,
                                   float bias); // NO_SIDE: as the match says
    FormationPoints formationToOwnHalf(const FormationPoints& metres);
    std::optional<v3d> GetBallFormationPosition(cPlayer& player, const v3d& ball, const v2d& slot,
                                                const cFormation::cFormationOptions& options,
                                                std::optional<v3d> push);
    bool IsBallOnThisPlayersSide(const v2d& slot, const v3d& ball) const;
    float formationToBallPos(const v3d& ball, Side teamInPlay,
                             const cFormation::cFormationOptions& options = {});
    float formationToCornerBallPos(const v3d& ball, Side teamInPlay,
                                   const cFormation::cFormationOptions& options = {});
    float scaleFormations(const v3d& ball, Side teamInPlay, const cFormation::cFormationOptions& own,
                          const cFormation::cFormationOptions& others, float time);

    // TeamLines.cpp: back line, front line and width in open play
    void CreateQuickTeamPos();
    void UpdateOffsetSeeds();
    void PopulateMissingFormationStateData();
    void AttackingBackline(const v3d& ball);
    void DefendingBackline(const v3d& ball);
    void AttackingFrontline(const v3d& ball);
    void DefendingFrontline(const v3d& ball);
    void AttackingWidth(const v3d& ball);
    void DefendingWidth(const v3d& ball);
    void BuildDefaultFormation(Side teamInPlay);
    FormationPoints CompressFormation(const FormationPoints& metres, bool attacking); // Compression.cpp
    void UpdateFormationOffset(bool attacking);
    void CalculateWidePlayerAttackingInfluences();
    void CalculateFormationPositionLines();
    void CreateFormationZoneShapes(bool attacking);

    // FormationCycle.cpp: everybody's target, speed and run in open play
    void formationsToBallPos(const cFormation::cFormationParams& params); // for both sides
    void PlayersToFormationPositions(const v3d& ball, bool temporary,
                                     const cFormation::cFormationOptions& options);
    void GenerateThreatLevels();
    void GenerateDecisionSets(bool attacking);
    void GenerateReactionTimes();
    void BuildAttackingPlan(const cFormation::cFormationParams& params);
    void BuildDefensivePlan(const cFormation::cFormationParams& params);

    // Pressure.cpp: one goes for the man on the ball
    cPlayer* PressurePlayerOnball(FormationPoints& positions, cFormation::FormationReport& report,
                                  bool useIntended, cPlayer* pressuringPlayer);
    void CalculateTargettedPassReceiver();

    // Marking.cpp: who follows whom
    void StayGoalside();
    cPlayer* FindClosestMarkingPlayer(cPlayer& playerToMark, bool firstPass);
    void markPlayers(float time, bool freekick);
    std::vector<cNearest> getMarkers(cPlayer& attacker, const v3d& point, bool freekick);
    float fixEncroachment(const v3d& ball, float minDist, std::string_view type);
    void fixDeepDefenders(const v3d& kickPos, float time);

    // Offside.cpp
    float findOffsideLine(float interval, float error); // as the opposing attackers see it
    float findDestOffsideLine(const FormationPoints& positions, const v3d& ball);
    std::optional<cPlayResult> checkOffsideNew(cPlayer& kicker, int receiverNum, Side receiverSide,
                                               float time);
    std::vector<cPlayer*> clearlyOffside(); // they leave the ball to the others
    void offsideTrap();
    void StayOnside(const v3d& ball);
    void CalculateStartingOffsideLine();

    // Interception.cpp: who of the side gets there
    struct PathCheck {
        std::span<const v3d> posList; // samples of the ball, and those low enough to be played
        std::span<const int> idxList;
        float timeStep = meConst::gTimeStep;
        int first = 0; // the last one to be tested
        float tolerance = 0;
        float flatTolerance = 0;
        std::span<const int> ignore{}; // squad numbers
        float speed = 0;               // 0: each one's own
        float interval = 0;
        float extraTime = 0;
    };
    cInterception checkInterception(const PathCheck& path);
    cInterception shotCheckInterception(const PathCheck& path);
    std::optional<cPlayResult> sliderCheckInterception(const PathCheck& path);
    cClosestPlayer firstToPoint(const v3d& point, std::span<const int> ignore, float interval);
    cPlayer* block(cPlayer& attacker, float time);
    cInterceptors getInterceptors(const v3d& start, const v3d& end, std::span<cPlayer* const> players,
                                  float minRatio, float interval);

    // Nearest.cpp: who stands there
    std::vector<int> getPlayersInCircle(const v3d& centre, float radius, std::span<const int> ignore,
                                        float interval);
    std::vector<cPlayer*> GetPlayersInCircle(const v3d& point, float radius, float interval);
    int CountPlayersInCircle(const v3d& point, float radius, float interval);
    std::vector<cPlayer*> GetPlayersInCircleQuick(const v3d& point, float radius, int ignorePos,
                                                  bool startOfState);
    cNearest GetNearestPlayerQuick(const v3d& point, int ignorePos, bool startOfState); // squared distance
    std::array<int, 2> getClosestPlayers(const v3d& pos, std::span<const int> ignore,
                                         const PointsByNumber& overrides, const FormationPoints* positions,
                                         float xLimit);
    int getClosestPlayerLive(const v3d& pos);
    int getClosePlayer(const v3d& pos, float t, std::span<const int> ignore); // 0 for none
    cNearest getClosePlayer2(const v3d& pos, float t, std::span<const int> ignore);
    std::vector<int> getIndependent(bool useTeamPos);

    // decisions/LongTargets.cpp
    std::optional<cLongBallResult> longBallScore(cPlayer& kicker, specialShotTypes kickType,
                                                 float interceptTime, float interval);
    // Each one better than the one before
    std::vector<cSpaceBallResult> spaceBallScore(cPlayer& kicker, float threshold, float interceptTime,
                                                 float interval);

    // decisions/Tempo.cpp: charging keepers, slides, patience and urgency
    void KeeperCharge(const v3d& ball);
    void botSlideTackle();
    void slidingTackleAction(cPlayer& player);
    void UpdatePatience(const cPlan& plan, float interval);
    void RegenPatience(float interval);
    float getUrgency(); // 0.25 to 0.75 when level

    // restarts/Takers.cpp
    cPlayer* getKickoffTaker();
    int getCornerTaker(const v3d& ball);
    int getAvailableDeadBallTaker(int requested, const v3d& kickPos, int ignore);
    cDeadballPlayerNum deadballPlayerSelect(cPlayer& taker, const v3d& kickPos, const v3d& formationPoint,
                                            std::string_view kickType);
    std::optional<cDeadballPlayerNum> deadballReturn(const v3d& kickPos, const v3d& formationPoint,
                                                     std::string_view kickType);
    float kickerIntercept(cPlayer& taker, const v3d& kickPos, float earliest);
    struct KickSpots {
        v3d kicker;
        v3d ball;
    };
    KickSpots getGoalKickBallAndKickerPos();
    KickSpots getBallAndCornerPos(const cCollisionInfo::Boundary& boundary,
                                  const v3d& exit); // kicker: the corner point
    static bool tooCloseToDeadBall(float minDist, const v3d& ball, const v3d& pos);

    // restarts/Wall.cpp
    v3d getWallOffset(const v3d& kickPos);
    v3d getFreeKickNearPost(const v3d& ball, float yOffset, int direction);
    float buildWall(const v3d& kickPos, int count, std::vector<int>& wallPlayers);
    void freezeWall(const v3d& kickPos, bool jump);

    // restarts/CornerPlaces.cpp
    float prepareCorner(const v3d& exit, const cCollisionInfo::Boundary& boundary, cPlayer& taker);
    float wideFreeKickPositioning(const v3d& crossPos, float time);
    PointsByNumber getCornerPreferredAttackingPositions(int takerNum, int phase, const v3d& ball,
                                                        int direction);
    PointsByNumber getCornerPreferredDefendingPositions(int phase, bool high, const PointsByNumber& attackers,
                                                        const v3d& ball, int direction);
    std::vector<int> getBestAerialPlayers(bool attacking); // weakest first
    static int getCornerDetailsType(EngineState state);    // 0 set-up, 1 run-up, 2 the kick
    float moveMulti(const PointsByNumber& places, float deceleration);
    void moveMultiAppendHack(PointsByNumber& places, cRange distance, cRange time);

    // restarts/FreeKickPlaces.cpp
    float freekickFormations(std::string_view type, const v3d& kickPos, const v3d& formationPoint,
                             float time);
    float buildFreekickCentre(const v3d& kickPos);
    float buildFreekickLine(const v3d& kickPos);
    v3d getFreeKickLineStart(const v3d& kickPos);

    // restarts/PenaltyPlaces.cpp
    KickSpots getPenaltyBallAndKickerPos(cPlayer& taker, int direction); // 0: its own
    float formationToPenalty(cPlayer& taker, int playerOnBall);
    int getAvailablePenaltyTaker();
    int getBestPenaltyTaker(int rank); // from 0
    PointsByNumber getShootoutPositions(int direction);
    int getShootoutTakerNum(int kick); // from 0; 0 when nobody is left

    // restarts/Ceremonies.cpp
    struct KickOffReturn {
        int speed = 0; // 0 placed, 1 walk, 2 jog, 3 sprint
        Side teamInPlay = HOME;
        bool keepUnmoved = false;
        bool faceBall = false;
        bool keepKicker = false;
    };
    std::array<int, 2> returnPlayersToKickOffPositions(const KickOffReturn& how, float* time = nullptr);
    float returnPlayersToTunnel();
    float celebrateGoal(Info goal);
    float standstill(std::span<const int> ignore, float extraDistance);
    FormationPoints getSubOnPositions();

    // officials/ComputerManager.cpp: at the time of the picture
    void manageAITactics(EngineState reason);
    void DoLateMatchSubs();
    void fillTacticObjectFromSETactics(TacticInfo& info, const cTactics& tactics) const;
    static void fillSETacticsFromTacticObject(cTactics& tactics, const TacticAction& orders);

  private:
    void enter(cPlayer& player, int position);
    void keepLeavingPlayer(float nextStateInterval);
    void runStoppage();
};
