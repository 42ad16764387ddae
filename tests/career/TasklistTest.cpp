#include "club/ManagedClubProfile.h"
#include "competitions/Season.h"
#include "competitions/leagues/ChosenLeague.h"
#include "development/Training.h"
#include "game/TasklistManager.h"
#include "game/UI.h"
#include "inbox/Message.h"
#include "inbox/Messages.h"
#include "players/condition/InjuredPlayers.h"
#include "players/squad/PlayerSquad.h"
#include "support/OwnAccount.h"
#include "support/SmallWorld.h"
#include "transfers/Transfers.h"
#include "ui/Screen.h"
#include "ui/Stage.h"
#include "world/ManagedClub.h"

#include <map>

using enum TaskType;

namespace {
// Shows what it was opened for.
class Board : public Screen {
  public:
    using Screen::Screen;
    void Draw(const ScreenOptions& options) override {
        const int* opened = options.get<int>();
        screen["For"].text(opened ? *opened : -1);
    }
};

class Tasklist : public SmallWorld {
  protected:
    TasklistManager& tasks = *Game::instance->g_taskListManager;

    ~Tasklist() override {
        Game::ChallengeMode = false;
        if (gamesOwn.empty()) return;
        UI::ClearScreens();
        for (const auto& [page, kind] : gamesOwn) SetScreenKind(page, kind);
    }

    void PutInPlaceOf(int page, const char* look) {
        gamesOwn.emplace(page, *FindScreenKind(page));
        SetScreenKind(
            page, {look, [](ui::Element& screen, int id) { return std::make_unique<Board>(screen, id); }});
    }

  private:
    std::map<int, ScreenKind> gamesOwn; // which come back
};
} // namespace

TEST_F(Tasklist, OneBallForEachKindOpensWhatWaitsLongest) {
    for (int page : {Constants::BOARD_SCREEN, Constants::MANAGER_STATS_SCREEN})
        PutInPlaceOf(page, "test/Board");
    UI::ClearScreens();
    tasks.CreateTask(NewJobsAvailable, 1);
    tasks.CreateTask(SignSponsor);
    tasks.CreateTask(NewJobsAvailable, 2);
    tasks.CreateTask(NewJobsAvailable, 1); // has been seen with the first
    EXPECT_EQ(tasks.GetTypes(), (std::vector{NewJobsAvailable, SignSponsor}));
    for (const char* opened : {"1", "2"}) {
        tasks.Open(NewJobsAvailable);
        EXPECT_EQ(ui::stage()["Screens/Manager/Board/For"].text(), opened);
    }
    EXPECT_EQ(tasks.GetTypes(), std::vector{SignSponsor});
}

TEST_F(Tasklist, OpensTheLetterOfTheBidThatStillWaits) {
    PutInPlaceOf(Constants::INBOX_SCREEN, "test/Letters");
    PutInPlaceOf(Constants::CLUB_OVERVIEW_SCREEN, "test/Office");
    PutInPlaceOf(Constants::WORLD_NEWS_SCREEN, "test/News");
    UI::ClearScreens();
    const int withdrawn = Add(Own, Constants::PLAYER_POS_FC, 80),
              wanted = Add(Own, Constants::PLAYER_POS_FC, 80);
    Game::CurrentManagedClub().messages = {{.TemplateID = MessageID::Transfer_Bid_Recieved,
                                            .MessageID = 3,
                                            .Player = {.PlayerId = withdrawn, .ClubID = Opponent}},
                                           {.TemplateID = MessageID::Transfer_Bid_Recieved,
                                            .MessageID = 4,
                                            .Player = {.PlayerId = wanted, .ClubID = Opponent}}};
    for (Message& letter : Game::CurrentManagedClub().messages)
        letter.ButtonTypes = Messages::GetTemplate(letter.TemplateID).ButtonTypes;
    Game::instance->transferInstance->bidManager.transferBids = {
        {.clubIdFrom = Opponent, .clubIdTo = Own, .playerId = wanted}};
    tasks.CheckForNewTasks();
    tasks.Open(TransferOffer);
    EXPECT_EQ(ui::stage()["Screens/Home/Letters/For"].text(), "4");
}

TEST_F(Tasklist, ATaskEndsWithItsLetterAndBidsComeFirst) {
    ManagedClub& club = Game::CurrentManagedClub();
    club.messages = {{.MessageID = 7}};
    tasks.CreateTask(Suspension, 7);
    tasks.CreateTask(PlayerMonthAward, 6); // whose letter has been thrown away
    tasks.CreateTask(LoanOffer);
    tasks.CreateTask(MediaQuestion, 7); // which has been answered
    EXPECT_EQ(tasks.GetTypes(), (std::vector{LoanOffer, Suspension, PlayerMonthAward, MediaQuestion}));
    tasks.CheckForNewTasks();
    EXPECT_EQ(tasks.Count(Suspension), 1);
    EXPECT_EQ(tasks.Count(PlayerMonthAward) + tasks.Count(MediaQuestion), 0);
}

TEST_F(Tasklist, FollowsWhetherTheSquadCanTrain) {
    tasks.CheckForNewTasks();
    tasks.CheckForNewTasks();
    EXPECT_EQ(tasks.Count(TrainingAvailable), 1);
    Game::instance->g_trainingManager->LastSessionDate = Game::instance->CurrentDate;
    tasks.CheckForNewTasks();
    EXPECT_EQ(tasks.Count(TrainingAvailable), 0);
}

TEST_F(Tasklist, RemindsNobodyOfPointsThatHeOwes) {
    const std::string learned =
        R"({"UsersObtainedTraits": [{"Area": 2, "CurrentTraitLevel": 0}]})"; // for 100
    for (const auto& [obtained, reminders] : {std::pair{"200", 1}, {"95", 0}, {"0", 0}}) {
        SignIn(R"({"UserManagerProfile": )" + learned + R"(, "ManagerPoints": )" + obtained + "}");
        tasks.CheckForNewTasks();
        EXPECT_EQ(tasks.Count(ManagerPointsAvailable), reminders) << obtained;
    }
    SignIn("{}");
}

TEST_F(Tasklist, TheBoardAsksNothingInAChallenge) {
    Game::ChallengeMode = true;
    tasks.CreateTask(BoardConfidenceChange);
    tasks.CreateTask(NewJobsAvailable);
    EXPECT_EQ(tasks.GetTypes(), std::vector{NewJobsAvailable});
}

TEST_F(Tasklist, RemindsLateInTheSeasonOfWhatTheBoardWantsBuilt) {
    Game& game = *Game::instance;
    ChosenLeague& league = game.g_season->Leagues.emplace_back();
    league.ClubID[0] = Own;
    game.ManagedClubProfile->ObjectivesList = {{.SubType = ClubObjectiveSubType::ReduceWage},
                                               {.SubType = ClubObjectiveSubType::ClubZoneUpgrade}};
    const auto isReminded = [&](int games) {
        league.GamesPld[0] = static_cast<byte>(games);
        tasks.CheckForNewTasks();
        const bool reminded = tasks.Count(ObjectiveReminder) > 0;
        tasks.RemoveTask(ObjectiveReminder);
        return reminded;
    };
    EXPECT_FALSE(isReminded(20));
    EXPECT_TRUE(isReminded(21));
    EXPECT_FALSE(isReminded(22)); // he has just been told
    game.CurrentDate = game.CurrentDate.addMonths(3);
    game.ManagedClubProfile->ObjectivesList[1].Completed = true;
    EXPECT_FALSE(isReminded(30));
}
