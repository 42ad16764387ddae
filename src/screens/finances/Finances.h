// What the finance screens show on panels of their own. Each is filled from a file of its name.
#pragma once

#include "ui/Element.h"

#include <vector>

// The tabs of the overview
void DrawFinanceAccounts(ui::Element& panel);
void DrawFinancePrizes(ui::Element& panel);
void DrawFinanceClubZone(ui::Element& panel);
void DrawFinanceWages(ui::Element& panel);
void DrawFinanceForecast(ui::Element& panel);
std::vector<int> GetAdvicePlayers(); // who play less than the others, the cheapest first

// The season month by month, past and expected
void DrawSeasonFinances(ui::Element& panel);
void DrawEndedSeasonFinances(ui::Element& panel); // of the season that is reviewed
bool HasSeasonFinances(const std::string& season);
