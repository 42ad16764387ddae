// What the shop sells, as the game's server lists it, and what the account has bought. Credits pay for
// boosts, points and money; the rest is paid with real money, `PurchaseTotal` in pounds.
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
struct KxdManpoint {
    int ManagerPoints = 0;
    int CreditPrice = 0;
    FIELDS(ManagerPoints, CreditPrice)
};
struct KxdCash {
    std::int64_t Cash = 0; // as for the best squad of all: Shop::GetCashAmount
    int CreditCost = 0;
    FIELDS(Cash, CreditCost)
};
struct KxdCredits {
    int Credits = 0;
    double PurchaseTotal = 0;
    FIELDS(Credits, PurchaseTotal)
};
struct KxdBundle {
    int Boosts = 0;
    std::int64_t Cash = 0; // as in KxdCash
    int Credits = 0;
    double PurchaseTotal = 0;
    FIELDS(Boosts, Cash, Credits, PurchaseTotal)
};
struct KxdVip {
    int Credits = 0;
    int ManagerPoints = 0;
    int SaveSlots = 0;
    double PurchaseTotal = 0;
    FIELDS(Credits, ManagerPoints, SaveSlots, PurchaseTotal)
};
struct KxdVipLight {
    int SaveSlots = 0;
    double PurchaseTotal = 0;
    FIELDS(SaveSlots, PurchaseTotal)
};

struct InGameItemsContainer {
    std::array<KxdBoost, 4> Boosts; // all packs: small to large
    std::array<KxdManpoint, 4> ManagerPoints;
    std::array<KxdCash, 6> Cash;
    std::array<KxdCredits, 6> Credits;
    std::array<KxdBundle, 4> Bundles;
    std::array<KxdBundle, 5> Offers; // the starter bundle, then what each bundle is for a day
    KxdVip Vip;
    KxdVipLight VipLight;

    template <class Visitor>
    void fields(Visitor& visit) {
        visit("KxdBoost1", Boosts[0]), visit("KxdBoost2", Boosts[1]);
        visit("KxdBoost3", Boosts[2]), visit("KxdBoost4", Boosts[3]);
        visit("KxdManPoint1", ManagerPoints[0]), visit("KxdManPoint2", ManagerPoints[1]);
        visit("KxdManPoint3", ManagerPoints[2]), visit("KxdManPoint4", ManagerPoints[3]);
        visit("KxdCash1", Cash[0]), visit("KxdCash2", Cash[1]), visit("KxdCash3", Cash[2]);
        visit("KxdCash4", Cash[3]), visit("KxdCash5", Cash[4]), visit("KxdCash6", Cash[5]);
        visit("KxdCredits1", Credits[0]), visit("KxdCredits2", Credits[1]), visit("KxdCredits3", Credits[2]);
        visit("KxdCredits4", Credits[3]), visit("KxdCredits5", Credits[4]), visit("KxdCredits6", Credits[5]);
        visit("KxdBundle0", Offers[0]);
        visit("KxdBundle1", Bundles[0]), visit("KxdBundle1_0", Offers[1]);
        visit("KxdBundle2", Bundles[1]), visit("KxdBundle2_0", Offers[2]);
        visit("KxdBundle3", Bundles[2]), visit("KxdBundle3_0", Offers[3]);
        visit("KxdBundle4", Bundles[3]), visit("KxdBundle4_0", Offers[4]);
        visit("KxdVip", Vip), visit("KxdVipLight", VipLight);
    }

    // The pack of a product's number, "kxd_boost_1" to "kxd_boost_4"; an empty one for any other product.
    template <class Pack, std::size_t Count>
    static Pack Find(const std::array<Pack, Count>& packs, const std::string& family,
                     const std::string& productID) {
        for (std::size_t pack = 0; pack < Count; ++pack) {
            if (productID == family + std::to_string(pack + 1)) return packs[pack];
        }
        return {};
    }
    KxdBoost GetBoosts(const std::string& productID) const { return Find(Boosts, "kxd_boost_", productID); }
    KxdManpoint GetManagerPoints(const std::string& productID) const {
        return Find(ManagerPoints, "kxd_manpoint_", productID);
    }
    // Also of a special offer
    KxdBundle GetBundle(const std::string& productID) const {
        if (productID == "kxd_bundle_0") return Offers[0];
        for (std::size_t bundle = 1; bundle < Offers.size(); ++bundle) {
            if (productID == "kxd_bundle_" + std::to_string(bundle) + "_0") return Offers[bundle];
        }
        return Find(Bundles, "kxd_bundle_", productID);
    }
};

// What an account gets for real money. Only the money waits until a career takes it.
struct ShopContents {
    int Credits = 0;
    int Boosts = 0;
    std::int64_t Cash = 0;
    int ManagerPoints = 0;
    int SaveSlots = 0;
    bool Vip = false;
    double Price = 0; // 0: there is no such product, or it's a present
    FIELDS(Credits, Boosts, Cash, ManagerPoints, SaveSlots, Vip, Price)
};
inline ShopContents ContentsOf(const InGameItemsContainer& items, const std::string& productID) {
    const KxdVip& vip = items.Vip;
    if (productID == "kxd_vip")
        return {.Credits = vip.Credits,
                .ManagerPoints = vip.ManagerPoints,
                .SaveSlots = vip.SaveSlots,
                .Vip = true,
                .Price = vip.PurchaseTotal};
    if (productID == "kxd_vip_light")
        return {.SaveSlots = items.VipLight.SaveSlots, .Price = items.VipLight.PurchaseTotal};
    const KxdCredits credits = items.Find(items.Credits, "kxd_credits_", productID);
    if (credits.Credits) return {.Credits = credits.Credits, .Price = credits.PurchaseTotal};
    const KxdBundle bundle = items.GetBundle(productID);
    return {.Credits = bundle.Credits,
            .Boosts = bundle.Boosts,
            .Cash = bundle.Cash,
            .Price = bundle.PurchaseTotal};
}

struct PurchasedShopItem {
    std::int64_t PurchaseDate = 0; // milliseconds since 1970
    std::string PurchasedItemID;
    double RealWorldValue = 0; // the money paid for it
    FIELDS(PurchaseDate, PurchasedItemID, RealWorldValue)
};
