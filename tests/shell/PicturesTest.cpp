#include "shell/Pictures.h"

#include <gtest/gtest.h>

namespace {

QColor colourOf(const QString& id) {
    QSize size;
    return shell::Pictures().requestImage(id, &size, {100, 100}).pixelColor(50, 50);
}

TEST(Pictures, WearTheColoursOfTheRequest) {
    EXPECT_EQ(colourOf("kit/hexagon?ffffff=204060"), QColor("#204060"));
    EXPECT_EQ(colourOf("kit/hexagon?ffffff=204060|noimagefound"), QColor("#204060"));
    EXPECT_EQ(colourOf("not/there?123456=654321%7Ckit/hexagon?ffffff=204060"), QColor("#204060"));
}

} // namespace
