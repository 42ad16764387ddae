#include "platform/Log.h"
#include "platform/Files.h"

#include <gtest/gtest.h>

#include <thread>

TEST(Log, TellsErrorsToOneListenerOnTheMainThread) {
    std::string heard;
    Debug::OnError([&heard](Debug::Level, const std::string& text) {
        heard += text + ";";
        Debug::LogError("while listening"); // must not come round again
    });
    Debug::LogWarning("only a warning");
    std::thread([] { Debug::LogError("from the worker"); }).join();
    Debug::LogException("a match", std::runtime_error("no ball"));
    EXPECT_EQ(heard, "");
    Debug::DeliverErrors();
    Debug::DeliverErrors();
    EXPECT_EQ(heard, "from the worker;a match: no ball;");
    Debug::OnError({});
}

TEST(Log, KeepsTheFileOfTheRunBefore) {
    const auto folder = std::filesystem::temp_directory_path() / "log-test";
    std::filesystem::create_directories(folder);
    for (const char* run : {"first", "second"}) {
        Debug::WriteTo(folder / "log.txt");
        Debug::Log(run);
    }
    EXPECT_EQ(Files::Read(folder / "log.txt"), "[info] second\n");
    EXPECT_EQ(Files::Read(folder / "log.txt.old"), "[info] first\n");
    Debug::WriteTo("");
    std::filesystem::remove_all(folder);
}
