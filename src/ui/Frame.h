// What the frame does when the screen changes.
#pragma once

#include "ui/Stage.h"

#include <functional>

namespace UI {
extern std::function<void(int screenID)> whenOpened; // a screen has been opened
extern std::function<bool(ui::Key)> takeKey; // of whoever has the window for himself; false: he hasn't
void FitFrame(int screenID);                 // the title, the section, and whether there is a top bar at all
bool IsOnTheGrounds(int screenID);           // a place of the club's grounds, seen behind its pages
bool ScreenGoesOn();                         // the screen itself has used the key that leads on
} // namespace UI
