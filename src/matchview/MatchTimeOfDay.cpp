#include "matchview/MatchTimeOfDay.h"

namespace matchview {

namespace {

struct Chances {
    float snow, rain, overcast, heavySnow, heavyRain;
};
constexpr Chances ByPattern[] = {
    {0.8f, 0.2f, 0.0f, 0.5f, 1.0f}, {0.4f, 0.3f, 0.3f, 0.5f, 0.5f}, {0.2f, 0.3f, 0.3f, 0.4f, 0.4f},
    {0.0f, 0.2f, 0.2f, 0.0f, 0.2f}, {0.0f, 0.1f, 0.2f, 0.0f, 0.0f}, {0.0f, 0.0f, 0.0f, 0.0f, 0.0f},
};

struct CountryWeather {
    std::string_view codes;
    MatchTimeOfDay::Seasons seasons; // January first
};
constexpr CountryWeather Countries[] = {
    {"ENG SCO", {2, 2, 3, 3, 3, 3, 4, 4, 3, 3, 2, 2}}, {"FRA USA", {2, 2, 3, 3, 4, 4, 4, 4, 3, 3, 3, 2}},
    {"ESP ITA", {2, 3, 3, 3, 4, 4, 5, 5, 4, 3, 3, 3}}, {"GER POL CZE", {0, 1, 2, 3, 3, 4, 4, 4, 3, 3, 2, 1}},
    {"NED BEL", {1, 1, 2, 3, 3, 4, 4, 4, 4, 3, 2, 2}}, {"POR", {3, 3, 4, 4, 5, 5, 5, 5, 5, 4, 3, 3}},
    {"RUS", {0, 0, 0, 2, 3, 4, 4, 4, 3, 2, 0, 0}},     {"TUR", {2, 2, 3, 3, 4, 5, 5, 5, 4, 4, 3, 3}},
    {"GRE", {3, 3, 3, 4, 5, 5, 5, 5, 5, 4, 3, 3}},     {"SUI CHN", {0, 0, 2, 3, 4, 5, 5, 5, 4, 3, 2, 0}},
    {"AUT", {0, 1, 2, 3, 4, 4, 5, 4, 4, 3, 2, 1}},     {"UKR", {0, 0, 0, 2, 4, 4, 4, 4, 3, 2, 1, 0}},
    {"ROM", {0, 0, 2, 3, 4, 4, 5, 5, 4, 3, 2, 1}},     {"CRO SCG", {0, 1, 2, 3, 4, 4, 5, 5, 4, 3, 2, 1}},
    {"DEN", {0, 0, 1, 2, 3, 3, 4, 4, 3, 3, 2, 1}},     {"SWE NOR", {0, 0, 1, 2, 3, 3, 4, 4, 3, 2, 1, 0}},
    {"MEX", {3, 4, 4, 4, 4, 4, 4, 4, 4, 4, 4, 3}},     {"BRA COL", {5, 5, 5, 5, 5, 5, 5, 5, 5, 5, 5, 5}},
    {"ARG", {5, 5, 5, 4, 4, 3, 3, 3, 3, 4, 5, 5}},     {"CHI", {4, 4, 3, 3, 3, 3, 3, 3, 3, 3, 3, 4}},
    {"URU", {5, 5, 5, 4, 3, 3, 3, 3, 3, 4, 5, 5}},     {"JPN", {2, 2, 3, 3, 4, 5, 5, 5, 5, 4, 3, 3}},
    {"KOR", {0, 0, 2, 3, 4, 5, 5, 5, 5, 3, 2, 0}},     {"AUS", {5, 5, 5, 5, 4, 4, 4, 4, 5, 5, 5, 5}},
    {"EGY", {4, 4, 4, 5, 5, 5, 5, 5, 5, 5, 4, 4}},
};

// By latitude, the first whose limit is met
constexpr std::pair<float, MatchTimeOfDay::Seasons> Zones[] = {
    {55.0f, {1, 2, 2, 3, 3, 4, 4, 3, 3, 3, 2, 1}},
    {30.0f, {3, 3, 3, 4, 4, 5, 4, 4, 4, 3, 2, 2}},
};
constexpr MatchTimeOfDay::Seasons HotNorth = {4, 4, 5, 5, 5, 5, 5, 5, 5, 4, 4, 3},
                                  ColdSouth = {4, 3, 3, 3, 2, 1, 1, 2, 2, 3, 3, 4},
                                  MediumSouth = {4, 4, 4, 3, 2, 2, 3, 3, 3, 4, 4, 5},
                                  HotSouth = {5, 5, 5, 4, 4, 3, 4, 4, 5, 5, 5, 5};

} // namespace

const MatchTimeOfDay::Seasons& MatchTimeOfDay::GetCountrySeasonalTimes(std::string_view countryCode,
                                                                       float latitude) {
    if (countryCode.size() == 3)
        for (const auto& [codes, seasons] : Countries)
            if (codes.find(countryCode) != std::string_view::npos) return seasons;
    for (const auto& [limit, seasons] : Zones)
        if (latitude > limit) return seasons;
    return latitude >= 0 ? HotNorth : latitude < -55 ? ColdSouth : latitude < -30 ? MediumSouth : HotSouth;
}

void MatchTimeOfDay::drawWeather(int pattern, std::mt19937& dice) {
    const Chances& chances = ByPattern[pattern];
    const auto draw = [&dice] { return std::uniform_real_distribution<double>(0, 1)(dice); };
    const auto set = [this](Weather which, float sun, bool shadows) {
        weather = which;
        sunIntensity = sun;
        shadowsOn = shadows;
    };
    const double luck = draw();
    if (luck <= chances.rain)
        draw() <= chances.heavyRain ? set(Weather::HeavyRain, 0.35f, false)
                                    : set(Weather::LightRain, 0.45f, true);
    else if (luck <= chances.rain + chances.snow)
        draw() <= chances.heavySnow ? set(Weather::HeavySnow, 0.35f, false)
                                    : set(Weather::LightSnow, 0.4f, true);
    else if (luck <= chances.rain + chances.snow + chances.overcast)
        set(Weather::Overcast, 0.5f, false);
    else
        set(Weather::Sunny, 0.7f, true);
}

void MatchTimeOfDay::RandomiseTimeOfDay(const Seasons& seasons, const DateTime& kickOff, float where,
                                        std::mt19937& dice) {
    hour = static_cast<float>(kickOff.hour()) + static_cast<float>(kickOff.minute()) / 60
           + 0.75f; // the middle of the match
    month = kickOff.month();
    latitude = where;
    nightMatch = IsNightMatch(kickOff);
    if (weatherEnabled) drawWeather(seasons[static_cast<std::size_t>(month - 1)], dice);
    if (nightMatch) shadowsOn = false;
    useFloodLights = !shadowsOn;
    std::uniform_real_distribution<float> tilt(-30, 30);
    tiltX = tilt(dice);
    tiltZ = tilt(dice);
}

float MatchTimeOfDay::winter() const {
    constexpr float ByMonth[] = {1, 1, 0.9f, 0.35f, 0, 0, 0, 0, 0.1f, 0.4f, 0.75f, 1};
    const int northern = latitude < 0 ? (month + 5) % 12 : month - 1;
    return ByMonth[northern]
           * smoothStep(28, 42, std::abs(latitude)); // where winters are mild, trees stay green
}

Light MatchTimeOfDay::light() const {
    Light light = nightMatch ? nightlight() : sunlight(hour, month, latitude, sunIntensity, shadowsOn);
    light.floodlights = useFloodLights;
    if (!nightMatch && (rains() || snows())) { // also where the sun breaks through
        light.zenith = mix(light.zenith, {0.62f, 0.67f, 0.73f}, 0.75f);
        light.horizon = mix(light.horizon, {0.82f, 0.84f, 0.86f}, 0.75f);
    }
    if (!nightMatch && shadowsOn) { // a third of the tilt: the hour still counts
        const Vec3 sun = light.sunDirection;
        light.sunDirection =
            direction(turned(sun, tiltZ / 3) + Vec3{0, 0.25f * std::sin(tiltX * Radians), 0});
    }
    return light;
}

} // namespace matchview
