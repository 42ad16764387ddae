// Where a camera stands for a set piece.
#pragma once

#include "matchview/MatchCamera.h"
#include "matchview/MatchMoment.h"

namespace matchview {

// `end` is the goal that the side on the ball attacks: 1 or -1 by x.
ShownCamera SetPieceCamera(SetPiece kind, Vec3 ball, float end);

} // namespace matchview
