#include "online/LocalCloud.h"

#include "online/LocalServer.h"
#include "persistence/Archive.h"
#include "persistence/SaveGame.h"
#include "platform/Base64.h"
#include "platform/Files.h"
#include "platform/Json.h"
#include "platform/Log.h"

#include <fmt/format.h>
#include <zlib.h>

#include <algorithm>
#include <cstdlib>
#include <set>

namespace LocalCloud {

namespace {
constexpr int MostPlaces = 100;
constexpr const char* Copies = "copies";

std::filesystem::path folderOf(const std::string& user) {
    return LocalServer::Folder() / Copies / user;
}
std::filesystem::path summaryOf(const std::string& user, int place) {
    return folderOf(user) / fmt::format("{}.json", place);
}
std::filesystem::path careerOf(const std::string& user, int place) {
    return folderOf(user) / fmt::format("{}.career", place);
}

Json writeSummary(const std::string& user, int place, const Json& career, const Json& summary) {
    Json content = {{"slotnum", place}, {"career", career}, {"summary", summary}};
    Files::Write(summaryOf(user, place), content.dump());
    return content;
}

// A career whose summary is gone tells it once more.
Json summaryFromCareer(const std::string& user, int place) {
    const Json copy = Fetch(user, place);
    if (copy.is_null()) return {};
    const std::filesystem::path file = folderOf(user) / "unpacked";
    Json summary;
    try {
        Files::Write(file, base64::decode(json::valueOr(copy, "savedata", std::string())));
        const SaveMetadata career = SaveGame::ReadMetadata(file);
        summary = writeSummary(user, place, career.SaveUID, base64::encode(archive::Write(career)));
    } catch (const std::exception& error) {
        Debug::LogException("A copy of a career", error);
    }
    std::error_code none; // a file that was never written needn't go
    std::filesystem::remove(file, none);
    return summary;
}

Json readSummary(const std::string& user, int place) {
    Json known = json::readFile(summaryOf(user, place));
    return known.empty() ? summaryFromCareer(user, place) : known;
}

// How far it has been brought; of the same day, when it was saved. Nothing for a damaged one.
std::pair<DateTime, DateTime> reached(const Json& copy) {
    SaveMetadata career;
    try {
        archive::Read(career, base64::decode(json::valueOr(copy, "summary", std::string())));
    } catch (const std::exception& error) {
        Debug::LogException("A copy of a career", error);
    }
    return {career.GameDate, career.SaveDate};
}

std::set<int> placesOf(const std::string& user) {
    std::set<int> places;
    std::error_code none; // he has no copy yet
    for (const auto& file : std::filesystem::directory_iterator(folderOf(user), none)) {
        const int place = std::atoi(file.path().stem().c_str());
        if (file.path() == careerOf(user, place)) places.insert(place);
    }
    return places;
}

// A new one has the number of its career: another device may keep a copy, too, before a service brings
// either.
int placeFor(const std::string& user, const std::string& career, std::size_t places) {
    std::size_t taken = 0;
    for (const int place : placesOf(user)) {
        const Json known = readSummary(user, place);
        if (json::valueOr(known, "career", std::string()) == career) return place;
        if (!known.empty()) ++taken;
    }
    if (taken >= places) return -1;
    const auto* letters = reinterpret_cast<const Bytef*>(career.data());
    return static_cast<int>(crc32(0, letters, static_cast<uInt>(career.size())) / 2);
}
} // namespace

void BringFrom(const std::filesystem::path& folder) {
    std::error_code none; // nobody has a copy there
    for (const auto& file : std::filesystem::recursive_directory_iterator(folder / Copies, none)) {
        if (file.path().extension() != ".career") continue;
        const std::string user = file.path().parent_path().filename().string();
        const Json known = json::readFile(std::filesystem::path(file).replace_extension(".json"));
        const auto career = json::valueOr(known, "career", std::string());
        const int place = placeFor(user, career.empty() ? file.path().string() : career, MostPlaces);
        if (place < 0) continue;
        const std::filesystem::path copy = careerOf(user, place);
        const bool isThere = std::filesystem::exists(copy);
        if (isThere && reached(readSummary(user, place)) >= reached(known)) continue;
        std::filesystem::create_directories(folderOf(user));
        Files::Copy(file, copy);
        if (!career.empty()) writeSummary(user, place, career, json::valueOr(known, "summary", Json()));
    }
}

Json List(const std::string& user) {
    Json slots = Json::array();
    for (const int place : placesOf(user)) {
        if (Json known = readSummary(user, place); !known.empty()) slots.push_back(known);
    }
    return slots;
}

bool Keep(const std::string& user, const Json& request, int places) {
    const auto career = request.at("career").get<std::string>();
    const int place = placeFor(user, career, std::clamp(places, 0, MostPlaces));
    if (place < 0) return false;
    std::filesystem::create_directories(folderOf(user));
    const Json content = {{"savedata", request.at("savedata")}, {"dbdata", request.at("dbdata")}};
    Files::Write(careerOf(user, place), content.dump());
    writeSummary(user, place, career, request.at("summary"));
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
