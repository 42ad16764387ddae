#include "ui/parts/SaveSlots.h"

#include "competitions/CompetitionText.h"
#include "core/DateText.h"
#include "core/Translation.h"
#include "game/ModalController.h"
#include "game/UI.h"
#include "online/AnalyticsLogger.h"
#include "online/CustomerDataController.h"
#include "online/DataPackController.h"
#include "online/Promotions.h"
#include "online/ServerSettings.h"
#include "persistence/SaveGame.h"
#include "ui/ImageController.h"
#include "ui/Screen.h"

#include <algorithm>
#include <numeric>
#include <ranges>

namespace SaveSlots {

namespace {
// A new career keeps the names that the world has now: they must be those that he has chosen.
Routine openChoice(int screenID) {
    co_await DataPackController::ReloadNamePack();
    if (!DataPackController::IsCorrectDataPackLoaded()) {
        UI::ShowToast(Translation::GetText("data-pack-failed"));
        ModalController::CloseAllModals();
        ModalController::ShowDataPackModal();
        co_await Until([] { return !ModalController::IsModalDisplayed(); });
    }
    if (!DataPackController::IsCorrectDataPackLoaded()) co_return; // he has chosen no other
    if (Translation::Language() == "de_DE"
        && DataPackController::LoadedDataPackId == DataPackController::DefaultPackID)
        DataPackController::ApplyLicensedDataPack();
    DataPackController::DeletePictures();
    ModalController::CloseAllModals();
    UI::ChangeScreen(screenID);
    if (DataPackController::IsDataPackOutOfDate()) ModalController::ShowDataPackOutOfDateModal();
}
} // namespace

std::vector<int> Owned(SaveKind kind) {
    const int owned = CustomerDataController::GetSaveSlots();
    if (kind == SaveKind::Career) {
        std::vector<int> slots(owned);
        std::iota(slots.begin(), slots.end(), 0);
        return slots;
    }
    const auto challenges = SaveGame::ChallengeSaveSlots | std::views::take(owned);
    return {challenges.begin(), challenges.end()};
}

std::vector<int> Taken(SaveKind kind) {
    std::vector<int> slots = Owned(kind);
    std::erase_if(slots, [](int slot) { return !SaveGame::HasSaveFile(slot); });
    return slots;
}

int FirstFree(SaveKind kind) {
    const std::vector<int> slots = Owned(kind);
    const auto free = std::ranges::find_if_not(slots, SaveGame::HasSaveFile);
    return free == slots.end() ? -1 : *free;
}

std::map<int, SaveMetadata> Saves(SaveKind kind) {
    return kind == SaveKind::Career ? SaveGame::GetSaveGameSlotMetadata()
                                    : SaveGame::GetSaveGameSlotChallengeMetadata();
}

void Draw(ui::Element& panel, const SaveMetadata& save) {
    using namespace Helpers;
    panel["ClubBadge"].picture(ImageController::ClubByData(save.ClubDataID, save.ClubBadge));
    panel["Name"].text(save.Name);
    panel["Challenge"].text(save.ChallengeTitle.empty() ? "" : Translation::GetText(save.ChallengeTitle));
    panel["Place"].text(save.LeaguePosition > 0 ? GetPlaceText(save.LeaguePosition) : "");
    panel["GameDate"].text(FormatShortDateForVersion(save.GameDate));
    panel["SaveDate"].text(FormatShortDateForVersion(save.SaveDate) + " " + FormatTimeOnly(save.SaveDate));
}

std::string Name(int slot) {
    const int number = slot % SaveGame::ChallengeSaveSlots.front() + 1; // challenges are counted anew
    return Translation::GetText("slot-number", {{"Number", std::to_string(number)}});
}

void LeadsToNew(ui::Element& button, SaveKind kind) {
    const bool isCareer = kind == SaveKind::Career;
    const int choice = isCareer ? Constants::COUNTRY_PICKER_SCREEN : Constants::CHALLENGE_CATEGORY_SCREEN;
    button.enabled(FindScreenKind(choice)).onClick([isCareer, choice] {
        if (isCareer) AnalyticsLogger::LogEvent("startNewGamePressed");
        if (ServerSettings::IsStartingNewSavesBlocked()) {
            Promotions::Show(ServerSettings::Get().GameAccessPromoId);
            return UI::ShowToast(Translation::GetText("new-careers-closed"));
        }
        Start(openChoice(choice));
    });
}

} // namespace SaveSlots
