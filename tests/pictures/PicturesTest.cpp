#include "platform/Files.h"
#include "support/Sources.h"
#include "world/Sponsor.h"

#include <filesystem>
#include <fmt/format.h>
#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

namespace {

class PictureOf : public testing::TestWithParam<std::string> {};

TEST_P(PictureOf, IsThere) {
    EXPECT_TRUE(Files::FindResource("pictures/" + GetParam() + ".svg")) << GetParam();
}

INSTANTIATE_TEST_SUITE_P(
    Task, PictureOf,
    testing::Values("IconImages/icon_scout", "IconImages/icon_training", "IconImages/icon_upgrade_complete",
                    "IconImages/icon_youth", "IconImages/icon_club_zone", "IconImages/icon_moralechange",
                    "IconImages/icon_player_response", "IconImages/icon_concern_change",
                    "IconImages/icon_player_retire", "IconImages/icon_player_random_incident",
                    "IconImages/icon_player_media", "IconImages/icon_transfers",
                    "IconImages/icon_transfers_accepted", "IconImages/Inbox_Suspension",
                    "IconImages/Inbox_Injured", "IconImages/icon_manager", "IconImages/icon_manager_tick",
                    "IconImages/icon_comp_complete", "IconImages/icon_comp_prog",
                    "IconImages/icon_player_award", "IconImages/icon_goal", "IconImages/icon_manager_points",
                    "IconImages/icon_manager_level_up", "IconImages/icon_finances",
                    "IconImages/icon_friendly"));

INSTANTIATE_TEST_SUITE_P(Level, PictureOf,
                         testing::Values("Managerlevels/managerlevel1", "Managerlevels/managerlevel50",
                                         "FacilityImages/Level_02-03/Youth3",
                                         "FacilityImages/Level_10/Scout10"));

TEST(Pictures, ShowTheWholeWorld) {
    const auto world = nlohmann::json::parse(Files::ReadResource("world.json"));
    const auto expectPicture = [](const std::string& name) {
        EXPECT_TRUE(Files::FindResource("pictures/" + name + ".svg")) << name;
    };
    ASSERT_GT(world["clubs"].size(), 1000u);
    for (const auto& club : world["clubs"]) expectPicture(fmt::format("clubs/{}", club["id"].get<int>()));
    for (const auto& league : world["leagues"]) {
        expectPicture(fmt::format("leagues/{}", league["id"].get<int>()));
        expectPicture(fmt::format("Trophies/Leagues/League - {}", league["id"].get<int>()));
        expectPicture("COUNTRYFLAGS/flag" + league["country"].get<std::string>());
    }
    for (const int german : {39, 40}) // have a name of their own in the cabinet of whoever plays in German
        expectPicture(fmt::format("Trophies/Leagues/League-{}-licensed", german));
    for (const auto& cup : world["cups"]) {
        expectPicture(fmt::format("cups/{}", cup["id"].get<int>()));
        expectPicture(
            fmt::format("Trophies/Cup/{} - {}", cup["country"].get<std::string>(), cup["id"].get<int>()));
    }
    for (int id = 0; id < 8; ++id) expectPicture(fmt::format("Trophies/Continental/Cont - {}", id));
}

TEST(Sponsors, HaveANameAndALogo) {
    for (int id = 1; id <= 8; ++id) {
        EXPECT_NE(SponsorData::GetName(id), "UNKNOWN");
        EXPECT_TRUE(Files::FindResource("pictures/" + SponsorData::GetLogoFileName(id) + ".svg")) << id;
    }
    EXPECT_EQ(SponsorData::GetName(9), "UNKNOWN");
    EXPECT_EQ(SponsorData::GetLogoFileName(0), "");
}

// One that is missing shows nothing, without a word.
TEST(Pictures, AreThereWhereCodeAndTemplatesNameThem) {
    const std::regex name(R"re("((icons|IconImages|backgrounds|pitches|kit|promotions)/\w+)")re");
    for (const char* folder : {"src", "resources/templates"}) {
        Search(folder, name, [](const std::string& file, const std::smatch& picture) {
            EXPECT_TRUE(Files::FindResource("pictures/" + picture[1].str() + ".svg"))
                << file << " shows " << picture[1];
        });
    }
}

// The SVG renderer leaves these out without a word.
TEST(Pictures, UseOnlyWhatTheRendererKnows) {
    const auto folder = Files::FindResource("pictures/noimagefound.svg")->parent_path();
    int seen = 0;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder)) {
        if (entry.path().extension() != ".svg") continue;
        const std::string name = "pictures/" + std::filesystem::relative(entry.path(), folder).string();
        const std::string text = Files::ReadResource(name);
        for (const char* part : {"<filter", "<mask", "<clipPath", "<style", "<pattern", "<text", "style="}) {
            EXPECT_EQ(text.find(part), std::string::npos) << name << " has " << part;
        }
        ++seen;
    }
    EXPECT_GT(seen, 100);
}

} // namespace
