#pragma once

#include "Synthesiser.h"

#include <string>

namespace sounds {

struct Song {
    double beatsPerMinute;
    std::string chords;           // one a bar, again and again: "Dm7 G7 Cmaj7 Am7"
    std::string scale;            // of the melody: "C D E G A"
    std::string kick, snare, hat; // a bar in sixteenths
    Instrument keys, lead;
    int parts = 9; // the last ones of the usual form, of four bars each
};

// Chance follows the name: another name is another melody.
Recording perform(const std::string& name, const Song& song);

} // namespace sounds
