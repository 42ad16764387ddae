// What the board and the fans of the user's club think of him.
#pragma once

#include "core/DateTime.h"
#include "platform/Fields.h"

#include <string>
#include <vector>

enum class ClubObjectiveLength;
enum class MatchResult;

enum class ConfidenceHighlight {
    WonComp,
    GoodResults,
    MeetingExpectations,
    CompletedObjective,
    BadResults,
    NotMeetingExpectations,
    FailedObjective,
    EndedNearTheBottom
};

// Where the board expects the club at the end of the season.
enum class OverallObjective { ChallengeForTitle, Playoffs, TopHalfTable, MidTable, BattleRelegation };

// What one match did to the board's confidence, for developers.
struct DebugConfidenceData {
    std::string Result;
    int PointsAwarded = 0;
    int UserClubID = 0;
    int OppClubID = 0;
    int UserClubRating = 0;
    int OppClubRating = 0;
    FIELDS(Result, PointsAwarded, UserClubID, OppClubID, UserClubRating, OppClubRating)
};

struct ClubConfidence {
    int BoardConfidence = 50;  // percent
    int FanConfidence = 3;     // stars, 1 to 5
    int CurrentFormPoints = 0; // of the last ten matches
    int ManagerRating = 0;
    std::vector<ConfidenceHighlight> BoardHighlights; // at most three, the oldest first
    std::vector<ConfidenceHighlight> FanHighlights;
    DateTime BoardConfidenceMonth; // no monthly review before it
    std::vector<::DebugConfidenceData> DebugConfidenceData;
    DateTime LastWarning;
    float UsualSquadRating = 0; // over the last seasons; 0: the board has yet to see one begin
    FIELDS(BoardConfidence, FanConfidence, CurrentFormPoints, ManagerRating, BoardHighlights, FanHighlights,
           BoardConfidenceMonth, DebugConfidenceData, LastWarning, UsualSquadRating)

    void CalculateFanConfidence(); // by the form and by what the season should bring
    void CalculatePostMatchBoardConfidence(MatchResult result, short userClubID, short oppClubID);
    void CalculateBoardConfidenceMonthly();                    // by the place in the table
    void CalculateWinCompBoardConfidence(int competitionType); // after a title
    void CalculateRelegationBoardConfidence();                 // not of whoever has just come
    void CalculateObjectivesCompleteBoardConfidence(ClubObjectiveLength length);
    void CalculateObjectivesFailedBoardConfidence(ClubObjectiveLength length);
    bool IsBoardContent() const { return BoardConfidence >= 50; }
    // By today's squad or by the usual one, the better of the two: that it was sold off excuses nothing. From
    // 0: so many clubs are stronger.
    int GetExpectedPlace() const;
    // Or about there, by its usual rating: who has lifted it may have a bad year.
    bool IsClubWhereItBelongs() const;
    bool Warn();            // by a letter, before he can be sacked; false when he has been warned
    void BeginSeason();     // of which the last one's form and places say nothing
    int GetManagerRating(); // never above the club's own; it grows with his first 50 games

    static std::string GetHighlightString(ConfidenceHighlight highlight);
    static bool IsPraise(ConfidenceHighlight highlight);

  private:
    int GetUsualRating() const;
    int GetLostRating() const; // by how much the squad is weaker than usual
    void Change(int points);
};

// The bands of a league table, each by its last place.
struct LeagueBands {
    int Top;
    int TopMid;
    int LowMid;

    explicit LeagueBands(int clubs);
};

namespace ClubAmbition {
constexpr int NumLeagueTitleChallengers = 3;

// The board's expected place, 1 for the top; 0 for a club that is in no league.
int GetExpectedLeaguePosition(short clubID);
} // namespace ClubAmbition
