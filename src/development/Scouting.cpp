#include "development/Scouting.h"

#include "career/Game.h"

void Scouting::DeleteCoachReports() {
    constexpr double daysOfSixMonths = 6 * 30.436875;
    const DateTime now = Game::instance->CurrentDate;
    CoachReports.removeIf(
        [&](int, const CoachReport& report) { return (now - report.dateend).days() > daysOfSixMonths; });
}
