#include "ui/ImageController.h"

#include "data/CountryData.h"
#include "world/Club.h"

#include <fmt/format.h>

namespace ImageController {

std::string Club(int clubID) {
    return fmt::format("clubs/{}", ::Club::GetClubDataID(clubID));
}
std::string League(int leagueID) {
    return fmt::format("leagues/{}", leagueID);
}
std::string Cup(int cupDataID) {
    return fmt::format("cups/{}", cupDataID);
}
std::string ContinentalCup(int competitionID) {
    return fmt::format("continental/{}", competitionID);
}
std::string Flag(int countryDataID) {
    return "COUNTRYFLAGS/flag" + CountryData::GetCode(countryDataID);
}

} // namespace ImageController
