#include "platform/Log.h"
#include "platform/Files.h"
#include "support/OwnDevice.h"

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
    const EmptyDevice device;
    const auto folder = Files::DataFolder();
    for (const char* run : {"first", "second"}) {
        Debug::WriteTo(folder / "log.txt");
        Debug::Log(run);
    }
    EXPECT_EQ(Files::Read(folder / "log.txt"), "[info] second\n");
    EXPECT_EQ(Files::Read(folder / "log.txt.old"), "[info] first\n");
    Debug::WriteTo("");
}
