// What is said of a challenge wherever it is shown: its club, what it asks for, and what it brings.
#pragma once

#include "profile/ChallengeController.h"
#include "ui/Element.h"

void DrawChallengeCard(ui::Element& card, const MainChallenge& challenge);
// How far the optional objective has come; what is only allowed so often fills as a warning.
void DrawOptionalProgress(ui::Element& bar, const OptionalChallenge& optional);
// Bronze, silver and gold, with what they bring; those up to `won` are ticked off.
void DrawChallengeTrophies(ui::Element& list, const MainChallenge& challenge, ChallengeTrophy won);
