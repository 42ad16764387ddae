#include "online/LocalCloud.h"

#include "online/LocalServer.h"
#include "platform/Files.h"
#include "platform/Json.h"

#include <fmt/format.h>

namespace LocalCloud {

namespace {
constexpr int MostPlaces = 100;

std::filesystem::path Folder(const std::string& user) {
    return LocalServer::Folder() / "copies" / user;
}
std::filesystem::path summaryOf(const std::string& user, int place) {
    return Folder(user) / fmt::format("{}.json", place);
}
std::filesystem::path careerOf(const std::string& user, int place) {
    return Folder(user) / fmt::format("{}.career", place);
}

int placeFor(const std::string& user, const std::string& career, int places) {
    int free = -1;
    for (int place = places - 1; place >= 0; --place) {
        const Json known = json::readFile(summaryOf(user, place));
        if (json::valueOr(known, "career", std::string()) == career) return place;
        if (known.empty()) free = place;
    }
    return free;
}
} // namespace

Json List(const std::string& user) {
    Json slots = Json::array();
    for (int place = 0; place < MostPlaces; ++place) {
        if (Json known = json::readFile(summaryOf(user, place)); !known.empty()) slots.push_back(known);
    }
    return slots;
}

bool Keep(const std::string& user, const Json& request, int places) {
    const auto career = request.at("career").get<std::string>();
    const int place = placeFor(user, career, std::min(places, MostPlaces));
    if (place < 0) return false;
    std::filesystem::create_directories(Folder(user));
    const Json content = {{"savedata", request.at("savedata")}, {"dbdata", request.at("dbdata")}};
    const Json summary = {{"slotnum", place}, {"career", career}, {"summary", request.at("summary")}};
    Files::Write(careerOf(user, place), content.dump());
    Files::Write(summaryOf(user, place), summary.dump());
    return true;
}

Json Fetch(const std::string& user, int place) {
    const Json copy = json::parse(Files::Read(careerOf(user, place)).value_or(""));
    return copy.is_object() ? copy : Json();
}

void Delete(const std::string& user, int place) {
    std::error_code none; // what isn't there needn't go
    std::filesystem::remove(summaryOf(user, place), none);
    std::filesystem::remove(careerOf(user, place), none);
}

} // namespace LocalCloud
