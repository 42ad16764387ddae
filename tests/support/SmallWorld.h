// A career with two clubs whose players are made by the tests.
#pragma once

#include "core/CompetitionConstants.h"
#include "core/MatchConstants.h"
#include "core/PlayerConstants.h"
#include "game/Game.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/condition/InjuredPlayers.h"
#include "players/squad/PlayerSquad.h"
#include "world/Club.h"
#include "world/ManagedClub.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <initializer_list>

class SmallWorld : public testing::Test {
  protected:
    static constexpr short Own = 1, Opponent = 2;

    SmallWorld() { Renew(); }
    ~SmallWorld() override { Game::instance.reset(); }

    static void Renew() {
        Game::instance = std::make_unique<Game>();
        Game::instance->StartDate = Game::GameStartDate;
        Game::instance->CurrentDate = DateTime(2020, 9, 12, 15);
        Game::instance->managedClub.resize(1);
        Game::instance->managedClub[0].ClubID = Own;
        for (short club : {Own, Opponent}) {
            Game::instance->g_ClubData[club].AssociationID = 10;
            Game::instance->g_ClubPlayer[club];
        }
    }

    static int Add(short club, int positions, int rating, int preferred = 0) {
        const int id = Game::instance->g_PlayerData.size() + 1;
        PlayerData& player = Game::instance->g_PlayerData[id];
        player.PlayerId = id;
        player.ClubId = club;
        player.Position = positions;
        player.PreferredPosition = preferred;
        player.CacheRating = player.StartRating = player.Potential = static_cast<byte>(rating);
        player.DateOfBirth = DateTime(1993, 5, 4);
        if (club == Own) {
            Game::instance->managedClub[0].PlayerStatus[id].firstTeam = true;
            Game::instance->managedClub[0].PlayerStatus[id].shirtNum = static_cast<byte>(id + 20);
        }
        PlayerSquad::AddPlayer(club, id);
        return id;
    }

    static void Injure(int player) {
        const DateTime now = Game::instance->CurrentDate;
        Game::instance->g_injuredPlayers->Injuries[player] = {now.addDays(-1), now.addDays(7)};
    }

    // Eleven for 4-4-2 in the order of its slots, rated 90 down to 80, and a bench rated 70 down to 64.
    static std::array<int, 18> AddSquad(short club) {
        using namespace Constants;
        constexpr int positions[18] = {
            PLAYER_POS_GK, PLAYER_POS_DR, PLAYER_POS_DL, PLAYER_POS_DC, PLAYER_POS_DC, PLAYER_POS_MC,
            PLAYER_POS_MR, PLAYER_POS_MC, PLAYER_POS_FC, PLAYER_POS_FC, PLAYER_POS_ML, PLAYER_POS_GK,
            PLAYER_POS_DC, PLAYER_POS_MC, PLAYER_POS_FC, PLAYER_POS_DL, PLAYER_POS_MR, PLAYER_POS_FC};
        std::array<int, 18> players;
        for (int slot = 0; slot < 18; ++slot)
            players[slot] = Add(club, positions[slot], slot < 11 ? 90 - slot : 81 - slot);
        return players;
    }
};
