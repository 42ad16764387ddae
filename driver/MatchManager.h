// What a sensible manager does about his own match: the best eleven plays, as boldly as the opponent allows,
// and the bench answers what happens. It is played in detail, as a person's is.
#pragma once

namespace driver {
void LeadMatches(); // from now on; without it the computer picks his side and nobody is substituted
} // namespace driver
