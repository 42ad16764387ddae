// Files by name: resources that come with the game, and the data folder where it keeps what it writes. A file
// in the data folder's own "resources" takes the place of the game's.
#pragma once

#include <cstddef>
#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

namespace Files {
constexpr std::size_t SizeLimit = 256 << 20; // bytes; a larger file is refused

// The folder for saves, preferences and logs; made when it is missing.
std::filesystem::path DataFolder();
void UseDataFolder(std::filesystem::path folder); // for tests and tours
// Throws std::filesystem::filesystem_error with an account, a career or the like that this user may not open.
void CheckDataFolder();
// False while another run of the program has it. It is this one's until the program ends.
bool ClaimDataFolder();
bool IsDataFolderTaken(); // by another run, when this one asked last: it isn't this one's to write in

// A resource by its path below `resources`; the build's own ones are found the same way.
std::optional<std::filesystem::path> FindResource(std::string_view name);
std::string ReadResource(std::string_view name); // throws std::runtime_error with the name when it is missing

// Nothing for a file that is missing or too large.
std::optional<std::string> Read(const std::filesystem::path& file, std::size_t limit = SizeLimit);
// For what nobody may lose: throws std::filesystem::filesystem_error for a file that is there but can't be
// read, which may be whole.
std::optional<std::string> ReadKept(const std::filesystem::path& file, std::size_t limit = SizeLimit);
// For this user only. Written beside and renamed: whoever is killed on the way leaves the old content. Throws
// std::system_error when it can't be written.
void Write(const std::filesystem::path& file, std::string_view content);

void Copy(const std::filesystem::path& from, const std::filesystem::path& to); // as safely

// A file that can't be used is kept for whoever may want to save what is in it: "a.json" as "a.broken.json".
void SetAside(const std::filesystem::path& file);

// A name from outside as the name of one file in one folder: "../a b.png" -> "a_b.png".
std::string SafeName(std::string_view name);
} // namespace Files
