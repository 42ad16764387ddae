#include "club/FacilityManager.h"
#include "club/JobApplicationManager.h"
#include "club/ManagedClubProfile.h"
#include "club/SeasonJudge.h"
#include "competitions/Fixture.h"
#include "competitions/Friendlies.h"
#include "competitions/Season.h"
#include "competitions/leagues/ChosenLeague.h"
#include "competitions/matchday/MatchInHand.h"
#include "core/Translation.h"
#include "development/Scouting.h"
#include "driver/Career.h"
#include "game/ModalController.h"
#include "game/TasklistManager.h"
#include "game/UI.h"
#include "inbox/Message.h"
#include "inbox/Messages.h"
#include "online/NotificationController.h"
#include "platform/Device.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/mood/PlayerConcernsScheduler.h"
#include "players/squad/PlayerSquad.h"
#include "support/OwnAccount.h"
#include "transfers/ContractTalks.h"
#include "transfers/Transfers.h"
#include "ui/Stage.h"
#include "world/Association.h"
#include "world/Club.h"
#include "world/LeagueData.h"
#include "world/ManagedClub.h"

#include <algorithm>
#include <gtest/gtest.h>

namespace {
class JobOffers : public testing::Test {
  protected:
    void SetUp() override {
        driver::LoadWorld();
        UI::SetupUI();
        driver::StartHomeCareer(driver::StrongestClub("ENG"), 5);
    }
    void TearDown() override { ModalController::CloseAllModals(); }

    static std::vector<std::string> offered() {
        ui::Element& offers = ui::stage()["Modals/JobOffers/Offers"];
        std::vector<std::string> clubs;
        for (int i = 0; i < offers.count(); ++i) clubs.push_back(offers.child(i)["Club"].text());
        return clubs;
    }
};
} // namespace

TEST_F(JobOffers, TheSackedManagerFindsTheSameClubsAgainAndTakesOne) {
    const short old = Game::GetCurrentUserClubID();
    ModalController::ShowSackedModal();
    const std::vector<std::string> first = offered();
    ASSERT_EQ(first.size(), 3);
    EXPECT_EQ(std::ranges::count(first, Club::GetName(old)), 0);

    ui::press(ui::Key::Back); // nobody can stay where he was sacked
    ASSERT_TRUE(ModalController::IsModalDisplayed());
    ModalController::CloseAllModals();
    Game::instance->Random.GetRand();
    ModalController::ShowSackedModal();
    EXPECT_EQ(offered(), first);

    Game::CurrentManagedClub().sacked = true;
    Game::instance->DEBUG_TOOLS_PROCESSING = false; // somebody looks
    UI::ChangeScreen(Constants::CLUB_OVERVIEW_SCREEN);
    UI::DrawClubScreen(driver::StrongestClub("ESP")); // as a crest leads there, from any dialog
    ui::press(ui::Key::Back);
    EXPECT_EQ(offered(), first);
    ui::stage()["Modals/JobOffers/Offers/1/ApplyBtn"].click();
    ui::stage()["Modals/Confirm/ConfirmBtn"].click();
    EXPECT_EQ(Club::GetName(Game::GetCurrentUserClubID()), first[1]);
    EXPECT_FALSE(Game::CurrentManagedClub().sacked);
    EXPECT_FALSE(ModalController::IsModalDisplayed());
    EXPECT_FALSE(Device::Notifications().contains(NotificationController::TYPE_MATCH_FRIENDLY));
}

// In some countries all clubs are better than he is.
TEST_F(JobOffers, NobodyIsSackedForGood) {
    for (const char* country : {"CHN", "MEX", "AUS"}) {
        ModalController::CloseAllModals();
        driver::LoadWorld();
        driver::StartCareer(driver::StrongestClub(country), 5);
        ModalController::ShowSackedModal();
        EXPECT_EQ(offered().size(), 3) << country;
    }
    ui::stage()["Modals/JobOffers/Offers/0/Info"].click();
    EXPECT_EQ(ui::stage()["Modals/ClubProfile/Title"].text(), offered()[0]);
    EXPECT_FALSE(ui::stage()["Modals/ClubProfile/Panels/ClubOverview/TakeOver"].shown()); // for credits
    ui::press(ui::Key::Back);
    EXPECT_EQ(ui::stage()["Modals"].count(), 1); // he is still asked
}

// Also whoever has the best club of all is asked for.
TEST_F(JobOffers, EveryManagerIsWantedSomewhere) {
    for (const char* country : {"ENG", "MEX", "BRA", "CHN"}) {
        driver::LoadWorld();
        driver::StartCareer(driver::StrongestClub(country), 5);
        const short own = Game::GetCurrentUserClubID();
        ManagedClubProfile& profile = *Game::instance->ManagedClubProfile;
        profile.GetCurrentSeasonHistory().GamesPlayed = 60;
        profile.CurrentClubConfidence.BoardConfidence = 100;
        ModalController::showJobOffersModal();
        ASSERT_TRUE(ModalController::IsModalDisplayed()) << country;
        EXPECT_EQ(offered().size(), 3) << country;
        EXPECT_EQ(std::ranges::count(offered(), Club::GetName(own)), 0);
        ModalController::CloseAllModals();
    }
    TasklistManager& tasks = *Game::instance->g_taskListManager;
    tasks.CheckForNewTasks();
    EXPECT_EQ(tasks.Count(TaskType::NewJobsAvailable), 1); // they wait
    Game::instance->ChosenCountries.clear();
    Game::instance->jobApplicationManager->nextVacancies = {};
    Game::instance->jobApplicationManager->applicationLimit = {};
    Game::instance->jobApplicationManager->ProcessVacancies();
    EXPECT_EQ(tasks.Count(TaskType::NewJobsAvailable), 1) << "also when nobody else looks for a manager";
    DateTime& today = Game::instance->CurrentDate;
    today = today.addDays(JobApplicationManager::DaysToAnswer);
    tasks.CheckForNewTasks();
    EXPECT_EQ(tasks.Count(TaskType::NewJobsAvailable), 0);
}

// The letter is written when the new board has set its aim, and the new grounds bring what they bring.
TEST_F(JobOffers, TheNewClubWelcomesHimWithItsOwnAim) {
    const std::vector<short> league =
        LeagueData::GetLeagueData(Club::GetLeagueDataId(Game::GetCurrentUserClubID())).ClubIDs;
    const short weakest = std::ranges::min(league, {}, Club::GetAverageRatingPrecise);
    Game::instance->FacilityManager->FacilityLevels[FacilityManager::ClubZone] = 10;
    Game::instance->jobApplicationManager->TakeJob(weakest);
    const std::vector<Message>& inbox = Game::CurrentManagedClub().messages;
    const auto letter = std::ranges::find(inbox, MessageID::New_Appointment, &Message::TemplateID);
    ASSERT_NE(letter, inbox.end());
    const std::string aim = SeasonJudge::GetAimText(Game::instance->ManagedClubProfile->SeasonObjective,
                                                    Club::GetLeagueDataId(weakest));
    EXPECT_NE(letter->Text.find(aim), std::string::npos) << letter->Text;
}

TEST_F(JobOffers, WhoComesInSummerReadsOfNoAimForTheSeasonThatIsOver) {
    const int division = Club::GetLeagueDataId(Game::GetCurrentUserClubID());
    const short club = LeagueData::GetTopRatedClubsForLeague(division, 2).at(1);
    for (ChosenLeague& league : Game::instance->g_season->Leagues)
        league.GamesPld.fill(static_cast<byte>(league.NumMatches()));
    Game::instance->jobApplicationManager->TakeJob(club);
    const std::vector<Message>& inbox = Game::CurrentManagedClub().messages;
    const auto letter = std::ranges::find(inbox, MessageID::New_Appointment, &Message::TemplateID);
    ASSERT_NE(letter, inbox.end());
    EXPECT_NE(letter->Text.find(Translation::GetText("mail-new-appointment-summer")), std::string::npos);

    Season::ProcessEndOfSeason(Game::GetCurrentUserClubAssociation());
    EXPECT_TRUE(Game::instance->g_scheduledMessages.empty()); // nor are there thanks for it
}

TEST_F(JobOffers, WhatHisNewPlayersAskForHoldsTheNextDay) {
    const std::vector<short> clubs =
        LeagueData::GetTopRatedClubsForLeague(Club::GetLeagueDataId(Game::GetCurrentUserClubID()), 9);
    Game::instance->TakeJobOffer(clubs.back());
    const std::vector<int> squad = Club::GetPlayers(clubs.back())->players;
    std::vector<int> wages, nextDay;
    for (int player : squad) wages.push_back(ContractTalks::GetLeastWage(player, 2));
    Game::instance->playerConcernsScheduler->Process();
    for (int player : squad) nextDay.push_back(ContractTalks::GetLeastWage(player, 2));
    EXPECT_EQ(nextDay, wages);
}

TEST_F(JobOffers, NobodyIsSackedWithoutALetterAMonthBeforeNorInHisFirstHalfYear) {
    const std::vector<short> clubs =
        LeagueData::GetLeagueData(Club::GetLeagueDataId(Game::GetCurrentUserClubID())).ClubIDs;
    driver::StartHomeCareer(std::ranges::min(clubs, {}, Club::GetAverageRatingPrecise), 5);
    Game& game = *Game::instance;
    ManagedClubProfile& profile = *game.ManagedClubProfile;
    profile.CurrentClubConfidence.UsualSquadRating = 99; // which this side doesn't come near
    const auto passMonth = [&](DateTime end) {
        driver::PlayUntil(end.addDays(-4));
        game.DEBUG_TOOLS_PROCESSING = false;
        while (game.CurrentDate < end && !JobApplicationManager::NeedsJob()) {
            profile.CurrentClubConfidence.BoardConfidence = 0;
            driver::Continue();
        }
        game.DEBUG_TOOLS_PROCESSING = true;
    };
    passMonth(DateTime(2020, 12, 2));
    EXPECT_FALSE(JobApplicationManager::NeedsJob());
    EXPECT_EQ(std::ranges::count(Game::CurrentManagedClub().messages, MessageID::Board_Statement,
                                 &Message::TemplateID),
              1);
    passMonth(DateTime(2021, 1, 2));
    EXPECT_FALSE(JobApplicationManager::NeedsJob());
    constexpr int nextMatch = NotificationController::TYPE_NEXT_MATCH + 1;
    EXPECT_TRUE(Device::Notifications().contains(nextMatch));
    passMonth(DateTime(2021, 2, 2));
    EXPECT_TRUE(JobApplicationManager::NeedsJob());
    EXPECT_FALSE(Device::Notifications().contains(nextMatch));
}

TEST_F(JobOffers, AManagerIsSoughtAfterForWhatHeDoesWhereHeIs) {
    driver::PlayUntil(DateTime(2020, 12, 31));
    Game& game = *Game::instance;
    ClubConfidence& confidence = game.ManagedClubProfile->CurrentClubConfidence;
    confidence.BoardConfidence = 50;
    EXPECT_TRUE(JobApplicationManager::IsSoughtAfter());
    confidence.BoardConfidence = 49;
    EXPECT_FALSE(JobApplicationManager::IsSoughtAfter());
    game.jobApplicationManager->TakeJob(driver::StrongestClub("ESP"));
    EXPECT_FALSE(JobApplicationManager::IsSoughtAfter());
}

// The first half of the season was another manager's, and who will retire he has read on his first day.
TEST_F(JobOffers, AtNewYearNobodyBothersWhoeverCameTheDayBefore) {
    driver::PlayUntil(DateTime(2020, 12, 31));
    Game& game = *Game::instance;
    const int league = Club::GetLeagueDataId(Game::GetCurrentUserClubID());
    const short last =
        std::ranges::max(LeagueData::GetLeagueData(league).ClubIDs, {}, LeagueList::GetLeaguePosition);
    Player::Get(Club::GetPlayers(last)->players.front()).DateOfBirth = game.CurrentDate.addYears(-45);
    game.jobApplicationManager->TakeJob(last);
    const auto letters = [](MessageID id) {
        return std::ranges::count(Game::CurrentManagedClub().messages, id, &Message::TemplateID);
    };
    driver::PlayUntil(DateTime(2021, 1, 1, 12));
    EXPECT_EQ(letters(MessageID::Board_Statement), 0);
    EXPECT_EQ(letters(MessageID::Player_Retiring_Soon), 1);
    game.CurrentDate = DateTime(2021, 1, 7, 11);
    game.sendUserProgressMessage();
    EXPECT_EQ(letters(MessageID::Board_Statement), 1);
}

TEST_F(JobOffers, TheNewClubHasItsOwnScoutsAndTallies) {
    Game& game = *Game::instance;
    game.g_scouting->Scouts = {1, 2, 3, 4, 5, 6};
    game.ManagedClubProfile->HomeMatchesSeason = 3;
    for (const int crowd : {717, 1'200, 1'083}) game.ManagedClubProfile->AddAttendance(crowd);
    EXPECT_EQ(game.ManagedClubProfile->GetAverageAttendance(), 1'000);
    game.jobApplicationManager->TakeJob(driver::StrongestClub("ESP"));
    EXPECT_EQ(game.g_scouting->Scouts.size(), Scouting::GetNoOfScouts(0));
    EXPECT_TRUE(game.g_scouting->ScoutingSearch.empty());
    EXPECT_EQ(game.ManagedClubProfile->GetAverageAttendance(), 0);
}

TEST_F(JobOffers, AFriendlyWithHisOldClubIsPlayed) {
    const short wanted = driver::StrongestClub("ESP");
    driver::StartCareer(driver::StrongestClub("ENG"), 5);
    Game& game = *Game::instance;
    DateTime day = game.CurrentDate.date();
    while (day.dayOfWeek() != DayOfWeek::Wednesday || !Friendlies::IsPossibleOn(day)) day = day.addDays(1);
    ASSERT_TRUE(Friendlies::Arrange(wanted, day));
    const FixtureRef friendly = game.g_season->Schedule.GetFixtureForClubOnDate(day, wanted);
    driver::PlayUntil(day.addDays(-2));
    game.TakeJobOffer(wanted);
    driver::PlayUntil(day.addDays(1)); // when nobody else plays in his new country
    EXPECT_TRUE(friendly->isPlayed);
}

TEST_F(JobOffers, WhatTheOldClubHadUnderWayEndsThere) {
    Game& game = *Game::instance;
    const short old = Game::GetCurrentUserClubID();
    const short wanted = LeagueData::GetTopRatedClubsForLeague(Club::GetLeagueDataId(old), 2).at(1);
    const int lent = Club::GetPlayers(old)->players.front(), sold = Club::GetPlayers(old)->players.back();
    PendingTransferList& moves = game.transferInstance->pendingTransfers;
    moves.Add({old, wanted, TransferBid::LOAN_AMOUNT, lent, game.CurrentDate.addMonths(2)});
    moves.Add({old, wanted, 1'000'000, sold, game.CurrentDate.addMonths(2)});
    ManagedClub& club = Game::CurrentManagedClub();
    club.WaitingDraws.push_back({.cupDataID = 1});
    club.ScoutKeepersWarned = true;
    game.matchInHand->matchdayBoost.IsOffered = true;
    game.jobApplicationManager->TakeJob(wanted);
    EXPECT_FALSE(Player::Get(lent).PendingTransferExists); // nobody would carry it out
    EXPECT_TRUE(Player::Get(sold).PendingTransferExists);
    EXPECT_TRUE(club.WaitingDraws.empty());
    EXPECT_FALSE(club.ScoutKeepersWarned);
    EXPECT_FALSE(game.matchInHand->matchdayBoost.IsOffered);
}

TEST_F(JobOffers, AClubIsTakenOverForCreditsOnce) {
    const short old = Game::GetCurrentUserClubID();
    const short wanted = LeagueData::GetTopRatedClubsForLeague(Club::GetLeagueDataId(old), 2).at(1);
    const int price = Club::GetTakeoverPrice(wanted);
    SignIn(R"({"Credits": 0})");
    JobApplicationManager::TakeOver(wanted);
    ui::stage()["Modals/Confirm/ConfirmBtn"].click(); // leads to the shop
    EXPECT_EQ(Game::GetCurrentUserClubID(), old);
    ModalController::CloseAllModals();

    SignIn(R"({"Credits": 100000})");
    Dictionary<int, int>& vacancies = Game::instance->jobApplicationManager->currentClubs;
    vacancies[wanted] = Club::GetAssociationID(wanted);
    JobApplicationManager::TakeOver(wanted);
    ASSERT_TRUE(ui::stage()["Modals/Confirm/ConfirmBtn"].click());
    Scheduler::RunUntilIdle();
    EXPECT_EQ(Game::GetCurrentUserClubID(), wanted);
    EXPECT_EQ(CustomerDataController::GetUserCurCreditAmount(), 100'000 - price);
    EXPECT_FALSE(JobApplicationManager::CanTakeOver(old)); // he has been there
    EXPECT_FALSE(vacancies.contains(wanted));              // nor can he apply for his own job
}

TEST_F(JobOffers, VacanciesAreNewEverySixWeeks) {
    Game& game = *Game::instance;
    JobApplicationManager& jobs = *game.jobApplicationManager;
    game.CurrentDate = game.StartDate.addMonths(4);
    jobs.ProcessVacancies();
    const std::vector<int> first = jobs.currentClubs.keys();
    ASSERT_FALSE(first.empty());
    EXPECT_LE(first.size(), 4u);
    EXPECT_EQ(std::ranges::count(first, Game::GetCurrentUserClubID()), 0);
    EXPECT_EQ(game.g_taskListManager->Count(TaskType::NewJobsAvailable), 1);

    jobs.nextVacancies = game.CurrentDate.addDays(1);
    jobs.ProcessVacancies();
    EXPECT_EQ(jobs.currentClubs.keys(), first);
    game.CurrentDate = game.CurrentDate.addDays(2);
    jobs.ProcessVacancies();
    for (int club : jobs.currentClubs.keys()) EXPECT_EQ(std::ranges::count(first, club), 0) << club;
}

// In a country with one league a round often finds no club at all.
TEST_F(JobOffers, JobsAreAnnouncedWhenThereAreAny) {
    driver::LoadWorld();
    driver::StartHomeCareer(driver::StrongestClub("KOR"), 5);
    int announced = 0;
    Messages::onCreate = [&](const Message& message) {
        announced += message.TemplateID == MessageID::New_Jobs_Available;
    };
    Game& game = *Game::instance;
    int rounds = 0, emptyRounds = 0;
    for (; rounds < 20; ++rounds) {
        announced = 0;
        game.CurrentDate = game.jobApplicationManager->nextVacancies.addDays(1);
        game.jobApplicationManager->ProcessVacancies();
        game.g_taskListManager->CheckForNewTasks();
        const int expected = game.jobApplicationManager->currentClubs.empty() ? 0 : 1;
        emptyRounds += expected == 0;
        EXPECT_EQ(announced, expected) << rounds;
        EXPECT_EQ(game.g_taskListManager->Count(TaskType::NewJobsAvailable), expected) << rounds;
    }
    EXPECT_GT(emptyRounds, 0);
    EXPECT_LT(emptyRounds, rounds);
    Messages::onCreate = {};
}

TEST_F(JobOffers, ClubsAnswerAnApplicationOnceByHisRating) {
    std::vector<MessageID> answers;
    Messages::onCreate = [&](const Message& message) { answers.push_back(message.TemplateID); };
    JobApplicationManager& jobs = *Game::instance->jobApplicationManager;
    const auto weakest = std::ranges::min(Association::GetClubList(Game::GetCurrentUserClubAssociation()), {},
                                          [](short club) { return Club::GetAverageRatingPrecise(club); });
    const short strongest = driver::StrongestClub("ESP");
    Game::instance->ManagedClubProfile->GetCurrentSeasonHistory().GamesPlayed = 50;
    Game::instance->ManagedClubProfile->CurrentClubConfidence.BoardConfidence = 20; // not at his best
    jobs.currentClubs[weakest] = Game::GetCurrentUserClubAssociation();
    for (short club : {weakest, strongest, weakest}) jobs.ApplyForJob(club);
    Messages::onCreate = {};
    EXPECT_EQ(answers, (std::vector{MessageID::Job_Offer, MessageID::Job_Application_Rejected}));
    jobs.currentClubs.clear();
    DateTime& today = Game::instance->CurrentDate;
    today = today.addDays(20);
    EXPECT_FALSE(JobApplicationManager::CanTakeOver(weakest)); // for credits: it gives him the job
    today = today.addDays(1);
    EXPECT_TRUE(JobApplicationManager::CanTakeOver(weakest)); // it has waited in vain
    const int league = Club::GetLeagueDataId(Game::GetCurrentUserClubID());
    EXPECT_TRUE(JobApplicationManager::CanTakeOver(LeagueData::GetTopRatedClubsForLeague(league, 2).at(1)));
}

TEST_F(JobOffers, AnApplicationClosesItsQuestion) {
    Game::instance->DEBUG_TOOLS_PROCESSING = false; // somebody looks
    const short club = driver::StrongestClub("ESP");
    Game::instance->jobApplicationManager->currentClubs[club] = Club::GetAssociationID(club);
    UI::ChangeScreen(Constants::BOARD_SCREEN, 1);
    ui::Element& apply = ui::stage()["Screens/Manager/Board/Jobs/Rows/0/Apply"];
    apply.click();
    ui::stage()["Modals/Confirm/ConfirmBtn"].click();
    EXPECT_FALSE(ModalController::IsModalDisplayed());
    EXPECT_FALSE(apply.enabled());
}
