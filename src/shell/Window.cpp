#include "shell/Window.h"

#include "platform/Files.h"
#include "platform/Preferences.h"
#include "platform/Routine.h"
#include "screens/matchday/live/MatchOnStage.h"
#include "shell/Drawings.h"
#include "shell/Finger.h"
#include "shell/Hand.h"
#include "shell/Keys.h"
#include "shell/Mirror.h"
#include "shell/Pictures.h"
#include "shell/scene/Pictures3D.h"
#include "ui/Stage.h"

#include <QDBusConnection>
#include <QDBusMessage>
#include <QDir>
#include <QFileInfo>
#include <QFont>
#include <QGuiApplication>
#include <QQmlContext>
#include <QScreen>
#include <QSurfaceFormat>

#include <algorithm>
#include <chrono>
#include <cmath>
#include <ctime>
#include <thread>
#include <utility>

namespace shell {

// Of the device since its start. Whoever comes back in the morning finds the presents of the new day.
static double secondsAwakeOrAsleep() {
    timespec now{};
    clock_gettime(CLOCK_BOOTTIME, &now);
    return static_cast<double>(now.tv_sec) + static_cast<double>(now.tv_nsec) / 1e9;
}

// How many pictures of the screen one of the game's stands for: it draws about sixty a second.
static int picturesOfScreen() {
    return std::max(1, static_cast<int>(QGuiApplication::primaryScreen()->refreshRate() / 59));
}

Window::Window() {
    // Latin, Greek and Cyrillic come from the first; the others fill in their scripts.
    QFont font;
    const QStringList scripts = {"Noto Sans", "Noto Sans Arabic", "Noto Sans CJK JP", "Noto Sans CJK KR"};
    font.setFamilies(QStringList("Roboto") + scripts);
    QGuiApplication::setFont(font);
    QFont::insertSubstitutions("Roboto Condensed", scripts);

    qmlRegisterType<Ring>("shell", 1, 0, "Ring");
    qmlRegisterType<Polyline>("shell", 1, 0, "Polyline");
    registerScenes();
    QSurfaceFormat format = QSurfaceFormat::defaultFormat(); // as the scenes want it
    format.setSwapInterval(picturesOfScreen());
    QSurfaceFormat::setDefaultFormat(format);
    engine.addImageProvider("picture", new Pictures);
    engine.addImageProvider("web", new WebPictureProvider);
    const auto resource = [](const char* name) {
        const auto file = Files::FindResource(name);
        if (!file) qFatal("%s is missing", name);
        return QFileInfo(QString::fromStdString(file->string()));
    };
    for (const char* module :
         {"theme/qmldir", "templates/kit/qmldir"}) { // found as `import theme`, `import kit`
        engine.addImportPath(resource(module).dir().filePath(".."));
    }
    engine.rootContext()->setContextProperty("device", &device);
    engine.rootContext()->setContextProperty("stage", Mirror::of(ui::stage()));
    engine.load(QUrl::fromLocalFile(resource("templates/Window.qml").filePath()));
    if (engine.rootObjects().isEmpty()) qFatal("The window's template cannot be opened");
    window = qobject_cast<QQuickWindow*>(engine.rootObjects().front());
    new Hand(*window, *new Finger(*window));
    new Keys(*window);
    departures.emplace(*window);
    window->installEventFilter(this);

    // The game steps with each drawn frame; while nothing moves, and nothing is drawn, a timer keeps it
    // going.
    lastStep = secondsAwakeOrAsleep();
    connect(&idle, &QTimer::timeout, this, [this] {
        if (secondsAwakeOrAsleep() - lastStep >= 0.018) step();
    });
    idle.start(20);
    drawEvenly();
}

// A display without vertical sync would be drawn as fast as the processor can, and some fast screens wait for
// one of their own pictures only.
void Window::drawEvenly() {
    using namespace std::chrono;
    const int pictures = picturesOfScreen();
    const double rate = std::max(60.0, QGuiApplication::primaryScreen()->refreshRate());
    // Where each of the screen's pictures is a new one, its beam sets the pace: a wait just as long would
    // miss some.
    const nanoseconds turn(std::llround(1e9 * (pictures > 1 ? pictures : 0.96) / rate));
    const auto waitForBeam = [this, turn, due = steady_clock::now()]() mutable {
        if (held) return;
        std::this_thread::sleep_until(due);
        due = std::max(due, steady_clock::now()) + turn;
    };
    connect(window, &QQuickWindow::frameSwapped, this, waitForBeam, Qt::DirectConnection);
}

// Nobody touches the screen while he watches a match. The desktop forgets it when the game ends.
void Window::keepScreenOn() {
    const QString screenSaver = "org.freedesktop.ScreenSaver";
    QDBusMessage wish =
        QDBusMessage::createMethodCall(screenSaver, "/org/freedesktop/ScreenSaver", screenSaver, "Inhibit");
    wish << QCoreApplication::applicationName() << "a match may run without a touch";
    QDBusConnection::sessionBus().send(wish);
}

void Window::takePlace() {
    const QSize frame(20, 60); // about what a desktop puts round it
    const QSize room = window->screen()->availableSize() - frame;
    const QSize wanted(Preferences::GetInt("WindowWidth", window->width()),
                       Preferences::GetInt("WindowHeight", window->height()));
    const QSize size = wanted.boundedTo(room);
    window->resize(size);
    if (size != wanted || Preferences::GetInt("WindowMaximized") == 1) window->showMaximized();
}

void Window::keepPlace() const {
    const bool isMaximized = window->windowStates().testFlag(Qt::WindowMaximized);
    Preferences::Set("WindowMaximized", isMaximized ? 1 : 0);
    if (isMaximized) return; // and small again as large as before
    Preferences::Set("WindowWidth", window->width());
    Preferences::Set("WindowHeight", window->height());
}

// It stays on the screen until the game has saved what was played.
bool Window::eventFilter(QObject* watched, QEvent* event) {
    if (event->type() == QEvent::UpdateRequest) step(); // before the frame is laid out, not after
    if (event->type() != QEvent::Close || held) return QObject::eventFilter(watched, event);
    event->ignore();
    if (!MatchOnStage::AsksBeforeLeaving()) ui::quit();
    return true;
}

void Window::step() {
    if (held) return;
    const double now = secondsAwakeOrAsleep();
    frame(now - std::exchange(lastStep, now));
}

void Window::frame(double seconds) {
    Scheduler::RunFrame(seconds, [this] {
        device.followLanguage();
        device.followScreen(*window);
        ui::showChanges();
    });
}

} // namespace shell
