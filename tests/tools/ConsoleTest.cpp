#include "tools/Console.h"

#include "club/Facilities.h"
#include "club/FacilityTrees.h"
#include "club/ManagedClubProfile.h"
#include "competitions/Season.h"
#include "competitions/matchday/Matchday.h"
#include "core/FinanceConfig.h"
#include "platform/Files.h"
#include "platform/Preferences.h"
#include "profile/Achievements.h"
#include "support/BegunCareer.h"
#include "support/SmallWorld.h"
#include "tools/BalanceEditor.h"
#include "tools/DebugController.h"
#include "world/Club.h"
#include "world/LeagueData.h"

#include <fmt/format.h>

#include <filesystem>
#include <set>

namespace {

class CommandsTest : public SmallWorld {};

TEST_F(CommandsTest, TellWhatIsWrongWithALine) {
    const int player = Add(Own, Constants::PLAYER_POS_GK, 80);
    Player::Get(player).Surname = "Güven";
    const struct {
        std::string line;
        bool passes;
    } cases[] = {{"", true},
                 {"add_cash 1000", true},
                 {"add_cash", false},
                 {"add_cash 10x", false},
                 {"please add_cash 1000", false}, // the first word is the command
                 {"run_to 2021-13-01", false},
                 {"run_to 2021-02-30", false},
                 {"run_to 2020-01-01", false}, // is over
                 {"run_to 2021-01-01 daily", false},
                 {"injure 99999 3", false},
                 {"injure " + std::to_string(player) + " 3", true},
                 {"injure " + std::to_string(player) + " -5", false},
                 {"suspend " + std::to_string(player) + " 0", false},
                 {"find Güven", true}, // as the squad shows him
                 {"find guvens", false},
                 {"traits 1 LevelCost banana", false}, // of which level?
                 {"traits 1 Levels 5", false},
                 {"traits 1 LevelCost_1 -100", false},
                 {"facility stadium 3", false},
                 {"facility youth 11", false},
                 {"force_results maybe", false},
                 {"commentary Save 1 +Nothing", false},
                 {"help", true}};
    for (const auto& [line, passes] : cases) {
        const Finding finding = DebugController::HandleInput(line);
        EXPECT_EQ(finding.passed, passes) << line << ": " << finding.text;
        EXPECT_EQ(finding.text.find("exception"), std::string::npos) << finding.text;
    }
    EXPECT_EQ(Game::CurrentManagedClub().Balance, 1000);
    EXPECT_TRUE(Player::IsInjured(player));
}

TEST_F(CommandsTest, ACareersCommandNeedsOne) {
    Game::instance->managedClub.clear();
    EXPECT_FALSE(DebugController::HandleInput("add_cash 1000").passed);
    EXPECT_TRUE(DebugController::HandleInput("help").passed);
}

TEST_F(CommandsTest, EachHasANameOfItsOwn) {
    std::set<std::string_view> names;
    for (const DebugCommands& subject : DebugController::Subjects()) {
        for (const DebugCommand& command : subject.commands) {
            EXPECT_TRUE(names.insert(command.CommandId).second) << command.CommandId;
            EXPECT_TRUE(command.CommandFormat.starts_with(command.CommandId)) << command.CommandFormat;
        }
    }
}

TEST_F(CommandsTest, AChangedBalanceValueIsInForceAndKept) {
    const double before = FinanceConfig::CupBaseValue;
    std::filesystem::remove(BalanceEditor::FileOf("FinanceConfig"));
    EXPECT_TRUE(DebugController::HandleInput("config FinanceConfig CupBaseValue 1000").passed);
    EXPECT_EQ(FinanceConfig::CupBaseValue, 1000);
    EXPECT_EQ(Files::Read(BalanceEditor::FileOf("FinanceConfig")), "{\n    \"CupBaseValue\": 1000\n}\n");
    for (const char* line :
         {"config FinanceConfig CupBaseValue much", "config FinanceConfig CupBaseValue nan",
          "config FinanceConfig Nothing 1", "config Nothing", "config FinanceConfig Nothing"})
        EXPECT_FALSE(DebugController::HandleInput(line).passed) << line;
    EXPECT_EQ(FinanceConfig::CupBaseValue, 1000);
    FinanceConfig::CupBaseValue = before;
    std::filesystem::remove(BalanceEditor::FileOf("FinanceConfig"));
}

TEST_F(CommandsTest, AChangedLevelGivesWhatItSays) {
    using namespace FacilitiesConstants;
    const FacilityTree before = CONST_FACILITY_TECH_TREES.at(FacilityManager::Training);
    EXPECT_TRUE(
        DebugController::HandleInput(fmt::format("levels training 2 {} 9", +TRAINING_CAPACITY)).passed);
    EXPECT_EQ(Facilities::GetUpgradeIncrease(TRAINING_CAPACITY, 2), 9);
    EXPECT_FALSE(
        DebugController::HandleInput(fmt::format("levels training 2 {} 9", +TRAINING_PHYSICAL)).passed);
    CONST_FACILITY_TECH_TREES.at(FacilityManager::Training) = before;
    std::filesystem::remove(Files::DataFolder() / "resources/DataConfig/FacilitiesTrainingConfig.json");
}

TEST_F(CommandsTest, TellsWhoLosesMoneyAndWhatMovedTheBoard) {
    Game& game = *Game::instance;
    Player::Get(Add(Opponent, Constants::PLAYER_POS_GK, 80)).ContractWage = 5000;
    game.g_LeagueData[5].ClubIDs = {Opponent, Own};
    const Finding clubs = DebugController::HandleInput("in_difficulty");
    ASSERT_EQ(clubs.rows.size(), 1u);
    EXPECT_EQ(clubs.rows[0].cells[0], Club::GetName(Opponent));

    ClubConfidence& confidence = game.ManagedClubProfile->CurrentClubConfidence;
    const int before = confidence.BoardConfidence;
    confidence.CalculatePostMatchBoardConfidence(MatchResult::Lose, Own, Opponent);
    const Finding board = DebugController::HandleInput("confidence");
    ASSERT_EQ(board.rows.size(), 1u);
    EXPECT_EQ(board.rows[0].cells[2], fmt::format("{:+}", confidence.BoardConfidence - before));
}

TEST_F(CommandsTest, ForgetsWhatWasAchieved) {
    auto& [wins, cleanSheets] = Game::instance->ManagedClubProfile->achievementsTracker;
    wins = cleanSheets = 3;
    Achievements::SetAchievementCompletedLocally(Achievement::Promotion);
    EXPECT_EQ(DebugController::HandleInput("achievements").rows[0].cells[1], "yes");
    EXPECT_EQ(DebugController::HandleInput("achievements reset").rows[0].cells[1], "no");
    EXPECT_EQ(wins + cleanSheets, 0);
}

class CareersCommandsTest : public BegunCareer {
  protected:
    CareersCommandsTest() : BegunCareer("ENG") {}
};

TEST_F(CareersCommandsTest, WeeksOfTrainingLeaveTheNewSeasonToTheCareer) {
    const DateTime start = TheGame().CurrentDate;
    EXPECT_TRUE(DebugController::HandleInput("train 4").passed);
    EXPECT_EQ(TheGame().CurrentDate, start.addDays(28));
    EXPECT_TRUE(DebugController::HandleInput("train 60").passed);
    EXPECT_EQ(TheGame().CurrentDate.date().addDays(7).month(), 7);
    EXPECT_EQ(Season::GetCurrentSeasonID(), "2020/2021");
}

std::string LastLine(const Console& console) {
    return console.output.empty() ? "" : console.output.back().text;
}

TEST(ConsoleTest, FindsACommandByAnyOfItsNames) {
    Console console;
    console.Enter("ECHO a  b");
    EXPECT_EQ(LastLine(console), "a  b");
    console.Enter("babble 3 x");
    EXPECT_EQ(console.output.size(), 6u); // both typed lines, too
    console.Enter("color 00ff00");
    EXPECT_EQ(console.output[1].colour.value_or(console.textColour), // what stands there already, too
              HexToColour("00ff00"));
    console.Enter("Clear");
    EXPECT_TRUE(console.output.empty());
    console.Enter("nothing at all");
    EXPECT_EQ(LastLine(console), "\"nothing\" is not recognized as a valid command...");
    EXPECT_FALSE(console.RegisterCommand({"Help", "", true, {}, {}}));
    EXPECT_FALSE(console.UnregisterCommandByName("Help"));
    EXPECT_TRUE(console.UnregisterCommandByName("help"));
}

TEST(ConsoleTest, TellsOfWorkThatEndsAfterTheNextLine) {
    Console console;
    console.otherwise = [](const std::string& line) {
        Finding answer{true, line};
        if (line == "matches 2000") answer.next = [] { return Finding{true, "2 : 1"}; };
        return answer;
    };
    console.Enter("matches 2000");
    console.Enter("player 5");
    while (console.Awaits()) continue;
    EXPECT_EQ(LastLine(console), "2 : 1");
}

TEST(ConsoleTest, NobodyGetsInWithoutAPassword) {
    Console console;
    const auto tryIt = [&](const char* password) {
        console.Enter("login Ada");
        EXPECT_TRUE(console.isPasswordLine);
        console.Enter(password);
        EXPECT_FALSE(console.isPasswordLine);
        return LastLine(console);
    };
    EXPECT_EQ(tryIt(""), "Logged in was wrong!");
    Preferences::Set("console-password", "abc123");
    EXPECT_EQ(tryIt("abc124"), "Logged in was wrong!");
    EXPECT_EQ(tryIt("abc123"), "Logged in for user was correct! Welcome Ada!");
    Preferences::Set("console-password", "");
    for (const Console::Line& line : console.output) EXPECT_EQ(line.text.find("abc123"), std::string::npos);
}

} // namespace
