#include "shop/PublisherShop.h"

#include "platform/Publisher.h"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

namespace {

struct Listener : Publisher {
    std::string function;
    nlohmann::json message;

    Listener() { PublisherShop::Use(this); }
    ~Listener() override { PublisherShop::Use(nullptr); }
    void call(const std::string& called, const std::string& with) override {
        function = called;
        message = nlohmann::json::parse(with, nullptr, false);
    }
};

std::vector<float> prices(float first, float third) {
    std::vector<float> all(15, first);
    all[2] = third;
    return all;
}

} // namespace

TEST(PublisherShop, AsksForAPaymentInWholeMoney) {
    const Listener publisher;
    const struct {
        const char* product;
        const char* price;
    } cases[] = {{"kxc_bundle_1", "2"}, {"kxc_bundle_3", "4"}, {"never heard of", "2"}};
    for (const auto& [product, price] : cases) {
        PublisherShop::WanCMSPaymentInit(product, prices(2.5F, 3.5F));
        EXPECT_EQ(publisher.function, "payment");
        EXPECT_EQ(publisher.message["productName"], product);
        EXPECT_EQ(publisher.message["price"], price);
    }
}

TEST(PublisherShop, AsksForNothingWithoutAPriceOrAPublisher) {
    {
        const Listener publisher;
        PublisherShop::WanCMSPaymentInit("kxc_bundle_1", {6, 30});
        EXPECT_EQ(publisher.function, "");
    }
    PublisherShop::WanCMSLogin();
    PublisherShop::WanCMSPaymentInit("kxc_bundle_1", prices(6, 30));
}

TEST(PublisherShop, NamesItsProducts) {
    EXPECT_EQ(PublisherShop::GetShopItemName("kxc_credits_3", 30), "30元礼包");
    EXPECT_EQ(PublisherShop::GetShopItemName("kxc_vip", 30), "VIP大礼包");
    EXPECT_EQ(PublisherShop::GetShopItemName("kxc_credits_1_0", 30), "");
}
