// The part of a player's profile that tells how he feels and whether he can play: fitness or injury, morale
// with its reasons, bans, and his place in the team. For a player of the user's club each panel leads to the
// boost that would help him.
#pragma once

#include "ui/Element.h"

#include <functional>

namespace ConditionPanels {
void Fill(ui::Element& panels, int playerID, const std::function<void()>& whenBoosted);
} // namespace ConditionPanels
