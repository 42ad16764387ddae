// A link that opens the game at one of its screens. On a desktop it is the program's argument, on a phone it
// may also stand in the data of a push message.
#pragma once

#include <string>

namespace DeepLink {
void SetDeeplinkInfo(const std::string& link); // any but the game's own leads nowhere
void Open();                                   // once, when the office stands
} // namespace DeepLink
