#include "shell/gallery/MovementCheck.h"

#include "matchview/figures/Touch.h"

#include <algorithm>
#include <cstdio>

namespace gallery {

using namespace matchview;

namespace {

struct Pace {
    const char* name;
    float upTo; // m/s
};
constexpr Pace Paces[] = {{"stands", 0.3f}, {"walks", 2}, {"jogs", 4}, {"runs", 6.5f}, {"sprints", 12}};

float angleBetween(const Turn& a, const Turn& b) { // degrees
    const float trace = dot(a.x, b.x) + dot(a.y, b.y) + dot(a.z, b.z);
    return std::acos(std::clamp((trace - 1) / 2, -1.0f, 1.0f)) / Radians;
}

} // namespace

void MovementCheck::watch(PitchView& view, float seconds) {
    FigureCast& cast = view.people;
    before.resize(cast.size());
    for (int row = 0; row < cast.size(); ++row) {
        if (!cast.isShown(row) || cast.look(row).outerwear != Outerwear::None) continue;
        const Moment is{cast.place(row),
                        {cast.ballOfFoot(row, Left), cast.ballOfFoot(row, Right)},
                        cast.facing(row),
                        cast.body(row)};
        if (before[row]) {
            watchFeet(*before[row], is, seconds);
            watchLimbs(*before[row], is, seconds, cast.animator(row).motion());
        }
        watchHands(view, row);
        before[row] = is;
    }
}

void MovementCheck::watchFeet(const Moment& was, const Moment& is, float seconds) {
    constexpr float Grass = 0.045f, Slips = 0.3f; // metres, m/s
    const float pace = length(is.place - was.place) / seconds;
    const auto kind = std::ranges::find_if(Paces, [=](const Pace& each) { return pace < each.upTo; });
    if (kind == std::end(Paces)) return; // the match has put him somewhere else
    auto& [stood, slipped] = slips[kind - Paces];
    for (const int side : {Left, Right}) {
        if (std::max(is.feet[side].y, was.feet[side].y) > Grass) continue;
        stood += seconds;
        if (length(flat(is.feet[side] - was.feet[side])) > Slips * seconds) slipped += seconds;
    }
}

void MovementCheck::watchLimbs(const Moment& was, const Moment& is, float seconds, const Motion* motion) {
    constexpr float Snaps = 2000; // degrees a second
    const Turn turned = turnY(is.facing - was.facing);
    const auto snaps = [&](int bone) {
        return angleBetween(turned * is.body.turn[bone], was.body.turn[bone]) > Snaps * seconds;
    };
    for (int bone = 0; bone < BoneCount; ++bone) {
        if (snaps(bone)) return void(++this->snaps[motion ? motion->name : "runs or plays the ball"]);
    }
}

void MovementCheck::watchHands(PitchView& view, int row) {
    FigureCast& cast = view.people;
    if (cast.animator(row).save()) {
        const Standing standing{cast.place(row), cast.facing(row), cast.look(row).height / ModelledHeight};
        const float now = length(standing.toScene(betweenPalms(cast.body(row))) - view.ball.at);
        const auto nearest = dives.try_emplace(row, now).first;
        nearest->second = std::min(nearest->second, now);
    } else if (const auto dive = dives.find(row); dive != dives.end()) {
        saves.push_back(dive->second);
        dives.erase(dive);
    }
}

void MovementCheck::print() const {
    for (std::size_t kind = 0; kind < slips.size(); ++kind) {
        const auto [stood, slipped] = slips[kind];
        if (stood > 0)
            std::printf("who %-8s slips for %4.1f %% of the time that a foot stands\n", Paces[kind].name,
                        100 * slipped / stood);
    }
    std::printf("keepers who dive come so near to the ball, metres:");
    for (const float distance : saves) std::printf(" %.1f", distance);
    std::printf("\nframes in which a limb snaps:\n");
    for (const auto& [motion, count] : snaps) std::printf("%6d %s\n", count, motion.c_str());
}

} // namespace gallery
