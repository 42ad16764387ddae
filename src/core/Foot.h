// With which foot a player plays.
#pragma once

#include "core/Numbers.h"

enum class Foot : byte { RIGHT, LEFT, BOTH };
