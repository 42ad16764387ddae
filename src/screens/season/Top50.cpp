// The fifty best players of the year, or the fifty best under 19.
#include "club/Awards.h"
#include "competitions/Season.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "online/AnalyticsLogger.h"
#include "persistence/SQLiteService.h"
#include "players/Player.h"
#include "ui/ImageController.h"
#include "ui/ModalStack.h"
#include "world/Club.h"

#include <ranges>

void ModalController::ShowTop50Modal(AwardType list) {
    AnalyticsLogger::LogEvent(list == AwardType::Zava50 ? "view_Zava50" : "view_ZaDo");
    const std::string season = Season::GetCurrentSeasonID();
    std::vector<PlayerAwardRec> players = SQLiteService::GetSeasonAward(list, season);
    if (players.empty()) players = SQLiteService::GetSeasonAward(list, Season::GetPreviousSeasonID(season));

    ui::Element& dialog = DisplayModal("dialogs/Top50", Awards::GetAwardName(list));
    int rank = 0;
    for (auto [row, award] : ui::rowsOf(dialog["Players"], players | std::views::take(50))) {
        row["Rank"].text(++rank);
        row["Photo"].picture(ImageController::Player(award.PlayerId));
        row["Name"].text(Player::GetName(award.PlayerId, true));
        row["Flag"].picture(ImageController::Flag(Player::GetCountryDataID(award.PlayerId)));
        row["Club"].text(award.ClubId > 0 ? Club::GetName(award.ClubId) : Translation::GetText("free-agent"));
        row["Badge"].picture(ImageController::Club(award.ClubId)).shown(award.ClubId > 0);
        row.onClick([player = award.PlayerId] { ShowPlayerProfileModal(player); });
    }
}
