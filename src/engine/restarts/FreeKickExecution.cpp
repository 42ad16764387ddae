#include "engine/people/cPlayer.h"
#include "engine/timeline/cMatch.h"

#include "engine/NotBuilt.h"

auto cPlayer::freeKick(std::string_view kind, const Info& options) -> std::optional<cPlayResult> {
    notBuilt();
}
