// Makes the football world, or looks whether one keeps all rules:
//     worldgen TABLES FOLDER
//     worldgen --check FOLDER
#include "Check.h"
#include "Output.h"

#include "platform/Files.h"

#include <cstdio>
#include <exception>
#include <string_view>

namespace {

// The world is made once and handed to the four writers, so their outputs rest on the same data.
// The folder has to exist before the first of them runs. An exception halfway leaves what is
// already written in place.
void makeInto(const std::filesystem::path& tables, const std::filesystem::path& folder) {
    using namespace worldgen;
    std::filesystem::create_directories(folder);
    const World world = makeWorld(tables);
    Files::Write(folder / "DataFile-2019-03", worldText(world));
    writeStaticDatabase(world, folder / "KXD_StaticData.db");
    writeNamePacks(world, folder);
    writePicturesList(world, folder / "world.json");
}

// Prints each problem to stderr instead of stopping at the first; the folder is sound when the
// list is empty.
bool isSound(const std::filesystem::path& folder) {
    const worldgen::Problems problems = worldgen::checkFolder(folder);
    for (const std::string& problem : problems) std::fprintf(stderr, "%s\n", problem.c_str());
    return problems.empty();
}

} // namespace

// Exit codes for scripts: 0 for made or sound, 1 for problems found or an exception, 2 for a wrong
// number of arguments.
int main(int count, char** arguments) {
    if (count != 3) {
        std::fprintf(stderr, "usage: worldgen TABLES FOLDER | worldgen --check FOLDER\n");
        return 2;
    }
    try {
        if (std::string_view(arguments[1]) == "--check") return isSound(arguments[2]) ? 0 : 1;
        makeInto(arguments[1], arguments[2]);
        return 0;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "worldgen: %s\n", error.what());
        return 1;
    }
}
