// What the board and the fans think of the manager, what the board asks of him, and who else would have him.
#pragma once

#include "ui/Element.h"

namespace Helpers {
// Confidence and objectives: the kit's BoardPanels. A league goal shows the place in the table, or the final
// one.
void SetBoardPanels(ui::Element& panels, bool seasonHasEnded);
void SetClubOffer(ui::Element& offer, short clubID);
} // namespace Helpers
