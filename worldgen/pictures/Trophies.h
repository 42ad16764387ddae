// What the winners lift: turned metal on a foot, a different silhouette for each competition.
#pragma once

#include "Drawing.h"
#include "World.h"

namespace pictures {

Drawing drawTrophy(const Competition& competition, int silhouette, Paint metal);

} // namespace pictures
