// The training week: its sessions, what they bring, and the run itself.
#include "club/Facilities.h"
#include "club/FacilityManager.h"
#include "core/Phrases.h"
#include "core/TrainingConfig.h"
#include "core/Translation.h"
#include "development/Training.h"
#include "game/Game.h"
#include "game/LoadingPanel.h"
#include "game/UI.h"
#include "online/AnalyticsLogger.h"
#include "platform/Routine.h"
#include "screens/facilities/GroundsBar.h"
#include "screens/training/TrainingActions.h"
#include "ui/Screen.h"
#include "ui/SideMenu.h"

#include <fmt/format.h>

#include <array>

using namespace Constants;
using Translation::GetText;

namespace {

struct Drill {
    TrainingSession session;
    const char* icon;
};
constexpr std::array<Drill, 6> Drills = {{{TrainingSession::ATTACKING, "icons/drill-attacking"},
                                          {TrainingSession::DEFENDING, "icons/drill-defending"},
                                          {TrainingSession::GOALKEEPING, "icons/drill-goalkeeping"},
                                          {TrainingSession::PHYSICAL, "icons/drill-physical"},
                                          {TrainingSession::TECHNICAL, "icons/drill-technical"},
                                          {TrainingSession::TACTICAL, "icons/tactics"}}};

const char* iconOf(TrainingSession session) {
    const auto drill = std::ranges::find(Drills, session, &Drill::session);
    return drill == Drills.end() ? "" : drill->icon;
}

TrainingManager& Plan() {
    return *Game::instance->g_trainingManager;
}

class TrainingDrillScreen : public Screen {
  public:
    using Screen::Screen;

    void Draw(const ScreenOptions& options) override {
        TurnToGrounds(FacilityManager::Training);
        run.StopAll();
        if (IsEntered()) AnalyticsLogger::LogEvent("trainingvisited");
        Plan().SetDrillsAvailable();
        if (Plan().HasTraitSlot() && Plan().ManagerTraitSession == TrainingSession::LOCKED)
            Plan().ManagerTraitSession = TrainingSession::AVAILABLE;
        drawPlan();
        const auto* done = options.get<TrainingRunStackOpts>();
        if (done && !UI::GoingBack()) Start(playRun(*done), run);
    }

    void Leave() override {
        run.StopAll();
        screen["Playing"].shown(false);
    }

  private:
    RoutineOwner run;

    void drawPlan() {
        screen["Playing"].shown(false);
        drawDrills();
        drawSlots();
        drawEffects();
        DrawTrainingActions(screen["Actions"]);
    }

    void tell(const char* refusal) {
        if (!refusal) return drawPlan();
        const std::string text = GetText(refusal, {{"Amount", std::to_string(TrainingConfig::SessionLimit)}});
        const bool isWaiting = !Plan().IsTrainingAvailable();
        UI::ShowToast(isWaiting ? Translation::Titled(refusal, Plan().GetDaysToNextTraining()) : text);
    }

    void drawDrills() {
        for (auto [row, drill] : ui::rowsOf(screen["Drills"], Drills)) {
            const TrainingSession session = drill.session;
            row["Icon"].picture(drill.icon);
            row["Name"].text(Training::GetSessionName(session));
            row["Effect"].text("+" + Translation::Percent(Training::GetSessionIncrease(session)));
            row["Fitness"].text("+" + Translation::Percent(Training::GetSessionFitnessIncrease(session)));
            row["Stars"].value(Facilities::GetUpgradeLevel(Training::GetSessionConstant(session)));
            row.onClick([this, session] { tell(Plan().AddSession(session)); });
        }
    }

    // The basic training, seven slots, and one that a trait opens
    void drawSlots() {
        ui::Element& slots = screen["Slots"];
        slots.rows(TrainingManager::NumSlots + 2);
        fillSlot(slots.child(0), "icons/training", GetText("basic-training"));
        for (int i = 0; i < TrainingManager::NumSlots; ++i) drawSlot(slots.child(i + 1), i);
        drawTraitSlot(slots.child(TrainingManager::NumSlots + 1));
    }

    static void fillSlot(ui::Element& slot, const char* icon, const std::string& text, bool isLocked = false,
                         std::function<void()> whenTapped = {}) {
        slot["Icon"].picture(icon).shown(*icon != '\0');
        slot["Name"].text(text);
        slot.enabled(!isLocked).selected(false).onClick(std::move(whenTapped));
    }

    void drawSlot(ui::Element& slot, int place) {
        const TrainingSession session = Plan().Sessions[place];
        if (place >= Plan().GetSessionCap()) {
            fillSlot(slot, "icons/lock",
                     GetText("level-number", {{"Number", std::to_string(levelThatOpens(place))}}), true);
        } else if (session < TrainingSession::ATTACKING) {
            fillSlot(slot, "", GetText("empty"));
        } else {
            fillSlot(slot, iconOf(session), Training::GetSessionName(session), false,
                     [this, place] { tell(Plan().RemoveSession(place)); });
        }
    }

    static int levelThatOpens(int place) {
        constexpr int HighestLevel = 10;
        int level = 1;
        while (level < HighestLevel
               && Facilities::GetUpgradeIncrease(FacilitiesConstants::TRAINING_DRILLS, level) <= place)
            ++level;
        return level;
    }

    void drawTraitSlot(ui::Element& slot) {
        const TrainingSession session = Plan().ManagerTraitSession;
        if (!Plan().HasTraitSlot())
            return fillSlot(slot, "icons/lock", GetText("unlock-with-manager-trait"), true);
        const int weight = Plan().GetTraitSessionWeight();
        const std::string times = weight > 1 ? fmt::format(" ×{}", weight) : "";
        if (session < TrainingSession::ATTACKING) {
            fillSlot(slot, "", GetText("mantype-train") + times);
        } else {
            fillSlot(slot, iconOf(session), Training::GetSessionName(session) + times, false,
                     [this] { tell(Plan().RemoveTraitSession()); });
        }
    }

    void drawEffects() {
        const TrainingManager::SessionAmounts amounts = Plan().GetIncreaseAmounts();
        for (auto [row, drill] : ui::rowsOf(screen["Effects"], Drills)) {
            const int type = static_cast<int>(drill.session) - static_cast<int>(TrainingSession::ATTACKING);
            const float gain =
                Training::GetSessionIncrease(drill.session) * static_cast<float>(amounts[type]);
            row["Name"].text(Training::GetSessionName(drill.session));
            row["Value"].text("+" + Translation::Percent(gain));
            row.selected(gain > 0);
        }
        screen["Injuries"].text(Translation::Percent(Training::GetDailyInjuryRisk()));
        constexpr double MostFitness = 10;
        const int fitness = Plan().IsTrainingAvailable() ? Plan().GetFitnessIncrease() : 0;
        screen["Fitness"].text("+" + Translation::Percent(fitness)).value(fitness / MostFitness);
    }

    // The run is over and saved: this only shows it.
    Routine playRun(TrainingRunStackOpts done) {
        constexpr double SecondsOfSession = 1;
        screen["Playing"].shown(true);
        ui::Element& slots = screen["Slots"];
        for (int i = 0; i < slots.count(); ++i) {
            ui::Element& slot = slots.child(i);
            if (!slot.enabled() || !slot["Icon"].shown()) continue;
            slot.selected(true);
            co_await Seconds(SecondsOfSession);
        }
        // He may be on his way elsewhere.
        co_await Until([] { return !SideMenu::Showing() && !LoadingPanel::IsCareerAtWork(); });
        UI::ChangeScreen(TRAINING_REPORTS_SCREEN, done);
    }
};

const ScreenIs<TrainingDrillScreen> trainingDrillScreen(TRAINING_DRILLS_SCREEN, "screens/TrainingDrills",
                                                        "training-drills");

} // namespace
