// How competitions are called.
#pragma once

#include <array>
#include <string>

struct Fixture;

namespace Helpers {
std::string GetCompetitionTypeName(int compType);
std::string getCompetitionName(int compType, int compId = -1); // -1: the one that the user's club plays in
std::string GetPlaceText(int place);                           // "5th", in a league's table
std::string GetUsersPlaceText();                               // today; a dash before his club's first match
std::string GetCupGroupLetter(int groupNum);                   // 0 is A
bool IsCupFinal(const Fixture& match);
std::string GetVenue(const std::array<short, 2>& clubs, int stadium, short club); // home, away or neutral
std::string GetVenueText(const Fixture& match, short club); // a cup's final is none of them
} // namespace Helpers
