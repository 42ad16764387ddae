#include "tools/CareerRun.h"

#include "competitions/matchday/UserMatch.h"
#include "game/Game.h"
#include "game/LoadingPanel.h"
#include "game/UI.h"
#include "persistence/SaveGame.h"
#include "platform/Log.h"
#include "tools/commands/Commands.h"

#include <stdexcept>
#include <utility>

namespace {

constexpr int PressesThatGetNowhere = 50;

bool isRunning = false;

// Nobody is there to pick a side or to answer, while it lives.
class WithoutPerson {
  public:
    explicit WithoutPerson(bool playsOwnMatches)
        : isPicked(Game::instance->debugAutoPickTeam), stage(std::exchange(UserMatch::stage, nullptr)) {
        Game& game = *Game::instance;
        isRunning = game.DEBUG_TOOLS_PROCESSING = game.debugAutoPickTeam = true;
        UserMatch::isPlayedUnseen = playsOwnMatches;
    }
    ~WithoutPerson() {
        isRunning = UserMatch::isPlayedUnseen = false;
        UserMatch::stage = std::move(stage);
        if (!Game::instance || !Game::GetCurrentUserClub()) return;
        Game::instance->DEBUG_TOOLS_PROCESSING = false;
        Game::instance->debugAutoPickTeam = isPicked;
    }
    WithoutPerson(const WithoutPerson&) = delete;
    WithoutPerson& operator=(const WithoutPerson&) = delete;

  private:
    bool isPicked; // by the computer, before
    UserMatch::Stage stage;
};

Routine pressUntil(CareerRun::Wishes wishes) {
    const WithoutPerson nobody(wishes.playsOwnMatches);
    Checkpoints::Keeper keeper(wishes.checkpoints);
    int stuck = 0;
    while (Game::instance->CurrentDate < wishes.until && stuck < PressesThatGetNowhere) {
        const DateTime before = Game::instance->CurrentDate;
        LoadingPanel::ShowDate(before);
        keeper.NextDay();
        const bool isDone = co_await Game::instance->Continue();
        if (!isDone) break; // the log says why
        stuck = Game::instance->CurrentDate == before ? stuck + 1 : 0;
    }
    if (stuck == PressesThatGetNowhere) Debug::LogError("Continue doesn't move the clock any more");
}

} // namespace

bool CareerRun::IsRunning() {
    return isRunning;
}

CareerRun::Wishes CareerRun::Read(const std::vector<std::string>& line) {
    const DateTime until = DebugController::Date(line, 1);
    if (until <= Game::instance->CurrentDate) throw std::invalid_argument("That day is over");
    const int period = commands::OneOf(line, 2, {"never", "weekly", "monthly", "seasonally"});
    return {until, static_cast<Checkpoints::Period>(period),
            commands::OneOf(line, 3, {"drawn", "played"}) == 1};
}

Routine CareerRun::DoContinue(Wishes wishes) {
    LoadingPanel::Show();
    co_await pressUntil(wishes);
    LoadingPanel::Hide();
    UI::UpdateTopBar();
    UI::ChangeScreen(UI::g_currentscreen);
    if (SaveGame::currentSlot >= 0) SaveGame::SaveData();
}
