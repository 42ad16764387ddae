#include "inbox/Messages.h"

#include "career/Game.h"
#include "competitions/Fixture.h"
#include "competitions/FixtureTable.h"
#include "inbox/Message.h"
#include "inbox/MessageManager.h"
#include "world/Club.h"
#include "world/ManagedClub.h"

#include <gtest/gtest.h>

namespace {

class Inbox : public testing::Test {
  protected:
    void SetUp() override {
        Game::instance = std::make_unique<Game>();
        Game::instance->CurrentDate = DateTime(2021, 3, 20, 1);
        Game::instance->managedClub.emplace_back();
        Messages::onCreate = [this](const Message& message) { created.push_back(message); };
    }
    void TearDown() override {
        Messages::onCreate = {};
        Game::instance.reset();
    }

    std::vector<Message>& messages() { return Game::CurrentManagedClub().messages; }
    std::vector<Message> created;
};

TEST_F(Inbox, ShowsTestsWhatWouldBeSent) {
    MessageManager::PlayerInjuredFromTraining(7, 40, 101);
    MessageManager::PlayerRetiringSoon({7, 8});
    MessageManager::ConcernGameTimeLow(7, 4, {}); // there is no fourth level
    MessageManager::ConcernGameTimeLow(7, 3, {});
    ASSERT_EQ(created.size(), 3u);
    EXPECT_EQ(created[0].TemplateID, MessageID::Player_Injured_From_Training);
    EXPECT_EQ(created[0].Player.PlayerInjury->length, 40);
    EXPECT_EQ(created[1].Players.size(), 2u);
    EXPECT_EQ(created[2].TemplateID, MessageID::Concern_GameTime_TooLow3);
    EXPECT_TRUE(messages().empty());
}

TEST_F(Inbox, NamesTheClubThatTheUserBeatOnPenalties) {
    Fixture semiFinal;
    semiFinal.clubId = {1, 2};
    semiFinal.score = {1, 1};
    semiFinal.penalty = {3, 4};
    FixtureTable& fixtures = *Game::instance->g_fixtures;
    MessageManager::CWCSemiFinalWon(fixtures.Add(semiFinal), fixtures.Add());
    ASSERT_EQ(created.size(), 1u);
    EXPECT_EQ(created[0].Club.ClubId2, 1);
}

TEST_F(Inbox, DropsMessagesAfterTwoWeeks) {
    messages() = {{.Date = DateTime(2021, 3, 5)}, {.Date = DateTime(2021, 3, 6)}};
    Messages::CleanupInbox();
    ASSERT_EQ(messages().size(), 1u);
    EXPECT_EQ(Messages::GetNewestMessage()->Date, DateTime(2021, 3, 6));
}

} // namespace
