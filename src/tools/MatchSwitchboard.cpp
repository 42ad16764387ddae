#include "tools/MatchSwitchboard.h"

#include "engine/timeline/cMatch.h"
#include "matchview/MatchScene.h"
#include "matchview/SetPieceCamera.h"
#include "matchview/live/LiveMatch.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <charconv>
#include <cmath>
#include <cstdio>
#include <stdexcept>
#include <variant>

namespace {

using Place = std::variant<bool*, int*, float*>;

struct Switch {
    std::string_view name;
    std::string_view what;
    Place place;
};

std::vector<Switch> switchesOf(LiveMatch& live) {
    MatchSwitches& match = live.switches;
    MatchSwitchboard::Marks& marks = MatchSwitchboard::marks;
    return {
        {"speed", "times the speed of the moment, 0 to 4", &live.debugGameSpeed},
        {"paused", "the match rests", &live.matchPaused},
        {"safe_zones", "where the ball makes the camera turn", &marks.SafeZones},
        {"pitch", "goals, corners and boxes", &marks.Pitch},
        {"facing", "where everybody looks", &marks.Facing},
        {"names", "over the heads of those the play is about", &live.debugShowPlayerNames},
        {"badges", "of the clubs, beside the score", &live.debugShowBadges},
        {"speed_through", "as fast as it goes", &live.debugSpeedThrough},
        {"dead_ball_speedup", "nobody waits until a ball is fetched", &live.debugDeadballSpeedup},
        {"kick_out", "for a corner (1), a throw-in, a goal kick, or to an opponent (4)", &match.spotKick},
        {"weak_computer", "the computer's side crawls, and neither passes nor tackles", &match.weakComputer},
        {"no_passes", "the computer's side doesn't pass", &match.noPasses},
        {"slow_dribbles", "who dribbles slowly is slower still", &match.slowDribbles},
        {"no_pressing", "nobody closes down the man on the ball", &match.noPressing},
        {"no_marking", "nobody follows an opponent", &match.noMarking},
        {"no_offsides", "nobody is offside", &match.noOffsides},
        {"no_tackles", "the computer's side doesn't tackle", &match.noTackles},
        {"no_slides", "the computer's side doesn't slide", &match.noSlides},
        {"no_pass_error", "passes go where they should", &match.noPassError},
        {"no_space_ball_error", "balls into space, too", &match.noSpaceballError},
        {"no_cross_error", "crosses, too", &match.noCrossError},
        {"no_long_ball_error", "long balls, too", &match.noLongballError},
        {"no_corner_error", "corners, too", &match.noCornerError},
        {"no_shot_error", "shots, too", &match.noShotError},
        {"no_shot_curl", "shots fly straight", &match.noShotCurl},
        {"shots_miss", "nobody scores before a shoot-out", &match.shotsMiss},
        {"force_penalty", "every foul in reach becomes one", &match.forcePenalty},
        {"home_fouls", "tackles of the home side: fair (1), a foul, a warning, yellow, red (5)",
         &match.forceFouls[HOME]},
        {"away_fouls", "of the visitors", &match.forceFouls[AWAY]},
        {"injuries", "so many fouled players are hurt", &match.forceInjuries},
        {"shootout", "goes to the shoot-out at once", &match.startShootout}};
}

std::string textOf(const Place& place) {
    if (const auto* flag = std::get_if<bool*>(&place)) return **flag ? "on" : "off";
    if (const auto* number = std::get_if<int*>(&place)) return std::to_string(**number);
    return fmt::format("{:g}", std::round(*std::get<float*>(place) * 1000) / 1000);
}

// A flag is turned by a tap; a number waits for the new one.
std::string lineOf(const Switch& each) {
    const auto* flag = std::get_if<bool*>(&each.place);
    return fmt::format("live {} {}", each.name, !flag ? "" : **flag ? "off" : "on");
}

void addState(Finding& finding, const char* when, EngineState state, Side side, int number) {
    finding.rows.push_back({{when, std::string(engineStates::GetConstantName(state)),
                             number > 0 ? fmt::format("{}, {}", number, side == HOME ? "home" : "away")
                                        : "nobody on the ball"}});
}

LiveMatch& Running() {
    if (!LiveMatch::running) throw std::invalid_argument("No match is being shown");
    return *LiveMatch::running;
}

template <class Number>
Number anyNumberIn(std::string_view text) {
    Number number = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (error != std::errc() || end != text.data() + text.size() || !(std::abs(number) < 10000))
        throw std::invalid_argument("A number");
    return number;
}

template <class Number>
Number numberIn(std::string_view text) {
    const Number number = anyNumberIn<Number>(text);
    if (!(number >= 0)) throw std::invalid_argument("A number, not below 0");
    return number;
}

// The picture goes through what the match remembers, and the match keeps what it was.
void lookAt(LiveMatch& live, float moment) {
    const cMatch& match = *live.match;
    const int last = match.historyLength() - 1; // before the first one lies the line-up, which stays for ever
    const float from = match.stateAt(std::min(1, last)).time;
    live.ShowFrom(std::clamp(moment, from, std::max(from, match.stateAt(last).time)));
}

float momentOf(const LiveMatch& live, const std::string& clock) { // "63:20"
    int minutes = 0, seconds = 0;
    char more = 0;
    if (std::sscanf(clock.c_str(), "%3d:%2d%c", &minutes, &seconds, &more) != 2)
        throw std::invalid_argument("A time of the match, such as 63:20");
    const auto shown = static_cast<float>(minutes * 60 + seconds);
    return live.time + shown - live.match->simTimeToMatchTime(live.time);
}

using matchview::SetPiece;
struct View {
    std::string_view name;
    SetPiece kind;
};
constexpr std::array views{View{"corner", SetPiece::Corner},    View{"free", SetPiece::FreeKick},
                           View{"penalty", SetPiece::Penalty},  View{"goal_kick", SetPiece::GoalKick},
                           View{"throw_in", SetPiece::ThrowIn}, View{"shot", SetPiece::Shot}};

} // namespace

bool MatchSwitchboard::IsMatchShown() {
    return LiveMatch::running != nullptr;
}

Finding MatchSwitchboard::Show() {
    constexpr int steps[] = {60, 10, 2}; // seconds
    LiveMatch& live = Running();
    const cMatch& match = *live.match;
    Finding finding{true, live.ClockText()};
    finding.page = "live";
    addState(finding, "Before", match.prevEngineState, match.prevTeamInPlay, match.prevPlayerOnBall);
    addState(finding, "Now", match.engineState, match.teamInPlay, match.playerOnBall);
    addState(finding, "Next", match.nextEngineState, match.nextTeamInPlay, match.nextPlayerOnBall);
    for (const char* way : {"back", "on"}) {
        for (const int seconds : steps)
            finding.rows.push_back(
                {{way, fmt::format("{} s", seconds)}, fmt::format("live {} {}", way, seconds)});
    }
    finding.rows.push_back({{"at", live.ClockText(), "any moment of the last minutes"}, "live at "});
    for (const Switch& each : switchesOf(live)) {
        finding.rows.push_back(
            {{std::string(each.name), textOf(each.place), std::string(each.what)}, lineOf(each)});
    }
    for (const View& view : views)
        finding.rows.push_back(
            {{"camera", std::string(view.name)}, fmt::format("live camera {}", view.name)});
    finding.rows.push_back({{"camera", "off"}, "live camera off"});
    return finding;
}

Finding MatchSwitchboard::Turn(const std::string& name, std::string_view how) {
    if (name == "back" || name == "on" || name == "at") {
        LiveMatch& live = Running();
        const std::string word(how);
        lookAt(live, name == "at"     ? momentOf(live, word)
                     : name == "back" ? live.time - numberIn<float>(how)
                                      : live.time + numberIn<float>(how));
        return Show();
    }
    const std::vector<Switch> switches = switchesOf(Running());
    const auto chosen = std::ranges::find(switches, name, &Switch::name);
    if (chosen == switches.end()) throw std::invalid_argument("There is no switch " + name);
    if (const auto* flag = std::get_if<bool*>(&chosen->place)) {
        if (how != "on" && how != "off") throw std::invalid_argument("on or off");
        **flag = how == "on";
    } else if (const auto* count = std::get_if<int*>(&chosen->place)) {
        **count = numberIn<int>(how);
    } else {
        *std::get<float*>(chosen->place) = std::min(numberIn<float>(how), 4.0f);
    }
    return Show();
}

Finding MatchSwitchboard::Film(std::span<const std::string> from) {
    LiveMatch& live = Running();
    matchview::MatchScene* scene = matchview::MatchScene::shown;
    if (!scene) throw std::invalid_argument("No match is being shown");
    scene->freeCamera.reset();
    scene->standpoint.reset();
    if (from.size() == 3) {
        const auto metres = [&](int place) { return anyNumberIn<float>(from[place]); };
        scene->standpoint = matchview::fromPitch(metres(0), metres(1), metres(2));
    } else if (from.size() != 1 || from[0] != "off") {
        const auto view =
            std::ranges::find(views, from.empty() ? "" : std::string_view(from[0]), &View::name);
        if (view == views.end())
            throw std::invalid_argument("corner, free, penalty, goal_kick, throw_in, shot, off, or a place");
        const v3d ball = live.match->ball.currentPos;
        const int end = live.match->team(live.match->teamInPlay).goalDirection;
        scene->freeCamera = matchview::SetPieceCamera(view->kind, matchview::fromPitch(ball.x, ball.y, 0),
                                                      static_cast<float>(end));
    }
    return Show();
}
