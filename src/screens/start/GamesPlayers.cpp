#include "screens/start/GamesPlayers.h"

#include "core/Text.h"
#include "core/Translation.h"
#include "game/UI.h"
#include "online/SignIn.h"
#include "platform/Files.h"
#include "platform/KeptFile.h"
#include "platform/Preferences.h"
#include "platform/Routine.h"
#include "ui/ModalStack.h"
#include "ui/parts/NameField.h"

#include <algorithm>
#include <vector>

using Translation::GetText;

namespace {
constexpr const char* Present = "gamesplayer"; // who has signed in on this device, by id

struct Player {
    std::string ID, Name, Account, Secret;
    FIELDS(ID, Name, Account, Secret)

    GamesPlayer known() const { return {ID, Name, Account, Secret}; }
};
using Players = std::vector<Player>;

std::filesystem::path file() {
    return Files::DataFolder() / "players.json";
}

Players playersIn(const json::Value& stored) {
    return json::read<Players>(stored.value("Players", json::Value::array()));
}

bool isUsable(const json::Value& stored) {
    try {
        playersIn(stored);
        return true;
    } catch (const json::Mismatch&) {
        return false;
    }
}

Players read() {
    return playersIn(KeptFile::Read(file(), isUsable));
}
void write(const Players& players) {
    KeptFile::Write(file(), {{"Players", json::write(players)}});
}

auto withName(const std::string& name) {
    return [wanted = ToLower(name)](const Player& player) { return ToLower(player.Name) == wanted; };
}

// Whoever gives a new name is a new player.
Player playerOf(const std::string& name) {
    Players players = read();
    auto known = std::ranges::find_if(players, withName(name));
    if (known == players.end()) // once the space of the keyboard was kept
        known = std::ranges::find_if(players, withName(name + " "));
    if (known != players.end()) return *known;
    players.push_back({SignIn::MakeUpID(), name, "", ""});
    write(players);
    return players.back();
}

Routine answerSoon(std::function<void(const GamesService::Answer&)> whenAnswered,
                   GamesService::Answer answer) {
    co_await NextFrame(); // the dialog has closed
    whenAnswered(answer);
}

// Closed without a name, it has been cancelled.
struct Question {
    std::function<void(const GamesService::Answer&)> whenAnswered;
    GamesService::Answer answer = {.player = {}, .cancelled = true};

    ~Question() { Start(answerSoon(std::move(whenAnswered), std::move(answer))); }
};

void ask(std::function<void(const GamesService::Answer&)> whenAnswered) {
    UI::HideGenericLoading();
    ui::Element& dialog = ModalController::DisplayModal("dialogs/ChangeName", GetText("google-play-sign-in"));
    const auto question = std::make_shared<Question>(std::move(whenAnswered));
    ModalController::Keep(dialog, question);
    ui::Element& name = FillNameField(dialog).text(GetText("Squad-Name")).input("");
    dialog["NameText"].text(GetText("auth-generic-login-message1"));
    dialog["Confirm"].text(GetText("auth-signin")).onClick([&name, asked = question.get()] {
        if (!CheckName(TypedName(name))) return;
        const Player player = playerOf(TypedName(name));
        Preferences::Set(Present, player.ID);
        asked->answer = {.player = player.known()};
        ModalController::CloseModal();
    });
}
} // namespace

void GamesPlayers::Offer() {
    static GamesPlayers players;
    SignIn::Use(&players);
}

void GamesPlayers::authenticate(bool mayAsk, std::function<void(const Answer&)> whenAnswered) {
    if (mayAsk) return ask(std::move(whenAnswered));
    const Players players = read();
    const auto present = std::ranges::find(players, Preferences::GetString(Present), &Player::ID);
    whenAnswered(present == players.end() ? Answer{} : Answer{.player = present->known()});
}

void GamesPlayers::keepAccount(const GamesPlayer& player) {
    Players players = read();
    const auto his = std::ranges::find(players, player.id, &Player::ID);
    if (his == players.end()) return;
    his->Account = player.account;
    his->Secret = player.secret;
    write(players);
}

void GamesPlayers::signOut() {
    Preferences::Delete(Present);
}
