// Runs the first talk with the game's server once more, step by step, and tells how far it has come. The
// career stays as it is.
#pragma once

#include "tools/Finding.h"

namespace StartUpTest {
void Begin(); // nothing while one is under way
Finding Show();
} // namespace StartUpTest
