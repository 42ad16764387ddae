// A domestic cup as a competition that lasts: name, country, honours. The season that is being played is a
// Cup.
#pragma once

#include "core/Dictionary.h"
#include "platform/Fields.h"

#include <string>
#include <vector>

enum class CupTypeID { DomesticCup, CommunityShield };

class CupData {
  public:
    short CupDataID = 0;
    std::string Name;
    std::string LogoFilename;
    std::vector<int> stadiumID; // where the final may be played
    std::string CountryCode;
    CupTypeID SubType = CupTypeID::DomesticCup;
    int CupOrderIndex = 0; // 1 is the country's main cup
    short LastSeasonsWinner = 0;
    Dictionary<short, short> Honours; // year -> winner, the latest last
    std::vector<short> Entrants;      // of the shield in the career's first season
    FIELDS(CupDataID, Name, LogoFilename, stadiumID, CountryCode, SubType, CupOrderIndex, LastSeasonsWinner,
           Honours, Entrants)

    void LoadNamePack(const std::string& name, const std::string& logoFileUrl);
    void LoadCupHonors(const std::vector<short>& honours);

    static CupData* GetCupData(int cupDataID); // null for an unknown id
    static std::string GetName(int cupDataID);
    static std::string GetCupLogoFilename(int cupDataID);
    static std::string GetLastWinnerClubName(int cupDataID);
    static int GetFirstCupIDForCountry(int associd); // 0 for none
};
