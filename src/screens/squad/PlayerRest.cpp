// Days without training for a player; whoever is injured rests anyway.
#include "core/DateText.h"
#include "core/Phrases.h"
#include "core/Translation.h"
#include "development/Training.h"
#include "game/Game.h"
#include "game/UI.h"
#include "online/AnalyticsLogger.h"
#include "players/Player.h"
#include "ui/ModalStack.h"

#include <algorithm>

using Translation::GetText;

namespace {

void drawInjury(ui::Element& dialog, int playerID) {
    const std::string time = Helpers::GetDaysOrWeeks(Player::getInjuryDaysLeft(playerID));
    dialog["Text"].text(
        GetText("injury-boost-1", {{"player name", Player::GetShortName(playerID)}, {"injury time", time}})
        + "\n"
        + Translation::Titled("return-date",
                              Helpers::FormatShortDateForVersion(Player::getInjuryReturnDate(playerID))));
    dialog["Days"].text("");
    for (const char* button : {"Less", "More", "Confirm"}) dialog[button].enabled(false);
    dialog["Return"].shown(false);
}

class PlayerRest {
  public:
    PlayerRest(ui::Element& dialog, int playerID) : dialog(dialog) {
        const DateTime today = Game::instance->CurrentDate;
        const bool isResting = Player::IsResting(playerID);
        if (isResting) days = (Player::GetRestReturnDate(playerID) - today).days();
        dialog["Less"].onClick([this] { draw(std::max(days - 1, std::min(days, 1))); });
        dialog["More"].onClick([this] { draw(days + 1); });
        dialog["Return"].text(GetText("return-from-rest")).shown(isResting).onClick([playerID] {
            Player::ReturnFromRest(playerID);
            finish();
        });
        dialog["Confirm"].text(GetText("confirm")).onClick([this, playerID] {
            Training::AddPlayerToRest(playerID, days);
            finish();
        });
        draw(days);
    }

  private:
    ui::Element& dialog;
    int days = 1;

    void draw(int newDays) {
        days = newDays;
        dialog["Days"].text("x" + std::to_string(days));
        dialog["Text"].text(Translation::Titled(
            "return-date", Helpers::GetCurrentDateString(Game::instance->CurrentDate.addDays(days))));
    }

    static void finish() {
        UI::RefreshScreen();
        ModalController::CloseModal();
    }
};

} // namespace

void ModalController::ShowPlayerRestModal(int playerID) {
    AnalyticsLogger::LogEvent("training_restplayer");
    const std::string title = Translation::Titled("rest", Player::GetShortName(playerID));
    if (Player::IsInjured(playerID)) return drawInjury(DisplayModal("dialogs/PlayerRest", title), playerID);
    DisplayModal<PlayerRest>("dialogs/PlayerRest", title, playerID);
}
