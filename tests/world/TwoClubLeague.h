// A top division of two clubs whose players are all rated 80: the user's with 40,000 followers, the other one
// with 20,000.
#pragma once

#include "players/PlayerData.h"
#include "players/squad/PlayerSquad.h"
#include "support/SmallWorld.h"
#include "world/Club.h"
#include "world/CountryData.h"
#include "world/LeagueData.h"
#include "world/ManagedClub.h"
#include "world/StadiumData.h"

class TwoClubLeague : public SmallWorld {
  protected:
    static constexpr int Country = 10, League = 5;

    TwoClubLeague() {
        Game& game = *Game::instance;
        game.g_CountryData[Country].Economy = 5;
        LeagueData& league = AddLeague(League, 1);
        league.ClubIDs = {Own, Opponent};
        for (short club : league.ClubIDs) {
            Club& record = game.g_ClubData.at(club);
            record.LeagueID = League;
            record.StadiumDataID = club;
            record.OrigAverageRating = 80;
            game.g_StadiumData[club].Size = 50'000;
            for (int i = 0; i < 11; ++i) Add(club, i == 0 ? 1 : Constants::PLAYER_POS_MC, 80);
        }
        game.g_ClubData.at(Own).OrigFanbase = 40'000;
        game.g_ClubData.at(Opponent).CurrentFanbase = 20'000;
        User().AssociationID = Country;
        User().Attendance = 30'000;
        User().BalanceSheets.resize(1);
        game.Random.SetSeed(1); // 16807, then 282475249
    }

    static LeagueData& AddLeague(int id, byte division, short country = Country) {
        LeagueData& league = Game::instance->g_LeagueData[id];
        league.LeagueID = static_cast<short>(id);
        league.AssociationID = country;
        league.Division = division;
        league.NumTeams = 2;
        league.NumRounds = 4;
        league.OrigAverageRating = 80;
        league.SeasonOneStart = 8;
        league.SeasonOneEnd = 5;
        return league;
    }

    static void Rate(short club, int rating) {
        for (int id : Club::GetPlayers(club)->players) {
            PlayerData& player = Player::Get(id);
            player.CacheRating = player.StartRating = player.Potential = static_cast<byte>(rating);
        }
    }

    static ManagedClub& User() { return Game::instance->managedClub[0]; }
};
