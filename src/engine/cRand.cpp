#include "engine/cRand.h"

#include "engine/cGameutil.h"

#include <cmath>

v3d cRand::randXY(float scale) {
    const double angle = Float() * 3.1415927f * 2;
    return {static_cast<float>(std::cos(angle)) * scale, static_cast<float>(std::sin(angle)) * scale, 0};
}

v2d cRand::randInTriangle(v2d a, v2d b, v2d c) {
    float s = Float();
    float t = Float();
    if (s + t > 1) {
        s = 1 - s;
        t = 1 - t;
    }
    const float rest = 1 - s - t;
    return {a.x * s + b.x * t + c.x * rest, a.y * s + b.y * t + c.y * rest};
}

v2d cRand::randPointInMesh(std::span<const v2d> strip) {
    auto area = [&](std::size_t i) {
        return cGameutil::AreaOfTriangle(strip[i], strip[i + 1], strip[i + 2]);
    };
    const std::size_t triangles = strip.size() - 2;
    float total = 0;
    for (std::size_t i = 0; i < triangles; ++i) total += area(i);

    float rest = Float() * total;
    std::size_t chosen = 0;
    while (chosen + 1 < triangles && rest >= area(chosen)) rest -= area(chosen++);
    return randInTriangle(strip[chosen], strip[chosen + 1], strip[chosen + 2]);
}
