// The kinds of injury and how long they keep a player out.
#pragma once

#include "core/Dictionary.h"

#include <string_view>
#include <vector>

namespace InjuriesData {
struct InjuryType {
    std::string_view key; // its name's text key
    int minDays;
    int maxDays;
};

const Dictionary<int, InjuryType>& injuries();     // by type id, from 100
std::vector<int> GetInjuryIDsFromLength(int days); // the types that last so long; 100 when there is none
int OfMatch(int type); // the match engine numbers a few slight injuries in another way
} // namespace InjuriesData
