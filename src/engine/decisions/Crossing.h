// Who may cross, and where the others wait for it: metres, for a side that plays towards +x.
#pragma once

namespace Crossing {
constexpr float Wide = 19; // from the middle of the pitch, at least
constexpr float AreaStart = 32, AreaEnd = 52, AreaHalfWidth = 15;
} // namespace Crossing
