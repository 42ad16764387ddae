#include "data/StaticDatabase.h"

#include "platform/Files.h"

#include <memory>

namespace {
std::unique_ptr<Database> opened;
}

void StaticDatabase::Start() {
    constexpr const char* name = "KXD_StaticData.db";
    opened.reset(); // the file is about to be replaced
    const std::filesystem::path file = Files::DataFolder() / name;
    Files::Write(file, Files::ReadResource(name));
    opened = std::make_unique<Database>(file, true);
}

Database& StaticDatabase::Get() {
    if (!opened) Start();
    return *opened;
}
