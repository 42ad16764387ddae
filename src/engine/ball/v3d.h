// Vectors of the match, in the frame of the pitch: x runs along its length (goal lines at -52 and 52), y
// across it (touchlines at -39 and 39), z up from the grass. Metres, seconds, radians; angles on the ground
// count from +x towards +y.
#pragma once

#include <cmath>
#include <string>

struct cMinPath;

struct v3d {
    float x = 0;
    float y = 0;
    float z = 0;

    constexpr v3d& operator+=(const v3d& other) {
        x += other.x;
        y += other.y;
        z += other.z;
        return *this;
    }
    constexpr v3d& operator-=(const v3d& other) {
        x -= other.x;
        y -= other.y;
        z -= other.z;
        return *this;
    }
    constexpr v3d& operator*=(float scale) {
        x *= scale;
        y *= scale;
        z *= scale;
        return *this;
    }
    friend constexpr v3d operator+(v3d a, const v3d& b) { return a += b; }
    friend constexpr v3d operator-(v3d a, const v3d& b) { return a -= b; }
    friend constexpr v3d operator-(const v3d& a) { return {-a.x, -a.y, -a.z}; }
    friend constexpr v3d operator*(v3d a, float scale) { return a *= scale; }
    friend constexpr bool operator==(const v3d&, const v3d&) = default;

    float length() const { return std::sqrt(lengthSquared()); }
    constexpr float lengthSquared() const { return x * x + y * y + z * z; }
    float getLengthXY() const { return std::sqrt(x * x + y * y); }
    std::string ToString() const; // to one decimal: "1.5, -3.0, 0.0"

    static constexpr float dot(const v3d& a, const v3d& b) { return a.x * b.x + a.y * b.y + a.z * b.z; }
    static constexpr v3d cross(const v3d& a, const v3d& b) {
        return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x};
    }
    static float dist(const v3d& a, const v3d& b) { return (a - b).length(); }
    static constexpr float distSquared(const v3d& a, const v3d& b) { return (a - b).lengthSquared(); }
    static float distXY(const v3d& a, const v3d& b) { return std::sqrt(distSquaredXY(a, b)); }
    static constexpr float distSquaredXY(const v3d& a, const v3d& b) {
        return (a.x - b.x) * (a.x - b.x) + (a.y - b.y) * (a.y - b.y);
    }
    static constexpr v3d Lerp(const v3d& start, const v3d& end, float time) {
        return start + (end - start) * time;
    }
    static constexpr v3d flattenZ(const v3d& v) { return {v.x, v.y, 0}; }

    // The length 1, or 0 for a vector without length
    static v3d normalize(const v3d& v);
    static v3d normScale(const v3d& v, float length) { return normalize(v) * length; }

    // Turns by an angle; sine and cosine are taken in double precision
    static v3d rotateXY(const v3d& v, float angle);
    static v3d rotateXZ(const v3d& v, float angle);
    static v3d rotateZ(const v3d& v,
                       float elevation); // keeps length and ground direction, rises at the angle

    static float directionXY(const v3d& v);                                // 0 to 2 pi
    static constexpr float xyDirectionTo(const v3d& v, const v3d& other) { // positive: other lies to the left
        return v.x * other.y - v.y * other.x;
    }
    static float angleTo(const v3d& a, const v3d& b); // 0 to pi; no number when one of them has no length
    // 1 when p and q lie in the same direction from `common`, 0 when in opposite ones
    static float CompareDirection(const v3d& common, const v3d& p, const v3d& q);

    static v3d bounce(const v3d& v, const v3d& normal); // the mirror image at a plane
    static v3d projectionOf(const v3d& direction, const v3d& v);
    static v3d rejectionOf(const v3d& direction, const v3d& v) { return v - projectionOf(direction, v); }
    // The point so far from the centre, on the way to `start`
    static v3d distanceFrom(const v3d& centre, float radius, const v3d& start);
    static v3d nearestPoint(const v3d& a, const v3d& b, const v3d& p);         // of the segment ab
    static float sqDistPointLineSeg(const v3d& a, const v3d& b, const v3d& p); // squared

    // Between a side's attacking frame and the pitch: mirrored unless the side plays towards +x
    static constexpr v3d pitchPos(float goalDirection, const v3d& pos) {
        return goalDirection > 0 ? pos : v3d{-pos.x, -pos.y, pos.z};
    }

    // The shortest way from a point to a segment, or to the whole line behind it
    static cMinPath minPathToLine(const v3d& point, const v3d& start, const v3d& end,
                                  bool noEndCheck = false);
};

struct v2d {
    float x = 0;
    float y = 0;

    float length() const { return std::sqrt(x * x + y * y); }
    friend constexpr v2d operator+(const v2d& a, const v2d& b) { return {a.x + b.x, a.y + b.y}; }
    friend constexpr bool operator==(const v2d&, const v2d&) = default;
};

struct cMinPath {
    enum IntType { PERPENDICULAR, START, END };

    bool success = false; // false: the foot lies outside of the segment
    v3d vIntercept;       // on the line
    v3d vPointToIntercept;
    v3d vStartToIntercept;
    float dPointToIntercept = 0;
    float dStartToIntercept = 0;
    IntType intType = PERPENDICULAR;
};

struct cRect {
    v3d topLeft;     // the smaller x and y
    v3d bottomRight; // the larger ones
};

struct cRange {
    float min = 0;
    float max = 0;
};
