#include "ui/SocialMedia.h"

#include "core/Translation.h"
#include "support/OwnDevice.h"

TEST_F(OwnDevice, KnowsThePagesThatADesignerHasSet) {
    EXPECT_EQ(UI::AddressOf("wiki"), "");
    std::filesystem::create_directories(Files::DataFolder() / "resources");
    const auto file = Files::DataFolder() / "resources/WebPages.json";
    Files::Write(file, R"({"wiki": "https://{language}.wiki.example/", "youtube": 5})");
    Translation::UseLanguage("de_DE");
    EXPECT_EQ(UI::AddressOf("wiki"), "https://de.wiki.example/");
    Translation::UseLanguage("en_EN");
    EXPECT_EQ(UI::AddressOf("wiki"), "https://en.wiki.example/");
    EXPECT_EQ(UI::AddressOf("youtube"), "");
    Files::Write(file, "no JSON");
    EXPECT_EQ(UI::AddressOf("wiki"), "");

    EXPECT_EQ(UI::GetWikiLanguageCodeFromSystemLanguage("tr"), "tr-tr");
    EXPECT_EQ(UI::GetWikiLanguageCodeFromSystemLanguage("ko"), "en");
}
