// The people in the stands as flat figures whose clothes are dyed when the clubs are known.
#pragma once

#include "matchview/Pixels.h"

namespace place {

// 16 people side by side, and their four poses from the top: disappointed, sitting, standing, cheering. Red
// says what a point belongs to (matchview::Cloth), green how light it is.
matchview::Pixels spectators();

} // namespace place
