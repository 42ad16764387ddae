// The music of the menus, which goes from track to track in shuffled rounds, and the sounds of the interface.
// The preference "Music" is on at 1, "SFX" at 0.
#pragma once

namespace AudioController {

enum SoundToPlay { MENU_BACKGROUND, MATCH_BACKGROUND, CHALLENGE };

// Menu music begins at once. It fades out for a match, which brings its own sound, and for the end of a
// challenge, which has a piece of its own.
void LoadBackgroundMusic(SoundToPlay sound);
void changeVolume(bool on);
void ChangeStateForAdvert(bool isShowing); // everything is silent meanwhile
void Rest(bool isAway);                    // and while the person looks elsewhere

void PlayButtonOnclick();
void PlayTacticsPlayerDrop();

} // namespace AudioController
