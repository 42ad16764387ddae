// Under which names the device remembers what the person chose and did.
#pragma once

namespace Constants {
// The account
constexpr const char* PREFS_LOCAL_PLATFORM_CID = "prefscid";
constexpr const char* PREFS_LOCAL_PLATFORM_USERNAME = "prefusername";
constexpr const char* PREFS_DOB_MONTH = "prefsdobmonth1";
constexpr const char* PREFS_DOB_YEAR = "prefsdobyear1";
constexpr const char* HAS_ACCEPTED_TARGETTED_ADS = "hasacceptedtargetedadsnew";
constexpr const char* PREFS_LOGIN_ATTEMPT_DECLINED = "prefsloginattemptdeclined";
constexpr const char* PREFS_CURRENCY = "prefcurrency";

// How a match is shown
constexpr const char* PREFS_HIGHLIGHT_MODE = "HighlightMode_1.0.5";
constexpr const char* PREFS_LAST_HIGHLIGHT_MODE = "LastHighlightMode_1.0.5";
constexpr const char* PREFS_MATCH_SPEED = "MatchSpeed";
constexpr const char* PREFS_LAST_MATCH_SPEED = "LastMatchSpeed";
constexpr const char* PREFS_MATCH_VIEW = "MatchViewSetting";
constexpr const char* PREFS_HIGHLIGHT_VIEW = "HighlightViewSetting";
constexpr const char* PREFS_REPLAYS_ENABLED = "ReplayEnabledSetting";
constexpr const char* PREFS_MATCH_CAMERA_MODE = "MatchCameraModeSetting";
constexpr const char* PREFS_MATCH_QUICK_GOALS = "MatchQuickGoals";
constexpr const char* PREFS_MATCH_QUICK_REPLAYS = "MatchQuickReplays";

// Purchases and adverts
constexpr const char* PREFS_DEVICE = "device"; // tells it from others of the same person
constexpr const char* PREFS_MATCHES_WITHOUT_REWARD_AD = "matcheswithoutrewardad";
constexpr const char* PREFS_REWARD_ADS_WATCHED = "rewardadswatched";
constexpr const char* PREFS_ANALYTICS_ACQUIRE_INTERSTITIAL_ADVERT = "analyticsAcquireInterstitialAdvert";

// Counters, and what is told once
constexpr const char* PREFS_SESSIONS = "sessions";
constexpr const char* PREFS_GAMES_PLAYED = "gamesplayed";
constexpr const char* PREFS_ANALYTICS_MATCH_COMPLETE = "prefanalyticsmatchcomplete";
constexpr const char* PREFS_ANALYTICS_VISITED_FACILITIES = "prefanalyticsvisitedfacilities";
constexpr const char* PREFS_ANALYTICS_RUN_TRAINING = "prefanalyticsruntraining";
constexpr const char* PREFS_ANALYTICS_RUN_SCOUT = "prefanalyticsrunscout";

// Asking for a rating
constexpr const char* RATE_REMIND_LIMIT_KEY = "RATE_REMIND_LIMIT";
} // namespace Constants
