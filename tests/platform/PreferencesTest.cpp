#include "platform/Preferences.h"
#include "platform/Files.h"
#include "support/OwnDevice.h"

#include <gtest/gtest.h>

#include <sys/wait.h>
#include <unistd.h>

#include <csignal>

namespace {

class Stored : public OwnDevice {
  protected:
    std::filesystem::path folder = Files::DataFolder(), file = folder / "preferences.json";
};

} // namespace

TEST_F(Stored, ValuesHaveKindsAndDefaults) {
    EXPECT_EQ(Preferences::GetInt("SFX"), 0);
    Preferences::Set("SFX", 3);
    Preferences::Set("PrefLang", "ja_JP");
    Preferences::Reload();
    EXPECT_EQ(Preferences::GetInt("SFX", 9), 3);
    EXPECT_EQ(Preferences::GetString("PrefLang"), "ja_JP");
    EXPECT_EQ(Preferences::GetInt("PrefLang", 4), 4); // another kind
    Preferences::Delete("SFX");
    Preferences::Reload();
    EXPECT_FALSE(Preferences::Has("SFX"));
}

TEST_F(Stored, SurviveBeingKilledWhileWriting) {
    Preferences::Set("kept", 1);
    for (int run = 0; run < 10; ++run) {
        const pid_t writer = fork();
        if (writer == 0) {
            for (int i = 0;; ++i)
                Preferences::Set("long", std::string(20'000, static_cast<char>('a' + i % 26)));
        }
        usleep(3000 + 500 * run);
        kill(writer, SIGKILL);
        waitpid(writer, nullptr, 0);
        Preferences::Reload();
        ASSERT_EQ(Preferences::GetInt("kept"), 1);
        const std::string text = Preferences::GetString("long", "a");
        ASSERT_EQ(text, std::string(text.size(), text[0]));
    }
    EXPECT_FALSE(std::filesystem::exists(folder / "preferences.broken.json"));
}

TEST_F(Stored, ABrokenFileIsKeptAsideAndItsCopyHolds) {
    const std::string cases[] = {"", "{\"Music\": 1,", "[1, 2]", std::string(70 << 20, ' ')};
    for (int music = 1; const std::string& content : cases) {
        Preferences::Set("Music", music);
        Files::Write(file, content);
        Preferences::Reload();
        EXPECT_EQ(Preferences::GetInt("Music"), music++);
    }
    for (const char* kept : {"preferences.broken.json", "preferences.broken4.json"})
        EXPECT_TRUE(std::filesystem::exists(folder / kept)) << kept;
    EXPECT_EQ(Files::Read(folder / "preferences.broken2.json"), cases[1]);
    for (const char* copy : {"preferences.json", "preferences.copy.json"}) Files::Write(folder / copy, "?");
    Preferences::Reload();
    EXPECT_EQ(Preferences::GetInt("Music"), 0);
}

TEST_F(Stored, AFullOrLockedFolderStopsNobody) {
    std::filesystem::create_directories(file.string() + ".new/in the way");
    Preferences::Set("Music", 1);
    EXPECT_EQ(Preferences::GetInt("Music"), 1);
}
