// What a player earns and for how long, what he is in his squad, and what a manager should know before he
// talks to him. For an own player the manager decides here where he belongs.
#include "core/DateText.h"
#include "core/Money.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "game/ModalController.h"
#include "game/UI.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/mood/ConcernChecks.h"
#include "players/squad/PlayerSquadStatus.h"
#include "screens/squad/ProfilePages.h"
#include "transfers/TransferOffer.h"
#include "ui/parts/PlayerFigures.h"

#include <algorithm>

using Translation::GetText;

namespace {

void drawContract(ui::Element& page, int playerID) {
    const bool hasContract = Player::GetClubID(playerID) != 0;
    const DateTime expiry = Player::GetContractExpiryDate(playerID);
    page["Wage"].text(hasContract ? GetText("amount-per-week",
                                            {{"Amount", Helpers::GetValueText(Player::GetWages(playerID))}})
                                  : GetText("None"));
    page["TimeLeft"].text(Helpers::GetTimeRemaining(Game::instance->CurrentDate, expiry)).shown(hasContract);
    page["Expiry"].text(Helpers::FormatShortDateForVersion(expiry)).shown(hasContract);
}

void drawRole(ui::Element& role, int playerID, const std::function<void()>& changed) {
    std::vector offered = PlayerSquadStatus::GetAvailableSquadStatuses(Player::Get(playerID),
                                                                       PlayerSquadStatus::Mode::OwnPlayer);
    const ePlayerSquadStatus present = Player::GetSquadStatus(playerID);
    if (!std::ranges::count(offered, present)) offered.push_back(present); // he has grown out of it
    std::vector<std::string> names;
    for (ePlayerSquadStatus each : offered) names.push_back(PlayerSquadStatus::GetStatusString(each));
    role.options(names)
        .chosen(static_cast<int>(std::ranges::find(offered, present) - offered.begin()))
        .onChange([&role, offered, playerID, changed] {
            Player::SetSquadStatus(playerID, offered.at(role.chosen()));
            ConcernChecks::RunForClub(ConcernType::SquadStatus, Player::GetClubID(playerID));
            UI::RefreshScreen();
            changed();
        });
}

void drawShirt(ui::Element& page, int playerID, bool isOurs, const std::function<void()>& changed) {
    const int number = Player::Get(playerID).SquadNo;
    const bool hasClub = Player::GetClubID(playerID) != 0;
    page["Shirt"].text(number == 0 ? "" : std::to_string(number)).shown(hasClub);
    if (hasClub) Helpers::SetShirt(page["Shirt"], playerID);
    page["ChangeNumber"]
        .text(GetText("squad-number-title"))
        .shown(isOurs)
        .onClick([selected = number == 0 ? playerID : 0, changed] {
            ModalController::ShowSquadNumberModal(selected, {}, changed);
        });
}

} // namespace

void DrawPlayerContract(ui::Element& page, int playerID, const std::function<void()>& changed) {
    const bool isOurs = Player::GetClubID(playerID) == Game::GetCurrentUserClubID();
    for (auto [row, line] : ui::rowsOf(page["Points"], TransferOffer::GetKeyPoints(playerID))) row.text(line);
    drawContract(page, playerID);
    drawShirt(page, playerID, isOurs, changed);
    page["Role"]
        .text(PlayerSquadStatus::GetStatusString(Player::GetSquadStatus(playerID)))
        .shown(!isOurs && Player::GetClubID(playerID) != 0);
    ui::Element& role = page["SquadStatus"].shown(isOurs);
    if (isOurs) drawRole(role, playerID, changed);
}
