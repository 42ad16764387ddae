#include "online/ServerRequest.h"

#include "core/Translation.h"
#include "core/Version.h"
#include "online/LocalServer.h"
#include "platform/Files.h"
#include "platform/Http.h"
#include "platform/Json.h"
#include "platform/Log.h"
#include "platform/Preferences.h"
#include "platform/Routine.h"
#include "ui/ModalStack.h"
#include "ui/UI.h"

#include <fmt/format.h>

#include <filesystem>
#include <optional>
#include <random>

namespace ServerRequest {

namespace {
constexpr int SecondsToAnswer = 30;
constexpr int FailuresBeforeGivingUp = 4; // then there is a way out
int failuresInARow = 0;

struct User {
    std::string id;
    std::string secret;
};

std::string randomText() {
    std::random_device chance;
    std::string text;
    for (int i = 0; i < 4; ++i) text += fmt::format("{:08x}", chance());
    return text;
}

const User& user() {
    static std::optional<User> known;
    const std::filesystem::path file = Files::DataFolder() / "user.json";
    if (!known) {
        const Json stored = json::readFile(file);
        if (stored.contains("id") && stored.contains("secret")) {
            known = {stored["id"], stored["secret"]};
        } else {
            known = {randomText(), randomText()};
            Files::Write(file, Json{{"id", known->id}, {"secret", known->secret}}.dump(2));
        }
    }
    return *known;
}

Json withIdentity(Json body) {
    body["uid"] = user().id;
    body["token"] = user().secret;
    body["platform"] = "Desktop";
    body["version"] = GameVersion;
    body["authtype"] = "Device";
    return body;
}

Routine post(std::string operation, Json body, std::function<void(const Json&)> whenAnswered);

void askToRetry(const std::string& operation, const Json& body,
                const std::function<void(const Json&)>& whenAnswered) {
    using Translation::GetText;
    ui::Element& dialog = ModalController::DisplayModal("dialogs/Confirm", GetText("error-server"));
    dialog["ModalText"].text(GetText("error-server"));
    dialog["Close"].shown(false);
    dialog["Beside"].onClick({});
    dialog["ConfirmBtn"].text(GetText("endgame-popup-button")).onClick([=] {
        ModalController::CloseModal();
        UI::ShowGenericLoading();
        Start(post(operation, body, whenAnswered));
    });
    dialog["CancelBtn"]
        .text(GetText("cancel"))
        .shown(failuresInARow >= FailuresBeforeGivingUp)
        .onClick(ModalController::CloseModal);
}

Routine post(std::string operation, Json body, std::function<void(const Json&)> whenAnswered) {
    const std::string host = Preferences::GetString("server");
    Json reply;
    if (host.empty()) {
        co_await NextFrame();
        reply = LocalServer::Answer(operation, withIdentity(body));
    } else {
        const auto answer = Http::Post(fmt::format("https://{}/{}", host, operation),
                                       withIdentity(body).dump(2), SecondsToAnswer);
        co_await Until([&] { return answer->done; });
        reply = Json::parse(answer->body, nullptr, false);
    }
    UI::HideGenericLoading();
    if (!reply.is_object()) {
        ++failuresInARow;
        askToRetry(operation, body, whenAnswered);
        co_return;
    }
    failuresInARow = 0;
    try {
        whenAnswered(reply);
    } catch (const std::exception& error) { // a reply that says nonsense is as good as none
        Debug::LogException("reply to " + operation, error);
        ++failuresInARow;
        askToRetry(operation, body, whenAnswered);
    }
}
} // namespace

void Post(const std::string& operation, const Json& body, std::function<void(const Json&)> whenAnswered) {
    Start(post(operation, body, std::move(whenAnswered)));
}

bool Succeeded(const Json& reply) {
    if (reply.contains("success")) return reply["success"].get<bool>();
    return reply.value("code", 0) == 200;
}

const std::string& UserID() {
    return user().id;
}

} // namespace ServerRequest
