// For those who change the game: a console that looks into the running career and changes it, and the way to
// the match editor. In a normal start nothing leads here.
#pragma once

namespace Workshop {
void Offer(); // from now on the key F12 opens it
void Open();
void OpenMatchEditor();
} // namespace Workshop
