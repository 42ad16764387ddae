// The saved careers, or challenges: to load one, to delete one, or to find a place for a new one.
#include "core/DateText.h"
#include "core/Money.h"
#include "core/Phrases.h"
#include "core/ShopConstants.h"
#include "core/Translation.h"
#include "game/StartUp.h"
#include "game/UI.h"
#include "online/CloudSaves.h"
#include "online/CustomerDataController.h"
#include "online/NotificationController.h"
#include "persistence/SaveGame.h"
#include "screens/shop/VipOffer.h"
#include "ui/ModalStack.h"
#include "ui/Screen.h"
#include "ui/parts/SaveSlots.h"

#include <fmt/format.h>

#include <algorithm>

using Translation::GetText;

namespace {

class SaveLoadScreen {
  public:
    // Without a career that waits for its place, one is loaded.
    SaveLoadScreen(ui::Element& dialog, SaveKind kind, std::function<void(int slot)> choose = {})
        : dialog(dialog), kind(kind), choose(std::move(choose)) {
        const bool isCareer = kind == SaveKind::Career;
        dialog["NewGame"].text(GetText(isCareer ? "new-career" : "new-challenge")).shown(!isPlaceWanted());
        SaveSlots::LeadsToNew(dialog["NewGame"], kind);
        dialog["Tabs"].shown(!isPlaceWanted() && isCareer).chosen(0).onChange([this] { showTab(); });
        drawOwned();
        dialog["Clock"].onClick([this] {
            if (CustomerDataController::GetSaveSlots() != owned) drawOwned();
        });
        if (dialog["Tabs"].shown()) loadCopies();
        showTab();
    }

  private:
    ui::Element& dialog;
    const SaveKind kind;
    const std::function<void(int slot)> choose;
    CloudSaves::Copies copies; // with the server
    int owned = 0;             // slots

    bool isPlaceWanted() const { return choose != nullptr; }

    // Membership can be bought from here, and brings more slots.
    void drawOwned() {
        owned = CustomerDataController::GetSaveSlots();
        const bool isFull = SaveSlots::FirstFree(kind) < 0;
        dialog["Hint"].text(GetText(isFull ? "save-slots-full" : "choose-save-slot")).shown(isPlaceWanted());
        drawVIPOffer();
        drawSaveSlots();
    }

    // The best of it: there is one line. Challenges have their slots without it.
    void drawVIPOffer() {
        std::vector<std::string> lines = VipLines(Constants::PRODUCT_ID_VIP);
        lines.resize(3);
        dialog["VIPPanel"]
            .text(GetText("vip-member"))
            .shown(kind == SaveKind::Career && !CustomerDataController::HasGoldVip())
            .onClick(ShowVIPModal);
        dialog["VIPPanel/Offer"].text(fmt::format("{}", fmt::join(lines, " · ")));
    }

    static std::string nameOf(const SaveMetadata& save) {
        return Translation::List({save.Name, Helpers::FormatShortDateForVersion(save.GameDate)});
    }

    // How it is called in a question
    static std::string drawSave(ui::Element& row, int slot, const SaveMetadata* save) {
        row["Slot"].text(SaveSlots::Name(slot));
        row["Save"].shown(save);
        if (!save) return SaveSlots::Name(slot);
        SaveSlots::Draw(row["Save"], *save);
        if (const std::string& version = save->BuildVersion; version != "DEV")
            row["Slot"].text(SaveSlots::Name(slot) + " · " + version);
        return nameOf(*save);
    }

    // A new career may begin in every slot.
    void drawSaveSlots() {
        const auto saves = SaveSlots::Saves(kind);
        const std::vector<int> slots = isPlaceWanted() ? SaveSlots::Owned(kind) : SaveSlots::Taken(kind);
        for (auto [row, slot] : ui::rowsOf(dialog["SaveSlots"], slots)) {
            const auto save = saves.find(slot);
            const bool readable = save != saves.end(), free = !SaveGame::HasSaveFile(slot);
            row["Free"].text(GetText("save-to-slot")).shown(free);
            row["Damaged"].text(GetText("save-damaged")).shown(!readable && !free);
            const std::string name = drawSave(row, slot, readable ? &save->second : nullptr);
            isPlaceWanted() ? drawPlace(row, slot, name, free) : drawButtons(row, slot, name, readable);
        }
    }

    void drawPlace(ui::Element& row, int slot, const std::string& name, bool free) {
        row["BtnSave"].text(GetText(free ? "Save-Game" : "replace")).onClick([this, slot, name, free] {
            if (free) return take(slot);
            askToLose("replace-save", "replace", name, [this, slot] { take(slot); });
        });
        for (const char* other : {"BtnLoad", "BtnDelete", "BtnCloud"}) row[other].shown(false);
    }

    void drawButtons(ui::Element& row, int slot, const std::string& name, bool readable) {
        row["BtnSave"].shown(false);
        row["BtnCloud"].shown(readable && dialog["Tabs"].shown()).onClick([this, slot] { upload(slot); });
        row["BtnLoad"].text(GetText("load")).enabled(readable).onClick([slot] { StartUp::LoadCareer(slot); });
        row["BtnDelete"].onClick([this, slot, name] {
            askToLose("delete-save", "delete", name, [this, slot] { deleteSave(slot); });
        });
    }

    // --- Copies with the server

    void showTab() {
        const bool isCloud = dialog["Tabs"].shown() && dialog["Tabs"].chosen() == 1;
        dialog["SaveSlots"].shown(!isCloud);
        dialog["Copies"].shown(isCloud);
        dialog["NoCopies"].text(GetText("no-cloud-slots")).shown(isCloud && copies.empty());
        const auto name = [](const char* key, std::size_t count) {
            return fmt::format("{} ({})", GetText(key), count);
        };
        dialog["Tabs"].options(
            {name("local-slots", SaveSlots::Taken(kind).size()), name("cloud-slots", copies.size())});
    }

    void loadCopies() {
        CloudSaves::List([this, open = dialog.handle()](const CloudSaves::Copies* known) {
            if (!open) return;
            if (!known) return offerNoCopies();
            copies = *known;
            drawCopies();
            if (SaveSlots::Taken(kind).empty()) dialog["Tabs"].chosen(1); // on a new device
            showTab();
        });
    }

    // Not every server keeps any.
    void offerNoCopies() {
        dialog["Tabs"].shown(false);
        drawSaveSlots();
        showTab();
    }

    void drawCopies() {
        int number = 0;
        for (auto [row, copy] : ui::rowsOf(dialog["Copies"], copies)) {
            const int place = copy.first;
            const std::string name = drawSave(row, number++, &copy.second);
            for (const char* other : {"Free", "Damaged", "BtnSave", "BtnCloud"}) row[other].shown(false);
            row["BtnLoad"].text(GetText("download")).onClick([this, place] { download(place); });
            row["BtnDelete"].onClick([this, place, name] {
                askToLose("delete-save", "delete", name,
                          [this, place] { CloudSaves::Delete(place, whenDone("", "error-server")); });
            });
        }
    }

    // A career has one copy. His other device may have brought it further.
    void upload(int slot) {
        const auto file = SaveGame::FindWhole(slot);
        if (file.empty()) return UI::ShowToast(GetText("save-damaged"));
        const auto replace = [this, slot] {
            const bool isFull = static_cast<int>(copies.size()) >= owned;
            CloudSaves::Upload(slot,
                               whenDone("upload-complete", isFull ? "cloud-slots-full" : "msg-save-failed"));
        };
        const SaveMetadata save = SaveGame::ReadMetadata(file);
        const auto later = std::ranges::find_if(copies, [&save](const auto& copy) {
            return copy.second.SaveUID == save.SaveUID && copy.second.GameDate > save.GameDate;
        });
        if (later == copies.end()) return replace();
        askToLose("replace-save", "replace", nameOf(later->second), replace);
    }

    void download(int place) {
        const int free = SaveSlots::FirstFree(kind);
        if (free < 0) return UI::ShowToast(GetText("cloud-slots-full"));
        CloudSaves::Download(place, free, [this, open = dialog.handle()](bool success) {
            if (!open) return;
            if (!success) return UI::ShowToast(GetText("load-game-failed"));
            dialog["Tabs"].choose(0);
            drawSaveSlots();
            showTab();
            UI::RefreshScreen();
        });
    }

    CloudSaves::WhenAnswered whenDone(const char* successKey, const char* failureKey) {
        return [this, successKey, failureKey, open = dialog.handle()](bool success) {
            const std::string_view key = success ? successKey : failureKey;
            if (!key.empty()) UI::ShowToast(GetText(std::string(key)));
            if (open) loadCopies();
            UI::RefreshScreen(); // the menu leads to them
        };
    }

    static void askToLose(const char* titleKey, const char* buttonKey, const std::string& name,
                          std::function<void()> lose) {
        const auto confirm = [lose = std::move(lose)] {
            const auto confirmed = lose; // the dialog takes its own with it
            ModalController::CloseModal();
            confirmed();
        };
        ModalController::ShowConfirmModal(GetText(titleKey), GetText("save-is-lost", {{"Save", name}}),
                                          GetText(buttonKey), confirm);
    }

    void take(int slot) {
        const std::function<void(int)> putThere = choose; // the dialog closes
        ModalController::CloseAllModals();
        putThere(slot);
    }

    void deleteSave(int slot) {
        if (slot == SaveGame::GetRecentSave()) NotificationController::CancelScheduledNotifications();
        SaveGame::DeleteSaveGame(slot);
        UI::RefreshScreen();
        if (SaveSlots::Taken(kind).empty() && copies.empty()) return ModalController::CloseModal();
        drawSaveSlots();
        showTab();
    }
};
} // namespace

void ModalController::ShowSaveLoadModal(SaveKind kind) {
    DisplayModal<SaveLoadScreen>("dialogs/SaveLoad", GetText("save-load-game"), kind);
}

void ModalController::ChooseSaveSlot(SaveKind kind, std::function<void()> startNew) {
    const auto startIn = [startNew = std::move(startNew)](int slot) {
        SaveGame::currentSlot = slot;
        startNew();
    };
    const int free = SaveSlots::FirstFree(kind);
    if (free >= 0 && !CustomerDataController::CanChooseSaveSlot()) return startIn(free);
    DisplayModal<SaveLoadScreen>("dialogs/SaveLoad", GetText("save-load-game"), kind, startIn);
}

void ModalController::ShowSaveSlotSelectForRepairedSaves(SaveKind kind,
                                                         std::function<void(int slot)> putThere) {
    DisplayModal<SaveLoadScreen>("dialogs/SaveLoad", GetText("save-load-game"), kind, std::move(putThere));
}
