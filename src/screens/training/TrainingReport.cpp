// What training does for each player: before a run what it will bring, after it what it has brought.
#include "club/Facilities.h"
#include "club/FacilityManager.h"
#include "core/Phrases.h"
#include "core/Translation.h"
#include "development/Training.h"
#include "game/Game.h"
#include "game/ModalController.h"
#include "game/UI.h"
#include "online/AnalyticsLogger.h"
#include "platform/Routine.h"
#include "players/Player.h"
#include "screens/facilities/GroundsBar.h"
#include "screens/squad/ProfilePages.h"
#include "screens/training/TrainingActions.h"
#include "ui/Screen.h"
#include "ui/parts/PlayerFigures.h"
#include "ui/parts/ProspectRow.h"
#include "world/Club.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

using namespace Constants;
using Translation::GetText;

namespace {

double fraction(double rating) {
    return rating - std::floor(rating);
}

class TrainingReportScreen : public Screen {
  public:
    using Screen::Screen;

    void Draw(const ScreenOptions& options) override {
        TurnToGrounds(FacilityManager::Training);
        DrawTrainingActions(screen["Actions"]);
        drawSummary();
        const auto* done = UI::GoingBack() ? nullptr : options.get<TrainingRunStackOpts>();
        const DateTime now = Game::instance->CurrentDate;
        if (!done && shownRun == now) return; // what it has brought stays, whatever he does for a player
        shownRun = done ? now : DateTime();
        animation.StopAll();
        screen["Forecast"].text(GetText("overall-projection")).shown(!done);
        if (done) {
            drawRows(done->report);
            Start(playGains(*done), animation);
        } else {
            drawRows(TrainingRun::Expect());
        }
    }

    void Leave() override {
        animation.StopAll();
        shownRun = {};
    }

  private:
    RoutineOwner animation;
    DateTime shownRun; // when it was; without one the page looks ahead

    void drawRows(const TrainingRun::Report& report) {
        for (auto [row, player] : ui::rowsOf(screen["Rows"], report)) {
            ProspectRow::SetWho(row, player.PlayerID);
            row["Injured"].text(GetText("injury")).shown(player.IsInjured);
            row["Trains"].shown(!player.IsInjured);
            drawRating(row["Trains"], player);
            row["Trains/Gain"].text(player.Gain() >= 0.005 ? "+" + Translation::Decimals(player.Gain(), 2)
                                                           : "-");
            row["Trains/Cohesion"].text(player.Cohesion);
            drawIncrease(row["Trains/CohesionGain"], player.CohesionAfter - player.Cohesion);
            row["Trains/Fitness"].value(player.Fitness / 100.0);
            drawIncrease(row["Trains/FitnessGain"], player.FitnessAfter - player.Fitness);
            row.selected(player.HasImproved()).onClick([id = player.PlayerID] {
                AnalyticsLogger::LogEvent("training_viewPlayerReport");
                ShowPlayerPage(id, ProfilePage::Attributes);
            });
        }
    }

    static void drawIncrease(ui::Element& place, int gain) {
        place.text(fmt::format("+{}", gain)).shown(gain > 0);
    }

    // How far he is on the way to his next point, and how far the run takes him
    static void drawRating(ui::Element& row, const TrainedPlayer& player) {
        const double after = player.HasImproved() ? 1 : fraction(player.RatingAfter);
        const int now = static_cast<int>(player.Rating);
        Helpers::SetPlayerRatingAndColour(row["Rating"], now);
        Helpers::SetPlayerRatingAndColour(row["Next"], now + 1);
        row["Now"].value(fraction(player.Rating)).set("declines", player.InDecline);
        row["After"].value(std::max(after, fraction(player.Rating)));
    }

    Routine playGains(TrainingRunStackOpts done) {
        co_await Seconds(0.5);
        ui::Element& rows = screen["Rows"];
        for (int i = 0; i < rows.count(); ++i) {
            ui::Element& row = rows.child(i)["Trains"];
            row["Now"].value(row["After"].value());
            row["Fitness"].value(done.report[i].FitnessAfter / 100.0);
            row["Cohesion"].text(done.report[i].CohesionAfter);
        }
        co_await Seconds(1);
        for (int i = 0; i < rows.count(); ++i) {
            TrainedPlayer player = done.report[i];
            if (!player.HasImproved()) continue;
            player.Rating = player.RatingAfter;
            drawRating(rows.child(i)["Trains"], player);
        }
    }

    struct Line {
        const char* title; // text keys
        const char* note;
        std::string value;
        const char* tone; // a colour of the theme
    };

    void drawSummary() {
        const TrainingReportSummary& last = Game::instance->g_trainingManager->LastReportSummary;
        const auto number = [](int amount) { return amount > 0 ? std::to_string(amount) : "-"; };
        const int players = Club::GetNumPlayers(Game::GetCurrentUserClubID());
        const int places =
            Facilities::GetTrainingCapacity(Facilities::GetFacilityLevel(FacilityManager::Training));
        const Line lines[] = {
            {"improving-players", "improving-players-desc", number(last.ImprovedPlayersAmount), "good"},
            {"peak-players", "peak-players-desc", number(last.PlayersAtPeakAmount), "text"},
            {"past-peak-players", "past-peak-players-desc", number(last.PlayersPastPeakAmount), "bad"},
            {"injured-players", "", number(last.InjuredPlayers), "bad"},
            {"fitness-boost", "",
             last.FitnessIncrease > 0 ? "+" + Translation::Percent(last.FitnessIncrease) : "-", "good"},
            {"training-capacity", players > places ? "training-over-capacity-penalty-desc" : "",
             fmt::format("{}/{}", players, places), players > places ? "bad" : "text"}};
        for (auto [row, line] : ui::rowsOf(screen["Summary"], lines)) {
            row["Title"].text(GetText(line.title));
            row["Note"].text(*line.note ? GetText(
                                 line.note, {{"x", Translation::Percent(Training::GetCapacityDecrease())}})
                                        : "");
            row["Value"].text(line.value).set("tone", std::string(line.value == "-" ? "muted" : line.tone));
        }
    }
};

const ScreenIs<TrainingReportScreen> trainingReportScreen(TRAINING_REPORTS_SCREEN, "screens/TrainingReport",
                                                          "training-report");

} // namespace
