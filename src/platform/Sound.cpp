#include "platform/Sound.h"

namespace {
Sound::Loudspeaker* speaker = nullptr;
bool playing = false;
float volume = 1;
} // namespace

void Sound::PlayMusic(std::string_view resource) {
    playing = true;
    if (speaker) speaker->playMusic(resource);
}

void Sound::StopMusic() {
    playing = false;
    if (speaker) speaker->stopMusic();
}

bool Sound::IsMusicPlaying() {
    return playing && (!speaker || speaker->isMusicPlaying());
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

void Sound::PauseAll(bool pause) {
    if (speaker) speaker->pauseAll(pause);
}

void Sound::Use(Loudspeaker* loudspeaker) {
    speaker = loudspeaker;
}
