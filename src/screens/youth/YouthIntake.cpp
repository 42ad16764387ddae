// The talents of the last intake: some may be signed for nothing, the others for credits.
#include "club/Facilities.h"
#include "club/FacilityManager.h"
#include "core/DateText.h"
#include "core/FacilitiesConfig.h"
#include "core/Phrases.h"
#include "core/Translation.h"
#include "development/Scouting.h"
#include "development/YouthManager.h"
#include "game/Game.h"
#include "game/ModalController.h"
#include "game/UI.h"
#include "players/Player.h"
#include "screens/facilities/GroundsBar.h"
#include "ui/DoubleTap.h"
#include "ui/Screen.h"
#include "ui/parts/FacilityEffects.h"
#include "ui/parts/PlayerFigures.h"
#include "ui/parts/ProspectRow.h"

#include <fmt/format.h>

#include <algorithm>

using namespace FacilitiesConstants;
using Translation::GetText;

namespace {

class YouthActionScreen : public Screen {
  public:
    using Screen::Screen;

    void Draw(const ScreenOptions&) override {
        TurnToGrounds(FacilityManager::YouthAcademy);
        const YouthManager& academy = *Game::instance->g_youthManager;
        const int level = Facilities::GetFacilityLevel(FacilityManager::YouthAcademy);
        screen["Signed"].text(fmt::format("{} {}/{}", GetText("youth-signed"), academy.YouthThisIntake,
                                          YouthAcademy::GetPerIntakeAmount(level)));
        screen["Next"].text(
            GetText("next-intake", {{"Date", Helpers::GetCurrentDateString(academy.NextYouthIntakeDate)}}));
        for (auto [row, id] : ui::rowsOf(screen["Rows"], academy.CurrentIntakePlayers)) drawPlayer(row, id);
        const auto number = [](int amount) { return std::to_string(amount); };
        FillFacilityEffects(
            screen["Effects"], FacilityManager::YouthAcademy,
            {{YOUTH_INTAKE_SIZE, number(YouthAcademy::GetIntakeSize(level))},
             {YOUTH_INTAKE_FREQ,
              Translation::Counted("number-of-weeks", YouthAcademy::GetYouthIntakeWeeks(level))},
             {YOUTH_PER_INTAKE, number(YouthAcademy::GetPerIntakeAmount(level))},
             {YOUTH_CAPACITY,
              fmt::format("{}/{}", YouthAcademy::GetPlacesTaken(), YouthAcademy::GetCapacity(level))}});
    }

  private:
    static bool hasRoom() {
        if (YouthAcademy::IsFull()) UI::ShowToast(GetText("youth-academy-full"));
        return !YouthAcademy::IsFull();
    }

    static void drawPlayer(ui::Element& row, int id) {
        ProspectRow::SetWho(row, id);
        row["Potential"].shown(!ProspectRow::IsPotentialSecret());
        if (const YouthPredictedRatings* expected = Game::instance->g_youthManager->GetYouthPredictions(id)) {
            Helpers::SetPlayerRatingAndColour(row["Rating/Lower"], expected->LowerRating);
            Helpers::SetPlayerRatingAndColour(row["Rating/Higher"], expected->UpperRating);
            // Nobody's best is worse than what he can do already, as wrong as both guesses may be.
            Helpers::SetPlayerRatingAndColour(row["Potential/Lower"],
                                              std::max(expected->LowerPotential, expected->LowerRating));
            Helpers::SetPlayerRatingAndColour(row["Potential/Higher"],
                                              std::max(expected->UpperPotential, expected->UpperRating));
        }
        row["Chemistry"].text(ProspectRow::DescribeChemistry(id, Scouting::GetChemistry(id)));
        const bool isFree = YouthAcademy::GetFreeSignings() > 0;
        row["Sign"].text(GetText("cheat-buy-player-title")).shown(isFree).onClick([id] {
            if (!hasRoom()) return;
            YouthAcademy::SignPlayer(id);
            ui::takenAway();
            UI::RefreshScreen();
        });
        row["Buy"].text(FacilitiesConfig::YOUTH_SIGN_CREDITS_AMOUNT).shown(!isFree).onClick([id] {
            if (!hasRoom()) return;
            ModalController::AskForCredits(
                Player::GetShortName(id), FacilitiesConfig::YOUTH_SIGN_CREDITS_AMOUNT,
                GetText("cheat-buy-player-title"),
                [id] { YouthAcademy::SignPlayerForCredits(id, [] { UI::RefreshScreen(); }); });
        });
    }
};

// Those who were signed, until they grow up or leave
class YouthReportScreen : public Screen {
  public:
    using Screen::Screen;

    void Draw(const ScreenOptions&) override {
        TurnToGrounds(FacilityManager::YouthAcademy);
        YouthManager& academy = *Game::instance->g_youthManager;
        academy.RemoveOldPlayers();
        for (auto [row, id] : ui::rowsOf(screen["Rows"], academy.YouthPlayers)) {
            ProspectRow::SetWho(row, id);
            Helpers::SetPlayerRatingAndColour(row["Rating"], Player::GetDisplayRating(id));
            ProspectRow::SetDevelopment(row, id);
            const ScoutSearchPlayer& expected = Game::instance->g_scouting->GetOwnPlayerPotential(id);
            row["Potential"].shown(!ProspectRow::IsPotentialSecret());
            ProspectRow::SetPotential(row["Potential"], id, expected.lowerPotential,
                                      expected.higherPotential);
            row["Chemistry"].text(ProspectRow::DescribeChemistry(id, Scouting::GetChemistry(id)));
            row.onClick([id = id] { ModalController::ShowPlayerProfileModal(id); });
        }
        screen["None"].text(GetText("no-youth-players")).shown(academy.YouthPlayers.empty());
        FillFacilityEffects(screen["Effects"], FacilityManager::YouthAcademy,
                            {{YOUTH_BASE_RATING, ""},
                             {YOUTH_POTENTIAL, ""},
                             {YOUTH_TRAINING, ""},
                             {YOUTH_COMPATIBILITY, ""},
                             {YOUTH_ABILITY_REPORT, ""},
                             {YOUTH_POTENTIAL_REPORT, ""}});
    }
};

const ScreenIs<YouthActionScreen> intake(Constants::YOUTH_PLAYERS_SCREEN, "screens/YouthIntake",
                                         "youth-players");
const ScreenIs<YouthReportScreen> academy(Constants::YOUTH_REPORTS_SCREEN, "screens/YouthPlayers",
                                          "youth-reports");

} // namespace
