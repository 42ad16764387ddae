// What the account buys with credits.
#pragma once

#include <string>

namespace Shop {
// A pack of boosts. The server knows the price, and whether there are credits enough.
void PurchaseNONIapItem(const std::string& productID);
} // namespace Shop
