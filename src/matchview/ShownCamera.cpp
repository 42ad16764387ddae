#include "matchview/ShownCamera.h"

namespace matchview {

ShownCamera::Frame ShownCamera::frame() const {
    const Vec3 ahead = forward(angles), right = turned({1, 0, 0}, angles.yaw);
    const float high = std::tan(fieldOfView * Radians / 2);
    return {ahead, right, cross(right, ahead), high * view.shape(), high};
}

ShownCamera ShownCamera::in(ViewSize now, ViewSize setUpFor) const {
    const float taller = std::max(1.0f, setUpFor.shape() / now.shape());
    ShownCamera fitted = *this;
    fitted.view = now;
    if (taller > 1)
        fitted.fieldOfView = 2 * std::atan(std::tan(fieldOfView * Radians / 2) * taller) / Radians;
    return fitted;
}

ShownCamera::Point ShownCamera::pointOf(Vec3 place) const {
    const auto [ahead, right, up, wide, high] = frame();
    const Vec3 way = place - position;
    const float deep = std::max(dot(way, ahead), 0.01f);
    return {0.5f + dot(way, right) / (2 * wide * deep), 0.5f + dot(way, up) / (2 * high * deep)};
}

Vec3 ShownCamera::wayTo(Point point) const {
    const auto [ahead, right, up, wide, high] = frame();
    return ahead + right * ((point.x * 2 - 1) * wide) + up * ((point.y * 2 - 1) * high);
}

bool ShownCamera::sees(Vec3 place, float room) const {
    const auto [ahead, right, up, wide, high] = frame();
    const Vec3 way = place - position;
    const float deep = dot(way, ahead);
    return deep >= -room && std::abs(dot(way, right)) <= deep * wide + room
           && std::abs(dot(way, up)) <= deep * high + room;
}

float ShownCamera::pixel(Vec3 place) const {
    return 2 * frame().high * length(place - position) / view.height;
}

} // namespace matchview
