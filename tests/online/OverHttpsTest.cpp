// The game with a real server: the same account service, but over the network.
#include "SecureServer.h"
#include "core/Version.h"
#include "game/Game.h"
#include "game/LoadingPanel.h"
#include "game/ModalController.h"
#include "game/StartUp.h"
#include "game/UI.h"
#include "online/CloudSaves.h"
#include "online/CustomerDataController.h"
#include "online/DataPackController.h"
#include "online/LocalServer.h"
#include "online/RemoteConfig.h"
#include "online/SupportDesk.h"
#include "persistence/SaveGame.h"
#include "platform/Json.h"
#include "platform/Routine.h"
#include "profile/UserManagerProfileController.h"
#include "shop/Shop.h"
#include "support/OwnDevice.h"
#include "ui/Stage.h"
#include "world/Club.h"

#include <nlohmann/json.hpp>

using namespace CustomerDataController;
using Json = nlohmann::ordered_json;

namespace {

class OverHttps : public OwnDevice {
  protected:
    OverHttps() {
        server.Certify(certificate);
        setenv("CURL_CA_BUNDLE", certificate.c_str(), true);
        Preferences::Set("server", server.host);
        UI::SetupUI();
    }
    ~OverHttps() override {
        ModalController::CloseAllModals();
        Preferences::Delete("server");
        unsetenv("CURL_CA_BUNDLE");
        Game::instance.reset();
    }

    std::string story; // what was asked
    std::function<std::string(const std::string& operation)> trouble = [](const std::string&) { return ""; };
    bool hangsUp = false;
    std::string names; // a name pack that somebody has put there
    const std::filesystem::path certificate = Files::DataFolder() / "server.pem";
    SecureServer server{[this](const std::string& operation, const std::string& request) {
        story += operation + " ";
        if (operation == "names.json") return Listener::Answer(200, names);
        if (const std::string instead = trouble(operation); !instead.empty()) return instead;
        const Json reply = operation == "RemoteConfig" ? Json{{"ADInterstialRate", "9"}}
                                                       : LocalServer::Answer(operation, Json::parse(request));
        return std::exchange(hangsUp, false) ? "" : Listener::Answer(200, reply.dump());
    }};

    static ui::Element& panel() { return ui::stage()["Modals/Confirm"]; }
    static void tryAgain() {
        EXPECT_FALSE(LoadingPanel::Showing());
        EXPECT_TRUE(panel()["ConfirmBtn"].click());
        Scheduler::RunUntilIdle();
    }
    static bool fetch() {
        static bool isThere;
        isThere = false;
        GetCustomerData([] { isThere = true; });
        Scheduler::RunUntilIdle();
        return isThere;
    }
};

TEST_F(OverHttps, TheGameComesUpAndKeepsItsAccount) {
    StartUp::Begin();
    Scheduler::RunUntilIdle();
    const std::string settings = "RemoteConfig "; // come beside the others
    ASSERT_NE(story.find(settings), std::string::npos);
    story.erase(story.find(settings), settings.size());
    EXPECT_EQ(story, "AuthenticateFirebaseUser RetrieveUserData RetrieveNewsfeedByLanguage ");
    EXPECT_EQ(UI::g_currentscreen, Constants::SPLASH_SCREEN);
    EXPECT_EQ(RemoteConfig::GetRemoteConfigValue("ADInterstialRate", 4), 9);

    UserManagerProfileController::SetNewUserProfile("Ada Lovelace", ManagerType::TacticalManager, true);
    ConsumeItem(1, 30, [] {});
    Scheduler::RunUntilIdle();
    EXPECT_TRUE(fetch());
    EXPECT_EQ(GetManagerName(), "Ada Lovelace");
    EXPECT_EQ(GetUserCurCreditAmount(), 70);
}

TEST_F(OverHttps, WhateverGoesWrongThereIsAWayOn) {
    const auto answer = [](int status, const char* body) { return Listener::Answer(status, body); };
    const std::pair<const char*, std::string> troubles[] = {
        {"AuthenticateFirebaseUser", "no HTTP"},
        {"AuthenticateFirebaseUser", answer(200, "")},
        {"AuthenticateFirebaseUser", answer(200, "<html>Please sign in to this hotel's network</html>")},
        {"AuthenticateFirebaseUser", answer(200, "[]")},
        {"AuthenticateFirebaseUser", answer(401, R"({"success": false})")},
        {"AuthenticateFirebaseUser", answer(404, R"({"success": true})")},
        {"RetrieveUserData", answer(500, R"({"success": true})")},
        {"RetrieveUserData", answer(200, R"({"success": true})")},
        {"RetrieveUserData", answer(200, R"({"success": true, "userdata": {"VIP": "yes"}, "metadata": {}})")},
    };
    EXPECT_TRUE(fetch());
    SetCreditAmount(55);
    for (const auto& [operation, instead] : troubles) {
        trouble = [&](const std::string& asked) { return asked == operation ? instead : ""; };
        EXPECT_FALSE(fetch()) << instead;
        EXPECT_EQ(GetUserCurCreditAmount(), 55) << "the account stays as it was: " << instead;
        for (int failure = 2; failure <= 4; ++failure) {
            EXPECT_FALSE(panel()["CancelBtn"].shown());
            tryAgain();
        }
        EXPECT_TRUE(panel()["CancelBtn"].shown()) << instead;
        trouble = [](const std::string&) { return ""; };
        tryAgain();
        EXPECT_FALSE(ModalController::IsModalDisplayed());
        EXPECT_EQ(GetUserCurCreditAmount(), 100);
        SetCreditAmount(55);
    }
}

TEST_F(OverHttps, WhoeverIsPastTheLogoCanDoWithoutIt) {
    StartUp::Begin();
    Scheduler::RunUntilIdle();
    ModalController::CloseAllModals();
    bool hasLeft = false;
    ui::onQuit([&hasLeft] { hasLeft = true; });
    trouble = [](const std::string&) { return "no HTTP"; };
    ConsumeItem(1, 0, [] {});
    Scheduler::RunUntilIdle();
    for (int failure = 2; failure <= 4; ++failure) tryAgain();
    EXPECT_TRUE(panel()["CancelBtn"].click());
    EXPECT_FALSE(ModalController::IsModalDisplayed());
    EXPECT_FALSE(hasLeft);
    ui::onQuit({});
}

TEST_F(OverHttps, OnlyAVersionThatTheServerKnowsMayPlay) {
    const std::pair<Json, bool> cases[] = {
        {Json::object(), true}, // it has nothing to say about versions
        {{{"Version", {{"Android", {"0.9", GameVersion}}}}}, true},
        {{{"Version", {{"Android", {"0.9", "2.0"}}}}}, false},
    };
    for (auto [metadata, mayPlay] : cases) {
        metadata["ServerTime"] = 1'800'000'000'000;
        const Json record = {{"success", true}, {"userdata", Json::object()}, {"metadata", metadata}};
        trouble = [&](const std::string& asked) {
            return asked == "RetrieveUserData" ? Listener::Answer(200, record.dump()) : "";
        };
        EXPECT_EQ(fetch(), mayPlay) << metadata;
        EXPECT_EQ(ModalController::IsModalDisplayed(), !mayPlay) << metadata;
    }
}

TEST_F(OverHttps, AServerThatNobodyVouchesForHearsNothing) {
    const SecureServer stranger([](const std::string&, const std::string&) { return ""; });
    stranger.Certify(certificate);
    EXPECT_FALSE(fetch());
    EXPECT_EQ(story, "");
    EXPECT_TRUE(ModalController::IsModalDisplayed());
}

TEST_F(OverHttps, NobodyPaysTwiceWhenAnAnswerGetsLost) {
    ASSERT_TRUE(fetch());
    hangsUp = true;
    int given = 0;
    ConsumeItem(0, 30, [&given] { ++given; });
    Scheduler::RunUntilIdle();
    EXPECT_EQ(given, 0);
    tryAgain();
    EXPECT_EQ(given, 1);
    EXPECT_EQ(GetUserCurCreditAmount(), 70);
}

TEST_F(OverHttps, WhatIsBoughtFromAServerInTroubleIsAskedForOnceMore) {
    ASSERT_TRUE(fetch());
    trouble = [](const std::string&) { return Listener::Answer(504, "<html>Gateway Time-out</html>"); };
    Shop::PurchaseInAppProduct("kxd_credits_1");
    panel()["ConfirmBtn"].click();
    Scheduler::RunUntilIdle();
    trouble = [](const std::string&) { return ""; };
    tryAgain();
    EXPECT_EQ(CurUserSpentAmount(), 0.99);
}

TEST_F(OverHttps, WhoeverKnowsOnlyTheNameOfAnAccountGetsNothing) {
    ASSERT_TRUE(fetch());
    Json thief = json::readFile(Files::DataFolder() / "user.json");
    thief["secret"] = "a guess";
    Files::Write(Files::DataFolder() / "user.json", thief.dump());
    EXPECT_FALSE(fetch());
    bool isReceived = true;
    SupportDesk::SubmitBug("Give me his credits", [&](bool success) { isReceived = success; });
    Scheduler::RunUntilIdle();
    EXPECT_FALSE(isReceived);
}

TEST_F(OverHttps, TwoDevicesSpendFromOnePurse) {
    ASSERT_TRUE(fetch());
    const Json user = json::readFile(Files::DataFolder() / "user.json");
    const Json purchase = {{"uid", user.at("id")},
                           {"token", user.at("secret")},
                           {"requestid", "elsewhere"},
                           {"items", R"({"Credits": 80})"}};
    EXPECT_EQ(LocalServer::Answer("ConsumeItems", purchase).at("success"), true);
    int given = 0;
    ConsumeItem(0, 30, [&given] { ++given; }); // here he still sees 100
    Scheduler::RunUntilIdle();
    EXPECT_EQ(given, 0);
    EXPECT_TRUE(fetch());
    EXPECT_EQ(GetUserCurCreditAmount(), 20);
}

TEST_F(OverHttps, AReportArrivesOnceThoughItsAnswerGetsLost) {
    ASSERT_TRUE(fetch());
    int received = 0;
    const auto count = [&received](bool success) { received += success; };
    hangsUp = true;
    SupportDesk::SubmitBug("The ball is square", count);
    Scheduler::RunUntilIdle();
    EXPECT_EQ(received, 0);
    tryAgain();
    EXPECT_EQ(received, 1);
    std::size_t comments = 0;
    SupportDesk::LoadTicket([&comments](const TicketData* ticket) { comments = ticket->Comments.size(); });
    Scheduler::RunUntilIdle();
    EXPECT_EQ(comments, 2u); // his own and the answer
}

TEST_F(OverHttps, NamePacksComeWholeOrNotAtAll) {
    StartUp::LoadWorld();
    ASSERT_TRUE(fetch());
    const auto nameOfClub = [] { return Club::GetName(Game::instance->g_ClubDataIDLookup.at(49)); };
    const std::string usual = nameOfClub();
    DataPackController::SubmitDataPack("Elm Street", "https://" + server.host + "/names.json", true,
                                       [](bool success, const std::string&) { EXPECT_TRUE(success); });
    Scheduler::RunUntilIdle();
    DataPackMetaData pack;
    DataPackController::SearchDataPack("elm",
                                       [&](const DataPackController::Packs* packs) { pack = packs->at(0); });
    Scheduler::RunUntilIdle();

    const std::string whole = R"({"ClubData": [{"ID": 49, "Name": "Elm Street"}]})";
    const std::pair<std::string, std::string> cases[] = {
        {"", usual}, {whole.substr(0, 40), usual}, {whole, "Elm Street"}};
    for (const auto& [content, name] : cases) {
        names = content;
        Start(DataPackController::ChangeNamePack(pack, [](bool) {}));
        EXPECT_TRUE(LoadingPanel::Showing());
        Scheduler::RunUntilIdle();
        EXPECT_FALSE(LoadingPanel::Showing());
        EXPECT_EQ(nameOfClub(), name) << content;
    }
    DataPackController::ApplyDefaultDataPack();
}

} // namespace
