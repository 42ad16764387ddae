// Short lessons over the screens, each a few cards that point at what they speak of. The most important
// screens teach themselves when they are first seen; the others with the button of the top bar.
#pragma once

namespace TutorialController {
void Offer();                // from now on: the window calls it once
void ExplainPlayerProfile(); // over the dialog itself
} // namespace TutorialController
