#include "online/LocalSupport.h"

#include "core/Phrases.h"
#include "core/Translation.h"
#include "core/UnixTime.h"
#include "online/SupportDesk.h"
#include "platform/Files.h"
#include "platform/Json.h"

#include <fmt/format.h>

#include <string>
#include <vector>

namespace LocalSupport {

namespace {
constexpr std::size_t MostComments = 100, MostReports = 100;

struct Question {
    const char* title;
    std::vector<const char*> answer;
};
struct Category {
    const char* title;
    std::vector<Question> questions;
};
const std::vector<Category> Categories = {
    {"faq-9-t", {{"faq-watch", {"tut-definition-X0-c"}}, {"faq-tired", {"faq-tired-text"}}}},
    {"squad", {{"faq-unhappy", {"faq-unhappy-text"}}, {"faq-sign", {"faq-sign-text"}}}},
    {"career-mode",
     {{"faq-job", {"tut-definition-C2-b", "faq-job-text"}}, {"faq-saved", {"faq-saved-text"}}}},
    {"finances", {{"faq-money", {"faq-money-text"}}, {"faq-credits", {"tut-10-1b", "tut-10-1c"}}}}};

std::filesystem::path repairedNotice() {
    return Folder() / "repaired.json";
}

std::int64_t now() {
    return ToUnixTime(DateTime::utcNow());
}

void say(Json& ticket, const std::string& comment, bool isUser) {
    Json& comments = ticket["Comments"];
    comments.push_back(
        {{"UserComment", isUser ? "true" : "false"}, {"Comment", comment}, {"CommentDate", now()}});
    if (comments.size() > MostComments) comments.erase(comments.begin());
}
} // namespace

std::filesystem::path Folder() {
    const std::filesystem::path folder = Files::DataFolder() / "support";
    std::error_code error; // whoever writes into it finds out
    std::filesystem::create_directories(folder, error);
    return folder;
}

Json Ticket(const Json& account) {
    return json::valueOr(account, "SupportTicket", Json());
}

// An open conversation goes on with the new report.
void CreateTicket(Json& account, const Json& request) {
    Json ticket = Ticket(account);
    const bool isOpen =
        ticket.is_object() && json::valueOr(ticket, "Status", int(TicketData::Closed)) != TicketData::Closed;
    if (!isOpen)
        ticket = {
            {"TicketID", std::to_string(now())}, {"Date", now()}, {"Status", 1}, {"Comments", Json::array()}};
    ticket["CustomerDeviceData"] = request.value("device", Json::object());
    ticket["PurchaseTotal"] = request.value("purchasetotal", 0.0);
    ticket["SaveFile"] = request.value("savegameurls", Json::array()).dump();
    say(ticket, request.value("message", ""), true);
    if (!isOpen) say(ticket, Translation::GetText("support-nobody-there"), false);
    account["SupportTicket"] = ticket;
}

bool Reply(Json& account, const Json& request) {
    if (!Ticket(account).is_object()) return false;
    say(account["SupportTicket"], request.value("message", ""), true);
    return true;
}

void TakeQuestion(Json& account, const Json& request) {
    CreateTicket(account, {{"message", request.value("supportmessage", "")}});
}

Json Questions() {
    Json catalogue = {{"catTitle", Json::array()},
                      {"catCnt", Json::array()},
                      {"title", Json::array()},
                      {"answer", Json::array()}};
    for (const Category& category : Categories) {
        catalogue["catTitle"].push_back(Translation::GetText(category.title));
        catalogue["catCnt"].push_back(category.questions.size());
        for (const auto& [question, answer] : category.questions) {
            std::vector<std::string> sentences;
            for (const char* key : answer) sentences.push_back(Translation::GetText(key));
            catalogue["title"].push_back(Translation::GetText(question));
            catalogue["answer"].push_back(Translation::Sentences(sentences));
        }
    }
    return catalogue;
}

Json RepairedSave() {
    const Json notice = json::readFile(repairedNotice());
    return notice.is_object() && !notice.empty() ? notice : Json();
}
void RepairedSaveWasReturned() {
    std::error_code none; // there is no notice any more
    std::filesystem::remove(repairedNotice(), none);
}

// A career of a later version is sound.
Json ErrorLists() {
    return {{"ErrorsToIgnore", Json::array({"a later version of the game has written this save"})},
            {"ErrorsForReportBugModal", Json::array({"Load Game Failed"})}};
}

void Keep(const char* kind, const Json& request) {
    const std::filesystem::path file = Folder() / fmt::format("{}.json", kind);
    Json reports = json::fromOutside(Files::Read(file).value_or(""));
    if (!reports.is_array()) reports = Json::array();
    Json report = request;
    report.erase("token");
    reports.push_back(std::move(report));
    if (reports.size() > MostReports) reports.erase(reports.begin());
    Files::Write(file, reports.dump(2));
}

Json SignUploads(const Json& request) {
    Json addresses = Json::array();
    for (const Json& name : request.at("filenames")) {
        const std::string file = Files::SafeName(name.get<std::string>());
        addresses.push_back(
            {{"signedurl", "local:" + file}, {"plainurl", "support/" + file}, {"filename", name}});
    }
    return addresses;
}

} // namespace LocalSupport
