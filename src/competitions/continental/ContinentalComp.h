// The competitions between the clubs of a continent: qualifiers, groups, knock-out rounds, and the club world
// cup.
#pragma once

#include "competitions/cups/Cup.h"
#include "core/DateTime.h"
#include "core/Dictionary.h"
#include "core/Numbers.h"
#include "platform/Fields.h"

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

enum ContinentalCompetitionID {
    UefaChampionsLeague,
    UefaEuropaLeague,
    CopaLibertadores,
    AfcChampionsLeague,
    CopaSudamerica,
    UefaSuperCup,
    NorthCentralAmerican,
    ClubWorldCup
};

enum class ContinentalCompStatus {
    NotInitialised,
    Qualifiers,
    PlayOffs,
    GroupStage,
    GroupStageComplete, // the knock-out draw is due
    CupStage,
    AwaitingCupDraw,
    AwaitingPlayoffDraw,
    WorldSemiStage
};

// How far a club has come; the history of challenges keeps the numbers.
enum class ContinentalStage {
    RoundOf32,
    RoundOf16,
    Qualifiers,
    GroupStage,
    QuarterFinal,
    SemiFinal,
    Final,
    NotEntered,
    Winner
};

// How many of last season's title holders had already qualified through their league.
enum class ContinentalWinnersQualifyStatus { Both, One, None };

class CupGroup {
  public:
    int numclubs = 0;
    int groupNum = 0;
    std::vector<short> clubid;
    std::vector<byte> clubix;                         // the table: places in `clubid`, the leader first
    std::vector<byte> gamespld, gameswon, gamesdrawn; // these: parallel to `clubid`
    std::vector<short> goalsfor, goalsagainst;
    std::vector<std::string> form;
    std::vector<Turn> turns;
    FIELDS(numclubs, groupNum, clubid, clubix, gamespld, gameswon, gamesdrawn, goalsfor, goalsagainst, form,
           turns)

    int Points(int clubIndex) const { return 3 * gameswon[clubIndex] + gamesdrawn[clubIndex]; }
    void Init(int compID, int groupNum, int numrounds, DateTime startdate);
};

// A round's dates as the static database gives them.
struct ContinentalRound {
    byte NumTeams = 0;
    byte NumLegs = 0;
    bool Midweek = false;
    ::DayOfWeek DayOfWeek = ::DayOfWeek::Sunday;
    std::vector<std::int8_t> FixtureWeekNums;
    FIELDS(NumTeams, NumLegs, Midweek, DayOfWeek, FixtureWeekNums)
};

struct ContinentalCompAssocInfo {
    int associd = 0;
    int minteams = 0; // places, as the league tables mark them
    FIELDS(associd, minteams)
};

struct ContinentalSecondLegDetails {
    bool isSecondLeg = false;
    FixtureRef firstLegFix;
    bool penaltiesRequired = false;
    bool awayGoalWin = false;
};

class ContinentalComp {
  public:
    static constexpr int HostCountryID = 186; // of the club world cup

    ContinentalCompStatus Status = ContinentalCompStatus::NotInitialised;
    int CurrentCupTurnID = 0;
    int CurrentQualiferTurnID = 0;
    std::string SeasonID = "NOT_INITIALISED";
    int competitionid = 0;
    std::string name = "NOT_INITIALISED";
    std::string LogoFilename;
    std::vector<int> continents;
    int startmonth = 9;
    int numclubs = 0;
    int numgroups = 8;
    std::vector<short> clubs;  // of the group stage, or of a competition without one
    std::vector<int> stadiums; // of finals
    std::vector<ContinentalCompAssocInfo> associations;
    std::vector<CupGroup> groups;
    Cup cup;        // knock-out rounds; also the super cup and the club world cup
    Cup qualifiers; // first qualifying round and play-off round
    std::vector<short> playoffAutoQualifyClubs;
    Dictionary<int, int> matchban; // player id -> matches of this competition
    ContinentalWinnersQualifyStatus WinnerQualifyStatus = ContinentalWinnersQualifyStatus::Both;
    Dictionary<short, short> Honours; // year -> winner, the latest last
    // Who may come to this club world cup, by the competition that sends them; made when first asked for.
    Dictionary<int, std::vector<short>> likelyClubs;
    std::vector<ContinentalRound> qualifiersConfig, groupStageConfig, knockoutConfig;
    FIELDS(Status, CurrentCupTurnID, CurrentQualiferTurnID, SeasonID, competitionid, name, LogoFilename,
           continents, startmonth, numclubs, numgroups, clubs, stadiums, associations, groups, cup,
           qualifiers, playoffAutoQualifyClubs, matchban, WinnerQualifyStatus, Honours, likelyClubs,
           qualifiersConfig, groupStageConfig, knockoutConfig)

    void LoadNamePack(const std::string& name, const std::string& logoUrl);
    void LoadCupHonors(const std::vector<short>& honours);
    void ReadContinentalStructure();
    void Reset();
    void CreateCompetition(const std::string& seasonID);
    std::string GetRoundName() const;
    std::vector<int> BuildAllPlayersList() const;
    ContinentalCompStatus GetFixtureCompStage(const Fixture& fixture) const;
    bool IsFixtureFinal(const Fixture& fixture) const;
    ContinentalStage GetStageOf(short clubID) const; // in which it plays, or played last
    bool IsIn(short clubID) const;                   // neither out nor elsewhere

    static void RemoveInvalidCompetitions(); // which the user's continent can't enter
    static std::vector<int> GetCompList(int continentID);
    static std::string GetName(int competitionID);
    static std::string GetContinentName(int competitionID);
    static int GetCompetitionForClub(short clubID); // -1 for none
    static int WhereThirdGoOn(int competitionID);   // who come third in its groups; -1: they are out
    static bool MayWinOne(short clubID);            // of those that aren't over
    static short GetLastWinnerClubID(int competitionID);
    static std::string GetLastWinnerClubName(int competitionID);

    static void ProgressCompetitionIfRequired(); // once a day
    static void DrawNextRoundIfDueDayArrived();  // once a day, where the user watches
    static void UpdateGroupLeagueTables(int competitionID);
    static bool GroupGamesFinished(int competitionID);
    static void PostFixture(FixtureRef fixture, DateTime fixturetime);
    static ContinentalSecondLegDetails IsContinentalSecondLeg(FixtureRef fixture);
    static short GetWinnerFromSeason(int competitionID, const std::string& seasonID);
    static bool IsClubLikelyInvolvedInClubWorldCup(short clubID);
    static void TriggerScheduleMessageStartDecember(int month); // of the club world cup
};
