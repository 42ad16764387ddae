#include "online/LocalPacks.h"

#include "core/Text.h"
#include "core/Translation.h"
#include "online/DataPackController.h"
#include "platform/Files.h"
#include "platform/Http.h"
#include "platform/Json.h"
#include "platform/Preferences.h"

#include <algorithm>

namespace LocalPacks {

namespace {
constexpr std::string_view Own = "local:";                     // an address in the folder
const std::string Samples = "sample:";                         // one that comes with the game
constexpr int FirstFile = 1'000'000, FirstAddress = 2'000'000; // ids
constexpr std::size_t MostPacks = 50;

std::filesystem::path Folder() {
    return Files::DataFolder() / "NamePacks";
}

// Out of an old archive a name may come in letters that are no text here, and can't be written down.
std::string nameOf(const std::filesystem::path& file) {
    constexpr int Longest = 255;
    return FirstLetters(file.string(), Longest);
}

// The same file has the same id as long as it has its name.
int idOf(const std::string& name) {
    unsigned hash = 2'166'136'261;
    for (const char letter : name) hash = (hash ^ static_cast<unsigned char>(letter)) * 16'777'619;
    return FirstFile + static_cast<int>(hash % 1'000'000);
}

Json entry(int id, const std::string& name, const std::string& address, std::uintmax_t size) {
    return {
        {"QuillonID", id}, {"DatapackURL", address}, {"DatapackName", name}, {"Rating", 0}, {"Size", size}};
}
} // namespace

Json List(const Json& account, const std::string& search) {
    std::vector<Json> packs = {
        entry(DataPackController::NumbersPackID, Translation::GetText("numbers-data-pack"), "", 0)};
    const Json samples = Json::parse(Files::ReadResource("sample-packs/list.json"));
    for (const Json& sample : samples)
        packs.push_back(
            entry(sample.at("ID"), sample.at("Name"), Samples + sample.at("File").get<std::string>(), 0));
    std::error_code none;
    for (const auto& file : std::filesystem::directory_iterator(Folder(), none)) {
        if (file.path().extension() != ".json") continue;
        const std::string name = nameOf(file.path().stem());
        packs.push_back(
            entry(idOf(name), name, std::string(Own) + nameOf(file.path().filename()), file.file_size(none)));
    }
    for (const Json& told : json::valueOr(account, "DataPacks", Json(Json::array()))) packs.push_back(told);
    Json found = Json::array();
    for (const Json& pack : packs) {
        const auto name = json::valueOr(pack, "DatapackName", std::string());
        if (PlainLetters(name).find(PlainLetters(search)) != std::string::npos) found.push_back(pack);
    }
    return found;
}

std::string Add(Json& account, const Json& request) {
    const std::string name = request.value("name", ""), address = request.value("url", "");
    Json& packs = account["DataPacks"];
    if (!packs.is_array()) packs = Json::array();
    if (IsBlank(name) || !Http::IsHttps(address)) return Translation::GetText("enter-valid-url");
    if (packs.size() >= MostPacks) packs.erase(packs.begin());
    const int last = packs.empty() ? FirstAddress : json::valueOr(packs.back(), "QuillonID", FirstAddress);
    packs.push_back(entry(last + 1, name, address, 0));
    return "";
}

std::optional<std::string> Read(const std::string& address) {
    if (address.starts_with(Samples))
        return Files::ReadResource("sample-packs/" + Files::SafeName(address.substr(Samples.size())));
    if (!address.starts_with(Own) || !Preferences::GetString("server").empty()) return std::nullopt;
    std::error_code none;
    for (const auto& file : std::filesystem::directory_iterator(Folder(), none)) {
        if (nameOf(file.path().filename()) == address.substr(Own.size())) return Files::Read(file.path());
    }
    return std::nullopt;
}

} // namespace LocalPacks
