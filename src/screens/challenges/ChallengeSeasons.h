// What each season of a challenge has brought.
#pragma once

#include "profile/UsersChallenge.h"
#include "ui/Element.h"

void DrawChallengeSeasons(ui::Element& list, const MainChallenge& challenge);
