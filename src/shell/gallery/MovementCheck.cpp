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

// From the middle of the ball to the skin, roughly; who uses his hands has to meet it with them
float awayFrom(const Standing& standing, const Pose& body, Vec3 ball, bool hands) {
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
        if (hands && part.from != HandL && part.from != HandR) continue;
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

// How deep a ball is in his trunk
float depthIn(const Standing& standing, const Pose& body, Vec3 ball) {
    constexpr float Thick = 0.11f; // metres, from the spine to the shirt
    const Joints joints(body);
    const Vec3 at = standing.toPerson(ball), from = joints.at[Pelvis], way = joints.at[Neck] - from;
    const float share = std::clamp(dot(at - from, way) / dot(way, way), 0.0f, 1.0f);
    return Thick + BallRadius - length(at - from - way * share);
}

// Post, bar or net may have turned it.
bool meetsGoal(Vec3 ball) {
    constexpr float Post = 3.66f, Bar = 2.44f, Near = 0.45f; // metres
    const float line = std::fabs(ball.x) - HalfLength, aside = std::fabs(ball.z);
    return line > 0 || std::hypot(line, aside - Post) < Near
           || (aside < Post && std::hypot(line, ball.y - Bar) < Near);
}

const char* nameOf(const Motion* deed) {
    return deed ? deed->name.c_str() : "runs";
}

} // namespace

void MovementCheck::watch(PitchView& view, float now, float seconds) {
    FigureCast& cast = view.people;
    time = now;
    before.resize(cast.size());
    watchHolder(view, seconds);
    watchBall(view, seconds);
    watchTrunks(view);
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
    balls[3] = {1000, 0, 0}; // no way leads from there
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
    const Vec3 way = ballSpeed * seconds, off = *view.people.ballInHands(holder) - balls.back();
    const float share = std::clamp(dot(off, way) / std::max(dot(way, way), 1e-6f), 0.0f, 1.0f);
    const Motion* deed = view.people.deed(holder);
    takes[deed ? deed->name : "runs"].push_back(length(off - way * share));
}

// Who plays the ball has to be there when it changes its way: between the second and the third of four
// pictures.
void MovementCheck::watchBall(PitchView& view, float seconds) {
    constexpr float Push = 1.5f, Jump = 45; // m/s
    std::ranges::rotate(balls, balls.begin() + 1);
    balls.back() = view.ball.at;
    ballSpeed = (balls[3] - balls[2]) * (1 / seconds);
    const Vec3 came = (balls[1] - balls[0]) * (1 / seconds), change = ballSpeed - came;
    sincePlayed += seconds;
    const float push = length(flat(change));
    if (balls[1].y < 0.4f && came.y < -1 && ballSpeed.y > 0) return; // the grass has done it
    if (push < Push || length(ballSpeed) > Jump || length(came) > Jump) return;
    const float share = dot(ballSpeed * seconds - (balls[2] - balls[1]), change) / dot(change, change);
    const Vec3 where = balls[1] + came * std::clamp(share, 0.0f, seconds);
    const bool isSame = sincePlayed < 3.5f * seconds; // as long as it is among the four
    sincePlayed = 0;
    if (isSame && push <= pushed) return;
    if (isSame && !touches.empty()) touches.pop_back();
    pushed = push;
    touches.push_back(nearestTo(where, view.people));
}

MovementCheck::Fault MovementCheck::nearestTo(Vec3 ball, const FigureCast& people) const {
    constexpr float Reach = 2.5f, Low = 0.2f; // metres: feet may stop that one
    Fault touch{-1, time, Reach, ball.y, "nobody"};
    if (meetsGoal(ball)) touch.size = Touches;
    for (int row = 0; row < people.size(); ++row) {
        if (!before[row] || length(flat(before[row]->place - ball)) > Reach) continue;
        const float scale = people.look(row).height / ModelledHeight;
        const Motion* deed = people.deed(row);
        const float away = awayFrom({before[row]->place, before[row]->facing, scale}, before[row]->body, ball,
                                    deed && deed->touch >= TouchPart::Hands && ball.y > Low);
        if (away < touch.size) touch = {row, time, away, ball.y, nameOf(deed)};
    }
    return touch;
}

void MovementCheck::watchTrunks(PitchView& view) {
    constexpr float Deep = 0.05f; // metres that a shirt gives way
    for (int row = 0; row < view.people.size(); ++row) {
        if (!view.people.isShown(row) || length(flat(view.people.place(row) - view.ball.at)) > 2) continue;
        const float scale = view.people.look(row).height / ModelledHeight;
        const float depth = depthIn({view.people.place(row), view.people.facing(row), scale},
                                    view.people.body(row), view.ball.at);
        if (depth < Deep) continue;
        const bool isSame =
            !bruises.empty() && bruises.back().row == row && time - bruises.back().time < 0.5f;
        if (!isSame) bruises.push_back({row, time, 0, view.ball.at.y, nameOf(view.people.deed(row))});
        bruises.back().size = std::max(bruises.back().size, depth);
    }
}

void MovementCheck::print() const {
    for (std::size_t kind = 0; kind < slips.size(); ++kind) {
        const auto [stood, slipped] = slips[kind];
        if (stood > 0)
            std::printf("who %-8s slips for %4.1f %% of the time that a foot stands\n", Paces[kind].name,
                        100 * slipped / stood);
    }
    std::map<std::string, std::vector<float>> touchesBy;
    for (const Fault& touch : touches) touchesBy[touch.how].push_back(touch.size);
    for (const auto& [how, distances] : touchesBy) {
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
    std::printf("\n");
    const auto list = [](const char* what, const std::vector<Fault>& faults, float least) {
        for (const Fault& fault : faults)
            if (fault.row >= 0 && fault.size > least)
                std::printf("%s %.2f m: man %d %.2f, ball %.2f m high, %s\n", what, fault.size, fault.row,
                            fault.time, fault.height, fault.how.c_str());
    };
    list("missed by", touches, Touches);
    list("ball inside him", bruises, 0);
    std::printf("frames in which a limb snaps:\n");
    for (const auto& [motion, count] : snaps) std::printf("%6d %s\n", count, motion.c_str());
}

} // namespace gallery
