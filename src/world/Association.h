// A country's association: who is banned from its matches, when its seasons start, and what belongs to it.
// A season id is text, "2021" or "2020/2021"; its first four characters are the year in which it starts.
#pragma once

#include "core/DateTime.h"
#include "core/Dictionary.h"
#include "platform/Fields.h"

#include <string>
#include <vector>

class ChosenLeague;
class Cup;
class LeagueData;

struct MatchBanHistory {
    DateTime Date;  // on which he was banned
    int Length = 0; // matches
    FIELDS(Date, Length)
};

class Association {
  public:
    Dictionary<int, int> MatchBan; // player id -> domestic matches that he still sits out
    Dictionary<int, std::vector<::MatchBanHistory>> MatchBanHistory; // of this season, the oldest first
    FIELDS(MatchBan, MatchBanHistory)

    struct FirstSeasonDetails {
        std::string SeasonID;
        DateTime StartDate;
    };

    static LeagueData* GetTopDivision(int associationID); // null for none
    static bool IsSingleYearSeason(int associationID);
    static FirstSeasonDetails GetFirstSeasonDetails(int associationID);
    static DateTime GetSeasonStartDate(int associationID, const std::string& seasonID);
    static std::vector<std::string> GetAllSeasonIDsForDate(int associationID, DateTime date); // oldest first
    static std::string GetSeasonIDForDate(int associationID, DateTime date); // empty before the first one
    static std::string GetCurrentSeasonID(int associationID);
    static void CreateAndInit(int associationID); // stores a new record and starts its first season
    static void NewSeason(int associationID);

    static std::vector<short> GetClubList(int associationID);
    static std::vector<int> GetAllPlayerList(int associationID); // in the order of the world's players
    static std::vector<int> GetPlayerList(int associationID);    // squad by squad
    static std::vector<ChosenLeague*> GetAllLeagues(int associationID);
    static int GetNumberOfDivisions(int associationID);
    static std::vector<Cup*> GetAllCups(int associationID);
    static std::vector<short> GetTopDivisionClubs(int associationID);
};
