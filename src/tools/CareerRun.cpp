#include "tools/CareerRun.h"

#include "career/Game.h"
#include "persistence/SaveGame.h"
#include "platform/Log.h"
#include "ui/LoadingPanel.h"
#include "ui/UI.h"
#include "world/ManagedClub.h"

#include <fmt/format.h>

namespace {

constexpr int PressesThatGetNowhere = 50;

bool isRunning = false;

// Nobody is there to pick a side or to answer, while it lives.
class WithoutPerson {
  public:
    WithoutPerson() : matchdayType(Game::CurrentManagedClub().MatchdayType) {
        Game& game = *Game::instance;
        isRunning = game.DEBUG_TOOLS_PROCESSING = game.debugAutoPickTeam = true;
        Game::CurrentManagedClub().MatchdayType = 0; // drawn, not played
    }
    ~WithoutPerson() {
        isRunning = false;
        if (!Game::instance || !Game::GetCurrentUserClub()) return;
        Game::instance->DEBUG_TOOLS_PROCESSING = Game::instance->debugAutoPickTeam = false;
        Game::CurrentManagedClub().MatchdayType = matchdayType;
    }
    WithoutPerson(const WithoutPerson&) = delete;
    WithoutPerson& operator=(const WithoutPerson&) = delete;

  private:
    decltype(ManagedClub::MatchdayType) matchdayType;
};

Routine PressUntil(DateTime until) {
    const WithoutPerson nobody;
    int stuck = 0;
    while (Game::instance->CurrentDate < until && stuck < PressesThatGetNowhere) {
        const DateTime before = Game::instance->CurrentDate;
        LoadingPanel::ShowDate(before);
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

Routine CareerRun::DoContinue(DateTime until) {
    LoadingPanel::Show();
    co_await PressUntil(until);
    LoadingPanel::Hide();
    UI::UpdateTopBar();
    UI::ChangeScreen(UI::g_currentscreen);
    if (SaveGame::currentSlot >= 0) SaveGame::SaveData();
}
