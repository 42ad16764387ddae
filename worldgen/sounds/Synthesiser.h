// Notes and drums, mixed into one recording.
#pragma once

#include <filesystem>
#include <vector>

namespace sounds {

constexpr int Rate = 24'000; // samples a second

struct Instrument {
    std::vector<double> overtones; // how loud the note, its octave, the fifth above ... are
    double attack = 0.005;         // seconds until it is fully there
    double decay = 0;              // seconds until a third is left; 0: as long as it is held
    double release = 0.1;          // seconds from its end to silence
    double spread = 0;             // semitones between the left and the right ear
    double echo = 0;               // how much of it goes into the room
};

enum class Drum { Kick, Snare, Hat };

struct Sample {
    double left = 0, right = 0;
};

// As a WAV file; samples lie between -1 and 1.
void saveWave(const std::filesystem::path& file, const std::vector<Sample>& samples);

class Recording {
  public:
    explicit Recording(double seconds);

    // Times in seconds; a pitch of 69 is the A of 440 Hz, 12 to an octave. A side of -1 is left, 1 right.
    void play(const Instrument& instrument, double start, double length, double pitch, double loudness,
              double side = 0);
    void strike(Drum drum, double start, double loudness);

    // As a WAV file whose loudest moment is this share of what a file can hold.
    void save(const std::filesystem::path& file, double loudness = 0.9);

  private:
    std::vector<Sample> dry, room;

    void add(int at, double left, double right, double echo);
    void addRoom();
};

} // namespace sounds
