#include "shell/gallery/WatchedMatch.h"

#include "engine/timeline/cMatch.h"
#include "matchview/figures/ClipMotions.h"
#include "matchview/figures/Touch.h"
#include "tools/cManyMatches.h"

#include <algorithm>
#include <map>
#include <set>

namespace gallery {

using namespace matchview;

WatchedMatch::Host::Host(int seed) : dice(seed) {
    switches.testPlayers = true;
    settings.speedLevel = 0;
    settings.replaysEnabled = MatchSettings::Disabled;
}

WatchedMatch::WatchedMatch(int seed) : live(seed) {
    kits.SetFixtureKits("C81E28", "F2F2F0", "2A6CC4", "F2F2F0", "EEF0F2", "14204A");
    live.Begin(cManyMatches().fixture(seed));
    people.emplace(live, view, kits);
}

// In engine time, also where the picture would hurry
void WatchedMatch::advance(float seconds) {
    live.Frame(seconds / std::max(live.timeScale, 0.01f));
    if (live.tacticsOpen) live.ConfirmTactics(nullptr);
}

void WatchedMatch::playTo(float time) {
    constexpr float settles = 3; // until everybody has found his step
    while (live.time < time - settles && !live.matchFinished) advance(0.1f);
    people->TimeJumped();
    while (live.time < time && !live.matchFinished) step(1 / 60.0f);
}

void WatchedMatch::step(float seconds) {
    advance(seconds);
    people->Update();
}

std::optional<WatchedMatch::Deed> WatchedMatch::await(PlayerAnimation what, int count) {
    std::set<std::pair<int, float>> seen;
    while (!live.matchFinished) {
        advance(0.1f);
        for (const ::Side side : bothSides) {
            for (const auto& player : live.match->team(side).playerCache) {
                for (const cPlayerAnimation& animation : player->animationList) {
                    const int row = MatchPeople::rowOf(*player);
                    if (animation.animationID != what || animation.time > live.time) continue;
                    if (!seen.insert({row, animation.time}).second || --count > 0) continue;
                    return Deed{row, animation.time};
                }
            }
        }
    }
    return {};
}

namespace {

float angleBetween(const Turn& a, const Turn& b) { // degrees
    const float trace = dot(a.x, b.x) + dot(a.y, b.y) + dot(a.z, b.z);
    return std::acos(std::clamp((trace - 1) / 2, -1.0f, 1.0f)) / Radians;
}

constexpr float Paces[] = {0.3f, 2, 4, 6.5f, 99};
constexpr const char* PaceNames[] = {"stands", "walks", "jogs", "runs", "sprints"};

struct Slips {
    float stood = 0, slipped = 0, way = 0; // seconds, seconds, metres
};

} // namespace

void WatchedMatch::measure(float seconds) {
    constexpr float Step = 1 / 60.0f, slips = 0.3f, snaps = 2000;
    std::map<int, Slips> slipping;
    std::map<std::string, int> snapping;
    std::vector<Pose> before(view.people.size());
    std::vector<std::array<Vec3, 2>> feet(view.people.size());
    std::vector<float> turning(view.people.size());
    int turned = 0;
    std::map<int, float> reaching; // keepers who dive: how near the ball has come to their hands
    std::vector<float> reached;
    const int frames = int(seconds / Step);
    for (int frame = 0; frame < frames; ++frame) {
        std::vector<Vec3> places;
        for (int row = 0; row < view.people.size(); ++row) places.push_back(view.people.place(row));
        step(Step);
        for (int row = 0; row < view.people.size(); ++row) {
            FigureCast& cast = view.people;
            if (!cast.isShown(row) || cast.look(row).outerwear != Outerwear::None) continue;
            const float pace = length(cast.place(row) - places[row]) / Step;
            if (pace > 12) continue;
            const int kind =
                int(std::ranges::find_if(Paces, [=](float limit) { return pace < limit; }) - Paces);
            const Pose& pose = cast.body(row);
            const Motion* doing = cast.animator(row).motion();
            if (doing && doing->touch == TouchPart::Hands && cast.animator(row).IsTag(FigureAnimator::NoIK)) {
                const Standing standing{cast.place(row), cast.facing(row),
                                        cast.look(row).height / ModelledHeight};
                const float now = length(standing.toScene(betweenPalms(pose)) - view.ball.at);
                const auto [nearest, isNew] = reaching.try_emplace(row, now);
                nearest->second = std::min(nearest->second, now);
            } else if (const auto dive = reaching.find(row); dive != reaching.end()) {
                reached.push_back(dive->second);
                reaching.erase(dive);
            }
            for (const int side : {Left, Right}) {
                const Vec3 ball = cast.ballOfFoot(row, side);
                if (frame > 0 && ball.y < 0.045f && feet[row][side].y < 0.045f) {
                    const float way = length(flat(ball - feet[row][side]));
                    slipping[kind].stood += Step, slipping[kind].way += way;
                    if (way > slips * Step) slipping[kind].slipped += Step;
                }
                feet[row][side] = ball;
            }
            const float facing = cast.facing(row);
            if (frame > 0) {
                if (std::fabs(std::remainder(facing - turning[row], 360.0f)) > 600 * Step) ++turned;
                const Turn spin = turnY(facing - turning[row]);
                for (int bone = 0; bone < BoneCount; ++bone) {
                    if (angleBetween(spin * pose.turn[bone], before[row].turn[bone]) < snaps * Step) continue;
                    const Motion* motion = cast.animator(row).motion();
                    ++snapping[std::string(motion ? motion->name : "runs") + " " + std::to_string(bone)];
                }
            }
            turning[row] = facing, before[row] = pose;
        }
    }
    for (const auto& [kind, each] : slipping)
        std::printf("%-8s slips %4.1f %% of the time a foot stands, %.2f m/s\n", PaceNames[kind],
                    100 * each.slipped / each.stood, each.way / each.stood);
    std::printf("turned faster than 600 degrees a second: %d frames\n", turned);
    std::printf("dives come so near to the ball, metres:");
    for (const float distance : reached) std::printf(" %.2f", distance);
    std::printf("\n");
    std::vector<std::pair<int, std::string>> worst;
    for (const auto& [name, count] : snapping) worst.emplace_back(count, name);
    std::ranges::sort(worst, std::greater());
    for (size_t i = 0; i < std::min<size_t>(worst.size(), 25); ++i)
        std::printf("snaps %4d %s\n", worst[i].first, worst[i].second.c_str());
}

} // namespace gallery
