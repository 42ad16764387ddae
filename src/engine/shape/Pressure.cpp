#include "engine/shape/cTeam.h"
#include "engine/timeline/cMatch.h"

#include "engine/NotBuilt.h"

auto cTeam::PressurePlayerOnball(FormationPoints& positions, cFormation::FormationReport& report,
                                 bool useIntended, cPlayer* pressuringPlayer) -> cPlayer* {
    notBuilt();
}

auto cTeam::CalculateTargettedPassReceiver() -> void {
    notBuilt();
}
