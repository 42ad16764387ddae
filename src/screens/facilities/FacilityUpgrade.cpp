// A facility of the club: what it does today, what its next level brings, and how it is built.
#include "club/Facilities.h"
#include "club/FacilityManager.h"
#include "club/FacilityTrees.h"
#include "core/DateText.h"
#include "core/Money.h"
#include "core/Phrases.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "game/ModalController.h"
#include "game/UI.h"
#include "persistence/SaveGame.h"
#include "screens/facilities/BenefitText.h"
#include "screens/facilities/FacilityFacts.h"
#include "screens/facilities/GroundsBar.h"
#include "shop/AdsController.h"
#include "ui/Screen.h"
#include "world/ManagedClub.h"

#include <fmt/format.h>

using namespace Constants;
using Facilities::Upgrade;
using Translation::GetText;

namespace {

int facilityOf(int screenID) {
    static const Dictionary<int, int> facilities = {{TRAINING_UPGRADES_SCREEN, FacilityManager::Training},
                                                    {YOUTH_UPGRADES_SCREEN, FacilityManager::YouthAcademy},
                                                    {SCOUT_UPGRADES_SCREEN, FacilityManager::ScoutingNetwork},
                                                    {CLUBZONE_UPGRADE_SCREEN, FacilityManager::ClubZone}};
    return facilities.at(screenID);
}

class FacilityUpgrade : public Screen {
  public:
    FacilityUpgrade(ui::Element& element, int number)
        : Screen(element, number), facility(facilityOf(number)) {}

    void Draw(const ScreenOptions&) override {
        const int level = Facilities::GetFacilityLevel(facility);
        TurnToGrounds(facility);
        drawFacts();
        drawToday(level);
        drawNext(Facilities::GetNextLevel(facility));
        drawBuild(Facilities::GetNextLevel(facility));
        const FacilityUnlock* unlock = Facilities::GetUnlockInProgress(facility);
        screen["Finish"].shown(unlock);
        drawFinish(unlock ? *unlock : FacilityUnlock());
    }

  private:
    const int facility;

    void drawFacts() {
        for (auto [row, fact] : ui::rowsOf(screen["Facts"], GetFacilityFacts(facility))) {
            row["Title"].text(fact.title);
            row["Value"].text(fact.value).set("tooMany", fact.isTooMany);
        }
    }

    void drawToday(int level) {
        const auto& upgrades = FacilitiesConstants::UpgradeGroups.at(facility);
        for (auto [row, number] : ui::rowsOf(screen["Today"], upgrades)) {
            const auto upgrade = static_cast<Upgrade>(number);
            const bool isRated = Facilities::ShouldUpgradeShowStarRating(upgrade);
            row["Name"].text(Facilities::GetUpgradeName(upgrade));
            row["Stars"].value(Facilities::GetUpgradeLevel(upgrade)).shown(isRated);
            row["Value"].text(isRated ? "" : GetCountText(upgrade, level)).shown(!isRated);
        }
        screen["Today"].set("stars", facility == FacilityManager::ClubZone ? 10.0 : 5.0);
    }

    void drawNext(const FacilityLevel* next) {
        screen["AtTop"].text(GetText("facility-at-max-level")).shown(!next);
        screen["Next"]
            .text(next ? GetText("upgrade-to-level", {{"Number", std::to_string(next->Level)}}) : "")
            .shown(next);
        static const FacilityLevel nothing;
        for (auto [row, benefit] : ui::rowsOf(screen["Benefits"], (next ? *next : nothing).Benefits)) {
            const auto upgrade = static_cast<Upgrade>(benefit.first);
            row["Name"].text(Facilities::GetUpgradeName(upgrade));
            row["Value"].text(GetIncreaseText(upgrade, next->Level));
        }
    }

    void drawBuild(const FacilityLevel* next) {
        const bool canBuild = next && !Facilities::GetUnlockInProgress(facility);
        const double cost = canBuild ? Facilities::GetUpgradeCost(facility) : 0;
        screen["Build"].shown(canBuild).onClick([this] { askToBuild(); });
        screen["Build/Price"]
            .text(Helpers::GetValueTextPrecise(cost))
            .set("tooDear", cost > Game::CurrentManagedClub().Balance);
        screen["Build/Time"]
            .text(canBuild ? Translation::Titled("build-time",
                                                 GetBuildTimeText(Facilities::GetDaysToComplete(next->Level)))
                           : "")
            .shown(canBuild);
    }

    void askToBuild() {
        const FacilityLevel* next = Facilities::GetNextLevel(facility);
        const double cost = Facilities::GetUpgradeCost(facility);
        if (!next) return;
        if (cost > Game::CurrentManagedClub().Balance) return ShowInsufficientFunds();
        const std::string question = GetText(
            "confirm-facility", {{"Facility", Facilities::GetFacilityName(facility)},
                                 {"Level", std::to_string(next->Level)},
                                 {"Price", Helpers::GetValueTextPrecise(cost)},
                                 {"Time", GetBuildTimeText(Facilities::GetDaysToComplete(next->Level))}});
        ModalController::ShowConfirmModal(GetText("please-confirm"), question, [this] {
            ModalController::CloseModal();
            if (!Facilities::StartUpgrade(facility)) return ShowInsufficientFunds();
            UI::UpdateTopBar();
            UI::RefreshScreen();
            SaveGame::SaveData(SaveGame::currentSlot, true, false);
        });
    }

    void drawFinish(const FacilityUnlock& unlock) {
        ui::Element& finish = screen["Finish"];
        const int days = std::max(0, (unlock.UnlockDate - Game::instance->CurrentDate).days());
        finish["Time"].text(
            GetText("complete-on", {{"Date", Helpers::GetCurrentDateString(unlock.UnlockDate)}}));
        finish["Progress"].value(1 - 1.0 * days / Facilities::GetDaysToComplete(unlock.Level));
        finish["Credits"]
            .text(fmt::format("{} · {}", GetText("finish-now"), Facilities::GetUnlockCost(facility)))
            .onClick([this] {
                AskToFinishNow(Facilities::GetFacilityName(facility), Facilities::GetUnlockCost(facility),
                               [this] { Facilities::FinishNow(facility, UI::RefreshScreen); });
            });
        finish["Video"]
            .text(Translation::WithSign("-", Translation::Counted("number-of-weeks", 1)))
            .shown(AdsController::HasNetwork())
            .onClick([this] { Facilities::EarnWeek(facility, UI::RefreshScreen); });
    }
};

const ScreenIs<FacilityUpgrade> training(TRAINING_UPGRADES_SCREEN, "screens/FacilityUpgrade", "training");
const ScreenIs<FacilityUpgrade> youth(YOUTH_UPGRADES_SCREEN, "screens/FacilityUpgrade", "youth-academy");
const ScreenIs<FacilityUpgrade> scouting(SCOUT_UPGRADES_SCREEN, "screens/FacilityUpgrade",
                                         "facilities-name-scouting-network");
const ScreenIs<FacilityUpgrade> clubZone(CLUBZONE_UPGRADE_SCREEN, "screens/FacilityUpgrade", "club-zone");

} // namespace
