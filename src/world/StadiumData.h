// The stadiums of the world.
#pragma once

#include "platform/Fields.h"

#include <string>

class WorldRow;

class StadiumData {
  public:
    static constexpr int ClubWorldCupStadiumOne = 50000; // two venues that no club owns
    static constexpr int ClubWorldCupStadiumTwo = 50001;

    std::string Name = "STADIUM NAME UNKNOWN";
    int Size = 0; // seats in the world data
    int CountryDataID = 0;
    int StadiumDataID = 0;
    FIELDS(Name, Size, CountryDataID, StadiumDataID)

    StadiumData() = default;
    explicit StadiumData(const WorldRow& row);

    // By stadium id
    static std::string GetName(int stadiumID);
    static int GetSize(int stadiumID); // with the seats that the user has added
    static int GetSizeOrig(int stadiumID);
    static int GetCountryDataID(int stadiumID);
};
