// The shop of the account service inside the program: what it sells, and what an account gets for it.
#pragma once

#include "shop/InGameItems.h"

#include <nlohmann/json.hpp>

#include <cstdint>
#include <string>
#include <vector>

namespace LocalShop {
using Json = nlohmann::ordered_json;

InGameItemsContainer Catalogue();

Json Give(Json& account, const ShopContents& contents,
          const std::string& career = ""); // tells what was added

// Each changes the account and tells what was added; an empty answer: nothing was bought. Money for a club
// stays with the account until a career has taken it: who is cut off in the middle gets it later, and once.
Json BuyForCredits(Json& account, const std::string& productID, const std::string& career);
Json BuyForMoney(Json& account, const std::string& productID, const std::string& career);
Json OpenFreePack(Json& account, const std::string& career); // one every four hours
bool IsVideoPackDue(const Json& account);                    // one more between two of them
Json ListOffers(const Json& account); // what sponsors pay for, and what he has done today
Json TakeOffer(Json& account, const std::string& offer, const std::string& career);

// What he pays with comes back, unless the thing that it was for has arrived: numbered in the same way.
Json Pay(Json& account, int credits, int boosts, const std::string& career);
void ReturnPayments(Json& account, const std::vector<std::int64_t>& payments);

void ConfirmDelivery(Json& account, const std::vector<std::int64_t>& purchases); // of money and of payments
} // namespace LocalShop
