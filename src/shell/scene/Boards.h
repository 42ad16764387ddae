// What the boards round the pitch say: the clubs, and who pays for the rest.
#pragma once

#include "matchview/GroundsLook.h"

namespace shell {

// One strip of boards, each 9 m long.
matchview::Pixels paintBoards(const matchview::GroundsLook& look);

} // namespace shell
