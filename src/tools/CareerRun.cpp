#include "tools/CareerRun.h"

#include "competitions/matchday/UserMatch.h"
#include "game/Game.h"
#include "game/LoadingPanel.h"
#include "game/UI.h"
#include "persistence/SaveGame.h"
#include "platform/Log.h"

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

Routine PressUntil(DateTime until, CareerRun::Wishes wishes) {
    const WithoutPerson nobody(wishes.playsOwnMatches);
    Checkpoints::Keeper keeper(wishes.checkpoints);
    int stuck = 0;
    while (Game::instance->CurrentDate < until && stuck < PressesThatGetNowhere) {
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

Routine CareerRun::DoContinue(DateTime until, Wishes wishes) {
    LoadingPanel::Show();
    co_await PressUntil(until, wishes);
    LoadingPanel::Hide();
    UI::UpdateTopBar();
    UI::ChangeScreen(UI::g_currentscreen);
    if (SaveGame::currentSlot >= 0) SaveGame::SaveData();
}
