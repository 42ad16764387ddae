// One file with a few named entries, each of which can be read without the others.
#pragma once

#include <filesystem>
#include <span>
#include <string>

namespace SaveFile {
struct Entry {
    const char* tag;
    const std::string& content;
};

void Write(const std::filesystem::path& file,
           std::span<const Entry> entries); // throws what Files::Write does

// Throws std::runtime_error for a file or entry that is missing, damaged or too large, and of these
// std::filesystem::filesystem_error for a file that can't be opened or read: it may be whole.
std::string Read(const std::filesystem::path& file, const char* tag);
} // namespace SaveFile
