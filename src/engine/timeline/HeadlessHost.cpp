#include "engine/timeline/HeadlessHost.h"

#include "engine/timeline/cMatch.h"

// A person ends the break when the tactics are done; here it is over at once.
void HeadlessHost::Play(cMatch& match, const std::function<void(cMatch&)>& watch) {
    constexpr float step = 0.5f;
    picture.highlightMode = HighlightMode::NONE;
    while (!match.finished) {
        picture.time = match.update(picture.time + step);
        if (watch) watch(match);
        if (match.matchRunning) continue;
        match.matchRunning = match.halfTimeRun = true;
        match.tacticsChangeSuggested = {};
    }
}
