// The first team is full: who makes room for another player?
#include "core/PositionText.h"
#include "core/Translation.h"
#include "game/UI.h"
#include "players/Player.h"
#include "players/squad/PlayerSquad.h"
#include "players/squad/SquadTable.h"
#include "ui/ImageController.h"
#include "ui/ModalStack.h"
#include "ui/parts/PlayerFigures.h"

void ModalController::ShowSquadModal(short clubID, int selectedPlayer) {
    ui::Element& dialog = DisplayModal(
        "dialogs/SquadPlace",
        Translation::GetText("makes-room-for", {{"Player Name", Player::GetShortName(selectedPlayer)}}));
    const std::vector<int> firstTeam = SquadTable::GetPlayers(clubID, SquadTab::FirstTeam);
    for (auto [row, playerID] : ui::rowsOf(dialog["Players"], firstTeam)) {
        const int position = Player::GetPosition(playerID, true);
        row["Position"]
            .text(Helpers::GetPlayerPositionString(position))
            .colour(Helpers::GetPositionColour(position));
        row["Flag"].picture(ImageController::Flag(Player::GetCountryDataID(playerID)));
        row["Name"].text(Player::GetShortName(playerID));
        row["Age"].text(Player::GetAge(playerID));
        row["Condition"].value(Player::GetFitness(playerID) / 100.0);
        Helpers::SetMorale(row["Morale"], Player::GetMorale(playerID));
        Helpers::SetPlayerRatingAndColour(row["Rating"], Player::GetDisplayRating(playerID));
        row["Select"].text(Translation::GetText("select")).onClick([playerID, selectedPlayer] {
            if (!Player::MoveToReserveTeamNewPlayer(playerID, false, selectedPlayer)) return;
            Player::MoveToFirstTeamNewPlayer(selectedPlayer);
            UI::RefreshScreen();
        });
    }
}
