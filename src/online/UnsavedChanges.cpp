#include "online/UnsavedChanges.h"

#include "platform/Json.h"
#include "profile/TraitTable.h"

#include <algorithm>
#include <array>
#include <string>

namespace {
using Json = nlohmann::ordered_json;

constexpr const char* Traits = "UsersObtainedTraits";
constexpr const char* Points = "ManagerPoints";
constexpr const char* Level = "CurrentTraitLevel"; // from 0
constexpr std::array Counters = {"ManagerXP", Points, "BronzeTrophies", "SilverTrophies", "GoldTrophies",
                                 "TimesWon",  Level};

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

void add(Json& now, const Json& before, const Json& here) {
    if (here == before) return;
    if (now.is_array() && here.is_array()) {
        Json list = byName(now);
        add(list, byName(before), byName(here));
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
        if (std::ranges::count(Counters, key) > 0)
            now[key] =
                json::valueOr(now, key, 0) + json::valueOr(here, key, 0) - json::valueOr(before, key, 0);
        else
            add(now[key], json::valueOr(before, key, Json()), value);
    }
}

int levelOf(const Json& profile, const Json& area) { // -1 for none
    for (const Json& trait : json::valueOr(profile, Traits, Json::array())) {
        if (json::valueOr(trait, "Area", Json()) == area) return json::valueOr(trait, Level, -1);
    }
    return -1;
}

// What he has learned on two devices he pays once: this one gives it back.
void giveBackTwins(Json& here, const Json& before, const Json& now) {
    const bool hasTraits = before.is_object() && before.contains(Traits) && here.contains(Traits);
    if (!hasTraits) return; // his first ones are free
    for (Json& trait : here[Traits]) {
        const Json& area = trait.at("Area");
        const Json* known = TraitTable::Find(area);
        if (!known) continue; // of a later version
        const Json& levels = known->at("Levels");
        const int last =
            std::min({trait.at(Level).get<int>(), levelOf(now, area), static_cast<int>(levels.size()) - 1});
        for (int twin = levelOf(before, area) + 1; twin <= last; ++twin) {
            here[Points] = json::valueOr(here, Points, 0)
                           + levels.at(static_cast<std::size_t>(twin)).at("LevelCost").get<int>();
            if (twin > 0) trait[Level] = trait[Level].get<int>() - 1;
        }
    }
}
} // namespace

void UnsavedChanges::Add(Json& now, const Json& before, Json here) {
    if (now.is_object() && here.is_object()) giveBackTwins(here, before, now);
    add(now, before, here);
}
