// Fills the charts of the kit with money.
#pragma once

#include "core/DateTime.h"
#include "ui/Element.h"

#include <vector>

namespace Graphs {
// LineChart: a value for each month from the start on. What comes after the `known` months is only expected.
void DrawLineGraph(ui::Element& chart, std::vector<ui::Series> series, DateTime start, int known);
} // namespace Graphs
