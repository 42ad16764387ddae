// Who earns the most, and who earns his wage while others play.
#include "core/Money.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "game/ModalController.h"
#include "players/Player.h"
#include "players/PlayerCareerStats.h"
#include "players/squad/PlayerSquad.h"
#include "screens/finances/Finances.h"
#include "ui/parts/PlayerFigures.h"
#include "world/Club.h"

#include <algorithm>

using Translation::GetText;

std::vector<int> GetAdvicePlayers() {
    struct Played {
        int player;
        int minutes;
    };
    std::vector<Played> squad;
    int sum = 0;
    const short club = Game::GetCurrentUserClubID();
    for (int player : Club::GetPlayers(club)->players) {
        const int minutes = PlayerCareerStats::GetCurrentSeasonStats(player).GetStat(StatType::MinsPlayed);
        const int forUs =
            PlayerCareerStats::GetCurrentSeasonStatsForClub(player, club).GetStat(StatType::MinsPlayed);
        if (forUs == 0 || forUs < minutes) continue; // who came during the season played elsewhere
        squad.push_back({player, minutes});
        sum += minutes;
    }
    std::vector<int> advised;
    for (const Played& each : squad) {
        if (each.minutes < sum / static_cast<int>(squad.size())) advised.push_back(each.player);
    }
    std::ranges::stable_sort(advised, {}, Player::GetWages);
    if (advised.size() > 6) advised.resize(6);
    return advised;
}

void DrawFinanceWages(ui::Element& panel) {
    for (auto [row, player] :
         ui::rowsOf(panel["Earners"], Club::GetTop5Earners(Game::GetCurrentUserClubID()))) {
        Helpers::SetPlayerName(row, player);
        Helpers::SetPlayerState(row, player);
        row.onClick([player] { ModalController::ShowPlayerProfileModal(player); });
    }
    const std::vector<int> advised = GetAdvicePlayers();
    for (auto [row, player] : ui::rowsOf(panel["Advice"], advised)) {
        row.text(GetText("advice-plays-little", {{"Player Name", Player::GetShortName(player)},
                                                 {"Wage", Helpers::GetValueText(Player::GetWages(player))}}));
    }
    panel["NoAdvice"].text(GetText("advice-none")).shown(advised.empty());
}
