#include "online/RuntimeErrorHandler.h"

#include <gtest/gtest.h>

namespace {

struct Errors {
    std::optional<ErrorSettings> settings = ErrorSettings{{"no route"}, {"Save Game", "crowd"}};
    std::string story;
    RuntimeErrorHandler handler{{[this] { return settings; },
                                 [this](const std::string& report) { story += "show " + report + ";"; },
                                 [this](const std::string& report) { story += "send " + report + ";"; }}};

    std::string after(std::initializer_list<const char*> errors) {
        for (const char* error : errors) handler.LogCallback(error);
        return std::exchange(story, "");
    }
};

} // namespace

TEST(RuntimeErrorHandler, ChoosesByTheServersLists) {
    Errors errors;
    EXPECT_EQ(errors.after({"a", "no route to host", "Screen position out of view frustum, again"}),
              "send a;");
    EXPECT_EQ(errors.after({"the crowd is missing"}), "show the crowd is missing;");
}

TEST(RuntimeErrorHandler, HandlesFiveAndNoErrorTwiceInARow) {
    EXPECT_EQ(Errors().after({"a", "a", "b", "a", "no route", "c", "c", "d", "e"}),
              "send a;send b;send a;send c;send d;");
}

TEST(RuntimeErrorHandler, ShowsAFailedSaveWhenTheWorldIsLoadedAnew) {
    Errors errors;
    EXPECT_EQ(errors.after({"Save Game Failed: disk full"}), "");
    errors.handler.ShowErrorModalOnLoadIfRequired();
    errors.handler.ShowErrorModalOnLoadIfRequired();
    EXPECT_EQ(errors.after({}), "show Save Game Failed: disk full;");
}

TEST(RuntimeErrorHandler, WaitsForTheServersLists) {
    Errors errors;
    const auto settings = std::exchange(errors.settings, std::nullopt);
    EXPECT_EQ(errors.after({"a"}), "");
    errors.settings = settings;
    EXPECT_EQ(errors.after({"b"}), "send b;");
}
