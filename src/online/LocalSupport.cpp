#include "online/LocalSupport.h"

#include "core/Translation.h"
#include "core/UnixTime.h"
#include "platform/Files.h"
#include "platform/Json.h"

#include <fmt/format.h>

namespace LocalSupport {

namespace {
constexpr std::size_t MostComments = 100, MostReports = 100;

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

void CreateTicket(Json& account, const Json& request) {
    Json ticket = {{"TicketID", std::to_string(now())},
                   {"Date", now()},
                   {"Status", 1},
                   {"CustomerDeviceData", request.value("device", Json::object())},
                   {"PurchaseTotal", request.value("purchasetotal", 0.0)},
                   {"SaveFile", request.value("savegameurls", Json::array()).dump()},
                   {"Comments", Json::array()}};
    say(ticket, request.value("message", ""), true);
    say(ticket, Translation::GetText("support-nobody-there"), false);
    account["SupportTicket"] = ticket;
}

bool Reply(Json& account, const Json& request) {
    if (!Ticket(account).is_object()) return false;
    say(account["SupportTicket"], request.value("message", ""), true);
    return true;
}

void Keep(const char* kind, const Json& request) {
    const std::filesystem::path file = Folder() / fmt::format("{}.json", kind);
    Json reports = json::parse(Files::Read(file).value_or(""));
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
