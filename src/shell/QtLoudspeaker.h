// Plays music and sounds (wav files) through the device. On a device without sound the game stays silent.
#pragma once

#include "platform/Sound.h"

#include <QSoundEffect>

#include <map>
#include <memory>
#include <string>

namespace shell {

class QtLoudspeaker final : public Sound::Loudspeaker {
  public:
    QtLoudspeaker();
    ~QtLoudspeaker() override { Sound::Use(nullptr); }

    void playMusic(std::string_view resource) override;
    void stopMusic() override { music.stop(); }
    bool isMusicPlaying() const override;
    void setMusicVolume(float volume) override { music.setVolume(volume); }
    void playOnce(std::string_view resource, float volume) override;
    void loop(std::string_view resource, float volume) override;
    void setVolume(std::string_view resource, float volume) override;
    void stop(std::string_view resource) override;
    void pauseAll(bool pause) override;

  private:
    QSoundEffect music;
    std::map<std::string, std::unique_ptr<QSoundEffect>, std::less<>> sounds;
    bool paused = false;

    QSoundEffect& sound(std::string_view resource);
};

} // namespace shell
