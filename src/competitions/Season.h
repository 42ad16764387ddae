// The running season of all countries: its leagues, its cups, its calendar, and how a season begins and ends.
#pragma once

#include "competitions/Fixture.h"
#include "competitions/Schedule.h"
#include "competitions/SeasonLog.h"
#include "competitions/cups/Cup.h"
#include "competitions/leagues/ChosenLeague.h"
#include "platform/Fields.h"

#include <optional>
#include <string>
#include <vector>

class Season {
  public:
    std::string SeasonID = "NOT_INITIALISED"; // of the association whose season began last
    std::vector<ChosenLeague> Leagues;        // of one association together, in the order of divisions
    std::vector<Cup> Cups;                    // likewise
    class Schedule Schedule;
    std::vector<int> CountriesBetweenSeasons;
    std::vector<int> CountriesLeaguesComplete; // whose play-offs are set up
    std::vector<int> CountriesAwaitingAwards;  // whose leagues have been played to their end
    SeasonIDStringManager seasonIdStringManager;
    FIELDS(SeasonID, Leagues, Cups, Schedule, CountriesBetweenSeasons, CountriesLeaguesComplete,
           CountriesAwaitingAwards, seasonIdStringManager)

    Cup* GetCupFromID(int compid);
    void CreateSeasonID(const std::string& seasonId);
    int FindCurrentSeasonID() const { return seasonIdStringManager.FindID(SeasonID); }
    ChosenLeague* GetLeague(int leagueID); // null for none

    static std::string GetCurrentSeasonID(); // of the user's association
    static bool IsBetweenSeasons();          // likewise
    static std::string GetNextSeasonID(const std::string& seasonid);
    static std::string GetPreviousSeasonID(const std::string& seasonid);
    static int GetStartYear(const std::string& seasonid);
    static int GetEndYear(const std::string& seasonid);
    static bool IsFirstSeason(const std::string& seasonId = "", int assocId = -1);
    static bool IsFirstDayOfNewSeason();

    static void NewSeasonProcess(); // once a year for the players of the world
    static void NewSeason(const std::string& seasonID, int assocID, DateTime startDate,
                          bool useInitialClubIDs);
    static std::optional<FirstFixtureDetails> GetFirstFixtureDetails(short clubID);
    static void processNewSeasonManagedClub(int assocID);
    static void CrownChampions(int countryID); // on the last match day of its leagues
    static void ProcessLeaguePlayoffs(int countryID, bool getPastFixtures);
    static void ProcessEndOfSeason(int countryID);
    static bool HasRemainingFixturesThisSeason();

    // The logs of past seasons
    static SeasonLog& CreateOrGetSeasonLog(int associd, const std::string& seasonid);
    static const SeasonLog* FindSeasonLog(int associd, const std::string& seasonid); // null for none
    static bool SeasonLogExists(int associd, const std::string& seasonid) {
        return FindSeasonLog(associd, seasonid);
    }
    static bool IsSeasonLogValid(int countryID, const SeasonLog& log);
    static void FixBrokenSeasonLog(int countryID, SeasonLog& log);
    static void ProcessSeasonLog(int countryID, SeasonLog& log); // promotion and relegation
    static void ProcessContinentalSeasonLog();
};
