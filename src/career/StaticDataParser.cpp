#include "career/StaticDataParser.h"

#include "club/ManagerData.h"
#include "competitions/continental/ContinentalComp.h"
#include "competitions/cups/CupData.h"
#include "core/Translation.h"
#include "data/WorldColumns.h"
#include "data/WorldRow.h"
#include "data/WorldSections.h"
#include "game/Game.h"
#include "platform/Files.h"
#include "platform/Log.h"
#include "players/PlayerData.h"
#include "players/squad/PlayerSquad.h"
#include "transfers/TransferBid.h"
#include "transfers/Transfers.h"
#include "world/Club.h"
#include "world/ClubList.h"
#include "world/CountryData.h"
#include "world/LeagueData.h"
#include "world/StadiumData.h"

#include <fmt/format.h>

#include <algorithm>
#include <stdexcept>

using namespace WorldSections;

namespace {

std::vector<short> Numbers(std::string_view text) {
    const WorldRow row(text);
    std::vector<short> numbers(row.count());
    for (int i = 0; i < row.count(); ++i) numbers[i] = static_cast<short>(row.number(i));
    return numbers;
}

// The world text, section by section. Whatever goes wrong in a row is reported with its place.
class World {
  public:
    explicit World(std::string_view text) : sections(Split(text, '\x01')) {
        if (sections.size() != NumSections) {
            throw std::runtime_error(fmt::format("The world has {} sections instead of {}", sections.size(),
                                                 static_cast<int>(NumSections)));
        }
    }

    // Calls back with each group of rows of a section.
    template <class Read>
    void ForEach(Section section, int groupSize, Read read) const {
        const std::vector<std::string_view> rows = Split(sections[section], '\x02');
        for (std::size_t first = 0; first < rows.size(); first += groupSize) {
            try {
                if (first + groupSize > rows.size()) throw std::runtime_error("rows are missing");
                read(&rows[first]);
            } catch (const std::exception& error) {
                throw std::runtime_error(fmt::format("World data, {}, row {}: {}", sectionNames[section],
                                                     first + 1, error.what()));
            }
        }
    }
    template <class Read>
    void ForEachRow(Section section, Read read) const {
        ForEach(section, 1, [&](const std::string_view* row) { read(WorldRow(*row)); });
    }

  private:
    std::vector<std::string_view> sections;
};

void ReadContinentalCompetition(Game& game, const std::string_view* rows) {
    using Column = WorldColumns::ContinentalCompetition;
    struct Settings {
        int startmonth;
        std::vector<int> continents;
    };
    static const std::vector<Settings> byId = {{9, {1}},    {9, {1}}, {2, {2, 3}}, {4, {4, 6}},
                                               {6, {2, 3}}, {9, {1}}, {2, {2, 3}}, {9, {1, 3, 2, 4}}};
    const WorldRow row(rows[0]);
    ContinentalComp competition;
    competition.competitionid = row.number(Column::Id);
    competition.name = row.text(Column::Name);
    competition.numclubs = row.number(Column::Clubs);
    competition.numgroups = row.number(Column::Groups);
    competition.LogoFilename = row.text(Column::Logo);
    if (competition.competitionid < static_cast<int>(byId.size())) {
        competition.startmonth = byId[competition.competitionid].startmonth;
        competition.continents = byId[competition.competitionid].continents;
    }
    for (int field = Column::FirstCountry; field + 1 < row.count(); field += 2) {
        int places = row.number(field + 1);
        if (competition.competitionid == UefaEuropaLeague) places = std::max(places - 1, 0);
        competition.associations.push_back({row.number(field), places});
    }
    competition.LoadCupHonors(Numbers(rows[1]));
    game.g_continentalCompetitions[competition.competitionid] = std::move(competition);
    game.g_continental_seasonlog.emplace_back();
}

void ReadContinentalEntrant(Game& game, const WorldRow& row) {
    using Column = WorldColumns::ContinentalEntrant;
    ContinentalComp* competition = game.g_continentalCompetitions.find(row.number(Column::Competition));
    if (!competition) {
        Debug::LogError(
            fmt::format("No continental competition {} for an entrant", row.number(Column::Competition)));
        return;
    }
    const auto club = static_cast<short>(row.number(Column::Club));
    switch (row.number(Column::Stage)) {
    case 0:
        competition->qualifiers.InCup.push_back(club);
        break;
    case 1:
        competition->playoffAutoQualifyClubs.push_back(club);
        break;
    case 2:
    case 5:
        competition->clubs.push_back(club);
        break;
    default:
        break;
    }
}

void ReadContinentalStadium(Game& game, const WorldRow& row) {
    using Column = WorldColumns::ContinentalStadium;
    if (ContinentalComp* competition = game.g_continentalCompetitions.find(row.number(Column::Competition))) {
        competition->stadiums.push_back(row.number(Column::Stadium));
    } else {
        Debug::LogError(fmt::format("No continental competition {} for a final stadium",
                                    row.number(Column::Competition)));
    }
}

void ReadCup(Game& game, const std::string_view* rows) {
    using Column = WorldColumns::Cup;
    const WorldRow row(rows[0]);
    const std::string country = row.text(Column::Country);
    auto id = static_cast<short>(row.number(Column::Id));
    if (!game.g_CupData.contains(id)) {
        CupData cup;
        cup.CountryCode = country;
        cup.CupOrderIndex = row.number(Column::Order);
        if (country == "URU") {
            id = 0;
            const int home = CountryData::GetCountryIDFromCode(country);
            cup.Name = Translation::GetText("comp-leaguecup-name",
                                            {{"Country Nationality", CountryData::GetNationality(home)}});
        } else {
            cup.Name = row.text(Column::Name);
            cup.LogoFilename = row.text(Column::Logo);
            cup.SubType = static_cast<CupTypeID>(row.number(Column::Type));
        }
        cup.CupDataID = id;
        game.g_CupData[id] = std::move(cup);
    }
    game.g_CupData.at(id).LoadCupHonors(Numbers(rows[1]));
}

void ReadClub(Game& game, const WorldRow& row) {
    const auto id = static_cast<short>(row.number(WorldColumns::Club::Id));
    if (game.g_ClubData.contains(id)) throw std::runtime_error(fmt::format("club {} stands twice", id));
    Club club(row);
    game.g_ClubDataLastClubIndex = std::max<int>(game.g_ClubDataLastClubIndex, id);
    game.g_ClubDataIDLookup[club.ClubDataID] = id;
    game.g_ClubData[id] = std::move(club);
    game.g_ClubPlayer[id] = {};
}

void ReadStadium(Game& game, const WorldRow& row) {
    using Column = WorldColumns::Stadium;
    StadiumData stadium(row);
    game.g_StadiumDataIDLookup[stadium.StadiumDataID] = row.number(Column::Id);
    game.g_StadiumData[row.number(Column::Id)] = std::move(stadium);
}

void ReadManager(Game& game, const WorldRow& row) {
    using Column = WorldColumns::Manager;
    ManagerData manager(row);
    game.g_ManagerDataIDLookup[manager.ManagerDataID] = row.number(Column::Id);
    if (Club* club = game.g_ClubData.find(manager.ClubID)) club->ManagerID = row.number(Column::Id);
    game.g_ManagerData[row.number(Column::Id)] = std::move(manager);
}

void ReadPlayer(Game& game, const WorldRow& row) {
    const int id = row.number(WorldColumns::Player::Id);
    if (id < 1) return;
    PlayerData player(row);
    player.PlayerId = id;
    game.g_playerDataIDLookup[player.PlayerDataID] = id;
    game.g_PlayerData_NextPlayerID = std::max(game.g_PlayerData_NextPlayerID, id + 1);
    game.g_PlayerData[id] = std::move(player);
}

void ReadRivals(Game& game, const WorldRow& row) {
    using Column = WorldColumns::Rivals;
    const auto one = static_cast<short>(row.number(Column::One));
    const auto other = static_cast<short>(row.number(Column::Other));
    game.g_ClubData.at(one).Rivals.push_back(other);
    game.g_ClubData.at(other).Rivals.push_back(one);
}

void ReadRegistration(Game& game, const WorldRow& row) {
    using Column = WorldColumns::Registration;
    PlayerData& player = game.g_PlayerData.at(row.number(Column::Player));
    player.ClubId = static_cast<short>(row.number(Column::Club));
    game.g_ClubPlayer[player.ClubId].players.push_back(player.PlayerId);
    Club::SetSquadNoAvailablity(player.ClubId, player.SquadNo, false);
}

void ReadLoan(Game& game, const WorldRow& row) {
    using Column = WorldColumns::Registration;
    const auto loanClub = row.count() > 2 ? static_cast<short>(row.number(Column::LoanClub)) : short{0};
    if (loanClub == 0) return;
    PlayerData& player = game.g_PlayerData.at(row.number(Column::Player));
    const auto owner = static_cast<short>(row.number(Column::Club));
    const DateTime beforeTheCareer = DateTime::min();
    game.transferInstance->historyManager.AddTransfer(player.PlayerId, loanClub, owner,
                                                      TransferBid::LOAN_AMOUNT, beforeTheCareer);
    player.ClubId = loanClub;
    std::erase(game.g_ClubPlayer.at(owner).players, player.PlayerId);
    game.g_ClubPlayer.at(loanClub).players.push_back(player.PlayerId);
    Club::SetSquadNoAvailablity(loanClub, player.SquadNo, false);
}

void ReadCupVenue(Game& game, const WorldRow& row) {
    using Column = WorldColumns::CupVenue;
    for (auto& [id, cup] : game.g_CupData) {
        if (cup.CountryCode == row.text(Column::Country)
            && !std::ranges::count(cup.stadiumID, row.number(Column::Stadium))) {
            cup.stadiumID.push_back(row.number(Column::Stadium));
        }
    }
}

} // namespace

void StaticDataParser::PopulateStaticData() {
    PopulateStaticData(Files::ReadResource(WorldFile));
}

void StaticDataParser::PopulateStaticData(std::string_view text) {
    const World world(text);
    Game& game = *Game::instance;
    game.g_PlayerData_NextPlayerID = 1;

    // Each step builds on those before it: leagues learn their months from the continental competitions,
    // clubs find their league, players their club.
    world.ForEachRow(Countries, [&](const WorldRow& row) {
        game.g_CountryData[row.number(WorldColumns::Country::Id)] = CountryData(row);
    });
    world.ForEach(ContinentalCompetitions, 2, [&](auto rows) { ReadContinentalCompetition(game, rows); });
    world.ForEachRow(ContinentalEntrants, [&](const WorldRow& row) { ReadContinentalEntrant(game, row); });
    world.ForEachRow(ContinentalStadiums, [&](const WorldRow& row) { ReadContinentalStadium(game, row); });
    world.ForEach(Cups, 2, [&](auto rows) { ReadCup(game, rows); });
    world.ForEachRow(LastCupWinners, [&](const WorldRow& row) {
        if (CupData* cup = game.g_CupData.find(row.number(WorldColumns::CupWinner::Cup))) {
            cup->LastSeasonsWinner = static_cast<short>(row.number(WorldColumns::CupWinner::Club));
        } else {
            Debug::LogError(
                fmt::format("No cup {} for last season's winner", row.number(WorldColumns::CupWinner::Cup)));
        }
    });
    world.ForEachRow(SuperCupEntrants, [&](const WorldRow& row) {
        if (CupData* cup = game.g_CupData.find(row.number(WorldColumns::SuperCupEntrant::Cup))) {
            cup->Entrants.push_back(static_cast<short>(row.number(WorldColumns::SuperCupEntrant::Club)));
        }
    });
    world.ForEach(Leagues, 5, [&](auto rows) {
        LeagueData league(WorldRow(rows[0]), Numbers(rows[1]), Numbers(rows[2]));
        game.g_LeagueData[league.LeagueID] = std::move(league);
    });
    world.ForEach(UnplayableLeagues, 2, [&](auto rows) {
        LeagueData league(WorldRow(rows[1]), Numbers(rows[0]), {});
        game.g_UnplayableLeagueData[league.LeagueID] = std::move(league);
    });
    world.ForEachRow(Clubs, [&](const WorldRow& row) { ReadClub(game, row); });
    ClubList::PostStaticLoad();
    LeagueList::PostStaticLoad();
    world.ForEachRow(Stadiums, [&](const WorldRow& row) { ReadStadium(game, row); });
    world.ForEachRow(Managers, [&](const WorldRow& row) { ReadManager(game, row); });
    world.ForEachRow(Players, [&](const WorldRow& row) { ReadPlayer(game, row); });
    world.ForEachRow(AttributeRanks, [&](const WorldRow& row) {
        if (PlayerData* player = game.g_PlayerData.find(row.number(WorldColumns::AttributeRank::Player)))
            player->SetAttributeData(row);
    });
    world.ForEachRow(Rivals, [&](const WorldRow& row) { ReadRivals(game, row); });
    world.ForEachRow(Registrations, [&](const WorldRow& row) { ReadRegistration(game, row); });
    world.ForEachRow(Registrations, [&](const WorldRow& row) { ReadLoan(game, row); });
    for (auto& [club, squad] : game.g_ClubPlayer) squad.Sort();
    world.ForEachRow(CupVenues, [&](const WorldRow& row) { ReadCupVenue(game, row); });
}
