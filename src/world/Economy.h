// What football costs and earns: tickets, television, sponsors, prizes.
#pragma once

#include "core/DateTime.h"
#include "world/BalanceSheet.h"

#include <string_view>
#include <vector>

class Cup;
class FixtureRef;

namespace Economy {
// Clubs. The club-zone flag adds what the user's facilities earn on top.
float CalcClubTicketPricePrecise(short clubID, bool clubZone);
int CalcClubTicketPrice(short clubID, bool clubZone);
int CalcWeeklyTvMoney(short clubID, bool clubZone); // club 0 is the user's; -1 without a club
int CalcLeagueAveAttendance(int leagueID);
int CalcClubAttendance(short clubID, bool random); // takes a draw either way
int CalcMatchAttendance(short homeClubID, short awayClubID);
int GetMerchEstimate(short clubID, bool clubZone); // a week
int GetHospitalityEstimate(short clubID, bool clubZone);
int CalcSeasonTicketSales(short clubID); // a season
int CalcSponsorshipMoney(short clubID);  // a season
int CalcStartBalance(short clubID);
int GetStartBalanceManagerIncrease(short clubID);
int GetDisplayStartBalance(short clubID);
int CalcChairmanInjection(short clubID);

// The user's club, a season at the next level of a facility
int CalcNextLevelTicketIncome();
int CalcNextLevelTVIncome();
int GetNextLevelMerchIncome();
int GetNextLevelHospitalityIncome();

// The user's club month by month; of the current month what is still to come
std::vector<BalanceSheet> GetComingMonths(int months);
std::vector<double> GetIncomeProjection(int months);
std::vector<double> GetOutgoingsProjection(int months);
std::vector<BalanceSheet> GetFullSeasonBalanceSheets(); // what was booked, then what is expected

// What players and staff cost a month as long as the present contracts last
std::vector<double> GetWageProjection(short clubID, int months, DateTime startDate);

// Prize money; it is paid to the user's club only.
int AwardPrizeMoney4League(int position, bool pay);  // 1 is the champion
double GetPrizeMoney4Cup(const Cup& cup, int round); // -1 is the cup's current round
double AwardPrizeMoney4Cup(const Cup& cup, int round, bool pay);
double GetTotalWinningsForCup(const Cup& cup);
double GetExpectedCupPrizes(); // from all that the club still plays in
int GetContCupPrizeMoneyIndex(int competitionID, std::string_view stageCode); // "GROUP", "WINNER", ...
int AwardPrizeMoneyForContinentalCompetition(int competitionID, DateTime fixtureDate, int tableIndex);
void AwardPrizeMoneyForGroupMatchForClub(int goalsFor, int goalsAgainst, int competitionID,
                                         DateTime fixtureDate);
void AwardAllPrizeMoneyForContinentalCompetitionMatch(FixtureRef fixture, DateTime fixtureDate,
                                                      int competitionID);
double GetTotalContCompWinnings(int competitionID);
} // namespace Economy
