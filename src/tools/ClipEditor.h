// The clips of the figures, as the match reckons with them, against the motions that are shown: how long each
// lasts, and when and where it meets the ball.
#pragma once

#include "tools/Finding.h"

namespace ClipEditor {
Finding Check();  // which ones differ
Finding Record(); // measures the motions, and writes the numbers into the table of the clips
} // namespace ClipEditor
