// The best eleven of a month or a season, in a dialog.
#include "core/CompetitionConstants.h"
#include "core/DateText.h"
#include "core/Translation.h"
#include "game/UI.h"
#include "persistence/SQLiteService.h"
#include "ui/ModalStack.h"
#include "ui/parts/BestTeam.h"
#include "world/LeagueData.h"

using namespace Constants;
using Translation::GetText;

static void showTeam(const std::string& title, const std::optional<BestTeamAwardRec>& team) {
    if (team) Helpers::SetBestTeam(ModalController::DisplayModal("dialogs/BestTeam", title)["Team"], *team);
}

void ModalController::ShowTeamOfMonth(int month, int leagueID, const std::string& seasonID) {
    const std::string title = GetText("league-team-month", {{"League Name", LeagueData::GetName(leagueID)}});
    showTeam(title + " - " + Helpers::GetFullMonthName(month),
             SQLiteService::GetBestTeam(seasonID, month, CONST_COMPETITION_TYPE_LEAGUE, leagueID));
}

void ModalController::ShowTeamOfYear(int leagueID) {
    const auto team = SQLiteService::GetTeamOfTheYear(CONST_COMPETITION_TYPE_LEAGUE, leagueID);
    if (!team) return UI::ShowToast(GetText("no-team-found"));
    showTeam(GetText("league-team-year", {{"League Name", LeagueData::GetName(leagueID)}}), team);
}

void ModalController::ShowContinentalTeamOfYear(int competitionID) {
    showTeam(GetText("conti-team-year"),
             SQLiteService::GetTeamOfTheYear(CONST_COMPETITION_TYPE_CONTINENTAL, competitionID));
}
