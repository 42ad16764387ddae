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
fs::path Backup() { // the slot's last save meanwhile
    return Files::DataFolder() / "KXD_save_BACKUP";
}

void Reach(SaveLog& log, SaveGameState state) {
    const SaveLog reached{log.SaveSlot, state};
    Files::Write(LogFile(), json::write(reached).dump());
    log = reached;
}

void BackUp(int slot) {
    const auto content = Files::Read(SaveStages::FileOf(slot));
    if (!content) throw std::runtime_error("can't copy " + SaveStages::FileOf(slot).string());
    Files::Write(Backup(), *content);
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

void SaveStages::Replace(int slot, std::span<const SaveFile::Entry> entries, bool firstSave) {
    SaveLog log{.SaveSlot = slot};
    std::error_code error;
    try {
        Reach(log, SaveGameState::StartSave);
        if (!firstSave && fs::exists(FileOf(slot))) {
            BackUp(slot);
            Reach(log, SaveGameState::BackedUpFiles);
        }
        SaveFile::Write(Temporary(), entries);
        fs::rename(Temporary(), FileOf(slot));
    } catch (...) {
        HandleFailedSave(log);
        fs::remove(LogFile(), error);
        throw;
    }
    try { // the career is safe: nothing from here on makes it a failed save
        Reach(log, SaveGameState::CompletedSave);
        fs::remove(Backup());
        Reach(log, SaveGameState::DeletedBackups);
    } catch (const std::exception& problem) {
        Debug::LogException("After a save", problem);
    }
    fs::remove(LogFile(), error);
}

void SaveStages::ProcessSaveRecovery() {
    const auto text = Files::Read(LogFile());
    if (!text) return;
    try {
        HandleFailedSave(json::read<SaveLog>(json::Value::parse(*text)));
        fs::remove(LogFile());
    } catch (const std::exception& problem) {
        Debug::LogException("The log of the last save", problem);
    }
}
