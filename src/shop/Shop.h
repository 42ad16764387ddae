// What the account buys, with credits or with real money, and how its money reaches the club. A desktop has
// no store: a test purchase takes its place, which says so and costs nothing.
#pragma once

#include <nlohmann/json_fwd.hpp>

#include <cstdint>
#include <string>

namespace Shop {
// --- With credits. The server knows the prices, and whether there are credits enough.
void PurchaseNONIapItem(const std::string& productID); // boosts, manager points or money for the club

// --- With real money
std::string GetShopPrice(const std::string& productID); // "£4.99"; empty for one that isn't sold
void PurchaseInAppProduct(const std::string& productID);

// --- Gifts
void OpenFreePack();
void OpenVideoPack(); // after a video
nlohmann::ordered_json DrawPack(bool isVip,
                                std::int64_t cash);    // what is in it; twice as much for VIP members
void TakeReward(const nlohmann::ordered_json& reward); // the server has given it, and sent no new account

// A career takes the money that was bought for it, also when the program has ended in between: once.
void DeliverCash();
// For a career that has just been opened: what was paid for and isn't in it comes back to the account.
void ReturnPayments();

// Money is worth what it can buy: the same pack brings a strong club more than a weak one.
double GetCashAmount(double forTheBest);
double AverageTeamRatingForShopPrices(int numPlayers); // of the user's best; 0 without a squad

// A special offer takes the place of a bundle until its time is over or it was bought.
bool CanHaveSpecialOffer();
std::string SpecialOfferTimeLeft(); // "27:04:09"; empty when it is over
} // namespace Shop
