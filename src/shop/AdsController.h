// Adverts: videos that the person watches for a reward, and those that come between two matches. Where the
// device has none, no video is offered and no match waits.
#pragma once

#include <functional>
#include <string>

class AdNetwork;

namespace AdsController {
void Use(AdNetwork* network); // null: none. The rules below begin anew
bool HasNetwork();

bool IsRewardVideoAvailable();
// The reward is given when he has watched to the end; then the career is saved.
void ShowRewardVideo(std::function<void()> reward);

// Credits for what he does for others. The network knows grown-ups by the name of the place.
bool HasOffers();
void ShowOffers(const std::string& placement); // "Overview" or "ShopCredits"

// Before the user's match. Nobody sees one on his first day, two matches in a row, or soon after a video;
// those who pay see fewer or none.
void LoadInterstitial();
bool ShowInterstitialIfDue(); // false: the match may begin
void CountPlayedMatch();
} // namespace AdsController
