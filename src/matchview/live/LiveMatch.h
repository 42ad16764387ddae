// A match as a person watches it: its time runs fast, slow or not at all, goes back for a replay, and stops
// while he changes his side. Nothing here needs a window: whoever shows the match calls Frame, looks at what
// is there, and hears through MatchWatcher what happens.
//
//     CareerHost<LiveMatch> live;
//     live.Begin(fixture);
//     while (!live.matchFinished) live.Frame(seconds);
#pragma once

#include "engine/team/cTactics.h"
#include "engine/timeline/MatchHost.h"
#include "engine/timeline/SeFixtureInfo.h"
#include "matchview/live/CutScenes.h"
#include "matchview/live/MatchSettings.h"

#include <initializer_list>
#include <memory>
#include <string>
#include <string_view>

class MatchTape;
class cMatch;
struct SkillChange;
struct v3d;
struct cState;

class MatchWatcher {
  public:
    virtual ~MatchWatcher() = default;
    virtual void StateReached(const cState&) {}
    virtual void TimeJumped() {}   // everybody forgets what he was doing in the picture
    virtual void ReplayStarts() {} // from other cameras than the last one
    virtual void Wipe() {}         // the picture changes behind a curtain
    virtual void TacticsOpen() {}  // the match waits for the person's changes
    virtual void TacticsClosed() {}
};

class LiveMatch : public MatchHost {
  public:
    // Why there is something to skip
    enum class SkipReason {
        NONE,
        REFEREE,
        PHYSIO,
        SUB,
        GOAL_CELEBRATION,
        REPLAY,
        PREMATCH_LINEUP,
        POSTMATCH,
        HALFTIME,
        SUBS
    };
    enum class ReplayPhase { NONE, PART_1, PART_2 };

    static inline LiveMatch* running = nullptr; // the one that has begun last

    LiveMatch();
    ~LiveMatch() override;

    MatchSettings settings = MatchSettings::Load();
    MatchWatcher* watcher = nullptr;
    CutScenes* cutScenes = nullptr;
    std::unique_ptr<cMatch> match;

    static inline bool isTaped = false; // for whoever wants to study a match while it is shown
    std::unique_ptr<MatchTape> tape;

    // --- The time of the picture, in seconds of engine time
    float time = 0;
    float liveTime = 0;  // since the state of play began
    float frameTime = 0; // real seconds of this frame
    float timeScale = 1;
    bool inDeadballSpeedup = false; // among play that is seen as it happens
    // For whoever tries something out
    float debugGameSpeed = 1;         // times the speed of the moment
    bool debugSpeedThrough = false;   // as fast as it goes
    bool debugDeadballSpeedup = true; // nobody waits until a ball is fetched
    bool debugShowPlayerNames = true;
    bool debugShowBadges = true; // beside the score

    bool matchStarted = false; // has kicked off
    bool matchOutroStarted = false;
    bool matchFinished = false;
    bool shootout = false;
    bool swappedEnds = false;
    Side celebrated = NO_SIDE; // has won, and its supporters know it
    bool quickMatchShowingHighlight = false;
    bool keepsPitch = false; // after a highlight of the last minutes nobody is sent back to the statistics

    void Begin(const SeFixtureInfoData& fixture);
    void Frame(float seconds);
    void ShowFrom(float moment) { jumpTo(moment); } // of engine time; the match remembers the last minutes

    bool IsQuick() const { return settings.highlightMode == MatchSettings::QuickPlay; }
    bool IsRushing() const { return IsQuick() && !quickMatchShowingHighlight; } // nobody sees the pitch
    bool IsFastForwarding() const;
    bool ShowsScene() const { return cutScenes && cutScenes->IsPlaying(); }
    bool ShowsPlayers() const { return !cutScenes || cutScenes->PlayersVisible(); } // at play
    bool ShowsStatistics() const;                                                   // instead of the pitch
    // The picture stays with the people, whatever the match does: a ball is fetched, or a highlight is over
    // and the next one may follow
    bool Lingers() const;
    bool IsIn(std::initializer_list<int> states) const; // the match is in one of these states of play
    bool IsAtCard() const; // the referee decides on one, shows it, or leaves it at a warning
    bool IsInReplay() const { return replayPhase != ReplayPhase::NONE; }
    Side UserSide() const;
    bool IsDecided() const;               // the last whistle has gone
    std::array<int, 2> Aggregate() const; // goals of both legs, or of the only one
    Side Winner() const;           // of the tie as it stands, with away goals and the shoot-out; or NO_SIDE
    std::string ClockText() const; // minutes and seconds; the last one in a replay, or while people leave
    int ClockMinute() const;

    // --- Pause
    bool matchPausing = false; // about to rest
    bool matchPaused = false;
    bool isHeld = false; // by an open panel, or while the person is away: a scene stands still, too
    bool IsResting() const { return matchPaused || isHeld; }
    void PauseGame();
    void UnPauseGame();
    void TogglePause() { matchPaused ? UnPauseGame() : PauseGame(); }

    // --- Skip
    SkipReason currentSkip = SkipReason::NONE;
    bool skipButtonShown = false;
    void SkipButtonPressed();
    void ButtonGone() { sinceButton = 0; }
    bool HasButtonJustGone() const { return sinceButton < 1; } // who presses twice, or late, means only it
    void ShouldShowSkipButton(SkipReason reason);
    void EndSkip(SkipReason reason); // what could be skipped is over

    // --- Replays
    ReplayPhase replayPhase = ReplayPhase::NONE;
    bool replayGoalLocation = true; // the goal at the positive end

    // --- Changes by the person
    bool tacticsOpen = false;
    bool tacticsAllowed = false;
    std::string_view tacticsBreak; // "halfTime", "extraTime", "extraHalfTime", "injury", "sendingOff" or ""
    void OpenTactics();
    void CloseTactics();                          // what was ordered before stays
    void ConfirmTactics(const cTactics* changes); // null: the same, and the play ahead of him begins anew
    void TakeBackTactics();                       // whatever he has ordered and hasn't seen yet
    bool AwaitsChange(Side side) const;           // somebody has ordered one, and nobody has seen it yet
    // For whoever tries something out, on either side
    void Change(const SkillChange& skill);
    void Change(Side side, const cInstructions& inst); // from the next dead ball on

    // --- A set piece of his side: while the taker gets ready, the person may say where it goes
    bool CanAim() const;
    bool IsCornerSoon() const; // the last second of the way to the flag: there the picture cuts to it
    void Aim(const v3d& target);

    virtual Side GetTrophyCutSceneTeam() const { return NO_SIDE; } // who lifts a cup after this match

    // --- Asked by the match
    void Reaches(const cMatch& match, float time) override;
    void liveUpdate(const cState& state) override;
    void ChangeEnds() override { swappedEnds = !swappedEnds; }
    void StartGameIntro() override;
    void PlayReplayCameraTransition() override;
    float EndReplay() override;

  private:
    float pauseIn = 0; // real seconds, as the next three
    float lingersFor = 0;
    float statisticsFor = 0;
    float asksFor = 0;
    bool awaitsHighlight = false; // it has come to one, and waits until the statistics have been read
    bool wantsTactics = false;
    bool skipButtonPressed = false;
    bool skipActionPerformed = false;
    float sinceButton = 10; // real seconds
    bool completedFirstUpdate = false;
    float matchFinishTime = 0;
    int sceneOf = 0; // the state of play that the last cut-scene belongs to

    bool replayRequested = false;
    float goalTime = -1; // of the last goal
    float replayBeginTime = 0, replayEndTime = 0, lastReplayTime = -1, replayResetTime = 0;
    int lastEvent = -1; // of the camera
    std::string clockText = "0:00";

    const cTactics* changeAhead(Side side) const;
    bool canRest() const;
    void playAgain();
    float deadUntil() const;
    bool isDeadBall() const;
    bool wantsRealTime() const;
    bool isWalkOn() const;
    bool hasEmptied() const;
    void linger();
    void chooseTimeScale();
    void tellPicture();
    void advance();
    bool performSkip(); // true when it moved the time on, state by state
    void followHighlight(bool hasJumped);
    void offerSkips();
    void startCutScenes();
    CutScenes::Cue celebration() const;
    void checkEnd();
    void checkForcedTactics();
    void followReplays();
    void startReplay();
    void jumpTo(float to);
    void keepClock();
};
