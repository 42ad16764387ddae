#include "support/SmallWorld.h"

#include "competitions/matchday/MatchInHand.h"
#include "competitions/matchday/UserMatch.h"
#include "tactics/Tactics.h"
#include "tactics/Team.h"
#include "world/Club.h"
#include "world/ManagedClub.h"

#include <numeric>

using namespace Constants;

namespace {

constexpr int Away = 1;

class LoadingASide : public SmallWorld {
  protected:
    static Team Load(short club, int difference, bool quickload = false) {
        Team tm;
        Team::LoadTeam(tm, Away, club, quickload, 0, CONST_TEAM_AIM_WIN, CONST_COMPETITION_TYPE_LEAGUE, 28,
                       difference);
        return tm;
    }
};

TEST_F(LoadingASide, AnswersAStrongerOrWeakerOpponent) {
    AddSquad(Opponent);
    Club& club = Game::instance->g_ClubData[Opponent];
    club.Mentality = 2;
    struct {
        byte usual;
        int difference;
        byte formation;
        int mentality;
    } cases[] = {{0, 6, 19, 4}, {0, 5, 0, 4},  {0, 1, 0, 3},  {0, 0, 0, 3},   {0, -1, 0, 3},
                 {4, -4, 4, 2}, {4, -5, 6, 1}, {12, 9, 1, 4}, {12, -9, 2, 1}, {19, -5, 0, 1}};
    for (const auto& [usual, difference, formation, mentality] : cases) {
        club.TeamFormation = usual;
        const Team tm = Load(Opponent, difference);
        EXPECT_EQ(tm.formationid, formation) << "formation " << int(usual) << ", difference " << difference;
        EXPECT_EQ(tm.mentality, mentality) << "difference " << difference;
    }
    Team atHome;
    Team::LoadTeam(atHome, 0, Opponent, false, 0, CONST_TEAM_AIM_WIN, -1, -1, 1);
    EXPECT_EQ(atHome.mentality, CONST_TACTICS_MENTALITY_ATT);
}

TEST_F(LoadingASide, TakesTheUsersSideAsHeSetIt) {
    const auto players = AddSquad(Own);
    cTactics& tactics = Game::instance->managedClub[0].currentTactics;
    tactics.lineUp = players;
    std::swap(tactics.lineUp[3], tactics.lineUp[8]);
    tactics.inst.formationid = 27;
    tactics.inst.width = CONST_TACTICS_WIDTH_NARROW;
    tactics.inst.attwingers = CONST_TACTICS_WINGERS_WORK_INTO_BOX;
    tactics.inst.captain = 4;

    const Team own = Load(Own, 20);
    EXPECT_EQ(own.lineup, tactics.lineUp);
    EXPECT_EQ(static_cast<const cInstructions&>(own), tactics.inst);
    EXPECT_EQ(own.shirtnum[10], players[10] + 20);
    EXPECT_EQ(own.fitness[10], 100);

    Game::instance->debugAutoPickTeam = true;
    const Team picked = Load(Own, 0);
    EXPECT_EQ(picked.lineup, players);
    EXPECT_EQ(picked.shirtnum[10], 11);
}

TEST_F(LoadingASide, GivesDutiesAndRolesToThoseWhoSuit) {
    const auto players = AddSquad(Opponent);
    Player::Get(players[7]).Description = CONST_POSITION_DESC_PLAY_MAKER;
    Player::Get(players[1]).Description = CONST_POSITION_DESC_WINGBACK;
    for (int slot : {8, 9}) Player::Get(players[slot]).Description = CONST_POSITION_DESC_FINISHER;
    const Team tm = Load(Opponent, 0);
    EXPECT_EQ(tm.captain, 1);      // the best after the keeper
    EXPECT_EQ(tm.penaltytaker, 8); // the best forward
    EXPECT_EQ(tm.deadballtakerleft, 5);
    EXPECT_EQ(tm.cornertakerright, 5);
    EXPECT_TRUE(tm.useplaymaker);
    EXPECT_FALSE(tm.usetargetman);
    EXPECT_EQ(tm.playerRoles[7], 3); // playmaker, among the roles of a central midfielder
    EXPECT_EQ(tm.playerRoles[1], 1);

    // Without a forward the captain takes the penalties, never the keeper.
    for (int slot : {8, 9, 14, 17}) Player::Get(players[slot]).Position = PLAYER_POS_MC;
    EXPECT_EQ(Load(Opponent, 0).penaltytaker, 1);
}

// The computer's side, away from home, during the user's match.
class DuringTheMatch : public SmallWorld {
  protected:
    DuringTheMatch() {
        AddSquad(Opponent);
        Game::instance->g_ClubData[Opponent].Mentality = 2;
        Load(CONST_TEAM_AIM_WIN);
    }

    void Load(int aim) {
        Team::LoadTeam(side, Away, Opponent, false, 0, aim, -1, -1, 0);
        static_cast<cInstructions&>(info) = side;
        std::iota(info.plyix.begin(), info.plyix.end(), 0);
    }
    int Change(int minute, int ownGoals = 0, int theirGoals = 0) {
        return Team::ChangeTactics(minute, theirGoals, ownGoals, Away);
    }
    void Injury(int player, int minute) { info.injinfo[info.numinj++] = {player, minute}; }
    void RedCard(int player, int minute) { info.redinfo[info.numreds++] = {player, minute}; }

    Team& side = Game::instance->matchInHand->g_tm[Away];
    TacticInfo& info = Game::instance->matchInHand->g_tacticinfo;
    TacticAction& action = Game::instance->matchInHand->g_tacticaction;
};

TEST_F(DuringTheMatch, FollowsTheScoreAsItsAimAsks) {
    constexpr int Draw = CONST_TEAM_AIM_DRAW, Win = CONST_TEAM_AIM_WIN, MustWin = CONST_TEAM_AIM_MUSTWIN;
    struct {
        int aim;
        int minute;
        int lead;
        int mentality; // from 3
        int flags;
    } cases[] = {{Win, 44, -1, 3, NONE},       {Win, 60, -1, 4, ATTACKING},     {Win, 79, 0, 3, NONE},
                 {Win, 80, 0, 4, ATTACKING},   {Win, 120, 2, 2, DEFENSIVE},     {Draw, 70, 1, 1, DEFENSIVE},
                 {Draw, 70, -1, 4, ATTACKING}, {MustWin, 45, -1, 5, ATTACKING}, {MustWin, 90, 3, 3, NONE}};
    for (const auto& [aim, minute, lead, mentality, flags] : cases) {
        Load(aim);
        side.mentality = info.mentality = 3;
        EXPECT_EQ(Change(minute, std::max(lead, 0), std::max(-lead, 0)), flags);
        EXPECT_EQ(action.mentality, mentality) << "aim " << aim << ", minute " << minute << ", lead " << lead;
        EXPECT_LE(action.tempoid, 3);
        EXPECT_GE(action.tempoid, 1);
    }
}

TEST_F(DuringTheMatch, TwoRedCardsMoreLowerTheAim) {
    RedCard(9, 10);
    Change(50);
    EXPECT_EQ(Game::instance->matchInHand->g_tm_aim[Away], CONST_TEAM_AIM_WIN);
    RedCard(8, 20);
    Change(50);
    EXPECT_EQ(Game::instance->matchInHand->g_tm_aim[Away], CONST_TEAM_AIM_DRAW);
    info.numreds_opp = 4;
    Change(50);
    EXPECT_EQ(Game::instance->matchInHand->g_tm_aim[Away], CONST_TEAM_AIM_MUSTWIN);
}

TEST_F(DuringTheMatch, ReplacesEveryInjuredPlayer) {
    info.numsubsmade = 1;
    info.subsmade[0] = 4;
    std::swap(info.plyix[4], info.plyix[12]); // a centre back went off before
    Injury(3, 28);                            // what was ordered then has been taken back
    Injury(2, 30);
    Injury(7, 30);
    EXPECT_EQ(Change(30), SUB);
    EXPECT_EQ(action.plyix[3], 15); // the left back from the bench
    EXPECT_EQ(action.plyix[2], 13);
    EXPECT_EQ(action.plyix[7], 7); // no substitution is left
    EXPECT_EQ(action.plyix[15], 3);
    EXPECT_NE(action.captain, 7);
}

TEST_F(DuringTheMatch, AForwardMakesRoomForADefenderAfterARedCard) {
    RedCard(3, 30);
    EXPECT_EQ(Change(30), SWAPPLAYER | SUB);
    EXPECT_EQ(action.plyix[8], 3);  // the gap is now in attack
    EXPECT_EQ(action.plyix[3], 12); // the centre back from the bench
    EXPECT_EQ(action.plyix[12], 8);

    EXPECT_EQ(Change(60), NONE); // long past
    info.numreds = 0;
    RedCard(0, 60);
    EXPECT_EQ(Change(60), NONE); // nobody closes the keeper's gap
}

TEST_F(DuringTheMatch, ALoneStrikerStaysOnAfterARedCard) {
    info.formationid = 14; // 4-4-1-1
    RedCard(3, 30);
    EXPECT_EQ(Change(30), SWAPPLAYER | SUB);
    EXPECT_EQ(action.plyix[8], 8);
    EXPECT_EQ(action.plyix[9], 3); // the man behind him makes room
}

TEST_F(DuringTheMatch, LooksFurtherAfieldForASubstitute) {
    const auto best = [&](int slot) { return Team::GetBestSub(Away, slot); };
    EXPECT_EQ(best(0), 11);
    EXPECT_EQ(best(3), 12);
    EXPECT_EQ(best(2), 15);
    EXPECT_EQ(best(6), 16);
    Injury(12, 1);
    EXPECT_EQ(best(3), 15); // of the same line
    EXPECT_TRUE(Team::IsFitToPlay(15));
    EXPECT_FALSE(Team::IsFitToPlay(12));
    Injury(15, 1);
    Player::Get(side.lineup[16]).Position = PLAYER_POS_DMC;
    EXPECT_EQ(best(3), 16); // 13 would be lost there
    for (int bench : {11, 13, 14, 16}) Injury(bench, 1);
    EXPECT_EQ(best(3), 17); // a forward
    info.numsubsmade = 3;
    EXPECT_EQ(best(3), -1);
}

TEST_F(DuringTheMatch, NobodyComesOnFromThePlaceOfAManWhoWentOff) {
    TacticInfo stands = info;
    ASSERT_EQ(UserMatch::BestSub(AWAY, stands, 3), 12);
    std::swap(stands.plyix[3], stands.plyix[12]);
    stands.numsubsmade = 1;
    stands.subsmade[0] = 3;
    EXPECT_EQ(UserMatch::BestSub(AWAY, stands, 3), 15);
}

} // namespace
