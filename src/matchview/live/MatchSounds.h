// The recordings of a match: the build makes them, MatchAudio plays them. What is heard often has several
// takes, so that nobody hears the same man clear his throat twice.
#pragma once

#include <array>
#include <string>
#include <string_view>

namespace MatchSounds {

struct Recording {
    std::string_view name;
    int takes;

    // Below `resources/Sounds/match`
    std::string File(int take) const {
        return std::string(name) + (take == 0 ? "" : std::to_string(take + 1)) + ".wav";
    }
};

// In the order of MatchAudio::MatchAudioClip
inline constexpr std::array<Recording, 13> all{{{"whistle", 3},
                                                {"ball", 6},
                                                {"crowd", 1},
                                                {"goal", 3},
                                                {"miss", 2},
                                                {"farmiss", 2},
                                                {"roar", 1},
                                                {"jeer", 2},
                                                {"boo", 1},
                                                {"clapping", 2},
                                                {"awaygoal", 2},
                                                {"rhythm", 1},
                                                {"leaving", 1}}};

} // namespace MatchSounds
