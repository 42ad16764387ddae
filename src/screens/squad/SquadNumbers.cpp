// The dialog in which the players of the user's club get their shirt numbers.
#include "core/PositionText.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "game/UI.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/squad/PlayerSquad.h"
#include "players/squad/ShirtNumbers.h"
#include "ui/ModalStack.h"
#include "ui/parts/PlayerFigures.h"
#include "world/Club.h"
#include "world/ManagedClub.h"

#include <fmt/format.h>

#include <algorithm>

using Translation::GetText;

namespace {

constexpr int NumbersOnPage = 20;

class SquadNumberModal {
  public:
    SquadNumberModal(ui::Element& dialog, int player, std::vector<int> lineup,
                     const std::function<void()>& whenGiven)
        : dialog(dialog), numbers(std::move(lineup)), selectedPlayer(player) {
        std::vector<std::string> pages;
        for (int first = 1; first < ShirtNumbers::Highest; first += NumbersOnPage)
            pages.push_back(fmt::format("{}-{}", first, lastOf(first)));
        dialog["Pages"].options(pages).chosen(0).onChange([this] { draw(); });
        dialog["Unassigned"].text(GetText("unassigned-players"));
        dialog["AutoPick"].text(GetText("auto-pick")).onClick([this] {
            change([this] { numbers.AutoPick(); });
        });
        dialog["Clear"].text(GetText("clear")).onClick([this] { clear(); });
        dialog["Undo"].text(GetText("undo-changes")).onClick([this] {
            change([this] { numbers.UndoChanges(); });
        });
        dialog["Submit"].text(GetText("submit")).onClick([this, whenGiven] {
            const auto goOn = whenGiven; // the dialog takes its own with it
            numbers.Submit();
            ModalController::CloseModal();
            UI::RefreshScreen();
            goOn();
        });
        draw();
    }

  private:
    ui::Element& dialog;
    ShirtNumbers numbers;
    int selectedPlayer;

    static int lastOf(int first) { return std::min(first + NumbersOnPage - 1, ShirtNumbers::Highest); }

    template <class Step>
    void change(Step step) {
        step();
        selectedPlayer = 0;
        dialog["Clear"].enabled(true);
        draw();
    }

    void clear() {
        numbers.Clear();
        dialog["Clear"].enabled(false);
        draw();
    }

    void draw() {
        for (auto [row, playerID] : ui::rowsOf(dialog["Players"], numbers.Waiting())) {
            const int position = Player::GetPosition(playerID, true);
            row["Name"].text(Player::GetSurname(playerID, true));
            row["Position"]
                .text(Helpers::GetPlayerPositionString(position))
                .colour(Helpers::GetPositionColour(position));
            row.selected(playerID == selectedPlayer).onClick([this, playerID] {
                selectedPlayer = playerID == selectedPlayer ? 0 : playerID;
                draw();
            });
        }
        const int first = dialog["Pages"].chosen() * NumbersOnPage + 1;
        dialog["Numbers"].rows(lastOf(first) - first + 1);
        for (int i = 0; i < dialog["Numbers"].count(); ++i) drawNumber(dialog["Numbers"].child(i), first + i);

        dialog["AutoPick"].enabled(!numbers.Waiting().empty());
        dialog["Undo"].enabled(numbers.IsChanged());
        dialog["Submit"].enabled(numbers.CanSubmit());
    }

    void drawNumber(ui::Element& slot, int number) {
        const int holder = numbers.HolderOf(number);
        slot["Shirt"].text(number).shown(true);
        Helpers::SetShirt(slot["Shirt"], holder != 0 ? holder : anyPlayer());
        slot["Name"].text(holder != 0 ? Player::GetSurname(holder, true) : "");
        slot["Remove"].shown(holder != 0).onClick([this, number] { give(number, true); });
        slot.selected(holder != 0).onClick([this, number] { give(number, false); });
    }

    // A number goes to the selected player; without one, its holder can give it back.
    void give(int number, bool orTakeBack) {
        if (selectedPlayer != 0) {
            change([&] { numbers.Give(selectedPlayer, number); });
        } else if (orTakeBack) {
            change([&] { numbers.TakeBack(number); });
        }
    }

    // A free shirt looks like a field player's.
    static int anyPlayer() {
        const std::vector<int>& squad = Club::GetPlayers(Game::CurrentManagedClubId())->players;
        const auto player =
            std::ranges::find_if(squad, [](int id) { return !Player::Get(id).IsGoalKeeper(); });
        return player == squad.end() ? squad.front() : *player;
    }
};

} // namespace

void ModalController::ShowSquadNumberModal(int selectedPlayer, std::vector<int> lineup,
                                           std::function<void()> whenGiven) {
    if (!lineup.empty()) UI::ShowToast(GetText("unassigned-players-toast"));
    DisplayModal<SquadNumberModal>("dialogs/SquadNumbers", GetText("squad-number-title"), selectedPlayer,
                                   std::move(lineup), std::move(whenGiven));
}

void ModalController::ShowSquadNumberModalForNextMatch() {
    std::vector<int> lineup;
    for (int id : Game::CurrentManagedClub().currentTactics.lineUp) {
        if (id != 0 && Player::GetSquadNo(id) == 0) lineup.push_back(id);
    }
    ShowSquadNumberModal(0, std::move(lineup), UI::ContinueButtonClick); // he had already pressed it
}
