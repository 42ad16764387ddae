// The panels of the end-of-season screen. Each fills its own element from a file of its own; the season that
// it tells of is the one before the running one.
#pragma once

#include "ui/Element.h"

void DrawSeasonStats(ui::Element& panel);
void DrawSeasonWinners(ui::Element& panel);
void DrawTeamOfTheSeason(ui::Element& panel);
