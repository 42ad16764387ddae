/*
 * Keeps one database open, started by the first Get if need be. Start closes it and opens another,
 * so a reference from Get must not be used after a further Start.
 */
#include "data/StaticDatabase.h"

#include "platform/Files.h"
#include "platform/Log.h"

#include <memory>
#include <system_error>

namespace {
std::unique_ptr<Database> opened;
}

void StaticDatabase::Start() {
    constexpr const char* name = "KXD_StaticData.db";
    opened.reset(); // the file is about to be replaced
    std::filesystem::path file = Files::DataFolder() / name;
    try {
        // Written at each start, whether or not a copy is there already.
        Files::Write(file, Files::ReadResource(name));
    } catch (const std::system_error& error) { // the disk is full
        Debug::LogException("The database is read from the game's own files", error);
        file = Files::FindResource(name).value();
    }
    opened = std::make_unique<Database>(file, true);
}

Database& StaticDatabase::Get() {
    if (!opened) Start();
    return *opened;
}
