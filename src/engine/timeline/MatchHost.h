// Whoever runs a match: the live picture, or a program that only wants the result. The match asks it for what
// lies outside of the pitch and tells it what has happened. HeadlessHost.h runs a match without a picture.
#pragma once

#include "engine/people/PlayerAnimationData.h"
#include "engine/shape/Formations.h"
#include "engine/timeline/MatchEvent.h"
#include "engine/timeline/Side.h"

#include <array>
#include <span>
#include <string_view>

struct Candidate;
struct TacticAction;
struct TacticInfo;
struct cState;
class cMatch;
class cPlayer;
enum class eOnBallDecisions;

// Which moments are slowed down
enum class HighlightMode { FULL, KEY, EXTENDED, COMMENTARY, DEBUG, NONE };

// For whoever tries something out; in a real match all are off
struct MatchSwitches {
    bool noPassError = false, noCrossError = false, noLongballError = false, noSpaceballError = false;
    bool noCornerError = false, noShotError = false, noShotCurl = false;
    bool shotsMiss = false;                                     // until a shoot-out
    bool noTackles = false, noSlides = false, noPasses = false; // of a computer side
    bool weakComputer = false; // a computer side crawls, and does none of the three
    bool noOffsides = false, slowDribbles = false;
    bool noPressing = false, noMarking = false; // of the man on the ball, and of everybody else
    int spotKick =
        0; // who has the ball gives it away: for a corner (1), throw-in, goal kick, or to an opponent (4)
    bool forcePenalty = false;       // every foul in reach becomes one
    std::array<int, 2> forceFouls{}; // by side: how each tackle is judged, a Foul + 1
    int forceInjuries = 0;           // so many fouled players are hurt
    bool startShootout = false;      // goes to the shoot-out at once
    bool testPlayers = false;        // skills of the input count from 0 to 1 already
    bool batch = false;              // no manager of the computer takes part
    bool noHighlights = false;       // the picture never slows down for a moment
    bool keepsAll = false;           // every state stays, so that the whole match can be looked at again

    bool operator==(const MatchSwitches&) const = default;
};

// What the picture shows, as far as the match takes notice of it
struct MatchPicture {
    HighlightMode highlightMode = HighlightMode::NONE;
    bool quickMatchReplaysEnabled = false;
    bool is3D = true;
    bool highlights2D = false;
    bool playersVisible = true; // no cut-scene hides them
    int speedLevel = 0;
    float TimeScale = 1; // 0 while paused
    int currentCameraMode = 0;
    int currentReplayPhase = 0; // 0: no replay
    float replayEndTime = 0;
    bool shownTransitionAnimation = false;
    float time = 0; // of the picture
    float CurrentTimeThisState = 0;

    bool IsInReplay() const { return currentReplayPhase != 0; }
};

class MatchHost {
  public:
    MatchSwitches switches;
    MatchPicture picture;
    bool InFastMode = false; // nobody watches: no line-up, and people turn in coarser steps

    virtual ~MatchHost() = default;

    // What every match knows of the figures' clips; read once
    static const PlayerAnimationData& Clips();

    // What lies outside of the pitch
    virtual std::span<const FormationPosData>
    GetFormation(int formationID);                                  // 11 cells, by slot of the line-up
    virtual int GetCurrentInjuryCount(int /*clubID*/) { return 0; } // with more than 4, fouls hurt nobody

    // The manager of a computer side, asked when the picture shows a reason. He draws from his own dice: the
    // match stays the same without him.
    virtual bool ChangeTactics(Side, const TacticInfo& /*stands*/, TacticAction& /*orders*/, int /*minute*/,
                               std::array<int, 2> /*score*/) {
        return false; // he leaves everything as it is
    }
    virtual int GetBestSub(Side, const TacticInfo& /*stands*/, int /*slotOff*/) { return -1; } // a bench slot
    virtual int GetDescription(int /*playerID*/) { return 0; } // his playing style: a Tactics::PlayerRoles
    virtual float GetRand(float min, float max) = 0;

    // The picture is about to reach this time
    virtual void Reaches(const cMatch&, float /*time*/) {}
    // What has happened, when the picture reaches it
    virtual void liveUpdate(const cState&) {}
    virtual void ChangeEnds() {}
    virtual void HalfTimeReached() {} // the clock of the picture stops
    virtual void StartGameIntro() {}
    virtual void PlayReplayCameraTransition() {}
    virtual float EndReplay() { return picture.time; } // where the picture goes on

    // For whoever tries out what else a man on the ball could do: an eOnBallDecisions that he has scored
    virtual int ChooseDecision(Side, int /*squadNumber*/, float /*time*/, int chosen) { return chosen; }
    // He has thought about passing to this one
    virtual void Weighed(const cPlayer& /*passer*/, eOnBallDecisions, const Candidate&) {}
    // He crosses only from beyond this line, in metres towards the attacked goal
    virtual void MayCross(const cPlayer&, float /*line*/) {}
};
