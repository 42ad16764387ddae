// The door between a career and its match engine: a fixture becomes the engine's input, and what the engine
// counted becomes the fixture's result.
#pragma once

#include "core/DateTime.h"
#include "engine/timeline/SeFixtureInfo.h"
#include "game/FixtureRef.h"

class cMatch;
struct Fixture;
struct Team;

namespace FixtureConverter {

// Both sides of the match in hand must have been loaded. Form and cohesion are drawn from the career's
// generator.
SeFixtureInfoData LoadFixtureIntoSE(FixtureRef fixture, DateTime fixturetime, int fixtureseed);
SeFixtureInfoTeamData LoadTeamToSE(const Team& team, const Fixture& fixture);

void SaveFixtureFromSE(FixtureRef fixture,
                       const cMatch& match); // a match that is played already stays as it is
int FindSeMoM(const Fixture& fixture);       // man of the match: a player id

} // namespace FixtureConverter
