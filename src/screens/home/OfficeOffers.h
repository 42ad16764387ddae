// What the shop has for the manager today, on his office: a gift, an offer, credits for nothing and the
// players of the hour.
#pragma once

#include "ui/Element.h"

void DrawOfficeOffers(ui::Element& strip);
