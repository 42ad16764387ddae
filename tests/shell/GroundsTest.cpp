#include "shell/scene/Grounds.h"

#include <QGuiApplication>
#include <gtest/gtest.h>

using shell::Grounds;

// Each takes a second of a processor, and only one is made at a time.
TEST(Grounds, NobodyWaitsForPlacesThatHeHasLeft) {
    int count = 3;
    std::array<char*, 3> arguments = {const_cast<char*>("tests"), const_cast<char*>("-platform"),
                                      const_cast<char*>("offscreen")};
    const QGuiApplication application(count, arguments.data());
    const auto visit = [] {
        auto place = std::make_unique<Grounds>();
        place->showSoon({});
        return place;
    };
    for (int visits = 0; visits < 20; ++visits) visit();
    const auto last = visit();
    EXPECT_EQ(Grounds::underWay(), 21);
    while (Grounds::underWay() == 21) QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
    EXPECT_EQ(Grounds::underWay(), 0); // the first was begun at once, and looks like the last
    EXPECT_TRUE(last->stands());
}
