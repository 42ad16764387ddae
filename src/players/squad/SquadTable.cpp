#include "players/squad/SquadTable.h"

#include "core/Translation.h"
#include "development/Scouting.h"
#include "game/Game.h"
#include "players/Player.h"
#include "players/PlayerCareerStats.h"
#include "players/condition/PlayerStatusInfo.h"
#include "players/squad/PlayerSquad.h"
#include "world/Club.h"
#include "world/ManagedClub.h"

#include <algorithm>

namespace {

double SeasonFigure(int playerID, SortColumn column) {
    const StatContainer season = PlayerCareerStats::GetCurrentSeasonStats(playerID);
    switch (column) {
    case SortColumn::Appearances:
        return season.TotalApps();
    case SortColumn::Goals:
        return season.GetStat(StatType::Goal);
    case SortColumn::Assists:
        return season.GetStat(StatType::Assist);
    case SortColumn::MoM:
        return season.GetStat(StatType::MotM);
    case SortColumn::Yellow:
        return season.GetStat(StatType::Yellows);
    case SortColumn::Red:
        return season.GetStat(StatType::Reds);
    default:
        return season.GetAveragePerformance(0);
    }
}

double Figure(int playerID, SortColumn column) {
    switch (column) {
    case SortColumn::Position:
        return Player::GetPosition(playerID, true);
    case SortColumn::Number:
        return Player::GetSquadNo(playerID);
    case SortColumn::Rating:
        return Player::GetDisplayRating(playerID);
    case SortColumn::Potential:
        return Game::instance->g_scouting->GetOwnPlayerPotential(playerID).lowerPotential;
    case SortColumn::Age:
        return Player::GetAge(playerID);
    case SortColumn::Nationality:
        return Player::GetCountryDataID(playerID);
    case SortColumn::Condition:
        return Player::GetFitness(playerID);
    case SortColumn::Morale:
        return Player::GetMorale(playerID);
    case SortColumn::Chemistry: {
        const PlayerStatusInfo* status = Player::GetStatus(playerID);
        return status ? status->Cohesion.Total() : 0;
    }
    case SortColumn::Value:
        return Player::GetValue(playerID);
    case SortColumn::Wage:
        return Player::GetWages(playerID);
    case SortColumn::Contract:
        return Player::GetDaysRemainingOnContract(playerID);
    case SortColumn::Status:
        return static_cast<int>(Player::GetSquadStatus(playerID));
    case SortColumn::LineUp: {
        const auto& lineUp = Game::CurrentManagedClub().currentTactics.lineUp;
        return static_cast<double>(std::ranges::find(lineUp, playerID) - lineUp.begin());
    }
    case SortColumn::Appearances:
    case SortColumn::Goals:
    case SortColumn::Assists:
    case SortColumn::MoM:
    case SortColumn::AvgRating:
    case SortColumn::Yellow:
    case SortColumn::Red:
        return SeasonFigure(playerID, column);
    case SortColumn::Name: // these are texts
    case SortColumn::Info:
        break;
    }
    return 0;
}

// Reads each key once and keeps the order of equal ones.
template <class Key, class KeyOf, class Less>
void SortBy(std::vector<int>& players, KeyOf keyOf, Less less) {
    std::vector<std::pair<Key, int>> keyed;
    for (int id : players) keyed.emplace_back(keyOf(id), id);
    std::ranges::stable_sort(keyed, less, &std::pair<Key, int>::first);
    for (std::size_t i = 0; i < players.size(); ++i) players[i] = keyed[i].second;
}

} // namespace

std::vector<int> SquadTable::GetPlayers(short clubID, SquadTab tab) {
    std::vector<int> chosen;
    if (tab == SquadTab::LoanedOut) {
        chosen = Club::GetLoanedOutPlayers(clubID);
    } else if (const PlayerSquad* squad = Club::GetPlayers(clubID)) {
        std::ranges::copy_if(squad->players, std::back_inserter(chosen), [&](int id) {
            return Player::GetFirstTeam(id) == (tab == SquadTab::FirstTeam);
        });
    }
    Sort(chosen, SortColumn::Position, true, clubID);
    return chosen;
}

// Of figures one looks for the best first, of marks for those who have one, of anything else for the
// beginning.
bool SquadTable::BeginsWithMost(SortColumn column) {
    return column == SortColumn::Info || column == SortColumn::Rating || column == SortColumn::Potential
           || (column >= SortColumn::Condition && column <= SortColumn::Red);
}

void SquadTable::Sort(std::vector<int>& players, SortColumn column, bool ascending, short clubID) {
    if (column == SortColumn::Name || column == SortColumn::Info) {
        const auto text = [&](int id) {
            return column == SortColumn::Name ? Player::GetSurname(id)
                                              : Player::GetPlayerInfoString(id, clubID).text;
        };
        return SortBy<std::string>(players, text, [&](const std::string& a, const std::string& b) {
            return ascending ? Translation::Compare(a, b) < 0 : Translation::Compare(a, b) > 0;
        });
    }
    if (column == SortColumn::Position) Sort(players, SortColumn::Rating, false, clubID);
    SortBy<double>(
        players, [&](int id) { return Figure(id, column); },
        [&](double a, double b) { return ascending ? a < b : a > b; });
}
