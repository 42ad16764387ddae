// What is heard: one piece of music, and short sounds over it. The window brings the loudspeaker; without one
// the game goes on in silence, and music counts as playing until it is stopped.
#pragma once

#include <string_view>

namespace Sound {

void PlayMusic(std::string_view resource); // by its path below `resources`; what played before stops
void StopMusic();
bool IsMusicPlaying();             // false when it was stopped or has come to its end
void SetMusicVolume(float volume); // 0 to 1
float MusicVolume();
void PlayOnce(std::string_view resource, float volume = 1);
// Again and again, until it is stopped
void Loop(std::string_view resource, float volume);
// Of a sound that is heard, whether once or again and again
void SetVolume(std::string_view resource, float volume);
void Stop(std::string_view resource);
void PauseAll(bool pause);

class Loudspeaker {
  public:
    virtual ~Loudspeaker() = default;
    virtual void playMusic(std::string_view resource) = 0;
    virtual void stopMusic() = 0;
    virtual bool isMusicPlaying() const = 0;
    virtual void setMusicVolume(float volume) = 0;
    virtual void playOnce(std::string_view resource, float volume) = 0;
    virtual void loop(std::string_view resource, float volume) = 0;
    virtual void setVolume(std::string_view resource, float volume) = 0;
    virtual void stop(std::string_view resource) = 0;
    virtual void pauseAll(bool pause) = 0;
};
void Use(Loudspeaker* loudspeaker); // null: silence

} // namespace Sound
