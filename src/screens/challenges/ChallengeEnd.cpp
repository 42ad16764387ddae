// The end of a challenge: a scene in the stadium, then what it was worth, then the way back to the menu.
#include "core/Money.h"
#include "core/Translation.h"
#include "game/AudioController.h"
#include "game/Game.h"
#include "game/LoadingPanel.h"
#include "game/StartUp.h"
#include "game/UI.h"
#include "online/AnalyticsLogger.h"
#include "online/CustomerDataController.h"
#include "online/NotificationController.h"
#include "online/ServerRequest.h"
#include "persistence/SaveGame.h"
#include "screens/challenges/ChallengeCard.h"
#include "screens/challenges/ChallengeScene.h"
#include "screens/challenges/ChallengeSeasons.h"
#include "ui/Screen.h"
#include "ui/Stage.h"

#include <fmt/format.h>

#include <array>
#include <memory>

using Translation::GetText;

namespace {

constexpr std::array TrophyNames = {"None", "Bronze", "Silver", "Gold"};
constexpr std::array Pictures = {"", "icons/bronze", "icons/silver", "icons/gold"};

const MainChallenge& Ended() {
    return *Game::instance->UsersChallenge->CurrentChallenge;
}

// The best that he has ever won in it
ChallengeTrophy trophyOf(const MainChallenge& challenge) {
    return challenge.Won ? ChallengeController::GetBestCompletedTrophyForChallenge(challenge.ID)
                         : ChallengeTrophy::None;
}

void SendChallengeEndEvent(const MainChallenge& challenge, ChallengeTrophy trophy) {
    constexpr std::array Kinds = {"WinLeague_", "Promotion_", "Relegation_", "ContinentalWin_", "Trophies_"};
    AnalyticsLogger::LogEvent(
        "challengeEnd", {{"endType", challenge.Won ? "pass" : "fail"},
                         {"completionLevel", TrophyNames[static_cast<std::size_t>(trophy)]},
                         {"challengeType", Kinds[static_cast<std::size_t>(challenge.SubType)]
                                               + std::to_string(challenge.Difficulty)},
                         {"challengeDuration", fmt::format("seasons_{}", challenge.GetSeasonAmount())}});
}

// Behind the screens
ui::Element& Stadium() {
    ui::Element& stage = ui::stage();
    ui::Element& stadium = stage["ChallengeScene"].look("match/ChallengeScene");
    stadium.moveTo(0);
    return stadium;
}

class ChallengeEnd : public Screen {
  public:
    using Screen::Screen;

    void Draw(const ScreenOptions&) override {
        if (scene || !Game::instance->UsersChallenge->HasEnded()) return;
        const MainChallenge& challenge = Ended();
        UI::ClearStack(); // there is no way back into the career
        drawResult(challenge);
        screen["Skip"].shown(true).onClick([this] { showResult(); });
        screen["Result"].shown(false);
        screen["Continue"].text(GetText("return-to-menu")).onClick([this] { goBack(); });
        isPrizeHere = !challenge.Won;
        if (challenge.Won) askForReward(challenge);
        Start(playScene(), routines);
    }

    void Leave() override {
        if (!scene) return;
        routines.StopAll();
        Stadium().shown(false);
        scene.reset();
        AudioController::LoadBackgroundMusic(AudioController::MENU_BACKGROUND);
    }

  private:
    std::unique_ptr<ChallengeScene> scene;
    bool isPrizeHere = false; // the server may be out of reach
    RoutineOwner routines;    // before the scene that they show goes

    void drawResult(const MainChallenge& challenge) {
        const ChallengeTrophy trophy = trophyOf(challenge);
        DrawChallengeCard(screen, challenge);
        screen["Outcome"]
            .text(GetText(challenge.Won ? "completed-challenge" : "failed-challenge"))
            .selected(challenge.Won);
        screen["Banner"]
            .text(GetText("going-up-banner"))
            .shown(challenge.Won && challenge.SubType == ChallengeSubType::Promotion);
        screen["Trophy"].picture(Pictures[static_cast<std::size_t>(trophy)]).shown(challenge.Won);
        screen["Consolation"].text(GetText("challenge-lost-text")).shown(!challenge.Won);
        const ChallengeReward* reward =
            ChallengeController::GetReward(ChallengeController::RewardIDOf(challenge, trophy));
        screen["Reward"].shown(challenge.Won && reward);
        if (reward) {
            screen["Reward/Credits"].text("+" + std::to_string(reward->Credits));
            screen["Reward/Boosts"].text("+" + std::to_string(reward->Boosts));
        }
        DrawOptionalProgress(screen["Progress"], challenge.OptionalChallenge.front());
        DrawChallengeSeasons(screen["Seasons"], challenge);
    }

    // Who has had it already gets nothing more, and sees no figures.
    void askForReward(const MainChallenge& challenge) {
        const std::string code = ChallengeController::RewardIDOf(challenge, trophyOf(challenge));
        ServerRequest::Post("GiveIngameReward", {{"rewardcode", code}},
                            [this, here = screen.handle()](const ServerRequest::Json& reply) {
                                const bool isGiven = ServerRequest::Succeeded(reply);
                                if (isGiven) CustomerDataController::UpdateCustomerData(reply);
                                if (!here) return;
                                if (!isGiven) screen["Reward"].shown(false);
                                isPrizeHere = true;
                            });
    }

    Routine playScene() {
        constexpr double longestStep = 0.25;
        const MainChallenge& challenge = Ended();
        const bool isSupporters = challenge.SubType == ChallengeSubType::Promotion
                                  || challenge.SubType == ChallengeSubType::Relegation;
        scene = std::make_unique<ChallengeScene>(!challenge.Won ? ChallengeCutScene::Failed
                                                 : isSupporters ? ChallengeCutScene::Supporters
                                                                : ChallengeCutScene::Trophy);
        Stadium().shown(true);
        AudioController::LoadBackgroundMusic(AudioController::CHALLENGE);
        constexpr double longest = 60; // seconds; whoever sits longer sees a still picture
        const double begin = Scheduler::Time();
        for (double last = begin; last < begin + longest;) {
            co_await NextFrame();
            const double now = Scheduler::Time();
            scene->Update(static_cast<float>(std::min(now - last, longestStep)));
            last = now;
            if (scene->IsOver() && screen["Skip"].shown()) showResult();
        }
    }

    void showResult() {
        screen["Skip"].shown(false);
        screen["Result"].shown(true);
    }

    // Whoever goes without his prize finds the challenge in its slot, and is given it when he comes again.
    void goBack() {
        if (LoadingPanel::Showing()) return; // tapped twice
        isPrizeHere ? close() : SaveGame::SaveData();
        StartUp::ExitGame();
    }

    static void close() {
        const MainChallenge& challenge = Ended();
        const ChallengeTrophy trophy = trophyOf(challenge);
        ManagerHistory::AddChallengeCompleted(trophy);
        SendChallengeEndEvent(challenge, trophy);
        NotificationController::CancelScheduledNotifications();
        SaveGame::DeleteSaveGame(SaveGame::currentSlot);
        SaveGame::currentSlot = -1;
        ChallengeController::CheckWins(); // on a full disk there is room for the medal now
    }
};

const ScreenIs<ChallengeEnd> challengeEnd(Constants::CHALLENGE_END_SCREEN, "screens/ChallengeEnd",
                                          "challenge-tab");
} // namespace
