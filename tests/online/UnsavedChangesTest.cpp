#include "online/UnsavedChanges.h"

#include "platform/Json.h"

#include <gtest/gtest.h>

using Json = nlohmann::ordered_json;

namespace {
Json profile(int points, const std::string& traits, const std::string& trophies = "[]") { // "[[area, level]]"
    Json profile = {{"ManagerPoints", points}, {"UsersObtainedTraits", Json::array()}};
    for (const Json& trait : Json::parse(traits))
        profile["UsersObtainedTraits"].push_back({{"Area", trait[0]}, {"CurrentTraitLevel", trait[1]}});
    profile["TrophiesEarned"]["7"]["Trophies"] = Json::parse(trophies);
    return profile;
}
} // namespace

// Wages cost 100, 200 and 350 points, an extra session 250.
TEST(UnsavedChanges, WhatIsLearnedOnTwoDevicesStaysAndIsPaidOnce) {
    const struct {
        const char* what;
        Json before, there, here, together;
    } cases[] = {{"different traits", profile(900, "[[5,0]]"), profile(800, "[[5,0],[2,0]]"),
                  profile(650, "[[5,0],[10,0]]"), profile(550, "[[5,0],[2,0],[10,0]]")},
                 {"the same one", profile(900, "[[5,0]]"), profile(800, "[[5,0],[2,0]]"),
                  profile(600, "[[5,0],[2,1]]"), profile(600, "[[5,0],[2,1]]")},
                 {"the same level", profile(900, "[[2,1]]"), profile(550, "[[2,2]]"), profile(550, "[[2,2]]"),
                  profile(550, "[[2,2]]")},
                 {"a reset", profile(100, "[[5,0],[2,1]]"), profile(100, "[[5,0],[2,1]]"),
                  profile(400, "[[5,0]]"), profile(400, "[[5,0]]")}};
    for (const auto& [what, before, there, here, together] : cases) {
        Json now = there;
        UnsavedChanges::Add(now, before, here);
        EXPECT_EQ(now, together) << what;
    }
}

TEST(UnsavedChanges, TrophiesOfBothDevicesStandInTheCabinet) {
    const char* cup = R"({"TrophyID": "Cup", "TimesWon": 1, "SeasonsWon": ["2020/21"]})";
    const char* twice = R"({"TrophyID": "Cup", "TimesWon": 2, "SeasonsWon": ["2020/21", "2021/22"]})";
    const char* league = R"({"TrophyID": "League", "TimesWon": 1, "SeasonsWon": ["2021/22"]})";
    const auto cabinet = [](const std::string& trophies) { return profile(0, "[]", "[" + trophies + "]"); };
    Json now = cabinet(twice);
    UnsavedChanges::Add(now, cabinet(cup), cabinet(std::string(cup) + "," + league));
    EXPECT_EQ(now, cabinet(std::string(twice) + "," + league));
}
