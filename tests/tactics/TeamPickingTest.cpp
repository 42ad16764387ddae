#include "support/SmallWorld.h"

#include "inbox/Message.h"
#include "players/squad/PlayerSquad.h"
#include "tactics/FormationData.h"
#include "tactics/Team.h"
#include "world/Association.h"
#include "world/ManagedClub.h"

#include <set>

using namespace Constants;

namespace {

constexpr int FourFourTwo = 0;

class TeamPicking : public SmallWorld {
  protected:
    static Team Pick(int strength = 0, int formation = FourFourTwo) {
        Team tm;
        tm.clubid = Opponent;
        Team::PickTeam(tm, formation, strength);
        return tm;
    }
    static bool IsKeeper(int player) { return Player::Get(player).Position & PLAYER_POS_GK; }
};

TEST_F(TeamPicking, PutsEverybodyWhereHePlays) {
    const auto players = AddSquad(Opponent);
    const int reserve = Add(Opponent, PLAYER_POS_FC, 61);
    const Team tm = Pick();
    EXPECT_EQ(tm.lineup, players);
    EXPECT_EQ(tm.plyrating[10], 80);
    EXPECT_EQ(std::ranges::count(tm.lineup, reserve), 0);
}

// Whatever the squad, the side that takes the field makes sense.
TEST_F(TeamPicking, NeverFieldsAnImpossibleSide) {
    RNG random(7);
    const auto draw = [&](int max) { return random.GetRand(max); };
    for (int round = 0; round < 300; ++round) {
        Renew();
        int available = 0, keepers = 0, outfielders = 0;
        const int size = 8 + draw(24);
        for (int i = 0; i < size; ++i) {
            int positions = draw(8) == 0 ? int(PLAYER_POS_GK) : 2 << draw(15);
            if (positions != PLAYER_POS_GK && draw(2)) positions |= 2 << draw(15);
            const int player = Add(Opponent, positions, 60 + draw(40), draw(2) ? positions & -positions : 0);
            if (draw(6) == 0) {
                Injure(player);
                continue;
            }
            ++available;
            ++(positions == PLAYER_POS_GK ? keepers : outfielders);
        }
        SCOPED_TRACE(testing::Message() << "round " << round << ", " << size << " players");
        const Team tm = Pick(draw(4), draw(5));

        std::set<int> chosen;
        for (int slot = 0; slot < 18; ++slot) {
            const int player = tm.lineup[slot];
            if (player == 0) continue;
            EXPECT_TRUE(chosen.insert(player).second) << "twice: " << player;
            EXPECT_FALSE(Player::IsInjured(player));
            EXPECT_EQ(tm.plyrating[slot], Player::GetRatingQuick(player));
            EXPECT_FALSE(slot > 0 && slot < 11 && outfielders >= 18 && IsKeeper(player)) << slot;
        }
        EXPECT_EQ(static_cast<int>(chosen.size()), std::min(available, 18));
        if (keepers > 0) {
            ASSERT_NE(tm.lineup[0], 0);
            EXPECT_TRUE(IsKeeper(tm.lineup[0]));
        }
        EXPECT_EQ(std::count(tm.lineup.begin() + 1, tm.lineup.begin() + 11, 0),
                  std::max(0, 10 - available + (keepers > 0)));
    }
}

TEST_F(TeamPicking, RestsTheBestOnlyInLargeSquads) {
    AddSquad(Opponent);
    for (int i = 0; i < 2; ++i) Add(Opponent, PLAYER_POS_MC, 60);
    const Team best = Pick(0);
    EXPECT_EQ(Pick(CONST_TEAM_PICK_RESTALL).lineup, best.lineup); // 20 players

    for (int i = 0; i < 7; ++i) Add(Opponent, PLAYER_POS_MC | PLAYER_POS_DC | PLAYER_POS_FC, 62);
    EXPECT_EQ(Pick(0).lineup, best.lineup);
    const Team rotated = Pick(CONST_TEAM_PICK_RESTALL);
    EXPECT_NE(rotated.lineup, best.lineup);
    Game::instance->Random.SetSeed(12345);
    EXPECT_EQ(Pick(CONST_TEAM_PICK_RESTALL).lineup, rotated.lineup); // the same all day
    EXPECT_EQ(Game::instance->Random.GetSeed(), 12345);              // and the career's chance isn't touched
}

// A centre back who also plays on the right, and a better winger who found no place: the back moves over.
TEST_F(TeamPicking, MovesAStarterToMakeRoomForABetterSubstitute) {
    auto players = AddSquad(Opponent);
    const int versatile = players[3];
    Player::Get(versatile).Position = PLAYER_POS_DC | PLAYER_POS_MR;
    Player::Get(players[6]).CacheRating = 66; // the right winger
    const int better = Add(Opponent, PLAYER_POS_DC, 79);
    Game::instance->g_ClubPlayer.at(Opponent).Sort();

    const Team tm = Pick();
    EXPECT_EQ(tm.lineup[6], versatile);
    EXPECT_EQ(tm.lineup[3], better);
    EXPECT_EQ(std::count(tm.lineup.begin(), tm.lineup.begin() + 11, players[6]), 0);
}

TEST_F(TeamPicking, ClosesAGapWithTheBestOfTheSameLine) {
    const auto players = AddSquad(Opponent);
    for (const int rightWinger : {players[6], players[16]}) Injure(rightWinger);
    const int other = Add(Opponent, PLAYER_POS_DMC, 70);
    Add(Opponent, PLAYER_POS_DMC, 61);
    EXPECT_EQ(Pick().lineup[6], other);
}

TEST_F(TeamPicking, LeavesTheUnfitAndTheBannedOut) {
    auto players = AddSquad(Own);
    const int reserve = Add(Own, PLAYER_POS_FC, 60);
    Game::instance->managedClub[0].PlayerStatus[players[8]].fitness = 69;
    Game::instance->g_association[10].MatchBan[players[9]] = 1;

    Team tm;
    tm.clubid = Own;
    Team::PickTeam(tm, FourFourTwo, 0, CONST_COMPETITION_TYPE_LEAGUE, 28);
    EXPECT_EQ(std::ranges::count(tm.lineup, players[9]), 0);
    EXPECT_NE(std::ranges::find(tm.lineup, reserve), tm.lineup.end());
    Team::PickTeam(tm, FourFourTwo, 0, CONST_COMPETITION_TYPE_FRIENDLY, 1);
    EXPECT_EQ(std::count(tm.lineup.begin(), tm.lineup.begin() + 11, players[9]), 1);
    Team::SetBestTeamIgnoreAvailability(tm, Own);
    EXPECT_EQ(tm.lineup, players);
}

TEST_F(TeamPicking, NeedsAKeeperAndEighteenOthersForItsBestSide) {
    Add(Opponent, PLAYER_POS_GK, 70);
    for (int i = 0; i < 17; ++i) Add(Opponent, PLAYER_POS_MC, 70);
    EXPECT_FALSE(Team::CanSetBestTeamIgnoringAvailabililty(Opponent));
    Add(Opponent, PLAYER_POS_MC, 70);
    EXPECT_TRUE(Team::CanSetBestTeamIgnoringAvailabililty(Opponent));
    Player::Get(1).Position = PLAYER_POS_DC;
    EXPECT_FALSE(Team::CanSetBestTeamIgnoringAvailabililty(Opponent));
}

class LineupRepair : public SmallWorld {
  protected:
    LineupRepair() { Lineup() = players; }
    static std::array<int, 18>& Lineup() { return Game::instance->managedClub[0].currentTactics.lineUp; }

    std::array<int, 18> players = AddSquad(Own);
};

TEST_F(LineupRepair, PrefersSomebodyOfTheSamePosition) {
    const int leftBack = players[2];
    EXPECT_EQ(Team::PickBestReplacementPlayer(leftBack), players[15]);
    Injure(players[15]);
    EXPECT_EQ(Team::PickBestReplacementPlayer(leftBack), players[12]); // a centre back who can play
    Game::instance->managedClub[0].PlayerStatus[players[15]].firstTeam = false;
    EXPECT_EQ(Team::PickBestReplacementPlayer(leftBack), players[12]); // a centre back
    EXPECT_EQ(Team::PickBestReplacementPlayer(players[0]), players[11]);
    Player::Get(players[11]).Position = PLAYER_POS_DC;
    EXPECT_EQ(Team::PickBestReplacementPlayer(players[0]), 0);
}

TEST_F(LineupRepair, GivesThePlaceOfAPromotedSubstituteToAnother) {
    Add(Own, PLAYER_POS_DL, 60);
    Team::replaceSubstitutePlayer(players[15]);
    EXPECT_EQ(Lineup(), players); // he stands there once
    Lineup()[2] = players[15];
    Team::replaceSubstitutePlayer(players[15]);
    EXPECT_EQ(Lineup()[2], players[15]);
    EXPECT_EQ(Lineup()[15], players[2]); // the best of those outside
}

} // namespace
