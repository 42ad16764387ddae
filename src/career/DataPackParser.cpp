#include "career/DataPackParser.h"

#include "club/ManagerData.h"
#include "competitions/continental/ContinentalComp.h"
#include "competitions/cups/CupData.h"
#include "core/Limits.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "platform/Json.h"
#include "players/PlayerData.h"
#include "world/Club.h"
#include "world/CountryData.h"
#include "world/LeagueData.h"
#include "world/StadiumData.h"

#include <fmt/format.h>

#include <array>
#include <unordered_map>
#include <vector>

using Translation::GetText;

namespace DataPackParser {

int namePackVersion = 0;

namespace {
using Json = json::Value;

// Continental competitions go by cup ids in a pack.
const Dictionary<int, int> ContinentalCups = {{30, 0}, {94, 1},  {28, 2},  {34, 3},
                                              {78, 4}, {108, 5}, {168, 6}, {10, 7}};

std::string text(const Json& entry, const char* key) {
    const Json* found = json::find(entry, key);
    return !found || found->is_null() ? "" : found->get<std::string>();
}

template <class Apply>
void ForEach(const Json& pack, const char* member, Apply apply) {
    const Json* entries = json::find(pack, member);
    if (!entries || entries->is_null()) return;
    for (const Json& entry : *entries) {
        const Json* id = json::find(entry, "ID");
        apply(id ? json::read<int>(*id) : 0, entry);
    }
}

void check(const Json& pack) {
    if (!pack.is_object()) throw json::Mismatch("a name pack is a record");
    for (const char* member :
         {"PlayerData", "ClubData", "LeagueData", "StadiumData", "ManagerData", "CupData"}) {
        ForEach(pack, member, [](int, const Json& entry) {
            if (!entry.is_object()) throw json::Mismatch("a name pack holds records only");
            text(entry, "ImageURL");
            for (const char* key : {"Forename", "Surname", "Name", "ShortName"}) {
                if (text(entry, key).size() > Limits::NameLength) throw json::Mismatch("a name is too long");
            }
        });
    }
}

// A career in the Americas plays those of both halves side by side.
constexpr std::array ContinentalNames = {"continental-cup-name",       "continental-shield-name",
                                         "south-american-cup-name",    "continental-cup-name",
                                         "south-american-shield-name", "continental-supercup-name",
                                         "north-american-cup-name",    "world-cup-name"};

// The record that an id of the world data stands for, or null.
template <class Lookup, class Table>
auto* record(const Lookup& lookup, Table& table, int dataID) {
    const auto* id = lookup.find(dataID);
    return id ? table.find(*id) : nullptr;
}

void NameCup(Game& game, int id, const Json& entry) {
    const std::string name = text(entry, "Name"), picture = text(entry, "ImageURL");
    if (CupData* cup = game.g_CupData.find(id)) {
        if (static_cast<int>(cup->SubType) <= 1) cup->LoadNamePack(name, picture);
    } else if (const int* competition = ContinentalCups.find(id)) {
        if (ContinentalComp* found = game.g_continentalCompetitions.find(*competition))
            found->LoadNamePack(name, picture);
    }
}

// These call name(where the name stands, the name in the words of the language).
template <class Name>
void NameByNumbers(Game& game, Name name) { // their numbers stand in the surname
    const std::string player = GetText("Squad-Player"), manager = GetText("Squad-Manager");
    for (auto& [id, each] : game.g_PlayerData) name(each.Forename, player);
    for (auto& [id, each] : game.g_ManagerData) name(each.Forename, manager);
    for (auto& [id, club] : game.g_ClubData)
        name(club.Name, fmt::format("{} {}", GetText("club"), club.ClubDataID));
}

template <class Name>
void NameLeaguesByCountry(Game& game, Name name) {
    for (auto* leagues : {&game.g_LeagueData, &game.g_UnplayableLeagueData}) {
        for (auto& [id, league] : *leagues) {
            const std::string nationality = CountryData::GetNationality(league.AssociationID);
            name(league.Name, GetText("league-name", {{"Country Nationality", nationality},
                                                      {"number", std::to_string(league.Division)}}));
        }
    }
}

std::string StadiumOf(const Club& club) { // in words
    return GetText("stadium-name", {{"Club Name", club.Name}});
}

template <class Name>
void NameStadiumsAfterClubs(Game& game, Name name) {
    std::unordered_map<int, std::string> homes;
    for (const auto& [id, club] : game.g_ClubData) homes[club.StadiumDataID] = StadiumOf(club);
    for (auto& [id, stadium] : game.g_StadiumData) {
        const auto home = homes.find(id);
        name(stadium.Name, home != homes.end() ? home->second : fmt::format("{} {}", GetText("stadium"), id));
    }
}

template <class Name>
void NameCups(Game& game, Name name) {
    for (auto& [id, cup] : game.g_CupData) {
        const int country = CountryData::GetCountryIDFromCode(cup.CountryCode);
        if (country < 0) continue;
        const std::string nationality = CountryData::GetNationality(country);
        name(cup.Name, cup.CupOrderIndex == 3
                           ? GetText("comp-supercup-name", {{"Country Nationality", nationality}})
                           : CountryData::GetCupName(cup.CupOrderIndex, nationality));
    }
    for (auto& [id, competition] : game.g_continentalCompetitions)
        name(competition.name, GetText(ContinentalNames.at(id)));
}

template <class Name>
void NameByWords(Name name) {
    NameLeaguesByCountry(*Game::instance, name);
    NameStadiumsAfterClubs(*Game::instance, name);
    NameCups(*Game::instance, name);
}
} // namespace

Json ReadNamePack(std::string_view document) {
    Json pack = json::fromOutside(document);
    check(pack);
    return pack;
}

void ProcessNamePackData(const Json& pack, bool isLicensed) {
    Game& game = *Game::instance;
    namePackVersion = json::valueOr(pack, "Version", Game::GameStartDate.year());
    const auto picture = [isLicensed](const Json& entry, const char* folder, int id) {
        return isLicensed ? fmt::format("licensed/{}/{}", folder, id) : text(entry, "ImageURL");
    };

    ForEach(pack, "PlayerData", [&](int id, const Json& entry) {
        if (PlayerData* player = record(game.g_playerDataIDLookup, game.g_PlayerData, id))
            player->LoadNamePack(text(entry, "Forename"), text(entry, "Surname"),
                                 picture(entry, "players", id));
    });
    ForEach(pack, "ClubData", [&](int longID, const Json& entry) {
        const auto id = static_cast<short>(longID);
        if (Club* club = record(game.g_ClubDataIDLookup, game.g_ClubData, id)) {
            const std::string before = StadiumOf(*club);
            club->LoadNamePack(text(entry, "Name"), text(entry, "ShortName"), picture(entry, "clubs", id));
            StadiumData* home = game.g_StadiumData.find(club->StadiumDataID);
            if (home && home->Name == before) home->Name = StadiumOf(*club);
        }
    });
    ForEach(pack, "LeagueData", [&](int id, const Json& entry) {
        LeagueData* league = game.g_LeagueData.find(id);
        if (!league) league = game.g_UnplayableLeagueData.find(id);
        if (league) league->LoadNamePack(text(entry, "Name"), picture(entry, "leagues", id));
    });
    ForEach(pack, "StadiumData", [&](int id, const Json& entry) {
        if (StadiumData* stadium = record(game.g_StadiumDataIDLookup, game.g_StadiumData, id))
            stadium->Name = text(entry, "Name");
    });
    ForEach(pack, "ManagerData", [&](int id, const Json& entry) {
        if (ManagerData* manager = record(game.g_ManagerDataIDLookup, game.g_ManagerData, id))
            manager->LoadNamePack(text(entry, "Forename"), text(entry, "Surname"), text(entry, "ImageURL"));
    });
    ForEach(pack, "CupData", [&](int id, const Json& entry) { NameCup(game, id, entry); });
}

void ApplyHardCodedDefaultPackData() {
    Game& game = *Game::instance;
    for (auto& [id, league] : game.g_LeagueData) league.PhotoFilename.clear();
    for (auto& [id, cup] : game.g_CupData) cup.LogoFilename.clear();
    for (auto& [id, competition] : game.g_continentalCompetitions) competition.LogoFilename.clear();
    NameByWords([](std::string& name, const std::string& words) { name = words; });
}

void TranslateNames(const std::string& language) {
    const std::string today = Translation::Language();
    if (language == today) return;
    std::vector<std::string> before;
    const auto nameAll = [](auto name) {
        NameByNumbers(*Game::instance, name); // first: stadiums are named after their clubs
        NameByWords(name);
    };
    Translation::UseLanguage(language);
    nameAll([&](const std::string&, const std::string& words) { before.push_back(words); });
    Translation::UseLanguage(today);
    auto old = before.begin();
    nameAll([&](std::string& name, const std::string& words) {
        if (name == *old++) name = words;
    });
}

void ApplyNoDataPack() {
    Game& game = *Game::instance;
    for (auto& [id, player] : game.g_PlayerData)
        player.LoadNamePack("", std::to_string(player.PlayerDataID), "");
    for (auto& [id, club] : game.g_ClubData) club.LogoFilename.clear();
    for (auto& [id, manager] : game.g_ManagerData)
        manager.LoadNamePack("", std::to_string(manager.ManagerDataID), "");
    NameByNumbers(game, [](std::string& name, const std::string& words) { name = words; });
    ApplyHardCodedDefaultPackData();
}

} // namespace DataPackParser
