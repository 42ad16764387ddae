// The overview of a live match: its numbers, what has happened, how everybody plays, and the other matches.
#pragma once

#include "competitions/matchday/LiveScores.h"
#include "matchview/FixtureKitHelper.h"
#include "ui/Element.h"

class LiveMatch;

class MatchFigures {
  public:
    MatchFigures(ui::Element& overview, LiveMatch& live, LiveScores& elsewhere, const FixtureKitHelper& kits);

    void Draw(float seconds); // now and then, by itself
    void Refresh();           // at once: something has happened

  private:
    ui::Element& overview;
    LiveMatch& live;
    LiveScores& elsewhere;
    const FixtureKitHelper& kits;
    float sinceLast = 1;

    void drawStats();
    void drawEvents();
    void drawRatings();
    void drawGames();
    void drawTable();
};
