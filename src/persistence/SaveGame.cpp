#include "persistence/SaveGame.h"

namespace SaveGame {
int currentSlot = -1;
std::string LoadGameFailureError;
bool SaveIsTooNew = false;

bool SaveData(int, bool, bool) {
    return false;
}
bool SaveData() {
    return false;
}
void ProcessSaveRecovery() {}

Routine LoadData(int) {
    LoadGameFailureError = "There are no saves yet";
    co_return;
}
std::map<int, SaveMetadata> GetSaveGameSlotMetadata() {
    return {};
}
std::map<int, SaveMetadata> GetSaveGameSlotChallengeMetadata() {
    return {};
}
int GetRecentSave() {
    return -1;
}
bool HasSaveFile(int) {
    return false;
}
void DeleteSaveGame(int) {}
} // namespace SaveGame
