// What a device is given to play, tenth by tenth of a second
#include "platform/Mixer.h"

#include "platform/Files.h"
#include "support/OwnDevice.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace {

class MixerTest : public OwnDevice {
  protected:
    static constexpr int Tenth = Mixer::Rate / 10;
    std::filesystem::path folder = Files::DataFolder();
    Mixer mixer;

    // "click": half a tenth at a quarter of the loudest; "bang": as long at the loudest
    MixerTest() {
        std::filesystem::create_directories(folder / "resources");
        save("click", 8192);
        save("bang", 32767);
    }

    std::vector<int> Hear(int moments = Tenth) {
        std::vector<std::int16_t> samples(static_cast<std::size_t>(moments) * 2);
        mixer.mix(samples);
        std::vector<int> left;
        for (std::size_t i = 0; i < samples.size(); i += 2) left.push_back(samples[i]);
        return left;
    }
    int Loudest() {
        const std::vector<int> heard = Hear();
        return std::ranges::max(heard);
    }

  private:
    void save(const std::string& name, std::int16_t level) const {
        const std::vector<std::int16_t> samples(Tenth, level); // for two ears
        std::string file = "RIFF....WAVE";
        const auto write = [&file](auto value) {
            file.append(reinterpret_cast<char*>(&value), sizeof value);
        };
        file += "fmt ";
        write(std::uint32_t(16));
        write(std::uint16_t(1));
        write(std::uint16_t(2));
        write(std::uint32_t(Mixer::Rate));
        write(std::uint32_t(Mixer::Rate * 4));
        write(std::uint16_t(4));
        write(std::uint16_t(16));
        file += "data";
        write(std::uint32_t(samples.size() * 2));
        file.append(reinterpret_cast<const char*>(samples.data()), samples.size() * 2);
        Files::Write(folder / "resources" / (name + ".wav"), file);
    }
};

} // namespace

TEST_F(MixerTest, AHundredClicksAreHeardAndEachIsWhole) {
    for (int click = 0; click < 100; ++click) {
        mixer.playOnce("click.wav", 1);
        EXPECT_EQ(std::ranges::count_if(Hear(), [](int sample) { return sample > 0; }), Tenth / 2) << click;
    }
}

TEST_F(MixerTest, ManyAtOnceStayBelowWhatADeviceCanPlay) {
    for (int i = 0; i < 20; ++i) mixer.playOnce("bang.wav", 1);
    const std::vector<int> heard = Hear();
    EXPECT_GT(heard[10], 30000); // and none wraps round
    EXPECT_GT(heard[100], 30000);
}

TEST_F(MixerTest, WhatIsStoppedFadesAndAPauseKeepsItsPlace) {
    mixer.loop("click.wav", 1);
    Hear(Mixer::Rate);
    const int full = Loudest();
    EXPECT_GT(full, 0);

    mixer.pauseAll(true);
    mixer.playOnce("bang.wav", 1); // nobody hears it later, either
    Hear(Mixer::Rate);
    EXPECT_EQ(Loudest(), 0);
    mixer.pauseAll(false);
    Hear();
    EXPECT_NEAR(Loudest(), full, full / 100);

    mixer.stop("click.wav");
    EXPECT_GT(Loudest(), full / 4);
    Hear(2 * Mixer::Rate);
    EXPECT_EQ(Loudest(), 0);

    mixer.loop("click.wav", 1);
    Hear(Mixer::Rate);
    mixer.pauseAll(true);
    Hear();
    mixer.stop("click.wav"); // there is nobody to hear it fade, nor later
    Hear();
    mixer.pauseAll(false);
    EXPECT_EQ(Loudest(), 0);
}

TEST_F(MixerTest, MusicThatCannotBePlayedIsOver) {
    mixer.playMusic("nothing.wav");
    EXPECT_FALSE(mixer.isMusicPlaying());
    mixer.playMusic("click.wav");
    EXPECT_TRUE(mixer.isMusicPlaying());
    Hear();
    EXPECT_FALSE(mixer.isMusicPlaying());
}
