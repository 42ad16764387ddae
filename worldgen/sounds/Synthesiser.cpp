/*
 * Computes tones and drum strokes sample by sample and writes them as a stereo wave file. play()
 * and strike() hand their samples to add(), which lays them into a dry layer and, by their share
 * of echo, into a room layer. save() turns the room layer into echoes on top of the dry one, evens
 * out the level and passes it to saveWave(). It changes the recording for good, so it comes last
 * and once.
 */
#include "Synthesiser.h"

#include "Dice.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <complex>
#include <cstdint>
#include <fstream>
#include <numbers>
#include <numeric>
#include <stdexcept>

namespace sounds {

namespace {

double frequency(double pitch) {
    // Pitch 69 is the A of 440 Hz, and 12 more doubles it: 57 is 220 Hz.
    return 440 * std::exp2((pitch - 69) / 12);
}

// A tone without a formula for each sample: a pointer that turns by the same angle, and may shrink.
class Tone {
  public:
    // The decay is in seconds until 1/e is left; 0 means that the tone keeps its strength. The
    // pointer starts on the real axis and its imaginary part is heard, so a tone begins near zero,
    // without a click.
    Tone(double frequency, double loudness, double decay = 0)
        : pointer(loudness), turn(std::polar(decay > 0 ? std::exp(-1 / (decay * Rate)) : 1,
                                             2 * std::numbers::pi * frequency / Rate)) {}
    double next() {
        pointer *= turn;
        return pointer.imag();
    }

  private:
    std::complex<double> pointer, turn;
};

// Repeats what it is given after a while, softer and duller each time.
class Repeat {
  public:
    Repeat(int samples, double share) : line(samples), share(share) {}
    // Gives back what came in one line's length ago and puts the new input in its place, with the
    // dulled old sound added. The share must stay below 1 for the echo to die out.
    double next(double input) {
        double& place = line[at];
        const double out = place;
        dull += 0.45 * (out - dull);
        place = input + share * dull;
        at = (at + 1) % line.size();
        return out;
    }

  private:
    std::vector<double> line;
    std::size_t at = 0;
    double share, dull = 0;
};

} // namespace

// The room takes its size from dry, which therefore has to be declared first in the class.
Recording::Recording(double seconds) : dry(static_cast<std::size_t>(seconds * Rate)), room(dry.size()) {}

void Recording::add(int at, double left, double right, double echo) {
    // What sounds beyond the end is dropped, so callers needn't shorten their notes.
    if (at >= static_cast<int>(dry.size())) return;
    dry[at].left += left;
    dry[at].right += right;
    room[at].left += echo * left;
    room[at].right += echo * right;
}

void Recording::play(const Instrument& instrument, double start, double length, double pitch, double loudness,
                     double side) {
    // However many overtones there are, their sum can't exceed the asked loudness.
    loudness /= std::accumulate(instrument.overtones.begin(), instrument.overtones.end(), 0.0);
    std::vector<std::array<Tone, 2>> tones;
    for (int n = 1; const double overtone : instrument.overtones) {
        const auto ear = [&](double detune) {
            // By the root of its number: where the first lasts 1.2 seconds, the fourth lasts 0.6.
            const double decay = instrument.decay / std::sqrt(n); // the high ones die first
            return Tone(n * frequency(pitch + detune), loudness * overtone, decay);
        };
        // A tone above half the sample rate would come back as a wrong, lower one, so it is left
        // out with some room to spare.
        if (n * frequency(pitch) < Rate / 2.2)
            tones.push_back({ear(-instrument.spread / 2), ear(instrument.spread / 2)});
        ++n;
    }
    const int first = static_cast<int>(start * Rate);
    const int count = static_cast<int>((length + instrument.release) * Rate);
    for (int i = 0; i < count; ++i) {
        const double time = static_cast<double>(i) / Rate;
        // The lowest of three lines: full volume, the rise and the fall. A note too short for its
        // attack turns down before it is full.
        const double volume = std::min(
            {1.0, time / instrument.attack, (length + instrument.release - time) / instrument.release});
        double left = 0, right = 0;
        for (auto& [leftTone, rightTone] : tones) left += leftTone.next(), right += rightTone.next();
        add(first + i, volume * left * (1 - side) / 2, volume * right * (1 + side) / 2, instrument.echo);
    }
}

void Recording::strike(Drum drum, double start, double loudness) {
    // Indexed by the drum, so the order must follow the enum.
    constexpr double lengths[] = {0.3, 0.2, 0.06};
    // New dice with the same seed at each stroke, so a drum's noise doesn't depend on the song or
    // on earlier strokes.
    worldgen::Dice noise("drum", static_cast<int>(drum));
    const double length = lengths[static_cast<int>(drum)];
    double phase = 0, dull = 0;
    for (int i = 0; i < length * Rate; ++i) {
        const double time = static_cast<double>(i) / Rate, left = 1 - time / length;
        const double hiss = noise.share() * 2 - 1;
        // The low part of the noise goes to the snare; what is left without it, the high part, to
        // the hat.
        dull += 0.35 * (hiss - dull);
        double sample = 0;
        switch (drum) {
        case Drum::Kick: // a tone that falls
            // The phase is summed up step by step because the frequency changes: it falls from 158
            // Hz towards 48, and a product of time and frequency would give a wrong pitch.
            phase += (48 + 110 * std::exp(-time * 35)) / Rate;
            sample = std::sin(2 * std::numbers::pi * phase) * left * left;
            break;
        case Drum::Snare:
            phase += 185.0 / Rate;
            sample = (0.5 * std::sin(2 * std::numbers::pi * phase) + 0.7 * dull) * std::pow(left, 3);
            break;
        case Drum::Hat:
            sample = 0.5 * (hiss - dull) * std::pow(left, 4);
            break;
        }
        add(static_cast<int>(start * Rate) + i, loudness * sample / 2, loudness * sample / 2,
            drum == Drum::Kick ? 0 : 0.1);
    }
}

void Recording::addRoom() {
    std::vector<Repeat> left, right;
    for (const int length : {1117, 1283, 1471, 1627}) { // without a common measure, so that no tone rings
        left.emplace_back(length, 0.78);
        // Slightly longer than on the left, so the ears hear different echoes and the room seems
        // wide.
        right.emplace_back(length + 37, 0.78);
    }
    for (std::size_t i = 0; i < dry.size(); ++i) {
        for (Repeat& wall : left) dry[i].left += wall.next(room[i].left) / 4;
        for (Repeat& wall : right) dry[i].right += wall.next(room[i].right) / 4;
    }
}

void Recording::save(const std::filesystem::path& file, double loudness) {
    // Before the peak is measured, since the echoes can raise it.
    addRoom();
    double loudest = 1e-9;
    for (const auto& [left, right] : dry) loudest = std::max({loudest, std::abs(left), std::abs(right)});
    const auto warm = [&](double sample) { // lifts what is soft
        // The peak lands exactly on the loudness, while half the peak still reaches 0.72 of it.
        return loudness * std::tanh(1.6 * sample / loudest) / std::tanh(1.6);
    };
    for (auto& [left, right] : dry) left = warm(left), right = warm(right);
    saveWave(file, dry);
}

void saveWave(const std::filesystem::path& file, const std::vector<Sample>& recording) {
    std::vector<std::int16_t> samples;
    for (const auto& [left, right] : recording) {
        // Left and right take turns, as the format wants. Clamped first, since a value beyond 16
        // bits would wrap round into a loud crack.
        for (const double sample : {left, right})
            samples.push_back(static_cast<std::int16_t>(std::lround(32767 * std::clamp(sample, -1.0, 1.0))));
    }
    const auto size = static_cast<std::uint32_t>(samples.size() * sizeof samples[0]);
    std::ofstream stream(file, std::ios::binary);
    // Writes as many bytes as the type has, so the casts below set the width of each field. The
    // bytes go out in the machine's own order, and the format needs the lowest first.
    const auto write = [&stream](auto value) {
        stream.write(reinterpret_cast<const char*>(&value), sizeof value);
    };
    stream << "RIFF";
    // The 36 bytes of header after this field, and the samples.
    write(36 + size);
    stream << "WAVEfmt ";
    write(std::uint32_t(16)); // bytes of what follows
    write(std::uint16_t(1));  // plain samples
    write(std::uint16_t(2));  // ears
    write(std::uint32_t(Rate));
    write(std::uint32_t(Rate * 4)); // bytes a second
    write(std::uint16_t(4));        // bytes a moment
    write(std::uint16_t(16));       // bits a sample
    stream << "data";
    write(size);
    // Flushed before the check, so that a full disk shows up here too; a file that couldn't be
    // opened also ends in this error.
    stream.write(reinterpret_cast<const char*>(samples.data()), size).flush();
    if (!stream) throw std::runtime_error("can't write " + file.string());
}

} // namespace sounds
