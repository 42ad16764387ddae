// What the top bar says about a screen.
#pragma once

#include <string>

std::string ScreenName(int screenID); // empty for one without a name
