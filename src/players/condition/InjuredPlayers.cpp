#include "players/condition/InjuredPlayers.h"

#include "game/Game.h"
#include "players/Player.h"

void InjuredPlayers::AddPlayerInjury(int playerID, DateTime start, DateTime end, int type) {
    const InjuredPlayer injury{start, end, type};
    if (injury.HasEnded(Game::instance->CurrentDate)) {
        InjuriesThisSeason[playerID].push_back(injury);
    } else {
        Injuries[playerID] = injury;
    }
}

bool InjuredPlayers::ReduceInjuryLength(int playerID, int days) {
    InjuredPlayer& injury = Injuries.at(playerID);
    injury.End = injury.End.addDays(days);
    if (!injury.HasEnded(Game::instance->CurrentDate)) return false;
    Recovered(playerID);
    return true;
}

void InjuredPlayers::Recovered(int playerID) {
    InjuredPlayer injury = Injuries.at(playerID);
    injury.End = Game::instance->CurrentDate; // a boost takes off whole weeks, a move abroad heals at once
    InjuriesThisSeason[playerID].push_back(injury);
    Injuries.remove(playerID);
}

void InjuredPlayers::Process() {
    for (int player : Injuries.keys()) {
        if (Injuries.at(player).HasEnded(Game::instance->CurrentDate)) Recovered(player);
    }
}

void InjuredPlayers::RecoverAll(int associationID) {
    for (int player : Injuries.keys()) {
        if (Player::GetAssociationID(player) == associationID) Recovered(player);
    }
}
