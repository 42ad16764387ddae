#include "platform/Sound.h"

#include <string>

namespace {
Sound::Loudspeaker* speaker = nullptr;
std::string music; // what plays, if anything
float volume = 1;
} // namespace

void Sound::PlayMusic(std::string_view resource) {
    music = resource;
    if (speaker) speaker->playMusic(resource);
}

void Sound::StopMusic() {
    music.clear();
    if (speaker) speaker->stopMusic();
}

bool Sound::IsMusicPlaying() {
    return !music.empty() && (!speaker || speaker->isMusicPlaying());
}

void Sound::SetMusicVolume(float value) {
    volume = value;
    if (speaker) speaker->setMusicVolume(value);
}

float Sound::MusicVolume() {
    return volume;
}

void Sound::PlayOnce(std::string_view resource, float scale) {
    if (speaker) speaker->playOnce(resource, scale);
}

void Sound::Loop(std::string_view resource, float scale) {
    if (speaker) speaker->loop(resource, scale);
}

void Sound::SetVolume(std::string_view resource, float scale) {
    if (speaker) speaker->setVolume(resource, scale);
}

void Sound::Stop(std::string_view resource) {
    if (speaker) speaker->stop(resource);
}

void Sound::PauseAll(bool pause) {
    if (speaker) speaker->pauseAll(pause);
}

void Sound::Use(Loudspeaker* loudspeaker) {
    speaker = loudspeaker;
    if (speaker && !music.empty()) speaker->playMusic(music);
}
