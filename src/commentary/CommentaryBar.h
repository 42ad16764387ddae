// What stands in the bar below the picture. Play is quicker than the eye, so a line stays until it can have
// been read: only what matters more cuts it short, and whatever else matters waits for its turn.
#pragma once

#include "commentary/cCommentary.h"

class CommentaryBar {
  public:
    // Real seconds since the last frame; true when the bar has changed
    bool Update(const std::optional<cCommentaryRes>& said, float seconds);
    const cCommentaryRes& Shown() const { return shown; } // an empty text: no bar

  private:
    cCommentaryRes shown;
    cCommentaryRes next; // waits until the line has been read
    float age = 0;
    bool isOver = false; // the moment that it tells has passed
};
