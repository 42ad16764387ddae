#include "matchview/figures/Front.h"

namespace matchview {

namespace {

struct Limits {
    float slow, fast; // m/s: sideways at will up to here, and less and less until there
    float shoulder;   // degrees that are left then
    float backwards;  // m/s
    float straight;   // m/s: from here on his shoulders go ahead, too
};
constexpr Limits AtEase{1.0f, 2.2f, 36, 2.4f, 5}, OnGuard{1.0f, 2.8f, 36, 3.4f, 5},
    OnTheBall{3.5f, 6.0f, 55, 4.5f, 99};

const Limits& limitsOf(const FigureState& state) {
    if (state.playsBall || state.current.clip >= 0) return OnTheBall;
    return state.guards ? OnGuard : AtEase;
}

} // namespace

FigureState Front::turn(const FigureState& asked, Freedom freedom, float seconds) {
    constexpr float Eagerness = 9, Nimbleness = 22, Legs = 20; // 1 / s
    constexpr float Fastest = 420, Round = 230;                // degrees a second, degrees
    if (freedom != Free) backsOff = false;
    FigureState state = freedom == Free ? bear(asked) : asked;
    const Vec3 way = state.velocity();
    if (!front) {
        front = state.facing, spin = 0, going = way;
    } else if (seconds > Rushes) {
        *front += turnTo(*front, state.facing) * (1 - std::exp(-Eagerness * calm(seconds)));
        spin = 0, going = way;
    } else {
        // rather past the ball than with his back to it
        const float past = turnTo(asked.facing, state.facing) - turnTo(asked.facing, *front);
        const float left = asked.travels && std::fabs(past) < Round ? past : turnTo(*front, state.facing);
        const float wanted = freedom == Lying ? 0 : left * Eagerness;
        spin = follow(spin, std::clamp(wanted, -Fastest, Fastest), Nimbleness, seconds);
        *front += spin * seconds;
        going = mix(going, way, 1 - std::exp(-Legs * seconds));
    }
    state.facing = *front;
    const Vec3 runs = turnY(-state.facing) * going;
    state.strafe = runs.x, state.speed = runs.z;
    return state;
}

FigureState Front::bear(FigureState state) {
    constexpr float Slow = 0.6f; // m/s: whoever is no faster steps wherever he likes
    const float pace = std::hypot(state.speed, state.strafe);
    if (pace < Slow) {
        backsOff = false;
        return state;
    }
    const float way = std::atan2(state.strafe, state.speed) / Radians;
    const bool isBehind =
        std::fabs(way) > 150 && std::fabs(aside) > 15; // over the shoulder over which he looks
    const float size = sizeOfAside(state, state.travels.value_or(pace), std::fabs(way));
    aside = std::copysign(size, isBehind ? aside : -way);
    state.facing += way + aside;
    state.speed = pace * std::cos(aside * Radians);
    state.strafe = -pace * std::sin(aside * Radians);
    return state;
}

// Either he backs off, with his way more or less behind him, or he goes ahead with a shoulder turned
float Front::sizeOfAside(const FigureState& state, float pace, float wanted) {
    constexpr float Behind = 120; // degrees
    const Limits& limits = limitsOf(state);
    backsOff = wanted > (backsOff ? Behind - 20 : Behind) && pace < limits.backwards + (backsOff ? 0.4f : 0);
    if (backsOff) return std::max(wanted, mix(Behind - 20, 150, smoothStep(1.2f, 2.5f, pace)));
    const float shoulder = limits.shoulder * (1 - smoothStep(limits.fast, limits.straight, pace));
    return std::min(wanted, mix(180, shoulder, smoothStep(limits.slow, limits.fast, pace)));
}

} // namespace matchview
