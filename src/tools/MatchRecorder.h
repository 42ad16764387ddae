// Writes a match down as text, five lines a second, to look at it later from above:
//   time clock state score ball(x y z) | home: number x y ... | away: number x y ...
#pragma once

#include "engine/ball/v3d.h"
#include "engine/timeline/Side.h"

#include <array>
#include <iosfwd>
#include <string>
#include <vector>

class cMatch;

class MatchRecorder {
  public:
    static constexpr float STEP = 0.2f; // seconds

    explicit MatchRecorder(std::ostream& out) : out(out) {}
    void begin(const cMatch& match);
    void record(cMatch& match, float until); // engine time that the picture has reached

  private:
    std::ostream& out;
    float next = 0;
};

// The same, read back
struct RecordedMoment {
    struct Man {
        int number;
        v2d at;
    };

    float time = 0;  // engine time, seconds
    float clock = 0; // match clock, seconds
    std::string state;
    std::string score; // 1-0
    v3d ball;
    std::array<std::vector<Man>, 2> men;
};

struct Recording {
    std::array<std::string, 2> names;
    std::vector<RecordedMoment> moments;

    static Recording Read(std::istream& in);
};
