// Fills the kit's Winners: a competition's trophy and those who have won it.
#pragma once

#include "core/Dictionary.h"
#include "ui/Element.h"

#include <string>

namespace Helpers {
// Year -> club; the latest first. True when it was another competition's before: then it begins at the top.
bool SetWinners(ui::Element& winners, const std::string& trophy, const Dictionary<short, short>& honours);
} // namespace Helpers
