#include "driver/ClubBuilder.h"

#include "career/Game.h"
#include "club/Facilities.h"
#include "club/FacilityManager.h"
#include "club/Stadium.h"
#include "world/Club.h"
#include "world/ManagedClub.h"
#include "world/StadiumData.h"

#include <algorithm>
#include <array>

namespace {

// A season's wages stay in the bank.
double SpareMoney() {
    return Game::CurrentManagedClub().Balance - 52.0 * Club::GetWages(Game::CurrentManagedClubId());
}

bool IsStadiumFull() {
    const short club = Game::CurrentManagedClubId();
    return Game::CurrentManagedClub().Attendance > 0.9 * StadiumData::GetSize(Club::GetStadiumDataID(club));
}

void RaiseLowestStand() {
    StadiumPiece lowest = Game::instance->g_StadiumPieces->front();
    for (const StadiumPiece& piece : *Game::instance->g_StadiumPieces)
        if (!piece.isCorner && piece.pieceLevel < lowest.pieceLevel) lowest = piece;
    const int level = lowest.pieceLevel + 1;
    if (Stadium::PieceIsUpgradable(lowest, level) && Stadium::GetStandCost(lowest, level) < SpareMoney())
        Stadium::UpgradePiece(lowest.pieceLocation, level);
}

} // namespace

void driver::BuildClub() {
    if (Game::GetCurrentUserClubID() == 0) return;
    for (const int facility : {FacilityManager::Training, FacilityManager::YouthAcademy,
                               FacilityManager::ScoutingNetwork, FacilityManager::ClubZone})
        if (Facilities::GetNextLevel(facility) && Facilities::GetUpgradeCost(facility) < SpareMoney())
            Facilities::StartUpgrade(facility);
    if (IsStadiumFull()) RaiseLowestStand();
}
