// Login and payments where a publisher stands between the person and the game's own shop.
#pragma once

#include <string>
#include <vector>

class Publisher;

namespace PublisherShop {
void Use(Publisher* publisher); // null: none, and nothing of this happens

void WanCMSLogin();                          // it asks the person who he is, and answers with one of these:
void LoginResult(const std::string& result); // JSON
void WanCMSLoginFail();                      // the game goes on without its login

// Prices stand in the order of the publisher's list of products; one that it doesn't know costs as the first.
float GetShopPriceData(const std::string& productID, const std::vector<float>& prices);
std::string GetShopItemName(const std::string& productID, int price); // empty for one without a name
void WanCMSPaymentInit(const std::string& productID, const std::vector<float>& prices);
} // namespace PublisherShop
