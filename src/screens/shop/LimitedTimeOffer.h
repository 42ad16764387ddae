// A dialog about the day's special offer, with the way to the shop.
#pragma once

namespace LimitedTimeShopOfferModal {
bool LaunchIfRequired(); // after every fifth match of the user, from the fourth on; tells whether it did
void Show();
} // namespace LimitedTimeShopOfferModal
