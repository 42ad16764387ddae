// Which countries a career is played in: those with leagues, continent by continent.
#pragma once

#include "core/CountryLists.h"

#include <vector>

namespace PlayableCountries {
std::vector<int> WithLeagues(const Constants::CountryCodes& codes);
std::vector<int> TogetherWith(int association); // all that a new career there offers
} // namespace PlayableCountries
