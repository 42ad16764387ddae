// The trophies that the user has won in this career, on their shelves and in a list of seasons.
#pragma once

#include "ui/Element.h"

void DrawTrophyCabinet(ui::Element& panel);
