#include "online/DailyLogin.h"

#include "core/PreferenceKeys.h"
#include "core/Translation.h"
#include "core/UnixTime.h"
#include "game/UI.h"
#include "online/CustomerData.h"
#include "online/CustomerDataController.h"
#include "online/ServerRequest.h"
#include "online/ServerSettings.h"
#include "platform/Preferences.h"
#include "shop/Shop.h"

using CustomerDataController::GetUserData;
using ServerRequest::Json;

bool DailyLogin::IsDue() {
    const DateTime next = FromUnixTime(GetUserData().NextAvailableDailyLoginReward);
    return Preferences::GetInt(Constants::PREFS_GAMES_PLAYED) >= 1
           && CustomerDataController::ServerTime() > next;
}

void DailyLogin::Claim(std::function<void(bool isRewarded)> whenAnswered) {
    const auto take = [whenAnswered = std::move(whenAnswered)](const Json& reply) {
        const bool isRewarded = ServerRequest::Succeeded(reply) && reply.contains("reward");
        if (isRewarded) Shop::TakeReward(reply["reward"]);
        if (ServerRequest::Succeeded(reply) && reply.contains("userdata"))
            CustomerDataController::UpdateCustomerData(reply);
        else if (isRewarded)
            CustomerDataController::CountDailyLogin();
        UI::UpdateTopBar();
        whenAnswered(isRewarded);
    };
    ServerRequest::Post("ClaimDailyLoginReward", Json::object(), take);
}

bool DailyLogin::IsReleaseRewardDue() {
    const DateTime over = FromUnixTime(ServerSettings::Get().ReleaseDate).addDays(3);
    return !GetUserData().ReleaseRewardClaimed && CustomerDataController::ServerTime() < over;
}

void DailyLogin::ClaimReleaseReward() {
    UI::ShowGenericLoading();
    ServerRequest::Post("GiveReleaseDayRewards", Json::object(), [](const Json& reply) {
        if (!ServerRequest::Succeeded(reply)) return UI::ShowToast(Translation::GetText("error-server"));
        CustomerDataController::UpdateCustomerData(reply);
    });
}
