#include "ui/parts/PlayerCard.h"

#include "core/DateText.h"
#include "core/Money.h"
#include "core/PositionText.h"
#include "core/Translation.h"
#include "game/ModalController.h"
#include "game/UI.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "ui/ImageController.h"
#include "ui/parts/PlayerFigures.h"
#include "world/Club.h"

using Translation::GetText;

namespace {

void fillFacts(ui::Element& card, int playerID) {
    const PlayerData& player = Player::Get(playerID);
    const int styleColour = Player::GetPosition(playerID, true);

    card["DateOfBirth"].text(Helpers::FormatNumericDate(player.DateOfBirth));
    card["OtherPosition"].text(Helpers::GetPlayerPositionString(player.Position));
    card["Style"]
        .text(Helpers::GetPlayerDescriptionString(Player::GetDescription(playerID)))
        .colour(Helpers::GetPositionColour(styleColour));
    card["Foot"].text(Helpers::GetPreferredFootString(static_cast<int>(player.Foot)));
    card["Height"].text(player.Height);
    card["Weight"].text(player.Weight);
    card["Chemistry"].text(Helpers::GetChemistryText(playerID));
    card["Wages"].text(Helpers::GetValueText(Player::GetWages(playerID)));
    card["Condition"].value(Player::GetFitness(playerID) / 100.0);
    Helpers::SetMorale(card["Morale"], Player::GetMorale(playerID));
    card["Shirt"].text(player.SquadNo == 0 ? "" : std::to_string(player.SquadNo)).shown(player.ClubId != 0);
    if (player.ClubId != 0) Helpers::SetShirt(card["Shirt"], playerID);
}

} // namespace

void PlayerCard::FillPlayerDetails(ui::Element& card, int playerID, Type type) {
    if (playerID == 0) return;
    const short clubID = Player::GetClubID(playerID);
    const int position = Player::GetPosition(playerID, true);
    const bool hasStopped = Player::IsRetired(playerID); // and is worth nothing to anybody
    card["Photo"].picture(ImageController::Player(playerID));
    card["Name"].text(Player::GetName(playerID, true));
    card["Club"].text(hasStopped    ? GetText("retired")
                      : clubID == 0 ? GetText("free-agent")
                                    : Club::GetName(clubID));
    card["Badge"].picture(ImageController::Club(clubID)).shown(clubID != 0).onClick([clubID] {
        UI::DrawClubScreen(clubID);
    });
    card["Position"]
        .text(Helpers::GetPlayerPositionString(position))
        .colour(Helpers::GetPositionColour(position));
    card["Flag"].picture(ImageController::Flag(Player::GetCountryDataID(playerID)));
    card["Age"].text(Player::GetAge(playerID));
    card["Value"].text(hasStopped ? "" : Helpers::GetValueText(Player::GetValue(playerID)));
    Helpers::SetPlayerRatingAndColour(card["Rating"], Player::GetDisplayRating(playerID));
    if (type == Type::Standard) fillFacts(card, playerID);
    card.onClick([playerID] { ModalController::ShowPlayerProfileModal(playerID); });
}
