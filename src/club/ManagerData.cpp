#include "club/ManagerData.h"

#include "core/Calendar.h"
#include "core/Translation.h"
#include "data/WorldColumns.h"
#include "data/WorldRow.h"
#include "game/Game.h"
#include "online/CustomerDataController.h"
#include "world/Club.h"

namespace {

const ManagerData* Find(int id) {
    return Game::instance->g_ManagerData.find(id);
}

} // namespace

ManagerData::ManagerData(const WorldRow& row)
    : Forename(), Surname(), CountryDataID(row.number(WorldColumns::Manager::Country)),
      DateOfBirth(Helpers::FromEpochSeconds(row.number(WorldColumns::Manager::Born))),
      ClubID(static_cast<short>(row.number(WorldColumns::Manager::Club))),
      ManagerDataID(row.number(WorldColumns::Manager::DataId)),
      Rating(static_cast<byte>(row.number(WorldColumns::Manager::Rating))),
      TeamFormation(static_cast<byte>(row.number(WorldColumns::Manager::Formation))),
      PlayerDataID(row.number(WorldColumns::Manager::PlayerDataId)) {}

void ManagerData::LoadNamePack(const std::string& forename, const std::string& surname,
                               const std::string& photoUrl) {
    Forename = forename;
    Surname = surname;
    PhotoFilename = photoUrl;
}

void ManagerData::InitRGYBCodes() {
    constexpr int numCodes = 4;
    for (auto& [id, manager] : Game::instance->g_ManagerData) {
        manager.RGYBCode = manager.ClubID != 0
                               ? Club::GetRGYBCode(manager.ClubID)
                               : static_cast<byte>(Game::instance->Random.GetRand() % numCodes);
    }
}

std::string ManagerData::GetName(int id) {
    const ManagerData* manager = Find(id);
    const std::string userName = id == 0 ? CustomerDataController::GetManagerName() : "";
    if (!userName.empty()) return userName;
    if (id == 0 || !manager) return Translation::GetText("Squad-Manager");
    return manager->Forename + " " + manager->Surname;
}

int ManagerData::GetCountryDataID(int id) {
    const ManagerData* manager = Find(id);
    return manager ? manager->CountryDataID : 0;
}

short ManagerData::GetClubID(int id) {
    return Game::instance->g_ManagerData.at(id).ClubID;
}

DateTime ManagerData::GetCurrentJobStartDate(int id) {
    const ManagerData* manager = Find(id);
    return manager && !manager->CareerHistory.empty() ? manager->CareerHistory.back().StartDate
                                                      : DateTime::min();
}

bool ManagerData::IsUserInFirstWeek() {
    constexpr int user = 0, week = 7;
    return Game::instance->CurrentDate.date() < GetCurrentJobStartDate(user).date().addDays(week);
}
