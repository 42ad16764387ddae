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

namespace {

struct Heading {
    const char* name;
    const char* textKey;
    SortColumn sort;
};
constexpr Heading Headings[] = {{"Pos", "Squad-Position", SortColumn::Position},
                                {"Nat", "Squad-Nat", SortColumn::Nationality},
                                {"Name", "Squad-Name", SortColumn::Name},
                                {"Info", "Squad-Info", SortColumn::Info},
                                {"Age", "Squad-Age", SortColumn::Age},
                                {"Wage", "wages", SortColumn::Wage},
                                {"Value", "Squad-Value", SortColumn::Value},
                                {"Condition", "fitness-title", SortColumn::Condition},
                                {"Morale", "Squad-Mor", SortColumn::Morale},
                                {"Rating", "Squad-Rating", SortColumn::Rating},
                                {"Chemistry", "abbv-team-chemistry", SortColumn::Chemistry}};

class SquadPlace {
  public:
    SquadPlace(ui::Element& dialog, short clubID, int waiting)
        : dialog(dialog), clubID(clubID), waiting(waiting) {
        Draw();
    }

  private:
    ui::Element& dialog;
    const short clubID;
    const int waiting;
    SortColumn sort = SortColumn::Position;
    bool ascending = true;

    void Draw() {
        for (const Heading& heading : Headings) {
            dialog["Heads"][heading.name]
                .text(Translation::GetText(heading.textKey))
                .selected(heading.sort == sort)
                .set("ascending", ascending)
                .onClick([this, chosen = heading.sort] { sortBy(chosen); });
        }
        std::vector<int> players = SquadTable::GetPlayers(clubID, SquadTab::FirstTeam);
        SquadTable::Sort(players, sort, ascending, clubID);
        for (auto [row, playerID] : ui::rowsOf(dialog["Players"], players)) drawPlayer(row, playerID);
    }

    void drawPlayer(ui::Element& row, int playerID) {
        const int position = Player::GetPosition(playerID, true);
        const PlayerInfo info = Player::GetPlayerInfoString(playerID, clubID);
        row["Position"]
            .text(Helpers::GetPlayerPositionString(position))
            .colour(Helpers::GetPositionColour(position));
        row["Flag"].picture(ImageController::Flag(Player::GetCountryDataID(playerID)));
        row["Name"].text(Player::GetShortName(playerID));
        row["Info"].text(info.text).colour(info.colour);
        Helpers::SetPlayerState(row, playerID);
        row["Select"].text(Translation::GetText("select")).onClick([playerID, waiting = waiting] {
            if (!Player::MoveToReserveTeamNewPlayer(playerID, false, waiting)) return;
            Player::MoveToFirstTeamNewPlayer(waiting);
            UI::RefreshScreen();
        });
    }

    void sortBy(SortColumn column) {
        ascending = column == sort ? !ascending : !SquadTable::BeginsWithMost(column);
        sort = column;
        Draw();
        dialog["Players"].play("top");
    }
};

} // namespace

void ModalController::ShowSquadModal(short clubID, int selectedPlayer) {
    DisplayModal<SquadPlace>(
        "dialogs/SquadPlace",
        Translation::GetText("makes-room-for", {{"Player Name", Player::GetShortName(selectedPlayer)}}),
        clubID, selectedPlayer);
}
