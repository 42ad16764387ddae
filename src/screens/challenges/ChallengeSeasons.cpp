#include "screens/challenges/ChallengeSeasons.h"

#include "competitions/Season.h"
#include "game/Game.h"
#include "ui/ImageController.h"
#include "world/Club.h"

#include <fmt/format.h>

namespace {
// "2020/21", or "2020" where a season is played within the year
std::string NameOf(int endYear) {
    const std::string present = Season::GetCurrentSeasonID();
    const bool isWithinOneYear = Season::GetStartYear(present) == Season::GetEndYear(present);
    return isWithinOneYear ? std::to_string(endYear) : fmt::format("{}/{:02}", endYear - 1, endYear % 100);
}
} // namespace

void DrawChallengeSeasons(ui::Element& list, const MainChallenge& challenge) {
    const int present = Club::GetLeagueDataId(Game::GetCurrentUserClubID());
    for (auto [row, season] : ui::rowsOf(list, challenge.History)) {
        row["Season"].text(NameOf(season.EndYear));
        row["Result"].text(challenge.GetProgressString(season));
        row["Picture"].picture(ImageController::League(season.LeagueID ? season.LeagueID : present));
    }
}
