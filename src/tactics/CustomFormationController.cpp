#include "tactics/CustomFormationController.h"

#include "club/ManagedClubProfile.h"
#include "core/PlayerConstants.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "game/UI.h"
#include "persistence/SaveGame.h"
#include "players/Player.h"
#include "tactics/InstructionList.h"
#include "tactics/TacticsController.h"

#include <fmt/format.h>

#include <algorithm>
#include <cstdlib>
#include <limits>
#include <numeric>
#include <ranges>
#include <vector>

using CustomFormationController::CurrentFormation;

std::array<FormationPosData, 11> CustomFormationController::CurrentFormation;

namespace {

// Saved careers keep the numbers of both: a new formation takes that of a withdrawn one.
static_assert(CustomFormationController::CustomFormationIDs.front() == FormationData::NumBuiltIn);

constexpr std::size_t MostInMatch = 224; // an id is a byte
std::vector<CustomFormation> inMatch;    // none changes later: the match may play by it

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

std::array<int, 3> CountLines(std::span<const FormationPosData> formation) {
    std::array<int, 3> count{};
    for (const FormationPosData cell : formation.subspan(1)) ++count[LineOf(cell)];
    return count;
}

// That of the formation from which it was made, as long as it is true
std::string NameOfCurrentShape(int madeFrom) {
    const auto [defence, midfield, forwards] = CountLines(CurrentFormation);
    std::string name = FormationData::GetName(madeFrom);
    if (CountLines(FormationData::GetFormation(madeFrom)) != std::array{defence, midfield, forwards})
        name = fmt::format("{}-{}-{}", defence, midfield, forwards);
    return name.ends_with('*') ? name : name + "*";
}

// The current shape becomes the formation that the user is trying out.
void SoftSaveCustomFormation() {
    using namespace CustomFormationController;
    cInstructions& instructions = TacticsController::GetInstance().GetTacticsReference().inst;
    CustomFormation shape{.Name = NameOfCurrentShape(instructions.formationid),
                          .Formation = CurrentFormation};
    if (TacticsController::IsMatchTactics) {
        if (inMatch.size() == MostInMatch) inMatch.pop_back();
        instructions.formationid = static_cast<byte>(FirstInMatch + inMatch.size());
        inMatch.push_back(shape);
        return;
    }
    instructions.formationid = CustomFormationIDSoftSave;
    shape.Instructions = instructions;
    Game::instance->ManagedClubProfile->CustomFormations[CustomFormationIDSoftSave] = shape;
}

void CheckFormationExists() {
    using namespace CustomFormationController;
    const bool isMatch = TacticsController::IsMatchTactics;
    const int end = isMatch ? FirstInMatch + static_cast<int>(inMatch.size()) : CustomFormationIDSoftSave;
    for (int id = 0; id < end; ++id) {
        if (!IsCurrentFormation(id)) continue;
        TacticsController::GetInstance().RecogniseFormation(id);
        if (!isMatch) Game::instance->ManagedClubProfile->CustomFormations.remove(CustomFormationIDSoftSave);
        return;
    }
    SoftSaveCustomFormation();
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
    TacticsController::GetInstance().SetCell(slot, to);
    CheckFormationExists();
    return true;
}

void CustomFormationController::SaveCustomFormation(int formationID) {
    auto& formations = Game::instance->ManagedClubProfile->CustomFormations;
    cInstructions& instructions = TacticsController::GetInstance().GetTacticsReference().inst;
    const std::string name = FormationData::GetName(instructions.formationid);
    formations.remove(CustomFormationIDSoftSave);
    instructions.formationid = static_cast<byte>(formationID);
    CustomFormation& formation = formations[formationID];
    formation.Name = name;
    formation.Formation = CurrentFormation;
    formation.Instructions = instructions;
    SaveGame::SaveData();
}

void CustomFormationController::LoadCustomFormation(int formationID) {
    cInstructions& side = TacticsController::GetInstance().GetTacticsReference().inst;
    cInstructions saved = Game::instance->ManagedClubProfile->CustomFormations.at(formationID).Instructions;
    for (const Tactics::Duty& duty : Tactics::Duties) saved.*duty.slot = side.*duty.slot; // the same men play
    side = saved;
    InitCurrentFormation();
}

void CustomFormationController::BeginMatch() {
    inMatch.clear();
}

const CustomFormation* CustomFormationController::FindInMatch(int formationID) {
    const int index = formationID - FirstInMatch;
    return index >= 0 && index < std::ssize(inMatch) ? &inMatch[index] : nullptr;
}

int CustomFormationController::GetLasting(int formationID) {
    if (formationID < FormationData::NumBuiltIn) return formationID;
    const auto shape = FormationData::GetFormation(formationID);
    const auto distance = [&](int id) {
        const auto known = FormationData::GetFormation(id);
        if (known.empty()) return std::numeric_limits<int>::max();
        return std::transform_reduce(shape.begin(), shape.end(), known.begin(), 0, std::plus{},
                                     [](FormationPosData cell, FormationPosData other) {
                                         return std::abs(cell.x - other.x) + std::abs(cell.y - other.y);
                                     });
    };
    return std::ranges::min(std::views::iota(0, FormationData::NumBuiltIn), {}, distance);
}
