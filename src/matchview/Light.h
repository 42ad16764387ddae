// The light of a scene: a key (sun, or the stronger floodlights), a fill from the other side, sky and ground.
// Shaders read it as resources/scene/shaders/light.glsl tells.
#pragma once

#include "matchview/Vector.h"

namespace matchview {

struct Light {
    Vec3 sunDirection{0.4f, 0.6f, 0.5f}; // towards it
    Vec3 sun;                            // linear, like all light here
    Vec3 fillDirection{-0.4f, 0.6f, -0.5f};
    Vec3 fill;
    Vec3 sky, ground;
    Vec3 rim; // what catches the edge of whoever stands before a dark stand
    Vec3 haze;
    float hazeDensity = 0.0016f; // share lost per metre
    Vec3 zenith, horizon;        // of the sky, as the screen shows it
    bool floodlights = false;
    bool shadows = true; // of the sun
    bool night = false;

    bool operator==(const Light&) const = default;

    int shadowsThrown() const { return night ? 2 : shadows ? 1 : 0; } // by a person on the grass

    // What falls on a surface; `inSun` is the share of the key that no stand keeps away.
    Vec3 on(Vec3 normal, float inSun = 1) const;
    // The share of the floodlights that reaches a place: they are aimed at the pitch, so the stands sink into
    // darkness with every row. 1 by day.
    float reaches(Vec3 place) const;
};

Vec3 tone(Vec3 light); // linear light as the screen shows it

// The sky of an hour. `hour` is local time (15.5 is half past three), `strength` the sun's share that clouds
// let through: 0.7 is a clear day.
Light sunlight(float hour, int month, float latitude, float strength, bool shadows);
Light nightlight(); // floodlights
// A town by night without a match: street lamps and moon.
Light moonlight();

} // namespace matchview
