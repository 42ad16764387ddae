#include "matchview/figures/FigureAnimator.h"

#include "matchview/figures/FigureState.h"

#include <utility>

namespace matchview {

namespace {

using A = FigureAnimator;

struct Action {
    A::Trigger trigger;
    const char* motion;
    bool whole = true;
    int tags = A::Uninterrupted;
};

constexpr Action Actions[] = {
    {A::DivePrepare, "keeper_prepare"},
    {A::StandHeader, "standing_header"},
    {A::Dropkick, "drop_kick", true, A::Uninterrupted | A::GKReleasing},
    {A::LongThrow, "long_throw", true, A::Uninterrupted | A::GKReleasing},
    {A::ShortThrow, "roll_out", true, A::Uninterrupted | A::GKReleasing},
    {A::FallOver, "fall_over", true, A::Uninterrupted | A::NoIK},
    {A::Jump, "wall_jump"},
    {A::StandWall, "wall_stand", false, 0},
    {A::KneeSlide, "knee_slide", true, A::Uninterrupted | A::Sliding | A::NoIK},
    {A::ChestSlide, "chest_slide", true, A::Uninterrupted | A::Sliding | A::NoIK},
    {A::Shoot, "shoot"},
    {A::Kick, "pass_short"},
    {A::Tackle, "standing_tackle"},
    {A::Header, "jump_header"},
    {A::Volley, "volley"},
    {A::Control, "foot_control"},
    {A::ThrowIn, "throw_in"},
    {A::OverBar, "over_bar"},
    {A::StandingSave, "save_standing"},
    {A::CatchHigh, "jump_catch"},
    {A::CatchMid, "chest_catch"},
    {A::LowScoop, "scoop"},
    {A::ShowCard, "show_card", false, 0},
    {A::ShowCard2, "show_card", false, A::RedCard},
    {A::IssueWarning, "warn", false, 0},
    {A::Offside, "raise_flag", false, A::Off},
};

constexpr const char* Celebrations[] = {"arms_down",       "arms_out",  "hands_out", "point_to_sky",
                                        "can_you_hear_me", "aeroplane", "heart",     "hands_behind_head",
                                        "shush",           "telephone", "suck_thumb"};
constexpr const char* Flourishes[] = {"cheering",   "clapping_high", "fist_pump",   "flex",
                                      "number_one", "kiss_finger",   "mexican_wave"};
constexpr const char* Background[] = {"arms_up", "arms_out", "pump", "fist_pump"};
// First of all the embrace
constexpr const char* Joys[] = {"embrace", "arms_up", "arms_out", "roar", "pump", "point_to_sky"};
constexpr const char* Pastimes[] = {"idle_hips", "catch_breath", "clapping",   "point_ahead",
                                    "wave_up",   "pull_sock",    "idle_shake", "idle_stretch"};
constexpr const char* Seats[] = {"bench_sitting", "bench_elbows", "bench_folded", "bench_back"};
constexpr const char* Disappointments[] = {"hands_on_head", "arms_thrown", "bent_over", "hands_on_hips",
                                           "crouched_low"};

template <size_t N>
const Motion* pick(const char* const (&names)[N], float number) {
    return &MotionBook::get()[names[std::clamp(int(std::lround(number)), 0, int(N) - 1)]];
}

} // namespace

Pose FigureAnimator::Play::pose() const {
    Pose pose = motion->at(time);
    if (other) {
        pose = mix(pose, other->at(time), share);
        liftFeet(pose);
    }
    return mirrored ? matchview::mirrored(pose) : pose;
}

void FigureAnimator::SetTrigger(Trigger trigger) {
    pending[trigger] = true;
}
void FigureAnimator::ResetTrigger(Trigger trigger) {
    pending[trigger] = false;
}

void FigureAnimator::Perform(std::string_view name) {
    const Motion* motion = name.empty() ? nullptr : &MotionBook::get()[name];
    if (motion == performed) return;
    performed = motion;
    Play play{motion};
    if (motion) play.time = motion->start();
    begin(play);
}

void FigureAnimator::PlayMovement() {
    performed = nullptr;
    pending = {};
    now = before = {};
    faded = 1;
    hasJumped = true;
}

void FigureAnimator::begin(const Play& play) {
    constexpr float Quickly = 0.22f, Calmly = 0.5f; // seconds: to act, or to pass the time
    fades = (play.tags | now.tags) & Uninterrupted ? Quickly : Calmly;
    const bool turnsBack = !play.motion && !before.motion; // to his run, from wherever he has got to
    if (turnsBack || faded > 0.5f) before = now;
    faded = turnsBack ? 1 - faded : 0;
    now = play;
}

std::optional<FigureAnimator::Save> FigureAnimator::save() const {
    const bool dives = ballToSave && now.motion && now.motion->touch == TouchPart::Hands && (now.tags & NoIK);
    if (!dives) return {};
    Play touch = now;
    touch.time = 0;
    const Pose pose = touch.pose();
    return Save{now.time, betweenPalms(pose), lowestOfBody(pose), pose.turn[Chest].y.y > 0.7f};
}

std::optional<float> FigureAnimator::kick() const {
    if (!ballToKick || !now.motion || now.motion->touch != TouchPart::Laces) return {};
    return now.time;
}

// A motion waits in its first pose when the ball needs longer
float FigureAnimator::startOf(const Motion& motion) const {
    return parameters[TouchIn] > 0 ? -parameters[TouchIn] : motion.start();
}

// How far to the side and how high: three saves that become one another
FigureAnimator::Play FigureAnimator::dive() const {
    const auto& book = MotionBook::get();
    const float side = parameters[BallSaveX], height = parameters[BallSaveY];
    Play play{&book["dive_low"],
              &book["dive_high"],
              smoothStep(0.25f, 1.25f, height),
              0,
              1,
              flags[MirrorAnim],
              true};
    constexpr float Beside = 0.7f, High = 1.5f, Overhead = 2; // metres
    if (height > High) {                                      // the higher, the more upright
        play.motion = &book["dive_high"], play.other = &book["dive_steep"];
        play.share = smoothStep(High, 2.5f, height);
    }
    if (side < Beside)
        play.motion = &book[height > Overhead ? "over_bar" : "save_standing"], play.other = nullptr;
    play.time = startOf(*play.motion);
    play.tags = Uninterrupted | NoIK;
    return play;
}

void FigureAnimator::beginPending() {
    const auto take = [this](Trigger trigger) { return std::exchange(pending[trigger], false); };
    if (take(Reset)) return PlayMovement();
    for (const Trigger save : {SaveHigh, SaveMid, SaveLow}) {
        if (!take(save)) continue;
        parameters[BallSaveX] = 2;
        parameters[BallSaveY] = save == SaveHigh ? 1.6f : save == SaveMid ? 0.9f : 0.2f;
        pending[StartDive] = true;
    }
    if (take(StartDive)) {
        begin(dive());
        parameters[TouchIn] = 0;
        return;
    }
    if (!IsTag(NoIK)) { // he gets up before he shows what he feels
        Play feeling;
        feeling.once = true;
        if (take(BeUpset)) {
            feeling.motion = pick(Disappointments, parameters[Disappointment]);
            feeling.speed = parameters[CelebrateSpeed];
            return begin(feeling);
        }
        if (take(DoFlourish)) {
            feeling.motion = pick(Flourishes, parameters[FlourishNum] - 1);
            return begin(feeling);
        }
    }
    for (const Action& action : Actions) {
        if (action.trigger == ShowCard2 && NormalizedTime() < 0.85f) continue; // the first card comes first
        if (!take(action.trigger)) continue;
        const Motion& motion = MotionBook::get()[action.motion];
        begin({&motion, nullptr, 0, startOf(motion), 1, flags[MirrorAnim], action.whole, action.tags});
        parameters[TouchIn] = 0;
        return;
    }
}

// What the flags ask of him, as long as they stand
const Motion* FigureAnimator::wanted() const {
    const auto& book = MotionBook::get();
    if (flags[Fouled]) return &book["lying_hurt"];
    if (flags[PhysioCrouch]) return &book["tend_to"];
    if (flags[OnBench]) return pick(Seats, parameters[AnimOffset] * 4 - 0.5f);
    if (flags[CelebrateRepeat]) return pick(Celebrations, parameters[CelebrateNum]);
    if (flags[CelebrateBackground]) return pick(Background, parameters[FlourishNum] - 1);
    if (flags[Rejoices]) return pick(Joys, parameters[RejoiceNum]);
    if (flags[UpsetRepeat]) return pick(Disappointments, parameters[Disappointment]);
    if (flags[Clapping]) return &book[parameters[ClapVal] > 0.5f ? "clapping_high" : "clapping"];
    if (flags[HoldBall]) return &book["hold_ball"];
    if (flags[HoldsBoard]) return &book["hold_board"];
    if (flags[InWall]) return &book["wall_stand"];
    if (flags[WarmsUp]) return &book["jog_on_spot"];
    if (flags[ReadyToAct]) return &book[flags[IsGoalkeeper] ? "keeper_ready" : "stand_off"];
    if (flags[PassesTime]) return pick(Pastimes, parameters[PastimeNum]);
    return nullptr;
}

void FigureAnimator::keepUp() {
    if (performed) return;
    constexpr float Down = 0.6f; // seconds until whoever falls lies on the grass
    const std::string_view doing = now.motion ? std::string_view(now.motion->name) : "";
    const bool busy = now.motion && (now.once || !now.motion->loops) && now.time < now.motion->end();
    if (busy && (!flags[Fouled] || (doing == "fall_over" && now.time < Down))) return;
    const bool hasDived = doing.starts_with("dive");
    if (hasDived || (!flags[Fouled] && doing == "lying_hurt")) {
        flags[KeeperOnGround] = false; // he gets up from where he lies
        const Motion& up = MotionBook::get()[hasDived ? "get_up_side" : "get_up"];
        return begin({&up, nullptr, 0, 0, 1, now.mirrored, true, Uninterrupted | NoIK});
    }
    const Motion* motion = wanted();
    if (motion == now.motion) return;
    Play play{motion};
    if (motion) {
        play.speed = flags[CelebrateRepeat] || flags[UpsetRepeat] ? parameters[CelebrateSpeed] : 1;
        play.time = motion->start()
                    + motion->length() * (flags[OnBench] ? parameters[StartOffset] : parameters[AnimOffset]);
        play.mirrored = flags[UpsetRepeat] && flags[MirrorAnim];
        play.whole = flags[Fouled] || flags[PhysioCrouch] || flags[OnBench] || flags[WarmsUp];
        play.tags = flags[Fouled] ? Uninterrupted | NoIK : 0;
    }
    begin(play);
}

void FigureAnimator::Update(float seconds) {
    for (Play* play : {&now, &before}) {
        const bool loops = play->motion && play->motion->loops;
        play->time += (loops ? calm(seconds) : seconds) * play->speed;
    }
    faded = std::min(1.0f, faded + calm(seconds) / fades);
    const bool begins = std::ranges::any_of(pending, std::identity());
    if (begins) beginPending();
    keepUp();
    if (std::exchange(hasJumped, false) && !begins) faded = 1; // he has been at it for long
}

float FigureAnimator::NormalizedTime() const {
    return now.motion ? std::clamp((now.time - now.motion->start()) / now.motion->length(), 0.0f, 1.0f) : 0;
}

bool FigureAnimator::ShowsCard() const {
    return now.motion && now.motion->name == "show_card" && NormalizedTime() > 0.2f
           && NormalizedTime() <= 0.8f;
}

// A man who stands does it with his whole body; one who runs keeps his legs for the run, but for the moment
// in which he strikes or throws the ball.
float FigureAnimator::weight(const Play& play, float pace) const {
    if (!play.motion) return 0;
    if (!play.whole) return 1 - smoothStep(0.02f, 0.25f, pace);
    if ((play.tags & NoIK) || play.motion->touch == TouchPart::None) return 1;
    const float strikes = smoothStep(-0.32f, -0.14f, play.time) * (1 - smoothStep(0.16f, 0.42f, play.time));
    return mix(1, strikes, smoothStep(0.5f, 1.5f, pace));
}

float FigureAnimator::legs(float pace) const {
    return mix(weight(before, pace), weight(now, pace), faded);
}

Pose FigureAnimator::Over(const Pose& running, float pace, float upright) const {
    const auto over = [&](const Play& play) {
        if (!play.motion) return running;
        const Pose pose = play.pose();
        const float legs = weight(play, pace), hips = play.whole ? legs : 1 - smoothStep(0, 1, upright);
        Pose result = mix(running, pose, legs);
        if (std::min(legs, hips) < 1) { // from the waist up he does it anyway, seen from his own hips
            const Turn lean = running.turn[Pelvis] * inverse(pose.turn[Pelvis]);
            for (int bone = Pelvis; bone < ThighL; ++bone) {
                result.turn[bone] = mix(lean * pose.turn[bone], pose.turn[bone], hips);
            }
        }
        result.face = pose.face;
        return result;
    };
    return faded >= 1 ? over(now) : mix(over(before), over(now), smoothStep(0, 1, faded));
}

} // namespace matchview
