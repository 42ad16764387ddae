#include "engine/officials/cReferee.h"
#include "engine/people/cPlayer.h"
#include "engine/timeline/cMatch.h"

#include "engine/NotBuilt.h"

auto cPlayer::checkFoul(const cFoul& foul) -> std::optional<cPlayResult> {
    notBuilt();
}

auto cPlayer::checkForInjury(const cInjuryProps& props, cPlayer& tackled) -> InjuryCheck {
    notBuilt();
}

auto cPlayer::checkDelayedEvents() -> std::optional<cPlayResult> {
    notBuilt();
}

auto cReferee::checkForFoul(tackleTypes type, cPlayer& tackled, cPlayer& tackler, float time, int yellowCards)
    -> cFoulResult {
    notBuilt();
}
