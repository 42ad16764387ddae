#include "ui/ImageController.h"

#include "club/FacilityManager.h"
#include "competitions/continental/ContinentalComp.h"
#include "competitions/cups/Cup.h"
#include "competitions/cups/CupData.h"
#include "core/CompetitionConstants.h"
#include "game/Game.h"
#include "platform/Files.h"
#include "platform/Preferences.h"
#include "platform/WebPictures.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/PlayerLooks.h"
#include "world/Club.h"
#include "world/CountryData.h"
#include "world/LeagueData.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <cctype>

namespace ImageController {

namespace {
// By the codes of the player's record
constexpr std::array Skins = {"f6a473", "e8b48c", "b0774c", "5a3825", "c68a5e", "966240", "f6cfae"};
constexpr std::array Hairs = {"17120f", "8d8d8d", "4b3322", "d8b26a", "b5683c",
                              "2b1b12", "a6401f", "7a5330", "b98a4e"};

template <std::size_t Count>
const char* at(const std::array<const char*, Count>& colours, int code) {
    return colours[std::clamp(code, 0, static_cast<int>(Count) - 1)];
}

// The person saves data: whatever a name pack could replace is a plain shape.
bool isSavingData() {
    return Preferences::GetInt("IMAGES") == 1;
}

bool isOnTheWeb(const std::string& address) {
    return address.starts_with("http");
}

bool isPicture(const std::string& address) {
    const bool isWhole = address.find('|') == std::string::npos; // which would begin another name
    constexpr std::array endings = {".png", ".jpg", ".jpeg"};
    return isWhole
           && std::ranges::any_of(endings, [&](const char* ending) { return address.ends_with(ending); });
}

// The picture that the name pack knows an address of, the game's own one when it knows none, and a plain
// shape in place of one that isn't there. What comes from the web stays in the folder of its kind, by the id
// that name packs use; the licensed pack has its own pictures of the same clubs.
std::string choose(const std::string& address, const std::string& own, const std::string& missing,
                   const char* kind, int id) {
    if (isSavingData()) return missing;
    if (!isOnTheWeb(address)) return own;
    if (!isPicture(address)) return missing;
    const bool isLicensed = address.find("/licensed/") != std::string::npos;
    if (address.ends_with(".png"))
        WebPictures::KeepAs(address, fmt::format("{}/{}{}.png", kind, id, isLicensed ? "-licensed" : ""));
    return address + "|" + missing;
}

constexpr const char* MissingBadge = "noimagefoundclub?ffffff=66758f";

std::string missingBadge(const ::Club& club) {
    const bool isColour = club.HomeColour1.size() == 6; // a name pack may say anything
    return isColour ? "noimagefoundclub?ffffff=" + club.HomeColour1 : MissingBadge;
}

std::string ownBadge(int clubDataID) {
    return fmt::format("clubs/{}", clubDataID);
}

std::string arrow(int number) {
    return fmt::format("arrow{}", number);
}
} // namespace

std::string Club(int clubID) {
    const ::Club* club = Game::instance->g_ClubData.find(clubID);
    return club ? choose(club->LogoFilename, ownBadge(club->ClubDataID), missingBadge(*club), "Clubs",
                         club->ClubDataID)
                : MissingBadge;
}
std::string ClubByData(int clubDataID, const std::string& logoFilename) {
    const std::string own = ownBadge(clubDataID);
    return choose(logoFilename, own, own, "Clubs", clubDataID);
}
std::string League(int leagueID) {
    return choose(LeagueData::GetLogoFilename(leagueID), fmt::format("leagues/{}", leagueID), MissingBadge,
                  "Leagues", leagueID);
}
std::string Cup(int cupDataID) {
    return choose(CupData::GetCupLogoFilename(cupDataID), fmt::format("cups/{}", cupDataID), MissingBadge,
                  "Cups", cupDataID);
}
std::string ContinentalCup(int competitionID) {
    const ContinentalComp* competition = Game::instance->g_continentalCompetitions.find(competitionID);
    return choose(competition ? competition->LogoFilename : "", fmt::format("continental/{}", competitionID),
                  MissingBadge, "ContiComp", competitionID);
}
std::string Competition(int competitionType, int competitionID) {
    using namespace Constants;
    switch (competitionType) {
    case CONST_COMPETITION_TYPE_CUP:
        return Cup(competitionID);
    case CONST_COMPETITION_TYPE_CONTINENTAL:
        return ContinentalCup(competitionID);
    case CONST_COMPETITION_TYPE_FRIENDLY:
        return "IconImages/icon_friendly";
    case CONST_COMPETITION_TYPE_WORLD_CUP:
        return "";
    default:
        return League(competitionID);
    }
}

std::string Trophy(int competitionType, int competitionID) {
    using namespace Constants;
    switch (competitionType) {
    case CONST_COMPETITION_TYPE_CUP: {
        const CupData* cup = CupData::GetCupData(competitionID);
        return fmt::format("Trophies/Cup/{} - {}", cup ? cup->CountryCode : "", competitionID);
    }
    case CONST_COMPETITION_TYPE_CONTINENTAL:
        return fmt::format("Trophies/Continental/Cont - {}", competitionID);
    default:
        return fmt::format("Trophies/Leagues/League - {}", competitionID);
    }
}
std::string Facility(int facility, int level) {
    const char* name = facility == FacilityManager::ClubZone       ? "Clubzone"
                       : facility == FacilityManager::YouthAcademy ? "Youth"
                       : facility == FacilityManager::Training     ? "Training"
                                                                   : "Scout";
    const std::string folder =
        level == 10 ? "Level_10" : fmt::format("Level_{:02}-{:02}", level / 2 * 2, level / 2 * 2 + 1);
    return fmt::format("FacilityImages/{}/{}{}", folder, name, level);
}

std::string Flag(int countryDataID) {
    return "COUNTRYFLAGS/flag" + CountryData::GetCode(countryDataID);
}

std::string Player(int playerID) {
    const PlayerData& player = ::Player::Get(playerID);
    std::string picture =
        fmt::format("players/{}-{}?f6a473={}&221506={}", std::clamp<int>(player.HairStyle, 1, 10),
                    BeardOf(player), at(Skins, player.SkinColour), at(Hairs, player.HairColour));
    const ::Club* club = Game::instance->g_ClubData.find(::Player::GetClubID(playerID));
    if (club && club->HomeColour1.size() == 6) picture += "&4a5a78=" + club->HomeColour1;
    return choose(player.PhotoFileName, picture, "noimagefound", "Players", player.PlayerDataID);
}

std::string Generic(const std::string& address) {
    constexpr std::string_view Own = "picture:";
    if (!address.starts_with(Own))
        return isOnTheWeb(address) && isPicture(address) && !isSavingData() ? address : "";
    const std::string name = address.substr(Own.size());
    const bool isName = std::ranges::all_of(
        name, [](unsigned char letter) { return std::isalnum(letter) || letter == '_' || letter == '/'; });
    return isName && !name.starts_with('/') ? name : "";
}

std::string Morale(int morale) {
    return arrow(morale >= 2 && morale <= 10 ? 11 - morale : 10);
}

std::string Confidence(int percent) {
    if (percent == 50) return "arrowNeutral";
    return arrow(10 - std::clamp((percent - 1) / 10, 0, 9));
}

std::string AttributeChange(float by) {
    if (by == 0) return "arrowNeutral";
    if (by < 0) return arrow(by <= -5 ? 10 : by <= -2.5F ? 8 : 6);
    return arrow(by < 2.5F ? 4 : by <= 5 ? 2 : 1);
}

std::string Boost(BoostType boost) {
    constexpr const char* names[] = {"", "Fitness", "Morale", "Chemistry", "Suspension", "Heal"};
    return names[static_cast<int>(boost)] + std::string("Boost");
}

} // namespace ImageController
