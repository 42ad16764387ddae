#include "World.h"

#include "Table.h"

#include <algorithm>
#include <stdexcept>

namespace worldgen {
namespace {

void readCountries(World& world) {
    for (const Table::Row& row : Table(world.tables / "countries.tsv")) {
        world.countries.push_back({.id = row.number("id"),
                                   .code = row.text("code"),
                                   .name = row.text("name"),
                                   .nationality = row.text("nationality"),
                                   .continent = row.number("continent"),
                                   .economy = row.number("economy"),
                                   .latitude = row.text("latitude"),
                                   .longitude = row.text("longitude"),
                                   .colour = row.text("colour"),
                                   .names = row.text("names")});
    }
}

void readLeagues(World& world) {
    for (const Table::Row& row : Table(world.tables / "leagues.tsv")) {
        if (std::ranges::count(world.leagues, row.number("id"), &League::id))
            throw std::runtime_error("Two leagues have the number " + row.text("id"));
        world.leagues.push_back({.id = row.number("id"),
                                 .country = world.country(row.text("country")).id,
                                 .division = row.number("division"),
                                 .meetings = row.number("meetings"),
                                 .promoted = row.number("promoted"),
                                 .relegated = row.number("relegated"),
                                 .playoff = row.number("playoff"),
                                 .relegationPlayoff = row.number("relegationPlayoff"),
                                 .breakWeek = row.number("break"),
                                 .breakWeeks = row.number("breakWeeks"),
                                 .best = row.decimal("best"),
                                 .worst = row.decimal("worst"),
                                 .playable = row.number("playable") != 0});
    }
}

} // namespace

const Country& World::country(int id) const {
    const auto found = std::ranges::find(countries, id, &Country::id);
    if (found == countries.end()) throw std::runtime_error("No country " + std::to_string(id));
    return *found;
}

const Country& World::country(const std::string& code) const {
    const auto found = std::ranges::find(countries, code, &Country::code);
    if (found == countries.end()) throw std::runtime_error("No country " + code);
    return *found;
}

League& World::league(int id) {
    const auto found = std::ranges::find(leagues, id, &League::id);
    if (found == leagues.end()) throw std::runtime_error("No league " + std::to_string(id));
    return *found;
}

const League& World::topDivision(const std::string& code) const {
    const int id = country(code).id;
    const auto found = std::ranges::find_if(
        leagues, [&](const League& league) { return league.country == id && league.division == 1; });
    if (found == leagues.end()) throw std::runtime_error("No top division in " + code);
    return *found;
}

World makeWorld(const std::filesystem::path& tables) {
    World world{.tables = tables};
    readCountries(world);
    readLeagues(world);
    foundClubs(world);
    hirePeople(world);
    giveStrengths(world);
    playHistory(world);
    return world;
}

} // namespace worldgen
