// How a club will probably line up, and who will be missing: for its profile and for the user's next match.
#pragma once

#include "ui/Element.h"

#include <string>
#include <vector>

// Those who are at the club, the best first. Among equals the later one leads.
std::vector<int> GetFirstTeamOf(short clubID);

// Some challenges hide how others play: then it tells so, otherwise it is empty.
std::string WhyPlansAreSecret();
void DrawClubLineup(ui::Element& panel, short clubID); // screens/ClubLineup
