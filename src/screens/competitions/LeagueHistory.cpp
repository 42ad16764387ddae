// Who has won a league, and whom the months of its season have honoured.
#include "competitions/leagues/ChosenLeague.h"
#include "core/CompetitionConstants.h"
#include "core/DateText.h"
#include "core/Text.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "game/ModalController.h"
#include "persistence/SQLiteService.h"
#include "players/Player.h"
#include "screens/competitions/LeaguePage.h"
#include "ui/ImageController.h"
#include "ui/parts/WinnerRows.h"
#include "world/Association.h"
#include "world/LeagueData.h"

#include <ranges>

using namespace Constants;
using Translation::GetText;

namespace {
class LeagueHistory : public LeaguePage {
  public:
    using LeaguePage::LeaguePage;

  private:
    void DrawLeague(const ChosenLeague& league) override {
        const int id = league.LeagueDataID;
        const std::string trophy = ImageController::Trophy(CONST_COMPETITION_TYPE_LEAGUE, id);
        const bool isOther =
            Helpers::SetWinners(screen["Content"], trophy, LeagueData::GetLeagueData(id).Honours);
        const std::string season = Association::GetCurrentSeasonID(league.AssocID());
        drawMonths(id, season, Association::GetSeasonStartDate(league.AssocID(), season));
        if (isOther) screen["Content/Months"].play("top");
    }

    // The latest first
    void drawMonths(int leagueID, const std::string& season, DateTime start) {
        const auto awards =
            SQLiteService::GetLeagueSeasonAward(AwardType::LeaguePlayerMonth, season, leagueID);
        screen["Content/Months"].shown(!awards.empty());
        for (auto [row, award] : ui::rowsOf(screen["Content/Months"], awards | std::views::reverse)) {
            const int player = award.PlayerId, month = award.Month;
            const int year = start.year() + (month < start.month() ? 1 : 0);
            row["Month"].text(
                UpperFirst(GetText("month-and-year", {{"Month", Helpers::GetFullMonthName(month)},
                                                      {"Year", std::to_string(year)}})));
            row["Photo"].picture(ImageController::Player(player));
            row["Name"].text(Player::GetName(player));
            row["Award"].text(GetText("award-potm"));
            row["Team"]
                .text(GetText("award-totm"))
                .shown(SQLiteService::GetBestTeam(season, month, CONST_COMPETITION_TYPE_LEAGUE, leagueID)
                           .has_value()) // few matches, no eleven
                .onClick(
                    [month, leagueID, season] { ModalController::ShowTeamOfMonth(month, leagueID, season); });
            row.onClick([player] { ModalController::ShowPlayerProfileModal(player); });
        }
    }
};

const ScreenIs<LeagueHistory> leagueHistory(LEAGUE_HISTORY_SCREEN, "screens/LeagueHistory", "history");
} // namespace
