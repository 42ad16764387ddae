// How the opponent plays in the match that waits for the person's changes.
#pragma once

#include "ui/Element.h"

void DrawMatchOpponent(ui::Element& panel); // match/MatchOpponent
