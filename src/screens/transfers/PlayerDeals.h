// What the user can do about a player on the market, and the dialogs in which he does it.
#pragma once

#include <functional>
#include <string>
#include <vector>

struct PlayerDeal {
    std::string text;
    std::function<void()> act; // opens a dialog, or does it at once
    bool isMain = false;       // what most people want with such a player
};

// The deals that are possible today. `changed` comes after each that has changed something.
std::vector<PlayerDeal> GetPlayerDeals(int playerID, const std::function<void()>& changed);
std::string DescribeDeal(int playerID);        // what he and the clubs are waiting for, empty for nothing
std::string DescribeMarketState(int playerID); // the same or, without a deal, where he stands on the market

namespace ModalController {
void ShowPlayerDeals(int playerID, std::function<void()> changed);
void ShowTransferOffer(int playerID, bool onLoan, std::function<void()> changed = {});
void ShowContractTalks(int playerID, std::function<void()> changed = {});
void ShowBidAnswer(int playerID, std::function<void()> changed = {}, short club = 0); // 0: the first bid
} // namespace ModalController
