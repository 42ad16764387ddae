// Calls twice a second, as long as an element is seen: for clocks on a screen, which may be drawn many times.
#pragma once

#include "platform/Routine.h"
#include "ui/Element.h"

#include <functional>
#include <memory>

class Countdown {
  public:
    void Begin(ui::Element& place, std::function<void()> tick) {
        if (std::exchange(*isRunning, true)) return;
        Start(Run(&place, std::move(tick), isRunning), place.routines());
    }

  private:
    static Routine Run(ui::Element* place, std::function<void()> tick, std::shared_ptr<bool> isRunning) {
        co_await NextFrame(); // by then it is shown
        while (place->visible()) {
            tick();
            co_await Seconds(0.5);
        }
        *isRunning = false;
    }
    std::shared_ptr<bool> isRunning = std::make_shared<bool>(false);
};
