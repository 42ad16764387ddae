#include "online/LocalServer.h"

#include "core/Dictionary.h"
#include "core/Version.h"
#include "platform/Files.h"
#include "platform/Json.h"

#include <fmt/format.h>

#include <chrono>
#include <filesystem>

namespace LocalServer {

namespace {
using Json = nlohmann::ordered_json;

std::int64_t now() { // milliseconds since 1970
    return std::chrono::duration_cast<std::chrono::milliseconds>(
               std::chrono::system_clock::now().time_since_epoch())
        .count();
}

std::filesystem::path accountFile() {
    return Files::DataFolder() / "account.json";
}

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
            {"PurchasedShopItems", Json::array()}};
}

Json readAccount() {
    const Json stored = json::readFile(accountFile());
    return stored.empty() ? newAccount() : stored;
}

void writeAccount(const Json& account) {
    Files::Write(accountFile(), account.dump(2));
}

Json record(const Json& account) {
    return {{"success", true},
            {"userdata", account},
            {"metadata", {{"ServerTime", now()}, {"Version", {{"Android", {GameVersion}}}}}}};
}

Json consumeItems(Json account, const Json& request) {
    const Json items = Json::parse(request.at("items").get<std::string>());
    Json updated, spent;
    for (const char* kind : {"Credits", "Boosts"}) {
        const int amount = items.value(kind, 0);
        const int left = account.value(kind, 0) - amount;
        if (amount < 0 || left < 0) return {{"success", false}};
        updated[kind] = account[kind] = left;
        spent[kind] = amount;
    }
    writeAccount(account);
    return {{"success", true}, {"updatedvalues", updated}, {"originalinput", spent}};
}

Json saveProfile(Json account, const Json& request) {
    account["UserManagerProfile"] = Json::parse(request.at("userprofile").get<std::string>());
    writeAccount(account);
    return {{"success", true}};
}

Json retrieveNews(const Json& /*account*/, const Json& request) {
    std::string file = fmt::format("News_{}.json", request.value("lang", ""));
    if (!Files::FindResource(file)) file = "News_en_EN.json";
    return {{"success", true}, {"newsdata", Json::parse(Files::ReadResource(file))}};
}

const Dictionary<std::string, Json (*)(Json account, const Json& request)> Operations = {
    {"RetrieveUserData", [](Json account, const Json&) { return writeAccount(account), record(account); }},
    {"SaveUserManagerProfile", saveProfile},
    {"ConsumeItems", consumeItems},
    {"RetrieveNewsfeedByLanguage",
     [](Json account, const Json& request) { return retrieveNews(account, request); }},
};
} // namespace

nlohmann::ordered_json Answer(const std::string& operation, const nlohmann::ordered_json& request) {
    const auto* answer = Operations.find(operation);
    Json reply = answer ? (*answer)(readAccount(), request) : Json{{"success", false}};
    if (request.contains("callback")) reply["callback"] = request["callback"];
    return reply;
}

} // namespace LocalServer
