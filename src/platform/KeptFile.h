// Small JSON files that nobody may lose, such as an account. There are two of each, and a checksum in them
// tells a damaged one from a whole one. Who edits the first by hand takes its checksum out.
#pragma once

#include "platform/Json.h"

#include <filesystem>

namespace KeptFile {
inline bool IsAnything(const json::Value&) {
    return true;
}

// The object in the first that is whole, or else in one that makes sense at all; empty without a file. One
// that can't be used is set aside. Throws what Files::ReadKept does when none is whole and one can't be
// opened.
json::Value Read(const std::filesystem::path& file, bool (*isUsable)(const json::Value&) = IsAnything);
void Write(const std::filesystem::path& file, const json::Value& content); // throws what Files::Write does
} // namespace KeptFile
