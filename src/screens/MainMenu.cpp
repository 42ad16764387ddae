// Where every evening begins: go on with the last career, start a new one, settings.
#include "core/Translation.h"
#include "core/Version.h"
#include "online/ServerSettings.h"
#include "ui/ModalController.h"
#include "ui/Screen.h"
#include "ui/UI.h"

using namespace Constants;
using Translation::GetText;

namespace {
// Draws the start menu and wires its buttons: a new career, the settings and the way out. It holds
// no state, and its handlers capture nothing.
class MainMenu : public Screen {
  public:
    using Screen::Screen;

    void Draw(const ScreenOptions&) override {
        screen["NewGame"].text(GetText("ctrl-1")).onClick([] {
            // Asked at the click and not while drawing, so the answer is current even if the menu
            // has been open for long. When blocked, the player gets a message and stays here.
            if (ServerSettings::IsStartingNewSavesBlocked()) {
                UI::ShowToast(GetText("new-careers-closed"));
            } else {
                UI::ChangeScreen(COUNTRY_PICKER_SCREEN);
            }
        });
        screen["SettingsBtn"].text(GetText("settings")).onClick(ModalController::ShowSettingsModal);
        screen["GameVersionText"].text(GameVersion);
        screen["ExitBtn"].text(GetText("exit")).onClick(ModalController::ConfirmCloseApp);
    }
};

const ScreenIs<MainMenu> known(SPLASH_SCREEN, "screens/MainMenu");
} // namespace
