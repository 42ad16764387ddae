// Who the person is to the game's server. Everybody begins as nobody, by an id that his device makes up. The
// games service of a phone can vouch for him: then his account is linked to him, and he can go on with it
// elsewhere.
#pragma once

#include "platform/Fields.h"

#include <functional>
#include <string>

class GamesService;

namespace SignIn {
void Use(GamesService* service); // null: none
bool HasGamesService();

struct User {
    std::string id;
    std::string secret; // proves that it is he
    std::string player; // of the games service; empty while the account isn't linked
    FIELDS(id, secret, player)
};
User CurrentUser();
std::string MakeUpID(); // that nobody else has

// At the start of the game. Whoever doesn't want to be known stays who he was, and isn't asked again.
void Begin(std::function<void()> whenKnown);

// From the settings. Whoever becomes somebody else finds himself at the start of the game.
bool IsSignedIn(); // the games service knows him at present
void AndroidLogin(bool linkAccount);
// Of the games service: his account stays, unless he had another one before he took that of the service.
void SignOut();
void UnlinkAllProvidersCurrentAccount();
} // namespace SignIn
