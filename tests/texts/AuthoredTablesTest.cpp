// The manager's traits and levels, the board's objectives, the server's values and the news: what the game
// relies on in them.
#include "club/ClubObjectives.h"
#include "core/Translation.h"
#include "platform/EnumNames.h"
#include "platform/Files.h"
#include "support/Sources.h"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

#include <map>
#include <set>

namespace {

nlohmann::ordered_json Read(const char* name, const char* list) {
    return nlohmann::ordered_json::parse(Files::ReadResource(name)).at(list);
}

TEST(ManagerTraits, OneForAnAreaAndAPresentForEveryType) {
    std::set<int> areas;
    std::set<int> typesWithPresent;
    for (const auto& trait : Read("ManagerTraitsJson.json", "ManagerTraits")) {
        const std::string name = trait.at("TraitName");
        EXPECT_TRUE(Translation::Exists(name)) << name;
        EXPECT_TRUE(areas.insert(trait.at("Area").get<int>()).second) << name;
        EXPECT_EQ(trait.at("Levels").size(), trait.at("LevelCount").get<std::size_t>()) << name;
        if (trait.at("BaseTrait")) typesWithPresent.insert(trait.at("Type").get<int>());
    }
    EXPECT_EQ(typesWithPresent, (std::set{0, 1, 2}));
}

TEST(UserManagerLevels, AskForMoreAndMoreUpToTheLast) {
    const auto levels = Read("UserManagerLevelsJson.json", "Levels");
    int level = 0;
    int asked = 0;
    for (const auto& [number, row] : levels.items()) {
        EXPECT_EQ(number, std::to_string(++level));
        EXPECT_EQ(row.at("LevelID"), level);
        EXPECT_GE(row.at("XPRequired").get<int>(), asked) << number;
        asked = row.at("XPRequired");
    }
    EXPECT_EQ(level, 50);
}

TEST(ClubObjectives, EveryKindIsMadeAndEveryOneCanBeAsked) {
    const std::map<std::string, int> kinds = {
        {"CompClubObjective", 0}, {"FinancialObjective", 1}, {"GrowthObjective", 2}};
    std::set<int> asked;
    for (const auto& objective : Read("ClubObjectivesJson.json", "ClubObjectives")) {
        EXPECT_EQ(kinds.at(objective.at("$type")), objective.at("ObjType").get<int>()) << objective;
        asked.insert(objective.at("SubType").get<int>());
    }
    EXPECT_EQ(asked.size(), enums::names<ClubObjectiveSubType>().size());
}

TEST(RemoteConfig, HoldsEveryValueThatTheCodeNames) {
    const auto values = nlohmann::json::parse(Files::ReadResource("RemoteConfig.json"));
    Search("src", std::regex(R"re(GetRemoteConfigValue\("(\w+)",)re"),
           [&](const std::string& file, const std::smatch& call) {
               EXPECT_TRUE(values.contains(call[1].str())) << file << " asks for " << call[1];
           });
}

TEST(News, EveryArticleIsCompleteAndHasItsPicture) {
    for (const char* file : {"News_en_EN.json", "News_de_DE.json"}) {
        const auto articles = Read(file, "newsdata");
        EXPECT_FALSE(articles.empty());
        for (const auto& article : articles) {
            for (const char* text : {"Title", "Category", "LinkURL"})
                EXPECT_NE(article.at(text), "") << article;
            const std::string picture = article.at("ImageURL");
            ASSERT_TRUE(picture.starts_with("picture:")) << picture;
            EXPECT_TRUE(Files::FindResource("pictures/" + picture.substr(8) + ".svg")) << picture;
        }
    }
}

} // namespace
