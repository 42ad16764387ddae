// One league of the world as a competition that lasts: its size, its rules, its clubs of the coming season
// and its champions. The season that is being played is a ChosenLeague.
#pragma once

#include "core/DateTime.h"
#include "core/Dictionary.h"
#include "core/Numbers.h"
#include "platform/Fields.h"

#include <algorithm>
#include <string>
#include <vector>

class WorldRow;

class LeagueData {
  public:
    short LeagueID = 0;
    std::string Name;
    std::string PhotoFilename;
    short AssociationID = 0;
    byte Division = 0; // 1 is the top division
    byte NumPromoted = 0;
    byte NumRelegated = 0;
    byte NumPlayoffPromoted = 0;
    byte NumPlayoffRelegated = 0;
    byte NumRounds = 0; // how often each pair of clubs meets: 2, 3 or 4
    byte NumTeams = 0;
    byte TransferTier = 0;
    byte SeasonOneStart = 0;       // month
    byte SeasonOneEnd = 0;         // month; SeasonTwoEnd goes before it when that is set
    byte SeasonOneBreak = 0;       // week of the year in which the winter break starts, 0 for none
    byte SeasonOneBreakLength = 0; // weeks
    byte SeasonTwoEnd = 0;
    std::vector<short> ClubIDs;       // of the coming season
    Dictionary<short, short> Honours; // year in which the season ended -> champion, the latest last
    std::vector<short> internationalTransferLeaguePartners;
    byte OrigAverageRating = 0; // at the start of the career
    int RatingOfDay = 0;        // what GetRatingQuick has found on that day
    DateTime RatingDay;
    FIELDS(LeagueID, Name, PhotoFilename, AssociationID, Division, NumPromoted, NumRelegated,
           NumPlayoffPromoted, NumPlayoffRelegated, NumRounds, NumTeams, TransferTier, SeasonOneStart,
           SeasonOneEnd, SeasonOneBreak, SeasonOneBreakLength, SeasonTwoEnd, ClubIDs, Honours,
           internationalTransferLeaguePartners, OrigAverageRating, RatingOfDay, RatingDay)

    LeagueData() = default;
    // An unplayable league comes without honours.
    LeagueData(const WorldRow& row, std::vector<short> clubIDs, const std::vector<short>& honours);

    void LoadNamePack(const std::string& name, const std::string& photoFile);
    bool IsLeagueValidTransferPartner(int otherLeagueId) const;
    // Who ends there or above goes up, or plays for it: the last promoted place is that of the play-offs.
    int LastPlaceOnTheWayUp() const { return NumPromoted + std::max(0, NumPlayoffPromoted - 1); }
    // Below it one goes down, or plays to stay up: of two clubs that do, one goes down.
    int LastSafePlace() const { return NumTeams - NumRelegated - NumPlayoffRelegated / 2; }
    int EndMonth() const { return SeasonTwoEnd != 0 ? SeasonTwoEnd : SeasonOneEnd; }

    static bool IsLeagueLicensed(int leagueID); // its pictures come from another set

    // By league id; leagues that can be played are searched first.
    static std::string GetName(int leagueID);
    static std::string GetLogoFilename(int leagueID);
    static LeagueData& GetLeagueData(int leagueID); // throws for an unknown id
    static LeagueData* GetLeague(int leagueID);     // playable only, or null
    static LeagueData* GetLeague(int division, int associationID, bool includeUnplayable);
    static short GetDivision(int leagueID); // -1 when it can't be played
    static int GetAssocID(int leagueID);    // -1 for none
    static std::vector<LeagueData*> GetAllPlayableAndUnplayableLeagueData();
    static short GetLastWinnerClubID(int leagueID); // 0 without honours
    static std::string GetLastWinnerClubName(int leagueID);
    static std::vector<short> GetTopRatedClubsForLeague(int leagueID, int count);

    static int GetRating(int leagueID); // mean rating of its clubs
    static void Init(int leagueID);     // notes the rating at the start of the career
    static int GetRatingOrig(int leagueID);
    static int GetRatingQuick(int leagueID); // computed once a day
};

namespace LeagueList {
void PostStaticLoad();             // links leagues, clubs and transfer partners, once all are read
void LoadStaticSQLiteData();       // transfer partners; also after a career was loaded
int GetLeaguePosition(int clubID); // from 1; 0 for none
void RecalcFanbaseSize();
} // namespace LeagueList

// What happens to the leagues of the career's countries.
namespace ChosenCountriesManager {
void InitLeagueFinances(int associationID); // on the day its transfer window shuts
} // namespace ChosenCountriesManager
