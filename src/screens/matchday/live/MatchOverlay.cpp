#include "screens/matchday/live/MatchOverlay.h"

#include "competitions/CompetitionText.h"
#include "competitions/Fixture.h"
#include "competitions/matchday/MatchInHand.h"
#include "core/DateText.h"
#include "core/Phrases.h"
#include "core/RatingColours.h"
#include "core/Translation.h"
#include "engine/timeline/cMatch.h"
#include "game/Game.h"
#include "matchview/live/LiveMatch.h"
#include "online/AnalyticsLogger.h"
#include "screens/matchday/live/MatchOverview.h"
#include "screens/matchday/live/MatchSettingsPanel.h"
#include "screens/matchday/live/MatchTactics.h"
#include "tactics/FormationData.h"
#include "ui/ImageController.h"
#include "ui/parts/MatchLineup.h"
#include "world/Club.h"
#include "world/StadiumData.h"

#include <fmt/format.h>

#include <algorithm>
#include <map>

using Translation::GetText;
using Translation::Score;

namespace {
using FormationData::GRID_NUM_COLS;

// On the boards before the match every line of a formation has the same room, so that no name covers another:
// 0 to 1 from the own goal forwards, and from the left to the right.
void placeInLines(ui::Element& players, int formationID) {
    constexpr double roomy = 2.0 / GRID_NUM_COLS; // between neighbours in a line
    const std::span<const FormationPosData> cells = FormationData::GetFormation(formationID);
    std::map<int, std::map<int, int>> lines; // by row and place from the left: the slot
    for (std::size_t slot = 0; slot < cells.size(); ++slot)
        lines[cells[slot].y][GRID_NUM_COLS - 1 - cells[slot].x] = static_cast<int>(slot);
    double line = 0;
    for (const auto& [row, places] : lines) {
        const auto across = [](int column) { return (column + 0.5) / GRID_NUM_COLS; };
        const bool isTight =
            std::ranges::adjacent_find(places,
                                       [&](const auto& one, const auto& next) {
                                           return across(next.first) - across(one.first) < roomy - 0.01;
                                       })
            != places.end();
        double index = 0;
        for (const auto& [column, slot] : places) {
            const double even = (index++ + 0.5) / static_cast<double>(places.size());
            players.child(slot)
                .set("forward", line / std::max<double>(static_cast<double>(lines.size()) - 1, 1))
                .set("across", isTight ? even : across(column));
        }
        ++line;
    }
}
} // namespace

MatchOverlay::MatchOverlay(ui::Element& match, LiveMatch& live, const Fixture& fixture,
                           const FixtureKitHelper& kits)
    : match(match), live(live), fixture(fixture) {
    fillNames(kits);
    fillIntro(kits);
    wireControls();
    match["Outro"].shown(false);
    match["ScoreBar/LastFive"].text(GetText("last-5-poss"));
    match["Skip"].text(GetText("skip")).onClick([&live] { live.SkipButtonPressed(); });
    match["Replay"].text(GetText("replay")).shown(false);
}

void MatchOverlay::fillNames(const FixtureKitHelper& kits) {
    for (const int side : {0, 1}) {
        const short club = fixture.clubId[static_cast<std::size_t>(side)];
        for (const char* panel : {"ScoreBar", "Intro", "Outro"}) {
            ui::Element& team = match[panel][Sides[static_cast<std::size_t>(side)]];
            team.colour(kits.First(side));
            team["Name"]
                .text(panel == std::string_view("ScoreBar") ? Club::GetShortName(club) : Club::GetName(club))
                .colour(Helpers::GetTeamTextColour(kits.First(side)));
            team["Badge"].picture(ImageController::Club(club));
        }
    }
}

void MatchOverlay::fillIntro(const FixtureKitHelper& kits) {
    ui::Element& intro = match["Intro"];
    intro["Competition"].text(Helpers::getCompetitionName(fixture.competitiontype, fixture.competitionid));
    intro["Competition/Image"].picture(
        ImageController::Competition(fixture.competitiontype, fixture.competitionid));
    intro["Stadium"].text(StadiumData::GetName(fixture.stadiumid));
    intro["Date"].text(Helpers::FormatShortDateForVersion(Game::instance->CurrentDate));
    for (const int side : {0, 1}) {
        const Team& team = Game::instance->matchInHand->g_tm[static_cast<std::size_t>(side)];
        ui::Element& lineup = intro["Lineups"][Sides[static_cast<std::size_t>(side)]];
        Helpers::SetMatchLineup(lineup, {kits, side, team.formationid, team.lineup});
        placeInLines(lineup["Players"], team.formationid);
        for (int slot = 0; slot < lineup["Players"].count(); ++slot) {
            const auto& player = live.match->fixtureInfo.teams[side].players[slot + 1];
            lineup["Players"].child(slot)["Shirt"].text(
                player && player->number ? std::to_string(player->number) : "");
        }
    }
}

void MatchOverlay::wireControls() {
    ui::Element& controls = match["Controls"];
    controls["Pause"].onClick([this] { live.TogglePause(); });
    controls["Speed"].onClick([this] {
        const std::size_t next = static_cast<std::size_t>(live.settings.speedLevel + 1) % 5;
        live.settings.Choose(&MatchSettings::speedLevel, static_cast<int>(next));
        AnalyticsLogger::LogEvent(
            "matchSpeed", {{"speedLevel", fmt::format("speed_{}x", MatchSettings::matchSpeeds[next])}});
    });
    controls["Tactics"].text(GetText("tactics")).onClick([this] {
        AnalyticsLogger::LogEvent("matchTacticsOpened");
        live.OpenTactics();
    });
    controls["Settings"].onClick([this] {
        FillMatchSettings(match["Settings"].shown(true), live); // the speed has a button of its own
        AnalyticsLogger::LogEvent("matchSettings");
    });
    match["Settings"].shown(false);
    const auto wireSwitch = [&](const char* name, const char* textKey, int MatchSettings::*setting) {
        ui::Element& button = controls[name].text(GetText(textKey)).selected(live.settings.*setting == 1);
        button.onChange([this, &button, setting] { live.settings.Choose(setting, button.selected()); });
    };
    wireSwitch("Goals", "goals", &MatchSettings::quickMatchHighlightsEnabled);
    wireSwitch("Replays", "replay", &MatchSettings::quickMatchReplaysEnabled);
}

void MatchOverlay::Draw() {
    drawScore();
    drawControls();
    const bool isScene = live.ShowsScene();
    match.set("quick", live.IsRushing() && !match["Outro"].shown()); // the result stands before the stadium
    match["Skip"].shown(live.skipButtonShown && !live.isHeld && !live.IsRushing() && !live.tacticsOpen
                        && !match["Outro"].shown());
    match["Replay"].shown(live.IsInReplay());
    match["Intro"].set("rests", live.IsResting()).shown(isScene && !live.matchStarted && !live.IsRushing());
    match["ScoreBar"].shown(live.matchStarted || live.IsRushing());
}

std::string MatchOverlay::aggregate() const {
    if (!live.match->fixtureInfo.isLeg2) return "";
    const auto [home, away] = live.Aggregate();
    return GetText("aggregate-score") + " " + Score(home, away);
}

std::string MatchOverlay::penalties() const {
    if (!live.shootout) return "";
    const auto& teams = live.match->matchStats.teams;
    return GetText("penalties") + " " + Score(teams[HOME].shootout, teams[AWAY].shootout);
}

void MatchOverlay::drawScore() {
    ui::Element& bar = match["ScoreBar"];
    for (const Side side : bothSides) {
        bar[Sides[side]]["Score"].text(live.match->matchStats.teams[side].score);
        bar[Sides[side]]["Badge"].picture(
            ImageController::Club(live.debugShowBadges ? fixture.clubId[side] : 0));
    }
    const std::string rest = live.matchOutroStarted ? "full-time" : WhyMatchRests(live.tacticsBreak, "");
    bar["Clock"].text(rest.empty() ? live.ClockText() : GetText(rest));
    bar["Tie"].text(live.shootout ? penalties() : aggregate());
    bar["LastFive"]
        .value(live.match->possessionShare())
        .shown(!live.ShowsStatistics() && !live.IsInReplay() && !live.shootout && !live.matchOutroStarted);
    for (const Side side : bothSides)
        bar[Sides[side]]["Change"].shown(live.AwaitsChange(side) && !live.shootout && !live.IsDecided());
}

void MatchOverlay::drawControls() {
    ui::Element& controls = match["Controls"];
    const bool isCovered = match["Settings"].shown(); // nothing else opens below them
    controls.shown(!live.tacticsOpen && !live.matchOutroStarted && !isCovered);
    controls["Pause"].selected(live.matchPaused).enabled(!live.ShowsScene());
    controls["Speed"]
        .text(fmt::format(
            "x{}",
            static_cast<int>(
                MatchSettings::matchSpeeds[static_cast<std::size_t>(std::min(live.settings.speedLevel, 4))])))
        .shown(!live.IsQuick());
    controls["Tactics"].enabled(live.tacticsAllowed || (live.IsRushing() && !live.shootout));
    controls["Settings"].shown(!live.IsQuick());
    controls["Goals"].shown(live.IsQuick());
    controls["Replays"].shown(live.IsQuick() && controls["Goals"].selected());
}

void MatchOverlay::ShowMatchOver() {
    ui::Element& outro = match["Outro"].shown(true);
    for (const Side side : bothSides)
        outro[Sides[side]]["Score"].text(live.match->matchStats.teams[side].score);
    outro["Title"].text(GetText("full-time"));
    const char* between = live.match->fixtureInfo.isLeg2 && live.shootout ? "  ·  " : "";
    outro["Tie"].text(aggregate() + between + penalties());
    outro["Continue"].text(GetText("continue"));
}
