#include "shell/Departures.h"

#include <QGuiApplication>
#include <QMetaMethod>
#include <QQmlComponent>
#include <QQmlEngine>
#include <QThread>
#include <gtest/gtest.h>

namespace {

// Takes its time over each frame, and when somebody no longer listens for the end of one: whoever goes just
// then, while the thread that draws is about to tell him, would be told when he is gone.
class SlowWindow : public QQuickWindow {
  public:
    SlowWindow() {
        connect(
            this, &QQuickWindow::afterRendering, this, [] { QThread::msleep(20); }, Qt::DirectConnection);
    }

  protected:
    void disconnectNotify(const QMetaMethod& signal) override {
        if (signal == QMetaMethod::fromSignal(&QQuickWindow::afterFrameEnd)) QThread::msleep(40);
        QQuickWindow::disconnectNotify(signal);
    }
};

} // namespace

TEST(Departures, AScenesEndMayMeetTheEndOfAFrame) {
    qputenv("QT_QUICK_BACKEND", "rhi"); // without a display
    qputenv("QSG_RHI_BACKEND", "null");
    qputenv("QSG_RENDER_LOOP", "threaded");
    int count = 3;
    std::array<char*, 3> arguments = {const_cast<char*>("tests"), const_cast<char*>("-platform"),
                                      const_cast<char*>("offscreen")};
    const QGuiApplication application(count, arguments.data());
    SlowWindow window;
    window.resize(200, 100);
    window.show();
    const shell::Departures departures(window);
    int frames = 0;
    QObject::connect(&window, &QQuickWindow::frameSwapped, &window, [&frames] { ++frames; });
    QQmlEngine engine;
    QQmlComponent scene(&engine);
    scene.setData("import QtQuick3D; View3D { width: 200; height: 100 }", {});
    for (int visits = 1; visits <= 5; ++visits) {
        const QPointer view = qobject_cast<QQuickItem*>(scene.create());
        ASSERT_TRUE(view) << scene.errorString().toStdString();
        view->setParentItem(window.contentItem());
        for (const int before = frames; frames == before;)
            QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
        view->deleteLater();
        QCoreApplication::sendPostedEvents(view, QEvent::DeferredDelete);
        while (view) QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
    }
}
