// What the board and the fans think of the manager, what the board asks of him, and who else would have him.
#pragma once

#include "ui/Element.h"

namespace Helpers {
void SetBoardPanels(ui::Element& panels); // confidence and objectives: the kit's BoardPanels
void SetClubOffer(ui::Element& offer, short clubID);
} // namespace Helpers
