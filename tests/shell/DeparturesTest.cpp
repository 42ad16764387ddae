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

class DeparturesTest : public testing::Test {
  protected:
    DeparturesTest() {
        window.resize(200, 100);
        window.show();
    }

    QPointer<QQuickItem> show(const char* scene) {
        QQmlComponent component(&engine);
        component.setData(scene, {});
        QPointer item = qobject_cast<QQuickItem*>(component.create());
        if (!item) qFatal("%s", qPrintable(component.errorString()));
        item->setParent(&engine);
        item->setParentItem(window.contentItem());
        bool isDrawn = false;
        const auto drawn =
            QObject::connect(&window, &QQuickWindow::frameSwapped, &window, [&isDrawn] { isDrawn = true; });
        while (!isDrawn) QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
        QObject::disconnect(drawn);
        return item;
    }

    static void leave(QQuickItem* item) {
        item->deleteLater();
        QCoreApplication::sendPostedEvents(item, QEvent::DeferredDelete);
    }

  private:
    const bool needsNoDisplay = qputenv("QT_QUICK_BACKEND", "rhi") && qputenv("QSG_RHI_BACKEND", "null")
                                && qputenv("QSG_RENDER_LOOP", "threaded");
    int count = 3;
    std::array<char*, 3> arguments = {const_cast<char*>("tests"), const_cast<char*>("-platform"),
                                      const_cast<char*>("offscreen")};
    const QGuiApplication application{count, arguments.data()};
    QQmlEngine engine;
    SlowWindow window;
    const shell::Departures departures{window};
};

} // namespace

TEST_F(DeparturesTest, ASceneMayLeaveWhileAFrameEnds) {
    for (int visits = 1; visits <= 5; ++visits) {
        const QPointer view = show("import QtQuick3D; View3D { width: 200; height: 100 }");
        leave(view);
        while (view) QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
    }
}

TEST_F(DeparturesTest, TheWindowMayCloseWhileASceneLeaves) {
    leave(show(R"(import QtQuick; import QtQuick3D
        View3D {
            width: 200; height: 100
            Model { materials: DefaultMaterial { diffuseMap: Texture { sourceItem: Item {} } } }
        })"));
}
