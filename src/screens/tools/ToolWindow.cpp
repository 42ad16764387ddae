#include "screens/tools/ToolWindow.h"

#include "game/Game.h"
#include "tools/CareerRun.h"
#include "tools/commands/Commands.h"

#include <algorithm>
#include <cmath>
#include <numeric>
#include <sstream>

namespace {

// "<club|youth>" -> a choice; "[name]" may stay empty
struct Field {
    std::string name;
    std::vector<std::string> choices;
    bool isNeeded = false;
};

std::vector<Field> fieldsOf(const DebugCommand& command) {
    std::vector<Field> fields;
    std::istringstream words{std::string(command.CommandFormat)};
    std::string word;
    words >> word; // the command itself
    while (words >> word) {
        Field field{word.substr(1, word.size() - 2), {}, word[0] == '<'};
        if (field.name.find('|') != std::string::npos) {
            std::istringstream choices(field.name);
            for (std::string choice; std::getline(choices, choice, '|');) field.choices.push_back(choice);
            field.name.clear();
        }
        std::ranges::replace(field.name, '_', ' ');
        fields.push_back(std::move(field));
    }
    return fields;
}

std::string startOf(const Field& field) { // what stands there before anybody writes
    const bool isDate = field.name == "date" && Game::GetCurrentUserClub();
    return isDate ? DebugController::DateWord(Game::instance->CurrentDate) : "";
}

constexpr std::size_t LongestCell = 34; // letters: one long text doesn't take all the room

// Letters of each column, by its longest cell
std::vector<double> lettersOf(const Finding& finding) {
    constexpr double Shortest = 4;
    std::vector<double> widths;
    const auto measure = [&](const std::vector<std::string>& cells) {
        widths.resize(std::max(widths.size(), cells.size()), Shortest);
        for (std::size_t i = 0; i < cells.size(); ++i)
            widths[i] = std::max(widths[i], static_cast<double>(std::min(LongestCell, cells[i].size() + 2)));
    };
    measure(finding.heads);
    for (const Finding::Row& row : finding.rows) measure(row.cells);
    return widths;
}

} // namespace

ToolWindow::ToolWindow(ui::Element& place, const DebugCommands& subject, ui::Point at)
    : window(place, at, {980, 760}), place(place), subject(subject) {
    window.minSize = {560, 360};
    window.maxSize = {1900, 1060};
    place["Title"].text(subject.subject);
    for (auto [row, command] : ui::rowsOf(place["Commands"], subject.commands))
        row.text(command.CommandId).onClick([this, &command] { pick(command); });
    place["Run"].text("Run").onClick([this] { run(written()); });
    place["Back"].onClick([this] { back(); });
    for (const char* nothingYet : {"Answer", "Line"}) place[nothingYet].text("");
    place["Heads"].shown(false).set("cells", std::vector<std::string>());
    place["Table"].set("widths", std::vector<double>());
    window.onWindowOpened = [this] { look(); };
    pick(subject.commands.front());
}

void ToolWindow::pick(const DebugCommand& command, const DebugCommand::Words& words) {
    chosen = &command;
    for (int i = 0; i < place["Commands"].count(); ++i)
        place["Commands"].child(i).selected(&subject.commands[static_cast<std::size_t>(i)] == chosen);
    place["Description"].text(command.CommandDescription);
    const std::vector<Field> fields = fieldsOf(command);
    std::size_t word = 1;
    for (auto [row, field] : ui::rowsOf(place["Fields"], fields)) {
        const std::string value = word >= words.size()   ? startOf(field)
                                  : word < fields.size() ? words[word]
                                                         : commands::Rest(words, word);
        ++word;
        const auto choice = std::ranges::find(field.choices, value);
        row["Choice"].shown(!field.choices.empty()).options(field.choices);
        row["Choice"].chosen(
            choice == field.choices.end() ? 0 : static_cast<int>(choice - field.choices.begin()));
        row["Text"].shown(field.choices.empty()).text(field.name).input(value);
    }
}

// The first command of a subject only looks: what it tells is there from the start, and fresh each time.
void ToolWindow::look() {
    const DebugCommand& first = subject.commands.front();
    const bool isComplete = std::ranges::none_of(fieldsOf(first), &Field::isNeeded);
    if (isComplete && (shown.empty() || shown == first.CommandId)) run(std::string(first.CommandId));
}

std::string ToolWindow::written() const {
    std::string line(chosen->CommandId);
    bool isCut = false; // a choice that belongs to an empty field has nothing to say
    for (int i = 0; i < place["Fields"].count(); ++i) {
        ui::Element& field = place["Fields"].child(i);
        const ui::Element& choice = field["Choice"];
        const std::string value = choice.shown()
                                      ? choice.options().at(static_cast<std::size_t>(choice.chosen()))
                                      : field["Text"].input();
        if (value.empty()) isCut = true;
        if (!value.empty() && !(isCut && choice.shown())) line += " " + value;
    }
    return line;
}

void ToolWindow::run(const std::string& line) {
    const ui::Handle open = place.handle();
    const auto begun = underWay.find(line);
    const Finding finding =
        begun == underWay.end() ? DebugController::HandleInput(line) : begun->second.next();
    if (!open) return;
    shown = line;
    isPage = !finding.rows.empty() || finding.next;
    const std::string& page = finding.page.empty() ? line : finding.page;
    if (isPage && (pages.empty() || pages.back() != page)) pages.push_back(page);
    progress.StopAll();
    Start(showAll(finding), progress);
    if (CareerRun::IsRunning()) window.UnFocus(); // the days pass on the screen
}

// A line that ends with a blank waits for the rest.
void ToolWindow::follow(const std::string& line) {
    if (line.back() != ' ') return run(line);
    const DebugCommand::Words words = DebugController::Split(line);
    const auto command = std::ranges::find(subject.commands, words[0], &DebugCommand::CommandId);
    if (command != subject.commands.end()) pick(*command, words);
}

void ToolWindow::back() {
    if (isPage && pages.size() > 1) pages.pop_back();
    if (pages.empty()) return;
    const std::string line = pages.back();
    pages.pop_back(); // it comes again, unless there is nothing to show any more
    run(line);
}

Routine ToolWindow::showAll(Finding finding) {
    const std::string line = shown;
    show(finding);
    while (finding.next) {
        underWay[line] = finding;
        co_await Seconds(0.25);
        finding = finding.next();
        show(finding);
    }
    underWay.erase(line);
}

// As far as the screen goes
void ToolWindow::makeRoomFor(double letters) {
    constexpr double PerLetter = 10, Screen = 1910;
    const double width = std::min(letters * PerLetter, Screen - window.position().x);
    if (width > window.size().x) window.ResizeWindow({width, window.size().y}, ui::Window::Right);
}

void ToolWindow::show(const Finding& finding) {
    place["Back"].enabled(pages.size() > (isPage ? 1 : 0));
    place["Line"].text(shown);
    place["Answer"].text(WithoutTags(finding.text)).selected(finding.passed);
    ui::Element& table = place["Table"];
    std::vector<double> widths = lettersOf(finding);
    const double letters = std::accumulate(widths.begin(), widths.end(), 0.0);
    for (double& width : widths) width /= letters; // shares
    table.set("widths", widths);
    makeRoomFor(letters);
    place["Heads"].shown(!finding.heads.empty()).set("cells", finding.heads);
    for (auto [row, entry] : ui::rowsOf(table, finding.rows)) {
        row.set("cells", entry.cells).set("leads", !entry.line.empty()).picture(entry.picture);
        row.onClick([this, line = entry.line, last = entry.cells.back()] {
            const bool isToChange = line.ends_with(' '); // then he reads all of it
            if (isToChange && last.size() > LongestCell) place["Answer"].text(last);
            if (!line.empty()) follow(line);
        });
    }
    table.play("top");
}
