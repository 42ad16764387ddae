// How a slot's save file is replaced. Each stage is logged, so that the next start of the program can give a
// slot back what it held when the program ended on the way.
#pragma once

#include "persistence/SaveFile.h"

namespace SaveStages {
std::filesystem::path FileOf(int slot);
std::filesystem::path BeforeOf(int slot); // the save before it, for when the newest can't be read

// The slot holds either what it held before, or the entries. Throws when it is the former. Of
// another career nothing stays.
void Replace(int slot, std::span<const SaveFile::Entry> entries, bool holdsAnother);
void GoBack(int slot); // to the save before; the newest is set aside

void ProcessSaveRecovery();
} // namespace SaveStages
