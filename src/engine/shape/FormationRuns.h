// What restarts and open play share when a side takes up its shape: where the keeper stands, and how a player
// gets to his place.
#pragma once

#include "engine/shape/cFormation.h"

namespace cFormation {

// On the way between ball and goal, in the side's frame. From near his goal he steps aside slowly.
v3d GetKeeperPlace(cPlayer& keeper, const v3d& ball, const v3d& present);

// To a place on the pitch at that speed, after a pause if the options ask for one, and not before their time
// is over. Returns when he is there.
float StartFormationRun(cPlayer& player, const v3d& target, float speed, const cFormationOptions& options);

} // namespace cFormation
