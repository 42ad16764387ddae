// What is won: by a place in the league, a round of a cup, a stage of a continental competition.
#include "competitions/Season.h"
#include "competitions/continental/ContinentalComp.h"
#include "competitions/cups/Cup.h"
#include "core/FinanceConfig.h"
#include "core/Numbers.h"
#include "game/Game.h"
#include "world/Club.h"
#include "world/Economy.h"
#include "world/LeagueData.h"
#include "world/ManagedClub.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>
#include <vector>

namespace {

struct Stage {
    std::string_view code;
    int prize;
};
using Stages = std::vector<Stage>;

// By competition id; a stage's place is its index.
const std::vector<Stages> prizes = {
    {{"QUALIFIER_LOSE", 246'400},
     {"PLAYOFF_LOSE", 422'400},
     {"GROUP", 1'342'000},
     {"GROUP_DRAW", 792'000},
     {"GROUP_WIN", 2'376'000},
     {"ROUND_16", 8'360'000},
     {"QUARTER_FINAL", 9'240'000},
     {"SEMI_FINAL", 10'560'000},
     {"RUNNER_UP", 13'200'000},
     {"WINNER", 16'720'000}},
    {{"QUALIFIER_LOSE", 206'800},
     {"PLAYOFF_LOSE", 264'000},
     {"GROUP", 2'569'600},
     {"GROUP_DRAW", 167'200},
     {"GROUP_WIN", 501'600},
     {"GROUP_RUNNER_UP", 440'000},
     {"GROUP_WINNER", 880'000},
     {"ROUND_32", 440'000},
     {"ROUND_16", 968'000},
     {"QUARTER_FINAL", 1'320'000},
     {"SEMI_FINAL", 2'112'000},
     {"RUNNER_UP", 3'960'000},
     {"WINNER", 7'480'000}},
    {{"GROUP", 462'000},
     {"ROUND_16", 577'500},
     {"QUARTER_FINAL", 731'500},
     {"SEMI_FINAL", 1'039'500},
     {"RUNNER_UP", 2'310'000},
     {"WINNER", 4'620'000}},
    {{"GROUP", 77'000},
     {"GROUP_DRAW", 7'700},
     {"GROUP_WIN", 38'500},
     {"QUARTER_FINAL", 115'500},
     {"SEMI_FINAL", 192'500},
     {"RUNNER_UP", 1'540'000},
     {"WINNER", 3'080'000}},
    {{"QUALIFIED", 308'000}, {"ROUND", 69'300}, {"WINNER", 385'000}}, // every round pays the same
    {{"RUNNER_UP", 3'500'000}, {"WINNER", 4'500'000}},
    {},
    {{"QUARTER_FINAL", 2'000'000},
     {"SEMI_FINAL", 2'500'000},
     {"RUNNER_UP", 4'000'000},
     {"WINNER", 5'000'000}},
};

const Stages* StagesOf(int competition) {
    if (competition == NorthCentralAmerican) competition = AfcChampionsLeague; // the same amounts
    return competition >= 0 && competition < static_cast<int>(prizes.size()) ? &prizes[competition] : nullptr;
}

void Book(double prize) {
    ManagedClub& club = Game::CurrentManagedClub();
    club.currentBalanceSheet().PrizeMoney += prize;
    club.Balance += prize;
}

double Strength(float leagueRating, double exponent) {
    return std::pow(static_cast<double>(leagueRating / 99), exponent);
}

} // namespace

int Economy::AwardPrizeMoney4League(int position, bool pay) {
    const short club = Game::GetCurrentUserClubID();
    const LeagueData& league = LeagueData::GetLeagueData(Club::GetLeagueDataId(club));
    const int division = Club::GetDivision(club), teams = league.NumTeams;
    const double prize = Strength(static_cast<float>(LeagueData::GetRating(league.LeagueID)), 15)
                         * (teams - position + 1) / teams * FinanceConfig::LeagueBaseValue
                         / (division == 4 ? 10 : division + 1);
    if (pay) Book(prize);
    return toInt(prize);
}

// --- Domestic cups

double Economy::GetPrizeMoney4Cup(const Cup& cup, int round) {
    const LeagueData* top = LeagueData::GetLeague(1, cup.AssocID, false);
    if (!top) return 0;
    if (round == -1) round = cup.CurrentRound;
    const int toFinal = std::max(0, cup.NumRounds() - 1 - round);
    return FinanceConfig::CupBaseValue
           * Strength(static_cast<float>(LeagueData::GetRating(top->LeagueID)), 20)
           / std::max(1, cup.CupOrderIndex) * std::pow(0.5, toFinal);
}

double Economy::AwardPrizeMoney4Cup(const Cup& cup, int round, bool pay) {
    const double prize = GetPrizeMoney4Cup(cup, round);
    if (pay) {
        Book(prize);
        Game::CurrentManagedClub().UpdateDomCupBalanceSheet(toInt(prize), cup.CupDataID);
    }
    return prize;
}

double Economy::GetTotalWinningsForCup(const Cup& cup) {
    double total = 0;
    for (int round = 0; round < cup.NumRounds(); ++round) total += GetPrizeMoney4Cup(cup, round);
    return total;
}

// --- Continental competitions

int Economy::GetContCupPrizeMoneyIndex(int competitionID, std::string_view stageCode) {
    const Stages* stages = StagesOf(competitionID);
    if (!stages) return 0;
    if (competitionID == CopaSudamerica && stageCode != "QUALIFIED" && stageCode != "WINNER") return 1;
    const auto stage = std::ranges::find(*stages, stageCode, &Stage::code);
    if (stage == stages->end()) throw std::out_of_range("no prize for " + std::string(stageCode));
    return static_cast<int>(stage - stages->begin());
}

int Economy::AwardPrizeMoneyForContinentalCompetition(int competitionID, DateTime /*fixtureDate*/,
                                                      int tableIndex) {
    const Stages* stages = StagesOf(competitionID);
    const int prize = stages ? stages->at(tableIndex).prize : 0;
    Book(prize);
    Game::CurrentManagedClub().UpdateContCupBalanceSheet(prize, competitionID);
    return prize;
}

void Economy::AwardPrizeMoneyForGroupMatchForClub(int goalsFor, int goalsAgainst, int competitionID,
                                                  DateTime fixtureDate) {
    if (goalsFor < goalsAgainst) return;
    AwardPrizeMoneyForContinentalCompetition(
        competitionID, fixtureDate,
        GetContCupPrizeMoneyIndex(competitionID, goalsFor > goalsAgainst ? "GROUP_WIN" : "GROUP_DRAW"));
}

void Economy::AwardAllPrizeMoneyForContinentalCompetitionMatch(FixtureRef fixture, DateTime fixtureDate,
                                                               int competitionID) {
    const short club = Game::GetCurrentUserClubID();
    const bool paysByResult =
        fixture->competitionid != CopaLibertadores && fixture->competitionid != CopaSudamerica;
    if (!paysByResult || !fixture->IsForClub(club)) return;
    const int home = fixture->homeActualScore(), away = fixture->awayActualScore();
    const bool atHome = fixture->homeClubId() == club;
    AwardPrizeMoneyForGroupMatchForClub(atHome ? home : away, atHome ? away : home, competitionID,
                                        fixtureDate);
}

double Economy::GetTotalContCompWinnings(int competitionID) {
    static const Dictionary<int, std::vector<std::string_view>> ways = {
        {UefaChampionsLeague, {"GROUP", "GROUP_WIN", "ROUND_16", "QUARTER_FINAL", "SEMI_FINAL", "WINNER"}},
        {UefaEuropaLeague, {"GROUP", "ROUND_32", "ROUND_16", "QUARTER_FINAL", "SEMI_FINAL", "WINNER"}},
        {CopaLibertadores, {"GROUP", "ROUND_16", "QUARTER_FINAL", "SEMI_FINAL", "RUNNER_UP", "WINNER"}},
        {AfcChampionsLeague, {"GROUP", "QUARTER_FINAL", "SEMI_FINAL", "WINNER"}},
        {NorthCentralAmerican, {"GROUP", "QUARTER_FINAL", "SEMI_FINAL", "WINNER"}},
        {CopaSudamerica, {"QUALIFIED", "ROUND", "ROUND", "ROUND", "ROUND", "WINNER"}},
        {UefaSuperCup, {"WINNER"}},
        {ClubWorldCup, {"WINNER"}}};
    const std::vector<std::string_view>* way = ways.find(competitionID);
    double total = 0;
    if (way) {
        for (std::string_view stage : *way)
            total += StagesOf(competitionID)->at(GetContCupPrizeMoneyIndex(competitionID, stage)).prize;
    }
    return total;
}

// --- What may still be won

namespace {

constexpr double EvenChance = 0.5; // in every round

double ExpectedFrom(const Cup& cup) {
    double expected = 0, chance = EvenChance;
    for (int round = cup.CurrentRound; round < cup.NumRounds(); ++round, chance *= EvenChance)
        expected += chance * Economy::GetPrizeMoney4Cup(cup, round);
    return expected;
}

// Who isn't sure of a place in the groups has to win it in one or two ties.
int TiesBeforeGroups(const ContinentalComp& competition, short club) {
    if (competition.GetStageOf(club) != ContinentalStage::Qualifiers) return 0;
    const bool isInFirstRound = competition.Status == ContinentalCompStatus::Qualifiers
                                && std::ranges::count(competition.qualifiers.InCup, club);
    return isInFirstRound ? 2 : 1;
}

double ExpectedFrom(const ContinentalComp& competition) {
    struct Round {
        std::size_t clubs;
        std::string_view code;
    };
    static constexpr Round rounds[] = {
        {32, "ROUND_32"}, {16, "ROUND_16"}, {8, "QUARTER_FINAL"}, {4, "SEMI_FINAL"}, {2, "WINNER"}};
    const Stages* stages = StagesOf(competition.competitionid);
    const std::size_t left = competition.cup.InCup.empty() // two of each group go on
                                 ? static_cast<std::size_t>(2 * competition.numgroups)
                                 : competition.cup.InCup.size();
    double expected = 0, chance = EvenChance;
    for (const auto& [clubs, code] : rounds) {
        const auto stage = std::ranges::find(*stages, code, &Stage::code);
        if (clubs > left || stage == stages->end()) continue;
        expected += chance * stage->prize;
        chance *= EvenChance;
    }
    return expected;
}

} // namespace

double Economy::GetExpectedCupPrizes() {
    const Game& game = *Game::instance;
    const short club = Game::GetCurrentUserClubID();
    double expected = 0;
    for (const Cup& cup : game.g_season->Cups) {
        const bool isDecided = cup.InCup.size() == 1;
        if (!isDecided && Cup::IsClubInCup(cup.CupDataID, club)) expected += ExpectedFrom(cup);
    }
    for (const auto& [id, competition] : game.g_continentalCompetitions) {
        if (StagesOf(id) && competition.IsIn(club))
            expected += std::pow(EvenChance, TiesBeforeGroups(competition, club)) * ExpectedFrom(competition);
    }
    return expected;
}
