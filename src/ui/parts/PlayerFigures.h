// Fills the pieces of the kit that show a player or his side. The element is the one that the piece names as
// its path.
#pragma once

#include "tactics/FormationData.h"
#include "ui/Element.h"

#include <span>
#include <string>

class FixtureKitHelper;

namespace Helpers {
// A row of a table of players
void SetPlayerName(ui::Element& row, int playerID);  // "Position", "Number", "Flag", "Name"
void SetPlayerState(ui::Element& row, int playerID); // "Age", "Wage", "Value", "Condition", "Chemistry",
                                                     // "Morale", "Rating"
std::string GetChemistryText(int playerID);          // "-" for others, and for who is lent out

void SetPlayerRatingAndColour(ui::Element& badge, double rating); // Rating
void SetMorale(ui::Element& donut, int morale);                   // Donut: 1 to 10, with its arrow
void SetShirt(ui::Element& shirt, int playerID);                  // Shirt: what he wears at home
void SetClubShirt(ui::Element& shirt, short clubID);              // the same of the outfield players
void SetShirt(ui::Element& shirt, const FixtureKitHelper& kits, int side, bool isKeeper);
void SetFormation(ui::Element& shape, std::span<const FormationPosData> cells); // FormationShape
} // namespace Helpers
