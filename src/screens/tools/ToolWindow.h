// The commands of one subject in a window: a form for each, and what it has to say. A row that leads on runs
// the next command; the arrow goes back to the last table. What has changed something isn't done again.
#pragma once

#include "platform/Routine.h"
#include "tools/DebugController.h"
#include "ui/Window.h"

#include <map>
#include <string>
#include <vector>

class ToolWindow {
  public:
    ToolWindow(ui::Element& place, const DebugCommands& subject, ui::Point at);

    ui::Window window;

  private:
    ui::Element& place;
    const DebugCommands& subject;
    const DebugCommand* chosen = nullptr;
    std::string shown;              // the line whose answer stands there
    bool isPage = false;            // the answer is a table, and not only a word on what was done
    std::vector<std::string> pages; // the lines of the tables so far, with the one that is shown
    RoutineOwner progress;
    std::map<std::string, Finding> underWay; // work that goes on while something else is shown, by its line

    void pick(const DebugCommand& command, const DebugCommand::Words& words = {});
    void look();
    std::string written() const; // the line that the form makes
    void run(const std::string& line);
    void follow(const std::string& line);
    void back();
    void makeRoomFor(double letters); // of a row
    void show(const Finding& finding);
    Routine showAll(Finding finding); // as it comes
};
