// The files that the game reads.
#pragma once

#include "World.h"

namespace worldgen {

std::string worldText(const World& world);
void writeStaticDatabase(const World& world, const std::filesystem::path& file);
void writeNamePacks(const World& world, const std::filesystem::path& folder);
void writePicturesList(const World& world, const std::filesystem::path& file);

} // namespace worldgen
