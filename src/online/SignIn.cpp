#include "online/SignIn.h"

#include "core/PreferenceKeys.h"
#include "core/Text.h"
#include "core/Translation.h"
#include "game/StartUp.h"
#include "game/UI.h"
#include "online/AnalyticsLogger.h"
#include "platform/Files.h"
#include "platform/GamesService.h"
#include "platform/KeptFile.h"
#include "platform/Preferences.h"
#include "ui/ModalStack.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <random>
#include <vector>

using Translation::GetText;

namespace {
using SignIn::User;

GamesService* service = nullptr;
bool isAuthenticated = false; // the service has vouched for somebody

void leaveService() {
    isAuthenticated = false;
    service->signOut();
}

// Who has played on this device
struct People {
    User present;
    std::vector<User> others;
};

std::filesystem::path file() {
    return Files::DataFolder() / "user.json";
}

void keep(const People& people) {
    json::Value stored = json::write(people.present);
    stored["others"] = json::write(people.others);
    KeptFile::Write(file(), stored);
}

People peopleIn(const json::Value& stored) {
    return {json::read<User>(stored), json::read<std::vector<User>>(stored.value("others", json::Value()))};
}

bool isUsable(const json::Value& stored) {
    try {
        const User present = peopleIn(stored).present;
        return !present.id.empty() && !present.secret.empty();
    } catch (const json::Mismatch&) {
        return false;
    }
}

People read() {
    const json::Value stored = KeptFile::Read(file(), isUsable);
    if (!stored.empty()) return peopleIn(stored);
    const People people = {.present = {SignIn::MakeUpID(), SignIn::MakeUpID(), ""}};
    keep(people);
    return people;
}

// False when the player's account is another one.
bool link(const GamesPlayer& player) {
    People people = read();
    const bool hasAnother = !player.account.empty() && player.account != people.present.id;
    if (hasAnother || std::ranges::count(people.others, player.id, &User::player) > 0) return false;
    people.present.player = player.id;
    keep(people);
    return true;
}

// Somebody else goes on; who was here comes last among the others.
void takeTurns(People& people, std::vector<User>::iterator next) {
    const User now = *next;
    people.others.erase(next);
    people.others.push_back(std::exchange(people.present, now));
}

// The account that the service knows as his, else the one that he has on this device. A player without any
// gets the present one, or a new one when that is another player's.
void becomeOwnerOf(const GamesPlayer& player) {
    People people = read();
    auto& [present, others] = people;
    const auto isHis = [&player](const User& user) {
        return player.account.empty() ? user.player == player.id : user.id == player.account;
    };
    const auto owner = std::ranges::find_if(others, isHis);
    const bool isFree = player.account.empty() && present.player.empty() && owner == others.end();
    if (!isHis(present) && !isFree) {
        const User fresh = player.account.empty() ? User{SignIn::MakeUpID(), SignIn::MakeUpID(), ""}
                                                  : User{player.account, player.secret, ""};
        if (owner != others.end())
            takeTurns(people, owner);
        else
            others.push_back(std::exchange(present, fresh));
    }
    present.player = player.id;
    keep(people);
    if (player.account.empty()) service->keepAccount({player.id, player.name, present.id, present.secret});
}

// Whoever took a linked account has left his own behind, which nobody vouches for. True when he is it again.
bool becomeUnlinkedAgain() {
    People people = read();
    const auto own = std::ranges::find(people.others, "", &User::player);
    if (people.present.player.empty() || own == people.others.end()) return false;
    takeTurns(people, own);
    keep(people);
    return true;
}

struct Ways {
    std::function<void()> asKnown;
    std::function<void()> asBefore; // he wants it so
    std::function<void()> whenRefused;
};

void login(bool linkAccount, const Ways& on, bool mayAsk = true);

// Three ways on: as the player's manager, as another player, or unknown.
void askWho(const std::string& text, const char* loginKey, std::function<void()> logIn, const char* linkKey,
            const Ways& on) {
    ui::Element& dialog = ModalController::DisplayModal("dialogs/Login", GetText("authentication"));
    ModalController::Unclosable(dialog);
    dialog["ModalText"].text(text);
    const auto choice = [&dialog](const char* button, const char* textKey, std::function<void()> choose) {
        dialog[button].text(GetText(textKey)).onClick([choose = std::move(choose)] {
            ModalController::CloseModal();
            choose();
        });
    };
    choice("LoginBtn", loginKey, std::move(logIn));
    choice("LinkBtn", linkKey, [on] { login(true, on); });
    choice("ContinueBtn", "auth-carryon-unlinked", [on] {
        Preferences::Set(Constants::PREFS_LOGIN_ATTEMPT_DECLINED, 1);
        on.asBefore();
    });
}

// Whoever takes the manager of his games account leaves the present one behind: he is asked twice.
void offerLinkedAccount(const Ways& on) {
    const auto askAgain = [on] {
        askWho(
            GetText("auth-generic-login-message1"), "auth-signin", [on] { login(false, on); },
            "auth-link-account", on);
    };
    askWho(GetText("auth-link-attempt") + "\n\n" + GetText("auth-future-login"),
           "auth-signin-existing-delete-Android", askAgain, "auth-link-reattempt-Android", on);
}

void login(bool linkAccount, const Ways& on, bool mayAsk) {
    service->authenticate(mayAsk, [=](const GamesService::Answer& answer) {
        UI::HideGenericLoading();
        if (!answer.player) {
            if (answer.cancelled) Preferences::Set(Constants::PREFS_LOGIN_ATTEMPT_DECLINED, 1);
            if (mayAsk) leaveService(); // else the service may only be out of reach today
            return on.whenRefused();
        }
        Preferences::Set(Constants::PREFS_LOCAL_PLATFORM_CID, answer.player->id);
        Preferences::Set(Constants::PREFS_LOCAL_PLATFORM_USERNAME, answer.player->name);
        if (linkAccount && !link(*answer.player)) {
            leaveService();
            return offerLinkedAccount(on);
        }
        becomeOwnerOf(*answer.player);
        isAuthenticated = true;
        on.asKnown();
    });
}

} // namespace

void SignIn::Use(GamesService* ofThisDevice) {
    service = ofThisDevice;
    isAuthenticated = false;
}
bool SignIn::HasGamesService() {
    return service != nullptr;
}

User SignIn::CurrentUser() {
    return read().present;
}

std::string SignIn::MakeUpID() {
    std::random_device chance;
    std::string id;
    for (int i = 0; i < 4; ++i) id += fmt::format("{:08x}", chance());
    return id;
}

void SignIn::Begin(std::function<void()> whenKnown) {
    AnalyticsLogger::LogEvent("login");
    const bool hasDeclined = Preferences::GetInt(Constants::PREFS_LOGIN_ATTEMPT_DECLINED) == 1;
    if (!service || hasDeclined || isAuthenticated) return whenKnown();
    login(CurrentUser().player.empty(), {whenKnown, whenKnown, whenKnown}, false);
}

bool SignIn::IsSignedIn() {
    return isAuthenticated;
}

void SignIn::SignOut() {
    ModalController::CloseAllModals();
    Preferences::Set(Constants::PREFS_LOGIN_ATTEMPT_DECLINED, 0);
    leaveService();
    if (becomeUnlinkedAgain()) StartUp::Restart();
}

void SignIn::AndroidLogin(bool linkAccount) {
    ModalController::CloseAllModals();
    Preferences::Set(Constants::PREFS_LOGIN_ATTEMPT_DECLINED, 0);
    UI::ShowGenericLoading();
    login(linkAccount,
          {StartUp::Restart, [] {}, [] { UI::ShowToast(GetText("authentication-generic-failure")); }});
}

void SignIn::UnlinkAllProvidersCurrentAccount() {
    ModalController::CloseAllModals();
    People people = read();
    service->keepAccount({std::exchange(people.present.player, ""), ""});
    keep(people);
    leaveService();
    UI::ShowToast(GetText("successful-unlink"));
}

// Who has no games account linked yet chooses: the manager that it knows, or the one he has.
void ModalController::ShowGenericLoginModal() {
    ui::Element& dialog = DisplayModal("dialogs/Login", GetText("log-in"));
    dialog["ModalText"].text(RemoveBrackets(GetText("auth-generic-login-message1")));
    dialog["LoginBtn"].text(GetText("auth-signin-existing-delete-Android")).onClick([] {
        SignIn::AndroidLogin(false);
    });
    dialog["LinkBtn"].text(GetText("auth-link-account")).onClick([] { SignIn::AndroidLogin(true); });
    dialog["ContinueBtn"].shown(false);
}
