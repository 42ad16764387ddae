#include "tactics/CustomFormationController.h"

#include "club/ManagedClubProfile.h"
#include "core/PlayerConstants.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "game/UI.h"
#include "persistence/SaveGame.h"
#include "players/Player.h"
#include "tactics/TacticsController.h"

#include <algorithm>

using CustomFormationController::CurrentFormation;

std::array<FormationPosData, 11> CustomFormationController::CurrentFormation;

namespace {

constexpr int MaxColumnCount = 5; // side by side
constexpr int MaxWingCount = 3;

enum GridSection { Right, Middle, Left };
enum PositionSection { Defence, Midfielder, Forward };

constexpr struct {
    int minimum;
    const char* refusal;
} lines[] = {{2, "cust-tactics-defence"}, {2, "cust-tactics-midfield"}, {1, "cust-tactics-forward"}};

GridSection WingOf(FormationPosData cell) {
    return cell.x <= 1 ? Right : cell.x >= 5 ? Left : Middle;
}

PositionSection LineOf(FormationPosData cell) {
    return cell.y <= 3 ? Defence : cell.y <= 6 ? Midfielder : Forward;
}

template <class Test>
int Count(Test test) {
    return static_cast<int>(std::ranges::count_if(CurrentFormation, [&](FormationPosData cell) {
        return cell.y >= CustomFormationController::FirstRow && test(cell);
    }));
}

std::string WhyBeyondLimits(FormationPosData from, FormationPosData to) {
    using Translation::GetText;
    const GridSection wing = WingOf(to);
    if (wing != Middle && wing != WingOf(from)
        && Count([=](FormationPosData cell) { return WingOf(cell) == wing; }) >= MaxWingCount)
        return GetText(wing == Left ? "cust-tactics-players-left" : "cust-tactics-players-right");

    if (to.y != from.y && Count([=](FormationPosData cell) { return cell.y == to.y; }) >= MaxColumnCount)
        return GetText("cust-tactics-players-line");

    const PositionSection line = LineOf(from);
    const auto& [minimum, refusal] = lines[line];
    if (LineOf(to) != line && Count([=](FormationPosData cell) { return LineOf(cell) == line; }) <= minimum)
        return GetText(refusal, {{"x", std::to_string(minimum)}});
    return {};
}

bool IsCurrentFormation(int formationID) {
    const auto formation = FormationData::GetFormation(formationID);
    return !formation.empty() && std::ranges::is_permutation(formation, CurrentFormation);
}

// The current shape becomes the formation that the user is trying out.
void SoftSaveCustomFormation() {
    using CustomFormationController::CustomFormationIDSoftSave;
    auto& formations = Game::instance->ManagedClubProfile->CustomFormations;
    cInstructions& instructions = TacticsController::GetInstance().GetTacticsReference().inst;
    if (!formations.contains(CustomFormationIDSoftSave))
        formations[CustomFormationIDSoftSave].Name = FormationData::GetName(instructions.formationid) + "*";
    instructions.formationid = CustomFormationIDSoftSave;
    CustomFormation& formation = formations[CustomFormationIDSoftSave];
    formation.Formation = CurrentFormation;
    formation.Instructions = instructions;
}

// The players may change places when the shape is that of a formation: each slot has its own cell in it.
void CheckFormationExists() {
    for (int id = 0; id < CustomFormationController::CustomFormationIDSoftSave; ++id) {
        if (!IsCurrentFormation(id)) continue;
        TacticsController::GetInstance().SetFormationID(id);
        if (!TacticsController::IsMatchTactics)
            Game::instance->ManagedClubProfile->CustomFormations.remove(
                CustomFormationController::CustomFormationIDSoftSave);
        return;
    }
    if (!TacticsController::IsMatchTactics) SoftSaveCustomFormation();
}

} // namespace

void CustomFormationController::InitCurrentFormation() {
    const int formationID = TacticsController::GetInstance().GetTacticsReference().inst.formationid;
    std::ranges::copy(FormationData::GetFormation(formationID), CurrentFormation.begin());
}

std::string CustomFormationController::WhyNotMove(int slot, FormationPosData to) {
    const FormationPosData from = CurrentFormation[slot];
    const int player = TacticsController::GetInstance().GetPlayer(slot);
    if (from.y == 0 || (player && Player::GetPosition(player) & Constants::PLAYER_POS_GK))
        return Translation::GetText("swaperr-goalkeeper");
    if (from.y < FirstRow) return Translation::GetText("cust-tactics-sweeper");
    return WhyBeyondLimits(from, to);
}

bool CustomFormationController::MovePlayer(int slot, FormationPosData to) {
    if (to.y < FirstRow || std::ranges::count(CurrentFormation, to)) return false;
    if (const std::string reason = WhyNotMove(slot, to); !reason.empty()) {
        UI::ShowToast(reason);
        return false;
    }
    CurrentFormation[slot] = to;
    CheckFormationExists();
    return true;
}

void CustomFormationController::SaveCustomFormation(int formationID) {
    auto& formations = Game::instance->ManagedClubProfile->CustomFormations;
    cInstructions& instructions = TacticsController::GetInstance().GetTacticsReference().inst;
    if (!formations.contains(formationID))
        formations[formationID].Name = FormationData::GetName(instructions.formationid);
    formations.remove(CustomFormationIDSoftSave);
    instructions.formationid = static_cast<byte>(formationID);
    CustomFormation& formation = formations[formationID];
    formation.Formation = CurrentFormation;
    formation.Instructions = instructions;
    SaveGame::SaveData();
}

void CustomFormationController::LoadCustomFormation(int formationID) {
    TacticsController::GetInstance().GetTacticsReference().inst =
        Game::instance->ManagedClubProfile->CustomFormations.at(formationID).Instructions;
    InitCurrentFormation();
}
