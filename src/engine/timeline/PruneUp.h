// Whose players can't take a kicked ball while it still rises.
#pragma once

#include "engine/timeline/Side.h"

enum class PruneUp { NOBODY = NO_SIDE, HOME = ::HOME, AWAY = ::AWAY, BOTH };

constexpr PruneUp pruneUpOf(Side side) {
    return static_cast<PruneUp>(side);
}
