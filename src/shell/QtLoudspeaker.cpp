#include "shell/QtLoudspeaker.h"

#include <QAudioDevice>
#include <QAudioSink>
#include <QIODevice>
#include <QMediaDevices>

namespace shell {

namespace {

// What the device reads from, as much as it has room for
class Stream : public QIODevice {
  public:
    explicit Stream(Mixer& mixer) : mixer(mixer) { open(ReadOnly | Unbuffered); }
    bool isSequential() const override { return true; }
    qint64 bytesAvailable() const override { return 1 << 20; } // there is always more

  private:
    Mixer& mixer;

    qint64 readData(char* data, qint64 size) override {
        constexpr qint64 moment = 2 * sizeof(std::int16_t);
        const qint64 whole = size / moment * moment;
        mixer.mix({reinterpret_cast<std::int16_t*>(data), static_cast<std::size_t>(whole / 2)});
        return whole;
    }
    qint64 writeData(const char*, qint64) override { return -1; }
};

} // namespace

QtLoudspeaker::QtLoudspeaker() {
    if (QMediaDevices::defaultAudioOutput().isNull()) return;
    Sound::Use(&mixer);
    start(TimeCriticalPriority);
}

QtLoudspeaker::~QtLoudspeaker() {
    Sound::Use(nullptr);
    quit();
    wait();
}

void QtLoudspeaker::run() {
    constexpr int ahead = 200'000; // microseconds: enough for a thread that comes late on a busy machine
    QAudioFormat format;
    format.setSampleRate(Mixer::Rate);
    format.setChannelCount(2);
    format.setSampleFormat(QAudioFormat::Int16);
    Stream stream(mixer);
    QAudioSink sink(QMediaDevices::defaultAudioOutput(), format);
    sink.setBufferSize(format.bytesForDuration(ahead));
    sink.start(&stream);
    exec();
    sink.stop();
}

} // namespace shell
