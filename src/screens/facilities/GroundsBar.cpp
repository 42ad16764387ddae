#include "screens/facilities/GroundsBar.h"

#include "club/Facilities.h"
#include "core/Money.h"
#include "core/Phrases.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "game/ModalController.h"
#include "game/UI.h"
#include "online/CustomerDataController.h"
#include "ui/ModalStack.h"
#include "ui/Screen.h"
#include "world/ManagedClub.h"

#include <algorithm>

using Translation::GetText;

void FillGroundsBar(ui::Element& bar, int facility) {
    const bool isStadium = facility == StadiumItself;
    bar["Back"].onClick([] { UI::ChangeScreen(Constants::FACILITIES_OVERVIEW_SCREEN); });
    bar["Help"].onClick([] { ModalController::ShowTutorial(UI::g_currentscreen); });
    bar["Title"].text(isStadium ? GetText("stadium") : Facilities::GetFacilityName(facility));
    bar["Level"]
        .text(isStadium ? ""
                        : GetText("current-level",
                                  {{"Number", std::to_string(Facilities::GetFacilityLevel(facility))}}))
        .shown(!isStadium);
    bar["Stars"].value(isStadium ? 0 : Facilities::GetFacilityLevel(facility)).shown(!isStadium);
    bar["Cash"].text(Helpers::GetValueText(Game::CurrentManagedClub().Balance));
    const int credits = std::max(0, CustomerDataController::GetUserCurCreditAmount());
    bar["Credits"].text(Util::NumberFormatter(credits));
    LeadsTo(bar["Cash"], Constants::CASH_SCREEN);
    LeadsTo(bar["Credits"], Constants::CREDITS_SCREEN);
}

void ShowInsufficientFunds() {
    ui::Element& dialog = ModalController::DisplayModal("dialogs/Confirm", GetText("not-enough-cash"));
    dialog["ModalText"].text(GetText("youre-out-of-cash-message"));
    dialog["CancelBtn"].text(GetText("cancel")).onClick(ModalController::CloseModal);
    LeadsTo(dialog["ConfirmBtn"].text(GetText("go-to-shop")), Constants::CASH_SCREEN);
}

void AskToFinishNow(const std::string& building, int credits, std::function<void()> finish) {
    const std::string question =
        GetText("confirm-finish-now", {{"Facility", building}, {"Credits", std::to_string(credits)}});
    ModalController::ShowConfirmModal(GetText("please-confirm"), question, [finish = std::move(finish)] {
        const auto confirmed = finish; // the dialog takes its own with it
        ModalController::CloseModal();
        confirmed();
    });
}

std::string GetBuildTimeText(int days) {
    return days < 8 ? Translation::Counted("number-of-days", days)
                    : Translation::Counted("number-of-weeks", days / 7);
}
