#include "online/CustomerDataController.h"

#include "core/Text.h"
#include "online/ServerRequest.h"

#include <algorithm>
#include <chrono>

using ServerRequest::Json;

namespace {

Json userdata = Json::object(); // as the server knows it
TimeSpan serverAhead;           // of this device's clock

DateTime FromMilliseconds(std::int64_t sinceEpoch) {
    return DateTime(1970, 1, 1) + TimeSpan{sinceEpoch * 10'000};
}

void Fill(const Json& reply) {
    userdata = reply.at("userdata");
    serverAhead =
        FromMilliseconds(reply.at("metadata").at("ServerTime").get<std::int64_t>()) - DateTime::utcNow();
}

Json& Profile() {
    return userdata["UserManagerProfile"];
}

// Some servers send flags as texts.
bool Flag(const char* key) {
    const Json value = userdata.value(key, Json(false));
    return value.is_boolean() ? value.get<bool>()
                              : value.is_string() && ToLower(value.get<std::string>()) == "true";
}

} // namespace

void CustomerDataController::GetCustomerData(std::function<void()> whenFetched) {
    ServerRequest::Post("RetrieveUserData", Json::object(),
                        [whenFetched = std::move(whenFetched)](const Json& reply) {
                            if (!ServerRequest::Succeeded(reply))
                                throw std::runtime_error("the account was refused");
                            Fill(reply);
                            whenFetched();
                        });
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
bool CustomerDataController::HasVip() {
    return Flag("VIP");
}
DateTime CustomerDataController::ServerTime() {
    return DateTime::utcNow() + serverAhead;
}

std::string CustomerDataController::GetManagerName() {
    return Profile().is_object() ? Profile().value("ManagerUserName", "") : "";
}

bool CustomerDataController::IsValidName(const std::string& name) {
    constexpr int Shortest = 3, Longest = 20;
    const int length = CountLetters(name);
    const bool isBlank = name.find_first_not_of(" \t") == std::string::npos;
    return !isBlank && length >= Shortest && length <= Longest;
}

void CustomerDataController::ChangeManagerName(const std::string& name) {
    Profile()["ManagerUserName"] = name;
    ServerRequest::Post("SaveUserManagerProfile", {{"userprofile", Profile().dump(2)}}, [](const Json&) {});
}

void CustomerDataController::ConsumeItem(int boosts, int credits,
                                         std::function<void(bool taken)> whenAnswered) {
    Json items = Json::object();
    if (credits > 0) items["Credits"] = credits;
    if (boosts > 0) items["Boosts"] = boosts;
    ServerRequest::Post("ConsumeItems", {{"items", items.dump(2)}},
                        [whenAnswered = std::move(whenAnswered)](const Json& reply) {
                            const bool taken = ServerRequest::Succeeded(reply);
                            if (taken) {
                                SetCreditAmount(reply.at("updatedvalues").at("Credits"));
                                SetCurUserBoostAmount(reply.at("updatedvalues").at("Boosts"));
                            }
                            whenAnswered(taken);
                        });
}
