#include "ui/Stage.h"

namespace ui {

namespace {
std::function<void(Key)> keyHandler;
}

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

} // namespace ui
