// What happens in each cut-scene.
#pragma once

#include "matchview/live/CutScenes.h"
#include "matchview/live/SceneScript.h"

class cMatch;

namespace matchview {

std::vector<SceneScript> ScriptOf(const CutScenes::Cue& cue, const cMatch& match); // one after the other

// Of one side alone, by the rows of its people, the captain first
SceneScript LiftTrophy(const std::vector<int>& side);
SceneScript ThankSupporters(const std::vector<int>& side); // behind the goal
SceneScript HangHeads(const std::vector<int>& side);

} // namespace matchview
