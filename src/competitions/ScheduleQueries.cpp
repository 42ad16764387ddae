#include "competitions/Fixture.h"
#include "competitions/Schedule.h"
#include "competitions/Season.h"
#include "core/CompetitionConstants.h"
#include "game/Game.h"

#include <algorithm>
#include <ranges>

using namespace Constants;

namespace {

template <class Test>
std::vector<FixtureRef> Where(const std::vector<FixtureSet>& schedule, Test wanted) {
    std::vector<FixtureRef> found;
    for (const FixtureSet& set : schedule) {
        for (FixtureRef fixture : set.Fixtures) {
            if (wanted(*fixture)) found.push_back(fixture);
        }
    }
    return found;
}

// The latest day first, each day in its own order.
template <class Test>
std::vector<FixtureRef> LatestFirst(const std::vector<FixtureSet>& schedule, Test wanted) {
    std::vector<FixtureRef> found;
    for (const FixtureSet& set : schedule | std::views::reverse) {
        for (FixtureRef fixture : set.Fixtures) {
            if (wanted(*fixture)) found.push_back(fixture);
        }
    }
    return found;
}

auto Unplayed(int type, int leagueID) {
    return [=](const Fixture& match) {
        return !match.isPlayed && match.competitiontype == type && match.competitionid == leagueID;
    };
}

template <class Test>
DateTime FirstDateOf(const std::vector<FixtureSet>& schedule, Test wanted) {
    for (const FixtureSet& set : schedule) {
        if (std::ranges::any_of(set.Fixtures, [&](FixtureRef fixture) { return wanted(*fixture); }))
            return set.Date;
    }
    return {};
}

DateTime Now() {
    return Game::instance->CurrentDate;
}

} // namespace

int Schedule::GetUnplayedScheduleIndex() const {
    const auto set = std::ranges::find_if(schedule, [](const FixtureSet& s) {
        return std::ranges::any_of(s.Fixtures,
                                   [](FixtureRef f) { return !f->isPlayed && IsFixtureForDisplay(*f); });
    });
    return set == schedule.end() ? 0 : static_cast<int>(set - schedule.begin());
}

int Schedule::GetPlayedScheduleIndex() const {
    for (int index = static_cast<int>(schedule.size()) - 1; index > 0; --index) {
        if (std::ranges::any_of(schedule[index].Fixtures,
                                [](FixtureRef f) { return f->isPlayed && IsFixtureForDisplay(*f); }))
            return index;
    }
    return 0;
}

std::vector<FixtureSet*> Schedule::getFixtureSetsForDateDay(DateTime time) {
    return GetFixtureSetsInDateRange(time.date(), time.date().addDays(1) - TimeSpan{1});
}

std::vector<FixtureSet*> Schedule::GetFixtureSetsInDateRange(DateTime startDate, DateTime endDate) {
    std::vector<FixtureSet*> sets;
    for (auto set = std::ranges::lower_bound(schedule, startDate, {}, &FixtureSet::Date);
         set != schedule.end() && set->Date <= endDate; ++set)
        sets.push_back(&*set);
    return sets;
}

FixtureRef Schedule::GetFixtureForClubOnDate(DateTime date, short clubId) {
    for (const FixtureSet* set : getFixtureSetsForDateDay(date)) {
        for (FixtureRef fixture : set->Fixtures) {
            if (fixture->IsForClub(clubId)) return fixture;
        }
    }
    return {};
}

FixtureRef Schedule::GetClubMatchScheduledNow(short clubid, DateTime thedate) {
    const FixtureSet* set = Game::instance->g_season->Schedule.getFixtureSetForDate(thedate, false);
    if (clubid == 0 || !set) return {};
    const auto match =
        std::ranges::find_if(set->Fixtures, [&](FixtureRef f) { return f->IsForClub(clubid); });
    return match == set->Fixtures.end() ? FixtureRef{} : *match;
}

DateTime Schedule::GetFirstMatchDateForCountry(int countryID) const {
    return FirstDateOf(schedule, [&](const Fixture& match) { return match.countryid == countryID; });
}
DateTime Schedule::GetFirstLeagueMatchDateForCountry(int countryID) const {
    return FirstDateOf(schedule, [&](const Fixture& match) {
        return match.countryid == countryID && match.competitiontype == CONST_COMPETITION_TYPE_LEAGUE;
    });
}
DateTime Schedule::GetLastMatchDateForCountry(int countryID) const {
    for (const FixtureSet& set : schedule | std::views::reverse) {
        if (std::ranges::any_of(set.Fixtures, [&](FixtureRef f) { return f->countryid == countryID; }))
            return set.Date;
    }
    return {};
}

std::span<const FixtureSet> Schedule::GetPlayedDays() const {
    const auto end = UnplayedScheduleDate == DateTime::min()
                         ? schedule.end()
                         : std::ranges::lower_bound(schedule, UnplayedScheduleDate, {}, &FixtureSet::Date);
    return {schedule.begin(), end};
}

// --- Play-offs

std::vector<FixtureRef> Schedule::GetAllPromotionPlayoffUnplayedFixtures(int leagueID) const {
    return LatestFirst(schedule, Unplayed(CONST_COMPETITION_TYPE_PROMOTION_PLAYOFF, leagueID));
}
std::vector<FixtureRef> Schedule::GetPromotionPlayoffUnplayedFixtures(int leagueID) const {
    std::vector<FixtureRef> fixtures = GetAllPromotionPlayoffUnplayedFixtures(leagueID);
    std::erase_if(fixtures, [](FixtureRef fixture) { return fixture->Time <= Now(); });
    return fixtures;
}
std::vector<FixtureRef> Schedule::GetRelegationPlayoffUnplayedFixtures(int leagueID) const {
    std::vector<FixtureRef> fixtures =
        LatestFirst(schedule, Unplayed(CONST_COMPETITION_TYPE_RELEGATION_PLAYOFF, leagueID));
    std::erase_if(fixtures, [](FixtureRef fixture) { return fixture->Time <= Now(); });
    return fixtures;
}
std::vector<FixtureRef> Schedule::GetRelegationPlayoffFixturesForLeague(int leagueID) const {
    std::vector<FixtureRef> fixtures =
        LatestFirst(schedule, Unplayed(CONST_COMPETITION_TYPE_RELEGATION_PLAYOFF, leagueID));
    std::erase_if(fixtures, [](FixtureRef fixture) {
        return fixture->homeClubId() != 0 && fixture->awayClubId() != 0;
    });
    return fixtures;
}

namespace {

std::vector<FixtureRef> PlayedLegs(const std::vector<FixtureSet>& schedule, int type, int leagueID,
                                   short club) {
    return Where(schedule, [&](const Fixture& match) {
        return match.isPlayed && match.competitiontype == type && match.competitionid == leagueID
               && match.IsForClub(club);
    });
}

} // namespace

std::vector<FixtureRef> Schedule::GetPromotionPlayoffPlayedLegs(int leagueID, short clubid) const {
    return PlayedLegs(schedule, CONST_COMPETITION_TYPE_PROMOTION_PLAYOFF, leagueID, clubid);
}
std::vector<FixtureRef> Schedule::GetRelegationPlayoffPlayedLegs(int leagueID, short clubid) const {
    return PlayedLegs(schedule, CONST_COMPETITION_TYPE_RELEGATION_PLAYOFF, leagueID, clubid);
}
