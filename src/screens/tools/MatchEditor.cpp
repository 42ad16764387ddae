#include "screens/tools/MatchEditor.h"

#include "engine/timeline/MatchTape.h"
#include "engine/timeline/cMatch.h"
#include "game/Game.h"
#include "matchview/live/LiveMatch.h"
#include "screens/tools/Workshop.h"
#include "tools/MatchFilm.h"
#include "ui/ImageController.h"
#include "ui/ModalStack.h"
#include "world/Club.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <cmath>

namespace {

constexpr std::array Speeds = {0.25f, 0.5f, 1.0f, 2.0f, 8.0f, 30.0f};
constexpr float Moment = 45; // seconds that the fine slider covers
constexpr float Lead = 4;    // before an event, to see how it came about

Routine playOnWorker(std::shared_ptr<MatchStudy> study) {
    co_await ToWorker();
    study->Play();
    co_await ToMain();
}

// The two strongest clubs of the world, when nobody has a match ahead of him
std::array<short, 2> strongestClubs() {
    std::array<short, 2> best{};
    std::array<int, 2> ratings{};
    for (const auto& [id, club] : Game::instance->g_ClubData) {
        const int rating = Club::GetNumPlayers(id) >= 11 ? Club::GetAverageRating(id) : 0;
        const int place = rating > ratings[0] ? 0 : 1;
        if (rating <= ratings[place]) continue;
        if (place == 0) {
            best[1] = best[0];
            ratings[1] = ratings[0];
        }
        best[place] = id;
        ratings[place] = rating;
    }
    return best;
}

// When the man on the ball decided to shoot; -1 when he does something else
float shotOf(const MatchStudy::State& state) {
    for (const MatchStudy::Decision& made : state.decisions) {
        const bool hasBall = made.side == state.side && made.number == state.onBall && made.chosen >= 0;
        if (hasBall && made.options[made.chosen].name == "Shoot") return made.made;
    }
    return -1;
}

// What stands out on the time line: a word for the template, "" for everyday play
std::string_view kindOf(const MatchStudy::State& state, const MatchStudy::State* before) {
    using enum engineStates::Code;
    const float shot = shotOf(state);
    if (shot >= 0 && (!before || shotOf(*before) != shot)) return "shot";
    if (before && before->code == state.code) return "";
    switch (state.code) {
    case GOAL:
        return "goal";
    case YELLOW_CARD:
        return "yellow";
    case RED_CARD:
    case SECOND_YELLOW_CARD:
        return "red";
    case SUB_START:
        return "change";
    case INJURY:
        return "injury";
    case PENALTY:
        return "penalty";
    default:
        return "";
    }
}

std::string clockText(float seconds) {
    return fmt::format("{:02}:{:02}", static_cast<int>(seconds) / 60, static_cast<int>(seconds) % 60);
}

} // namespace

MatchEditor::MatchEditor(ui::Element& dialog) : dialog(dialog) {
    wire();
    wireCamera();
    if (studyLiveMatch()) return;
    const auto next = Game::GetCurrentUserClub()
                          ? Game::instance->GetNextFixture(Game::GetCurrentUserClubID())
                          : std::nullopt;
    const std::array<short, 2> pair =
        next ? std::array{next->fixture->homeClubId(), next->fixture->awayClubId()} : strongestClubs();
    meet(pair[0], pair[1]);
}

MatchEditor::~MatchEditor() {
    LiveMatch* live = LiveMatch::running;
    if (live && isLive) changeLiveMatch(*live);
}

// The match as it has gone until now, at the same moment
bool MatchEditor::studyLiveMatch() {
    LiveMatch* live = LiveMatch::running;
    if (!live) return false;
    const SeFixtureInfoData& input = live->match->fixtureInfo;
    meet(input.teams[HOME].clubDataID, input.teams[AWAY].clubDataID);
    wanted.fixture = std::make_shared<const SeFixtureInfoData>(input);
    wanted.seed = input.seed;
    if (live->tape) wanted.tape = std::make_shared<const MatchTape>(*live->tape); // that one may go on
    time = live->time;
    isLive = true;
    playAgain();
    return true;
}

// It goes on from the picture with what was changed here, at whatever moment.
void MatchEditor::changeLiveMatch(LiveMatch& live) const {
    for (const auto& [when, side, number, skill, value] : wanted.changes)
        live.Change({static_cast<Side>(side), number, MatchStudy::SkillNamed(skill), value});
    for (const auto& [when, side, inst] : wanted.instructions) live.Change(static_cast<Side>(side), inst);
}

// Only the live match knows what was ordered in it since kick-off.
cInstructions MatchEditor::orders() const {
    const auto isHeard = [this](const MatchStudy::Instructions& order) {
        return order.side == chosen.side && order.time <= time;
    };
    const LiveMatch* live = isLive ? LiveMatch::running : nullptr;
    if (!live || std::ranges::any_of(wanted.instructions, isHeard))
        return wanted.InstructionsAt(time, chosen.side);
    return live->match->getTeamTactics(static_cast<Side>(chosen.side)).inst;
}

void MatchEditor::wire() {
    dialog["Pages"]
        .options({"Options", "Man", "Side", "Play", "View", "Changes", "Match"})
        .chosen(page)
        .onChange([this] {
            page = static_cast<Page>(dialog["Pages"].chosen());
            showTime(time); // each page has its own lines on the pitch
            drawPage();
        });
    dialog["Time"].onChange([this] { showTime(static_cast<float>(dialog["Time"].value()) * length()); });
    dialog["Moment"].onChange([this] {
        const double first = std::get<double>(dialog["Moment"].get("first"));
        showTime(static_cast<float>(first + dialog["Moment"].value() * Moment));
    });
    for (const char* way : {"Play", "Continue"}) // also with the key for Continue
        dialog[way].onClick([this] { setRunning(!isRunning); });
    dialog["Before"].onClick([this] { step(-1); });
    dialog["After"].onClick([this] { step(1); });
    dialog["Speed"].onClick([this] {
        speed = (speed + 1) % static_cast<int>(Speeds.size());
        dialog["Speed"].text(fmt::format("{}x", Speeds[speed]));
    });
    dialog["Speed"].text("1x");
    dialog["Follow"].selected(follows).onClick([this] {
        follows = !follows;
        dialog["Follow"].selected(follows);
        showTime(time);
    });
    dialog["Film"].text("3D").selected(false).onClick([this] { showFilm(!wantsFilm); });
}

// --- The match, and the one that would have been

// What is changed in quick steps is played once, when the hand rests.
void MatchEditor::edit(const std::function<void(MatchStudy&)>& change) {
    change(wanted);
    drawPage();
    playAgain();
}

void MatchEditor::playAgain() {
    ++requests;
    Start(playSoon(), dialog.routines());
}

Routine MatchEditor::playSoon() {
    constexpr double rest = 0.35;
    const int request = requests;
    dialog["Busy"].shown(true);
    co_await Seconds(match->frames.empty() ? 0 : rest);
    co_await Until([this, request] { return !isPlaying || request != requests; });
    if (request != requests) co_return; // there is a newer wish
    isPlaying = true;
    const auto study = std::make_shared<MatchStudy>(wanted.Again());
    co_await playOnWorker(study);
    isPlaying = false;
    takeOver(study);
    dialog["Busy"].shown(request != requests);
}

void MatchEditor::takeOver(std::shared_ptr<const MatchStudy> played) {
    if (played->fixture != wanted.fixture || played->seed != wanted.seed) return; // another match comes next
    match = std::move(played);
    if (match->frames.empty()) return dialog["State"].text(match->error), void();
    if (!match->IsChanged()) firstResult = match->frames.back().score;
    const MatchStudy next = wanted.Again(); // may have been changed again by now
    wanted = match->Again();
    wanted.changes = next.changes;
    wanted.orders = next.orders;
    wanted.instructions = next.instructions;
    if (film) film->Show(match);
    drawEvents();
    showFilm(wantsFilm);
    drawPage();
}

void MatchEditor::meet(short home, short away) {
    clubIDs = {home, away};
    clubs = PrepareClubMatch(home, away);
    isLive = false;
    film.reset();
    dialog["Film"].selected(false);
    wanted = MatchStudy();
    wanted.isFilmed = true;
    wanted.fixture = clubs.input;
    TakeFromCareer(wanted);
    match = std::make_shared<MatchStudy>();
    for (const auto& [side, club] : {std::pair("Home", home), {"Away", away}})
        dialog[side].text(Club::GetName(club)).picture(ImageController::Club(club));
    time = 0;
    playAgain();
}

void MatchEditor::nextMatch(int by) {
    isLive = false;
    const int seed = std::max(1, wanted.seed + by);
    edit([seed](MatchStudy& next) {
        next.seed = seed;
        next.tape.reset();
        next.changes.clear();
        next.orders.clear();
        next.instructions.clear();
    });
}

// --- Time

float MatchEditor::length() const {
    return match->frames.empty() ? 1 : match->frames.back().time;
}

void MatchEditor::step(int by) { // to the state before or after
    setRunning(false);
    const MatchStudy::State* now = match->StateAt(time);
    if (!now) return;
    const int last = static_cast<int>(match->states.size()) - 1;
    const int place = std::clamp(static_cast<int>(now - match->states.data()) + by, 0, last);
    showTime(match->states[place].time);
}

void MatchEditor::setRunning(bool runs) {
    isRunning = runs;
    dialog["Play"].selected(runs);
    RoutineOwner& reel = dialog["Play"].routines();
    reel.StopAll();
    if (runs) Start(run(), reel);
}

Routine MatchEditor::run() {
    double last = Scheduler::Time();
    while (time < length()) {
        co_await NextFrame();
        const double now = Scheduler::Time();
        showTime(time + Speeds[speed] * static_cast<float>(now - last));
        last = now;
    }
    setRunning(false);
}

void MatchEditor::showTime(float at) {
    const float before = time;
    if (match->frames.empty()) return;
    time = std::clamp(at, match->frames.front().time, length());
    const MatchStudy::Frame* frame = match->FrameAt(time);
    const MatchStudy::State* state = match->StateAt(time);
    if (!frame || !state) return;
    drawHead(*frame, *state);
    const Person holder{state->side, state->onBall};
    const bool isOther = follows && holder.number > 0 && holder != chosen;
    if (isOther) {
        chosen = holder;
        pickedOption = pickedReceiver = -1;
    }
    drawPicture(*frame, *state, std::abs(time - before) / Speeds[speed]);
    // A running match changes its man several times a second; nobody can read that.
    const bool isReadable = !isRunning || Speeds[speed] <= 1;
    if (isReadable && (isOther || page != View)) drawPage();
}

void MatchEditor::drawHead(const MatchStudy::Frame& frame, const MatchStudy::State& state) {
    dialog["Time"].value(time / length());
    const float first = std::clamp(time - Moment / 2, 0.0f, std::max(0.0f, length() - Moment));
    const bool isInside = dialog["Moment"].get("first").index() != 0
                          && time >= std::get<double>(dialog["Moment"].get("first"))
                          && time <= std::get<double>(dialog["Moment"].get("first")) + Moment;
    if (!isInside || isRunning) dialog["Moment"].set("first", static_cast<double>(first));
    dialog["Moment"].value((time - std::get<double>(dialog["Moment"].get("first"))) / Moment);
    dialog["Clock"].text(clockText(frame.clock));
    dialog["Score"].text(fmt::format("{} : {}", frame.score[0], frame.score[1]));
    dialog["State"].text(match->error.empty() ? fmt::format("{}  +{:.1f} s", state.name, time - state.time)
                                              : match->error);
    const std::array<int, 2>& end = match->frames.back().score;
    dialog["Result"].text(match->IsChanged() ? fmt::format("ends {} : {}, unchanged {} : {}", end[0], end[1],
                                                           firstResult[0], firstResult[1])
                                             : fmt::format("ends {} : {}", end[0], end[1]));
}

void MatchEditor::drawEvents() {
    struct Event {
        float time;
        std::string_view kind;
        bool isAway = false;
        float lead = Lead;
    };
    std::vector<Event> events;
    for (const MatchStudy::State& state : match->states) {
        const std::string_view kind = kindOf(state, &state == match->states.data() ? nullptr : &state - 1);
        if (!kind.empty()) events.push_back({state.time, kind, state.side == 1});
    }
    if (isLive && LiveMatch::running) events.push_back({LiveMatch::running->time, "live", false, 0});
    for (auto [row, event] : ui::rowsOf(dialog["Events"], events)) {
        row.text(event.kind).set("x", static_cast<double>(event.time / length())).set("away", event.isAway);
        row.onClick([this, at = event.time - event.lead] { showTime(at); });
    }
    std::vector<double> changes;
    for (const auto& change : match->changes) changes.push_back(change.time / length());
    for (const auto& order : match->orders) changes.push_back(order.made / length());
    for (const auto& order : match->instructions) changes.push_back(order.time / length());
    dialog["Time"].set("changes", changes);
}

void MatchEditor::choose(Person person) {
    follows = false;
    dialog["Follow"].selected(false);
    chosen = person;
    pickedOption = pickedReceiver = -1;
    if (page != Options && page != Man && page != SideOrders) {
        page = Options;
        dialog["Pages"].chosen(page);
    }
    showTime(time);
}

void Workshop::OpenMatchEditor() {
    ModalController::DisplayModal<MatchEditor>("tools/MatchEditor", "Match editor");
}
