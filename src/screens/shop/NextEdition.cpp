#include "screens/shop/NextEdition.h"

#include "core/Translation.h"
#include "game/Game.h"
#include "online/RemoteConfig.h"
#include "platform/Device.h"
#include "ui/ModalStack.h"
#include "ui/SocialMedia.h"

using RemoteConfig::GetRemoteConfigValue;
using Translation::GetText;

namespace {

constexpr const char* Name = "Dugmoor E";

bool isOn(const char* key) {
    return GetRemoteConfigValue(key, false);
}
bool isReleased() {
    return isOn("KXEPurchaseAvailable");
}
bool canBeOrdered() {
    return isOn("KXEAndroidPreorderAvailable");
}

bool leadsTo(ui::Element& button, const char* textKey, const std::string& page) {
    button.text(GetText(textKey)).shown(!page.empty()).onClick([page] { Device::OpenAddress(page); });
    return !page.empty();
}

void show() {
    ui::Element& dialog = ModalController::DisplayModal("dialogs/NextEdition", GetText("next-edition"));
    NextEdition::DrawButtons(dialog);
    dialog["Name"].text(Name);
    dialog["Text"].text(
        GetText(isReleased() ? "download-modal-message" : "pre-order-reward-modal-message", {{Name, Name}}));
    dialog["Conditions"].text(isReleased() ? "" : GetText("pre-order-reward-modal-conditions"));
}

} // namespace

bool NextEdition::DrawButtons(ui::Element& place) {
    const std::string trailer = isOn("KXETrailerAvailable") ? UI::AddressOf("trailer") : "";
    const std::string store =
        isReleased() || canBeOrdered() ? GetRemoteConfigValue("KXEAndroidLink", std::string()) : "";
    const bool hasTrailer = leadsTo(place["KXEtrailerButton"], "trailer", trailer);
    const bool hasStore =
        leadsTo(place["KXEstoreButton"], isReleased() ? "play-now" : "pre-register-now", store);
    return hasTrailer || hasStore;
}

void NextEdition::LaunchIfRequired() {
    static int last = 0;
    const int games = Game::NumGamesPlayedThisSession;
    const int first = GetRemoteConfigValue("GamesBeforeFirstKXEPromo", 3);
    const int every = GetRemoteConfigValue("GamesAfterFirstKXEPromo", 5);
    if (!canBeOrdered() || games == last || (every ? games % every : games) != first) return;
    if (ModalController::IsModalDisplayed()) return;
    last = games;
    show();
}
