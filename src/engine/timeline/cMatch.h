// One match, from the line-up to the last whistle. It is played ahead of the picture as a chain of states of
// play; each is run once, saved, and counts (score, cards, what people see) when the picture reaches it. A
// change of tactics throws the unseen future away and plays it again.
//
// A match is all of its own: any number of them can be played side by side.
#pragma once

#include "engine/cMatchSetup.h"
#include "engine/officials/cLinesman.h"
#include "engine/officials/cPhysio.h"
#include "engine/officials/cReferee.h"
#include "engine/people/MatchWorld.h"
#include "engine/shape/cSquad.h"
#include "engine/shape/cTeam.h"
#include "engine/timeline/InfoKeys.h"
#include "engine/timeline/MatchHost.h"
#include "engine/timeline/SeFixtureInfo.h"
#include "engine/timeline/cMatchGatheredData.h"
#include "engine/timeline/cMatchStats.h"
#include "engine/timeline/cSoccerEngine.h"
#include "engine/timeline/cState.h"

#include <array>
#include <map>
#include <memory>
#include <string_view>
#include <vector>

class cMatch : public MatchWorld {
  public:
    enum periodVar {
        CLOCK_START,
        CLOCK_END,
        SIM_START,
        SIM_END,
        END_MARK
    }; // seconds of match clock and of engine time
    enum { FirstHalf, SecondHalf, ExtraFirstHalf, ExtraSecondHalf, Shootout };
    enum class HighlightState { NORMAL_PLAY, IN_HIGHLIGHT, IN_REPLAY };

    static constexpr float AHEAD_TIME = 20;
    static constexpr float AHEAD_TIME_QUICK_PLAY = 10; // also in the shoot-out

    const SeFixtureInfoData fixtureInfo;
    MatchHost& host;
    const Side managedTeam; // the user's side
    cMatchStats matchStats{*this};
    DecisionWeights weights = DecisionWeights::atKickOff(); // of the man who decides

    // The people
    std::array<std::unique_ptr<cSquad>, 2> squads;
    std::array<std::unique_ptr<cTeam>, 2> teams;
    cReferee referee{*this};
    std::array<cLinesman, 2> linesmen{{{*this, true}, {*this, false}}};
    cPhysio physio{*this};
    cMedic medics{*this};
    cPlayerCollision playerCollision;

    // The state of play that is being run, the one that it leads to, and the one before
    EngineState engineState = engineStates::KICK_OFF_PREPARE;
    Info engineStateInfo;
    Side teamInPlay = HOME;
    int playerOnBall = 0; // squad number
    actions action = actions::NO_ACTION;
    bool isPass = false;               // the ball is played to a team-mate
    cPlayer* playerWithBall = nullptr; // who has it in this state
    bool currentlyPlayerWithBall = false;

    EngineState nextEngineState = engineStates::KICK_OFF_DECISION;
    Info nextEngineStateInfo;
    Side nextTeamInPlay = HOME;
    int nextPlayerOnBall = 0;

    EngineState prevEngineState = engineStates::NO_STATE;
    Info prevEngineStateInfo;
    Side prevTeamInPlay = HOME;
    int prevPlayerOnBall = 0;
    actions prevAction = actions::NO_ACTION;
    bool prevIsPass = false;
    float prevStateTime = 0;
    v3d prevBallPos;

    // What the man on the ball is about to do
    std::optional<cPlan> plan;
    std::optional<cPlan> planNext; // pending, kept between states
    Info preActionInfo;
    v3d lastHoldPos;
    // The situation that is being judged: a plan is made before its state begins
    actions prevActionTemp = actions::NO_ACTION;
    EngineState prevEngineStateTemp = engineStates::NO_STATE;
    Info engineStateInfoTemp;
    cPlayer* kickReceiverTemp = nullptr; // at whom the kick is aimed

    // Shape
    cFormation::cFormationParams formationParams;
    cTeam* attackers = nullptr;
    cTeam* defenders = nullptr;
    bool teamIntentsCalculated = false;

    // Restarts
    eFormationSetPiece currentSetPiece = eFormationSetPiece::NONE;
    int afterGoalmouthDeadball =
        0; // goal direction of the side that just kicked a corner or free kick near the goal
    bool afterDirectFreekick = false;
    int freeKickSidekick = -1; // squad number of the second man at the ball
    int penaltyGoalDirection = 0;

    // Periods
    std::array<std::array<float, 5>, 5> periods{}; // [period][periodVar]
    int currentPeriod = FirstHalf;
    bool halfStart = true;    // a period is about to kick off
    bool halfTimeRun = false; // the picture has reached the break: the match may go on
    Side kickoffTeam = HOME;
    bool shootoutComing = false;
    std::array<int, 2> shootoutGoals{};
    std::array<float, 2> teamAvgRatings{};

    // What the picture reads and sets
    bool rollback = false; // changes were confirmed: plays the future again
    bool forceSub = false; // the next state may make changes, whatever it is
    std::string_view
        tacticsChangeSuggested; // "injury", "sendingOff", "halfTime", "extraTime", "extraHalfTime" or ""
    float aheadTime = AHEAD_TIME;
    float liveMatchTime = 0;
    bool matchRunning = true; // false: the clock of the picture waits for a person
    bool finished = false;
    HighlightState highlightState = HighlightState::NORMAL_PLAY;
    MatchEvent currentEvent = MatchEvent::FREE_PLAY_TV;

    cMatch(const SeFixtureInfoData& fixture, MatchHost& host);
    ~cMatch() override;

    cTeam& team(Side side) { return *teams[side]; }
    cSquad& squad(Side side) { return *squads[side]; }
    cTeam* homeTeam() override { return teams[HOME].get(); }
    cPlayer* player(cPlayerID id); // null when he isn't on the pitch
    bool isPlayState() const { return engineState < engineStates::MATCH_END; }

    // cMatch.cpp: the time line
    float update(float time); // once a picture; returns the time to be shown
    float newGenerateStatesToTime(float time);
    void generateState() override;
    void runToNewRun(float time, float nextTime);
    void removeOldSections(float time);
    bool IsFastForwarding() const;

    // StateStep.cpp: one state after the other
    void prepareNextState();
    void runState();
    void applyResult(const cPlayResult& result); // becomes the next state

    // LiveUpdates.cpp: a state counts when the picture reaches it
    void doLiveUpdates(int index);

    // History.cpp
    int historyLength() const { return static_cast<int>(stateHistory.size()); }
    const cState& stateAt(int index) const { return *stateHistory[index]; }
    const cState& saveState();
    void loadState(const cState& state);
    bool loadStateFromHistory(float time); // false: no state covers that time
    void chopHistory(float time);          // drops the state that covers the time, and whatever follows
    int findStateIndexInHistory(float time) const; // 0 when none begins exactly then
    bool stateLoadedForTime(float time) const;

    // Highlights.cpp: which moments the picture doesn't rush through
    void setMinorityReport(float start, float end); // seconds from now
    float checkHighlightTime(float time) const;
    void checkMinorityReport();
    bool isHighlight(float t) const { return minorityReport.startTime < t && t < minorityReport.endTime; }

    // Periods.cpp: the two clocks, the whistle and what comes after it
    void initTiming();
    void endCurrentPeriod(float t, bool shootout);
    int periodAt(float t) const;
    float simTimeToMatchTime(float t) const;
    bool goodTimeToBlowWhistle();
    void triggerPeriodEndState();
    bool endOfHalf() const;
    cPlayResult processEndOfHalf();
    struct TiedResult {
        bool tied = false;
        Side winner = NO_SIDE;
        bool awayGoals = false; // they decided
    };
    static TiedResult scoresTied(std::array<int, 2> score, bool isLeg2, std::array<int, 2> leg1Score);
    struct EndOfGame {
        bool ends = false;
        std::string_view reason; // "notEndHalf", "et", "pens" or ""
        TiedResult tiedResult;
    };
    EndOfGame gameEndsInThisHalf() const;

    // OutOfPlay.cpp: goals and lost balls
    cPlayResult processOutOfPlay();
    bool ballOutOfPlay() const;
    static std::string_view getCorner(const v3d& pos); // "topLeft", "topRight", "bottomLeft" or "bottomRight"
    std::string_view getFreeKickType(const v3d& pos, const cPlayer& taker, int kickDirection) const;
    v3d getKickerPos(const v3d& kickPos, int goalDirection, const cPlayer& taker, float maxRunLength);
    Side whoseGoal(int end) const; // who attacks it at that end

    // LooseBalls.cpp: nobody has it
    cPlayResult processFreeBall();
    cPlayResult processSlidingTackle();
    cPlayResult processHittingPost();

    // Shootout.cpp
    void processShootout();

    // ChangesInPlay.cpp: what a side asks for waits for a dead ball
    void triggerInstructionState();
    bool subAllowed(EngineState state) const;
    static bool isSubState(EngineState state);
    static bool isTacticsAllowed(EngineState state); // true: a change has to wait
    cTactics getTeamTactics(Side side, bool ignorePending = false) const;
    cSquad::cChanges setTeamTactics(const cTactics& tactics, Side side = NO_SIDE); // NO_SIDE: the user's
    void clearPendingTactics(Side side) { squads[side]->clearPendingChanges(); }
    bool canAimSetPiece() const; // the user's side is about to take one
    void aimSetPiece(const v3d& target);

    // GatheredData.cpp
    void CalculateAttackers(Side inPlay = NO_SIDE); // once for each state
    cMatchGatheredData& GatherMatchData(float matchTime);

    // Questions.cpp: what is going on, for whoever shows it
    bool IsCorner() const;
    bool IsPenalty() const;
    bool IsCutsceneState() const;
    bool newPOB() const;
    bool allPlayersOffPitch() const;
    float possessionShare() const; // of the home side over the last spells, 0 to 1

    // Both sides at once
    float formationsToStandstill(std::span<const int> ignore, float randDist);
    void adjustRunSpeeds(float time);

  private:
    struct cMinorityReport {     // a window that the picture must not jump over
        bool hasChanges = false; // it has not been reached
        float startTime = 0;
        float endTime = 0;
    };

    std::vector<std::shared_ptr<cState>> stateHistory; // the first state of the match stays for ever
    const cState* currentState = nullptr;              // which the match equals now
    int stateCount = 0;
    int liveMatchStateCount = -1;
    cMinorityReport minorityReport;
    bool highlightShotLock = false;
    int highlightShotLockPos = 0;
    std::map<float, cMatchGatheredData> gatheredData; // by the engine time of the moment
    bool shootoutTriggered = false;
    float tracksStart = 0; // older parts of ways and flights are forgotten

    void initState();
    void chooseCameraEvent(float time);
    void rollBack();
    void trimHistory();

    // StateStep.cpp
    void findHolder();
    bool isBallLost();
    void leavePitch();
    void playState();
    bool checkClock();
    void checkForChanges();
    void dispatch();
    void planAhead();
    void formationsToLooseBall(const cPlayResult& result); // LooseBalls.cpp

    // Periods.cpp
    cPlayResult waitForBreak(cPlayResult result) const;
    cPlayResult nextPeriod(cPlayResult result);
    std::array<int, 2> generatedScore() const;
    Side scoringSide(const cState& goal) const;

    // OutOfPlay.cpp
    cPlayResult afterGoal();
    cPlayer* fetchFromNet(cTeam& conceding, bool celebrate, float& pause);
    void rememberGoal(Side scoring, const std::array<cPlayerID, 2>& touches);
    cPlayResult afterCelebration();
    cPlayResult carryBallToSpot();
    cPlayResult ballLost();
    cPlayResult giveThrowIn();
    cPlayResult giveGoalKickOrCorner(int end);

    // LiveUpdates.cpp
    void reachState(cState& state);
    void reachBreak(const cState& state);
    void reachGoal(cState& state);
    void reachPlay(const cState& state);
    void reachIncident(const cState& state);
    void interruptBench(Side side, std::string_view reason);
    void rateSides(const cState& state);

    // Highlights.cpp
    bool keepShotInView();
    bool markMoment();
    void markShot();
    void markVerdict();
    void markExtras();
    bool showsMuch() const;

    void startChanges(Side side, const cSquad::cPendingRes& changes); // ChangesInPlay.cpp
};
