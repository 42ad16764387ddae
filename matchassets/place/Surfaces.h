// Small pictures that repeat over large surfaces. They are grey: the colour comes from the model.
#pragma once

#include "matchview/Pixels.h"

namespace place {

matchview::Pixels seat();   // one seat wide: its pan below, its back above
matchview::Pixels wall();   // 4 m of panels
matchview::Pixels sheet();  // 2 m of ribbed roof
matchview::Pixels noise();  // three kinds, coarse to fine; repeats
matchview::Pixels blades(); // of grass from above, grey; half is as bright as the grass itself

} // namespace place
