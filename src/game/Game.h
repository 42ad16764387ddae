// One career: every table of the football world as the career has changed it, the running season, the user's
// club and the clock. Copying a Game copies the whole career; records name each other by id and never by
// pointer.
//
// This header only names the records. Who reads one includes its header, so a subject can grow without
// anybody else being built again: a new one is a record of its own, Held here.
#pragma once

#include "core/DateTime.h"
#include "core/Dictionary.h"
#include "core/RNG.h"
#include "game/FixtureRef.h"
#include "platform/Fields.h"
#include "platform/Held.h"
#include "platform/Routine.h"

#include <array>
#include <memory>
#include <optional>
#include <string>
#include <vector>

class Association;
class Club;
class ContinentalComp;
class CountryData;
class CupData;
class FacilityManager;
class FixtureTable;
class InjuredPlayers;
class JobApplicationManager;
class LeagueData;
class ManagedClub;
class ManagedClubProfile;
class ManagerData;
class PlayerCareerStats;
class PlayerConcernsScheduler;
class PlayerRespawnProfile;
class PlayerSquad;
class Scouting;
class Season;
class Staff;
class StadiumData;
class TasklistManager;
class TrainingDrillManager;
class TrainingManager;
class Transfers;
class UsersChallenge;
class YouthManager;
struct CareerHistory;
struct FirstFixtureDetails;
struct LeagueFinances;
struct MatchInHand;
struct NextFixtureInfo;
struct PlayerData;
struct ScheduledMessage;
struct SeasonLog;
struct StadiumPiece;
struct TransferBid;

class Game {
  public:
    Game(); // these are long: every record's own are in them, and only one file should compile them
    Game(const Game& other);
    Game& operator=(const Game& other);
    ~Game();

    static constexpr const char* GameName = "Dugmoor D";
    static constexpr int MaxHoursToProgress = 72; // a press of Continue moves the clock by at most 71 hours
    static const DateTime GameStartDate;          // 1 July 2020: the date of the world data

    static std::unique_ptr<Game> instance; // the career, or the world before one is chosen
    static class Rand Rand;                // for draws that need not repeat; seeded from the clock

    // --- The career and its clock
    int Seed = 0; // values that must come out the same later are drawn from fixed ids and this seed
    RNG Random;
    DateTime CurrentDate = GameStartDate;
    DateTime StartDate;
    short g_startClubID = 0;
    int g_startLeagueID = 0;
    int ManagedCountry = 0;               // association of the start club
    std::vector<int> ChosenCountries;     // associations that are played; the first one decides the continent
    std::vector<ManagedClub> managedClub; // one once a career exists
    Held<::ManagedClubProfile> ManagedClubProfile;
    int g_clubRating = 0; // stars of the start club, 1 to 5
    int g_boardConfidencePercentage = 60;
    int ManagerPoints = 0;
    int ManagerLevel = 1;
    Held<::UsersChallenge> UsersChallenge;
    static bool ChallengeMode;

    // --- The world
    Dictionary<int, CountryData> g_CountryData;
    Dictionary<int, Association> g_association;
    Dictionary<int, LeagueData> g_LeagueData;
    Dictionary<int, LeagueData> g_UnplayableLeagueData; // their clubs exist, but nobody plays them
    Dictionary<short, Club> g_ClubData;
    int g_ClubDataLastClubIndex = 0;             // the highest club id
    Dictionary<short, short> g_ClubDataIDLookup; // these: data id -> id
    Dictionary<int, StadiumData> g_StadiumData;
    Dictionary<int, int> g_StadiumDataIDLookup;
    Dictionary<int, ManagerData> g_ManagerData; // 0 is the user
    Dictionary<int, int> g_ManagerDataIDLookup;
    Dictionary<int, PlayerData> g_PlayerData;
    int g_PlayerData_NextPlayerID = 0;
    Dictionary<int, int> g_playerDataIDLookup;
    Dictionary<short, PlayerSquad> g_ClubPlayer; // club id -> squad
    Dictionary<int, CupData> g_CupData;
    Dictionary<int, ContinentalComp> g_continentalCompetitions;

    // --- The season
    Held<FixtureTable> g_fixtures; // every match that schedule and competitions name
    Held<Season> g_season;
    Dictionary<int, std::vector<SeasonLog>> g_association_seasonlog; // the oldest first
    std::vector<Dictionary<std::string, short>>
        g_continental_seasonlog; // by competition: season id -> winner
    Dictionary<int, LeagueFinances> g_LeagueFinances;
    Dictionary<int, DateTime> g_LeagueFinanceSchedule;
    Dictionary<int, PlayerCareerStats> g_playerCareerStats;
    Held<InjuredPlayers> g_injuredPlayers;
    Held<CareerHistory> g_history;                     // what is over
    std::vector<int> g_recentbans;                     // players banned by the match that was processed last
    std::vector<ScheduledMessage> g_scheduledMessages; // by date
    DateTime BalanceSheetTime;                         // of the last weekly sheet
    int NumGamesPlayedThisSave = 0;
    int NumSeasonsPlayedThisSave = 0;
    int NumTimesPromotedThisSave = 0;
    int NumTimesRelegatedThisSave = 0;
    int NumLeaguesWonThisSave = 0;
    int NumCupsWonThisSave = 0;
    static inline int NumGamesPlayedThisSession = 0; // since the program started

    Held<MatchInHand> matchInHand; // the user's

    // --- The user's club
    Held<::FacilityManager> FacilityManager;
    Held<std::array<StadiumPiece, 8>> g_StadiumPieces; // stands at even places, corners at odd ones
    int g_AddedStadiumSeats = 0;
    int g_BuildingSeats = 0; // closed while their stand is rebuilt
    Held<JobApplicationManager> jobApplicationManager;
    Held<TasklistManager> g_taskListManager;
    Held<PlayerConcernsScheduler> playerConcernsScheduler;
    Dictionary<short, std::vector<int>> g_clubdata_playerswantingbigclubtransfer;
    Dictionary<int, DateTime> g_clubdata_lastloandate;
    Held<PlayerRespawnProfile> g_player_respawnprofile;
    Held<Transfers> transferInstance;

    // --- Training, scouting, youth and staff
    Held<Scouting> g_scouting;
    Held<TrainingDrillManager> g_trainingDrillManager;
    Held<TrainingManager> g_trainingManager;
    Held<YouthManager> g_youthManager;
    Dictionary<int, Staff> g_staffdata;
    int g_staffdata_nextstaffid = 0;
    std::vector<TransferBid> g_stafftransferbids;
    Dictionary<int, std::array<int, 10>> g_staffdata_attributes; // by Staff::Attributes

    // --- A run without a person: pauses and dialogs are skipped
    bool DEBUG_TOOLS_PROCESSING = false;
    bool debugAutoPickTeam = false;
    static bool SaveNextContinue; // a match was played, something was built or bought: save after this press

    FIELDS(
        // The career and its clock
        Seed, Random, CurrentDate, StartDate, g_startClubID, g_startLeagueID, ManagedCountry, ChosenCountries,
        managedClub, ManagedClubProfile, g_clubRating, g_boardConfidencePercentage, ManagerPoints,
        ManagerLevel, UsersChallenge,
        // The world
        g_CountryData, g_association, g_LeagueData, g_UnplayableLeagueData, g_ClubData,
        g_ClubDataLastClubIndex, g_ClubDataIDLookup, g_StadiumData, g_StadiumDataIDLookup, g_ManagerData,
        g_ManagerDataIDLookup, g_PlayerData, g_PlayerData_NextPlayerID, g_playerDataIDLookup, g_ClubPlayer,
        g_CupData, g_continentalCompetitions,
        // The season
        g_fixtures, g_season, g_association_seasonlog, g_continental_seasonlog, g_LeagueFinances,
        g_LeagueFinanceSchedule, g_playerCareerStats, g_injuredPlayers, g_history, g_recentbans,
        g_scheduledMessages, BalanceSheetTime, NumGamesPlayedThisSave, NumSeasonsPlayedThisSave,
        NumTimesPromotedThisSave, NumTimesRelegatedThisSave, NumLeaguesWonThisSave, NumCupsWonThisSave,
        matchInHand,
        // The user's club
        FacilityManager, g_StadiumPieces, g_AddedStadiumSeats, g_BuildingSeats, jobApplicationManager,
        g_taskListManager, playerConcernsScheduler, g_clubdata_playerswantingbigclubtransfer,
        g_clubdata_lastloandate, g_player_respawnprofile, transferInstance,
        // Training, scouting, youth and staff
        g_scouting, g_trainingDrillManager, g_trainingManager, g_youthManager, g_staffdata,
        g_staffdata_nextstaffid, g_stafftransferbids, g_staffdata_attributes,
        // A run without a person
        DEBUG_TOOLS_PROCESSING, debugAutoPickTeam)

    // --- The user's club in one word
    static ManagedClub& CurrentManagedClub(); // needs a career
    static short CurrentManagedClubId();
    static ManagedClub* GetCurrentUserClub(); // null before a career
    static short GetCurrentUserClubID();      // 0 without a club
    static int GetCurrentUserClubAssociation();

    // --- A new career
    Routine Init(short clubID, int seed = -1); // seed -1 draws one from 1 to 999
    void SetStartDate(int leagueID);
    void InitRGYBCodes();

    // --- The clock
    Routine Continue(); // one press
    void BringSeasonsUpToDate();
    bool ReInitialiseContinentalCompetitions(DateTime currentdate, int currentMonth);
    void ReInitialiseCups(const std::vector<int>& assocsToInitialise);
    void ProcessMonthsRetirementsAndRespawns(int currentMonth);
    bool ProcessManagerSacking();
    void TakeJobOffer(short clubID);
    static void MoveManager(int managerID, short clubID);
    void ScheduleMessage(ScheduledMessage message);
    void sendScheduledMessages();
    void sendUserProgressMessage();
    void SquadHealthCheck();
    void SeasonLogHealthCheck();
    static void CheckManagedClubPlayers();
    void ResumeGameAfterMatch();

    // --- Questions; a competition type of -1 means any
    std::optional<NextFixtureInfo> GetNextFixture(short clubid, int comptype = -1) const;
    std::vector<NextFixtureInfo> GetNextFixtureMultiple(int amount, short clubid, int comptype = -1) const;
    std::optional<NextFixtureInfo> GetLastFixture(short clubid, int comptype = -1) const;
    std::vector<NextFixtureInfo> GetNextThisWeeksFixtures(short clubid, int comptype = -1) const;
    static FixtureRef ClubHasUnplayedMatchToday(short clubid);
    static FixtureRef ClubHasUnplayedMatchOnDate(short clubid, DateTime thedate);
    std::vector<FirstFixtureDetails> GetImportantFixtures(short clubid) const;
    std::vector<int> getLeagueIDsForAssoc(int associd) const;
    double getIncome() const;     // of the user's club this season
    double getWeekIncome() const; // of the last full week
    DateTime getLastLoanDate(int clubID) const;
};
