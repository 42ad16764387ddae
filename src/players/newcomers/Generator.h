// Who a new player, coach or scout is: his name and birthday.
#pragma once

#include "players/newcomers/PlayerRespawn.h"

struct PlayerData;

namespace Generator {
DateTime GetPlayerDOB(int age); // so that he is of this age today
// Named after two of that country's players when the career began
PlayerRespawnProfile::Countryman GetCountryman(int countryID);
int GetHeightAgainst(int otherCountryID, int countryID); // how much taller its players are, in centimetres
void GiveOwnNumber(PlayerData& player);                  // where people have numbers in place of surnames
void KeepNamesApart(int firstNewPlayer); // from this id on, nobody is born with a name that exists
} // namespace Generator
