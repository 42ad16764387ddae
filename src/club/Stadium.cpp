#include "club/Stadium.h"

#include "career/Game.h"

#include <algorithm>
#include <cstdlib>

namespace {

int SizeOfClubsStadium(int clubID) {
    return StadiumData::GetSizeOrig(Club::GetStadiumDataID(clubID));
}

// A club without stands of its own gets those of the club whose stadium is closest in size.
Stadium::Building BuildingOf(short clubID) {
    if (Stadium::buildings.empty()) return {};
    if (const Stadium::Building* own = Stadium::buildings.find(Club::GetClubDataID(clubID))) return *own;
    const int size = SizeOfClubsStadium(clubID);
    const auto difference = [&](const auto& entry) {
        const short other = Game::instance->g_ClubDataIDLookup.get(static_cast<short>(entry.first));
        return std::abs(SizeOfClubsStadium(other) - size);
    };
    return std::ranges::min_element(Stadium::buildings, {}, difference)->second;
}

} // namespace

Dictionary<int, Stadium::Building> Stadium::buildings;

std::array<StadiumPiece, 8> Stadium::SetupStadium(short clubID) {
    const Building building = BuildingOf(clubID);
    std::array<StadiumPiece, 8> pieces;
    for (int i = 0; i < 8; ++i) {
        pieces[i] = StadiumPiece(i, building.stands[i]);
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
