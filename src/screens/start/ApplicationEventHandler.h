// The one place that hears when the program rests and when it goes on. A phone that has put it away may end
// it there without a word.
#pragma once

namespace ApplicationEventHandler {
void OnPause();   // the person looks elsewhere
void OnPutAway(); // and nothing of the program is seen any more
void OnResume();  // he is back
} // namespace ApplicationEventHandler
