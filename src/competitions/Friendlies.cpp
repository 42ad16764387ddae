#include "competitions/Friendlies.h"

#include "competitions/PreSeason.h"
#include "competitions/Season.h"
#include "core/CompetitionConstants.h"
#include "game/Game.h"
#include "world/Association.h"

using namespace Constants;

bool Friendlies::IsPossibleOn(DateTime day) {
    constexpr int DaysAfterSeasonStart = 14;
    const int association = Game::GetCurrentUserClubAssociation();
    const DateTime start =
        Association::GetSeasonStartDate(association, Association::GetCurrentSeasonID(association)).date();
    return day.date() > Game::instance->CurrentDate.date() && day.date() >= start
           && day.date() <= start.addDays(DaysAfterSeasonStart)
           && (day.dayOfWeek() == DayOfWeek::Wednesday || day.dayOfWeek() == DayOfWeek::Saturday);
}

bool Friendlies::Arrange(short opponent, DateTime day) {
    Schedule& schedule = Game::instance->g_season->Schedule;
    if (const FixtureRef other = schedule.GetFixtureForClubOnDate(day, opponent)) {
        if (other->competitiontype != CONST_COMPETITION_TYPE_FRIENDLY) return false;
        schedule.RemoveFixture(other, other->Time); // we are more interesting
    }
    const bool midweek = day.dayOfWeek() == DayOfWeek::Wednesday;
    PreSeason::CreateFixture(
        Game::GetCurrentUserClubAssociation(), Game::GetCurrentUserClubID(), opponent,
        day.date().addHours(midweek ? CONST_FIXTURE_HOUR_WEEKDAY : CONST_FIXTURE_HOUR_SATURDAY));
    return true;
}

bool Friendlies::Cancel(FixtureRef friendly) {
    if (friendly->Time.date() <= Game::instance->CurrentDate.date()) return false;
    Game::instance->g_season->Schedule.RemoveFixture(friendly, friendly->Time);
    return true;
}
