#include "players/condition/PlayerStatusInfo.h"

#include "game/Game.h"
#include "players/Player.h"

#include <algorithm>

void PlayerStatusInfo::Init(Dictionary<int, PlayerStatusInfo>& playerStatus, int playerid, byte shirtnum,
                            bool isTransfer) {
    const Game& game = *Game::instance;
    if (shirtnum == 0) {
        shirtnum = 1;
        for (const auto& [id, other] : playerStatus) shirtnum = std::max(shirtnum, other.shirtNum);
    }
    PlayerStatusInfo& status = playerStatus[playerid];
    status.shirtNum = shirtnum;
    status.fitness = Player::CalcFitness(playerid);
    if (game.CurrentDate == game.StartDate) status.fitness -= 10; // fresh from the holidays
    status.morale = Player::CalcMorale(playerid);
    isTransfer ? status.Cohesion.SetTransferCohesion(playerid)
               : status.Cohesion.SetStartingCohesion(playerid);
}

void PlayerStatusInfo::reduceFitnessForInjury(int length) {
    if (fitness <= 50) return;
    const int left = fitness - 10;
    const int reduced = left - std::min(length + 1, left);
    fitness = static_cast<byte>(reduced < 40 ? 40 + Game::instance->Random.GetRand() % 10 : reduced);
}
