#include "support/BegunCareer.h"
#include "support/SmallWorld.h"

#include "club/ManagedClubProfile.h"
#include "competitions/Fixture.h"
#include "competitions/FixtureTable.h"
#include "competitions/Season.h"
#include "competitions/matchday/MatchInHand.h"
#include "core/PlayerConstants.h"
#include "core/Translation.h"
#include "players/ability/Attributes.h"
#include "players/squad/PlayerSquad.h"
#include "tactics/BestSide.h"
#include "tactics/CustomFormationController.h"
#include "tactics/InstructionList.h"
#include "tactics/TacticsController.h"
#include "tactics/Team.h"
#include "world/Association.h"
#include "world/ManagedClub.h"

#include <numeric>

using namespace Constants;

namespace {

class Editing : public SmallWorld {
  protected:
    Editing() {
        stored.lineUp = players;
        controller.InitMainSceneTactics();
    }
    ~Editing() override { TacticsController::IsMatchTactics = false; }

    static void ArrangeLeagueMatch() {
        const FixtureRef match =
            Game::instance->g_fixtures->Add({.clubId = {Own, Opponent},
                                             .countryid = 10,
                                             .competitiontype = CONST_COMPETITION_TYPE_LEAGUE,
                                             .competitionid = 28});
        Game::instance->g_season->Schedule.AddFixture(match, Game::instance->CurrentDate.addDays(3));
    }

    const std::array<int, 18> players = AddSquad(Own);
    cTactics& stored = Game::instance->managedClub[0].currentTactics;
    TacticsController& controller = TacticsController::GetInstance();
};

TEST_F(Editing, BringsInThoseWhoWereLeftOut) {
    std::vector<int> leftOut;
    for (int rating = 60; rating < 69; ++rating) leftOut.push_back(Add(Own, PLAYER_POS_DR, rating));
    Game::instance->managedClub[0].PlayerStatus[leftOut.back()].firstTeam = false;
    controller.InitMainSceneTactics();
    EXPECT_EQ(controller.GetPlayer(18), leftOut[7]); // the best first
    EXPECT_EQ(controller.GetPlayer(24), leftOut[1]);
    EXPECT_EQ(controller.GetPlayer(25), 0);

    EXPECT_TRUE(controller.SwapPlayers(19, 1));
    EXPECT_EQ(stored.lineUp[1], leftOut[6]);
    EXPECT_EQ(controller.GetPlayer(19), players[1]);
    EXPECT_FALSE(controller.SwapPlayers(25, 1));
}

TEST_F(Editing, AKeeperChangesPlacesOnlyWithAKeeper) {
    EXPECT_FALSE(controller.SwapPlayers(0, 5));
    EXPECT_FALSE(controller.SwapPlayers(11, 5));
    EXPECT_TRUE(controller.SwapPlayers(11, 12)); // both stay on the bench
    EXPECT_TRUE(controller.SwapPlayers(0, 12));
    EXPECT_EQ(stored.lineUp[0], players[11]);
}

TEST_F(Editing, ACaptainStaysCaptainWhereverHePlays) {
    cInstructions& side = stored.inst;
    side.captain = 5;
    side.penaltytaker = side.deadballtakerleft = side.deadballtakerright = side.cornertakerleft =
        side.cornertakerright = 9;
    controller.SwapPlayers(5, 7);
    EXPECT_EQ(side.captain, 7);
    controller.SwapPlayers(7, 14); // who comes in for him takes over
    EXPECT_EQ(side.captain, 7);
    controller.SwapPlayers(7, 9); // so do two who both have duties
    EXPECT_EQ(side.captain, 7);
    EXPECT_EQ(side.penaltytaker, 9);

    TacticsController::IsMatchTactics = true;
    Team match;
    match.lineup = players;
    match.captain = 7;
    match.penaltytaker = 9;
    controller.InitMatchTactics(match);
    controller.SwapPlayers(7, 9);
    EXPECT_EQ(controller.GetTacticsReference().inst.captain, 9);
    EXPECT_EQ(controller.GetTacticsReference().inst.penaltytaker, 7);
}

TEST_F(Editing, WhoStandsInForASoldManInheritsNoDuty) {
    stored.inst.captain = 5;
    stored.inst.penaltytaker = 9;
    PlayerSquad::RemovePlayer(Own, players[9]);
    Game::instance->managedClub[0].SwapDepartingPlayerFromLineup(players[9], false, 0);
    const auto skill = [&](int slot) {
        return Attributes::GetAttributesForDisplay(stored.lineUp[slot])
            .GetAttribute(CONST_ATTRIBUTE_PENALTIES);
    };
    ASSERT_EQ(std::ranges::count(stored.lineUp, players[9]), 0);
    for (int slot = 1; slot < 11; ++slot) EXPECT_GE(skill(stored.inst.penaltytaker), skill(slot));
    EXPECT_LT(skill(9), skill(stored.inst.penaltytaker));
    EXPECT_EQ(stored.inst.captain, 5); // who stays keeps his
}

TEST_F(Editing, NobodyStandsInWhoLeavesOnTheSameDay) {
    const int leaving = Add(Own, PLAYER_POS_DR, 95), staying = Add(Own, PLAYER_POS_DR, 90);
    Player::Get(leaving).ContractExpiryDate = Game::instance->CurrentDate;
    Game::instance->managedClub[0].SwapDepartingPlayerFromLineup(players[1], false, 0);
    EXPECT_EQ(stored.lineUp[1], staying);
}

TEST_F(Editing, StepsThroughTheRolesOfASlot) {
    constexpr int rightBack = 1;
    EXPECT_EQ(controller.GetPlayerRole(rightBack), Tactics::PlayerRoles::FULL_BACK);
    controller.SetNewRole(rightBack);
    EXPECT_EQ(controller.GetPlayerRole(rightBack), Tactics::PlayerRoles::WING_BACK);
    controller.SetNewRole(rightBack);
    EXPECT_EQ(stored.inst.playerRoles[rightBack], 0);
    stored.inst.playerRoles[rightBack] = 5; // kept from a slot with more roles
    EXPECT_EQ(controller.GetPlayerRole(rightBack), Tactics::PlayerRoles::FULL_BACK);
}

TEST_F(Editing, ARoleThatWasChosenWaitsForAPlaceThatOffersIt) {
    std::array<Tactics::PlayerRoles, 11> chosen{};
    for (int slot = 1; slot < 11; ++slot) {
        controller.SetNewRole(slot);
        chosen[slot] = controller.GetPlayerRole(slot);
    }
    const cInstructions before = stored.inst;
    int waiting = 0;
    for (const int formation : FormationData::UserFormations) {
        controller.SetFormationID(formation);
        for (int slot = 1; slot < 11; ++slot) {
            const auto offered = controller.GetPlayerRoles(slot);
            const bool waits = !std::ranges::count(offered, chosen[slot]);
            const int own = Tactics::GetRoleIndex(CustomFormationController::CurrentFormation[slot],
                                                  Player::Get(players[slot]).Description);
            EXPECT_EQ(controller.GetPlayerRole(slot), waits ? offered[own] : chosen[slot]);
            waiting += waits;
        }
    }
    EXPECT_GT(waiting, 10);
    controller.SetFormationID(before.formationid);
    EXPECT_TRUE(stored.inst == before);

    stored.inst.plyrinst[9] = static_cast<int>(chosen[9]);
    controller.SetNewRole(9);
    EXPECT_EQ(stored.inst.plyrinst[9], 0); // another one was chosen
}

TEST_F(Editing, RoundsTheTeamsCohesion) {
    const auto cohesion = [&](int slot) -> float& {
        return Game::instance->managedClub[0].PlayerStatus[players[slot]].Cohesion.RGYBAmount;
    };
    for (int slot = 0; slot < 11; ++slot) cohesion(slot) = 5;
    EXPECT_EQ(controller.GetTotalTeamCohesion(), 5);
    cohesion(0) = 11; // 61 / 11 = 5.55
    EXPECT_EQ(controller.GetTotalTeamCohesion(), 6);
}

TEST_F(Editing, PicksASideForTheNextMatch) {
    Injure(players[5]);
    Game::instance->g_association[10].MatchBan[players[9]] = 1;
    for (int position : {PLAYER_POS_DC, PLAYER_POS_MC, PLAYER_POS_FC}) Add(Own, position, 60);
    Player::Get(players[1]).Description = CONST_POSITION_DESC_WINGBACK;
    ArrangeLeagueMatch();

    std::swap(stored.lineUp[8], stored.lineUp[7]);
    stored.inst.captain = 8;
    stored.inst.penaltytaker = 5;

    TacticsController::AutoPickTeam();
    EXPECT_EQ(stored.lineUp[stored.inst.captain], players[7]); // as before
    const auto skill = [&](int slot) {
        return Attributes::GetAttributesForDisplay(stored.lineUp[slot])
            .GetAttribute(CONST_ATTRIBUTE_PENALTIES);
    };
    for (int slot = 1; slot < 11; ++slot) EXPECT_GE(skill(stored.inst.penaltytaker), skill(slot));
    EXPECT_EQ(std::ranges::count(stored.lineUp, players[5]), 0);
    EXPECT_EQ(std::ranges::count(stored.lineUp, players[9]), 0);
    EXPECT_EQ(std::ranges::count(stored.lineUp, 0), 0);
    EXPECT_EQ(stored.lineUp[7], players[13]); // from the bench
    EXPECT_EQ(stored.inst.playerRoles[1], 1);
}

// Full-backs are the wing-backs of a 5-4-1, however good a winger is.
TEST_F(Editing, PicksTheBestSideAndTheBestBench) {
    constexpr int fiveFourOne = 6;
    controller.SetFormationID(fiveFourOne);
    const int thirdCentreBack = Add(Own, PLAYER_POS_DC, 79);
    for (int rating : {61, 62, 63}) Add(Own, PLAYER_POS_GK, rating);
    Game::instance->g_association[10].MatchBan[players[8]] = 1;
    ArrangeLeagueMatch();
    TacticsController::AutoPickTeam();

    const auto cells = FormationData::GetFormation(fiveFourOne);
    const auto plays = [&](int player, int slot) { return stored.lineUp[slot] == player; };
    EXPECT_TRUE(plays(players[1], 4) && plays(players[2], 5)); // at wing-back
    for (int slot = 0; slot < 11; ++slot)
        EXPECT_NE(FormationData::GetOutOfPosition(Player::GetPosition(stored.lineUp[slot]), cells[slot]),
                  FormationData::Fit::Lost)
            << slot;
    EXPECT_EQ(std::count(stored.lineUp.begin(), stored.lineUp.begin() + 11, thirdCentreBack), 1);
    EXPECT_EQ(std::ranges::count(stored.lineUp, players[8]), 0);
    const auto isKeeper = [](int player) { return Player::GetPosition(player) == PLAYER_POS_GK; };
    EXPECT_EQ(std::count_if(stored.lineUp.begin() + 11, stored.lineUp.end(), isKeeper), 1);
    EXPECT_EQ(stored.lineUp[11], players[11]); // the best of those who are left
}

TEST_F(Editing, PicksWhoIsShownAsTheBetterOneThenByChemistry) {
    const int first = Add(Own, PLAYER_POS_GK, 90), second = Add(Own, PLAYER_POS_GK, 90);
    const auto keeper = [&](int firstsChemistry, int secondsChemistry) {
        Player::GetTeamCohesion(first) = {.RGYBAmount = static_cast<float>(firstsChemistry)};
        Player::GetTeamCohesion(second) = {.RGYBAmount = static_cast<float>(secondsChemistry)};
        TacticsController::AutoPickTeam();
        return stored.lineUp[0];
    };
    EXPECT_EQ(keeper(50, 40), first);
    EXPECT_EQ(keeper(40, 50), second);
    Player::Get(first).StartRating = Player::Get(first).Potential = 91; // and both are counted as 90
    EXPECT_EQ(keeper(40, 50), first);
}

TEST_F(Editing, PicksReservesAndKeepersBeforeItLeavesAGap) {
    std::vector<int> reserves;
    for (int i = 0; i < 6; ++i) reserves.push_back(Add(Own, PLAYER_POS_ANY_MID, 95));
    for (int id : reserves) Player::GetStatus(id)->firstTeam = false;
    for (int slot : {1, 6, 9}) Injure(players[slot]);
    const auto called = [&] {
        TacticsController::AutoPickTeam();
        return std::ranges::count_if(reserves, [&](int id) { return std::ranges::count(stored.lineUp, id); });
    };
    EXPECT_EQ(called(), 3); // however good they are
    EXPECT_EQ(std::ranges::count(stored.lineUp, 0), 0);

    std::vector<int> keepers;
    for (int rating : {60, 70, 50}) keepers.push_back(Add(Opponent, PLAYER_POS_GK, rating));
    for (int i = 0; i < 9; ++i) Add(Opponent, PLAYER_POS_DC, 70);
    const auto side = BestSide::Pick(Opponent, 0, {});
    EXPECT_EQ(std::count(side.begin(), side.begin() + 11, 0), 0);
    EXPECT_EQ(side[0], keepers[1]);
}

TEST_F(Editing, LeavesWhoCouldChangePlacesAtHome) {
    const auto squad = AddSquad(Opponent);
    constexpr std::array homes{PLAYER_POS_DC, PLAYER_POS_DC, PLAYER_POS_DR, PLAYER_POS_DL};
    for (int i = 0; i < 4; ++i) {
        PlayerData& back = Player::Get(squad[1 + i]);
        back.PreferredPosition = homes[i];
        back.Position = PLAYER_POS_DR | PLAYER_POS_DL | PLAYER_POS_DC;
    }
    const auto side = BestSide::Pick(Opponent, 0, {});
    EXPECT_EQ(side[1], squad[3]);
    EXPECT_EQ(side[2], squad[4]);
}

class EditingInAMatch : public Editing {
  protected:
    EditingInAMatch() {
        TacticsController::IsMatchTactics = true;
        Team side;
        side.lineup = players;
        controller.InitMatchTactics(side);
    }
};

TEST_F(EditingInAMatch, CountsEverySubstitutionOnce) {
    EXPECT_TRUE(controller.SwapPlayers(3, 12));
    EXPECT_TRUE(controller.IsGoingOff(players[3]));
    EXPECT_TRUE(controller.IsComingOn(players[12]));
    EXPECT_TRUE(controller.SwapPlayers(12, 4)); // it's the other centre back who goes
    EXPECT_FALSE(controller.IsGoingOff(players[3]));
    EXPECT_TRUE(controller.IsGoingOff(players[4]));
    EXPECT_TRUE(controller.SwapPlayers(5, 13));
    EXPECT_TRUE(controller.SwapPlayers(8, 14));
    EXPECT_FALSE(controller.SwapPlayers(9, 17));
    EXPECT_EQ(controller.GetPlayer(9), players[9]);
    EXPECT_TRUE(controller.SwapPlayers(8, 17)); // somebody else for the same starter
    EXPECT_TRUE(controller.SwapPlayers(5, 13)); // undone
    EXPECT_TRUE(controller.SwapPlayers(1, 9));  // two starters
}

TEST_F(EditingInAMatch, AutoPickPutsTheSameMenWhereTheyAreAtHome) {
    controller.Marks[players[9]].SentOff = true; // one of two forwards
    const auto strangers = [&] {
        int number = 0;
        for (int slot = 0; slot < 11; ++slot) {
            const int player = controller.GetPlayer(slot);
            const auto fit = FormationData::GetOutOfPosition(
                Player::GetPosition(player), CustomFormationController::CurrentFormation[slot]);
            number += player != players[9] && fit != FormationData::Fit::Natural;
        }
        return number;
    };
    controller.SetFormationID(6);
    const int thrownTogether = strangers();
    controller.ArrangeEleven();
    EXPECT_LE(strangers(), thrownTogether / 2);
    controller.SetFormationID(0);
    controller.ArrangeEleven();
    EXPECT_EQ(strangers(), 0);
    EXPECT_TRUE(std::ranges::none_of(players, [&](int player) { return controller.IsGoingOff(player); }));
}

TEST_F(EditingInAMatch, KeepsWhatTheMatchHasTakenOver) {
    controller.SwapPlayers(3, 12);
    EXPECT_EQ(controller.GetMatchSlots()[12], 3);
    EXPECT_EQ(controller.GetMatchSlots()[3], 12);
    controller.ConfirmedTactics({controller.GetTacticsReference().inst, controller.GetMatchSlots()}, false);
    EXPECT_FALSE(controller.IsModified());
    EXPECT_FALSE(controller.SwapPlayers(3, 12)); // he can't come back

    controller.SwapPlayers(5, 13);
    controller.GetTacticsReference().inst.width = CONST_TACTICS_WIDTH_WIDE;
    EXPECT_TRUE(controller.IsModified());
    controller.CancelTactics();
    EXPECT_EQ(controller.GetPlayer(5), players[5]);
    EXPECT_EQ(controller.GetPlayer(3), players[12]);
    EXPECT_EQ(controller.GetTacticsReference().inst.width, CONST_TACTICS_WIDTH_NORMAL);
    EXPECT_EQ(stored.lineUp, players); // the next match starts as before
}

TEST_F(EditingInAMatch, WhoIsSentOffTakesBackHisOwnSubstitutionOnly) {
    controller.SwapPlayers(3, 12);
    controller.SwapPlayers(5, 13);
    controller.SwapPlayers(3, 5); // the newcomers change places
    controller.KeepOn(players[3]);
    EXPECT_FALSE(controller.IsGoingOff(players[3]));
    EXPECT_TRUE(controller.IsGoingOff(players[5]));
}

TEST_F(EditingInAMatch, NobodyWhoIsSentOffStandsInGoal) {
    controller.SwapPlayers(0, 11);
    controller.SwapPlayers(3, 12);
    controller.SwapPlayers(3, 5);
    controller.KeepOn(players[3]);
    EXPECT_EQ(controller.GetPlayer(0), players[11]);
    EXPECT_FALSE(controller.IsGoingOff(players[3]));
}

TEST_F(EditingInAMatch, SaysWhyBeforeAnythingHappens) {
    const auto reason = [&](int dragged, int target) { return controller.WhyNotSwap(dragged, target); };
    for (const int place : {3, 5, 8}) controller.SwapPlayers(place, place + 9);
    EXPECT_EQ(reason(9, 15), Translation::GetText("swaperr-used-subs"));
    EXPECT_EQ(reason(9, 8), "");
    EXPECT_EQ(reason(9, 0), Translation::GetText("swaperr-goalkeeper"));
    EXPECT_EQ(controller.GetPlayer(9), players[9]);
    controller.Marks[players[15]].SubbedOff = true;
    EXPECT_EQ(reason(9, 15), Translation::GetText("swaperr-subbed-off-player-on-pitch"));
}

TEST_F(EditingInAMatch, ASentOffPlayerCanOnlyLeaveAGapElsewhere) {
    controller.Marks[players[3]].SentOff = true;
    EXPECT_FALSE(controller.SwapPlayers(12, 3));
    EXPECT_TRUE(controller.SwapPlayers(9, 3));
    EXPECT_EQ(controller.GetPlayer(9), players[3]);
}

class MovingPlayers : public Editing {
  protected:
    static bool Move(int slot, int x, int y) { return CustomFormationController::MovePlayer(slot, {x, y}); }
    static CustomFormation* Find(int id) {
        return Game::instance->ManagedClubProfile->CustomFormations.find(id);
    }
    static constexpr int Trying = CustomFormationController::CustomFormationIDSoftSave;
};

TEST_F(MovingPlayers, MakesAFormationOfHisOwnUntilTheShapeIsKnown) {
    EXPECT_TRUE(Move(9, 3, 7)); // a forward drops back
    EXPECT_EQ(stored.inst.formationid, Trying);
    ASSERT_TRUE(Find(Trying));
    EXPECT_EQ(Find(Trying)->Name, "4-4-2*");
    EXPECT_EQ(FormationData::GetFormation(Trying)[9], (FormationPosData{3, 7}));
    EXPECT_TRUE(Move(9, 4, 7)); // 4-4-1-1
    EXPECT_EQ(stored.inst.formationid, 14);
    EXPECT_FALSE(Find(Trying));
}

TEST_F(MovingPlayers, SavesAndLoadsAFormationWithItsInstructions) {
    Move(9, 3, 7);
    stored.inst.width = CONST_TACTICS_WIDTH_WIDE;
    CustomFormationController::SaveCustomFormation(29);
    EXPECT_EQ(stored.inst.formationid, 29);
    EXPECT_FALSE(Find(Trying));

    controller.SetFormationID(0);
    stored.inst.penaltytaker = 7; // others play by now, and he has chosen among them
    stored.inst.width = CONST_TACTICS_WIDTH_NARROW;
    CustomFormationController::LoadCustomFormation(29);
    EXPECT_EQ(stored.inst.formationid, 29);
    EXPECT_EQ(stored.inst.width, CONST_TACTICS_WIDTH_WIDE);
    EXPECT_EQ(stored.inst.penaltytaker, 7);
    EXPECT_EQ(CustomFormationController::CurrentFormation[9], (FormationPosData{3, 7}));

    controller.SetFormationID(0);
    Move(9, 3, 7); // the same shape again
    EXPECT_EQ(stored.inst.formationid, 29);
}

TEST_F(MovingPlayers, KeepsToTheLimits) {
    EXPECT_FALSE(Move(0, 3, 3)); // the keeper
    EXPECT_FALSE(Move(5, 4, 5)); // taken
    EXPECT_FALSE(Move(5, 3, 1)); // behind the defence

    controller.SetFormationID(27); // 3-1-3-3, three on either wing
    EXPECT_FALSE(Move(4, 0, 6));
    EXPECT_TRUE(Move(5, 0, 6)); // he is on that wing already

    controller.SetFormationID(3); // 3-4-3
    EXPECT_TRUE(Move(1, 3, 5));   // two defenders are left, five in the row of midfielders
    EXPECT_FALSE(Move(8, 1, 5));
    EXPECT_FALSE(Move(2, 4, 4));
    EXPECT_TRUE(Move(2, 4, 3)); // still a defender
}

// Every shape that the board accepts is an order; the career's own formations stay as they are.
TEST_F(MovingPlayers, DuringAMatchEveryShapeCounts) {
    TacticsController::IsMatchTactics = true;
    controller.InitMatchTactics(Team{});
    const auto playsWith = [&] { return controller.GetTacticsReference().inst.formationid; };
    EXPECT_TRUE(Move(9, 3, 7));
    EXPECT_TRUE(controller.IsModified());
    const int first = playsWith();
    EXPECT_EQ(FormationData::GetFormation(first)[9], (FormationPosData{3, 7}));
    EXPECT_EQ(FormationData::GetName(first), "4-4-2*");
    EXPECT_EQ(controller.GetPlayerRole(9), Tactics::PlayerRoles::ADV_PLAYMAKER);
    EXPECT_FALSE(Find(Trying));
    controller.ConfirmedTactics({controller.GetTacticsReference().inst, controller.GetMatchSlots()}, false);

    EXPECT_TRUE(Move(5, 2, 3)); // the match goes on with the first one until this is confirmed, too
    EXPECT_TRUE(controller.IsModified());
    EXPECT_EQ(FormationData::GetFormation(first)[5], (FormationPosData{2, 5}));
    EXPECT_EQ(FormationData::GetName(playsWith()), "5-3-2*");
    EXPECT_TRUE(Move(5, 2, 5)); // back again
    EXPECT_FALSE(controller.IsModified());
    EXPECT_TRUE(Move(9, 4, 7));
    EXPECT_EQ(playsWith(), 14);
}

// On the way from one formation to another, whose slots may be in another order
TEST_F(MovingPlayers, OnlyWhoIsDraggedMoves) {
    const auto& cells = CustomFormationController::CurrentFormation;
    Team side;
    side.lineup = players;
    int reached = 0;
    for (int way = 0; way < 2 * FormationData::NumBuiltIn * FormationData::NumBuiltIn; ++way) {
        const int from = way / 2 % FormationData::NumBuiltIn, to = way / 2 / FormationData::NumBuiltIn;
        std::vector<FormationPosData> leaves, takes;
        const auto before = FormationData::GetFormation(from), after = FormationData::GetFormation(to);
        std::ranges::copy_if(before, std::back_inserter(leaves),
                             [&](auto cell) { return !std::ranges::count(after, cell); });
        std::ranges::copy_if(after, std::back_inserter(takes),
                             [&](auto cell) { return !std::ranges::count(before, cell); });
        if (before.empty() || after.empty() || leaves.size() > 3) continue;

        TacticsController::IsMatchTactics = way % 2;
        if (way % 2) controller.InitMatchTactics(side);
        controller.SetFormationID(from);
        cTactics& tactics = controller.GetTacticsReference();
        tactics.lineUp = players;
        std::iota(tactics.inst.playerRoles.begin(), tactics.inst.playerRoles.end(), 0);
        tactics.inst.captain = 6;
        auto places = cells; // of the first eleven players
        auto roles = tactics.inst.playerRoles;
        for (std::size_t drag = 0; drag < leaves.size(); ++drag) {
            const auto slot = static_cast<int>(std::ranges::find(cells, leaves[drag]) - cells.begin());
            if (!Move(slot, takes[drag].x, takes[drag].y)) break;
            const auto dragged = std::ranges::find(places, leaves[drag]) - places.begin();
            places[dragged] = takes[drag];
            for (int man = 0; man < 11; ++man) {
                const auto now = std::ranges::find(tactics.lineUp, players[man]) - tactics.lineUp.begin();
                EXPECT_EQ(cells[now], places[man]) << from << " to " << to;
                if (man == dragged) roles[man] = tactics.inst.playerRoles[now]; // one that is offered there
                EXPECT_EQ(tactics.inst.playerRoles[now], roles[man]);
            }
            EXPECT_EQ(tactics.lineUp[tactics.inst.captain], players[6]);
        }
        reached += tactics.inst.formationid == to && from != to;
    }
    EXPECT_GT(reached, 50);
}

TEST_F(MovingPlayers, ANameTellsHowTheyStand) {
    Move(9, 3, 7);
    CustomFormationController::SaveCustomFormation(29);
    EXPECT_EQ(FormationData::GetName(29), "4-4-2*");
    Move(5, 2, 3); // a fifth defender
    EXPECT_EQ(FormationData::GetName(Trying), "5-3-2*");
    CustomFormationController::SaveCustomFormation(29); // over the old one
    EXPECT_EQ(FormationData::GetName(29), "5-3-2*");
}

class FirstSide : public BegunCareer {
  protected:
    FirstSide() : BegunCareer("ENG") {}
};

TEST_F(FirstSide, HasEachDutyDoneByWhoeverDoesItBest) {
    const cTactics& tactics = Game::CurrentManagedClub().currentTactics;
    for (const Tactics::Duty& duty : Tactics::Duties) {
        const auto skill = [&](int slot) {
            return Attributes::GetAttributesForDisplay(tactics.lineUp[slot]).GetAttribute(duty.attribute);
        };
        for (int slot = duty.firstSlot; slot < CONST_NUM_OUTFIELD_PLYS; ++slot)
            EXPECT_GE(skill(tactics.inst.*duty.slot), skill(slot)) << duty.name;
    }
}

TEST_F(FirstSide, CountsOnWhoIsFreshByThen) {
    const auto next = [] { return *TheGame().GetNextFixture(Game::GetCurrentUserClubID()); };
    const auto& lineUp = Game::CurrentManagedClub().currentTactics.lineUp;
    const int tired = lineUp[9];
    const auto starts = [&] {
        TacticsController::AutoPickTeam();
        return std::ranges::count(std::span(lineUp).first(CONST_NUM_OUTFIELD_PLYS), tired) == 1;
    };
    Play(next().fixture, 1, 0); // a week before the next one
    Player::GetStatus(tired)->fitness = 60;
    EXPECT_TRUE(starts());
    TheGame().CurrentDate = next().date;
    EXPECT_FALSE(starts());
    TheGame().g_season->Schedule.RemoveAllFixtures(); // they are on holiday
    EXPECT_TRUE(starts());
}

TEST_F(FirstSide, IsTheOneThatAutomaticWouldPick) {
    const auto& lineUp = Game::CurrentManagedClub().currentTactics.lineUp;
    const std::array<int, 18> first = lineUp;
    TacticsController::AutoPickTeam();
    EXPECT_EQ(lineUp, first);
}

// A friendly, in which nobody is banned, is over, and its report hasn't been put away.
TEST_F(FirstSide, IsPickedForTheMatchThatComes) {
    const auto next = [] { return TheGame().GetNextFixture(Game::GetCurrentUserClubID())->fixture; };
    FixtureRef& inHand = TheGame().matchInHand->g_matchday_nextfix;
    while (next()->competitiontype == CONST_COMPETITION_TYPE_FRIENDLY) Play(inHand = next(), 1, 0);
    ASSERT_TRUE(inHand);
    const auto& lineUp = Game::CurrentManagedClub().currentTactics.lineUp;
    const int banned = lineUp[5];
    TheGame().g_association[Game::GetCurrentUserClubAssociation()].MatchBan[banned] = 1;
    TacticsController::AutoPickTeam();
    EXPECT_EQ(std::ranges::count(lineUp, banned), 0);
}

TEST_F(FirstSide, FillsAGapInTheDefenceWithWhomTheChairmanSigns) {
    ManagedClub& club = Game::CurrentManagedClub();
    const std::array<int, 18>& lineUp = club.currentTactics.lineUp;
    constexpr int rightBack = 1;
    const int leaves = lineUp[rightBack], suitable = Player::GetPosition(leaves) | PLAYER_POS_ANY_DEF;
    const std::span eleven = std::span(lineUp).first(CONST_NUM_OUTFIELD_PLYS);
    const auto isDefender = [&](int id) { return (Player::GetPosition(id) & suitable) != 0; };
    for (int id : std::vector(Club::GetPlayers(club.ClubID)->players)) {
        if (std::ranges::count(eleven, id)) continue;
        isDefender(id) ? void(Player::GetStatus(id)->firstTeam = false)
                       : PlayerSquad::RemovePlayer(club.ClubID, id);
    }
    club.SwapDepartingPlayerFromLineup(leaves, false, 0);
    EXPECT_TRUE(isDefender(lineUp[rightBack]));
    EXPECT_TRUE(Player::GetFirstTeam(lineUp[rightBack])) << "who is in the reserves stays there";
}

} // namespace
