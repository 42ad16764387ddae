#include "transfers/TransferTransactionsManager.h"

#include "game/Game.h"
#include "players/Player.h"

void TransferTransactionsItem::PlayerAction(int playerId, int amount) {
    const int role = Player::PrimaryRole(playerId);
    TransferTransactionsData& line = Items.at(role);
    line.Consecutive = role == LastRole ? static_cast<short>(line.Consecutive + 1) : 0;
    LastRole = role;
    ++line.Count;
    line.Amount += amount;
    line.DateOfLast = Game::instance->CurrentDate;
}

void TransferTransactionsManager::IncomingPlayerAction(int playerId, int amount) {
    CurrentTransactions.TransactionsIn.PlayerAction(playerId, amount);
    TotalTransactions.TransactionsIn.PlayerAction(playerId, amount);
}

void TransferTransactionsManager::OutgoingPlayerAction(int playerId, int amount) {
    CurrentTransactions.TransactionsOut.PlayerAction(playerId, amount);
    TotalTransactions.TransactionsOut.PlayerAction(playerId, amount);
}
