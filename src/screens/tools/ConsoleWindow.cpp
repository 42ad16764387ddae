#include "screens/tools/ConsoleWindow.h"

#include "tools/DebugController.h"

ConsoleWindow::ConsoleWindow(ui::Element& place, ui::Point at)
    : window(place, at, {1100, 700}), place(place) {
    window.minSize = {500, 300};
    window.maxSize = {1900, 1060};
    place["Title"].text("Console");
    console.otherwise = DebugController::HandleInput;
    place["Line"].text(">").inputFilter([this](char32_t typed) {
        const bool isAwaited = console.TakeCharacter(typed);
        if (isAwaited) draw();
        return isAwaited ? 0 : typed;
    });
    place["Enter"].onClick([this] {
        const std::string line = this->place["Line"].input();
        this->place["Line"].input("");
        console.Enter(line);
        draw();
        progress.StopAll();
        Start(await(), progress);
    });
    draw();
}

Routine ConsoleWindow::await() {
    while (console.Awaits()) {
        draw();
        co_await Seconds(0.25);
    }
}

void ConsoleWindow::draw() {
    for (auto [row, line] : ui::rowsOf(place["Output"], console.output))
        row["Text"].text(line.text).colour(line.colour.value_or(console.textColour));
    place["Output"].colour(console.backgroundColour).chosen(place["Output"].count() - 1);
    place["Line"].set("secret", console.isPasswordLine);
}
