// The user's years in this career: the clubs he has managed, season by season, his records at the present
// club, his trophies, what board and fans think of him and what the board asks of him.
#pragma once

#include "club/CareerEntry.h"
#include "club/ClubConfidence.h"
#include "club/ClubObjectives.h"
#include "club/Trophy.h"
#include "core/Dictionary.h"
#include "core/Numbers.h"
#include "platform/Fields.h"
#include "tactics/CustomFormation.h"

#include <array>
#include <cstdint>
#include <string>
#include <vector>

class ContinentalComp;
class CupData;
enum class MatchResult;

class ManagedClubProfile {
  public:
    struct RecordResult {
        short OppClub = 0;
        std::array<int, 2> Score{}; // home and away; 0, 0 stands for none
        FIELDS(OppClub, Score)
    };
    struct RecordFee {
        int Amount = 0;
        int PlayerID = 0;
        FIELDS(Amount, PlayerID)
    };

    // By his matches at the present club; by those of his whole career once he has lost it
    struct Reputation {
        int Games = 0;
        int ClubRating = 0; // of the clubs that he led in them, as they are today
    };

    // What a games service rewards, over all clubs of the career
    struct AchievementsTracker {
        int consecutiveWins = 0; // a shoot-out counts
        int consecutiveGamesWithoutGoalsConceded = 0;
        FIELDS(consecutiveWins, consecutiveGamesWithoutGoalsConceded)
    };

    std::string CurrentSeasonID;
    short CurrentClubID = 0;
    ClubConfidence CurrentClubConfidence;
    Dictionary<short, CareerEntry> CareerHistory;           // by club id, in the order of the jobs
    Dictionary<short, std::vector<Trophy>> ClubWonTrophies; // by club id

    // By formation id: 28 to 30 are saved, 31 is the one that the user is trying out
    Dictionary<int, CustomFormation> CustomFormations;

    OverallObjective SeasonObjective = OverallObjective::MidTable;
    std::vector<ClubObjectivesData> ObjectivesList; // in the order given; none in a challenge

    // Records at the present club
    RecordFee RecordSigning;
    RecordFee RecordSigningReceived;
    int RecordAttendance = 0;
    int RecordAttendanceClubID = 0; // the visitors
    RecordResult RecordWin;
    RecordResult RecordLoss;
    int CurrentUnbeatenStreak = 0;
    int HighestUnbeatenStreak = 0;
    int CurrentWinStreak = 0;
    int HighestWinStreak = 0;

    // This season
    short GoalsScoredSeason = 0;
    short GoalsConcededSeason = 0;
    short CleanSheetsSeason = 0;
    double AttendanceSeason = 0; // spectators at the home matches, in thousands
    short HomeMatchesSeason = 0;

    AchievementsTracker achievementsTracker;
    std::vector<std::int64_t> ShopDeliveries; // the purchases whose money has reached this career
    FIELDS(CurrentSeasonID, CurrentClubID, CurrentClubConfidence, CareerHistory, ClubWonTrophies,
           CustomFormations, SeasonObjective, ObjectivesList, RecordSigning, RecordSigningReceived,
           RecordAttendance, RecordAttendanceClubID, RecordWin, RecordLoss, CurrentUnbeatenStreak,
           HighestUnbeatenStreak, CurrentWinStreak, HighestWinStreak, GoalsScoredSeason, GoalsConcededSeason,
           CleanSheetsSeason, AttendanceSeason, HomeMatchesSeason, achievementsTracker, ShopDeliveries)

    ManagedClubProfile() = default;
    ManagedClubProfile(const std::string& seasonID, short clubID);

    void AddNewCareerEntry();
    void AddNewSeasonHistory(const std::string& nextSeasonID);
    bool HasCurrentCareerEntry() const { return CareerHistory.contains(CurrentClubID); }
    CareerEntry& GetCurrentCareerEntry() { return CareerHistory.at(CurrentClubID); }
    SeasonHistory& GetCurrentSeasonHistory();
    Reputation GetReputation() const;
    SeasonHistory GetSeasonHistory(const std::string& seasonID) const; // empty for a season elsewhere

    void InitNewSeason();
    void BeginSeasonIfDue(); // where nobody has done so since the last one ended
    void TakeJobOffer(short newClubID);
    // After every match of the user's club but friendlies; reads the score from the match day's fixture.
    void PostMatch(MatchResult result, short userClubID, short oppClubID);

    void AddLeagueTrophy(int leagueID);
    void AddCupTrophy(const CupData& cup);
    void AddContinentalTrophy(int competitionID);

    int GetTotalTrophiesEarned(short clubID) const;
    int GetClubSeasonTrophyCount(short clubID, const std::string& seasonID) const;

    int GetBoardConfidence() const { return CurrentClubConfidence.BoardConfidence; }
    int GetManagerRating() { return CurrentClubConfidence.GetManagerRating(); }
    void SetRecordAttendance(int attendance, int visitors);
    void AddAttendance(int spectators) { AttendanceSeason += spectators / 1000.0; }
    int GetAverageAttendance() const {
        return HomeMatchesSeason == 0 ? 0 : toInt(AttendanceSeason * 1000 / HomeMatchesSeason);
    }
    void IncreaseHomeMatches() { ++HomeMatchesSeason; }

    // The board's objectives. They are settled when the next season begins.
    void UpdateCurrentObjectiveProgress(bool seasonHasEnded = false);
    void CheckAllObjectives(); // once the next season has been drawn up, by what was noted before it
    // Something happened that may complete the objective of this kind, or bring it further.
    void CheckObjectiveProgress(ClubObjectiveSubType subType, double increase);
    void NoteSigning(int playerID); // the board counts the young ones, also those from the academy

    void UpdateContiProgress(const ContinentalComp& competition);

  private:
    void ResetObjectives();
    void SetObjectivesOfNewJob();
};
