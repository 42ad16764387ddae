#include "screens/matchday/live/MatchOverview.h"

#include "competitions/matchday/MatchReportData.h"
#include "core/MatchConstants.h"
#include "core/Phrases.h"
#include "core/RatingColours.h"
#include "core/Translation.h"
#include "engine/timeline/cMatch.h"
#include "game/Game.h"
#include "matchview/live/LiveMatch.h"
#include "players/Player.h"
#include "ui/ImageController.h"
#include "world/Club.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

using Translation::GetText;

namespace {

// What a player has done, with its minutes
struct Entry {
    int time = 0; // of the first, for the order
    std::string text;
    const char* icon;
};

std::string textOf(const EventTime& time) {
    return MinuteText(time.minute, time.added);
}
int placeOf(const EventTime& time) { // in the list
    return 100 * time.minute + time.added;
}

std::string nameOf(const cMatch& match, Side side, int number) {
    const auto& player = match.fixtureInfo.teams[side].players[number];
    return player ? Player::GetSurname(player->id, true) : "";
}

void addGoals(std::vector<Entry>& entries, const cMatch& match, Side side) {
    const cTeamStats& stats = match.matchStats.teams[side];
    for (const int number : stats.scorerIDs) {
        // An own goal and a goal of a team-mate with the same number are two entries.
        for (const bool ownGoals : {false, true}) {
            Entry entry{0, nameOf(match, ownGoals ? otherTeam(side) : side, number),
                        ownGoals ? "icons/owngoal" : "icons/goal"};
            for (const cScorerInfo& goal : stats.scorerInfo[number]) {
                if ((goal.goalType == goalTypes::OWN_GOAL) != ownGoals) continue;
                entry.text += fmt::format("{}{}", entry.time ? ", " : " ", textOf(goal.time));
                if (goal.goalType == goalTypes::PENALTY) entry.text += " (" + GetText("PenMarker") + ")";
                if (!entry.time) entry.time = placeOf(goal.time);
            }
            if (ownGoals) entry.text += " (" + GetText("player-own-goals") + ")";
            if (entry.time) entries.push_back(entry);
        }
    }
}

void addCards(std::vector<Entry>& entries, const cMatch& match, Side side) {
    const cTeamStats& stats = match.matchStats.teams[side];
    for (const int number : stats.ycIDs) {
        const std::vector<EventTime>& times = stats.ycInfo[number];
        if (times.empty()) continue;
        std::string text = nameOf(match, side, number);
        for (const EventTime& time : times)
            text += fmt::format("{}{}", &time == &times.front() ? " " : ", ", textOf(time));
        entries.push_back(
            {placeOf(times.front()), text, times.size() > 1 ? "icons/yellowredcard" : "icons/yellowcard"});
    }
    for (const int number : stats.rcIDs) {
        if (stats.ycInfo[number].size() > 1) continue; // told above
        const EventTime& time = stats.rcInfo[number];
        entries.push_back({placeOf(time), fmt::format("{} {}", nameOf(match, side, number), textOf(time)),
                           "icons/redcard"});
    }
}

} // namespace

void DrawMatchStats(ui::Element& rows, const cMatch& match, const FixtureKitHelper& kits) {
    struct Figure {
        const char* key;
        int cTeamStats::*value;
    };
    constexpr std::array figures{
        Figure{"shots", &cTeamStats::shot},          Figure{"shots-on-target", &cTeamStats::shotot},
        Figure{"attr-corners", &cTeamStats::corner}, Figure{"yellow-cards", &cTeamStats::yc},
        Figure{"red-cards", &cTeamStats::rc},        Figure{"shots-blocked", &cTeamStats::shotBlocked}};
    const auto& teams = match.matchStats.teams;
    const auto drawRow = [&](ui::Element& row, const std::string& name, std::array<float, 2> values,
                             bool isShare) {
        const float sum = values[HOME] + values[AWAY];
        row["Name"].text(name);
        for (const Side side : bothSides) {
            // Nothing still shows a sliver, so that both colours can be seen.
            const float share = sum == 0 ? 0.5f : std::clamp(values[side] / sum, 0.1f, 0.9f);
            row[Sides[side]]
                .text(isShare ? Translation::Percent(std::round(values[side]))
                              : fmt::format("{:.0f}", values[side]))
                .value(share)
                .colour(kits.First(side));
        }
    };
    rows.rows(static_cast<int>(figures.size()) + 1);
    const float ball = teams[HOME].poss + teams[AWAY].poss;
    const float home = ball > 0 ? std::round(100 * teams[HOME].poss / ball) : 0;
    drawRow(rows.child(0), GetText("possession"), {home, ball > 0 ? 100 - home : 0}, true);
    for (std::size_t i = 0; i < figures.size(); ++i) {
        const auto valueOf = [&](Side side) { return static_cast<float>(teams[side].*figures[i].value); };
        drawRow(rows.child(static_cast<int>(i) + 1), GetText(figures[i].key), {valueOf(HOME), valueOf(AWAY)},
                false);
    }
}

void DrawMatchForm(ui::Element& player, const cTeamStats& stats, int number) {
    const auto changed = [&](int cSubStats::*who) {
        return std::ranges::any_of(stats.sub, [&](const cSubStats& sub) { return sub.*who == number; });
    };
    const cPlayerStats& figures = stats.playerStats[number];
    const bool hasPlayed = number <= cSquad::numStart || changed(&cSubStats::playerOn);
    const int fitness = static_cast<int>(std::lround(figures.fitness));
    player["Card"].picture(figures.redCards && figures.yellowCards > 1 ? "icons/yellowredcard"
                           : figures.redCards                          ? "icons/redcard"
                           : figures.yellowCards                       ? "icons/yellowcard"
                                                                       : "");
    player["Change"].picture(changed(&cSubStats::playerOff)  ? "icons/suboff"
                             : changed(&cSubStats::playerOn) ? "icons/subon"
                                                             : "");
    const float performance = figures.performance < 0 ? 6 : figures.performance;
    player["Rating"].text(hasPlayed ? Translation::Decimals(performance, 1) : "-");
    if (hasPlayed)
        player["Rating"].colour(Helpers::getColourForText(performance));
    else
        player["Rating"].colour(std::nullopt); // that of the last match
    player["Fitness"].text(Translation::Percent(fitness)).value(fitness / 100.0);
}

MatchOverview::MatchOverview(ui::Element& overview, LiveMatch& live, LiveScores& elsewhere,
                             const FixtureKitHelper& kits)
    : overview(overview), live(live), elsewhere(elsewhere), kits(kits) {
    std::vector<std::string> tabs{GetText("match-stats"), GetText("player-statistics")};
    if (!elsewhere.games.empty()) tabs.push_back(GetText("live-scores"));
    if (!elsewhere.table.empty()) tabs.push_back(GetText("league-table-title"));
    const auto show = [&overview, &elsewhere] {
        const int tab = overview["Tabs"].chosen();
        const int table = elsewhere.games.empty() ? 2 : 3;
        overview["Stats"].shown(tab == 0);
        overview["Ratings"].shown(tab == 1);
        overview["Games"].shown(tab == 2 && table == 3);
        overview["Table"].shown(tab == table && !elsewhere.table.empty());
    };
    overview["Tabs"].options(tabs).chosen(0).onChange(show);
    show();
    Refresh();
}

void MatchOverview::Draw(float seconds) {
    constexpr float often = 0.5f;
    sinceLast += seconds;
    if (sinceLast < often) return;
    sinceLast = 0;
    DrawMatchStats(overview["Stats/Rows"], *live.match, kits);
    drawRatings();
}

void MatchOverview::Refresh() {
    const auto& teams = live.match->matchStats.teams;
    elsewhere.UsersScore({teams[HOME].score, teams[AWAY].score});
    DrawMatchStats(overview["Stats/Rows"], *live.match, kits);
    drawEvents();
    drawRatings();
    drawGames();
    drawTable();
}

void MatchOverview::drawEvents() {
    for (const Side side : bothSides) {
        std::vector<Entry> entries;
        addGoals(entries, *live.match, side);
        addCards(entries, *live.match, side);
        std::ranges::stable_sort(entries, {}, &Entry::time);
        for (auto [row, entry] : ui::rowsOf(overview["Events"][Sides[side]], entries))
            row.text(entry.text).picture(entry.icon);
    }
}

void MatchOverview::drawRatings() {
    const cMatch& match = *live.match;
    for (const Side side : bothSides) {
        const cTeamStats& stats = match.matchStats.teams[side];
        ui::Element& rows = overview["Ratings"][Sides[side]];
        rows.rows(cSquad::totalPlayers);
        for (int number = 1; number <= cSquad::totalPlayers; ++number) {
            ui::Element& row = rows.child(number - 1);
            const auto& player = match.fixtureInfo.teams[side].players[number];
            row.shown(player.has_value());
            if (!player) continue;
            row["Name"].text(Player::GetShortName(player->id));
            DrawMatchForm(row, stats, number);
        }
    }
}

void MatchOverview::drawGames() {
    const auto fillMatch = [](ui::Element& row, const LiveScoresOutput& game) {
        for (const std::size_t side : {0, 1}) {
            row[Sides[side]].text(Club::GetName(game.clubID[side]));
            row[Sides[side]]["Badge"].picture(ImageController::Club(game.clubID[side]));
        }
        row["Score"].text(Translation::Score(game.score[0], game.score[1]));
    };
    for (auto [row, game] : ui::rowsOf(overview["Games/All"], elsewhere.games)) fillMatch(row, game);
    // The newest on top
    const std::vector<LiveScoresOutput> news(
        elsewhere.events.rend() - static_cast<std::ptrdiff_t>(elsewhere.counter), elsewhere.events.rend());
    for (auto [row, event] : ui::rowsOf(overview["Games/Latest"], news)) {
        fillMatch(row, event);
        std::string player = fmt::format("{} {}", Player::GetShortName(event.playerID), event.eventTime + 1);
        if (event.goalEvent && event.type == Constants::CONST_GOALTYPE_OWNGOAL)
            player += " (" + GetText("player-own-goals") + ")";
        if (event.goalEvent && event.type == Constants::CONST_GOALTYPE_PENALTY)
            player += " (" + GetText("PenMarker") + ")";
        row["Player"].text(player).picture(event.goalEvent ? "icons/goal" : "icons/redcard");
    }
}

void MatchOverview::drawTable() {
    int position = 0;
    for (auto [row, club] : ui::rowsOf(overview["Table/Rows"], elsewhere.table)) {
        ++position;
        row.selected(club.clubID == Game::GetCurrentUserClubID());
        row["Position"].text(position);
        row["Arrow"].picture(position < club.StartPosition   ? "arrow1"
                             : position > club.StartPosition ? "arrow10"
                                                             : "arrowNeutral");
        row["Badge"].picture(ImageController::Club(club.clubID));
        row["Club"].text(Club::GetName(club.clubID));
        row["Played"].text(club.played);
        row["GoalDifference"].text(club.currentGoalDifference);
        row["Points"].text(club.currentPoints);
    }
}
