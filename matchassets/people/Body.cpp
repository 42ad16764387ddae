#include "Body.h"

#include "matchview/figures/Skeleton.h"

namespace matchview {

namespace {

const Vec3 Shoulder = ModelledJoints()[UpperArmL], Elbow = ModelledJoints()[ForearmL],
           Wrist = ModelledJoints()[HandL];
const Vec3 Hip = ModelledJoints()[ThighL], Knee = ModelledJoints()[ShinL], Ankle = ModelledJoints()[FootL];
constexpr Vec3 BackOfHand{0.8192f, 0.5736f, 0};

// Of the hand: along the fingers, towards the thumb, out of the palm's back
Vec3 inHand(float along, float thumb, float back) {
    return Wrist + ArmDirection * along + Vec3{0, 0, 1} * thumb + BackOfHand * back;
}

float hand(Vec3 p) {
    float d = limb(p, inHand(0.005f, 0, 0), inHand(0.03f, 0, 0), 0.024f, 0.022f);
    for (int finger = 0; finger < 4; ++finger) {
        const float across = 0.028f - 0.0185f * finger, reach = finger == 1   ? 0.078f
                                                                : finger == 3 ? 0.058f
                                                                              : 0.072f;
        d = join(d,
                 limb(p, inHand(0.025f, across * 0.7f, 0), inHand(0.088f, across, 0.002f), 0.0135f, 0.0115f),
                 0.012f);
        const Vec3 root = inHand(0.088f, across, 0.002f),
                   middle = inHand(0.088f + reach * 0.55f, across * 1.05f, -0.012f);
        const Vec3 tip = inHand(0.088f + reach * 0.85f, across, -0.032f);
        d = join(d, std::min(limb(p, root, middle, 0.0105f, 0.0092f), limb(p, middle, tip, 0.0092f, 0.0078f)),
                 0.004f);
    }
    const Vec3 ball = inHand(0.02f, 0.02f, -0.008f), joint = inHand(0.062f, 0.045f, -0.022f);
    const float thumb = std::min(limb(p, ball, joint, 0.014f, 0.011f),
                                 limb(p, joint, inHand(0.092f, 0.047f, -0.030f), 0.011f, 0.008f));
    return join(d, thumb, 0.008f);
}

float calf(Vec3 p) {
    float d = limb(p, Knee + Vec3{0, -0.05f, 0}, Ankle, 0.050f, 0.035f);
    d = join(d, egg(p, {0.122f, 0.375f, -0.034f}, {0.046f, 0.105f, 0.040f}), 0.035f);
    d = join(d, egg(p, {0.142f, 0.355f, -0.030f}, {0.034f, 0.09f, 0.036f}), 0.03f);
    return join(d, egg(p, {0.130f, 0.30f, 0.022f}, {0.032f, 0.12f, 0.026f}), 0.03f);
}

float upperOfBoot(Vec3 p) {
    float d = egg(p, {0.142f, 0.050f, -0.050f}, {0.0295f, 0.042f, 0.0335f});
    d = join(d, limb(p, {0.143f, 0.058f, -0.012f}, {0.149f, 0.034f, 0.095f}, 0.0330f, 0.0245f), 0.03f);
    d = join(d, egg(p, {0.1495f, 0.027f, 0.118f}, {0.0360f, 0.0215f, 0.0610f}), 0.025f);
    return join(d, limb(p, {0.142f, 0.06f, -0.020f}, {0.141f, 0.108f, -0.018f}, 0.0365f, 0.0415f), 0.02f);
}

float laces(Vec3 p) {
    if (p.z <= 0.012f || p.z >= 0.092f) return 0;
    const float row = std::fabs(std::sin((p.z - 0.012f) * 3.14159f / 0.0135f));
    return 0.0022f * row * row * smoothStep(0.0135f, 0.0095f, std::fabs(p.x - 0.1455f - 0.03f * p.z));
}

float studs(Vec3 p) {
    static constexpr float at[][2] = {{0.126f, 0.135f},  {0.171f, 0.130f},  {0.124f, 0.088f},
                                      {0.172f, 0.082f},  {0.150f, 0.158f},  {0.128f, -0.050f},
                                      {0.156f, -0.052f}, {0.129f, -0.018f}, {0.156f, -0.018f}};
    float d = 1;
    for (const auto& stud : at) {
        d = std::min(d, limb(p, {stud[0], 0.014f, stud[1]}, {stud[0], 0.0045f, stud[1]}, 0.0068f, 0.0046f));
    }
    return d;
}

// Cloth lies smooth between narrow creases. One for each turn of `at`
float crease(float at) {
    const float high = 0.5f + 0.5f * std::cos(at);
    return high * high * high;
}

// Folds of the shirt: a few long ones that lean either way, here and there, and flutes that hang down to the
// hem
float shirtFolds(Vec3 p) {
    const float stray = noise(p * 5.0f);
    const auto patch = [&](Vec3 shift) { return smoothStep(0.0f, 0.55f, noise(p * 4.2f + shift)); };
    const float falling = crease(p.y * 40 + p.x * 25 + p.z * 12 + 1.5f * stray) * patch({3, 1, 7});
    const float rising = crease(p.y * 37 - p.x * 29 - p.z * 10 + 1.5f * stray + 2) * patch({9, 5, 2});
    const float hanging =
        crease(p.x * 40 + p.z * 26 + 1.8f * noise(p * 3.5f)) * smoothStep(1.10f, 0.88f, p.y);
    return (0.0075f * std::max(falling, rising) * smoothStep(0.90f, 1.05f, p.y) + 0.0085f * hanging)
           * smoothStep(0.215f, 0.165f, std::fabs(p.x));
}

float sleeve(Vec3 p) {
    const float t = alongArm(p);
    const float folds = crease(t * 52 + p.z * 42 + 1.5f * noise(p * 9.0f)) * smoothStep(0.02f, 0.1f, t)
                        * smoothStep(0.212f, 0.17f, t);
    return limb(p, Shoulder + Vec3{-0.006f, -0.004f, 0}, Shoulder + ArmDirection * 0.30f, 0.050f, 0.068f)
           - 0.0045f * folds;
}

float torso(Vec3 p) {
    const Vec3 upper{p.x, p.y, (p.z + 0.006f) * 1.34f}, lower{p.x, p.y, (p.z + 0.012f) * 1.12f};
    float d = limb(upper, {0, 1.30f, 0}, {0, 1.06f, 0}, 0.160f, 0.160f);
    d = join(d, limb(lower, {0, 1.00f, 0}, {0, 0.78f, 0}, 0.166f, 0.186f), 0.07f);
    d = join(d, egg(p, {0, 1.315f, -0.010f}, {0.180f, 0.17f, 0.118f}), 0.06f);
    d = join(d, egg(p, {0.075f, 1.345f, 0.056f}, {0.078f, 0.062f, 0.046f}), 0.05f);
    d = join(d, egg(p, {0.088f, 1.36f, -0.075f}, {0.085f, 0.11f, 0.045f}), 0.05f);
    d = join(d, limb(p, {0, 1.497f, -0.034f}, {0.15f, 1.436f, -0.026f}, 0.060f, 0.055f), 0.05f);
    return join(d, egg(p, {0.070f, 0.893f, -0.050f}, {0.096f, 0.120f, 0.088f}), 0.05f);
}

float neckOpening(Vec3 p) {
    return limb(p, {0, 1.507f, 0.003f}, {0, 1.64f, -0.024f}, 0.0530f, 0.064f);
}

} // namespace

float alongArm(Vec3 p) {
    return dot(p - Shoulder, ArmDirection);
}

float arm(Vec3 whole) {
    const Vec3 p = leftHalf(whole);
    float d = limb(p, Shoulder + ArmDirection * 0.06f, Elbow, 0.050f, 0.039f);
    d = join(d, egg(p, Shoulder + ArmDirection * 0.165f + Vec3{0, 0, 0.014f}, {0.040f, 0.062f, 0.038f}),
             0.03f);
    d = join(d, egg(p, Shoulder + ArmDirection * 0.14f + Vec3{0.010f, 0, -0.018f}, {0.036f, 0.07f, 0.036f}),
             0.03f);
    d = join(d, limb(p, Elbow, Wrist, 0.040f, 0.0255f), 0.03f);
    d = join(d,
             limb(p, Elbow + ArmDirection * 0.03f + Vec3{0.006f, 0.004f, 0.008f},
                  Elbow + ArmDirection * 0.11f, 0.036f, 0.033f),
             0.03f);
    return std::max(join(d, hand(p), 0.014f), 0.180f - alongArm(p));
}

float leg(Vec3 whole) {
    const Vec3 p = leftHalf(whole);
    float d = limb(p, Hip, Knee, 0.086f, 0.050f);
    d = join(d, egg(p, mix(Hip, Knee, 0.45f) + Vec3{0.008f, 0, 0.030f}, {0.062f, 0.15f, 0.055f}), 0.04f);
    d = join(d, egg(p, mix(Hip, Knee, 0.80f) + Vec3{-0.026f, 0, 0.024f}, {0.030f, 0.052f, 0.028f}), 0.03f);
    d = join(d, egg(p, mix(Hip, Knee, 0.5f) + Vec3{0, 0, -0.036f}, {0.055f, 0.14f, 0.045f}), 0.04f);
    d = join(d, egg(p, Knee + Vec3{0, 0.008f, 0.036f}, {0.030f, 0.034f, 0.020f}), 0.02f);
    d = join(d, limb(p, Knee, {0.128f, 0.38f, -0.005f}, 0.048f, 0.050f), 0.03f);
    return cut(cut(d, p.y - 0.67f, 0.01f), 0.43f - p.y, 0.01f);
}

float sock(Vec3 whole) {
    const Vec3 p = leftHalf(whole);
    const float cloth = 0.0045f * smoothStep(0.100f, 0.128f, p.y) + 0.0035f * smoothStep(0.425f, 0.432f, p.y);
    const float bunched = 0.0022f * std::sin(p.y * 150 + p.x * 40) * smoothStep(0.17f, 0.14f, p.y)
                          * smoothStep(0.11f, 0.14f, p.y);
    return cut(calf(p) - cloth - bunched, p.y - 0.462f, 0.006f);
}

float boot(Vec3 whole) {
    const Vec3 p = leftHalf(whole);
    float d = upperOfBoot(p);
    d = cut(d, p.y - 0.104f - 0.30f * std::max(0.0f, -p.z - 0.015f) + 0.10f * std::max(0.0f, p.z), 0.004f);
    d = cut(d - laces(p), 0.0175f - p.y, 0.002f);
    const float sole = upperOfBoot({p.x, 0.040f, p.z}) - 0.0012f;
    d = std::min(d, cut(cut(sole, p.y - 0.0185f, 0.002f), 0.0115f - p.y, 0.002f));
    return std::min(d, studs(p));
}

float shirtBody(Vec3 whole) {
    const Vec3 p = leftHalf(whole);
    return join(torso(p), sleeve(p), 0.050f) - shirtFolds(whole) * smoothStep(0.848f, 0.90f, p.y);
}

float shirtOpenings(Vec3 whole) {
    const Vec3 p = leftHalf(whole);
    const float hem =
        0.846f - 0.012f * smoothStep(0.02f, -0.09f, p.z) + 0.010f * smoothStep(0.10f, 0.17f, p.x);
    const float d = std::max(hem - p.y, -neckOpening(p));
    return p.x > 0.2f && sleeve(p) < torso(p) ? std::max(d, alongArm(p) - 0.214f) : d;
}

float collar(Vec3 whole) {
    const Vec3 p = leftHalf(whole);
    const float ring = cut(std::fabs(neckOpening(p) - 0.0035f) - 0.0058f,
                           std::fabs(shirtBody(whole) + 0.0005f) - 0.0046f, 0.004f);
    return cut(ring, 1.43f - p.y, 0.003f);
}

float shortsBody(Vec3 whole) {
    const Vec3 p = leftHalf(whole);
    float d = limb({p.x, p.y, p.z * 1.16f}, {0, 1.0f, 0}, {0, 0.89f, 0}, 0.125f, 0.146f);
    d = join(d, egg(p, {0.070f, 0.905f, -0.055f}, {0.082f, 0.10f, 0.074f}), 0.05f);
    const Vec3 q{(p.x - 0.114f) * 1.08f, p.y, p.z};
    const float tube = limb(q, {-0.026f, 0.90f, -0.004f}, {0.006f, 0.54f, 0.006f}, 0.084f, 0.107f);
    d = join(d, cut(tube, 0.009f - p.x, 0.01f), 0.03f);
    const float stray = noise(whole * 7.0f), hanging = crease(whole.x * 58 + whole.z * 46 + 1.6f * stray);
    d -= 0.0062f * hanging * smoothStep(0.86f, 0.72f, p.y) * smoothStep(0.60f, 0.66f, p.y);
    const float fromCrotch = std::hypot(p.x, p.y - 0.78f); // where the legs pull
    d -= 0.0050f * crease(std::atan2(p.y - 0.78f, p.x) * 8 + stray) * smoothStep(0.03f, 0.07f, fromCrotch)
         * smoothStep(0.19f, 0.08f, fromCrotch);
    return d + 0.021f * smoothStep(0.838f, 0.885f, p.y); // tucked under the shirt
}

float shortsOpenings(Vec3 whole) {
    const Vec3 p = leftHalf(whole);
    return std::max(0.603f + 0.05f * (p.x - 0.118f) - p.y, p.y - 0.965f);
}

float longSleeve(Vec3 whole) {
    const Vec3 p = leftHalf(whole);
    const float t = alongArm(p);
    float d = limb(p, Shoulder + ArmDirection * 0.10f, Elbow, 0.054f, 0.042f);
    d = join(d, limb(p, Elbow, Wrist, 0.042f, 0.0295f), 0.03f);
    const float bends =
        bell(t - 0.285f, 0.055f) + 0.55f * bell(t - 0.50f, 0.035f); // at the elbow, over the cuff
    d -= 0.0040f * crease(t * 95 + p.z * 50 + 1.5f * noise(p * 12.0f)) * bends;
    return cut(cut(d, 0.17f - t, 0.004f), t - 0.538f, 0.004f);
}

float trousers(Vec3 whole) {
    const Vec3 p = leftHalf(whole);
    float d = limb(p, Hip + Vec3{0.004f, -0.12f, 0}, Knee, 0.102f, 0.070f);
    d = join(d, limb(p, Knee, Ankle + Vec3{0, 0.03f, 0}, 0.070f, 0.050f), 0.04f);
    d = join(d, egg(p, {0.130f, 0.34f, -0.030f}, {0.050f, 0.12f, 0.046f}), 0.04f);
    d -= 0.0040f * std::sin(p.y * 48 + whole.x * 30 + 2.4f * std::sin(whole.z * 22 + p.y * 9));
    return cut(cut(d, p.y - 0.70f, 0.01f), 0.088f - p.y, 0.004f);
}

} // namespace matchview
