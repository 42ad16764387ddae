// Whole matches as a person sees them: at the default speed, with each kind of highlights in turn.
//   bench/run watched [seed] [matches] [frames a second]
// What was worst, and the goals that were missed, are listed with their match and time.
#include "Measure.h"

#include "engine/cRand.h"
#include "engine/timeline/HeadlessHost.h"
#include "engine/timeline/cMatch.h"
#include "matchview/live/LiveMatch.h"
#include "matchview/live/MatchPeople.h"
#include "tools/cManyMatches.h"

#include <fmt/format.h>

#include <algorithm>
#include <cstdlib>
#include <optional>
#include <string>
#include <utility>
#include <vector>

using matchview::Vec3;
using enum engineStates::Code;

namespace {

struct Kind {
    const char* name;
    int highlights;
};
constexpr Kind kinds[] = {{"all", 0}, {"extended", 2}, {"key", 1}};

struct Host : LiveMatch {
    cRand dice;
    explicit Host(int seed) : dice(seed) {
        settings = {};
        switches.testPlayers = true;
    }
    float GetRand(float min, float max) override { return dice.minMax(min, max); }
    int GetBestSub(Side side, const TacticInfo& stands, int slotOff) override {
        return match ? HeadlessHost::FirstFitting(match->fixtureInfo.teams[side], stands, slotOff) : -1;
    }
};

// The sides walk on, off and back again where nobody measures.
struct Scenes : CutScenes {
    float left = 0; // seconds
    bool comeBack = true;
    void Start(const Cue& cue) override {
        left = cue.delay + 5;
        comeBack = cue.scene == Intro || cue.scene == HalfTime;
    }
    void Stop() override { left = 0; }
    bool IsPlaying() const override { return left > 0; }
    bool PlayersVisible() const override { return left <= 0 && comeBack; }
};

struct Worst {
    float size = 0;
    std::string where;
    void add(float found, const std::string& place) {
        if (found > size) size = found, where = place;
    }
};

struct Faults {
    int goals = 0, unseen = 0;
    Worst freeze, idle, fastest;
    double watched = 0; // seconds
};

class Viewer : public MatchWatcher {
  public:
    Viewer(int seed, const Kind& kind, Faults& faults) : seed(seed), kind(kind), faults(faults), live(seed) {
        live.settings.highlightMode = kind.highlights;
        live.watcher = this;
        live.cutScenes = &scenes;
        SeFixtureInfoData fixture = cManyMatches().fixture(seed);
        fixture.teams[HOME].isAI = false;
        live.Begin(fixture);
        people.emplace(live, view, FixtureKitHelper());
    }

    void Watch(float frame) {
        while (!live.matchFinished) {
            live.Frame(frame);
            if (live.tacticsOpen) live.ConfirmTactics(nullptr);
            scenes.left = std::max(scenes.left - frame, 0.0f);
            look(frame);
        }
    }

    void TimeJumped() override { people->TimeJumped(), before.clear(), seenSince = live.time; }
    void StateReached(const cState& state) override {
        if (people && state.now.engineState == GOAL) goal = state.time, ++faults.goals;
    }

  private:
    const int seed;
    const Kind& kind;
    Faults& faults;
    Host live;
    Scenes scenes;
    matchview::PitchView view;
    std::optional<MatchPeople> people;
    std::vector<Vec3> before; // everybody in the last frame
    Vec3 ballBefore;
    float seenSince = 0, goal = -1; // engine time
    float frozen = 0, idle = 0;     // seconds
    bool lingers = false;

    std::string now() const {
        return fmt::format("seed {} {} at {:.1f} s, {}", seed, kind.name, live.time,
                           engineStates::GetConstantName(live.match->engineState));
    }

    bool isShown() const {
        return !live.matchPaused && !live.tacticsOpen && scenes.PlayersVisible() && !live.ShowsStatistics();
    }
    void look(float seconds) {
        const bool cuts = std::exchange(lingers, live.Lingers()) && !lingers;
        if (cuts) TimeJumped();
        checkGoal();
        if (!isShown()) {
            before.clear(), frozen = idle = 0;
            seenSince = live.time;
            return;
        }
        lingers ? people->Linger() : people->Update();
        faults.watched += seconds;
        measure(seconds);
    }

    // The last two seconds before it must have been seen.
    void checkGoal() {
        if (goal < 0 || live.time < goal + 0.3f) return;
        if (live.IsInReplay() || !isShown() || seenSince > goal - 2) {
            ++faults.unseen;
            std::fprintf(stderr, "unseen goal: %s\n", now().c_str());
        }
        goal = -1;
    }

    void measure(float seconds) {
        std::vector<Vec3> places;
        for (int row = 0; row < view.people.size(); ++row) places.push_back(view.people.place(row));
        float fastest = 0;
        for (std::size_t row = 0; row < before.size(); ++row) {
            if (!view.people.isShown(static_cast<int>(row))) continue;
            const float speed = length(flat(places[row] - before[row])) / seconds;
            if (speed > faults.fastest.size) faults.fastest.add(speed, fmt::format("{}, man {}", now(), row));
            fastest = std::max(fastest, speed);
        }
        const float ballSpeed = before.empty() ? 0 : length(view.ball.at - ballBefore) / seconds;
        before = std::move(places);
        ballBefore = view.ball.at;
        frozen = ballSpeed > 1 && fastest < 0.05f ? frozen + seconds : 0;
        faults.freeze.add(frozen, now());
        const bool isHighlight = live.match->highlightState != cMatch::HighlightState::NORMAL_PLAY;
        const bool happens = ballSpeed > 0.5f || fastest > 4 || view.card.shown || view.board.holder >= 0
                             || live.CanAim() || live.IsIn({GOAL, NO_CARD}); // joy, and a warning
        idle = happens || !isHighlight || live.IsInReplay() ? 0 : idle + seconds;
        faults.idle.add(idle, now());
    }
};

} // namespace

int main(int count, char** arguments) {
    const int first = count > 1 ? std::atoi(arguments[1]) : 1;
    const int matches = count > 2 ? std::atoi(arguments[2]) : 10;
    const float frame = 1 / (count > 3 ? static_cast<float>(std::atof(arguments[3])) : 30.0f);
    Faults faults;
    for (int seed = first; seed < first + matches; ++seed) {
        for (const Kind& kind : kinds) Viewer(seed, kind, faults).Watch(frame);
    }
    for (const Worst* worst : {&faults.freeze, &faults.idle, &faults.fastest})
        std::fprintf(stderr, "%.1f: %s\n", worst->size, worst->where.c_str());
    Print("goals", faults.goals, "");
    Print("goals_unseen", faults.unseen, "");
    Print("longest_freeze", faults.freeze.size, "s");
    Print("longest_idle", faults.idle.size, "s");
    Print("fastest_man", faults.fastest.size, "m/s");
    Print("watched", faults.watched / matches / std::size(kinds) / 60, "min");
}
