#include "online/SignIn.h"
#include "game/ModalController.h"
#include "online/CustomerDataController.h"
#include "platform/GamesService.h"
#include "platform/Routine.h"
#include "screens/start/GamesPlayers.h"
#include "support/OwnDevice.h"
#include "ui/Stage.h"

using CustomerDataController::GetManagerName;

namespace {

// A phone whose games service knows the person, or refuses.
class SignInTest : public OwnDevice, GamesService {
  protected:
    Answer answer;
    int asked = 0, signedOut = 0;
    std::map<std::string, GamesPlayer> linked;

    ~SignInTest() override {
        Scheduler::RunUntilIdle();
        ModalController::CloseAllModals();
        SignIn::Use(nullptr);
    }
    void authenticate(bool /*mayAsk*/, std::function<void(const Answer&)> whenAnswered) override {
        ++asked;
        if (answer.player && linked.contains(answer.player->id)) answer.player = linked[answer.player->id];
        whenAnswered(answer);
    }
    void keepAccount(const GamesPlayer& player) override { linked[player.id] = player; }
    void signOut() override { ++signedOut; }

    // The start of the game, up to the account
    bool start() {
        SignIn::Use(this);
        const auto isThere = std::make_shared<bool>(false); // a dialog may lead there later
        SignIn::Begin([=] { CustomerDataController::GetCustomerData([=] { *isThere = true; }); });
        Scheduler::RunUntilIdle();
        return *isThere;
    }
    void startAs(const char* player) {
        answer = {GamesPlayer{player, player}};
        start();
    }
    static ui::Element& dialog() { return ui::stage()["Modals/Login"]; }
};

TEST_F(SignInTest, WhoeverCancelsPlaysUnknownAndIsNotAskedAgain) {
    answer.cancelled = true;
    EXPECT_TRUE(start());
    const std::string id = SignIn::CurrentUser().id;
    EXPECT_TRUE(start());
    EXPECT_EQ(asked, 1);
    EXPECT_EQ(SignIn::CurrentUser().id, id);
    EXPECT_EQ(SignIn::CurrentUser().player, "");
}

TEST_F(SignInTest, AFailureLeavesEverythingAsItWasAndIsTriedAgain) {
    EXPECT_TRUE(start());
    EXPECT_TRUE(start());
    EXPECT_EQ(asked, 2);
    EXPECT_EQ(signedOut, 0);
}

TEST_F(SignInTest, ThePlayersAccountFindsHimAgain) {
    startAs("Ada");
    CustomerDataController::ChangeManagerName("Ada Lovelace");
    Scheduler::RunUntilIdle();
    start();
    EXPECT_EQ(GetManagerName(), "Ada Lovelace");
    EXPECT_EQ(SignIn::CurrentUser().player, "Ada");

    startAs("Grace"); // on the same phone
    EXPECT_EQ(GetManagerName(), "");
    CustomerDataController::ChangeManagerName("Grace Hopper");
    Scheduler::RunUntilIdle();
    startAs("Ada");
    EXPECT_EQ(GetManagerName(), "Ada Lovelace");
}

TEST_F(SignInTest, NobodyLosesTheManagerThatHeHadBeforeHeSignedIn) {
    const auto signInAs = [this](const char* player) {
        answer = {GamesPlayer{player, player}};
        SignIn::AndroidLogin(false);
        Scheduler::RunUntilIdle();
    };
    start();
    const std::string own = SignIn::CurrentUser().id;
    signInAs("Ada"); // who has none yet
    EXPECT_EQ(SignIn::CurrentUser().id, own);
    SignIn::UnlinkAllProvidersCurrentAccount();

    linked["Grace"] = {"Grace", "Grace", "hers", "secret"}; // from another device
    signInAs("Grace");
    EXPECT_EQ(SignIn::CurrentUser().id, "hers");
    SignIn::SignOut();
    EXPECT_EQ(SignIn::CurrentUser().id, own);
    signInAs("Grace");
    EXPECT_EQ(SignIn::CurrentUser().id, "hers");
}

TEST_F(SignInTest, ADamagedFileDoesNotCostTheAccount) {
    startAs("Ada");
    CustomerDataController::ChangeManagerName("Ada Lovelace");
    Scheduler::RunUntilIdle();
    for (const char* damage : {"", "[", R"({"id": []})", "{}"}) {
        Files::Write(Files::DataFolder() / "user.json", damage);
        start();
        EXPECT_EQ(GetManagerName(), "Ada Lovelace") << damage;
    }
}

TEST_F(SignInTest, ALinkedPlayerMayTakeHisAccountOrStayUnknown) {
    startAs("Ada");
    const std::string ofAda = SignIn::CurrentUser().id;
    startAs("Grace");
    SignIn::UnlinkAllProvidersCurrentAccount();
    const std::string ofGrace = SignIn::CurrentUser().id;

    answer = {GamesPlayer{"Ada", "Ada"}};
    EXPECT_FALSE(start()) << "her account is another one";
    EXPECT_TRUE(dialog()["ContinueBtn"].click());
    EXPECT_EQ(SignIn::CurrentUser().id, ofGrace);

    Preferences::Delete("prefsloginattemptdeclined");
    start();
    EXPECT_TRUE(dialog()["LoginBtn"].click());
    EXPECT_EQ(SignIn::CurrentUser().id, ofGrace) << "asked once more";
    EXPECT_TRUE(dialog()["LoginBtn"].click());
    EXPECT_EQ(SignIn::CurrentUser().id, ofAda);
}

// Without an answer he would stay at the logo.
TEST(GamesPlayersTest, AnswerBesideADamagedList) {
    const EmptyDevice device;
    for (const char* list : {R"({"Players": "nobody"})", R"({"Players": [{"ID": []}]})"}) {
        Files::Write(Files::DataFolder() / "players.json", list);
        bool hasAnswered = false;
        GamesPlayers().authenticate(false, [&](const auto&) { hasAnswered = true; });
        EXPECT_TRUE(hasAnswered) << list;
    }
}

} // namespace
