#include "Voice.h"

#include "Synthesiser.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>

namespace sounds {

namespace {

constexpr double pi = std::numbers::pi;

// Where the mouth lets the tone through, in Hz, of a man who speaks; women's and children's lie higher
constexpr std::array<std::array<double, 3>, 5> formants{
    {{{730, 1090, 2440}}, {{500, 850, 2400}}, {{330, 800, 2240}}, {{530, 1840, 2480}}, {{290, 2200, 2950}}}};

// Rings at one frequency
class Resonance {
  public:
    void tune(double frequency, double width) {
        const double radius = std::exp(-pi * width / Rate);
        turn = 2 * radius * std::cos(2 * pi * std::min(frequency, 0.45 * Rate) / Rate);
        loss = radius * radius;
        gain = 1 - radius;
    }
    double next(double input) {
        const double out = gain * input + turn * last - loss * before;
        before = last;
        last = out;
        return out;
    }

  private:
    double turn = 0, loss = 0, gain = 0, last = 0, before = 0;
};

// Air pushed through the vocal cords: never quite the same pulse twice
class Throat {
  public:
    Throat(double effort, worldgen::Dice& chance) : effort(effort), chance(chance) {}
    double next(double pitch) {
        phase += pitch * unsteady / Rate;
        if (phase >= 1) {
            phase -= 1;
            unsteady = 1 + (0.012 + 0.02 * effort) * (2 * chance.share() - 1);
            strength = 0.85 + 0.3 * chance.share();
        }
        const double open = 0.4 - 0.1 * effort, shut = open + 0.09 - 0.05 * effort; // who yells presses
        const double pulse = phase < open   ? 0.5 - 0.5 * std::cos(pi * phase / open)
                             : phase < shut ? std::cos(pi / 2 * (phase - open) / (shut - open))
                                            : 0;
        const double edge = pulse - last; // what the mouth hears of it
        last = pulse;
        const double breath = (0.06 + 0.06 * effort) * pulse * (2 * chance.share() - 1);
        return strength * edge * 4 + breath;
    }

  private:
    double effort;
    worldgen::Dice& chance;
    double phase = 0, last = 0, unsteady = 1, strength = 1;
};

// A value that goes through some points at equal distances
double between(const std::vector<Vowel>& vowels, std::size_t formant, double share) {
    const double place = share * static_cast<double>(vowels.size() - 1);
    const auto first = static_cast<std::size_t>(place);
    const std::size_t second = std::min(first + 1, vowels.size() - 1);
    const auto at = [&](std::size_t i) { return formants[static_cast<std::size_t>(vowels[i])][formant]; };
    return std::lerp(at(first), at(second), place - static_cast<double>(first));
}

} // namespace

std::vector<float> shout(const Shout& shout, worldgen::Dice& chance) {
    const bool isHigh = chance.percent(30); // a woman or a child
    const double mouth = (isHigh ? 1.17 : 1) * chance.around(1, 0.02);
    const double pitch = shout.pitch * (isHigh ? 1.6 : 1) * chance.around(1, 0.07);
    const double wobble = 4 + 2 * chance.share(), wobbleFrom = chance.share();
    const int count = static_cast<int>(shout.length * Rate);
    Throat throat(shout.effort, chance);
    std::array<Resonance, 3> mouthShape;
    std::vector<float> voice(static_cast<std::size_t>(count));
    double now = pitch, behind = 0;
    for (int i = 0; i < count; ++i) {
        const double time = static_cast<double>(i) / Rate, share = time / shout.length;
        if (i % 48 == 0) { // 2 ms
            const double bend = share < shout.peak
                                    ? std::lerp(shout.start, 1.0, share / shout.peak)
                                    : std::lerp(1.0, shout.end, (share - shout.peak) / (1 - shout.peak));
            now = pitch * bend * (1 + 0.012 * std::sin(2 * pi * (wobble * time + wobbleFrom)));
            for (std::size_t f = 0; f < mouthShape.size(); ++f) {
                const double open = f == 0 ? 1 + 0.25 * shout.effort : 1; // the jaw drops
                mouthShape[f].tune(mouth * open * between(shout.vowels, f, share),
                                   70 + 50 * static_cast<double>(f));
            }
        }
        const double air = throat.next(now);
        const double tone = mouthShape[0].next(air) + (0.8 + 0.2 * shout.effort) * mouthShape[1].next(air)
                            + (0.5 + 0.15 * shout.effort) * mouthShape[2].next(air);
        const double volume =
            std::min({1.0, time / shout.attack, (shout.length - time) / (0.35 * shout.length)});
        voice[static_cast<std::size_t>(i)] =
            static_cast<float>((tone - 0.75 * behind) * volume); // of the lips
        behind = tone;
    }
    return voice;
}

// An s, a t or an f
static std::vector<float> hiss(worldgen::Dice& chance) {
    Resonance teeth;
    teeth.tune(3000 + 3000 * chance.share(), 1500);
    const double length = 0.03 + 0.06 * chance.share();
    std::vector<float> sound(static_cast<std::size_t>(length * Rate));
    for (std::size_t i = 0; i < sound.size(); ++i) {
        const double share = static_cast<double>(i) / static_cast<double>(sound.size());
        sound[i] = static_cast<float>(0.11 * std::sin(pi * share) * teeth.next(2 * chance.share() - 1));
    }
    return sound;
}

std::vector<float> talk(worldgen::Dice& chance) {
    std::vector<float> words;
    const double pitch = 115 + 35 * chance.share();
    const int syllables = chance.number(2, 7);
    for (int i = 0; i < syllables; ++i) {
        const auto vowel = [&] { return static_cast<Vowel>(chance.number(0, 4)); };
        const Vowel first = vowel(), second = vowel();
        const std::vector<float> syllable = shout({.vowels = {first, second},
                                                   .length = 0.11 + 0.14 * chance.share(),
                                                   .pitch = pitch * (1.1 - 0.04 * i),
                                                   .start = 0.95,
                                                   .attack = 0.02,
                                                   .effort = 0.25},
                                                  chance);
        words.insert(words.end(), syllable.begin(), syllable.end());
        const std::vector<float> consonant = hiss(chance);
        words.insert(words.end(), consonant.begin(), consonant.end());
    }
    return words;
}

// Two hands: air between them, and skin
std::vector<float> clap(worldgen::Dice& chance) {
    Resonance hollow, skin;
    hollow.tune(900 + 800 * chance.share(), 400);
    skin.tune(2200 + 1500 * chance.share(), 1200);
    std::vector<float> sound(static_cast<std::size_t>(0.05 * Rate));
    for (std::size_t i = 0; i < sound.size(); ++i) {
        const double time = static_cast<double>(i) / Rate;
        const double air = (2 * chance.share() - 1) * std::exp(-time / 0.006);
        sound[i] = static_cast<float>(2 * hollow.next(air) + 4 * skin.next(air));
    }
    return sound;
}

std::vector<float> whistleWithFingers(worldgen::Dice& chance) {
    const double length = 0.35 + 0.6 * chance.share(), top = 1900 + 900 * chance.share();
    std::vector<float> sound(static_cast<std::size_t>(length * Rate));
    double phase = 0;
    for (std::size_t i = 0; i < sound.size(); ++i) {
        const double time = static_cast<double>(i) / Rate, share = time / length;
        phase += top * (0.72 + 0.28 * std::sin(pi * std::min(1.0, share * 0.75 + 0.1))) / Rate;
        const double volume = std::min({1.0, time / 0.03, (length - time) / 0.08});
        const double air = 0.12 * (2 * chance.share() - 1);
        sound[i] = static_cast<float>(volume * (std::sin(2 * pi * phase) * (0.9 + air) + 0.3 * air));
    }
    return sound;
}

} // namespace sounds
