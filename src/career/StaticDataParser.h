// Reads the football world that every career starts from: one text of sections, rows and fields.
#pragma once

#include <string_view>

namespace StaticDataParser {
constexpr const char* WorldFile = "DataFile-2019-03";

// Fills the empty career with the world. A bad row throws std::runtime_error with its section and number.
void PopulateStaticData();
void PopulateStaticData(std::string_view world);
} // namespace StaticDataParser
