// The football world that every career starts from.
#include "tools/commands/Commands.h"

#include "competitions/continental/ContinentalComp.h"
#include "competitions/cups/CupData.h"
#include "game/Game.h"
#include "tools/GameDataCheck.h"
#include "ui/ImageController.h"
#include "world/Club.h"
#include "world/CountryData.h"
#include "world/LeagueData.h"

#include <fmt/format.h>

using namespace commands;

namespace {

Finding CheckData(const Words&) {
    DateTime& today = Game::instance->CurrentDate;
    if (today == DateTime()) today = Game::GameStartDate; // before a career nobody has an age
    const GameDataCheck check(Folder("DataChecks"));
    check.GetMostExpensivePlayers();
    Finding finding = check.RunGameDataChecks();
    finding.text += "Written: " + Folder("DataChecks").string();
    return finding;
}

// One picture of each kind, and what stands in for one that isn't there
Finding Pictures(const Words&) {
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
    {"check_data", "check_data", "Looks for gaps in the football world", false, CheckData},
    {"pictures", "pictures", "Some crests, flags and cups, and what stands in for missing ones", false,
     Pictures}};

} // namespace

std::span<const DebugCommand> commands::World() {
    return all;
}
