#include "screens/shop/SponsorAdverts.h"

#include "core/Translation.h"
#include "game/AudioController.h"
#include "platform/Routine.h"
#include "screens/shop/OfferWall.h"
#include "shop/AdsController.h"
#include "ui/ModalStack.h"
#include "world/Sponsor.h"

#include <cmath>

using Translation::GetText;

namespace {
constexpr double Length = 5; // seconds

// Whoever turns a video off before its end gets nothing for it; an advert between matches runs to its end.
Routine run(ui::Handle dialog, Advert advert, std::function<void(AdvertEnd)> whenOver) {
    const double end = Scheduler::Time() + Length;
    const bool isVideo = advert == Advert::RewardedVideo;
    (*dialog.get())["Skip"].text(GetText("skip")).shown(isVideo).onClick(ModalController::CloseModal);
    for (double left = Length; dialog && left > 0; left = end - Scheduler::Time()) {
        (*dialog.get())["TimeLeft"].text(
            GetText("advert-ends", {{"n", std::to_string(static_cast<int>(std::ceil(left)))}}));
        co_await Seconds(0.1);
    }
    const bool isSeen = static_cast<bool>(dialog);
    if (isSeen) dialog.get()->remove();
    whenOver(isVideo && isSeen ? AdvertEnd::Rewarded : AdvertEnd::Closed);
}
} // namespace

void SponsorAdverts::Offer() {
    static SponsorAdverts adverts;
    AdsController::Use(&adverts);
}

void SponsorAdverts::load(Advert) {
    isLoaded = true;
}

bool SponsorAdverts::isReady(Advert advert) const {
    return advert == Advert::RewardedVideo || isLoaded;
}

void SponsorAdverts::show(Advert advert, const AdvertViewer&, std::function<void(AdvertEnd)> whenOver) {
    if (advert == Advert::Interstitial) isLoaded = false;
    sponsor = sponsor % SponsorData::BRANDS + 1;
    ui::Element& dialog = ModalController::DisplayModal("dialogs/Advert", GetText("advert"));
    ModalController::Unclosable(dialog);
    dialog["Logo"].picture(SponsorData::GetLogoFileName(sponsor));
    dialog["Name"].text(SponsorData::GetName(sponsor));
    Start(run(dialog.handle(), advert, std::move(whenOver)));
}

void SponsorAdverts::showOffers(const AdvertViewer& viewer, const std::string&) {
    ShowOfferWall([this, viewer](std::function<void(AdvertEnd)> whenOver) {
        AudioController::ChangeStateForAdvert(true);
        show(Advert::RewardedVideo, viewer, [whenOver = std::move(whenOver)](AdvertEnd end) {
            AudioController::ChangeStateForAdvert(false);
            whenOver(end);
        });
    });
}
