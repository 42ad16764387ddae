// A manager of the football world. Record 0 is the user.
#pragma once

#include "club/CareerEntry.h"
#include "core/DateTime.h"
#include "core/Numbers.h"
#include "platform/Fields.h"

#include <string>
#include <vector>

class WorldRow;

class ManagerData {
  public:
    std::string Forename = "Unknown";
    std::string Surname = "Manager";
    int CountryDataID = 0;
    DateTime DateOfBirth;
    short ClubID = 0;  // 0 for none
    byte RGYBCode = 0; // chemistry colour, 0 to 3
    std::string PhotoFilename;
    int ManagerDataID = 0; // the id of name packs
    byte Rating = 0;
    byte TeamFormation = 0;
    int PlayerDataID = 0;
    std::vector<CareerEntry> CareerHistory; // the oldest first; only the user has one
    FIELDS(Forename, Surname, CountryDataID, DateOfBirth, ClubID, RGYBCode, PhotoFilename, ManagerDataID,
           Rating, TeamFormation, PlayerDataID, CareerHistory)

    ManagerData() = default;
    explicit ManagerData(const WorldRow& row);
    void LoadNamePack(const std::string& forename, const std::string& surname, const std::string& photoUrl);

    static void InitRGYBCodes(); // a manager has the colour of his club

    // By manager id
    static std::string GetName(int id);  // "Manager" for the user and for an unknown id
    static int GetCountryDataID(int id); // 0 for an unknown id
    static short GetClubID(int id);
    static DateTime GetCurrentJobStartDate(int id); // the minimum date for none

    static bool IsUserInFirstWeek(); // at his club
};
