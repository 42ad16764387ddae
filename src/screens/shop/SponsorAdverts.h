// A desktop has no network for adverts: short ones of the game's own sponsors take its place.
#pragma once

#include "platform/AdNetwork.h"
#include "world/Sponsor.h"

#include <random>

class SponsorAdverts : public AdNetwork {
  public:
    static void Offer(); // from now on there are adverts

    void load(Advert advert) override;
    bool isReady(Advert advert) const override;
    bool hasOffers() const override { return true; }
    void showOffers(const AdvertViewer& viewer, const std::string& placement) override;
    void show(Advert advert, const AdvertViewer& viewer, std::function<void(AdvertEnd)> whenOver) override;

  private:
    bool isLoaded = false; // the next one between two matches
    // Of the last one. Many an evening has only one advert, and not always the same.
    int sponsor = static_cast<int>(std::random_device{}() % SponsorData::BRANDS);
};
