#include "players/contracts/CareerEnd.h"

#include "players/Player.h"
#include "players/PlayerData.h"
#include "world/Club.h"

// Who has told his manager that he will stop signs nowhere else. The others go by their age, but nobody stops
// soon after he came.
bool CareerEnd::StopsOn(int playerID, DateTime firstDayOfSeason) {
    const PlayerData& player = Player::Get(playerID);
    if (Player::IsRetiring(playerID) && player.ContractExpiryDate.date() <= firstDayOfSeason) return true;
    return StopsByAge(playerID, firstDayOfSeason);
}

bool CareerEnd::StopsByAge(int playerID, DateTime firstDayOfSeason) {
    const PlayerData& player = Player::Get(playerID);
    return player.Age(firstDayOfSeason) >= player.RetirementAge()
           && (player.IsLoanedToClub() // by then he is back where he has been for long
               || firstDayOfSeason.year() - player.LastTransferDate.year() > 1);
}

bool CareerEnd::IsInLastSeason(int playerID) {
    const int league = Club::GetLeagueDataId(Player::GetClubID(playerID));
    return StopsOn(playerID, Player::GetNextContractExpiryDate(league));
}
