// Self-tests of a running career. They look and change nothing.
#pragma once

#include "core/DateTime.h"
#include "tools/Finding.h"

#include <vector>

namespace CareerTests {
constexpr int OLDEST_PLAYER = 50;
constexpr double ALLOWED_SHORTFALL = 0.2; // of young players in a band of ratings, since the start

Finding TEST_PlayerAges(int maximumAge);
Finding TEST_PlayerRespawnDistribution(double allowedShortfall);
Finding TEST_PlayerPotential();
Finding TEST_FixtureTimesValid();
Finding TEST_IllegalUnplayedGames(); // the user's match of this hour waits for him
// Does the calendar of a country end before its next season begins?
Finding TEST_SeasonFixtureList(int associationID);

std::vector<Finding> RunAll();             // the seasons of the countries that are played
std::string LeagueSurvey();                // how many weeks every league of the world needs
std::string ScheduleFigures();             // how much of the season is played
std::string NewPlayers(int firstPlayerID); // who was made since, a line each
} // namespace CareerTests
