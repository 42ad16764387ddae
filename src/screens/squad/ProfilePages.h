// Pages of a player's dialog. Each fills its element, which a template of the same name shows.
#pragma once

#include "ui/Element.h"

void ShowPlayerPages(int playerID); // all of them, in a dialog

void DrawPlayerHistory(ui::Element& page, int playerID);    // screens/PlayerHistory
void DrawPlayerReport(ui::Element& page, int playerID);     // screens/PlayerReport: request, wait or read
void DrawPlayerComparison(ui::Element& page, int playerID); // screens/PlayerComparison
