// The second tap of a double tap is never for what the first one has opened: the window sees to that. It
// can't see what isn't drawn yet, as a dialog that has just opened, nor that a button now belongs to
// something else, as the bin of a list whose next row has moved up. Dialogs and the loading panel say so
// themselves; whoever else takes away what was tapped does where a person couldn't undo the second tap.
#pragma once

#include <functional>

namespace ui {

void takenAway();
void onTakenAway(std::function<void()> handler); // for the window

} // namespace ui
