// Three places in which the user keeps a formation together with its instructions.
#include "club/ManagedClubProfile.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "game/UI.h"
#include "tactics/CustomFormationController.h"
#include "tactics/InstructionList.h"
#include "tactics/TacticsController.h"
#include "ui/ModalStack.h"
#include "ui/parts/PlayerFigures.h"

#include <fmt/format.h>

using namespace CustomFormationController;
using Translation::GetText;

namespace {
class SavedTactics {
  public:
    explicit SavedTactics(ui::Element& dialog) : dialog(dialog) {
        std::vector<std::string> names;
        for (const int id : CustomFormationIDs)
            names.push_back(fmt::format("{}. {}", names.size() + 1, FormationData::GetName(id)));
        dialog["Slots"].options(names).chosen(0).onChange([this] { draw(); });
        dialog["Save"].text(GetText("save")).onClick([this] { finish(SaveCustomFormation); });
        dialog["Load"].text(GetText("load")).onClick([this] { finish(LoadCustomFormation); });
        draw();
    }

  private:
    ui::Element& dialog;

    int slot() const { return CustomFormationIDs.at(dialog["Slots"].chosen()); }

    void finish(void (*action)(int formationID)) {
        action(slot());
        UI::RefreshScreen();
        ModalController::CloseModal();
    }

    // An empty place shows what would be saved there.
    void draw() {
        const CustomFormation* saved = Game::instance->ManagedClubProfile->CustomFormations.find(slot());
        dialog["Load"].shown(saved);
        dialog["Shape"].selected(saved);
        Helpers::SetFormation(dialog["Shape"], saved ? saved->Formation : CurrentFormation);

        const cInstructions& instructions =
            saved ? saved->Instructions : TacticsController::GetInstance().GetTacticsReference().inst;
        drawSection("General", "general", Tactics::General, instructions);
        drawSection("Attacking", "attacking", Tactics::Attacking, instructions);
        drawSection("Defence", "tactics-defence", Tactics::Defence, instructions);
    }

    void drawSection(const char* name, const char* titleKey, std::span<const Tactics::Instruction> section,
                     const cInstructions& instructions) {
        dialog[name]["Header"].text(GetText(titleKey));
        for (auto [row, instruction] : ui::rowsOf(dialog[name]["List"], section)) {
            row["Title"].text(GetText(instruction.titleKey));
            row["Value"].text(GetText(instruction.options[instruction.Chosen(instructions)]));
        }
    }
};
} // namespace

void ModalController::ShowSavedTacticsModal() {
    DisplayModal<SavedTactics>("dialogs/SavedTactics", GetText("save-tactics"));
}
