// Lines over the picture of a live match that only developers see: MatchSwitchboard tells which.
#pragma once

namespace LiveMarks {
void Offer();
}
