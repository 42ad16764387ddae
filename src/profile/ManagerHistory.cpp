#include "profile/ManagerHistory.h"

#include "club/ManagedClubProfile.h"
#include "game/Game.h"
#include "online/CustomerDataController.h"
#include "persistence/SaveGame.h"
#include "platform/Json.h"
#include "platform/Log.h"

#include <fmt/format.h>

#include <algorithm>

using Json = nlohmann::ordered_json;

namespace {

constexpr std::size_t MostCareers = 15;
constexpr int GamesNeededForCareerEntry = 10;

Json& Part(const char* name) {
    Json& part = CustomerDataController::GetUserManagerProfile()[name];
    if (!part.is_object()) part = Json::object();
    return part;
}

Json& List(Json& owner, const char* name) {
    Json& list = owner[name];
    if (!list.is_array()) list = Json::array();
    return list;
}

std::string write(DateTime date) { // as "2026-07-31T20:00:00"
    return fmt::format("{:04}-{:02}-{:02}T{:02}:{:02}:{:02}", date.year(), date.month(), date.day(),
                       date.hour(), date.minute(), date.second());
}

Json Write(const CareerEntry& entry) {
    return {{"ClubID", entry.ClubID},
            {"StartDate", write(entry.StartDate)},
            {"EndDate", write(entry.EndDate)},
            {"seasonHistory", json::write(entry.seasonHistory)}};
}

// One damaged entry doesn't hide the others.
template <class Read>
void ReadEach(const Json& list, Read read) {
    for (const Json& entry : list) {
        try {
            read(entry);
        } catch (const std::exception& error) {
            Debug::LogException("An entry of the manager's history can't be read", error);
        }
    }
}

void Keep(const std::string& career, const CareerEntry& entry) {
    Json& careers = Part("CareerHistory");
    if (!careers.contains(career) && careers.size() >= MostCareers) careers.erase(careers.begin());
    Json& entries = List(careers[career], "CareerEntries");
    const auto known = std::ranges::find_if(
        entries, [&](const Json& old) { return json::valueOr(old, "ClubID", 0) == entry.ClubID; });
    if (known != entries.end()) {
        *known = Write(entry);
    } else {
        entries.push_back(Write(entry));
    }
}

constexpr const char* MedalKeys[] = {"", "BronzeTrophies", "SilverTrophies", "GoldTrophies"};

} // namespace

void ManagerHistory::UpdateCareerEntry() {
    if (Game::instance->DEBUG_TOOLS_PROCESSING) return;
    const std::string career = SaveGame::GetSaveUID();
    if (career.empty()) return; // it isn't saved, so nothing of it lasts
    ManagedClubProfile& profile = *Game::instance->ManagedClubProfile;
    const SeasonHistory& season = profile.GetCurrentSeasonHistory();
    const bool counts = season.GamesPlayed >= GamesNeededForCareerEntry || season.TrophiesWon > 0;
    if (counts || Part("CareerHistory").contains(career)) Keep(career, profile.GetCurrentCareerEntry());
}

void ManagerHistory::AddTrophy(short clubID, const Trophy& trophy, const std::string& season) {
    if (Game::instance->DEBUG_TOOLS_PROCESSING) return;
    Json& cabinet = List(Part("TrophiesEarned")[std::to_string(clubID)], "Trophies");
    const auto known = std::ranges::find_if(cabinet, [&](const Json& old) {
        return json::valueOr(old, "TrophyID", std::string()) == trophy.TrophyID;
    });
    if (known == cabinet.end()) {
        Trophy first = trophy; // earlier ones of this career may be older than the account
        first.TimesWon = 1;
        first.SeasonsWon = {season};
        cabinet.push_back(json::write(first));
    } else {
        (*known)["TimesWon"] = json::valueOr(*known, "TimesWon", 0) + 1;
        List(*known, "SeasonsWon").push_back(season);
    }
    UpdateCareerEntry();
    CustomerDataController::SaveUserManagerProfile();
}

void ManagerHistory::AddChallengeCompleted(ChallengeTrophy result) {
    if (result == ChallengeTrophy::None) return;
    const char* key = MedalKeys[static_cast<int>(result)];
    CustomerDataController::GetUserManagerProfile()[key] = CountChallenges(result) + 1;
    CustomerDataController::SaveUserManagerProfile();
}

std::vector<ManagerHistory::Season> ManagerHistory::AllSeasons() {
    std::vector<Season> seasons;
    for (auto& [uid, career] : Part("CareerHistory").items()) {
        ReadEach(json::valueOr(career, "CareerEntries", Json()), [&](const Json& entry) {
            const short club = json::read<short>(entry.at("ClubID"));
            for (const auto& [id, season] : entry.at("seasonHistory").items()) {
                const Season played{club, json::read<SeasonHistory>(season)};
                if (played.Results.GamesPlayed > 0) seasons.push_back(played); // he left in the summer
            }
        });
    }
    return seasons;
}

std::vector<ManagerHistory::ClubTrophy> ManagerHistory::AllTrophies() {
    std::vector<ClubTrophy> trophies;
    for (auto& [club, cabinet] : Part("TrophiesEarned").items()) {
        ReadEach(json::valueOr(cabinet, "Trophies", Json()), [&](const Json& trophy) {
            trophies.push_back({static_cast<short>(std::stoi(club)), json::read<Trophy>(trophy)});
        });
    }
    return trophies;
}

int ManagerHistory::CountChallenges(ChallengeTrophy result) {
    return json::valueOr(CustomerDataController::GetUserManagerProfile(), MedalKeys[static_cast<int>(result)],
                         0);
}
