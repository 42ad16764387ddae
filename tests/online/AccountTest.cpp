#include "core/Translation.h"
#include "core/UnixTime.h"
#include "game/ModalController.h"
#include "game/UI.h"
#include "online/CustomerDataController.h"
#include "online/LocalMerge.h"
#include "online/LocalServer.h"
#include "online/ServerRequest.h"
#include "online/ServerSettings.h"
#include "platform/Files.h"
#include "platform/Json.h"
#include "platform/Preferences.h"
#include "platform/Routine.h"
#include "profile/TraitTable.h"
#include "profile/UserManagerProfileController.h"
#include "shop/Shop.h"
#include "ui/Stage.h"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

#include <limits>
#include <thread>

#include <unistd.h>

using namespace CustomerDataController;

namespace {
class Account : public testing::Test {
  protected:
    void SetUp() override {
        folder = testing::TempDir() + "account-" + std::to_string(getpid());
        Files::UseDataFolder(folder);
        Scheduler::UseWorkerThread(false);
        fetch();
    }
    void TearDown() override { std::filesystem::remove_all(folder); }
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
    static void take(const std::filesystem::path& device) {
        Files::UseDataFolder(device);
        Preferences::Reload();
    }
    static void playOn(const std::filesystem::path& device) {
        take(device);
        fetch();
    }
    static void buyMembership() {
        ServerRequest::Post("PurchaseProduct", {{"productid", "kxd_vip"}}, [](const auto&) {});
        Scheduler::RunUntilIdle();
    }
    std::filesystem::path folder;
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
    ModalController::CloseAllModals();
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
    ModalController::CloseAllModals();
}

TEST_F(Account, AFolderThatCannotBeWrittenIsNoFaultOfTheServer) {
    UI::SetupUI();
    Files::UseDataFolder("/sys/kernel"); // nobody makes files there, whoever he is
    fetch();
    Files::UseDataFolder(folder);
    EXPECT_EQ(ui::stage()["Modals/Confirm/ModalText"].text(), Translation::GetText("folder-read-only"));
    ModalController::CloseAllModals();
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

// Then all that it holds counts as this device's.
TEST_F(Account, OutlivesDamagedShares) {
    for (const char* shares : {"3", "{}", R"({"Devices": {}})", R"({"Devices": {"a": {}}, "Times": {}})",
                               R"({"Devices": {"a": {"Parts": {"Credits": 9}}}, "Times": {}})"}) {
        Files::Write(folder / "account.json", std::string(R"({"Credits": 70, "Shares": )") + shares + "}");
        fetch();
        EXPECT_EQ(GetUserCurCreditAmount(), 70) << shares;
        EXPECT_TRUE(consume(0, 10)) << shares;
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

// A drive of the network that isn't there yet: its place is missing or empty.
TEST_F(Account, WaitsForTheFolderThatHeSharesOrComesBackToThisDevice) {
    UI::SetupUI();
    const std::filesystem::path shared = folder / "shared", away = folder / "away";
    std::filesystem::create_directories(shared);
    ASSERT_TRUE(LocalServer::MoveTo(shared.string()));
    ChangeManagerName("Ada");
    EXPECT_TRUE(consume(0, 40));
    ui::Element& dialog = ui::stage()["Modals"];
    const auto tryAgain = [&dialog](const char* button) {
        Scheduler::RunUntilIdle();
        EXPECT_TRUE(dialog["Confirm"][button].click());
        Scheduler::RunUntilIdle();
        EXPECT_EQ(GetManagerName(), "Ada");
        EXPECT_EQ(GetUserCurCreditAmount(), 60);
    };
    std::filesystem::rename(shared, away);
    fetch();
    tryAgain("ConfirmBtn");
    std::filesystem::create_directories(shared);
    tryAgain("ConfirmBtn");
    EXPECT_TRUE(std::filesystem::is_empty(shared));
    std::filesystem::remove(shared);
    std::filesystem::rename(away, shared);
    tryAgain("ConfirmBtn");
    EXPECT_FALSE(ModalController::IsModalDisplayed());

    std::filesystem::remove_all(shared);
    fetch();
    for (int failure = 2; failure <= 4; ++failure) tryAgain("ConfirmBtn");
    tryAgain("CancelBtn");
    EXPECT_FALSE(ModalController::IsModalDisplayed());
    EXPECT_TRUE(consume(0, 10));
}

TEST_F(Account, CountsWhatTwoDevicesHaveDoneWithoutEachOther) {
    const std::filesystem::path shared = folder / "shared", away = folder / "away",
                                tablet = folder / "tablet";
    std::filesystem::create_directories(shared);
    ASSERT_TRUE(LocalServer::MoveTo(shared.string()));
    fetch();
    std::filesystem::copy(folder, tablet);
    std::filesystem::rename(shared, away);
    EXPECT_TRUE(LocalServer::MoveTo(""));
    EXPECT_TRUE(consume(2, 30));

    std::filesystem::rename(away, shared);
    playOn(tablet);
    EXPECT_TRUE(consume(1, 0));
    buyMembership();
    json::Value account = json::readFile(shared / "account.json"); // a third device has an earlier version
    account.erase("Checksum");
    account["Credits"] = 650;
    Files::Write(shared / "account.json", account.dump());
    playOn(folder);
    const std::string here = (folder / "").string(); // as somebody may type it
    for (const std::string& place : {shared.string(), std::string(), shared.string(), here}) {
        EXPECT_TRUE(LocalServer::MoveTo(place));
        fetch();
        EXPECT_EQ(GetUserCurCreditAmount(), 650 - 30) << place;
        EXPECT_EQ(GetCurUserBoostAmount(), 5 - 2 - 1);
        EXPECT_TRUE(HasGoldVip());
        EXPECT_EQ(CurUserSpentAmount(), 9.99);
    }
    Preferences::Set("accounts", "");
}

// Each device has the shared folder for itself, and a service brings the newest file, sooner or later.
TEST_F(Account, CountsWhatTwoDevicesBuyBeforeTheirFilesHaveTravelled) {
    const std::filesystem::path phone = folder / "phone", tablet = folder / "tablet";
    const auto synchronise = [&] {
        const auto written = [](const auto& device) {
            return last_write_time(device / "shared/account.json");
        };
        const bool isPhoneLater = written(phone) > written(tablet);
        const auto &newer = isPhoneLater ? phone : tablet, &older = isPhoneLater ? tablet : phone;
        for (const char* file : {"shared/account.json", "shared/account.copy.json"}) {
            Files::Copy(newer / file, older / file);
            last_write_time(older / file, last_write_time(newer / file));
        }
    };
    std::filesystem::create_directories(phone / "shared");
    playOn(phone);
    ASSERT_TRUE(LocalServer::MoveTo((phone / "shared").string()));
    fetch();
    std::filesystem::copy(phone, tablet, std::filesystem::copy_options::recursive);
    take(tablet);
    Preferences::Set("accounts", (tablet / "shared").string());
    for (int week = 1; week <= 3; ++week) {
        playOn(phone);
        EXPECT_TRUE(consume(1, 10));
        playOn(tablet);
        EXPECT_TRUE(consume(0, 20));
        if (week == 1) buyMembership();
        for (const auto& device : {phone, tablet}) {
            synchronise();
            playOn(device);
        }
        synchronise();
        for (const auto& device : {phone, tablet}) {
            playOn(device);
            EXPECT_EQ(GetUserCurCreditAmount(), 100 + 500 - 30 * week);
            EXPECT_EQ(GetCurUserBoostAmount(), 5 - week);
            EXPECT_TRUE(HasGoldVip());
        }
    }
    playOn(folder);
}

TEST_F(Account, KeepsWhatHeHasLearnedOnEitherDevice) {
    const std::filesystem::path shared = folder / "shared", away = folder / "away",
                                tablet = folder / "tablet";
    std::filesystem::create_directories(shared);
    ASSERT_TRUE(LocalServer::MoveTo(shared.string()));
    fetch();
    std::filesystem::copy(folder, tablet);
    const auto learnOn = [](const std::filesystem::path& device, ManagerType type) {
        playOn(device);
        GetUserManagerProfile()["UsersObtainedTraits"].push_back(TraitTable::BaseTraits(type).at(0));
        SaveUserManagerProfile();
        Scheduler::RunUntilIdle();
    };
    std::filesystem::rename(shared, away);
    EXPECT_TRUE(LocalServer::MoveTo(""));
    learnOn(folder, ManagerType::SuitManager);
    std::filesystem::rename(away, shared);
    learnOn(tablet, ManagerType::TacticalManager);
    learnOn(tablet, ManagerType::TrainingManager);

    Files::UseDataFolder(folder);
    Preferences::Reload();
    EXPECT_TRUE(LocalServer::MoveTo(shared.string()));
    fetch();
    std::filesystem::remove_all(shared);
    std::filesystem::create_directories(away);
    EXPECT_TRUE(LocalServer::MoveTo(away.string())) << "a new drive in place of the broken one";
    const json::Value account = json::readFile(away / "account.json");
    EXPECT_EQ(account.at("UserManagerProfile").at("UsersObtainedTraits").size(), 3U);
    EXPECT_TRUE(LocalServer::MoveTo(""));
}

// Each of the devices has been alone for a while.
TEST(TwoDevices, TakeNothingFromEachOtherAndGiveNothingTwice) {
    const struct {
        const char* value;
        json::Value before, here, there, united;
    } cases[] = {
        {"/Credits", 100, 70, 150, 120},
        {"/UserManagerProfile/GoldTrophies", 1, 2, 2, 3},
        {"/UserManagerProfile/ManagerName", "Ada", "Ada", "Ada Lovelace", "Ada Lovelace"},
        {"/UserManagerProfile/TrophiesEarned/Trophies",
         {{{"TrophyID", "Cup"}, {"TimesWon", 1}, {"SeasonsWon", {"2020/21"}}}},
         {{{"TrophyID", "Cup"}, {"TimesWon", 2}, {"SeasonsWon", {"2020/21", "2021/22"}}}},
         {{{"TrophyID", "Cup"}, {"TimesWon", 2}, {"SeasonsWon", {"2020/21", "2020/21"}}}},
         {{{"TrophyID", "Cup"}, {"TimesWon", 3}, {"SeasonsWon", {"2020/21", "2020/21", "2021/22"}}}}},
        {"/Payments",
         {{{"Number", 1}}, {{"Number", 2}}},
         {{{"Number", 2}}},
         {{{"Number", 1}}},
         json::Value::array()},
    };
    const auto account = [](const char* place, const json::Value& value) {
        json::Value any = json::Value::object();
        any[json::Value::json_pointer(place)] = value;
        return any;
    };
    for (const auto& [place, before, here, there, united] : cases) {
        json::Value phone = account(place, before), tablet = phone;
        const json::Value::json_pointer pointer(place);
        EXPECT_EQ(LocalMerge::Carry(account(place, here), phone, account(place, there)).at(pointer), united)
            << place;
        LocalMerge::DivideFirst(phone, json::Value::object());
        const json::Value both = phone;
        const auto change = [&both, &pointer](const json::Value& value, const char* device) {
            json::Value account = both;
            account[pointer] = value;
            LocalMerge::Claim(account, both, device);
            return account;
        };
        phone = change(here, "phone"), tablet = change(there, "tablet");
        const json::Value once = LocalMerge::Unite(phone, tablet);
        EXPECT_EQ(once.at(pointer), united) << place;
        EXPECT_EQ(LocalMerge::Unite(once, phone), once);
        EXPECT_EQ(LocalMerge::Unite(tablet, once).at(pointer), united);
    }
}

TEST(TwoDevices, BelieveWhoeverCameLaterAlsoWhenAClockWasAhead) {
    json::Value phone = {{"ManagerName", "Ada"}};
    LocalMerge::DivideFirst(phone, json::Value::object());
    phone[LocalMerge::Shares]["Times"]["/ManagerName"] = 4'000'000'000'000;
    json::Value tablet = phone;
    tablet["ManagerName"] = "Grace";
    LocalMerge::Claim(tablet, phone, "tablet");
    EXPECT_EQ(LocalMerge::Unite(phone, tablet).at("ManagerName"), "Grace");
}

// It has kept here what it last saw in the shared folder. Whoever brought the file there left his own note in
// it.
TEST_F(Account, OfAnEarlierVersionCountsOnce) {
    const std::filesystem::path shared = folder / "shared";
    std::filesystem::create_directories(shared);
    const auto account = [](int credits, int changes) {
        return json::Value{
            {"Credits", credits}, {"Changes", changes}, {"RegistrationDate", 1'600'000'000'000}};
    };
    json::Value there = account(150, 8), here = account(140, 9);
    there["LastShared"] = account(100, 5);
    here["LastShared"] = account(150, 8);
    Files::Write(shared / "account.json", there.dump());
    Files::Write(folder / "account.json", here.dump());
    for (const char* file : {"account.copy.json", "shared/account.copy.json"})
        std::filesystem::remove(folder / file);
    Preferences::Set("accounts", shared.string());
    for (int start = 1; start <= 2; ++start) {
        fetch();
        EXPECT_EQ(GetUserCurCreditAmount(), 140);
    }
    EXPECT_TRUE(consume(0, 10));
    EXPECT_GT(json::readFile(shared / "account.json").at("Changes"), 9)
        << "else it seems an old backup there";
    Preferences::Set("accounts", "");
}

TEST_F(Account, IsStillHisWhenHeHasSignedInWhereItWasOutOfReach) {
    const std::filesystem::path shared = folder / "shared";
    ChangeManagerName("Ada");
    EXPECT_TRUE(consume(0, 40));
    std::filesystem::create_directories(shared);
    ASSERT_TRUE(LocalServer::MoveTo(shared.string()));
    ASSERT_TRUE(LocalServer::MoveTo(""));
    for (const char* file : {"account.json", "account.copy.json"}) std::filesystem::remove(folder / file);
    std::this_thread::sleep_for(std::chrono::milliseconds(2));
    fetch(); // on a device that doesn't know her
    EXPECT_EQ(GetManagerName(), "");
    EXPECT_TRUE(consume(0, 10));

    ASSERT_TRUE(LocalServer::MoveTo(shared.string()));
    fetch();
    EXPECT_EQ(GetManagerName(), "Ada");
    EXPECT_EQ(GetUserCurCreditAmount(), 50);
    EXPECT_TRUE(LocalServer::MoveTo(""));
}

// The drive breaks, and all devices go on with a new one: elsewhere, or in the same place.
TEST_F(Account, OutlivesTheFolderWithAllThatAnyDeviceKnows) {
    const std::filesystem::path phone = folder / "phone", tablet = folder / "tablet",
                                laptop = folder / "laptop";
    for (const char* next : {"next", "first"}) {
        const std::filesystem::path first = folder / "first", fresh = folder / next;
        for (const auto& place : {first, phone}) std::filesystem::create_directories(place);
        take(phone);
        ASSERT_TRUE(LocalServer::MoveTo(first.string()));
        fetch();
        for (const auto& other : {tablet, laptop}) std::filesystem::copy(phone, other);
        for (const auto& device : {phone, laptop, tablet}) {
            take(device);
            fetch();
            EXPECT_TRUE(consume(0, 10));
        }
        buyMembership();
        const int credits = 100 - 3 * 10 + 500;
        std::filesystem::remove_all(first);

        for (const auto& device : {phone, tablet, laptop, phone}) {
            take(device);
            std::filesystem::create_directories(fresh);
            const bool findsIt = fresh == first && device != phone;
            for (const std::string& place : {std::string(), fresh.string()})
                EXPECT_TRUE(findsIt || LocalServer::MoveTo(place));
            fetch();
            EXPECT_TRUE(consume(1, 0));
        }
        EXPECT_TRUE(HasGoldVip()) << next;
        EXPECT_EQ(GetUserCurCreditAmount(), credits);
        EXPECT_EQ(GetCurUserBoostAmount(), 1);
        for (const auto& place : {phone, tablet, laptop, fresh}) std::filesystem::remove_all(place);
    }
    take(folder);
}

// Somebody restores the folder as it was last week. The phone, which sees it first, hasn't heard of the last
// purchase on the tablet.
TEST_F(Account, OutlivesTheReturnOfAnOldBackup) {
    const std::filesystem::path phone = folder / "phone", tablet = folder / "tablet",
                                shared = folder / "shared", backup = folder / "backup";
    for (const bool isPhoneAlone : {false, true}) {
        for (const auto& place : {phone, shared}) std::filesystem::create_directories(place);
        playOn(phone);
        ASSERT_TRUE(LocalServer::MoveTo(shared.string()));
        fetch();
        std::filesystem::copy(phone, tablet);
        std::filesystem::copy(shared, backup);
        EXPECT_TRUE(consume(0, 10));
        playOn(tablet);
        buyMembership();
        std::filesystem::remove_all(shared);
        std::filesystem::rename(backup, shared);

        playOn(phone);
        EXPECT_TRUE(!isPhoneAlone || LocalServer::MoveTo(""));
        for (int boost = 1; boost <= 3; ++boost) EXPECT_TRUE(consume(1, 0));
        for (const auto& device : {tablet, phone, tablet}) {
            playOn(device);
            EXPECT_TRUE(LocalServer::MoveTo(shared.string()));
            fetch();
        }
        EXPECT_TRUE(HasGoldVip());
        EXPECT_EQ(GetUserCurCreditAmount(), 100 - 10 + 500);
        EXPECT_EQ(GetCurUserBoostAmount(), 5 - 3);
        for (const auto& place : {phone, tablet, shared}) std::filesystem::remove_all(place);
    }
    Files::UseDataFolder(folder);
    Preferences::Reload();
}

TEST_F(Account, ComesBackToAFolderInWhichOnlyItIsMissing) {
    const std::filesystem::path shared = folder / "shared";
    std::filesystem::create_directories(shared);
    ASSERT_TRUE(LocalServer::MoveTo(shared.string()));
    EXPECT_TRUE(consume(0, 10));
    Files::Write(shared / "players.json", "{}");
    for (const char* file : {"account.json", "account.copy.json"})
        Files::Write(shared / file, R"({"Credits": 9)");
    fetch();
    EXPECT_EQ(GetUserCurCreditAmount(), 90);
    EXPECT_EQ(json::readFile(shared / "account.json").at("Credits"), 90);
    Preferences::Set("accounts", "");
}

TEST_F(Account, BringsWhatHeDidAloneAlsoWhenTheProgramEndedOnTheWay) {
    const std::filesystem::path shared = folder / "shared";
    std::filesystem::create_directories(shared);
    ASSERT_TRUE(LocalServer::MoveTo(shared.string()));
    EXPECT_TRUE(consume(0, 10));
    ASSERT_TRUE(LocalServer::MoveTo(""));
    EXPECT_TRUE(consume(0, 20));
    Preferences::Set("accounts", shared.string());
    for (int start = 1; start <= 2; ++start) {
        fetch();
        EXPECT_EQ(GetUserCurCreditAmount(), 70);
    }
    Preferences::Set("accounts", "");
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
}
