// The pitch on which the user sets his side: eleven in their formation, the bench, and the best of those who
// are left out. A card dragged onto another swaps the two; dragged onto free grass it changes the formation.
// While it is in the air every place tells how its player would do there.
#include "competitions/Fixture.h"
#include "competitions/matchday/MatchdayBoost.h"
#include "core/Phrases.h"
#include "core/PositionText.h"
#include "core/RatingColours.h"
#include "core/Translation.h"
#include "game/AudioController.h"
#include "game/Game.h"
#include "game/ModalController.h"
#include "game/UI.h"
#include "online/CustomerDataController.h"
#include "players/Player.h"
#include "players/condition/PlayerBoosts.h"
#include "players/mood/PlayerTeamCohesion.h"
#include "tactics/CustomFormationController.h"
#include "tactics/TacticsController.h"
#include "ui/ImageController.h"
#include "ui/Screen.h"
#include "ui/parts/MatchLineup.h"
#include "ui/parts/PlayerFigures.h"

#include <algorithm>
#include <array>
#include <optional>

using Translation::GetText;

namespace {
constexpr int FirstSub = 11, FirstLeftOut = 18, NumPlaces = 25;

TacticsController& controller() {
    return TacticsController::GetInstance();
}

std::string nameOf(FormationData::Fit fit) { // as the templates colour it
    constexpr const char* names[] = {"natural", "makeshift", "lost"};
    return names[static_cast<int>(fit)];
}

class TacticsScreen : public Screen {
  public:
    using Screen::Screen;

    // In either mode nobody can be dragged: the next visit, and the match, begin without.
    void Leave() override { rolesMode = boostsMode = false; }

    // With the keys alone nobody can be dragged out of the side. Once Continue has said that somebody can't
    // play, the same key lets the side be picked.
    bool GoOn() override {
        const auto& lineUp = controller().GetTacticsReference().lineUp;
        if (std::ranges::all_of(lineUp, [this](int player) { return canPlay(player); })) return false;
        if (refused != lineUp) {
            refused = lineUp;
            return false;
        }
        autoPick();
        return true;
    }

    void Draw(const ScreenOptions&) override {
        refused = {};
        nextMatch.reset();
        if (!TacticsController::IsMatchTactics) {
            controller().InitMainSceneTactics();
            nextMatch = Game::instance->GetNextFixture(Game::CurrentManagedClubId());
        }
        layDown();
        drawSide();
    }

  private:
    ui::Element& players = screen["Players"];
    ui::Element& cells = screen["Cells"];
    std::optional<NextFixtureInfo> nextMatch;
    std::array<int, FirstLeftOut> refused{}; // the side with which the key didn't lead on
    // In these two modes a tap gives the player another role, or the chosen boost.
    bool rolesMode = false;
    bool boostsMode = false;
    BoostType boost = BoostType::None;

    void drawSide() {
        players.rows(NumPlaces);
        for (int place = 0; place < NumPlaces; ++place) drawCard(place);
        drawTools();
        explainFits();
    }

    // What the colours of the names mean, as long as there are any.
    void explainFits() {
        std::vector<FormationData::Fit> shown;
        for (const auto fit : {FormationData::Fit::Makeshift, FormationData::Fit::Lost}) {
            for (int place = 0; place < FirstSub; ++place) {
                const FormationPosData cell = CustomFormationController::CurrentFormation[place];
                if (fitOf(controller().GetPlayer(place), cell) != fit) continue;
                shown.push_back(fit);
                break;
            }
        }
        for (auto [row, fit] : ui::rowsOf(screen["Fits"], shown))
            row.text(GetText("position-" + nameOf(fit))).set("fit", nameOf(fit));
    }

    void drawTools() {
        const bool inMatch = TacticsController::IsMatchTactics;
        screen["SubsTitle"].text(GetText("substitutes"));
        screen["SquadTitle"].text(GetText("squad")).shown(!inMatch);
        screen["Formation"]
            .text(FormationData::GetName(controller().GetTacticsReference().inst.formationid))
            .onClick(ModalController::ShowFormationsModal);
        screen["Roles"].text(GetText("player-roles")).selected(rolesMode).onClick([this] {
            rolesMode = !rolesMode;
            boostsMode = false;
            Draw({});
        });
        screen["Boosts"]
            .text("x" + std::to_string(CustomerDataController::GetCurUserBoostAmount()))
            .shown(!inMatch)
            .selected(boostsMode)
            .onClick([this] {
                boostsMode = !boostsMode;
                rolesMode = false;
                boost = BoostType::None;
                Draw({});
            });
        drawBoosts();
        screen["Save"].shown(!inMatch).onClick(ModalController::ShowSavedTacticsModal);
        screen["AutoPick"]
            .text(GetText("auto-pick"))
            .selected(!inMatch && !isReady()) // the quick way on
            .onClick([this] { autoPick(); });
        screen["Chemistry"].text(controller().GetTotalTeamCohesion());
        screen["Chemistry/Title"].text(GetText("abbv-team-chemistry"));
    }

    void autoPick() {
        if (TacticsController::IsMatchTactics) {
            controller().ArrangeEleven();
        } else {
            TacticsController::AutoPickTeam();
        }
        Draw({});
    }

    void drawBoosts() {
        struct Kind {
            BoostType boost;
            const char* nameKey;
        };
        constexpr Kind kinds[] = {{BoostType::Fitness, "fitness-title"},
                                  {BoostType::Morale, "Squad-Morale"},
                                  {BoostType::Chemistry, "abbv-team-chemistry"},
                                  {BoostType::Suspension, "suspension"},
                                  {BoostType::Injury, "injury"}};
        screen["BoostKinds"].shown(boostsMode);
        for (auto [button, kind] : ui::rowsOf(screen["BoostKinds"], kinds)) {
            button.text(GetText(kind.nameKey)).picture(ImageController::Boost(kind.boost));
            button.selected(kind.boost == boost).onClick([this, kind] {
                boost = kind.boost;
                Draw({});
            });
        }
    }

    bool isReady() const {
        for (int slot = 0; slot < FirstSub; ++slot) {
            const FormationPosData cell = CustomFormationController::CurrentFormation[slot];
            if (fitOf(controller().GetPlayer(slot), cell) == FormationData::Fit::Lost) return false;
        }
        return std::ranges::all_of(controller().GetTacticsReference().lineUp,
                                   [this](int player) { return canPlay(player); });
    }

    // --- The cards

    void drawCard(int place) {
        ui::Element& card = players.child(place);
        const int player = controller().GetPlayer(place);
        const bool onPitch = place < FirstSub;
        card.shown(player || place < FirstLeftOut);
        card["Player"].shown(player);
        if (onPitch) {
            const auto& formation = CustomFormationController::CurrentFormation;
            const FormationPosData cell = formation[place];
            const bool isClose = std::ranges::any_of(formation, [cell](FormationPosData other) {
                return other.y == cell.y && std::abs(other.x - cell.x) == 1;
            });
            card.set("column", double(cell.x)).set("row", double(cell.y)).set("close", isClose);
        }
        if (player) {
            fillFacts(card["Player"], player);
            Helpers::SetUsersShirt(card["Player/Shirt"], player);
            drawMarks(card["Player/Marks"], player);
        } else {
            card["Empty"].text(GetText("empty"));
        }
        drawPosition(card, place, player);
        card.set("barred",
                 !TacticsController::IsMatchTactics && place < FirstLeftOut && player && !canPlay(player));
        card.set("pulsing", boostsMode && player && PlayerBoosts::GetNumberNeeded(player, boost) > 0);

        card.onClick([this, place] { tap(place); });
        if (rolesMode || boostsMode || !player) {
            card.onDrag({});
        } else {
            card.onDrag([this, place](const ui::Drag& drag) { follow(place, drag); });
        }
    }

    // On the pitch a card tells of its slot, elsewhere of its player.
    void drawPosition(ui::Element& card, int place, int player) {
        const bool onPitch = place < FirstSub;
        ui::Element& position = card["Position"];
        ui::Element& role = card["Role"];
        role.shown(rolesMode && onPitch);
        card["Arrow"].shown(onPitch);
        if (!onPitch) {
            card.set("fit", nameOf(FormationData::Fit::Natural));
            if (player) fillPosition(position, player);
            return;
        }
        const FormationPosData cell = CustomFormationController::CurrentFormation[place];
        const int mask = Tactics::GetFormationPosition(cell);
        position.text(Helpers::getFormationPositionName(cell)).colour(Helpers::GetPositionColour(mask));
        card.set("fit", nameOf(fitOf(player, cell)));
        const Tactics::PlayerRoles playerRole = controller().GetPlayerRole(place);
        if (rolesMode) role.text(Tactics::GetRoleName(playerRole));
        const std::string arrow = Tactics::GetRoleSpriteName(playerRole);
        card["Arrow"].picture(arrow.empty() ? "" : "TacticsArrows/" + arrow);
    }

    static void fillPosition(ui::Element& chip, int player) {
        const int preferred = Player::GetPosition(player, true);
        chip.text(Helpers::GetPlayerPositionString(preferred ? preferred : Player::GetPosition(player)))
            .colour(Player::GetPositionColour(player));
    }

    static void fillFacts(ui::Element& facts, int player) {
        facts["Name"].text(Player::GetSurname(player, true));
        Helpers::SetPlayerRatingAndColour(facts["Rating"], MatchdayBoost::GetDisplayRating(player));
        Helpers::SetMorale(facts["Morale"], Player::GetMorale(player));
        const TacticsController::MatchMarks match = controller().Marks.get(player);
        const bool inMatch = TacticsController::IsMatchTactics;
        facts["Condition"].value((inMatch ? match.Fitness : Player::GetFitness(player)) / 100.0);
        ui::Element& performance = facts["Performance"].shown(inMatch && match.Performance >= 0);
        if (performance.shown())
            performance.text(Translation::Decimals(match.Performance, 1))
                .colour(Helpers::getColourForText(match.Performance));
        facts["Chemistry"].text(Player::GetTeamCohesion(player).Total());
    }

    void drawMarks(ui::Element& marks, int player) const {
        std::vector<const char*> pictures;
        if (Player::IsInjured(player)) pictures.push_back("icons/injury");
        if (isSuspended(player)) pictures.push_back("icons/redcard");
        if (TacticsController::IsMatchTactics) {
            const auto mark = controller().Marks.get(player);
            if (mark.SentOff || mark.YellowCardCount == 2) pictures.push_back("icons/redcard");
            if (mark.YellowCardCount == 1) pictures.push_back("icons/yellowcard");
            if (mark.Injured) pictures.push_back("icons/injury");
            if (mark.SubbedOff || controller().IsGoingOff(player)) pictures.push_back("icons/suboff");
            if (controller().IsComingOn(player)) pictures.push_back("icons/subon");
        }
        for (auto [mark, picture] : ui::rowsOf(marks, pictures)) mark.picture(picture);
    }

    bool canPlay(int player) const {
        return player && Player::CanPlay(player, nextMatch ? nextMatch->fixture : FixtureRef());
    }

    bool isSuspended(int player) const { // for the next match
        return nextMatch
               && Player::IsSuspended(player, Player::GetAssociationID(player),
                                      nextMatch->fixture->competitiontype, nextMatch->fixture->competitionid);
    }

    static FormationData::Fit fitOf(int player, FormationPosData cell) {
        return player ? FormationData::GetOutOfPosition(Player::GetPosition(player), cell)
                      : FormationData::Fit::Natural;
    }

    void tap(int place) {
        const int player = controller().GetPlayer(place);
        if (boostsMode) {
            if (player)
                PlayerBoosts::BuyOne(player, boost, [card = players.child(place).handle()] {
                    if (card) card->play("boosted");
                });
        } else if (!rolesMode) {
            if (player) ModalController::ShowPlayerProfileModal(player);
        } else if (place < FirstSub) {
            controller().SetNewRole(place);
            drawCard(place);
        }
    }

    // --- A card in the air

    void follow(int place, const ui::Drag& drag) {
        if (drag.phase == ui::Drag::Begin) lift(place);
        const auto target = std::ranges::find_if(drag.targets, [&](const ui::Element* each) {
            return each != &players.child(place) && (each->parent() == &players || each->parent() == &cells);
        });
        const ui::Element* under = target == drag.targets.end() ? nullptr : *target;
        if (drag.phase == ui::Drag::Begin || drag.phase == ui::Drag::Move) return pointAt(under);
        AudioController::PlayTacticsPlayerDrop();
        if (under && drag.phase == ui::Drag::Drop) drop(place, *under);
        layDown();
    }

    static int indexOf(const ui::Element& row) {
        int index = 0;
        while (&row.parent()->child(index) != &row) ++index;
        return index;
    }
    static FormationPosData cellAt(int index) {
        return {index % FormationData::GRID_NUM_COLS,
                CustomFormationController::FirstRow + index / FormationData::GRID_NUM_COLS};
    }

    // Shows where he may go, and how well he, or the one who would take his place, does there.
    void lift(int place) {
        const int player = controller().GetPlayer(place);
        screen["Lifted"].shown(true);
        fillFacts(screen["Lifted"], player);
        fillPosition(screen["Lifted/Position"], player);

        const auto& formation = CustomFormationController::CurrentFormation;
        for (int other = 0; other < NumPlaces; ++other) {
            ui::Element& card = players.child(other);
            if (other == place || !card.shown()) continue;
            const bool swaps = controller().WhyNotSwap(place, other).empty();
            card.set("offer", !swaps             ? "refused"
                              : other < FirstSub ? nameOf(fitOf(player, formation[other]))
                              : place < FirstSub
                                  ? nameOf(fitOf(controller().GetPlayer(other), formation[place]))
                                  : "free");
        }
        if (place >= FirstSub) return;
        cells.rows((FormationData::GRID_NUM_ROWS - CustomFormationController::FirstRow)
                   * FormationData::GRID_NUM_COLS);
        for (int i = 0; i < cells.count(); ++i) {
            const FormationPosData cell = cellAt(i);
            const bool moves = CustomFormationController::WhyNotMove(place, cell).empty();
            cells.child(i)
                .shown(!std::ranges::count(formation, cell))
                .text(Helpers::getFormationPositionName(cell))
                .set("column", double(cell.x))
                .set("row", double(cell.y))
                .set("offer", moves ? nameOf(fitOf(player, cell)) : "refused");
        }
    }

    void layDown() {
        screen["Lifted"].shown(false);
        screen["Target"].shown(false);
        for (int i = 0; i < players.count(); ++i) players.child(i).selected(false).set("offer", "");
        cells.clear();
    }

    void pointAt(const ui::Element* target) {
        for (ui::Element* list : {&players, &cells}) {
            for (int i = 0; i < list->count(); ++i) list->child(i).selected(&list->child(i) == target);
        }
        const bool isPlayer = target && target->parent() == &players;
        const int player = isPlayer ? controller().GetPlayer(indexOf(*target)) : 0;
        screen["Target"].shown(player);
        if (!player) return;
        fillFacts(screen["Target"], player);
        fillPosition(screen["Target/Position"], player);
    }

    void drop(int place, const ui::Element& target) {
        const int index = indexOf(target);
        const bool done = target.parent() == &players
                              ? controller().SwapPlayers(place, index)
                              : CustomFormationController::MovePlayer(place, cellAt(index));
        if (done) {
            drawSide();
        } else {
            players.child(place).play("refused");
        }
    }
};

const ScreenIs<TacticsScreen> tacticsScreen(Constants::TACTICS_SCREEN, "screens/Tactics", "tactics");
} // namespace
