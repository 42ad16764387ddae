#include "ui/DoubleTap.h"

#include <utility>

namespace ui {

namespace {
std::function<void()> takenAwayHandler;
} // namespace

void takenAway() {
    if (takenAwayHandler) takenAwayHandler();
}

void onTakenAway(std::function<void()> handler) {
    takenAwayHandler = std::move(handler);
}

} // namespace ui
