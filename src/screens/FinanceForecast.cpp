// What the next twelve months will bring and cost.
#include "career/Game.h"
#include "core/Translation.h"
#include "screens/Finances.h"
#include "ui/Graphs.h"
#include "world/Economy.h"

using Translation::GetText;

// Draws the user's club's projected income, outgoings and weekly wages as three lines of one
// graph. All three cover the same twelve months, and the graph starts at the current date, which
// the wage projection also receives.
void DrawFinanceForecast(ui::Element& panel) {
    constexpr int months = 12;
    const short club = Game::GetCurrentUserClubID();
    const DateTime today = Game::instance->CurrentDate;
    const std::string weeklyWages = GetText("wages") + " (" + GetText("weekly") + ")";
    Graphs::DrawLineGraph(panel["Graph"],
                          {{GetText("income"), Economy::GetIncomeProjection(club, months)},
                           {GetText("outgoings"), Economy::GetOutgoingsProjection(club, months)},
                           {weeklyWages, Economy::GetWageProjection(club, months, today)}},
                          today, months);
}
