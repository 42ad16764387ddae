// The kinds of challenges: what would the manager like to prove?
#include "core/Translation.h"
#include "game/UI.h"
#include "profile/ChallengeController.h"
#include "ui/Screen.h"

#include <algorithm>

using Translation::GetText;

namespace {

// By what a kind asks for
constexpr const char* Icons[] = {"icons/league", "icons/up", "icons/heart", "icons/contcup",
                                 "icons/domesticcup"};

class ChallengeCategories : public Screen {
  public:
    using Screen::Screen;

    void Draw(const ScreenOptions&) override {
        screen["Title"].text(GetText("new-challenge"));
        screen["Back"].text(GetText("back")).onClick(UI::BackButton);
        const std::vector<ChallengeData> categories = ChallengeController::GetChallengeList();
        for (int index = 0; auto [card, category] : ui::rowsOf(screen["Categories"], categories)) {
            const std::vector<MainChallenge>& all = category.ChallengeList;
            const auto won = std::ranges::count_if(all, [](const MainChallenge& challenge) {
                return ChallengeController::GetBestCompletedTrophyForChallenge(challenge.ID)
                       > ChallengeTrophy::None;
            });
            card.picture(Icons[static_cast<int>(all.front().SubType)]);
            card["Title"].text(GetText(category.Title));
            card["Text"].text(GetText(category.Description));
            card["Won"]
                .text(GetText("challenges-won",
                              {{"Number", std::to_string(won)}, {"Total", std::to_string(all.size())}}))
                .value(double(won) / double(all.size()));
            card["Select"].text(GetText("select"));
            LeadsTo(card["Select"], Constants::CHALLENGE_PICKER_SCREEN, index++);
        }
    }
};

const ScreenIs<ChallengeCategories> challengeCategories(Constants::CHALLENGE_CATEGORY_SCREEN,
                                                        "screens/ChallengeCategories");
} // namespace
