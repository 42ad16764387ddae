#include "players/condition/InjuredPlayers.h"
#include "players/squad/PlayerSquad.h"
#include "support/BegunCareer.h"
#include "support/SmallWorld.h"
#include "world/Association.h"
#include "world/Club.h"
#include "world/ClubList.h"
#include "world/LeagueData.h"

using namespace Constants;

namespace {

class SquadNeeds : public BegunCareer {
  protected:
    SquadNeeds() : BegunCareer("ENG") {
        const LeagueData* league = Association::GetTopDivision(Game::GetCurrentUserClubAssociation());
        club = league->ClubIDs[0] == Game::GetCurrentUserClubID() ? league->ClubIDs[1] : league->ClubIDs[0];
    }
    // The first players of the squad stay, the others are gone.
    void Keep(int keepers, int outfielders) {
        std::erase_if(Club::GetPlayers(club)->players, [&](int id) {
            return (Player::Get(id).IsGoalKeeper() ? keepers : outfielders)-- <= 0;
        });
    }
    int Keepers() const {
        return static_cast<int>(std::ranges::count_if(Club::GetPlayers(club)->players,
                                                      [](int id) { return Player::Get(id).IsGoalKeeper(); }));
    }
    int Outfielders() const { return Club::GetNumPlayers(club) - Keepers(); }

    short club = 0;
};

class Squads : public SmallWorld {};

} // namespace

TEST_F(SquadNeeds, AClubCanFieldASideForEveryMatch) {
    struct {
        int keepers, outfielders, keepersAfter, outfieldersAfter;
    } const cases[] = {{1, 18, 1, 19}, {2, 18, 2, 18}, {3, 17, 3, 18}, {0, 15, 1, 19}};
    const Game before = TheGame();
    for (const auto& squad : cases) {
        TheGame() = before;
        *TheGame().g_injuredPlayers = {};
        Keep(squad.keepers, squad.outfielders);
        Club::SquadHealthCheck(club, {});
        EXPECT_EQ(Keepers(), squad.keepersAfter) << squad.outfielders;
        EXPECT_EQ(Outfielders(), squad.outfieldersAfter) << squad.outfielders;
    }
}

TEST_F(SquadNeeds, ASaleFromASmallSquadIsFilledUp) {
    Keep(2, 16);
    Club::EnsureSquadAdequatePosition(club, PLAYER_POS_GK);
    EXPECT_EQ(Club::GetNumPlayers(club), 18);
    Keep(1, 17);
    Club::EnsureSquadAdequatePosition(club, PLAYER_POS_GK);
    EXPECT_EQ(Keepers(), 2);
    Keep(1, 16);
    Club::EnsureSquadAdequatePosition(club, PLAYER_POS_GK); // one for the squad is one for the line
    EXPECT_EQ(Club::GetNumPlayers(club), 18);
    EXPECT_EQ(Keepers(), 2);
}

TEST_F(SquadNeeds, OnlyPlayersOfTheClubAreLeftInItsSquadAfterLoading) {
    const std::vector<int> squad = Club::GetPlayers(club)->players;
    Club::GetPlayers(0)->players = {1};
    Player::Get(1).ClubId = 0;
    Player::Get(squad[0]).ClubId = 0;
    Player::Get(squad[1]).ClubId = Game::GetCurrentUserClubID();
    ClubList::PostLoad();
    EXPECT_EQ(Club::GetPlayers(club)->players, std::vector(squad.begin() + 2, squad.end()));
    EXPECT_EQ(Club::GetNumPlayers(0), 1);
}

TEST_F(Squads, WantMorePlayersAtABetterClub) {
    struct {
        byte reputation;
        int position, players;
    } const cases[] = {{20, PLAYER_POS_GK, 3}, {20, PLAYER_POS_DMC, 8}, {20, PLAYER_POS_MC, 9},
                       {20, PLAYER_POS_FC, 6}, {15, PLAYER_POS_DMC, 7}, {21, PLAYER_POS_AMC, 7},
                       {13, PLAYER_POS_FL, 4}, {12, PLAYER_POS_GK, 1},  {12, PLAYER_POS_MC, 4},
                       {12, PLAYER_POS_FC, 2}, {20, 0, 999999}};
    for (const auto& [reputation, position, players] : cases) {
        Game::instance->g_ClubData.at(Own).Reputation = reputation;
        EXPECT_EQ(Club::numberOfPlayersrequiredForPosition(Own, position), players)
            << int(reputation) << " " << position;
    }
}

TEST_F(Squads, HaveTwentyToTwentyFivePlayersInTheFirstTeam) {
    for (int size = 1; size <= 26; ++size) {
        Add(Own, PLAYER_POS_MC, 70);
        EXPECT_EQ(Club::CheckMinFirstTeam(Own), size > 20) << size;
        EXPECT_EQ(Club::CheckMaxFirstTeam(Own), size < 25) << size;
        EXPECT_EQ(Club::WillSellPlayers(Own), size > 22) << size;
    }
}

TEST_F(Squads, AreAsStrongAsTheirBestEleven) {
    for (int i = 0; i < 5; ++i) Add(Opponent, PLAYER_POS_MC, 70);
    EXPECT_EQ(Club::GetPlayersMaxMinRating(Opponent, 3, 8).Min, 60); // empty places
    for (int i = 0; i < 6; ++i) Add(Opponent, PLAYER_POS_MC, 81);
    EXPECT_EQ(Club::GetAverageRating(Opponent), 76); // of 836
    Add(Opponent, PLAYER_POS_MC, 92);
    EXPECT_FLOAT_EQ(Club::GetAverageRatingPrecise(Opponent), 78);
    Game::instance->g_ClubPlayer.at(Opponent).players.resize(0);
    EXPECT_EQ(Club::GetAverageRating(Opponent), 60);
    for (int rating : {72, 73}) Add(Opponent, PLAYER_POS_MC, rating);
    EXPECT_EQ(Club::GetAverageRating(Opponent), 72); // a half goes to the even number
}
