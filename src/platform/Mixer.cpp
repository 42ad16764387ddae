#include "platform/Mixer.h"

#include "platform/Files.h"
#include "platform/Log.h"

#include <algorithm>
#include <cmath>
#include <cstring>
#include <utility>

namespace {

// How much of the way to its new volume a sound goes in one moment: nearly all of it in so many seconds
constexpr float within(float seconds) {
    return 4 / (seconds * Mixer::Rate);
}

// What is heard all the time stays far below a goal, and is lifted here to where other programs are. Many
// voices at once bend before they can clip.
std::int16_t asSample(float sum) {
    constexpr float loudness = 2.2F, straight = 0.6F;
    const float loud = loudness * sum, over = std::abs(loud) - straight;
    const float bent =
        over <= 0 ? loud : std::copysign(straight + (1 - straight) * std::tanh(over / (1 - straight)), loud);
    return static_cast<std::int16_t>(std::lround(32767 * bent));
}

template <class Number>
Number numberAt(const std::string& file, std::size_t place) {
    Number number{};
    if (place + sizeof number <= file.size()) std::memcpy(&number, file.data() + place, sizeof number);
    return number;
}

} // namespace

// A WAV file is a row of chunks: four letters, the size, and the content.
Mixer::Wave Mixer::read(std::string_view resource) {
    const auto path = Files::FindResource(resource);
    const std::string file = path ? Files::Read(*path).value_or("") : "";
    Wave wave;
    bool isPlain = false;
    for (std::size_t place = 12; place + 8 <= file.size();) {
        const std::string_view name(file.data() + place, 4);
        const std::size_t size = numberAt<std::uint32_t>(file, place + 4), content = place + 8;
        if (name == "fmt ") {
            isPlain = numberAt<std::uint16_t>(file, content) == 1
                      && numberAt<std::uint16_t>(file, content + 14) == 16; // bits a sample
            wave.ears = numberAt<std::uint16_t>(file, content + 2);
            wave.step = static_cast<double>(numberAt<std::uint32_t>(file, content + 4)) / Rate;
        } else if (name == "data") {
            wave.samples.resize(std::min(size, file.size() - content) / sizeof(std::int16_t));
            std::memcpy(wave.samples.data(), file.data() + content, wave.samples.size() * 2);
        }
        place = content + size + size % 2;
    }
    if (isPlain && wave.ears > 0 && wave.step > 0 && wave.Moments() > 0) return wave;
    Debug::LogWarning("There is no sound " + std::string(resource));
    return {};
}

void Mixer::add(Voice voice) {
    voice.wave = read(voice.resource);
    if (voice.wave.ears == 0) return;
    const std::scoped_lock lock(mutex);
    voices.push_back(std::move(voice));
}

template <class Which>
void Mixer::change(Which which, float volume, bool isStopped) {
    const std::scoped_lock lock(mutex);
    for (Voice& voice : voices) {
        if (voice.isStopped || !which(voice)) continue;
        voice.wanted = volume;
        voice.isStopped = isStopped;
    }
}

void Mixer::playMusic(std::string_view resource) {
    stopMusic();
    const float volume = Sound::MusicVolume();
    add({.resource = std::string(resource), .wanted = volume, .volume = volume, .isMusic = true});
}

void Mixer::stopMusic() {
    change([](const Voice& voice) { return voice.isMusic; }, 0, true);
}

bool Mixer::isMusicPlaying() const {
    const std::scoped_lock lock(mutex);
    return std::ranges::any_of(voices, [](const Voice& voice) { return voice.isMusic && !voice.isStopped; });
}

void Mixer::setMusicVolume(float volume) {
    change([](const Voice& voice) { return voice.isMusic; }, volume);
}

void Mixer::playOnce(std::string_view resource, float volume) {
    {
        const std::scoped_lock lock(mutex);
        if (isPaused) return;
    }
    add({.resource = std::string(resource), .wanted = volume, .volume = volume});
}

void Mixer::loop(std::string_view resource, float volume) {
    {
        const std::scoped_lock lock(mutex);
        const auto heard = std::ranges::find_if(
            voices, [resource](const Voice& voice) { return voice.loops && voice.resource == resource; });
        if (heard != voices.end()) {
            heard->wanted = volume;
            heard->isStopped = false;
            return;
        }
    }
    add({.resource = std::string(resource), .wanted = volume, .volume = 0, .loops = true});
}

void Mixer::setVolume(std::string_view resource, float volume) {
    change([resource](const Voice& voice) { return voice.resource == resource; }, volume);
}

void Mixer::stop(std::string_view resource) {
    change([resource](const Voice& voice) { return voice.resource == resource; }, 0, true);
}

void Mixer::pauseAll(bool pause) {
    const std::scoped_lock lock(mutex);
    isPaused = pause;
}

bool Mixer::hear(Voice& voice, float& left, float& right) {
    constexpr float change = within(0.6F), silent = 0.001F;
    const Wave& wave = voice.wave;
    const std::size_t moments = wave.Moments(), now = static_cast<std::size_t>(voice.at);
    const std::size_t next = now + 1 < moments ? now + 1 : voice.loops ? 0 : now;
    const auto share = static_cast<float>(voice.at - static_cast<double>(now));
    const auto sample = [&](std::size_t ear) {
        return std::lerp(static_cast<float>(wave.samples[now * wave.ears + ear]),
                         static_cast<float>(wave.samples[next * wave.ears + ear]), share)
               / 32768;
    };
    left += voice.volume * sample(0);
    right += voice.volume * sample(wave.ears > 1 ? 1 : 0);
    voice.volume += change * (voice.wanted - voice.volume);
    voice.at += wave.step;
    const auto length = static_cast<double>(moments);
    if (voice.at >= length) {
        if (!voice.loops) return false;
        voice.at = std::fmod(voice.at, length);
    }
    return !voice.isStopped || voice.volume > silent;
}

void Mixer::mix(std::span<std::int16_t> samples) {
    constexpr float change = within(0.05F), shut = 0.001F;
    const std::scoped_lock lock(mutex);
    for (std::size_t i = 0; i + 1 < samples.size(); i += 2) {
        open += change * ((isPaused ? 0.0F : 1.0F) - open);
        float left = 0, right = 0;
        const bool isSilent = isPaused && open <= shut; // what is stopped meanwhile doesn't come back to fade
        std::erase_if(voices,
                      [&](Voice& voice) { return isSilent ? voice.isStopped : !hear(voice, left, right); });
        samples[i] = asSample(open * left);
        samples[i + 1] = asSample(open * right);
    }
}
