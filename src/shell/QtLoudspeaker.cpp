#include "shell/QtLoudspeaker.h"

#include <QAudioDevice>
#include <QAudioSink>
#include <QGuiApplication>
#include <QIODevice>
#include <QMediaDevices>
#include <QTimer>

#include <chrono>
#include <optional>
#include <utility>
#include <vector>

namespace shell {

namespace {

// What the device reads from, as much as it has room for
class Stream : public QIODevice {
  public:
    explicit Stream(Mixer& mixer) : mixer(mixer) { open(ReadOnly | Unbuffered); }
    bool isSequential() const override { return true; }
    qint64 bytesAvailable() const override { return 1 << 20; } // there is always more

    bool isHeard() { return std::exchange(wasRead, false); } // since this was asked last
    void skip(std::size_t seconds) {
        std::vector<std::int16_t> unheard(2 * seconds * Mixer::Rate);
        mixer.mix(unheard);
    }

  private:
    Mixer& mixer;
    bool wasRead = false;

    qint64 readData(char* data, qint64 size) override {
        constexpr qint64 moment = 2 * sizeof(std::int16_t);
        const qint64 whole = size / moment * moment;
        mixer.mix({reinterpret_cast<std::int16_t*>(data), static_cast<std::size_t>(whole / 2)});
        wasRead = true;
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
    std::optional<QAudioSink> sink;
    const auto begin = [&] {
        const QAudioDevice device = QMediaDevices::defaultAudioOutput();
        if (device.isNull()) return;
        sink.emplace(device, format);
        sink->setBufferSize(format.bytesForDuration(ahead));
        sink->start(&stream);
    };
    begin();

    // A device may rest for a while, or go and come back. What nobody hears passes all the same: otherwise a
    // minute of kicks and cheers would be heard in one bang.
    constexpr int patience = 1; // seconds
    QTimer watch;
    bool isAway = false; // the person: everything is paused, and the device rests, too
    QObject::connect(qGuiApp, &QGuiApplication::applicationStateChanged, &watch,
                     [&](Qt::ApplicationState state) {
                         isAway = state != Qt::ApplicationActive;
                         if (isAway)
                             watch.start(); // until then everything has faded
                         else if (sink)
                             sink->resume();
                     });
    watch.callOnTimeout([&] {
        if (stream.isHeard()) {
            if (isAway && sink) sink->suspend();
            return;
        }
        stream.skip(patience);
        if (!sink || sink->state() == QAudio::StoppedState) begin();
    });
    watch.start(std::chrono::seconds(patience));
    exec();
}

} // namespace shell
