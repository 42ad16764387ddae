#include "ui/Window.h"

#include <gtest/gtest.h>

namespace {

using ui::Point;
using ui::Window;

class WindowTest : public testing::Test {
  protected:
    ui::Element layer;
    Window one{layer.add("One"), {100, 100}, {400, 300}};
    Window two{layer.add("Two"), {200, 150}, {400, 300}};

    static void pull(ui::Element& handle, Point from, Point to) {
        handle.drag({ui::Drag::Begin, from, {}, {}});
        handle.drag({ui::Drag::Move, to, {}, {}});
        handle.drag({ui::Drag::Drop, to, {}, {}});
    }
};

TEST_F(WindowTest, OnlyOneHasTheFocusAndLiesOnTop) {
    int lost = 0;
    one.onWindowUnfocused = [&] { ++lost; };
    one.OpenWindow();
    two.OpenWindow();
    EXPECT_TRUE(two.isWindowFocused());
    EXPECT_EQ(lost, 1);
    layer["One"].press();
    EXPECT_TRUE(one.isWindowFocused());
    EXPECT_EQ(layer.child(1).name(), "One");
    Window::PressedAt({900, 900});
    EXPECT_EQ(Window::focused(), nullptr);
    one.SetFocus();
    one.CloseWindow();
    EXPECT_EQ(Window::focused(), nullptr);
    EXPECT_EQ(lost, 2); // closing takes the focus without a word
}

TEST_F(WindowTest, TheOtherEdgeStaysWhereItIs) {
    one.OpenWindow();
    one.ResizeWindow({30, 2000}, Window::None);
    EXPECT_EQ(one.size().x, 50);
    EXPECT_EQ(one.size().y, 1000);
    one.ResizeWindow({400, 300}, Window::None);
    pull(layer["One/Edges/Left"], {100, 250}, {90, 250});
    EXPECT_EQ(one.position().x, 90);
    EXPECT_EQ(one.size().x, 410);
    pull(layer["One/Edges/Up"], {95, 100}, {85, 80}); // near its end: the corner
    EXPECT_EQ(one.position().x, 80);
    EXPECT_EQ(one.position().y, 80);
    EXPECT_EQ(one.size().x, 420);
    EXPECT_EQ(one.size().y, 320);
}

// Beyond the limit it waits until the hand has come back.
TEST_F(WindowTest, FollowsTheHandThatCameBack) {
    one.OpenWindow();
    ui::Element& edge = layer["One/Edges/Right"];
    edge.drag({ui::Drag::Begin, {500, 250}, {}, {}});
    edge.drag({ui::Drag::Move, {1300, 250}, {}, {}});
    EXPECT_EQ(one.size().x, 1000);
    edge.drag({ui::Drag::Move, {1200, 250}, {}, {}});
    EXPECT_EQ(one.size().x, 1000);
    edge.drag({ui::Drag::Move, {1000, 250}, {}, {}});
    EXPECT_EQ(one.size().x, 900);
}

} // namespace
