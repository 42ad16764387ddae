// What happened in a match that was played: player by player, and minute by minute.
#pragma once

#include "competitions/Fixture.h"

#include <array>
#include <string>
#include <vector>

// Minutes are counted from 1, as they are shown.
struct MatchReportPlayer {
    int playerID = 0;
    int performance = 0; // 0 for who didn't play
    int goals = 0;       // without own goals
    int ownGoals = 0;
    int assists = 0;
    int yellow = 0;
    int red = 0;
    int injuries = 0;
    std::string minuteOn, minuteOff; // "57", "90+4"; empty for who wasn't changed

    bool Played() const { return performance > 0; }
};

struct MatchReportEvent {
    enum Kind { Goal, Assist, Injury, YellowCard, RedCard, Sub }; // in this order within a minute

    int minute = 0;
    int added = 0; // minutes of stoppage time after it
    Kind kind = Goal;
    int side = 0; // of the player, 0 for the home side
    int playerID = 0;
    int playerOffID = 0;     // of a substitution; the player comes on
    bool comesFirst = false; // he does more in that minute
    int goalType = 0;        // CONST_GOALTYPE_...

    bool IsOwnGoal() const;
    int SideWhereItCounts() const { return IsOwnGoal() ? 1 - side : side; }
};

// What a fixture keeps of a minute: stoppage time goes on top of it, in thousands.
constexpr int StoppageMinute = 1000;
std::string MinuteText(int minute, int added); // "57", "90+4"

class MatchReportData {
  public:
    // By side: starters first, then the bench. Empty where the details of the match are lost.
    std::array<std::vector<MatchReportPlayer>, 2> players;
    std::vector<MatchReportEvent> events; // by time

    explicit MatchReportData(const Fixture& fixture);

    const MatchReportPlayer* Find(int side, int playerID) const; // null for who wasn't there
    int Count(MatchReportEvent::Kind kind, int side) const;

  private:
    MatchReportPlayer& Add(MatchReportEvent event);
    MatchReportPlayer* Known(int side, int playerID);
    MatchReportPlayer stranger; // takes what happened to players of whom nothing else is known
};
