#include "online/LocalRewards.h"

#include "core/ShopConstants.h"
#include "core/UnixTime.h"
#include "online/LocalShop.h"
#include "online/RemoteConfig.h"
#include "platform/Files.h"
#include "platform/Json.h"

#include <algorithm>

namespace LocalRewards {

namespace {
const Json& table(const char* name) {
    static const Json all = Json::parse(Files::ReadResource("ServerRewards.json"));
    return all.at(name);
}

// Without a publisher who says it, the game comes out for everybody on his first day.
std::int64_t releaseDate(const Json& account) {
    const auto published = RemoteConfig::GetRemoteConfigValue("ReleaseDate", std::int64_t{});
    return published > 0 ? published : json::valueOr(account, "RegistrationDate", std::int64_t{});
}

Json give(Json& account, const Json& reward) {
    return LocalShop::Give(account, json::read<ShopContents>(reward));
}

Json& listOf(Json& account, const char* name) {
    Json& list = account[name];
    if (!list.is_array()) list = Json::array();
    return list;
}
} // namespace

Json Tables(const Json& account) {
    return {{"DailyLoginRewards", table("DailyLogin")},
            {"ReleaseDayRewards", table("ReleaseDay")},
            {"OnetimeRewards", table("Onetime")},
            {"Settings", {{"ReleaseDate", releaseDate(account)}}}};
}

bool BringBackDates(Json& account) {
    struct Date {
        const char* place;
        std::int64_t hours; // ahead of now, at most
    };
    constexpr Date Dates[] = {{"/RegistrationDate", 0},
                              {"/NextAvailableDailyLoginReward", 24},
                              {"/FreePackDate", Constants::FreePackWaitTimeHours},
                              {"/Offers/offer_1", 0},
                              {"/Offers/offer_2", 0},
                              {"/Offers/offer_3", 0},
                              {"/UserManagerProfile/RewardVideoFreePackDate", 0},
                              {"/UserManagerProfile/NewsFeedLastViewed", 0},
                              {"/UserManagerProfile/SpecialOfferEndTime", 72},
                              {"/UserManagerProfile/SpecialOfferExpiryTime", 72}};
    const std::int64_t now = ToUnixTime(DateTime::utcNow());
    bool isChanged = false;
    for (const auto& [place, hours] : Dates) {
        const Json::json_pointer date(place);
        if (!account.contains(date) || !account[date].is_number_integer()) continue;
        if (account[date].get<std::int64_t>() <= now + hours * 3'600'000) continue;
        account[date] = now;
        isChanged = true;
    }
    return isChanged;
}

// A run is a month. The days of the table bring something; the others count towards them.
Json ClaimDailyLogin(Json& account) {
    const DateTime now = DateTime::utcNow();
    if (ToUnixTime(now) < json::valueOr(account, "NextAvailableDailyLoginReward", std::int64_t{})) return {};
    Json& dates = listOf(account, "ClaimedDates");
    const bool isNewRun = dates.empty() || !dates.back().is_number_integer()
                          || FromUnixTime(dates.back()).month() != now.month()
                          || FromUnixTime(dates.back()).year() != now.year();
    if (isNewRun) dates.clear();
    dates.push_back(ToUnixTime(now));
    const std::size_t day = dates.size(); // what the account gets next may move them
    account["ClaimedDays"] = day;
    account["NextAvailableDailyLoginReward"] = ToUnixTime(now.date().addDays(1)) - 1;
    const auto reward = table("DailyLogin").find(std::to_string(day));
    return reward == table("DailyLogin").end() ? Json::object() : give(account, *reward);
}

Json GiveReleaseDay(Json& account) {
    const bool isOver = DateTime::utcNow() >= FromUnixTime(releaseDate(account)).addDays(3);
    if (isOver || json::valueOr(account, "ReleaseRewardClaimed", json::TextFlag{})) return {};
    account["ReleaseRewardClaimed"] = "true";
    return give(account, table("ReleaseDay"));
}

Json GiveOnetime(Json& account, const std::string& rewardCode) {
    const auto reward = table("Onetime").find(rewardCode);
    Json& claimed = listOf(account, "ClaimedRewards");
    if (reward == table("Onetime").end() || std::ranges::count(claimed, Json(rewardCode))) return {};
    claimed.push_back(rewardCode);
    return give(account, *reward);
}

} // namespace LocalRewards
