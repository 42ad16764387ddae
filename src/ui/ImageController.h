// Which picture shows a thing of the football world: element.picture(ImageController::Club(clubID))
#pragma once

#include <string>

enum class BoostType;

namespace ImageController {
std::string Club(int clubID);
// Of a career that isn't loaded
std::string ClubByData(int clubDataID, const std::string& logoFilename);
std::string League(int leagueID);
std::string Cup(int cupDataID);
std::string ContinentalCup(int competitionID);
std::string Competition(int competitionType, int competitionID);
std::string Trophy(int competitionType, int competitionID);
std::string Flag(int countryDataID);
std::string Player(int playerID);                // his face, in his club's shirt
std::string Facility(int facility, int level);   // of FacilityManager::Facility
std::string Generic(const std::string& address); // from the web, or one of the game's: "picture:icons/cash"

// Arrows from the best to the worst
std::string Morale(int morale);        // 2 to 10
std::string Confidence(int percent);   // 50 is neutral
std::string AttributeChange(float by); // 0 is neutral

std::string Boost(BoostType boost);
} // namespace ImageController
