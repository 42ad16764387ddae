#include "engine/ball/FlightContacts.h"

#include "engine/cGameutil.h"
#include "engine/pitch/Lines.h"

#include <array>

namespace {

constexpr float NET_BACK = 53.8f;
constexpr float NET_HALF = 0.03f; // half of what ball and net need between them

struct Plane {
    v3d point;
    v3d normal;
    float distance(const v3d& p) const { return v3d::dot(p - point, normal); }
};

// Back net, side nets; faces inside look into the goal, those outside away from it
std::array<Plane, 3> netsOf(float end, bool inside) {
    const float look = inside ? 1.0f : -1.0f;
    const float back = NET_BACK - look * NET_HALF;
    const float side = POST - look * NET_HALF;
    return {{{{back * end, 0, 0}, {-end * look, 0, 0}},
             {{GOAL_LINE, -side, 0}, {0, look, 0}},
             {{GOAL_LINE, side, 0}, {0, -look, 0}}}};
}

// Where on the way the plane is crossed, in either direction; -1 when it isn't
float crossing(const Plane& plane, const v3d& from, const v3d& to) {
    const float before = plane.distance(from);
    const float after = plane.distance(to);
    return before * after < 0 ? before / (before - after) : -1;
}

float heightAt(const cCurveSection& start, float time) {
    return start.pos.z + start.vel.z * time + 0.5f * start.force.z * time * time;
}

// The net gives way most in its middle
FlightContact netContact(float share, const v3d& point, const v3d& normal) {
    const bool nearFrame = std::abs(point.y) > 2.66f || point.z > 2;
    return {share, point, normal, nearFrame ? 1.05f : 1.02f};
}

float sign(float x) {
    return x < 0 ? -1.0f : 1.0f;
}

} // namespace

FlightContact meetNetFromInside(const cCurveSection& start, float duration, const v3d& end) {
    FlightContact first;
    for (const Plane& net : netsOf(sign(end.x), true)) {
        const float share = crossing(net, start.pos, end);
        const v3d point = v3d::Lerp(start.pos, end, share);
        if (share < 0 || share >= first.share || std::abs(point.x) <= GOAL_LINE) continue;
        first = netContact(share, point, net.normal);
    }
    if (start.vel.z <= 0) return first;

    const float speed = start.vel.z;
    const float force = start.force.z;
    const float rise = std::max(BAR - start.pos.z, 0.0f);
    const float share = (std::sqrt(speed * speed + 2 * force * rise) - speed) / force / duration;
    v3d point = v3d::Lerp(start.pos, end, share);
    if (share >= 0 && share < first.share && std::abs(point.x) > GOAL_LINE && std::abs(point.y) <= POST) {
        point.z = BAR;
        first = {share, point, {0, 0, -1}, 1.02f};
    }
    return first;
}

FlightContact meetNetFromOutside(const cCurveSection& start, float duration, const v3d& end) {
    const float side = sign(end.x);
    float leaves = 1;
    FlightContact contact;
    float enters = -1;
    for (const Plane& net : netsOf(side, false)) {
        const float share = crossing(net, start.pos, end);
        if (share < 0) continue;
        if (v3d::dot(net.normal, start.vel) >= 0) {
            leaves = share;
            if (enters > leaves) enters = 1;
            continue;
        }
        const v3d point = v3d::Lerp(start.pos, end, share);
        const bool isNet = std::abs(point.x) > GOAL_LINE && std::abs(point.x) <= NET_BACK + 2 * NET_HALF
                           && std::abs(point.y) <= POST + 2 * NET_HALF
                           && heightAt(start, share * duration) <= BAR;
        if (isNet && enters < share && share < leaves) {
            contact = netContact(share, point, net.normal);
            enters = share;
        }
    }

    // Down on the roof, which hangs a bit towards the back: a slow ball rolls off there
    const float speed = start.vel.z;
    const float force = start.force.z;
    const float fall = (-speed - std::sqrt(speed * speed + 2 * force * (BAR - start.pos.z))) / force;
    const float share = fall / duration;
    v3d point = v3d::Lerp(start.pos, end, share);
    const float depth = std::abs(point.x);
    if (share >= 0 && share < leaves && share > enters && depth > GOAL_LINE && depth < NET_BACK + NET_HALF
        && std::abs(point.y) <= POST) {
        point.z = BAR;
        const bool slow = speed + force * fall > -1;
        contact = slow ? FlightContact{share, point, {0.1736f * side, 0, 0.9848f}, 1.5f}
                       : FlightContact{share, point, {0, 0, 1}, 1.2f};
        enters = share;
    }
    return enters >= 0 && enters < 1 ? contact : FlightContact{};
}

FlightContact meetWall(const cCurveSection& start, const v3d& end) {
    constexpr float BEHIND_GOAL = GOAL_LINE + meConst::SIDE_WALL_X;
    constexpr std::array<Plane, 4> WALLS{{{{BEHIND_GOAL, 0, 0}, {-1, 0, 0}},
                                          {{-BEHIND_GOAL, 0, 0}, {1, 0, 0}},
                                          {{0, -39 - meConst::SIDE_WALL_LARGE_Y, 0}, {0, 1, 0}},
                                          {{0, 39 + meConst::SIDE_WALL_Y, 0}, {0, -1, 0}}}};
    FlightContact first;
    for (const Plane& wall : WALLS) {
        const float share = crossing(wall, start.pos, end);
        if (share < 0 || share >= first.share || wall.distance(start.pos) <= 0) continue;
        first = {share, v3d::Lerp(start.pos, end, share), wall.normal, 1.2f};
    }
    return first;
}
