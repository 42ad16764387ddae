// Documents that name the world: the game's own pack, the one of the German leagues, and samples to try.
#include "Output.h"

#include "platform/Files.h"

#include <nlohmann/json.hpp>

#include <algorithm>
#include <map>

namespace worldgen {
namespace {

using Json = nlohmann::ordered_json;

Json named(const Player& player) {
    return {{"ID", player.dataId}, {"Forename", player.forename}, {"Surname", player.surname}};
}
Json named(const Club& club) {
    return {{"ID", club.dataId}, {"Name", club.name}, {"ShortName", club.shortName}};
}
Json named(const Manager& manager) {
    return {{"ID", manager.dataId}, {"Forename", manager.forename}, {"Surname", manager.surname}};
}

template <class List, class Test>
Json allNames(const List& list, Test wanted) {
    Json names = Json::array();
    for (const auto& entry : list) {
        if (wanted(entry)) names.push_back(named(entry));
    }
    return names;
}

constexpr auto everybody = [](const auto&) { return true; };

Json germanPack(const World& world) {
    constexpr int first = 39, second = 40;
    const auto isGerman = [&](const Club& club) { return club.league == first || club.league == second; };
    const auto playsThere = [&](const Player& player) {
        return player.club && isGerman(world.club(player.club));
    };
    Json pack;
    pack["PlayerData"] = allNames(world.players, playsThere);
    pack["ClubData"] = allNames(world.clubs, isGerman);
    // Letter for letter as the game's German texts say it, so that they follow a change of language
    pack["LeagueData"] = {{{"ID", first}, {"Name", "Deutsche Liga\u00a01"}},
                          {{"ID", second}, {"Name", "Deutsche Liga\u00a02"}}};
    return pack;
}

// The clubs of one country under new names: those of one town take a word each, so there must be enough.
Json samplePack(World world, const std::string& country, const std::vector<std::string>& words) {
    const auto isThere = [&](const Club& club) { return world.country(club.country).code == country; };
    std::map<std::string, std::size_t> clubsOfTown;
    for (Club& club : world.clubs) {
        if (isThere(club)) club.name = club.town + " " + words.at(clubsOfTown[club.town]++);
    }
    shortenNames(world);
    return {{"ClubData", allNames(world.clubs, isThere)}};
}

} // namespace

void writeNamePacks(const World& world, const std::filesystem::path& folder) {
    Json pack;
    pack["PlayerData"] = allNames(world.players, everybody);
    pack["ClubData"] = allNames(world.clubs, everybody);
    pack["ManagerData"] = allNames(world.managers, everybody);
    Files::Write(folder / "default_datapack", pack.dump());
    Files::Write(folder / "licensed_datapack", germanPack(world).dump());

    const std::vector<std::string> lions = {"Claws",    "Manes", "Paws", "Lionhearts",
                                            "Whiskers", "Tails", "Cubs"};
    const std::filesystem::path samples = folder / "sample-packs";
    std::filesystem::create_directories(samples);
    Files::Write(samples / "101.json", samplePack(world, "ENG", lions).dump());
    Files::Write(samples / "102.json", samplePack(world, "ESP", {"Toros", "Bravos"}).dump());
    Files::Write(samples / "103.json", samplePack(world, "BRA", {"Samba", "Bossa", "Forró"}).dump());
    const Json list = {{{"ID", 101}, {"Name", "Lions of England"}, {"File", "101.json"}},
                       {{"ID", 102}, {"Name", "Bulls of Spain"}, {"File", "102.json"}},
                       {{"ID", 103}, {"Name", "Brazil dances"}, {"File", "103.json"}}};
    Files::Write(samples / "list.json", list.dump(1));
}

void writePicturesList(const World& world, const std::filesystem::path& file) {
    Json clubs = Json::array(), leagues = Json::array(), cups = Json::array(), continental = Json::array();
    for (const League& league : world.leagues) {
        const Country& country = world.country(league.country);
        leagues.push_back({{"id", league.id},
                           {"name", country.nationality + " League " + std::to_string(league.division)},
                           {"country", country.code},
                           {"colour", country.colour},
                           {"rank", league.division}});
        for (int id : league.clubs) {
            const Club& club = world.club(id);
            clubs.push_back({{"id", club.dataId},
                             {"name", club.name},
                             {"initials", club.shortName},
                             {"founded", club.founded},
                             {"colour1", club.home},
                             {"colour2", club.homeTrim}});
        }
    }
    for (const Cup& cup : world.cups) {
        const Country& country = world.country(cup.country);
        cups.push_back({{"id", cup.idInGame()},
                        {"name", cup.name},
                        {"country", cup.country},
                        {"colour", country.colour},
                        {"rank", cup.order}});
    }
    for (const ContinentalCup& cup : world.continental) {
        constexpr const char* gold = "C9A227";
        continental.push_back(
            {{"id", cup.id}, {"name", cup.name}, {"country", ""}, {"colour", gold}, {"rank", 1}});
    }
    const Json all = {{"clubs", clubs}, {"leagues", leagues}, {"cups", cups}, {"continental", continental}};
    Files::Write(file, all.dump(1));
}

} // namespace worldgen
