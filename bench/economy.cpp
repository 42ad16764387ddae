// What each English division lives on: a season at its middle club.
#include "driver/Career.h"
#include "world/Club.h"
#include "world/LeagueData.h"
#include "world/ManagedClub.h"

#include <algorithm>
#include <cstdio>

namespace {

constexpr int Leagues[] = {28, 29, 30, 31, 32};

std::vector<short> ClubsByStrength(int league) {
    std::vector<short> clubs = Game::instance->g_LeagueData.at(league).ClubIDs;
    std::ranges::stable_sort(clubs, std::greater(), [](short club) { return Club::GetAverageRating(club); });
    return clubs;
}

} // namespace

int main() {
    std::puts("league  rating  wage a player  squad value  wages a week  income a week  balance before  "
              "after");
    for (const int league : Leagues) {
        driver::LoadWorld();
        const std::vector<short> clubs = ClubsByStrength(league);
        const short club = clubs[clubs.size() / 2];
        driver::StartCareer(club, 1);
        const ManagedClub& own = Game::CurrentManagedClub();
        const double before = own.Balance, value = Club::GetSquadValue(club);
        const int wages = Club::GetWages(club), average = Club::GetAverageWages(club);
        const int rating = Club::GetAverageRating(club);
        driver::PlayUntil(DateTime(2021, 6, 10));
        const double weeks = (Game::instance->CurrentDate - Game::instance->StartDate).totalDays() / 7;
        std::printf("%6d %7d %14d %12.0f %13d %14.0f %15.0f %10.0f\n", league, rating, average, value, wages,
                    Game::instance->getIncome() / weeks, before, own.Balance);
    }
}
