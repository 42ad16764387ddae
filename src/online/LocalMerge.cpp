#include "online/LocalMerge.h"

#include "core/Dictionary.h"
#include "platform/Json.h"

#include <algorithm>
#include <string>

namespace LocalMerge {

namespace {

// Lists that only grow, and what tells one entry from another
const Dictionary<std::string, const char*> Collections = {{"UsersObtainedTraits", "TraitID"},
                                                          {"Trophies", "TrophyID"}};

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
    }
    return here;
}

Json Accounts(const Json& here, const Json& before, const Json& there) {
    Json united = Profiles(here, before, there);
    const auto addUp = [&](const char* place, auto none) {
        const Json::json_pointer sum(place);
        const auto amount = [&](const Json& account) { return account.value(sum, none); };
        const auto doneHere = amount(here) - amount(before);
        if (united.contains(sum)) united[sum] = std::max(none, amount(there) + doneHere);
    };
    for (const char* place : {"/Credits", "/Boosts", "/SaveSlots", "/ManagerPoints",
                              "/UserManagerProfile/ManagerPoints", "/UserManagerProfile/ManagerXP"})
        addUp(place, 0);
    addUp("/PurchaseTotal", 0.0);
    united["ManagerLevel"] = std::max(here.value("ManagerLevel", 1), there.value("ManagerLevel", 1));
    for (const char* list : {"PurchasedShopItems", "PendingCash", "Payments", "ClaimedRewards"}) {
        const auto entries = [list](const Json& any) { return json::valueOr(any, list, Json::array()); };
        united[list] = mergePurchases(entries(here), entries(before), entries(there));
    }
    return united;
}

} // namespace LocalMerge
