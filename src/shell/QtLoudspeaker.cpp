#include "shell/QtLoudspeaker.h"

#include "platform/Files.h"
#include "platform/Log.h"

#include <QAudioDevice>
#include <QMediaDevices>
#include <QUrl>

namespace shell {

static QUrl address(std::string_view resource) {
    const auto file = Files::FindResource(resource);
    if (!file) Debug::LogWarning("There is no sound " + std::string(resource));
    return file ? QUrl::fromLocalFile(QString::fromStdString(file->string())) : QUrl();
}

QtLoudspeaker::QtLoudspeaker() {
    if (!QMediaDevices::defaultAudioOutput().isNull()) Sound::Use(this);
}

void QtLoudspeaker::playMusic(std::string_view resource) {
    music.stop();
    music.setSource(address(resource));
    music.setVolume(Sound::MusicVolume());
    music.play();
}

bool QtLoudspeaker::isMusicPlaying() const {
    return music.isPlaying() || music.status() == QSoundEffect::Loading;
}

QSoundEffect& QtLoudspeaker::sound(std::string_view resource) {
    auto found = sounds.find(resource);
    if (found == sounds.end()) {
        found = sounds.emplace(resource, std::make_unique<QSoundEffect>()).first;
        found->second->setSource(address(resource));
    }
    return *found->second;
}

void QtLoudspeaker::playOnce(std::string_view resource, float volume) {
    if (paused) return;
    QSoundEffect& effect = sound(resource);
    effect.setVolume(volume);
    effect.play();
}

void QtLoudspeaker::loop(std::string_view resource, float volume) {
    QSoundEffect& effect = sound(resource);
    effect.setLoopCount(QSoundEffect::Infinite);
    effect.setMuted(paused);
    effect.setVolume(volume);
    if (!effect.isPlaying()) effect.play();
}

void QtLoudspeaker::setVolume(std::string_view resource, float volume) {
    if (const auto found = sounds.find(resource); found != sounds.end()) found->second->setVolume(volume);
}

void QtLoudspeaker::stop(std::string_view resource) {
    if (const auto found = sounds.find(resource); found != sounds.end()) found->second->stop();
}

void QtLoudspeaker::pauseAll(bool pause) {
    paused = pause;
    music.setMuted(pause);
    for (const auto& [resource, effect] : sounds) effect->setMuted(pause);
}

} // namespace shell
