// Back from the user's match: its consequences, then the career goes on.
#include "competitions/matchday/MatchInHand.h"
#include "competitions/matchday/Matchday.h"
#include "core/PreferenceKeys.h"
#include "game/AudioController.h"
#include "game/Game.h"
#include "online/CareerEvents.h"
#include "online/ReviewController.h"
#include "platform/Preferences.h"

#include <utility>

namespace {

void CountOneMore(const char* key, int start = 0) {
    Preferences::Set(key, Preferences::GetInt(key, start) + 1);
}

} // namespace

void Game::ResumeGameAfterMatch() {
    if (!std::exchange(matchInHand->ReturningFromMatchday, false)) return;
    Matchday::ProcessAfterMatchDay();
    if (DEBUG_TOOLS_PROCESSING) return; // nobody was there
    SaveNextContinue = true; // before he has read the report: his points are in the account already
    ++NumGamesPlayedThisSession;
    ++NumGamesPlayedThisSave;
    CountOneMore(Constants::PREFS_GAMES_PLAYED);
    CountOneMore(Constants::PREFS_MATCHES_WITHOUT_REWARD_AD, 4);
    ReviewController::IncrementMatchPlayedTotal();
    CareerEvents::TrackMatchComplete();
    AudioController::changeVolume(Preferences::GetInt("Music") == 1);
}
