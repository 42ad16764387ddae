#include "tools/DebugController.h"

#include "core/FinanceConfig.h"
#include "platform/Files.h"
#include "support/SmallWorld.h"
#include "tools/BalanceEditor.h"

#include <filesystem>

namespace {

class ConsoleTest : public SmallWorld {};

TEST_F(ConsoleTest, TellsWhatIsWrongWithALine) {
    const int player = Add(Own, Constants::PLAYER_POS_GK, 80);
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
                 {"injure 99999 3", false},
                 {"injure " + std::to_string(player) + " 3", true},
                 {"facility stadium 3", false},
                 {"facility youth 11", false},
                 {"help", true}};
    for (const auto& [line, passes] : cases) {
        const Finding finding = DebugController::HandleInput(line);
        EXPECT_EQ(finding.passed, passes) << line << ": " << finding.text;
    }
    EXPECT_EQ(Game::CurrentManagedClub().Balance, 1000);
    EXPECT_TRUE(Player::IsInjured(player));
}

TEST_F(ConsoleTest, ACareersCommandNeedsOne) {
    Game::instance->managedClub.clear();
    EXPECT_FALSE(DebugController::HandleInput("add_cash 1000").passed);
    EXPECT_TRUE(DebugController::HandleInput("help").passed);
}

TEST_F(ConsoleTest, AChangedBalanceValueIsInForceAndKept) {
    const double before = FinanceConfig::CupBaseValue;
    std::filesystem::remove(BalanceEditor::FileOf("FinanceConfig"));
    EXPECT_TRUE(DebugController::HandleInput("config FinanceConfig CupBaseValue 1000").passed);
    EXPECT_EQ(FinanceConfig::CupBaseValue, 1000);
    EXPECT_EQ(Files::Read(BalanceEditor::FileOf("FinanceConfig")), "{\n    \"CupBaseValue\": 1000\n}\n");
    for (const char* line : {"config FinanceConfig CupBaseValue much", "config FinanceConfig Nothing 1",
                             "config Nothing", "config FinanceConfig Nothing"})
        EXPECT_FALSE(DebugController::HandleInput(line).passed) << line;
    EXPECT_EQ(FinanceConfig::CupBaseValue, 1000);
    FinanceConfig::CupBaseValue = before;
    std::filesystem::remove(BalanceEditor::FileOf("FinanceConfig"));
}

} // namespace
