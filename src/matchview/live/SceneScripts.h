// What happens in each cut-scene.
#pragma once

#include "matchview/live/CutScenes.h"
#include "matchview/live/SceneScript.h"

class cMatch;

namespace matchview {

std::vector<SceneScript> ScriptOf(const CutScenes::Cue& cue, const cMatch& match); // one after the other

} // namespace matchview
