#include "persistence/SaveGame.h"

int SaveGame::currentSlot = -1;

bool SaveGame::SaveData(int, bool, bool) {
    return false;
}
bool SaveGame::SaveData() {
    return false;
}
