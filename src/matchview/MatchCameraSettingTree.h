// How the television camera frames the play, by where the ball is and which way it goes. Nodes are designed
// for the right half of the pitch; their mirror images serve the left one.
#pragma once

#include "matchview/Vector.h"

#include <vector>

namespace matchview {

struct ViewportLimits { // room that the point of interest leaves at each edge, as shares of the picture
    float left = 0, right = 0, top = 0, bottom = 0;
};

struct MatchCameraSetting {
    float cameraFOV = 15;
    float leftRightFOVOffset = 0, rightLeftFOVOffset = 0; // while the side in possession attacks that way
    float cameraZoom = 0;                                 // metres ahead of the rig
    float leftRightZoomOffset = 0, rightLeftZoomOffset = 0;
    ViewportLimits leftToRightViewportLimits, rightToLeftViewportLimits;
    Vec3 leftRightTargetOffset, rightLeftTargetOffset; // added to the point of interest
    float pitchX = 0, pitchZ = 0;
    float weight = 0; // in the last blend

    void Reset(); // everything but the place
    void MirrorLeftToRight();
    void add(const MatchCameraSetting& other, float share);
};

class MatchCameraSettingTree {
  public:
    explicit MatchCameraSettingTree(std::vector<MatchCameraSetting> designed);
    static std::vector<MatchCameraSetting> television(); // the nodes that the match uses

    // Blends the nodes near a place: by the cube of how near they are, without those ten times as far as the
    // nearest.
    void UpdateWeights(Vec3 place);
    const MatchCameraSetting& blendedCameraData() const { return blended; }
    const std::vector<MatchCameraSetting>& nodes() const { return matchCameraSettingNodes; }

  private:
    std::vector<MatchCameraSetting> matchCameraSettingNodes;
    MatchCameraSetting blended;
};

} // namespace matchview
