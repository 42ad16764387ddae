#include "matchview/figures/Gait.h"

#include "matchview/figures/Motions.h"

#include <numbers>

namespace matchview {

namespace {

constexpr float Tau = 2 * std::numbers::pi_v<float>;
constexpr int Points = 10; // of a cycle's curves
using Cycle = std::array<float, Points>;

// Radians and metres. The curves of the faster ones were found by a search that punished fast bones and
// slipping feet.
struct Gait {
    float pace, seconds;      // m/s; of one cycle
    float travel, ahead;      // of a standing foot below him, and how far its middle lies ahead of the hips
    float height, bob, bobAt; // of the hips
    Cycle thigh, knee, ankle;
    float landing, leaving; // pitch of the foot
    float lean, hips, shoulders;
    float arm, armAt, elbow, elbowSwing, armOut;
};

constexpr std::array<Gait, 5> Gaits = {{
    {0,
     1.20f,
     0,
     0,
     0.915f,
     0,
     0,
     {2, 2, 2, 2, 2, 2, 2, 2, 2, 2},
     {6, 6, 6, 6, 6, 6, 6, 6, 6, 6},
     {4, 4, 4, 4, 4, 4, 4, 4, 4, 4},
     0,
     0,
     2,
     0,
     0,
     0,
     2,
     20,
     0,
     5},
    {1.35f,
     1.06f,
     0.79f,
     0,
     0.900f,
     0.016f,
     0.30f,
     {24, 17, 8, -2, -11, -17, -10, 10, 25, 28},
     {5, 17, 15, 8, 6, 12, 36, 62, 44, 10},
     {0, -4, 4, 8, 11, 6, -16, -4, 1, 2},
     17,
     -50,
     3,
     5,
     7,
     19,
     -2,
     24,
     10,
     8},
    {3.1f,
     0.74f,
     0.74f,
     -0.03f,
     0.875f,
     0.030f,
     0.70f,
     {24, 17, 4, -10, -13, -2, 14, 28, 34, 31},
     {14, 36, 36, 26, 42, 70, 80, 62, 32, 10},
     {5, 14, 20, 2, -18, -10, 0, 4, 5, 5},
     7,
     -48,
     7,
     6,
     12,
     28,
     -10,
     82,
     10,
     12},
    {5.6f,
     0.67f,
     0.864f,
     -0.085f,
     0.871f,
     0.045f,
     0.598f,
     {20.6f, 17.3f, -3.8f, -22.0f, -14.0f, 9.0f, 32.0f, 44.1f, 42.5f, 31.0f},
     {22.0f, 37.1f, 33.0f, 33.0f, 66.0f, 100.0f, 110.0f, 92.0f, 54.0f, 22.8f},
     {5.1f, 16.4f, 16.9f, -10.9f, -18.8f, -6.8f, 5.2f, 4.2f, -0.4f, 3.3f},
     6,
     -49,
     10,
     8,
     16,
     42,
     -10,
     92,
     16,
     13},
    {8.8f,
     0.47f,
     0.844f,
     -0.130f,
     0.853f,
     0.045f,
     0.544f,
     {13.7f, 3.6f, -18.0f, -24.9f, -3.4f, 27.1f, 51.1f, 64.1f, 55.9f, 30.4f},
     {33.4f, 42.4f, 25.0f, 33.4f, 72.5f, 106.6f, 112.8f, 99.3f, 65.4f, 31.5f},
     {-0.3f, 11.8f, -13.9f, -12.1f, -3.1f, 1.7f, 7.0f, 2.8f, -1.3f, -0.8f},
     0,
     -48,
     13,
     9,
     18,
     56,
     -6,
     88,
     24,
     14},
}};

float on(const Cycle& cycle, float phase) { // a smooth curve through its points
    phase = (phase - std::floor(phase)) * Points;
    const int at = static_cast<int>(phase) % Points;
    const float t = phase - std::floor(phase);
    const float a = cycle[(at + Points - 1) % Points], b = cycle[at], c = cycle[(at + 1) % Points],
                d = cycle[(at + 2) % Points];
    return b + 0.5f * t * (c - a + t * (2 * a - 5 * b + 4 * c - d + t * (3 * (b - c) + d - a)));
}

// Between the two measured gaits nearest to a pace
class Blend {
  public:
    explicit Blend(float pace) {
        while (slower < 3 && pace > Gaits[slower + 1].pace) ++slower;
        const float from = Gaits[slower].pace, to = Gaits[slower + 1].pace;
        share = std::clamp((pace - from) / (to - from), 0.0f, 1.0f);
        if (slower == 1) share = smoothStep(0.25f, 1, share); // a brisk walk is still a walk
    }
    float operator()(float Gait::*value) const {
        return mix(Gaits[slower].*value, Gaits[slower + 1].*value, share);
    }
    float operator()(Cycle Gait::*cycle, float phase) const {
        return mix(on(Gaits[slower].*cycle, phase), on(Gaits[slower + 1].*cycle, phase), share);
    }
    // The part of a cycle for which a foot stands
    float duty(float pace) const {
        if (pace <= 0.2f) return 0.62f;
        return std::clamp((*this)(&Gait::travel) / (pace * (*this)(&Gait::seconds)), 0.2f, 0.62f);
    }

  private:
    int slower = 0;
    float share = 0;
};

float fraction(float x) {
    return x - std::floor(x);
}

// Who hardly moves has no direction yet: 0 to 1
float setsOut(float pace) {
    return smoothStep(0.15f, 0.7f, pace);
}

// Sideways and backwards he doesn't stride, he shuffles with short and quick steps: 0 to 1
constexpr float ShortStep = 0.55f;
float shuffling(const Stride& stride) {
    const float angle = std::fabs(std::atan2(stride.strafe, stride.speed)) / Radians;
    return smoothStep(28, 62, angle) * setsOut(stride.pace());
}

// How far a foot is ahead of the left one, as a part of the cycle: who shuffles sideways drags one foot after
// the other instead of crossing them
float stepOf(const Stride& stride, int side) {
    constexpr float Drags = 0.08f;
    const float aside = stride.strafe / std::max(stride.pace(), 0.1f); // to his left: 1
    return side == Right ? 0.5f + Drags * aside * shuffling(stride) : 0;
}

// On which he rests when he stands: 1 the left one, -1 the right one
float restingLeg(const Stride& stride) {
    return stride.person % 2 ? 1.0f : -1.0f;
}

// Nobody stands on one leg for long: 1 on his usual one, -1 on the other
float shifted(const Stride& stride) {
    const float pace = 0.40f + 0.11f * std::sin(stride.person * 3.7f);
    return std::clamp(0.3f + 2.2f * std::sin(stride.seconds * pace + stride.person), -0.8f, 1.0f);
}

class Runner {
  public:
    Runner(const Stride& stride, bool stands)
        : stride(stride), stands(stands), pace(stands ? 0 : stride.pace()), gait(pace), duty(gait.duty(pace)),
          shuffle(stands ? 0 : shuffling(stride)), idle(1 - smoothStep(0.1f, 0.9f, pace)),
          leg(restingLeg(stride)), rests(leg * shifted(stride)), ready(idle * stride.alert) {
        if (pace > 0.05f) way = direction({stride.strafe, 0, stride.speed});
    }

    Pose pose() {
        trunk();
        for (const int side : {Left, Right}) limbs(side);
        Pose pose = poseOf(c);
        pose.root = hips();
        for (const int side : {Left, Right}) plant(pose, side);
        if (!stands) {
            for (const int side : {Left, Right}) {
                bendToes(pose, side);
                keepClearOfGrass(pose, side);
            }
        }
        liftFeet(pose);
        return pose;
    }

  private:
    const Stride& stride;
    const bool stands;
    const float pace;
    const Blend gait;
    const float duty, shuffle, idle;
    const float leg;   // on which he rests by habit: 1 the left one
    const float rests; // and where his weight is now, -1 to 1
    const float ready; // to run, 0 to 1
    Vec3 way{0, 0, 1};
    std::array<float, Motion::Channels> c{};

    float walking() const { return std::min(pace, 1.0f); }
    float phaseOf(int side) const { return fraction(stride.phase + stepOf(stride, side)); }
    float breath() const { return std::sin(stride.seconds * 1.7f + stride.person) * (1 - walking()); }

    void trunk() {
        const float swing = std::cos(Tau * stride.phase) * (1 - shuffle),
                    beat = std::sin(Tau * (stride.phase + 0.05f));
        const float forwards = mix(1, way.z, setsOut(pace));
        const float lean = gait(&Gait::lean) * forwards
                           + std::clamp(stride.acceleration * 3.2f, -14.0f, 16.0f) + 8 * shuffle + 9 * ready;
        const float hipsYaw = gait(&Gait::hips) * swing, shoulders = -gait(&Gait::shoulders) * swing;
        const float bank = std::clamp(stride.bank, -25.0f, 25.0f);
        c[Motion::HipsYaw] =
            -hipsYaw + idle * rests * 6
            + setsOut(pace) * (1 - shuffle) * std::atan2(way.x, std::max(way.z, 0.2f)) / Radians * 0.5f;
        c[Motion::HipsPitch] = lean * 0.45f;
        c[Motion::HipsRoll] = bank + 2.5f * beat * walking() + idle * rests * 3.5f;
        c[Motion::BackPitch] = lean * 0.55f + 3 + breath() * 0.8f;
        c[Motion::BackYaw] = hipsYaw - shoulders - c[Motion::HipsYaw] * 0.3f;
        c[Motion::BackRoll] = -2.5f * beat * walking() - bank * 0.3f - idle * rests * 5;
        c[Motion::HeadPitch] = -lean * 0.75f - 2;
        c[Motion::HeadYaw] = shoulders;
    }

    void limbs(int side) {
        const float phase = phaseOf(side), swing = -std::cos(Tau * (phase + 0.03f)) * (1 - 0.6f * shuffle);
        const float style = std::sin(stride.person * 12.9f), run = std::clamp(pace / 5, 0.0f, 1.0f);
        float* arm = &c[side == Left ? Motion::ArmL : Motion::ArmR];
        arm[0] = 3 + 2 * swing * run;
        arm[1] = gait(&Gait::armAt) + gait(&Gait::arm) * swing * (swing > 0 ? 0.78f : 1.05f) + breath()
                 + 14 * shuffle + 12 * ready;
        arm[2] = gait(&Gait::armOut) + style * (side == Left ? 1 : 5) + 12 * shuffle + 5 * ready;
        arm[3] = mix(8, 26, run) + 10 * swing * run;
        arm[4] = gait(&Gait::elbow) + gait(&Gait::elbowSwing) * swing + style * 5 + 20 * shuffle + 36 * ready;
        float* limb = &c[side == Left ? Motion::LegL : Motion::LegR];
        limb[0] = gait(&Gait::thigh, phase) + c[Motion::HipsPitch];
        limb[1] = mix(4.5f, 1, std::clamp(pace / 3, 0.0f, 1.0f));
        limb[2] = mix(9, 3, std::clamp(pace / 4, 0.0f, 1.0f));
        limb[3] = gait(&Gait::knee, phase);
        limb[4] = gait(&Gait::ankle, phase);
    }

    Vec3 hips() const {
        const float sway =
            0.018f * std::clamp(1.5f - pace * 0.2f, 0.0f, 1.0f) * std::sin(Tau * stride.phase) * walking();
        const float shift = idle * rests * 0.040f;
        const float bob = gait(&Gait::bob) * std::cos(2 * Tau * (stride.phase - gait(&Gait::bobAt)));
        return {sway + shift,
                gait(&Gait::height) + bob * (1 - 0.5f * shuffle) - 0.045f * shuffle - 0.045f * ready
                    + breath() * 0.002f,
                0};
    }

    struct Hold {
        float weight;     // 0 to 1: how firmly the ground holds the foot
        float stood;      // where in its standing time it is; below 0: it is about to land
        float hovers = 0; // metres: it rises before it leaves, and comes down when it is above its place
    };
    Hold hold(float phase) const {
        constexpr float Hovers = 0.030f;
        const float run = std::clamp(pace / 6, 0.0f, 1.0f);
        const float Leaves = mix(0.17f, 0.14f, run), Lands = 0.16f;
        if (stands) return {1, 0.35f};
        if (phase < duty) return {1, phase / duty};
        const float left = (phase - duty) / Leaves, landing = (1 - phase) / Lands;
        const float weight = std::max(1 - smoothStep(0.15f, 1, left), 1 - smoothStep(0.12f, 1, landing));
        return {weight, landing < 1 ? (phase - 1) / duty : 1 + (phase / duty - 1) * 0.45f,
                Hovers * std::min(smoothStep(0, 0.6f, left), smoothStep(0, 0.35f, landing))};
    }

    // The heel lands first, the ball of the foot leaves last
    float pitchOfFoot(float stood) const {
        if (stands) return 0;
        const float first = gait(&Gait::landing) * way.z,
                    last = gait(&Gait::leaving) * mix(1, 0.35f, shuffle);
        if (stood < 0 || (first < 0 && stood < 0.42f)) return first;
        if (stood < 0.16f) return mix(first, 0, smoothStep(0, 0.16f, stood));
        return last * std::pow(std::clamp((stood - 0.42f) / 0.58f, 0.0f, 1.0f), 1.6f);
    }

    Vec3 ballOfFoot(int side, float stood) const {
        const float out = side == Left ? 1 : -1, speed = std::clamp(pace / 4, 0.0f, 1.0f);
        const float wide =
            mix(0.125f, 0.055f, speed * (1 - shuffle)) + 0.02f * shuffle * (0.4f + std::fabs(way.x));
        if (stands) return {out * wide * (out * leg < 0 ? 1.35f : 1), 0.030f, 0.085f + out * leg * 0.055f};
        const float travel = gait(&Gait::travel) * mix(1, ShortStep, shuffle);
        // sideways one foot follows the other and never passes it, however quickly
        const float apart = mix(0.30f, 0.50f, speed) * travel * shuffle * std::fabs(way.x);
        const Vec3 under{out * (wide + apart), 0.030f, gait(&Gait::ahead) * (1 - shuffle) + 0.06f};
        return under + way * (travel * (0.5f - stood));
    }

    void plant(Pose& pose, int side) const {
        const float phase = phaseOf(side);
        const auto [weight, stood, hovers] = hold(phase);
        if (shuffle > 0) shuffleFoot(pose, side, phase);
        if (weight <= 0) return;
        const int thigh = Thigh(side);
        const float out = side == Left ? 1 : -1, pitch = pitchOfFoot(stood);
        const Turn toes = turnY(out * mix(12, 5, std::clamp(pace / 4, 0.0f, 1.0f))),
                   foot = toes * turnX(-pitch);
        Vec3 ankle = ballOfFoot(side, stood) - foot * Skeleton::get().offset[thigh + 3];
        if (pitch > 0) ankle.y = -(foot * Vec3{0, -0.081f, -0.065f}).y; // he rolls over the heel
        ankle.y += hovers;
        const PerBone<Turn> swinging = pose.turn;
        const Vec3 hip = jointOf(pose, thigh);
        placeAnkle(pose, side, ankle,
                   cross(direction(ankle - hip), direction(mix(swinging[thigh].x, toes.x, weight))));
        pose.turn[thigh] = mix(swinging[thigh], pose.turn[thigh], weight);
        pose.turn[thigh + 1] = mix(swinging[thigh + 1], pose.turn[thigh + 1], weight);
        pose.turn[thigh + 2] = mix(swinging[thigh + 2], foot, weight);
    }

    // Toes stay on the grass while the heel rises, and spring back when it has left
    void bendToes(Pose& pose, int side) const {
        const float phase = phaseOf(side), stood = phase / duty;
        float bend = 0;
        if (phase < duty && stood > 0.42f)
            bend = pitchOfFoot(stood) * (1 - 0.25f * smoothStep(0.8f, 1, stood));
        else if (phase >= duty)
            bend = pitchOfFoot(1) * 0.75f * (1 - smoothStep(0, 0.3f, phase - duty));
        const int foot = Thigh(side) + 2;
        pose.turn[foot + 1] = pose.turn[foot] * turnX(std::min(bend, 0.0f));
    }

    // The foot that swings goes low and straight to where it will land
    void shuffleFoot(Pose& pose, int side, float phase) const {
        if (stands || phase < duty) return;
        const int thigh = Thigh(side);
        const float swing = (phase - duty) / (1 - duty);
        Vec3 ball = mix(ballOfFoot(side, 1), ballOfFoot(side, 0), smoothStep(0, 1, swing));
        ball.y += 0.07f * std::sin(swing * Tau / 2);
        const Turn foot = turnY(side == Left ? 8 : -8) * turnX(14 * std::sin(swing * Tau / 2));
        const Pose striding = pose;
        placeAnkle(pose, side, ball - foot * Skeleton::get().offset[thigh + 3], {0, 0, 1});
        pose.turn[thigh + 2] = pose.turn[thigh + 3] = foot;
        for (int bone = thigh; bone < thigh + 4; ++bone) {
            pose.turn[bone] = mix(striding.turn[bone], pose.turn[bone], shuffle);
        }
    }

    void keepClearOfGrass(Pose& pose, int side) const {
        const float phase = phaseOf(side);
        if (phase < duty) return;
        const float swing = (phase - duty) / (1 - duty);
        const float clear = mix(0.030f, 0.050f, std::clamp(pace / 6, 0.0f, 1.0f))
                            * smoothStep(0, 0.18f, swing) * (1 - smoothStep(0.85f, 1, swing));
        const float low = lowestOfFoot(Joints(pose), side),
                    soft = std::max(0.020f - std::fabs(low - clear), 0.0f) / 0.020f;
        const float height =
            std::max(low, clear)
            + soft * soft * 0.005f * smoothStep(0, 0.1f, swing) * (1 - smoothStep(0.9f, 1, swing));
        if (height - low > 0.0005f)
            placeAnkle(pose, side, jointOf(pose, Thigh(side) + 2) + Vec3{0, height - low, 0});
    }
};

} // namespace

float CycleSeconds(const Stride& stride) {
    return Blend(stride.pace())(&Gait::seconds) * mix(1, ShortStep, shuffling(stride));
}

float SettingOff(const Stride& stride) {
    const bool sideways = std::fabs(stride.strafe) > std::fabs(stride.speed);
    const bool ahead = (stride.speed > 0) == (restingLeg(stride) > 0); // the foot he rests on stands in front
    const int first = sideways ? (stride.strafe > 0 ? Left : Right) : (ahead ? Right : Left);
    return fraction(Blend(stride.pace()).duty(stride.pace()) - stepOf(stride, first));
}

Pose Running(const Stride& stride) {
    const float settled = stride.pace() < 0.05f ? 1 : stride.settled;
    if (settled >= 1) return Runner(stride, true).pose();
    const Pose running = Runner(stride, false).pose();
    return settled <= 0 ? running : mix(running, Runner(stride, true).pose(), smoothStep(0, 1, settled));
}

Footfall FootfallOf(const Stride& stride) {
    Footfall feet;
    const float pace = stride.pace(), duty = Blend(pace).duty(pace);
    for (const int side : {Left, Right}) {
        const float phase = fraction(stride.phase + stepOf(stride, side));
        feet.down[side] = stride.settled > 0.5f || phase < duty;
        feet.rest[side] = (1 - phase) * CycleSeconds(stride);
    }
    return feet;
}

} // namespace matchview
