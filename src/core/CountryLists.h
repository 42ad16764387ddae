// The countries that the game knows by code, and the places that each has in the competitions of its
// continent.
#pragma once

#include "core/Dictionary.h"

#include <string_view>
#include <vector>

namespace Constants {
using CountryCodes = std::vector<std::string_view>;

inline const CountryCodes g_countrydata_playable_list = {
    "ENG", "ESP", "ITA", "GER", "FRA", "NED", "POR", "RUS", "SCO", "TUR", "GRE", "BEL",
    "SUI", "AUT", "UKR", "ROM", "CRO", "POL", "CZE", "SCG", "DEN", "SWE", "NOR", "USA",
    "MEX", "BRA", "ARG", "COL", "CHI", "URU", "CHN", "JPN", "KOR", "AUS", "EGY"};

// What a new career can choose from
inline const CountryCodes eu_countries_only = {"ENG", "ESP", "ITA", "GER", "FRA", "NED", "POR", "RUS",
                                               "SCO", "TUR", "GRE", "BEL", "SUI", "AUT", "UKR", "CRO",
                                               "POL", "CZE", "SCG", "DEN", "SWE", "NOR"};
inline const CountryCodes american_countries_only = {"USA", "MEX", "BRA", "ARG", "COL", "CHI", "URU"};
inline const CountryCodes asia_countries_only = {"CHN", "JPN", "KOR", "AUS"};

// League place -> countries whose club in that place enters. -1 is the winner of the first cup, -2 of the
// second. The order of the rows decides who is chosen first.
using EntryTable = Dictionary<int, CountryCodes>;
inline const EntryTable CONST_CL_QUALIFIER_NATIONS = {
    {1, {"CZE", "NED", "GRE", "CRO", "DEN", "POL", "SWE", "SCG", "SCO", "NOR"}},
    {2, {"POR", "UKR", "BEL", "TUR", "AUT", "SUI", "CZE", "NED"}},
    {3, {"FRA", "RUS"}}};
inline const EntryTable CONST_CL_AUTO_PLAYOFF = {{1, {"AUT", "SUI"}}};
inline const EntryTable CONST_CL_AUTO_QUALIFY = {
    {1, {"ESP", "ENG", "ITA", "GER", "FRA", "RUS", "POR", "UKR", "BEL", "TUR"}},
    {2, {"ESP", "ENG", "ITA", "GER", "FRA", "RUS"}},
    {3, {"ESP", "ENG", "ITA", "GER"}},
    {4, {"ESP", "ENG", "ITA", "GER"}}};
inline const EntryTable CONST_EL_QUALIFIER_NATIONS = {
    {6, {"ESP", "ITA", "GER"}},
    {5, {"RUS"}},
    {4, {"POR", "UKR", "BEL", "TUR", "AUT", "SUI", "CZE", "NED"}},
    {3, {"CZE", "NED", "GRE", "CRO", "DEN", "POL", "SWE", "SCG", "SCO", "NOR"}},
    {2, {"GRE", "CRO", "DEN", "POL", "SWE", "SCG", "SCO", "NOR"}},
    {-1, {"DEN", "POL", "SWE", "SCG", "SCO", "NOR"}},
    {-2, {"ENG", "FRA"}}};
inline const EntryTable CONST_EL_AUTO_PLAYOFF = {
    {4, {"RUS"}}, {3, {"POR", "UKR", "BEL", "TUR", "AUT", "SUI"}}, {-1, {"CZE", "NED", "GRE", "CRO"}}};
inline const EntryTable CONST_EL_AUTO_QUALIFY = {
    {-1, {"ESP", "ENG", "ITA", "GER", "FRA", "RUS", "POR", "UKR", "BEL", "TUR", "AUT", "SUI"}},
    {5, {"ESP", "ENG", "ITA", "GER"}},
    {4, {"FRA"}}};

// Country -> clubs in the group stage
using PlacesTable = Dictionary<std::string_view, int>;
inline const PlacesTable CONST_COPA_LIB_GROUPS = {{"BRA", 8}, {"ARG", 7}, {"COL", 5}, {"CHI", 5}, {"URU", 5}};
inline const PlacesTable CONST_COPA_SUB_GROUPS = {{"BRA", 6}, {"ARG", 6}, {"COL", 4}, {"CHI", 4}, {"URU", 4}};
inline const PlacesTable CONST_ASIAN_CHAMP_GROUPS = {{"CHN", 4}, {"JPN", 4}, {"KOR", 4}, {"AUS", 4}};
inline const PlacesTable CONST_NORTH_AMERICAN_CHAMP_GROUPS = {{"MEX", 8}, {"USA", 8}};
} // namespace Constants
