#include "competitions/leagues/ChosenLeague.h"

#include "competitions/FixtureHelper.h"
#include "competitions/Season.h"
#include "game/Game.h"
#include "players/Player.h"
#include "players/squad/PlayerSquad.h"
#include "world/Association.h"
#include "world/Club.h"
#include "world/LeagueData.h"

#include <algorithm>

namespace {

const LeagueData& DataOf(const ChosenLeague& league) {
    return Game::instance->g_LeagueData.at(league.LeagueDataID);
}

// Clubs in the order of the table, from a place that is counted from 0.
std::vector<short> ClubsFrom(int leagueId, int first, int count) {
    const ChosenLeague* league = Game::instance->g_season->GetLeague(leagueId);
    std::vector<short> clubs;
    for (int place = first; league && place < first + count; ++place)
        clubs.push_back(static_cast<short>(league->GetClubAtPos(place)));
    return clubs;
}

struct TieResult {
    short winner, loser;
};

// Of a tie whose second leg is played; the shoot-out decides what goals don't.
TieResult ResultOf(const std::vector<FixtureRef>& legs) {
    const FixtureRef second = legs.at(1);
    const Fixture2LegHelper tie{second};
    if (tie.homeInLeg1OverallAggregate() != tie.awayInLeg1OverallAggregate())
        return {tie.winningClub(), tie.losingClub()};
    const bool homeWins = second->penalty[0] > second->penalty[1];
    return {second->clubId[!homeWins], second->clubId[homeWins]};
}

} // namespace

int ChosenLeague::AssocID() const {
    return DataOf(*this).AssociationID;
}
int ChosenLeague::Division() const {
    return DataOf(*this).Division;
}
int ChosenLeague::NumClubs() const {
    return DataOf(*this).NumTeams;
}
int ChosenLeague::NumMatches() const {
    return DataOf(*this).NumRounds * (NumClubs() - 1);
}

// --- The table

int ChosenLeague::GetClubAtPos(int pos) const {
    return pos >= 0 && pos < MaxClubs ? ClubID[ClubIX[pos]] : -1;
}

int ChosenLeague::GetClubIDIndex(int clubID) const {
    const auto club = std::ranges::find(ClubID, clubID);
    return club == ClubID.end() ? -1 : static_cast<int>(club - ClubID.begin());
}

int ChosenLeague::GetLeaguePositionOfClub(int clubID) const {
    const int index = GetClubIDIndex(clubID);
    const auto place = std::ranges::find(ClubIX, index);
    return index < 0 || place == ClubIX.end() ? -1 : static_cast<int>(place - ClubIX.begin()) + 1;
}

int ChosenLeague::GetNumGamesPlayed(int clubID) const {
    return GamesPld.at(GetClubIDIndex(clubID));
}
const std::string& ChosenLeague::GetClubForm(int clubID) const {
    return Form.at(GetClubIDIndex(clubID));
}
int ChosenLeague::GetPointsFromLast6Games(int clubID) const {
    return GetPointsFromForm(GetClubForm(clubID));
}
int ChosenLeague::GetPointsFromForm(const std::string& form) {
    return static_cast<int>(3 * std::ranges::count(form, 'W') + std::ranges::count(form, 'D'));
}

void ChosenLeague::GeneratePredictedLeagueStandings() {
    PredictedStandings.clear();
    for (short club : ClubID) {
        if (club != 0) PredictedStandings.push_back({club, Club::GetAverageRating(club)});
    }
    std::ranges::stable_sort(PredictedStandings, std::greater{}, &ClubRating::Rating);
}

int ChosenLeague::GetPredictedLeaguePosition(int clubID) const {
    const auto club = std::ranges::find(PredictedStandings, clubID, &ClubRating::ClubID);
    return club == PredictedStandings.end() ? 0 : static_cast<int>(club - PredictedStandings.begin()) + 1;
}

short ChosenLeague::GetCurrentTopClub(int leagueID) {
    const ChosenLeague* league = Game::instance->g_season->GetLeague(leagueID);
    return static_cast<short>(league ? league->GetClubAtPos(0) : 0);
}

int ChosenLeague::GetNumTeams(int leagueId) {
    const LeagueData* league = LeagueData::GetLeague(leagueId);
    return league ? league->NumTeams : 20;
}

// --- Play-offs

std::vector<short> ChosenLeague::GetPromotionPlayoffTeams(int leagueId) {
    const LeagueData& league = LeagueData::GetLeagueData(leagueId);
    return ClubsFrom(leagueId, league.NumPromoted - 1, league.NumPlayoffPromoted);
}
std::vector<short> ChosenLeague::GetRelegationPlayoffTeams(int leagueId) {
    const LeagueData& league = LeagueData::GetLeagueData(leagueId);
    return ClubsFrom(leagueId, league.NumTeams - league.NumRelegated - 1, league.NumPlayoffRelegated);
}

short ChosenLeague::GetPromotionPlayoffAggWinner(FixtureRef fixture) {
    return ResultOf(Game::instance->g_season->Schedule.GetPromotionPlayoffPlayedLegs(fixture->competitionid,
                                                                                     fixture->homeClubId()))
        .winner;
}
short ChosenLeague::GetRelegationPlayoffAggLoser(FixtureRef fixture) {
    return ResultOf(Game::instance->g_season->Schedule.GetRelegationPlayoffPlayedLegs(fixture->competitionid,
                                                                                      fixture->homeClubId()))
        .loser;
}

// --- Its clubs and players

std::vector<std::pair<short, int>> ChosenLeague::GetClubsByValue(int leagueID) {
    const LeagueData& league = LeagueData::GetLeagueData(leagueID);
    std::vector<std::pair<short, int>> clubs;
    for (short club : Association::GetClubList(league.AssociationID)) {
        if (Club::GetDivision(club) + 1 != league.Division) continue;
        int value = 0;
        for (int id : Club::GetPlayers(club)->players) value += toInt(Player::GetValue(id));
        clubs.emplace_back(club, value);
    }
    std::ranges::stable_sort(clubs, std::greater{}, &std::pair<short, int>::second);
    return clubs;
}

LeagueFinances ChosenLeague::GetClubsByProfits(int leagueID) {
    const std::vector<short>& league = LeagueData::GetLeagueData(leagueID).ClubIDs;
    const std::vector<int> homeMatches = Club::CountHomeMatches(league);
    std::vector<std::pair<short, double>> clubs;
    for (std::size_t i = 0; i < league.size(); ++i)
        clubs.emplace_back(league[i], Club::GetSeasonProfits(league[i], false, homeMatches[i]));
    std::ranges::stable_sort(clubs, std::greater{}, &std::pair<short, double>::second);
    LeagueFinances finances;
    for (const auto& [club, profit] : clubs) finances.keyValues[club] = profit;
    return finances;
}

std::vector<int> ChosenLeague::BuildAllPlayersList() const {
    return PlayerSquad::PlayersOf(ClubsFrom(LeagueDataID, 0, NumClubs()));
}
