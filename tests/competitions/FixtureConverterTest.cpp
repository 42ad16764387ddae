#include "competitions/matchday/FixtureConverter.h"
#include "competitions/matchday/EngineQuick.h"
#include "competitions/matchday/MatchInHand.h"
#include "competitions/matchday/UserMatch.h"
#include "core/CompetitionConstants.h"
#include "engine/timeline/HeadlessHost.h"
#include "engine/timeline/cMatch.h"
#include "players/Player.h"
#include "players/PlayerCareerStats.h"
#include "players/PlayerData.h"
#include "support/BegunCareer.h"

namespace {

class FixtureConverterTest : public BegunCareer {
  protected:
    FixtureConverterTest() : BegunCareer("ENG") { Fixture::PreFixture(next, next->Time); }

    const FixtureRef next = TheGame().GetNextFixture(Game::GetCurrentUserClubID())->fixture;
    std::array<Team, 2>& teams = TheGame().matchInHand->g_tm;
    const int user = next->awayClubId() == Game::GetCurrentUserClubID();

    // With the same form of the day each time
    SeFixtureInfoData Load() const {
        TheGame().Random.SetSeed(1);
        return FixtureConverter::LoadFixtureIntoSE(next, next->Time, 1);
    }
    std::array<SeFixtureInfoTeamData, 2> LoadEachForItself() const {
        TheGame().Random.SetSeed(1);
        const SeFixtureInfoTeamData home = FixtureConverter::LoadTeamToSE(teams[0], *next);
        return {home, FixtureConverter::LoadTeamToSE(teams[1], *next)};
    }
    static float Composure(const SeFixtureInfoTeamData& side) {
        float sum = 0;
        for (int number = 1; number <= 11; ++number) sum += side.players[number]->composure;
        return sum;
    }
};

} // namespace

TEST_F(FixtureConverterTest, ResultsAndTalksCountOnThePitch) {
    const auto composureAt = [&](int morale) {
        for (int id : teams[user].lineup) Player::SetBaseMorale(id, morale);
        return Composure(LoadEachForItself()[user]);
    };
    const float low = composureAt(1), high = composureAt(10);
    EXPECT_GT(high, low * 1.05f);
}

TEST_F(FixtureConverterTest, TeamMatesOfOneNameAreToldApart) {
    PlayerData &first = Player::Get(teams[user].lineup[0]), &second = Player::Get(teams[user].lineup[1]);
    first.Surname = second.Surname = "Maeng";
    first.Forename = "Jun";
    second.Forename = "Seo";
    const auto players = Load().teams[user].players;
    EXPECT_NE(players[1]->surName, players[2]->surName);
}

TEST_F(FixtureConverterTest, TheBetterSquadIsFurtherAheadAndEqualOnesStayEqual) {
    const float better = Composure(LoadEachForItself()[user]),
                weaker = Composure(LoadEachForItself()[1 - user]);
    EXPECT_GT(Composure(Load().teams[user]), better);
    EXPECT_LT(Composure(Load().teams[1 - user]), weaker);

    teams[1 - user] = teams[user];
    EXPECT_FLOAT_EQ(Composure(Load().teams[user]), Composure(LoadEachForItself()[user]));
}

TEST_F(FixtureConverterTest, WhoIsLostPlaysBadlyUntilHeStandsAtHome) {
    constexpr int defender = 2, forward = 10; // slots
    const Side own = user ? AWAY : HOME;
    const Team atHome = teams[user];
    std::swap(teams[user].lineup[defender], teams[user].lineup[forward]);
    const SeFixtureInfoData input = Load();
    CareerHost<HeadlessHost> host(input.seed);
    cMatch match(input, host);
    const SePlayerInfo& skills = match.team(own).cached(forward + 1).attributes;
    const SePlayerInfo lost = skills;
    cTactics change = match.getTeamTactics(own);
    std::swap(change.lineUp[defender], change.lineUp[forward]);
    match.setTeamTactics(change, own);
    host.Play(match);
    EXPECT_LT(lost.tackling, 0.6f * skills.tackling);
    EXPECT_EQ(lost.pace, skills.pace) << "he runs as ever";

    // Drawn matches know it, too.
    teams[1 - user] = atHome;
    int lead = 0;
    for (int seed = 0; seed < 100; ++seed) {
        next->isPlayed = false;
        TheGame().Random.SetSeed(seed);
        EngineQuick::PlayFixture(next, next->Time);
        lead += next->score[user] - next->score[1 - user];
    }
    EXPECT_LT(lead, -50);
}

TEST_F(FixtureConverterTest, MarksAreThoseOfDrawnMatches) {
    const SeFixtureInfoData input = Load();
    CareerHost<HeadlessHost> host(input.seed);
    cMatch match(input, host);
    host.Play(match);
    FixtureConverter::SaveFixtureFromSE(next, match);
    double sum = 0, players = 0;
    for (const FixtureClub& side : next->fixtureClubs) {
        for (int slot = 1; slot < 11; ++slot) {
            sum += side.playerData[slot].performance;
            ++players;
        }
    }
    EXPECT_NEAR(sum / players, 6.8, 0.5);
}

TEST_F(FixtureConverterTest, WhoeverWasOnThePitchHasPlayedAMatch) {
    next->competitiontype = Constants::CONST_COMPETITION_TYPE_LEAGUE;
    const SeFixtureInfoData input = Load();
    CareerHost<HeadlessHost> host(input.seed);
    cMatch match(input, host);
    constexpr EventTime first{.clock = 30, .minute = 1}, last{.clock = 5400, .minute = 90, .added = 3};
    match.matchStats.teams[HOME].sub = {{first, 12, 5}, {last, 13, 6}, {last, 14, 13}};
    for (cPlayerStats& player : match.matchStats.teams[HOME].playerStats) player.performance = 6;
    match.matchStats.teams[HOME].playerStats[7].redCards = 1;
    match.matchStats.teams[HOME].rcInfo[7] = {.clock = 600, .minute = 11};
    FixtureConverter::SaveFixtureFromSE(next, match);
    PlayerCareerStats::RecordAllPlayerStats(next);
    EXPECT_EQ(next->MinsForPlayer(input.teams[HOME].players[7]->id), 10) << "he was sent off";
    for (int number : {5, 12, 6, 13, 14, 15}) {
        const int player = input.teams[HOME].players[number]->id;
        const StatContainer season = PlayerCareerStats::GetCurrentSeasonStats(player);
        const int matches = season.GetStat(StatType::App) + season.GetStat(StatType::SubApp);
        EXPECT_EQ(matches, number < 15) << number;
        EXPECT_EQ(season.GetStat(StatType::MinsPlayed) > 0, number < 15) << number;
    }
}
