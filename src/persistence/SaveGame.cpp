#include "persistence/SaveGame.h"

#include "career/DataPackParser.h"
#include "club/ManagedClubProfile.h"
#include "competitions/GameHealthCheck.h"
#include "competitions/Season.h"
#include "competitions/leagues/ChosenLeague.h"
#include "core/DateText.h"
#include "core/Money.h"
#include "core/Translation.h"
#include "core/Version.h"
#include "data/StaticDatabase.h"
#include "game/Game.h"
#include "game/LoadingPanel.h"
#include "game/UI.h"
#include "inbox/MessageText.h"
#include "inbox/Messages.h"
#include "online/AnalyticsLogger.h"
#include "online/CustomerDataController.h"
#include "online/DataPackController.h"
#include "persistence/Archive.h"
#include "persistence/SQLiteService.h"
#include "persistence/SaveStages.h"
#include "persistence/SavedCareer.h"
#include "platform/Files.h"
#include "platform/Log.h"
#include "players/PlayerList.h"
#include "profile/UsersChallenge.h"
#include "transfers/Transfers.h"
#include "world/Club.h"
#include "world/ClubList.h"
#include "world/ManagedClub.h"

#include <fmt/format.h>

#include <algorithm>
#include <atomic>
#include <memory>
#include <ranges>
#include <system_error>
#include <utility>

namespace fs = std::filesystem;

namespace SaveGame {

int currentSlot = -1;
std::string LoadGameFailureError;
bool SaveIsTooNew = false;
bool SaveIsLocked = false;
bool SaveIsTheOneBefore = false;

namespace {

constexpr const char* MetadataTag = "metadata";
constexpr const char* GameTag = "game";

// What the running career was last saved or loaded with. Its id, its name pack and the version in which it
// was begun never change.
SaveMetadata running;

int refusedSlot = -1; // whose career couldn't be opened

std::string GenerateUniqueID(int slot, short club) {
    const DateTime now = DateTime::now();
    return fmt::format("{} {}:{:02}_{}_{}", Helpers::FormatShorterDateForVersion(now),
                       Helpers::FormatTimeOnly(now), now.second(), slot, club);
}

short LeaguePosition(short club) {
    const ChosenLeague* league = Game::instance->g_season->GetLeague(Club::GetLeagueDataId(club));
    const bool hasPlayed = league && league->GetNumGamesPlayed(club) > 0;
    return hasPlayed ? static_cast<short>(league->GetLeaguePositionOfClub(club)) : 0;
}

SaveMetadata Summarize(int slot, bool firstSave) {
    const Game& game = *Game::instance;
    const short club = Game::GetCurrentUserClubID();
    SaveMetadata summary = running;
    if (firstSave || running.SaveUID.empty())
        summary = {.BuildVersion = GameVersion,
                   .SaveUID = GenerateUniqueID(slot, club),
                   .DataPackID = DataPackController::LoadedDataPackId};
    summary.Name = Club::GetName(club);
    summary.ClubBadge = Club::GetLogoFilename(club);
    summary.GameDate = game.CurrentDate;
    summary.SaveDate = DateTime::now();
    summary.SavedAt = DateTime::utcNow();
    summary.Purchases = game.ManagedClubProfile->ShopDeliveries;
    summary.Balance = toInt(Game::CurrentManagedClub().Balance);
    summary.LeaguePosition = LeaguePosition(club);
    summary.ClubID = club;
    summary.ClubDataID = Club::GetClubDataID(club);
    summary.Language = Translation::Language();
    summary.Currency = static_cast<int>(Helpers::GetCurrency());
    if (Game::ChallengeMode) {
        summary.ChallengeID = game.UsersChallenge->ChallengeID;
        if (const auto& challenge = game.UsersChallenge->CurrentChallenge) {
            summary.ChallengeTitle = challenge->Title;
            summary.CompletedChallenge = challenge->Completed;
        }
    }
    return summary;
}

// --- Saving

enum class Outcome { Pending, Saved, Failed, DiskFull, FolderLocked };

struct Save {
    int slot;
    bool showAnimation;
    bool firstSave;
    std::string career, metadata, game;
    std::shared_ptr<HistorySave> past;
    std::atomic<Outcome> outcome = Outcome::Pending;
};

// As long as the first save of a new one fails, the slot holds the career that has to make way.
bool HoldsAnother(const Save& save) {
    if (save.firstSave) return true;
    try {
        return ReadMetadata(SaveStages::FileOf(save.slot)).SaveUID != save.career;
    } catch (const std::exception&) {
        return false;
    }
}

Outcome Write(const Save& save) {
    const SaveFile::Entry entries[] = {{MetadataTag, save.metadata}, {GameTag, save.game}};
    try {
        SaveStages::Replace(save.slot, entries, HoldsAnother(save));
        SQLiteService::Persist(*save.past);
        return Outcome::Saved;
    } catch (const std::exception& error) {
        Debug::LogException("Save Game Failed", error);
        const auto* fault = dynamic_cast<const std::system_error*>(&error);
        const std::error_code reason = fault ? fault->code() : std::error_code();
        const bool isLocked =
            reason == std::errc::permission_denied || reason == std::errc::read_only_file_system;
        return isLocked                                  ? Outcome::FolderLocked
               : reason == std::errc::no_space_on_device ? Outcome::DiskFull
                                                         : Outcome::Failed;
    }
}

// Those from which a career may yet go on
std::vector<SaveMetadata> SavesOf(int slot) {
    std::vector<SaveMetadata> saves;
    for (const fs::path& file : {SaveStages::FileOf(slot), SaveStages::BeforeOf(slot)}) {
        try {
            saves.push_back(ReadMetadata(file));
        } catch (const std::exception&) { // there is none, or it is damaged
        }
    }
    return saves;
}

Routine WriteInBackground(std::shared_ptr<Save> save) {
    if (save->showAnimation) UI::ShowSaveToast();
    co_await ToWorker();
    save->outcome = Write(*save);
    save->outcome.notify_all();
    const std::vector<SaveMetadata> saves = SavesOf(save->slot);
    co_await ToMain();
    CustomerDataController::PurchasesAreSaved(saves);
    if (save->outcome == Outcome::DiskFull) UI::ShowToast(Translation::GetText("out-of-memory"));
    if (save->outcome == Outcome::FolderLocked) UI::ShowToast(Translation::GetText("folder-read-only"));
    if (save->outcome != Outcome::Saved) UI::ShowSaveToast(); // also after a save that nobody saw
    UI::ShowSaveToastDone(save->outcome == Outcome::Saved);
}

std::weak_ptr<Save> latest; // those before it are written first

std::shared_ptr<Save> Begin(int slot, bool showAnimation, bool firstSave) {
    running = Summarize(slot, firstSave);
    refusedSlot = -1; // he plays this one instead
    Game::instance->g_history->career = running.SaveUID;
    auto past = SQLiteService::BeginSave(slot);
    auto save =
        std::make_shared<Save>(slot, showAnimation, firstSave, running.SaveUID, archive::Write(running),
                               SavedCareer::Write(*Game::instance), std::move(past));
    latest = save;
    Start(WriteInBackground(save));
    return save;
}

} // namespace

SaveMetadata GetRunningCareer() {
    return currentSlot < 0 ? SaveMetadata{} : running;
}
std::string GetSaveUID() {
    return GetRunningCareer().SaveUID;
}

void SaveData(int slot, bool showAnimation, bool firstSave) {
    if (slot >= 0) Begin(slot, showAnimation, firstSave);
}

void SaveData() {
    SaveData(currentSlot, true, false);
}

bool SaveDataReturnResult() {
    if (currentSlot < 0) return false;
    const std::shared_ptr<Save> save = Begin(currentSlot, true, false);
    save->outcome.wait(Outcome::Pending);
    return save->outcome == Outcome::Saved;
}

void ProcessSaveRecovery() {
    SaveStages::ProcessSaveRecovery();
}

// --- Loading

namespace {

struct LoadedCareer {
    SaveMetadata metadata;
    std::string bytes;
    std::unique_ptr<Game> game;
};

// Does one step of a load; false when it fails.
template <class Step>
bool Try(Step step) {
    try {
        step();
    } catch (const SavedCareer::TooNew& error) {
        SaveIsTooNew = true;
        LoadGameFailureError = error.what();
    } catch (const fs::filesystem_error& error) {
        SaveIsLocked = true;
        LoadGameFailureError = error.what();
    } catch (const std::exception& error) {
        LoadGameFailureError = error.what();
    }
    return LoadGameFailureError.empty();
}

void TakeOver(int slot, LoadedCareer& career) {
    // How this program runs isn't for the save to say.
    career.game->DEBUG_TOOLS_PROCESSING = Game::instance->DEBUG_TOOLS_PROCESSING;
    career.game->debugAutoPickTeam = Game::instance->debugAutoPickTeam;
    Game::instance = std::move(career.game);
    Game::ChallengeMode = slot >= ChallengeSaveSlots.front();
    Game::SaveNextContinue = false;
    GameHealthCheck::state = {};
    currentSlot = slot;
    refusedSlot = -1;
    running = std::move(career.metadata);
    DataPackController::LoadedDataPackId = running.DataPackID;
    DataPackController::UsePictures(running.DataPackID);
    DataPackParser::TranslateNames(running.Language);
    ClubList::PostLoad();
    PlayerList::PostLoad();
    Game::instance->transferInstance->transferWindowHandler.SetWindows(
        StaticDatabase::Get().All<TransferWindowRec>());
    Game::CheckManagedClubPlayers();
    Messages::DropOldNews(); // earlier versions kept all
    Game::instance->g_season->Schedule.UpdateUnplayedFixtureDateForDisplayAndManagedClub(
        Game::instance->CurrentDate); // they overlooked friendlies with clubs from abroad
    const bool isInHisMoney =
        running.Currency == 0 || running.Currency == static_cast<int>(Helpers::GetCurrency());
    if (running.Language != Translation::Language() || !isInHisMoney) MessageText::Translate();
}

Routine Open(int slot, fs::path file) {
    LoadGameFailureError.clear();
    LoadedCareer career;
    co_await ToWorker(); // behind every save that is still being written
    const bool isRead = Try([&] {
        career.metadata = ReadMetadata(file);
        career.bytes = SaveFile::Read(file, GameTag);
    });
    co_await ToMain();
    if (!isRead) co_return;
    LoadingPanel::ShowProgress("downloading-game-data", 0.4);
    co_await ToWorker();
    const bool isWhole = Try([&] {
        career.game = std::make_unique<Game>();
        SavedCareer::Read(*career.game, career.bytes);
        career.game->g_history->career = career.metadata.SaveUID;
        SQLiteService::FindPast(*career.game->g_history, slot);
    });
    co_await ToMain();
    if (!isWhole) co_return;
    LoadingPanel::ShowProgress("loading-schedule-data", 0.8);
    if (!Try([&] { TakeOver(slot, career); })) co_return;
    AnalyticsLogger::LogEvent("loadgame", {{"clubName", "clubName_" + std::to_string(running.ClubDataID)}});
}

} // namespace

Routine LoadData(int slot) {
    SaveIsTooNew = SaveIsLocked = SaveIsTheOneBefore = false;
    refusedSlot = slot;
    co_await Open(slot, SaveStages::FileOf(slot));
    const bool isDamaged = !LoadGameFailureError.empty() && !SaveIsTooNew && !SaveIsLocked;
    if (!isDamaged || !fs::exists(SaveStages::BeforeOf(slot))) co_return;
    Debug::LogWarning("Slot " + std::to_string(slot) + ": " + LoadGameFailureError);
    co_await Open(slot, SaveStages::BeforeOf(slot));
    SaveIsTheOneBefore = LoadGameFailureError.empty() && Try([slot] { SaveStages::GoBack(slot); });
}

// --- Slots

namespace {

void AddIfReadable(std::map<int, SaveMetadata>& saves, int slot) {
    for (const fs::path& file : {SaveStages::FileOf(slot), SaveStages::BeforeOf(slot)}) {
        if (!fs::exists(file)) continue;
        try {
            saves[slot] = ReadMetadata(file);
            return;
        } catch (const std::exception& error) {
            Debug::LogException("The summary of " + file.string(), error);
        }
    }
}

} // namespace

SaveMetadata ReadMetadata(const fs::path& saveFile) {
    SaveMetadata metadata;
    archive::Read(metadata, SaveFile::Read(saveFile, MetadataTag));
    return metadata;
}

SaveMetadata CheckCareer(const fs::path& saveFile) {
    SavedCareer::Read(*std::make_unique<Game>(), SaveFile::Read(saveFile, GameTag));
    return ReadMetadata(saveFile);
}

std::map<int, SaveMetadata> GetSaveGameSlotMetadata() {
    std::map<int, SaveMetadata> saves;
    for (int slot = 0; slot < CustomerDataController::GetSaveSlots(); ++slot) AddIfReadable(saves, slot);
    return saves;
}

std::map<int, SaveMetadata> GetSaveGameSlotChallengeMetadata() {
    std::map<int, SaveMetadata> saves;
    const int owned = CustomerDataController::GetSaveSlots();
    for (int slot : ChallengeSaveSlots | std::views::take(owned)) AddIfReadable(saves, slot);
    return saves;
}

DateTime MomentOf(const SaveMetadata& save) {
    return save.SavedAt != DateTime::min() ? save.SavedAt
                                           : save.SaveDate - (DateTime::now() - DateTime::utcNow());
}

int GetRecentSave() {
    std::map<int, SaveMetadata> saves = GetSaveGameSlotMetadata();
    saves.merge(GetSaveGameSlotChallengeMetadata());
    const DateTime tomorrow = DateTime::utcNow().addDays(1);
    int recent = -1;
    DateTime latest;
    for (const auto& [slot, save] : saves) {
        // One from the future was saved before the clock was put right.
        const DateTime saved = MomentOf(save) > tomorrow ? DateTime::min() : MomentOf(save);
        if (saved < latest) continue; // of equal ones the last
        recent = slot;
        latest = saved;
    }
    return recent;
}

int GetSlotInQuestion() {
    return currentSlot >= 0 ? currentSlot : HasSaveFile(refusedSlot) ? refusedSlot : GetRecentSave();
}

bool HasSaveFile(int slot) {
    return fs::exists(SaveStages::FileOf(slot)) || fs::exists(SaveStages::BeforeOf(slot));
}

fs::path FindWhole(int slot) {
    for (const fs::path& file : {SaveStages::FileOf(slot), SaveStages::BeforeOf(slot)}) {
        try {
            for (const char* tag : {MetadataTag, GameTag}) SaveFile::Read(file, tag);
            return file;
        } catch (const std::exception&) { // there is none, or it is damaged
        }
    }
    return {};
}

void DeleteSaveGame(int slot) {
    if (const auto save = latest.lock()) save->outcome.wait(Outcome::Pending); // else it would come back
    const fs::path newest = SaveStages::FileOf(slot);
    std::error_code error;
    for (const auto& file : fs::directory_iterator(newest.parent_path())) { // the one before, damaged ones
        const bool isItsOwn = file.path().filename().string().starts_with(newest.filename().string() + ".");
        if (isItsOwn && !error) fs::remove(file, error);
    }
    if (!error) fs::remove(newest, error);
    if (error) return Debug::LogError("Deleting slot " + std::to_string(slot) + ": " + error.message());
    SQLiteService::DeleteDB(slot);
}

bool PutBack(int slot, const std::string& saveFile) {
    const fs::path received = Files::DataFolder() / "KXD_save_RECEIVED";
    bool isPut = false;
    try {
        Files::Write(received, saveFile);
        CheckCareer(received); // whoever loses a good one for it has lost both
        const std::string metadata = SaveFile::Read(received, MetadataTag);
        const std::string game = SaveFile::Read(received, GameTag);
        const SaveFile::Entry entries[] = {{MetadataTag, metadata}, {GameTag, game}};
        SaveStages::Replace(slot, entries, true);
        isPut = true;
    } catch (const std::exception& error) {
        Debug::LogException("A save from elsewhere", error);
    }
    std::error_code none; // a file that was never written needn't go
    fs::remove(received, none);
    return isPut;
}

} // namespace SaveGame
