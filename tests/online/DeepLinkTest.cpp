#include "online/DeepLink.h"

#include "core/ScreenIds.h"
#include "ui/Screen.h"

#include <gtest/gtest.h>

namespace {
int opened = 0;

class Shop : public Screen {
  public:
    using Screen::Screen;
    void Draw(const ScreenOptions& options) override {
        if (const int* option = options.get<int>()) opened = *option;
    }
};
} // namespace

TEST(DeepLink, OpensTheShopOnceAndOnlyByTheGamesOwnLink) {
    SetScreenKind(Constants::SHOP_HOME_SCREEN, {"screens/Shop", [](ui::Element& screen, int id) {
                                                    return std::make_unique<Shop>(screen, id);
                                                }});
    DeepLink::SetDeeplinkInfo("https://link.club-manager.example/test");
    DeepLink::SetDeeplinkInfo("https://elsewhere.example/test");
    DeepLink::Open();
    EXPECT_EQ(std::exchange(opened, 0), 2);
    DeepLink::Open();
    EXPECT_EQ(opened, 0);
}
