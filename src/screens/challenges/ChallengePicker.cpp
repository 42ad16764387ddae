// The challenges of one kind, each with its club; or those of them that were won.
#include "core/Translation.h"
#include "game/LoadingPanel.h"
#include "game/ModalController.h"
#include "game/StartUp.h"
#include "game/UI.h"
#include "online/AnalyticsLogger.h"
#include "screens/challenges/ChallengeCard.h"
#include "ui/Screen.h"
#include "ui/parts/SaveSlots.h"

#include <algorithm>

using Translation::GetText;

namespace {

ChallengeTrophy bestTrophy(const MainChallenge& challenge) {
    return ChallengeController::GetBestCompletedTrophyForChallenge(challenge.ID);
}
bool isWon(const MainChallenge& challenge) {
    return bestTrophy(challenge) > ChallengeTrophy::None;
}

class ChallengePicker : public Screen {
  public:
    using Screen::Screen;

    // Opened with the place of a category
    void Draw(const ScreenOptions& options) override {
        if (const int* place = options.get<int>()) chosen = *place;
        if (IsEntered()) {
            showsWon = false;
            AnalyticsLogger::LogEvent("visitChallengeScreen");
        }
        categories = ChallengeController::GetChallengeList();
        screen["Back"].text(GetText("back")).onClick(UI::BackButton);
        draw();
    }

  private:
    std::vector<ChallengeData> categories;
    int chosen = 0;
    bool showsWon = false;

    void draw() {
        for (int place = 0; auto [row, category] : ui::rowsOf(screen["Categories"], categories)) {
            row["Name"].text(GetText(category.Title));
            row.selected(place == chosen).onClick([this, place] {
                chosen = place;
                showsWon = false;
                draw();
            });
            ++place;
        }
        const ChallengeData& category = categories.at(static_cast<std::size_t>(chosen));
        screen["Title"].text(GetText(category.Title));
        screen["Text"].text(GetText(category.Description));
        screen["Completed"]
            .text(GetText("completed"))
            .shown(std::ranges::any_of(category.ChallengeList, isWon))
            .selected(showsWon)
            .onClick([this] {
                showsWon = !showsWon;
                draw();
            });
        drawChallenges(category);
    }

    void drawChallenges(const ChallengeData& category) {
        std::vector<MainChallenge> shown = category.ChallengeList;
        if (showsWon) std::erase_if(shown, std::not_fn(isWon));
        for (auto [row, challenge] : ui::rowsOf(screen["Challenges"], shown)) {
            const bool isDone = bestTrophy(challenge) == ChallengeTrophy::Gold;
            DrawChallengeCard(row, challenge);
            DrawChallengeTrophies(row["Trophies"], challenge, bestTrophy(challenge));
            row["Done"].text(GetText("completed")).shown(isDone);
            row["Start"]
                .text(GetText("take-control"))
                .shown(!isDone && !showsWon)
                .onClick([category, challenge] { begin(category, challenge); });
        }
    }

    static void begin(const ChallengeData& category, const MainChallenge& challenge) {
        if (LoadingPanel::Showing()) return; // tapped twice
        ModalController::ChooseSaveSlot(SaveKind::Challenge, [category, challenge] {
            ChallengeController::Prepare(category, challenge);
            Start(StartUp::StartCareer(challenge.ClubID));
        });
    }
};

const ScreenIs<ChallengePicker> challengePicker(Constants::CHALLENGE_PICKER_SCREEN,
                                                "screens/ChallengePicker");
} // namespace
