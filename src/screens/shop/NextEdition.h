// The game that follows this one, while it can be ordered or bought. Nobody hears of it before the server's
// settings say so.
#pragma once

#include "ui/Element.h"

namespace NextEdition {
bool DrawButtons(ui::Element& place); // a trailer and a store; false: there is neither
void LaunchIfRequired(); // a dialog in the office, after the third match of a session and then every fifth
} // namespace NextEdition
