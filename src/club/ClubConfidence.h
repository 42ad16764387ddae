// What the board and the fans of the user's club think of him.
#pragma once

#include "core/DateTime.h"
#include "platform/Fields.h"

#include <vector>

enum class ConfidenceHighlight {
    WonComp,
    GoodResults,
    MeetingExpectations,
    CompletedObjective,
    BadResults,
    NotMeetingExpectations,
    FailedObjective
};

struct ClubConfidence {
    int BoardConfidence = 50;  // percent
    int FanConfidence = 3;     // stars, 1 to 5
    int CurrentFormPoints = 0; // of the last ten matches
    int ManagerRating = 0;
    std::vector<ConfidenceHighlight> BoardHighlights; // at most three, the oldest first
    std::vector<ConfidenceHighlight> FanHighlights;
    DateTime BoardConfidenceMonth; // no monthly review before it
    FIELDS(BoardConfidence, FanConfidence, CurrentFormPoints, ManagerRating, BoardHighlights, FanHighlights,
           BoardConfidenceMonth)

    void CalculateBoardConfidenceMonthly();                    // from BoardConfidenceMonth on
    void CalculateWinCompBoardConfidence(int competitionType); // after a title
    int GetManagerRating(); // never above the club's own; it grows with his first 50 games
};

namespace ClubAmbition {
// The board's expected place, 1 for the top; 0 for a club that is in no league.
int GetExpectedLeaguePosition(short clubID);
} // namespace ClubAmbition
