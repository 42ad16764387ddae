#include "persistence/SavedCareer.h"

#include "career/WholeCareer.h"
#include "persistence/Archive.h"

// The version stands before everything else, so that any later version can change what follows.
std::string SavedCareer::Write(const Game& career) {
    archive::Writer writer;
    writer.Put(saveVersion);
    archive::Write(writer, career);
    return std::move(writer.bytes);
}

void SavedCareer::Read(Game& career, std::string_view bytes) {
    archive::Reader reader(bytes);
    int version = 0;
    reader.Get(version, {.kind = archive::kindOf<int>()});
    if (version > saveVersion) throw TooNew();
    archive::Read(reader, career);
}
