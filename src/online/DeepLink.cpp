#include "online/DeepLink.h"

#include "core/Dictionary.h"
#include "game/UI.h"
#include "ui/Screen.h"

#include <optional>

namespace {

struct Target {
    int screenID;
    int option;
};
const Dictionary<std::string, Target> Links = {
    {"https://link.club-manager.example/test", {Constants::SHOP_HOME_SCREEN, 2}}};

std::optional<Target> pending;

} // namespace

void DeepLink::SetDeeplinkInfo(const std::string& link) {
    if (const Target* target = Links.find(link)) pending = *target;
}

void DeepLink::Open() {
    const std::optional<Target> target = std::exchange(pending, std::nullopt);
    if (target && FindScreenKind(target->screenID)) UI::ChangeScreen(target->screenID, target->option);
}
