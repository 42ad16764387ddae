// Seasons on the calendar of a whole continent: who plays too often, who at Christmas, and for how long
// nobody does.
#include "Measure.h"
#include "competitions/Season.h"
#include "core/CompetitionConstants.h"
#include "core/DateText.h"
#include "driver/Career.h"
#include "world/Association.h"
#include "world/Club.h"
#include "world/CountryData.h"
#include "world/LeagueData.h"

#include <cstdlib>
#include <map>

namespace {

struct Played {
    int type, competition;
    FixtureRef match;
};

using Diary = std::map<DateTime, Played>; // a club's days with a match

struct Calendar {
    std::map<short, Diary> clubs;
    std::map<int, std::map<std::string, DateTime>> lastDays; // of a league, by season

    void Enter(DateTime from, DateTime to) {
        for (const FixtureSet* set : Game::instance->g_season->Schedule.GetFixtureSetsInDateRange(from, to)) {
            for (FixtureRef match : set->Fixtures) {
                if (!match->isPlayed) continue;
                for (short club : match->clubId) {
                    const Played played{match->competitiontype, match->competitionid, match};
                    const auto day = clubs[club].insert({set->Date.date(), played}).first;
                    twiceADay += day->second.match != match;
                }
                if (match->competitiontype == Constants::CONST_COMPETITION_TYPE_LEAGUE)
                    lastDays[match->competitionid][Association::GetCurrentSeasonID(match->countryid)] =
                        set->Date;
            }
        }
    }

    int twiceADay = 0;
};

bool IsChristmas(DateTime day) {
    return day.month() == 12 && day.day() >= 24 && day.day() <= 26;
}

void PrintClashes(const Calendar& calendar) {
    std::map<std::string, std::map<std::string, int>> counts;
    for (const auto& [club, diary] : calendar.clubs) {
        const std::string country = CountryData::GetCode(Club::GetAssociationID(club));
        const std::pair<const DateTime, Played>* before = nullptr;
        for (const auto& day : diary) {
            counts[country]["christmas"] += IsChristmas(day.first);
            if (before) {
                const int days = (day.first - before->first).days();
                counts[country]["next_day"] += days == 1;
                counts[country]["short_rest"] += days == 2;
                if (days < 3) {
                    std::printf("  %s %s: %d of %d, then %d of %d after %d\n", Club::GetName(club).c_str(),
                                Helpers::GetCurrentDateString(day.first).c_str(), before->second.type,
                                before->second.competition, day.second.type, day.second.competition, days);
                }
            }
            before = &day;
        }
    }
    Print("twice_a_day", calendar.twiceADay / 2.0, "clubs");
    for (const auto& [country, kinds] : counts) {
        std::printf("%s", country.c_str());
        for (const auto& [kind, count] : kinds) std::printf("  %s %d", kind.c_str(), count);
        std::printf("\n");
    }
}

// The longest time without any match of a league's clubs.
void PrintPauses(const Calendar& calendar) {
    for (const auto& [league, seasons] : calendar.lastDays) {
        const LeagueData& data = LeagueData::GetLeagueData(league);
        std::map<DateTime, int> days;
        for (const auto& [club, diary] : calendar.clubs) {
            if (Club::GetLeagueDataId(club) != league) continue;
            for (const auto& [day, match] : diary) ++days[day];
        }
        DateTime before, from;
        double longest = 0;
        for (const auto& [day, matches] : days) {
            const double pause = before == DateTime::min() ? 0 : (day - before).totalDays();
            if (pause > longest) {
                longest = pause;
                from = before;
            }
            before = day;
        }
        std::printf("%s %d: pause of %.0f days from %s; last days",
                    CountryData::GetCode(data.AssociationID).c_str(), data.Division, longest,
                    Helpers::GetCurrentDateString(from).c_str());
        for (const auto& [season, day] : seasons)
            std::printf(" %s", Helpers::GetCurrentDateString(day).c_str());
        std::printf("\n");
    }
}

} // namespace

// bench/run calendar [country] [seasons] [seed]
int main(int count, char** arguments) {
    const char* country = count > 1 ? arguments[1] : "ENG";
    const int seasons = count > 2 ? std::atoi(arguments[2]) : 3;
    const int seed = count > 3 ? std::atoi(arguments[3]) : 1;
    driver::LoadWorld();
    driver::StartCareer(driver::StrongestClub(country), seed);
    const Game& game = *Game::instance;
    const DateTime end = game.StartDate.addYears(seasons);
    Calendar calendar;
    while (game.CurrentDate < end) {
        // Before the night in which the last season's matches are dropped.
        const DateTime from = game.CurrentDate;
        driver::Continue();
        calendar.Enter(from.addDays(-1), game.CurrentDate);
    }
    PrintClashes(calendar);
    PrintPauses(calendar);
}
