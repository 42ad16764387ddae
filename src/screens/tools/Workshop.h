// For those who change the game: windows that look into the running career and change it, a console, and the
// match editor. In a normal start nothing leads here.
#pragma once

namespace Workshop {
void Offer(); // from now on the key F12 opens it, and closes it again
void Open();
void OpenMatchEditor();
} // namespace Workshop
