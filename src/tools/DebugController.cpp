#include "tools/DebugController.h"

#include "game/Game.h"
#include "tools/commands/Commands.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <charconv>
#include <cstdio>
#include <sstream>
#include <stdexcept>

std::span<const DebugCommands> DebugController::Subjects() {
    static const std::array all = {
        DebugCommands{"Career", commands::Career()},     DebugCommands{"Players", commands::Players()},
        DebugCommands{"Club", commands::ClubAndMoney()}, DebugCommands{"Season", commands::Season()},
        DebugCommands{"World", commands::World()},       DebugCommands{"Texts", commands::Texts()},
        DebugCommands{"Matches", commands::Matches()},   DebugCommands{"Program", commands::Program()}};
    return all;
}

DebugCommand::Words DebugController::Split(std::string_view line) {
    std::istringstream text{std::string(line)};
    DebugCommand::Words words;
    for (std::string word; text >> word;) words.push_back(word);
    return words;
}

int DebugController::Number(const DebugCommand::Words& words, std::size_t place) {
    if (place >= words.size()) throw std::invalid_argument("A number is missing");
    const std::string& word = words[place];
    int number = 0;
    const auto [end, error] = std::from_chars(word.data(), word.data() + word.size(), number);
    if (error != std::errc() || end != word.data() + word.size())
        throw std::invalid_argument(word + " is not a whole number");
    return number;
}

DateTime DebugController::Date(const DebugCommand::Words& words, std::size_t place) {
    int year = 0, month = 0, day = 0;
    char more = 0;
    if (place >= words.size()
        || std::sscanf(words[place].c_str(), "%4d-%2d-%2d%c", &year, &month, &day, &more) != 3)
        throw std::invalid_argument("Invalid date: 2021-07-31 is one");
    try {
        return {year, month, day};
    } catch (const std::out_of_range&) {
        throw std::invalid_argument("No calendar has that day");
    }
}

std::string DebugController::DateWord(DateTime date) {
    return fmt::format("{}-{:02}-{:02}", date.year(), date.month(), date.day());
}

static const DebugCommand* findCommand(std::string_view id) {
    for (const DebugCommands& subject : DebugController::Subjects()) {
        const auto found = std::ranges::find(subject.commands, id, &DebugCommand::CommandId);
        if (found != subject.commands.end()) return &*found;
    }
    return nullptr;
}

Finding DebugController::HandleInput(std::string_view line) {
    const DebugCommand::Words words = Split(line);
    if (words.empty()) return {};
    const DebugCommand* command = findCommand(words[0]);
    if (!command) return {false, words[0] + " is unknown; help lists the commands"};
    if (command->needsCareer && !Game::GetCurrentUserClub()) return {false, "That needs a career"};
    try {
        return command->Invoke(words);
    } catch (const std::exception& error) {
        return {false, fmt::format("{}\n{}", error.what(), command->CommandFormat)};
    }
}
