#include "tactics/TacticsController.h"

#include "competitions/Fixture.h"
#include "core/MatchConstants.h"
#include "core/PlayerConstants.h"
#include "core/Text.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "game/UI.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/ability/Attributes.h"
#include "players/squad/CustomSort.h"
#include "players/squad/PlayerSquad.h"
#include "tactics/BestSide.h"
#include "tactics/CustomFormationController.h"
#include "tactics/FormationData.h"
#include "tactics/InstructionList.h"
#include "tactics/Team.h"
#include "world/Club.h"
#include "world/ManagedClub.h"

#include <algorithm>
#include <cmath>
#include <utility>

using namespace Constants;

namespace {

constexpr int FirstSub = CONST_NUM_OUTFIELD_PLYS;
constexpr int LeftOutPlayersShown = 7;

bool IsOnPitch(const std::array<int, 18>& lineUp, int playerID) {
    return std::find(lineUp.begin(), lineUp.begin() + FirstSub, playerID) != lineUp.begin() + FirstSub;
}

bool IsKeeper(int playerID) {
    return playerID && Player::GetPosition(playerID) & PLAYER_POS_GK;
}

bool HasDuty(const cInstructions& side, int slot) {
    return std::ranges::any_of(Tactics::Duties,
                               [&](const Tactics::Duty& duty) { return side.*duty.slot == slot; });
}

void ExchangeDuties(cInstructions& side, int slot, int other) {
    for (const Tactics::Duty& duty : Tactics::Duties) {
        if (std::min(slot, other) < duty.firstSlot) continue;
        byte& holder = side.*duty.slot;
        if (holder == slot) {
            holder = static_cast<byte>(other);
        } else if (holder == other) {
            holder = static_cast<byte>(slot);
        }
    }
}

} // namespace

TacticsController& TacticsController::GetInstance() {
    static TacticsController instance;
    return instance;
}

cTactics& TacticsController::GetTacticsReference() {
    return IsMatchTactics ? ModifiedMatchTactics : Game::CurrentManagedClub().currentTactics;
}

void TacticsController::InitMainSceneTactics() {
    const auto& lineUp = GetTacticsReference().lineUp;
    std::vector<int> candidates;
    for (int id : Club::GetPlayers(Game::CurrentManagedClubId())->players) {
        if (Player::GetFirstTeam(id) && !std::ranges::count(lineUp, id)) candidates.push_back(id);
    }
    std::ranges::stable_sort(candidates, CustomSort::SortByRatingDesc);
    squadPlayers.clear();
    for (int id : candidates) {
        if (squadPlayers.size() < LeftOutPlayersShown) squadPlayers.push_back(id);
    }
    CustomFormationController::InitCurrentFormation();
}

void TacticsController::HandOverDuties(cInstructions& side, std::span<const int> before,
                                       std::span<const int> now) {
    for (const Tactics::Duty& duty : Tactics::Duties) {
        const auto candidates = now.subspan(duty.firstSlot);
        const auto skill = [&](int player) {
            return player ? Attributes::GetAttributesForDisplay(player).GetAttribute(duty.attribute) : -1;
        };
        byte& slot = side.*duty.slot;
        const int holder = slot < before.size() ? before[slot] : 0;
        auto place = std::ranges::find(candidates, holder);
        if (!holder || place == candidates.end()) place = std::ranges::max_element(candidates, {}, skill);
        slot = static_cast<byte>(place - now.begin());
    }
}

void TacticsController::AutoPickTeam() {
    Game& game = *Game::instance;
    const short club = Game::CurrentManagedClubId();
    const auto next = game.GetNextFixture(club);
    const FixtureRef match = next ? next->fixture : FixtureRef();
    Club::SquadHealthCheck(club, match);

    cTactics& tactics = Game::CurrentManagedClub().currentTactics;
    const std::array<int, 18> side = BestSide::Pick(club, tactics.inst.formationid, match);
    HandOverDuties(tactics.inst, std::span(tactics.lineUp).first(FirstSub), std::span(side).first(FirstSub));
    tactics.lineUp = side;
    for (int player : side) Player::SetFirstTeam(player); // a reserve who is needed, as long as there is room
    tactics.inst.playerRoles = Team::PickRoles(tactics.inst.formationid, side);
    tactics.inst.plyrinst = {};
}

// --- Changes

int* TacticsController::FindPlace(int place) {
    auto& lineUp = GetTacticsReference().lineUp;
    const int size = static_cast<int>(lineUp.size());
    if (place < size) return &lineUp[place];
    const bool leftOut = !IsMatchTactics && place - size < static_cast<int>(squadPlayers.size());
    return leftOut ? &squadPlayers[place - size] : nullptr;
}

int TacticsController::GetPlayer(int place) {
    const int* player = FindPlace(place);
    return player ? *player : 0;
}

// During a match who was substituted stays off, and who was sent off leaves a gap that nobody may fill from
// the bench.
std::string TacticsController::WhyNotSwap(int dragged, int target) {
    int* player = FindPlace(dragged);
    int* other = FindPlace(target);
    if (!player || !other) return {};
    const bool bothOnPitch = dragged < FirstSub && target < FirstSub;
    const bool nobodyOnPitch = dragged >= FirstSub && target >= FirstSub;

    if (!nobodyOnPitch && IsKeeper(*player) != IsKeeper(*other))
        return Translation::GetText("swaperr-goalkeeper");
    if (!IsMatchTactics) return {};
    const MatchMarks own = Marks.get(*player), others = Marks.get(*other);
    if (own.SubbedOff || others.SubbedOff) return Translation::GetText("swaperr-subbed-off-player-on-pitch");
    if ((own.SentOff || others.SentOff) && !bothOnPitch)
        return Translation::GetText("swaperr-sent-off-player-off-pitch");

    std::swap(*player, *other);
    const bool tooManySubs = CountSubs() > CONST_MAX_NUM_SUBS;
    std::swap(*player, *other);
    return tooManySubs ? Translation::GetText("swaperr-used-subs") : "";
}

bool TacticsController::SwapPlayers(int dragged, int target) {
    int* player = FindPlace(dragged);
    int* other = FindPlace(target);
    if (!player || !other) return false;
    if (const std::string reason = WhyNotSwap(dragged, target); !reason.empty()) {
        UI::ShowToast(reason);
        return false;
    }
    std::swap(*player, *other);
    // Who comes into the eleven takes over a duty; who only moves within it takes his own along. Two who both
    // have some exchange them before a match.
    cInstructions& side = GetTacticsReference().inst;
    const bool bothOnPitch = dragged < FirstSub && target < FirstSub;
    const bool bothHaveDuties = HasDuty(side, dragged) && HasDuty(side, target);
    if (bothOnPitch && (IsMatchTactics || !bothHaveDuties)) ExchangeDuties(side, dragged, target);
    return true;
}

void TacticsController::SetFormationID(int formationID) {
    const auto formation = FormationData::GetFormation(formationID);
    for (int slot = 0; slot < FirstSub; ++slot) SetCell(slot, formation[slot]);
    GetTacticsReference().inst.formationid = static_cast<byte>(formationID);
}

void TacticsController::RecogniseFormation(int formationID) {
    auto& [inst, lineUp, time, pending] = GetTacticsReference();
    auto& cells = CustomFormationController::CurrentFormation;
    const auto formation = FormationData::GetFormation(formationID);
    for (int slot = 0; slot < FirstSub; ++slot) {
        const auto from = static_cast<int>(std::ranges::find(cells, formation[slot]) - cells.begin());
        std::swap(cells[slot], cells[from]);
        std::swap(lineUp[slot], lineUp[from]);
        std::swap(inst.playerRoles[slot], inst.playerRoles[from]);
        std::swap(inst.plyrinst[slot], inst.plyrinst[from]);
        ExchangeDuties(inst, slot, from);
    }
    inst.formationid = static_cast<byte>(formationID);
}

void TacticsController::SetCell(int slot, FormationPosData cell) {
    const Tactics::PlayerRoles played = GetPlayerRole(slot);
    const FormationPosData from = std::exchange(CustomFormationController::CurrentFormation[slot], cell);
    const PlayerData* player = Player::Find(GetPlayer(slot));
    if (!player) return;
    int& role = GetTacticsReference().inst.playerRoles[slot];
    int& chosen = GetTacticsReference().inst.plyrinst[slot];
    if (role != Tactics::GetRoleIndex(from, player->Description)) chosen = static_cast<int>(played);
    const int own = Tactics::GetRoleIndex(cell, player->Description);
    role = Tactics::GetRoleIndex(cell, chosen, own);
    if (role != own) chosen = 0; // the role itself tells it: who goes back has changed nothing
}

int TacticsController::GetTotalTeamCohesion() {
    const auto& lineUp = GetTacticsReference().lineUp;
    double sum = 0;
    for (int slot = 0; slot < FirstSub; ++slot) {
        if (const PlayerStatusInfo* status = Player::GetStatus(lineUp[slot])) sum += status->Cohesion.Total();
    }
    return static_cast<int>(std::lround(sum / FirstSub));
}

std::span<const Tactics::PlayerRoles> TacticsController::GetPlayerRoles(int slot) {
    const FormationPosData cell = CustomFormationController::CurrentFormation[slot];
    return Tactics::AvailableRoles(Tactics::GetTacticalPosFromPosition(cell));
}

Tactics::PlayerRoles TacticsController::GetPlayerRole(int slot) {
    const auto roles = GetPlayerRoles(slot);
    const std::size_t index = GetTacticsReference().inst.playerRoles[slot];
    return index < roles.size() ? roles[index] : roles.front();
}

void TacticsController::SetNewRole(int slot) {
    cInstructions& side = GetTacticsReference().inst;
    int& role = side.playerRoles[slot];
    role = role + 1 < static_cast<int>(GetPlayerRoles(slot).size()) ? role + 1 : 0;
    side.plyrinst[slot] = 0; // it counts instead of the one that waited
}

// --- During the match

void TacticsController::InitMatchTactics(const Team& side) {
    squad = side.lineup;
    MatchTactics = side.ToTactics();
    Marks.clear();
    CustomFormationController::BeginMatch();
    CancelTactics();
}

bool TacticsController::IsModified() const {
    return ModifiedMatchTactics.lineUp != MatchTactics.lineUp
           || ModifiedMatchTactics.inst != MatchTactics.inst;
}

std::array<int, 18> TacticsController::GetMatchSlots() const {
    const auto& lineUp = ModifiedMatchTactics.lineUp;
    std::array<int, 18> slots{};
    std::ranges::transform(squad, slots.begin(), [&](int player) {
        return static_cast<int>(std::ranges::find(lineUp, player) - lineUp.begin());
    });
    return slots;
}

void TacticsController::ConfirmedTactics(const cTactics& played, bool isChangeWaiting) {
    const std::array<int, 18> before = MatchTactics.lineUp;
    MatchTactics = {.inst = played.inst};
    for (std::size_t index = 0; index < squad.size(); ++index) {
        if (squad[index]) MatchTactics.lineUp[played.lineUp[index]] = squad[index];
    }
    for (int player : squad) {
        if (IsOnPitch(before, player) && !IsOnPitch(MatchTactics.lineUp, player))
            Marks[player].SubbedOff = true;
    }
    if (!isChangeWaiting) CancelTactics();
}

void TacticsController::ModifyTactics(const cTactics& tactics) {
    ModifiedMatchTactics = tactics;
    CustomFormationController::InitCurrentFormation();
}

bool TacticsController::IsGoingOff(int playerID) const {
    return IsOnPitch(MatchTactics.lineUp, playerID) && !IsOnPitch(ModifiedMatchTactics.lineUp, playerID);
}

bool TacticsController::IsComingOn(int playerID) const {
    return !IsOnPitch(MatchTactics.lineUp, playerID) && IsOnPitch(ModifiedMatchTactics.lineUp, playerID);
}

void TacticsController::KeepOn(int playerID) {
    auto& lineUp = ModifiedMatchTactics.lineUp;
    auto instead =
        lineUp.begin() + (std::ranges::find(MatchTactics.lineUp, playerID) - MatchTactics.lineUp.begin());
    if (!IsComingOn(*instead)) // he has changed places, too
        instead = std::ranges::find_if(
            lineUp, [&](int player) { return IsComingOn(player) && IsKeeper(player) == IsKeeper(playerID); });
    std::iter_swap(instead, std::ranges::find(lineUp, playerID));
}

void TacticsController::ArrangeEleven() {
    auto& [inst, lineUp, time, pending] = ModifiedMatchTactics;
    const std::array<int, 18> before = lineUp;
    std::vector<int> playing(lineUp.begin(), lineUp.begin() + FirstSub);
    std::erase_if(playing, [&](int player) { return !player || Marks.get(player).SentOff; });
    const auto arranged = BestSide::Arrange(playing, CustomFormationController::CurrentFormation);
    for (int slot = 0; slot < FirstSub; ++slot) {
        const auto from = std::ranges::find(lineUp, arranged[slot]) - lineUp.begin();
        if (arranged[slot]) SwapPlayers(static_cast<int>(from), slot);
    }
    const auto roles = Team::PickRoles(inst.formationid, lineUp);
    for (int slot = 0; slot < FirstSub; ++slot) {
        if (lineUp[slot] == before[slot]) continue;
        inst.playerRoles[slot] = roles[slot];
        inst.plyrinst[slot] = 0;
    }
}

int TacticsController::CountSubs() const {
    return static_cast<int>(std::ranges::count_if(
        squad, [&](int player) { return IsGoingOff(player) || Marks.get(player).SubbedOff; }));
}
