// A band of four plays a song: keys and bass from its chords, drums, and a melody made up from its scale.
#include "Music.h"

#include "Dice.h"

#include <algorithm>
#include <array>
#include <sstream>
#include <vector>

namespace sounds {

namespace {

// What plays in each stretch of four bars.
struct Part {
    // Each row is one part, but chords sound even where all three are false, since playBar() asks
    // nothing before playing them.
    bool bass, drums, melody;
};
// play() counts back from the end of this table, so a song may have at most nine parts, and a
// short one keeps the quiet ending.
constexpr Part Parts[] = {
    {false, false, false}, {true, false, false}, {true, true, false},
    {true, true, true},    {true, true, true},   {true, false, true},
    {true, true, true},    {true, true, true},   {false, false, false},
};
// inventMelody() writes its figure for sixteen beats, so another number here needs another melody
// too.
constexpr int BarsInPart = 4;
// A phone plays nothing below 400 Hz: there the ear makes the note up from its overtones.
const Instrument Bass{{1, 0.7, 0.55, 0.45, 0.35, 0.28, 0.2, 0.14, 0.1}, 0.008, 1.2, 0.08, 0, 0};

std::vector<std::string> words(const std::string& text) {
    std::istringstream stream(text);
    std::vector<std::string> list;
    for (std::string word; stream >> word;) list.push_back(word);
    return list;
}

// "F#m7" -> 6, and the quality that follows
int noteOf(const std::string& name, std::string* quality = nullptr) {
    // Semitones above C. at() throws for a letter outside A to G.
    constexpr std::array<int, 7> steps = {9, 11, 0, 2, 4, 5, 7}; // from A
    const bool sharp = name.size() > 1 && name[1] == '#', flat = name.size() > 1 && name[1] == 'b';
    if (quality) *quality = name.substr(sharp || flat ? 2 : 1);
    // The 12 keeps a flat from going below zero: Cb is 0 - 1 + 12 = 11.
    return (steps.at(name[0] - 'A') + sharp - flat + 12) % 12;
}

// Notes may pass 11 and are folded into an octave later by from(): "Am7" gives 9, 12, 16, 19.
std::vector<int> notesOf(const std::string& chord) {
    std::string quality;
    const int root = noteOf(chord, &quality);
    const bool minor = quality.starts_with("m") && !quality.starts_with("maj");
    std::vector<int> notes = {root, root + (minor ? 3 : 4), root + 7};
    // "maj7" also ends with "7", so it has to be asked first.
    if (quality.ends_with("maj7"))
        notes.push_back(root + 11);
    else if (quality.ends_with("7"))
        notes.push_back(root + 10);
    return notes;
}

// The note in the octave that begins there.
int from(int lowest, int note) {
    // The remainder of a negative number is negative in C++, hence the second 12: from(53, 0) has
    // -53 % 12 = -5, then 7, and gives 60.
    return lowest + ((note - lowest) % 12 + 12) % 12;
}

class Band {
  public:
    // Members are made in the order of their declaration, so beat is ready when recording takes
    // its length from it. The last 4 seconds hold what still sounds after the final bar: nine
    // parts at 120 beats a minute take 72 + 4 seconds.
    Band(const std::string& name, const Song& song)
        : song(song), beat(60 / song.beatsPerMinute), bars(words(song.chords)), chance(name, 0),
          recording(beat * 4 * BarsInPart * song.parts + 4) {
        for (const std::string& note : words(song.scale)) scale.push_back(noteOf(note));
        // Sorted, so that a higher step is a higher note.
        std::ranges::sort(scale);
        inventMelody();
    }

    // Moves the recording out, so a band can play just once.
    Recording play() {
        const Part* first = std::end(Parts) - song.parts;
        for (int part = 0; part < song.parts; ++part) {
            for (int bar = 0; bar < BarsInPart; ++bar) playBar(first[part], part * BarsInPart + bar);
        }
        return std::move(recording);
    }

  private:
    struct Note {
        double at, length; // in beats of the four bars
        int step;          // of the scale
    };

    // Not a copy: the song must outlive the band.
    const Song& song;
    const double beat; // seconds
    const std::vector<std::string> bars;
    worldgen::Dice chance;
    Recording recording;
    std::vector<int> scale;
    std::vector<Note> melody;

    // A figure of one bar, again with another end, and a long note to rest on.
    void inventMelody() {
        const std::vector<std::vector<double>> rhythms = {
            {0, 1, 1.5, 2.5}, {0.5, 1, 2, 3}, {0, 1.5, 2, 3}, {0, 0.5, 1.5, 2.5, 3}};
        const std::vector<double> rhythm = chance.pick(rhythms);
        std::vector<int> figure;
        int step = chance.number(3, 6);
        for (std::size_t i = 0; i < rhythm.size(); ++i) {
            figure.push_back(step);
            // Kept within 1 to 9, so that the turns below, from -1 to 2, leave each step between 0
            // and 11. playMelody() divides by the scale's size and needs a step that isn't
            // negative.
            step = std::clamp(step + chance.pick<int>({-2, -1, -1, 1, 1, 2}), 1, 9);
        }
        for (int bar = 0; bar < 3; ++bar) {
            for (std::size_t i = 0; i < rhythm.size(); ++i) {
                const bool isLast = i + 1 == rhythm.size();
                const double end = isLast ? 4 : rhythm[i + 1];
                // The first bar states the figure as it is; the two after it move their last note,
                // which is held until the bar ends.
                const int turn = isLast && bar > 0 ? chance.pick<int>({-1, 1, 2}) : 0;
                melody.push_back({bar * 4 + rhythm[i], end - rhythm[i], figure[i] + turn});
            }
        }
        melody.push_back({12, 3, figure[0]});
    }

    void playBar(const Part& part, int bar) {
        const double start = bar * 4 * beat;
        // The chords start again when they run out, whatever the part; there must be at least one.
        const std::string& chord = bars[bar % bars.size()];
        playChord(notesOf(chord), start);
        if (part.bass) playBass(noteOf(chord), start);
        if (part.drums) playDrums(start);
        if (part.melody) playMelody(bar % BarsInPart, start, notesOf(chord));
    }

    void playChord(const std::vector<int>& notes, double start) {
        // The notes go from left to right and each starts about 4 ms after the one before, like a
        // hand rolling over the keys.
        for (double side = -0.5; const int note : notes) {
            recording.play(song.keys, start + 0.012 * (side + 0.5), 3.7 * beat, from(53, note), 0.16, side);
            side += 0.33;
        }
    }

    void playBass(int root, double start) {
        recording.play(Bass, start, 1.4 * beat, from(33, root), 0.6);
        recording.play(Bass, start + 1.5 * beat, 0.4 * beat, from(33, root), 0.42);
        // The fifth is folded into the same octave as the root, so it can lie below it: for G the
        // root is 43 and the fifth 38.
        recording.play(Bass, start + 2.5 * beat, 1.2 * beat, from(33, root + 7), 0.48);
    }

    void playDrums(double start) {
        const auto strike = [&](Drum drum, const std::string& bar, double loudness) {
            for (int i = 0; i < static_cast<int>(bar.size()); ++i) {
                const double swing = i % 2 == 1 ? 0.04 : 0;
                // Drawn for rests too, so that a changed stroke in the pattern doesn't shift the
                // chance of those after it.
                const double touch = 0.85 + 0.3 * chance.share();
                if (bar[i] != '.') recording.strike(drum, start + (i / 4.0 + swing) * beat, loudness * touch);
            }
        };
        strike(Drum::Kick, song.kick, 0.6);
        strike(Drum::Snare, song.snare, 0.5);
        strike(Drum::Hat, song.hat, 0.24);
    }

    // Long notes go to the chord, so that nothing rubs.
    void playMelody(int bar, double start, const std::vector<int>& chord) {
        for (const Note& note : melody) {
            const double at = note.at - bar * 4;
            if (at < 0 || at >= 4) continue;
            const int size = static_cast<int>(scale.size());
            // Steps beyond the scale go on an octave higher: in C D E G A, step 6 is D, 72 + 2 +
            // 12 = 86.
            int pitch = 72 + scale[note.step % size] + 12 * (note.step / size);
            if (note.length >= 1) pitch = nearest(chord, pitch);
            recording.play(song.lead, start + at * beat, note.length * beat * 0.9, pitch, 0.46, 0.15);
        }
    }
    static int nearest(const std::vector<int>& chord, int pitch) {
        std::vector<int> near;
        // Puts each chord note within 6 below and 5 above the pitch, its closest octave. On a tie
        // the earlier chord note wins: for 86 over Cmaj7, C at 84 and E at 88 are equally near,
        // and C is taken.
        for (const int note : chord) near.push_back(from(pitch - 6, note));
        return *std::ranges::min_element(near, {}, [pitch](int note) { return std::abs(note - pitch); });
    }
};

} // namespace

Recording perform(const std::string& name, const Song& song) {
    return Band(name, song).play();
}

} // namespace sounds
