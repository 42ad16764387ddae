// Leagues, cups, continental nights and friendlies are drawn up one by one, and some fall on each other.
// After each draw those that lie too close together find another day, so that everybody has two clear days
// between his matches, and Christmas at home.
#include "competitions/Fixture.h"
#include "competitions/Season.h"
#include "competitions/continental/ContinentalStages.h"
#include "core/CompetitionConstants.h"
#include "game/Game.h"
#include "world/Club.h"
#include "world/CountryData.h"

#include <algorithm>
#include <array>
#include <cstdlib>
#include <map>
#include <optional>
#include <utility>
#include <vector>

using namespace Constants;

namespace {

constexpr int DaysApart = 3; // from one match to the next

int DayOf(DateTime time) {
    return (time - DateTime::min()).days();
}

bool IsAtHomeForChristmas(int country, DateTime day) {
    constexpr int Eve = 24, BoxingDay = 26;
    if (day.month() != 12 || day.day() < Eve || day.day() > BoxingDay) return false;
    const std::string code = CountryData::GetCode(country);
    if (code == "ENG" || code == "SCO") return day.day() != BoxingDay;
    return code != "TUR" && code != "CHN" && code != "JPN" && code != "KOR";
}

// A league gives way to the cups, a country's cup to the continent, and a friendly to everybody: it comes
// last.
constexpr std::array GiveWay = {CONST_COMPETITION_TYPE_LEAGUE, CONST_COMPETITION_TYPE_PROMOTION_PLAYOFF,
                                CONST_COMPETITION_TYPE_RELEGATION_PLAYOFF, CONST_COMPETITION_TYPE_CUP,
                                CONST_COMPETITION_TYPE_FRIENDLY};

// By then a cup's round must be over and the next one drawn.
DateTime NextRoundOf(const Fixture& match) {
    constexpr int DaysForDraw = 3;
    if (match.competitiontype == CONST_COMPETITION_TYPE_CUP) {
        if (const Cup* cup = Game::instance->g_season->GetCupFromID(match.competitionid)) {
            for (const Turn& turn : cup->Turns) {
                if (turn.Date.date() > match.Time.date()) return turn.Date.date().addDays(-DaysForDraw);
            }
            return DateTime::max();
        }
    }
    return match.Time.date().addDays(DaysApart + 1);
}

class Diaries {
  public:
    Diaries(DateTime first, DateTime last) : firstDay(DayOf(first)), days(DayOf(last) - firstDay + 1) {
        KeepPlayOffsFree();
    }

    void Enter(const Fixture& match) {
        for (short club : match.clubId) ++CountOn(club, DayOf(match.Time));
        if (match.competitiontype != CONST_COMPETITION_TYPE_LEAGUE) return;
        auto& [first, last] = seasons[match.competitionid];
        if (first == DateTime::min()) first = match.Time.date();
        last = match.Time.date();
    }

    // To the nearest other match of one of its clubs, and no more than matters.
    int DaysToNext(const Fixture& match, DateTime time) {
        const int today = DayOf(time), own = DayOf(match.Time);
        for (int away = 0; away < DaysApart; ++away) {
            for (int day : {today - away, today + away}) {
                for (short club : match.clubId) {
                    if (CountOn(club, day) > (day == own)) return away; // its own day stands there, too
                }
            }
        }
        return DaysApart;
    }

    // The nearest day on which it is far enough from others; the next best one where none is.
    std::optional<DateTime> FindDay(const Fixture& match, DateTime tomorrow) {
        const bool isLeague = match.competitiontype == CONST_COMPETITION_TYPE_LEAGUE;
        const int farthest = isLeague ? 120 : 8; // days
        const DateTime first =
            isLeague ? std::max(tomorrow, seasons.at(match.competitionid).first) : tomorrow;
        const DateTime last = isLeague ? seasons.at(match.competitionid).second : NextRoundOf(match);
        const bool isHoliday = IsAtHomeForChristmas(match.countryid, match.Time);
        int best = isHoliday ? 0 : DaysToNext(match, match.Time);
        std::optional<DateTime> found;
        for (int distance = 1; distance <= farthest && best < DaysApart; ++distance) {
            for (int days : {distance, -distance}) {
                const DateTime day = match.Time.date().addDays(days);
                if (day < first || day >= last || IsAtHomeForChristmas(match.countryid, day)) continue;
                const int next = DaysToNext(match, day);
                if (next <= best) continue;
                best = next;
                found = day;
            }
        }
        return found;
    }

    void Move(const Fixture& match, std::optional<DateTime> to) {
        for (short club : match.clubId) {
            --CountOn(club, DayOf(match.Time));
            if (to) ++CountOn(club, DayOf(*to));
        }
    }

  private:
    int firstDay, days;
    std::vector<std::vector<byte>> matches;               // by club and day
    std::map<int, std::pair<DateTime, DateTime>> seasons; // of the leagues: next and last day
    byte nothing = 0;

    // The evenings on which those may play who want to reach the continent's groups: known before the draw
    void KeepPlayOffsFree() {
        for (const auto& [id, competition] : Game::instance->g_continentalCompetitions) {
            if (competition.Status != ContinentalCompStatus::Qualifiers
                || competition.qualifiersConfig.size() < 2)
                continue;
            for (int leg : {0, 1}) {
                const int day = DayOf(ContinentalStages::RoundDate(competition.qualifiersConfig.at(1), leg));
                for (short club : competition.qualifiers.InCup) ++CountOn(club, day);
                for (short club : competition.playoffAutoQualifyClubs) ++CountOn(club, day);
            }
        }
    }

    byte& CountOn(short club, int day) {
        const int place = day - firstDay;
        if (place < 0 || place >= days) return nothing = 0; // nobody plays then
        if (club >= std::ssize(matches)) matches.resize(club + 1);
        if (matches[club].empty()) matches[club].resize(days);
        return matches[club][place];
    }
};

bool IsMovable(const Fixture& match, DateTime tomorrow) {
    return !match.isPlayed && match.Time >= tomorrow && match.homeClubId() != 0 && match.awayClubId() != 0
           && (match.competitiontype != CONST_COMPETITION_TYPE_LEAGUE || !match.finalCompetitionFixture);
}

DateTime KickOffOn(DateTime day, const Fixture& match) {
    const DayOfWeek weekday = day.dayOfWeek();
    const bool isWeekend = weekday == DayOfWeek::Saturday || weekday == DayOfWeek::Sunday;
    return isWeekend && match.competitiontype == CONST_COMPETITION_TYPE_LEAGUE
               ? day.addHours(Schedule::getCountryKickOffTime(match.countryid, weekday))
               : Schedule::AtUsualHour(day);
}

} // namespace

void Schedule::KeepMatchesApart() {
    if (!HasNewMatches) return;
    const DateTime tomorrow = Game::instance->CurrentDate.date().addDays(1);
    const auto coming =
        std::ranges::lower_bound(schedule, tomorrow.addDays(-DaysApart), {}, &FixtureSet::Date);
    if (coming == schedule.end()) return;
    Diaries diaries(coming->Date, schedule.back().Date);
    std::map<int, std::vector<FixtureRef>> matches; // by type
    for (auto set = coming; set != schedule.end(); ++set) {
        for (FixtureRef match : set->Fixtures) {
            matches[match->competitiontype].push_back(match);
            if (match->competitiontype != CONST_COMPETITION_TYPE_FRIENDLY) diaries.Enter(*match);
        }
    }
    for (int type : GiveWay) {
        if (type == CONST_COMPETITION_TYPE_FRIENDLY) {
            for (FixtureRef match : matches[type]) diaries.Enter(*match);
        }
        for (FixtureRef match : matches[type]) {
            if (!IsMovable(*match, tomorrow)
                || (diaries.DaysToNext(*match, match->Time) >= DaysApart
                    && !IsAtHomeForChristmas(match->countryid, match->Time)))
                continue;
            const std::optional<DateTime> day = diaries.FindDay(*match, tomorrow);
            const bool isCancelled = !day && type == CONST_COMPETITION_TYPE_FRIENDLY;
            if (!day && !isCancelled) continue;
            diaries.Move(*match, day);
            RemoveFixture(match, match->Time);
            if (day) AddFixture(match, KickOffOn(*day, *match));
        }
    }
    HasNewMatches = false;
}
