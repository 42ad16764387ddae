#include "online/UnsavedChanges.h"

#include "platform/Json.h"

#include <algorithm>
#include <array>
#include <string>

namespace {
using Json = nlohmann::ordered_json;

constexpr std::array Counters = {"ManagerXP", "BronzeTrophies", "SilverTrophies", "GoldTrophies", "TimesWon"};
constexpr const char* Level = "CurrentTraitLevel";

// A list by what tells its entries apart: traits, trophies and clubs have a number.
Json byName(const Json& list) {
    Json named = Json::object();
    for (const Json& entry : list) {
        std::string name = entry.dump();
        for (const char* key : {"Area", "TrophyID", "ClubID"}) {
            if (entry.is_object() && entry.contains(key)) name = entry[key].dump();
        }
        while (named.contains(name)) name += "+";
        named[name] = entry;
    }
    return named;
}
} // namespace

void UnsavedChanges::Add(Json& now, const Json& before, const Json& here) {
    if (now.is_array() && here.is_array()) {
        Json list = byName(now);
        Add(list, byName(before), byName(here));
        now = Json::array();
        for (const auto& [name, entry] : list.items()) now.push_back(entry);
        return;
    }
    if (!now.is_object() || !here.is_object()) {
        now = here;
        return;
    }
    for (const auto& [key, value] : before.items()) {
        if (!here.contains(key)) now.erase(key);
    }
    for (const auto& [key, value] : here.items()) {
        const Json was = json::valueOr(before, key, Json());
        if (value == was) continue;
        if (std::ranges::count(Counters, key) > 0)
            now[key] =
                json::valueOr(now, key, 0) + json::valueOr(here, key, 0) - json::valueOr(before, key, 0);
        else if (key == Level && value > was) // what he has learned on both devices is one
            now[key] = std::max(now[key], value);
        else
            Add(now[key], was, value);
    }
}
