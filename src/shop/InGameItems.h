// What the shop sells, as the game's server lists it, and what the account has bought.
#pragma once

#include "platform/Fields.h"

#include <array>
#include <cstdint>
#include <string>

struct KxdBoost {
    int Boosts = 0;
    int CreditPrice = 0;
    FIELDS(Boosts, CreditPrice)
};

struct InGameItemsContainer {
    std::array<KxdBoost, 4> Boosts; // small to large

    template <class Visitor>
    void fields(Visitor& visit) {
        visit("KxdBoost1", Boosts[0]), visit("KxdBoost2", Boosts[1]);
        visit("KxdBoost3", Boosts[2]), visit("KxdBoost4", Boosts[3]);
    }

    // "kxd_boost_1" to "kxd_boost_4"; an empty pack for any other product.
    KxdBoost GetBoosts(const std::string& productID) const {
        for (std::size_t pack = 0; pack < Boosts.size(); ++pack) {
            if (productID == "kxd_boost_" + std::to_string(pack + 1)) return Boosts[pack];
        }
        return {};
    }
};

struct PurchasedShopItem {
    std::int64_t PurchaseDate = 0; // milliseconds since 1970
    std::string PurchasedItemID;
    double RealWorldValue = 0; // the money paid for it
    FIELDS(PurchaseDate, PurchasedItemID, RealWorldValue)
};
