// The account as the game's server sends it, with the values that hold for what it leaves out.
#pragma once

#include "online/RuntimeErrorHandler.h"
#include "platform/Json.h"
#include "shop/InGameItems.h"

#include <cstdint>
#include <string>
#include <vector>

// A purchase names the career for which it was made, by the id of its save, and the device: "career@device".
// A copy of the career may lie on another one, and has no part in it. Without a career it is for whichever
// comes.
inline std::string SaveUIDOf(const std::string& career) {
    return career.substr(0, career.find('@'));
}

// Money that was paid for and that no career has taken yet.
struct PendingCash {
    std::int64_t Number = 0; // rises with every purchase
    std::int64_t Cash = 0;
    std::string Career; // for which it was bought
    bool IsPresent = false;
    FIELDS(Number, Cash, Career, IsPresent)
};

// Credits and boosts that were spent on something that isn't safe with him yet.
struct Payment {
    std::int64_t Number = 0; // 0: the server doesn't count them
    int Credits = 0;
    int Boosts = 0;
    std::string Career; // as above
    FIELDS(Number, Credits, Boosts, Career)
};

// The support desk has mended a career, and keeps it until he takes it back.
struct RepairedSaveData {
    int TicketID = 0; // of the report
    std::string SaveFileName;
    std::string Message;
    FIELDS(TicketID, SaveFileName, Message)
};

struct DailyLoginReward {
    int Boosts = 0;
    int Credits = 0;
    int ManagerPoints = 0;
    FIELDS(Boosts, Credits, ManagerPoints)
};
struct ReleaseDayReward {
    int Boosts = 10;
    int Credits = 250;
    FIELDS(Boosts, Credits)
};

struct UserDataContainer {
    int Credits = 100;
    int Boosts = 5;
    int ManagerLevel = 1;
    int ManagerPoints = 0; // all that he has ever obtained
    int SaveSlots = 1;
    json::TextFlag VIP;
    double PurchaseTotal = 0; // real money
    std::vector<PurchasedShopItem> PurchasedShopItems;
    std::vector<::PendingCash> PendingCash;
    std::vector<Payment> Payments;
    std::int64_t FreePackDate = 0;                  // milliseconds since 1970; when the next one is due
    std::int64_t RegistrationDate = 0;              // milliseconds since 1970
    int numSupportMsgs = 0;                         // unread ones
    RepairedSaveData RepairedSave;                  // without a file there is none
    std::int64_t NextAvailableDailyLoginReward = 0; // these: milliseconds since 1970
    std::vector<std::int64_t> ClaimedDates;         // of this run
    int ClaimedDays = 0;
    json::TextFlag ReleaseRewardClaimed;
    json::Value UserManagerProfile; // as it came: it goes back whole, with what only other versions know
    FIELDS(Credits, Boosts, ManagerLevel, ManagerPoints, SaveSlots, VIP, PurchaseTotal, PurchasedShopItems,
           PendingCash, Payments, FreePackDate, RegistrationDate, numSupportMsgs, RepairedSave,
           NextAvailableDailyLoginReward, ClaimedDates, ClaimedDays, ReleaseRewardClaimed, UserManagerProfile)
};

struct VersionContainer {
    std::vector<std::string> Android; // the versions that may play
    FIELDS(Android)
};

// The adverts round the pitch
struct AdGlobalSettingsOBJ {
    int AdLength = 30; // seconds until the next one
    int AdType = 1;    // 0 none, 1 the game's own, 2 those of a service
    int NumAdsToRequest = 3;
    int OwnAdPercentage = 0; // of the matches in which a service is asked, less one
    FIELDS(AdLength, AdType, NumAdsToRequest, OwnAdPercentage)
};
struct AdGlobalSettingsContainer {
    ::AdGlobalSettingsOBJ AdGlobalSettingsMobile;
    std::vector<std::string> AdGlobalURLS; // pictures of the game's own
    FIELDS(AdGlobalSettingsMobile, AdGlobalURLS)
};

// What the server tells everybody; its switches are in ServerSettings.h.
struct MetaDataContainer {
    std::int64_t ServerTime = 0; // milliseconds since 1970
    VersionContainer Version;
    InGameItemsContainer InGameItems;
    ::ErrorSettings ErrorSettings;
    Dictionary<std::string, DailyLoginReward> DailyLoginRewards; // by the number of days
    ReleaseDayReward ReleaseDayRewards;
    json::Value OnetimeRewards; // of challenges
    AdGlobalSettingsContainer AdGlobalSettings;
    FIELDS(ServerTime, Version, InGameItems, ErrorSettings, DailyLoginRewards, ReleaseDayRewards,
           OnetimeRewards, AdGlobalSettings)
};
