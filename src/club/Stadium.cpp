#include "club/Stadium.h"

#include "career/Game.h"
#include "data/StaticDatabase.h"
#include "world/Club.h"
#include "world/StadiumData.h"

#include <algorithm>
#include <cstdlib>

namespace {

int SizeOfClubsStadium(int clubID) {
    return StadiumData::GetSizeOrig(Club::GetStadiumDataID(clubID));
}

// A club without stands of its own gets those of the club whose stadium is closest in size.
StadiumBuildingRec BuildingOf(short clubID) {
    const auto buildings = StaticDatabase::Get().All<StadiumBuildingRec>();
    const auto own = std::ranges::find(buildings, Club::GetClubDataID(clubID), &StadiumBuildingRec::clubId);
    if (own != buildings.end()) return *own;
    Dictionary<short, int> sizes; // by club data id
    for (const auto& [id, club] : Game::instance->g_ClubData) sizes[club.ClubDataID] = SizeOfClubsStadium(id);
    return *std::ranges::min_element(buildings, {}, [&](const StadiumBuildingRec& building) {
        return std::abs(sizes.get(building.clubId) - SizeOfClubsStadium(clubID));
    });
}

} // namespace

std::array<StadiumPiece, 8> Stadium::SetupStadium(short clubID) {
    const StadiumBuildingRec building = BuildingOf(clubID);
    std::array<StadiumPiece, 8> pieces;
    for (int i = 0; i < 8; ++i) {
        pieces[i] = StadiumPiece(i, building.stand[i]);
        pieces[i].roofType = building.roof[i];
        if (pieces[i].isCorner && pieces[i].pieceLevel == 1)
            pieces[i].pieceLevel = 2; // corners have no level 1
    }
    for (int stand = 0; stand < 8; stand += 2) {
        pieces[stand].leftCap = pieces[(stand + 7) % 8].pieceLevel == 0;
        pieces[stand].rightCap = pieces[stand + 1].pieceLevel == 0;
    }
    return pieces;
}

// Nothing can be built yet.
void Stadium::ProcessStadiumUpgrade() {}
