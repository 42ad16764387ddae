/*
 * Places sounds around a listener and mixes them with the echo of a large hall. hear() adds each
 * sound to a near or a far layer, according to its distance. save() has mixed() dull the far layer
 * and send both through a Hall, then brings the result to the wanted level, bends its peaks and
 * writes it. Mixing starts with a new Hall and leaves the layers as they were, so more can be
 * heard and saved afterwards.
 */
#include "Stadium.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace sounds {

namespace {

// The stands throw every sound to and fro until the air has eaten it. Eight ways without a common measure;
// after each, all of them get a share of all.
class Hall {
  public:
    Hall() {
        constexpr std::array seconds{0.0533, 0.0617, 0.0711, 0.0799, 0.0917, 0.1031, 0.1133, 0.1279};
        for (std::size_t i = 0; i < ways.size(); ++i) {
            ways[i].line.resize(static_cast<std::size_t>(seconds[i] * Rate));
            // A longer way is walked less often in the same time, so it must lose more at each
            // pass: the shortest keeps about 0.82, the longest 0.63.
            ways[i].left = std::pow(0.001, seconds[i] / fades);
        }
    }

    // All ways are read before one is written, because each needs the sum of all.
    Sample next(const Sample& input) {
        std::array<double, 8> heard;
        double sum = 0;
        for (std::size_t i = 0; i < ways.size(); ++i) {
            Way& way = ways[i];
            // High notes lose more at each pass, as they do in air.
            way.dull += 0.55 * (way.line[way.at] - way.dull);
            heard[i] = way.dull;
            sum += heard[i];
        }
        boom.left += deep * (input.left - boom.left);
        boom.right += deep * (input.right - boom.right);
        Sample out;
        for (std::size_t i = 0; i < ways.size(); ++i) {
            Way& way = ways[i];
            // Taking away a quarter of the sum mixes eight ways without adding or losing energy: a
            // lone 1 becomes 0.75 in its own way and -0.25 in the seven others, whose squares
            // again sum to 1. Another number of ways needs another divisor, half that number, or
            // the echo may grow instead of fading.
            way.line[way.at] =
                (i % 2 ? input.right - boom.right : input.left - boom.left) + way.left * (heard[i] - sum / 4);
            way.at = (way.at + 1) % way.line.size();
            (i % 2 ? out.right : out.left) += heard[i] / 2;
        }
        return out;
    }

  private:
    static constexpr double fades = 1.9; // seconds until a thousandth is left
    struct Way {
        std::vector<double> line;
        std::size_t at = 0;
        double left = 0, dull = 0;
    };
    std::array<Way, 8> ways;
    static constexpr double deep = 0.06; // below 230 Hz the open roof lets it out
    Sample boom;
};

// The root of the mean square over both ears, in windows that begin every quarter of a second.
// Windows cut off by the end are divided by their own length. The tiny start value lets save()
// divide by the result even for silence.
double loudestSecond(const std::vector<Sample>& samples) {
    const std::size_t step = Rate / 4;
    double loudest = 1e-12;
    for (std::size_t from = 0; from < samples.size(); from += step) {
        const std::size_t until = std::min(samples.size(), from + Rate);
        double sum = 0;
        for (std::size_t i = from; i < until; ++i)
            sum += samples[i].left * samples[i].left + samples[i].right * samples[i].right;
        loudest = std::max(loudest, sum / 2 / std::min<double>(Rate, static_cast<double>(until - from)));
    }
    return std::sqrt(loudest);
}

} // namespace

void Stadium::hear(const std::vector<float>& sound, double start, double loudness, double side,
                   double distance, double pitch) {
    std::vector<Sample>& place = distance > 0.35 ? far : near;
    const double volume = loudness / (1 + 4 * distance);
    // The squares of both sides sum to that of the volume, so a sound is equally strong wherever
    // it sits; in the middle each ear gets 0.71 of it. The side must stay within -1 and 1.
    const double left = volume * std::sqrt((1 - side) / 2), right = volume * std::sqrt((1 + side) / 2);
    auto at = static_cast<std::size_t>(std::max(0.0, start) * Rate);
    // Reads between two samples, so it stops before the last one. The pitch is the step through
    // the sound and must be above 0: at 1.5 the second value lies halfway between samples 1 and 2.
    for (double from = 0; from + 1 < static_cast<double>(sound.size()); from += pitch, ++at) {
        if (at >= place.size()) {
            if (!loops) return;
            at -= place.size();
        }
        const auto i = static_cast<std::size_t>(from);
        const double value = std::lerp(sound[i], sound[i + 1], static_cast<float>(from - std::floor(from)));
        place[at].left += left * value;
        place[at].right += right * value;
    }
}

std::vector<Sample> Stadium::mixed() const {
    std::vector<Sample> mix(near.size());
    Hall hall;
    Sample air;
    for (const bool isHeard : {false, true}) { // a loop begins in a hall that is already full
        // The first pass of a loop just fills the hall and the air; the second overwrites its mix.
        // Without a loop that pass is left out and the hall starts silent.
        if (!isHeard && !loops) continue;
        for (std::size_t i = 0; i < mix.size(); ++i) {
            air.left += 0.6 * (far[i].left - air.left);
            air.right += 0.6 * (far[i].right - air.right);
            const Sample echo =
                hall.next({0.25 * near[i].left + 0.5 * air.left, 0.25 * near[i].right + 0.5 * air.right});
            mix[i] = {near[i].left + air.left + echo.left, near[i].right + air.right + echo.right};
        }
    }
    return mix;
}

// Peaks bend before they can clip.
void Stadium::save(const std::filesystem::path& file, double loudness) const {
    std::vector<Sample> mix = mixed();
    const double scale = loudness / loudestSecond(mix);
    const auto soft = [scale](double value) {
        constexpr double straight = 0.6;
        const double loud = scale * value, over = std::abs(loud) - straight;
        // Up to 0.6 nothing changes; above, the curve goes on with the same slope and nears 1
        // without passing it: 1.0 becomes about 0.9.
        return over <= 0 ? loud
                         : std::copysign(straight + (1 - straight) * std::tanh(over / (1 - straight)), loud);
    };
    for (auto& [left, right] : mix) left = soft(left), right = soft(right);
    if (!loops) { // nothing ends with a click
        // Counted from the back, so the last sample is exactly 0. A loop must not fade, since its
        // end runs on into its start.
        const std::size_t fade = std::min<std::size_t>(mix.size(), Rate / 4);
        for (std::size_t i = 0; i < fade; ++i) {
            auto& [left, right] = mix[mix.size() - 1 - i];
            left *= static_cast<double>(i) / static_cast<double>(fade);
            right *= static_cast<double>(i) / static_cast<double>(fade);
        }
    }
    saveWave(file, mix);
}

} // namespace sounds
