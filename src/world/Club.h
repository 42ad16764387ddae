// One club of the football world, and every question that is asked about a club by its id. Club 0 stands for
// "no club" (free agents, unattached staff); the common questions answer for it and for unknown ids too.
#pragma once

#include "core/Colour.h"
#include "core/DateTime.h"
#include "core/Numbers.h"
#include "game/FixtureRef.h"
#include "platform/Fields.h"
#include "platform/Held.h"

#include <optional>
#include <string>
#include <vector>

class LeagueData;
class PlayerSquad;
class TransferProfile;
class TransferTransactionsManager;
class WorldRow;
enum class MatchResult;

// One row of a club's season as the screens and the rules read it.
struct ClubScheduleInfo {
    DateTime Date;
    FixtureRef Fixture;
    int CompetitionType = 0;
    std::string CompetitionName;
    int CompetitionID = 0;
    std::string LocSymbol; // home, away or the final
    short OpponentID = 0;
    std::string OpponentName;
    short HomeScore = 0;
    short AwayScore = 0;
    short HomeClubID = 0;
    short AwayClubID = 0;
    bool Played = false;
    int CountryID = 0;
};

// A club's place in a strength ranking.
struct ClubRating {
    short ClubID = 0;
    byte Rating = 0;
    FIELDS(ClubID, Rating)
};

class Club {
  public:
    short ClubDataID = 0; // the id of name packs, pictures and fixed tables
    std::string Name;
    short CountryDataID = 0;
    short AssociationID = 0;
    short LeagueID = 0;
    short StadiumDataID = 0; // a key of g_StadiumData
    byte RGYBCode = 0;       // chemistry colour, 0 to 3
    int ManagerID = 0;
    short YearFounded = 0;
    std::string HomeColour1, HomeColour2, AwayColour1, AwayColour2; // six hex digits each
    std::string LogoFilename;
    short KitID = 0;
    short AwayKitID = 0;
    std::string KitDesignFilename, KitDesignAwayFilename;
    byte Reputation = 0; // up to 20
    int OrigFanbase = 0;
    int CurrentFanbase = 0;
    std::string ShortName;
    std::vector<short> Rivals;
    std::vector<short> BitterRivals;
    bool RichOwners = false;
    byte TeamFormation = 0;
    byte TacklingStyle = 0;
    byte Mentality = 0;
    byte PassingStyleID = 0;
    byte AttackingStyle = 0;
    byte TempoID = 0;
    byte PressingID = 0;
    short Captain = 0;
    short ViceCaptain = 0;
    byte CoEfficient = 0; // continental coefficient
    byte winTally = 0;    // wins in a row under the user
    byte unbeatenTally = 0;
    std::vector<byte> AvailableSquadNo; // shirt numbers 1 to 99 that nobody wears
    byte OrigAverageRating = 0;
    byte Ambition = 0; // what its best eleven should be worth now; 0: as when the career began
    std::vector<short> TopPlayers;
    DateTime LastTransferOutDate;
    DateTime LastTransferInDate;
    byte transferTier = 0;         // 1 is the strongest; 0 for clubs of leagues that can't be played
    std::vector<int> transferlist; // player ids
    Held<TransferProfile> profile;
    Held<TransferTransactionsManager> transferTransactionsManager;
    FIELDS(ClubDataID, Name, CountryDataID, AssociationID, LeagueID, StadiumDataID, RGYBCode, ManagerID,
           YearFounded, HomeColour1, HomeColour2, AwayColour1, AwayColour2, LogoFilename, KitID, AwayKitID,
           KitDesignFilename, KitDesignAwayFilename, Reputation, OrigFanbase, CurrentFanbase, ShortName,
           Rivals, BitterRivals, RichOwners, TeamFormation, TacklingStyle, Mentality, PassingStyleID,
           AttackingStyle, TempoID, PressingID, Captain, ViceCaptain, CoEfficient, winTally, unbeatenTally,
           AvailableSquadNo, OrigAverageRating, Ambition, TopPlayers, LastTransferOutDate, LastTransferInDate,
           transferTier, transferlist, profile, transferTransactionsManager)

    Club();
    Club(const Club& other);
    Club& operator=(const Club& other);
    ~Club();
    explicit Club(const WorldRow& row);

    void AssignValidFormationID(); // replaces a withdrawn default formation
    void InitLeagueData(const LeagueData& league);
    void LoadNamePack(const std::string& name, const std::string& shortName, const std::string& fileUrl);
    void SetSquadNoAvailability(byte squadNo, bool available);
    void removePlayerFromClubTransferList(int playerId, bool isManagedClub);

    static void InitRGYBCodes(); // chemistry colours of a new career
    static void SetSquadNoAvailablity(short clubid, byte squadNo, bool available);
    static std::vector<byte>* GetAvailableSquadNo(short clubid); // null for an unknown club
    static void PostMatch(short clubID, MatchResult result);     // the user's streaks
    static void populateTransferList(short clubid);
    static void RetirePlayer(int playerId, short clubId, bool refreshClub);

    // --- Who and where (Club.cpp)
    static std::string GetName(int ID, bool appendClubID = false);
    static std::string GetShortName(int ID); // at most three letters
    static std::string GetLogoFilename(int ID);
    static short GetClubDataID(int ID);
    static byte GetReputation(int ID);
    static short GetCountryDataID(int clubID);
    static short GetAssociationID(int clubID); // 2 for the clubless
    static short GetLeagueDataId(int clubID);  // -1 for none
    static short GetStadiumDataID(int ID);
    static byte GetDivision(int clubID); // 0 is the top division, 255 a league that can't be played
    static int GetClubsLeagueNumTeams(int ID);
    static bool GetRichOwners(int clubid);
    static byte GetRGYBCode(int clubID);
    static int GetManagerID(int clubID); // 0 is the user, -1 nobody
    static std::optional<int> GetContinentID(int clubID);
    static bool isClubActive(int clubId);
    static bool AreRivals(short clubid1, short clubid2);
    static bool AreBitterRivals(short clubid1, short clubid2);
    static Colour GetHomePrimaryColour(int clubid);
    static int GetKitStyle(int kitID);

    // --- Squad and staff (ClubSquad.cpp)
    static constexpr int MIN_NUM_GOALKEEPERS = 2;
    static constexpr int MIN_NUM_DEFENDERS = 5;
    static constexpr int MIN_NUM_MIDFIELDERS = 5;
    static constexpr int MIN_NUM_FORWARDS = 4;
    static PlayerSquad* GetPlayers(short clubid); // null for a club without a squad
    static int GetNumPlayers(short ID);
    static std::vector<int> GetPlayersInclLoanedOut(short clubid);
    static std::vector<int> GetLoanedOutPlayers(short clubId);
    static std::vector<int> GetUnassignedPlayers(short clubid); // without a shirt number
    static std::vector<int> GetTopPlayers(short clubid, short numTopPlayers);
    static int GetCurrentInjuryCount(short clubId);
    static bool CheckMaxFirstTeam(short clubID); // room for another first-team player
    static bool CheckMinFirstTeam(short clubID); // one can be spared
    static bool WillBuyPlayers(short clubId, DateTime oneWeekAgo);
    static bool WillSellPlayers(short clubId);
    static int numberOfPlayersrequiredForPosition(short clubid, int position);
    static void EnsureSquadAdequatePosition(short clubId, int playerPos); // after a sale
    // Newcomers for those who can't play the match. When it is played, they have missed it.
    static void SquadHealthCheck(short clubId, FixtureRef fixture, bool isPlayed = false);
    static std::vector<int> GetStaff(short clubid, int stafftype);

    // --- Strength and expectations (ClubStrength.cpp)
    static constexpr int TopClubAverageRating = 93;
    struct ClubMinMaxRating {
        int Min = 0;
        int Max = 0;
    };
    static byte GetAverageRating(short clubid, bool forceAccuratePlayerRating = false);
    static float GetAverageRatingPrecise(short clubid);
    static byte GetAverageRatingOrig(short clubid);
    static int GetAmbition(short clubid);                      // the rating of the eleven that it can pay for
    static void ReviewAmbition(short clubid, int divisionsUp); // once a year; -1: it went down
    static byte GetTopFifteenTeamRating(short clubid, int chosenPlayers);
    static ClubMinMaxRating GetPlayersMaxMinRating(short clubid, int idxfrom, int idxto);
    static byte GetAveragePotenial(short clubid);
    static int GetAverageAge(short clubid);
    static bool AreSimilarRatedTeams(short clubid1, short clubid2);
    static short GetNumberOfLeagueGamesPlayed(short clubId);          // -1 without a league
    static byte GetPredictedLeaguePosition(short clubId);             // from 0: so many clubs are stronger
    static byte GetPredictedLeaguePosition(short clubId, int rating); // with a squad of that rating
    static byte GetSquadRating(short clubId);                         // of the fifteen best
    static bool IsKeyGame(short clubid1, short clubid2);
    static int GetClubPerformanceInLeague(short clubId); // 1 above expectation, -1 below

    // --- Money, fans and size (ClubMoney.cpp)
    static int GetWages(short clubID); // a week, players and staff
    static int GetPlayerWages(short clubid);
    static int GetStaffWages(short clubID); // of everybody else
    static int GetAverageWages(short clubid);
    static std::vector<int> GetTop5Earners(short clubid);
    static double GetSquadValue(short clubid);
    static float GetAverageSquadValue(short clubID);
    static int GetTakeoverPrice(short clubid);
    static double GetSeasonProfits(short clubid, bool viewIncome, int homeMatches);
    static int GetFanbaseSize(short clubid);
    static void RecalcFanbaseSize(short clubid);
    static int GetAttendance(short clubID);
    static int GetSizeOfClub(short clubid); // 0 to 10

    // --- Schedule and results (ClubSchedule.cpp)
    struct PlayedFixtureDetails {
        DateTime fixturetime;
        FixtureRef fixture;
    };
    static std::vector<ClubScheduleInfo> GetSchedule(short clubid);
    static std::vector<int> CountHomeMatches(const std::vector<short>& league); // of each of its clubs
    static std::vector<ClubScheduleInfo> GetFixturesInRange(short clubID, DateTime dateFrom, DateTime dateTo);
    static std::vector<FixtureRef> GetFullFixturesInRange(short clubID, DateTime dateFrom, DateTime dateTo);
    static std::vector<ClubScheduleInfo> GetLastNumberOfPlayedFixtures(short clubID, int numFixtures);
    static bool DidWinLastMatch(short clubId);
    static int GetTotalPointsFromLastGames(const std::vector<ClubScheduleInfo>& clubsSchedule, short clubID);
    static std::vector<PlayedFixtureDetails> GetPlayedFixtures(short clubid, DateTime startdate,
                                                               DateTime enddate);
    static short GetNumberOfGamesPlayedThisSeason(short clubid);
    static int GetYouthPlayedMinutes(const std::string& seasonID); // for the user's club
};
