// A window of its own over the game: moved by its head, sized by its edges, closed by its button. One at a
// time has the focus and lies on top. Places and sizes are reference pixels, y downwards.
//
//     ui::Window window(stage()["Tools"].add("Money").look("tools/Money"), {300, 200}, {900, 600});
//     window.OpenWindow();
//
// Its element has a "Header", a "Close" and the four "Edges"; the template tools/FloatingWindow.qml shows
// them.
#pragma once

#include "ui/Element.h"

#include <functional>

namespace ui {

class Window {
  public:
    enum Direction { None = 0, Up = 1, Down = 2, Left = 4, Right = 8 }; // a corner is the sum of two

    Window(Element& element, Point place, Point size);
    ~Window();
    Window(const Window&) = delete;
    Window& operator=(const Window&) = delete;

    bool dragable = true, resizable = true;
    double cornerRisizeArea = 30; // of an edge, at both of its ends, pulls the corner
    Point minSize{50, 50}, maxSize{1000, 1000};
    std::function<void()> onWindowOpened, onWindowClosed, onWindowFocused, onWindowUnfocused, onWindowDragged,
        onWindowResized;

    void OpenWindow(bool focusOnOpen = true);
    void CloseWindow();
    void MoveWindow(Point place);
    void ResizeWindow(Point size, int direction); // the edges on the other side stay where they are
    void SetFocus();
    void UnFocus();

    bool isOpen() const { return element.shown(); }
    bool isWindowFocused() const { return currentFocusedWindow == this; }
    bool covers(Point at) const;
    Point position() const { return place; }
    Point size() const { return extent; }

    static Window* focused() { return currentFocusedWindow; }
    static void PressedAt(Point at); // outside of the focused window: it loses the focus
    // What a pull at an edge changes: at its ends the corner
    static int directionOf(Direction edge, double along, double length, double corner);

  private:
    Element& element;
    Point place, extent;
    Point hand;   // where the last step of a gesture was
    Point wanted; // by the hand that sizes it, also beyond the limits
    int pulled = None;
    static inline Window* currentFocusedWindow = nullptr;

    void show();
    void focus();
    void drag(const Drag& gesture);
    void resize(Direction edge, const Drag& gesture);
};

} // namespace ui
