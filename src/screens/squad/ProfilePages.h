// Pages of a player's dialog. Each fills its element, which a template of the same name shows.
#pragma once

#include "players/PlayerCareerStats.h"
#include "ui/Element.h"

#include <functional>

enum class ProfilePage { Overview, Attributes, Contract, History, Report, Comparison }; // in their order
// The whole dialog, opened at this page; `changed` comes after each decision of the manager
void ShowPlayerPage(
    int playerID, ProfilePage first, std::function<void()> changed = [] {});

void DrawPlayerAttributes(ui::Element& page, int playerID); // screens/PlayerAttributes
// screens/PlayerContract; `changed` likewise
void DrawPlayerContract(ui::Element& page, int playerID, const std::function<void()>& changed);
void DrawPlayerHistory(ui::Element& page, int playerID);    // screens/PlayerHistory
void DrawPlayerReport(ui::Element& page, int playerID);     // screens/PlayerReport: request, wait or read
void DrawPlayerComparison(ui::Element& page, int playerID); // screens/PlayerComparison

// What he did in a season: "Apps", "Goals", "Assists", "Cards", "Mom" and "Average", with their headings
void DrawSeasonHeads(ui::Element& heads, bool isKeeper);
void DrawSeasonFigures(ui::Element& row, const StatContainer& stats, bool isKeeper);
