#include "platform/KeptFile.h"
#include "platform/Files.h"
#include "support/OwnDevice.h"

#include <gtest/gtest.h>

TEST(KeptFile, LosesNothingToAFlippedBit) {
    const EmptyDevice device;
    const std::filesystem::path folder = Files::DataFolder(), file = folder / "account.json";
    const json::Value account = {{"Credits", 5210}, {"Name", "Ada \"L\""}, {"Rate", 0.25}};
    KeptFile::Write(file, account);
    const std::string whole = *Files::Read(file);
    for (std::size_t bit = 0; bit < 8 * whole.size(); ++bit) {
        std::string damaged = whole;
        damaged[bit / 8] = static_cast<char>(damaged[bit / 8] ^ 1 << bit % 8);
        Files::Write(file, damaged);
        const json::Value read = KeptFile::Read(file);
        for (const auto& [key, value] : account.items())
            ASSERT_EQ(read.value(key, json::Value()), value) << damaged;
        std::filesystem::remove(folder / "account.broken.json");
    }

    std::string edited = whole;
    edited.replace(edited.find("5210"), 4, "7");
    for (const std::string& byHand : {edited, std::string(R"({"Credits": 7})")}) {
        Files::Write(file, byHand);
        EXPECT_EQ(KeptFile::Read(file).at("Credits"), 7) << byHand;
    }
}

TEST(KeptFile, ThereAreTwoAgainAfterOneWasLostOrDamaged) {
    const EmptyDevice device;
    const auto file = Files::DataFolder() / "user.json", copy = Files::DataFolder() / "user.copy.json";
    Files::Write(file, R"({"id": "ada"})"); // as an earlier version wrote it, alone
    for (const auto& lost : {copy, file, copy}) {
        std::filesystem::remove(lost);
        EXPECT_EQ(KeptFile::Read(file).value("id", ""), "ada");
        EXPECT_TRUE(std::filesystem::exists(lost)) << lost;
    }
    KeptFile::Write(file, {{"id", "ada"}});
    const std::string whole = *Files::Read(file);
    for (const auto& [damaged, place] : {std::pair(copy, "ada"), {file, "ada"}, {file, "Checksum"}}) {
        std::string flipped = whole;
        flipped[whole.find(place)] ^= 1;
        Files::Write(damaged, flipped);
        EXPECT_EQ(KeptFile::Read(file).value("id", ""), "ada");
        EXPECT_EQ(Files::Read(damaged), whole) << damaged;
    }
}

TEST(KeptFile, AFileOfAnEarlierVersionIsAsSafeOnceItWasRead) {
    const EmptyDevice device;
    const auto file = Files::DataFolder() / "user.json", copy = Files::DataFolder() / "user.copy.json";
    for (const auto& old : {file, copy}) Files::Write(old, R"({"id": "ada"})");
    KeptFile::Read(file);
    std::string damaged = *Files::Read(file);
    damaged[damaged.find("ada")] = 'b';
    Files::Write(file, damaged);
    EXPECT_EQ(KeptFile::Read(file).value("id", ""), "ada");
}

// A directory in its place stands for files of another user and for a disk that doesn't answer.
TEST(KeptFile, IsNotDamagedWhenItCannotBeOpened) {
    const EmptyDevice device;
    const auto file = Files::DataFolder() / "account.json", copy = Files::DataFolder() / "account.copy.json";
    KeptFile::Write(file, {{"Credits", 5210}});
    std::filesystem::remove(copy);
    std::filesystem::create_directories(copy);
    EXPECT_EQ(KeptFile::Read(file).at("Credits"), 5210);
    std::filesystem::remove(file);
    std::filesystem::create_directories(file);
    EXPECT_THROW(KeptFile::Read(file), std::filesystem::filesystem_error);
    EXPECT_TRUE(std::filesystem::exists(file));
    EXPECT_FALSE(std::filesystem::exists(Files::DataFolder() / "account.broken.json"));
}
