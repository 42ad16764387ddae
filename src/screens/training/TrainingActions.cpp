#include "screens/training/TrainingActions.h"

#include "core/Phrases.h"
#include "core/Translation.h"
#include "development/Training.h"
#include "game/Game.h"
#include "game/ModalController.h"
#include "game/UI.h"
#include "persistence/SaveGame.h"
#include "shop/AdsController.h"

using Translation::GetText;

namespace {

void show(TrainingRun::Report report) {
    UI::ChangeScreen(Constants::TRAINING_DRILLS_SCREEN, TrainingRunStackOpts{std::move(report)});
}

void start() {
    if (!Game::instance->g_trainingManager->HasDrillBeenSelected())
        return UI::ShowToast(GetText("select-training-drills"));
    TrainingRun::Report report = TrainingRun::Run();
    SaveGame::SaveData();
    show(std::move(report));
}

} // namespace

void DrawTrainingActions(ui::Element& actions) {
    const TrainingManager& manager = *Game::instance->g_trainingManager;
    const bool isDue = manager.IsTrainingAvailable();
    actions["Start"].text(GetText("start-training")).shown(isDue).onClick(start);
    actions["Wait"]
        .text(Translation::Titled("days-until-next-training", manager.GetDaysToNextTraining()))
        .shown(!isDue);
    actions["Again"].text(GetText("run-training-again")).shown(!isDue);
    const int credits = manager.TrainingCreditCost;
    actions["Credits"].text(credits).shown(!isDue).onClick([credits] {
        ModalController::AskForCredits(GetText("run-training-again"), credits, GetText("start-training"),
                                       [] { TrainingRun::Buy(show); });
    });
    actions["Video"]
        .text(GetText("get-free"))
        .shown(!isDue && !manager.UsedRewardAd && AdsController::IsRewardVideoAvailable())
        .onClick([] { TrainingRun::Earn(show); });
}
