#include "competitions/Schedule.h"

#include "competitions/Fixture.h"
#include "competitions/GameHealthCheck.h"
#include "competitions/Season.h"
#include "competitions/cups/Cup.h"
#include "competitions/leagues/LeagueTables.h"
#include "competitions/matchday/EngineQuick.h"
#include "competitions/matchday/Matchday.h"
#include "core/Calendar.h"
#include "core/CompetitionConstants.h"
#include "game/Game.h"
#include "platform/Log.h"
#include "world/Club.h"
#include "world/CountryData.h"

#include <fmt/format.h>

#include <algorithm>
#include <ranges>

using namespace Constants;

namespace {

Game& CareerNow() {
    return *Game::instance;
}

void Earlier(DateTime& cursor, DateTime date) {
    if (cursor == DateTime::min() || date < cursor) cursor = date;
}

bool HasClubs(const Fixture& match) {
    return match.homeClubId() != 0 && match.awayClubId() != 0;
}

void CheckKickOff(const Fixture& match, DateTime time) {
    const bool weekend = time.dayOfWeek() == DayOfWeek::Saturday || time.dayOfWeek() == DayOfWeek::Sunday;
    if (time.hour() != 0 && (weekend || time.hour() == 20)) return;
    Debug::LogError(
        fmt::format("ERROR: Schedule::AddFixture() - {}(ID:{}) v {}(ID:{}) at the wrong time: {}-{:02}-{:02} "
                    "{:02}:{:02}",
                    Club::GetName(match.homeClubId()), match.homeClubId(), Club::GetName(match.awayClubId()),
                    match.awayClubId(), time.year(), time.month(), time.day(), time.hour(), time.minute()));
}

// The associations without a match left of which the test speaks.
template <class Test>
std::vector<int> Finished(std::vector<int> associations, const std::vector<FixtureSet>& schedule,
                          Test counts) {
    for (const FixtureSet& set : schedule | std::views::reverse) {
        if (associations.empty()) break;
        for (FixtureRef fixture : set.Fixtures) {
            const Fixture& match = *fixture;
            if (!match.isPlayed && match.homeClubId() != 0 && counts(match))
                std::erase(associations, match.countryid);
        }
    }
    return associations;
}

void Remove(std::vector<int>& from, const std::vector<int>& these) {
    std::erase_if(from, [&](int association) { return std::ranges::count(these, association) > 0; });
}

void FinishLeagues(const std::vector<int>& associations) {
    for (int association : associations) {
        GameHealthCheck::state.LeaguePlayoffDrawSuccess[association] = false;
        Season::ProcessLeaguePlayoffs(association, false);
        GameHealthCheck::state.LeaguePlayoffDrawSuccess[association] = true;
        CareerNow().g_season->CountriesAwaitingAwards.push_back(association);
    }
}

} // namespace

bool FixtureSet::ContainsGameFor(short clubid) const {
    return std::ranges::any_of(Fixtures, [&](FixtureRef f) { return f->isPlayed && f->IsForClub(clubid); });
}

// --- Adding and removing

FixtureSet* Schedule::getFixtureSetForDate(DateTime time, bool createFixtureSet) {
    const auto place = std::ranges::lower_bound(schedule, time, {}, &FixtureSet::Date);
    if (place != schedule.end() && place->Date == time) return &*place;
    return createFixtureSet ? &*schedule.insert(place, {.Date = time}) : nullptr;
}

void Schedule::AddFixture(FixtureRef fixture, DateTime desiredTime) {
    CheckKickOff(*fixture, desiredTime);
    getFixtureSetForDate(desiredTime, true)->Fixtures.push_back(fixture);
    fixture->Time = desiredTime;
    HasNewMatches = true;
    UpdateUnplayedFixtureDate(*fixture);
    UpdateUnplayedFixtureDateForManagedClub(*fixture);
}

void Schedule::RemoveFixture(FixtureRef fixture, DateTime dateTime) {
    FixtureSet* set = dateTime == DateTime::min() ? nullptr : getFixtureSetForDate(dateTime, false);
    if (!set || std::erase(set->Fixtures, fixture) == 0) {
        for (FixtureSet& other : schedule) {
            if (std::erase(other.Fixtures, fixture)) break;
        }
    }
    UpdateUnplayedFixtureDateForDisplayAndManagedClub(UnplayedScheduleDate); // without the one he is playing
}

void Schedule::RemoveFixturesForCountry(int countryId) {
    for (FixtureSet& set : schedule)
        std::erase_if(set.Fixtures, [&](FixtureRef fixture) { return fixture->countryid == countryId; });
    std::erase_if(schedule, [](const FixtureSet& set) { return set.Fixtures.empty(); });
    UpdateUnplayedFixtureDateForDisplayAndManagedClub(CareerNow().CurrentDate);
}

void Schedule::RemoveAllFixtures() {
    schedule.clear();
    UnplayedScheduleDate = UnplayedScheduleDateForDisplay = UnplayedScheduleDateForManagedClub = {};
}

void Schedule::UpdateAssociationForArrangedFriendlies(short managedClubID, int countryID) {
    for (FixtureSet& set : schedule) {
        for (FixtureRef fixture : set.Fixtures) {
            if (!fixture->IsForClub(managedClubID)) continue;
            if (fixture->competitiontype == CONST_COMPETITION_TYPE_LEAGUE) return;
            if (fixture->competitiontype == CONST_COMPETITION_TYPE_FRIENDLY && !fixture->isPlayed)
                fixture->countryid = countryID;
        }
    }
}

// Nobody plays in his league the day before or after a continental night.
void Schedule::RescheduleLeagueFixtureIfRequired(short clubId, DateTime euroMatchDate) {
    const int association = Club::GetAssociationID(clubId);
    const auto move = [&](std::initializer_list<int> fromDays, int toDays, DayOfWeek day) {
        for (int days : fromDays) {
            for (const FixtureSet* set : getFixtureSetsForDateDay(euroMatchDate.addDays(days))) {
                for (FixtureRef fixture : set->Fixtures) {
                    if (fixture->competitiontype != CONST_COMPETITION_TYPE_LEAGUE
                        || !fixture->IsForClub(clubId))
                        continue;
                    RemoveFixture(fixture, fixture->Time);
                    return AddFixture(fixture, euroMatchDate.date().addDays(toDays).addHours(
                                                   getCountryKickOffTime(association, day)));
                }
            }
        }
    };
    if (euroMatchDate.dayOfWeek() == DayOfWeek::Tuesday) move({-1, -2}, -3, DayOfWeek::Saturday);
    if (euroMatchDate.dayOfWeek() == DayOfWeek::Thursday) move({2}, 3, DayOfWeek::Sunday);
}

int Schedule::getCountryKickOffTime(int countryId, DayOfWeek dayOfWeek) {
    struct Hours {
        int sunday, saturday;
    };
    const std::string code = CountryData::GetCode(countryId);
    const Hours hours = code == "ITA" ? Hours{15, 17} : code == "ESP" ? Hours{20, 20} : Hours{16, 15};
    switch (dayOfWeek) {
    case DayOfWeek::Sunday:
        return hours.sunday;
    case DayOfWeek::Saturday:
        return hours.saturday;
    case DayOfWeek::Monday:
        return 20;
    default:
        return 15;
    }
}

DateTime Schedule::AtUsualHour(DateTime day) {
    const bool weekend = day.dayOfWeek() == DayOfWeek::Saturday || day.dayOfWeek() == DayOfWeek::Sunday;
    return day.date().addHours(weekend ? CONST_FIXTURE_HOUR_SATURDAY : CONST_FIXTURE_HOUR_WEEKDAY);
}

// --- Cursors

// Matches of the user's country, of the continent, and his own: a club from abroad may have invited him.
bool Schedule::IsFixtureForDisplay(const Fixture& fixture) {
    const short user = Game::GetCurrentUserClubID();
    return fixture.competitiontype == CONST_COMPETITION_TYPE_CONTINENTAL
           || fixture.countryid == CareerNow().ManagedCountry || (user != 0 && fixture.IsForClub(user));
}

void Schedule::UpdateUnplayedFixtureDate(const Fixture& fixture) {
    Earlier(UnplayedScheduleDate, fixture.Time);
    if (IsFixtureForDisplay(fixture)) Earlier(UnplayedScheduleDateForDisplay, fixture.Time);
}

void Schedule::UpdateUnplayedFixtureDateForManagedClub(const Fixture& fixture) {
    const short user = Game::GetCurrentUserClubID();
    if (user != 0 && fixture.IsForClub(user) && fixture.Time != DateTime::min() && !fixture.isPlayed)
        Earlier(UnplayedScheduleDateForManagedClub, fixture.Time);
}

void Schedule::UpdateUnplayedFixtureDateForDisplayAndManagedClub(DateTime startingAt) {
    const short user = Game::GetCurrentUserClubID();
    UnplayedScheduleDateForDisplay = UnplayedScheduleDateForManagedClub = {};
    for (auto set = std::ranges::lower_bound(schedule, startingAt, {}, &FixtureSet::Date);
         set != schedule.end(); ++set) {
        for (FixtureRef fixture : set->Fixtures) {
            if (fixture->isPlayed) continue;
            if (IsFixtureForDisplay(*fixture)) Earlier(UnplayedScheduleDateForDisplay, fixture->Time);
            if (user != 0 && fixture->IsForClub(user))
                Earlier(UnplayedScheduleDateForManagedClub, fixture->Time);
        }
        if (UnplayedScheduleDateForDisplay != DateTime::min()
            && (user == 0 || UnplayedScheduleDateForManagedClub != DateTime::min()))
            return;
    }
}

bool Schedule::UnplayedMatchExistsForDisplay() const {
    return UnplayedScheduleDateForDisplay != DateTime::min()
           && CareerNow().CurrentDate >= UnplayedScheduleDateForDisplay;
}

// --- Playing

void Schedule::PlayQuickly(FixtureRef fixture, DateTime date) {
    const SeededDraw draw(CareerNow().Random, Matchday::MatchSeed(*fixture, date));
    Fixture::PreFixture(fixture, date);
    EngineQuick::PlayFixture(fixture, date);
    Fixture::PostMatch(fixture, date);
}

void Schedule::BringUpToDate() {
    const DateTime now = CareerNow().CurrentDate;
    const short user = Game::GetCurrentUserClubID();
    // Sets may be added while matches are played: places are found anew by date.
    for (DateTime due = UnplayedScheduleDate;;) {
        const auto set = std::ranges::lower_bound(schedule, due, {}, &FixtureSet::Date);
        if (set == schedule.end() || set->Date > now) break;
        const DateTime date = set->Date;
        const auto next = std::next(set);
        if (next != schedule.end()) {
            UnplayedScheduleDate = next->Date;
            UpdateUnplayedFixtureDateForDisplayAndManagedClub(next->Date);
        } else {
            UnplayedScheduleDate = UnplayedScheduleDateForDisplay = UnplayedScheduleDateForManagedClub = {};
        }
        for (std::size_t i = 0; i < getFixtureSetForDate(date, true)->Fixtures.size(); ++i) {
            const FixtureRef fixture = getFixtureSetForDate(date, true)->Fixtures[i];
            const bool usersMatchOfThisHour = user != 0 && fixture->IsForClub(user) && fixture->Time >= now;
            if (!fixture->isPlayed && HasClubs(*fixture) && !usersMatchOfThisHour) PlayQuickly(fixture, date);
        }
        due = date + TimeSpan{1};
    }
    FinishWhatIsComplete();
}

// Play-offs come first: they keep a season open.
void Schedule::FinishWhatIsComplete() {
    Helpers::calculateTableEntries(); // with the matches that have just been played
    const Season& season = *CareerNow().g_season;
    std::vector<int> leagues = CareerNow().ChosenCountries;
    Remove(leagues, season.CountriesBetweenSeasons);
    Remove(leagues, season.CountriesLeaguesComplete);
    for (int association : leagues) Season::CrownChampions(association);
    FinishLeagues(Finished(leagues, schedule, [](const Fixture& match) {
        return match.competitiontype == CONST_COMPETITION_TYPE_LEAGUE;
    }));

    std::vector<int> seasons = CareerNow().ChosenCountries;
    Remove(seasons, season.CountriesBetweenSeasons);
    for (const Cup& cup : season.Cups) {
        if (cup.InCup.size() > 1) std::erase(seasons, cup.AssocID);
    }
    for (int association : Finished(seasons, schedule, [](const Fixture&) { return true; }))
        Season::ProcessEndOfSeason(association);
}
