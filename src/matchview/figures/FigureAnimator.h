// What a person does besides running and playing the ball: he dives, falls, cheers, complains, shows a card.
// The match sets the triggers and parameters; the animator knows what follows what, and tells it back by
// tags.
#pragma once

#include "matchview/figures/Motions.h"

#include <optional>

namespace matchview {

class FigureAnimator {
  public:
    enum Trigger {
        DivePrepare,
        StartDive,
        StandHeader,
        Dropkick,
        LongThrow,
        ShortThrow,
        FallOver,
        Jump,
        StandWall,
        KneeSlide,
        ChestSlide,
        DoFlourish,
        BeUpset,
        Reset,
        Shoot,
        Kick,
        Tackle,
        Header,
        Volley,
        Control,
        ThrowIn,
        OverBar,
        SaveHigh,
        SaveMid,
        SaveLow,
        StandingSave,
        CatchHigh,
        CatchMid,
        LowScoop,
        ShowCard,
        ShowCard2,
        IssueWarning,
        Offside,
        Triggers,
    };
    enum Flag {
        MirrorAnim,
        Fouled,
        CelebrateRepeat,
        CelebrateBackground,
        Trotting,
        UpsetRepeat,
        Clapping,
        ReadyToAct,
        KeeperOnGround,
        InWall,
        HoldBall,
        IsGoalkeeper,
        MadeDecision,
        PhysioCrouch,
        OnBench,
        WarmsUp,
        HoldsBoard,
        Rejoices,   // as RejoiceNum says
        PassesTime, // as PastimeNum says
        Flags,
    };
    enum Parameter {
        BallSaveX,
        BallSaveY,
        Power,
        TackleNum,
        HeaderRNG,
        CelebrateSpeed,
        CelebrateNum,
        FlourishNum,
        ClapVal,
        AnimOffset,
        Disappointment,
        StartOffset,
        RejoiceNum,
        PastimeNum,
        TouchIn, // seconds from the start until he has or plays the ball; 0: as long as the motion likes
        Parameters,
    };
    enum Tag { Uninterrupted = 1, Sliding = 2, GKReleasing = 4, RedCard = 8, Off = 16, NoIK = 32 };

    void SetTrigger(Trigger trigger);
    void ResetTrigger(Trigger trigger); // takes one back that has not begun yet
    void SetBool(Flag flag, bool value) { flags[flag] = value; }
    bool GetBool(Flag flag) const { return flags[flag]; }
    void SetFloat(Parameter parameter, float value) { parameters[parameter] = value; }

    // A motion of the book by its name, over all that the flags ask, until the next one or ""
    void Perform(std::string_view name);

    // The ball that a keeper dives for or kicks out of his hands: where he will have it, in the scene
    std::optional<Vec3> ballToSave, ballToKick;
    std::optional<float> kick() const; // seconds since he has kicked it, below 0 until then; while he does
    struct Save {
        float time; // seconds since he has the ball; below 0: until then
        Vec3 hands; // where his motion then brings them, in his own frame
        float lift; // and how high he then flies, metres
        bool isUpright;
    };
    std::optional<Save> save() const; // while he dives

    void PlayMovement(); // ends everything at once: he only runs
    void Update(float seconds);

    bool IsTag(int tag) const { return now.tags & tag; }
    bool ShowsCard() const; // between 20 and 80 % of the motion
    float NormalizedTime() const;

    float legs(float pace) const; // how much of them his motion needs, 0 to 1: the rest runs on
    // Lays what he does over his run; his trunk straightens later than his legs set off: `upright`, 0 to 1
    Pose Over(const Pose& running, float pace, float upright = 0) const;
    // The place of the ball that a keeper carries or throws, in his own frame
    const Motion* motion() const { return now.motion; }

  private:
    struct Play {
        const Motion* motion = nullptr;
        const Motion* other = nullptr; // a second one, mixed in by `share`: dives between low and high
        float share = 0, time = 0, speed = 1;
        bool mirrored = false, whole = false; // whole: the legs too, whatever his speed
        int tags = 0;
        bool once = false; // also when the motion loops
        Pose pose() const;
    };

    std::array<bool, Flags> flags{};
    std::array<float, Parameters> parameters{1, 1, 0, 0, 0, 1};
    std::array<bool, Triggers> pending{};
    const Motion* performed = nullptr;
    Play now, before;
    float faded = 1, fades = 1; // how much of `now` over `before`, and the seconds that it takes
    bool hasJumped = false;     // in time, or into another scene

    void begin(const Play& play);
    void beginPending();
    void keepUp(); // with the flags
    Play dive() const;
    float startOf(const Motion& motion) const;
    const Motion* wanted() const;
    float weight(const Play& play, float pace) const;
};

} // namespace matchview
