// Who a new player, coach or scout is: his name and birthday.
#pragma once

#include "core/DateTime.h"

#include <string>

struct PlayerData;

namespace Generator {
struct PersonName {
    std::string Forename;
    std::string Surname;
};

DateTime GetPlayerDOB(int age);          // so that he is of this age today
PersonName GetPlayerName(int countryID); // from two of that country's players when the career began
void GiveOwnNumber(PlayerData& player);  // where people have numbers in place of surnames
void KeepNamesApart(int firstNewPlayer); // from this id on, nobody is born with a name that exists
} // namespace Generator
