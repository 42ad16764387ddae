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

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <optional>
#include <stdexcept>
#include <system_error>
#include <tuple>
#include <utility>

namespace fs = std::filesystem;

namespace {
using Json = json::Value;

// Reading a damaged file mends it or sets it aside: that is done to a copy.
void fetch(const fs::path& shared, const fs::path& fetched) {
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
    const auto pence = std::llround(100 * json::valueOr(account, "PurchaseTotal", 0.0));
    return std::tuple(pence, json::valueOr(account, "ManagerLevel", 0),
                      json::valueOr(profile, "ManagerXP", 0), json::valueOr(account, "Changes", 0));
}

// The one that gives way stays, too: "account.other1.json".
void keepBeside(const fs::path& home, const Json& account) {
    for (int number = 1;; ++number) {
        const fs::path beside = fs::path(home).replace_extension(fmt::format(".other{}.json", number));
        const Json known = json::readFile(beside);
        if (known.empty()) return Files::Write(beside, account.dump(2));
        if (known == account) return;
    }
}

void bringAccount(const fs::path& home, const Json& account) {
    const Json known = KeptFile::Read(home);
    if (known == account) return;
    const bool isFurther = progressOf(account) > progressOf(known);
    if (!known.empty()) keepBeside(home, isFurther ? known : account);
    if (isFurther || known.empty()) KeptFile::Write(home, account);
}

// These three: whether there was any. The place of a drive that isn't there may hold other people's files.
bool bringAccounts(const fs::path& fetched) {
    bool areThere = false;
    for (const auto& file : fs::directory_iterator(fetched)) {
        const std::string name = file.path().filename();
        if (!name.starts_with("account")) continue;
        // Only "account.copy.json" may be left of the two.
        const Json account = KeptFile::Read(fetched / (name.substr(0, name.find('.')) + ".json"));
        const auto owner = json::valueOr(account, "Uid", std::string());
        if (owner.empty()) continue;
        areThere = true;
        bringAccount(LocalServer::FileOf(Files::SafeName(owner)), account);
    }
    return areThere;
}

bool bringPlayers(const fs::path& fetched) {
    const auto playersIn = [](const fs::path& folder) {
        const Json known = KeptFile::Read(folder / "players.json").value("Players", Json());
        return known.is_array() ? known : Json::array();
    };
    const auto idOf = [](const Json& player) { return json::valueOr(player, "ID", std::string()); };
    const Json others = playersIn(fetched);
    if (others.empty()) return false;
    Json players = playersIn(Files::DataFolder());
    for (const Json& player : others) {
        if (std::ranges::count(players, idOf(player), idOf) == 0) players.push_back(player);
    }
    KeptFile::Write(Files::DataFolder() / "players.json", {{"Players", players}});
    return true;
}

// A damaged one is empty.
void unpack(const Json& copy, const fs::path& file) {
    std::string career;
    try {
        career = base64::decode(json::valueOr(copy, "savedata", std::string()));
    } catch (const std::runtime_error& error) {
        Debug::LogException("A copy of a career", error);
    }
    Files::Write(file, career);
}

// One that can be loaded makes way only for another that was brought further.
bool makesWay(const fs::path& known, const fs::path& other) {
    const auto progress = [](const fs::path& file) -> std::optional<std::pair<DateTime, DateTime>> {
        try {
            const SaveMetadata career = SaveGame::CheckCareer(file);
            return std::pair(career.GameDate, SaveGame::MomentOf(career));
        } catch (const std::exception& error) {
            Debug::LogException("A copy of a career", error);
            return std::nullopt;
        }
    };
    return progress(other) > progress(known);
}

void bringCopy(const fs::path& file, const std::string& user) {
    Json copy = json::fromOutside(Files::Read(file).value());
    const fs::path unpacked = fs::path(file).replace_extension("unpacked");
    unpack(copy, unpacked);
    const SaveMetadata career = SaveGame::ReadMetadata(unpacked);
    for (const Json& known : LocalCloud::List(user)) {
        if (known.at("career") != career.SaveUID) continue;
        const fs::path here = fs::path(file).replace_extension("here");
        unpack(LocalCloud::Fetch(user, known.at("slotnum")), here);
        if (!makesWay(here, unpacked)) return;
    }
    copy["career"] = career.SaveUID;
    copy["summary"] = base64::encode(archive::Write(career));
    LocalCloud::Keep(user, copy, Limits::SaveSlots);
}

bool bringCopies(const fs::path& shared, const fs::path& fetched) {
    bool areThere = false;
    if (!fs::exists(shared / "copies")) return areThere;
    for (const auto& file : fs::recursive_directory_iterator(shared / "copies")) {
        if (file.path().extension() != ".career") continue;
        areThere = true;
        Files::Copy(file, fetched / "copy");
        try {
            bringCopy(fetched / "copy", file.path().parent_path().filename());
        } catch (const std::system_error&) { // the disk is full
            throw;
        } catch (const std::exception& error) { // this one is damaged
            Debug::LogException(file.path().string(), error);
        }
    }
    return areThere;
}
} // namespace

void SharedFolder::BringHome() {
    const std::string shared = Preferences::GetString("accounts");
    if (shared.empty()) return;
    const fs::path fetched = Files::DataFolder() / "fetched";
    try {
        fetch(shared, fetched);
        const bool hasAccounts = bringAccounts(fetched), hasPlayers = bringPlayers(fetched);
        const bool hasCopies = bringCopies(shared, fetched);
        if (!hasAccounts && !hasPlayers && !hasCopies)
            throw std::runtime_error("there is nothing of the game's");
        Preferences::Delete("accounts");
    } catch (const std::exception& error) {
        Debug::LogWarning("The accounts in " + shared + " stay there until the next start: " + error.what());
    }
    std::error_code none; // then it stays, and is emptied next time
    fs::remove_all(fetched, none);
}
