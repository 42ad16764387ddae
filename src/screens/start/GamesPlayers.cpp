#include "screens/start/GamesPlayers.h"

#include "core/Text.h"
#include "core/Translation.h"
#include "game/UI.h"
#include "online/LocalServer.h"
#include "online/SignIn.h"
#include "platform/Files.h"
#include "platform/KeptFile.h"
#include "platform/Log.h"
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

std::filesystem::path file(const std::filesystem::path& folder = LocalServer::Folder()) {
    return folder / "players.json";
}

Players playersIn(const std::filesystem::path& folder) {
    const json::Value stored = KeptFile::Read(file(folder));
    return json::read<Players>(stored.value("Players", json::Value::array()));
}

void keep(const std::filesystem::path& folder, const Players& players) {
    const json::Value all = {{"Players", json::write(players)}};
    if (players.empty() || all == KeptFile::Read(file(folder))) return;
    try {
        KeptFile::Write(file(folder), all);
    } catch (const std::exception& error) {
        Debug::LogWarning(error.what());
    }
}

auto withName(const std::string& name) {
    return [wanted = ToLower(name)](const Player& player) { return ToLower(player.Name) == wanted; };
}

// Who is new on this device may not have come to the folder yet, or was replaced there by who is new
// elsewhere. Where somebody else has his name, he isn't linked to it any more, and can choose another.
Players read() {
    Players players = playersIn(LocalServer::Folder());
    const bool isFolderThere = !players.empty();
    for (const Player& own : playersIn(Files::DataFolder())) {
        if (std::ranges::count(players, own.ID, &Player::ID) > 0) continue;
        if (std::ranges::any_of(players, withName(own.Name)))
            SignIn::Unlink(own.ID);
        else
            players.push_back(own);
    }
    if (isFolderThere) keep(LocalServer::Folder(), players); // the other device looks for him there
    keep(Files::DataFolder(), players);                      // the folder may be gone one day
    return players;
}
void write(const Players& players) {
    try {
        KeptFile::Write(file(), {{"Players", json::write(players)}});
    } catch (const std::exception&) {
        UI::ShowToast(LocalServer::Folder().string() + "\n" + GetText("folder-unusable"));
        throw;
    }
    keep(Files::DataFolder(), players);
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

bool GamesPlayers::MoveTo(const std::string& folder) {
    read(); // this device knows all of them, and brings them
    if (!LocalServer::MoveTo(folder)) return false;
    write(read());
    return true;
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
