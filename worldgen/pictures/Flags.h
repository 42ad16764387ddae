// Flags by the three letters that football writes for a country.
#pragma once

#include <filesystem>

namespace pictures {

// `ours` holds what the package lacks or draws too finely; it wins over the package's.
void copyFlags(const std::filesystem::path& package, const std::filesystem::path& ours,
               const std::filesystem::path& folder);

} // namespace pictures
