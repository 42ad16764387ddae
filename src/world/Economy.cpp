/*
 * Estimates what a club earns from its rating, its league, its fans and its stadium. Ticket price
 * and attendance are the base: merchandise, hospitality, season tickets and the starting balance
 * are built on them, and the chairman's injection is in turn a multiple of season ticket sales.
 * Television and sponsor money come from ratings raised to high powers, so small gaps in strength
 * make large gaps in income. Nothing is booked here, but attendance figures draw from the game's
 * shared random generator, so even an estimate built on them moves that generator on.
 */
#include "world/Economy.h"

#include "club/Facilities.h"
#include "core/FinanceConfig.h"
#include "core/Numbers.h"
#include "game/Game.h"
#include "profile/UserManagerProfileController.h"
#include "world/Club.h"
#include "world/LeagueData.h"
#include "world/StadiumData.h"

#include <algorithm>
#include <cmath>

namespace {

using namespace FinanceConfig;
using Facilities::GetClubzoneRevenueIncrease;
using Facilities::GetNextLevelClubzoneRevenueIncrease;
using UserManagerProfileController::ApplyTrait;
using enum ManagerTraitArea;

// Gives a factor, not a share: an increase of 0.2 comes back as 1.2, and without the club zone the
// factor is 1.
double Increase(Facilities::Upgrade upgrade, bool clubZone) {
    return clubZone ? 1 + GetClubzoneRevenueIncrease(upgrade) : 1;
}

int LeagueRating(short club) {
    return LeagueData::GetRatingQuick(Club::GetLeagueDataId(club));
}

float TicketPriceWith(short club, float increase) {
    const float rating = Club::GetAverageRatingPrecise(club), league = static_cast<float>(LeagueRating(club));
    // A rating of 0 would also be a division by zero in the price below.
    if (league == 0) return 0; // nobody to play against
    // The last power rewards standing out in the league: a club rated 10% above it gets 1.1 to the
    // 4th, about 1.46 times as much from that factor.
    const double price = std::pow(static_cast<double>(rating), 4) * std::pow(static_cast<double>(league), 3)
                         * std::pow(static_cast<double>(rating / league), 4) / TicketPriceBaseValue;
    return static_cast<float>(ApplyTrait(SponsorshipTicketPrice, (1 + increase) * static_cast<float>(price)));
}

double YearlyTvMoney(short club) {
    const int association = Club::GetAssociationID(club), league = LeagueRating(club);
    int top = 0, ofAssociation = 0;
    for (const auto& [id, other] : Game::instance->g_LeagueData) {
        const int rating = LeagueData::GetRatingQuick(id);
        top = std::max(top, rating);
        if (other.AssociationID == association) ofAssociation = std::max(ofAssociation, rating);
    }
    // Both ratings are divisors below, so a club without a rated league gets nothing.
    if (league == 0 || top == 0) return 0;
    if (ofAssociation == 0) ofAssociation = league < top ? top : league;
    const auto ratio = [](float a, int b) { return static_cast<double>(a / static_cast<float>(b)); };
    // The 18th power makes television money fall steeply: a league at 90% of the top rating keeps
    // about 15% from this factor. Adding 1 to the division halves the money in division 1.
    return std::pow(ratio(static_cast<float>(league), top), 18) * TVMoneyBaseValue
           / (Club::GetDivision(club) + 1) * std::pow(ratio(Club::GetAverageRatingPrecise(club), league), 4)
           * std::pow(ratio(static_cast<float>(ofAssociation), top), 6);
}

// What spectators spend on one side of the match day in a week.
double SideRevenue(short club, int split) {
    const int attendance = Economy::CalcClubAttendance(club, false);
    // The split is a percentage. With 10000 spectators, a price of 20 and a split of 10, the
    // result is 200000 * 0.17 / 100 * 10 = 3400.
    return attendance * Economy::CalcClubTicketPrice(club, false) * 0.17 / 100 * split;
}

int StartBalanceWithoutTrait(short club) {
    const int tv = Economy::CalcWeeklyTvMoney(club, true), price = Economy::CalcClubTicketPrice(club, true);
    const int attendance = Economy::CalcClubAttendance(club, false);
    // Half of a year's television money plus 20 home gates. With 100000 a week, a price of 20 and
    // 10000 spectators that is half of 5.2 + 4 million, so 4.6 million. Only the StartingBalance
    // trait is left out; the price has already been through its own trait.
    return toInt(0.5f * static_cast<float>(tv * 52 + price * attendance * 20));
}

short UsersClub() {
    return Game::GetCurrentUserClubID();
}

} // namespace

// --- Tickets and television

float Economy::CalcClubTicketPricePrecise(short clubID, bool clubZone) {
    return TicketPriceWith(clubID,
                           clubZone ? GetClubzoneRevenueIncrease(FacilitiesConstants::CLUB_TICKET_PRICE) : 0);
}
int Economy::CalcClubTicketPrice(short clubID, bool clubZone) {
    return toInt(CalcClubTicketPricePrecise(clubID, clubZone));
}

int Economy::CalcWeeklyTvMoney(short clubID, bool clubZone) {
    // Zero is replaced by the user's club first; if that is zero too, there is no club and the
    // answer is -1.
    if (clubID == 0) clubID = UsersClub();
    if (clubID == 0) return -1;
    return toInt(YearlyTvMoney(clubID) / 52 * Increase(FacilitiesConstants::CLUB_TV_REVENUE, clubZone));
}

// --- Spectators

int Economy::CalcLeagueAveAttendance(int leagueID) {
    const LeagueData* league = LeagueData::GetLeague(leagueID);
    if (!league || league->NumTeams == 0) return 0;
    int fans = 0;
    // Stops at the shorter of the two, so that a list with fewer clubs than NumTeams isn't read
    // past its end.
    for (int i = 0; i < std::min<int>(league->NumTeams, league->ClubIDs.size()); ++i)
        fans += Club::GetFanbaseSize(league->ClubIDs[i]);
    return fans / league->NumTeams;
}

int Economy::CalcClubAttendance(short clubID, bool random) {
    const float seats = static_cast<float>(StadiumData::GetSize(Club::GetStadiumDataID(clubID)));
    const float fans = static_cast<float>(Club::GetFanbaseSize(clubID));
    const float visitors = static_cast<float>(CalcLeagueAveAttendance(Club::GetLeagueDataId(clubID))) * 0.1f;
    // Drawn even when it isn't used, so that the flag doesn't change which numbers later callers
    // get. The fixed share 0.875 is the middle of 85 to 90.
    const int draw = Game::instance->Random.GetRand(85, 90);
    const float share = random ? static_cast<float>(draw) / 100 : 0.875f;
    const float away = visitors > seats - fans ? seats - visitors : visitors;
    // Home fans fill at most 90% of the seats. With 40000 seats and a share of 0.875, 38000 fans
    // give 36000 and 20000 fans give 17500.
    const float home = 0.9f * seats < fans ? 0.9f * seats : share * fans;
    return toInt(std::min(seats, away + home));
}

int Economy::CalcMatchAttendance(short homeClubID, short awayClubID) {
    // Seats under construction are taken off for the user's club only.
    const int closed = homeClubID == UsersClub() ? Game::instance->g_BuildingSeats : 0;
    const float seats = static_cast<float>(StadiumData::GetSize(Club::GetStadiumDataID(homeClubID)) - closed);
    const float homeFans = static_cast<float>(Club::GetFanbaseSize(homeClubID));
    const float awayFans = static_cast<float>(Club::GetFanbaseSize(awayClubID));
    const float share = static_cast<float>(Game::instance->Random.GetRand(85, 90)) / 100;
    // Visitors get what the home fans leave: with 30000 seats, 26000 home fans and 50000 away
    // fans, 4000 rather than 5000, before the share. More home fans than seats makes this
    // negative, which the last line raises to 0.
    const float away = std::min(awayFans * 0.1f, seats - homeFans) * share;
    const float home = 0.9f * seats < homeFans ? 0.9f * seats : share * homeFans;
    return toInt(std::min(seats, std::max(0.0f, away) + std::max(0.0f, home)));
}

int Economy::GetMerchEstimate(short clubID, bool clubZone) {
    return toInt(SideRevenue(clubID, MerchSplit) * Increase(FacilitiesConstants::CLUB_MERCHANDISE, clubZone));
}
int Economy::GetHospitalityEstimate(short clubID, bool clubZone) {
    return toInt(SideRevenue(clubID, HospitalitySplit)
                 * Increase(FacilitiesConstants::CLUB_HOSPITALITY, clubZone));
}

int Economy::CalcSeasonTicketSales(short clubID) {
    const LeagueData* league = LeagueData::GetLeague(Club::GetLeagueDataId(clubID));
    if (!league) return 0;
    // 20 teams and 2 rounds give 19 * 2 / 2 = 19 home games.
    const int homeGames = (league->NumTeams - 1) * league->NumRounds / 2;
    // A fifth of the spectators hold season tickets and pay 75% of the single price for each game.
    // With 10000 spectators, a price of 20 and 19 games that is 2000 * 15 * 19 = 570000.
    const float holders = static_cast<float>(Club::GetAttendance(clubID)) / 100 * 20;
    const float price = static_cast<float>(CalcClubTicketPrice(clubID, true)) / 100 * 75;
    return homeGames * toInt(holders * price);
}

// --- Sponsors and owners

int Economy::CalcSponsorshipMoney(short clubID) {
    // A rating of 92 gives exactly 1, while 83 gives only about 0.16.
    const double strength = std::pow(static_cast<double>(Club::GetAverageRatingPrecise(clubID) / 92), 18);
    return toInt(static_cast<float>(strength) * static_cast<float>(SponsorshipBaseValue)
                 / static_cast<float>(Club::GetDivision(clubID) + 1));
}

int Economy::CalcStartBalance(short clubID) {
    return toInt(ApplyTrait(StartingBalance, StartBalanceWithoutTrait(clubID)));
}
int Economy::GetStartBalanceManagerIncrease(short clubID) {
    // What is left after the subtraction is the effect of the manager's trait alone.
    return CalcStartBalance(clubID) - StartBalanceWithoutTrait(clubID);
}
int Economy::GetDisplayStartBalance(short clubID) {
    return CalcStartBalance(clubID) + CalcSeasonTicketSales(clubID);
}

int Economy::CalcChairmanInjection(short clubID) {
    RNG& random = Game::instance->Random;
    double amount = CalcSeasonTicketSales(clubID);
    amount *= 6 + random.GetRand() % 2;
    // Rich owners multiply a second time, by 36 to 49 in all, and cost a second draw.
    if (Club::GetRichOwners(clubID)) amount *= 6 + random.GetRand() % 2;
    return toInt(amount);
}

// --- What the next level of the club zone would add in a season

int Economy::CalcNextLevelTicketIncome() {
    const short club = UsersClub();
    const float next =
        TicketPriceWith(club, GetNextLevelClubzoneRevenueIncrease(FacilitiesConstants::CLUB_TICKET_PRICE));
    const int attendance = CalcClubAttendance(club, false);
    // Uses the precise prices, since rounding to whole numbers could swallow a small rise. A rise
    // of 1.5 with 10000 spectators over 20 games adds 300000.
    return toInt((next - CalcClubTicketPricePrecise(club, true)) * static_cast<float>(attendance * 20));
}

int Economy::CalcNextLevelTVIncome() {
    const float next = GetNextLevelClubzoneRevenueIncrease(FacilitiesConstants::CLUB_TV_REVENUE);
    // Made whole per week, as CalcWeeklyTvMoney does, so that the two weekly figures can be
    // compared before they are multiplied by 52.
    const int weekly = toInt(YearlyTvMoney(UsersClub()) / 52 * (1 + next));
    return (weekly - CalcWeeklyTvMoney(UsersClub(), true)) * 52;
}

int Economy::GetNextLevelMerchIncome() {
    const float next = GetNextLevelClubzoneRevenueIncrease(FacilitiesConstants::CLUB_MERCHANDISE);
    // Both sides start from the same SideRevenue, because attendance without luck uses a fixed
    // share; the difference comes from the facility's level and from rounding.
    return toInt(SideRevenue(UsersClub(), MerchSplit) * (1 + next) * 52)
           - GetMerchEstimate(UsersClub(), true) * 52;
}

int Economy::GetNextLevelHospitalityIncome() {
    const float next = GetNextLevelClubzoneRevenueIncrease(FacilitiesConstants::CLUB_HOSPITALITY);
    return toInt(SideRevenue(UsersClub(), HospitalitySplit) * (1 + next) * 52)
           - GetHospitalityEstimate(UsersClub(), true) * 52;
}
