#include "players/newcomers/PlayerRespawn.h"

#include "core/PositionText.h"
#include "game/Game.h"
#include "players/PlayerData.h"
#include "players/newcomers/Generator.h"
#include "transfers/RatingBanding.h"
#include "world/Association.h"
#include "world/CountryData.h"

#include <algorithm>
#include <functional>
#include <set>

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

// The players of a country, in a career that may have lasted for years
struct Population {
    PlayerRespawnProfile::People first;                        // who were there when it began
    PlayerRespawnProfile::People different;                    // one of each name
    std::vector<std::reference_wrapper<PlayerData>> namesakes; // who came later than another of their name
    std::set<std::string> names;
    std::size_t size = 0;

    void Count(PlayerData& player) {
        const bool isFirst = player.RespawnDate == DateTime::min();
        const bool isNewName = names.insert(player.Forename + ' ' + player.Surname).second;
        if (isFirst) first.Add(player);
        if (isNewName) different.Add(player);
        if (!isFirst && !isNewName) namesakes.emplace_back(player);
        ++size;
    }
    bool AreFew(const PlayerRespawnProfile::People& people) const {
        return people.players.size() <= size / 4;
    }
};

} // namespace

void PlayerRespawnProfile::People::Add(const PlayerData& player) {
    players.push_back({player.Forename, player.Surname, player.HairColour, player.HairStyle,
                       player.SkinColour, player.FacialHair});
    height += (static_cast<float>(player.Height) - height) / static_cast<float>(players.size());
}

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

// Careers from earlier versions remember nobody, or of a whole country one man, after whom all others came.
void PlayerRespawnProfile::RememberCountrymen() {
    Game& game = *Game::instance;
    const SeededDraw draw(game.Random, game.Random.GetSeed());
    Dictionary<int, Population> countries;
    for (auto& [id, player] : game.g_PlayerData) {
        if (!player.Forename.empty() && !player.Surname.empty())
            countries[player.CountryDataID].Count(player);
    }
    for (const auto& [id, country] : countries) {
        People& own = countrymen[id];
        if (!country.AreFew(own)) continue;
        const bool knewOneMan = !own.players.empty();
        own = country.AreFew(country.first) ? country.different : country.first;
        if (knewOneMan) std::ranges::for_each(country.namesakes, Generator::GiveIdentity);
    }
    knowsCountrymen = true;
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
