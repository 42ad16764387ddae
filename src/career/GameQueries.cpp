// What the rest of the program asks the career: matches, countries, money.
#include "competitions/Fixture.h"
#include "competitions/Season.h"
#include "core/CompetitionConstants.h"
#include "game/Game.h"
#include "players/PlayerData.h"
#include "world/Association.h"
#include "world/Bookkeeping.h"
#include "world/Club.h"
#include "world/LeagueData.h"
#include "world/ManagedClub.h"

#include <algorithm>
#include <cmath>

using namespace Constants;

namespace {

bool Matches(const Fixture& fixture, short clubid, int comptype) {
    return fixture.IsForClub(clubid) && (comptype == -1 || fixture.competitiontype == comptype);
}

// Monday begins a week; the first week of a year is the first with four of its days.
int WeekOfYear(DateTime date) {
    const int weekday = (static_cast<int>(date.dayOfWeek()) + 6) % 7; // Monday 0
    const int week = (date.dayOfYear() - 1 - weekday + 10) / 7;
    return week > 0 ? week : WeekOfYear(DateTime(date.year() - 1, 12, 31));
}

FirstFixtureDetails DetailsFor(short clubid, const Fixture& fixture, DateTime date) {
    const bool atHome = fixture.homeClubId() == clubid;
    return {date, atHome ? fixture.awayClubId() : fixture.homeClubId(), atHome ? "home" : "away",
            fixture.competitionid, fixture.competitiontype};
}

} // namespace

std::optional<NextFixtureInfo> Game::GetNextFixture(short clubid, int comptype) const {
    const std::vector<NextFixtureInfo> next = GetNextFixtureMultiple(1, clubid, comptype);
    if (next.empty()) return std::nullopt;
    return next.front();
}

std::vector<NextFixtureInfo> Game::GetNextFixtureMultiple(int amount, short clubid, int comptype) const {
    std::vector<NextFixtureInfo> next;
    if (clubid == 0) return next;
    for (const FixtureSet& set : g_season->Schedule.schedule) {
        if (set.Date < CurrentDate) continue;
        for (FixtureRef fixture : set.Fixtures) {
            if (static_cast<int>(next.size()) == amount) return next;
            if (!fixture->isPlayed && Matches(*fixture, clubid, comptype))
                next.push_back({0, set.Date, fixture});
        }
    }
    return next;
}

std::optional<NextFixtureInfo> Game::GetLastFixture(short clubid, int comptype) const {
    std::optional<NextFixtureInfo> last;
    if (clubid == 0) return last;
    for (const FixtureSet& set : g_season->Schedule.schedule) {
        if (set.Date >= CurrentDate) break;
        for (FixtureRef fixture : set.Fixtures) {
            if (Matches(*fixture, clubid, comptype)) last = NextFixtureInfo{0, set.Date, fixture};
        }
    }
    return last;
}

std::vector<NextFixtureInfo> Game::GetNextThisWeeksFixtures(short clubid, int comptype) const {
    std::vector<NextFixtureInfo> thisWeek;
    if (clubid == 0) return thisWeek;
    const int week = WeekOfYear(CurrentDate);
    for (const FixtureSet& set : g_season->Schedule.schedule) {
        for (FixtureRef fixture : set.Fixtures) {
            if (!Matches(*fixture, clubid, comptype)) continue;
            if (set.Date >= CurrentDate.addDays(8)) return thisWeek;
            if (WeekOfYear(set.Date) == week) thisWeek.push_back({0, set.Date, fixture});
        }
    }
    return thisWeek;
}

FixtureRef Game::ClubHasUnplayedMatchToday(short clubid) {
    return ClubHasUnplayedMatchOnDate(clubid, instance->CurrentDate);
}

FixtureRef Game::ClubHasUnplayedMatchOnDate(short clubid, DateTime thedate) {
    if (clubid == 0) return {};
    const DateTime day = thedate.date();
    for (const FixtureSet& set : instance->g_season->Schedule.schedule) {
        if (set.Date < day) continue;
        if (set.Date >= day.addDays(1)) break;
        for (FixtureRef fixture : set.Fixtures) {
            if (fixture->IsForClub(clubid) && !fixture->isPlayed) return fixture;
        }
    }
    return {};
}

std::vector<FirstFixtureDetails> Game::GetImportantFixtures(short clubid) const {
    constexpr int firstSet = 5;
    std::vector<FirstFixtureDetails> important;
    const std::vector<FixtureSet>& sets = g_season->Schedule.schedule;
    for (int i = firstSet; i < static_cast<int>(sets.size()); ++i) {
        for (FixtureRef fixture : sets[i].Fixtures) {
            if (!Matches(*fixture, clubid, CONST_COMPETITION_TYPE_LEAGUE)) continue;
            if (!Club::AreRivals(fixture->homeClubId(), fixture->awayClubId())) continue;
            important.push_back(DetailsFor(clubid, *fixture, sets[i].Date));
            break;
        }
    }
    return important;
}

std::vector<int> Game::getLeagueIDsForAssoc(int associd) const {
    std::vector<int> leagues;
    for (const auto& [id, league] : g_LeagueData) {
        if (league.AssociationID == associd) leagues.push_back(league.LeagueID);
    }
    return leagues;
}

double Game::getIncome() const {
    double income = 0;
    for (const BalanceSheet& sheet : CurrentManagedClub().BalanceSheets)
        income += Bookkeeping::TaxedIncome(sheet);
    return income;
}

double Game::getWeekIncome() const {
    const std::vector<BalanceSheet>& sheets = CurrentManagedClub().BalanceSheets;
    if (sheets.size() < 2) return 0;
    const BalanceSheet& lastFullWeek = sheets[sheets.size() - 2];
    return Bookkeeping::TaxedIncome(lastFullWeek) - lastFullWeek.Sponsor;
}

DateTime Game::getLastLoanDate(int clubID) const {
    return g_clubdata_lastloandate.get(clubID);
}
