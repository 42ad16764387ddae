// Fills the rows of league tables: the kit's TableRow and the marks of a club's form.
#pragma once

#include "ui/Element.h"

#include <string>

class ChosenLeague;

namespace Helpers {
void SetTablePlace(ui::Element& label, const ChosenLeague& league, int position); // from 1, with its colour
Colour GetResultColour(char result);                                              // W, D or L
void SetForm(ui::Element& marks, const std::string& form);                        // letters W, D and L
} // namespace Helpers
