// Who the manager is, his level, and the traits that he can learn. In a career a screen, from the main menu a
// dialog.
#pragma once

#include "ui/Element.h"

#include <string>

void DrawManagerProfile(ui::Element& panel);
std::string WinShare(float percent);
