// What each division lives on: a season at its weakest club, whose manager buys nobody and builds nothing.
//   bench/run economy [lines] [country ...]      with "lines" also what it comes from and goes to
#include "core/Balance.h"
#include "driver/Career.h"
#include "driver/GroundsManager.h"
#include "persistence/CareerHistory.h"
#include "world/Accounts.h"
#include "world/Club.h"
#include "world/CountryData.h"
#include "world/LeagueData.h"
#include "world/ManagedClub.h"

#include <algorithm>
#include <cstdio>

namespace {

// Set once from the arguments, before the first season is played.
bool ShowsLines = false;

// Returns ids and not references, so the list stays usable when main loads the world again for
// each division.
std::vector<int> LeaguesOf(const std::string& country) {
    std::vector<int> leagues;
    for (const auto& [id, league] : Game::instance->g_LeagueData) {
        if (CountryData::GetCode(league.AssociationID) == country) leagues.push_back(id);
    }
    return leagues;
}

// In thousands; the lowest balance is that of a day
void PrintSeasonOf(short club, int division) {
    driver::StartCareer(club, 1);
    const ManagedClub& own = Game::CurrentManagedClub();
    // Club::GetWages covers the players too, so the difference printed under "staff" is what
    // everyone else earns. Both are read before the first day is played.
    const int players = Club::GetPlayerWages(club), wages = Club::GetWages(club);
    double lowest = own.Balance;
    // A copy of the date, not a reference: the loop plays on until another season's sheet stands
    // in front, and only then does lastAccounts hold the season just played.
    const DateTime begun = own.BalanceSheets.front().Date;
    while (own.BalanceSheets.front().Date == begun) {
        driver::Continue();
        lowest = std::min(lowest, own.Balance);
    }
    const Accounts::EndedSeason& season = Game::instance->g_history->lastAccounts;
    const BalanceSheet sum = Accounts::SumOf(season.BalanceSheets);
    std::printf("%8d  %-28s %8.1f %8.1f %9.0f %9.0f %9.0f %9.0f %9.0f\n", division,
                Club::GetName(club).c_str(), players / 1e3, (wages - players) / 1e3,
                Accounts::TotalIncome(sum) / 1e3, Accounts::TotalExpenditure(sum) / 1e3,
                season.StartBalance / 1e3, lowest / 1e3, season.EndBalance / 1e3);
    if (!ShowsLines) return;
    for (const auto* lines : {&Accounts::Income, &Accounts::Expenditure}) {
        for (const Accounts::Line& line : *lines)
            std::printf("%8s  %-28s %8.0f\n", "", line.title, line.Of(sum) / 1e3);
    }
}

} // namespace

int main(int count, char** arguments) {
    std::vector<std::string> countries(arguments + 1, arguments + count);
    // Takes "lines" out wherever it stands among the arguments; what remains are country codes.
    ShowsLines = std::erase(countries, "lines") > 0;
    if (countries.empty()) countries = {"ENG", "SCO"};
    driver::LeavesGroundsAsTheyAre = true;
    Balance::InitConfigData(); // with a designer's values, if there are any
    for (const std::string& country : countries) {
        std::printf("%s, thousands\ndivision  %-28s  players    staff    income     spent    before    "
                    "lowest     after\n",
                    country.c_str(), "club");
        driver::LoadWorld();
        for (const int league : LeaguesOf(country)) {
            // The season of the previous division was played in this world, so each division gets
            // a new one. The reference to its league is taken only afterwards.
            driver::LoadWorld();
            const LeagueData& data = LeagueData::GetLeagueData(league);
            // The rating is just the projection: what comes back is the id of the club with the
            // lowest one, and the first such club if several are level.
            PrintSeasonOf(std::ranges::min(data.ClubIDs, {}, Club::GetAverageRatingPrecise), data.Division);
        }
    }
}
