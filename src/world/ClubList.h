// Lists of clubs, and what is done to all clubs at once.
#pragma once

#include <string>
#include <vector>

namespace ClubList {
void PostStaticLoad(); // bitter rivals, once all clubs are read
std::vector<short> BuildSelectedCountriesClubList();
std::vector<short> BuildGlobalPlayableClubList();
std::vector<short> GetAllUnPlayableClubsForAssoc(int associationId);
std::vector<short>
GetAllClubsTransferTier(int tier); // clubs of this tier or a stronger one, without the user's
std::vector<short> FindByName(const std::string& text);
std::vector<int> BuildNonManagedClubsTransferList(int ratingCap);
void InitProfileLists(bool createOriginalProfile); // what the market knows of each squad
void PostLoad();                                   // nobody stays in two squads
} // namespace ClubList
