// The signs of leagues, cups and continental competitions.
#pragma once

#include "Drawing.h"
#include "World.h"

namespace pictures {

Paint metalOfDivision(int division); // gold, silver, bronze, steel
Paint metalOfCup(int rank);          // gold, silver, and glass for a super cup

Drawing drawLeague(const Competition& league); // one charge for each country, one metal for each division
Drawing drawCup(const Competition& cup);
Drawing drawContinental(const Competition& competition);

} // namespace pictures
