#include "online/DataPackController.h"

#include "career/DataPackParser.h"
#include "core/Translation.h"
#include "driver/Career.h"
#include "game/Game.h"
#include "support/OwnAccount.h"
#include "support/OwnDevice.h"
#include "world/Club.h"
#include "world/LeagueData.h"
#include "world/StadiumData.h"

#include <gtest/gtest.h>

#include <set>

namespace {

class NamePacks : public OwnDevice {
  protected:
    NamePacks() {
        std::filesystem::create_directories(Files::DataFolder() / "NamePacks");
        put("Elms", R"({"ClubData": [{"ID": 49, "Name": "Elm Street"}]})");
        put("Broken", R"({"ClubData": [{"ID": 49, "Name": "Nobody"}, {"ID": "x"}]})");
        put("List", R"([{"ID": 49, "Name": "Nobody"}])");
        driver::LoadWorld();
        usual = nameOfClub();
        SignIn("{}");
    }
    ~NamePacks() override {
        DataPackController::ApplyDefaultDataPack();
        Game::instance.reset();
    }

    static void put(const std::string& name, const char* pack) {
        Files::Write(Files::DataFolder() / "NamePacks" / (name + ".json"), pack);
    }
    static DataPackMetaData find(const std::string& name) {
        DataPackMetaData found;
        DataPackController::SearchDataPack(
            name, [&](const DataPackController::Packs* packs) { found = packs->at(0); });
        Scheduler::RunUntilIdle();
        return found;
    }
    static bool choose(const DataPackMetaData& pack) {
        bool isChosen = false;
        Start(DataPackController::ChangeNamePack(pack, [&](bool success) { isChosen = success; }));
        Scheduler::RunUntilIdle();
        return isChosen;
    }
    static std::string nameOf(short club) {
        return Club::GetName(Game::instance->g_ClubDataIDLookup.at(club));
    }
    static std::string nameOfClub() { return nameOf(49); }
    std::string usual;
};

} // namespace

TEST_F(NamePacks, StayChosenWhenTheWorldIsLoadedAnew) {
    EXPECT_TRUE(DataPackController::ShouldForceDataPackSelection());
    EXPECT_TRUE(choose(find("elms")));
    EXPECT_EQ(nameOfClub(), "Elm Street");
    EXPECT_FALSE(DataPackController::ShouldForceDataPackSelection());

    put("Elms", "{}"); // the device has kept its own
    driver::LoadWorld();
    EXPECT_EQ(nameOfClub(), usual);
    EXPECT_FALSE(DataPackController::IsCorrectDataPackLoaded());
    Start(DataPackController::ReloadNamePack());
    Scheduler::RunUntilIdle();
    EXPECT_EQ(nameOfClub(), "Elm Street");
}

TEST_F(NamePacks, AreReadAnewWhenChosenAgainAndNeverMix) {
    const auto names = [] { return nameOf(49) + ", " + nameOf(12); };
    const std::string other = nameOf(12);
    ASSERT_TRUE(choose(find("elms")));
    put("Elms", R"({"ClubData": [{"ID": 49, "Name": "Elm Road"}]})");
    ASSERT_TRUE(choose(find("elms")));
    EXPECT_EQ(names(), "Elm Road, " + other);
    put("Oaks", R"({"ClubData": [{"ID": 12, "Name": "Oak Lane"}]})");
    ASSERT_TRUE(choose(find("oaks")));
    EXPECT_EQ(names(), usual + ", Oak Lane");
}

// Old archives unpack "München" with letters that are no text here; an account that held them was never saved
// again.
TEST_F(NamePacks, AreChosenWhateverTheirFilesAreCalled) {
    put("M\xfcnchen", R"({"ClubData": [{"ID": 49, "Name": "Isar"}]})");
    ASSERT_TRUE(choose(find("nchen")));
    EXPECT_EQ(nameOfClub(), "Isar");
    SignIn(Files::Read(Files::DataFolder() / "account.json").value());
    EXPECT_EQ(DataPackController::GetSelectedDataPackName(), "M\ufffdnchen");
}

TEST_F(NamePacks, AreOldWhenTheirVersionIsNotWhenTheyAreSmall) {
    put("Past", R"({"Version": 2019, "ClubData": [{"ID": 49, "Name": "Elm Street"}]})");
    for (const auto& [name, isOld] : {std::pair{"elms", false}, {"past", true}, {"lions", false}}) {
        ASSERT_TRUE(choose(find(name)));
        EXPECT_EQ(DataPackController::IsDataPackOutOfDate(), isOld) << name;
    }
}

TEST_F(NamePacks, NameAClubsHomeWithIt) {
    ASSERT_TRUE(choose(find("elms")));
    const short club = Game::instance->g_ClubDataIDLookup.at(49);
    EXPECT_EQ(StadiumData::GetName(Club::GetStadiumDataID(club)), "Elm Street Stadium");
}

TEST_F(NamePacks, OfTheGermanLeaguesFollowTheLanguage) {
    Translation::UseLanguage("de_DE");
    DataPackController::ApplyDefaultDataPack();
    DataPackController::ApplyLicensedDataPack();
    Translation::UseLanguage("en_EN");
    DataPackParser::TranslateNames("de_DE");
    EXPECT_EQ(LeagueData::GetName(39) + ", " + LeagueData::GetName(40), "German League 1, German League 2");
}

// Whoever meets two clubs of one name can't tell them apart.
TEST_F(NamePacks, ThatComeWithTheGameTellClubsApart) {
    for (const char* name : {"Lions", "Bulls", "Brazil"}) {
        ASSERT_TRUE(choose(find(name)));
        std::set<std::string> names;
        for (const auto& [id, club] : Game::instance->g_ClubData)
            EXPECT_TRUE(names.insert(club.Name).second) << club.Name;
    }
}

TEST_F(NamePacks, ThatCannotBeUsedChangeNothing) {
    ASSERT_TRUE(choose(find("elms")));
    const DataPackMetaData broken[] = {find("broken"),
                                       find("list"),
                                       {.DataPackID = 5},
                                       {.DataPackID = 6, .DataPackURL = "local:../account.json"}};
    for (const DataPackMetaData& pack : broken) {
        EXPECT_FALSE(choose(pack)) << pack.DataPackURL;
        EXPECT_EQ(nameOfClub(), "Elm Street");
        EXPECT_EQ(DataPackController::GetSelectedDataPackName(), "Elms");
    }
}
