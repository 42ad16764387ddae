#include "online/LocalCloud.h"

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
constexpr const char* Checksum = "checksum"; // of a summary

std::filesystem::path folderOf(const std::string& user) {
    return Files::DataFolder() / "copies" / user;
}
std::filesystem::path summaryOf(const std::string& user, int place) {
    return folderOf(user) / fmt::format("{}.json", place);
}
std::filesystem::path careerOf(const std::string& user, int place) {
    return folderOf(user) / fmt::format("{}.career", place);
}

std::uint32_t checksumOf(const Json& content) {
    const std::string text = content.dump();
    return static_cast<std::uint32_t>(
        crc32(0, reinterpret_cast<const Bytef*>(text.data()), static_cast<uInt>(text.size())));
}

Json writeSummary(const std::string& user, int place, const Json& career, const Json& summary) {
    const Json content = {{"slotnum", place}, {"career", career}, {"summary", summary}};
    Json signedOne = content;
    signedOne[Checksum] = checksumOf(content);
    Files::Write(summaryOf(user, place), signedOne.dump());
    return content;
}

// A career whose summary is gone or damaged tells it once more.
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
    Json known = json::fromOutside(Files::Read(summaryOf(user, place)).value_or(""));
    if (!known.is_object()) return summaryFromCareer(user, place);
    const Json checksum = known.value(Checksum, Json());
    known.erase(Checksum);
    return checksum == checksumOf(known) ? known : summaryFromCareer(user, place);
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

int placeFor(const std::string& user, const std::string& career, std::size_t places) {
    const std::set<int> all = placesOf(user);
    std::size_t taken = 0;
    for (const int place : all) {
        const Json known = readSummary(user, place);
        if (json::valueOr(known, "career", std::string()) == career) return place;
        if (!known.empty()) ++taken;
    }
    int free = 0;
    while (all.contains(free)) ++free;
    return taken < places ? free : -1;
}
} // namespace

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
    const Json copy = json::fromOutside(Files::Read(careerOf(user, place)).value_or(""));
    return copy.is_object() ? copy : Json();
}

void Delete(const std::string& user, int place) {
    std::error_code none; // what isn't there needn't go
    std::filesystem::remove(summaryOf(user, place), none);
    std::filesystem::remove(careerOf(user, place), none);
}

} // namespace LocalCloud
