// What happens elsewhere while the user's match is on. The other matches of his competition were settled
// before it; their goals and red cards become news when the clock of his match reaches their minute, and the
// table moves with every goal.
#pragma once

#include "game/FixtureRef.h"

#include <array>
#include <string>
#include <vector>

struct LiveScoresOutput {
    std::array<short, 2> clubID{};
    std::array<int, 2> score{}; // after the event
    int eventTime = 0;          // minute, counted from 0
    int playerID = 0;
    int side = 0;          // of the player's club
    bool goalEvent = true; // else a red card
    int type = 0;          // CONST_GOALTYPE_...
};

struct LiveTableOutput {
    short clubID = 0;
    int StartPosition = 0; // from 1
    int played = 0;        // with the running match, as the next ones
    int currentPoints = 0;
    int currentGoalDifference = 0;
    int currentGoals = 0;
    int startingPoints = 0;
    int StartingGD = 0;
    int startingGoals = 0;
};

class LiveScores {
  public:
    std::vector<LiveScoresOutput> events; // by minute
    std::vector<LiveScoresOutput> games;  // the others, as they stand; the score grows with the events shown
    std::vector<LiveTableOutput> table;   // as it would be now; empty outside of leagues and groups
    std::size_t counter = 0;              // events shown so far

    void TakeTable(FixtureRef usersMatch);  // before the other matches of the hour count
    void TakeEvents(FixtureRef usersMatch); // when they are settled

    static constexpr int WholeMatch = 200; // minutes
    bool UpdateLiveScore(int minute);      // true when there was news
    void UsersScore(const std::array<int, 2>& score);

  private:
    std::array<short, 2> usersClubs{};
    bool isGroup = false;

    LiveTableOutput* find(short clubID);
    void TakeBack(const Fixture& other);
    void SetScore(const std::array<short, 2>& clubs, const std::array<int, 2>& score);
    void SortTable();
};
