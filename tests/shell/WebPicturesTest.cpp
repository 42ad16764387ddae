#include "platform/WebPictures.h"
#include "platform/Routine.h"
#include "shell/Pictures.h"
#include "support/WebServer.h"

#include <gtest/gtest.h>

#include <QBuffer>
#include <QGuiApplication>
#include <QQmlComponent>
#include <QQmlEngine>

namespace {

std::string pictureOfWidth(int width) {
    QBuffer file;
    QImage picture(width, 10, QImage::Format_RGB32);
    picture.fill(Qt::green);
    picture.save(&file, "PNG");
    return file.data().toStdString();
}

class PicturesFromTheWeb : public testing::Test {
  protected:
    PicturesFromTheWeb() {
        engine.addImageProvider("web", new shell::WebPictureProvider);
        QQmlComponent component(&engine);
        component.setData("import QtQuick; Image { asynchronous: true }", {});
        image.reset(component.create());
    }
    void show(const std::string& names) {
        const QByteArray encoded = QUrl::toPercentEncoding(QString::fromStdString(names));
        image->setProperty("source", QUrl("image://web/" + encoded));
    }
    int shownWidth() const { return image->property("implicitWidth").toInt(); }

    template <class Condition>
    static void waitUntil(Condition isTrue) {
        for (int frame = 0; frame < 500 && !isTrue(); ++frame) {
            QCoreApplication::processEvents();
            Scheduler::RunFrame(0.01);
            std::this_thread::sleep_for(std::chrono::milliseconds(10));
        }
    }

  private:
    int count = 3;
    char name[6] = "tests", option[10] = "-platform", platform[10] = "offscreen";
    char* arguments[4] = {name, option, platform, nullptr};
    QGuiApplication application{count, arguments};
    QQmlEngine engine;
    std::unique_ptr<QObject> image;
};

} // namespace

TEST_F(PicturesFromTheWeb, ALateAnswerDoesNotReplaceANewerPicture) {
    const WebServer slow(pictureOfWidth(20), std::chrono::milliseconds(300)), quick(pictureOfWidth(30));
    show(slow.address);
    waitUntil([&] { return slow.requests == 1; });
    show(quick.address);
    waitUntil([&] { return shownWidth() == 30; });
    bool isLateAnswerThere = false;
    WebPictures::Get(slow.address, [&](const std::string&) { isLateAnswerThere = true; });
    waitUntil([&] { return isLateAnswerThere; });
    waitUntil([frames = 0]() mutable { return ++frames > 5; });
    EXPECT_EQ(shownWidth(), 30);
}

TEST_F(PicturesFromTheWeb, WhatIsMissingShowsTheGamesOwnPicture) {
    const WebServer server("<html>Not here</html>");
    show(server.address + "|kit/hexagon");
    waitUntil([&] { return shownWidth() > 1; });
    EXPECT_GT(shownWidth(), 1);
}
