#include "world/ClubFigures.h"

#include "competitions/Season.h"
#include "core/Numbers.h"
#include "game/Game.h"
#include "players/Player.h"
#include "players/squad/PlayerSquad.h"
#include "world/Club.h"
#include "world/ClubList.h"
#include "world/Economy.h"
#include "world/ManagedClub.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <iterator>

namespace {

// The first step gives one star, every further one half a star more.
template <std::size_t Count>
double Stars(const int (&steps)[Count], int value) {
    return 1 + 0.5 * static_cast<double>(std::upper_bound(std::begin(steps), std::end(steps), value) - steps);
}

double Income(const BalanceSheet& sheet) {
    return sheet.Merchandise + sheet.GateReceipts + sheet.SeasonTicketReceipts + sheet.Sponsor
           + sheet.TVRevenue + sheet.OtherIncome + sheet.CashInjection + sheet.PrizeMoney + sheet.TransfersIn;
}

double Outgoings(const BalanceSheet& sheet) {
    return sheet.GroundMaintenance + sheet.PlayerWages + sheet.OtherOutgoings + sheet.StaffWages
           + sheet.TrainingGround + sheet.YouthAcademy + sheet.Administration + sheet.Overheads
           + sheet.TransfersOut;
}

} // namespace

double Helpers::calculateClubStarRatingNumber(int clubRating) {
    static constexpr int steps[] = {32, 35, 38, 41, 44, 47, 50, 54, 58, 62, 66, 70, 74, 78, 82, 86, 90, 94};
    return Stars(steps, clubRating);
}

double Helpers::GetSquadStars(short clubID) {
    return calculateClubStarRatingNumber(Club::GetTopFifteenTeamRating(clubID, 15));
}

double Helpers::GetWealthStars(short clubID) {
    static constexpr int steps[] = {50'000,     150'000,    250'000,    500'000,    1'500'000,  2'000'000,
                                    3'000'000,  4'000'000,  5'000'000,  6'000'000,  8'000'000,  10'000'000,
                                    20'000'000, 30'000'000, 40'000'000, 50'000'000, 55'000'000, 60'000'000};
    RNG& random = Game::instance->Random;
    const SeededDraw undisturbed(random, random.GetSeed()); // who only looks changes nothing
    const std::vector<short> unplayable =
        ClubList::GetAllUnPlayableClubsForAssoc(Club::GetAssociationID(clubID));
    return std::ranges::count(unplayable, clubID) ? 1 : Stars(steps, Economy::CalcStartBalance(clubID));
}

int Helpers::GetClubValue(short clubID) {
    std::vector<int> ratings;
    if (const PlayerSquad* squad = Club::GetPlayers(clubID)) {
        for (int id : squad->players) ratings.push_back(Player::GetRatingQuick(id));
    }
    std::ranges::sort(ratings, std::greater{});
    if (ratings.size() > 11) ratings.resize(11);
    int sum = 0;
    for (int rating : ratings) sum += rating;
    return sum / 11; // a missing player counts as 0
}

int Helpers::getClubPlayersRating(short clubID) {
    const int value = GetClubValue(clubID);
    return value > 90 ? 5 : value > 86 ? 4 : value > 81 ? 3 : value >= 75 ? 2 : 1;
}

double Helpers::GetManagedClubProfits() {
    double profits = 0;
    for (const BalanceSheet& sheet : Game::CurrentManagedClub().BalanceSheets)
        profits += Income(sheet) - sheet.PrizeMoney - Outgoings(sheet);
    return profits;
}

double Helpers::GetManagedClubPercentProfit() {
    double costs = 0;
    for (double month : Economy::GetOutgoingsProjection(12)) costs += month;
    return costs == 0 ? 0 : std::round(GetManagedClubProfits() / costs * 10'000) / 100;
}
