#include "club/Awards.h"

#include "club/AwardWinners.h"
#include "competitions/Season.h"
#include "competitions/leagues/ChosenLeague.h"
#include "core/CompetitionConstants.h"
#include "inbox/Message.h"
#include "inbox/Messages.h"
#include "persistence/SQLiteService.h"
#include "players/Player.h"
#include "players/PlayerCareerStats.h"
#include "players/PlayerData.h"
#include "support/BegunCareer.h"
#include "support/SmallWorld.h"
#include "world/Association.h"
#include "world/Club.h"

#include <map>

using namespace Constants;
using enum AwardType;

namespace {

// The first league of England, before anybody has played.
class AwardsOfALeague : public BegunCareer {
  protected:
    ChosenLeague& league = *Association::GetAllLeagues(TheGame().ManagedCountry).at(0);
    const std::vector<int> players = league.BuildAllPlayersList();
    std::vector<Message> messages;

    AwardsOfALeague() : BegunCareer("ENG") {
        Messages::onCreate = [this](const Message& message) { messages.push_back(message); };
    }
    ~AwardsOfALeague() override { Messages::onCreate = {}; }

    void Perform(int player, int games, int rating, int goals = 0, StatType as = StatType::App) const {
        const auto add = [&](StatType counter, int value) {
            PlayerCareerStats::AddToStats(player, value, Player::GetClubID(player), league.LeagueDataID,
                                          CONST_COMPETITION_TYPE_LEAGUE, counter);
        };
        add(as, games);
        add(StatType::TotalPerf, games * rating);
        add(StatType::Goal, goals);
    }
    static void ReachMidnight(int month, int day) {
        TheGame().CurrentDate = DateTime(2020, month, day);
        Awards::Process(TheGame().CurrentDate.addHours(-1));
    }
    std::vector<int> Winners(AwardType award) const {
        std::vector<int> winners;
        for (const PlayerAwardRec& given :
             SQLiteService::GetLeagueSeasonAward(award, Season::GetCurrentSeasonID(), league.LeagueDataID))
            winners.push_back(given.PlayerId);
        return winners;
    }
};

} // namespace

TEST_F(AwardsOfALeague, AMonthCountsItsOwnMatchesOnly) {
    for (int newcomer : {players[20], players[21]}) { // before they came
        for (const auto& [counter, value] : {std::pair{StatType::App, 4}, {StatType::TotalPerf, 40}})
            PlayerCareerStats::AddToStats(newcomer, value, 1, league.LeagueDataID + 1,
                                          CONST_COMPETITION_TYPE_LEAGUE, counter);
    }
    for (int i = 0; i < 8; ++i) Perform(players[i], 3, i == 5 ? 9 : 7);
    Perform(players[20], 2, 10); // too few matches
    ReachMidnight(10, 1);
    EXPECT_EQ(Winners(LeaguePlayerMonth), std::vector{players[5]});

    for (int i = 0; i < 8; ++i) Perform(players[i], 3, i == 2 ? 8 : 7);
    ReachMidnight(11, 1);
    EXPECT_EQ(Winners(LeaguePlayerMonth), (std::vector{players[5], players[2]}));

    for (int i = 0; i < 7; ++i) Perform(players[i], 3, 7);
    ReachMidnight(12, 1); // seven are no choice
    EXPECT_EQ(Winners(LeaguePlayerMonth).size(), 2u);
}

TEST_F(AwardsOfALeague, ComingOnInEveryMatchWinsNothing) {
    for (int i = 0; i < 8; ++i) Perform(players[i], 5, i == 5 ? 8 : 7);
    Perform(players[9], 5, 6, 0, StatType::SubApp);
    ReachMidnight(10, 1);
    EXPECT_EQ(Winners(LeaguePlayerMonth), std::vector{players[5]});
}

TEST_F(AwardsOfALeague, TheClubHonoursWhatWasDoneForIt) {
    const short user = Game::GetCurrentUserClubID();
    const std::vector<int> own = Club::GetPlayers(user)->players;
    for (int i = 1; i < 5; ++i) Perform(own[i], 4, i == 3 ? 8 : 7);
    for (const auto& [counter, value] : {std::pair{StatType::App, 4}, {StatType::TotalPerf, 40}})
        PlayerCareerStats::AddToStats(own[0], value, user + 1, league.LeagueDataID,
                                      CONST_COMPETITION_TYPE_LEAGUE, counter); // before he came
    ReachMidnight(10, 1);
    ASSERT_FALSE(messages.empty());
    EXPECT_EQ(messages[0].TemplateID, MessageID::Club_Player_Month);
    EXPECT_EQ(messages[0].Player.PlayerId, own[3]);
}

TEST_F(AwardsOfALeague, NobodyIsHonouredTwiceForOneMonth) {
    for (int player : players) Perform(player, 4, 7);
    TheGame().CurrentDate = DateTime(2020, 10, 1, 1);
    Awards::Process(DateTime(2020, 9, 30, 22)); // a match day jumped over midnight
    Awards::Process(TheGame().CurrentDate);     // and waits for the person
    EXPECT_EQ(Winners(LeaguePlayerMonth).size(), 1u);
    EXPECT_EQ(Winners(LeagueTeamMonth).size(), 11u);
}

TEST_F(AwardsOfALeague, TheLastMonthBelongsToTheSeasonThatItEnds) {
    const std::string season = Season::GetCurrentSeasonID();
    for (int player : players) Perform(player, 4, 7);
    TheGame().CurrentDate = DateTime(2021, 7, 1);
    Awards::Process(TheGame().CurrentDate.addHours(-1));
    EXPECT_EQ(SQLiteService::GetLeagueSeasonAward(LeaguePlayerMonth, season, league.LeagueDataID).size(), 1u);
    EXPECT_EQ(messages.back().Club.SeasonID, season);
}

TEST_F(AwardsOfALeague, TheUserHearsOfHisOwnLeagueAndHisPlayers) {
    const short user = Game::GetCurrentUserClubID();
    for (const ChosenLeague* each : Association::GetAllLeagues(TheGame().ManagedCountry)) {
        for (int player : each->BuildAllPlayersList())
            Perform(player, 4, Player::GetClubID(player) == user ? 8 : 7);
    }
    ReachMidnight(10, 1);
    ASSERT_EQ(messages.size(), 3u);
    EXPECT_EQ(messages[0].TemplateID, MessageID::Club_Player_Month);
    EXPECT_EQ(messages[0].Players.size(), 3u);
    EXPECT_EQ(messages[1].TemplateID, MessageID::League_Player_Month);
    EXPECT_EQ(messages[2].TemplateID, MessageID::League_Team_Month);
    EXPECT_EQ(messages[2].Club.LeagueID, league.LeagueDataID);
    const auto team = SQLiteService::GetBestTeam(Season::GetCurrentSeasonID(), 9,
                                                 CONST_COMPETITION_TYPE_LEAGUE, league.LeagueDataID);
    ASSERT_TRUE(team);
    EXPECT_EQ(messages[2].Club.OwnPlayerCount, std::ranges::count(team->ClubId, user));
    EXPECT_GT(messages[2].Club.OwnPlayerCount, 8);
}

TEST_F(AwardsOfALeague, ASeasonAsksForTwoThirdsOfItsMatches) {
    league.GamesPld.fill(30);
    const int regular = players[40], absent = players[41];
    for (int player : players) {
        const bool isRegular = player == regular;
        Perform(player, isRegular ? 20 : 19, isRegular ? 6 : player == absent ? 9 : 7);
    }
    for (int scorer : {players[9], players[3]}) Perform(scorer, 0, 0, 12);
    // What he scored before he came, he scored elsewhere.
    PlayerCareerStats::AddToStats(players[9], 9, 1, league.LeagueDataID + 1, CONST_COMPETITION_TYPE_LEAGUE,
                                  StatType::Goal);
    TheGame().g_season->CountriesAwaitingAwards = {TheGame().ManagedCountry};
    Awards::Process(TheGame().CurrentDate);
    EXPECT_EQ(Winners(LeaguePlayerYear), std::vector{regular});
    EXPECT_TRUE(Winners(LeagueYoungPlayerYear).empty());
    EXPECT_EQ(std::ranges::count(Winners(LeagueTeamYear), absent), 1); // asks for one match less
    EXPECT_EQ(Winners(LeagueGoldenBoot), std::vector{players[3]});     // of the club that stands higher
    EXPECT_TRUE(Winners(LeagueGoldenGlove).empty());
}

TEST_F(AwardsOfALeague, TheListsOfFiftyNameTheBest) {
    TheGame().CurrentDate = DateTime(2021, 3, 28);
    Awards::ZaDoBestU19();
    Awards::Zava50();
    const std::string season = Season::GetCurrentSeasonID();
    const auto young = SQLiteService::GetSeasonAward(ZaDoU19, season);
    ASSERT_EQ(young.size(), 50u);
    for (const PlayerAwardRec& player : young) {
        EXPECT_GE(Player::Get(player.PlayerId).DateOfBirth, DateTime(2002, 1, 1));
        EXPECT_LE(Player::GetRating(player.PlayerId), Player::GetRating(young[0].PlayerId));
    }
    const auto best = SQLiteService::GetSeasonAward(Zava50, season);
    ASSERT_GE(best.size(), 50u);
    const int last = Player::GetDisplayRating(best.back().PlayerId);
    const auto better =
        std::ranges::count_if(players, [&](int player) { return Player::GetDisplayRating(player) >= last; });
    EXPECT_EQ(std::ranges::count_if(best,
                                    [&](const PlayerAwardRec& player) {
                                        return std::ranges::count(players, player.PlayerId) > 0;
                                    }),
              better);
}

// --- The world, as a career goes on

namespace {
class AwardsOfAYear : public BegunCareer {
  protected:
    AwardsOfAYear() : BegunCareer("ENG") {}
    ~AwardsOfAYear() override { Messages::onCreate = {}; }
};
class AwardsInBrazil : public BegunCareer {
  protected:
    AwardsInBrazil() : BegunCareer("BRA") {}
};
} // namespace

TEST_F(AwardsOfAYear, AreAllGivenAndHeardOfOnce) {
    std::map<MessageID, int> heard;
    std::vector<PlayerMessage> nominees;
    Messages::onCreate = [&](const Message& message) {
        ++heard[message.TemplateID];
        if (message.TemplateID == MessageID::World_Player_Year) nominees = message.Players;
    };
    const std::string season = Season::GetCurrentSeasonID();
    driver::PlayUntil(DateTime(2021, 9, 10));
    EXPECT_EQ(heard[MessageID::World_Player_Year], 0); // a secret since June
    driver::PlayUntil(DateTime(2021, 9, 25));

    for (MessageID once :
         {MessageID::Club_Player_Year, MessageID::League_Player_Year, MessageID::League_Young_Player_Year,
          MessageID::League_Golden_Boot, MessageID::League_Golden_Glove, MessageID::League_Playmaker,
          MessageID::League_Team_Year, MessageID::Conti_Team_Year, MessageID::World_Player_Year,
          MessageID::World_Goalkeeper_Year, MessageID::Zava50, MessageID::ZaDo_Best_U19})
        EXPECT_EQ(heard[once], 1) << static_cast<int>(once);
    EXPECT_GE(heard[MessageID::League_Team_Month], 8);
    ASSERT_EQ(nominees.size(), 3u);
    EXPECT_EQ(nominees[0].PlayerId, SQLiteService::GetSeasonAward(WorldPlayerYear, season).at(0).PlayerId);

    const auto isOnProfile = [&] {
        const auto awards = Awards::GetPlayerAwards(nominees[0].PlayerId);
        return std::ranges::count(awards, WorldPlayerYear, &PlayerAwardRec::awardType) > 0;
    };
    EXPECT_FALSE(isOnProfile());
    TheGame().CurrentDate = DateTime(2021, 10, 20);
    EXPECT_TRUE(isOnProfile());

    for (const ChosenLeague* league : Association::GetAllLeagues(TheGame().ManagedCountry)) {
        const int id = league->LeagueDataID;
        for (AwardType award :
             {LeaguePlayerYear, LeagueYoungPlayerYear, LeagueGoldenBoot, LeagueGoldenGlove, LeaguePlaymaker})
            EXPECT_EQ(SQLiteService::GetLeagueSeasonAward(award, season, id).size(), 1u)
                << id << Awards::GetAwardName(award);
        EXPECT_TRUE(SQLiteService::GetBestTeam(season, 0, CONST_COMPETITION_TYPE_LEAGUE, id)) << id;
    }
}

TEST_F(AwardsInBrazil, TheWorldsBestPlayInEurope) {
    Awards::WorldPlayerOfTheYear();
    Awards::WorldGoalKeeperOfTheYear();
    const std::string season = Season::GetCurrentSeasonID();
    for (AwardType award : {WorldPlayerYear, WorldPlayerYearRunnerUp, WorldGKYear, WorldGKYearRunnerUp}) {
        const bool winner = award == WorldPlayerYear || award == WorldGKYear;
        const bool keeper = award == WorldGKYear || award == WorldGKYearRunnerUp;
        const auto given = SQLiteService::GetSeasonAward(award, season);
        EXPECT_EQ(given.size(), winner ? 1u : 2u);
        for (const PlayerAwardRec& player : given) {
            EXPECT_EQ(Club::GetContinentID(player.ClubId), CONST_CONTINENT_EUROPE);
            EXPECT_EQ((Player::GetPosition(player.PlayerId) & PLAYER_POS_GK) != 0, keeper);
            EXPECT_GE(Player::GetRating(player.PlayerId), 85);
        }
    }
}

// --- The best eleven

namespace {
class BestElevens : public SmallWorld {
  protected:
    const std::array<int, 18> squad = AddSquad(Own);
    // Everybody has played; the lower a player's id, the better
    static std::optional<BestTeamAwardRec> Choose(const std::vector<int>& players) {
        return Awards::BestTeam(players, 1, [](int player) {
            StatContainer stats;
            stats.ChangeStat(StatType::App, 10);
            stats.ChangeStat(StatType::TotalPerf, 100 - player);
            return stats;
        });
    }
};
} // namespace

TEST_F(BestElevens, StandFromLeftToRight) {
    const auto team = Choose({squad.rbegin(), squad.rend()});
    ASSERT_TRUE(team);
    EXPECT_EQ(team->PlayerId, (std::array{squad[0], squad[2], squad[3], squad[4], squad[1], squad[10],
                                          squad[5], squad[7], squad[6], squad[8], squad[9]}));
    EXPECT_FLOAT_EQ(team->playerAvg[0], 9.9F);
    EXPECT_FALSE(Choose({squad.begin(), squad.begin() + 10})); // nobody for the left
}

TEST_F(BestElevens, HaveRoomForWhoCanHelpOutElsewhere) {
    std::vector<int> players(squad.begin(), squad.begin() + 11);
    std::erase(players, squad[4]); // one of two centre backs
    players.push_back(Add(Own, PLAYER_POS_DR | PLAYER_POS_DC, 80, PLAYER_POS_DR));
    const auto team = Choose(players);
    ASSERT_TRUE(team);
    EXPECT_EQ(team->PlayerId[3], players.back());
}
