#include "engine/shape/cFormation.h"

#include "engine/NotBuilt.h"

auto cFormation::CalculateFormations(cTeam& attackers, cTeam& defenders, const v3d& ball) -> void {
    notBuilt();
}
