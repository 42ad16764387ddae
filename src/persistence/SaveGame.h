// Saving and loading careers. A slot is a save file and a career database. Whatever happens during a save,
// the slot keeps either the career before it or the one after.
#pragma once

#include "persistence/SaveMetadata.h"
#include "platform/Routine.h"

#include <array>
#include <filesystem>
#include <map>
#include <string>

namespace SaveGame {
inline constexpr std::array ChallengeSaveSlots{100, 101, 102, 103, 104};

extern int currentSlot;          // of the running career; -1 for none: it isn't saved
SaveMetadata GetRunningCareer(); // as it was last saved or loaded; empty while it isn't saved
std::string GetSaveUID();        // names it for ever

// Takes the career as it is now. The worker writes it, one save after the other, and the person hears of a
// failure in any case. A career plays on without stopping when the worker calls it.
void SaveData(int slot, bool showAnimation, bool firstSave);
void SaveData(); // to the current slot

bool SaveDataReturnResult(); // waits until the career is in its slot; false when it couldn't be saved

// Puts back the slot that a program which ended within a save has left behind. For the start of the game.
void ProcessSaveRecovery();

// Replaces the running career. Afterwards LoadGameFailureError says what went wrong; empty for nothing.
Routine LoadData(int slot);
extern std::string LoadGameFailureError;
extern bool SaveIsTooNew;       // why it went wrong: a later version of the game has written this save,
extern bool SaveIsLocked;       // or it can't be opened or read, and may be whole
extern bool SaveIsTheOneBefore; // the newest one can't be read

SaveMetadata ReadMetadata(const std::filesystem::path& saveFile); // throws what SaveFile::Read does
SaveMetadata CheckCareer(const std::filesystem::path& saveFile);  // throws when nobody could load it
// The slots that hold a career, by slot
std::map<int, SaveMetadata> GetSaveGameSlotMetadata();
std::map<int, SaveMetadata> GetSaveGameSlotChallengeMetadata();
int GetRecentSave();        // the slot that was saved last, challenges included; -1 for none
int GetSlotInQuestion();    // for a report: of the running career, else of the one that couldn't be opened
bool HasSaveFile(int slot); // also one that can't be read, which no list shows
DateTime MomentOf(const SaveMetadata& save); // in universal time, also of a save that doesn't know it yet
// The newest save that is whole to the last bit, from which the career goes on; empty for none
std::filesystem::path FindWhole(int slot);

void DeleteSaveGame(int slot);
// The content of a save file from elsewhere takes the place of what the slot holds; the career database
// stays. False when it isn't one, and the slot keeps what it had.
bool PutBack(int slot, const std::string& saveFile);
} // namespace SaveGame
