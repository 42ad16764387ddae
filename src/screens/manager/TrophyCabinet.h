// Trophies on their shelves and in a list of seasons.
#pragma once

#include "club/Trophy.h"
#include "ui/Element.h"

#include <string>
#include <vector>

struct TrophyWin {
    short club;
    std::string season;
    Trophy trophy;
};

void DrawTrophyCabinet(ui::Element& panel); // what the user has won in this career
void DrawTrophyWins(ui::Element& panel, const std::vector<TrophyWin>& wins);
