#include "shell/Signals.h"

#include "ui/Stage.h"

#include <QSocketNotifier>

#include <sys/eventfd.h>
#include <unistd.h>

#include <csignal>
#include <cstdint>

namespace {
int heard = -1; // a signal may come at any moment: all that it does is to wake the game

void wake(int /*signal*/) {
    constexpr std::uint64_t once = 1;
    [[maybe_unused]] const ssize_t written = write(heard, &once, sizeof once);
}
} // namespace

void shell::quitOnSignals(QObject& application) {
    heard = eventfd(0, EFD_CLOEXEC | EFD_NONBLOCK);
    const auto* notifier = new QSocketNotifier(heard, QSocketNotifier::Read, &application);
    QObject::connect(notifier, &QSocketNotifier::activated, &application, [] {
        std::uint64_t signals = 0;
        if (::read(heard, &signals, sizeof signals) > 0) ui::quit();
    });
    for (const int signal : {SIGTERM, SIGHUP, SIGINT}) std::signal(signal, wake);
}
