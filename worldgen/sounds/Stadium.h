// A stadium: thousands of people around one pitch, and the hall that their voices make.
#pragma once

#include "Synthesiser.h"

#include <filesystem>
#include <vector>

namespace sounds {

class Stadium {
  public:
    // A loop has no beginning: what sounds over its end is heard at its start.
    Stadium(double seconds, bool loops)
        : loops(loops), near(static_cast<std::size_t>(seconds * Rate)), far(near) {}

    // A side of -1 is left, 1 right; a distance of 0 is the next seat, 1 the stand behind the other goal.
    // A pitch of 2 is an octave higher, and half as long.
    void hear(const std::vector<float>& sound, double start, double loudness, double side, double distance,
              double pitch = 1);

    // `loudness` is the mean level of its loudest second, of 1
    void save(const std::filesystem::path& file, double loudness) const;

  private:
    bool loops;
    std::vector<Sample> near, far; // the far ones reach us through more air

    std::vector<Sample> mixed() const;
};

void playMatch(const std::filesystem::path& folder); // every sound of a match

} // namespace sounds
