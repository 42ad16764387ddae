// The office where a manager is met outside of matches: its room, and the three kinds of managers.
#pragma once

#include "matchview/Light.h"
#include "matchview/Mesh.h"
#include "matchview/figures/FigureLook.h"

namespace matchview {

enum class OfficeManager { Suit, Tactical, Training };

FigureLook lookOf(OfficeManager kind);
const char* pastimeOf(OfficeManager kind);  // a motion of the book
const char* greetingOf(OfficeManager kind); // what he does when somebody turns to him
Light officeLight();
Mesh officeRoom(); // lit, round the place where he stands; the camera looks in along -z

} // namespace matchview
