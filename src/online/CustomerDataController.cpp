#include "online/CustomerDataController.h"

#include "club/JobApplicationManager.h"
#include "club/ManagedClubProfile.h"
#include "core/Languages.h"
#include "core/Limits.h"
#include "core/Money.h"
#include "core/PreferenceKeys.h"
#include "core/ServiceConstants.h"
#include "core/ShopConstants.h"
#include "core/Text.h"
#include "core/Translation.h"
#include "core/UnixTime.h"
#include "core/Version.h"
#include "game/Game.h"
#include "game/UI.h"
#include "online/AnalyticsLogger.h"
#include "online/CustomerData.h"
#include "online/ServerRequest.h"
#include "online/ServerSettings.h"
#include "online/SignIn.h"
#include "online/SupportDesk.h"
#include "online/UnsavedChanges.h"
#include "persistence/SaveGame.h"
#include "platform/Device.h"
#include "platform/Preferences.h"
#include "platform/Routine.h"
#include "profile/ChallengeController.h"
#include "profile/UserManagerProfileController.h"
#include "ui/ModalStack.h"
#include "ui/Screen.h"
#include "ui/SocialMedia.h"
#include "ui/Stage.h"

#include <sys/utsname.h>

#include <algorithm>
#include <deque>
#include <utility>

using ServerRequest::Json;
using Translation::GetText;

namespace {

UserDataContainer account = {.Credits = 0, .Boosts = 0}; // until the server has answered
std::optional<MetaDataContainer> metadata;

// The manager's profile as the server has it, for all that is known, and as it was in the last saves, of
// whichever device: an answer may be late, or lost.
Json savedProfile;
std::deque<Json> knownProfiles;
std::string SaveOf(const Json& profile) {
    return json::valueOr(profile, "SaveID", std::string());
}

// The server's profile has just arrived: what has changed here since goes on in it.
void AddUnsavedChanges(const Json& here) {
    Json& profile = account.UserManagerProfile;
    const auto known = std::ranges::find(knownProfiles, SaveOf(profile), SaveOf);
    const bool isKnown = known != knownProfiles.end(); // else another device has saved since
    const Json before = isKnown ? std::exchange(*known, profile) : savedProfile;
    if (!isKnown) knownProfiles.push_back(profile);
    savedProfile = profile;
    if (here != before) UnsavedChanges::Add(profile, before, here);
}

// The server's clock runs by the game's own: whoever changes that of his device gains nothing.
DateTime serverTime = DateTime::utcNow();
double serverTimeHeardAt = 0;

void takeOver(const Json& received) {
    auto read = json::read<MetaDataContainer>(received);
    ServerSettings::Read(received);
    if (read.OnetimeRewards.is_object()) ChallengeController::SetRewardsFromMetaData(read.OnetimeRewards);
    metadata = std::move(read);
    serverTime = metadata->ServerTime > 0 ? FromUnixTime(metadata->ServerTime) : DateTime::utcNow();
    serverTimeHeardAt = Scheduler::Time();
}

// A server without a list has nothing against any version.
bool IsValidApplicationVersion() {
    const std::vector<std::string> known = metadata ? metadata->Version.Android : std::vector<std::string>{};
    return known.empty() || std::ranges::count(known, GameVersion) > 0;
}

// To where the game comes from, or out of it
void showUpdateModal() {
    const std::string page = UI::AddressOf("game");
    const auto leave = [page] { page.empty() ? ui::quit() : void(Device::OpenAddress(page)); };
    ModalController::ShowOnlyConfirmModal(GetText("update-title"), GetText("update-message"),
                                          GetText(page.empty() ? "exit" : "update-button"), leave);
}

void fetchRecord(const std::function<void()>& whenFetched) {
    ServerRequest::Post("RetrieveUserData", Json::object(), [whenFetched](const Json& reply) {
        if (!ServerRequest::Succeeded(reply))
            return ServerRequest::ShowRetryError(
                [whenFetched] { CustomerDataController::GetCustomerData(whenFetched); });
        CustomerDataController::UpdateCustomerData(reply);
        AnalyticsLogger::SetUser(SignIn::CurrentUser().id);
        IsValidApplicationVersion() ? whenFetched() : showUpdateModal();
    });
}

std::string deviceCountry() {
    const std::string locale = Culture::DeviceLocale();
    return locale.substr(locale.find('-') + 1);
}

// Of somebody who plays for the first time. He has a day to take the first special offer, and gets the next
// one after three.
Json freshUserProfile() {
    const DateTime now = CustomerDataController::ServerTime();
    constexpr int ChooseDataPack = 2;
    return {{"SpecialOfferExpiryTime", ToUnixTime(now.addDays(3))},
            {"SpecialOfferEndTime", ToUnixTime(now.addDays(1))},
            {"SpecialOfferType", Constants::PRODUCT_ID_STARTER_1},
            {"BaseManagerType", ManagerType::Unselected},
            {"ManagerXP", 0},
            {"DataPackHolder", {{"ForceDataPackChange", ChooseDataPack}}}};
}

void readBalances(const Json& reply) {
    const Json left = json::valueOr(reply, "updatedvalues", Json());
    account.Credits = json::valueOr(left, "Credits", account.Credits);
    account.Boosts = json::valueOr(left, "Boosts", account.Boosts);
}

struct Place {
    int slot = SaveGame::currentSlot;
    int career = Game::instance ? Game::instance->Seed : 0;
    short club = Game::GetCurrentUserClubID();
    bool operator==(const Place&) const = default;
};

// Its number is saved together with what it has bought.
void Remember(const Payment& payment, CustomerDataController::Buyer buyer) {
    if (payment.Number == 0) return;
    if (buyer == CustomerDataController::Buyer::Manager)
        CustomerDataController::GetUserManagerProfile()["LastPurchase"] = payment.Number;
    else if (Game::instance)
        Game::instance->ManagedClubProfile->ShopDeliveries.push_back(payment.Number);
}

void sendProfile(const Json& addition, const std::function<void(const Json& reply)>& whenSaved,
                 const std::function<void()>& again) {
    Json& profile = CustomerDataController::GetUserManagerProfile();
    profile["ManagerPoints"] = UserManagerProfileController::GetManagerPoints();
    profile["AdvertisingID"] = ""; // a desktop has none
    profile["CustomerDeviceData"] = CustomerDataController::DeviceData();
    profile["SaveID"] = SignIn::MakeUpID();
    knownProfiles.push_back(profile);
    constexpr std::size_t Remembered = 10;
    while (knownProfiles.size() > Remembered) knownProfiles.pop_front();
    Json body = {{"userprofile", profile.dump(2)}};
    body.update(addition);
    const auto hear = [=, sent = profile](const Json& reply) {
        if (!ServerRequest::Succeeded(reply)) return ServerRequest::ShowRetryError(again);
        savedProfile = sent;
        whenSaved(reply);
    };
    ServerRequest::Post("SaveUserManagerProfile", body, hear, again);
}

// The server keeps what comes last: what another device has saved there goes along.
void postProfile(const Json& addition, const std::function<void(const Json& reply)>& whenSaved) {
    const auto again = [=] { postProfile(addition, whenSaved); }; // as it is by then
    const auto hear = [=](const Json& reply) {
        if (!ServerRequest::Succeeded(reply)) return ServerRequest::ShowRetryError(again);
        const Json& user = reply.at("userdata");
        account.ManagerPoints = json::valueOr(user, "ManagerPoints", account.ManagerPoints);
        if (const Json saved = json::valueOr(user, "UserManagerProfile", Json()); saved.is_object())
            AddUnsavedChanges(std::exchange(account.UserManagerProfile, saved));
        UserManagerProfileController::ReadProfile();
        sendProfile(addition, whenSaved, again);
    };
    ServerRequest::Post("RetrieveUserData", Json::object(), hear, again);
}

// What the account knows of the person holds on this device, too.
void FirstGameLaunchSetUp() {
    if (!Preferences::Has(Constants::PREFS_DEVICE))
        Preferences::Set(Constants::PREFS_DEVICE, SignIn::MakeUpID());
    Json& profile = CustomerDataController::GetUserManagerProfile();
    if (json::valueOr(profile, "RewardVideoFreePackDate", std::int64_t{}) < 1)
        profile["RewardVideoFreePackDate"] = ToUnixTime(CustomerDataController::ServerTime());
    if (account.FreePackDate < 1) account.FreePackDate = ToUnixTime(CustomerDataController::ServerTime());
    const std::string name = CustomerDataController::GetManagerName();
    if (CountLetters(name) > Constants::MANAGER_NAME_SIZE_LIMIT)
        profile["ManagerName"] = FirstLetters(name, Constants::MANAGER_NAME_SIZE_LIMIT);
    Helpers::SetCurrency(deviceCountry());
}

} // namespace

void CustomerDataController::GetCustomerData(std::function<void()> whenFetched) {
    ServerRequest::Post("AuthenticateFirebaseUser", Json::object(), [whenFetched](const Json& reply) {
        if (!ServerRequest::Succeeded(reply))
            return ServerRequest::ShowRetryError([whenFetched] { GetCustomerData(whenFetched); });
        fetchRecord(whenFetched);
    });
}

// All or nothing: one entry that can't be read leaves the account as it was.
void CustomerDataController::UpdateCustomerData(const Json& reply) {
    auto received = json::read<UserDataContainer>(reply.at("userdata"));
    takeOver(reply.at("metadata"));
    const Json here = account.UserManagerProfile;
    const bool isHis = here.is_object() && received.RegistrationDate == account.RegistrationDate;
    const bool hasSaved = received.UserManagerProfile.is_object();
    if (!hasSaved) received.UserManagerProfile = isHis ? here : freshUserProfile();
    if (!isHis) knownProfiles.clear(); // somebody else was here
    account = std::move(received);
    FirstGameLaunchSetUp();
    if (isHis && hasSaved)
        AddUnsavedChanges(here);
    else
        savedProfile = account.UserManagerProfile;
    // Also where the server doesn't know yet what he has chosen
    const bool accepted = json::valueOr(account.UserManagerProfile, "HasAcceptedTargetedAds", false);
    Preferences::Set(Constants::HAS_ACCEPTED_TARGETTED_ADS, accepted ? "1" : "0");
    UserManagerProfileController::ReadProfile();
}

void CustomerDataController::UpdateMetaData(const Json& received) {
    if (metadata && json::find(received, "ServerTime")) takeOver(received);
}

void CustomerDataController::TellAboutUpdate() {
    if (!IsValidApplicationVersion()) showUpdateModal();
}

const UserDataContainer& CustomerDataController::GetUserData() {
    return account;
}
const MetaDataContainer& CustomerDataController::GetMetaData() {
    static const MetaDataContainer usual;
    return metadata ? *metadata : usual;
}

std::optional<ErrorSettings> CustomerDataController::GetErrorSettings() {
    return metadata ? std::optional(metadata->ErrorSettings) : std::nullopt;
}

InGameItemsContainer CustomerDataController::GetInGameItems() {
    return metadata ? metadata->InGameItems : InGameItemsContainer{};
}

int CustomerDataController::GetUserCurCreditAmount() {
    return std::max(account.Credits, 0);
}
int CustomerDataController::GetCurUserBoostAmount() {
    return std::max(account.Boosts, 0);
}
void CustomerDataController::SetCreditAmount(int credits) {
    account.Credits = credits;
}
void CustomerDataController::SetCurUserBoostAmount(int boosts) {
    account.Boosts = boosts;
}
void CustomerDataController::AddPendingCash(const PendingCash& cash) {
    account.PendingCash.push_back(cash);
}
void CustomerDataController::SetManagerLevel(int level) {
    account.ManagerLevel = level;
}
int CustomerDataController::GetManagerLevel() {
    return account.ManagerLevel;
}
int CustomerDataController::GetObtainedManagerPoints() {
    return account.ManagerPoints;
}
int CustomerDataController::GetSaveSlots() {
    return std::clamp(account.SaveSlots, 1, Limits::SaveSlots); // his first career is always his
}
bool CustomerDataController::CanChooseSaveSlot() {
    return account.SaveSlots > 0;
}
int CustomerDataController::GetNumUnreadSupportMsgs() {
    const int replies = SupportDesk::IsBetaEdition() ? 0 : account.numSupportMsgs; // it has no place for them
    return replies + (GetRepairedSave() ? 1 : 0);
}
const RepairedSaveData* CustomerDataController::GetRepairedSave() {
    return account.RepairedSave.SaveFileName.empty() ? nullptr : &account.RepairedSave;
}
void CustomerDataController::RepairedSaveWasReturned() {
    account.RepairedSave = {};
    ServerRequest::Post("ConfirmRepairedSave", Json::object(), [](const Json&) {});
}

void CustomerDataController::SupportMessagesWereRead() {
    account.numSupportMsgs = 0;
}

Json CustomerDataController::DeviceData() {
    utsname system{};
    uname(&system);
    const std::string language = Translation::GetJsonLanguageCodeFromSystemLanguage(Culture::DeviceLocale());
    return {
        {"Platform", "Desktop"},          {"Language", Helpers::GetLanguageNameFromLocale(language)},
        {"CountryCode", deviceCountry()}, {"AppVersion", GameVersion},
        {"DeviceName", system.machine},   {"DeviceOS", std::string(system.sysname) + " " + system.release}};
}

bool CustomerDataController::HasVip() {
    return HasGoldVip() || HasVipLite();
}
bool CustomerDataController::HasVipLite() {
    return std::ranges::count(account.PurchasedShopItems, Constants::PRODUCT_ID_VIP_Light,
                              &PurchasedShopItem::PurchasedItemID)
           > 0;
}
bool CustomerDataController::HasGoldVip() {
    return account.VIP;
}
double CustomerDataController::CurUserSpentAmount() {
    return std::max(account.PurchaseTotal, 0.0);
}
double CustomerDataController::GetMoneySpentInPastTime(int days) {
    const DateTime now = ServerTime();
    double sum = 0;
    for (const PurchasedShopItem& purchase : account.PurchasedShopItems) {
        const DateTime when = FromUnixTime(purchase.PurchaseDate);
        if (now.addDays(-days) <= when && when <= now) sum += purchase.RealWorldValue;
    }
    return sum;
}

std::string CustomerDataController::GetSpecialOfferType() {
    return json::valueOr(GetUserManagerProfile(), "SpecialOfferType", std::string());
}
DateTime CustomerDataController::GetSpecialOfferEndTime() {
    Json& profile = GetUserManagerProfile();
    if (json::valueOr(profile, "SpecialOfferEndTime", std::int64_t{}) < 1)
        profile["SpecialOfferEndTime"] = ToUnixTime(ServerTime().addDays(1));
    return FromUnixTime(json::valueOr(profile, "SpecialOfferEndTime", std::int64_t{}));
}
bool CustomerDataController::HasBoughtCurrentSpecialOffer() {
    const std::string offer = GetSpecialOfferType();
    const DateTime end = GetSpecialOfferEndTime();
    return std::ranges::any_of(account.PurchasedShopItems, [&](const PurchasedShopItem& item) {
        const DateTime when = FromUnixTime(item.PurchaseDate);
        return item.PurchasedItemID == offer && end.addDays(-1) <= when && when <= end;
    });
}
// The more somebody has spent, the larger the bundle.
void CustomerDataController::SpecialofferSetLogic() {
    Json& profile = GetUserManagerProfile();
    const DateTime now = ServerTime();
    if (json::valueOr(profile, "SpecialOfferExpiryTime", std::int64_t{}) > ToUnixTime(now)) return;
    const double spent = CurUserSpentAmount();
    profile["SpecialOfferType"] = spent <= 0    ? Constants::PRODUCT_ID_BUNDLE_1_0
                                  : spent <= 5  ? Constants::PRODUCT_ID_BUNDLE_2_0
                                  : spent <= 15 ? Constants::PRODUCT_ID_BUNDLE_3_0
                                                : Constants::PRODUCT_ID_BUNDLE_4_0;
    profile["SpecialOfferEndTime"] = ToUnixTime(now.addDays(1));
    profile["SpecialOfferExpiryTime"] = ToUnixTime(now.addDays(3));
    SaveUserManagerProfile();
}

DateTime CustomerDataController::GetFreePackEndTime() {
    return FromUnixTime(account.FreePackDate);
}
bool CustomerDataController::HasFreePacks() {
    return account.FreePackDate > 0;
}
void CustomerDataController::UpdateFreePackTime(std::int64_t next) {
    account.FreePackDate = next;
}
void CustomerDataController::SetNewFreePackRewardVideoDate(
    const Json& reward, const std::function<void(const Json& reply)>& whenSaved) {
    GetUserManagerProfile()["RewardVideoFreePackDate"] = ToUnixTime(ServerTime());
    postProfile({{"videopack", reward}, {"career", BuyingCareer()}}, whenSaved);
}
bool CustomerDataController::CanClaimRewardVideoPack() {
    constexpr std::int64_t wait = Constants::FreePackWaitTimeHours * 3'600'000LL;
    const auto last = json::valueOr(GetUserManagerProfile(), "RewardVideoFreePackDate", std::int64_t{});
    return last < account.FreePackDate - wait;
}

void CustomerDataController::CountDailyLogin() {
    account.ClaimedDates.push_back(ToUnixTime(ServerTime()));
    ++account.ClaimedDays;
    account.NextAvailableDailyLoginReward = ToUnixTime(ServerTime().date().addDays(1));
}

DateTime CustomerDataController::RegistrationDate() {
    return FromUnixTime(account.RegistrationDate);
}
DateTime CustomerDataController::ServerTime() {
    return serverTime + TimeSpan::fromSeconds(Scheduler::Time() - serverTimeHeardAt);
}

Json& CustomerDataController::GetUserManagerProfile() {
    Json& profile = account.UserManagerProfile;
    if (!profile.is_object()) profile = Json::object();
    return profile;
}

void CustomerDataController::SaveUserManagerProfile(std::function<void()> whenSaved) {
    postProfile(Json::object(), [whenSaved = std::move(whenSaved)](const Json&) {
        if (whenSaved) whenSaved();
    });
}

std::string CustomerDataController::GetManagerName() {
    return json::valueOr(GetUserManagerProfile(), "ManagerName", std::string());
}

bool CustomerDataController::IsValidName(const std::string& name) {
    constexpr int Shortest = 3;
    const int length = CountLetters(name);
    return !IsBlank(name) && !HasEmoji(name) && length >= Shortest
           && length <= Constants::MANAGER_NAME_SIZE_LIMIT;
}

void CustomerDataController::ChangeManagerName(const std::string& name) {
    GetUserManagerProfile()["ManagerName"] = name;
    SaveUserManagerProfile();
}

void CustomerDataController::ConsumeItem(int boosts, int credits, std::function<void()> whenTaken,
                                         const Dictionary<std::string, std::string>& whatFor, Buyer buyer) {
    if (credits > GetUserCurCreditAmount()) return ShowNotEnoughModal(true);
    if (boosts > GetCurUserBoostAmount()) return ShowNotEnoughModal(false);
    Json items = Json::object();
    if (credits > 0) items["Credits"] = credits;
    if (boosts > 0) items["Boosts"] = boosts;
    const Place place;
    Json body = {{"items", items.dump(2)}, {"career", buyer == Buyer::Career ? BuyingCareer() : ""}};
    if (!whatFor.empty()) body["callback"] = json::write(whatFor).dump(2);
    UI::ShowGenericLoading();
    const auto deliver = [=, whenTaken = std::move(whenTaken)](const Json& reply) {
        if (!ServerRequest::Succeeded(reply)) return ShowNotEnoughModal(credits > 0);
        readBalances(reply);
        const auto payment = json::valueOr(reply, "payment", Payment{});
        if (payment.Number > 0) account.Payments.push_back(payment);
        if (Place() != place) return ReturnPayments({payment.Number});
        Remember(payment, buyer);
        whenTaken();
        buyer == Buyer::Career ? SaveGame::SaveData() : SaveUserManagerProfile();
        UI::UpdateTopBar();
    };
    ServerRequest::Post("ConsumeItems", body, deliver);
}

std::string CustomerDataController::BuyingCareer() {
    return SaveGame::GetSaveUID() + "@" + Preferences::GetString(Constants::PREFS_DEVICE);
}

void CustomerDataController::PurchasesAreSaved(const std::vector<SaveMetadata>& saves) {
    std::vector<std::int64_t> safe;
    const auto isSafe = [&](const auto& purchase) {
        const auto has = [&](const SaveMetadata& save) {
            return std::ranges::count(save.Purchases, purchase.Number) > 0;
        };
        if (saves.empty() || !std::ranges::all_of(saves, has)) return false;
        safe.push_back(purchase.Number);
        return true;
    };
    std::erase_if(account.PendingCash, isSafe);
    std::erase_if(account.Payments, isSafe);
    if (!safe.empty()) ServerRequest::PostSilently("ConfirmDelivery", {{"purchases", safe}});
}

void CustomerDataController::ReturnPayments(const std::vector<std::int64_t>& payments) {
    std::erase_if(account.Payments,
                  [&](const Payment& payment) { return std::ranges::count(payments, payment.Number) > 0; });
    ServerRequest::Post("ReturnPayments", {{"purchases", payments}}, [](const Json& reply) {
        readBalances(reply);
        UI::UpdateTopBar();
    });
}

void CustomerDataController::ShowNotEnoughModal(bool isCredits) {
    const std::string text = GetText(isCredits ? "not-enough-credits" : "not-enough-boosts");
    ui::Element& dialog =
        ModalController::DisplayModal("dialogs/Confirm", GetText(isCredits ? "credits" : "boosts"));
    dialog["ModalText"].text(text);
    dialog["CancelBtn"].text(GetText("cancel")).onClick(ModalController::CloseModal);
    ui::Element& toShop = dialog["ConfirmBtn"].text(GetText("go-to-shop"));
    if (Game::GetCurrentUserClub() && !JobApplicationManager::NeedsJob())
        LeadsTo(toShop, isCredits ? Constants::CREDITS_SCREEN : Constants::BOOSTS_SCREEN);
    else
        toShop.onClick([] {
            ModalController::CloseModal();
            ModalController::ShowCreditPacksModal();
        });
}
