#include "core/PreferenceKeys.h"
#include "core/Translation.h"
#include "core/UnixTime.h"
#include "game/ModalController.h"
#include "game/UI.h"
#include "online/CustomerDataController.h"
#include "online/ServerRequest.h"
#include "online/ServerSettings.h"
#include "platform/Json.h"
#include "platform/KeptFile.h"
#include "platform/Routine.h"
#include "profile/UserManagerProfileController.h"
#include "shop/Shop.h"
#include "support/OwnDevice.h"
#include "ui/Stage.h"

#include <limits>
#include <thread>

using namespace CustomerDataController;

namespace {
class Account : public OwnDevice {
  protected:
    Account() {
        Scheduler::UseWorkerThread(false);
        fetch();
    }
    ~Account() override { ModalController::CloseAllModals(); }
    static void fetch() {
        GetCustomerData([] {});
        Scheduler::RunUntilIdle();
    }
    static bool consume(int boosts, int credits) {
        bool answer = false;
        ConsumeItem(boosts, credits, [&answer] { answer = true; });
        EXPECT_FALSE(answer); // never at once: a loading panel may still open
        Scheduler::RunUntilIdle();
        return answer;
    }
    const std::filesystem::path folder = Files::DataFolder();
};
} // namespace

TEST_F(Account, RemembersWhatWasSpent) {
    const int credits = GetUserCurCreditAmount();
    EXPECT_TRUE(consume(2, 30));
    EXPECT_FALSE(consume(0, credits));
    fetch();
    EXPECT_EQ(GetUserCurCreditAmount(), credits - 30);
    EXPECT_EQ(GetCurUserBoostAmount(), 3);
}

// He comes back from another program while a name pack is still on its way.
TEST_F(Account, ASilentQuestionLeavesTheLoadingPanelAlone) {
    UI::ShowGenericLoading();
    ServerRequest::Ask("RetrieveUserData", [](const auto&) {});
    Scheduler::RunUntilIdle();
    EXPECT_TRUE(ui::stage()["LoadSpinner"].shown());
    UI::HideGenericLoading();
}

TEST_F(Account, BuysBoostsWithCredits) {
    const auto buy = [](const char* product) {
        Shop::PurchaseNONIapItem(product);
        Scheduler::RunUntilIdle();
        return std::pair(GetUserCurCreditAmount(), GetCurUserBoostAmount());
    };
    EXPECT_EQ(buy("kxd_boost_1"), std::pair(100, 5)); // too dear
    Files::Write(folder / "account.json", R"({"Credits": 300, "Boosts": 1})");
    EXPECT_EQ(buy("kxd_boost_2"), std::pair(75, 11));
    EXPECT_EQ(buy("kxd_credits_1"), std::pair(75, 11)); // not for credits
}

TEST_F(Account, KeepsTheNameOfTheManager) {
    ChangeManagerName("Ada Lovelace");
    Scheduler::RunUntilIdle();
    fetch();
    EXPECT_EQ(GetManagerName(), "Ada Lovelace");
    for (const char* refused : {"", "   ", "\u200b\u200b\u200b", "Al", "A name of more than twenty",
                                "Ada 1\u20E3", "Ada #\uFE0F\u20E3", "Ada ©"})
        EXPECT_FALSE(IsValidName(refused)) << refused;
    EXPECT_TRUE(IsValidName("Al 1#*"));
}

TEST_F(Account, WhatTheServerLeavesOutHasItsUsualValue) {
    using Json = nlohmann::ordered_json;
    constexpr std::int64_t Noon = 1'800'000'000'000, Day = 86'400'000;
    const auto receive = [&](const Json& userdata) {
        UpdateCustomerData({{"userdata", userdata}, {"metadata", {{"ServerTime", Noon}}}});
    };
    receive({{"vip", " True"}});
    EXPECT_EQ(std::tuple(GetUserCurCreditAmount(), GetCurUserBoostAmount(), GetSaveSlots(), HasGoldVip()),
              std::tuple(100, 5, 1, true));
    const Json& profile = GetUserManagerProfile();
    EXPECT_EQ(profile["SpecialOfferType"], "kxd_bundle_0");
    EXPECT_EQ(profile["SpecialOfferEndTime"], Noon + Day);
    EXPECT_EQ(profile["SpecialOfferExpiryTime"], Noon + 3 * Day);
    EXPECT_EQ(profile["RewardVideoFreePackDate"], Noon);

    receive({{"UserManagerProfile", {{"ManagerName", "Nineteen letters, 1🏆🏆"}}}});
    EXPECT_EQ(GetManagerName(), "Nineteen letters, 1🏆");
}

// A save arrives, and its answer doesn't.
TEST_F(Account, WhatTheServerHasAlreadyIsNotAddedAgain) {
    using Json = nlohmann::ordered_json;
    SaveUserManagerProfile();
    Scheduler::RunUntilIdle();
    const Json received = {{"metadata", {{"ServerTime", 1'800'000'000'000}}},
                           {"userdata", {{"RegistrationDate", ToUnixTime(RegistrationDate())}}}};
    const auto receive = [&](Json profile) {
        Json reply = received;
        reply["userdata"]["UserManagerProfile"] = std::move(profile);
        UpdateCustomerData(reply);
        return GetUserManagerProfile()["ManagerXP"];
    };
    const Json before = GetUserManagerProfile();
    GetUserManagerProfile()["ManagerXP"] = 25;
    GetUserManagerProfile()["HasAcceptedTargetedAds"] = "true";
    EXPECT_EQ(receive(before), 25) << "it isn't saved yet";
    EXPECT_EQ(Preferences::GetString(Constants::HAS_ACCEPTED_TARGETTED_ADS), "1") << "nor is this";
    SaveUserManagerProfile();
    while (GetUserManagerProfile()["SaveID"] == before["SaveID"]) Scheduler::RunFrame(0.01);
    EXPECT_EQ(receive(GetUserManagerProfile()), 25) << "it is";
    Scheduler::RunUntilIdle();
    EXPECT_EQ(receive(before), 25) << "an answer from before comes late";
}

// Neither has played since the saves of a profile are told apart.
TEST_F(Account, WhoeverTakesTheNextTurnKeepsWhatHeHasEarned) {
    const auto receive = [](int person, int experience) {
        UpdateCustomerData(
            {{"userdata",
              {{"RegistrationDate", person}, {"UserManagerProfile", {{"ManagerXP", experience}}}}},
             {"metadata", {{"ServerTime", 1'800'000'000'000}}}});
    };
    receive(1, 0);
    receive(1, 0);
    receive(2, 5);
    GetUserManagerProfile()["ManagerXP"] = 30;
    receive(2, 5);
    EXPECT_EQ(GetUserManagerProfile()["ManagerXP"], 30);
}

// The game was open here all the time.
TEST_F(Account, WhatAnotherDeviceHasSavedStaysWhenThisOneSaves) {
    using Json = nlohmann::ordered_json;
    SaveUserManagerProfile();
    Scheduler::RunUntilIdle();
    const std::filesystem::path file = folder / "account.json";
    for (const char* device : {"of this program", "of an earlier version"}) {
        Json there = KeptFile::Read(file);
        there["ManagerPoints"] = 200;
        Json& profile = there["UserManagerProfile"];
        if (std::string(device) == "of this program") profile["SaveID"] = "another";
        profile["GoldTrophies"] = json::valueOr(profile, "GoldTrophies", 0) + 1;
        profile["UsersObtainedTraits"] = Json::parse(R"([{"Area": 2, "CurrentTraitLevel": 0}])"); // for 100
        KeptFile::Write(file, there);
        GetUserManagerProfile()["ManagerXP"] = UserManagerProfileController::GetManagerXP() + 25;
        SaveUserManagerProfile();
        SaveUserManagerProfile();
        Scheduler::RunUntilIdle();
    }
    const Json profile = KeptFile::Read(file)["UserManagerProfile"];
    EXPECT_EQ(profile["GoldTrophies"], 2);
    EXPECT_EQ(profile["ManagerXP"], 50);
    EXPECT_EQ(profile["ManagerPoints"], 100);
}

TEST_F(Account, NoNumberOfTheServerLocksAnybodyOut) {
    using Json = nlohmann::ordered_json;
    constexpr auto Most = std::numeric_limits<std::int64_t>::max();
    for (const Json& date : {Json(-Most), Json(0), Json(Most / 10'000), Json(Most), Json("soon")}) {
        const Json settings = {{"ScheduledMaintenanceDate", date}};
        const Json clock = date.is_string() ? Json(1) : date;
        UpdateCustomerData({{"userdata", {{"SaveSlots", 2'000'000'000}, {"RegistrationDate", clock}}},
                            {"metadata", {{"ServerTime", clock}, {"Settings", settings}}}});
        EXPECT_GE(ServerTime().addDays(3).year(), 1970) << date;
        EXPECT_GE(RegistrationDate().year(), 1970) << date;
        EXPECT_GE(FromUnixTime(ServerSettings::Get().ScheduledMaintenanceDate).year(), 1970) << date;
        EXPECT_EQ(GetSaveSlots(), 100);
    }
    ServerSettings::Read({{"Settings", Json::object()}});
}

TEST_F(Account, AFolderThatCannotBeWrittenIsNoFaultOfTheServer) {
    UI::SetupUI();
    Files::UseDataFolder("/sys/kernel"); // nobody makes files there, whoever he is
    fetch();
    Files::UseDataFolder(folder);
    EXPECT_EQ(ui::stage()["Modals/Confirm/ModalText"].text(), Translation::GetText("folder-read-only"));
}

TEST_F(Account, ADamagedFileIsSetAsideAndWhatCanBeReadLivesOn) {
    const struct {
        std::string stored;
        int credits;
        std::string name;
    } damages[] = {
        {R"({"Credits": 90000, )", 100, ""},
        {"[]", 100, ""},
        {R"({"Credits": "many", "UserManagerProfile": {"ManagerName": "Ada"}})", 100, "Ada"},
        {R"({"Credits": 70, "VIP": "yes", "UserManagerProfile": {"ManagerName": "Ada"}})", 70, "Ada"},
        {R"({"Credits": 70, "PurchasedShopItems": [3]})", 70, ""},
        {R"({"Credits": 70, "SaveSlots": [], "UserManagerProfile": 3})", 70, ""},
        {R"({"Credits": 70, "Payments": 1, "ClaimedDates": "", "ClaimedDays": {}})", 70, ""},
    };
    for (const auto& damage : damages) {
        std::filesystem::remove(folder / "account.broken.json");
        Files::Write(folder / "account.json", damage.stored);
        fetch();
        EXPECT_EQ(GetUserCurCreditAmount(), damage.credits) << damage.stored;
        EXPECT_EQ(GetManagerName(), damage.name) << damage.stored;
        EXPECT_EQ(Files::Read(folder / "account.broken.json"), damage.stored);
    }
}

TEST_F(Account, OutlivesTheLossOfItsFile) {
    ChangeManagerName("Ada");
    Scheduler::RunUntilIdle();
    for (const char* damage : {"", "[", "{}"}) {
        Files::Write(folder / "account.json", damage);
        fetch();
        EXPECT_EQ(GetManagerName(), "Ada") << damage;
    }
}

TEST_F(Account, KeepsWhatANewerVersionHasWritten) {
    Files::Write(folder / "account.json", R"({"Credits": 50, "Stickers": [7, 8]})");
    fetch();
    EXPECT_TRUE(consume(0, 10));
    const std::string stored = Files::Read(folder / "account.json").value();
    EXPECT_NE(stored.find("Stickers"), std::string::npos);
    EXPECT_FALSE(std::filesystem::exists(folder / "account.broken.json"));
}

TEST_F(Account, ASilentServerIsAskedAgainAndThereIsAWayOut) {
    UI::SetupUI();
    ui::stage()["Splash"].shown(true);
    Preferences::Set("server", "127.0.0.1:9"); // nobody listens there
    bool fetched = false, left = false;
    ui::onQuit([&left] { left = true; });
    GetCustomerData([&fetched] { fetched = true; });
    ui::Element& dialog = ui::stage()["Modals"];
    for (int failure = 1; failure <= 4; ++failure) {
        while (!ModalController::IsModalDisplayed()) {
            Scheduler::RunFrame(0.01);
            std::this_thread::sleep_for(std::chrono::milliseconds(5));
        }
        EXPECT_FALSE(dialog["Confirm/ConfirmBtn"].click()); // it counts down first
        Scheduler::RunUntilIdle();
        ui::press(ui::Key::Back);
        ASSERT_TRUE(ModalController::IsModalDisplayed());
        EXPECT_EQ(dialog["Confirm/CancelBtn"].shown(), failure == 4);
        if (failure < 4) dialog["Confirm/ConfirmBtn"].click();
    }
    dialog["Confirm/CancelBtn"].click();
    EXPECT_TRUE(left);
    Preferences::Delete("server");
    dialog["Confirm/ConfirmBtn"].click();
    Scheduler::RunUntilIdle();
    EXPECT_TRUE(fetched);
    EXPECT_FALSE(ModalController::IsModalDisplayed());
    ui::onQuit({});
}
