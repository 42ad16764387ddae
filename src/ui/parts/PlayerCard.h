// A player on a card: the small one for lists of a few, the standard one with everything that is known at a
// glance. Their templates are the kit's PlayerCardSmall and PlayerCard.
#pragma once

#include "ui/Element.h"

namespace PlayerCard {
enum class Type { Standard, Small };

// Fills a card that stands in a screen's template; a tap on it opens the player's profile. Player 0 leaves it
// as it is.
void FillPlayerDetails(ui::Element& card, int playerID, Type type);
} // namespace PlayerCard
