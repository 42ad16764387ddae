// Day or night, sun, rain or snow of a match.
#pragma once

#include "core/DateTime.h"
#include "matchview/Light.h"

#include <array>
#include <random>
#include <string_view>

namespace matchview {

enum class Weather { Sunny, Overcast, LightRain, HeavyRain, LightSnow, HeavySnow };

class MatchTimeOfDay {
  public:
    static bool IsNightMatch(const DateTime& kickOff) { return kickOff.hour() > 19; }
    // Twelve patterns from 0, the harshest winter, to 5, the driest weather. Unknown countries go by
    // latitude.
    using Seasons = std::array<int, 12>;
    static const Seasons& GetCountrySeasonalTimes(std::string_view countryCode, float latitude);
    static const Seasons& GetCountrySeasonalTimes(int homeClubID);

    // Draws the weather, which needn't repeat.
    void RandomiseTimeOfDay(const Seasons& seasons, const DateTime& kickOff, float latitude,
                            std::mt19937& dice);

    Weather weather = Weather::Sunny;
    bool weatherEnabled = true; // else the sun shines
    bool nightMatch = false;
    bool useFloodLights = false;
    bool shadowsOn = true;
    float sunIntensity = 0.7f;
    float effectSpeed = 1; // of rain and snow

    Light light() const;
    float winter() const; // 0 with green trees, half in autumn and spring, 1 when they are bare
    bool rains() const { return weather == Weather::LightRain || weather == Weather::HeavyRain; }
    bool snows() const { return weather == Weather::LightSnow || weather == Weather::HeavySnow; }

  private:
    void drawWeather(int pattern, std::mt19937& dice);

    float hour = 15;
    int month = 8;
    float latitude = 50;
    float tiltX = 0, tiltZ = 0; // degrees, so that no two afternoons are the same
};

} // namespace matchview
