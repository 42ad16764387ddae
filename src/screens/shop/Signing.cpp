// A player has signed at once: the curtain rises, and he stands there.
#include "core/Translation.h"
#include "ui/ModalStack.h"
#include "ui/parts/PlayerCard.h"

using Translation::GetText;

void ModalController::ShowSigningModal(int playerID) {
    ui::Element& dialog = DisplayModal("dialogs/Signing", GetText("cheat-sign-player-message-title"));
    PlayerCard::FillPlayerDetails(dialog["Card"], playerID, PlayerCard::Type::Standard);
    dialog["Card"].onClick({});
    dialog["Card/Badge"].onClick({});
    ui::Element& end = dialog["Continue"].text(GetText("continue")).shown(false).onClick(CloseModal);
    dialog["Skip"].text(GetText("skip")).onClick([&dialog, &end] { // also when the scene is over
        dialog["Skip"].shown(false);
        end.shown(true);
    });
}
