#include "engine/people/cPlayer.h"
#include "engine/timeline/cMatch.h"

#include "engine/NotBuilt.h"

auto cPlayer::runPlan(cPlan& plan, Info actionInfo, float interval) -> void {
    notBuilt();
}

auto cPlayer::orchestrate() -> cPlayResult {
    notBuilt();
}

auto cPlayer::passPlan(cPlan& plan, const Info& actionInfo, subPlan intent, float interval) -> void {
    notBuilt();
}

auto cPlayer::shootPlan(cPlan& plan, const Info& actionInfo, subPlan intent, float interval) -> void {
    notBuilt();
}

auto cPlayer::longKickPlan(cPlan& plan, const Info& actionInfo, subPlan intent, float interval) -> void {
    notBuilt();
}

auto cPlayer::lineUpForKick(const cFootTurnRes& footTurn, float interval) -> void {
    notBuilt();
}

auto cPlayer::holdBall(const Info& info) -> cPlayResult {
    notBuilt();
}

auto cPlayer::standoff(const Info& info) -> cPlayResult {
    notBuilt();
}

auto cPlayer::endPlan() -> void {
    notBuilt();
}

auto cPlayer::inControl() const -> bool {
    notBuilt();
}
