#include "core/Translation.h"
#include "game/UI.h"
#include "platform/Routine.h"
#include "ui/Stage.h"

#include <gtest/gtest.h>

namespace {
void pass(double seconds) {
    for (int frame = 0; frame < seconds * 20 - 0.5; ++frame) Scheduler::RunFrame(0.05);
}
ui::Element& toast(const char* path) {
    return ui::stage()["Toasts"][path];
}
} // namespace

TEST(Toasts, MessagesGoOneByOne) {
    ui::Element& messages = toast("Messages");
    messages.clear();
    UI::ShowToast("One");
    pass(1);
    UI::ShowToast("Two");
    UI::ShowToast("Two");
    EXPECT_EQ(messages.count(), 2);
    EXPECT_EQ(messages.child(1).text(), "Two"); // in front
    pass(1.8);
    ASSERT_EQ(messages.count(), 1);
    EXPECT_EQ(messages.child(0).text(), "Two");
    pass(1);
    EXPECT_EQ(messages.count(), 0);
}

TEST(Toasts, AMessageDoesntCoverTheNextHeading) {
    ui::Element& messages = toast("Messages");
    messages.clear();
    UI::ShowToast("No such name");
    ui::Element& dialog = ui::stage()["Modals"].add("Name");
    dialog["Title"].text("Who are you?");
    pass(1);
    EXPECT_TRUE(messages.child(0).shown());
    dialog["Title"].text("What kind of manager are you?");
    pass(0.1);
    EXPECT_FALSE(messages.child(0).shown());
    ui::stage()["Modals"].clear();
}

TEST(Toasts, ASaveTellsItsFirstResult) {
    ui::Element& save = toast("SaveToast").shown(false);
    UI::ShowSaveToastDone(false); // nobody has seen that it began
    EXPECT_FALSE(save.shown());
    UI::ShowSaveToast();
    UI::ShowSaveToastDone(true);
    UI::ShowSaveToastDone(false);
    pass(1.4);
    EXPECT_EQ(save.text(), Translation::GetText("saving-please-wait"));
    pass(0.4);
    EXPECT_EQ(save.text(), Translation::GetText("msg-save-successful"));
    EXPECT_EQ(save.picture(), "icons/tick");
    pass(2);
    EXPECT_TRUE(save.shown());
    pass(1);
    EXPECT_FALSE(save.shown());
}

TEST(Toasts, ASongThatFollowsAnotherStaysItsWholeTime) {
    UI::ShowMusicToast("Away Days");
    pass(2);
    UI::ShowMusicToast("Second Leg");
    pass(2);
    EXPECT_TRUE(toast("MusicToast").shown());
    pass(1.2);
    EXPECT_FALSE(toast("MusicToast").shown());
}
