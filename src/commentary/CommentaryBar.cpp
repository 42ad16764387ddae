#include "commentary/CommentaryBar.h"

#include <utility>

bool CommentaryBar::Update(const std::optional<cCommentaryRes>& said, float seconds) {
    constexpr float read = 1.5f, lingers = 4;
    age += seconds;
    if (said) isOver = said->text.empty();
    const bool isFree = shown.text.empty() || age >= read;
    if (said && !said->text.empty() && (isFree || !said->isSmallTalk)) {
        shown = *said;
        age = 0;
        return true;
    }
    if (!isOver || age < lingers || shown.text.empty()) return false;
    shown = {};
    return true;
}
