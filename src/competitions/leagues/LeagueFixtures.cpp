// A league's season on the calendar: who plays whom, on which day, at which hour.
#include "competitions/Fixture.h"
#include "competitions/FixtureTable.h"
#include "competitions/Season.h"
#include "competitions/cups/Cup.h"
#include "competitions/leagues/ChosenLeague.h"
#include "core/Calendar.h"
#include "core/CompetitionConstants.h"
#include "data/FixtureData.h"
#include "data/StaticDatabase.h"
#include "game/Game.h"
#include "platform/Log.h"
#include "world/Association.h"
#include "world/Club.h"
#include "world/CountryData.h"
#include "world/LeagueData.h"

#include <algorithm>
#include <bit>
#include <numeric>
#include <utility>

using namespace Constants;

namespace {

struct LeagueWeekNumInfo {
    int WeekNum;
    WeekNumType Type;
    auto operator<=>(const LeagueWeekNumInfo&) const = default;
};

// The weeks in which the league plays; empty for a league that follows the common calendar.
std::vector<LeagueWeekNumInfo> ReadLeagueDatesData(int leagueID) {
    std::vector<LeagueWeekNumInfo> weeks;
    for (const LeagueScheduleRec& row : StaticDatabase::Get().All<LeagueScheduleRec>()) {
        if (row.leagueId != leagueID) continue;
        for (byte week : row.week) {
            if (week == 0) break;
            weeks.push_back({week, row.isMidweek ? WeekNumType::Midweek : WeekNumType::Weekend});
        }
    }
    std::ranges::stable_sort(weeks);
    if (std::ranges::adjacent_find(weeks) != weeks.end()) {
        Debug::LogError("ReadLeagueDatesData() error. Duplicate data detected for league: "
                        + std::to_string(leagueID));
    }
    return weeks;
}

// The days that belong to the country's main cup.
std::vector<DateTime> MainCupDates(int association) {
    const auto clubs = static_cast<unsigned>(Association::GetClubList(association).size());
    const int rounds = std::bit_width(std::max(clubs, 1u) - 1);
    std::vector<DateTime> dates;
    DateTime date = Cup::GetMainCupFirstRoundDate(association, rounds);
    for (int round = 0; round < rounds; ++round) {
        dates.push_back(date.date());
        date = Cup::GetMainCupNextRoundDate(date);
    }
    return dates;
}

// --- The days of the matchdays

class LeagueCalendar {
  public:
    LeagueCalendar(const LeagueData& league, std::vector<LeagueWeekNumInfo> playingWeeks, DateTime startdate)
        : league(league), matchdays(league.NumRounds * (league.NumTeams - 1)), weeks(std::move(playingWeeks)),
          seasonStart(startdate), date(startdate.addDays(21).addHours(15)) {
        if (weeks.empty()) cupDates = MainCupDates(league.AssociationID);
    }

    int NumMatchdays() const { return matchdays; }
    bool HasWeeks() const { return !weeks.empty(); }
    DateTime Date() const { return date; }

    DateTime DateOf(int matchday) {
        if (!weeks.empty()) {
            if (matchday < static_cast<int>(weeks.size())) {
                const LeagueWeekNumInfo& week = weeks[matchday];
                date = Helpers::GetDateFromWeekNum(seasonStart, week.WeekNum,
                                                   week.Type == WeekNumType::Midweek, DayOfWeek::Wednesday);
            } else {
                Debug::LogError("League.Init error for league " + std::to_string(league.LeagueID));
            }
            return date;
        }
        while (std::ranges::count(cupDates, date.date())) date = date.addDays(7);
        return date = date.date().addHours(15);
    }

    // Without weeks of its own: on Saturdays, with some midweek rounds late in a long season.
    void MoveOn(int matchday) {
        if (!weeks.empty()) return;
        TakeWinterBreak();
        if (league.Division == 0) {
            date = date.addDays(7);
        } else if (midweek) {
            date = date.addDays(3);
            midweek = false;
        } else if (const DateTime wednesday = NextWednesday(); PlaysMidweek(matchday, wednesday)) {
            date = wednesday.date().addHours(20);
            midweek = true;
        } else {
            date = date.addDays(7);
        }
    }

  private:
    const LeagueData& league;
    int matchdays;
    std::vector<LeagueWeekNumInfo> weeks;
    std::vector<DateTime> cupDates;
    DateTime seasonStart, date;
    bool breakTaken = false, midweek = false;

    int BreakWeeks() const { return std::min<int>(league.SeasonOneBreakLength, 8); }

    void TakeWinterBreak() {
        if (breakTaken || BreakWeeks() == 0 || Helpers::GetWeekOfYear(date) != league.SeasonOneBreak) return;
        date = date.addDays(7 * BreakWeeks());
        breakTaken = true;
    }

    DateTime NextWednesday() const {
        const int days =
            (static_cast<int>(DayOfWeek::Wednesday) - static_cast<int>(date.dayOfWeek()) + 7) % 7;
        return date.addDays(days);
    }

    // More matches than Saturdays are left before the clubs' world cup, in mid-December
    bool IsBehind(int matchday) const {
        const int weeks = (DateTime(date.year(), 12, 15) - date).days() / 7;
        const auto forCup = std::ranges::count_if(cupDates, [&](DateTime day) { return day > date; });
        return matchdays - 1 - matchday > weeks - forCup;
    }

    bool PlaysMidweek(int matchday, DateTime wednesday) const {
        if (matchday == matchdays - 2) return false;
        const int week = (wednesday.day() - 1) / 7 + 1;
        // A season that is named after one year ends in it, even when it begins in March.
        if (seasonStart.month() > 2 && Association::IsSingleYearSeason(league.AssociationID))
            return week == 1 && IsBehind(matchday);
        const int weeksNeeded = matchdays + 3 + BreakWeeks();
        const int density = weeksNeeded < 41 ? 1 : weeksNeeded < 47 ? 2 : 3;
        if (matchday + 3 <= (matchdays + 3) / density) return false;
        return week == 1 || (week == 4 && density == 3 && league.Division != 1);
    }
};

// --- The hours of one matchday

class MatchdayHours {
  public:
    MatchdayHours(const std::string& country, short onSunday, short onMonday)
        : country(country), onSunday(onSunday), onMonday(onMonday) {}

    // From Saturday at 15:00 to where television wants the match.
    DateTime Place(const Fixture& match, DateTime saturday) {
        const auto at = [&](int day, int hour) {
            ++count[day];
            return saturday.date().addDays(day).addHours(hour);
        };
        if (country == "ITA") return count[0] < 2 ? at(0, 17) : at(1, 15);
        if (country == "ESP") {
            if (count[2] < 2) return at(2, 20);
            if (count[0] < 4) return at(0, count[0] % 2 == 0 ? 16 : 20);
            return at(1, count[1] % 2 == 0 ? 12 : 20);
        }
        if (match.IsForClub(onSunday) || Club::AreRivals(match.homeClubId(), match.awayClubId()))
            return at(1, 16);
        return match.IsForClub(onMonday) ? at(2, 20) : at(0, 15);
    }

  private:
    const std::string& country;
    short onSunday, onMonday;
    std::array<int, 3> count{}; // on Saturday, Sunday and Monday
};

// Television takes the first matches of a matchday for its Monday: not those of the same club for weeks.
FixtureData::Matchday InTurn(FixtureData::Matchday matches, int matchday) {
    std::ranges::rotate(matches, matches.begin() + matchday * 3 % static_cast<int>(matches.size()));
    return matches;
}

DateTime AvoidChristmas(DateTime time, int association) {
    if (time.month() != 12 || time.day() != 25) return time;
    const auto move = [&](int days, DayOfWeek day) {
        return time.date().addDays(days).addHours(Schedule::getCountryKickOffTime(association, day));
    };
    switch (time.dayOfWeek()) {
    case DayOfWeek::Saturday:
        return move(1, DayOfWeek::Sunday);
    case DayOfWeek::Sunday:
        return move(-1, DayOfWeek::Saturday);
    case DayOfWeek::Monday:
        return move(-2, DayOfWeek::Saturday);
    case DayOfWeek::Wednesday:
        return time.addDays(1);
    default:
        return time;
    }
}

// --- Play-offs wait for their clubs

void AddPlayoffs(const LeagueData& league, int type, int perLeg, int round, DateTime lastMatchday) {
    Game& game = *Game::instance;
    for (int days : {3, 7}) {
        const DateTime leg = Schedule::AtUsualHour(lastMatchday.addDays(days));
        for (int i = 0; i < perLeg; ++i) {
            game.g_season->Schedule.AddFixture(game.g_fixtures->Add({.dateoffset = round,
                                                                     .countryid = league.AssociationID,
                                                                     .competitiontype = type,
                                                                     .competitionid = league.LeagueID}),
                                               leg);
        }
    }
}

// Weeks after the last matchday, but over before the next season begins.
DateTime DelayPlayoffs(const LeagueData& league, DateTime date) {
    constexpr int Duration = 14; // days from the last matchday to the final, and some more
    const int year = date.year() + (date.month() < league.SeasonOneStart ? 0 : 1);
    const DateTime nextSeason(year, league.SeasonOneStart, 1);
    DateTime late = date.addDays(35);
    while (late > date && late.addDays(Duration) >= nextSeason) late = late.addDays(-7);
    return late;
}

void CreatePlayoffGames(const LeagueData& league, int round, DateTime date) {
    constexpr int LatePlayoffs = 67; // a league whose season goes on after its last matchday
    if (league.NumPlayoffPromoted == 4) {
        const DateTime day = league.LeagueID == LatePlayoffs ? DelayPlayoffs(league, date) : date;
        AddPlayoffs(league, CONST_COMPETITION_TYPE_PROMOTION_PLAYOFF, 2, round, day);
    }
    if (league.NumPlayoffRelegated == 2)
        AddPlayoffs(league, CONST_COMPETITION_TYPE_RELEGATION_PLAYOFF, 1, round, date);
}

// The league's record of last season, or a new one behind the others of its association.
ChosenLeague& RecordFor(const LeagueData& league) {
    std::vector<ChosenLeague>& leagues = Game::instance->g_season->Leagues;
    auto behind = leagues.end();
    for (auto other = leagues.begin(); other != leagues.end(); ++other) {
        if (other->AssocID() != league.AssociationID) continue;
        if (other->Division() == league.Division) return *other;
        behind = std::next(other);
    }
    ChosenLeague created;
    created.LeagueDataID = league.LeagueID;
    return *leagues.insert(behind, created);
}

} // namespace

void ChosenLeague::Init(int leagueID, DateTime startdate, bool useInitialClubIDs,
                        const std::string& seasonID) {
    Game& game = *Game::instance;
    LeagueData& data = game.g_LeagueData.at(leagueID);
    data.Honours.remove(static_cast<short>(Season::GetEndYear(seasonID)));
    ChosenLeague& league = RecordFor(data);
    league.LeagueDataID = static_cast<short>(leagueID);

    const int teams = data.NumTeams;
    std::vector<byte> draw = CreateRangedList<byte>(teams);
    Shuffle(draw, game.Random);
    std::ranges::copy(draw, league.ClubIX.begin());
    if (useInitialClubIDs) std::copy_n(data.ClubIDs.begin(), teams, league.ClubID.begin());
    std::array<short, MaxClubs> clubAt{}; // place in the template -> club
    for (int i = 0; i < teams; ++i) clubAt[draw[i]] = league.ClubID[i];

    std::vector<LeagueWeekNumInfo> weeks = ReadLeagueDatesData(leagueID);
    const int turns = static_cast<int>(weeks.size());
    if (turns > 0 && turns % (teams - 1) == 0) // careers of earlier versions remember fewer meetings
        data.NumRounds = static_cast<byte>(turns / (teams - 1));
    const FixtureData::Template& pairings = FixtureData::GetFixtureArray(teams, data.NumRounds);
    const std::string country = CountryData::GetCode(data.AssociationID);
    LeagueCalendar calendar(data, std::move(weeks), startdate);
    for (int matchday = 0; matchday < calendar.NumMatchdays(); ++matchday) {
        const DateTime date = calendar.DateOf(matchday);
        const bool last = matchday == calendar.NumMatchdays() - 1;
        MatchdayHours hours(country, league.ClubID[matchday % teams], league.ClubID[(matchday + 1) % teams]);
        for (const FixtureData::Pairing& pairing : InTurn(pairings.at(matchday), matchday)) {
            const FixtureRef fixture = game.g_fixtures->Add({.dateoffset = matchday + 4,
                                                             .countryid = data.AssociationID,
                                                             .competitiontype = CONST_COMPETITION_TYPE_LEAGUE,
                                                             .competitionid = leagueID,
                                                             .finalCompetitionFixture = last});
            fixture->setClubIds(clubAt.at(pairing.home), clubAt.at(pairing.away));
            DateTime time = date;
            if (last) {
                time = date.addDays(1).addHours(1);
            } else if (date.dayOfWeek() == DayOfWeek::Saturday) {
                time = hours.Place(*fixture, date);
            } else if (date.dayOfWeek() == DayOfWeek::Wednesday && !calendar.HasWeeks()) {
                time = date.date().addHours(20);
            }
            game.g_season->Schedule.AddFixture(fixture, AvoidChristmas(time, data.AssociationID));
        }
        calendar.MoveOn(matchday);
    }
    CreatePlayoffGames(data, teams / 2 + 1, calendar.Date());
    league.GeneratePredictedLeagueStandings();
}
