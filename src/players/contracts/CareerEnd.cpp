#include "players/contracts/CareerEnd.h"

#include "game/Game.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "world/Club.h"

bool CareerEnd::StopsOn(int playerID, DateTime firstDayOfSeason) {
    return StopsOn(playerID, firstDayOfSeason, Player::Get(playerID).JoinedOwner());
}

// Nobody stops soon after he came.
bool CareerEnd::StopsOn(int playerID, DateTime firstDayOfSeason, DateTime joined) {
    constexpr int mostExtraYears = 2; // for whoever signs somewhere else each summer
    const PlayerData& player = Player::Get(playerID);
    const int extraYears = player.Age(firstDayOfSeason) - player.RetirementAge();
    const bool hasJustCome = firstDayOfSeason.year() - joined.year() <= 1;
    return extraYears >= (hasJustCome ? mostExtraYears : 0);
}

bool CareerEnd::IsInLastSeason(int playerID) {
    const int league = Club::GetLeagueDataId(Player::GetClubID(playerID));
    return StopsOn(playerID, Player::GetNextContractExpiryDate(league));
}

// Between two seasons the talk is of the coming one.
DateTime CareerEnd::AnnouncedUntil() {
    constexpr int betweenSeasons = 3; // months, at most
    const DateTime nextSeason =
        Player::GetNextContractExpiryDate(Club::GetLeagueDataId(Game::GetCurrentUserClubID()));
    const bool isOver = Game::instance->CurrentDate.addMonths(betweenSeasons) >= nextSeason;
    return isOver ? nextSeason.addYears(1) : nextSeason;
}
