#include "shell/gallery/WatchedMatch.h"

#include "engine/timeline/cMatch.h"
#include "matchview/live/MatchMoments.h"
#include "shell/gallery/MovementCheck.h"
#include "tools/cManyMatches.h"

#include <algorithm>
#include <cstdio>
#include <cstdlib>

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

int WatchedMatch::chosen() {
    const char* seed = std::getenv("SEED");
    return seed ? std::atoi(seed) : 1;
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

MatchMoment WatchedMatch::moment() const {
    return MomentOf(live);
}

std::optional<WatchedMatch::Deed> WatchedMatch::await(PlayerAnimation what, int count) {
    std::vector<Deed> deeds;
    while (!live.matchFinished && int(deeds.size()) < count) collect({what}, deeds);
    if (int(deeds.size()) < count) return {};
    return deeds[count - 1];
}

void WatchedMatch::list(PlayerAnimation what) {
    std::vector<Deed> deeds;
    while (!live.matchFinished) collect({what}, deeds);
    for (const Deed& deed : deeds) std::printf("row %d at %.2f\n", deed.row, deed.time);
}

void WatchedMatch::collect(std::initializer_list<PlayerAnimation> what, std::vector<Deed>& deeds) {
    advance(0.1f);
    for (const ::Side side : bothSides) {
        for (const auto& player : live.match->team(side).playerCache) {
            for (const cPlayerAnimation& animation : player->animationList) {
                const Deed deed{MatchPeople::rowOf(*player), animation.time};
                if (!std::ranges::count(what, animation.animationID) || deed.time > live.time) continue;
                if (std::ranges::find(deeds, deed) == deeds.end()) deeds.push_back(deed);
            }
        }
    }
}

void WatchedMatch::measure(float seconds, MovementCheck& check) {
    constexpr float Step = 1 / 60.0f;
    for (float time = 0; time < seconds; time += Step) {
        step(Step);
        check.watch(view, live.time, Step);
    }
}

void WatchedMatch::measureHands(int seed) {
    using enum PlayerAnimation;
    constexpr float Before = 1, After = 2.5f; // seconds
    std::vector<Deed> deeds;
    for (WatchedMatch scout(seed); !scout.live.matchFinished;) {
        scout.collect({DIVE_START, GK_JUMP_CATCH, GK_CHEST_CATCH, GK_SCOOP, GK_PUNCH, KEEPER_KICK,
                       KEEPER_THROW, KEEPER_ROLL, THROW_IN},
                      deeds);
    }
    std::ranges::stable_sort(deeds, {}, &Deed::time);
    WatchedMatch match(seed);
    MovementCheck all;
    for (const Deed& deed : deeds) {
        if (deed.time < match.live.time) continue;
        match.playTo(deed.time - Before);
        all.forget();
        match.measure(Before + After, all);
    }
    all.print();
}

} // namespace gallery
