#include "players/PlayerList.h"
#include "players/newcomers/ClubIntake.h"
#include "players/newcomers/PlayerRespawn.h"

#include "support/SmallWorld.h"
#include "transfers/TransferProfile.h"
#include "world/LeagueData.h"

#include <set>

namespace {

using namespace Constants;

class Newcomers : public SmallWorld {
  protected:
    static constexpr short Norway = 168;

    static int Named(const std::string& forename, const std::string& surname) {
        const int id = Add(Opponent, PLAYER_POS_FC, 70);
        Player::Get(id).Forename = forename;
        Player::Get(id).Surname = surname;
        Player::Get(id).CountryDataID = Norway;
        Game::instance->g_PlayerData_NextPlayerID = id + 1;
        return id;
    }
    static const PlayerData& Follow(int player) {
        return Player::Get(PlayerRespawn::RespawnPlayer(player, 17, Norway, -1));
    }
    static void FoundAcademies() {
        Game::instance->managedClub[0].ClubID = 0;
        Game::instance->g_LeagueData[1].SeasonOneStart = 8;
        for (short club : {Own, Opponent}) {
            Game::instance->g_ClubData[club].LeagueID = 1;
            Game::instance->g_ClubData[club].CountryDataID = Norway;
            AddSquad(club);
            Game::instance->g_ClubData[club].profile->originalProfile.numPlayers = 18;
        }
    }
};

TEST_F(Newcomers, BearTheNamesThatTheirCountryBeganWith) {
    const std::set<std::string> surnames = {"Berg", "Dahl", "Lie", "Moen"};
    int first = 0;
    for (const std::string& surname : surnames) first = Named("Ola", surname);
    Game::instance->g_player_respawnprofile->RememberCountrymen();
    for (auto& [id, player] : Game::instance->g_PlayerData)
        player.Surname = "Hansen"; // all others have retired
    std::set<std::string> drawn;
    for (int seed = 1; seed <= 60; ++seed) {
        Game::instance->Random.SetSeed(seed);
        drawn.insert(Follow(first).Surname);
    }
    EXPECT_EQ(drawn, surnames);
}

TEST_F(Newcomers, AreCalledAndLookLikeThoseWithWhomTheirCountryBegan) {
    constexpr byte light = 1, dark = 3;
    for (int i = 0; i < 9; ++i) Player::Get(Named("Ola", "Berg")).SkinColour = light;
    Player::Get(Named("Mamadou", "Diallo")).SkinColour = dark;
    Player::Get(Named("Tolga", "Lie")).RespawnDate = Game::instance->CurrentDate; // came later
    const int stranger = Add(Opponent, PLAYER_POS_FC, 70);
    Player::Get(stranger).SkinColour = 5;
    Game::instance->g_PlayerData_NextPlayerID = stranger + 1;
    Game::instance->g_player_respawnprofile->RememberCountrymen();
    int diallos = 0;
    for (int seed = 1; seed <= 200; ++seed) {
        Game::instance->Random.SetSeed(seed);
        const PlayerData& newcomer = Follow(stranger);
        EXPECT_NE(newcomer.Surname, "Lie");
        const bool isDiallo = newcomer.Surname == "Diallo";
        EXPECT_EQ(newcomer.Forename, isDiallo ? "Mamadou" : "Ola");
        EXPECT_EQ(newcomer.SkinColour, isDiallo ? dark : light);
        diallos += isDiallo;
    }
    EXPECT_NEAR(diallos, 20, 12);
}

// After twenty years hardly anybody is left of those with whom a career began.
TEST_F(Newcomers, AreNotAllSonsOfTheLastOneWhoIsLeft) {
    const int last = Named("Ola", "Berg");
    for (const char* surname :
         {"Dahl", "Lie", "Moen", "Hagen", "Solberg", "Berg", "Berg", "Berg", "Berg", "Berg"})
        Player::Get(Named("Ola", surname)).RespawnDate = Game::instance->CurrentDate;
    PlayerRespawnProfile& profile = *Game::instance->g_player_respawnprofile;
    profile.countrymen[Norway].Add(Player::Get(last)); // an earlier version has saved him alone
    Game::instance->Random.SetSeed(5);
    profile.RememberCountrymen();
    int bergs = 0;
    for (const auto& [id, player] : Game::instance->g_PlayerData) bergs += player.Surname == "Berg";
    EXPECT_LE(bergs, 4);
    std::set<std::string> drawn;
    for (int seed = 1; seed <= 60; ++seed) {
        Game::instance->Random.SetSeed(seed);
        drawn.insert(Follow(last).Surname);
    }
    EXPECT_EQ(drawn.size(), 6U);
}

TEST_F(Newcomers, HaveFootballersBodiesWhoeverTheyFollow) {
    int striker = Named("Ola", "Berg");
    Player::Get(striker).Height = 214;
    Player::Get(striker).Weight = 61;
    Game::instance->g_player_respawnprofile->RememberCountrymen(); // an average of giants
    for (int generation = 1; generation <= 30; ++generation) {
        const PlayerData& son = Follow(striker);
        EXPECT_NEAR(son.Height, 185, 8) << generation;
        EXPECT_NEAR(son.Weight * 10000.0 / (son.Height * son.Height), 23, 1.4) << generation;
        striker = son.PlayerId;
    }
}

// Where few names are known, there are namesakes again after the first time, and they keep their names.
TEST_F(Newcomers, GetAnotherNameOnlyWhenAnOldCareerIsFirstLoaded) {
    const int last = Named("Ola", "Berg");
    for (int i = 0; i < 12; ++i)
        Player::Get(Named("Ola", i % 6 == 0 ? "Lie" : "Berg")).RespawnDate = Game::instance->CurrentDate;
    PlayerRespawnProfile& profile = *Game::instance->g_player_respawnprofile;
    profile.countrymen[Norway].Add(Player::Get(last));
    const auto load = [] {
        std::vector<std::string> names;
        PlayerList::PostLoad();
        for (const auto& [id, player] : Game::instance->g_PlayerData) names.push_back(player.Surname);
        return names;
    };
    Game::instance->Random.SetSeed(5);
    const std::vector<std::string> names = load();
    for (int seed = 6; seed < 12; ++seed) {
        Game::instance->Random.SetSeed(seed);
        EXPECT_EQ(load(), names);
    }
}

TEST_F(Newcomers, HaveNumbersOfTheirOwnWhereNobodyHasAName) {
    std::set<std::string> numbers = {"1", "2", "30000", "58001"};
    int first = 0;
    for (const std::string& number : numbers) first = Named("Player", number);
    Game::instance->g_PlayerData_NextPlayerID = 29'000;
    Game::instance->g_player_respawnprofile->RememberCountrymen();
    for (int i = 0; i < 20; ++i) EXPECT_TRUE(numbers.insert(Follow(first).Surname).second);
}

// Else clubs are left without a single forward after twenty years.
TEST_F(Newcomers, BeginWhereTheirLineHasGrownThin) {
    FoundAcademies();
    Player::Get(Club::GetPlayers(Opponent)->players.front()).Position = PLAYER_POS_MC; // he was a forward
    const PlayerData& forward = Follow(Named("Ola", "Berg"));
    PlayerSquad::RemovePlayer(Opponent, forward.PlayerId - 1);
    ClubIntake::Process({10});
    EXPECT_EQ(forward.ClubId, Opponent);
}

// Else a side has nobody left on the left of its defence.
TEST_F(Newcomers, BeginWhereNobodyElsePlaysInTheirPlace) {
    FoundAcademies();
    for (int id : Club::GetPlayers(Opponent)->players) {
        if (Player::GetPosition(id) == PLAYER_POS_DL) Player::Get(id).Position = PLAYER_POS_DC;
    }
    const int before = Named("Ola", "Berg");
    Player::Get(before).Position = PLAYER_POS_DL;
    const PlayerData& leftBack = Follow(before);
    PlayerSquad::RemovePlayer(Opponent, before);
    ClubIntake::Process({10});
    EXPECT_EQ(leftBack.ClubId, Opponent);
}

// Else squads grow for ever in countries whose players used to go abroad.
TEST_F(Newcomers, WaitWhileSquadsAreLargerThanEver) {
    FoundAcademies();
    for (short club : {Own, Opponent}) {
        for (int i = 0; i < 6; ++i) Add(club, PLAYER_POS_MC, 70);
    }
    const PlayerData& talent = Follow(Named("Ola", "Berg"));
    const int players = Club::GetNumPlayers(Own);
    ClubIntake::Process({10});
    EXPECT_EQ(talent.ClubId, 0);
    EXPECT_EQ(Club::GetNumPlayers(Own), players);
}

} // namespace
