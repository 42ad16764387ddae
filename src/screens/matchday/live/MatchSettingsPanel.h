// How the person likes to watch: view, speed, highlights, replays, camera.
#pragma once

#include "ui/Element.h"

class LiveMatch;

void FillMatchSettings(ui::Element& panel, LiveMatch& live);
