#include "online/SupportDesk.h"

#include "core/Text.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "game/UI.h"
#include "online/CustomerData.h"
#include "online/CustomerDataController.h"
#include "online/LocalSupport.h"
#include "online/ServerRequest.h"
#include "persistence/SaveGame.h"
#include "persistence/SaveStages.h"
#include "platform/Files.h"
#include "platform/Http.h"
#include "platform/Log.h"
#include "platform/Preferences.h"
#include "platform/Routine.h"

#include <fmt/format.h>

#include <algorithm>

using ServerRequest::Json;
using ServerRequest::Succeeded;

namespace {

// A file that goes with a report, by the name under which the desk keeps it
struct Attachment {
    std::string name;
    std::filesystem::path file;
    std::string address; // where it is sent to, once the server has said
};

// The career with its past, and what the game has noted
std::vector<Attachment> Attachments() {
    const int slot = SaveGame::GetSlotInQuestion();
    if (slot < 0 || !SaveGame::HasSaveFile(slot)) return {};
    const std::string database = fmt::format("KXD_{}.db", slot);
    return {{fmt::format("KXD_save_{}", slot), SaveStages::FileOf(slot), ""},
            {database, Files::DataFolder() / database, ""},
            {"KXD_ErrorLog.txt", Files::DataFolder() / "outputlog.txt", ""}};
}

// The service inside the program takes files, too; no other server may write on this device.
bool keepHere(const Attachment& attachment, const std::string& content) {
    if (!Preferences::GetString("server").empty()) return false;
    Files::Write(LocalSupport::Folder() / Files::SafeName(attachment.name), content);
    return true;
}

Routine UploadPart(const Attachment& attachment, bool& hasArrived) {
    constexpr int Patience = 120; // seconds
    co_await ToWorker();          // behind a save that is being written
    const std::optional<std::string> content = Files::Read(attachment.file);
    const bool isForServer = attachment.address.starts_with("https://");
    hasArrived = content && !isForServer && keepHere(attachment, *content);
    co_await ToMain();
    if (!content || !isForServer) co_return;
    const auto answer = Http::Put(attachment.address, *content, Patience);
    co_await Until([&] { return answer->done; });
    hasArrived = answer->ok();
}

// Whoever has written a ticket reads of each file whether it has arrived.
Routine Upload(std::vector<Attachment> attachments, bool isSilent) {
    for (int part = 1; const Attachment& attachment : attachments) {
        bool hasArrived = false;
        co_await UploadPart(attachment, hasArrived);
        const std::string text = Translation::GetText(hasArrived ? "upload-complete" : "msg-save-failed");
        if (!hasArrived) Debug::LogWarning("A file didn't reach the support desk: " + attachment.name);
        if (!isSilent) UI::ShowToast(fmt::format("{} # {}", text, part));
        ++part;
    }
}

struct Kind {
    const char* operation;
    const char* addressKey; // of the files that come with it
    bool isSilent;
};
constexpr Kind Ticket = {"CreateSupportTicket", "savegameurls", false};
constexpr Kind Crash = {"CreateCrashReport", "saveurls", true};

// The report goes first: whoever loses the connection has at least told what has happened.
void Submit(const Kind& kind, Json body, const SupportDesk::WhenAnswered& whenAnswered) {
    body[kind.addressKey] = Json::array();
    const auto send = [=](const Json& complete) {
        ServerRequest::Post(kind.operation, complete,
                            [=](const Json& reply) { whenAnswered(Succeeded(reply)); });
    };
    const std::vector<Attachment> attachments = Attachments();
    if (attachments.empty()) return send(body);
    Json names = Json::array();
    for (const Attachment& attachment : attachments) names.push_back(attachment.name);
    ServerRequest::Post("GetS3SignedURL", {{"filenames", names}}, [=](const Json& reply) {
        Json complete = body;
        std::vector<Attachment> signedOnes;
        for (const Json& entry : Succeeded(reply) ? reply.value("s3urls", Json::array()) : Json::array()) {
            const auto name = json::valueOr(entry, "filename", std::string());
            complete[kind.addressKey].push_back(json::valueOr(entry, "plainurl", std::string()));
            for (Attachment attachment : attachments) {
                if (name.find(attachment.name) == std::string::npos) continue;
                attachment.address = json::valueOr(entry, "signedurl", std::string());
                signedOnes.push_back(attachment);
            }
        }
        send(complete);
        if (!signedOnes.empty()) Start(Upload(signedOnes, kind.isSilent));
    });
}

Routine fetchRepairedSave(int slot, std::string file, SupportDesk::WhenAnswered whenReturned) {
    constexpr int Patience = 120; // seconds
    const std::string host = Preferences::GetString("server");
    std::optional<std::string> career;
    if (!host.empty()) {
        const auto answer = Http::Get(fmt::format("https://{}/repaired/{}", host, file), Patience);
        co_await Until([&] { return answer->done; });
        if (answer->ok()) career = answer->body;
    }
    co_await ToWorker();
    if (host.empty()) career = Files::Read(LocalSupport::Folder() / file);
    const bool isBack = career && SaveGame::PutBack(slot, *career);
    co_await ToMain();
    if (isBack) CustomerDataController::RepairedSaveWasReturned();
    whenReturned(isBack);
}

SaveMetadata careerInQuestion() {
    if (SaveGame::currentSlot >= 0) return SaveGame::GetRunningCareer();
    auto saves = SaveGame::GetSaveGameSlotMetadata();
    saves.merge(SaveGame::GetSaveGameSlotChallengeMetadata());
    const auto last = saves.find(SaveGame::GetSlotInQuestion());
    return last == saves.end() ? SaveMetadata{} : last->second;
}

Json crashReport(const std::string& report, const std::string& userComment, const SaveMetadata& career) {
    const bool isNamed = !career.SaveUID.empty();
    return {{"errormessage", report},
            {"crashinfo",
             {{"UserComment", IsBlank(userComment) ? "No Comment Submitted." : userComment},
              {"SaveVersion", isNamed ? career.BuildVersion : "No save Version Available."},
              {"SaveUid", isNamed ? career.SaveUID : "No save UID Available."}}},
            {"devicedata", CustomerDataController::DeviceData()}};
}

} // namespace

bool TicketData::Exists() const {
    return !IsBlank(TicketID) && TicketID != "0" && !Comments.empty();
}

std::vector<FAQData::Question> FAQData::Questions(int category) const {
    const auto all = static_cast<int>(std::min(title.size(), answer.size()));
    if (category < 0 || category >= static_cast<int>(catCnt.size())) return {};
    int next = 0;
    for (int earlier = 0; earlier < category; ++earlier) next += std::clamp(catCnt[earlier], 0, all - next);
    std::vector<Question> found;
    for (int left = catCnt[category]; left > 0 && next < all; --left, ++next)
        found.push_back({title[next], answer[next]});
    return found;
}

bool SupportDesk::IsBetaEdition() {
    return Preferences::GetInt("beta") == 1;
}

void SupportDesk::LoadTicket(std::function<void(const TicketData* ticket)> whenAnswered) {
    ServerRequest::Post("RetrieveSupportTickets", Json::object(),
                        [whenAnswered = std::move(whenAnswered)](const Json& reply) {
                            if (!Succeeded(reply)) return whenAnswered(nullptr);
                            const Json* ticket = json::find(reply, "supporttickets");
                            const TicketData read = ticket ? json::read<TicketData>(*ticket) : TicketData{};
                            whenAnswered(&read);
                        });
}

void SupportDesk::SubmitBug(const std::string& report, WhenAnswered whenAnswered) {
    Submit(Ticket,
           {{"message", report},
            {"device", CustomerDataController::DeviceData()},
            {"purchasetotal", CustomerDataController::CurUserSpentAmount()}},
           whenAnswered);
}

void SupportDesk::SendReply(const TicketData& ticket, const std::string& text, WhenAnswered whenAnswered) {
    ServerRequest::Post(
        "SendReply", {{"message", text}, {"supportdate", ticket.Date}},
        [whenAnswered = std::move(whenAnswered)](const Json& reply) { whenAnswered(Succeeded(reply)); });
}

void SupportDesk::LoadQuestions(std::function<void(const FAQData* questions)> whenAnswered) {
    ServerRequest::Post("getFAQInitialData", Json::object(),
                        [whenAnswered = std::move(whenAnswered)](const Json& reply) {
                            const Json* known = Succeeded(reply) ? json::find(reply, "faqData") : nullptr;
                            if (!known) return whenAnswered(nullptr);
                            const auto questions = json::read<FAQData>(*known);
                            whenAnswered(&questions);
                        });
}

void SupportDesk::SendQuestion(const std::string& name, const std::string& text, WhenAnswered whenAnswered) {
    ServerRequest::Post(
        "sendSupportMessage",
        {{"supportname", name}, {"supportmessage", text}, {"saveversion", careerInQuestion().BuildVersion}},
        [whenAnswered = std::move(whenAnswered)](const Json& reply) { whenAnswered(Succeeded(reply)); });
}

void SupportDesk::SubmitBetaReport(ReportType type, const std::string& text, WhenAnswered whenAnswered) {
    Submit(Ticket,
           {{"message", text},
            {"device", CustomerDataController::DeviceData()},
            {"purchasetotal", CustomerDataController::CurUserSpentAmount()},
            {"type", type == ReportType::Bug ? "Bug" : "Feedback"},
            {"typeid", std::to_string(static_cast<int>(type))},
            {"ManagerName", CustomerDataController::GetManagerName()}},
           whenAnswered);
}

void SupportDesk::DownloadRepairedSaveFile(int slot, WhenAnswered whenReturned) {
    const RepairedSaveData* save = CustomerDataController::GetRepairedSave();
    if (!save || SaveGame::currentSlot >= 0) return whenReturned(false); // no running career is replaced
    Start(fetchRepairedSave(slot, Files::SafeName(save->SaveFileName), std::move(whenReturned)));
}

void SupportDesk::SubmitCrash(const std::string& report, const std::string& userComment,
                              WhenAnswered whenAnswered) {
    Submit(Crash, crashReport(report, userComment, careerInQuestion()), whenAnswered);
}

void SupportDesk::SubmitCrashSilently(const std::string& report) {
    Json body = crashReport(report, "", SaveGame::GetRunningCareer());
    body[Crash.addressKey] = Json::array();
    ServerRequest::PostSilently(Crash.operation, body);
}
