#include "online/CustomerDataController.h"

#include "core/Money.h"
#include "core/PreferenceKeys.h"
#include "core/ServiceConstants.h"
#include "core/ShopConstants.h"
#include "core/Text.h"
#include "core/Translation.h"
#include "core/Version.h"
#include "online/AnalyticsLogger.h"
#include "online/ServerRequest.h"
#include "online/ServerSettings.h"
#include "platform/Json.h"
#include "platform/Preferences.h"
#include "profile/UserManagerProfileController.h"
#include "ui/ModalStack.h"
#include "ui/Screen.h"
#include "ui/Stage.h"
#include "ui/UI.h"

#include <sys/utsname.h>

#include <algorithm>

using ServerRequest::Json;

namespace {

Json userdata = Json::object(); // as the server knows it
Json metadata = Json::object();
TimeSpan serverAhead; // of this device's clock

DateTime FromMilliseconds(std::int64_t sinceEpoch) {
    return DateTime(1970, 1, 1) + TimeSpan{sinceEpoch * 10'000};
}

// Some servers send flags as texts.
bool Flag(const Json& from, const char* key) {
    const Json value = from.value(key, Json(false));
    if (value.is_boolean()) return value.get<bool>();
    const std::string text = ToLower(value.get<std::string>());
    if (text != "true" && text != "false")
        throw std::runtime_error(std::string(key) + " is neither yes nor no");
    return text == "true";
}

std::vector<PurchasedShopItem> Purchases(const Json& account = userdata) {
    return json::read<std::vector<PurchasedShopItem>>(account.value("PurchasedShopItems", Json()));
}

// Throws when an entry isn't what it should be: better no account than half of one.
void Check(const Json& received) {
    for (const char* number : {"Credits", "Boosts", "ManagerLevel", "SaveSlots", "RegistrationDate",
                               "PurchaseTotal", "numSupportMsgs"})
        received.value(number, std::int64_t{});
    Flag(received, "VIP");
    Purchases(received);
}

bool IsValidApplicationVersion() {
    const Json accepted = metadata.value("Version", Json::object()).value("Android", Json::array());
    return std::ranges::count(accepted, Json(GameVersion)) > 0;
}

void ShowUpdateModal() {
    using Translation::GetText;
    ui::Element& dialog = ModalController::DisplayModal("dialogs/Confirm", GetText("update-title"));
    ModalController::Unclosable(dialog);
    dialog["ModalText"].text(GetText("update-message"));
    dialog["CancelBtn"].shown(false);
    dialog["ConfirmBtn"].text(GetText("exit")).onClick(ui::quit);
}

void FetchRecord(const std::function<void()>& whenFetched) {
    ServerRequest::Post("RetrieveUserData", Json::object(), [whenFetched](const Json& reply) {
        if (!ServerRequest::Succeeded(reply))
            return ServerRequest::ShowRetryError(
                [whenFetched] { CustomerDataController::GetCustomerData(whenFetched); });
        CustomerDataController::UpdateCustomerData(reply);
        IsValidApplicationVersion() ? whenFetched() : ShowUpdateModal();
    });
}

std::string DeviceCountry() {
    const std::string locale = Culture::DeviceLocale();
    return locale.substr(locale.find('-') + 1);
}

Json DeviceData() {
    utsname system{};
    uname(&system);
    return {
        {"Platform", "Desktop"},          {"Language", Translation::Language()},
        {"CountryCode", DeviceCountry()}, {"AppVersion", GameVersion},
        {"DeviceName", system.machine},   {"DeviceOS", std::string(system.sysname) + " " + system.release}};
}

// What the account knows of the person holds on this device, too.
void FirstGameLaunchSetUp() {
    const Json accepted =
        CustomerDataController::GetUserManagerProfile().value("HasAcceptedTargetedAds", Json());
    if (accepted.is_string())
        Preferences::Set(Constants::HAS_ACCEPTED_TARGETTED_ADS, accepted == "true" ? "1" : "0");
    Helpers::SetCurrency(DeviceCountry());
}

} // namespace

void CustomerDataController::GetCustomerData(std::function<void()> whenFetched) {
    ServerRequest::Post("AuthenticateFirebaseUser", Json::object(), [whenFetched](const Json& reply) {
        if (!ServerRequest::Succeeded(reply))
            return ServerRequest::ShowRetryError([whenFetched] { GetCustomerData(whenFetched); });
        AnalyticsLogger::LogEvent("login");
        FetchRecord(whenFetched);
    });
}

void CustomerDataController::UpdateCustomerData(const Json& reply) {
    const Json& received = reply.at("userdata");
    Check(received);
    reply.at("metadata").at("ServerTime").get<std::int64_t>();
    userdata = received;
    UpdateMetaData(reply.at("metadata"));
    UserManagerProfileController::ReadProfile();
    FirstGameLaunchSetUp();
}

void CustomerDataController::UpdateMetaData(const Json& received) {
    if (userdata.empty() || !received.contains("ServerTime")) return;
    metadata = received;
    ServerSettings::Read(metadata);
    serverAhead = FromMilliseconds(metadata.at("ServerTime").get<std::int64_t>()) - DateTime::utcNow();
}

std::optional<ErrorSettings> CustomerDataController::GetErrorSettings() {
    const Json* settings = json::find(metadata, "ErrorSettings");
    if (metadata.empty()) return std::nullopt;
    return settings ? json::read<ErrorSettings>(*settings) : ErrorSettings{};
}

InGameItemsContainer CustomerDataController::GetInGameItems() {
    const Json* items = json::find(metadata, "InGameItems");
    return items ? json::read<InGameItemsContainer>(*items) : InGameItemsContainer{};
}

int CustomerDataController::GetUserCurCreditAmount() {
    return std::max(userdata.value("Credits", 0), 0);
}
int CustomerDataController::GetCurUserBoostAmount() {
    return std::max(userdata.value("Boosts", 0), 0);
}
void CustomerDataController::SetCreditAmount(int credits) {
    userdata["Credits"] = credits;
}
void CustomerDataController::SetCurUserBoostAmount(int boosts) {
    userdata["Boosts"] = boosts;
}
int CustomerDataController::GetManagerLevel() {
    return userdata.value("ManagerLevel", 1);
}
int CustomerDataController::GetSaveSlots() {
    return userdata.value("SaveSlots", 1);
}
int CustomerDataController::GetNumUnreadSupportMsgs() {
    return userdata.value("numSupportMsgs", 0);
}

bool CustomerDataController::HasVip() {
    return HasGoldVip()
           || std::ranges::count(Purchases(), Constants::PRODUCT_ID_VIP_Light,
                                 &PurchasedShopItem::PurchasedItemID);
}
bool CustomerDataController::HasGoldVip() {
    return Flag(userdata, "VIP");
}
double CustomerDataController::CurUserSpentAmount() {
    return std::max(userdata.value("PurchaseTotal", 0.0), 0.0);
}
double CustomerDataController::GetMoneySpentInPastTime(int days) {
    const DateTime now = ServerTime();
    double sum = 0;
    for (const PurchasedShopItem& purchase : Purchases()) {
        const DateTime when = FromMilliseconds(purchase.PurchaseDate);
        if (now.addDays(-days) <= when && when <= now) sum += purchase.RealWorldValue;
    }
    return sum;
}

DateTime CustomerDataController::RegistrationDate() {
    return FromMilliseconds(userdata.value("RegistrationDate", std::int64_t{}));
}
DateTime CustomerDataController::ServerTime() {
    return DateTime::utcNow() + serverAhead;
}

Json& CustomerDataController::GetUserManagerProfile() {
    Json& profile = userdata["UserManagerProfile"];
    if (!profile.is_object()) profile = Json::object();
    return profile;
}

void CustomerDataController::SaveUserManagerProfile(std::function<void()> whenSaved) {
    Json& profile = GetUserManagerProfile();
    profile["CustomerDeviceData"] = DeviceData();
    ServerRequest::Post(
        "SaveUserManagerProfile", {{"userprofile", profile.dump(2)}}, [whenSaved](const Json& reply) {
            if (!ServerRequest::Succeeded(reply))
                return ServerRequest::ShowRetryError([whenSaved] { SaveUserManagerProfile(whenSaved); });
            if (whenSaved) whenSaved();
        });
}

std::string CustomerDataController::GetManagerName() {
    const Json name = GetUserManagerProfile().value("ManagerName", Json());
    return name.is_string() ? name.get<std::string>() : "";
}

bool CustomerDataController::IsValidName(const std::string& name) {
    constexpr int Shortest = 3;
    const int length = CountLetters(name);
    const bool isBlank = name.find_first_not_of(" \t") == std::string::npos;
    return !isBlank && length >= Shortest && length <= Constants::MANAGER_NAME_SIZE_LIMIT;
}

void CustomerDataController::ChangeManagerName(const std::string& name) {
    GetUserManagerProfile()["ManagerName"] = name;
    SaveUserManagerProfile();
}

void CustomerDataController::ConsumeItem(int boosts, int credits, std::function<void()> whenTaken) {
    if (credits > GetUserCurCreditAmount()) return ShowNotEnoughModal(true);
    if (boosts > GetCurUserBoostAmount()) return ShowNotEnoughModal(false);
    Json items = Json::object();
    if (credits > 0) items["Credits"] = credits;
    if (boosts > 0) items["Boosts"] = boosts;
    UI::ShowGenericLoading();
    ServerRequest::Post("ConsumeItems", {{"items", items.dump(2)}},
                        [whenTaken = std::move(whenTaken), credits](const Json& reply) {
                            if (!ServerRequest::Succeeded(reply)) return ShowNotEnoughModal(credits > 0);
                            SetCreditAmount(reply.at("updatedvalues").at("Credits"));
                            SetCurUserBoostAmount(reply.at("updatedvalues").at("Boosts"));
                            whenTaken();
                            UI::UpdateTopBar();
                        });
}

void CustomerDataController::ShowNotEnoughModal(bool isCredits) {
    using Translation::GetText;
    const std::string text = GetText(isCredits ? "not-enough-credits" : "not-enough-boosts");
    ui::Element& dialog =
        ModalController::DisplayModal("dialogs/Confirm", GetText(isCredits ? "credits" : "boosts"));
    dialog["ModalText"].text(text);
    dialog["CancelBtn"].text(GetText("cancel")).onClick(ModalController::CloseModal);
    LeadsTo(dialog["ConfirmBtn"].text(GetText("go-to-shop")),
            isCredits ? Constants::CREDITS_SCREEN : Constants::BOOSTS_SCREEN);
}
