// What the analytics service hears of the user's own signings and sales.
#include "core/Translation.h"
#include "game/Game.h"
#include "online/CareerEvents.h"
#include "platform/Culture.h"
#include "players/Player.h"
#include "transfers/TransferBid.h"
#include "transfers/TransferPlayer.h"

#include <algorithm>
#include <array>

using AnalyticsLogger::LogEvent;

namespace {

std::string Money(const char* name, int amount) {
    return std::string(name) + "_£" + Translation::LanguageCulture().Number(amount);
}

std::string AgeGroup(int playerID) {
    struct Group {
        int upTo;
        const char* name;
    };
    constexpr Group groups[] = {{20, "_ageUnder21"}, {24, "_age21_24"}, {28, "_age25_28"}, {32, "_age29_32"}};
    const auto group = std::ranges::find_if(
        groups, [age = Player::GetAge(playerID)](const Group& each) { return age <= each.upTo; });
    return group == std::end(groups) ? "_over32" : group->name;
}

std::string Role(int playerID) {
    constexpr std::array names = {"_GK", "_Def", "_Mid", "_Att"};
    return names.at(Player::PrimaryRole(playerID));
}

void TrackSale(int playerID, int value) {
    if (value == TransferBid::LOAN_AMOUNT) return LogEvent("playerSold_loan");
    LogEvent("playerSold", {{"transferFeeReceived", Money("transferFee", value)}});
    LogEvent("playerSold_cashTransfer");
    LogEvent("playerSold" + AgeGroup(playerID));
    LogEvent("playerSold" + Role(playerID));
}

void TrackSigning(int playerID, int value) {
    const std::string event = "playerSigned";
    int spent = 0;
    LogEvent(event + Role(playerID));
    switch (value) {
    case TransferBid::FREE_AGENT_AMOUNT:
    case TransferBid::RESPAWN_AMOUNT:
        LogEvent(event + "_freeTransfer");
        break;
    case TransferBid::LOAN_AMOUNT:
        LogEvent(event + "_Loan");
        break;
    case TransferBid::LOAN_RETURN_AMOUNT:
        break;
    default:
        spent = value;
        LogEvent(event + "_cashTransfer");
        LogEvent(event + AgeGroup(playerID));
    }
    LogEvent(event, CareerEvents::About({"clubName", "leagueName"},
                                        {{"cashSpent", Money("cash", spent)},
                                         {"transferFeePaid", Money("transferFee", spent)}}));
}

} // namespace

void TransferPlayer::TrackTransferEvent(int playerID, short clubFromID, short clubToID, int value) {
    const short user = Game::GetCurrentUserClubID();
    if (user == 0) return;
    const bool isSale = value != TransferBid::RESPAWN_AMOUNT && value != TransferBid::LOAN_RETURN_AMOUNT
                        && value != TransferBid::FREE_AGENT_AMOUNT;
    if (clubToID > 0 && clubFromID == user && isSale) TrackSale(playerID, value);
    if (clubToID == user) TrackSigning(playerID, value);
}
