#include "online/LocalMerge.h"

#include "core/Dictionary.h"
#include "core/UnixTime.h"
#include "platform/Files.h"
#include "platform/Json.h"

#include <algorithm>
#include <map>
#include <string>
#include <string_view>

namespace LocalMerge {

namespace {

// Lists that only grow, and what tells one entry from another
const Dictionary<std::string, const char*> Collections = {
    {"UsersObtainedTraits", "TraitID"}, {"Trophies", "TrophyID"}, {"CareerEntries", "ClubID"}};

// Numbers that both devices have changed: these add up,
constexpr std::string_view Sums[] = {"Credits",       "Boosts",         "SaveSlots",
                                     "ManagerPoints", "ManagerXP",      "TimesWon",
                                     "GoldTrophies",  "SilverTrophies", "BronzeTrophies"};
// and of these the higher one holds: nobody levels up downwards, or gets a daily gift twice.
constexpr std::string_view Highest[] = {"ManagerLevel",
                                        "CurrentTraitLevel",
                                        "FreePackDate",
                                        "VideoPackDate",
                                        "RewardVideoFreePackDate",
                                        "NextAvailableDailyLoginReward",
                                        "offer_1",
                                        "offer_2",
                                        "offer_3",
                                        "LastDelivery",
                                        "Changes"};

Json mergeNumbers(std::string_view key, const Json& here, const Json& before, const Json& there) {
    if (std::ranges::count(Highest, key) > 0) return std::max(here, there);
    if (std::ranges::count(Sums, key) == 0) return here;
    const auto old = before.is_number() ? before.get<std::int64_t>() : 0;
    return std::max<std::int64_t>(0, there.get<std::int64_t>() + here.get<std::int64_t>() - old);
}

// What was written here stands below what was written there.
Json mergeJournals(const Json& here, const Json& before, Json there) {
    for (std::size_t i = before.size(); i < here.size(); ++i) there.push_back(here[i]);
    return there;
}

Json mergeCollections(Json here, const Json& before, const Json& there, const char* id) {
    const auto idOf = [id](const Json& entry) { return json::valueOr(entry, id, Json()); };
    for (const Json& entry : there) {
        if (!entry.is_object() || std::ranges::count(before, entry) > 0) continue;
        const auto own = std::ranges::find(here, idOf(entry), idOf);
        const auto old = std::ranges::find(before, idOf(entry), idOf);
        if (own == here.end())
            here.push_back(entry);
        else
            *own = Profiles(*own, old == before.end() ? Json() : *old, entry);
    }
    return here;
}

// Purchases and the like leave their list when they have arrived, on whichever device.
Json mergePurchases(const Json& here, const Json& before, const Json& there) {
    const auto has = [](const Json& list, const Json& entry) { return std::ranges::count(list, entry) > 0; };
    Json all = Json::array();
    for (const Json& entry : there) {
        if (has(here, entry) || !has(before, entry)) all.push_back(entry);
    }
    for (const Json& entry : here) {
        if (!has(there, entry) && !has(before, entry)) all.push_back(entry);
    }
    return all;
}

// The days of a month on which he was there
Json mergeDays(const Json& here, const Json& there) {
    std::map<DateTime, Json> days;
    for (const Json* dates : {&here, &there}) {
        for (const Json& date : *dates) {
            if (date.is_number_integer()) days[FromUnixTime(date.get<std::int64_t>()).date()] = date;
        }
    }
    Json run = Json::array();
    for (const auto& [day, date] : days) {
        const DateTime last = days.rbegin()->first;
        if (day.year() == last.year() && day.month() == last.month()) run.push_back(date);
    }
    return run;
}

int spentOnLevels(int level) {
    static const Json table = Json::parse(Files::ReadResource("UserManagerLevelsJson.json")).at("Levels");
    int sum = 0;
    for (const auto& [number, row] : table.items()) {
        if (std::stoi(number) <= level) sum += row.at("XPRequired").get<int>();
    }
    return sum;
}

// All that he has ever gained
int experienceOf(const Json& account) {
    const Json profile = json::valueOr(account, "UserManagerProfile", Json());
    return json::valueOr(profile, "ManagerXP", 0) + spentOnLevels(json::valueOr(account, "ManagerLevel", 1));
}

std::int64_t numberIn(const Json& account, const char* key) {
    return json::valueOr(account, key, std::int64_t{});
}

} // namespace

Json Profiles(Json here, const Json& before, const Json& there) {
    for (const auto& [key, elsewhere] : there.items()) {
        const Json own = json::valueOr(here, key, Json()), old = json::valueOr(before, key, Json());
        if (own == old)
            here[key] = elsewhere;
        else if (own.is_object() && elsewhere.is_object())
            here[key] = Profiles(own, old, elsewhere);
        else if (const auto* id = Collections.find(key); id && own.is_array() && elsewhere.is_array())
            here[key] = mergeCollections(own, old, elsewhere, *id);
        else if (own.is_number() && elsewhere.is_number())
            here[key] = mergeNumbers(key, own, old, elsewhere);
        else if (key == "SeasonsWon" && own.is_array() && elsewhere.is_array())
            here[key] = mergeJournals(own, old, elsewhere);
    }
    return here;
}

Json Accounts(const Json& here, const Json& before, const Json& there) {
    Json united = Profiles(Without(LastShared, here), Without(LastShared, before), there);
    const auto spent = [](const Json& account) { return json::valueOr(account, "PurchaseTotal", 0.0); };
    united["PurchaseTotal"] = spent(there) + (spent(here) - spent(before));
    if (const Json::json_pointer left("/UserManagerProfile/ManagerXP"); united.contains(left)) {
        const int all = experienceOf(there) + experienceOf(here) - experienceOf(before);
        united[left] = std::max(0, all - spentOnLevels(united.value("ManagerLevel", 1)));
    }
    const auto listIn = [](const Json& account, const char* list) {
        return json::valueOr(account, list, Json::array());
    };
    for (const char* list : {"PurchasedShopItems", "PendingCash", "Payments", "ClaimedRewards"})
        united[list] = mergePurchases(listIn(here, list), listIn(before, list), listIn(there, list));
    united["ClaimedDates"] = mergeDays(listIn(here, "ClaimedDates"), listIn(there, "ClaimedDates"));
    united["ClaimedDays"] = united["ClaimedDates"].size();
    return united;
}

Json Without(const char* key, Json account) {
    if (account.is_object()) account.erase(key);
    return account;
}

// Both have come from the earlier of two states in the same folder.
Json Unite(const Json& account, const Json& known) {
    const Json seen = json::valueOr(account, LastShared, Json()), self = Without(LastShared, account);
    const Json first = json::valueOr(known, LastShared, Json());
    for (const Json& own : {seen, self}) {
        for (const Json& other : {known, first}) {
            const bool areShared =
                own.is_object() && other.is_object() && (own == seen || own.contains(SharedSince));
            if (!areShared || numberIn(own, SharedSince) != numberIn(other, SharedSince)) continue;
            const bool isAhead = numberIn(other, Changes) < numberIn(own, Changes);
            Json united = Accounts(account, isAhead ? other : own, known);
            if (isAhead && other == first) united[LastShared] = own; // now it is known up to there
            return united;
        }
    }
    return seen.is_object() ? Accounts(account, seen, known) : Json();
}

bool IsOlder(const Json& inFolder, const Json& onDevice) {
    const Json seen = json::valueOr(onDevice, LastShared, Json());
    return seen.is_object() && numberIn(seen, SharedSince) == numberIn(inFolder, SharedSince)
           && numberIn(inFolder, Changes) < numberIn(seen, Changes);
}

bool HasMore(const Json& onDevice, const Json& inFolder) {
    const Json seen = json::valueOr(onDevice, LastShared, Json());
    return seen.is_object()
           && (Without(LastShared, onDevice) != seen
               || numberIn(seen, SharedSince) != numberIn(inFolder, SharedSince)
               || IsOlder(inFolder, onDevice));
}

} // namespace LocalMerge
