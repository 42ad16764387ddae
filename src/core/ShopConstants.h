// What the shop sells, at which price, and what is given away. Credits, unless a comment says otherwise. What
// the server may set stands in RemoteConfig.json: packs of credits and of money, and what is in a bundle.
#pragma once

namespace Constants {
// Kinds of goods
constexpr const char* SHOP_ITEM_TYPE_CREDITS = "Credits";
constexpr const char* SHOP_ITEM_TYPE_BOOSTS = "Boosts";
constexpr const char* SHOP_ITEM_TYPE_CASH = "Cash";
constexpr const char* SHOP_ITEM_TYPE_XP = "XP";
constexpr const char* SHOP_ITEM_TYPE_VIP = "VIP";

// Kinds of boost
constexpr const char* CONST_PLAYER_BOOST_HEAL = "heal";
constexpr const char* CONST_PLAYER_BOOST_FITNESS = "fitness";
constexpr const char* CONST_PLAYER_BOOST_MORALE = "morale";
constexpr const char* CONST_PLAYER_BOOST_SUSPENSION = "suspension";
constexpr const char* CONST_PLAYER_BOOST_CHEMISTRY = "chemistry";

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
constexpr const char* PRODUCT_ID_CREDITS_1 = "kxd_credits_1";
constexpr const char* PRODUCT_ID_CREDITS_2 = "kxd_credits_2";
constexpr const char* PRODUCT_ID_CREDITS_3 = "kxd_credits_3";
constexpr const char* PRODUCT_ID_CREDITS_4 = "kxd_credits_4";
constexpr const char* PRODUCT_ID_CREDITS_5 = "kxd_credits_5";
constexpr const char* PRODUCT_ID_CREDITS_6 = "kxd_credits_6";
constexpr const char* PRODUCT_ID_NONIAP_BOOST_1 = "kxd_boost_1";
constexpr const char* PRODUCT_ID_NONIAP_BOOST_2 = "kxd_boost_2";
constexpr const char* PRODUCT_ID_NONIAP_BOOST_3 = "kxd_boost_3";
constexpr const char* PRODUCT_ID_NONIAP_BOOST_4 = "kxd_boost_4";
constexpr const char* PRODUCT_ID_NONIAP_MANPOINT_1 = "kxd_manpoint_1";
constexpr const char* PRODUCT_ID_NONIAP_MANPOINT_2 = "kxd_manpoint_2";
constexpr const char* PRODUCT_ID_NONIAP_MANPOINT_3 = "kxd_manpoint_3";
constexpr const char* PRODUCT_ID_NONIAP_MANPOINT_4 = "kxd_manpoint_4";
constexpr const char* PRODUCT_ID_INT_ENTRY_FREE = "kx_int_entry_fee";
constexpr const char* PRODUCT_ID_INT_7_DAY_PASS = "kx_int_7_day_pass";
constexpr const char* PRODUCT_ID_INT_30_DAY_PASS = "kx_int_30_day_pass";
constexpr const char* PRODUCT_ID_VIP = "kxd_vip";
constexpr const char* PRODUCT_ID_VIP_Light = "kxd_vip_light";

// Prices
constexpr int PLAYER_BOOST_COST_HEAL = 50;
constexpr int PLAYER_BOOST_COST_FITNESS = 25;
constexpr int PLAYER_BOOST_COST_MORALE = 25;
constexpr int PLAYER_BOOST_COST_SCOUT = 100;
constexpr int PLAYER_BOOST_COST_COACH_REPORT_1 = 180;
constexpr int PLAYER_BOOST_COST_COACH_REPORT_2 = 60;
constexpr int PLAYER_BOOST_COST_COACH_REPORT_3 = 30;
constexpr int RESET_FACILITIES_COST = 500;
constexpr int SPOTLIGHT_REFRESH_PRICE = 100;
constexpr int SHOP_MYSTERY_PLAYER_PRICE = 1500;
constexpr int CONST_MIN_PLAYER_CREDITS_AMOUNT = 25;
constexpr int CONST_MIN_PLAYER_CREDITS_AMOUNT_DISCOUNT = 18;

// Packs of club points: their price and their size
constexpr int CREDIT_AMOUNT_CP_BUNDLE_1 = 125;
constexpr int AMOUNT_CP_BUNDLE_1 = 2;
constexpr int CREDIT_AMOUNT_CP_BUNDLE_2 = 275;
constexpr int AMOUNT_CP_BUNDLE_2 = 5;
constexpr int CREDIT_AMOUNT_CP_BUNDLE_3 = 500;
constexpr int AMOUNT_CP_BUNDLE_3 = 10;
constexpr int CREDIT_AMOUNT_CP_BUNDLE_4 = 875;
constexpr int AMOUNT_CP_BUNDLE_4 = 20;
constexpr int CREDIT_AMOUNT_CP_BUNDLE_5 = 1875;
constexpr int AMOUNT_CP_BUNDLE_5 = 50;
constexpr int CREDIT_AMOUNT_CP_BUNDLE_6 = 2500;
constexpr int AMOUNT_CP_BUNDLE_6 = 100;

// Free packs and other gifts
constexpr int FreePackWaitTimeHours = 4;
constexpr int FIRST_FREE_PACK = 1;
constexpr int EXTRA_FREE_PACK = 3;
constexpr int FACEBOOK_CONNECT_NUM_SLOTS_REWARD = 2; // save slots
constexpr int FACEBOOK_CONNECT_NUM_CREDITS_REWARD = 250;

// Adverts between matches
constexpr int SessionsBeforeInterstitial = 1;
constexpr int MatchesBeforeInterstitial = 1;
constexpr int RewardAdsInterstitial = 4;
} // namespace Constants
