#include "development/YouthManager.h"

#include "career/Game.h"
#include "club/Facilities.h"

#include <algorithm>
#include <array>

namespace {

constexpr int MonthsToFirstIntake = 6;

// By the academy's stars, 0 to 5
struct Range {
    int from;
    int to;
};
constexpr std::array<Range, 6> Ratings = {{{60, 62}, {60, 67}, {63, 72}, {68, 75}, {73, 78}, {77, 81}}};
constexpr std::array<Range, 6> Potentials = {{{63, 72}, {68, 78}, {77, 83}, {81, 88}, {86, 93}, {91, 98}}};

byte Draw(Range range) {
    return static_cast<byte>(range.from + Game::Rand.Int(range.to - range.from + 1));
}

} // namespace

bool YouthAcademy::IsPlayerInYouthAcademy(int playerID) {
    const std::vector<int>& players = Game::instance->g_youthManager->YouthPlayers;
    return std::ranges::find(players, playerID) != players.end();
}

byte YouthAcademy::GenerateYouthRating() {
    return Draw(Ratings.at(Facilities::GetUpgradeLevel(FacilitiesConstants::YOUTH_BASE_RATING)));
}

byte YouthAcademy::GenerateYouthPotential() {
    return Draw(Potentials.at(Facilities::GetUpgradeLevel(FacilitiesConstants::YOUTH_POTENTIAL)));
}

// The academy takes nobody in yet.
void YouthAcademy::ProcessYouthIntake() {}

void YouthAcademy::ClearYouthAcademy() {
    *Game::instance->g_youthManager = {};
    Game::instance->g_youthManager->NextYouthIntakeDate =
        Game::instance->CurrentDate.addMonths(MonthsToFirstIntake);
}
