// Everything that is heard at the same moment, as one stream: the program says what to play, and a thread of
// the device's takes what comes next, however busy the window is.
//
//     Mixer mixer;
//     Sound::Use(&mixer);
//     mixer.mix(samples); // again and again
#pragma once

#include "platform/Sound.h"

#include <cstdint>
#include <mutex>
#include <span>
#include <string>
#include <vector>

class Mixer final : public Sound::Loudspeaker {
  public:
    static constexpr int Rate = 24'000; // moments a second, each with a sample for the left and the right ear

    void mix(std::span<std::int16_t> samples);

    void playMusic(std::string_view resource) override;
    void stopMusic() override;
    bool isMusicPlaying() const override;
    void setMusicVolume(float volume) override;
    void playOnce(std::string_view resource, float volume) override; // also over itself
    void loop(std::string_view resource, float volume) override;
    void setVolume(std::string_view resource, float volume) override;
    void stop(std::string_view resource) override; // it fades, for nobody falls silent at once
    void pauseAll(bool pause) override;

  private:
    struct Wave {
        std::vector<std::int16_t> samples;
        std::size_t ears = 0;
        double step = 1; // moments of the file in one of the stream
        std::size_t Moments() const { return samples.size() / ears; }
    };
    struct Voice {
        std::string resource;
        Wave wave;
        float wanted = 1; // volume
        float volume = 1; // on its way there
        bool loops = false;
        bool isMusic = false;
        bool isStopped = false;
        double at = 0; // moment of the file
    };

    mutable std::mutex mutex; // never held while a file is read
    std::vector<Voice> voices;
    bool isPaused = false;
    float open = 1; // 0: paused, and everything waits where it is

    static Wave read(std::string_view resource); // without ears when it can't be played
    void add(Voice voice);
    template <class Which>
    void change(Which which, float volume, bool isStopped = false);
    static bool hear(Voice& voice, float& left, float& right); // false when it is over
};
