#include "driver/GroundsManager.h"

#include "club/Facilities.h"
#include "club/FacilityManager.h"
#include "club/Stadium.h"
#include "game/Game.h"
#include "world/Club.h"
#include "world/ManagedClub.h"
#include "world/StadiumData.h"

#include <algorithm>
#include <array>

namespace {

// What he leaves on the account: wages until the season's money comes.
double Reserve() {
    constexpr int weeks = 30;
    return 1.0 * weeks * Club::GetWages(Game::GetCurrentUserClubID());
}

double Spare() {
    constexpr double share = 0.5; // the rest is for players
    return (Game::CurrentManagedClub().Balance - Reserve()) * share;
}

// The facility that costs the least; the club zone pays for itself within a season.
void RaiseFacility() {
    constexpr std::array facilities = {FacilityManager::ClubZone, FacilityManager::Training,
                                       FacilityManager::YouthAcademy, FacilityManager::ScoutingNetwork};
    int cheapest = -1;
    double price = Spare();
    for (const int facility : facilities) {
        if (!Facilities::GetNextLevel(facility) || Facilities::GetUnlockInProgress(facility)) continue;
        const double cost = Facilities::GetUpgradeCost(facility);
        if (cost >= price) continue;
        cheapest = facility;
        price = cost;
    }
    if (cheapest >= 0) Facilities::StartUpgrade(cheapest);
}

bool IsTooSmall() {
    const short club = Game::GetCurrentUserClubID();
    return Club::GetFanbaseSize(club) > 0.9 * StadiumData::GetSize(Club::GetStadiumDataID(club));
}

// One level more where a seat costs the least.
void RaiseStand() {
    int best = -1, level = 0;
    double price = 0;
    for (const StadiumPiece& piece : *Game::instance->g_StadiumPieces) {
        const int next = piece.pieceLevel + (piece.isCorner && piece.pieceLevel == 0 ? 2 : 1);
        if (!Stadium::PieceIsUpgradable(piece, next)) continue;
        const double cost = Stadium::GetStandCost(piece, next);
        const double perSeat = cost / Stadium::GetCapacityDifference(piece, next);
        if (cost > Spare() || (best >= 0 && perSeat >= price)) continue;
        best = piece.pieceLocation;
        level = next;
        price = perSeat;
    }
    if (best >= 0) Stadium::UpgradePiece(best, level);
}

} // namespace

void driver::ManageGrounds() {
    if (Game::GetCurrentUserClubID() == 0 || LeavesGroundsAsTheyAre) return;
    RaiseFacility();
    if (IsTooSmall()) RaiseStand();
}
