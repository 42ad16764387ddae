#include "online/ServerRequest.h"

#include "career/Game.h"
#include "core/Translation.h"
#include "core/Version.h"
#include "online/CustomerDataController.h"
#include "online/LocalServer.h"
#include "online/SignIn.h"
#include "platform/Http.h"
#include "platform/Json.h"
#include "platform/Log.h"
#include "platform/Preferences.h"
#include "platform/Routine.h"
#include "ui/ModalStack.h"
#include "ui/Stage.h"
#include "ui/UI.h"

#include <fmt/format.h>

namespace ServerRequest {

namespace {
constexpr int SecondsToAnswer = 30;
constexpr int SecondsToRetry = 3;         // a server that has trouble isn't pressed
constexpr int FailuresBeforeGivingUp = 4; // then there is a way out
int failuresInARow = 0;

// A request that is tried again keeps its id: nobody pays twice because an answer got lost.
Json withIdentity(Json body, const std::string& requestID) {
    const SignIn::User user = SignIn::CurrentUser();
    body["uid"] = user.id;
    body["token"] = user.secret;
    body["platform"] = "Desktop";
    body["version"] = GameVersion;
    body["authtype"] = "Firebase";
    body["applicationidentifier"] = "club-manager";
    body["requestid"] = requestID;
    return body;
}

Routine countDown(ui::Handle retryButton, ui::Handle cancelButton) {
    for (int seconds = SecondsToRetry; seconds > 0 && retryButton; --seconds) {
        retryButton->text(seconds);
        co_await Seconds(1);
    }
    if (!retryButton) co_return;
    retryButton->text(Translation::GetText("endgame-popup-button")).enabled(true);
    cancelButton->enabled(true);
}

// Without the server nobody gets into a career, but whoever plays one can go on.
void giveUp() {
    Game::GetCurrentUserClub() ? ModalController::CloseModal() : ui::quit();
}

void hear(const Json& reply, const std::function<void(const Json&)>& whenAnswered) {
    if (!reply.is_object()) throw std::runtime_error("no answer");
    failuresInARow = 0;
    if (const auto metadata = reply.find("metadata"); metadata != reply.end())
        CustomerDataController::UpdateMetaData(*metadata);
    whenAnswered(reply);
}

Routine post(std::string operation, Json body, std::string id,
             std::function<void(const Json&)> whenAnswered) {
    // The loading panel stays until nobody waits any longer: an answer to something else mustn't let the
    // finger through to a button that pays once more.
    static int waiting = 0;
    const std::string host = Preferences::GetString("server");
    bool isHeard = false;
    Json reply;
    ++waiting;
    try {
        if (host.empty()) {
            co_await NextFrame();
            reply = LocalServer::Answer(operation, withIdentity(body, id));
        } else {
            const auto answer = Http::Post(fmt::format("https://{}/{}", host, operation),
                                           withIdentity(body, id).dump(2), SecondsToAnswer);
            co_await Until([&] { return answer->done; });
            reply = Json::parse(answer->body, nullptr, false);
        }
    } catch (const std::exception& error) {
        Debug::LogException(operation, error);
    }
    if (--waiting == 0) UI::HideGenericLoading();
    try {
        hear(reply, whenAnswered);
        isHeard = true;
    } catch (const std::exception& error) {
        Debug::LogException(operation, error);
    }
    if (!isHeard) ShowRetryError([=] { Start(post(operation, body, id, whenAnswered)); });
}
} // namespace

void Post(const std::string& operation, const Json& body, std::function<void(const Json&)> whenAnswered) {
    Start(post(operation, body, SignIn::MakeUpID(), std::move(whenAnswered)));
}

bool Succeeded(const Json& reply) {
    if (reply.contains("success")) return reply["success"].get<bool>();
    return reply.value("code", 0) == 200;
}

void ShowRetryError(std::function<void()> retry) {
    using Translation::GetText;
    ++failuresInARow;
    ModalController::ServerAnswered();
    ui::Element& dialog = ModalController::DisplayModal("dialogs/Confirm", GetText("connectivity"));
    ModalController::Unclosable(dialog);
    dialog["ModalText"].text(GetText("error-server"));
    dialog["ConfirmBtn"].enabled(false).onClick([retry = std::move(retry)] {
        ModalController::CloseModal();
        UI::ShowGenericLoading();
        retry();
    });
    dialog["CancelBtn"]
        .text(GetText("cancel"))
        .enabled(false)
        .shown(failuresInARow >= FailuresBeforeGivingUp)
        .onClick(giveUp);
    Start(countDown(dialog["ConfirmBtn"].handle(), dialog["CancelBtn"].handle()));
}

} // namespace ServerRequest
