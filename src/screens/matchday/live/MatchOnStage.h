// The user's match in the window, from the line-up until he goes on.
#pragma once

namespace MatchOnStage {
void Offer(); // from now on his matches are shown: the window calls it once
}
