// Fills the list of those who have won a competition: the kit's Winners.
#pragma once

#include "core/Dictionary.h"
#include "ui/Element.h"

namespace Helpers {
void SetWinners(ui::Element& list, const Dictionary<short, short>& honours); // year -> club; the latest first
} // namespace Helpers
