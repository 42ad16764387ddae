// The lines of a live match, by condition.
#pragma once

#include "commentary/cMakeCommentary.h"

namespace cActionCommentary {
const std::vector<cNewComm>& Lines(CommentaryGroup group);
void ReadLines(); // anew: the table has changed
} // namespace cActionCommentary
