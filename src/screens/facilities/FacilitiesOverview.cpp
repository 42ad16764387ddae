// The club's grounds from above: the person flies to a building, and its screen opens.
#include "club/Facilities.h"
#include "club/FacilityManager.h"
#include "core/PreferenceKeys.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "game/ModalController.h"
#include "game/UI.h"
#include "matchview/Facilities3D.h"
#include "online/AnalyticsLogger.h"
#include "online/CustomerDataController.h"
#include "platform/Preferences.h"
#include "ui/Screen.h"

#include <algorithm>
#include <utility>

using namespace Constants;
using matchview::Facilities3D;
using Translation::GetText;

namespace {

class FacilitiesOverview : public Screen {
  public:
    using Screen::Screen;

    void Draw(const ScreenOptions&) override {
        if (!Facilities3D::instance) Facilities3D::instance = std::make_unique<Facilities3D>();
        if (std::exchange(isElsewhere, false)) Facilities3D::instance->ResetCamera();
        if (IsEntered()) AnalyticsLogger::LogEvent("facilitiesvisited");
        Preferences::Set(PREFS_ANALYTICS_VISITED_FACILITIES, 1);
        Facilities3D::instance->night(Game::instance->CurrentDate);
        Facilities3D::instance->CheckForUpdatedModels();
        screen["Reset"].text(GetText("reset-facilities")).shown(isAnythingBuilt()).onClick(askToReset);
    }

    void Leave() override {
        isElsewhere = true; // its camera is at the place that he has chosen
        Facilities3D::instance->GiveUpFlight();
    }

  private:
    bool isElsewhere = true;

    static bool isAnythingBuilt() {
        const FacilityManager& facilities = *Game::instance->FacilityManager;
        return !facilities.FacilityUnlocksInProgress.empty()
               || std::ranges::any_of(facilities.FacilityLevels,
                                      [](const auto& facility) { return facility.second > 0; });
    }

    static void askToReset() {
        if (CustomerDataController::GetUserCurCreditAmount() < Facilities::ResetPrice)
            return CustomerDataController::ShowNotEnoughModal(true);
        const std::string price =
            GetText("price-in-credits", {{"Number", std::to_string(Facilities::ResetPrice)}});
        ModalController::ShowConfirmModal(GetText("please-confirm"),
                                          GetText("confirm-reset-facilities") + "\n\n" + price, [] {
                                              ModalController::CloseModal();
                                              Facilities::BuyReset(UI::RefreshScreen);
                                          });
    }
};

const ScreenIs<FacilitiesOverview> facilitiesOverview(FACILITIES_OVERVIEW_SCREEN,
                                                      "screens/FacilitiesOverview", "facilities");

} // namespace
