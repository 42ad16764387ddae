#include "shop/AdsController.h"

#include "core/PreferenceKeys.h"
#include "core/Translation.h"
#include "game/AudioController.h"
#include "game/UI.h"
#include "online/CareerEvents.h"
#include "online/CustomerDataController.h"
#include "online/RemoteConfig.h"
#include "online/SignIn.h"
#include "persistence/SaveGame.h"
#include "platform/AdNetwork.h"
#include "platform/Preferences.h"
#include "platform/Routine.h"
#include "profile/UserManagerProfileController.h"

#include <algorithm>
#include <array>
#include <atomic>
#include <cstdlib>
#include <memory>
#include <optional>

namespace AdsController {

namespace {
AdNetwork* network = nullptr;

// What has been shown since the start of the program.
struct History {
    int matchesPlayed = 0;
    int matchesAtLastVideo = -4; // long ago
    bool nothingShownYet = true;
    bool sawAdLastMatch = false;
    bool justWatchedInterstitial = false; // the next press starts the match
};
History history;

bool isReady(Advert advert) {
    return network && network->isReady(advert);
}

AdvertViewer viewer() {
    return {SignIn::CurrentUser().id, Preferences::GetString(Constants::HAS_ACCEPTED_TARGETTED_ADS) == "1"};
}

// The career changes on the main thread, whatever thread the network answers from.
Routine show(Advert advert, std::function<void(AdvertEnd)> whenOver) {
    const auto end = std::make_shared<std::atomic<int>>(-1);
    AudioController::ChangeStateForAdvert(true);
    network->show(advert, viewer(), [end](AdvertEnd how) { *end = static_cast<int>(how); });
    co_await Until([&] { return *end >= 0; });
    AudioController::ChangeStateForAdvert(false);
    whenOver(static_cast<AdvertEnd>(end->load()));
}

AnalyticsLogger::Parameters whereWatched() {
    return CareerEvents::About({"clubName", "startingLeague", "gameMode"});
}

void countWatchedVideo() {
    constexpr std::array milestones = {5, 25, 50, 75, 100, 250, 500};
    const int watched = Preferences::GetInt(Constants::PREFS_REWARD_ADS_WATCHED) + 1;
    Preferences::Set(Constants::PREFS_REWARD_ADS_WATCHED, watched);
    AnalyticsLogger::LogEvent("adRewardWatched", whereWatched());
    if (std::ranges::count(milestones, watched))
        AnalyticsLogger::LogEvent("adRewardWatched_x" + std::to_string(watched));
}

bool paysEnough() {
    using CustomerDataController::GetMoneySpentInPastTime;
    if (CustomerDataController::HasVip()) return true; // either kind is sold as free of adverts
    if (CustomerDataController::CurUserSpentAmount() <= 0) return false;
    return GetMoneySpentInPastTime(30) >= 25 || GetMoneySpentInPastTime(14) >= 15
           || GetMoneySpentInPastTime(7) >= 5;
}

bool isInterstitialDue() {
    if (Preferences::GetInt(Constants::PREFS_SESSIONS) <= 1) return false;
    if (std::exchange(history.justWatchedInterstitial, false)) return false;
    if (paysEnough()) return false;
    if (history.nothingShownYet) return true;
    const int matchesWithout = RemoteConfig::GetRemoteConfigValue("ADInterstialRate", 4);
    if (history.matchesPlayed - history.matchesAtLastVideo < matchesWithout) return false;
    return !std::exchange(history.sawAdLastMatch, false);
}
} // namespace

void Use(AdNetwork* adverts) {
    network = adverts;
    history = {};
    LoadInterstitial();
}

bool HasNetwork() {
    return network;
}

bool IsRewardVideoAvailable() {
    return isReady(Advert::RewardedVideo);
}

void ShowRewardVideo(std::function<void()> reward) {
    if (!IsRewardVideoAvailable()) return UI::ShowToast(Translation::GetText("reward-ad-failed-msg"));
    history.matchesAtLastVideo = history.matchesPlayed;
    history.nothingShownYet = history.sawAdLastMatch = false;
    Start(show(Advert::RewardedVideo, [reward = std::move(reward)](AdvertEnd end) {
        if (end == AdvertEnd::Failed) AnalyticsLogger::LogEvent("adReward_failed");
        if (end != AdvertEnd::Rewarded) return;
        countWatchedVideo();
        reward();
        SaveGame::SaveData();
    }));
}

bool HasOffers() {
    return network && network->hasOffers();
}

void ShowOffers(const std::string& placement) {
    if (!HasOffers()) return;
    const std::string place = placement + (UserManagerProfileController::IsAdult() ? "Adults" : "");
    network->showOffers(viewer(), place);
    AnalyticsLogger::LogEvent("offerwallOpen");
    AnalyticsLogger::LogEvent("offerwallOpen_" + place);
}

void LoadInterstitial() {
    if (!network || network->isReady(Advert::Interstitial)) return;
    std::string id = SignIn::MakeUpID();
    for (const int place : {8, 13, 18, 23}) id.insert(place, "-");
    Preferences::Set(Constants::PREFS_ANALYTICS_ACQUIRE_INTERSTITIAL_ADVERT, id);
    AnalyticsLogger::LogEvent("interstitialadvert-load", {{"advertsession", id}});
    network->load(Advert::Interstitial);
}

bool ShowInterstitialIfDue() {
    if (!isInterstitialDue() || !isReady(Advert::Interstitial)) return false;
    history.nothingShownYet = false;
    history.sawAdLastMatch = history.justWatchedInterstitial = true;
    Start(show(Advert::Interstitial, [](AdvertEnd end) {
        if (end == AdvertEnd::Failed) return AnalyticsLogger::LogEvent("adInt_failed");
        AnalyticsLogger::LogEvent("adIntAd_watched", whereWatched());
    }));
    return true;
}

void CountPlayedMatch() {
    ++history.matchesPlayed;
}

} // namespace AdsController
