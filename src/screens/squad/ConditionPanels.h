// The part of a player's profile that tells how he feels and whether he can play: fitness or injury, morale
// with its reasons, bans, and his place in the team. For a player of the user's club each panel leads to the
// boost that would help him.
#pragma once

#include "ui/Element.h"

#include <functional>
#include <vector>

struct PlayerConcern;

namespace ConditionPanels {
void Fill(ui::Element& panels, int playerID, const std::function<void()>& whenBoosted);
std::vector<const PlayerConcern*> ConcernsOf(int playerID); // worries first; nothing is said twice
} // namespace ConditionPanels
