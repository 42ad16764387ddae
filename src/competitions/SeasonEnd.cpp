// How a season ends: play-offs, who goes up and down, honours, and what it means for the user.
#include "club/HonoursHelper.h"
#include "club/ManagedClubProfile.h"
#include "competitions/FixtureTable.h"
#include "competitions/Season.h"
#include "competitions/SeasonLog.h"
#include "competitions/cups/Cup.h"
#include "competitions/leagues/ChosenLeague.h"
#include "competitions/leagues/LeagueTables.h"
#include "competitions/leagues/TablePlace.h"
#include "core/CompetitionConstants.h"
#include "game/Game.h"
#include "inbox/Message.h"
#include "inbox/MessageManager.h"
#include "online/CareerEvents.h"
#include "platform/Log.h"
#include "players/Player.h"
#include "players/squad/PlayerSquad.h"
#include "profile/UsersChallenge.h"
#include "world/Association.h"
#include "world/Club.h"
#include "world/Economy.h"
#include "world/LeagueData.h"

#include <algorithm>
#include <ranges>

using namespace Constants;

namespace {

// --- Play-offs

void SetSemiFinals(const LeagueData& league, const std::vector<FixtureRef>& legs) {
    const std::vector<short> clubs = ChosenLeague::GetPromotionPlayoffTeams(league.LeagueID);
    if (legs.size() != 4 || clubs.size() != 4) return;
    // The latest first: the better placed clubs play the second leg at home.
    legs[0]->setClubIds(clubs[0], clubs[3]);
    legs[1]->setClubIds(clubs[1], clubs[2]);
    legs[2]->setClubIds(clubs[3], clubs[0]);
    legs[3]->setClubIds(clubs[2], clubs[1]);

    Game& game = *Game::instance;
    const FixtureRef final =
        game.g_fixtures->Add({.dateoffset = legs[0]->dateoffset + 1,
                              .countryid = league.AssociationID,
                              .competitiontype = CONST_COMPETITION_TYPE_PROMOTION_PLAYOFF,
                              .competitionid = league.LeagueID});
    game.g_season->Schedule.AddFixture(final, Schedule::AtUsualHour(legs[0]->Time.addDays(4)));
}

void TellOfPlayoffs(const Schedule& schedule, int leagueID) {
    const short user = Game::GetCurrentUserClubID();
    for (const auto& legs : {schedule.GetPromotionPlayoffUnplayedFixtures(leagueID),
                             schedule.GetRelegationPlayoffUnplayedFixtures(leagueID)}) {
        for (FixtureRef leg : legs | std::views::reverse) {
            if (user != 0 && leg->IsForClub(user)) return MessageManager::CompsPlayoffsReached(leg);
        }
    }
}

void SetRelegationTie(const LeagueData& league, const std::vector<FixtureRef>& legs) {
    const std::vector<short> clubs = ChosenLeague::GetRelegationPlayoffTeams(league.LeagueID);
    if (legs.size() != 2 || clubs.size() != 2) return;
    legs[0]->setClubIds(clubs[0], clubs[1]);
    legs[1]->setClubIds(clubs[1], clubs[0]);
}

// --- The end

// A better or worse summer for everybody at the user's club.
void ChangeMoraleOfSquad(int odd, int even) {
    Game& game = *Game::instance;
    const std::vector<int> squad = Club::GetPlayers(Game::GetCurrentUserClubID())->players;
    for (int id : squad) Player::ChangeBaseMorale(id, game.Random.GetRand() % 2 != 0 ? odd : even);
}

void JudgeUsersPlace(const ChosenLeague& league) {
    Game& game = *Game::instance;
    const int leagueID = league.LeagueDataID;
    const short user = Game::GetCurrentUserClubID();
    const int place = LeagueList::GetLeaguePosition(user);
    Economy::AwardPrizeMoney4League(place, true);
    MessageManager::CompsWonLeague(ChosenLeague::GetCurrentTopClub(leagueID), leagueID);
    if (IsAtTheBottom(league, place))
        game.ManagedClubProfile->CurrentClubConfidence.CalculateRelegationBoardConfidence();
    if (place != 1) return;
    ChangeMoraleOfSquad(3, 2);
    ++game.NumLeaguesWonThisSave;
    CareerEvents::TrackUsersLeague("leaguewon");
    game.ManagedClubProfile->AddLeagueTrophy(leagueID);
    game.ManagedClubProfile->CurrentClubConfidence.CalculateWinCompBoardConfidence(
        CONST_COMPETITION_TYPE_LEAGUE);
}

std::string RunningSeason(int association) {
    return Association::GetAllSeasonIDsForDate(association, Game::instance->CurrentDate).back();
}

// Divisions of a country may end weeks apart.
bool IsOver(const ChosenLeague& league) {
    return std::ranges::all_of(league.GamesPld | std::views::take(league.NumClubs()),
                               [&](int played) { return played >= league.NumMatches(); });
}

void CrownChampion(const ChosenLeague& league, const std::string& season) {
    LeagueData& data = LeagueData::GetLeagueData(league.LeagueDataID);
    if (data.Honours.contains(static_cast<short>(Season::GetEndYear(season)))) return;
    const short user = Game::GetCurrentUserClubID();
    if (user != 0 && Club::GetLeagueDataId(user) == data.LeagueID) JudgeUsersPlace(league);
    HonoursHelper::AddWinnerToHonours(data, static_cast<short>(league.GetClubAtPos(0)),
                                      season); // may end a challenge
}

class SeasonEnd {
  public:
    explicit SeasonEnd(int association)
        : association(association), season(RunningSeason(association)),
          log(Season::CreateOrGetSeasonLog(association, season)),
          user(Game::GetCurrentUserClubAssociation() == association ? Game::GetCurrentUserClubID()
                                                                    : short{0}) {}

    void Process() {
        const std::vector<ChosenLeague*> leagues = Association::GetAllLeagues(association);
        for (const ChosenLeague* league : leagues) CrownChampion(*league, season); // if nobody is yet
        for (std::size_t division = 0; division < leagues.size(); ++division) {
            RecordTable(*leagues[division], division);
            if (division + 1 < leagues.size()) Exchange(*leagues[division], *leagues[division + 1], division);
        }
        RecordCupWinners();
        if (user != 0) CloseUsersSeason();
    }

  private:
    int association;
    std::string season;
    SeasonLog& log;
    short user; // 0: not his association

    void RecordTable(const ChosenLeague& league, std::size_t division) {
        PromotionLog& record = log.Leagues.at(division);
        record.AllLeaguePositions.clear();
        for (int place = 0; place < league.NumClubs(); ++place)
            record.AllLeaguePositions.push_back(static_cast<short>(league.GetClubAtPos(place)));
        if (division != 0) return;
        const std::size_t places = std::min(record.PromotedClubs.size(), record.AllLeaguePositions.size());
        std::copy_n(record.AllLeaguePositions.begin(), places, record.PromotedClubs.begin());
    }

    void Exchange(const ChosenLeague& upper, const ChosenLeague& lower, std::size_t division) {
        const LeagueData& data = LeagueData::GetLeagueData(upper.LeagueDataID);
        std::array<short, 4>& relegated = log.Leagues.at(division).RelegatedClubs;
        std::array<short, 8>& promoted = log.Leagues.at(division + 1).PromotedClubs;
        const int places = std::min<int>(data.NumRelegated, relegated.size());
        const short lostPlayoff = places > 0 ? relegated[places - 1] : short{0}; // and has read of it
        for (short club : Relegated(upper, data, relegated, places)) {
            if (club != user || user == 0) continue;
            if (club != lostPlayoff) MessageManager::CompsRelegated();
            ChangeMoraleOfSquad(-2, -1);
        }
        for (int place = 0; place < places; ++place) {
            if (promoted[place] == 0) promoted[place] = static_cast<short>(lower.GetClubAtPos(place));
            if (promoted[place] != user || user == 0) continue;
            MessageManager::CompsPromoted();
            ChangeMoraleOfSquad(2, 1);
        }
    }

    // The last of the table; with a play-off its loser takes the last place.
    static std::array<short, 4>& Relegated(const ChosenLeague& league, const LeagueData& data,
                                           std::array<short, 4>& relegated, int places) {
        const bool playoff = data.NumPlayoffRelegated == 2 && places > 0 && relegated[places - 1] != 0;
        const int direct = playoff ? places - 1 : places;
        for (int place = 0; place < direct; ++place)
            relegated[place] = static_cast<short>(league.GetClubAtPos(league.NumClubs() - direct + place));
        return relegated;
    }

    void RecordCupWinners() {
        for (const Cup* cup : Association::GetAllCups(association)) {
            if (cup->InCup.size() != 1) continue;
            log.CupWinners.push_back(cup->InCup.front());
            if (cup->InCup.front() == user && user != 0) ++Game::instance->NumCupsWonThisSave;
        }
    }

    void CloseUsersSeason() {
        Game& game = *Game::instance;
        const int place = LeagueList::GetLeaguePosition(user);
        const int prize = Economy::AwardPrizeMoney4League(place, false); // which he has had already
        const DateTime announced = Association::GetSeasonStartDate(association, season).addMonths(13);
        // Whoever came after the last match isn't thanked for it.
        if (game.ManagedClubProfile->GetCurrentSeasonHistory().GamesPlayed > 0)
            game.ScheduleMessage({MessageID::Season_Finished,
                                  {.Club = {.SeasonID = season,
                                            .PrizeMoney = prize,
                                            .LeaguePosition = static_cast<byte>(place),
                                            .MessageDate = announced}},
                                  game.CurrentDate});
        game.UsersChallenge->CheckLeagueChallenges();
        game.UsersChallenge->CheckTrophyChallenge();
    }
};

} // namespace

void Season::ProcessLeaguePlayoffs(int countryID, bool getPastFixtures) {
    Season& season = *Game::instance->g_season;
    for (const ChosenLeague* league : Association::GetAllLeagues(countryID)) {
        const int id = league->LeagueDataID;
        const LeagueData& data = LeagueData::GetLeagueData(id);
        if (data.NumPlayoffPromoted == 4)
            SetSemiFinals(data, getPastFixtures ? season.Schedule.GetAllPromotionPlayoffUnplayedFixtures(id)
                                                : season.Schedule.GetPromotionPlayoffUnplayedFixtures(id));
        if (data.NumPlayoffRelegated == 2)
            SetRelegationTie(data, season.Schedule.GetRelegationPlayoffFixturesForLeague(id));
    }
    season.Schedule.KeepMatchesApart(); // before anybody reads a date
    for (const ChosenLeague* league : Association::GetAllLeagues(countryID))
        TellOfPlayoffs(season.Schedule, league->LeagueDataID);
    if (!std::ranges::count(season.CountriesLeaguesComplete, countryID))
        season.CountriesLeaguesComplete.push_back(countryID);
}

void Season::CrownChampions(int countryID) {
    for (const ChosenLeague* league : Association::GetAllLeagues(countryID)) {
        if (IsOver(*league)) CrownChampion(*league, RunningSeason(countryID));
    }
}

void Season::ProcessEndOfSeason(int countryID) {
    std::vector<int>& between = Game::instance->g_season->CountriesBetweenSeasons;
    Helpers::calculateTableEntries();
    if (std::ranges::count(between, countryID)) return;
    between.push_back(countryID);
    try {
        SeasonEnd(countryID).Process();
    } catch (const std::exception& error) { // the career goes on; the log is repaired before it is used
        Debug::LogException("SEASON_processEndOfSeason ERROR", error);
    }
}
