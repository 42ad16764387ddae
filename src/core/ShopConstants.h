// What the shop sells, at which price, and what is given away. Credits, unless a comment says otherwise. What
// the server may set stands in RemoteConfig.json: packs of credits and of money, and what is in a bundle.
#pragma once

namespace Constants {
// Kinds of goods
constexpr const char* SHOP_ITEM_TYPE_CREDITS = "Credits";
constexpr const char* SHOP_ITEM_TYPE_BOOSTS = "Boosts";
constexpr const char* SHOP_ITEM_TYPE_CASH = "Cash";
constexpr const char* SHOP_ITEM_TYPE_VIP = "VIP";

// Products of the store
constexpr const char* PRODUCT_ID_STARTER_1 = "kxd_bundle_0";
constexpr const char* PRODUCT_ID_BUNDLE_1_0 = "kxd_bundle_1_0";
constexpr const char* PRODUCT_ID_BUNDLE_2_0 = "kxd_bundle_2_0";
constexpr const char* PRODUCT_ID_BUNDLE_3_0 = "kxd_bundle_3_0";
constexpr const char* PRODUCT_ID_BUNDLE_4_0 = "kxd_bundle_4_0";
constexpr const char* PRODUCT_ID_BUNDLE_1 = "kxd_bundle_1";
constexpr const char* PRODUCT_ID_BUNDLE_2 = "kxd_bundle_2";
constexpr const char* PRODUCT_ID_BUNDLE_3 = "kxd_bundle_3";
constexpr const char* PRODUCT_ID_BUNDLE_4 = "kxd_bundle_4";
constexpr const char* PRODUCT_ID_CREDITS_4 = "kxd_credits_4";
constexpr const char* PRODUCT_ID_VIP = "kxd_vip";
constexpr const char* PRODUCT_ID_VIP_Light = "kxd_vip_light";

// Prices
constexpr int SPOTLIGHT_REFRESH_PRICE = 100;
constexpr int CONST_MIN_PLAYER_CREDITS_AMOUNT_DISCOUNT = 18;

// Free packs and other gifts
constexpr int FreePackWaitTimeHours = 4;
} // namespace Constants
