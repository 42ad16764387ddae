#include "world/Bookkeeping.h"

#include "club/Facilities.h"
#include "competitions/Season.h"
#include "core/CompetitionConstants.h"
#include "core/DateText.h"
#include "core/FinanceConfig.h"
#include "game/Game.h"
#include "profile/ChallengeController.h"
#include "world/Association.h"
#include "world/Club.h"
#include "world/Economy.h"
#include "world/ManagedClub.h"

#include <algorithm>

using namespace Constants;

namespace {

// What spectators leave in the shop or at the buffet
double Spent(double takings, Facilities::Upgrade upgrade, int split) {
    return takings * (1 + Facilities::GetClubzoneRevenueIncrease(upgrade)) / 100 * split;
}

} // namespace

BalanceSheet Bookkeeping::Week(bool hasMatches, Luck luck) {
    const short club = Game::GetCurrentUserClubID();
    const double wages = Club::GetPlayerWages(club);
    const float fullHouse =
        Economy::CalcClubTicketPricePrecise(club, true) * static_cast<float>(Club::GetAttendance(club));
    const double spent = (luck.sales + 0.15) * fullHouse;
    return {.PlayerWages = wages,
            .TVRevenue = hasMatches ? 0.0 : Game::CurrentManagedClub().TvMoney,
            .Merchandise = Spent(spent, FacilitiesConstants::CLUB_MERCHANDISE, FinanceConfig::MerchSplit),
            .Hospitality =
                Spent(spent, FacilitiesConstants::CLUB_HOSPITALITY, FinanceConfig::HospitalitySplit),
            .OtherIncome = hasMatches ? (luck.sales + 0.06) * fullHouse : 0.0,
            .StaffWages = 1.0 * Club::GetStaffWages(club),
            .TrainingGround = (luck.upkeep + 0.01) * wages,
            .YouthAcademy = (luck.upkeep + 0.02) * wages,
            .Administration = (luck.upkeep + 0.005) * wages,
            .Overheads = (luck.upkeep + 0.003) * wages};
}

BalanceSheet Bookkeeping::Match(short homeClub, int competitionType, int crowd) {
    const short club = Game::GetCurrentUserClubID();
    BalanceSheet sheet;
    if (club == homeClub) {
        const float price = Economy::CalcClubTicketPricePrecise(club, true);
        const double takings = price * static_cast<float>(crowd), spent = takings * 0.16;
        const int payAtTheGate = crowd - crowd / 100 * 20; // a fifth has season tickets
        sheet.GateReceipts = price * static_cast<float>(payAtTheGate) * 1.6;
        sheet.GroundMaintenance = sheet.GateReceipts / 10;
        sheet.Merchandise = Spent(spent, FacilitiesConstants::CLUB_MERCHANDISE, FinanceConfig::MerchSplit);
        sheet.Hospitality =
            Spent(spent, FacilitiesConstants::CLUB_HOSPITALITY, FinanceConfig::HospitalitySplit);
        sheet.OtherIncome = takings * 0.05;
    }
    switch (competitionType) {
    case CONST_COMPETITION_TYPE_CUP: // both clubs share the gate
        sheet.GateReceipts = Economy::CalcClubTicketPrice(homeClub, true) * crowd * 0.5;
        break;
    case CONST_COMPETITION_TYPE_LEAGUE:
        sheet.TVRevenue = Game::CurrentManagedClub().TvMoney;
        break;
    case CONST_COMPETITION_TYPE_CONTINENTAL:
        sheet.GateReceipts = 0;
        break;
    default:
        break;
    }
    if (club == homeClub && ChallengeController::HasChallengeLimitation(ChallengeLimitations::NoTicketMoney))
        sheet.GateReceipts = 0;
    return sheet;
}

DateTime Bookkeeping::NextSeason() {
    const int association = Game::GetCurrentUserClubAssociation();
    const std::string next = Season::GetNextSeasonID(Association::GetCurrentSeasonID(association));
    return Helpers::GetStartOfMonth(Association::GetSeasonStartDate(association, next));
}

int Bookkeeping::SaturdaysUntilNextSeason(DateTime saturday) {
    return 1 + std::max(0, (NextSeason() - saturday).days() / 7);
}

double Bookkeeping::TaxedIncome(const BalanceSheet& sheet) {
    return sheet.GateReceipts + sheet.Merchandise + sheet.OtherIncome + sheet.PrizeMoney
           + sheet.SeasonTicketReceipts + sheet.Sponsor + sheet.TransfersIn + sheet.TVRevenue;
}
