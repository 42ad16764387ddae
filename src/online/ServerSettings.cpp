#include "online/ServerSettings.h"

#include "core/DateText.h"
#include "core/Translation.h"
#include "core/UnixTime.h"
#include "game/ModalController.h"
#include "online/CustomerDataController.h"
#include "platform/Json.h"
#include "platform/Log.h"

#include <fmt/format.h>

using Translation::GetText;

namespace {

SettingsContainer settings;
bool hasShownUpcomingMaintenence = false;

} // namespace

// A switch that can't be read locks nobody out: all stay as they are.
void ServerSettings::Read(const json::Value& metadata) {
    try {
        for (const char* name : {"Settings", "SettingsContainer"}) { // servers call them either
            if (const json::Value* received = json::find(metadata, name))
                settings = json::read<SettingsContainer>(*received);
        }
    } catch (const json::Mismatch& mismatch) {
        Debug::LogException("The server's settings", mismatch);
    }
}

const SettingsContainer& ServerSettings::Get() {
    return settings;
}

bool ServerSettings::IsStartingNewSavesBlocked() {
    return (settings.GameAccess & 1) != 0;
}
bool ServerSettings::IsLoadingSavesBlocked() {
    return (settings.GameAccess & 2) != 0;
}
bool ServerSettings::AlwaysAppStore() {
    return settings.RateAppModeNew == "AlwaysAppStore";
}

bool ServerSettings::ShouldShowUpcomingMaintenance(std::int64_t time) {
    if (hasShownUpcomingMaintenence) return false;
    return settings.MaintenanceMode || FromUnixTime(time) > CustomerDataController::ServerTime();
}

void ServerSettings::TellAboutMaintenance() {
    if (!ShouldShowUpcomingMaintenance(settings.ScheduledMaintenanceDate)) return;
    hasShownUpcomingMaintenence = true;
    std::string text = GetText("maintenance-warning-2");
    if (settings.ScheduledMaintenanceDate > 0) {
        const DateTime start = FromUnixTime(settings.ScheduledMaintenanceDate);
        text = GetText("maintenance-warning-1",
                       {{"date", Helpers::GetDateInWords(start)}, {"time", Helpers::FormatTimeOnly(start)}})
               + "\n\n" + text;
    }
    ModalController::ShowTextModal(GetText("scheduled-maintenance"), text);
}
