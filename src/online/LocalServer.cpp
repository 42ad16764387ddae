#include "online/LocalServer.h"

#include "core/Dictionary.h"
#include "core/UnixTime.h"
#include "core/Version.h"
#include "online/CustomerData.h"
#include "online/LocalCloud.h"
#include "online/LocalPacks.h"
#include "online/LocalRewards.h"
#include "online/LocalShop.h"
#include "online/LocalSupport.h"
#include "platform/Files.h"
#include "platform/Json.h"
#include "platform/KeptFile.h"
#include "platform/Log.h"

#include <fmt/format.h>
#include <openssl/sha.h>

#include <algorithm>
#include <deque>
#include <filesystem>

namespace LocalServer {

namespace {
using Json = nlohmann::ordered_json;

std::int64_t now() {
    return ToUnixTime(DateTime::utcNow());
}

std::string user; // who asks

Json newAccount() {
    return {{"Credits", 100},
            {"Boosts", 5},
            {"ManagerLevel", 1},
            {"ManagerPoints", 0},
            {"SaveSlots", 10},
            {"VIP", "false"},
            {"ReleaseRewardClaimed", "false"},
            {"DailyLoginReset", "false"},
            {"FreePackDate", now()},
            {"RegistrationDate", now()},
            {"PurchaseTotal", 0},
            {"PurchasedShopItems", Json::array()}};
}

void writeAccount(const Json& account) {
    KeptFile::Write(FileOf(user), account);
}

// Whether the game understands it.
bool fits(const std::string& key, const Json& value, const Json& fresh) {
    try {
        json::read<UserDataContainer>({{key, value}});
        return !fresh.contains(key) || value.is_number() == fresh[key].is_number();
    } catch (const json::Mismatch&) {
        return false;
    }
}

// What can't be read takes its first value again, and the damaged file is set aside. Entries that this
// version doesn't know stay for the one that does.
Json readAccount() {
    const Json stored = KeptFile::Read(FileOf(user));
    Json account = newAccount();
    bool isWhole = true;
    for (const auto& [key, value] : stored.items()) {
        const bool isReadable = fits(key, value, account);
        if (isReadable) account[key] = value;
        isWhole = isWhole && isReadable;
    }
    const bool wasAhead = LocalRewards::BringBackDates(account);
    if (isWhole && wasAhead) writeAccount(account);
    if (isWhole) return account;
    Debug::LogError("The account file is damaged; it is kept as account.broken.json");
    Files::SetAside(FileOf(user));
    writeAccount(account);
    return account;
}

const Json& adverts() {
    static const Json all = Json::parse(Files::ReadResource("ServerAdverts.json"));
    return all;
}

Json record(const Json& account) {
    Json metadata = LocalRewards::Tables(account);
    metadata["ErrorSettings"] = LocalSupport::ErrorLists();
    metadata["AdGlobalSettings"] = adverts().at("Pitch");
    metadata["Settings"].update(adverts().at("Promotions"));
    metadata["ServerTime"] = now();
    metadata["Version"] = {{"Android", {GameVersion}}};
    metadata["InGameItems"] = json::write(LocalShop::Catalogue());
    Json userdata = account;
    userdata.erase("Seal");
    if (const Json repaired = LocalSupport::RepairedSave(); !repaired.is_null())
        userdata["RepairedSave"] = repaired;
    return {{"success", true}, {"userdata", userdata}, {"metadata", metadata}};
}

Json balances(const Json& account) {
    return {{"Credits", account.value("Credits", 0)}, {"Boosts", account.value("Boosts", 0)}};
}

Json consumeItems(Json account, const Json& request) {
    const Json items = Json::parse(request.at("items").get<std::string>());
    const int credits = items.value("Credits", 0), boosts = items.value("Boosts", 0);
    const bool isPayable = credits >= 0 && boosts >= 0 && credits <= account.value("Credits", 0)
                           && boosts <= account.value("Boosts", 0);
    if (!isPayable) return {{"success", false}};
    const Json payment = LocalShop::Pay(account, credits, boosts, request.value("career", ""));
    writeAccount(account);
    return {{"success", true},
            {"updatedvalues", balances(account)},
            {"originalinput", {{"Credits", credits}, {"Boosts", boosts}}},
            {"payment", payment}};
}

std::vector<std::int64_t> numbersOf(const Json& request) {
    return request.at("purchases").get<std::vector<std::int64_t>>();
}

Json returnPayments(Json account, const Json& request) {
    LocalShop::ReturnPayments(account, numbersOf(request));
    writeAccount(account);
    return {{"success", true}, {"updatedvalues", balances(account)}};
}

// The whole account as it is after a purchase, and what has come in.
template <auto buy>
Json purchase(Json account, const Json& request) {
    const std::string product = request.value("productid", "");
    const Json added = buy(account, product, request.value("career", ""));
    if (added.empty()) return {{"success", false}};
    writeAccount(account);
    Json reply = record(account);
    reply["productid"] = product;
    reply["itemsadded"] = added;
    return reply;
}

Json confirmDelivery(Json account, const Json& request) {
    LocalShop::ConfirmDelivery(account, numbersOf(request));
    writeAccount(account);
    return {{"success", true}};
}

// A career knows its money by this number.
std::int64_t lastDelivery(const Json& account) {
    return json::valueOr(account, "LastDelivery", std::int64_t{});
}

Json saveProfile(Json account, const Json& request) {
    const bool hasVideoPack = request.contains("videopack") && LocalShop::IsVideoPackDue(account);
    const Json& profile = account["UserManagerProfile"] =
        Json::parse(request.at("userprofile").get<std::string>());
    LocalShop::ConfirmDelivery(account, {json::valueOr(profile, "LastPurchase", std::int64_t{})});
    if (hasVideoPack)
        LocalShop::Give(account, json::read<ShopContents>(request["videopack"]), request.value("career", ""));
    writeAccount(account);
    return {{"success", true}, {"delivery", lastDelivery(account)}};
}

// What he has spent on a level counts here, not what the request says.
Json levelUpManager(Json account, const Json& /*request*/) {
    const Json levels = Json::parse(Files::ReadResource("UserManagerLevelsJson.json")).at("Levels");
    const int level = account.at("ManagerLevel").get<int>() + 1;
    const auto row = levels.find(std::to_string(level));
    Json& profile = account["UserManagerProfile"];
    const int left =
        row == levels.end() ? -1 : profile.value("ManagerXP", 0) - row->at("XPRequired").get<int>();
    if (left < 0) return {{"success", false}};
    const Json& reward = row->at("LevelReward");
    for (const char* kind : {"ManagerPoints", "Credits", "Boosts"})
        account[kind] = account.value(kind, 0) + reward.at(kind).get<int>();
    profile["ManagerXP"] = left;
    account["ManagerLevel"] = level;
    writeAccount(account);
    return record(account);
}

// --- Rewards

Json giveFreePack(Json account, const Json& request) {
    const Json reward = LocalShop::OpenFreePack(account, request.value("career", ""));
    if (reward.empty()) return {{"success", false}};
    writeAccount(account);
    return {{"success", true},
            {"freepackdate", account["FreePackDate"]},
            {"reward", reward},
            {"delivery", lastDelivery(account)}};
}
Json claimDailyLogin(Json account, const Json& /*request*/) {
    const Json reward = LocalRewards::ClaimDailyLogin(account);
    if (reward.is_null()) return {{"success", false}};
    writeAccount(account);
    Json reply = record(account);
    if (!reward.empty()) reply["reward"] = reward;
    return reply;
}
Json giveReleaseDay(Json account, const Json& /*request*/) {
    if (LocalRewards::GiveReleaseDay(account).empty()) return {{"success", false}};
    writeAccount(account);
    return record(account);
}
Json giveIngameReward(Json account, const Json& request) {
    if (LocalRewards::GiveOnetime(account, request.value("rewardcode", "")).empty())
        return {{"success", false}};
    writeAccount(account);
    return record(account);
}

// --- Support

Json retrieveTicket(Json account, const Json& /*request*/) {
    account["numSupportMsgs"] = 0; // he reads them now
    writeAccount(account);
    return {{"success", true}, {"supporttickets", LocalSupport::Ticket(account)}};
}
Json createTicket(Json account, const Json& request) {
    LocalSupport::CreateTicket(account, request);
    writeAccount(account);
    return {{"success", true}};
}
Json sendReply(Json account, const Json& request) {
    const bool isHeard = LocalSupport::Reply(account, request);
    if (isHeard) writeAccount(account);
    return {{"success", isHeard}};
}
Json takeQuestion(Json account, const Json& request) {
    LocalSupport::TakeQuestion(account, request);
    writeAccount(account);
    return {{"success", true}};
}
Json confirmRepairedSave(Json /*account*/, const Json& /*request*/) {
    LocalSupport::RepairedSaveWasReturned();
    return {{"success", true}};
}
Json signUploads(Json /*account*/, const Json& request) {
    return {{"success", true}, {"s3urls", LocalSupport::SignUploads(request)}};
}
template <const char* const& kind>
Json keep(Json /*account*/, const Json& request) {
    LocalSupport::Keep(kind, request);
    return {{"success", true}};
}
constexpr const char* Crashes = "crashes";
constexpr const char* Feedback = "feedback";

// --- Name packs

Json listPacks(Json account, const Json& request) {
    return {{"success", true}, {"datapacks", LocalPacks::List(account, request.value("search", ""))}};
}
Json addPack(Json account, const Json& request) {
    const std::string fault = LocalPacks::Add(account, request);
    if (!fault.empty()) return {{"success", false}, {"error", fault}};
    writeAccount(account);
    return {{"success", true}};
}

// --- Copies of careers

Json listCopies(Json /*account*/, const Json& /*request*/) {
    return {{"success", true}, {"Slots", LocalCloud::List(user)}};
}
Json keepCopy(Json account, const Json& request) {
    return {{"success", LocalCloud::Keep(user, request, account.at("SaveSlots").get<int>())}};
}
Json fetchCopy(Json /*account*/, const Json& request) {
    Json copy = LocalCloud::Fetch(user, request.at("slotnum").get<int>());
    const bool isThere = !copy.is_null();
    copy["success"] = isThere;
    return copy;
}
Json deleteCopy(Json /*account*/, const Json& request) {
    LocalCloud::Delete(user, request.at("slotnum").get<int>());
    return {{"success", true}};
}

// What the account keeps of its owner's token: enough to know it again, too little to use it.
std::string sealOf(const Json& request) {
    const std::string token = request.value("token", "");
    unsigned char seal[SHA256_DIGEST_LENGTH];
    SHA256(reinterpret_cast<const unsigned char*>(token.data()), token.size(), seal);
    return fmt::format("{:02x}", fmt::join(seal, ""));
}

// An account comes into being when somebody first proves who he is, and from then on it is his alone.
Json authenticate(Json account, const Json& request) {
    const bool isSomebody = request.value("uid", "") != "" && request.value("token", "") != "";
    if (isSomebody && !account.contains("Seal")) {
        account["Uid"] = user;
        account["Seal"] = sealOf(request);
        writeAccount(account);
    }
    return {{"success", isSomebody}};
}
bool isOwner(const Json& account, const Json& request) {
    const auto seal = json::valueOr(account, "Seal", std::string());
    return seal.empty() || seal == sealOf(request);
}

Json retrieveNews(const Json& /*account*/, const Json& request) {
    std::string file = fmt::format("News_{}.json", request.value("lang", ""));
    if (!Files::FindResource(file)) file = "News_en_EN.json";
    return {{"success", true}, {"newsdata", Json::parse(Files::ReadResource(file)).at("newsdata")}};
}

const Dictionary<std::string, Json (*)(Json account, const Json& request)> Operations = {
    {"AuthenticateFirebaseUser", authenticate},
    {"RetrieveUserData", [](Json account, const Json&) { return record(account); }},
    {"SaveUserManagerProfile", saveProfile},
    {"LevelUpManager", levelUpManager},
    {"ConsumeItems", consumeItems},
    {"ReturnPayments", returnPayments},
    {"BuyNonIapItems", purchase<LocalShop::BuyForCredits>},
    {"PurchaseProduct", purchase<LocalShop::BuyForMoney>},
    {"GiveFreePack", giveFreePack},
    {"ListOffers",
     [](Json account, const Json&) {
         return Json{{"success", true}, {"offers", LocalShop::ListOffers(account)}};
     }},
    {"TakeOffer", purchase<LocalShop::TakeOffer>},
    {"ConfirmDelivery", confirmDelivery},
    {"ClaimDailyLoginReward", claimDailyLogin},
    {"GiveReleaseDayRewards", giveReleaseDay},
    {"GiveIngameReward", giveIngameReward},
    {"RetrieveSupportTickets", retrieveTicket},
    {"CreateSupportTicket", createTicket},
    {"SendReply", sendReply},
    {"getFAQInitialData",
     [](Json, const Json&) {
         return Json{{"success", true}, {"faqData", LocalSupport::Questions()}};
     }},
    {"sendSupportMessage", takeQuestion},
    {"ConfirmRepairedSave", confirmRepairedSave},
    {"GetS3SignedURL", signUploads},
    {"v1/RetrieveDatapackList", listPacks},
    {"v1/SearchDatapacks", listPacks},
    {"CreateDatapackURL", addPack},
    {"getcloudmeta", listCopies},
    {"uploadCloudSlot", keepCopy},
    {"downloadCloudSlot", fetchCopy},
    {"deleteCloudSlot", deleteCopy},
    {"CreateCrashReport", keep<Crashes>},
    {"SubmitFeedback", keep<Feedback>},
    {"RetrieveNewsfeedByLanguage",
     [](Json account, const Json& request) { return retrieveNews(account, request); }},
};
} // namespace

std::filesystem::path FileOf(const std::string& owner) {
    const std::filesystem::path folder = Files::DataFolder(), first = folder / "account.json";
    const Json known = KeptFile::Read(first).value("Uid", Json());
    return !known.is_string() || known == owner ? first : folder / fmt::format("account-{}.json", owner);
}

nlohmann::ordered_json Answer(const std::string& operation, const nlohmann::ordered_json& request) {
    // What was done for a request isn't done again when it comes a second time: nobody pays twice because an
    // answer got lost.
    constexpr std::size_t Remembered = 20;
    static std::deque<std::pair<std::string, Json>> answered;
    user = Files::SafeName(request.value("uid", ""));
    const Json account = readAccount();
    if (!isOwner(account, request)) return {{"success", false}};
    const std::string id = request.value("requestid", "");
    const auto known = std::ranges::find(answered, id, &std::pair<std::string, Json>::first);
    if (!id.empty() && known != answered.end()) return known->second;

    const auto* answer = Operations.find(operation);
    Json reply = answer ? (*answer)(account, request) : Json{{"success", false}};
    if (request.contains("callback")) reply["callback"] = request["callback"];
    const bool isLarge = reply.contains("savedata"); // and nothing was done for it
    if (!isLarge) answered.emplace_back(id, reply);
    if (answered.size() > Remembered) answered.pop_front();
    return reply;
}

} // namespace LocalServer
