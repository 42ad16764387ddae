// Where every evening begins: go on with the last career, open or start another one, settings.
#include "core/Translation.h"
#include "core/Version.h"
#include "game/ModalController.h"
#include "game/StartUp.h"
#include "online/CloudSaves.h"
#include "online/CustomerDataController.h"
#include "online/DailyLogin.h"
#include "online/NewsFeedController.h"
#include "online/RemoteConfig.h"
#include "persistence/SaveGame.h"
#include "profile/UserManagerProfileController.h"
#include "screens/shop/NextEdition.h"
#include "screens/start/Support.h"
#include "ui/Screen.h"
#include "ui/SocialMedia.h"
#include "ui/parts/SaveSlots.h"

using namespace Constants;
using Translation::GetText;
using UserManagerProfileController::NeedsProfile;

namespace {
class MainMenu : public Screen {
  public:
    using Screen::Screen;

    void Draw(const ScreenOptions&) override {
        drawContinue();
        drawSaves();
        lookForCopies();
        drawManager();
        drawNextEdition();
        if (IsEntered() && !NeedsProfile() && DailyLogin::IsReleaseRewardDue())
            ModalController::ShowReleaseRewardModal();
        UI::DrawSocialMedia(screen["SocialMedia"]);
        screen["SettingsBtn"].text(GetText("settings")).onClick(ModalController::ShowSettingsModal);
        CountReplies(screen["SettingsBtn"]);
        const int news = NewsFeedController::CountNew();
        screen["NewsFeed"].text(GetText("news-feed-title")).onClick(ModalController::showNewsFeedModal);
        screen["NewsFeed/New"].text(news ? std::to_string(news) : "");
        screen["GameVersionText"].text(GameVersion);
        screen["ExitBtn"].text(GetText("exit")).onClick(ModalController::ConfirmCloseApp);
    }

  private:
    bool hasCopies = false; // of his careers, with the server

    void drawContinue() {
        const int slot = SaveGame::GetRecentSave();
        ui::Element& panel = screen["continuePanel"].shown(slot >= 0);
        screen["NewGameNoSave"].text(GetText("ctrl-1")).shown(slot < 0);
        SaveSlots::LeadsToNew(screen["NewGameNoSave"], SaveKind::Career);
        if (slot < 0) return;
        auto saves = SaveSlots::Saves(SaveKind::Career);
        saves.merge(SaveSlots::Saves(SaveKind::Challenge));
        SaveSlots::Draw(panel, saves.at(slot));
        panel["continueBtn"].text(GetText("continue-career")).onClick([slot] { StartUp::LoadCareer(slot); });
    }

    // Who has saved nothing yet sees one way on: a new career.
    void drawSaves() {
        const bool hasCareers = hasCopies || !SaveSlots::Taken(SaveKind::Career).empty();
        const bool hasChallenges = !SaveSlots::Taken(SaveKind::Challenge).empty();
        const auto draw = [](ui::Element& button, SaveKind kind, bool hasSaves) {
            SaveSlots::LeadsToNew(button, kind);
            if (hasSaves) button.enabled(true).onClick([kind] { ModalController::ShowSaveLoadModal(kind); });
        };
        draw(screen["careerModeBtn"].text(GetText("career-mode")), SaveKind::Career, hasCareers);
        draw(screen["challengeModeBtn"].text(GetText("challenge-mode")), SaveKind::Challenge, hasChallenges);
        screen["careerModeBtn"].shown(hasCareers || hasChallenges);
        screen["challengeModeBtn"].shown(
            (hasCareers || hasChallenges)
            && RemoteConfig::GetRemoteConfigValue("ChallengeModeEnabled", false));
    }

    // Whoever has a new device finds his careers with the server.
    void lookForCopies() {
        if (NeedsProfile() || !SaveSlots::Taken(SaveKind::Career).empty()) return;
        const auto offer = [this, here = screen.handle()](const CloudSaves::Copies* copies) {
            if (!here || !copies) return;
            hasCopies = !copies->empty();
            drawSaves();
        };
        CloudSaves::List(offer, false);
    }

    // He stands beside the pitch once he has said who he is.
    void drawManager() {
        constexpr const char* figures[] = {"managers/suit", "managers/tactical", "managers/training", ""};
        const auto type = static_cast<int>(UserManagerProfileController::GetManagerType());
        screen["ManagerPlaceholder"].picture(figures[type]);
        screen["Profile"]
            .text(GetText("profile"))
            .enabled(!NeedsProfile())
            .onClick(ModalController::ShowUserManagerProfileModal);
        screen["VIPBadge"]
            .text(GetText("vip-member"))
            .shown(CustomerDataController::HasVip())
            .selected(!CustomerDataController::HasVipLite());
    }

    void drawNextEdition() {
        ui::Element& corner = screen["KXEPromo"].text(GetText("next-edition"));
        corner.shown(NextEdition::DrawButtons(corner));
    }
};

const ScreenIs<MainMenu> mainMenu(SPLASH_SCREEN, "screens/MainMenu");
} // namespace
