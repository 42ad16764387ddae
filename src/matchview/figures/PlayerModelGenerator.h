// Dresses the people of a match: from the engine's records and the colours of the fixture.
#pragma once

#include "engine/timeline/SeFixtureInfo.h"
#include "matchview/figures/FigureLook.h"

namespace matchview {

FigureLook GeneratePlayer(const SePlayerInfo& player, PitchPlayerType type, const FixtureKitHelper& kits,
                          bool isCaptain = false);

// A referee, linesman or physio; `which` tells several of a kind apart
FigureLook GenerateOfficial(PitchPlayerType type, const FixtureKitHelper& kits, int which = 0);

} // namespace matchview
