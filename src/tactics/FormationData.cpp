#include "tactics/FormationData.h"

#include "club/ManagedClubProfile.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "tactics/CustomFormationController.h"
#include "tactics/SlotPositions.h"

#include <algorithm>

namespace {

const CustomFormation* FindCustom(int formationID) {
    if (const CustomFormation* shape = CustomFormationController::FindInMatch(formationID)) return shape;
    return Game::instance ? Game::instance->ManagedClubProfile->CustomFormations.find(formationID) : nullptr;
}

} // namespace

std::string FormationData::GetName(int formationID) {
    if (formationID < NumBuiltIn) return builtIns[formationID].name;
    const CustomFormation* custom = FindCustom(formationID);
    return custom ? custom->Name : Translation::GetText("empty");
}

std::span<const FormationPosData> FormationData::GetFormation(int formationID) {
    if (formationID >= NumBuiltIn) {
        const CustomFormation* custom = FindCustom(formationID);
        return custom ? std::span<const FormationPosData>(custom->Formation)
                      : std::span<const FormationPosData>();
    }
    const BuiltIn& formation = builtIns[formationID];
    return formation.IsWithdrawn() ? std::span<const FormationPosData>() : formation.slots;
}

std::array<int, 11> FormationData::GetSlotPositions(int formationID) {
    return formationID < NumBuiltIn ? PositionsOfBuiltIn(formationID)
                                    : PositionsOf(GetFormation(formationID));
}
