// The football world that every career starts from.
#include "tools/commands/Commands.h"

#include "career/DataPackParser.h"
#include "competitions/continental/ContinentalComp.h"
#include "competitions/cups/CupData.h"
#include "game/Game.h"
#include "online/LocalPacks.h"
#include "platform/Json.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "tools/GameDataCheck.h"
#include "ui/ImageController.h"
#include "world/Club.h"
#include "world/CountryData.h"
#include "world/LeagueData.h"

#include <fmt/format.h>

#include <stdexcept>

using namespace commands;

namespace {

Finding checkData(const Words&) {
    DateTime& today = Game::instance->CurrentDate;
    if (today == DateTime()) today = Game::GameStartDate; // before a career nobody has an age
    const GameDataCheck check(Folder("DataChecks"));
    check.GetMostExpensivePlayers();
    Finding finding = check.RunGameDataChecks();
    finding.text += "Written: " + Folder("DataChecks").string();
    return finding;
}

// How the clubs of another name pack would look; the world keeps its own.
Finding picturesOfPack(const std::string& address) {
    constexpr std::size_t Most = 40;
    const auto document = LocalPacks::Read(address);
    if (!document)
        throw std::invalid_argument("sample:101.json comes with the game, local:x.json lies in NamePacks");
    Finding finding{true, "The clubs of " + address};
    const auto pack = DataPackParser::ReadNamePack(*document);
    for (const auto& club : json::valueOr(pack, "ClubData", LocalPacks::Json(LocalPacks::Json::array()))) {
        const std::string picture =
            ImageController::ClubByData(club.at("ID"), json::valueOr(club, "ImageURL", std::string()));
        if (finding.rows.size() < Most)
            finding.rows.push_back(
                {{"Club", json::valueOr(club, "Name", std::string()), picture}, "", picture});
    }
    return finding;
}

// One picture of each kind, and what stands in for one that isn't there
Finding Pictures(const Words& words) {
    if (words.size() > 1) return picturesOfPack(words[1]);
    const Game& game = *Game::instance;
    Finding finding{true, "How pictures of the world are found"};
    const auto add = [&](const char* kind, const std::string& name, std::string picture) {
        finding.rows.push_back({{kind, name, picture}, "", picture});
    };
    add("Country", "England", ImageController::Flag(CountryData::GetCountryIDFromCode("ENG")));
    int left = 4;
    for (const auto& [id, club] : game.g_ClubData) {
        if (left-- > 0) add("Club", Club::GetName(id), ImageController::Club(id));
    }
    left = 4;
    for (const auto& [id, player] : game.g_PlayerData) {
        if (left-- > 0) add("Player", Player::GetName(id), ImageController::Player(id));
    }
    left = 2;
    for (const auto& [id, league] : game.g_LeagueData) {
        if (left-- > 0) add("League", league.Name, ImageController::League(id));
    }
    left = 2;
    for (const auto& [id, cup] : game.g_CupData) {
        if (left-- > 0) add("Cup", cup.Name, ImageController::Cup(id));
    }
    for (const auto& [id, cup] : game.g_continentalCompetitions)
        add("Continental cup", cup.name, ImageController::ContinentalCup(id));
    for (const int nobody : {0, -1}) add("Club", "nobody", ImageController::Club(nobody));
    return finding;
}

constexpr DebugCommand all[] = {
    {"check_data", "check_data", "Looks for gaps in the football world", false, checkData},
    {"pictures", "pictures [name_pack]",
     "Some crests, faces, flags and cups, and what stands in for missing ones. With a name pack, such as "
     "sample:101.json: how its clubs would look",
     false, Pictures}};

} // namespace

std::span<const DebugCommand> commands::World() {
    return all;
}
