#include "persistence/SaveStages.h"

#include "platform/Files.h"
#include "platform/Json.h"
#include "platform/Log.h"

namespace fs = std::filesystem;

namespace {

enum class SaveGameState { StartSave, BackedUpFiles, CompletedSave, DeletedBackups };

struct SaveLog {
    int SaveSlot = -1;
    SaveGameState SaveState = SaveGameState::StartSave;
    FIELDS(SaveSlot, SaveState)
};

fs::path LogFile() {
    return Files::DataFolder() / "SaveLog.txt";
}
fs::path Temporary() { // the new save while it is written
    return Files::DataFolder() / "KXD_save_TEMP";
}
fs::path Backup() { // the slot's last save while the new one takes its place
    return Files::DataFolder() / "KXD_save_BACKUP";
}

void Reach(SaveLog& log, SaveGameState state) {
    const SaveLog reached{log.SaveSlot, state};
    Files::Write(LogFile(), json::write(reached).dump());
    log = reached;
}

void HandleFailedSave(const SaveLog& log) {
    std::error_code error; // what isn't there needs no care
    if (log.SaveState == SaveGameState::BackedUpFiles)
        fs::rename(Backup(), SaveStages::FileOf(log.SaveSlot), error);
    fs::remove(Temporary(), error);
    fs::remove(Backup(), error);
}

} // namespace

fs::path SaveStages::FileOf(int slot) {
    return Files::DataFolder() / ("KXD_save_" + std::to_string(slot));
}
fs::path SaveStages::BeforeOf(int slot) {
    return FileOf(slot) += ".before";
}

void SaveStages::Replace(int slot, std::span<const SaveFile::Entry> entries, bool holdsAnother) {
    SaveLog log{.SaveSlot = slot};
    std::error_code error;
    const bool hasBefore = !holdsAnother && fs::exists(FileOf(slot));
    try {
        Reach(log, SaveGameState::StartSave);
        SaveFile::Write(Temporary(), entries);
        if (hasBefore) {
            Reach(log, SaveGameState::BackedUpFiles);
            fs::rename(FileOf(slot), Backup());
        }
        if (holdsAnother) fs::remove(BeforeOf(slot));
        fs::rename(Temporary(), FileOf(slot));
    } catch (...) {
        HandleFailedSave(log);
        fs::remove(LogFile(), error);
        throw;
    }
    try { // the career is safe: nothing from here on makes it a failed save
        if (hasBefore) fs::rename(Backup(), BeforeOf(slot)); // none may be left for another slot's log
        Reach(log, SaveGameState::CompletedSave);
        Reach(log, SaveGameState::DeletedBackups);
    } catch (const std::exception& problem) {
        Debug::LogException("After a save", problem);
    }
    fs::remove(LogFile(), error);
}

void SaveStages::GoBack(int slot) {
    if (fs::exists(FileOf(slot))) Files::SetAside(FileOf(slot));
    fs::rename(BeforeOf(slot), FileOf(slot));
}

void SaveStages::ProcessSaveRecovery() {
    const auto text = Files::Read(LogFile());
    if (!text) return;
    try {
        HandleFailedSave(json::read<SaveLog>(json::fromOutside(*text)));
        fs::remove(LogFile());
    } catch (const std::exception& problem) {
        Debug::LogException("The log of the last save", problem);
    }
}
