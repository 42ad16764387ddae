#include "online/ServerRequest.h"

#include "core/Translation.h"
#include "core/Version.h"
#include "game/Game.h"
#include "game/LoadingPanel.h"
#include "game/StartUp.h"
#include "game/UI.h"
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

#include <fmt/format.h>

#include <algorithm>
#include <string_view>
#include <system_error>
#include <utility>
#include <vector>

namespace ServerRequest {

namespace {
constexpr int SecondsToAnswer = 30;
constexpr int SecondsToRetry = 3;         // a server that has trouble isn't pressed
constexpr int FailuresBeforeGivingUp = 4; // then there is a way out

// A publisher's server may not know these, and name packs may be another one's matter: whoever asks does
// without.
constexpr std::string_view Additions[] = {
    "ReturnPayments",    "PurchaseProduct",    "ListOffers",          "TakeOffer",
    "getcloudmeta",      "uploadCloudSlot",    "downloadCloudSlot",   "deleteCloudSlot",
    "getFAQInitialData", "sendSupportMessage", "ConfirmRepairedSave", "v1/RetrieveDatapackList",
    "v1/SearchDatapacks"};

int waiting = 0; // requests on their way, for which somebody looks at the loading panel
int failuresInARow = 0;
std::vector<std::function<void()>> unanswered; // they wait behind one panel
ui::Handle retryPanel;

struct Request {
    std::string operation;
    Json body;
    std::function<void(const Json&)> whenAnswered;
    std::function<void()> retry;
    std::function<void(Json&)> complete;
    std::string id = SignIn::MakeUpID(); // stays when it is tried again: nobody pays twice
    bool isSilent = false;               // whoever has asked can do without an answer
};

// In the request itself: with a career it is long.
const Json& withIdentity(Request& request, const SignIn::User& user) {
    Json& body = request.body;
    body["uid"] = user.id;
    body["token"] = user.secret;
    body["platform"] = "Desktop";
    body["version"] = GameVersion;
    body["authtype"] = "Firebase";
    body["applicationidentifier"] = "club-manager";
    body["requestid"] = request.id;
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

// Without the server nobody gets past the logo. Whoever is past it can go on; a career is offered to be
// saved, unless its match is on stage.
void giveUp() {
    const ui::Element* logo = ui::stage().find("Splash");
    if (!logo || logo->shown()) return ui::quit();
    ModalController::CloseModal();
    if (Game::GetCurrentUserClub() && StartUp::MayLeave()) ModalController::ConfirmBackToMainMenu();
}

void tryAgain() {
    ModalController::CloseModal();
    UI::ShowGenericLoading();
    for (const auto& retry : std::exchange(unanswered, {})) retry();
}

void readMetadata(const Json& reply) {
    try {
        if (const auto metadata = reply.find("metadata"); metadata != reply.end())
            CustomerDataController::UpdateMetaData(*metadata);
    } catch (const json::Mismatch& error) { // the answer itself may be sound, and paid for
        Debug::LogException("The server's metadata", error);
    }
}

// False when the answer is nonsense.
bool hear(const Request& request, const Json& reply) {
    if (!reply.is_object()) return false;
    readMetadata(reply);
    const int failures = failuresInARow;
    try {
        request.whenAnswered(reply);
    } catch (const std::exception& error) {
        Debug::LogException(request.operation, error);
        UI::HideGenericLoading();
        const bool isNonsense =
            dynamic_cast<const Json::exception*>(&error) || dynamic_cast<const json::Mismatch*>(&error);
        return !isNonsense; // the game's own fault: what was paid for isn't given twice
    }
    const bool isAllWell = waiting == 0 && failuresInARow == failures;
    if (isAllWell) failuresInARow = 0;
    return true;
}

bool isSomebodyElseHere(const SignIn::User& user) {
    try {
        return SignIn::CurrentUser().id != user.id;
    } catch (const std::exception&) { // the disk is full
        return false;
    }
}

// What the person can do something about, by the key of its text
const char* whyNotWritten(std::error_code reason) {
    return reason == std::errc::no_space_on_device ? "out-of-memory" : "folder-read-only";
}

Routine postSilently(Request request) {
    const std::string host = Preferences::GetString("server");
    try {
        const Json& body = withIdentity(request, SignIn::CurrentUser());
        if (!host.empty()) {
            Http::Post(fmt::format("https://{}/{}", host, request.operation), body.dump(2), SecondsToAnswer);
            co_return;
        }
        co_await ToWorker();
        LocalServer::Answer(request.operation, body);
    } catch (const std::exception&) { // there is nobody to tell
    }
}

// A career is some megabytes, and a phone may have a slow line.
int patienceFor(const std::string& operation) {
    const bool isWithCareer = operation == "uploadCloudSlot" || operation == "downloadCloudSlot";
    return isWithCareer ? 4 * SecondsToAnswer : SecondsToAnswer;
}

Json readAnswer(const std::string& operation, const Http::Answer& answer) {
    constexpr int Refused = 400, OutOfOrder = 500; // what was asked then may be done all the same
    Json reply = json::fromOutside(answer.body);
    const bool isUnknown = answer.status > 0 && answer.status < OutOfOrder && !reply.is_object()
                           && std::ranges::count(Additions, operation);
    if (isUnknown) return {{"success", false}};
    if (answer.status >= Refused && reply.is_object()) reply["success"] = false;
    return reply;
}

Routine post(Request request) {
    const std::string host = Preferences::GetString("server");
    SignIn::User user;
    Json reply;
    const char* fault = "error-server";
    if (!request.isSilent) ++waiting;
    try {
        user = SignIn::CurrentUser();
        if (request.complete) {
            co_await ToWorker();
            request.complete(request.body);
            co_await ToMain();
        }
        const Json& body = withIdentity(request, user);
        if (host.empty()) {
            co_await NextFrame();
            co_await ToWorker(); // it writes files
            reply = LocalServer::Answer(request.operation, body);
        } else {
            const auto answer = Http::Post(fmt::format("https://{}/{}", host, request.operation),
                                           body.dump(2), patienceFor(request.operation));
            co_await Until([&] { return answer->done; });
            reply = readAnswer(request.operation, *answer);
        }
    } catch (const std::exception& error) {
        Debug::LogException(request.operation, error);
        if (const auto* reason = dynamic_cast<const std::system_error*>(&error))
            fault = whyNotWritten(reason->code());
        if (host.empty() && dynamic_cast<const Json::parse_error*>(&error)) fault = "game-files-damaged";
    }
    co_await ToMain();
    // What an answer brings may change the career.
    if (LoadingPanel::IsCareerAtWork()) co_await Until([] { return !LoadingPanel::IsCareerAtWork(); });
    // The loading panel stays until nobody waits any longer: an answer to something else mustn't let the
    // finger through to a button that pays once more.
    if (!request.isSilent && --waiting == 0) UI::HideGenericLoading();
    if (isSomebodyElseHere(user)) co_return;
    if (hear(request, reply) || request.isSilent) co_return;
    ShowRetryError(
        request.retry ? request.retry : [request] { Start(post(request)); }, fault);
}
} // namespace

void Post(const std::string& operation, Json body, std::function<void(const Json&)> whenAnswered,
          std::function<void()> retry, std::function<void(Json&)> complete) {
    Start(post({operation, std::move(body), std::move(whenAnswered), std::move(retry), std::move(complete)}));
}

void PostSilently(const std::string& operation, const Json& body) {
    Start(postSilently({operation, body, {}, {}}));
}

void Ask(const std::string& operation, std::function<void(const Json&)> whenAnswered) {
    Request request{operation, Json::object(), std::move(whenAnswered), {}};
    request.isSilent = true;
    Start(post(std::move(request)));
}

bool Succeeded(const Json& reply) {
    return json::valueOr(reply, "success", json::valueOr(reply, "code", 0) == 200);
}

void ShowRetryError(std::function<void()> retry, const char* reasonKey) {
    using Translation::GetText;
    ++failuresInARow;
    if (!retryPanel) unanswered.clear(); // whoever closed the last one has given them up
    unanswered.push_back(std::move(retry));
    if (retryPanel) return;

    UI::HideGenericLoading();
    ModalController::ServerAnswered();
    const bool isServersFault = std::string_view(reasonKey) == "error-server";
    ui::Element& dialog =
        ModalController::DisplayModal("dialogs/Confirm", GetText(isServersFault ? "connection" : "error"));
    retryPanel = dialog.handle();
    ModalController::Unclosable(dialog);
    dialog["ModalText"].text(GetText(reasonKey));
    dialog["ConfirmBtn"].enabled(false).onClick(tryAgain);
    dialog["CancelBtn"]
        .text(GetText("cancel"))
        .enabled(false)
        .shown(failuresInARow >= FailuresBeforeGivingUp)
        .onClick(giveUp);
    Start(countDown(dialog["ConfirmBtn"].handle(), dialog["CancelBtn"].handle()));
}

} // namespace ServerRequest
