#include "online/UnsavedChanges.h"

#include "platform/Json.h"

#include <gtest/gtest.h>

using Json = nlohmann::ordered_json;

namespace {
Json profile(const std::string& traits, const std::string& trophies = "[]") { // "[[area, level]]"
    Json profile = {{"UsersObtainedTraits", Json::array()}};
    for (const Json& trait : Json::parse(traits))
        profile["UsersObtainedTraits"].push_back({{"Area", trait[0]}, {"CurrentTraitLevel", trait[1]}});
    profile["TrophiesEarned"]["7"]["Trophies"] = Json::parse(trophies);
    return profile;
}
} // namespace

TEST(UnsavedChanges, WhatIsLearnedOnTwoDevicesStays) {
    const struct {
        const char *what, *before, *there, *here, *together;
    } cases[] = {{"different traits", "[[5,0]]", "[[5,0],[2,0]]", "[[5,0],[10,0]]", "[[5,0],[2,0],[10,0]]"},
                 {"the same one", "[[5,0]]", "[[5,0],[2,2]]", "[[5,0],[2,1]]", "[[5,0],[2,2]]"},
                 {"the same level", "[[2,1]]", "[[2,2]]", "[[2,2]]", "[[2,2]]"},
                 {"a reset here", "[[5,2],[2,1]]", "[[5,2],[2,1]]", "[[5,0]]", "[[5,0]]"},
                 {"a reset there", "[[5,2],[2,1]]", "[[5,0]]", "[[5,2],[2,1],[3,0]]", "[[5,0],[3,0]]"},
                 {"a reset on both", "[[5,2],[2,1]]", "[[5,0]]", "[[5,0]]", "[[5,0]]"}};
    for (const auto& [what, before, there, here, together] : cases) {
        Json now = profile(there);
        UnsavedChanges::Add(now, profile(before), profile(here));
        EXPECT_EQ(now, profile(together)) << what;
    }
}

TEST(UnsavedChanges, TrophiesOfBothDevicesStandInTheCabinet) {
    const char* cup = R"({"TrophyID": "Cup", "TimesWon": 1, "SeasonsWon": ["2020/21"]})";
    const char* twice = R"({"TrophyID": "Cup", "TimesWon": 2, "SeasonsWon": ["2020/21", "2021/22"]})";
    const char* league = R"({"TrophyID": "League", "TimesWon": 1, "SeasonsWon": ["2021/22"]})";
    const auto cabinet = [](const std::string& trophies) { return profile("[]", "[" + trophies + "]"); };
    Json now = cabinet(twice);
    UnsavedChanges::Add(now, cabinet(cup), cabinet(std::string(cup) + "," + league));
    EXPECT_EQ(now, cabinet(std::string(twice) + "," + league));
}
