// Lines of text that look into a running career or change it. The console of the window and the program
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
    std::string_view CommandFormat;
    std::string_view CommandDescription;
    bool needsCareer;
    Finding (*Invoke)(const Words& words); // throws for a word that isn't what it should be
};

namespace DebugController {
std::span<const DebugCommand> Commands();
Finding HandleInput(std::string_view line); // not passed: a check has failed, or the line makes no sense

DebugCommand::Words Split(std::string_view line);
int Number(const DebugCommand::Words& words, std::size_t place);    // these throw std::invalid_argument
DateTime Date(const DebugCommand::Words& words, std::size_t place); // 2021-07-31
} // namespace DebugController
