// Saving and loading a career. There is no way to do either yet: nothing is written, and every call says so.
#pragma once

namespace SaveGame {
constexpr int saveVersion = 18;

extern int currentSlot; // challenge careers have 100 to 104; -1 for none

bool SaveData(int slot, bool showAnimation, bool firstSave);
bool SaveData(); // to the current slot
} // namespace SaveGame
