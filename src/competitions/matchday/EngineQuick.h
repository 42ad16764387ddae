// Settles a match by statistics: score, scorers, cards, injuries and ratings of all the matches nobody
// watches.
#pragma once

#include "core/DateTime.h"
#include "game/FixtureRef.h"
#include "platform/Fields.h"

#include <array>

// What happened to each player of one side, by place in the line-up.
struct EngineQuick_TmStats {
    std::array<int, 18> performance{}, goal{}, assist{}, owngoal{}, red{}, yellow{}, injury{}, ismon{};
    std::array<short, 18> timestart{}, timefinnish{}; // -1 for a substitute who stayed on the bench
    FIELDS(performance, goal, assist, owngoal, red, yellow, injury, ismon, timestart, timefinnish)

    void Initialise();
};

// For whoever tries something out: how the user's own matches end
enum class DebugForceResults { OFF, WIN, LOSE, DRAW };

namespace EngineQuick {
inline DebugForceResults debugForceResults = DebugForceResults::OFF;
void PlayFixture(FixtureRef fixture, DateTime fixturetime);
} // namespace EngineQuick
