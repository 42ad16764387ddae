// Makes the football world:  worldgen TABLES FOLDER
#include "Output.h"

#include "platform/Files.h"

#include <cstdio>
#include <exception>
#include <string_view>

int main(int count, char** arguments) {
    using namespace worldgen;
    try {
        if (count != 3) throw std::runtime_error("usage: worldgen TABLES FOLDER");
        const std::filesystem::path folder = arguments[2];
        std::filesystem::create_directories(folder);
        const World world = makeWorld(arguments[1]);
        Files::Write(folder / "DataFile-2019-03", worldText(world));
        writeStaticDatabase(world, folder / "KXD_StaticData.db");
        writeNamePacks(world, folder);
        writePicturesList(world, folder / "world.json");
        return 0;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "worldgen: %s\n", error.what());
        return 1;
    }
}
