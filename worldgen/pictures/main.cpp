// Draws the pictures of the football world.
#include "Crest.h"
#include "Emblems.h"
#include "Flags.h"
#include "Levels.h"
#include "Portraits.h"
#include "Sponsors.h"
#include "Trophies.h"
#include "World.h"

#include <exception>
#include <fmt/format.h>

using namespace pictures;

namespace {

void drawWorld(const std::filesystem::path& folder, const World& world) {
    // `place` is the club's position in the list, not its id, so the order of the clubs matters to
    // the crests.
    for (int place = 0; const Club& club : world.clubs) {
        drawCrest(club, place++).write(folder / fmt::format("clubs/{}.svg", club.id));
    }
    for (const Competition& league : world.leagues) {
        drawLeague(league).write(folder / fmt::format("leagues/{}.svg", league.id));
        // Kept in a variable because some trophies are written twice, under different names.
        const auto trophy = drawTrophy(league, league.id, metalOfDivision(league.rank));
        trophy.write(folder / fmt::format("Trophies/Leagues/League - {}.svg", league.id));
        if (league.country == "GER" && league.rank <= 2) // as whoever plays in German has won them
            trophy.write(folder / fmt::format("Trophies/Leagues/League-{}-licensed.svg", league.id));
    }
    for (const Competition& cup : world.cups) {
        drawCup(cup).write(folder / fmt::format("cups/{}.svg", cup.id));
        // The 3 keeps a cup from sharing its shape with the league of the same id: with eight
        // silhouettes, id 6 gives number 1 for the cup and 6 for the league.
        drawTrophy(cup, cup.id + 3, metalOfCup(cup.rank))
            .write(folder / fmt::format("Trophies/Cup/{} - {}.svg", cup.country, cup.id));
    }
    for (const Competition& competition : world.continental) {
        drawContinental(competition).write(folder / fmt::format("continental/{}.svg", competition.id));
        drawTrophy(competition, competition.id, GOLD)
            .write(folder / fmt::format("Trophies/Continental/Cont - {}.svg", competition.id));
    }
}

void drawFixedPictures(const std::filesystem::path& folder) {
    // An empty competition has neither country nor colour, so this trophy says "CUP" on the
    // default ribbon.
    drawTrophy({}, 0, GOLD).write(folder / "Trophies/default.svg");
    for (const Brand& brand : brands())
        drawLogo(brand).write(folder / fmt::format("Sponsors/{}.svg", brand.file));
    // Both loops count from 1, as drawPortrait expects, and make 10 * 6 = 60 heads.
    for (int hair = 1; hair <= HAIR_STYLES; ++hair) {
        for (int beard = 1; beard <= BEARDS; ++beard) {
            drawPortrait(hair, beard).write(folder / fmt::format("players/{}-{}.svg", hair, beard));
        }
    }
    for (int level = 1; level <= MANAGER_LEVELS; ++level) {
        drawManagerLevel(level).write(folder / fmt::format("Managerlevels/managerlevel{}.svg", level));
    }
    for (const std::string_view facility : FACILITIES) {
        // Facilities start at level 0, unlike the manager, so there are eleven pictures of each.
        for (int level = 0; level <= FACILITY_LEVELS; ++level) {
            drawFacility(facility, level).write(folder / facilityFile(facility, level));
        }
    }
}

} // namespace

// Returns 2 when arguments are missing, 1 when something failed and 0 otherwise. The count
// includes the program's own name, so 4 stands for three arguments.
int main(int count, char** arguments) {
    if (count < 4) {
        fmt::print(stderr, "worldpictures FOLDER PACKAGE_OF_FLAGS OWN_FLAGS [WORLD.json]\n");
        return 2;
    }
    // Whatever throws in here ends the run at once, and the pictures still to come aren't drawn.
    try {
        const std::filesystem::path folder = arguments[1];
        copyFlags(arguments[2], arguments[3], folder / "COUNTRYFLAGS");
        drawFixedPictures(folder);
        // The world is optional; without it, flags and fixed pictures are still made.
        if (count > 4) drawWorld(folder, readWorld(arguments[4]));
    } catch (const std::exception& problem) {
        fmt::print(stderr, "The pictures can't be drawn: {}\n", problem.what());
        return 1;
    }
}
