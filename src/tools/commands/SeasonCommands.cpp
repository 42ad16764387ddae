// The calendar of the season, and the self-tests of a running career.
#include "tools/commands/Commands.h"

#include "competitions/CompetitionText.h"
#include "competitions/Season.h"
#include "core/DateText.h"
#include "game/Game.h"
#include "game/UI.h"
#include "tools/CareerTests.h"
#include "tools/MockInbox.h"
#include "world/Club.h"

#include <fmt/format.h>

#include <algorithm>
#include <cstdio>
#include <set>
#include <stdexcept>

using namespace commands;
using DebugController::DateWord;

namespace {

std::vector<FixtureRef> matchesOf(DateTime day) {
    std::vector<FixtureRef> matches;
    for (const FixtureSet& set : Game::instance->g_season->Schedule.schedule) {
        if (set.Date.date() == day.date())
            matches.insert(matches.end(), set.Fixtures.begin(), set.Fixtures.end());
    }
    return matches;
}

std::string kindOf(const std::vector<FixtureRef>& matches) {
    std::set<int> kinds;
    for (const FixtureRef match : matches) kinds.insert(match->competitiontype);
    return kinds.empty()      ? ""
           : kinds.size() > 1 ? "Various"
                              : Helpers::GetCompetitionTypeName(*kinds.begin());
}

DateTime monthOf(const Words& words) { // 2021-07, or this one
    const DateTime today = Game::instance->CurrentDate;
    int year = today.year(), month = today.month();
    const bool isRead = words.size() < 2 || std::sscanf(words[1].c_str(), "%4d-%2d", &year, &month) == 2;
    if (!isRead || month < 1 || month > 12) throw std::invalid_argument("A month, such as 2021-07");
    return {year, month, 1};
}

Finding Calendar(const Words& words) {
    const DateTime first = monthOf(words);
    const auto other = [&](int by) { return "calendar " + DateWord(first.addMonths(by)).substr(0, 7); };
    Finding finding{true, fmt::format("{} {}", Helpers::GetFullMonthName(first.month()), first.year())};
    finding.heads = {"Day", "Matches", "Kind"};
    finding.rows.push_back({{"Month before"}, other(-1)});
    for (DateTime day = first; day.month() == first.month(); day = day.addDays(1)) {
        const auto matches = matchesOf(day);
        finding.rows.push_back({{fmt::format("{} {}", Helpers::GetLongDayName(day.dayOfWeek()), day.day()),
                                 std::to_string(matches.size()), kindOf(matches)},
                                matches.empty() ? "" : "schedule " + DateWord(day)});
    }
    finding.rows.push_back({{"Month after"}, other(1)});
    return finding;
}

Finding daysMatches(const Words& words) {
    const DateTime day = DebugController::Date(words, 1);
    Finding finding{true, Helpers::GetCurrentDateString(day)};
    finding.heads = {"Kick-off", "Competition", "Home", "", "Away"};
    for (const FixtureRef match : matchesOf(day)) {
        finding.rows.push_back(
            {{Helpers::FormatTimeOnly(match->Time),
              Helpers::getCompetitionName(match->competitiontype, match->competitionid),
              Club::GetName(match->homeClubId()),
              match->isPlayed ? fmt::format("{} : {}", match->homeScore(), match->awayScore()) : "-",
              Club::GetName(match->awayClubId())}});
    }
    finding.text += "\n" + CareerTests::ScheduleFigures();
    return finding;
}

Finding Check(const Words&) {
    Finding all;
    for (const Finding& finding : CareerTests::RunAll()) {
        all.passed = all.passed && finding.passed;
        all.text += (all.text.empty() ? "" : "\n") + finding.text;
    }
    return all;
}

constexpr DebugCommand seasonCommands[] = {
    {"check", "check", "Tests players, fixtures and seasons of the career", true, Check},
    {"calendar", "calendar [year-month]", "A month with the number of its matches", true, Calendar},
    {"schedule", "schedule <date>", "Lists the matches of a day", true, daysMatches},
    {"leagues", "leagues", "Lists how many weeks each league needs", false,
     [](const Words&) {
         return Finding{true, CareerTests::LeagueSurvey()};
     }},
    {"mock_inbox", "mock_inbox", "Sends you every message that there is", true, [](const Words&) {
         const std::string failures = MockInbox::SendAll();
         UI::RefreshScreen();
         return Finding{failures.empty(), failures + "They are in the inbox and in the world news"};
     }}};

} // namespace

std::span<const DebugCommand> commands::Season() {
    return seasonCommands;
}
