#include "transfers/TransfersDebug.h"

#include "players/Player.h"
#include "world/Club.h"

void TransfersDebug::TransferBidMade(int playerId, short clubId) {
    ++activityList[Club::GetLeagueDataId(clubId)].Transfers.BidsFrom;
    ++activityList[Player::GetLeagueDataId(playerId)].Transfers.BidsTo;
}

void TransfersDebug::LoanBidMade(int playerId, short clubId) {
    ++activityList[Club::GetLeagueDataId(clubId)].Loans.BidsFrom;
    if (Player::GetClubID(playerId) != 0) ++activityList[Player::GetLeagueDataId(playerId)].Loans.BidsTo;
}

void TransfersDebug::TransferMade(int playerId, short clubId) {
    ++activityList[Club::GetLeagueDataId(clubId)].Transfers.TransfersFrom;
    ++activityList[Player::GetLeagueDataId(playerId)].Transfers.TransfersTo;
}

void TransfersDebug::LoanMade(int playerId, short clubId) {
    ++activityList[Club::GetLeagueDataId(clubId)].Loans.TransfersFrom;
    ++activityList[Player::GetLeagueDataId(playerId)].Loans.TransfersTo;
}

void TransfersDebug::RespawnAllocated(short clubId) {
    ++activityList[Club::GetLeagueDataId(clubId)].RespawnsAllocated;
}
