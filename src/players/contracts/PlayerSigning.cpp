// Signing a player at once, for credits.
#include "core/MatchConstants.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "game/ModalController.h"
#include "game/UI.h"
#include "online/CareerEvents.h"
#include "online/CustomerDataController.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "shop/Spotlight.h"
#include "transfers/TransferPlayer.h"
#include "transfers/Transfers.h"
#include "world/Club.h"
#include "world/ManagedClub.h"

#include <algorithm>

namespace {

void Complete(int playerID, const char* product, int credits) {
    ManagedClub& club = Game::CurrentManagedClub();
    const short from = Player::GetClubID(playerID);
    const ePlayerSquadStatus status =
        SquadStatusManager::GetExpectedSquadStatusWithinClubForNewPlayer(club.ClubID, playerID);
    CareerEvents::TrackInstantSigning(playerID, product, credits);
    Transfers::GetInstance().pendingTransfers.removePendingTransfer(playerID); // he needn't wait any more
    const auto move = TransferPlayer::transferPlayer(
        playerID, from, club.ClubID, 0, Spotlight::Wage(playerID),
        Player::ConvertContractYearsToDate(Player::MaxContractLength, Club::GetLeagueDataId(club.ClubID)),
        status, true);
    if (!move) return UI::ShowToast(Translation::GetText("loaned-out"));

    Player::GetStatus(playerID)->IsInstantPurchase = true;
    Spotlight::ForgetPlayers();
    UI::ChangeScreen(Constants::CLUB_OVERVIEW_SCREEN);
    UI::ChangeScreen(Constants::PLAYER_SHOP_SCREEN); // the way back leads to the office
    ModalController::CloseAllModals();
    ModalController::ShowSigningModal(playerID);
    if (!Player::GetFirstTeam(playerID)) UI::ShowToast(Translation::GetText("starts-in-reserves"));
}

} // namespace

int Player::GetCreditPlayerValue(float value) {
    const float team = static_cast<float>(Club::GetAverageRating(Game::GetCurrentUserClubID()) + 1) / 100;
    return static_cast<int>(std::max(25.0f, value / (team * team * team * 5'000'000 / 100)));
}

void Player::SignPlayer(int playerID, bool discount) {
    if (Club::GetNumPlayers(Game::GetCurrentUserClubID()) >= Constants::CONST_MAX_SQUADSIZE)
        return UI::ShowToast(Translation::GetText("squad-cap-reached"));
    if (Player::Get(playerID).IsLoanedToClub()) return UI::ShowToast(Translation::GetText("loaned-out"));
    const int price = discount ? Spotlight::Price(playerID) : Spotlight::FullPrice(playerID);
    const bool isTalent = std::ranges::count(Spotlight::GetPlayers(Spotlight::Kind::Youth), playerID) > 0;
    const char* product = !discount ? "signplayer" : isTalent ? "playerspotlightyouth" : "playerspotlight";
    CustomerDataController::ConsumeItem(0, price, [=] { Complete(playerID, product, price); },
                                        {{"playerid", std::to_string(playerID)}, {"productname", product}});
}
