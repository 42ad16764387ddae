#include "ui/parts/BestTeam.h"

#include "core/Translation.h"
#include "game/ModalController.h"
#include "players/Player.h"
#include "ui/ImageController.h"
#include "world/Club.h"

void Helpers::SetBestTeam(ui::Element& pitch, const BestTeamAwardRec& team) {
    pitch.rows(static_cast<int>(team.PlayerId.size()));
    for (int i = 0; i < pitch.count(); ++i) {
        ui::Element& place = pitch.child(i);
        const int player = team.PlayerId[i];
        place["Photo"].picture(ImageController::Player(player));
        place["Name"].text(Player::GetName(player));
        place["Performance"].text(Translation::LanguageCulture().TwoDecimals(team.playerAvg[i]));
        place["Club"].text(Club::GetName(team.ClubId[i]));
        place["Badge"].picture(ImageController::Club(team.ClubId[i]));
        place.onClick([player] { ModalController::ShowPlayerProfileModal(player); });
    }
}
