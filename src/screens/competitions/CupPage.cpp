#include "screens/competitions/CupPage.h"

#include "competitions/Season.h"
#include "competitions/cups/Cup.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "game/UI.h"
#include "ui/parts/Filters.h"

namespace {
CompetitionChoice chosen; // on all pages
}

ScreenOptions CupPage::AsItStands() const {
    return chosen.competition;
}

// Whoever comes from elsewhere begins at the first cup of his own country.
void CupPage::Draw(const ScreenOptions& options) {
    Season& season = *Game::instance->g_season;
    if (IsEntered() && id == UI::g_currentscreen) chosen = {Game::GetCurrentUserClubAssociation(), -1};
    if (const int* asked = options.get<int>()) {
        if (const Cup* cup = season.GetCupFromID(*asked)) chosen = {cup->AssocID, *asked};
    }
    Helpers::SetCompetitionFilters(screen, chosen, Helpers::GetCupOptions);
    const Cup* cup = season.GetCupFromID(chosen.competition);
    screen["Content"].shown(cup);
    screen["Nothing"].text(Translation::GetText("no-fixtures-available")).shown(!cup);
    if (cup) DrawCup(*cup);
}
