#include "club/ManagedClubProfile.h"
#include "competitions/Season.h"
#include "competitions/continental/ContinentalComp.h"
#include "core/Translation.h"
#include "driver/Career.h"
#include "online/CustomerDataController.h"
#include "persistence/Archive.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "profile/ChallengeController.h"
#include "support/OwnAccount.h"
#include "support/OwnDevice.h"
#include "support/SmallWorld.h"
#include "world/LeagueData.h"

#include <set>
#include <tuple>

using enum ChallengeTrophy;

namespace {

class Challenges : public OwnDevice {
  protected:
    ~Challenges() override {
        Game::ChallengeMode = false;
        Game::instance.reset();
    }

    static void TakeOverInMay() {
        driver::LoadWorld();
        Game::instance->CurrentDate = DateTime(2021, 5, 20);
        Game::instance->managedClub.resize(1);
        ManagedClub& club = Game::instance->managedClub[0];
        club.ClubID = driver::StrongestClub("ENG");
        club.AssociationID = Club::GetAssociationID(club.ClubID);
    }
};

// Where it could be won, and with what it pays
void check(const MainChallenge& challenge) {
    const int league = Club::GetLeagueDataId(challenge.ClubID);
    const LeagueData& data = LeagueData::GetLeagueData(league);
    const bool isGoingUp = challenge.SubType == ChallengeSubType::Promotion;
    const LeagueData* above =
        LeagueData::GetLeague(data.Division - (isGoingUp ? 1 : 0), data.AssociationID, false);
    const int goal = challenge.LeagueChallenge() ? above->LeagueID : challenge.CompetitionID;
    EXPECT_EQ(challenge.CompetitionID, goal) << challenge.ID;
    for (const ChallengeTrophy trophy : {Bronze, Silver, Gold}) {
        const std::string& reward = ChallengeController::RewardIDOf(challenge, trophy);
        EXPECT_EQ(reward.empty(), trophy == Bronze && challenge.SeasonLength == 1) << challenge.ID;
        EXPECT_TRUE(reward.empty() || ChallengeController::GetReward(reward)) << reward;
    }
    for (const std::string& text :
         {challenge.Title, challenge.Description, challenge.Limitation.Description,
          challenge.OptionalChallenge.at(0).Title, challenge.OptionalChallenge.at(0).Description})
        EXPECT_TRUE(Translation::Exists(text)) << text;
}

MainChallenge won(int seasons, bool hasDoneMore, int endSeason) {
    MainChallenge challenge{.ID = 7, .SeasonLength = seasons, .EndSeasonID = endSeason};
    challenge.OptionalChallenge.push_back({.Completed = hasDoneMore});
    return challenge;
}

} // namespace

TEST_F(Challenges, AreAboutClubsAndCompetitionsOfThisWorld) {
    driver::LoadWorld();
    SignIn("{}");
    std::set<int> known;
    for (const ChallengeData& category : ChallengeController::GetChallengeList()) {
        EXPECT_GE(category.ChallengeList.size(), 3u) << category.ChallengeID;
        for (const MainChallenge& challenge : category.ChallengeList) {
            EXPECT_TRUE(known.insert(challenge.ID).second) << challenge.ID;
            check(challenge);
        }
    }
}

// Gold is for those who are quick: in the last season it is silver.
TEST_F(Challenges, OnlyTheBestTrophyIsRemembered) {
    TakeOverInMay();
    const std::tuple<int, bool, int, ChallengeTrophy, ChallengeTrophy> cases[] = {
        // seasons, more than he must, the last season, what it is worth, the best so far
        {3, false, 2023, Bronze, Bronze}, {1, false, 2021, Silver, Silver}, {3, false, 2021, Bronze, Silver},
        {2, true, 2021, Silver, Silver},  {3, true, 2022, Gold, Gold},      {3, true, 2021, Silver, Gold},
        {2, true, 2022, Gold, Gold},      {1, true, 2021, Gold, Gold}};
    for (const auto& [seasons, more, last, trophy, best] : cases) {
        const MainChallenge challenge = won(seasons, more, last);
        EXPECT_EQ(ChallengeController::GetTrophyAwarded(challenge), trophy);
        ChallengeController::AddCompletedChallenge(challenge);
        EXPECT_EQ(ChallengeController::GetBestCompletedTrophyForChallenge(challenge.ID), best);
    }
    for (const char* copy : {"KXD_Challenges", "KXD_Challenges.copy", "KXD_Challenges"}) {
        Files::Write(Files::DataFolder() / copy, "damaged");
        EXPECT_EQ(ChallengeController::GetBestCompletedTrophyForChallenge(7), Gold) << copy;
    }
    for (const char* copy : {"KXD_Challenges", "KXD_Challenges.copy"})
        Files::Write(Files::DataFolder() / copy, "damaged");
    EXPECT_EQ(ChallengeController::GetBestCompletedTrophyForChallenge(7), None);
}

TEST_F(Challenges, AMedalThatIsWonOnAFullDiskIsWrittenOnceThereIsRoom) {
    TakeOverInMay();
    const std::filesystem::path file = Files::DataFolder() / "KXD_Challenges";
    std::filesystem::remove(file);
    std::filesystem::create_symlink("/dev/full", Files::DataFolder() / "KXD_Challenges.new");
    ChallengeController::AddCompletedChallenge(won(1, true, 2021));
    ASSERT_FALSE(std::filesystem::exists(file));
    EXPECT_EQ(ChallengeController::GetBestCompletedTrophyForChallenge(7), Gold);
    EXPECT_TRUE(std::filesystem::exists(file));
}

TEST_F(Challenges, AreLostAsSoonAsNothingIsLeftToWin) {
    TakeOverInMay();
    Game& game = *Game::instance;
    Game::ChallengeMode = true;
    UsersChallenge& running = *game.UsersChallenge;
    for (const int lastSeason : {2022, 2021}) {
        running.CurrentChallenge = {.SubType = ChallengeSubType::ContinentalWin, .EndSeasonID = lastSeason};
        running.UpdateContComp({}); // the club is out
        EXPECT_EQ(running.HasEnded(), lastSeason == 2021);
        EXPECT_EQ(running.CurrentChallenge->History.size(), 1u);
    }

    running.CurrentChallenge = {.SubType = ChallengeSubType::Trophies, .EndSeasonID = 2021, .Requirement = 1};
    const auto isLost = [&running] {
        running.CheckTrophyChallenge();
        return running.HasEnded();
    };
    EXPECT_FALSE(isLost());
    game.g_continentalCompetitions = {};
    game.g_season->CountriesBetweenSeasons = {Game::GetCurrentUserClubAssociation()};
    game.g_season->Cups.emplace_back().InCup = {Game::GetCurrentUserClubID(), 1};
    EXPECT_FALSE(isLost()) << "with a cup final to play";
    game.g_season->Cups.back().InCup = {1};
    EXPECT_TRUE(isLost());
    EXPECT_FALSE(running.CurrentChallenge->Won);
}

// Who plays in the second division wins the first one in two seasons at the earliest.
TEST_F(Challenges, AreLostWhenTheClubCantClimbInTime) {
    TakeOverInMay();
    Game::ChallengeMode = true;
    const int top = Club::GetLeagueDataId(Game::GetCurrentUserClubID());
    const LeagueData& first = LeagueData::GetLeagueData(top);
    const LeagueData& second = *LeagueData::GetLeague(first.Division + 1, first.AssociationID, false);
    using enum ChallengeSubType;
    const std::tuple<ChallengeSubType, int, int, bool> cases[] = {
        // goal, in which league, the last season, lost
        {WinLeague, top, 2021, false},
        {WinLeague, top, 2020, true},
        {WinLeague, second.LeagueID, 2021, true},
        {WinLeague, second.LeagueID, 2022, false},
        {Promotion, second.LeagueID, 2021, false},
        {Promotion, second.LeagueID, 2020, true},
        {Relegation, second.LeagueID, 2021, false},
        {Relegation, second.LeagueID, 2020, true}};
    for (const auto& [goal, league, lastSeason, isLost] : cases) {
        Game::instance->g_ClubData.at(Game::GetCurrentUserClubID()).LeagueID = league;
        UsersChallenge& running = *Game::instance->UsersChallenge;
        running.CurrentChallenge = {.SubType = goal, .EndSeasonID = lastSeason, .CompetitionID = top};
        running.CheckWhenSeasonBegins();
        EXPECT_EQ(running.HasEnded(), isLost) << int(goal) << ' ' << league << ' ' << lastSeason;
    }
}

// The cup is lifted before the goals of its final are added up.
TEST_F(Challenges, TheMatchThatWinsOneCountsForItsMedal) {
    TakeOverInMay();
    Game::ChallengeMode = true;
    ManagedClubProfile& profile = *Game::instance->ManagedClubProfile;
    UsersChallenge& running = *Game::instance->UsersChallenge;
    for (const auto& [kind, modifier, final, medal] :
         {std::tuple(ChallengeOptional::ScoreGoals, ChallengeOptionalModifier::Increase, 90, Gold),
          {ChallengeOptional::Concede, ChallengeOptionalModifier::Decrease, 90, Silver}}) {
        running.CurrentChallenge = {.ID = static_cast<int>(kind),
                                    .SubType = ChallengeSubType::Trophies,
                                    .SeasonLength = 1,
                                    .EndSeasonID = 2021};
        running.CurrentChallenge->OptionalChallenge = {
            {.Type = kind, .Modifier = modifier, .Requirement = 89.5}};
        profile.GoalsScoredSeason = profile.GoalsConcededSeason = 89;
        running.CheckTrophyChallenge();
        ASSERT_TRUE(running.HasEnded());
        profile.GoalsScoredSeason = profile.GoalsConcededSeason = static_cast<short>(final);
        running.GiveMedal(); // when the press ends
        EXPECT_EQ(ChallengeController::GetBestCompletedTrophyForChallenge(static_cast<int>(kind)), medal);
    }
}

TEST_F(Challenges, TheSeasonThatWinsTheContinentIsTold) {
    TakeOverInMay();
    Game::ChallengeMode = true;
    auto& [id, competition] = *Game::instance->g_continentalCompetitions.begin();
    competition.Honours[2021] = Game::GetCurrentUserClubID();
    UsersChallenge& running = *Game::instance->UsersChallenge;
    running.CurrentChallenge = {
        .SubType = ChallengeSubType::ContinentalWin, .EndSeasonID = 2022, .CompetitionID = id};
    running.CheckContiChallenge(id);
    const MainChallenge& challenge = *running.CurrentChallenge;
    EXPECT_TRUE(challenge.Won);
    ASSERT_EQ(challenge.History.size(), 1u);
    EXPECT_EQ(challenge.GetProgressString(challenge.History[0]), Translation::GetText("CompetitionWinners"));
}

// A whole season, as somebody plays it who has no window. The best club of all doesn't go down.
TEST_F(Challenges, AreWonOnThePitch) {
    driver::LoadWorld();
    const ChallengeData survivors = ChallengeController::GetChallengeList().at(2);
    MainChallenge survival = survivors.ChallengeList.at(0);
    survival.ClubID = driver::StrongestClub("ENG");
    survival.Limitation = {.Type = ChallengeLimitations::StarPlayerInjured, .LimitationValue = 3};
    ChallengeController::Prepare(survivors, survival);
    driver::StartCareer(survival.ClubID, 1);
    const UsersChallenge& running = *Game::instance->UsersChallenge;
    EXPECT_EQ(running.CurrentChallenge->EndSeasonID, 2021);
    const std::vector<int> squad = Club::GetPlayers(survival.ClubID)->players;
    EXPECT_EQ(std::ranges::count_if(squad, Player::IsInjured), 1);

    driver::PlayUntil(DateTime(2021, 4, 1));
    EXPECT_FALSE(running.HasEnded());
    for (int press = 0; press < 100 && !running.HasEnded(); ++press) driver::Continue();
    ASSERT_TRUE(running.CurrentChallenge->Won);
    EXPECT_EQ(ChallengeController::GetBestCompletedTrophyForChallenge(survival.ID),
              ChallengeController::GetTrophyAwarded(*running.CurrentChallenge));
    const DateTime end = Game::instance->CurrentDate;
    driver::Continue();
    EXPECT_EQ(Game::instance->CurrentDate, end); // only the last scene is left
}

namespace {
class Limitations : public SmallWorld {
  protected:
    Limitations() { Game::ChallengeMode = true; }
    ~Limitations() override { Game::ChallengeMode = false; }
};
} // namespace

TEST_F(Limitations, KeepPlayersAwayWhoDontFit) {
    using enum ChallengeLimitations;
    const int player = Add(Opponent, Constants::PLAYER_POS_FC, 80); // 27 years old
    Game::instance->g_ClubData[Own].LeagueID = 1;
    Game::instance->g_ClubData[Opponent].LeagueID = 2;
    const float rating = static_cast<float>(Player::GetDisplayRating(player));
    const std::tuple<ChallengeLimitations, float, bool> cases[] = {
        {None, 0, false},         {SignUnder, 27, false},      {SignUnder, 26, true},
        {SignOwnLeague, 0, true}, {SignRating, rating, false}, {SignRating, rating - 1, true}};
    for (const auto& [type, value, applies] : cases) {
        Game::instance->UsersChallenge->CurrentChallenge.emplace().Limitation = {.Type = type,
                                                                                 .LimitationValue = value};
        EXPECT_EQ(ChallengeController::TransferLimitationApplies(player), applies)
            << int(type) << ' ' << value;
    }
}

TEST_F(Limitations, MakeOnlyTheUsersPlayersUnhappy) {
    Game::instance->UsersChallenge->CurrentChallenge.emplace().Limitation = {
        .Type = ChallengeLimitations::SadPlayers, .LimitationValue = 1};
    const int ours = Add(Own, Constants::PLAYER_POS_FC, 80),
              theirs = Add(Opponent, Constants::PLAYER_POS_FC, 80);
    EXPECT_LT(Player::Get(ours).CalcMoraleFromConcerns(), Player::Get(theirs).CalcMoraleFromConcerns());
}
