// Which picture shows a thing of the football world: element.picture(ImageController::Club(clubID))
#pragma once

#include <string>

namespace ImageController {
std::string Club(int clubID);
std::string League(int leagueID);
std::string Cup(int cupDataID);
std::string ContinentalCup(int competitionID);
std::string Flag(int countryDataID);
} // namespace ImageController
