#include "persistence/SaveGame.h"
#include "career/WholeCareer.h"

#include "competitions/Fixture.h"
#include "competitions/cups/CupData.h"
#include "core/Translation.h"
#include "game/LoadingPanel.h"
#include "game/StartUp.h"
#include "game/UI.h"
#include "inbox/MessageManager.h"
#include "inbox/Messages.h"
#include "online/CustomerDataController.h"
#include "persistence/Archive.h"
#include "persistence/SQLiteService.h"
#include "persistence/SaveFile.h"
#include "persistence/SaveStages.h"
#include "persistence/SavedCareer.h"
#include "shop/Shop.h"
#include "support/BegunCareer.h"
#include "support/OwnAccount.h"
#include "support/OwnDevice.h"
#include "support/SmallWorld.h"
#include "ui/Stage.h"

#include <nlohmann/json.hpp>

#include <csignal>
#include <string>
#include <sys/ptrace.h>
#include <sys/wait.h>

using SaveStages::FileOf;

namespace {

void Finish(Routine routine) {
    Start(std::move(routine));
    Scheduler::RunUntilIdle();
}

std::string Load(int slot) { // what went wrong
    Finish(SaveGame::LoadData(slot));
    return SaveGame::LoadGameFailureError;
}

// --- A whole world

class SavedCareerTest : public BegunCareer {
  protected:
    SavedCareerTest() : BegunCareer("ENG") {
        SignIn("{}"); // no money waits for his career
        SaveGame::currentSlot = 3;
    }
    ~SavedCareerTest() override { SaveGame::currentSlot = -1; }

    // The members of a career that aren't the same in both.
    static std::string Differences(const Game& a, const Game& b) {
        const auto members = [](const Game& game) {
            Dictionary<std::string, std::string> all;
            const auto write = [&](std::string_view name, const auto& value) {
                archive::Writer writer;
                writer.Put(value);
                all[std::string(name)] = std::move(writer.bytes);
            };
            records::visitFields(write, game);
            return all;
        };
        std::string names;
        const auto others = members(b);
        for (const auto& [name, bytes] : members(a)) {
            if (bytes != others.at(name)) names += name + " ";
        }
        return names;
    }

    static Game PlayUntil(DateTime date) {
        SaveGame::currentSlot = -1; // the works of the club would save
        Game::Rand.setSeed(1);
        driver::PlayUntil(date);
        return *Game::instance;
    }

  private:
    const EmptyDevice device;
};

} // namespace

// Over the summer everything happens: the season ends, players retire, new competitions begin.
TEST_F(SavedCareerTest, GoesOnAsIfItHadNeverBeenLoaded) {
    driver::PlayUntil(DateTime(2021, 6, 12));
    const DateTime saved = TheGame().CurrentDate;
    ASSERT_TRUE(SaveGame::SaveDataReturnResult());
    SaveGame::currentSlot = 2; // what the club orders and builds is saved at once
    const Game playedOn = PlayUntil(DateTime(2021, 8, 21));
    ASSERT_EQ(Load(3), "");
    EXPECT_EQ(TheGame().CurrentDate, saved);
    SaveGame::currentSlot = 2;
    EXPECT_EQ(Differences(PlayUntil(DateTime(2021, 8, 21)), playedOn), "");
}

// Names made of words follow the language; a name that somebody has given stays.
TEST_F(SavedCareerTest, SpeaksTheLanguageOfTheDay) {
    const int league = Club::GetLeagueDataId(Game::GetCurrentUserClubID());
    const int cup = CupData::GetFirstCupIDForCountry(TheGame().ManagedCountry);
    const int stadium = Club::GetStadiumDataID(Game::GetCurrentUserClubID());
    const std::string club = Club::GetName(Game::GetCurrentUserClubID());
    TheGame().g_LeagueData.at(league + 1).Name = "Sunday League";
    const short numbered = TheGame().g_LeagueData.at(league + 1).ClubIDs.front();
    const int itsStadium = Club::GetStadiumDataID(numbered);
    const std::string number = std::to_string(Club::GetClubDataID(numbered));
    TheGame().g_ClubData.at(numbered).Name = "Club " + number;
    TheGame().g_StadiumData.at(itsStadium).Name = "Club " + number + " Stadium";
    const int player = Club::GetPlayers(Game::GetCurrentUserClubID())->Item(0);
    Player::Get(player).Surname = "Oldname";
    MessageManager::PlayerRetired(player, Game::GetCurrentUserClubID());
    Player::Get(player).Surname = "Newname"; // in the letter he keeps the one he had
    ASSERT_EQ(LeagueData::GetName(league), "English League 1");
    ASSERT_TRUE(SaveGame::SaveDataReturnResult());

    Translation::UseLanguage("de_DE");
    ASSERT_EQ(Load(3), "");
    EXPECT_EQ(LeagueData::GetName(league), "Englische Liga\u00a01");
    EXPECT_EQ(LeagueData::GetName(league + 1), "Sunday League");
    EXPECT_EQ(CupData::GetName(cup), "Englischer Pokal");
    EXPECT_EQ(ContinentalComp::GetName(UefaEuropaLeague), Translation::GetText("continental-shield-name"));
    EXPECT_EQ(StadiumData::GetName(stadium), "Stadion " + club);
    EXPECT_EQ(StadiumData::GetName(itsStadium), "Stadion Verein " + number);
    EXPECT_EQ(Messages::GetNewestMessage()->title,
              Translation::GetText("mail-player-retired-title", {{"Player Name", "Oldname"}}));
    ASSERT_TRUE(SaveGame::SaveDataReturnResult());

    Translation::UseLanguage("en_EN");
    ASSERT_EQ(Load(3), "");
    EXPECT_EQ(CupData::GetName(cup), "English Cup");
    EXPECT_EQ(StadiumData::GetName(stadium), club + " Stadium");
}

// The person leaves while the last season is summed up: he sees it when he is back, and its objectives are
// settled once he goes on.
TEST_F(SavedCareerTest, BeginsTheSeasonThatWaitedForHim) {
    TheGame().DEBUG_TOOLS_PROCESSING = false;
    UI::SetupUI();
    ManagedClubProfile& profile = *TheGame().ManagedClubProfile;
    profile.ObjectivesList[0].Completed = true;
    TheGame().g_season->SeasonID = Season::GetNextSeasonID(profile.CurrentSeasonID);
    TheGame().g_history->lastAccounts.BalanceSheets.resize(52);
    ASSERT_TRUE(SaveGame::SaveDataReturnResult());
    TheGame().g_history->lastAccounts = {};
    StartUp::LoadCareer(3);
    Scheduler::RunUntilIdle();
    EXPECT_EQ(UI::g_currentscreen, Constants::END_OF_SEASON_SCREEN);
    EXPECT_EQ(TheGame().g_history->lastAccounts.BalanceSheets.size(), 52);
    UI::ChangeScreen(Constants::CLUB_OVERVIEW_SCREEN);
    EXPECT_EQ(TheGame().ManagedClubProfile->CurrentSeasonID, TheGame().g_season->SeasonID);
    EXPECT_EQ(TheGame().ManagedClubProfile->GetBoardConfidence(), 55);
}

// The person leaves at each screen of his match day, and comes back in his office.
TEST_F(SavedCareerTest, TakesUpTheMatchDayWhereItWasLeft) {
    TheGame().DEBUG_TOOLS_PROCESSING = false;
    TheGame().managedClub[0].MatchdayType = 1;
    UI::SetupUI();
    const DateTime kickOff = TheGame().GetNextFixture(Game::GetCurrentUserClubID())->date;
    const auto finish = [&] {
        CustomerDataController::GetUserManagerProfile()["ManagerXP"] = 0; // his levels belong to no career
        while (TheGame().CurrentDate == kickOff) driver::Continue();
        return *Game::instance;
    };
    while (TheGame().CurrentDate < kickOff) driver::Continue();
    for (; TheGame().CurrentDate == kickOff; driver::Continue()) {
        ASSERT_TRUE(SaveGame::SaveDataReturnResult());
        const int position = TheGame().matchInHand->g_matchday_flowpos;
        const Game here = *Game::instance;
        const int screen = UI::g_currentscreen;
        const Game playedOn = finish();
        ASSERT_EQ(Load(3), "");
        UI::DrawInGameUI();
        EXPECT_EQ(Differences(finish(), playedOn), "") << position;
        *Game::instance = here;
        UI::ChangeScreen(screen);
    }
}

TEST_F(SavedCareerTest, ShowsTheReportOfAMatchThatWasLeftBefore) {
    TheGame().DEBUG_TOOLS_PROCESSING = false;
    TheGame().managedClub[0].MatchdayType = 1;
    UI::SetupUI();
    while (UI::g_currentscreen != Constants::MATCH_PREVIEW_SCREEEN) driver::Continue();
    TheGame().g_season->Schedule.BringUpToDate(); // the others have played when he leaves his match
    ASSERT_TRUE(SaveGame::SaveDataReturnResult());
    ASSERT_EQ(Load(3), "");
    UI::DrawInGameUI();
    const FixtureRef match = TheGame().GetNextFixture(Game::GetCurrentUserClubID())->fixture;
    for (int press = 0; press < 5 && !match->isPlayed; ++press) driver::Continue();
    EXPECT_TRUE(match->isPlayed);
    EXPECT_EQ(UI::g_currentscreen, Constants::MATCH_REPORT_SCREEEN);
}

// --- Two clubs

namespace {

class SaveGameTest : public SmallWorld {
  protected:
    SaveGameTest() {
        UI::SetupUI();
        SaveGame::currentSlot = 0;
        Game::instance->g_ClubData[Own].Name = "Own Club";
        AddSquad(Own);
        SetBalance(1);
    }
    ~SaveGameTest() override { SaveGame::currentSlot = -1; }

    static void SetBalance(int balance) { Game::instance->managedClub[0].Balance = balance; }
    static void EndSeason() { // richer, and with one more season to look back on
        SetBalance(Balance() + 1);
        SeasonStatsContainer season;
        season.AddStat(StatType::Goal, 1, 5, Constants::CONST_COMPETITION_TYPE_LEAGUE, Own);
        SQLiteService::AddCareerItems(1, "2021", season);
    }
    static int Balance() { return toInt(Game::instance->managedClub[0].Balance); }
    static int LoadedBalance() {
        EXPECT_EQ(Load(0), "");
        return Balance();
    }
    static Game AsIfSavedBy(int version) {
        const std::string career = SavedCareer::Write(*Game::instance);
        const auto number = [](int value) { return archive::Write(value).substr(3); }; // nothing else
        EXPECT_TRUE(career.starts_with(number(SavedCareer::saveVersion)));
        Game loaded;
        SavedCareer::Read(loaded, number(version) + career.substr(number(version).size()));
        return loaded;
    }
    static std::filesystem::path InFolder(const char* name) { return Files::DataFolder() / name; }
    static bool Shown(const char* textKey) {
        ui::Element& messages = ui::stage()["Toasts/Messages"];
        return messages.count() > 0 && messages.child(0).text() == Translation::GetText(textKey);
    }

  private:
    const EmptyDevice device;
};

// Works in a process that is killed after so many steps into and out of the system; false when it was done
// before.
bool DieWithin(int steps, void (*work)()) {
    const pid_t child = fork();
    if (child == 0) {
        ptrace(PTRACE_TRACEME, 0, 0, 0);
        raise(SIGSTOP);
        work();
        _exit(0);
    }
    int status = 0;
    waitpid(child, &status, 0);
    for (; steps > 0 && WIFSTOPPED(status); --steps) {
        ptrace(PTRACE_SYSCALL, child, 0, 0);
        waitpid(child, &status, 0);
    }
    if (!WIFSTOPPED(status)) return false;
    kill(child, SIGKILL);
    waitpid(child, &status, 0);
    return true;
}

} // namespace

TEST_F(SaveGameTest, KeepsTheCareerBeforeOrTheOneAfterWheneverItIsKilled) {
    SetBalance(0);
    for (int season = 1; season <= 3; ++season) {
        EndSeason();
        ASSERT_TRUE(SaveGame::SaveDataReturnResult());
    }
    int oldOnes = 0, newOnes = 0;
    for (int steps = 1, wasKilled = true; wasKilled; steps += 3) {
        const int before = Balance();
        EndSeason();
        wasKilled = DieWithin(steps, [] { SaveGame::SaveDataReturnResult(); });
        SaveGame::ProcessSaveRecovery();
        const int kept = LoadedBalance();
        ASSERT_TRUE(kept == before || kept == before + 1) << steps;
        ASSERT_EQ(SQLiteService::GetCareerItems(1).size(), kept) << steps;
        ++(kept == before ? oldOnes : newOnes);
    }
    EXPECT_GT(oldOnes, 10);
    EXPECT_GT(newOnes, 1);
    for (const char* leftOver : {"SaveLog.txt", "KXD_save_TEMP", "KXD_save_BACKUP"})
        EXPECT_FALSE(exists(InFolder(leftOver))) << leftOver;
}

// Whoever pays has what he paid for, or his credits.
TEST_F(SaveGameTest, SellsNothingForNothingWheneverItIsKilled) {
    constexpr int Price = 30;
    const auto buy = [] {
        CustomerDataController::ConsumeItem(0, Price, [] { SetBalance(Balance() + 1); });
        Scheduler::RunUntilIdle();
    };
    const auto restart = [] {
        SaveGame::ProcessSaveRecovery();
        CustomerDataController::GetCustomerData([] {});
        Scheduler::RunUntilIdle();
        const int balance = LoadedBalance();
        LoadingPanel::Hide(); // the career is open
        Shop::ReturnPayments();
        Scheduler::RunUntilIdle();
        return balance;
    };
    SignIn(R"({"Credits": 100000})");
    ASSERT_TRUE(SaveGame::SaveDataReturnResult());
    int sold = 0, returned = 0;
    for (int steps = 1, wasKilled = true; wasKilled; steps += 11) {
        const int before = Balance();
        wasKilled = DieWithin(steps, buy);
        const int now = restart();
        ++(now > before ? sold : returned);
        ASSERT_EQ(CustomerDataController::GetUserCurCreditAmount(), 100'000 - Price * sold) << steps;
        ASSERT_EQ(now, 1 + sold) << steps;
    }
    EXPECT_GT(returned, 10);
    EXPECT_GT(sold, 1);

    std::filesystem::create_symlink("/dev/full", InFolder("KXD_save_TEMP.new"));
    buy();
    EXPECT_EQ(Balance(), 2 + sold) << "the career goes on";
    EXPECT_EQ(restart(), 1 + sold);
    EXPECT_EQ(CustomerDataController::GetUserCurCreditAmount(), 100'000 - Price * sold);

    for (const bool wasDamagedBefore : {false, true}) {
        buy();
        Game::instance->ManagedClubProfile->ShopDeliveries.clear();
        SaveGame::SaveData(1, false, true); // he goes on with another career
        Scheduler::RunUntilIdle();
        Files::Write(FileOf(0), "damaged"); // so the career goes on from the save before it
        EXPECT_EQ(restart(), 1 + sold) << wasDamagedBefore;
        EXPECT_EQ(CustomerDataController::GetUserCurCreditAmount(), 100'000 - Price * sold);
    }
}

// Bought in the menu; each time the program ends before the account has heard which career has the money.
TEST_F(SaveGameTest, MoneyBoughtForNoCareerReachesOneAlone) {
    Game::CurrentManagedClub().BalanceSheets.resize(1);
    const auto begin = [](int slot) {
        SignIn(R"({"PendingCash": [{"Number": 7, "Cash": 10000000000}]})");
        Game::instance->ManagedClubProfile->ShopDeliveries.clear();
        SetBalance(0);
        SaveGame::currentSlot = slot;
        SaveGame::SaveData(slot, false, true);
        Shop::DeliverCash();
        Scheduler::RunUntilIdle();
        return Balance();
    };
    EXPECT_GT(begin(0), 0);
    EXPECT_EQ(begin(1), 0);
}

// He has fetched his career from the server into another slot, and opens that one next.
TEST_F(SaveGameTest, ACopyOfACareerBringsNothingBackThatTheCareerHas) {
    SignIn(R"({"Credits": 100})");
    ASSERT_TRUE(SaveGame::SaveDataReturnResult());
    Files::Copy(FileOf(0), FileOf(1));
    CustomerDataController::ConsumeItem(0, 30, [] { SetBalance(2); });
    Scheduler::RunUntilIdle();
    ASSERT_EQ(Load(1), "");
    ASSERT_EQ(Balance(), 1);
    LoadingPanel::Hide(); // the career is open
    Shop::ReturnPayments();
    Scheduler::RunUntilIdle();
    EXPECT_EQ(CustomerDataController::GetUserCurCreditAmount(), 100 - 30);
}

TEST_F(SaveGameTest, PutsBackWhatItsLogSays) {
    const struct {
        const char* log;
        int kept;
        bool logStays;
    } cases[] = {{R"({"SaveSlot":0,"SaveState":0})", 2, false},
                 {R"({"SaveSlot":0,"SaveState":1})", 1, false},
                 {R"({"SaveSlot":0,"SaveState":2})", 2, false},
                 {"{\"SaveSlot\":", 2, true}};
    for (const auto& [log, kept, logStays] : cases) {
        SetBalance(1);
        ASSERT_TRUE(SaveGame::SaveDataReturnResult());
        const std::string before = *Files::Read(FileOf(0));
        SetBalance(2);
        ASSERT_TRUE(SaveGame::SaveDataReturnResult());
        Files::Write(InFolder("KXD_save_BACKUP"), before);
        Files::Write(InFolder("SaveLog.txt"), log);
        SaveGame::ProcessSaveRecovery();
        EXPECT_EQ(LoadedBalance(), kept) << log;
        EXPECT_EQ(exists(InFolder("SaveLog.txt")), logStays) << log;
    }
}

TEST_F(SaveGameTest, LosesNothingToAFullDisk) {
    ASSERT_TRUE(SaveGame::SaveDataReturnResult());
    SetBalance(2);
    std::filesystem::create_symlink("/dev/full", InFolder("KXD_save_TEMP.new"));
    EXPECT_FALSE(SaveGame::SaveDataReturnResult());
    EXPECT_TRUE(Shown("out-of-memory"));
    EXPECT_EQ(Balance(), 2) << "the career goes on";
    ASSERT_TRUE(SaveGame::SaveDataReturnResult()) << "once there is room again";
    EXPECT_EQ(LoadedBalance(), 2);
}

TEST_F(SaveGameTest, TheCareerThatMadeWayIsNoSaveOfTheNewOne) {
    ASSERT_TRUE(SaveGame::SaveDataReturnResult());
    std::filesystem::create_symlink("/dev/full", InFolder("KXD_save_TEMP.new"));
    Game::CurrentManagedClub().ClubID = Opponent;
    SaveGame::SaveData(0, false, true);
    Scheduler::RunUntilIdle();
    ASSERT_TRUE(std::filesystem::exists(FileOf(0))) << "it is still the old one";
    ASSERT_TRUE(SaveGame::SaveDataReturnResult()) << "once there is room again";
    EXPECT_FALSE(std::filesystem::exists(SaveStages::BeforeOf(0)));
}

TEST_F(SaveGameTest, TellsWhatIsWrongWithASave) {
    ASSERT_TRUE(SaveGame::SaveDataReturnResult());
    SetBalance(2);
    const std::string whole = *Files::Read(FileOf(0));
    std::string flipped = whole;
    flipped[whole.size() / 2] ^= 1;
    for (const std::string& content :
         {std::string(), std::string("no save"), whole.substr(0, whole.size() / 2),
          whole.substr(0, whole.size() - 1), whole.substr(9), flipped}) {
        Files::Write(FileOf(1), content);
        EXPECT_NE(Load(1), "") << content.size();
        EXPECT_FALSE(SaveGame::SaveIsTooNew);
    }
    EXPECT_NE(Load(2), "") << "no file";

    const std::string metadata = archive::Write(SaveMetadata{});
    const std::string later = archive::Write(SavedCareer::saveVersion + 1).substr(3); // only the number
    SaveFile::Write(FileOf(1), std::array<SaveFile::Entry, 2>{{{"metadata", metadata}, {"game", later}}});
    EXPECT_NE(Load(1), "");
    EXPECT_TRUE(SaveGame::SaveIsTooNew);
    EXPECT_EQ(Balance(), 2) << "the running career stays";
    EXPECT_EQ(SaveGame::currentSlot, 0);
}

TEST_F(SaveGameTest, ADamagedSaveCostsNoMoreThanWhatWasPlayedSinceTheOneBefore) {
    SetBalance(0);
    for (int season = 1; season <= 3; ++season) {
        EndSeason();
        SaveGame::SaveData(0, false, season == 1);
    }
    const std::string before = *Files::Read(SaveStages::BeforeOf(0)), newest = *Files::Read(FileOf(0));
    int returns = 0;
    for (std::size_t bit = 0; bit < 8 * newest.size(); bit += newest.size() / 10 | 1) {
        std::string flipped = newest;
        flipped[bit / 8] = static_cast<char>(flipped[bit / 8] ^ 1 << bit % 8);
        Files::Write(SaveStages::BeforeOf(0), before);
        Files::Write(FileOf(0), flipped);
        ASSERT_EQ(SaveGame::GetRecentSave(), 0) << bit;
        const int kept = LoadedBalance();
        ASSERT_EQ(kept, SaveGame::SaveIsTheOneBefore ? 2 : 3) << bit;
        ASSERT_EQ(SQLiteService::GetCareerItems(1).size(), kept) << bit;
        if (!SaveGame::SaveIsTheOneBefore) continue;
        ++returns;
        EXPECT_EQ(Files::Read(InFolder("KXD_save_0.broken")), flipped);
        std::filesystem::remove(InFolder("KXD_save_0.broken"));
    }
    EXPECT_GT(returns, 40);

    SaveGame::SaveData(0, false, true); // another career
    Files::Write(FileOf(0), "damaged");
    EXPECT_NE(Load(0), "");
    EXPECT_TRUE(SaveGame::HasSaveFile(0));

    SaveGame::SaveData();
    SaveGame::SaveData();
    Files::Write(FileOf(0), "damaged");
    EXPECT_EQ(Load(0), "");
    EXPECT_TRUE(exists(InFolder("KXD_save_0.broken")));
    SaveGame::DeleteSaveGame(0);
    EXPECT_FALSE(SaveGame::HasSaveFile(0));
    EXPECT_FALSE(exists(InFolder("KXD_save_0.broken")));
}

// Somebody else's program may have written it, with every checksum right.
TEST_F(SaveGameTest, RefusesACareerThatNobodyCouldPlay) {
    const std::pair<const char*, void (*)(Game&)> faults[] = {
        {"no squad", [](Game& game) { game.g_ClubPlayer[Own].players.clear(); }},
        {"an unknown club", [](Game& game) { game.managedClub[0].ClubID = 900; }},
        {"a day before there was football", [](Game& game) { game.CurrentDate = {}; }},
        {"half an hour", [](Game& game) { game.CurrentDate = game.CurrentDate.addSeconds(1800); }},
        {"no match for years",
         [](Game& game) { game.g_season->Schedule.UnplayedScheduleDate = game.CurrentDate.addYears(-5); }},
        {"unknown players", [](Game& game) { game.g_ClubPlayer[Opponent].players.push_back(31'000); }},
        {"a formation beside the pitch",
         [](Game& game) {
             game.ManagedClubProfile->CustomFormations[28].Formation[4] = {3, 9};
         }},
        {"a lost formation", [](Game& game) { game.managedClub[0].currentTactics.inst.formationid = 30; }},
        {"an unknown country", [](Game& game) { game.ChosenCountries = {900}; }},
        {"a club without a squad", [](Game& game) { game.g_ClubPlayer.remove(Opponent); }},
        {"an unknown job", [](Game& game) { game.g_staffdata[1].Type = 17; }},
        {"a hundred thousand works",
         [](Game& game) { game.FacilityManager->FacilityUnlocksInProgress.resize(100'000); }},
    };
    const Game sound = *Game::instance;
    for (const auto& [fault, damage] : faults) {
        damage(*Game::instance);
        ASSERT_TRUE(SaveGame::SaveDataReturnResult());
        *Game::instance = sound;
        EXPECT_NE(Load(0), "") << fault;
    }
    ASSERT_TRUE(SaveGame::SaveDataReturnResult());
    EXPECT_EQ(Load(0), "");
}

TEST_F(SaveGameTest, TakesNoCareerFromElsewhereThatItCannotRead) {
    ASSERT_TRUE(SaveGame::SaveDataReturnResult());
    const std::string whole = *Files::Read(FileOf(0));
    const std::string metadata = SaveFile::Read(FileOf(0), "metadata");
    const std::string game = SaveFile::Read(FileOf(0), "game").substr(0, 20'000);
    SaveFile::Write(InFolder("mended"),
                    std::array<SaveFile::Entry, 2>{{{"metadata", metadata}, {"game", game}}});
    EXPECT_FALSE(SaveGame::PutBack(0, *Files::Read(InFolder("mended"))));
    EXPECT_EQ(*Files::Read(FileOf(0)), whole);
    EXPECT_TRUE(SaveGame::PutBack(0, whole));
}

// Written when transfers didn't yet name their clubs, and nobody remembered former players
TEST_F(SaveGameTest, LoadsAnOldCareerWhole) {
    for (const char* file : {"KXD_save_0", "KXD_0.db"})
        std::filesystem::copy_file(std::filesystem::path(OLD_CAREER) / file, InFolder(file));
    for (const bool isSaved : {false, true}) { // first as it was, then as this game writes it
        EXPECT_EQ(LoadedBalance(), 1'234'567);
        EXPECT_EQ(SQLiteService::GetTransfers().size(), 2u) << isSaved;
        EXPECT_EQ(SQLiteService::GetTransfers(9).at(0).Amount, 2'500'000);
        EXPECT_EQ(SQLiteService::GetPlayerAwards(9).size(), 2u);
        EXPECT_EQ(SQLiteService::GetCareerItems(11).at(1).Stats.GetStat(StatType::Goal), 11);
        EXPECT_TRUE(SQLiteService::GetBestTeam("2020/21", 0, 2, 5));
        ASSERT_TRUE(SaveGame::SaveDataReturnResult());
    }
    EXPECT_FALSE(exists(InFolder("KXD_0.broken.db")));
}

// Earlier versions noted neither who had left nor what the manager had heard.
TEST_F(SaveGameTest, PutsTheSquadOfAnOldCareerInOrder) {
    const int player = Add(Own, Constants::PLAYER_POS_FC, 70), gone = Add(Own, Constants::PLAYER_POS_FC, 70);
    Player::GetStatus(player)->Concerns.PlayerGameTime.Concern = 2;
    PlayerSquad::RemovePlayer(Own, gone);
    Player::Get(gone).ClubId = Opponent;
    Game::instance->g_scouting->CoachReports[gone] = {};
    const int borrowed = Add(Own, Constants::PLAYER_POS_FC, 70);
    Player::Get(borrowed).LoanParentClubId = Opponent;
    std::vector<int>& forSale = Game::instance->transferInstance->transferListManager.transferList;
    forSale = {gone, player, borrowed};
    Game::instance->g_youthManager->CurrentIntakePlayers = {player}; // he was signed
    Game::CurrentManagedClub().currentTactics.lineUp[10] = player;
    for (int i = 0; i < 30; ++i) Add(Own, Constants::PLAYER_POS_FC, 80);
    const Game loaded = AsIfSavedBy(18);
    const Dictionary<int, PlayerStatusInfo>& records = loaded.managedClub.front().PlayerStatus;
    EXPECT_FALSE(records.contains(gone));
    EXPECT_EQ(records.at(player).Concerns.PlayerGameTime.Told, 2);
    EXPECT_TRUE(records.at(player).firstTeam) << "he plays, though there are thirty better ones";
    EXPECT_TRUE(loaded.g_youthManager->CurrentIntakePlayers.empty());
    EXPECT_TRUE(loaded.g_scouting->CoachReports.empty());
    EXPECT_EQ(loaded.transferInstance->transferListManager.transferList, std::vector{player});
}

TEST_F(SaveGameTest, WhoeverWasOnOfferInAnOldCareerIsGladWhenItIsOver) {
    const int id = Add(Own, Constants::PLAYER_POS_FC, 70);
    Player::GetStatus(id)->morale = 3;
    Game::instance->transferInstance->transferListManager.transferList = {id};
    EXPECT_EQ(AsIfSavedBy(19).managedClub.front().PlayerStatus.at(id).moraleOnOffer, 4);
}

// They grew until a career named players who had left the world, and was refused.
TEST_F(SaveGameTest, TidiesUpWhomEarlierVersionsLeftWithoutAClub) {
    std::vector<int>& clubless = ::Club::GetPlayers(0)->players;
    const int freeAgent = Add(0, Constants::PLAYER_POS_GK, 70);
    const int beginner = Add(0, Constants::PLAYER_POS_FC, 60);
    Player::Get(beginner).Status = ePlayerStatus::RESPAWNED;
    clubless.push_back(31'000); // has stopped
    ASSERT_TRUE(SaveGame::SaveDataReturnResult());
    ASSERT_EQ(Load(0), "");
    EXPECT_EQ(::Club::GetPlayers(0)->players, std::vector{freeAgent});
}

TEST_F(SaveGameTest, GoesOnWithACareerThatStoodStillAtAFriendlyAbroad) {
    Game& game = *Game::instance;
    game.g_season->Schedule.AddFixture(game.g_fixtures->Add({.clubId = {Opponent, Own}, .countryid = 11}),
                                       game.CurrentDate);
    game.g_season->Schedule.UnplayedScheduleDateForDisplay = {}; // nobody else played
    ASSERT_TRUE(SaveGame::SaveDataReturnResult());
    ASSERT_EQ(Load(0), "");
    EXPECT_TRUE(Game::instance->g_season->Schedule.UnplayedMatchExistsForDisplay());
}

// It was in slot 0, where another one lies now, and its database has more rows than it had counted.
TEST_F(SaveGameTest, ACopyOfAnOldCareerKeepsItsOwnPast) {
    for (const char* file : {"KXD_save_0", "KXD_0.db", "KXD_save_1", "KXD_1.db"})
        std::filesystem::copy_file(std::filesystem::path(OLD_CAREER) / file, InFolder(file));
    for (const bool isSaved : {false, true}) {
        ASSERT_EQ(Load(1), "");
        const std::vector<Transfer> moves = SQLiteService::GetTransfers();
        ASSERT_EQ(moves.size(), 5u) << isSaved;
        EXPECT_EQ(moves.at(3).PlayersIn, 2195);
        ASSERT_TRUE(SaveGame::SaveDataReturnResult());
    }
    EXPECT_FALSE(exists(InFolder("KXD_1.broken.db")));

    SQLiteService::DeleteDB(1);
    std::filesystem::copy_file(std::filesystem::path(OLD_CAREER) / "KXD_save_1", InFolder("KXD_save_1"),
                               std::filesystem::copy_options::overwrite_existing);
    ASSERT_EQ(Load(1), "");
    EXPECT_TRUE(SQLiteService::IsPastMissing()); // that of the other one isn't his
}

TEST_F(SaveGameTest, ListsTheSlots) {
    EXPECT_EQ(SaveGame::GetRecentSave(), -1);
    SaveGame::SaveData(0, false, true);
    const SaveMetadata begun = SaveGame::GetSaveGameSlotMetadata().at(0);
    EXPECT_EQ(begun.Name, "Own Club");
    EXPECT_EQ(begun.GameDate, Game::instance->CurrentDate);
    EXPECT_EQ(begun.Balance, 1);

    Game::ChallengeMode = true;
    Game::instance->UsersChallenge->ChallengeID = "12";
    SaveGame::SaveData(100, false, true);
    Game::ChallengeMode = false;
    EXPECT_EQ(SaveGame::GetRecentSave(), 100);
    EXPECT_EQ(SaveGame::GetSaveGameSlotChallengeMetadata().at(100).ChallengeID, "12");
    EXPECT_EQ(Load(100), "");
    EXPECT_TRUE(Game::ChallengeMode);

    EXPECT_EQ(Load(0), "");
    EXPECT_FALSE(Game::ChallengeMode);
    SetBalance(5);
    SaveGame::SaveData();
    EXPECT_EQ(SaveGame::GetRecentSave(), 0);
    const SaveMetadata now = SaveGame::GetSaveGameSlotMetadata().at(0);
    EXPECT_EQ(now.Balance, 5);
    EXPECT_EQ(now.SaveUID, begun.SaveUID);

    SaveMetadata fromTheFuture = now;
    fromTheFuture.SavedAt = DateTime::utcNow().addDays(40);
    const std::string metadata = archive::Write(fromTheFuture);
    const SaveFile::Entry entries[] = {{"metadata", metadata}};
    SaveFile::Write(FileOf(100), entries);
    EXPECT_EQ(SaveGame::GetRecentSave(), 0) << "the device's clock was wrong then";

    Files::Write(FileOf(2), "broken");
    EXPECT_TRUE(SaveGame::HasSaveFile(2));
    EXPECT_EQ(SaveGame::GetSaveGameSlotMetadata().size(), 1U);
    SaveGame::DeleteSaveGame(0);
    EXPECT_FALSE(SaveGame::HasSaveFile(0));
    EXPECT_EQ(SaveGame::GetRecentSave(), 100);
}

TEST_F(SaveGameTest, GoesOnWithTheLastCareerAlsoAfterAFlight) {
    SignIn(R"({"SaveSlots": 2})");
    const std::string home = std::getenv("TZ") ? std::getenv("TZ") : "";
    const auto saveIn = [](const char* zone, int slot) {
        setenv("TZ", zone, 1);
        tzset();
        SaveGame::SaveData(slot, false, true);
    };
    saveIn("JST-9", 1);
    saveIn("PST+8", 0); // it is yesterday there
    EXPECT_EQ(SaveGame::GetRecentSave(), 0);

    SaveMetadata ofAnEarlierVersion = SaveGame::GetSaveGameSlotMetadata().at(1);
    ofAnEarlierVersion.SavedAt = {};
    ofAnEarlierVersion.SaveDate = DateTime::now().addHours(-1);
    const std::string metadata = archive::Write(ofAnEarlierVersion);
    const SaveFile::Entry entries[] = {{"metadata", metadata}};
    SaveFile::Write(FileOf(1), entries);
    EXPECT_EQ(SaveGame::GetRecentSave(), 0);
    home.empty() ? unsetenv("TZ") : setenv("TZ", home.c_str(), 1);
    tzset();
}

TEST_F(SaveGameTest, ADeletedCareerIsntBroughtBackByItsLastSave) {
    Scheduler::UseWorkerThread(true);
    SaveGame::SaveData();
    SaveGame::DeleteSaveGame(SaveGame::currentSlot);
    Scheduler::RunUntilIdle();
    EXPECT_FALSE(SaveGame::HasSaveFile(SaveGame::currentSlot));
    Scheduler::UseWorkerThread(false);
}

TEST_F(SaveGameTest, WritesBehindTheGamesBackAndInOrder) {
    Scheduler::UseWorkerThread(true);
    for (int balance : {1, 2, 3}) {
        SetBalance(balance);
        SaveGame::SaveData();
    }
    SetBalance(4); // too late for these saves
    EXPECT_EQ(LoadedBalance(), 3);
    Scheduler::UseWorkerThread(false);
}
