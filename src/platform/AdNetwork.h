// Full-screen adverts, as a phone shows them. A desktop has no network for them.
#pragma once

#include <functional>
#include <string>

enum class Advert { Interstitial, RewardedVideo };
enum class AdvertEnd { Failed, Closed, Rewarded }; // rewarded: a video that was watched to its end

struct AdvertViewer {
    std::string id;
    bool acceptsTargeting = false; // adverts may match his interests
};

class AdNetwork {
  public:
    virtual ~AdNetwork() = default;
    virtual void load(Advert advert) = 0; // prepares the next one
    virtual bool isReady(Advert advert) const = 0;
    // Offers of others, who pay him credits for what he does for them. They reach his account by themselves.
    virtual bool hasOffers() const { return false; }
    virtual void showOffers(const AdvertViewer&, const std::string& /*placement*/) {}
    // Tells once how it has ended, from any thread.
    virtual void show(Advert advert, const AdvertViewer& viewer, std::function<void(AdvertEnd)> whenOver) = 0;
};
