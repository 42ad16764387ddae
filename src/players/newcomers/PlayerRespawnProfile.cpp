#include "players/newcomers/PlayerRespawn.h"

#include "core/PositionText.h"
#include "game/Game.h"
#include "players/PlayerData.h"
#include "transfers/RatingBanding.h"
#include "world/Association.h"
#include "world/CountryData.h"

#include <algorithm>

namespace {

constexpr int UnattachedAssociation = 2;
enum AgeCategory { Under19, Under22, Any };

int CategoryOf(int age) {
    return age < 19 ? Under19 : age < 22 ? Under22 : Any;
}

using Counts = PlayerRespawnProfile::PlayerNationalityProfile;

void Add(PlayerRespawnProfile::Grid<Counts>& grid, PlayerRespawnProfile::Summary& summary,
         const PlayerData& player) {
    const int line = Helpers::GetPlayerBasicPosition(player.GetPosition(true));
    const int band = RatingBandingGroup::getPlayerRatingBandingId(player.Potential);
    const int category = CategoryOf(player.Age());
    ++grid[line][Any][band].nationalityCount[player.CountryDataID];
    if (category == Any) return;
    ++grid[line][category][band].nationalityCount[player.CountryDataID];
    ++summary[band][category];
}

// The countries of a grid's cells, those with most players first.
void OrderNationalities(PlayerRespawnProfile::Grid<Counts>& grid) {
    for (auto& line : grid) {
        for (auto& category : line) {
            for (Counts& cell : category) {
                cell.nationalityList = cell.nationalityCount.keys();
                std::ranges::stable_sort(cell.nationalityList, std::greater{},
                                         [&](int country) { return cell.nationalityCount.at(country); });
            }
        }
    }
}

} // namespace

void PlayerRespawnProfile::Init() {
    const Game& game = *Game::instance;

    std::vector<std::pair<int, int>> associations; // id and players
    for (const auto& [id, country] : game.g_CountryData) {
        if (country.Popular) associations.emplace_back(id, 0);
    }
    associations.emplace_back(UnattachedAssociation, 0);
    for (auto& [id, players] : associations)
        players = static_cast<int>(Association::GetPlayerList(id).size());
    std::ranges::stable_sort(associations, std::greater{}, &std::pair<int, int>::second);
    orderedAssociationIds.clear();
    for (const auto& [id, players] : associations) orderedAssociationIds.push_back(id);

    RememberCountrymen();
    FillRespawnProfile(true);
    OrderNationalities(origprofile);
    SetNationalityChance();
}

// In a career that has lasted for years, those who have come since count only where nobody else is left.
void PlayerRespawnProfile::RememberCountrymen() {
    const Game& game = *Game::instance;
    countrymen.clear();
    for (const auto& [id, player] : game.g_PlayerData) {
        if (player.Forename.empty() || player.Surname.empty()) continue;
        People& own = countrymen[player.CountryDataID];
        if (player.RespawnDate != DateTime::min() && !own.players.empty()) continue;
        own.players.push_back({player.Forename, player.Surname, player.HairColour, player.HairStyle,
                               player.SkinColour, player.FacialHair});
        own.height +=
            (static_cast<float>(player.Height) - own.height) / static_cast<float>(own.players.size());
    }
}

void PlayerRespawnProfile::SetNationalityChance() {
    for (int line = 0; line < NumPositions; ++line) {
        for (int band = 0; band < NumRatingBands; ++band) {
            const Counts& cell = origprofile[line][Any][band];
            auto& chances = nationalitychance[line][band];
            chances.clear();
            for (int country : cell.nationalityList)
                chances.emplace_back(country, cell.nationalityCount.at(country));
        }
    }
    isInitialised = true;
}

void PlayerRespawnProfile::FillRespawnProfile(bool alsoSetStart) {
    if (!isInitialised && !alsoSetStart) SetNationalityChance();
    currprofile = {};
    currsummary = {};
    lastupdate = Game::instance->CurrentDate;
    for (const auto& [id, player] : Game::instance->g_PlayerData) {
        if (!player.GetRetired()) Add(currprofile, currsummary, player);
    }
    if (alsoSetStart) {
        origprofile = currprofile;
        origsummary = currsummary;
    }
}

bool PlayerRespawnProfile::FillSummaryForRequiredRespawns() {
    constexpr int stars = NumRatingBands - 1; // each of them is followed at his peak
    bool required = false;
    for (int band = 0; band < NumRatingBands; ++band) {
        for (int category : {Under19, Under22}) {
            const int before = origsummary[band][category], now = currsummary[band][category];
            const bool tooFew =
                band != stars && before > 0 && static_cast<float>(now) / static_cast<float>(before) <= 0.8f;
            diffsummary[band][category] = tooFew ? before - now : 0;
            required |= tooFew;
        }
    }
    return required;
}
