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
    constexpr int mostExtraYears = 2; // for whoever signs somewhere else each summer
    const PlayerData& player = Player::Get(playerID);
    const int extraYears = player.Age(firstDayOfSeason) - player.RetirementAge();
    const bool hasJustCome = firstDayOfSeason.year() - player.JoinedOwner().year() <= 1;
    return extraYears >= (hasJustCome ? mostExtraYears : 0);
}

bool CareerEnd::IsInLastSeason(int playerID) {
    const int league = Club::GetLeagueDataId(Player::GetClubID(playerID));
    return StopsOn(playerID, Player::GetNextContractExpiryDate(league));
}
