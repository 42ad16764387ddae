// Who a new player, coach or scout is: his name and birthday.
#pragma once

#include "players/newcomers/PlayerRespawn.h"

struct PlayerData;

namespace Generator {
DateTime GetPlayerDOB(int age);        // so that he is of this age today
void GiveIdentity(PlayerData& player); // the names and looks of those with whom his country began
int GetHeightAgainst(int otherCountryID, int countryID); // how much taller its players are, in centimetres
void KeepNamesApart(int firstNewPlayer); // from this id on, nobody is born with a name that exists
} // namespace Generator
