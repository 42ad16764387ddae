#include "tools/CareerTables.h"

#include "core/Money.h"
#include "core/PlayerConstants.h"
#include "core/PositionText.h"
#include "game/Game.h"
#include "platform/EnumNames.h"
#include "platform/Files.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/ability/Attributes.h"
#include "players/squad/PlayerSquad.h"
#include "world/Club.h"
#include "world/CountryData.h"
#include "world/Economy.h"
#include "world/LeagueData.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <functional>
#include <vector>

using namespace Constants;

namespace {

constexpr int MostValuable = 1000;

constexpr struct {
    const char* title;
    int attribute;
} AttributeColumns[] = {{"Marking", CONST_ATTRIBUTE_MARKING},
                        {"Tackling", CONST_ATTRIBUTE_TACKLING},
                        {"Positioning", CONST_ATTRIBUTE_POSITIONING},
                        {"Movement", CONST_ATTRIBUTE_MOVEMENT},
                        {"Finishing", CONST_ATTRIBUTE_FINISHING},
                        {"Dribbling", CONST_ATTRIBUTE_DRIBBLING},
                        {"Long Shots", CONST_ATTRIBUTE_LONGSHOTS},
                        {"Crossing", CONST_ATTRIBUTE_CROSSING},
                        {"Control", CONST_ATTRIBUTE_CONTROL},
                        {"Long Passing", CONST_ATTRIBUTE_LONGPASSING},
                        {"Passing", CONST_ATTRIBUTE_PASSING},
                        {"Penalties", CONST_ATTRIBUTE_PENALTIES},
                        {"Free kicks", CONST_ATTRIBUTE_FREEKICKS},
                        {"Corners", CONST_ATTRIBUTE_CORNERS},
                        {"Creativity", CONST_ATTRIBUTE_CREATIVITY},
                        {"Aerial Ability", CONST_ATTRIBUTE_AERIALABILITY},
                        {"Pace", CONST_ATTRIBUTE_PACE},
                        {"Stamina", CONST_ATTRIBUTE_STAMINA},
                        {"Strength", CONST_ATTRIBUTE_STRENGTH},
                        {"Work Rate", CONST_ATTRIBUTE_WORKRATE},
                        {"Aggression", CONST_ATTRIBUTE_AGGRESSION},
                        {"Composure", CONST_ATTRIBUTE_COMPOSURE},
                        {"Concentration", CONST_ATTRIBUTE_CONCENTRATION},
                        {"Flair", CONST_ATTRIBUTE_FLAIR},
                        {"Leadership", CONST_ATTRIBUTE_LEADERSHIP}};

// In the order of the columns: results, status, colour code, squad status, wage, form
using Concerns = std::array<int, 6>;

Concerns concernsOf(const PlayerData& player) {
    const PlayerConcernsManager& all = player.Concerns;
    Concerns concerns = {all.ClubResults.Concern,         all.ClubStatus.Concern,   all.ColourCode.Concern,
                         all.ContractSquadStatus.Concern, all.ContractWage.Concern, all.PlayerForm.Concern};
    for (int& concern : concerns) concern = std::max(concern, 0);
    return concerns;
}

std::string statusName(ePlayerSquadStatus status) {
    static constexpr auto names = enums::names<ePlayerSquadStatus>();
    return std::string(names.at(static_cast<int>(status)));
}

std::string HappyWithReduced(const PlayerData& player, ePlayerSquadStatus wanted) {
    const bool hasWhatHeWants = PlayerSquadStatus::Compare(wanted, player.SquadStatus) < 1;
    if (player.SquadStatus == ePlayerSquadStatus::NotNeeded || hasWhatHeWants) return "N/A";
    return player.IsPlayerHappyWithReducedSquadStatus(player.ClubId) ? "True" : "False";
}

struct ConcernTables {
    std::string players = "PlayerId,Name,Age,Rating,ClubId,ClubName,ConcernClubResults,ConcernClubStatus,"
                          "ConcernColourCode,ConcernSquadStatus,ConcernWage,ConcernPlayerForm\n";
    std::string clubs = "ClubId,Name,TotalCount,ClubResults,ClubStatus,ColourCode,SquadStatus,Wage,"
                        "PlayerForm\n";
    std::string roles = "PlayerId,Name,Age,Rating,ClubId,ClubName,HasConcern,SquadStatus,WantedSquadStatus,"
                        "HappyWithReduced\n";

    void add(short club) {
        Concerns counts{};
        int total = 0;
        const PlayerSquad* squad = Club::GetPlayers(club);
        for (int id : squad ? squad->players : std::vector<int>{}) {
            const PlayerData& player = Player::Get(id);
            addRole(id, player);
            const Concerns concerns = concernsOf(player);
            if (std::ranges::max(concerns) == 0) continue;
            ++total;
            for (std::size_t i = 0; i < counts.size(); ++i) counts[i] += concerns[i] > 0;
            players += fmt::format("{},{},{}\n", who(id, player, Club::GetClubDataID(club)),
                                   Club::GetName(club), fmt::join(concerns, ","));
        }
        clubs += fmt::format("{},{},{},{}\n", Club::GetClubDataID(club), Club::GetName(club), total,
                             fmt::join(counts, ","));
    }

  private:
    static std::string who(int id, const PlayerData& player, short club) {
        return fmt::format("{},{},{},{},{}", player.PlayerDataID, Player::GetName(id), player.Age(),
                           player.GetRatingQuick(), club);
    }
    void addRole(int id, const PlayerData& player) {
        const ePlayerSquadStatus wanted = player.GetWantedSquadStatusForAge();
        const bool concerned = player.Concerns.ContractSquadStatus.IsConcerned();
        roles +=
            fmt::format("{},{},{},{},{},{}\n", who(id, player, player.ClubId), Club::GetName(player.ClubId),
                        concerned ? "True" : "False", statusName(player.SquadStatus), statusName(wanted),
                        HappyWithReduced(player, wanted));
    }
};

std::string Today() { // in names of files
    const DateTime today = Game::instance->CurrentDate;
    return fmt::format("{}_{:02}_{:02}", today.year(), today.month(), today.day());
}

std::vector<int> mostValuablePlayers() {
    struct Valued {
        int id;
        float value;
        int rating;
    };
    std::vector<Valued> all;
    for (const auto& [id, player] : Game::instance->g_PlayerData) all.push_back({id, player.GetValue(), 0});
    std::ranges::stable_sort(all, std::greater{}, &Valued::value);
    if (all.size() > MostValuable) all.resize(MostValuable);
    for (Valued& player : all) player.rating = Player::GetRating(player.id);
    std::ranges::stable_sort(all, std::greater{}, &Valued::rating);
    std::vector<int> ids;
    for (const Valued& player : all) ids.push_back(player.id);
    return ids;
}

std::string playerLine(int id) {
    const PlayerData& player = Player::Get(id);
    std::string line = fmt::format("{}\t{}\t{}\t{}\t{}\t{}\t{}\t{}", player.PlayerDataID,
                                   Player::GetName(id, true), Player::GetDisplayRating(id), player.Age(),
                                   Club::GetName(player.ClubId), CountryData::GetName(player.CountryDataID),
                                   Helpers::GetPlayerPositionString(player.Position),
                                   Helpers::GetValueText(player.GetValue()));
    const PlayerAttributes attributes = Attributes::GetAttributesForDisplay(id);
    for (const auto& column : AttributeColumns)
        line += fmt::format(
            "\t{}", player.IsGoalKeeper() ? 0 : static_cast<int>(attributes.GetAttribute(column.attribute)));
    return line + "\n";
}

struct SeasonEstimate {
    double wages, expenses, merchandise, ground, seasonTickets, tickets, television, sponsor;

    double income() const { return tickets + seasonTickets + television + sponsor + merchandise; }
    double outgoings() const { return expenses + ground + wages; }
};

SeasonEstimate estimateSeason(short club) {
    constexpr int Weeks = 52, UsualHomeGames = 20;
    const std::vector<ClubScheduleInfo> schedule = Club::GetSchedule(club);
    int games = static_cast<int>(std::ranges::count(schedule, club, &ClubScheduleInfo::HomeClubID));
    if (games == 0) games = UsualHomeGames;
    const double takings =
        static_cast<double>(Economy::CalcClubTicketPrice(club, true)) * Club::GetAttendance(club);
    SeasonEstimate season{};
    season.wages = static_cast<double>(Club::GetPlayerWages(club)) * Weeks;
    season.expenses = season.wages * 0.13; // scouts, doctors, travel, youth and the rest
    season.merchandise = takings * (games / 2);
    season.ground = takings * 0.23 * (games / 2) * 2;
    season.seasonTickets = Economy::CalcSeasonTicketSales(club);
    season.tickets = takings * games - season.seasonTickets;
    season.television = static_cast<double>(Economy::CalcWeeklyTvMoney(club, true)) * Weeks;
    season.sponsor = Economy::CalcSponsorshipMoney(club);
    return season;
}

using AmountText = std::string (*)(double);

std::vector<std::string> financeCells(short club, AmountText text) {
    const SeasonEstimate season = estimateSeason(club);
    const double income = season.income(), outgoings = season.outgoings();
    const double share = income > 0 ? season.wages / income * 100 : 0;
    std::vector<std::string> cells = {Club::GetName(club),
                                      fmt::format("{:.2f}", Club::GetAverageRatingPrecise(club))};
    for (const double amount :
         {season.wages, season.expenses, season.merchandise, season.ground, season.seasonTickets,
          season.tickets, season.television, season.sponsor, income, outgoings, income - outgoings})
        cells.push_back(text(amount));
    cells.push_back(fmt::format("{:.2f}%", share));
    return cells;
}

} // namespace

std::filesystem::path CareerTables::CreateConcernsSnapshot(const std::filesystem::path& folder) {
    ConcernTables tables;
    for (const auto& [id, league] : Game::instance->g_LeagueData) {
        if (CountryData::GetCode(league.AssociationID) != "ENG") continue;
        for (short club : league.ClubIDs) tables.add(club);
    }
    const std::string end = "_" + Today() + ".csv";
    Files::Write(folder / ("ConcernsSummary" + end), tables.clubs);
    Files::Write(folder / ("SquadStatusConcerns" + end), tables.roles);
    Files::Write(folder / ("Concerns" + end), tables.players);
    return folder / ("Concerns" + end);
}

std::filesystem::path CareerTables::CreateMostExpensivePlayersTSV(const std::filesystem::path& folder) {
    std::string table = "PlayerDataId\tName\tRating\tAge\tClub\tCountry\tPosition\tValue";
    for (const auto& column : AttributeColumns) table += std::string("\t") + column.title;
    table += "\n";
    for (int id : mostValuablePlayers()) table += playerLine(id);
    Files::Write(folder / "PlayerData.tsv", table);
    return folder / "PlayerData.tsv";
}

Finding CareerTables::Finances(const std::filesystem::path& folder, int leagueID) {
    std::vector<short> clubs = LeagueData::GetLeagueData(leagueID).ClubIDs;
    std::ranges::stable_sort(clubs, std::greater{}, [](short club) { return Club::GetAverageRating(club); });
    Finding finding{
        true, fmt::format("{}, rating {}", LeagueData::GetName(leagueID), LeagueData::GetRating(leagueID))};
    finding.heads = {"Club",   "Rating",         "Wages",   "Expenses",       "Merchandise",
                     "Ground", "Season tickets", "Tickets", "Television",     "Sponsor",
                     "Income", "Outgoings",      "Profit",  "Wages of income"};
    std::string table = fmt::format("{}\n", fmt::join(finding.heads, "\t"));
    const AmountText shown = [](double amount) { return Helpers::GetValueText(amount); };
    const AmountText plain = [](double amount) { return fmt::format("{:.0f}", amount); }; // in the file
    for (const short club : clubs) {
        finding.rows.push_back({financeCells(club, shown), fmt::format("wages {}", club)});
        table += fmt::format("{}\n", fmt::join(financeCells(club, plain), "\t"));
    }
    Files::Write(folder / fmt::format("Finances_{}_{}.tsv", leagueID, Today()), table);
    return finding;
}
