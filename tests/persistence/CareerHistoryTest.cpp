#include "persistence/CareerHistory.h"
#include "competitions/Season.h"
#include "core/CompetitionConstants.h"
#include "game/Game.h"
#include "persistence/SQLiteService.h"
#include "platform/Database.h"
#include "players/Player.h"
#include "players/PlayerCareerStats.h"
#include "players/PlayerData.h"
#include "support/OwnDevice.h"

namespace {

constexpr int Striker = 7;

// Saves are copies of the career, as they are read back from their files.
class CareerHistoryTest : public OwnDevice {
  protected:
    CareerHistoryTest() { Game::instance = std::make_unique<Game>(); }
    ~CareerHistoryTest() override { Game::instance.reset(); }

    static void PlaySeason(const std::string& id, int goals = 1) {
        SeasonStatsContainer season;
        for (int type = 0; type < static_cast<int>(StatType::Max); ++type) // and as many of everything else
            season.AddStat(static_cast<StatType>(type), goals, 5, Constants::CONST_COMPETITION_TYPE_LEAGUE,
                           1);
        SQLiteService::AddCareerItems(Striker, id, season);
    }
    static std::string Past() {
        std::string seasons;
        for (const CareerItemRec& item : SQLiteService::GetCareerItems(Striker))
            seasons += item.SeasonId + " ";
        return seasons;
    }
    static Game Save(int slot) {
        const auto past = SQLiteService::BeginSave(slot);
        Game file = *Game::instance;
        file.g_history->lastSave.reset();
        SQLiteService::Persist(*past);
        return file;
    }
    static void Load(const Game& file) { *Game::instance = file; }
    static int InMemory() {
        return static_cast<int>(Game::instance->g_history->tables.Of<CareerItemRec>().recent.size());
    }
    static std::filesystem::path FileOf(int slot) {
        return Files::DataFolder() / ("KXD_" + std::to_string(slot) + ".db");
    }
};

} // namespace

TEST_F(CareerHistoryTest, AnswersTheSameBeforeAndAfterASave) {
    PlaySeason("2020", 12);
    PlaySeason("2021");
    EXPECT_EQ(Past(), "2020 2021 ");
    Save(0);
    PlaySeason("2022");
    EXPECT_EQ(Past(), "2020 2021 2022 ");
    Save(0);
    EXPECT_EQ(InMemory(), 1); // until the next save knows that it is stored
    Load(Save(0));
    EXPECT_EQ(InMemory(), 0);
    const std::vector<CareerItemRec> career = SQLiteService::GetCareerItems(Striker);
    EXPECT_EQ(Past(), "2020 2021 2022 ");
    for (const int counter : career.at(0).Stats.Stats) EXPECT_EQ(counter, 12);
    EXPECT_EQ(career.at(0).CompetitionId, 5);
}

TEST_F(CareerHistoryTest, ForgetsWhatWasNotSaved) {
    PlaySeason("2020");
    Save(0);
    const Game saved = Save(0);
    PlaySeason("never");
    PlaySeason("was");
    Save(0);
    Load(saved);
    EXPECT_EQ(Past(), "2020 ");
    PlaySeason("2021");
    Save(0);
    Load(Save(0));
    EXPECT_EQ(InMemory(), 0);
    EXPECT_EQ(Past(), "2020 2021 ");
}

TEST_F(CareerHistoryTest, FollowsTheCareerToAnotherSlot) {
    PlaySeason("old");
    Save(1);
    const Game replaced = Save(1);

    Game::instance = std::make_unique<Game>();
    PlaySeason("2020");
    Save(0);
    Save(0);
    SQLiteService::BeginSave(1); // and this save fails: the career there keeps its past
    const Game running = *Game::instance;
    Load(replaced);
    EXPECT_EQ(Past(), "old ");

    Load(running);
    SQLiteService::DeleteDB(0);
    PlaySeason("2021");
    Save(1);
    Load(Save(1));
    EXPECT_EQ(InMemory(), 0);
    EXPECT_EQ(Past(), "2020 2021 ");
}

TEST_F(CareerHistoryTest, LosesNothingToABadFile) {
    PlaySeason("2020");
    Files::Write(FileOf(0), std::string(5000, 'x')); // no database
    Save(0);
    EXPECT_EQ(Past(), "2020 ");
    EXPECT_TRUE(std::filesystem::exists(Files::DataFolder() / "KXD_0.broken.db"));
    Save(0); // begins a new one

    PlaySeason("2021");
    {
        Database other(FileOf(0));
        other.Begin();
        other.DropTable<CareerItemRec>(); // locks the file, and is undone
        Save(0);
    }
    EXPECT_EQ(Past(), "2020 2021 ");
    Save(0);
    Save(0);
    EXPECT_EQ(Past(), "2020 2021 ");
    EXPECT_EQ(InMemory(), 0);
}

TEST_F(CareerHistoryTest, ASecondCopyOutlivesADamagedFile) {
    Game::instance->g_history->career = "a career";
    const std::filesystem::path file = FileOf(0), copy = Files::DataFolder() / "KXD_0.copy.db";
    const std::string noise(3000, 'x');
    PlaySeason("2020");
    Save(0);
    std::filesystem::remove(copy); // and it comes back with the next save
    PlaySeason("2021");
    Game career = Save(0);
    const std::string whole = *Files::Read(file);
    for (const std::string& damaged :
         {noise, whole.substr(0, 5000), whole.substr(0, 4096) + noise, std::string()}) {
        Files::Write(file, damaged);
        SQLiteService::FindPast(*career.g_history, 0);
        Load(career);
        EXPECT_EQ(Past(), "2020 2021 ") << damaged.size();
        EXPECT_FALSE(SQLiteService::IsPastMissing());
    }
    for (const auto& each : {file, copy}) Files::Write(each, noise);
    SQLiteService::FindPast(*career.g_history, 0);
    EXPECT_TRUE(SQLiteService::IsPastMissing());
}

TEST_F(CareerHistoryTest, ARowThatCantBeReadComesFromTheCopyAndCostsNoOther) {
    Game::instance->g_history->tables.Of<TransferHistoryRec>().recent.resize(3);
    Save(0);
    Save(0);
    const auto in = [](const char* name) {
        return SQLite::Database(Files::DataFolder() / name, SQLite::OPEN_READWRITE);
    };
    for (const auto& [name, left] : {std::pair("KXD_0.db", 3U), {"KXD_0.copy.db", 2U}}) {
        in(name).exec("update TransferHistoryRec set Date = -5 where Id = 2");
        EXPECT_EQ(SQLiteService::GetTransfers().size(), left) << name;
    }
    SQLite::Database other = in("KXD_0.db");
    other.exec("begin exclusive"); // as a long save does
    EXPECT_EQ(SQLiteService::GetTransfers().size(), 2U);
}

TEST_F(CareerHistoryTest, ALostPastCostsNoneOfTheNewOne) {
    Game::instance->g_history->career = "a career";
    PlaySeason("lost");
    SQLiteService::AddBestTeam({}); // and no other one comes
    Save(0);
    Game career = Save(0);
    SQLiteService::DeleteDB(0);
    for (const char* past : {"", "2021 ", "2021 2022 "}) {
        SQLiteService::FindPast(*career.g_history, 0);
        Load(career);
        EXPECT_EQ(Past(), past);
        PlaySeason(*past ? "2022" : "2021");
        Save(0);
        career = Save(0);
    }
    EXPECT_FALSE(std::filesystem::exists(Files::DataFolder() / "KXD_0.broken.db"));
}

// Its file alone, or with its database, is copied to a slot where another career has left its own.
TEST_F(CareerHistoryTest, FollowsACopyOfTheFile) {
    for (const char* id : {"", "a career"}) { // databases of older versions know no ids
        const auto play = [&](const char* career, int slot, const char* season) {
            Game::instance = std::make_unique<Game>();
            Game::instance->g_history->career = *id ? career : "";
            PlaySeason(season);
            PlaySeason(season);
            Save(slot);
            return Save(slot);
        };
        for (const bool hasDatabase : {false, true}) {
            play("another", 3, "other");
            PlaySeason("other");
            Save(3);
            Game copy = play("this", 0, "own");
            if (hasDatabase) {
                std::filesystem::copy_file(FileOf(0), FileOf(3),
                                           std::filesystem::copy_options::overwrite_existing);
                play("a third", 0, "third");
            }
            SQLiteService::FindPast(*copy.g_history, 3);
            Load(copy);
            EXPECT_EQ(Past(), "own own ") << id << hasDatabase;
            PlaySeason("new");
            Save(3);
            Load(Save(3));
            EXPECT_EQ(Past(), "own own new ") << id << hasDatabase;
        }
    }
    SQLiteService::DeleteDB(0);
    SQLiteService::DeleteDB(3);
    Game lost = *Game::instance;
    SQLiteService::FindPast(*lost.g_history, 3);
    Load(lost);
    EXPECT_TRUE(SQLiteService::IsPastMissing());
}

// An older copy of the database still has his transfer, but not that he ended his career.
TEST_F(CareerHistoryTest, ListsGoOnNamingWhoeverIsHalfForgotten) {
    Game::instance->g_PlayerData_NextPlayerID = Striker + 2;
    TransferHistoryRec move;
    move.PlayersIn = Striker;
    move.PlayerName = "J. de Boor";
    move.PlayerAge = 20;
    Game::instance->g_history->tables.Of<TransferHistoryRec>().recent = {move};
    EXPECT_EQ(Player::GetShortName(Striker), "J. de Boor");
    EXPECT_EQ(Player::GetName(Striker, true), "J. de Boor");
    EXPECT_TRUE(Player::Get(Striker + 1).GetRetired()); // all of his past is lost
    EXPECT_THROW(Player::Get(Striker + 2), std::out_of_range);
}

TEST_F(CareerHistoryTest, KnowsAllSeasonsOfAPlayer) {
    Game& game = *Game::instance;
    for (const char* season : {"2019", "2020", "2021", "2022", "2023"}) {
        game.g_season->CreateSeasonID(season);
        PlayerCareerStats::AddToStats(Striker, 3, 1, 5, Constants::CONST_COMPETITION_TYPE_LEAGUE,
                                      StatType::Goal);
        PlayerCareerStats::PersistSeasonStats();
    }
    const auto goals = [](const std::string& season) {
        return PlayerCareerStats::GetAllStatsForPlayer(Striker)
            .SeasonStats.at(season)
            .AllCompStats.at({Constants::CONST_COMPETITION_TYPE_LEAGUE, 5})
            .GetAllCompStats()
            .GetStat(StatType::Goal);
    };
    EXPECT_EQ(game.g_playerCareerStats.at(Striker).SeasonStats.size(), 3);
    EXPECT_EQ(PlayerCareerStats::GetAllStatsForPlayer(Striker).SeasonStats.size(), 5);
    EXPECT_EQ(goals("2019") + goals("2023"), 6);
}

TEST_F(CareerHistoryTest, ForgetsARetiredPlayersSeasonsOnceNoSaveNeedsThem) {
    for (const char* season : {"2020", "2021", "2022"}) PlaySeason(season);
    Save(0);
    const Game playing = Save(0);
    Game::instance->g_history->tables.Of<RetiredPlayerRec>().recent = {{.PlayerId = Striker}};
    const Game retired = Save(0);
    Load(playing);
    EXPECT_EQ(Past(), "2020 2021 2022 ") << "the newest save may be damaged";
    Load(retired);
    Save(0);
    Game career = Save(0);
    Load(career);
    EXPECT_EQ(Past(), "2022 ") << "the last row tells that all were there";
    SQLiteService::FindPast(*career.g_history, 0);
    EXPECT_FALSE(std::filesystem::exists(Files::DataFolder() / "KXD_0.broken.db"));
}

TEST_F(CareerHistoryTest, FindsAwards) {
    Game::instance->CurrentDate = DateTime(2020, 10, 1);
    SQLiteService::AddAward(Striker, AwardType::LeaguePlayerMonth, 2, 5);
    Save(0);
    Game::instance->CurrentDate = DateTime(2021, 1, 15);
    SQLiteService::AddAward(Striker, AwardType::LeagueGoldenBoot, 2, 5);
    SQLiteService::AddAward(Striker + 1, AwardType::LeagueGoldenBoot, 2, 6);
    SQLiteService::AddBestTeam({.MonthId = 9, .CompetitionType = 2, .CompetitionId = 5, .playerAvg = {7.5F}});

    Save(0);
    const std::string season; // this world has no calendar
    EXPECT_EQ(SQLiteService::GetSeasonAward(AwardType::LeagueGoldenBoot, season).size(), 2U);
    EXPECT_EQ(SQLiteService::GetLeagueSeasonAward(AwardType::LeagueGoldenBoot, season, 6).at(0).PlayerId,
              Striker + 1);
    EXPECT_EQ(SQLiteService::GetPlayerAwards(Striker).at(1).Month, 12);
    Save(0);
    EXPECT_EQ(SQLiteService::GetBestTeam(season, 9, 2, 5)->playerAvg[0], 7.5F);
    EXPECT_FALSE(SQLiteService::GetBestTeam(season, 0, 2, 5));
}
