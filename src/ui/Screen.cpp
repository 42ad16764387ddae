#include "ui/Screen.h"

#include "game/ModalController.h"
#include "game/UI.h"

#include <fmt/format.h>

#include <algorithm>
#include <map>
#include <stdexcept>

namespace {
std::map<int, ScreenKind>& kinds() {
    static std::map<int, ScreenKind> byNumber; // filled before main()
    return byNumber;
}
} // namespace

bool Screen::IsEntered() const {
    return !screen.visible() && !UI::GoingBack();
}

const ScreenKind* FindScreenKind(int screenID) {
    const auto found = kinds().find(screenID);
    return found == kinds().end() ? nullptr : &found->second;
}

void AddScreenKind(int screenID, ScreenKind kind) {
    if (const ScreenKind* other = FindScreenKind(screenID))
        throw std::logic_error(
            fmt::format("Screen {} is {} and can't be {}, too", screenID, other->look, kind.look));
    SetScreenKind(screenID, std::move(kind));
}
void SetScreenKind(int screenID, ScreenKind kind) {
    kinds()[screenID] = std::move(kind);
}

int EntranceOf(int screenID) {
    const auto group = Constants::GroupOfScreen(screenID);
    if (FindScreenKind(screenID) || !group) return screenID;
    const std::vector<int>& pages = Constants::GetScreenGroupMembers(*group);
    const auto built = std::ranges::find_if(pages, FindScreenKind);
    return built == pages.end() ? screenID : *built;
}

ui::Element& LeadsTo(ui::Element& button, int screenID, ScreenOptions options) {
    return button.enabled(FindScreenKind(screenID)).onClick([screenID, options = std::move(options)] {
        ModalController::CloseAllModals();
        UI::ChangeScreen(screenID, options);
    });
}
