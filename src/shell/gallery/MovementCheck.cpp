#include "shell/gallery/MovementCheck.h"

#include "matchview/figures/Touch.h"

#include <algorithm>
#include <cstdio>
#include <numeric>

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

// From the middle of the ball to the skin, roughly
float awayFrom(const Standing& standing, const Pose& body, Vec3 ball) {
    constexpr struct {
        int from, to;
        float thick; // metres
    } parts[] = {{FootL, ToesL, 0.05f},   {FootR, ToesR, 0.05f},  {ShinL, FootL, 0.05f},
                 {ShinR, FootR, 0.05f},   {ThighL, ShinL, 0.08f}, {ThighR, ShinR, 0.08f},
                 {Pelvis, Chest, 0.13f},  {Chest, Neck, 0.13f},   {Head, Head, 0.16f},
                 {HandL, ForearmL, 0.1f}, {HandR, ForearmR, 0.1f}};
    const Vec3 at = standing.toPerson(ball);
    const Joints joints(body);
    float nearest = 9;
    for (const auto& part : parts) {
        const Vec3 from = joints.at[part.from], way = joints.at[part.to] - from;
        const float share = std::clamp(dot(at - from, way) / std::max(dot(way, way), 1e-6f), 0.0f, 1.2f);
        nearest = std::min(nearest, length(at - from - way * share) - part.thick - BallRadius);
    }
    return std::max(nearest, 0.0f);
}

constexpr const char* BoneNames[] = {"pelvis",    "spine",   "chest", "neck",     "head",      "shoulder",
                                     "upper arm", "forearm", "hand",  "shoulder", "upper arm", "forearm",
                                     "hand",      "thigh",   "shin",  "foot",     "toes",      "thigh",
                                     "shin",      "foot",    "toes"};
static_assert(std::size(BoneNames) == BoneCount);

constexpr float Touches = 0.12f; // metres: farther off one sees air between them

} // namespace

void MovementCheck::watch(PitchView& view, float seconds) {
    FigureCast& cast = view.people;
    before.resize(cast.size());
    watchHolder(view, seconds);
    watchBall(view, seconds);
    for (int row = 0; row < cast.size(); ++row) {
        if (!cast.isShown(row) || cast.look(row).outerwear != Outerwear::None) continue;
        const Moment is{cast.place(row),
                        {cast.ballOfFoot(row, Left), cast.ballOfFoot(row, Right)},
                        cast.facing(row),
                        cast.body(row)};
        if (before[row]) {
            watchFeet(*before[row], is, seconds);
            watchLimbs(*before[row], is, seconds, cast.deed(row));
        }
        watchHands(view, row);
        before[row] = is;
    }
}

void MovementCheck::forget() {
    before.clear();
    dives.clear();
    holder = Unknown, sincePlayed = 9;
    ballSpeed = {1000, 0, 0}; // no speed: the next one is no change of it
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
        if (snaps(bone))
            return void(
                ++this->snaps[std::string(BoneNames[bone]) + ": " + (motion ? motion->name : "runs")]);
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

// How far from his palms the ball is when he takes it; between two pictures it flies on
void MovementCheck::watchHolder(PitchView& view, float seconds) {
    const bool isNew = holder == Unknown;
    const int before = holder;
    holder = -1;
    for (int row = 0; row < view.people.size(); ++row) {
        if (view.people.isShown(row) && view.people.ballInHands(row)) holder = row;
    }
    if (holder < 0 || holder == before || isNew) return;
    const Vec3 way = ballSpeed * seconds, off = *view.people.ballInHands(holder) - ball;
    const float share = std::clamp(dot(off, way) / std::max(dot(way, way), 1e-6f), 0.0f, 1.0f);
    const Motion* deed = view.people.deed(holder);
    takes[deed ? deed->name : "runs"].push_back(length(off - way * share));
}

// Who plays the ball has to be there when it changes its way.
void MovementCheck::watchBall(PitchView& view, float seconds) {
    constexpr float Push = 1.5f, Jump = 45, Reach = 2.5f; // m/s, metres
    const Vec3 at = view.ball.at, now = (at - ball) * (1 / seconds), change = now - ballSpeed;
    const bool isPlayed = length(flat(change)) > Push && length(now) < Jump && length(ballSpeed) < Jump;
    const Vec3 where = ball;
    ball = at, ballSpeed = now;
    sincePlayed += seconds;
    if (!isPlayed) return;
    const bool isSame = sincePlayed < 2.5f * seconds; // a touch between two pictures changes two speeds
    sincePlayed = 0;
    float nearest = Reach;
    std::string how = "nobody";
    for (int row = 0; row < view.people.size(); ++row) {
        if (!before[row] || length(flat(before[row]->place - where)) > Reach) continue;
        const float scale = view.people.look(row).height / ModelledHeight;
        const float away =
            awayFrom({before[row]->place, before[row]->facing, scale}, before[row]->body, where);
        if (away >= nearest) continue;
        nearest = away;
        const Motion* deed = view.people.deed(row);
        how = deed ? deed->name : "runs";
    }
    if (isSame && !touches[how].empty())
        touches[how].back() = std::min(touches[how].back(), nearest);
    else
        touches[how].push_back(nearest);
}

void MovementCheck::print() const {
    for (std::size_t kind = 0; kind < slips.size(); ++kind) {
        const auto [stood, slipped] = slips[kind];
        if (stood > 0)
            std::printf("who %-8s slips for %4.1f %% of the time that a foot stands\n", Paces[kind].name,
                        100 * slipped / stood);
    }
    for (const auto& [how, distances] : touches) {
        const float all = std::accumulate(distances.begin(), distances.end(), 0.0f);
        const auto missed = std::ranges::count_if(distances, [](float away) { return away > Touches; });
        std::printf("%4zu touches, %3zd missed, on average %.2f m off: %s\n", distances.size(), missed,
                    all / float(distances.size()), how.c_str());
    }
    for (const auto& [how, distances] : takes) {
        std::printf("ball taken so far from his palms, metres, %s:", how.c_str());
        for (const float distance : distances) std::printf(" %.2f", distance);
        std::printf("\n");
    }
    std::printf("keepers who dive come so near to the ball, metres:");
    for (const float distance : saves) std::printf(" %.2f", distance);
    std::printf("\nframes in which a limb snaps:\n");
    for (const auto& [motion, count] : snaps) std::printf("%6d %s\n", count, motion.c_str());
}

} // namespace gallery
