// What the pages of past moves take after 1, 10, 30 and 50 seasons of the whole world, without drawing them.
#include "Measure.h"
#include "core/ScreenIds.h"
#include "driver/Career.h"
#include "game/UI.h"
#include "persistence/SQLiteService.h"
#include "transfers/Transfer.h"
#include "transfers/TransferBid.h"
#include "ui/Stage.h"
#include "world/Club.h"

#include <string>

namespace {

constexpr int MovesOfAYear = 3500;
constexpr int MovesOfTheUser = 40;

// Invents the moves by arithmetic instead of chance: steps of 7, 11 and 13 through clubs and
// players mix them. The dates count back from CurrentDate, so main has to set that first.
void FillHistory(int years) {
    Game& game = *Game::instance;
    const std::vector<int> players = game.g_PlayerData.keys();
    const std::vector<short> clubs = game.g_ClubData.keys();
    const short user = Game::GetCurrentUserClubID();
    for (int i = 0; i < years * MovesOfAYear; ++i) {
        // Of five moves in a row two are loans, one is free and two have a price: number 3 costs
        // 3000, number 4 costs 4000.
        Transfer move{.ClubIDOld = clubs[i * 7 % clubs.size()],
                      .ClubIDNew = clubs[i * 11 % clubs.size()],
                      .PlayersIn = players[i * 13 % players.size()],
                      .Amount = i % 5 < 2    ? TransferBid::LOAN_AMOUNT
                                : i % 5 == 2 ? 0
                                             : 1000 * (i % 997)};
        // The first forty moves of each year involve the user's club, twenty as the new club and
        // twenty as the old one, so both of its lists have something to show.
        if (i % MovesOfAYear < MovesOfTheUser) (i % 2 ? move.ClubIDNew : move.ClubIDOld) = user;
        // Spreads a year's moves evenly over 365 days: number 350 lies 36.5 days after the start.
        move.Date = game.CurrentDate.addYears(-years).addDays(i * 365.0 / MovesOfAYear);
        SQLiteService::AddTransfer(move);
    }
    for (int save = 0; save < 2; ++save)
        SQLiteService::Persist(*SQLiteService::BeginSave(0)); // now it is on the disk
}

// Times the choice of the tab alone; the change of screen happens before the clock starts.
double PageTime(int screen, const std::string& list, int option) {
    UI::ChangeScreen(screen);
    ui::Element& choice = ui::stage()["Screens/Transfers/" + list];
    return Milliseconds([&] { choice.choose(option); });
}

} // namespace

int main() {
    for (int years : {1, 10, 30, 50}) {
        driver::LoadWorld();
        driver::StartCareer(driver::StrongestClub("ENG"), 1);
        Game::instance->DEBUG_TOOLS_PROCESSING = false; // somebody looks
        Game::instance->CurrentDate = Game::instance->CurrentDate.addMonths(10);
        UI::SetupUI();
        UI::ClearScreens();
        FillHistory(years);
        std::printf("after %d years\n", years);
        Print("  transfers_in", PageTime(Constants::CLUB_TRANSFERS_SCREEN, "ClubTransfers/Tabs", 2), "ms");
        Print("  transfers_out", PageTime(Constants::CLUB_TRANSFERS_SCREEN, "ClubTransfers/Tabs", 3), "ms");
        Print("  season", PageTime(Constants::TRANSFER_SCREEN, "TransferLists/Tabs", 4), "ms");
        // Here the change of screen is itself what is timed.
        Print("  world", Milliseconds([] { UI::ChangeScreen(Constants::TRANSFERS_WORLD_SCREEN); }), "ms");
    }
}
