// What the game's server switches on and off for everybody. It comes with the account.
#pragma once

#include "online/Promotions.h"
#include "platform/Fields.h"

#include <nlohmann/json_fwd.hpp>

#include <cstdint>
#include <string>

struct SettingsContainer {
    std::string RateAppModeNew = "AlwaysAppStore";
    bool MaintenanceMode = false;
    std::int64_t ScheduledMaintenanceDate = 0; // these: milliseconds since 1970
    std::int64_t ReleaseDate = 0;
    std::int64_t GameAccess = 0; // 1 forbids new careers, 2 loading one; both may be set
    std::int64_t GameAccessPromoId = 0;
    std::vector<Promotion> PromoAdData;
    std::int64_t PromoAdValue = 0; // 2 shows one at the start, 4 when a career begins, anything else none
    FIELDS(RateAppModeNew, MaintenanceMode, ScheduledMaintenanceDate, ReleaseDate, GameAccess,
           GameAccessPromoId, PromoAdData, PromoAdValue)
};

namespace ServerSettings {
void Read(const nlohmann::ordered_json& metadata); // without settings: those that are there stay
const SettingsContainer& Get();

bool IsStartingNewSavesBlocked();
bool IsLoadingSavesBlocked();
bool AlwaysAppStore(); // who is asked for a rating goes straight to the store

// Whether the person should hear of a maintenance: once in each run of the game.
bool ShouldShowUpcomingMaintenance(std::int64_t time);
void TellAboutMaintenance();
} // namespace ServerSettings
