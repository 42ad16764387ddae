#include "screens/facilities/GroundsBar.h"

#include "club/Facilities.h"
#include "core/Money.h"
#include "core/Phrases.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "game/ModalController.h"
#include "game/UI.h"
#include "matchview/Facilities3D.h"
#include "online/CustomerDataController.h"
#include "ui/ModalStack.h"
#include "ui/Screen.h"
#include "ui/Stage.h"
#include "world/ManagedClub.h"

#include <algorithm>
#include <array>

using matchview::Facilities3D;
using Translation::GetText;

namespace {

void turnMap(int facility) {
    if (!Facilities3D::instance) Facilities3D::instance = std::make_unique<Facilities3D>();
    Facilities3D& map = *Facilities3D::instance;
    map.night(Game::instance->CurrentDate); // he may have seen it last on another day
    map.CheckForUpdatedModels();
    constexpr std::array Places = {Facilities3D::TRAINING, Facilities3D::YOUTH_ACADEMY,
                                   Facilities3D::SCOUTING, Facilities3D::CLUB_ZONE};
    const auto* place = std::ranges::find(Places, facility, Facilities3D::GetTreeIDFromSection);
    map.InstantlyJumpToPosition(place == Places.end() ? Facilities3D::STADIUM : *place);
}

} // namespace

void TurnToGrounds(int facility) {
    ui::Element& bar = ui::stage()["TopBar/Grounds"];
    const bool isStadium = facility == StadiumItself;
    const int level = isStadium ? 0 : Facilities::GetFacilityLevel(facility);
    turnMap(facility);
    bar.value(bar.value() + 1); // the place behind the pages is drawn anew
    bar["Back"].onClick([] { UI::ChangeScreen(Constants::FACILITIES_OVERVIEW_SCREEN); });
    bar["Help"].onClick([] { ModalController::ShowTutorial(UI::g_currentscreen); });
    bar["Title"].text(isStadium ? GetText("stadium") : Facilities::GetFacilityName(facility));
    bar["Level"]
        .text(isStadium ? "" : GetText("current-level", {{"Number", std::to_string(level)}}))
        .shown(!isStadium);
    bar["Stars"].value(level).shown(!isStadium);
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
        GetText("confirm-finish-now", {{"Facility", building}, {"Credits", Util::NumberFormatter(credits)}});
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
