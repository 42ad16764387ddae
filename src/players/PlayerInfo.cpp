// The short mark that lists set beside a player.
#include "core/Translation.h"
#include "game/Game.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "transfers/TransferBid.h"
#include "transfers/Transfers.h"

// The order of the checks is the order of rank: the first that holds returns, so a player gets one
// mark or an empty one. An injured player who is on loan shows as on loan, because that is asked
// first.
PlayerInfo Player::GetPlayerInfoString(int playerID, short clubID) {
    constexpr int Sad = 3, KeepsListedStarsQuiet = 89;
    static const Colour Green = HexToColour("048704"), Red = HexToColour("FF0000"),
                        Blue = HexToColour("5271E3");
    const auto mark = [](const char* key, const Colour& colour) {
        return PlayerInfo{Translation::GetText(std::string("playerinfo-") + key + "-acronym"), colour};
    };

    const TransferBidManager& bids = Transfers::GetInstance().bidManager;
    const TransferBid* bid = bids.UnprocessedBid(playerID);
    // An open bid that carries the new contract amount is not marked as a transfer bid; the checks
    // below still apply.
    if (bid && bid->amount != TransferBid::NEW_CONTRACT_AMOUNT) return mark("transfer-bid", Green);
    if (Get(playerID).IsLoanedToClub()) return mark("on-loan", Green);
    if (bids.loanManager.getUnprocessedLoanBidCountForPlayer(playerID) > 0) return mark("loan-bid", Green);
    if (IsInjured(playerID)) return mark("injured", Red);
    if (GetBanForNextMatch(playerID, clubID) > 0) return mark("suspended", Red);
    if (IsOnTransferList(playerID)) {
        // A quiet player ends the search here: rated 90 at another club, he is not shown as
        // loan-listed or unhappy either.
        const bool quiet =
            clubID != Game::GetCurrentUserClubID() && GetRating(playerID) > KeepsListedStarsQuiet;
        return quiet ? PlayerInfo{} : mark("transfer-listed", Blue);
    }
    if (IsOnLoanList(playerID)) return mark("loan-listed", Blue);
    if (HasConcern(playerID) && GetMorale(playerID) <= Sad) return mark("unhappy", Red);
    return {};
}
