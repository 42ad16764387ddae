#include "shell/Window.h"

#include "platform/Routine.h"

#include <QElapsedTimer>
#include <QGuiApplication>
#include <gtest/gtest.h>

// A tour steps the window itself.
TEST(Window, TheGamesClockGoesAsFastAsTheDevices) {
    qputenv("QT_QUICK_BACKEND", "rhi");
    qputenv("QSG_RHI_BACKEND", "null");
    int count = 3;
    std::array<char*, 3> arguments = {const_cast<char*>("tests"), const_cast<char*>("-platform"),
                                      const_cast<char*>("offscreen")};
    const QGuiApplication application(count, arguments.data());
    const shell::Window window;
    const double before = Scheduler::Time();
    QElapsedTimer device;
    device.start();
    while (device.elapsed() < 500) QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
    EXPECT_NEAR(Scheduler::Time() - before, static_cast<double>(device.elapsed()) / 1000, 0.2);
}
