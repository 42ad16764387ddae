#include "world/StadiumData.h"

#include "data/WorldColumns.h"
#include "data/WorldRow.h"
#include "game/Game.h"
#include "world/Club.h"
#include "world/ManagedClub.h"

namespace {

constexpr int seatsOfNeutralVenue = 40000;

const StadiumData* Find(int id) {
    return Game::instance->g_StadiumData.find(id);
}

bool IsNeutralVenue(int id) {
    return id == StadiumData::ClubWorldCupStadiumOne || id == StadiumData::ClubWorldCupStadiumTwo;
}

} // namespace

StadiumData::StadiumData(const WorldRow& row)
    : Size(row.number(WorldColumns::Stadium::Seats)),
      CountryDataID(row.number(WorldColumns::Stadium::Country)),
      StadiumDataID(row.number(WorldColumns::Stadium::DataId)) {}

std::string StadiumData::GetName(int stadiumID) {
    if (const StadiumData* stadium = Find(stadiumID)) return stadium->Name;
    if (stadiumID == ClubWorldCupStadiumOne) return "Harbour Lights Arena";
    if (stadiumID == ClubWorldCupStadiumTwo) return "Golden Dune Stadium";
    return "UNKNOWN STADIUM NAME";
}

int StadiumData::GetSize(int stadiumID) {
    const int size = GetSizeOrig(stadiumID);
    const ManagedClub* user = Game::GetCurrentUserClub();
    const bool usersOwn = user && user->ClubID != 0 && Club::GetStadiumDataID(user->ClubID) == stadiumID;
    return usersOwn ? size + Game::instance->g_AddedStadiumSeats : size;
}

int StadiumData::GetSizeOrig(int stadiumID) {
    if (const StadiumData* stadium = Find(stadiumID)) return stadium->Size;
    return IsNeutralVenue(stadiumID) ? seatsOfNeutralVenue : 0;
}

int StadiumData::GetCountryDataID(int stadiumID) {
    const StadiumData* stadium = Find(stadiumID);
    return stadium ? stadium->CountryDataID : 0;
}
