#include "world/PlayableCountries.h"

#include "world/Association.h"
#include "world/CountryData.h"

#include <algorithm>

std::vector<int> PlayableCountries::WithLeagues(const Constants::CountryCodes& codes) {
    std::vector<int> countries;
    for (const std::string_view code : codes) {
        const int id = CountryData::GetCountryIDFromCode(code);
        if (Association::GetTopDivision(id)) countries.push_back(id);
    }
    return countries;
}

std::vector<int> PlayableCountries::TogetherWith(int association) {
    for (const auto& continent :
         {Constants::eu_countries_only, Constants::american_countries_only, Constants::asia_countries_only}) {
        std::vector<int> countries = WithLeagues(continent);
        if (std::ranges::count(countries, association)) return countries;
    }
    return {association};
}
