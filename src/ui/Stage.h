// What the window shows: layers from the back to the front, each an element with the template that shows it.
//
//     ui::Element& screen = ui::stage()["LeagueTable"].look("screens/LeagueTable");
#pragma once

#include "ui/Element.h"

namespace ui {

Element& stage();

// The keys that mean the same everywhere. The window tells them here; each handler replaces the one before.
enum class Key { Back, Continue };
void onKey(std::function<void(Key)> handler);
void press(Key key);

// Every button that a finger meets: the place for a click sound.
void onTap(std::function<void()> handler);
void tap();

// The key of those who change the game; in a normal start nobody listens.
void onTools(std::function<void()> handler);
void openTools();

// The person wants to close the game.
void onQuit(std::function<void()> handler);
void quit();

} // namespace ui
