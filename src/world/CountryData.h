// The countries of the world. A country's id is also the id of its association.
#pragma once

#include "platform/Fields.h"

#include <string>
#include <string_view>
#include <vector>

class WorldRow;

class CountryData {
  public:
    std::string Code; // three letters; "N/A" for the pseudo-country of friendlies
    std::string Name;
    std::string Nationality;
    int Continent = 0; // CONST_CONTINENT_...
    int Economy = 0;   // 1 to 5
    float Latitude = 0;
    float Longitude = 0;
    bool Popular = false; // one of the countries whose leagues can be played
    int FlagID = 0;
    std::string HomeColour1;
    std::vector<short> internationalTransferAssociationPartners; // where its clubs buy players
    bool isTransferWindowOpen = false;
    FIELDS(Code, Name, Nationality, Continent, Economy, Latitude, Longitude, Popular, FlagID, HomeColour1,
           internationalTransferAssociationPartners, isTransferWindowOpen)

    CountryData() = default;
    explicit CountryData(const WorldRow& row);

    bool WillBuyFromAssociation(int partnerAssocId) const;

    // By country id; an unknown id gives empty text or 0.
    static std::string GetCode(int id);
    static int GetContinent(int id);
    static int GetEconomy(int id);
    static float GetLatitude(int id);
    static std::string GetName(int id);        // in the person's language
    static std::string GetNationality(int id); // likewise
    static void SortByName(std::vector<int>& ids);
    static std::string GetCupName(int cupOrderIndex, const std::string& nationality);

    static int GetCountryIDFromCode(std::string_view code); // -1 when there is none
};

namespace Continents {
// The continents that share their competitions with this one, itself included.
const std::vector<int>& chosenContinents(int whichContinentId);
// Clubs of top divisions that can't be played, on the continents of this career.
std::vector<short> UnplayableTopDivisionsClubList(int whichContinentId);
bool UnplayableTopDivisionsClubListContains(short clubId);
} // namespace Continents
