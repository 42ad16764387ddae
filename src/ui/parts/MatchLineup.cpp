#include "ui/parts/MatchLineup.h"

#include "competitions/Fixture.h"
#include "competitions/matchday/MatchInHand.h"
#include "core/MatchConstants.h"
#include "core/PlayerConstants.h"
#include "core/PositionText.h"
#include "game/Game.h"
#include "game/ModalController.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "tactics/FormationData.h"
#include "tactics/TacticsController.h"
#include "ui/parts/PlayerFigures.h"

namespace {

constexpr int Starters = Constants::CONST_NUM_OUTFIELD_PLYS;

void SetPlayer(ui::Element& place, const MatchSide& side, int player, bool withPosition) {
    place.shown(player != 0);
    if (player == 0) return;
    place["Name"].text(Player::GetSurname(player, true));
    place.onClick([player] { ModalController::ShowPlayerProfileModal(player); });
    place["Position"].text(withPosition ? Helpers::GetPlayerPositionString(Player::GetPosition(player, true))
                                        : "");
    place["Rating"].shown(false);
    place["Performance"].text("");
    place["Marks"].clear();
    Helpers::SetShirt(place["Shirt"], side.kits, side.side, Player::Get(player).IsGoalKeeper());
}

// Played from the left to the right; whoever plays the other way is turned round. Forwards of two sides on
// one pitch keep some distance.
ui::Point placeOf(FormationPosData cell, const MatchSide& side, bool wholePitch) {
    const double deepest = wholePitch ? 0.06 : 0.035, foremost = wholePitch ? 0.92 : 0.445;
    // Names are wider than the rows are apart: a sweeper keeps some distance from his keeper, a wing back
    // from his defence.
    const double row = cell.y == 1 ? (wholePitch ? 1.5 : 2) : cell.y == 3 && wholePitch ? 3.4 : cell.y;
    const double forward = deepest + row * (foremost - deepest) / (FormationData::GRID_NUM_ROWS - 1);
    const double fromRight = (cell.x + 0.5) / FormationData::GRID_NUM_COLS;
    return side.side == 0 ? ui::Point{forward, 1 - fromRight} : ui::Point{1 - forward, fromRight};
}

} // namespace

void Helpers::SetUsersShirt(ui::Element& shirt, int playerID) {
    if (!TacticsController::IsMatchTactics) return SetShirt(shirt, playerID);
    const Fixture& match = *Game::instance->matchInHand->g_matchday_nextfix;
    const bool isVisitor = match.homeClubId() != Game::CurrentManagedClubId();
    SetShirt(shirt, FixtureKitHelper(match), isVisitor, Player::Get(playerID).IsGoalKeeper());
}

void Helpers::SetMatchLineup(ui::Element& team, const MatchSide& side, bool wholePitch) {
    const std::span<const FormationPosData> formation = FormationData::GetFormation(side.formationID);
    for (auto [place, player] : ui::rowsOf(team["Players"], side.players.first(Starters))) {
        SetPlayer(place, side, player, wholePitch);
    }
    for (std::size_t slot = 0; slot < formation.size(); ++slot) {
        const ui::Point at = placeOf(formation[slot], side, wholePitch);
        team["Players"].child(static_cast<int>(slot)).set("x", at.x).set("y", at.y);
    }
    for (auto [place, player] : ui::rowsOf(team["Bench"], side.players.subspan(Starters))) {
        SetPlayer(place, side, player, wholePitch);
    }
}
