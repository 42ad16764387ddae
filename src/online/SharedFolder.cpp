#include "online/SharedFolder.h"

#include "core/Limits.h"
#include "online/LocalCloud.h"
#include "online/LocalServer.h"
#include "persistence/Archive.h"
#include "persistence/SaveGame.h"
#include "platform/Base64.h"
#include "platform/Files.h"
#include "platform/Json.h"
#include "platform/KeptFile.h"
#include "platform/Log.h"
#include "platform/Preferences.h"

#include <algorithm>
#include <stdexcept>
#include <system_error>
#include <tuple>

namespace fs = std::filesystem;

namespace {
using Json = json::Value;

// Reading a damaged file mends it or sets it aside: that is done to a copy.
void fetch(const fs::path& shared, const fs::path& fetched) {
    if (!fs::is_directory(shared) || fs::is_empty(shared)) // a drive that isn't there
        throw std::runtime_error("there is nothing");
    fs::remove_all(fetched);
    fs::create_directories(fetched);
    for (const auto& file : fs::directory_iterator(shared)) {
        const std::string name = file.path().filename();
        const bool isOurs = name.starts_with("account") || name.starts_with("players");
        if (isOurs && file.path().extension() == ".json") Files::Copy(file, fetched / name);
    }
}

// Compared in this order, an account only ever grows.
auto progressOf(const Json& account) {
    const Json profile = json::valueOr(account, "UserManagerProfile", Json::object());
    return std::tuple(json::valueOr(account, "PurchaseTotal", 0.0), json::valueOr(account, "ManagerLevel", 0),
                      json::valueOr(profile, "ManagerXP", 0), json::valueOr(account, "Changes", 0));
}

void bringAccounts(const fs::path& fetched) {
    for (const auto& file : fs::directory_iterator(fetched)) {
        const std::string name = file.path().filename();
        if (!name.starts_with("account")) continue;
        // Only "account.copy.json" may be left of the two.
        const Json account = KeptFile::Read(fetched / (name.substr(0, name.find('.')) + ".json"));
        const auto owner = json::valueOr(account, "Uid", std::string());
        if (owner.empty()) continue;
        const fs::path home = LocalServer::FileOf(Files::SafeName(owner));
        if (progressOf(account) > progressOf(KeptFile::Read(home))) KeptFile::Write(home, account);
    }
}

void bringPlayers(const fs::path& fetched) {
    const auto playersIn = [](const fs::path& folder) {
        return json::valueOr(KeptFile::Read(folder / "players.json"), "Players", Json(Json::array()));
    };
    const auto idOf = [](const Json& player) { return json::valueOr(player, "ID", std::string()); };
    Json players = playersIn(Files::DataFolder());
    for (const Json& player : playersIn(fetched)) {
        if (std::ranges::count(players, idOf(player), idOf) == 0) players.push_back(player);
    }
    if (!players.empty()) KeptFile::Write(Files::DataFolder() / "players.json", {{"Players", players}});
}

bool isFurther(const SaveMetadata& career, const Json& copy) {
    SaveMetadata known;
    archive::Read(known, base64::decode(copy.at("summary").get<std::string>()));
    return std::tie(career.GameDate, career.SaveDate) > std::tie(known.GameDate, known.SaveDate);
}

void bringCopy(const fs::path& file, const std::string& user) {
    Json copy = json::parse(Files::Read(file).value());
    const fs::path unpacked = fs::path(file).replace_extension("unpacked");
    Files::Write(unpacked, base64::decode(copy.at("savedata").get<std::string>()));
    const SaveMetadata career = SaveGame::ReadMetadata(unpacked);
    for (const Json& known : LocalCloud::List(user)) {
        if (known.at("career") == career.SaveUID && !isFurther(career, known)) return;
    }
    copy["career"] = career.SaveUID;
    copy["summary"] = base64::encode(archive::Write(career));
    LocalCloud::Keep(user, copy, Limits::SaveSlots);
}

void bringCopies(const fs::path& shared, const fs::path& fetched) {
    if (!fs::exists(shared / "copies")) return;
    for (const auto& file : fs::recursive_directory_iterator(shared / "copies")) {
        if (file.path().extension() != ".career") continue;
        Files::Copy(file, fetched / "copy");
        try {
            bringCopy(fetched / "copy", file.path().parent_path().filename());
        } catch (const std::system_error&) { // the disk is full
            throw;
        } catch (const std::exception& error) { // this one is damaged
            Debug::LogException(file.path().string(), error);
        }
    }
}
} // namespace

void SharedFolder::BringHome() {
    const std::string shared = Preferences::GetString("accounts");
    if (shared.empty()) return;
    const fs::path fetched = Files::DataFolder() / "fetched";
    try {
        fetch(shared, fetched);
        bringAccounts(fetched);
        bringPlayers(fetched);
        bringCopies(shared, fetched);
        Preferences::Delete("accounts");
    } catch (const std::exception& error) {
        Debug::LogWarning("The accounts in " + shared + " stay there until the next start: " + error.what());
    }
    std::error_code none; // then it stays, and is emptied next time
    fs::remove_all(fetched, none);
}
