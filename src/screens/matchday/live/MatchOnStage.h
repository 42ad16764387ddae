// The user's match in the window, from the line-up until he goes on.
#pragma once

namespace MatchOnStage {
void Offer(); // from now on his matches are shown: the window calls it once

// For tours: plays the shown match on, unseen, until the next such state of play
// (engine/timeline/engineStates.h), and then shows what came `before` seconds ahead of it as it happened.
// False when the match ends without one.
bool RunTo(int state, float before);
void Rest(bool isAway); // the person looks elsewhere, or is back
// When he closes the window: true while a match is played, which would begin anew. Then he is asked first.
bool AsksBeforeLeaving();
} // namespace MatchOnStage
