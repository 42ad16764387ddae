// The console in a window of its own. It knows every command of the workshop, too.
#pragma once

#include "platform/Routine.h"
#include "tools/Console.h"
#include "ui/Window.h"

class ConsoleWindow {
  public:
    ConsoleWindow(ui::Element& place, ui::Point at);

    ui::Window window;

  private:
    ui::Element& place;
    Console console;
    RoutineOwner progress; // of a command that takes its time

    Routine await();
    void draw();
};
