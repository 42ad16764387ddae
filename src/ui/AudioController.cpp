#include "game/AudioController.h"

#include "game/UI.h"
#include "platform/Preferences.h"
#include "platform/Routine.h"
#include "platform/Sound.h"
#include "ui/Playlist.h"

#include <algorithm>
#include <random>

namespace AudioController {

namespace {
constexpr float MusicVolume = 0.12F;
constexpr double FadeSeconds = 2;

float volume = MusicVolume;
std::vector<Playlist::Song> notYetPlayed;
RoutineOwner rotation, fading;
bool isAdvertHeard = false, isPersonAway = false;

bool isOn(const char* preference, int on) {
    return Preferences::GetInt(preference) == on;
}

void playNextTrack() {
    static std::minstd_rand chance(std::random_device{}());
    if (notYetPlayed.empty()) {
        notYetPlayed = Playlist::songs;
        std::ranges::shuffle(notYetPlayed, chance);
    }
    const std::string track = notYetPlayed.back().Name();
    notYetPlayed.pop_back();
    Sound::PlayMusic("Sounds/" + track + ".wav");
    if (isOn("Music", 1)) UI::ShowMusicToast(track);
}

Routine goFromTrackToTrack() {
    constexpr double shortestTrack = 5; // seconds; one that can't be played must not begin in every frame
    while (true) {
        if (!Sound::IsMusicPlaying()) playNextTrack();
        co_await Seconds(shortestTrack);
        co_await Until([] { return !Sound::IsMusicPlaying(); });
    }
}

Routine fadeOut(std::string next) {
    const double start = Scheduler::Time();
    while (Sound::MusicVolume() > 0) {
        const double left = 1 - (Scheduler::Time() - start) / FadeSeconds;
        Sound::SetMusicVolume(volume * static_cast<float>(std::max(left, 0.0)));
        co_await NextFrame();
    }
    Sound::StopMusic();
    Sound::SetMusicVolume(volume);
    if (!next.empty()) Sound::PlayMusic(next);
}

void playSound(const char* name, float scale = 1) {
    if (isOn("SFX", 0)) Sound::PlayOnce(std::string("Sounds/") + name + ".wav", scale);
}
} // namespace

void LoadBackgroundMusic(SoundToPlay sound) {
    rotation.StopAll();
    fading.StopAll();
    if (!isOn("Music", 1)) return Sound::StopMusic();
    volume = MusicVolume; // it may have been off until now
    if (sound == MATCH_BACKGROUND) return Start(fadeOut(""), fading);
    if (sound == CHALLENGE) return Start(fadeOut("Sounds/challenge.wav"), fading);
    Sound::StopMusic();
    Sound::SetMusicVolume(volume);
    Start(goFromTrackToTrack(), rotation);
}

void changeVolume(bool on) {
    rotation.StopAll();
    fading.StopAll();
    volume = on ? MusicVolume : 0;
    Sound::SetMusicVolume(volume);
    if (on) Start(goFromTrackToTrack(), rotation);
}

void ChangeStateForAdvert(bool isShowing) {
    isAdvertHeard = isShowing && isOn("Music", 1);
    Sound::PauseAll(isAdvertHeard || isPersonAway);
}

void Rest(bool isAway) {
    isPersonAway = isAway;
    Sound::PauseAll(isAdvertHeard || isPersonAway);
}

void PlayButtonOnclick() {
    playSound("button", 1.5F);
}
void PlayTacticsPlayerDrop() {
    playSound("drop");
}

} // namespace AudioController
