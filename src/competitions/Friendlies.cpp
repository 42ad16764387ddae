/*
 * Adds and removes single friendlies of the user's club on the season's calendar. A day is judged
 * by the matches around it, the match itself is made by PreSeason::CreateFixture, and each change
 * to the calendar ends with the reminders being set up again.
 */
#include "competitions/Friendlies.h"

#include "competitions/PreSeason.h"
#include "competitions/Season.h"
#include "competitions/matchday/Matchday.h"
#include "core/CompetitionConstants.h"
#include "game/Game.h"
#include "online/NotificationController.h"
#include "world/Association.h"

using namespace Constants;

// Nobody comes, or may come, who plays for points on one of the days around it.
static bool IsNearSeriousMatch(short club, DateTime day) {
    constexpr int RestDays = 2;
    // Both ends count: for the 10th, the 8th to the 12th must be free of such matches, while one
    // on the 13th does no harm.
    for (int days = -RestDays; days <= RestDays; ++days) {
        const FixtureRef match =
            Game::instance->g_season->Schedule.GetFixtureForClubOnDate(day.addDays(days), club);
        if (match && match->competitiontype != CONST_COMPETITION_TYPE_FRIENDLY) return true;
    }
    return false;
}

// Another match may be the next one now.
static void RemindAnew() {
    // Otherwise the reminder of a cancelled friendly could still go out.
    NotificationController::CancelScheduledNotificationsByType(NotificationController::TYPE_MATCH_FRIENDLY);
    Matchday::ScheduleNextMatchReminders();
}

bool Friendlies::IsPossibleOn(DateTime day) {
    constexpr int DaysAfterSeasonStart = 14;
    const int association = Game::GetCurrentUserClubAssociation();
    const DateTime start =
        Association::GetSeasonStartDate(association, Association::GetCurrentSeasonID(association)).date();
    // Today is too late, and the last day counts: a season that starts on 1 July allows Wednesdays
    // and Saturdays up to 15 July.
    return day.date() > Game::instance->CurrentDate.date() && day.date() >= start
           && day.date() <= start.addDays(DaysAfterSeasonStart)
           && (day.dayOfWeek() == DayOfWeek::Wednesday || day.dayOfWeek() == DayOfWeek::Saturday)
           && !IsNearSeriousMatch(Game::GetCurrentUserClubID(), day);
}

bool Friendlies::Arrange(short opponent, DateTime day) {
    if (IsNearSeriousMatch(opponent, day) || IsNearSeriousMatch(Game::GetCurrentUserClubID(), day))
        return false;
    Schedule& schedule = Game::instance->g_season->Schedule;
    if (schedule.GetFixtureForClubOnDate(day, Game::GetCurrentUserClubID())) return false;
    // Only a friendly can be found here, as the first check has turned down any other match of the
    // opponent's on that day.
    if (const FixtureRef other = schedule.GetFixtureForClubOnDate(day, opponent)) {
        schedule.RemoveFixture(other, other->Time); // we are more interesting
    }
    const bool midweek = day.dayOfWeek() == DayOfWeek::Wednesday;
    PreSeason::CreateFixture(
        Game::GetCurrentUserClubAssociation(), Game::GetCurrentUserClubID(), opponent,
        day.date().addHours(midweek ? CONST_FIXTURE_HOUR_WEEKDAY : CONST_FIXTURE_HOUR_SATURDAY));
    RemindAnew();
    return true;
}

bool Friendlies::Cancel(FixtureRef friendly) {
    if (friendly->Time.date() <= Game::instance->CurrentDate.date()) return false;
    Game::instance->g_season->Schedule.RemoveFixture(friendly, friendly->Time);
    RemindAnew();
    return true;
}
