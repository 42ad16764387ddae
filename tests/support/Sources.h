// The game's own code and templates, for tests that look whether there is what they name.
#pragma once

#include "platform/Files.h"

#include <filesystem>
#include <regex>
#include <string>

// Calls visit(file, match) for each place below a folder of the project where the pattern stands.
template <class Visit>
void Search(const char* folder, const std::regex& pattern, Visit visit) {
    const auto resources = Files::FindResource("Translation_File_en_EN.json")->parent_path();
    const auto root = resources.parent_path() / folder;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(root)) {
        const auto ending = entry.path().extension();
        if (ending != ".cpp" && ending != ".h" && ending != ".qml") continue;
        const std::string code = Files::Read(entry.path()).value();
        for (std::sregex_iterator match(code.begin(), code.end(), pattern), end; match != end; ++match)
            visit(std::filesystem::relative(entry.path(), root).string(), *match);
    }
}
