#include "screens/tools/Workshop.h"

#include "matchview/live/LiveMatch.h"
#include "screens/tools/ConsoleWindow.h"
#include "screens/tools/LiveMarks.h"
#include "screens/tools/ToolWindow.h"
#include "screens/tools/ZoneEditor.h"
#include "ui/Stage.h"

#include <algorithm>
#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace {

// The bar with all tools, and their windows; they keep their places while the workshop is closed.
class Tools {
  public:
    explicit Tools(ui::Element& layer) : layer(layer) {
        layer["Pointer"].onDrag([](const ui::Drag& press) { ui::Window::PressedAt(press.at); });
        for (const DebugCommands& subject : DebugController::Subjects()) {
            const std::string name(subject.subject);
            auto tool =
                std::make_shared<ToolWindow>(newWindow(name, "tools/ToolWindow"), subject, nextPlace());
            add(name, tool->window, tool);
        }
        const auto console =
            std::make_shared<ConsoleWindow>(newWindow("Console", "tools/ConsoleWindow"), nextPlace());
        add("Console", console->window, console);
        const auto zones = std::make_shared<ZoneEditor>(newWindow("Zones", "tools/ZoneEditor"), nextPlace());
        add("Zones", zones->window, zones);
        entries.push_back({"Match editor", [this] {
                               this->layer.shown(false); // it takes the whole window
                               Workshop::OpenMatchEditor();
                           }});
        for (auto [row, entry] : ui::rowsOf(layer["Tools"], entries))
            row.text(entry.name).onClick(entry.open);
    }

    void Toggle() {
        layer.shown(!layer.shown());
        layer.moveTo(layer.parent()->count() - 1);
    }

  private:
    struct Entry {
        std::string name;
        std::function<void()> open;
    };
    ui::Element& layer;
    std::vector<Entry> entries;
    std::vector<std::shared_ptr<void>> windows;

    ui::Element& newWindow(const std::string& name, const char* look) {
        return layer["Windows"].add(name).look(look);
    }
    ui::Point nextPlace() const {
        const auto number = static_cast<double>(entries.size());
        return {60 + 46 * number, 90 + 10 * number};
    }
    void add(std::string name, ui::Window& window, std::shared_ptr<void> owner) {
        windows.push_back(std::move(owner));
        entries.push_back(
            {std::move(name), [&window] { window.isOpen() ? window.SetFocus() : window.OpenWindow(); }});
    }
};

std::unique_ptr<Tools> tools;

} // namespace

void Workshop::Offer() {
    ui::onTools(Open);
    LiveMatch::isTaped = true;
    LiveMarks::Offer();
}

void Workshop::Open() {
    if (!tools) tools = std::make_unique<Tools>(ui::stage()["Tools"].look("tools/Workshop").shown(false));
    tools->Toggle();
}
