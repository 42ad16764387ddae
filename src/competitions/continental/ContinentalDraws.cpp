// The draws of the continental competitions: qualifiers, groups, knock-out rounds. Each has a seed of its
// own, so that it comes out the same whatever else happened that day.
#include "competitions/FixtureTable.h"
#include "competitions/GameHealthCheck.h"
#include "competitions/Season.h"
#include "competitions/continental/ContinentalComp.h"
#include "competitions/continental/ContinentalStages.h"
#include "competitions/cups/Cup.h"
#include "competitions/leagues/LeagueTables.h"
#include "core/Calendar.h"
#include "core/CompetitionConstants.h"
#include "data/FixtureData.h"
#include "game/Game.h"
#include "game/GameLoopController.h"
#include "inbox/MessageManager.h"
#include "platform/Log.h"
#include "world/Association.h"
#include "world/Club.h"
#include "world/CountryData.h"

#include <algorithm>

using namespace Constants;

namespace {

constexpr int KickOffHour = 20;

Game& TheGame() {
    return *Game::instance;
}

DateTime EveningOf(int nth, DayOfWeek day, int month, int year) {
    return Helpers::GetNthDayOfMonth(nth, day, month, year).addHours(KickOffHour);
}

// Another one every year, else the same clubs meet again.
int SeedOf(const ContinentalComp& competition, int year) {
    const std::int64_t career = competition.competitionid + TheGame().Seed;
    return ShortSeed(career * year * year);
}

void TellAboutDraw(const ContinentalComp& competition) {
    const int continent = CountryData::GetContinent(Game::GetCurrentUserClubAssociation());
    if (std::ranges::count(competition.continents, continent))
        MessageManager::ContiCupRoundDrawn(competition.competitionid);
}

void TellUserOfTie(const Turn& turn, int clubsInRound) {
    const short user = Game::GetCurrentUserClubID();
    for (FixtureRef match : turn.Fixtures) {
        if (user != 0 && match->IsForClub(user)) MessageManager::ContiCupDrawn(match, clubsInRound);
    }
}

// The letter comes with the draw, which he may watch on the morning after it.
void ShowGroupDraw(const ContinentalComp& competition) {
    GameLoopController::Instance.PauseGameLoopForContinentalDraw(competition.competitionid);
    const short user = Game::GetCurrentUserClubID();
    for (const CupGroup& group : competition.groups) {
        std::vector<short> opponents = group.clubid;
        if (user != 0 && std::erase(opponents, user) > 0)
            MessageManager::ContiGroupDrawn(competition.competitionid, opponents);
    }
}

// --- Groups

// Clubs of four pots, one of each in every group; two of one country meet only when there is no other way.
class GroupDraw {
  public:
    GroupDraw(const std::vector<short>& clubs, int numGroups, int groupSize)
        : groups(numGroups), groupSize(groupSize) {
        constexpr std::size_t NumPots = 4;
        const std::size_t potSize = clubs.size() / NumPots;
        for (std::size_t pot = 0; pot < NumPots; ++pot) {
            const auto first = clubs.begin() + static_cast<std::ptrdiff_t>(pot * potSize);
            pots.emplace_back(first, first + static_cast<std::ptrdiff_t>(potSize));
            Shuffle(pots.back(), TheGame().Random);
        }
    }

    const std::vector<std::vector<short>>& Draw() {
        for (std::size_t i = 0; i < pots[0].size() && i < groups.size(); ++i) groups[i].push_back(pots[0][i]);
        for (std::size_t pot = 1; pot < pots.size(); ++pot) {
            for (short club : pots[pot]) Place(club);
        }
        for (short club : left) {
            const auto group = std::ranges::find_if(groups, [&](const auto& each) { return HasRoom(each); });
            if (group != groups.end()) group->push_back(club);
        }
        return groups;
    }

  private:
    std::vector<std::vector<short>> pots, groups;
    std::vector<short> left;
    int groupSize;

    bool HasRoom(const std::vector<short>& group) const { return static_cast<int>(group.size()) < groupSize; }

    void Place(short club) {
        std::vector<std::vector<short>*> candidates;
        for (std::vector<short>& group : groups) {
            const bool meetsCountry = std::ranges::any_of(group, [&](short other) {
                return Club::GetAssociationID(other) == Club::GetAssociationID(club);
            });
            if (HasRoom(group) && !meetsCountry) candidates.push_back(&group);
        }
        if (candidates.empty()) return left.push_back(club);
        const int choice = TheGame().Random.GetRand(0, static_cast<int>(candidates.size()) - 1);
        candidates[choice]->push_back(club);
    }
};

void RemoveDuplicates(ContinentalComp& competition) {
    std::vector<short>& clubs = competition.clubs;
    for (auto club = clubs.begin(); club != clubs.end();) {
        if (std::find(club + 1, clubs.end(), *club) == clubs.end()) {
            ++club;
            continue;
        }
        Debug::LogError("ContinentalComp::CreateGroups() Ended up with duplicates in comp "
                        + std::to_string(competition.competitionid));
        club = clubs.erase(club);
    }
}

void FillWithBackupClubs(ContinentalComp& competition) {
    while (static_cast<int>(competition.clubs.size()) < competition.numclubs) {
        const short club = ContinentalStages::GetBackupClub();
        if (club <= 0) {
            return Debug::LogError("ContinentalComp::CreateGroups() Could not even enter a backup club for "
                                   + std::to_string(competition.competitionid));
        }
        competition.clubs.push_back(club);
    }
}

// Without a calendar groups play on the Tuesdays before the second and the fourth Wednesday of a month.
DateTime NextMatchday(DateTime previous, int matchday) {
    const bool sameMonth = matchday % 2 == 0;
    const DateTime month = sameMonth ? previous : previous.addMonths(1);
    return EveningOf(sameMonth ? 4 : 2, DayOfWeek::Wednesday, month.month(), month.year()).addDays(-1);
}

// --- Knock-out rounds

// The first of a competition without a calendar.
DateTime FirstKnockoutDate(const ContinentalComp& competition) {
    static const Dictionary<int, int> months = {{UefaChampionsLeague, 3},
                                                {UefaEuropaLeague, 2},
                                                {CopaLibertadores, 7},
                                                {AfcChampionsLeague, 8},
                                                {NorthCentralAmerican, 6}};
    const int id = competition.competitionid;
    const bool european = id == UefaChampionsLeague || id == UefaEuropaLeague;
    const int year = competition.groups.front().turns.front().Date.year() + (european ? 1 : 0);
    return EveningOf(2, DayOfWeek::Wednesday, months.at(id), year).addDays(-1);
}

void DrawCupFromGroups(ContinentalComp& competition) {
    const int id = competition.competitionid;
    ContinentalComp::UpdateGroupLeagueTables(id);
    const auto atPlace = [](const CupGroup& group, int place) {
        return group.clubid[group.clubix.at(place)];
    };
    std::vector<short> winners, runnersUp;
    for (const CupGroup& group : competition.groups) {
        winners.push_back(atPlace(group, 0));
        runnersUp.push_back(atPlace(group, 1));
    }
    const std::vector<short> others = ContinentalStages::WhoComeFromGroupsOfOthers(id);
    for (std::size_t i = 0; i < others.size(); ++i)
        (i < others.size() / 2 ? winners : runnersUp).push_back(others[i]);

    // The runner-up of a group meets the winner of its neighbour.
    std::vector<short> pool;
    for (std::size_t i = 0; i < runnersUp.size(); ++i) {
        pool.push_back(runnersUp[i]);
        pool.push_back(winners.at(i ^ 1));
    }
    competition.Status = ContinentalCompStatus::CupStage;
    competition.cup = {};
    competition.cup.InCup = pool;
    competition.cup.Rounds.resize(2);
    const bool hasCalendar = !competition.knockoutConfig.empty();
    const DateTime first = hasCalendar ? ContinentalStages::RoundDate(competition.knockoutConfig[0], 0)
                                       : FirstKnockoutDate(competition);
    const DateTime second =
        hasCalendar ? ContinentalStages::RoundDate(competition.knockoutConfig[0], 1) : first.addDays(14);
    ContinentalStages::AddTwoLegs(competition, competition.cup, pool, first, second);
    TellAboutDraw(competition);
    if (id == CopaLibertadores)
        TheGame()
            .g_continentalCompetitions.at(CopaSudamerica)
            .CreateCompetition(TheGame().g_season->SeasonID);
}

void DrawFinal(ContinentalComp& competition, int turn) {
    Cup& cup = competition.cup;
    DateTime date = cup.Turns.at(turn).Date;
    if (!competition.knockoutConfig.empty()) {
        date = ContinentalStages::RoundDate(competition.knockoutConfig.at((turn + 1) / 2), 0);
    } else if (competition.continents.front() == CONST_CONTINENT_EUROPE) {
        date = date.addDays(8);
    } else {
        const DateTime next = date.addMonths(1);
        date = EveningOf(2, DayOfWeek::Wednesday, next.month(), next.year());
    }
    Turn final{date, {}};
    const FixtureRef match = ContinentalStages::AddMatch(competition, final, cup.InCup[0], cup.InCup[1]);
    match->finalCompetitionFixture = true;
    ContinentalStages::ChooseVenue(competition.stadiums, *match);
    ContinentalStages::MakeRoomInLeagues(final);
    TellUserOfTie(final, 2);
    cup.Turns.push_back(std::move(final));
}

void DrawNextKnockoutRound(ContinentalComp& competition) {
    const int turn = competition.CurrentCupTurnID;
    // A plain sum: seeds that follow each other take the final to each ground in turn.
    const SeededDraw seeded(TheGame().Random, turn + competition.competitionid + TheGame().Seed
                                                  + Season::GetStartYear(competition.SeasonID));
    Cup& cup = competition.cup;
    if (cup.InCup.size() == 2) {
        DrawFinal(competition, turn);
    } else {
        TheGame().Random.GetRand(); // the first number of such seeds is nearly the same every year
        Shuffle(cup.InCup, TheGame().Random);
        DateTime first, second;
        if (!competition.knockoutConfig.empty()) {
            const ContinentalRound& round = competition.knockoutConfig.at((turn + 1) / 2);
            first = ContinentalStages::RoundDate(round, 0);
            second = ContinentalStages::RoundDate(round, 1);
        } else {
            const DateTime next = cup.Turns.at(turn).Date.addMonths(1);
            first = EveningOf(2, DayOfWeek::Tuesday, next.month(), next.year());
            second = EveningOf(4, DayOfWeek::Tuesday, next.month(), next.year());
        }
        ContinentalStages::AddTwoLegs(competition, cup, cup.InCup, first, second);
        TellAboutDraw(competition);
    }
    competition.Status = ContinentalCompStatus::CupStage;
    ++cup.CurrentRound;
}

// --- The play-off round

void DrawPlayoffRound(ContinentalComp& competition) {
    Cup& qualifiers = competition.qualifiers;
    bool& success = GameHealthCheck::state.ContinentalPlayoffDrawSuccess[competition.competitionid];
    success = false;
    const SeededDraw seeded(TheGame().Random,
                            SeedOf(competition, Season::GetStartYear(competition.SeasonID)));
    qualifiers.InCup.insert(qualifiers.InCup.end(), competition.playoffAutoQualifyClubs.begin(),
                            competition.playoffAutoQualifyClubs.end());
    if (qualifiers.InCup.size() % 2 != 0) {
        const short club = ContinentalStages::GetBackupClub();
        if (club > 0) qualifiers.InCup.push_back(club);
    }
    Shuffle(qualifiers.InCup, TheGame().Random);
    const ContinentalRound& round = competition.qualifiersConfig.at(1);
    ContinentalStages::AddTwoLegs(competition, qualifiers, qualifiers.InCup,
                                  ContinentalStages::RoundDate(round, 0),
                                  ContinentalStages::RoundDate(round, 1));
    competition.Status = ContinentalCompStatus::PlayOffs;
    ++qualifiers.CurrentRound;

    success = GameHealthCheck::RunContinentalPlayoffChecks(competition);
}

} // namespace

// --- Matches

DateTime ContinentalStages::RoundDate(const ContinentalRound& round, int leg) {
    const Game& game = TheGame();
    const DateTime start = Association::GetSeasonStartDate(game.ManagedCountry, game.g_season->SeasonID);
    return Helpers::GetDateFromWeekNum(start, round.FixtureWeekNums.at(leg), round.Midweek, round.DayOfWeek);
}

FixtureRef ContinentalStages::AddMatch(const ContinentalComp& competition, Turn& turn, short home,
                                       short away) {
    const FixtureRef match = TheGame().g_fixtures->Add({.clubId = {home, away},
                                                        .Time = turn.Date,
                                                        .competitiontype = CONST_COMPETITION_TYPE_CONTINENTAL,
                                                        .competitionid = competition.competitionid,
                                                        .stadiumid = Club::GetStadiumDataID(home)});
    turn.Fixtures.push_back(match);
    TheGame().g_season->Schedule.AddFixture(match, turn.Date);
    return match;
}

void ContinentalStages::ChooseVenue(const std::vector<int>& venues, Fixture& final) {
    std::vector<int> neutral = venues;
    for (short club : final.clubId) std::erase(neutral, Club::GetStadiumDataID(club));
    if (neutral.empty()) return;
    final.stadiumid = neutral[TheGame().Random.GetRand(0, static_cast<int>(neutral.size()) - 1)];
}

void ContinentalStages::MakeRoomInLeagues(const Turn& turn) {
    for (FixtureRef match : turn.Fixtures) {
        for (short club : match->clubId)
            TheGame().g_season->Schedule.RescheduleLeagueFixtureIfRequired(club, match->Time);
    }
}

void ContinentalStages::AddTwoLegs(const ContinentalComp& competition, Cup& stage,
                                   const std::vector<short>& pool, DateTime firstLegs, DateTime secondLegs) {
    Turn first{firstLegs, {}}, second{secondLegs, {}};
    for (std::size_t i = 0; i + 1 < pool.size(); i += 2) {
        AddMatch(competition, first, pool[i], pool[i + 1]);
        AddMatch(competition, second, pool[i + 1], pool[i]);
    }
    // Eight who play for a place in the groups are not the last eight.
    const bool leadsToGroups = &stage == &competition.qualifiers;
    TellUserOfTie(first, leadsToGroups ? competition.numclubs : static_cast<int>(pool.size()));
    for (Turn* turn : {&first, &second}) {
        MakeRoomInLeagues(*turn);
        stage.Turns.push_back(std::move(*turn));
    }
}

// --- Groups

void ContinentalStages::CreateGroups(ContinentalComp& competition, const std::string& seasonID) {
    bool& success = GameHealthCheck::state.ContinentalGroupStageSuccess[competition.competitionid];
    success = false;
    competition.Status = ContinentalCompStatus::GroupStage;
    const int year = Season::GetStartYear(seasonID);
    const SeededDraw seeded(TheGame().Random, SeedOf(competition, year));
    RemoveDuplicates(competition);
    if (std::ranges::count(competition.continents, CONST_CONTINENT_EUROPE)) FillWithBackupClubs(competition);
    if (competition.clubs.size() % 4 != 0) return; // reported by the daily check

    const DateTime start =
        Helpers::GetNthDayOfMonth(2, DayOfWeek::Wednesday, competition.startmonth, year).addDays(-1);
    GroupDraw draw(competition.clubs, competition.numgroups, competition.numclubs / competition.numgroups);
    competition.groups.clear();
    for (const std::vector<short>& clubs : draw.Draw()) {
        CupGroup& group = competition.groups.emplace_back();
        group.clubid = clubs;
        group.Init(competition.competitionid, static_cast<int>(competition.groups.size()) - 1, 2, start);
    }
    success = GameHealthCheck::CheckGroupStageCreatedFully(competition);
}

void CupGroup::Init(int compID, int number, int numrounds, DateTime startdate) {
    const ContinentalComp& competition = TheGame().g_continentalCompetitions.at(compID);
    numclubs = static_cast<int>(clubid.size());
    groupNum = number;
    clubix = CreateRangedList<byte>(numclubs);
    Shuffle(clubix, TheGame().Random);
    std::vector<short> slots(numclubs);
    for (int i = 0; i < numclubs; ++i) slots[clubix[i]] = clubid[i];

    const bool hasCalendar = !competition.groupStageConfig.empty();
    DateTime date = startdate.addHours(KickOffHour);
    turns.clear();
    for (const FixtureData::Matchday& matchday : FixtureData::GetFixtureArray(numclubs, numrounds)) {
        const int number = static_cast<int>(turns.size());
        if (hasCalendar) date = ContinentalStages::RoundDate(competition.groupStageConfig.front(), number);
        Turn turn{date, {}};
        for (const FixtureData::Pairing& pairing : matchday) {
            // Without a calendar the second match follows on Thursday.
            Turn evening{hasCalendar || turn.Fixtures.empty() ? date : date.addDays(2), {}};
            turn.Fixtures.push_back(
                ContinentalStages::AddMatch(competition, evening, slots[pairing.home], slots[pairing.away]));
            ContinentalStages::MakeRoomInLeagues(evening);
        }
        turns.push_back(std::move(turn));
        if (!hasCalendar) date = NextMatchday(date, number);
    }
}

void ContinentalComp::UpdateGroupLeagueTables(int competitionID) {
    for (CupGroup& group : TheGame().g_continentalCompetitions.at(competitionID).groups) {
        const std::size_t clubs = group.clubid.size();
        group.clubix = CreateRangedList<byte>(static_cast<int>(clubs));
        group.gamespld = group.gameswon = group.gamesdrawn = std::vector<byte>(clubs);
        group.goalsfor = group.goalsagainst = std::vector<short>(clubs);
        group.form.assign(clubs, "");
        const auto enter = [&](short club, int goals, int against) {
            const auto i = std::ranges::find(group.clubid, club) - group.clubid.begin();
            ++group.gamespld[i];
            group.gameswon[i] += goals > against;
            group.gamesdrawn[i] += goals == against;
            group.goalsfor[i] = static_cast<short>(group.goalsfor[i] + goals);
            group.goalsagainst[i] = static_cast<short>(group.goalsagainst[i] + against);
            group.form[i] += goals > against ? 'W' : goals == against ? 'D' : 'L';
        };
        for (const Turn& turn : group.turns) {
            for (FixtureRef match : turn.Fixtures) {
                if (!match->isPlayed) continue;
                enter(match->homeClubId(), match->homeScore(), match->awayScore());
                enter(match->awayClubId(), match->awayScore(), match->homeScore());
            }
        }
        Helpers::SortLeagueTables(group);
    }
}

bool ContinentalComp::GroupGamesFinished(int competitionID) {
    const auto isPlayed = [](FixtureRef match) { return match->isPlayed; };
    return std::ranges::all_of(TheGame().g_continentalCompetitions.at(competitionID).groups,
                               [&](const CupGroup& group) {
                                   return std::ranges::all_of(group.turns, [&](const Turn& turn) {
                                       return std::ranges::all_of(turn.Fixtures, isPlayed);
                                   });
                               });
}

void ContinentalStages::CreateKnockoutCup(ContinentalComp& competition, const std::string& seasonID) {
    competition.Status = ContinentalCompStatus::CupStage;
    const int year = Season::GetStartYear(seasonID);
    const SeededDraw seeded(TheGame().Random, SeedOf(competition, year));
    competition.cup = {};
    competition.cup.Rounds.resize(2);
    competition.cup.InCup = competition.clubs;
    Shuffle(competition.cup.InCup, TheGame().Random);
    const bool hasCalendar = !competition.knockoutConfig.empty();
    const auto date = [&](int leg) {
        return hasCalendar ? RoundDate(competition.knockoutConfig.front(), leg)
                           : EveningOf(2 + leg, DayOfWeek::Tuesday, competition.startmonth, year);
    };
    AddTwoLegs(competition, competition.cup, competition.cup.InCup, date(0), date(1));
    TellAboutDraw(competition);
}

// --- Every day

// Whoever has come through the first round watches the draw of the next one in the morning.
static bool IsUserInPlayoffDraw(const ContinentalComp& competition) {
    return competition.Status == ContinentalCompStatus::AwaitingPlayoffDraw
           && std::ranges::count(competition.qualifiers.InCup, Game::GetCurrentUserClubID());
}

void ContinentalComp::ProgressCompetitionIfRequired() {
    for (auto& [id, competition] : TheGame().g_continentalCompetitions) {
        switch (competition.Status) {
        case ContinentalCompStatus::NotInitialised:
            if (id == CopaSudamerica) break; // follows the groups of another competition
            competition.CreateCompetition(TheGame().g_season->SeasonID);
            if (competition.Status == ContinentalCompStatus::GroupStage
                && std::ranges::count(competition.clubs, Game::GetCurrentUserClubID()))
                ShowGroupDraw(competition);
            break;
        case ContinentalCompStatus::GroupStageComplete:
            DrawCupFromGroups(competition);
            break;
        case ContinentalCompStatus::AwaitingCupDraw:
            DrawNextKnockoutRound(competition);
            break;
        case ContinentalCompStatus::AwaitingPlayoffDraw:
            if (!IsUserInPlayoffDraw(competition)) DrawPlayoffRound(competition);
            break;
        default:
            break;
        }
    }
}

void ContinentalComp::DrawNextRoundIfDueDayArrived() {
    const DateTime today = TheGame().CurrentDate;
    const short user = Game::GetCurrentUserClubID();
    for (auto& [id, competition] : TheGame().g_continentalCompetitions) {
        const std::vector<Turn>& qualifying = competition.qualifiers.Turns;
        const bool european = id == UefaChampionsLeague || id == UefaEuropaLeague;
        const int drawDay = !european ? 1 : qualifying.size() == 4 ? qualifying[3].Date.day() + 1 : 0;
        if (competition.Status == ContinentalCompStatus::GroupStage && today.day() == drawDay
            && competition.startmonth == today.month() + 1 && std::ranges::count(competition.clubs, user)) {
            ShowGroupDraw(competition);
        } else if (IsUserInPlayoffDraw(competition)) {
            DrawPlayoffRound(competition);
            GameLoopController::Instance.PauseGameLoopForContinentalDraw(id);
        }
    }
}
