#include "screens/competitions/LeaguePage.h"

#include "competitions/Season.h"
#include "competitions/leagues/ChosenLeague.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "game/UI.h"
#include "ui/parts/Filters.h"
#include "world/Club.h"

namespace {
CompetitionChoice chosen; // on all pages

void Choose(int leagueID) {
    const ChosenLeague* league = Game::instance->g_season->GetLeague(leagueID);
    if (league) chosen = {league->AssocID(), leagueID};
}
} // namespace

// Whoever comes from elsewhere begins at his own league, unless he asks for another one.
void LeaguePage::StartFrom(const ScreenOptions& options) {
    if (IsEntered() && id == UI::g_currentscreen) Choose(Club::GetLeagueDataId(Game::GetCurrentUserClubID()));
    const int* asked = options.get<int>();
    if (!asked || *asked <= 0) return;
    if (!Game::instance->g_season->GetLeague(*asked))
        UI::ShowToast(Translation::GetText("no-data-available-for-this-league") + "!");
    Choose(*asked);
}

ScreenOptions LeaguePage::AsItStands() const {
    return chosen.competition;
}

void LeaguePage::Draw(const ScreenOptions& options) {
    StartFrom(options);
    Helpers::SetCompetitionFilters(screen, chosen, Helpers::GetLeagueOptions);
    const ChosenLeague* league = Game::instance->g_season->GetLeague(chosen.competition);
    screen["Content"].shown(league);
    screen["Nothing"].text(Translation::GetText("no-data-available-for-this-league")).shown(!league);
    if (league) DrawLeague(*league);
}
