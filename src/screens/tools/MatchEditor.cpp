// A whole match to wind back and forth: tap a man to see what he could have done, what each option was worth
// to him and where it led. Change a skill, or tap another option of the man on the ball, and the match is
// played again from that moment on.
#include "career/Game.h"
#include "competitions/Fixture.h"
#include "platform/Routine.h"
#include "screens/tools/Workshop.h"
#include "tools/ClubMatch.h"
#include "tools/MatchStudy.h"
#include "ui/ModalStack.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <memory>
#include <vector>

namespace {

constexpr float PitchLength = 104, PitchWidth = 78; // metres
constexpr int SkillSteps = 20;

double acrossPitch(float x) {
    return x / PitchLength + 0.5;
}
double upPitch(float y) {
    return 0.5 - y / PitchWidth;
}

Routine playOnWorker(std::shared_ptr<MatchStudy> study) {
    co_await ToWorker();
    study->Play();
    co_await ToMain();
}

class MatchEditor {
  public:
    explicit MatchEditor(ui::Element& dialog) : dialog(dialog) {
        std::vector<std::string> skills, values;
        for (std::string_view skill : MatchStudy::Skills()) skills.emplace_back(skill);
        for (int step = 0; step <= SkillSteps; ++step) values.push_back(std::to_string(step));
        dialog["Skill"].options(skills).chosen(0).onChange([this] { drawSkill(); });
        dialog["Value"].options(values).chosen(0);
        dialog["Time"].onChange([this] { showShare(this->dialog["Time"].value()); });
        dialog["Play"].onClick([this] { setRunning(!running); });
        dialog["Before"].onClick([this] { step(-1); });
        dialog["After"].onClick([this] { step(1); });
        dialog["Change"].text("Play on from here").onClick([this] { change(); });
        dialog["Undo"].text("Undo").onClick([this] { undo(); });
        dialog["Next"].text("Next match").onClick([this] { nextMatch(); });
        dialog["Follow"].selected(true).onClick([this] { follow(!this->dialog["Follow"].selected()); });
        const auto next = Game::GetCurrentUserClub()
                              ? Game::instance->GetNextFixture(Game::GetCurrentUserClubID())
                              : std::nullopt;
        dialog["OwnMatch"].text("Your next match").shown(next.has_value()).onClick([this, next] {
            playClubs(next->fixture->homeClubId(), next->fixture->awayClubId());
        });
        Start(play(MatchStudy()), dialog.routines());
    }

  private:
    ui::Element& dialog;
    std::shared_ptr<const MatchStudy> match = std::make_shared<MatchStudy>();
    float time = 0; // seconds since the line-up
    int side = 0, number = 9;
    bool running = false;
    RoutineOwner film;

    Routine play(MatchStudy order) {
        setRunning(false);
        setWaiting(true);
        const auto study = std::make_shared<MatchStudy>(std::move(order));
        co_await playOnWorker(study);
        match = study;
        setWaiting(false);
        showTime(time);
        drawSkill();
    }

    void setWaiting(bool waits) {
        for (const char* button : {"Change", "Next", "Play", "Before", "After", "Time", "OwnMatch"})
            dialog[button].enabled(!waits);
        dialog["Undo"].enabled(!waits && !(match->changes.empty() && match->orders.empty()));
        if (waits) dialog["State"].text("The match is being played ...");
    }

    MatchStudy order() const { // the same match, not played yet
        MatchStudy study;
        study.seed = match->seed;
        study.fixture = match->fixture;
        study.changes = match->changes;
        study.orders = match->orders;
        return study;
    }
    void start(MatchStudy order) { Start(play(std::move(order)), dialog.routines()); }

    void change() {
        MatchStudy next = order();
        const ui::Element& skill = dialog["Skill"];
        const float value = static_cast<float>(dialog["Value"].chosen()) / SkillSteps;
        next.changes.push_back({time, side, number, skill.options().at(skill.chosen()), value});
        start(std::move(next));
    }
    // He does something else with the ball. What was ordered for later no longer has its moment.
    void overrule(float made, int type) {
        MatchStudy next = order();
        std::erase_if(next.orders, [=](const MatchStudy::Order& old) { return old.made >= made; });
        next.orders.push_back({made, side, number, type});
        const auto actsOnIt = [=, this](const MatchStudy::State& state) {
            return state.time >= made && state.side == side && state.onBall == number;
        };
        const auto state = std::ranges::find_if(match->states, actsOnIt);
        if (state != match->states.end()) time = state->time;
        start(std::move(next));
    }
    void undo() { // what comes last in the match
        MatchStudy next = order();
        const bool isOrder = !next.orders.empty()
                             && (next.changes.empty() || next.orders.back().made > next.changes.back().time);
        if (isOrder)
            next.orders.pop_back();
        else if (!next.changes.empty())
            next.changes.pop_back();
        start(std::move(next));
    }
    void nextMatch() {
        MatchStudy next;
        next.seed = match->seed + 1;
        next.fixture = match->fixture;
        time = 0;
        start(std::move(next));
    }

    void playClubs(short home, short away) {
        MatchStudy next;
        next.fixture = PrepareClubMatch(home, away);
        time = 0;
        start(std::move(next));
    }

    // --- Time
    float length() const { return match->frames.empty() ? 1 : match->frames.back().time; }
    void showShare(double share) { showTime(static_cast<float>(share) * length()); }

    void step(int by) { // to the state before or after
        setRunning(false);
        const MatchStudy::State* now = match->StateAt(time);
        if (!now) return;
        const int last = static_cast<int>(match->states.size()) - 1;
        const int place = std::clamp(static_cast<int>(now - match->states.data()) + by, 0, last);
        showTime(match->states[place].time);
    }

    void setRunning(bool runs) {
        running = runs;
        dialog["Play"].selected(runs);
        film.StopAll();
        if (runs) Start(run(), film);
    }
    Routine run() {
        double last = Scheduler::Time();
        while (time < length()) {
            co_await NextFrame();
            const double now = Scheduler::Time();
            showTime(time + static_cast<float>(now - last));
            last = now;
        }
    }

    // --- What is seen
    void showTime(float at) {
        time = std::clamp(at, 0.0f, length());
        const MatchStudy::Frame* frame = match->FrameAt(time);
        const MatchStudy::State* state = match->StateAt(time);
        if (!frame || !state) return dialog["State"].text(match->error), void();
        dialog["Time"].value(time / length());
        dialog["Clock"].text(fmt::format("{:02}:{:02}", static_cast<int>(frame->clock) / 60,
                                         static_cast<int>(frame->clock) % 60));
        dialog["Score"].text(
            fmt::format("{} {} : {} {}", match->clubs[0], frame->score[0], frame->score[1], match->clubs[1]));
        dialog["State"].text(match->error.empty() ? state->name : match->error);
        const bool follows = dialog["Follow"].selected() && state->onBall > 0;
        if (follows && (side != state->side || number != state->onBall)) {
            side = state->side;
            number = state->onBall;
            drawSkill();
        }
        drawMen(*frame, *state);
        drawDecision();
    }

    void drawMen(const MatchStudy::Frame& frame, const MatchStudy::State& state) {
        for (auto [row, man] : ui::rowsOf(dialog["Men"], frame.men)) {
            row["Number"].text(man.number);
            row.set("x", acrossPitch(man.x)).set("y", upPitch(man.y)).set("away", man.side == 1);
            row.set("hasBall", man.side == state.side && man.number == state.onBall);
            row.selected(man.side == side && man.number == number);
            row.onClick([this, side = man.side, number = man.number] { choose(side, number); });
        }
        dialog["Ball"]
            .set("x", acrossPitch(frame.ball[0]))
            .set("y", upPitch(frame.ball[1]))
            .set("height", static_cast<double>(frame.ball[2]));
    }

    void follow(bool follows) { // whoever has the ball
        dialog["Follow"].selected(follows);
        showTime(time);
        drawSkill();
    }

    void choose(int newSide, int newNumber) {
        dialog["Follow"].selected(false);
        side = newSide;
        number = newNumber;
        showTime(time);
        drawSkill();
    }

    void drawDecision() {
        const MatchStudy::Decision* decision = match->DecisionOf(time, side, number);
        const std::string kind = decision ? std::string(decision->kind) : "";
        dialog["Man"].text(fmt::format("{} {}", number, match->NameOf(side, number)));
        dialog["Kind"].text(kind);
        const std::vector<MatchStudy::Option> options =
            decision ? decision->options : std::vector<MatchStudy::Option>();
        int place = 0;
        for (auto [row, option] : ui::rowsOf(dialog["Options"], options)) {
            const bool isScored = option.judgement == MatchStudy::Judgement::Scored;
            row["Name"].text(option.name);
            row["Score"].text(isScored ? fmt::format("{:.0f}", option.score) : "");
            row["Reason"].text(option.reason);
            row.selected(place++ == decision->chosen);
            const bool canBeOrdered = isScored && decision->kind == "on the ball" && !row.selected();
            row.onClick([this, canBeOrdered, made = decision->made, type = option.type] {
                if (canBeOrdered && dialog["Change"].enabled()) overrule(made, type);
            });
            row.set("aimed", option.hasTarget).set("x", acrossPitch(option.x)).set("y", upPitch(option.y));
        }
    }

    void drawSkill() {
        const ui::Element& skill = dialog["Skill"];
        const float value = match->SkillAt(time, side, number, skill.options().at(skill.chosen()));
        dialog["Value"].chosen(static_cast<int>(std::lround(value * SkillSteps)));
    }
};

} // namespace

void Workshop::OpenMatchEditor() {
    ModalController::DisplayModal<MatchEditor>("dialogs/MatchEditor", "Match editor");
}
