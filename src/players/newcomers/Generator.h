// Who a new player, coach or scout is: his name, body and birthday.
#pragma once

#include "players/newcomers/PlayerRespawn.h"

struct PlayerData;

namespace Generator {
DateTime GetPlayerDOB(int age);          // so that he is of this age today
void GiveIdentity(PlayerData& player);   // the names and looks of those with whom his country began
void GiveBody(PlayerData& player);       // height and weight of a footballer of his country and position
void KeepNamesApart(int firstNewPlayer); // from this id on, nobody is born with a name that exists
} // namespace Generator
