// The calendar of all matches of the season. Three cursors remember what comes next, so that an idle hour of
// the clock costs nothing.
#pragma once

#include "core/DateTime.h"
#include "game/FixtureRef.h"
#include "platform/Fields.h"

#include <span>
#include <vector>

// All matches that kick off at one time.
struct FixtureSet {
    DateTime Date;
    std::vector<FixtureRef> Fixtures;
    FIELDS(Date, Fixtures)

    bool ContainsGameFor(short clubid) const; // played ones only
};

class Schedule {
  public:
    std::vector<FixtureSet> schedule;            // by date, no two with the same
    DateTime UnplayedScheduleDate;               // the minimum date: nothing is left to play
    DateTime UnplayedScheduleDateForDisplay;     // of matches that the user is shown
    DateTime UnplayedScheduleDateForManagedClub; // of the user's club
    bool HasNewMatches = true;                   // which may lie too close to others
    FIELDS(schedule, UnplayedScheduleDate, UnplayedScheduleDateForDisplay, UnplayedScheduleDateForManagedClub,
           HasNewMatches)

    void AddFixture(FixtureRef fixture, DateTime desiredTime);
    FixtureSet* getFixtureSetForDate(DateTime time, bool createFixtureSet);
    void RemoveFixture(FixtureRef fixture, DateTime dateTime = {});
    void RemoveFixturesForCountry(int countryId);
    void RemoveAllFixtures();
    void UpdateAssociationForArrangedFriendlies(short managedClubID, int countryID);
    void RescheduleLeagueFixtureIfRequired(short clubId, DateTime euroMatchDate);
    void KeepMatchesApart(); // gives matches that lie too close together another day
    static int getCountryKickOffTime(int countryId, DayOfWeek dayOfWeek);
    static DateTime
    AtUsualHour(DateTime day); // of cups and play-offs: in the afternoon, or a weekday's evening

    void UpdateUnplayedFixtureDate(const Fixture& fixture);
    void UpdateUnplayedFixtureDateForManagedClub(const Fixture& fixture);
    void UpdateUnplayedFixtureDateForDisplayAndManagedClub(DateTime startingAt);
    static bool IsFixtureForDisplay(const Fixture& fixture);
    bool UnplayedMatchExistsForDisplay() const;

    void BringUpToDate(); // plays what is due, but not the user's match of this hour
    static void PlayQuickly(FixtureRef fixture, DateTime date);

    int GetUnplayedScheduleIndex() const; // places in `schedule`
    int GetPlayedScheduleIndex() const;
    std::vector<FixtureSet*> getFixtureSetsForDateDay(DateTime time);
    FixtureRef GetFixtureForClubOnDate(DateTime date, short clubId);
    static FixtureRef GetClubMatchScheduledNow(short clubid, DateTime thedate);
    std::vector<FixtureSet*> GetFixtureSetsInDateRange(DateTime startDate, DateTime endDate);
    DateTime GetFirstMatchDateForCountry(int countryID) const;
    DateTime GetFirstLeagueMatchDateForCountry(int countryID) const;
    DateTime GetLastMatchDateForCountry(int countryID) const;
    std::span<const FixtureSet> GetPlayedDays() const; // up to the next match that is to be played
    std::vector<FixtureRef> GetPromotionPlayoffUnplayedFixtures(int leagueID) const; // after now
    std::vector<FixtureRef> GetAllPromotionPlayoffUnplayedFixtures(int leagueID) const;
    std::vector<FixtureRef> GetRelegationPlayoffUnplayedFixtures(int leagueID) const;
    std::vector<FixtureRef> GetRelegationPlayoffFixturesForLeague(int leagueID) const; // with a club missing
    std::vector<FixtureRef> GetPromotionPlayoffPlayedLegs(int leagueID, short clubid) const;
    std::vector<FixtureRef> GetRelegationPlayoffPlayedLegs(int leagueID, short clubid) const;

  private:
    void FinishWhatIsComplete(); // leagues, then whole seasons
};
