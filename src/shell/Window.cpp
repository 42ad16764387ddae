#include "shell/Window.h"

#include "platform/Routine.h"
#include "shell/Drawings.h"
#include "shell/Mirror.h"
#include "shell/Pictures.h"
#include "ui/Stage.h"

#include <QFont>
#include <QGuiApplication>
#include <QQmlContext>

namespace shell {

Window::Window() {
    // Latin, Greek and Cyrillic come from the first; the others fill in their scripts.
    QFont font;
    font.setFamilies({"Roboto", "Noto Sans", "Noto Sans Arabic", "Noto Sans CJK JP", "Noto Sans CJK KR"});
    QGuiApplication::setFont(font);

    qmlRegisterType<Ring>("shell", 1, 0, "Ring");
    qmlRegisterType<Polyline>("shell", 1, 0, "Polyline");
    engine.addImageProvider("picture", new Pictures);
    for (const QString& folder : QStringLiteral(RESOURCE_FOLDERS).split(':')) {
        engine.addImportPath(folder);
        engine.addImportPath(folder + "/templates");
    }
    engine.rootContext()->setContextProperty("device", &device);
    engine.rootContext()->setContextProperty("stage", Mirror::of(ui::stage(), nullptr));
    engine.load(QUrl::fromLocalFile(resourceFile("templates/Window.qml")));
    if (engine.rootObjects().isEmpty()) qFatal("The window's template cannot be opened");
    window = qobject_cast<QQuickWindow*>(engine.rootObjects().front());

    // The game steps with each drawn frame; while nothing moves, and nothing is drawn, a timer keeps it
    // going.
    sinceLast.start();
    connect(window, &QQuickWindow::afterAnimating, this, &Window::step);
    connect(&idle, &QTimer::timeout, this, [this] {
        if (sinceLast.elapsed() >= 18) step();
    });
    idle.start(20);
}

void Window::step() {
    if (held) return;
    const double seconds = static_cast<double>(sinceLast.nsecsElapsed()) / 1e9;
    sinceLast.restart();
    frame(seconds);
}

void Window::frame(double seconds) {
    Scheduler::RunFrame(seconds, [] {
        ui::showChanges();
        Mirror::dropGone();
    });
}

} // namespace shell
