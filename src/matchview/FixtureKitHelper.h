// Which colours the people of a match wear, so that all can be told apart.
#pragma once

#include "core/Colour.h"

namespace FixtureKitHelper {
float ColorDelta(Colour first, Colour second); // as the eye sees it: CIE76 in L*a*b*
Colour GetHomeKeeperColor(Colour home, Colour away);
} // namespace FixtureKitHelper
