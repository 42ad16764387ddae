// What a club earns, pays and is worth, and how many people follow it.
#include "core/Numbers.h"
#include "game/Game.h"
#include "players/Player.h"
#include "players/squad/PlayerSquad.h"
#include "world/Club.h"
#include "world/Economy.h"
#include "world/LeagueData.h"
#include "world/ManagedClub.h"
#include "world/StadiumData.h"

#include <algorithm>
#include <cmath>
#include <functional>

namespace {

template <class T, class Value>
T SumOfSquad(short club, Value value) {
    T sum = 0;
    if (const PlayerSquad* squad = Club::GetPlayers(club)) {
        for (int id : squad->players) sum += static_cast<T>(value(id));
    }
    return sum;
}

double Power(float base, float reference, double exponent) {
    return std::pow(static_cast<double>(base / reference), exponent);
}

} // namespace

int Club::GetPlayerWages(short clubid) {
    return SumOfSquad<int>(clubid, Player::GetWages);
}

// The staff grows with the squad that it looks after.
int Club::GetStaffWages(short clubID) {
    return GetPlayerWages(clubID) / 3;
}

int Club::GetWages(short clubID) {
    return GetPlayerWages(clubID) + GetStaffWages(clubID);
}

int Club::GetAverageWages(short clubid) {
    const int players = GetNumPlayers(clubid);
    return players == 0 ? 0 : toInt(roundHalfEven(static_cast<double>(GetPlayerWages(clubid)) / players));
}

std::vector<int> Club::GetTop5Earners(short clubid) {
    std::vector<int> players = GetPlayers(clubid)->players;
    std::ranges::stable_sort(players, std::greater{}, Player::GetWages);
    if (players.size() > 5) players.resize(5);
    return players;
}

double Club::GetSquadValue(short clubid) {
    return SumOfSquad<double>(clubid, Player::GetValue);
}
float Club::GetAverageSquadValue(short clubID) {
    const int players = GetNumPlayers(clubID);
    return players == 0 ? 0 : SumOfSquad<float>(clubID, Player::GetValue) / static_cast<float>(players);
}

int Club::GetTakeoverPrice(short clubid) {
    const float league = static_cast<float>(LeagueData::GetRating(GetLeagueDataId(clubid)));
    const float ours = GetAverageRatingPrecise(Game::GetCurrentUserClubID());
    return toInt(Power(GetAverageRating(clubid), 99, 5) * (Power(league, 99, 4) * 1000)
                 * static_cast<double>(GetAverageRatingPrecise(clubid) / ours));
}

double Club::GetSeasonProfits(short clubid, bool viewIncome, int homeMatches) {
    const double wages = GetPlayerWages(clubid);
    const int matches = homeMatches == 0 ? 20 : homeMatches;
    const int gate = Economy::CalcClubTicketPrice(clubid, true) * GetAttendance(clubid);
    const double income = Economy::CalcSeasonTicketSales(clubid) + 1.0 * gate * matches
                          + 52.0 * Economy::CalcWeeklyTvMoney(clubid, true)
                          + Economy::CalcSponsorshipMoney(clubid) + 1.0 * gate * (matches / 2);
    if (viewIncome) return income;
    const double running = 52 * wages * (0.02 + 0.01 + 0.02 + 0.05 + 0.03);
    return income - (running + 0.23 * gate * (matches / 2) + 52 * wages);
}

// --- Fans

void Club::RecalcFanbaseSize(short clubid) {
    Club* club = Game::instance->g_ClubData.find(clubid);
    if (!club) return;
    const int league = GetLeagueDataId(clubid), stadium = club->StadiumDataID;
    const float seats = static_cast<float>(StadiumData::GetSizeOrig(stadium));
    const double growth =
        seats == 0 ? 1 : Power(static_cast<float>(StadiumData::GetSize(stadium)), seats, 0.75);
    const double strength = Power(GetAverageRating(clubid), GetAverageRatingOrig(clubid), 4);
    const double division = Power(static_cast<float>(LeagueData::GetRatingQuick(league)),
                                  static_cast<float>(LeagueData::GetRatingOrig(league)), 4);
    club->CurrentFanbase = toInt(growth * (strength * division * club->OrigFanbase));
}

int Club::GetFanbaseSize(short clubid) {
    if (clubid == Game::GetCurrentUserClubID()) RecalcFanbaseSize(clubid);
    const Club* club = Game::instance->g_ClubData.find(clubid);
    return club ? club->CurrentFanbase : 0;
}

int Club::GetAttendance(short clubID) {
    const bool ours = clubID == Game::GetCurrentUserClubID();
    return std::max(0,
                    ours ? Game::CurrentManagedClub().Attendance : Economy::CalcClubAttendance(clubID, true));
}

int Club::GetSizeOfClub(short clubid) {
    ManagedClub* user = clubid == Game::GetCurrentUserClubID() ? Game::GetCurrentUserClub() : nullptr;
    if (user && user->FacilityScore != 0) return user->FacilityScore;
    std::vector<int> strengths;
    if (const PlayerSquad* squad = GetPlayers(clubid)) {
        for (int id : squad->players) strengths.push_back(2 * Player::GetRating(id) - 100);
    }
    std::ranges::sort(strengths, std::greater{});
    if (strengths.size() > 18) strengths.resize(18);
    double sum = 0;
    for (int strength : strengths) sum += strength;
    const double size = std::floor(sum / 18 / 10) + roundHalfEven(GetFanbaseSize(clubid) / 20000.0);
    const int result = toInt(std::min(10.0, size));
    if (user) user->FacilityScore = result;
    return result;
}
