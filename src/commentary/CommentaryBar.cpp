#include "commentary/CommentaryBar.h"

#include <utility>

bool CommentaryBar::Update(const std::optional<cCommentaryRes>& said, float seconds) {
    constexpr float glance = 0.7f, read = 2, lingers = 4;
    age += seconds;
    if (said) isOver = said->text.empty();
    if (said && !isOver && said->weight >= next.weight) next = *said;
    const bool isFree = shown.text.empty() || age >= read;
    const bool cutsShort =
        (next.weight > shown.weight || next.flashing) && (shown.weight == Weight::SmallTalk || age >= glance);
    if (!next.text.empty() && (isFree || cutsShort)) {
        shown = std::exchange(next, {});
        age = 0;
        return true;
    }
    if (next.weight == Weight::SmallTalk) next = {};
    if (!isOver || age < lingers || shown.text.empty()) return false;
    shown = {};
    return true;
}
