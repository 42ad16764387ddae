#include "ui/parts/ProspectRow.h"

#include "core/PositionText.h"
#include "core/RGYBCode.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "profile/ChallengeController.h"
#include "ui/ImageController.h"
#include "ui/parts/PlayerFigures.h"
#include "world/Club.h"

#include <algorithm>

using Translation::GetText;

void ProspectRow::SetWho(ui::Element& row, int playerID) {
    const int position = Player::GetPosition(playerID, true);
    row["Position"]
        .text(Helpers::GetPlayerPositionString(position))
        .colour(Helpers::GetPositionColour(position));
    row["Flag"].picture(ImageController::Flag(Player::GetCountryDataID(playerID)));
    row["Name"].text(Player::GetName(playerID, true));
    row["Age"].text(Player::GetAge(playerID));
}

void ProspectRow::SetDevelopment(ui::Element& row, int playerID) {
    constexpr int arrows[] = {9, 5, 1}; // rising, at his peak, past it
    row["Development"].picture(
        ImageController::Morale(arrows[static_cast<int>(Player::GetRatingState(playerID))]));
}

bool ProspectRow::IsPotentialSecret() {
    return ChallengeController::HasChallengeLimitation(ChallengeLimitations::HidePotential);
}

bool ProspectRow::HasPotential(int playerID) {
    return Player::GetRatingState(playerID) == PlayerRatingState::INCREASING && !IsPotentialSecret();
}

void ProspectRow::SetPotential(ui::Element& row, int playerID, int lower, int higher) {
    constexpr int Highest = 99;
    const int now = std::min(Player::GetDisplayRating(playerID), Highest);
    Helpers::SetPlayerRatingAndColour(row["Lower"], std::clamp(lower, now, Highest));
    Helpers::SetPlayerRatingAndColour(row["Higher"], std::clamp(higher, now, Highest));
}

std::string ProspectRow::DescribeChemistry(int playerID, RGYBCompatibility fit) {
    constexpr const char* sentences[] = {"high-squad-chemistry-2", "medium-squad-chemistry-2",
                                         "low-squad-chemistry-2"};
    return GetText(sentences[static_cast<int>(fit)],
                   {{"Player Name", Player::GetSurname(playerID)},
                    {"Club Name", Club::GetName(Game::GetCurrentUserClubID())}});
}
