// The running challenge: how far it has come. A page of the manager's screens, and a dialog on the first day.
#include "competitions/CompetitionText.h"
#include "competitions/Season.h"
#include "core/Phrases.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "screens/challenges/ChallengeCard.h"
#include "screens/challenges/ChallengeSeasons.h"
#include "ui/ModalStack.h"
#include "ui/Screen.h"
#include "world/LeagueData.h"

#include <algorithm>

using Translation::GetText;

namespace {

// What separates the medals
std::string describeMedals(const MainChallenge& challenge) {
    return GetText(challenge.SeasonLength == 1 ? "challenge-medals-short" : "challenge-medals");
}

class ChallengePage : public Screen {
  public:
    using Screen::Screen;

    void Draw(const ScreenOptions&) override {
        UsersChallenge& running = *Game::instance->UsersChallenge;
        if (!running.CurrentChallenge) return;
        running.CheckOptionalChallenges();
        const MainChallenge& challenge = *running.CurrentChallenge;
        DrawChallengeCard(screen, challenge);
        const int left =
            challenge.SeasonLength - challenge.GetEndSeasonsPlayed() + (Season::IsBetweenSeasons() ? 0 : 1);
        screen["Length"].text(Translation::Counted("seasons-left", std::max(1, left))); // a final may follow
        DrawOptionalProgress(screen["Progress"], challenge.OptionalChallenge.front());
        screen["Position"].text(Helpers::GetUsersPlaceText());
        screen["NoSeasons"].text(GetText("challenge-no-progress")).shown(challenge.History.empty());
        DrawChallengeSeasons(screen["Seasons"], challenge);
        DrawChallengeTrophies(screen["Trophies"], challenge, ChallengeTrophy::None);
        screen["Medals"].text(describeMedals(challenge));
    }
};

const ScreenIs<ChallengePage> challengePage(Constants::CHALLENGE_SCREEN, "screens/Challenge",
                                            "challenge-tab");

} // namespace

void ModalController::ShowChallengeModal() {
    const MainChallenge& challenge = *Game::instance->UsersChallenge->CurrentChallenge;
    ui::Element& dialog = DisplayModal("dialogs/Challenge", GetText(challenge.Title));
    DrawChallengeCard(dialog, challenge);
    dialog["Title"].text(GetText(challenge.Title));
    dialog["Medals"].text(describeMedals(challenge));
    dialog["Hint"].text(GetText("challenge-tooltip"));
    dialog["Continue"].text(GetText("continue")).onClick(CloseModal);
}
