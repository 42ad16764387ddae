#include "screens/shop/SponsorAdverts.h"

#include "core/Translation.h"
#include "core/UnixTime.h"
#include "game/AudioController.h"
#include "online/CustomerDataController.h"
#include "platform/Preferences.h"
#include "platform/Routine.h"
#include "screens/shop/OfferWall.h"
#include "shop/AdsController.h"
#include "ui/ModalStack.h"
#include "world/Sponsor.h"

#include <algorithm>
#include <cmath>

using Translation::GetText;

namespace {
constexpr double Length = 5; // seconds

// As on a phone, there is only so much to see: three videos in a row, then one every five minutes.
constexpr int InARow = 3, MinutesForEach = 5;
constexpr const char* AllAreBack = "VideosAreBack"; // minutes since 1970

int minutesNow() {
    return static_cast<int>(ToUnixTime(CustomerDataController::ServerTime()) / 60'000);
}
int minutesUntilAllAreBack() { // a clock that was ahead may have written the date
    return std::clamp(Preferences::GetInt(AllAreBack) - minutesNow(), 0, InARow * MinutesForEach);
}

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
    if (!isVideo || !isSeen) co_return whenOver(AdvertEnd::Closed);
    Preferences::Set(AllAreBack, minutesNow() + minutesUntilAllAreBack() + MinutesForEach);
    whenOver(AdvertEnd::Rewarded);
}

void play(int sponsor, Advert advert, std::function<void(AdvertEnd)> whenOver) {
    ui::Element& dialog = ModalController::DisplayModal("dialogs/Advert", GetText("advert"));
    ModalController::Unclosable(dialog);
    dialog["Logo"].picture(SponsorData::GetLogoFileName(sponsor));
    dialog["Name"].text(SponsorData::GetName(sponsor));
    Start(run(dialog.handle(), advert, std::move(whenOver)));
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
    if (advert == Advert::Interstitial) return isLoaded;
    return minutesUntilAllAreBack() <= (InARow - 1) * MinutesForEach;
}

void SponsorAdverts::show(Advert advert, const AdvertViewer&, std::function<void(AdvertEnd)> whenOver) {
    if (advert == Advert::Interstitial) isLoaded = false;
    sponsor = sponsor % SponsorData::BRANDS + 1;
    play(sponsor, advert, std::move(whenOver));
}

void SponsorAdverts::showOffers(const AdvertViewer&, const std::string&) {
    ShowOfferWall([](int chosen, std::function<void(AdvertEnd)> whenOver) {
        AudioController::ChangeStateForAdvert(true);
        play(chosen, Advert::RewardedVideo, [whenOver = std::move(whenOver)](AdvertEnd end) {
            AudioController::ChangeStateForAdvert(false);
            whenOver(end);
        });
    });
}
