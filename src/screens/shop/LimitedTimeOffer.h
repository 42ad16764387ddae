#pragma once

namespace LimitedTimeShopOfferModal {
bool LaunchIfRequired(
    int gamesThisSession); // after every fifth game, from the fourth on; tells whether it did
void Show();
} // namespace LimitedTimeShopOfferModal
