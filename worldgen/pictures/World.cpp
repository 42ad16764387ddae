/*
 * Reads clubs and competitions from a JSON file whose keys are named like the fields; a missing
 * key or unreadable text throws.
 */
#include "World.h"

#include <fstream>
#include <nlohmann/json.hpp>

namespace pictures {

NLOHMANN_DEFINE_TYPE_NON_INTRUSIVE(Club, id, name, founded, colour1, colour2)
NLOHMANN_DEFINE_TYPE_NON_INTRUSIVE(Competition, id, name, country, colour, rank)
NLOHMANN_DEFINE_TYPE_NON_INTRUSIVE(World, clubs, leagues, cups, continental)

World readWorld(const std::filesystem::path& file) {
    std::ifstream text(file);
    return nlohmann::json::parse(text).get<World>();
}

} // namespace pictures
