// The lines of a live match, by condition. Made once, before the first word.
#pragma once

#include "commentary/cMakeCommentary.h"

namespace cActionCommentary {
const std::vector<cNewComm>& Lines(CommentaryGroup group);
}
