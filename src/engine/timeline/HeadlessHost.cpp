#include "engine/timeline/HeadlessHost.h"

#include "engine/NotBuilt.h"

auto HeadlessHost::Play(cMatch& match, const std::function<void(cMatch&)>& watch) -> void {
    notBuilt();
}

auto HeadlessHost::GetBestSub(Side side, const TacticInfo& stands, int slotOff) -> int {
    notBuilt();
}
