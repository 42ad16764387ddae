#include "screens/shop/Gift.h"

#include "core/ShopConstants.h"
#include "core/Translation.h"
#include "game/UI.h"
#include "online/CustomerDataController.h"
#include "shop/AdsController.h"
#include "shop/Shop.h"

#include <fmt/format.h>

using Translation::GetText;

namespace {

std::string untilNextPack() {
    const TimeSpan left = CustomerDataController::GetFreePackEndTime() - CustomerDataController::ServerTime();
    return fmt::format("{:02}:{:02}:{:02}", left.hours(), left.minutes(), left.seconds());
}

} // namespace

// Free every four hours; in between a video brings another one.
Gift GetGift() {
    using namespace CustomerDataController;
    const auto tell = [](const std::string& why) { return [why] { UI::ShowToast(why); }; };
    if (!HasFreePacks()) return {GetText("error-server"), "-", false, tell(GetText("error-server"))};
    if (ServerTime() > GetFreePackEndTime())
        return {GetText("open-now"), GetText("open-now"), true, Shop::OpenFreePack};
    if (AdsController::IsRewardVideoAvailable() && CanClaimRewardVideoPack())
        return {GetText("video-pack"), GetText("for-a-film"), true,
                [] { AdsController::ShowRewardVideo(Shop::OpenVideoPack); }};
    const std::string hours = std::to_string(Constants::FreePackWaitTimeHours), left = untilNextPack();
    return {fmt::format("{} {}", GetText("next-pack"), left), left, false,
            tell(GetText("freepack-time", {{"n", hours}}))};
}
