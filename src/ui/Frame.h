// What the frame does when the screen changes.
#pragma once

namespace UI {
void FitFrame(int screenID); // the title, the section, and whether there is a top bar at all
bool ScreenGoesOn();         // the screen itself has used the key that leads on
}
