// The overview of a live match: its numbers, what has happened, how everybody plays, and the other matches.
#pragma once

#include "competitions/matchday/LiveScores.h"
#include "matchview/FixtureKitHelper.h"
#include "ui/Element.h"

#include <array>

class LiveMatch;
class cMatch;
struct cTeamStats;

constexpr std::array<const char*, 2> Sides{"Home", "Away"}; // the elements of the two clubs

void DrawMatchStats(ui::Element& rows, const cMatch& match, const FixtureKitHelper& kits);
// His match rating, how fresh he is, cards and changes
void DrawMatchForm(ui::Element& player, const cTeamStats& stats, int number);

class MatchOverview {
  public:
    MatchOverview(ui::Element& overview, LiveMatch& live, LiveScores& elsewhere,
                  const FixtureKitHelper& kits);

    void Draw(float seconds); // now and then, by itself
    void Refresh();           // at once: something has happened

  private:
    ui::Element& overview;
    LiveMatch& live;
    LiveScores& elsewhere;
    const FixtureKitHelper& kits;
    float sinceLast = 1;

    void drawEvents();
    void drawRatings();
    void drawGames();
    void drawTable();
};
