// Models everything round the people of a match, and the club's grounds: make_place FOLDER
#include "Facilities.h"
#include "Furniture.h"
#include "Spectators.h"
#include "Stands.h"
#include "Surfaces.h"
#include "Town.h"

#include <cstdio>
#include <exception>
#include <string>

using namespace place;

namespace {

void stands(const std::filesystem::path& folder) {
    constexpr std::pair<PieceKind, const char*> Families[] = {
        {PieceKind::Side, "StandLevel"}, {PieceKind::End, "EndLevel"}, {PieceKind::Corner, "CornerLevel"}};
    for (const auto& [kind, name] : Families)
        for (int level = 0; level <= 8; ++level) {
            const std::string file = name + std::to_string(level);
            stand(kind, level, false).save(folder / (file + ".model"));
            if (kind == PieceKind::Side && level >= 2)
                stand(kind, level, true).save(folder / (file + "T.model"));
        }
}

void clubGrounds(const std::filesystem::path& folder) {
    constexpr int Levels = 10, Extras = 7, Cars = 12;
    town().save(folder / "Town.model");
    for (int which = 0; which < 4; ++which) {
        const std::string name = FacilityNames[which];
        for (int level = 0; level <= Levels; ++level)
            facility(which, level).save(folder / (name + std::to_string(level) + ".model"));
        facilityWorks(which).save(folder / (name + "Works.model"));
    }
    for (int i = 1; i <= Extras; ++i) stadiumExtra(i).save(folder / ("Extra" + std::to_string(i) + ".model"));
    for (int i = 1; i <= 3; ++i) stadiumTrees(i).save(folder / ("Trees" + std::to_string(i) + ".model"));
    for (int i = 0; i < Cars; ++i) car(i).save(folder / ("Car" + std::to_string(i) + ".model"));
}

void make(const std::filesystem::path& folder) {
    stands(folder);
    clubGrounds(folder);
    goals().save(folder / "Goals.model");
    net().save(folder / "Net.model");
    boards().save(folder / "Boards.model");
    for (int style = 0; style < 3; ++style)
        bench(style).save(folder / ("Bench" + std::to_string(style) + ".model"));
    spectators().save(folder / "spectators.pixels");
    seat().save(folder / "seat.pixels");
    wall().save(folder / "wall.pixels");
    sheet().save(folder / "sheet.pixels");
    noise().save(folder / "noise.pixels");
    blades().save(folder / "blades.pixels");
}

} // namespace

int main(int count, char** arguments) {
    try {
        if (count != 2) throw std::invalid_argument("usage: make_place FOLDER");
        make(arguments[1]);
        return 0;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
