// Rewarded videos. There are none on a desktop.
#pragma once

namespace AdsController {
constexpr bool rewardVideoAvailable = false;
} // namespace AdsController
