// Lines of text that look into a running career or change it. The windows of the workshop and the program
// `tools/career` take the same ones.
#pragma once

#include "core/DateTime.h"
#include "tools/Finding.h"

#include <span>
#include <string>
#include <string_view>
#include <vector>

struct DebugCommand {
    using Words = std::vector<std::string>; // the first is the command itself

    std::string_view CommandId;
    // "injure <player_id> <days>": <must> [may] <one|of|these>; the workshop makes a form of it
    std::string_view CommandFormat;
    std::string_view CommandDescription;
    bool needsCareer;
    Finding (*Invoke)(const Words& words); // throws for a word that isn't what it should be
};

// The commands of one subject
struct DebugCommands {
    std::string_view subject;
    std::span<const DebugCommand> commands;
};

namespace DebugController {
std::span<const DebugCommands> Subjects();
Finding HandleInput(std::string_view line); // not passed: a check has failed, or the line makes no sense

DebugCommand::Words Split(std::string_view line);
// These throw std::invalid_argument.
int Number(const DebugCommand::Words& words, std::size_t place);
DateTime Date(const DebugCommand::Words& words, std::size_t place); // 2021-07-31
std::string DateWord(DateTime date);                                // the same, the other way round
} // namespace DebugController
