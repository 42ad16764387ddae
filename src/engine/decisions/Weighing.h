// How somebody got his score as the goal of a pass, part by part, for whoever looks over the passer's
// shoulder.
#pragma once

#include "engine/ball/v3d.h"

#include <array>
#include <span>
#include <string_view>

class cPlayer;

inline constexpr float SEARCH_STEP = 1.0f / 15; // seconds between two looks at a pass that is tried out
inline constexpr float AT_ONCE = 0.01f;         // a shorter turn before a kick is none

struct ScorePart {
    std::string_view what;
    float value = 0;
    bool isFactor = false;                  // multiplies whatever stands before it
    std::span<const float> byDistance = {}; // metres and what they count, in turn
};

class Weighing {
  public:
    float score = 0;

    void add(std::string_view what, float value, std::span<const float> byDistance = {}) {
        score += value;
        note({what, value, false, byDistance});
    }
    void multiply(std::string_view what, float factor) {
        score *= factor;
        note({what, factor, true});
    }
    std::span<const ScorePart> parts() const { return std::span(noted).first(count); }

  private:
    std::array<ScorePart, 10> noted;
    std::size_t count = 0;

    void note(const ScorePart& part) {
        if (count < noted.size()) noted[count++] = part;
    }
};

struct Candidate {
    const cPlayer& mate;
    v3d place; // where the ball would meet him
    const Weighing& worth;
    std::string_view against; // why he doesn't get it; "" for one who may
};
