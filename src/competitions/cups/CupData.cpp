/*
 * Looks up lasting cup data by ID in the game's table and fills in names and past winners. Lookups
 * by cup ID go through GetCupData and give a placeholder or an empty text for an unknown ID.
 */
#include "competitions/cups/CupData.h"

#include "game/Game.h"
#include "world/Club.h"
#include "world/CountryData.h"

void CupData::LoadNamePack(const std::string& name, const std::string& logoFileUrl) {
    Name = name;
    LogoFilename = logoFileUrl;
}

// Pairs of club and year, the newest first.
void CupData::LoadCupHonors(const std::vector<short>& honours) {
    if (honours.size() % 2 != 0) return;
    // Reading from the back puts the oldest year in first, so the latest winner ends up last,
    // where GetLastWinnerClubName looks. From {7, 2020, 3, 2019} club 3 goes in before club 7.
    // Years after the game's start are skipped.
    for (std::size_t i = honours.size(); i >= 2; i -= 2) {
        const short club = honours[i - 2], year = honours[i - 1];
        if (year <= Game::GameStartDate.year()) Honours[year] = club;
    }
}

CupData* CupData::GetCupData(int cupDataID) {
    return Game::instance->g_CupData.find(cupDataID);
}

std::string CupData::GetName(int cupDataID) {
    const CupData* cup = GetCupData(cupDataID);
    return cup ? cup->Name : "UNKNOWN";
}

std::string CupData::GetCupLogoFilename(int cupDataID) {
    const CupData* cup = GetCupData(cupDataID);
    return cup ? cup->LogoFilename : "";
}

std::string CupData::GetLastWinnerClubName(int cupDataID) {
    const CupData* cup = GetCupData(cupDataID);
    return cup && !cup->Honours.empty() ? Club::GetName(cup->Honours.last().second) : "";
}

int CupData::GetFirstCupIDForCountry(int associd) {
    const std::string country = CountryData::GetCode(associd);
    for (const auto& [id, cup] : Game::instance->g_CupData) {
        if (cup.CountryCode == country && cup.CupOrderIndex == 1) return id;
    }
    return 0;
}
