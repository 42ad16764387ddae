// The panels that list the leading players of a competition or a club, one for each kind of statistic.
#pragma once

#include "players/TopPlayers.h"
#include "ui/Element.h"

namespace Helpers {
// The five best of each kind. The heading of a full panel opens a dialog with up to thirty.
void SetStatsPanels(ui::Element& panels, const PlayersStats& players, int minimumAppearances);
// One kind alone, with more rows
void SetStatsPanel(ui::Element& panel, const PlayersStats& players, StatsViews view, int rows);
} // namespace Helpers
