// The panels of the end-of-season screen. Each fills its own element from a file of its own, and all tell of
// the same season.
#pragma once

#include "ui/Element.h"

#include <string>

std::string ReviewedSeason();
void DrawSeasonStats(ui::Element& panel);
void DrawSeasonWinners(ui::Element& panel);
void DrawTeamOfTheSeason(ui::Element& panel);
