#include "screens/tools/Workshop.h"

#include "tools/CareerRun.h"
#include "tools/DebugController.h"
#include "ui/ModalStack.h"
#include "ui/Stage.h"

#include <deque>
#include <sstream>
#include <string>

namespace {

constexpr std::size_t LongestOutput = 400; // lines

struct OutputLine {
    enum Kind { Typed, Answer, Failure } kind;
    std::string text;
};
std::deque<OutputLine> output; // stays while the dialog is closed

void add(OutputLine::Kind kind, const std::string& text) {
    std::istringstream lines(WithoutTags(text));
    for (std::string line; std::getline(lines, line);) output.push_back({kind, line});
    while (output.size() > LongestOutput) output.pop_front();
}

void drawOutput(ui::Element& dialog) {
    const Colour colours[] = {HexToColour("a3b1ca"), HexToColour("f2f5fb"), HexToColour("ee5561")};
    for (auto [row, line] : ui::rowsOf(dialog["Output"], output)) {
        row["Text"].text(line.text).colour(colours[line.kind]);
    }
    dialog["Output"].chosen(dialog["Output"].count() - 1);
}

void run(ui::Element& dialog) {
    const std::string line = dialog["Line"].input();
    if (line.empty()) return;
    dialog["Line"].input("");
    add(OutputLine::Typed, "> " + line);
    const ui::Handle open = dialog.handle();
    const Finding finding = DebugController::HandleInput(line);
    add(finding.passed ? OutputLine::Answer : OutputLine::Failure, finding.text);
    if (!open) return; // another career has begun
    drawOutput(dialog);
    if (CareerRun::IsRunning()) ModalController::CloseAllModals(); // the days pass on the screen
}

} // namespace

void Workshop::Offer() {
    ui::onTools(Open);
}

void Workshop::Open() {
    if (CareerRun::IsRunning() || ui::stage().find("Modals/Workshop")) return;
    ui::Element& dialog = ModalController::DisplayModal("dialogs/Workshop", "Workshop");
    for (auto [row, command] : ui::rowsOf(dialog["Commands"], DebugController::Commands())) {
        row["Format"].text(command.CommandFormat);
        row["Description"].text(command.CommandDescription);
        const bool isWhole = command.CommandFormat == command.CommandId;
        row.onClick([&dialog, line = std::string(command.CommandId) + (isWhole ? "" : " ")] {
            dialog["Line"].input(line);
        });
    }
    dialog["Line"].text("A command").input("");
    dialog["Run"].text("Run").onClick([&dialog] { run(dialog); });
    dialog["MatchEditor"].text("Match editor").onClick(OpenMatchEditor);
    drawOutput(dialog);
}
