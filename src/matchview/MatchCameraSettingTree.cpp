#include "matchview/MatchCameraSettingTree.h"

namespace matchview {

namespace {
void add(ViewportLimits& limits, const ViewportLimits& other, float share) {
    limits.left += other.left * share;
    limits.right += other.right * share;
    limits.top += other.top * share;
    limits.bottom += other.bottom * share;
}
} // namespace

void MatchCameraSetting::Reset() {
    const float x = pitchX, z = pitchZ;
    *this = {};
    cameraFOV = 0;
    pitchX = x;
    pitchZ = z;
}

void MatchCameraSetting::add(const MatchCameraSetting& other, float share) {
    cameraFOV += other.cameraFOV * share;
    leftRightFOVOffset += other.leftRightFOVOffset * share;
    rightLeftFOVOffset += other.rightLeftFOVOffset * share;
    cameraZoom += other.cameraZoom * share;
    leftRightZoomOffset += other.leftRightZoomOffset * share;
    rightLeftZoomOffset += other.rightLeftZoomOffset * share;
    matchview::add(leftToRightViewportLimits, other.leftToRightViewportLimits, share);
    matchview::add(rightToLeftViewportLimits, other.rightToLeftViewportLimits, share);
    leftRightTargetOffset += other.leftRightTargetOffset * share;
    rightLeftTargetOffset += other.rightLeftTargetOffset * share;
}

// The offsets of the aim only change their sign and aren't exchanged: they draw the view towards the middle,
// whichever way the play goes.
void MatchCameraSetting::MirrorLeftToRight() {
    std::swap(leftRightFOVOffset, rightLeftFOVOffset);
    std::swap(leftRightZoomOffset, rightLeftZoomOffset);
    std::swap(leftToRightViewportLimits, rightToLeftViewportLimits);
    for (ViewportLimits* limits : {&leftToRightViewportLimits, &rightToLeftViewportLimits})
        std::swap(limits->left, limits->right);
    leftRightTargetOffset.x = -leftRightTargetOffset.x;
    rightLeftTargetOffset.x = -rightLeftTargetOffset.x;
}

std::vector<MatchCameraSetting> MatchCameraSettingTree::television() {
    // The ball has room ahead: it may drift to a third of the picture against its way, and less far along it.
    constexpr ViewportLimits Right{0.24f, 0.42f, 0.42f, 0.36f}, Left{0.42f, 0.24f, 0.42f, 0.36f};
    const auto node = [&](float x, float z, float fov, float zoom, float toMiddle, float intoPitch) {
        MatchCameraSetting setting;
        setting.cameraFOV = fov;
        setting.cameraZoom = zoom;
        setting.leftToRightViewportLimits = Right;
        setting.rightToLeftViewportLimits = Left;
        setting.leftRightTargetOffset = setting.rightLeftTargetOffset = {-toMiddle, 0, intoPitch};
        setting.leftRightFOVOffset = x > 40 ? -1.2f : 0; // closer to the goal that is attacked
        setting.pitchX = x;
        setting.pitchZ = z;
        return setting;
    };
    // Crosses go to the middle, and below the near touchline there are only spectators.
    return {
        node(6, -28, 13.8f, 14, 0, 5),  node(6, 0, 17.4f, 4, 0, 0),   node(6, 28, 23, 2, 0, -7),
        node(28, -28, 12.8f, 20, 1, 5), node(28, 0, 15, 5, 1, 0),     node(28, 28, 19, 4, 1, -8),
        node(47, -26, 11, 20, 3, 7),    node(47, 0, 12.8f, 10, 4, 0), node(47, 26, 16, 8, 3, -11),
    };
}

MatchCameraSettingTree::MatchCameraSettingTree(std::vector<MatchCameraSetting> designed)
    : matchCameraSettingNodes(std::move(designed)) {
    const std::size_t count = matchCameraSettingNodes.size();
    for (std::size_t i = 0; i < count; ++i) {
        MatchCameraSetting copy = matchCameraSettingNodes[i];
        copy.pitchX = -copy.pitchX;
        copy.MirrorLeftToRight();
        matchCameraSettingNodes.push_back(copy);
    }
}

void MatchCameraSettingTree::UpdateWeights(Vec3 place) {
    if (matchCameraSettingNodes.empty()) return;
    float nearest = 1e9f, sum = 0;
    for (MatchCameraSetting& node : matchCameraSettingNodes) {
        const float distance = std::hypot(place.x - node.pitchX, place.z - node.pitchZ);
        node.weight = distance == 0 ? 0.001f : distance;
        nearest = std::min(nearest, node.weight);
    }
    for (MatchCameraSetting& node : matchCameraSettingNodes) {
        const float ratio = nearest / node.weight;
        node.weight = ratio < 0.1f ? 0 : ratio * ratio * ratio;
        sum += node.weight;
    }
    blended.Reset();
    for (MatchCameraSetting& node : matchCameraSettingNodes) {
        node.weight /= sum;
        if (node.weight > 0) blended.add(node, node.weight);
    }
}

} // namespace matchview
