/*
 * Derives a league's average prices and payments from its clubs' wages, and renews the stored club
 * profits when their scheduled date has come.
 */
#include "world/LeagueFinances.h"

#include "competitions/leagues/ChosenLeague.h"
#include "core/Numbers.h"
#include "game/Game.h"
#include "world/Club.h"
#include "world/Economy.h"
#include "world/LeagueData.h"

#include <algorithm>

LeagueEconomy::LeagueEconomy(short clubID) {
    const int leagueID = Club::GetLeagueDataId(clubID);
    const LeagueData* league = LeagueData::GetLeague(leagueID);
    if (!league) return;
    int wages = 0;
    for (short club : league->ClubIDs) wages += Club::GetWages(club);
    // With wages of 2,000,000, 20 teams, 2 rounds and an attendance of 20,000, half the wages over
    // 10 matches makes a ticket price of 5; TV money is 50,000 and the pot 28,000,000.
    const int half = toInt(static_cast<float>(wages) * 0.5f), teams = league->NumTeams;
    AveAttendance = Economy::CalcLeagueAveAttendance(leagueID);
    const int spectators = teams / 2 * AveAttendance;
    AveTicketPrice = spectators == 0 ? 0 : half / spectators;
    WeeklyTVMoney = teams == 0 ? 0 : half / teams;
    PrizeMoneyPot = toInt(teams * league->NumRounds / 40.0 * (wages * 14.0));
}

void LeagueFinancesController::UpdateLeagueFinances() {
    Game& game = *Game::instance;
    for (auto& [league, date] : game.g_LeagueFinanceSchedule) {
        if (date > game.CurrentDate) continue;
        game.g_LeagueFinances[league] = ChosenLeague::GetClubsByProfits(league);
        // Counts from the old date, not from today, which keeps the leagues' spacing.
        date = date.addYears(1);
    }
}
