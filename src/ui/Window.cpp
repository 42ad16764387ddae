#include "ui/Window.h"

#include <algorithm>
#include <utility>

namespace ui {

static void tell(const std::function<void()>& listener) {
    if (listener) listener();
}

Window::Window(Element& element, Point place, Point size) : element(element), place(place), extent(size) {
    element.shown(false).onPress([this] { SetFocus(); });
    element["Close"].onClick([this] { CloseWindow(); });
    element["Header"].onDrag([this](const Drag& gesture) { drag(gesture); });
    constexpr std::pair<const char*, Direction> edges[] = {
        {"Up", Up}, {"Down", Down}, {"Left", Left}, {"Right", Right}};
    for (const auto& [name, edge] : edges)
        element["Edges"][name].onDrag([this, edge](const Drag& gesture) { resize(edge, gesture); });
    show();
}

Window::~Window() {
    if (isWindowFocused()) currentFocusedWindow = nullptr;
}

void Window::show() {
    element.set("x", place.x).set("y", place.y).set("width", extent.x).set("height", extent.y);
}

void Window::focus() {
    if (currentFocusedWindow && currentFocusedWindow != this) currentFocusedWindow->UnFocus();
    currentFocusedWindow = this;
    element.selected(true);
}

void Window::OpenWindow(bool focusOnOpen) {
    if (isOpen()) return;
    element.shown(true);
    tell(onWindowOpened);
    if (!focusOnOpen) return;
    focus();
    if (element.parent()) element.moveTo(element.parent()->count() - 1);
}

void Window::CloseWindow() {
    if (!isOpen()) return;
    if (isWindowFocused()) currentFocusedWindow = nullptr;
    element.selected(false).shown(false);
    tell(onWindowClosed);
}

void Window::SetFocus() {
    if (!isOpen()) return;
    if (!isWindowFocused()) {
        focus();
        tell(onWindowFocused);
    }
    if (element.parent()) element.moveTo(element.parent()->count() - 1);
}

void Window::UnFocus() {
    if (!isOpen() || !isWindowFocused()) return;
    currentFocusedWindow = nullptr;
    element.selected(false);
    tell(onWindowUnfocused);
}

void Window::MoveWindow(Point to) {
    if (!isOpen()) return;
    place = to;
    show();
    tell(onWindowDragged);
}

void Window::ResizeWindow(Point size, int direction) {
    if (!isOpen()) return;
    const Point next{std::clamp(size.x, minSize.x, maxSize.x), std::clamp(size.y, minSize.y, maxSize.y)};
    const Point by{next.x - extent.x, next.y - extent.y};
    if (direction == None) {
        extent = next;
        return show();
    }
    if (direction & Left) place.x -= by.x;
    if (direction & Up) place.y -= by.y;
    if (direction & (Left | Right)) extent.x = next.x;
    if (direction & (Up | Down)) extent.y = next.y;
    show();
    tell(onWindowResized);
}

bool Window::covers(Point at) const {
    return at.x >= place.x && at.x < place.x + extent.x && at.y >= place.y && at.y < place.y + extent.y;
}

void Window::PressedAt(Point at) {
    if (currentFocusedWindow && !currentFocusedWindow->covers(at)) currentFocusedWindow->UnFocus();
}

// --- The hand at the head and at the edges

void Window::drag(const Drag& gesture) {
    const Point before = std::exchange(hand, gesture.at);
    if (gesture.phase != Drag::Move || !dragable) return;
    MoveWindow({place.x + gesture.at.x - before.x, place.y + gesture.at.y - before.y});
}

int Window::directionOf(Direction edge, double along, double length, double corner) {
    const bool isLevel = edge == Up || edge == Down;
    const int first = isLevel ? Left : Up, last = isLevel ? Right : Down;
    if (edge == None) return None;
    if (along < corner) return edge | first;
    return along > length - corner ? edge | last : edge;
}

void Window::resize(Direction edge, const Drag& gesture) {
    const Point before = std::exchange(hand, gesture.at);
    if (!resizable) return;
    if (gesture.phase == Drag::Begin) {
        const bool isLevel = edge == Up || edge == Down;
        pulled = isLevel ? directionOf(edge, gesture.at.x - place.x, extent.x, cornerRisizeArea)
                         : directionOf(edge, gesture.at.y - place.y, extent.y, cornerRisizeArea);
        wanted = extent;
    }
    if (gesture.phase != Drag::Move) return;
    wanted.x += (gesture.at.x - before.x) * (pulled & Left ? -1 : 1);
    wanted.y += (gesture.at.y - before.y) * (pulled & Up ? -1 : 1);
    ResizeWindow(wanted, pulled);
}

} // namespace ui
