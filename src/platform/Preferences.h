// What the game remembers about this device and its person, outside of careers: small values by key, in one
// file of the data folder, and a copy of it. Every change is written at once.
#pragma once

#include <string>
#include <string_view>

namespace Preferences {
bool Has(std::string_view key);
int GetInt(std::string_view key, int otherwise = 0);
std::string GetString(std::string_view key, std::string_view otherwise = "");

void Set(std::string_view key, int value);
void Set(std::string_view key, std::string_view value);
inline void Set(std::string_view key, const char* value) {
    Set(key, std::string_view(value));
}
void Delete(std::string_view key);
void Reload(); // after the data folder has changed; throws what KeptFile::Read does
} // namespace Preferences
