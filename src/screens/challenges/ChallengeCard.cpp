#include "screens/challenges/ChallengeCard.h"

#include "core/Translation.h"
#include "ui/ImageController.h"
#include "world/Club.h"

using Translation::GetText;

namespace {
struct Medal {
    ChallengeTrophy trophy;
    const char* picture;
};
constexpr Medal Medals[] = {{ChallengeTrophy::Bronze, "icons/bronze"},
                            {ChallengeTrophy::Silver, "icons/silver"},
                            {ChallengeTrophy::Gold, "icons/gold"}};
} // namespace

void DrawChallengeCard(ui::Element& card, const MainChallenge& challenge) {
    card["Badge"].picture(ImageController::Club(challenge.ClubID));
    card["Club"].text(Club::GetName(challenge.ClubID));
    card["Title"].text(GetText(challenge.Title));
    card["Goal"].text(challenge.GetDescriptionString());
    card["Optional"].text(challenge.OptionalChallenge.front().GetDescription());
    card["Rule"].text(challenge.Limitation.GetLimitationDescription());
    card["Length"].text(challenge.GetSeasonLengthString());
    card["Difficulty"].value(2 * challenge.Difficulty - 1); // of five stars
}

void DrawOptionalProgress(ui::Element& bar, const OptionalChallenge& optional) {
    bar.text(optional.GetProgress())
        .value(optional.GetShare())
        .selected(optional.Completed)
        .set("isLimit", optional.IsLimit());
}

// A short challenge has no bronze.
void DrawChallengeTrophies(ui::Element& list, const MainChallenge& challenge, ChallengeTrophy won) {
    std::vector<Medal> offered;
    for (const Medal& each : Medals) {
        if (!ChallengeController::RewardIDOf(challenge, each.trophy).empty()) offered.push_back(each);
    }
    for (auto [row, each] : ui::rowsOf(list, offered)) {
        const ChallengeReward* reward =
            ChallengeController::GetReward(ChallengeController::RewardIDOf(challenge, each.trophy));
        row.picture(each.picture).selected(won >= each.trophy);
        row["Credits"].text(reward ? "+" + std::to_string(reward->Credits) : "");
        row["Boosts"].text(reward ? "+" + std::to_string(reward->Boosts) : "");
    }
}
