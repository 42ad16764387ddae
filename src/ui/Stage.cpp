#include "ui/Stage.h"

namespace ui {

namespace {
std::function<void(Key)> keyHandler;
std::function<void()> tapHandler;
std::function<void()> toolsHandler;
std::function<void()> quitHandler;
} // namespace

Element& stage() {
    static Element root;
    return root;
}

void onKey(std::function<void(Key)> handler) {
    keyHandler = std::move(handler);
}

void press(Key key) {
    const auto handler = keyHandler;
    if (handler) handler(key);
}

void onTap(std::function<void()> handler) {
    tapHandler = std::move(handler);
}

void tap() {
    if (tapHandler) tapHandler();
}

void onTools(std::function<void()> handler) {
    toolsHandler = std::move(handler);
}

void openTools() {
    if (toolsHandler) toolsHandler();
}

void onQuit(std::function<void()> handler) {
    quitHandler = std::move(handler);
}

void quit() {
    if (quitHandler) quitHandler();
}

} // namespace ui
