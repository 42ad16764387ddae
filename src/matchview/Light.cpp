#include "matchview/Light.h"

namespace matchview {

Vec3 Light::on(Vec3 normal, float inSun) const {
    const Vec3 key = sun * (std::max(0.0f, dot(normal, sunDirection)) * inSun);
    const Vec3 other = fill * std::max(0.0f, dot(normal, fillDirection));
    return key + other + mix(ground, sky, normal.y * 0.5f + 0.5f);
}

float Light::reaches(Vec3 place) const {
    if (!night || !floodlights) return 1;
    constexpr float Edge = 7; // metres beyond the lines, where the pool of light ends
    const float beyond =
        std::max({std::abs(place.x) - HalfLength - Edge, std::abs(place.z) - HalfWidth - Edge, 0.0f});
    const float onPitch = mix(1.24f, 0.72f, smoothStep(10, 64, std::hypot(place.x * 0.8f, place.z)));
    return onPitch * (0.05f + 0.95f * std::exp(-beyond * 0.050f - std::max(place.y - 1, 0.0f) * 0.058f));
}

Vec3 tone(Vec3 light) {
    const float grey = light.x * 0.25f + light.y * 0.65f + light.z * 0.10f;
    const auto curve = [grey](float channel) {
        channel = std::max(0.0f, mix(grey, channel, 1.05f)) * 0.8f;
        channel = channel * (2.51f * channel + 0.03f) / (channel * (2.43f * channel + 0.59f) + 0.14f);
        return std::sqrt(std::clamp(channel, 0.0f, 1.0f));
    };
    return {curve(light.x), curve(light.y), curve(light.z)};
}

namespace {

// The sun by hour, month and latitude. The main stand's camera looks north on the northern half of the world.
Vec3 sunAt(float hour, int month, float latitude) {
    const float tilt = -23.4f * std::cos((static_cast<float>(month) + 0.3f) * 30 * Radians) * Radians;
    const float turn = (hour - 12.5f) * 15 * Radians, lat = latitude * Radians;
    const float up = std::sin(lat) * std::sin(tilt) + std::cos(lat) * std::cos(tilt) * std::cos(turn);
    const float west = std::cos(tilt) * std::sin(turn);
    const float south = std::sin(lat) * std::cos(tilt) * std::cos(turn) - std::cos(lat) * std::sin(tilt);
    // Never so low that the whole pitch lies in the shade of a stand
    return direction({-west, std::max(up, 0.42f), latitude < 0 ? -std::abs(south) : std::max(south, 0.12f)});
}

} // namespace

Light sunlight(float hour, int month, float latitude, float strength, bool shadows) {
    Light light;
    light.sunDirection = sunAt(hour, month, latitude);
    const float warmth = smoothStep(0.75f, 0.40f, light.sunDirection.y); // a low sun is golden
    const float clear = shadows ? strength / 0.7f : 0.0f;
    light.sun = mix(Vec3{1.75f, 1.60f, 1.36f}, Vec3{3.0f, 2.25f, 1.45f}, warmth) * (shadows ? clear : 0.30f);
    light.fillDirection = direction({-light.sunDirection.x, 0.35f, -light.sunDirection.z});
    light.fill = Vec3{0.16f, 0.18f, 0.22f};
    // A low sun leaves the whole pitch of a high ground in the shade: there the sky has to light it.
    const Vec3 clearSky = mix(Vec3{0.70f, 0.79f, 0.94f}, Vec3{1.36f, 1.30f, 1.28f}, warmth);
    light.sky = mix(Vec3{1.04f, 1.06f, 1.10f} * (0.95f + strength), clearSky, clear);
    light.ground = mix(Vec3{0.42f, 0.46f, 0.38f}, Vec3{0.24f, 0.29f, 0.18f}, clear);
    light.haze = mix(Vec3{0.54f, 0.58f, 0.62f},
                     mix(Vec3{0.42f, 0.53f, 0.64f}, Vec3{0.62f, 0.52f, 0.42f}, warmth), clear);
    light.hazeDensity = mix(strength < 0.4f ? 0.0018f : 0.0008f, 0.0005f, clear); // heavy rain takes the view
    light.zenith = mix(Vec3{0.66f, 0.72f, 0.78f},
                       mix(Vec3{0.22f, 0.43f, 0.75f}, Vec3{0.26f, 0.38f, 0.62f}, warmth), clear);
    light.horizon = mix(Vec3{0.86f, 0.88f, 0.89f},
                        mix(Vec3{0.76f, 0.85f, 0.92f}, Vec3{0.96f, 0.80f, 0.62f}, warmth), clear);
    light.rim = light.sky * 0.16f;
    light.shadows = shadows;
    return light;
}

Light nightlight() {
    Light light;
    light.sunDirection = direction({0.62f, 0.62f, 0.50f});
    light.sun = Vec3{1.38f, 1.53f, 1.70f};
    light.fillDirection = direction({-0.60f, 0.62f, -0.42f}); // from behind, as seen by the television
    light.fill = Vec3{1.02f, 1.14f, 1.31f};
    light.sky = Vec3{0.20f, 0.23f, 0.30f};
    light.ground = Vec3{0.18f, 0.23f, 0.17f};
    light.rim = Vec3{0.46f, 0.52f, 0.62f};
    light.haze = Vec3{0.020f, 0.030f, 0.058f};
    light.hazeDensity = 0.0007f;
    light.zenith = Vec3{0.012f, 0.022f, 0.060f};
    light.horizon = Vec3{0.055f, 0.080f, 0.155f};
    light.floodlights = true;
    light.shadows = false;
    light.night = true;
    return light;
}

Light moonlight() {
    Light light = nightlight();
    light.sunDirection = direction({-0.45f, 0.75f, 0.35f});
    light.sun = Vec3{0.16f, 0.20f, 0.32f};
    light.fill = Vec3{0.03f, 0.035f, 0.05f};
    light.sky = Vec3{0.085f, 0.11f, 0.19f};
    light.ground = Vec3{0.05f, 0.05f, 0.06f};
    light.rim = light.sky * 0.16f;
    light.floodlights = false;
    return light;
}

} // namespace matchview
