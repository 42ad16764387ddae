// From the logo to the main menu, into a career, and back.
#pragma once

#include "platform/Routine.h"

#include <string>

namespace StartUp {
void LoadWorld(); // as it is before a career: what the menus show and every career starts from
void Begin();     // the person has just opened the game
Routine StartCareer(short clubID, int seed = -1); // in the world that is loaded
void ChangeLanguage(const std::string& code);     // between careers
void LoadCareer(int slot);
bool MayLeave(); // the career isn't at work, and no match is on stage, which would end in another career
void ExitGame(); // to the main menu; the career stays as it was last saved
void Restart();  // somebody else plays now: from the logo, as after Begin
void KeepWhatWasPlayed();                    // the program may be ended from outside at any moment now
void RefuseToBegin(const std::string& file); // or folder, which can't be opened: only the way out is left
// The window closes: what was played is saved. False when it couldn't be; then the person is told, and
// decides whether he leaves without it.
bool End();
} // namespace StartUp
