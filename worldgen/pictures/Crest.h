// A club's crest: a shape, a pattern in the club's colours, and a charge, initials or the name on it.
#pragma once

#include "Drawing.h"
#include "World.h"

namespace pictures {

// `place` is the club's place in the world's list; it picks shape, pattern and charge.
Drawing drawCrest(const Club& club, int place);

} // namespace pictures
