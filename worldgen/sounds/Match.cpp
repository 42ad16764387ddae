// The sounds of a live match. Who is heard, how many of them, and when: the rest is Voice and Stadium.
#include "Stadium.h"
#include "Voice.h"
#include "matchview/live/MatchSounds.h"

#include <array>
#include <cmath>
#include <functional>
#include <map>
#include <numbers>

namespace sounds {

namespace {

using Sounds = std::vector<std::vector<float>>;
using worldgen::Dice;

constexpr double pi = std::numbers::pi;

// Makes a stock of variants for a crowd to pick from. `make` runs anew for each, so its dice give
// different sounds. The stock can be much smaller than the crowd: in playGoal, 160 yells serve
// 1900 voices.
Sounds record(int count, const std::function<std::vector<float>()>& make) {
    Sounds sounds;
    for (int i = 0; i < count; ++i) sounds.push_back(make());
    return sounds;
}

// Many people with the same idea. `when` gives the moment of each, in seconds.
void crowd(Stadium& stadium, const Sounds& sounds, int people, double loudness, Dice& chance,
           const std::function<double()>& when) {
    // One stadium.hear for each person, with a sound, moment and seat drawn by chance. The slight
    // spread around 1 at the end keeps two people with the same sound from being exact copies.
    for (int i = 0; i < people; ++i) {
        const std::vector<float>& sound = chance.pick(sounds);
        const double start = when();
        // The root pushes people outwards: a share of 0.25 gives 0.1 + 0.9 * 0.5 = 0.55, so three
        // quarters of them sit farther away than that.
        const double distance = 0.1 + 0.9 * std::sqrt(chance.share()); // more seats are far than near
        const double side = 2 * chance.share() - 1;
        stadium.hear(sound, start, loudness, 0.9 * side, distance, chance.around(1, 0.05));
    }
}

// Most at the beginning, the last ones after `over` seconds
std::function<double()> eruption(Dice& chance, double from, double over) {
    // `chance` is held by reference, so the function returned mustn't outlive it. Each call draws
    // again and moves the same dice on.
    return [&chance, from, over] {
        const double share = chance.share();
        // Squaring crowds the moments together at the start. With `over` at 5.5, half of them fall
        // within the first 1.4 seconds.
        return from + over * share * share;
    };
}
std::function<double()> anytime(Dice& chance, double from, double until) {
    // Without the square, moments are spread evenly from `from` to `until`.
    return [&chance, from, until] { return from + (until - from) * chance.share(); };
}

// Everybody claps at his own pace, for as long as he likes.
void applause(Stadium& stadium, int people, double from, double until, double loudness, Dice& chance) {
    const Sounds claps = record(40, [&] { return clap(chance); });
    for (int i = 0; i < people; ++i) {
        // From 0.19 to 0.31 seconds between claps, which is about three to five a second.
        const double pace = 0.19 + 0.12 * chance.share(), distance = 0.1 + 0.9 * std::sqrt(chance.share());
        const double side = 1.8 * chance.share() - 0.9;
        // Nobody stops before 35 percent of the span. In playGoal, from 1.5 to 8.5, the first may
        // give up at 3.95 and the last at 8.5.
        const double stops = from + (until - from) * (0.35 + 0.65 * chance.share());
        // Hands start at some point in the first second, and every gap varies by up to 5 percent,
        // so that people with a similar pace drift apart.
        for (double time = from + chance.share(); time < stops; time += pace * (0.95 + 0.1 * chance.share()))
            stadium.hear(chance.pick(claps), time, loudness, side, distance);
    }
}

// --- What never stops

void playCrowd(const std::filesystem::path& file, Dice chance) {
    constexpr double seconds = 32;
    Stadium stadium(seconds, true);
    const Sounds words = record(260, [&] { return talk(chance); });
    const Sounds calls = record(60, [&] {
        return shout({.vowels = {Vowel::A, Vowel::O}, .length = 0.3 + 0.5 * chance.share(), .pitch = 190},
                     chance);
    });
    // Talk comes and goes in waves of half the loop and a third of it.
    const auto inWaves = [&] {
        // Tries a moment and keeps it with a chance that follows the waves, or else tries another.
        // The chance lies between 0.4 and 1, so this soon ends. Both waves fit a whole number of
        // times into the loop, so its end goes over into its start without a jump.
        for (;;) {
            const double time = seconds * chance.share(), turn = 2 * pi * time / seconds;
            if (chance.share() < 0.7 + 0.18 * std::sin(2 * turn) + 0.12 * std::sin(3 * turn + 1)) return time;
        }
    };
    crowd(stadium, words, 2600, 1, chance, inWaves);
    crowd(stadium, calls, 250, 0.5, chance, inWaves);
    stadium.save(file, 0.026);
}

// It swells and sinks by itself, and single voices stand out.
void playRoar(const std::filesystem::path& file, Dice chance) {
    constexpr double seconds = 30;
    Stadium stadium(seconds, true);
    const Sounds voices = record(240, [&] {
        // The middle vowel is open for 60 in 100 voices; the others hold the "o" longer before
        // they open up.
        const bool isOpen = chance.percent(60);
        return shout({.vowels = {Vowel::O, isOpen ? Vowel::A : Vowel::O, Vowel::A},
                      .length = 0.6 + 1.2 * chance.share(),
                      .pitch = 190 + 80 * chance.share(),
                      .peak = 0.5,
                      .attack = 0.2,
                      .effort = 0.6},
                     chance);
    });
    const Sounds whistles = record(20, [&] { return whistleWithFingers(chance); });
    const auto inWaves = [&] {
        for (;;) {
            const double time = seconds * chance.share(), turn = 2 * pi * time / seconds;
            // Three and seven waves to a loop, again whole numbers, so that the seam can't be
            // heard as a step.
            const double wave = 0.45 + 0.3 * std::sin(3 * turn) + 0.2 * std::sin(7 * turn + 1);
            // The square deepens the swell: a wave of 0.9 is kept with a chance of 0.86, one of
            // 0.3 with 0.14. The added 0.05 leaves a few voices in the lulls, where the wave comes
            // near 0.
            if (chance.share() < wave * wave + 0.05) return time;
        }
    };
    crowd(stadium, voices, 1900, 1, chance, inWaves);
    // Few and faint on purpose, since a whistle cuts through voices much more easily than another
    // voice does.
    crowd(stadium, whistles, 14, 0.08, chance, inWaves);
    stadium.save(file, 0.072);
}

// --- What people make of it

std::vector<float> yell(Dice& chance) {
    // The cry for a goal, shared by playGoal and playAwayGoal. It lasts from 1.2 to 3.4 seconds,
    // so that the crowd's cries thin out one by one.
    return shout({.vowels = {Vowel::E, Vowel::A, Vowel::A},
                  .length = 1.2 + 2.2 * chance.share(),
                  .pitch = 260 + 110 * chance.share(),
                  .start = 0.75,
                  .end = 0.7,
                  .peak = 0.2,
                  .attack = 0.06,
                  .effort = 1},
                 chance);
}

void playGoal(const std::filesystem::path& file, Dice chance) {
    Stadium stadium(9, false);
    const Sounds yells = record(160, [&] { return yell(chance); });
    // The outburst: a thousand people start within 1.12 seconds, half of them in the first 0.3.
    crowd(stadium, yells, 1000, 1, chance, eruption(chance, 0.02, 1.1));
    // A second, quieter wave keeps the cheering up. Its last voices start at 6.1 seconds, while
    // the applause is already running below.
    crowd(stadium, yells, 900, 0.75, chance, eruption(chance, 0.6, 5.5));
    applause(stadium, 500, 1.5, 8.5, 0.5, chance);
    stadium.save(file, 0.041);
}

// One long "oh" that falls
Sounds groans(int count, double length, double pitch, Dice& chance) {
    return record(count, [&] {
        return shout({.vowels = {Vowel::O, Vowel::O, Vowel::U},
                      .length = length * (0.75 + 0.5 * chance.share()),
                      .pitch = pitch * chance.around(1, 0.06),
                      .start = 0.88,
                      .end = 0.6,
                      .peak = 0.22,
                      .attack = 0.07,
                      .effort = 0.7},
                     chance);
    });
}

// The visitors have scored: a groan all around, and a corner that goes mad
void playAwayGoal(const std::filesystem::path& file, Dice chance) {
    constexpr double theirCorner = -0.8, theirStand = 0.6;
    Stadium stadium(8, false);
    crowd(stadium, groans(160, 1.5, 200, chance), 700, 0.7, chance, eruption(chance, 0.05, 0.6));
    const Sounds yells = record(90, [&] { return yell(chance); });
    const auto when = eruption(chance, 0.1, 5.5);
    // Not done with crowd(), which would seat these people all over the ground. Here the side
    // stays between -0.8 and -0.65 and the distance is the same for everyone, so the cheering
    // comes from one place.
    for (int i = 0; i < 260; ++i)
        stadium.hear(chance.pick(yells), when(), 1, theirCorner + 0.15 * chance.share(), theirStand,
                     chance.around(1, 0.05));
    stadium.save(file, 0.058);
}

void playMiss(const std::filesystem::path& file, Dice chance) {
    Stadium stadium(5.5, false);
    // A near miss: longer and higher groans from more people than in playFarMiss, and all of them
    // start within about half a second. Applause for the attempt follows once the groan has passed
    // its height.
    crowd(stadium, groans(220, 1.7, 250, chance), 1100, 1, chance, eruption(chance, 0.02, 0.5));
    applause(stadium, 260, 1.6, 5, 0.4, chance);
    stadium.save(file, 0.034);
}

void playFarMiss(const std::filesystem::path& file, Dice chance) {
    Stadium stadium(4.2, false);
    // The milder sister of playMiss, with groans of about 1.1 seconds instead of 1.7 and at a
    // lower pitch.
    crowd(stadium, groans(160, 1.1, 190, chance), 900, 1, chance, eruption(chance, 0.03, 0.6));
    applause(stadium, 160, 1, 3.8, 0.45, chance);
    stadium.save(file, 0.028);
}

void playJeer(const std::filesystem::path& file, Dice chance) {
    Stadium stadium(4.5, false);
    const Sounds protests = record(160, [&] {
        return shout({.vowels = {Vowel::E, Vowel::E, Vowel::I},
                      .length = 0.5 + 0.9 * chance.share(),
                      .pitch = 230,
                      .start = 0.9,
                      .end = 0.75,
                      .attack = 0.04,
                      .effort = 0.9},
                     chance);
    });
    const Sounds whistles = record(70, [&] { return whistleWithFingers(chance); });
    crowd(stadium, protests, 800, 1, chance, eruption(chance, 0.03, 2));
    // The whistles are spread evenly and not bunched at the start, so they go on when most of the
    // protests have begun. At 0.12 they stay below the voices.
    crowd(stadium, whistles, 90, 0.12, chance, anytime(chance, 0.3, 3.2));
    stadium.save(file, 0.038);
}

void playBoo(const std::filesystem::path& file, Dice chance) {
    Stadium stadium(4.8, false);
    const Sounds boos = record(200, [&] {
        return shout({.vowels = {Vowel::U, Vowel::U},
                      .length = 1.5 + 1.3 * chance.share(),
                      .pitch = 155 + 30 * chance.share(),
                      .start = 0.95,
                      .end = 0.82,
                      .attack = 0.12,
                      .effort = 0.7},
                     chance);
    });
    crowd(stadium, boos, 1000, 1, chance, eruption(chance, 0.03, 1.6));
    stadium.save(file, 0.038);
}

void playClapping(const std::filesystem::path& file, Dice chance) {
    Stadium stadium(7, false);
    // Here the applause is the main thing, at full loudness and from the first moment, with the
    // calls at about a third of it.
    applause(stadium, 900, 0, 6.6, 1, chance);
    const Sounds calls = record(60, [&] {
        return shout({.vowels = {Vowel::E, Vowel::A},
                      .length = 0.5 + 0.7 * chance.share(),
                      .pitch = 230,
                      .effort = 0.8},
                     chance);
    });
    crowd(stadium, calls, 160, 0.35, chance, anytime(chance, 0.2, 4));
    stadium.save(file, 0.026);
}

// One, two, one-two-three: for a side that has to score now
void playRhythm(const std::filesystem::path& file, Dice chance) {
    constexpr double pace = 0.42, together = 0.02; // seconds
    // In beats: two slow claps, then three at twice the speed, 0.21 seconds apart. From the last
    // clap to the next round are two beats, 0.84 seconds, and that is the pause which makes the
    // rhythm.
    constexpr std::array beats{0.0, 1.0, 2.0, 2.5, 3.0};
    constexpr int times = 4, group = 5; // beats from one to the next
    // Four rounds of five beats take 4 * 5 * 0.42 = 8.4 seconds, and 1.5 are left for the end.
    Stadium stadium(times * group * pace + 1.5, false);
    const Sounds claps = record(40, [&] { return clap(chance); });
    for (int person = 0; person < 420; ++person) {
        const double distance = 0.1 + 0.9 * std::sqrt(chance.share()), side = 1.8 * chance.share() - 0.9;
        // The round in which this person falls in. Some start at once and others later, so the
        // clapping gets fuller, and from the third round on everybody takes part.
        const int joins = chance.number(0, 2);
        for (int time = joins; time < times; ++time) {
            // Each clap misses the beat by a little of its own, in the order of `together`.
            // Without that, hundreds of hands would sound like one.
            for (const double beat : beats)
                stadium.hear(chance.pick(claps),
                             0.1 + pace * (time * group + beat) + chance.around(0.03, together), 1, side,
                             distance);
        }
    }
    stadium.save(file, 0.026);
}

// The talk of those who go home, until nobody is left
void playLeaving(const std::filesystem::path& file, Dice chance) {
    constexpr double seconds = 26;
    Stadium stadium(seconds, false);
    const Sounds words = record(160, [&] { return talk(chance); });
    // Half of the talk starts in the first 6 of the 24 seconds, and from then on it gets thinner.
    // The 2 seconds held back give the last words time to end.
    crowd(stadium, words, 1400, 1, chance, eruption(chance, 0, seconds - 2));
    stadium.save(file, 0.026);
}

// --- On the pitch

// Two chambers of slightly different size, and a pea that keeps closing them
void playWhistle(const std::filesystem::path& file, Dice chance) {
    constexpr double length = 0.62;
    std::vector<float> sound(static_cast<std::size_t>(length * Rate));
    // All three count in full turns and are added up sample by sample. The speed changes all the
    // time, and working out the angle from time and present speed would make the tone jump.
    double low = 0, high = 0, pea = 0;
    for (std::size_t i = 0; i < sound.size(); ++i) {
        const double time = static_cast<double>(i) / Rate;
        // The breath: up in 25 milliseconds, down in the last 60, and never above 1. The smallest
        // of the three wins, so at 0.0125 seconds it is 0.5.
        const double pressure = std::min({1.0, time / 0.025, (length - time) / 0.06});
        // The pea goes round about 34 times a second, up to 15 percent faster or slower from
        // sample to sample.
        pea += 34 * (1 + 0.15 * (2 * chance.share() - 1)) / Rate;
        const double closed = 0.5 + 0.5 * std::sin(2 * pi * pea);
        // The pitch rises by up to 1.2 percent as the pea closes the chamber and sags by up to 3
        // as the breath gives out.
        const double bend = 1 + 0.012 * closed - 0.03 * (1 - pressure);
        low += 2870 * bend / Rate;
        // The chambers are 240 hertz apart, and the two tones beat against each other at that
        // rate, which gives the rough sound.
        high += 3110 * bend / Rate;
        const double air = 0.1 * (2 * chance.share() - 1);
        const double tone = 0.5 * std::sin(2 * pi * low) + 0.4 * std::sin(2 * pi * high) + air;
        // A closing pea takes away up to 55 percent of the loudness: this is the trill. The parts
        // of the tone add up to at most 1, so the sample stays between -1 and 1.
        sound[i] = static_cast<float>(pressure * tone * (1 - 0.55 * closed));
    }
    Stadium stadium(1.9, false);
    stadium.hear(sound, 0, 1, 0, 0.2);
    stadium.save(file, 0.032);
}

// Leather: a dull thud that drops, and the slap of the boot
void playBall(const std::filesystem::path& file, Dice chance) {
    constexpr double length = 0.16;
    std::vector<float> sound(static_cast<std::size_t>(length * Rate));
    double phase = 0, slap = 0;
    for (std::size_t i = 0; i < sound.size(); ++i) {
        const double time = static_cast<double>(i) / Rate;
        // The pitch drops from 280 hertz towards 120 and has reached about 179 after 12
        // milliseconds.
        phase += (120 + 160 * std::exp(-time / 0.012)) / Rate;
        // Goes half of the way to a new random value each time, which takes the sharpest hiss off
        // the noise.
        slap += 0.5 * ((2 * chance.share() - 1) - slap);
        const double thud = std::sin(2 * pi * phase) * std::exp(-time / 0.03);
        // The first millisecond fades in, so that there is no click. The slap dies away more than
        // three times as fast as the thud and is heard just at the start.
        sound[i] =
            static_cast<float>(std::min(1.0, time / 0.001) * (thud + 1.8 * slap * std::exp(-time / 0.009)));
    }
    Stadium stadium(0.7, false);
    stadium.hear(sound, 0, 1, 0, 0.05);
    stadium.save(file, 0.03);
}

} // namespace

void playMatch(const std::filesystem::path& folder) {
    // Every name in MatchSounds::all needs an entry here, because at() throws for one that has
    // none. A new recording therefore takes a function and a line in this table.
    const std::map<std::string_view, std::function<void(const std::filesystem::path&, Dice)>> players{
        {"whistle", playWhistle},   {"ball", playBall},     {"crowd", playCrowd},
        {"goal", playGoal},         {"miss", playMiss},     {"farmiss", playFarMiss},
        {"roar", playRoar},         {"jeer", playJeer},     {"boo", playBoo},
        {"clapping", playClapping}, {"rhythm", playRhythm}, {"leaving", playLeaving},
        {"awaygoal", playAwayGoal},
    };
    std::filesystem::create_directories(folder);
    for (const MatchSounds::Recording& recording : MatchSounds::all) {
        // Each take has dice of its own, made from the name and the number of the take, so the
        // draws for one file don't disturb those for another.
        for (int take = 0; take < recording.takes; ++take)
            players.at(recording.name)(folder / recording.File(take), Dice(recording.name, take));
    }
}

} // namespace sounds
