// Reads the files of a world as the game does, and names every row that breaks one of its rules.
#pragma once

#include <filesystem>
#include <string>
#include <string_view>
#include <vector>

namespace worldgen {

using Problems = std::vector<std::string>; // "clubs, row 12: the stadium must exist"

Problems checkWorldText(std::string_view text);
Problems checkFolder(const std::filesystem::path& folder); // the text, the database and the names

} // namespace worldgen
