// Ten seasons at a small English club that is built up: where it ends in the table, what stands on its
// grounds, and whether all the money that left the account stands in the books.   bench/run club [league]
// [seed] [seasons]
#include "world/Club.h"
#include "club/Facilities.h"
#include "club/ManagedClubProfile.h"
#include "competitions/Season.h"
#include "competitions/SeasonLog.h"
#include "driver/Career.h"
#include "persistence/CareerHistory.h"
#include "world/Accounts.h"
#include "world/Association.h"
#include "world/LeagueData.h"
#include "world/ManagedClub.h"
#include "world/StadiumData.h"

#include <algorithm>
#include <cstdio>
#include <cstdlib>

namespace {

// What the sheets say has changed the account. The weekly estimate of hospitality only stands on them.
double Booked(const std::vector<BalanceSheet>& sheets) {
    const BalanceSheet sum = Accounts::SumOf(sheets);
    return Accounts::TotalIncome(sum) - sum.Hospitality - Accounts::TotalExpenditure(sum);
}

// Money that has left the account in one press and stands on no sheet
double MissingAfter(double balance, double booked, DateTime seasonBefore) {
    const ManagedClub& club = Game::CurrentManagedClub();
    double entries = Booked(club.BalanceSheets) - booked;
    if (club.BalanceSheets.front().Date != seasonBefore) // the old sheets were closed
        entries += Booked(Game::instance->g_history->lastAccounts.BalanceSheets);
    return std::max(0.0, balance + entries - club.Balance);
}

void PrintSeason(const std::string& season, double missing) {
    const short club = Game::GetCurrentUserClubID();
    const SeasonLog* log = Season::FindSeasonLog(Game::GetCurrentUserClubAssociation(), season);
    const ManagedClubProfile& profile = *Game::instance->ManagedClubProfile;
    std::printf("%s  %2d  %8d  %6d  %7.1f  %6d ", season.c_str(), log ? log->GetFinalPlace(club) : 0,
                profile.GetClubSeasonTrophyCount(club, season), Club::GetAverageRating(club),
                Game::CurrentManagedClub().Balance / 1e6, StadiumData::GetSize(Club::GetStadiumDataID(club)));
    for (const int facility : {0, 1, 2, 4}) std::printf(" %2d", Facilities::GetFacilityLevel(facility));
    std::printf("  %7.0f  %s\n", missing, LeagueData::GetName(Club::GetLeagueDataId(club)).c_str());
}

} // namespace

int main(int count, char** arguments) {
    const int league = count > 1 ? std::atoi(arguments[1]) : 31;
    const int seed = count > 2 ? std::atoi(arguments[2]) : 1;
    const int seasons = count > 3 ? std::atoi(arguments[3]) : 10;
    driver::LoadWorld();
    std::vector<short> clubs = Game::instance->g_LeagueData.at(static_cast<short>(league)).ClubIDs;
    std::ranges::stable_sort(clubs, {}, [](short club) { return Club::GetAverageRating(club); });
    driver::StartCareer(clubs[clubs.size() / 2], seed);
    std::printf("%s\nseason     place trophies  rating  million   seats  zone youth training scouts  missing "
                " next league\n",
                Club::GetName(Game::GetCurrentUserClubID()).c_str());
    const ManagedClub& club = Game::CurrentManagedClub();
    for (int i = 0; i < seasons; ++i) {
        const int association = Game::GetCurrentUserClubAssociation();
        const std::string season = Association::GetCurrentSeasonID(association);
        const DateTime end =
            Association::GetSeasonStartDate(association, Season::GetNextSeasonID(season)).addDays(1);
        double missing = 0;
        while (Game::instance->CurrentDate < end) {
            const double balance = club.Balance, booked = Booked(club.BalanceSheets);
            const DateTime opened = club.BalanceSheets.front().Date;
            driver::Continue();
            missing += MissingAfter(balance, booked, opened);
        }
        PrintSeason(season, missing);
    }
}
