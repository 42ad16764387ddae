#include "game/AudioController.h"
#include "platform/Files.h"
#include "platform/Preferences.h"
#include "platform/Routine.h"
#include "platform/Sound.h"
#include "support/OwnDevice.h"
#include "ui/Playlist.h"

#include <gtest/gtest.h>

#include <map>

namespace {

class Music : public OwnDevice, protected Sound::Loudspeaker {
  protected:
    std::string track;
    std::vector<std::string> sounds;
    float volume = 1;
    bool paused = false;

    Music() {
        Preferences::Set("Music", 1);
        Preferences::Set("SFX", 0);
        Sound::Use(this);
        AudioController::changeVolume(true);
    }
    ~Music() override {
        Preferences::Set("Music", 0);
        AudioController::LoadBackgroundMusic(AudioController::MENU_BACKGROUND);
        Sound::Use(nullptr);
    }
    void playMusic(std::string_view resource) override { track = resource; }
    void stopMusic() override { track.clear(); }
    bool isMusicPlaying() const override { return !track.empty(); }
    void setMusicVolume(float value) override { volume = value; }
    void playOnce(std::string_view resource, float) override { sounds.emplace_back(resource); }
    void loop(std::string_view, float) override {}
    void setVolume(std::string_view, float) override {}
    void stop(std::string_view) override {}
    void pauseAll(bool pause) override { paused = pause; }
};

} // namespace

TEST_F(Music, PlaysEveryTrackOnceInARound) {
    constexpr int Rounds = 10;
    std::map<std::string, int> played;
    for (std::size_t i = 0; i < Rounds * Playlist::songs.size(); ++i) {
        ASSERT_TRUE(Files::FindResource(track)) << track;
        ++played[std::exchange(track, "")]; // it has come to its end
        Scheduler::RunFrame(6);
        Scheduler::RunFrame(0.1);
    }
    EXPECT_EQ(played.size(), Playlist::songs.size());
    for (const auto& [song, times] : played) EXPECT_NEAR(times, Rounds, 1) << song; // it may begin amid one
}

TEST_F(Music, FadesForAMatchAndComesBack) {
    AudioController::LoadBackgroundMusic(AudioController::MATCH_BACKGROUND);
    Scheduler::RunFrame(1);
    EXPECT_NEAR(volume, 0.06, 0.001);
    Scheduler::RunFrame(1.1);
    Scheduler::RunFrame(0.1);
    EXPECT_EQ(track, "");
    AudioController::changeVolume(true);
    EXPECT_NE(track, "");
    EXPECT_NEAR(volume, 0.12, 0.001);
}

TEST_F(Music, IsHeardAgainWhenSwitchedOnAfterASilentMatch) {
    AudioController::changeVolume(false);
    AudioController::LoadBackgroundMusic(AudioController::MENU_BACKGROUND);
    EXPECT_NEAR(volume, 0.12, 0.001);
}

TEST_F(Music, TheEndOfAChallengeHasItsOwn) {
    AudioController::LoadBackgroundMusic(AudioController::CHALLENGE);
    Scheduler::RunFrame(2.1);
    Scheduler::RunFrame(0.1);
    EXPECT_EQ(track, "Sounds/challenge.wav");
    EXPECT_TRUE(Files::FindResource(track));
}

TEST_F(Music, FollowsTheSwitches) {
    AudioController::ChangeStateForAdvert(true);
    EXPECT_TRUE(paused);
    AudioController::ChangeStateForAdvert(false);

    Preferences::Set("Music", 0);
    AudioController::LoadBackgroundMusic(AudioController::MENU_BACKGROUND);
    EXPECT_EQ(track, "");
    AudioController::ChangeStateForAdvert(true);
    EXPECT_FALSE(paused);

    AudioController::PlayButtonOnclick();
    Preferences::Set("SFX", 1);
    AudioController::PlayTacticsPlayerDrop();
    EXPECT_EQ(sounds, std::vector<std::string>{"Sounds/button.wav"});
}
