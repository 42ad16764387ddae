// Where careers and challenges are kept, and what is shown of them.
#pragma once

#include "persistence/SaveMetadata.h"
#include "ui/Element.h"

#include <map>
#include <vector>

enum class SaveKind { Career, Challenge };

namespace SaveSlots {
std::vector<int> Owned(SaveKind kind);
std::vector<int> Taken(SaveKind kind);            // also by a save that can't be read
int FirstFree(SaveKind kind);                     // -1 for none
std::map<int, SaveMetadata> Saves(SaveKind kind); // those that can be read, by slot

void Draw(ui::Element& panel, const SaveMetadata& save);
std::string Name(int slot);                          // "Slot 1"
void LeadsToNew(ui::Element& button, SaveKind kind); // to the choice of its club, or of its challenge
} // namespace SaveSlots
