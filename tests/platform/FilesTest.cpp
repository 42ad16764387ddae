#include "platform/Files.h"
#include "platform/Preferences.h"
#include "support/OwnDevice.h"

#include <gtest/gtest.h>

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

TEST(Files, ResourcesAreFoundByNameOnly) {
    EXPECT_TRUE(Files::FindResource("Translation_File_en_EN.json"));
    for (const char* name :
         {"", ".", "..", "../CMakeLists.txt", "templates/../../CMakeLists.txt", "/etc/passwd"})
        EXPECT_FALSE(Files::FindResource(name)) << name;
    EXPECT_THROW(Files::ReadResource("nothing"), std::runtime_error);
}

TEST(Files, AFailedWriteLeavesTheOldContent) {
    const EmptyDevice device;
    const auto folder = Files::DataFolder();
    std::filesystem::create_directories(folder / "full/of files");
    EXPECT_THROW(Files::Write(folder / "full", "text"), std::runtime_error);
    EXPECT_FALSE(std::filesystem::exists(folder / "full.new"));
    Files::Write(folder / "file", "text");
    EXPECT_THROW(Files::Copy(folder / "file", folder / "full"), std::runtime_error);
    EXPECT_TRUE(std::filesystem::exists(folder / "full/of files"));
    EXPECT_FALSE(std::filesystem::exists(folder / "full.new"));
    EXPECT_EQ(Files::Read(folder / "full"), std::nullopt);
}

TEST(Files, NamesFromOutsideStayInTheirFolder) {
    const std::pair<const char*, const char*> cases[] = {
        {"https://x.example/a/crest 1.png?size=2", "crest_1.png_size_2"},
        {"../../etc/passwd", "passwd"},
        {"..", "_.."},
        {"", "_"},
        {"C:\\temp\\a.png", "a.png"},
    };
    for (const auto& [name, safe] : cases) EXPECT_EQ(Files::SafeName(name), safe);
}

TEST(Files, OnlyOneRunOfTheGameHasTheDataFolder) {
    const int other = open((Files::DataFolder() / "in-use").c_str(), O_RDWR | O_CREAT, 0600);
    ASSERT_EQ(flock(other, LOCK_EX | LOCK_NB), 0);
    EXPECT_FALSE(Files::ClaimDataFolder());
    Preferences::Set("of this run", 1); // the other one has its own
    Preferences::Reload();
    EXPECT_FALSE(Preferences::Has("of this run"));
    close(other); // as when its program ends
    EXPECT_TRUE(Files::ClaimDataFolder());
    EXPECT_TRUE(Files::ClaimDataFolder());
}
