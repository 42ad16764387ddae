// The formations to choose from: the user's own three, then the known ones.
#include "core/Translation.h"
#include "game/UI.h"
#include "tactics/CustomFormationController.h"
#include "tactics/TacticsController.h"
#include "ui/ModalStack.h"
#include "ui/parts/PlayerFigures.h"

using namespace CustomFormationController;

namespace {
void choose(int formationID) {
    if (formationID < FormationData::NumBuiltIn) {
        TacticsController::GetInstance().SetFormationID(formationID);
    } else {
        LoadCustomFormation(formationID);
    }
    UI::RefreshScreen();
    ModalController::CloseModal();
}
} // namespace

void ModalController::ShowFormationsModal() {
    ui::Element& dialog = DisplayModal("dialogs/Formations", Translation::GetText("formations"));
    std::vector<int> offered(CustomFormationIDs.begin(), CustomFormationIDs.end());
    offered.insert(offered.end(), FormationData::UserFormations.begin(), FormationData::UserFormations.end());

    const int current = TacticsController::GetInstance().GetTacticsReference().inst.formationid;
    for (auto [tile, id] : ui::rowsOf(dialog["Formations"], offered)) {
        tile.text(FormationData::GetName(id))
            .enabled(id != current && !FormationData::GetFormation(id).empty())
            .selected(id == current)
            .onClick([id] { choose(id); });
        Helpers::SetFormation(tile["Shape"], FormationData::GetFormation(id));
    }
}
