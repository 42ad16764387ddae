// Brings a moment of a cut-scene into the picture: its people and its camera.
#pragma once

#include "matchview/MatchScene.h"
#include "matchview/PitchView.h"
#include "matchview/live/SceneScript.h"

namespace matchview {

// `time` is that of the script; `seconds` have passed since the last picture.
void ShowScript(const SceneScript& script, float time, float seconds, MatchScene& scene, PitchView& view);

} // namespace matchview
