// How far results and objectives move the board's confidence, in percent.
#pragma once

namespace ClubConfidenceConstants {
// Against a side that is much weaker, weaker, equal, stronger or much stronger
constexpr int OppLowRatedWin = 0, OppLowRatedDraw = -2, OppLowRatedLoss = -4;
constexpr int OppLowMidRatedWin = 1, OppLowMidRatedDraw = -1, OppLowMidRatedLoss = -3;
constexpr int OppSameRatedWin = 2, OppSameRatedDraw = 0, OppSameRatedLoss = -2;
constexpr int OppHighMidRatedWin = 3, OppHighMidRatedDraw = 1, OppHighMidRatedLoss = -1;
constexpr int OppHighRatedWin = 4, OppHighRatedDraw = 2, OppHighRatedLoss = 0;

constexpr int ObjectiveShortCompleteAmount = 5, ObjectiveShortFailAmount = -5;
constexpr int ObjectiveLongCompleteAmount = 10, ObjectiveLongFailAmount = -10;

// Titles
constexpr int LeagueWin = 10;
constexpr int DomesticCup = 10;
constexpr int ContWin = 20;
constexpr int Relegation = -30; // a season that ends in such a place, or last where nobody goes down
} // namespace ClubConfidenceConstants
