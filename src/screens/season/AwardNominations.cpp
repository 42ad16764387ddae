// Who is in the running for an award; a tap reveals the winner.
#include "club/Awards.h"
#include "core/Translation.h"
#include "ui/ModalStack.h"
#include "ui/parts/PlayerCard.h"

void ModalController::ShowAwardNominationsModal(AwardType award, const std::vector<int>& nominees) {
    ui::Element& dialog = DisplayModal("dialogs/AwardNominations", Awards::GetAwardName(award));
    for (auto [row, player] : ui::rowsOf(dialog["Nominees"], nominees))
        PlayerCard::FillPlayerDetails(row["Card"], player, PlayerCard::Type::Small);
    PlayerCard::FillPlayerDetails(dialog["Winner"].shown(false), nominees.at(0), PlayerCard::Type::Standard);
    dialog["Reveal"].text(Translation::GetText("reveal")).onClick([&dialog] {
        dialog["Nominees"].shown(false);
        dialog["Winner"].shown(true);
        dialog["Reveal"].shown(false);
    });
}
